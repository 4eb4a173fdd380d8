/*
 * Tells whether a unit may carry out an order: null means that nothing stands in the way, and any
 * other result is the Japanese text of the reason. Conditions are tested one after another and the
 * first that fails gives the text, so their order decides what the player reads. Larger checks
 * build on the smaller ones for weather and finished operations. Nothing is remembered between
 * calls, so the answer holds just for the state at that moment.
 */
#include "orders/order_checks.h"

#include <algorithm>

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"

namespace {

// On which it could land, or which it could shell.
bool HasEnemyBaseNear(CKavrelDoc& doc, const CForce& force) {
  const CBaseArray bases = doc.GetBaseArray().GetBasesNear(force.m_ptPos);
  // The side of the force picks the test: a Japanese one looks for allied bases, any other for
  // Japanese ones.
  return std::ranges::any_of(bases, force.IsJapanese() ? &CBase::IsAllied : &CBase::IsJapanese);
}

}  // namespace

// Passes if either IsOwn or IsJapanese holds; the text comes from CheckJapanese.
CRefusal CheckOwn(const CBasePoint& unit) { return unit.IsOwn() ? nullptr : CheckJapanese(unit); }
CRefusal CheckJapanese(const CBasePoint& unit) {
  if (unit.IsJapanese()) return nullptr;
  // AsForce is reached only for a force, as bases are sorted out first.
  return !unit.IsForce() ? "非日本軍根拠地" : unit.AsForce()->m_bFleet ? "非日本軍艦隊" : "非日本軍潜水隊";
}

CRefusal CheckNotActed(const CForce& force) { return force.m_bSeaOperationDone ? "海上作戦実行済" : nullptr; }

CRefusal CheckSailing(const CForce& force) {
  // Without a link the force is at sea, and whether it has acted is all that counts. In port its
  // ships are looked at as well.
  if (!force.m_pLink) return CheckNotActed(force);
  if (force.m_bSeaOperationDone) return "移動済";
  const CShipArray ships = force.GetShips();
  if (ships.HasMovedShip()) return "移動済艦あり 出港不可";
  // One ship without range holds back all: ranges of 12, 5 and 0 give a minimum of 0.
  return ships.GetMinRange() == 0 ? "残航続０の艦が所属している為出港不可" : nullptr;
}

CRefusal CheckEnteringPort(CKavrelDoc& doc, const CForce& force) {
  if (const CRefusal why = CheckNotActed(force)) return why;
  return !doc.GetBaseArray().GetBasesNear(force.m_ptPos).IsEmpty() ? nullptr : "入港可能根拠地無し";
}

CRefusal CheckStopping(const CForce& force) { return force.m_bSeaOperationDone ? "移動済" : nullptr; }

CRefusal CheckLeavingRoute(const CForce& force) {
  const bool bFollows = force.m_nVoyageMode == kVoyageRute || force.m_nVoyageMode == kVoyagePlotted;
  return bFollows ? nullptr : "航路・経路は設定されていません";
}

CRefusal CheckPort(const CBase& base) { return base.m_nPortSize == kNoPort ? "港湾無し" : nullptr; }

CRefusal CheckLoading(CKavrelDoc& doc, const CBasePoint& place) {
  return doc.GetWeather().GetWeatherAt(place) == kTyphoon ? "台風揚搭不可" : nullptr;
}

CRefusal CheckLandOperations(CKavrelDoc& doc, const CForce& force) {
  if (force.m_pLink) return "在泊艦隊は陸上作戦不可";
  if (force.m_bLandOperationDone) return "陸上作戦実行済";
  return HasEnemyBaseNear(doc, force) ? nullptr : "５０km以内に敵根拠地無し";
}

CRefusal CheckWeatherToLand(CKavrelDoc& doc, const CBasePoint& place) {
  return IsClearOrCloudyAt(doc, place) ? nullptr : "悪天候上陸戦不可";
}
CRefusal CheckWeatherToBombard(CKavrelDoc& doc, const CBasePoint& place) {
  return IsNoStormOrThickFogAt(doc, place) ? nullptr : "悪天候艦砲射撃戦不可";
}
CRefusal CheckWeatherInHarbour(CKavrelDoc& doc, const CBasePoint& place) {
  return IsNoStormOrThickFogAt(doc, place) ? nullptr : "悪天候の為港湾攻撃不可";
}

CRefusal CheckLandings(CKavrelDoc& doc, const CForce& force) {
  if (!force.m_bFleet) return "潜水隊上陸作戦不可";
  if (!HasEnemyBaseNear(doc, force)) return "上陸可能範囲内敵根拠地無し";
  if (!force.GetShips().HasTroopsAboard()) return "上陸可能戦力なし";
  // This is the weather where the force lies. That at the target takes another call with the
  // target as place.
  if (const CRefusal why = CheckWeatherToLand(doc, force)) return why;
  return force.m_nMorale ? nullptr : "士気０の為上陸戦不可";
}

CRefusal CheckBombardments(CKavrelDoc& doc, const CForce& force) {
  if (!force.IsSurfaced()) return "潜水中の為艦砲射撃不可";
  if (!HasEnemyBaseNear(doc, force)) return "上陸可能範囲内敵根拠地無し";
  // Morale counts for fleets alone; a squadron goes on to the weather even with 0.
  if (force.m_bFleet && !force.m_nMorale) return "士気０の為艦砲射撃不可";
  return CheckWeatherToBombard(doc, force);
}

CRefusal CheckHarbourAttacks(CKavrelDoc& doc, const CForce& force) {
  if (const CRefusal why = CheckWeatherInHarbour(doc, force)) return why;
  if (!force.GetShips().CountMidgetSubmarines()) return "甲標的未搭載";
  // Only a surfaced squadron is refused. A fleet passes here once it carries midget submarines.
  return !force.m_bFleet && force.IsSurfaced() ? "浮上中のため港湾攻撃不可" : nullptr;
}

CRefusal CheckFlights(CKavrelDoc& doc, const CBasePoint& start) {
  // Bases are judged by a different weather test from forces at sea. The return also keeps bases
  // away from AsForce below.
  if (start.IsBase()) return IsNoStormOrFogAt(doc, start) ? nullptr : "悪天候航空作戦不可";
  if (start.m_pLink) return "在泊艦は航空作戦不可";
  if (!start.AsForce()->IsSurfaced()) return "潜水中のため航空作戦不可";
  return IsClearOrCloudyAt(doc, start) ? nullptr : "悪天候航空作戦不可";
}

CRefusal CheckPatrols(CKavrelDoc& doc, const CBasePoint& start) {
  if (start.IsBase()) {
    if (!IsNoStormOrFogAt(doc, start)) return "悪天候";
    return start.IsUnarmed() ? "非武装根拠地は哨戒不可" : nullptr;
  }
  if (start.m_pLink) return "在泊艦は哨戒不可";
  return start.AsForce()->IsSurfaced() ? nullptr : "潜水中哨戒不可";
}

CRefusal CheckPatrolNow(CKavrelDoc& doc, const CBasePoint& start) {
  if (start.IsBase()) {
    // For a base, a patrol range other than 0 is the sign that it has patrolled; forces have a
    // flag.
    if (start.AsBase()->m_nPatrolRange) return "哨戒実行済";
    return IsNoStormOrFogAt(doc, start) ? nullptr : "悪天候";
  }
  const CForce& force = *start.AsForce();
  // The flag is tested for fleets only; for squadrons CheckRegularPatrol asks it.
  if (force.m_bFleet && force.m_bPatrolDone) return "哨戒実行済";
  if (!IsClearOrCloudyAt(doc, start)) return "悪天候";
  return force.IsSurfaced() ? nullptr : "潜水中哨戒不可";
}

CRefusal CheckRegularPatrol(const CForce& squadron) { return squadron.m_bPatrolDone ? "哨戒実行済" : nullptr; }
