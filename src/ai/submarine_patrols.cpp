/*
 * Chooses patrol loops for Allied submarine squadrons, places them at the start of a scenario, and
 * decides at sea whether they surface, wait or go home. Deployment draws a loop for each squadron
 * and puts it at a random point of it. During play, SurfaceSubmarines applies ShouldSurface to
 * those at sea, and PlanPatrol looks at their torpedoes and oil. Its state is kept in the
 * squadron: the voyage mode, the surfaced flag and m_nOperationTurns, which holds either a wait or
 * the mark of a return. The count of surfaced boats sunk, in the scenario header, makes all of
 * them more careful.
 */
#include "ai/submarine_patrols.h"

#include <algorithm>
#include <vector>

#include "ai/voyages.h"
#include "allies/arrivals.h"
#include "data/forces/force.h"
#include "data/forces/naval_weapon.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/fleet_fuel.h"
#include "doc/kavrel_doc.h"
#include "doc/land_and_sea.h"
#include "doc/map_data.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

namespace {

CRect GetJapaneseHomeWaters(CKavrelDoc& doc) {
  const CBase* pSouthWest = doc.GetBaseArray().FindByName("沖縄");
  const CBase* pNorthEast = doc.GetBaseArray().FindByName("ｳﾙｯﾌﾟ");
  if (!pSouthWest || !pNorthEast) return {};
  // The south-western base gives the left and bottom edges, the north-eastern one the top and
  // right, as y grows to the south. Without either base the rectangle stays at its default.
  return {pSouthWest->m_ptPos.x, pNorthEast->m_ptPos.y, pNorthEast->m_ptPos.x, pSouthWest->m_ptPos.y};
}

void PutOnPatrol(CKavrelDoc& doc, CForce& squadron, const CRect& homeWaters) {
  // A squadron without a departure is taken to start from what it is linked to. This has to be
  // read before the link is cleared below.
  const CBasePoint* const pFrom = squadron.m_pDeparture ? squadron.m_pDeparture : squadron.m_pLink;
  const CBase* const pHome = pFrom ? pFrom->AsBase() : nullptr;
  CRute* pRute = pHome ? ChoosePatrolLoop(doc, *pHome, squadron.GetShips().GetMinRange(), false) : nullptr;
  // Without a loop the squadron stays as it was, link included.
  if (!pRute) return;
  squadron.m_pLink = nullptr;
  squadron.m_ptPos = PickRandomWaypoint(doc, *pRute, homeWaters);
  squadron.m_pRute = pRute;
  squadron.SetRute(*pRute);
  squadron.m_nVoyageMode = kVoyageRute;
  squadron.m_bSurfaced = false;
  // The position and the route must be set by now, since the move is prepared from them.
  squadron.PrepareRouteMove();
}

// ---- surfacing

bool IsNear(CKavrelDoc& doc, const CForce& squadron, int nKm, bool bSubmarines) {
  const int nReach = nKm / kKmPerMapUnit;
  return std::ranges::any_of(doc.GetForceArray(), [&](const CForce* p) {
    // m_bFleet is false for submarines, so the inequality picks submarines when they are asked for
    // and surface fleets otherwise.
    return p->IsJapanese() && p->m_bFleet != bSubmarines && GetPointDistance(squadron, *p) <= nReach;
  });
}

// Bases and surface fleets count, submarines don't.
bool IsJapanNear(CKavrelDoc& doc, const CForce& squadron) {
  constexpr int kNearKm = 2500;
  return std::ranges::any_of(doc.GetBaseArray(),
                             [&](const CBase* p) {
                               return p->IsJapanese() &&
                                      PointDistance(squadron.m_ptPos, p->m_ptPos) * kKmPerMapUnit <= kNearKm;
                             }) ||
         IsNear(doc, squadron, kNearKm, false);
}

bool HasDeckGun(const CShip& ship) {
  constexpr int kFewest = 2;
  for (int i = 0; i < CClass::kWeaponSlots; ++i) {
    const int nWeapon = ship.m_pClass->m_aWeapons[i].m_nWeapon;
    // A slot counts with a weapon up to kHighAngleGun7 in the list, salvos left and at least two
    // of them working. A single gun is too little.
    if (nWeapon > kNoWeapon && nWeapon <= kHighAngleGun7 && ship.m_aSalvos[i] > 0 &&
        ship.GetEffectiveWeaponCount(i) >= kFewest)
      return true;
  }
  return false;
}

// Older boats have few tubes ahead and a good gun.
bool FightsWithGuns(const CShipArray& ships) {
  constexpr int kFewTubes = 4;
  // The test for an empty list also guards the division. The average is cut to a whole number: 11
  // tubes on 3 boats give 3 and pass, 12 give 4 and don't.
  return !ships.IsEmpty() && TraceUnless<kSurfaceNoGuns>(ships.All(HasDeckGun)) &&
         TraceUnless<kSurfaceManyTubes>(ships.CountBowTorpedoTubes() / ships.GetSize() < kFewTubes);
}

// ---- on patrol

// Straight to the nearest edge of the map that lies towards home and that no land keeps it from.
bool MakeForTheEdge(CKavrelDoc& doc, CForce& squadron) {
  if (squadron.GetShips().HasSovietShip()) return false;
  const auto [x, y] = squadron.m_ptPos;
  // The four points lie just inside the edge of the map, straight up, right, down and left of the
  // squadron.
  const CPoint north{x, 1}, east{kMapSize.cx - 2, y}, south{x, kMapSize.cy - 2}, west{1, y};
  const bool bAmerican = squadron.m_pDestination == doc.GetOffMapBase(kUsWestPort);
  CPoint edge = kUnsetPoint;
  for (const CPoint pt : bAmerican ? std::vector{north, east, south} : std::vector{south, west}) {
    // A farther edge can't replace a nearer one that is free, whatever the order of the
    // candidates.
    if (edge.IsSet() && PointDistance(squadron.m_ptPos, pt) >= PointDistance(squadron.m_ptPos, edge)) continue;
    if (IsLineFreeOfLand(doc, squadron.m_ptPos, pt)) edge = pt;
  }
  CBase* const pHome = squadron.m_pDestination ? squadron.m_pDestination->AsBase() : nullptr;
  // Nothing has been changed up to here, so after a false the squadron can go on along its loop.
  if (!edge.IsSet() || !pHome) return false;
  PlotWay(squadron, "潜水隊直行ﾌﾟﾛｯﾄ", {edge}, pHome);
  squadron.m_nVoyageMode = kVoyagePlotted;
  return true;
}

int CountTorpedoes(const CShip& boat) {
  int n = 0;
  for (int i = 0; i < CClass::kWeaponSlots; ++i)
    if (boat.m_pClass->IsBowTorpedoTube(i)) n += boat.m_aSalvos[i] * boat.GetEffectiveWeaponCount(i);
  return n;
}

}  // namespace

CRute* ChoosePatrolLoop(CKavrelDoc& doc, const CBase& base, int nRangeKm, bool bJapaneseWaters) {
  constexpr int kReserveKm = 1000;  // for the long way from the American coast to the map
  // From there a range of 5000 km admits loops below 4000 km.
  if (&base == doc.GetOffMapBase(kUsWestPort)) nRangeKm -= kReserveKm;
  Trace<kPatrolWays>(base, nRangeKm);
  CRuteArray found;
  for (CRute* p : doc.GetUsaRuteArray()) {
    // A loop must begin and end at this base, be meant for submarines and have no squadron on it
    // yet. Those in Japanese waters are known by their name, so renaming such routes would open
    // them too early.
    if (p->m_pStart != &base || p->m_pEnd != &base || !p->m_bSubmarine || TraceIf<kPatrolWayUsed>(p->m_bUsed, p) ||
        TraceIf<kPatrolWayClosed>(!bJapaneseWaters && p->m_strName.find("日本本土潜水航路") != std::string::npos, p))
      continue;
    const int nKm = p->GetLengthKm();
    Trace<kPatrolWayLength>(p, nKm);
    if (nKm < nRangeKm) found.Add(p);
  }
  // Drawing a loop doesn't mark it as used. SendFrom in submarine_sorties.cpp does that once boats
  // and loop are both certain.
  CRute* const pWay = found.IsEmpty() ? nullptr : found[DrawIndex(found.GetSize())];
  Trace<kPatrolWay>(pWay);
  return pWay;
}

CPoint PickRandomWaypoint(CKavrelDoc& doc, const CRute& rute, const CRect& avoid) {
  const int nCount = rute.GetPointCount();
  if (nCount < 3) return rute.m_aPoints.back();  // no point lies between the ends
  for (int nTry = 0; nTry < 100; ++nTry) {
    // Drawing from ten times the range and dividing spreads the draw over the inner points: with 5
    // points, 0 to 29 leads to points 1 to 3, never to an end.
    const CPoint pt = rute.m_aPoints[Random(nCount * 10 - 20) / 10 + 1];
    if (!avoid.Contains(pt) && !IsBeforeJapanesePort(doc, pt)) return pt;
  }
  // After a hundred misses the first point behind the start has to do, even if it lies in the
  // rectangle to avoid.
  return rute.m_aPoints[1];
}

void DeployAlliedSubmarines(CKavrelDoc& doc) {
  const CRect homeWaters = GetJapaneseHomeWaters(doc);
  int nSquadrons = 0;
  for (CForce* p : doc.GetForceArray()) {
    if (p->IsJapanese() || p->m_bFleet) continue;
    PutOnPatrol(doc, *p, homeWaters);
    ++nSquadrons;
  }
  // Fleets may be there already under fixed names, so the first free number is sought. Submarines
  // are simply counted: after 7 squadrons the next is number 8.
  int nFreeFleet = 1;
  while (doc.GetForceArray().FindByName(Format("連合軍第%d艦隊", nFreeFleet))) ++nFreeFleet;
  doc.GetSinarioHeader().m_nAlliedSubmarineNumber = nSquadrons + 1;
  doc.GetSinarioHeader().m_nAlliedFleetNumber = nFreeFleet;
}

// ---- at sea

bool SurfaceSubmarines(CKavrelDoc& doc) {
  bool bChanged = false;
  Trace<kSurfacing>();
  for (CForce* p : doc.GetForceArray()) {
    if (p->IsJapanese() || p->m_bFleet || p->m_pLink || p->m_bSeaOperationDone) continue;
    const bool bSurfaces = ShouldSurface(doc, *p, p->GetShips());
    // Squadrons that stay as they are keep their flags; only a change resets one. Surfacing clears
    // the detection message, diving clears the reconnaissance mark.
    if (bSurfaces == p->m_bSurfaced) continue;
    Trace<kSurfaces>(p, bSurfaces ? "浮上" : "潜水");
    p->m_bSurfaced = bSurfaces;
    (bSurfaces ? p->m_bDetectionMessage : p->m_bReconnoitred) = false;
    bChanged = true;
  }
  return bChanged;
}

// Three stages, by surfaced boats lost: below 20 a squadron far from Japan surfaces freely; from
// 20 on only gun boats do, in their turn; from 30 on nobody does. Japanese submarines within 100
// km keep it down in every stage.
bool ShouldSurface(CKavrelDoc& doc, const CForce& squadron, const CShipArray& boats) {
  constexpr int kCautiousFrom = 20, kNeverFrom = 30, kMeetingKm = 100;
  const CSinarioHeader& header = doc.GetSinarioHeader();
  Trace<kSurfaceCheck>(squadron);
  if (TraceIf<kSurfaceMoved>(squadron.m_bSeaOperationDone) ||
      TraceIf<kSurfaceNever>(header.m_nSurfacedSubmarinesSunk >= kNeverFrom) ||
      TraceIf<kSurfaceMeets>(IsNear(doc, squadron, kMeetingKm, true)))
    return false;
  if (TraceIf<kSurfaceWants>(TraceUnless<kSurfaceCautious>(header.m_nSurfacedSubmarinesSunk < kCautiousFrom) &&
                             TraceUnless<kSurfaceJapan>(!IsJapanNear(doc, squadron))))
    return true;
  // Each of them in one turn of ten.
  const int nIndex = doc.GetForceIndex(&squadron);
  // Index 23 gets its turn on dates that end in 3. A squadron outside the list has a negative
  // index and needn't wait, as with the trial one in LeavesSurfaced.
  const bool bNow = nIndex < 0 || nIndex % 10 == header.m_nDate % 10;
  return TraceIf<kSurfaceWants>(TraceUnless<kSurfaceNotNow>(bNow, nIndex, header.m_nDate) && FightsWithGuns(boats));
}

bool PlanPatrol(CKavrelDoc& doc, CForce& squadron) {
  constexpr int kFewTorpedoes = 4, kHardlyAny = 2, kReserveKm = 800;
  // Squadrons on a plotted way, such as the one to the edge, are no longer on patrol and just sail
  // on.
  if (squadron.m_nVoyageMode != kVoyageRute) return true;
  const CShipArray ships = squadron.GetShips();
  const int nTorpedoes = ships.Average(CountTorpedoes);
  const bool bDry = ships.GetMinRange() + kReserveKm < squadron.GetRemainingKm();
  // Two steps: below 4 torpedoes on average the squadron is marked as returning but may follow its
  // loop; below 2 it leaves the loop for the edge, if one can be reached.
  if (nTorpedoes < kFewTorpedoes || bDry) squadron.m_nOperationTurns = kReturning;
  if ((nTorpedoes < kHardlyAny || bDry) && MakeForTheEdge(doc, squadron)) return true;
  // Leaving here keeps the mark of the return, which the assignment below would overwrite.
  if (IsReturningSubmarine(squadron)) return true;
  const bool bWaits = squadron.m_nOperationTurns == 0 && IsBeforeJapanesePort(doc, squadron.m_ptPos);
  // The flag becomes 1 for the turn of waiting. On the next call it is no longer 0, so the
  // squadron doesn't wait again, the value falls back to 0 and it sails.
  squadron.m_nOperationTurns = bWaits;
  if (!bWaits) return true;
  WaitAtSea(doc, squadron);
  return false;
}
