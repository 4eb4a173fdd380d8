/*
 * Works out how far a group of ships can sail, picks a route within that reach and turns the ships
 * into a force that follows it. Reach is the shortest range among the ships plus what the oil in
 * their cargo adds, so tankers have to be loaded before a way is sought. A sortie then brings
 * ships, bases and way together, while a force formed without one still needs a way plotted.
 */
#include "ai/voyages.h"

#include <algorithm>

#include "allies/arrivals.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/special_types.h"
#include "platform/trace_lines.h"

// km: with the oil that they have, and with what tankers among them carry.
static int GetReachWithTankers(const CShipArray& ships) {
  const int nFuelUse = ships.Sum([](const CShip& ship) { return ship.m_pClass->m_nFuelUse; });
  const int nCarried = ships.Sum([](const CShip& ship) { return ship.GetCargoHeavyOil(); });
  // Whole steps only: 250 carried at a use of 100 a step adds two steps, not two and a half. Ships
  // that use nothing would otherwise divide by zero.
  return ships.GetMinRange() + (nFuelUse > 0 ? nCarried / nFuelUse * kKmPerStep : 0);
}

bool CarriesFuel(const CShip& ship) { return ship.m_pClass->m_nCargo > 0 && ship.m_pClass->m_bFuelCargo; }

void LoadTankersWithHeavyOil(const CShipArray& ships) {
  for (CShip* p : ships.GetTankers()) p->FillHeavyOilCargo();
}

void LoadFuelCargoShips(const CShipArray& ships) {
  for (CShip* p : ships)
    if (p->m_pClass != g_pAlliedMediumTankerClass && CarriesFuel(*p)) p->FillHeavyOilCargo();
}

int GetShortestKm(CKavrelDoc& doc, const CBase& home, const CBase& goal) {
  // Stays negative until a route matches, so that the first one found is taken whatever its
  // length. Only routes that start at home count, not those drawn the other way.
  int nShortest = -1;
  for (const CRute* p : doc.GetUsaRuteArray())
    if (p->m_pStart == &home && p->m_pEnd == &goal && (nShortest < 0 || p->GetLengthKm() < nShortest))
      nShortest = p->GetLengthKm();
  return nShortest;
}

CRute* FindWay(CKavrelDoc& doc, const CBase& home, const CBase& goal, const CShipArray& ships, EOilFor oil) {
  const int nReach = GetReachWithTankers(ships);
  // For a return voyage a reach of 5000 km allows routes of up to 2500.
  return doc.GetUsaRuteArray().FindRandomRuteWithinKm(&home, &goal, oil == kThereAndBack ? nReach / 2 : nReach);
}

CForce& FormFleet(CKavrelDoc& doc, const CShipArray& ships, CBase& home, int nVoyageMode) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  CForce& force = doc.AddForce();
  force.m_nSide = kSideAllies;
  // Only patrols along a loop are no fleet, and they draw their number from the submarines' own
  // series.
  force.m_bFleet = nVoyageMode != kVoyageRute;
  force.SetAlliedName(force.m_bFleet ? header.NextAlliedFleetNumber() : header.NextAlliedSubmarineNumber());
  force.m_nVoyageMode = nVoyageMode;
  force.m_pLink = force.m_pDeparture = &home;
  force.m_ptPos = kUnsetPoint;
  CShipArray(ships).SetLocation(&force);
  home.m_bPortTraffic = true;
  return force;
}

CForce& FormFleet(CKavrelDoc& doc, const CSortie& sortie) {
  CForce& force = FormFleet(doc, sortie.ships, sortie.home, sortie.nVoyageMode);
  // Unload reads this in port: with it tankers give up their heavy oil, too, instead of keeping it
  // for the way home.
  force.m_bRefuellingFleet = sortie.bFuel;
  Follow(force, sortie.way, sortie.home, sortie.goal, sortie.nVoyageMode);
  return force;
}

void PlotWay(CForce& force, const std::string& strName, std::initializer_list<CPoint> points, CBase* pPort) {
  CRute way;
  way.m_strName = strName;
  way.m_pEnd = pPort;
  // At sea the way starts where the force is now; a first point equal to that is dropped below.
  if (!force.IsAtBase()) way.AddPoint(force.m_ptPos);
  for (const CPoint pt : points)
    if (way.m_aPoints.empty() || pt != way.m_aPoints.back()) way.AddPoint(pt);
  // Who only goes outside his port leaves it, too: a single point would count as reached.
  if (force.IsAtBase() && way.m_aPoints.size() == 1) way.AddPoint(way.m_aPoints.back());
  force.m_pRute = nullptr;
  force.SetRute(way);
}

bool IsJapaneseFleetNear(CKavrelDoc& doc, const CBase& base) {
  constexpr int kNearKm = 1200;
  const auto isReadyAndLarge = [](const CShip& ship) {
    return ship.IsNotMoved() && ship.m_pClass->GetTypeGroup() <= kGroupBattleship;
  };
  const auto threatens = [&](const CBasePoint& place) {
    // Distance comes first, so ships are looked up only for places within 1200 km.
    return TraceIf<kFleetNear>(GetPointDistance(place, base) * kKmPerMapUnit <= kNearKm &&
                                   doc.GetShipArray().GetShipsAt(&place).Any(isReadyAndLarge),
                               place);
  };
  Trace<kFleetNearCheck>(base);
  const bool bNear =
      std::ranges::any_of(doc.GetForceArray(),
                          [&](const CForce* p) {
                            return p->IsJapanese() && p->m_bFleet && !p->m_bSeaOperationDone && threatens(*p);
                          }) ||
      std::ranges::any_of(doc.GetBaseArray(), [&](const CBase* p) { return p->IsJapanese() && threatens(*p); });
  return TraceIf<kFleetNearTarget>(bNear, base);
}
