// What command_window_orders.cpp (orders for a unit) and command_window_places.cpp (the unit as the place that
// something waits for) have in common: why it is refused, and what both ask about a unit.
#pragma once

#include "data/forces/force.h"
#include "data/refusal.h"
#include "data/world/base.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "frame/command_window_orders.h"

using CSite = COrderSite;

inline CBase& Base(const CSite& site) { return static_cast<CBase&>(site.unit); }
inline CForce& Force(const CSite& site) { return static_cast<CForce&>(site.unit); }
inline bool IsFleet(const CBasePoint& unit) {
  return unit.IsForce() && !static_cast<const CForce&>(unit).IsSubmarineSquadron();
}
inline int GetWeather(const CSite& site) { return site.doc.GetWeather().GetWeatherAt(site.unit); }
inline bool HasBaseNear(const CSite& site) {
  return !site.doc.GetBaseArray().GetBasesNear(site.unit.m_ptPos).IsEmpty();
}

inline CRefusal CheckOwnBase(const CSite& site) { return site.unit.IsOwn() ? nullptr : "非日本軍根拠地"; }
inline CRefusal CheckJapaneseBase(const CSite& site) { return site.unit.IsJapanese() ? nullptr : "非日本軍根拠地"; }
inline CRefusal CheckJapaneseForce(const CSite& site) {
  return site.unit.IsJapanese() ? nullptr : IsFleet(site.unit) ? "非日本軍艦隊" : "非日本軍潜水隊";
}

enum EUnitKind { kABase, kAFleet, kASquadron, kAnyUnit };
inline EUnitKind GetKind(const CBasePoint& unit) {
  return !unit.IsForce() ? kABase : IsFleet(unit) ? kAFleet : kASquadron;
}

inline constexpr COrder kData{kShowData};

// The buttons for a unit while something waits for a place: its data, and its choice as that place.
COrderSet GetPlaceButtons(const COrderSite& site, ECommandMode mode);
