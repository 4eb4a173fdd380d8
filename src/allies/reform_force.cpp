/*
 * Brings the Allied armies into line with the front, in one fixed sequence of steps. Replacement
 * forces are dissolved or merged into their parents, mobile forces and garrisons are placed by
 * setting their base, and railway units are checked against their line. The unattached force at a
 * base is where units go when their army dissolves or moves on; without one, each step has its own
 * fallback. An army whose base is null stands nowhere.
 */
#include "allies/reform_force.h"

#include <algorithm>

#include "allies/theatre_loss.h"
#include "data/forces/army_array.h"
#include "data/forces/army_rute.h"
#include "data/forces/fix_land.h"
#include "data/world/base.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"

namespace {

// Null both for an army without a base and for a base without an unattached force.
CArmy* FindUnattachedBeside(CKavrelDoc& doc, const CArmy& army) {
  return army.m_pBase ? doc.GetArmyArray().FindUnattachedAt(army.m_pBase) : nullptr;
}

// Where nobody takes them in, the units stay with their army.
bool LeaveForces(CKavrelDoc& doc, CArmy& army) {
  CArmy* pUnattached = FindUnattachedBeside(doc, army);
  if (pUnattached) army.TransferAllTo(*pUnattached);
  // True if the units were handed over; RemoveCutOffReplacements needs this to know whether the
  // nation's stock must take them.
  return pUnattached;
}

void RemoveCutOffReplacements(CKavrelDoc& doc) {
  Trace<kReformLines>();
  for (int i = 0; i < doc.GetArmyCount(); ++i) {
    CArmy& army = *doc.GetArmy(i);
    const CArmy* pParent = army.m_pReplenished;
    const CArmyRute* pRute = pParent ? pParent->m_pRute : nullptr;
    if (!army.IsReplacementForce()) continue;
    // Checked before the route, so that an empty force goes even if it has no parent or its parent
    // has no route.
    if (army.m_LandList.GetTotal() == 0 && army.m_Ready.GetTotal() == 0 && army.m_Used.GetTotal() == 0) {
      // Removing closes the gap in the list, so the index steps back: after army 3 goes, the
      // former army 4 is looked at as number 3.
      doc.RemoveArmy(i--);  // nobody is left of it: it could march for ever
      continue;
    }
    if (!pRute) continue;
    Trace<kReformParent>(army, pParent, pRute);
    if (pRute->IsInAlliedFront(pParent->m_pBase)) continue;
    if (LeaveForces(doc, army)) {
      Trace<kReformDissolved>();
    } else {
      Trace<kReformReturned>();
      if (pRute->m_pNation) pRute->m_pNation->m_Stock.AddLandForce(army);
    }
    // Comes last, as the units and materials must have been handed on while the army still exists.
    doc.RemoveArmy(i--);
  }
}

void SupplyArrivedReplacements(CKavrelDoc& doc) {
  Trace<kReformReplacements>();
  Trace<kReformJoins>();
  for (int i = 0; i < doc.GetArmyCount(); ++i) {
    CArmy& army = *doc.GetArmy(i);
    const CArmy* pParent = army.m_pReplenished;
    if (!army.IsReplacementForce() || !army.m_pBase || !pParent) continue;
    Trace<kReformWhere>(army, army.m_pBase, pParent->m_pBase);
    if (army.m_pBase != pParent->m_pBase) continue;
    Trace<kReformArrived>(army, *pParent);
    SupplyParentArmy(doc, army);
    // SupplyParentArmy has removed the army from the list, so the same index is due again and the
    // reference must not be used any more.
    --i;
  }
}

// They arrive empty: replacements fill them up again.
void MoveMobileForcesToFront(CKavrelDoc& doc) {
  Trace<kReformMobile>();
  for (CArmy* pArmy : doc.GetArmyArray()) {
    const CArmyRute* pRute = pArmy->m_pRute;
    if (!pArmy->IsMobileForce() || !pRute) continue;
    CBase* pFront = pRute->GetAlliedFront();
    const bool bAtWar = pRute->m_pNation && pRute->m_pNation->IsAlliedPower();
    Trace<kReformFront>(pArmy, bAtWar, pRute, pFront, pArmy->m_pBase);
    if (!bAtWar || pArmy->m_pBase == pFront) continue;
    // Must precede the change of base, because the unattached force is looked for where the army
    // stands now.
    LeaveForces(doc, *pArmy);
    // Without a front the army ends up with no base; it gets one again in a later run, once the
    // route has a front.
    pArmy->m_pBase = pFront;
    if (pFront)
      Trace<kReformMoved>(pFront);
    else
      Trace<kReformDisbanded>();
  }
}

void FoundGarrisons(CKavrelDoc& doc) {
  Trace<kReformGarrisons>();
  for (CArmy* pArmy : doc.GetArmyArray()) {
    CBase* pPost = pArmy->m_pDesignatedBase;
    if (!pArmy->IsGarrisonForce() || pArmy->m_pBase || !pPost || !pPost->IsAllied()) continue;
    if (!pArmy->m_pRute || !pArmy->m_pRute->IsInAlliedFront(pPost)) continue;
    Trace<kReformFounded>(pArmy, pPost);
    pArmy->m_pBase = pPost;
    // A garrison starts without units, whatever its list held before.
    pArmy->m_LandList.RemoveAll();
  }
}

// A unit whose base still lies in the Allied front keeps its place, and only its building site is
// tested: if the next base on the route isn't Allied, the site is dropped. A unit that is cut off
// leaves its forces behind and loses route, base, parent and site.
void CheckRailwayUnit(CKavrelDoc& doc, int nNation, CArmy* pArmy) {
  const CNational* pNation = doc.GetNational(nNation);
  if (!pArmy || !pNation) return;
  if (!pNation->IsAlliedPower()) return Trace<kReformNotAtWar>(pNation);
  Trace<kReformRailwayAt>(pArmy->m_pBase);
  if (!pArmy->m_pBase || pArmy->m_pBase->m_bOffMap) return;  // there it waits for room, or to be disbanded
  const CArmyRute* pRute = pArmy->m_pRute;
  Trace<kReformRailwayOnMap>();
  if (pRute && pRute->IsInAlliedFront(pArmy->m_pBase)) {
    if (!pArmy->m_pDesignatedBase) return;
    Trace<kReformSiteCheck>();
    const CBase* pNext = pRute->NextBase(pArmy->m_pDesignatedBase);
    if (pNext && pNext->IsAllied()) return;
    Trace<kReformSiteLost>();
    pArmy->m_pDesignatedBase = nullptr;
    return;
  }
  Trace<kReformLineCut>(pRute);
  // Needs the base, so it has to come before the pointers are cleared.
  LeaveForces(doc, *pArmy);
  pArmy->m_pRute = nullptr;
  pArmy->m_pBase = nullptr;
  pArmy->m_pReplenished = nullptr;
  pArmy->m_pDesignatedBase = nullptr;
}

void CheckRailwayUnits(CKavrelDoc& doc) {
  Trace<kReformRailways>();
  const CArmyArray& armies = doc.GetArmyArray();
  CheckRailwayUnit(doc, kNationBritain, armies.FindBritishRailwayUnit());
  CheckRailwayUnit(doc, kNationSovietUnion, armies.FindSovietRailwayUnit());
}

void TakeEstablishment(CArmy& parent, CFixLand& table, CArmy& replacement) {
  parent.TakeUnitsByTable(table, replacement.m_LandList);
  for (int i = 0; i < kMaterialCount; ++i) {
    const int nWanted = table.m_aStages[0].m_Materials.GetAmount(i);
    // Ready material goes first and the used stock covers what is still missing: if 100 are wanted
    // and 70 are ready, 30 are asked of the used.
    const int nReady = replacement.m_Ready.TakeAmount(i, nWanted);
    parent.m_Ready.AddAmount(i, nReady);
    parent.m_Used.AddAmount(i, replacement.m_Used.TakeAmount(i, nWanted - nReady));
  }
}

// Bases behind others need few workers.
void TrimUnattachedForces(CKavrelDoc& doc) {
  // Accepts null, since it is applied to an army's base and to neighbours alike.
  const auto isAllied = [](const CBase* p) { return p && p->IsAllied(); };
  for (CArmy* pArmy : doc.GetArmyArray()) {
    const CBase* pBase = pArmy->m_pBase;
    if (!pArmy->IsUnattachedForce() || !isAllied(pBase)) continue;
    const auto& neighbours = pBase->m_pAdjacentBase;
    if (std::any_of(neighbours.begin(), neighbours.end(), isAllied)) TrimMaintenanceAndBulldozers(*pArmy);
  }
}

}  // namespace

void TrimMaintenanceAndBulldozers(CArmy& army) {
  CLandList& units = army.m_LandList;
  // Both positions are found before anything is taken away, so emptied entries may only be removed
  // after the loop. 100 become 75, while 99 stay. Repeated runs shrink a group further: 200, 150,
  // 113, 85, and there it stops.
  for (const int i : {units.FindMaintenanceTroops(), units.FindBulldozers()})
    if (i >= 0 && units[i].GetTotal() > 99) units.RemoveFromEntry(i, units[i].GetTotal() / 4);
  units.RemoveEmptyEntries();
}

// The parent must be set, as it is used without a test. The replacement no longer exists for the
// caller afterwards.
void SupplyParentArmy(CKavrelDoc& doc, CArmy& replacement) {
  Trace<kReformSupplies>(replacement);
  CArmy& parent = *replacement.m_pReplenished;
  CArmy* pUnattached = FindUnattachedBeside(doc, replacement);

  // Stays empty for a parent without an establishment table; the units then go with the rest.
  CFixLand shortage;
  if (parent.m_pFixLand) {
    const int nTurn = doc.GetSinarioHeader().m_nDate;
    parent.m_pFixLand->GetShortage(nTurn, parent.m_LandList, shortage);
    parent.m_pFixLand->GetMaterialShortage(nTurn, parent.m_Ready, parent.m_Used, shortage);
  }
  Trace<kReformShortage>(shortage);
  // The unattached force first makes up what the replacement lacks of the shortage, so the parent
  // can draw on both.
  if (pUnattached) replacement.TakeRequiredUnitsFrom(*pUnattached, shortage);
  replacement.MoveReadyToUsed();
  TakeEstablishment(parent, shortage, replacement);

  Trace<kReformRest>();
  replacement.TransferAllTo(pUnattached ? *pUnattached : parent);
  Trace<kReformGone>(replacement);
  doc.RemoveArmy(doc.GetArmyIndex(&replacement));
}

int GetRoomFor(CKavrelDoc& doc, const CBase& base) {
  // An overfull base has room for 0, not for a negative number.
  return std::max(base.GetLandCapacity() - doc.GetArmyArray().GetTotalExceptRearAt(&base), 0);
}

// The order matters. Replacements join before the mobile forces move, as a parent that had left
// would no longer be found beside them. Trimming comes last and so includes units that earlier
// steps gave to the unattached forces.
void ReformForce(CKavrelDoc& doc) {
  Trace<kReform>();
  CheckTheatreCentre(doc);
  RemoveCutOffReplacements(doc);
  SupplyArrivedReplacements(doc);
  MoveMobileForcesToFront(doc);
  FoundGarrisons(doc);
  CheckRailwayUnits(doc);
  TrimUnattachedForces(doc);
}
