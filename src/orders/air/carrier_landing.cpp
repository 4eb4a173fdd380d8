#include "orders/air/carrier_landing.h"

#include <algorithm>
#include <numeric>

#include "data/forces/force.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"
#include "ui/amount.h"

namespace {

// At take-off the ships have kept their lists. After a flight that ends where it began the types get back their places
// there; regular patrols come back by TakePatrolAboard (patrol.h).
bool ReturnsToItsPlaces(const CAirForce& unit) {
  return unit.m_nMission != kRegularPatrol && !LandsElsewhere(unit.m_nMission);
}

void Receive(CShip& ship, CAir& type, int n) {
  ship.EnsureAirList();
  ship.m_pAirList->AddUsed(ship.m_pAirList->AddType(&type), n);
}

void RemoveEmptyEntries(const CShipArray& ships) {
  for (CShip* p : ships)
    if (p->m_pAirList) p->m_pAirList->RemoveEmptyEntries();
}

}  // namespace

CCarrierLanding::CCarrierLanding(CForce& fleet, CAirForce& unit)
    : m_fleet(fleet),
      m_unit(unit),
      m_ships(ActiveDoc().GetShipArray().GetShipsAt(&fleet).SortByAircraftCapacity()),
      m_aLandings(m_ships.GetSize()) {}

// ---- what there is

CAirList CCarrierLanding::GetAircraft(int nShip) const {
  CAirList list;
  if (m_ships[nShip]->m_pAirList) list = *m_ships[nShip]->m_pAirList;
  for (int t = 0; t < GetTypeCount(); ++t)  // a type can fill two slots, with different loads
    if (const int n = GetLanding(nShip, t)) list.Of(&GetType(t)).m_nLanding += n;
  return list;
}

// Whatever can land takes one place.
int CCarrierLanding::GetSpaceUsed(int nShip) const {
  const CAirList* pAboard = m_ships[nShip]->m_pAirList.get();
  const auto& aLanding = m_aLandings[nShip];
  return std::accumulate(aLanding.begin(), aLanding.end(), pAboard ? pAboard->GetSpaceUsed() : 0);
}

int CCarrierLanding::GetRoom(int nShip) const { return m_ships[nShip]->m_pClass->m_nAircraft - GetSpaceUsed(nShip); }

int CCarrierLanding::GetRemaining(int nType) const {
  int n = m_unit.m_aSlots[nType].m_nCount;
  for (const auto& aLanding : m_aLandings) n -= aLanding[nType];
  return n;
}

int CCarrierLanding::GetRemaining() const {
  int n = 0;
  for (int t = 0; t < GetTypeCount(); ++t) n += GetRemaining(t);
  return n;
}

CRefusal CCarrierLanding::CheckLanding(int nShip, int nType) const {
  const CShip& ship = *m_ships[nShip];
  if (const CRefusal why = ship.m_pClass->CheckAircraftBasing(GetType(nType))) return why;
  if (!ship.IsOperational()) return "損害大！航空機着艦不可";
  return GetRoom(nShip) < 0 ? "輸送モード艦着艦不可" : nullptr;
}

// ---- by hand

void CCarrierLanding::SetLanding(int nShip, int nType, int n) {
  if (CheckLanding(nShip, nType)) return;
  int& nLanding = m_aLandings[nShip][nType];
  nLanding = 0;
  nLanding = CutAmount(n, std::min(GetRemaining(nType), GetRoom(nShip)));
}

void CCarrierLanding::ClearType(int nType) {
  for (auto& aLanding : m_aLandings) aLanding[nType] = 0;
}

void CCarrierLanding::Clear() {
  for (auto& aLanding : m_aLandings) aLanding = {};
}

// ---- by a method

bool CCarrierLanding::LandOne(int nShip, int nType) {
  const int nBefore = GetLanding(nShip, nType);
  SetLanding(nShip, nType, nBefore + 1);
  return GetLanding(nShip, nType) > nBefore;
}

void CCarrierLanding::FillByType() {
  Clear();
  for (int t = 0; t < GetTypeCount(); ++t)
    for (int s = 0; s < m_ships.GetSize(); ++s) SetLanding(s, t, kMaximumAmount);
}

void CCarrierLanding::SpreadByType() {
  Clear();
  for (int t = 0; t < GetTypeCount(); ++t)
    for (bool bLanded = true; bLanded;) {
      bLanded = false;
      for (int s = 0; s < m_ships.GetSize(); ++s) bLanded |= LandOne(s, t);
    }
}

void CCarrierLanding::FillByShip() {
  Clear();
  for (int s = 0; s < m_ships.GetSize(); ++s)
    for (bool bLanded = true; bLanded;) {
      bLanded = false;
      for (int t = 0; t < GetTypeCount(); ++t) bLanded |= LandOne(s, t);
    }
}

void CCarrierLanding::Finish() {
  if (ReturnsToItsPlaces(m_unit)) m_ships.RestoreAirLists();
  for (int s = 0; s < m_ships.GetSize(); ++s)
    for (int t = 0; t < GetTypeCount(); ++t)
      if (const int n = GetLanding(s, t)) {
        Receive(*m_ships[s], GetType(t), n);
        m_unit.SubtractCount(t, n);
      }
  Clear();
  m_unit.CompactSlots();
  RemoveEmptyEntries(m_ships);
}

// ---- by the rules

namespace {

void TraceShips(const CShipArray& ships) {
  Trace<kDeckUnits>();
  for (const CShip* p : ships)
    if (p->m_pAirList) Trace<kDeckShip>(p, p->m_nLightOil, *p->m_pAirList);
}

// Null, or why the aircraft can't come down there now.
CRefusal GetObstacle(const CShip& ship, const CAir& type) {
  if (!ship.IsOperational()) return "発着不可";
  if (!ship.m_pClass->HasAirfieldFor(type)) return "指定航空機は着艦不可";
  const int nUsed = ship.m_pAirList ? ship.m_pAirList->GetSpaceUsed() : 0;
  return nUsed == ship.m_pClass->m_nAircraft ? "余積なし" : nullptr;  // above that she transports, and takes more
}

// The heaviest, on the first ship that takes it.
bool LandNext(const CShipArray& ships, CAirForce& unit, bool bFighters) {
  int nSlot = unit.FindHighestSlot([=](const CAirForceData::CSlot& slot) {
    return slot.m_nCount > 0 && slot.m_pType->IsFighter() == bFighters ? slot.m_pType->m_nLaunchLevel : 0;
  });
  if (nSlot < 0 && !bFighters)  // some need no deck at all
    nSlot = unit.FindHighestSlot(
        [](const CAirForceData::CSlot& slot) { return slot.m_nCount > 0 && slot.m_pType->IsReconnaissance() ? 1 : 0; });
  if (nSlot < 0) return false;
  CAirForceData::CSlot& slot = unit.m_aSlots[nSlot];
  CAir& type = *slot.m_pType;
  Trace<kDeckLanding>(type);
  for (CShip* p : ships) {
    if (p->m_pClass->CheckAircraftBasing(type)) continue;  // no such ship ever takes it
    const CRefusal why = GetObstacle(*p, type);
    if (TraceIf<kDeckRefused>(why, p, why)) continue;
    Receive(*p, type, 1);
    if (--slot.m_nCount == 0) slot = {};
    Trace<kDeckLanded>(p, type, p->m_pAirList->GetSpaceUsed());
    return true;
  }
  return false;
}

}  // namespace

// Fighters and others take turns. Those that are next on both sides may find no deck; then all that remain are lost.
void LandOnFleet(CForce& fleet, CAirForce& unit) {
  CShipArray ships = ActiveDoc().GetShipArray().GetShipsAt(&fleet);
  ships.SortBy([](const CShip& ship) { return std::pair(ship.m_pClass->m_nAirfield, -ship.m_nLightOil); });
  Trace<kDeckLandings>();
  TraceShips(ships);

  if (unit.m_nMission == kTemporaryPatrol)
    ships.DiscardAirListBackups();
  else if (ReturnsToItsPlaces(unit))
    ships.RestoreAirLists();
  bool bFighters = true;
  for (int nFailures = 0; nFailures < 2; bFighters = !bFighters)
    nFailures = LandNext(ships, unit, bFighters) ? 0 : nFailures + 1;
  unit.CompactSlots();
  RemoveEmptyEntries(ships);
  Trace<kDeckLandingsOver>();
  TraceShips(ships);
}
