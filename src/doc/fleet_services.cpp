/*
 * Removes ships and forces, burns fuel at sea and brings forces into port. Ships and forces go by
 * way of DeleteShip and DeleteForce, which tell the windows and then have the document drop the
 * record with its links. The fuel and port functions build on these two. Ships point to the place
 * where they lie, so whether a force is empty is found by looking through the document's ships.
 */
#include "doc/fleet_services.h"

#include <set>

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"
#include "platform/trace_lines.h"
#include "ui/data_watcher.h"
#include "ui/question.h"

// The windows are told while the record is still in the document. A ship that is no longer there
// has index -1, and nothing is removed.
void DeleteShip(CKavrelDoc& doc, CShip* pShip) {
  NotifyDataChanged(kShipChanged, pShip);
  if (const int i = doc.GetShipIndex(pShip); i >= 0) doc.RemoveShip(i);
}

void DeleteShips(CKavrelDoc& doc, const CShipArray& ships) {
  const CShipArray doomed(ships);  // the list may be one of those that forget the ships
  for (CShip* p : doomed) DeleteShip(doc, p);
}

void DeleteForce(CKavrelDoc& doc, CForce* pForce) {
  NotifyDataChanged(kForceChanged, pForce);
  if (const int i = doc.GetForceIndex(pForce); i >= 0) doc.RemoveForce(i);
}

CForceArray GetEmptyForces(CKavrelDoc& doc, int nSide) {
  std::set<const CBasePoint*> manned;
  // One pass collects the places where ships lie, which spares a search through the ships for each
  // force.
  for (const CShip* p : doc.GetShipArray()) manned.insert(p->m_pLocation);
  CForceArray empty;
  for (CForce* p : doc.GetForceArray())
    if (p->m_nSide == nSide && !manned.contains(p)) empty.Add(p);
  return empty;
}

std::string NameLostHeadquarters(const CForce& force, const char* pszText) {
  const std::string& strHeadquarters = force.m_strHeadquarters;
  return strHeadquarters.empty() ? "" : Format(pszText, strHeadquarters);
}

void DissolveIfEmpty(CKavrelDoc& doc, CForce& force, const char* pszHeadquarters) {
  if (doc.GetShipArray().HasShipAt(&force)) return;
  // The message takes its names from the force, so it comes before the deletion.
  if (force.IsJapanese())
    Tell(force.GetName() + "は所属艦０の為解散します。" + NameLostHeadquarters(force, pszHeadquarters));
  DeleteForce(doc, &force);
}

bool ConsumeForceFuel(CKavrelDoc& doc, CForce& force, bool bReport) {
  CShipArray ships = force.GetShips();
  const CShipArray dry = ships.ConsumeFuel();
  // The fuel is burnt by now, report or not; without the report dry ships stay and the result is
  // false.
  if (!bReport || dry.IsEmpty()) return false;
  const bool bAll = dry.GetSize() == ships.GetSize();
  ReportFuelOutSinkings(doc, dry);
  if (bAll) ReportForceAnnihilated(force);
  return bAll;
}

void WaitAtSea(CKavrelDoc& doc, CForce& force) {
  ConsumeForceFuel(doc, force, true) ? DeleteForce(doc, &force) : force.EndMove();
}

void ReportFuelOutSinkings(CKavrelDoc& doc, const CShipArray& dry) {
  constexpr int kLines = 10;
  std::string strLines;
  bool bTold = false;  // the player only hears of what happens from a Japanese ship on
  const auto tell = [&] {
    if (bTold && !strLines.empty()) Tell(strLines);
    strLines.clear();
  };
  const CShipArray doomed(dry);
  for (int i = 0; i < doomed.GetSize(); ++i) {
    CShip* pShip = doomed[i];
    bTold = bTold || pShip->IsJapanese();
    if (!pShip->IsJapanese()) Trace<kVoyageDry>(pShip->m_pLocation, pShip);
    if (!strLines.empty()) strLines += '\n';
    strLines += pShip->GetTypeAndName() + "燃料切れ、沈没！";
    DeleteShip(doc, pShip);
    if (i % kLines == kLines - 1) tell();
  }
  tell();
}

void ReportForceAnnihilated(const CForce& force) {
  if (force.IsJapanese()) Tell(Format("%s壊滅", force.GetName()));
}

void CancelPatrolWithoutShip(CForce& force) {
  // A patrol ship that still lies in this force keeps the patrol; otherwise its aircraft is
  // forgotten along with it.
  if (!force.m_pPatrolShip || force.m_pPatrolShip->m_pLocation == &force) return;
  force.m_pPatrolShip = nullptr;
  force.m_pPatrolAir = nullptr;
}

void CancelPatrolsWithoutShip(CKavrelDoc& doc, const CBase& base) {
  for (CForce* p : doc.GetForceArray().GetForcesAtBase(base)) CancelPatrolWithoutShip(*p);
}

bool HasAnchorage(CKavrelDoc& doc, const CBase& base, const CShipArray& ships) {
  CShipArray others = doc.GetShipArray().GetShipsAtBaseNotInDock(base);
  // Ships of the group that already lie here must not count twice, as occupants and as arrivals.
  others.RemoveIf([&](const CShip& ship) { return ships.Contains(&ship); });
  // With a capacity of 100 and 70 taken by others, a group of 30 still fits and one of 31 does
  // not.
  return base.GetPortCapacity() - others.GetTotalMaxSteps() >= ships.GetTotalMaxSteps();
}

bool CanEnterPort(CKavrelDoc& doc, const CBase& base, const CForce& force) {
  return HasAnchorage(doc, base, force.GetShips());
}

void EnterPort(CKavrelDoc& doc, CBase& base, CForce& force, bool bDissolve) {
  force.EndMove();
  base.m_bPortTraffic = true;
  if (bDissolve) {
    // The ships move to the base before the force goes, because removing the force clears the
    // links to it and they would lose their place.
    force.GetShips().SetLocation(&base);
    DeleteForce(doc, &force);
    return;
  }
  // From here on the force is kept: the link to the base takes the place of a map position, and
  // route and patrol are reset.
  force.m_ptPos = {-1, -1};
  force.m_pLink = &base;
  force.m_nVoyageMode = kVoyageOperation;
  force.ClearRute();
  force.m_nPatrolRadius = 0;
  force.m_bPatrolDone = true;
  force.m_nMorale = CForce::kMaxMorale;
  force.m_bSurfaced = true;
}
