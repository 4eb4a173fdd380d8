/*
 * Decides what an Allied force does when it reaches the end of its route. ArriveAllied looks at
 * the voyage mode: outward missions turn round, supply fleets try to unload, and the rest dissolve
 * in a friendly port or look for a way on. SendHome picks that way from the American routes and
 * Follow writes it into the force. After a true result the caller must not rely on the force, as
 * it may have been deleted.
 */
#include "allies/arrivals.h"

#include <algorithm>
#include <array>

#include "data/forces/army.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/rute.h"
#include "doc/kavrel_doc.h"
#include "doc/ports.h"
#include "doc/ship_removal.h"
#include "platform/trace_lines.h"

namespace {

// Troops go back to the nation's reserve, goods to stocks that nobody counts.
void ReturnCargo(CKavrelDoc& doc, const CShipArray& ships, int nNation) {
  // Collects the troops of all the ships first, so that the reserve receives them in one step. The
  // cargo lists are emptied even if the nation doesn't exist.
  CArmy returned;
  for (CShip* p : ships) {
    if (!p->m_pCargoList) continue;
    p->m_pCargoList->FillLandUnits(returned.m_LandList);
    p->m_pCargoList->RemoveAll();
  }
  if (CNational* const pNation = doc.GetNational(nNation)) pNation->m_Stock.AddLandForce(returned);
}

// Nobody repairs ships there. Those that others replace soon are given up.
void ScrapDamagedShips(CKavrelDoc& doc, const CShipArray& ships) {
  DeleteShips(doc, ships.Select([](const CShip& ship) {
    const int nType = ship.m_pClass->m_nType;
    return !ship.IsUndamaged() && (nType == kSubmarine || nType == kTanker || nType == kTransport);
  }));
}

// Cargo and damaged ships are dealt with while the force still holds its ships; EnterPort comes
// last because it breaks the force up. The ship list is fetched again after scrapping, since it
// would otherwise still name deleted ships.
void DissolveInPort(CKavrelDoc& doc, CForce& force, CBase& port) {
  if (&port == doc.GetOffMapBase(kUsWestPort)) ReturnCargo(doc, force.GetShips(), kNationUsa);
  if (&port == doc.GetOffMapBase(kMadagascar)) {
    ScrapDamagedShips(doc, force.GetShips());
    ReturnCargo(doc, force.GetShips(), kNationBritain);
  }
  EnterPort(doc, port, force, true);
}

bool UnloadsThere(CKavrelDoc& doc, CForce& force, CBase& port) {
  if (!port.IsAllied()) return false;
  // The size of the port matters only where there is one. An allied base without a port passes
  // straight on to unloading.
  if (port.m_nPortSize != kNoPort && !CanEnterPort(doc, port, force)) {  // without one boats do it
    Trace<kPortTooSmall>(port);
    return false;
  }
  EnterPort(doc, port, force, false);
  force.m_nVoyageMode = kVoyageSupplyPort;
  return true;
}

// British ships belong to Madagascar, all others to America; but any home is better than none.
std::array<CBase*, 2> GetHomes(CKavrelDoc& doc, const CForce& force) {
  const CShipArray ships = force.GetShips();
  // One American ship is enough to make America the first choice, and so is a force without ships.
  const bool bBritish = !ships.IsEmpty() && !ships.HasAmericanShip();
  CBase *const pAmerica = doc.GetOffMapBase(kUsWestPort), *const pMadagascar = doc.GetOffMapBase(kMadagascar);
  return bBritish ? std::array{pMadagascar, pAmerica} : std::array{pAmerica, pMadagascar};
}

}  // namespace

bool IsBeforeJapanesePort(CKavrelDoc& doc, CPoint at) {
  return std::ranges::any_of(doc.GetBaseArray(),
                             [=](const CBase* p) { return p->IsJapanese() && p->m_ptPortOutside == at; });
}

bool IsReturningSubmarine(const CForce& squadron) { return squadron.m_nOperationTurns == kReturning; }

void Follow(CForce& force, CRute& way, CBase& home, CBase& goal, int nVoyageMode) {
  force.m_pDeparture = &home;
  force.m_pDestination = &goal;
  force.m_pRute = &way;
  force.SetRute(way);
  force.m_nVoyageMode = nVoyageMode;
}

bool SendHome(CKavrelDoc& doc, CForce& force, const CBase& from, int nVoyageMode) {
  // The order of the homes decides: the second is tried only when no route leads to the first.
  for (CBase* pHome : GetHomes(doc, force)) {
    CRute* const pWay = pHome ? doc.GetUsaRuteArray().FindRandom(&from, pHome) : nullptr;
    if (!pWay) continue;
    Follow(force, *pWay, *pWay->m_pStart, *pHome, nVoyageMode);
    return true;
  }
  for (CRute* p : doc.GetUsaRuteArray()) {
    // Last resort: the first route in the array that ends at another allied base. Round trips such
    // as submarine patrols are left out, because they would lead back here.
    if (p->m_pStart != &from || p->m_pEnd == &from || !p->m_pEnd || !p->m_pEnd->IsAllied()) continue;
    Follow(force, *p, *p->m_pStart, *p->m_pEnd, nVoyageMode);
    return true;
  }
  return false;
}

bool ArriveAllied(CKavrelDoc& doc, CForce& force) {
  CBase* const pPort = force.m_ruteMove.m_pEnd;
  if (!pPort || pPort == doc.GetOffMapBase(kLaunchPoint)) return false;  // it waits there, for an enemy or the weather
  // Places off the map count as home whoever holds them.
  const bool bIsHome = pPort->m_bOffMap || pPort->IsAllied();
  switch (force.m_nVoyageMode) {
    case kVoyageLandingOut:
      force.StartLandingReturn();
      return false;
    case kVoyageStrikeOut:
    case kVoyageStrikeShort:
      force.StartStrikeReturn();
      return false;
    case kVoyageTaskForceOut:
    case kVoyageTaskForceShort:
    case kVoyageSpecialForceOut:
      force.StartReturnToPort();
      return false;
    case kVoyageSupplyOut:
      // If the base is no longer allied or its port can't take the fleet, the fleet turns back
      // with its cargo still aboard.
      if (UnloadsThere(doc, force, *pPort)) return true;
      force.StartSupplyReturn();
      return false;
    default:
      if (bIsHome) {
        DissolveInPort(doc, force, *pPort);
        return true;
      }
      if (!force.m_bFleet) {  // submarines have no oil left to go elsewhere
        DeleteShips(doc, force.GetShips());
        DeleteForce(doc, &force);
        return true;
      }
      // Here the fleet stands before a base that isn't friendly. Without a route onward it falls
      // back on the ordinary return to port.
      if (!SendHome(doc, force, *pPort, kVoyageReturnToPort)) force.StartReturnToPort();
      return false;
  }
}
