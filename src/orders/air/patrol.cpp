/*
 * Flies patrols from bases and fleets and notes on the place how far it sees. SendPatrol and
 * FlyDeparturePatrol start temporary patrols, FlyRegularPatrols the standing ones. Either kind
 * launches its aircraft, notes the range, draws the missing, takes the rest back and reports, in
 * that order. The range noted also marks a place as having patrolled, so a regular patrol is
 * refused where it isn't 0. The standing order lives in fields of the base or fleet, which
 * SetRegularPatrol fills and CancelRegularPatrol clears.
 */
#include "orders/air/patrol.h"

#include <algorithm>

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/forces/transport_mode.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "doc/map_selection.h"
#include "doc/sightings.h"
#include "doc/stage.h"
#include "orders/air/fleet_air_plan.h"
#include "orders/air/missing_aircraft.h"
#include "orders/air/take_off_and_landing.h"
#include "orders/fleet/sea_events.h"
#include "orders/order_checks.h"
#include "ui/data_watcher.h"
#include "ui/question.h"

// Each full 200 of recon range adds 100 km to the first 200: a recon range of 700 gives 200 + 100
// * 3 = 500. From 2000 on the result stays at 1200.
int GetPatrolRange(const CAir& air) {
  const int nRecon = air.GetReconRange();
  return nRecon == 0 ? 0 : std::min(200 + 100 * (nRecon / 200), 1200);
}

// A patrol range of 500 becomes 50 against submarines, or 100 for a type with the double range.
int GetAntiSubPatrolRange(const CAir& air) { return GetPatrolRange(air) / 10 * (air.m_bDoubleAntiSubRange ? 2 : 1); }

namespace {

// The 9 rounds up: eight aircraft that use 3 each need (24 + 9) / 10 = 3, not 2. The checks and
// both launches use this figure, so they agree on the fuel.
int GetFuelNeed(const CAir& type) { return (kPatrolAircraft * type.m_nLightOilUse + 9) / 10; }

// What the place sees from now on, until the turn ends.
void NotePatrol(CKavrelDoc& doc, const CAirForce& unit, CStage& stage) {
  // The callers come here before they draw the losses, so aircraft that go missing afterwards
  // don't change the range noted.
  CBasePoint& start = *unit.m_pStart;
  const bool bNormal = unit.m_nPatrolKind != 0;
  if (start.IsBase()) {
    CBase& base = *start.AsBase();
    base.m_nPatrolRange = unit.GetRemainingRange();
    base.m_nPatrolMode = bNormal ? kNormalPatrol : kAntiSubmarinePatrol;
    base.m_bPatrol = unit.m_nMission == kRegularPatrol;  // the base's sheet and the list of patrols tell them apart
  } else {
    CForce& fleet = *start.AsForce();
    fleet.m_nPatrolRadius = unit.GetRemainingRange();
    fleet.m_bNormalPatrol = bNormal;
    fleet.m_bPatrolDone = true;
  }
  TellAt(doc, stage, start, start.GetName() + (bNormal ? "通常" : "対潜") + "哨戒完了");
}

void ReportPatrol(CKavrelDoc& doc, bool bFleets, CStage& stage) {
  UpdateForceDetection(doc);
  if (doc.GetSinarioHeader().m_nPhase == kPhasePatrol) doc.GetForceArray().RenewContactFlags();
  CollectDiscoveredEnemies(doc, false);
  ReportSightings(doc, bFleets, stage);
}

// ---- regular patrols: why one can't fly; nothing where nothing forbids it

std::string CheckPatrolAircraft(const CAirList* pList, const CAir& type) {
  // A ship without an air list is treated like one that doesn't carry the type.
  const int i = pList ? pList->FindType(&type) : -1;
  if (i < 0) return "は" + type.m_strName + "不在のため哨戒不可能";
  return (*pList)[i].m_nReady < kPatrolAircraft ? "は" + type.m_strName + "機数不足のため哨戒不可能" : "";
}

// Returns the first obstacle found, as the rest of a sentence: Refuse puts the name of the place
// in front. The fleet must have both its patrol ship and its type set, because they are
// dereferenced at once.
std::string CheckPatrol(CKavrelDoc& doc, const CForce& fleet) {
  const CShip& ship = *fleet.m_pPatrolShip;
  const CAir& type = *fleet.m_pPatrolAir;
  if (fleet.IsAtBase()) return "は在泊中の為定期哨戒不可";
  if (fleet.m_nPatrolRadius) return "は既に哨戒済の為定期哨戒中止";
  if (!IsClearOrCloudyAt(doc, fleet)) return "は悪天候のため哨戒不可能";
  if (IsInTransportMode(ship)) return "は輸送モードの為哨戒不可能";
  if (std::string strText = CheckPatrolAircraft(ship.m_pAirList.get(), type); !strText.empty()) return strText;
  if (!ship.HasAirfieldFor(type)) return "は発進レベル不足のため哨戒不可能";
  return ship.m_nLightOil < GetFuelNeed(type) ? "は燃料不足のため哨戒不可能" : "";
}

std::string CheckPatrol(CKavrelDoc& doc, const CBase& base) {
  const CAir& type = *base.m_pPatrolAir;
  if (base.m_nPatrolRange) return "は既に哨戒済の為定期哨戒中止";
  if (!IsNoStormOrFogAt(doc, base)) return "は悪天候のため哨戒不可能";
  if (std::string strText = CheckPatrolAircraft(&base.m_AirList, type); !strText.empty()) return strText;
  if (base.m_nAirfieldCapacity < type.m_nLaunchLevel) return "は飛行場能力不足のため哨戒不可能";
  // LaunchPatrol takes the fuel from this same stock. If one of them changes to another, so must
  // the other.
  return base.m_StockNotMoved.GetLightOilAmount() < GetFuelNeed(type) ? "は燃料不足のため哨戒不可能" : "";
}

// Lets a plan of its own organize the aircraft automatically and asks whether it came out
// complete. The plan is then dropped.
bool HasPatrolAircraft(CForce& fleet) {
  CFleetAirPlan plan(fleet, {.nMission = kTemporaryPatrol});
  plan.AutoOrganize({});
  return plan.IsComplete();
}

void FormRegularPatrol(CAirForce& unit, CBasePoint& start, CAir& type, bool bNormal) {
  unit.m_nMission = kRegularPatrol;
  unit.m_nRange = bNormal ? GetPatrolRange(type) : GetAntiSubPatrolRange(type);
  unit.m_nPatrolKind = bNormal ? 1 : 0;
  // It ends where it starts, so the missing rate goes by the weather at that place.
  unit.m_pStart = unit.m_pEnd = &start;
  unit.m_aSlots[0] = {&type, CAir::kReconSlot, kPatrolAircraft};
}

void LaunchPatrol(CBase& base, const CAir& type) {
  // CheckPatrol must have passed, for the index from FindType is used untested. Empty entries are
  // removed last, since the type's own entry may be one of them once its eight aircraft have left.
  base.SaveAirListOrder();
  base.m_AirList.SubtractReady(base.m_AirList.FindType(&type), kPatrolAircraft);
  base.m_StockNotMoved.SubtractAmount(kLightOil, GetFuelNeed(type));
  base.m_AirList.RemoveEmptyEntries();
}

// True means that the patrol stays on the ground and the reason has been told. The standing order
// isn't touched, so the next patrol phase can try it again.
template <class Place>
bool Refuse(CKavrelDoc& doc, Place& place, CStage& stage) {
  const std::string strWhy = CheckPatrol(doc, place);
  if (!strWhy.empty()) TellAt(doc, stage, place, place.GetName() + strWhy);
  return !strWhy.empty();
}

void PatrolFrom(CKavrelDoc& doc, CBase& base, CStage& stage) {
  if (Refuse(doc, base, stage)) return;
  CAir& type = *base.m_pPatrolAir;
  CAirForce unit;
  // The kind is read from m_nPatrolMode, and NotePatrol writes the same kind back, so the flight
  // leaves the standing order as it was.
  FormRegularPatrol(unit, base, type, base.m_nPatrolMode == kNormalPatrol);
  LaunchPatrol(base, type);
  NotePatrol(doc, unit, stage);
  LoseMissingAircraft(doc, unit, stage);
  LandUnit(doc, unit, stage);
  ReportPatrol(doc, false, stage);
}

void PatrolFrom(CKavrelDoc& doc, CForce& fleet, CStage& stage) {
  if (Refuse(doc, fleet, stage)) return;
  CShip& ship = *fleet.m_pPatrolShip;
  CAir& type = *fleet.m_pPatrolAir;
  CAirForce unit;
  FormRegularPatrol(unit, fleet, type, fleet.m_bNormalPatrol);
  LaunchPatrol(ship, type);
  NotePatrol(doc, unit, stage);
  LoseMissingAircraft(doc, unit, stage);
  TakePatrolAboard(ship, unit);
  // If none of the eight came back, the entry kept for them can be empty. It has to stay until
  // they are aboard and can go now.
  ship.m_pAirList->RemoveEmptyEntries();
  ReportPatrol(doc, false, stage);
}

}  // namespace

void LaunchPatrol(CShip& ship, const CAir& air) {
  // Without the type aboard nothing changes, the fuel included. If the eight were the last of
  // their type, the list in use loses the entry while the backup keeps it.
  const int i = ship.m_pAirList ? ship.m_pAirList->FindType(&air) : -1;
  if (i < 0) return;
  ship.m_pAirList->SubtractReady(i, kPatrolAircraft);
  ship.m_nLightOil -= GetFuelNeed(air);
  ship.BackupAirList();  // with the empty entries: the patrol returns to its place in the list
  ship.m_pAirList->RemoveEmptyEntries();
}

void TakePatrolAboard(CShip& ship, const CAirForce& patrol) {
  ship.RestoreAirList();
  ship.EnsureAirList();
  // They left from the ready aircraft but come back as used ones. Slots without a type are
  // skipped, as a regular patrol fills just the first.
  for (const CAirForceData::CSlot& slot : patrol.m_aSlots)
    if (slot.m_pType) ship.m_pAirList->AddUsed(ship.m_pAirList->AddType(slot.m_pType), slot.m_nCount);
}

void FlyPatrol(CKavrelDoc& doc, CAirSortie sortie, bool bOnDeparture, CStage& stage) {
  CAirForce& unit = *sortie.pUnit;
  LaunchUnit(doc, unit, sortie.groups, stage);
  NotePatrol(doc, unit, stage);
  LoseMissingAircraft(doc, unit, stage);
  LandUnit(doc, unit, stage);
  ReportPatrol(doc, bOnDeparture, stage);
}

CRefusal SendPatrol(CKavrelDoc& doc, CAirSortie sortie, CStage& stage) {
  const CBasePoint& start = *sortie.pUnit->m_pStart;
  // Both checks come before the launch, so a refusal leaves aircraft and fuel as they were. A null
  // result means that the patrol has flown.
  if (const CRefusal why = CheckPatrols(doc, start)) return why;
  if (const CRefusal why = CheckPatrolNow(doc, start)) return why;
  FlyPatrol(doc, std::move(sortie), false, stage);
  return nullptr;
}

void FlyDeparturePatrol(CKavrelDoc& doc, CForce& fleet, CStage& stage) {
  if (!HasPatrolAircraft(fleet)) return;  // the window would open on nothing that can be done
  if (!IsClearOrCloudyAt(doc, fleet)) return Tell(fleet.GetName() + "は悪天候の為、哨戒不可");
  CAirSortie sortie;
  if (stage.Organize(fleet, {.nMission = kTemporaryPatrol}, sortie)) FlyPatrol(doc, std::move(sortie), true, stage);
}

// ---- regular patrols

bool HasRegularPatrol(const CBasePoint& start) {
  return start.IsBase() ? start.AsBase()->m_pPatrolAir : start.AsForce()->m_pPatrolAir;
}

std::string FindPatrolObstacle(const CAirSortie& sortie) {
  const CAir* const pType = sortie.pUnit->m_aSlots[0].m_pType;
  for (const CAirOrganize* p : sortie.groups)
    for (const CAirOrganizeEntry& entry : p->m_aEntries) {
      // The sortie serves as a pattern here: the aircraft ready in the chosen entry count, not the
      // number assigned. With 7 ready the first message appears. Weather and fuel are left to
      // CheckPatrol on the day of the flight.
      if (entry.m_nAssigned == 0) continue;
      const int nAirfield = p->m_pShip ? p->m_pShip->m_pClass->m_nAirfield : p->m_pBase->m_nAirfieldCapacity;
      if (entry.m_nReady < kPatrolAircraft)
        return Format("定期哨戒には%d機が必要ですが、飛べる%sは%d機です。", kPatrolAircraft, pType->m_strName,
                      entry.m_nReady);
      if (nAirfield < pType->m_nLaunchLevel) return "飛行場能力が足りず、" + pType->m_strName + "は発進できません。";
    }
  return {};
}

void SetRegularPatrol(CBasePoint& start, const CAirSortie& sortie) {
  CAir* const pType = sortie.pUnit->m_aSlots[0].m_pType;
  const bool bNormal = sortie.pUnit->m_nPatrolKind != 0;
  if (start.IsBase()) {
    CBase& base = *start.AsBase();
    base.m_pPatrolAir = pType;
    base.m_nPatrolMode = bNormal ? kNormalPatrol : kAntiSubmarinePatrol;
    return;
  }
  CForce& fleet = *start.AsForce();
  fleet.m_pPatrolAir = pType;
  fleet.m_bNormalPatrol = bNormal;
  // A fleet keeps one patrol ship: the one whose group has aircraft assigned, or the last such
  // ship if there are several.
  for (const CAirOrganize* p : sortie.groups)
    if (std::ranges::any_of(p->m_aEntries, [](const CAirOrganizeEntry& entry) { return entry.m_nAssigned > 0; }))
      fleet.m_pPatrolShip = p->m_pShip;
}

void CancelRegularPatrol(const CRegularPatrol& patrol) {
  if (CBase* pBase = patrol.pBase) {
    pBase->m_pPatrolAir = nullptr;
    pBase->m_nPatrolMode = kNormalPatrol;
    return NotifyDataChanged(kBaseChanged, pBase);
  }
  // m_bNormalPatrol keeps its value, as the next SetRegularPatrol writes it anew.
  patrol.pForce->m_pPatrolShip = nullptr;
  patrol.pForce->m_pPatrolAir = nullptr;
  NotifyDataChanged(kForceChanged, patrol.pForce);
}

std::vector<CRegularPatrol> GetRegularPatrols(CKavrelDoc& doc, EPatrolOrder order) {
  std::vector<CRegularPatrol> aPatrols;
  for (CBase* p : doc.GetBaseArray())
    if (p->m_pPatrolAir)
      aPatrols.push_back({p, nullptr, p->m_pPatrolAir, p->m_nPatrolMode != kAntiSubmarinePatrol, p->m_bPatrol});
  for (CForce* p : doc.GetForceArray())
    if (p->IsJapanese() && p->m_pPatrolShip && p->m_pPatrolAir)
      aPatrols.push_back({nullptr, p, p->m_pPatrolAir, p->m_bNormalPatrol, p->m_bPatrolDone});
  // Bases were collected before forces, and the stable partition keeps that order within both
  // parts. With base A done, base B and force C not, kUndoneFirst gives B, C, A.
  if (order != kBasesFirst)
    std::stable_partition(aPatrols.begin(), aPatrols.end(), [order](const CRegularPatrol& patrol) {
      return order == kForcesFirst ? patrol.pForce != nullptr : !patrol.bDone;
    });
  return aPatrols;
}

void FlyRegularPatrols(CKavrelDoc& doc, CStage& stage) {
  for (CBase* p : doc.GetBaseArray())
    if (p->IsJapanese() && p->m_pPatrolAir) PatrolFrom(doc, *p, stage);
  // Both pointers are tested because CheckPatrol dereferences them without asking.
  for (CForce* p : doc.GetForceArray())
    if (p->IsJapanese() && p->m_pPatrolAir && p->m_pPatrolShip) PatrolFrom(doc, *p, stage);
  // Once for all patrols, after the last has noted its range.
  RebuildPatrolData(doc, false);
}
