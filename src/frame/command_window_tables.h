// What the two tables of the command window have in common: that of the orders for a unit (command_window_orders.cpp),
// and that of the places which something waits for (command_window_places.cpp). Why an order is refused is a rule of
// its subject; the tables only name it.
#pragma once

#include "data/forces/force.h"
#include "data/refusal.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "frame/command_window_orders.h"

inline CRefusal CheckRule(CRefusal (*pRule)(CKavrelDoc&), const COrderSite& site) { return pRule(site.doc); }
template <class TUnit>
CRefusal CheckRule(CRefusal (*pRule)(const TUnit&), const COrderSite& site) {
  return pRule(static_cast<const TUnit&>(site.unit));
}
template <class TUnit>
CRefusal CheckRule(CRefusal (*pRule)(CKavrelDoc&, const TUnit&), const COrderSite& site) {
  return pRule(site.doc, static_cast<const TUnit&>(site.unit));
}

// The first of the rules that refuses tells why.
template <auto... kRules>
CRefusal Rules(const COrderSite& site) {
  CRefusal why = nullptr;
  ((why = CheckRule(kRules, site)) || ...);
  return why;
}

enum EUnitKind { kABase, kAFleet, kASquadron, kAnyUnit };
inline EUnitKind GetKind(const CBasePoint& unit) {
  return !unit.IsForce() ? kABase : unit.AsForce()->m_bFleet ? kAFleet : kASquadron;
}

inline constexpr COrder kData{kShowData};

// The buttons for a unit while something waits for a place: its data, and its choice as that place.
COrderSet GetPlaceButtons(const COrderSite& site, ECommandMode mode);
