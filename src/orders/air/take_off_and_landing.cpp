/*
 * Moves aircraft between the lists of bases and ships and a flying unit. At launch the assigned
 * aircraft leave the ready counts, a share of them breaks down into the used counts, and fuel,
 * bombs and cargo are drawn from the start. At a base the returning slots are added to the used
 * counts, and the totals before and after tell how many got home; the rest count as lost. For a
 * unit that returns to its start, launch saves the order of the aircraft list and landing restores
 * or discards it, so the two halves depend on each other.
 */
#include "orders/air/take_off_and_landing.h"

#include <algorithm>

#include "combat/air/crew_skill.h"
#include "data/forces/army_array.h"
#include "data/forces/engine.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/air_bombing_info.h"
#include "data/world/base.h"
#include "data/world/history.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/stage.h"
#include "orders/air/air_mission.h"
#include "platform/check_flags.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"
#include "ui/data_watcher.h"
#include "ui/question.h"

// ---- take-off

namespace {

// A part of those who are assigned fails, if that is asked for, and waits for service.
void TakeOut(CAirList& list, const CAirOrganize& group, CAirForceData& unit, CAirList* pFailures, int nKey,
             const CDays& date) {
  for (const CAirOrganizeEntry& assigned : group.m_aEntries) {
    const int nAssigned = assigned.m_nAssigned;
    if (nAssigned <= 0) continue;
    CAirEntry& entry = list.Of(assigned.m_pType);
    entry.m_nReady -= nAssigned;
    // Without a failure list nothing breaks down, though the ready count has already been lowered.
    if (!pFailures) continue;

    // The result is kept below the number assigned: 4 failures out of 4 become 3, and a lone
    // aircraft that fails becomes 0, so breakdowns can't empty an assignment.
    int nFailed = ApplyPercent(nAssigned, assigned.m_pType->GetEffectiveFailureRate(), nKey, date.GetSerial());
    if (nFailed == nAssigned) --nFailed;  // someone always gets away
    Trace<kBreakdowns>(assigned.m_pType, nAssigned, nFailed);
    if (nFailed <= 0) continue;
    // A broken aircraft stays with its owner: it left the ready count above and comes back as
    // used. In the failure list the ready field merely serves as a tally for the message.
    entry.m_nUsed += nFailed;
    pFailures->Of(assigned.m_pType).m_nReady += nFailed;
    // The slot is matched by type and equipment together; where none matches, the unit's counts
    // stay as they are.
    const int nSlot = unit.FindSlot(assigned.m_pType, assigned.m_nEquipment);
    if (nSlot >= 0) unit.SubtractCount(nSlot, nFailed);
  }
}

// Who pays depends on the base: an own one from its stock, another from the armies standing there,
// and an off-map one from the oil of the US mainland.
void ConsumeAirFuel(CKavrelDoc& doc, CBase& base, const CAirOrganize& group) {
  const int nNeed = group.GetFuelNeed();
  if (base.IsOwn()) {
    base.m_StockNotMoved.SubtractAmount(kLightOil, nNeed);
    return;
  }
  CArmyArray armies = doc.GetArmyArray().GetArmiesAt(&base);
  if (base.m_bOffMap)
    armies.SubtractUsMainlandLightOil(nNeed);
  else
    armies.ConsumeLightOil(nNeed);
}

void ConsumeAirAmmunition(CKavrelDoc& doc, CBase& base, const CAirOrganize& group) {
  // Starting at 0.99 makes the cast below round up: a load of 12.3 gives 13.29 and costs 13, while
  // exactly 12 gives 12.99 and costs 12. Without bombs the need stays 0.
  double dNeed = 0.99;
  for (const CAirOrganizeEntry& entry : group.m_aEntries)
    if (entry.m_nEquipment >= 0) dNeed += entry.m_pType->GetWeightedLoad(entry.m_nEquipment) * entry.m_nAssigned;
  const int nNeed = static_cast<int>(dNeed);
  base.m_StockNotMoved.ConsumeAmmunition(nNeed);
  if (base.IsJapanese()) return;
  CArmyArray armies = doc.GetArmyArray().GetArmiesAt(&base);
  if (base.m_bOffMap)
    armies.SubtractUsMainlandAmmunition(nNeed);
  else
    armies.ConsumeAmmunition(nNeed);
}

// Who comes back to his start finds the place in its list that he had left.
void LaunchFromBase(CKavrelDoc& doc, CBase& base, CAirForce& unit, const CAirOrganize& group, CAirList* pFailures,
                    int nKey, const CDays& date) {
  // The order has to be saved before RemoveEmptyEntries runs below, or the place of a type that
  // flies off completely would be forgotten.
  if (!LandsElsewhere(unit.m_nMission)) base.SaveAirListOrder();
  if (IsBombingMission(unit.m_nMission)) ConsumeAirAmmunition(doc, base, group);
  // Allied paratroopers come out of nowhere: their garrisons are counted by armies.
  if (unit.m_pCargo && (unit.m_nMission != kAirborneLanding || unit.m_nSide == kSideJapan))
    base.TakeCargo(*unit.m_pCargo);
  TakeOut(base.m_AirList, group, unit, pFailures, nKey, date);
  ConsumeAirFuel(doc, base, group);
  base.m_AirList.RemoveEmptyEntries();
}

void LaunchFromShip(CShip& ship, CAirForce& unit, const CAirOrganize& group, CAirList* pFailures, int nKey,
                    const CDays& date) {
  // A ship without an aircraft list gives neither aircraft nor oil.
  if (!ship.m_pAirList) return;
  TakeOut(*ship.m_pAirList, group, unit, pFailures, nKey, date);
  ship.m_nLightOil = std::max(ship.m_nLightOil - group.GetFuelNeed(), 0);
  // The backup comes after the take-off but before the empty entries go, so it still has an entry
  // for a type of which nothing is left aboard.
  if (!LandsElsewhere(unit.m_nMission)) ship.BackupAirList();
  ship.m_pAirList->RemoveEmptyEntries();
}

}  // namespace

// Works from the slots of the force instead of an assignment. A slot's count comes in as a
// request, is cut down to what can fly and ends as the number that got away. Slots are served in
// order, so earlier ones have first claim on the oil.
void LaunchWithBreakdowns(CBase& base, CAirForceData& force, CAirList& losses, int nKey, int nDate) {
  const int nOil = base.m_StockNotMoved.GetLightOilAmount() * 10;  // aircraft use tenths
  int nUsed = 0;
  for (auto& slot : force.m_aSlots) {
    if (!slot.m_pType || slot.m_nCount == 0) continue;
    const CAir& air = *slot.m_pType;
    const int nEntry = base.m_AirList.FindType(&air);
    int n = 0;
    // A type that isn't here, or that needs a better airfield, keeps n = 0, and its slot is
    // emptied below.
    if (nEntry >= 0 && air.m_nLaunchLevel <= base.m_nAirfieldCapacity) {
      n = base.m_AirList[nEntry].m_nReady;
      if (slot.m_nCount != -1) n = std::min(n, slot.m_nCount);
      // With 5 in stock and a use of 8, 50 / 8 lets 6 aircraft go and leaves 2 tenths for later
      // slots. The test for a use above zero also prevents a division by zero.
      if (air.m_nLightOilUse > 0) n = std::min(n, (nOil - nUsed) / air.m_nLightOilUse);
      // The airfield limits each slot by itself, not their sum; seaplanes are exempt.
      if (!air.IsSeaplane()) n = std::min(n, base.m_nAirfieldCapacity);
      base.m_AirList[nEntry].m_nReady -= n;
    }
    slot.m_nCount = n;
    // Oil is charged for those who try to start, including the ones that break down next.
    nUsed += n * air.m_nLightOilUse;
    if (n == 0) continue;

    // The bound of n - 1 keeps at least one aircraft flying, so a slot of one can't break down.
    const int nBroken = std::min(ApplyPercent(n, air.GetEffectiveFailureRate(), nKey, nDate), n - 1);
    Trace<kBreakdowns>(air, n, nBroken);
    if (nBroken == 0) continue;
    base.m_AirList[nEntry].m_nUsed += nBroken;
    losses.Of(slot.m_pType).m_nReady += nBroken;
    slot.m_nCount -= nBroken;
  }
  // Tenths are rounded up to whole units: 48 become 5. As nUsed stays within nOil, the sum taken
  // doesn't exceed the stock.
  base.m_StockNotMoved.SubtractAmount(kLightOil, (nUsed + 9) / 10);
  base.m_AirList.RemoveEmptyEntries();
}

// Picks the way of launching by mission and start, and gathers the failures for a single message.
// An automatic transfer must start from a base and ignores the groups; another launch from a base
// uses groups[0], which must exist; a fleet launches one group per ship.
void LaunchUnit(CKavrelDoc& doc, CAirForce& unit, const CAirOrganizeArray& groups, CStage& stage) {
  CBasePoint& start = *unit.m_pStart;
  const CDays date(doc.GetSinarioHeader().m_nDate);
  // Units with cargo, temporary patrols and missile defence hand on no failure list and so lose
  // nothing at take-off. An automatic transfer ignores this and gets the list in any case.
  const bool bFails = !unit.m_pCargo && unit.m_nMission != kTemporaryPatrol && unit.m_nMission != kMissileDefence;
  CAirList failures;
  CAirList* const pFailures = bFails ? &failures : nullptr;
  if (unit.m_nMission == kAutoTransfer) {
    CBase& base = *start.AsBase();
    LaunchWithBreakdowns(base, unit, failures, doc.GetAnyBaseIndex(&base), date.GetSerial());
  } else if (start.IsBase()) {
    CBase& base = *start.AsBase();
    LaunchFromBase(doc, base, unit, *groups[0], pFailures, doc.GetAnyBaseIndex(&base), date);
  } else {
    const int nKey = doc.GetForceIndex(start.AsForce());
    for (const CAirOrganize* p : groups)
      if (p->m_pShip) LaunchFromShip(*p->m_pShip, unit, *p, pFailures, nKey, date);
  }
  // Breakdowns of the other side are shown only while the check flag is set.
  const bool bTold = unit.m_nSide == kSideJapan || CheckFlags[CF_AIR_TRUBLE_CHECK];
  if (bTold && failures.GetListSize() > 0)
    TellAt(doc, stage, start, failures.FormatReadyList(), "故障",
           IsInterceptMission(unit.m_nMission) ? GetRaidMessageMs(start) : 0);
}

// ---- landing

namespace {

void CrashOnWheels(CAirForce& force, CAirList& crashed) {
  // The exchange empties the slot while counting it, so TakeBack, which runs afterwards, can't
  // land an aircraft that has crashed.
  for (CAirForceData::CSlot& slot : force.m_aSlots)
    if (slot.m_pType && slot.m_pType->m_nBasing <= CAir::kLandBased && slot.m_nCount != 0)
      crashed.Of(slot.m_pType).m_nReady += std::exchange(slot.m_nCount, 0);
}

// What has no room in the list of a base is left over.
void TakeBack(CAirList& list, const CAirForceData& unit, CAirList& overflow) {
  for (const CAirForceData::CSlot& slot : unit.m_aSlots) {
    if (!slot.m_pType || slot.m_nCount == 0) continue;
    CAirEntry& entry = list.Of(slot.m_pType);
    // Arrivals become used, not ready, and room is measured against the used count alone. With
    // room for 5 and 8 coming in, 5 are added and 3 go to the overflow; the lower bound of 0 keeps
    // a list that is over its limit from losing aircraft.
    const int nFits = std::clamp(CAirList::kMaxAircraft - entry.m_nUsed, 0, slot.m_nCount);
    entry.m_nUsed += nFits;
    if (nFits < slot.m_nCount) overflow.Of(slot.m_pType).m_nReady += slot.m_nCount - nFits;
  }
}

// The player hears of it, and the history of the raid counts them.
void NoteCrashes(CKavrelDoc& doc, const CAirForce& force, const char* pszReason, const CAirList& crashed) {
  if (crashed.GetTotalAircraft() == 0) return;
  const CHistory* const pRaid = doc.GetHistoryArray().GetOpenEntry();
  if (pRaid && pRaid->m_pAirBombing) pRaid->m_pAirBombing->AddCrashed(force.m_nSide, crashed);
  if (force.m_nSide != kSideJapan) return;
  std::string text = std::string(pszReason) + "により以下の航空機が不時着。\n";
  for (const CAirEntry& entry : crashed) text += Format("%14s:%d機\n", entry.m_pType->m_strName, entry.m_nReady);
  Tell(text);
}

// Paratroopers who have not jumped come home in the aircraft that do. The Allied ones belong to an army.
void TakeBackCargo(CKavrelDoc& doc, CBase& base, CAirForce& force) {
  if (force.m_nMission == kAirborneLanding) force.RemoveLostCargo();
  if (base.IsOwn()) return base.DeliverCargo(*force.m_pCargo);
  const CArmyArray& armies = doc.GetArmyArray();
  // Marines come before the garrison; where neither stands at the base, the cargo is not unloaded.
  CArmy* const pMarines = armies.FindMarineAt(&base);
  if (CArmy* const p = pMarines ? pMarines : armies.FindGarrisonAt(&base)) p->UnloadCargo(*force.m_pCargo);
}

int CountAboard(const CShipArray& ships) {
  int nAircraft = 0;
  for (const CShip* p : ships) nAircraft += p->GetAircraftAboard();
  return nAircraft;
}

bool IsEnemy(const CBase& base, const CAirForce& unit) {
  return unit.m_nSide == kSideJapan ? base.IsAllied() : base.IsJapanese();
}

// These return how many aircraft have landed.
int LandOnBase(CKavrelDoc& doc, CBase& base, CAirForce& unit) {
  // At a base held by the enemy nothing lands, and the 0 makes LandUnit count the whole unit as
  // lost.
  if (IsEnemy(base, unit)) return 0;
  const int nBefore = base.m_AirList.GetTotalAircraft();
  LandAirForce(doc, base, unit);
  if (!LandsElsewhere(unit.m_nMission)) base.RestoreAirListOrder();
  base.m_AirList.RemoveEmptyEntries();
  return base.m_AirList.GetTotalAircraft() - nBefore;
}
int LandOnShips(CForce& fleet, CAirForce& unit, CStage& stage) {
  CShipArray ships = fleet.GetShips();
  const int nBefore = CountAboard(ships);
  unit.CompactSlots();
  if (unit.HasAircraft()) stage.LandOnDeck(fleet, unit);
  ships.DiscardAirListBackups();  // of a unit that was lost
  return CountAboard(ships) - nBefore;
}

}  // namespace

// The order matters: crashes empty their slots before TakeBack reads them. TakeBack leaves the
// slots filled, so a second call for the same unit would add its aircraft again. At a neutral base
// nothing is taken in, neither aircraft nor cargo.
void LandAirForce(CKavrelDoc& doc, CBase& base, CAirForce& force) {
  if (base.IsNeutral()) return;
  if (!base.CanOperateLandAircraft()) {
    CAirList crashed;
    CrashOnWheels(force, crashed);
    NoteCrashes(doc, force, "飛行場能力不足", crashed);
  }
  CAirList overflow;
  TakeBack(base.m_AirList, force, overflow);
  NoteCrashes(doc, force, "オーバーフロー", overflow);
  if (force.m_pCargo) TakeBackCargo(doc, base, force);
}

void LandUnit(CKavrelDoc& doc, CAirForce& unit, CStage& stage) {
  CBasePoint* const pHome = unit.m_pEnd;
  // Counted before landing, because crashes on a poor airfield empty slots and the loss below is
  // measured from the full number.
  const int nAircraft = unit.GetAircraftCount();
  const std::string strSkill = LowerCrewSkill(doc, unit);
  int nLanded = 0;
  // A fleet that has no ships left is treated like a missing home: nLanded stays 0.
  if (pHome && pHome->IsBase()) {
    nLanded = LandOnBase(doc, *pHome->AsBase(), unit);
  } else if (pHome && !pHome->AsForce()->GetShips().IsEmpty()) {
    nLanded = LandOnShips(*pHome->AsForce(), unit, stage);
  } else if (nAircraft > 0 && unit.m_nSide == kSideJapan) {
    Tell((pHome ? pHome->GetName() : "") + (IsInterceptMission(unit.m_nMission) ? "迎撃編隊" : "編隊") +
         "は全機不時着しました");
  }
  // Those that set out from ships and landed elsewhere have left nothing to come back to.
  if (unit.m_pStart && unit.m_pStart != pHome && unit.m_pStart->IsForce())
    unit.m_pStart->AsForce()->GetShips().DiscardAirListBackups();
  // Of 20 aircraft that arrive and 17 that find a place, 3 are counted as lost.
  if (nLanded < nAircraft) stage.CountLost(nAircraft - nLanded);
  NotifyDataChanged(kAircraftMoved, pHome);
  if (!strSkill.empty()) Tell(strSkill, "練度低下");
}
