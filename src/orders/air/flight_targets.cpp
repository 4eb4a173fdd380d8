/*
 * Answers whether an air unit can fly to a place and come down where it should, as a refusal to
 * show or null if nothing is against it. Small checks of side, weather, range, airfield and deck
 * are combined into one check for each kind of mission, and the first that fails gives the
 * message. CheckPlaces picks the check that belongs to the unit's mission. Nothing here changes
 * the unit or the map, so the checks can be repeated as the weather and the places change.
 */
#include "orders/air/flight_targets.h"

#include <algorithm>

#include "combat/land/land_operation.h"
#include "data/forces/air.h"
#include "data/forces/air_force.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "orders/air/us_mainland.h"
#include "orders/base_choice.h"
#include "orders/order_checks.h"

// Bases that are not unarmed pass at once, and so does a transfer from any. Missions without a
// message of their own are left to CheckAttackFrom.
CRefusal CheckMissionFrom(const CBasePoint& start, EAirMission mission) {
  if (!start.IsUnarmed() || mission == kTransfer) return nullptr;
  switch (mission) {
    case kReconFlight:
      return "非武装根拠地からは偵察不可";
    case kAirborneLanding:
      return "非武装根拠地からは空挺作戦不可";
    case kAutoTransfer:
      return "非武装根拠地からは自動移動不可";
    default:
      return CheckAttackFrom(start);
  }
}

// ---- the airfield

CRefusal CheckAirfield(const CAirForceData& unit, const CBase& base) {
  // One aircraft that can't land refuses the whole unit. Seaplanes need a port, carrier-based and
  // land-based aircraft a usable airfield; a type that is none of these passes.
  for (int i = 0; i < unit.GetSlotCount(); ++i) {
    const CAir& air = *unit.m_aSlots[i].m_pType;
    if (air.IsSeaplane() && base.m_nPortSize == kNoPort) return "泊地無し 着陸不可";
    if ((air.m_nBasing == CAir::kCarrierBased || air.m_nBasing == CAir::kLandBased) && !base.CanOperateLandAircraft())
      return "飛行場能力不足";
  }
  return nullptr;
}

// ---- the weather over the target

CRefusal CheckWeatherToScout(CKavrelDoc& doc, const CBasePoint& target) {
  return IsClearWindyOrCloudyAt(doc, target) ? nullptr : "悪天候の為偵察不可";
}
CRefusal CheckWeatherToBomb(CKavrelDoc& doc, const CBasePoint& target, int nAltitude) {
  // From high altitude clouds already prevent bombing; lower down they don't.
  const bool bGood = nAltitude == kHighAltitude ? IsClearOrWindyAt(doc, target) : IsClearWindyOrCloudyAt(doc, target);
  return bGood ? nullptr : "悪天候爆撃不可";
}
CRefusal CheckWeatherToDrop(CKavrelDoc& doc, const CBasePoint& target) {
  // Wind rules out a drop, though it hinders neither reconnaissance nor bombing.
  return IsClearOrCloudyAt(doc, target) ? nullptr : "悪天候の為空挺作戦不可";
}

// ---- the player's unit

namespace {

CRefusal CheckAllied(const CBasePoint& target) {
  if (target.IsAllied()) return nullptr;
  return target.IsBase() ? "非連合軍根拠地" : target.AsForce()->m_bFleet ? "非連合軍艦隊" : "非連合軍潜水隊";
}

CRefusal CheckRange(const CAirForce& unit, int nWay) {
  // Distances come in map units, ranges in km, so the way is converted before anything is
  // compared.
  nWay *= kKmPerMapUnit;
  if (unit.m_nRange >= nWay) return nullptr;
  // This only chooses the message: if a slot would reach the place by itself, the player learns
  // that the others hold it back. All slots are searched, empty ones too, hence the test of
  // m_pType.
  const bool bOthersReach = std::ranges::any_of(unit.m_aSlots, [=](const CAirForceData::CSlot& slot) {
    return slot.m_pType && slot.GetEquipment().m_nRange >= nWay;
  });
  return bOthersReach ? "航続の短い機種がいるため届きません" : "航続範囲外";
}

CRefusal CheckReach(const CAirForce& unit, const CBasePoint& place) {
  return CheckRange(unit, GetPointDistance(*unit.m_pStart, place));
}

CRefusal CheckLanding(CKavrelDoc& doc, const CAirForce& unit, const CBase& base) {
  return IsNoStormOrFogAt(doc, base) ? CheckAirfield(unit, base) : "悪天候着陸不可";
}

CRefusal CheckSurfaced(const CForce& force) { return force.IsSurfaced() ? nullptr : "潜水中のため着艦不可"; }

// Landing on ships needs clear or cloudy weather, which is stricter than the absence of storm and
// fog that a base asks for.
CRefusal CheckDeck(CKavrelDoc& doc, const CAirForce& unit, const CForce& force) {
  if (!IsClearOrCloudyAt(doc, force)) return "悪天候着艦不可";
  if (const CRefusal why = CheckSurfaced(force)) return why;
  const CShipArray ships = force.GetShips();
  // Each type needs some ship that takes it, not one ship that takes them all: a carrier and a
  // seaplane tender may share the unit between them. CheckAircraftBasing returns a refusal, so
  // null means accepted. Free space aboard isn't looked at.
  const bool bAllAccepted = std::all_of(
      unit.m_aSlots.begin(), unit.m_aSlots.begin() + unit.GetSlotCount(), [&](const CAirForceData::CSlot& slot) {
        return ships.Any([&](const CShip& ship) { return !ship.m_pClass->CheckAircraftBasing(*slot.m_pType); });
      });
  return bAllAccepted ? nullptr : "着艦不可能航空機あり";
}

}  // namespace

CRefusal CheckReconTarget(CKavrelDoc& doc, const CAirForce& unit, const CBasePoint& target) {
  if (const CRefusal why = CheckAllied(target)) return why;
  if (const CRefusal why = CheckWeatherToScout(doc, target)) return why;
  return CheckReach(unit, target);
}

CRefusal CheckBombingTarget(CKavrelDoc& doc, const CAirForce& unit, const CBasePoint& target) {
  const int nAltitude = GetAttackAltitude(unit.m_nMission);
  if (const CRefusal why = CheckReach(unit, target)) return why;
  if (const CRefusal why = CheckAllied(target)) return why;
  if (const CRefusal why = CheckWeatherToBomb(doc, target, nAltitude)) return why;
  // Only forces are out of reach from high altitude; bases may be bombed from there.
  return nAltitude == kHighAltitude && target.IsForce() ? "高高度爆撃目標は艦隊不可" : nullptr;
}

// It's enough that one of the choices offered for the support of this base has no refusal.
bool CanBeJoined(CKavrelDoc& doc, const CBase& base) {
  return std::ranges::any_of(GetBaseChoices(doc, kDropSupport, base),
                             [&](const CBasePoint* p) { return !CheckBaseChoice(doc, kDropSupport, base, *p); });
}

CRefusal CheckDropTarget(CKavrelDoc& doc, const CAirForce& unit, const CBasePoint& target) {
  // This comes first because the base itself is needed further down, and AsBase is only of use for
  // a base.
  if (!target.IsBase()) return "空挺作戦目標は根拠地以外不可";
  if (const CRefusal why = CheckWeatherToDrop(doc, target)) return why;
  if (const CRefusal why = CheckAllied(target)) return why;
  if (const CRefusal why = CheckReach(unit, target)) return why;
  const CBase& base = *target.AsBase();
  if (!CanBeJoined(doc, base)) return "隣接日本軍根拠地なし及び上陸可能艦隊なし";
  // A unit without cargo has nothing to count. A drop that just fills the land capacity is
  // allowed: with a capacity of 3, 3 units pass and 4 don't.
  const bool bTooMany = unit.m_pCargo && unit.m_pCargo->CountLandUnits() > base.GetLandCapacity();
  return bTooMany ? "空挺部隊数地積上限オーバー" : nullptr;
}

CRefusal CheckTransfer(CKavrelDoc& doc, const CAirForce& unit, const CBasePoint& to) {
  const CForce* const pForce = to.AsForce();
  // Submarines can't be both start and end of a transfer. A fleet is not stopped here and goes
  // through the remaining checks.
  if (pForce && !pForce->m_bFleet && unit.m_pStart == pForce) return "移動元と移動先が同一";
  if (const CRefusal why = CheckOwn(to)) return why;
  if (const CRefusal why = pForce ? CheckSurfaced(*pForce) : nullptr) return why;  // wherever it is
  if (const CRefusal why = CheckReach(unit, to)) return why;
  return pForce ? CheckDeck(doc, unit, *pForce) : CheckLanding(doc, unit, *to.AsBase());
}

CRefusal CheckAutoTransfer(CKavrelDoc&, const CAirForce& unit, const CBasePoint& to) {
  if (!to.IsBase()) return "自動移動目標は根拠地のみ";
  // Reach, side and airfield are facts that last longer than the weather, so they are settled when
  // the order is given.
  if (const CRefusal why = CheckReach(unit, to)) return why;
  if (const CRefusal why = CheckJapanese(to)) return why;
  return CheckAirfield(unit, *to.AsBase());  // the weather will change
}

CRefusal CheckLandingPlace(CKavrelDoc& doc, const CAirForce& unit, const CBasePoint& place) {
  if (!place.IsOwn()) return place.IsBase() ? "敵根拠地には着陸不可" : CheckOwn(place);  // neutrals would keep them
  const CBasePoint& target = *unit.m_pTarget;
  // Both legs count together, from the start to the target and on to the landing place: 4 map
  // units out and 3 further make 7, whatever the straight way from start to landing place is.
  if (const CRefusal why = CheckRange(unit, GetPointDistance(*unit.m_pStart, target) + GetPointDistance(target, place)))
    return why;
  return place.IsBase() ? CheckLanding(doc, unit, *place.AsBase()) : CheckDeck(doc, unit, *place.AsForce());
}

// A transfer is decided first, since it has only an end and m_pTarget isn't read for it. Strategic
// missions must branch off before the bombing check, which applies to what is left. Missions that
// pass over the target need a landing place as well.
CRefusal CheckPlaces(CKavrelDoc& doc, const CAirForce& unit) {
  if (unit.m_nMission == kTransfer) return CheckTransfer(doc, unit, *unit.m_pEnd);
  const CBasePoint& target = *unit.m_pTarget;
  if (unit.m_nMission == kReconFlight) return CheckReconTarget(doc, unit, target);
  if (unit.m_nMission == kAirborneLanding) return CheckDropTarget(doc, unit, target);
  if (IsStrategicMission(unit.m_nMission)) return CheckUsTarget(doc, unit, *target.AsBase());
  if (const CRefusal why = CheckBombingTarget(doc, unit, target)) return why;
  return IsPassingMission(unit.m_nMission) ? CheckLandingPlace(doc, unit, *unit.m_pEnd) : nullptr;
}
