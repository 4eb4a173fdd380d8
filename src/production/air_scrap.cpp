/*
 * Works out how many aircraft of one type can be scrapped and what comes back, then books it; a
 * second class does the same for a ship's aircraft, with nothing given back. For stockpile and
 * base, the limit and the yield rest on the same tenths per aircraft, and Scrap cuts the request
 * to the limit before it books the yield. For a ship, marks change a working copy of the air list,
 * and the ship itself changes when that copy is written back.
 */
#include "production/air_scrap.h"

#include <algorithm>
#include <cstdint>

#include "data/forces/engine.h"
#include "data/forces/ship.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "ui/data_watcher.h"

// ---- from the national stockpile or a base

CAirScrap::CAirScrap(CKavrelDoc& doc, CAir& air, CBase* pBase) : m_doc(doc), m_air(air), m_pBase(pBase) {}

// At a base the yield goes into m_StockMoved, so the room there sets the limit, although GetHeld
// also counts m_StockNotMoved.
CMaterial& CAirScrap::GetStore() const {
  return m_pBase ? m_pBase->m_StockMoved : m_doc.GetSinarioHeader().m_Stockpile;
}

int CAirScrap::GetStock() const {
  if (!m_pBase) return m_air.m_nStock;
  const int i = m_pBase->m_AirList.FindType(&m_air);
  return i < 0 ? 0 : m_pBase->m_AirList.GetEntryTotal(i);
}

int CAirScrap::GetHeld(int nMaterial) const {
  return GetStore().GetAmount(nMaterial) + (m_pBase ? m_pBase->m_StockNotMoved.GetAmount(nMaterial) : 0);
}

// A base adds the iron of the engines: 25 tenths for the aircraft and two engines of 10 make 45.
// From the stockpile the engines return whole, so their iron must not count too.
int CAirScrap::GetIronTenths() const {
  return m_air.m_nIron + (m_pBase && m_air.m_pEngine ? m_air.m_pEngine->m_nIron * m_air.m_nEngines : 0);
}

int CAirScrap::GetMaxQuantity() const {
  const CMaterial& store = GetStore();
  int64_t nMost = GetStock();
  // A material that the aircraft doesn't contain sets no limit, which also avoids a division by
  // zero. A store already over its cap counts as having no room.
  const auto limit = [&](int64_t nRoom, int nOfEach) {
    if (nOfEach > 0) nMost = std::min(nMost, std::max<int64_t>(nRoom, 0) / nOfEach);
  };
  // Room is turned into tenths to match: room for 7 and 25 tenths each allow 70 / 25 = 2 aircraft.
  const auto limitMaterial = [&](int nMaterial, int nTenths) {
    limit((int64_t{store.GetCap()} - store.GetAmount(nMaterial)) * 10, nTenths);
  };
  if (!m_pBase && m_air.m_pEngine) limit(kMostInStock - m_air.m_pEngine->m_nStock, m_air.m_nEngines);
  limitMaterial(kIron, GetIronTenths());
  limitMaterial(kAluminium, m_air.m_nAluminium);
  limitMaterial(kAmmunition, m_air.m_nAmmunition);
  return static_cast<int>(nMost);
}

// The whole batch is multiplied before the division, so a fraction is lost once: 3 aircraft at 25
// tenths give 7, not 3 * 2 = 6.
CAirScrap::CReclaimed CAirScrap::GetReclaimed(int nAircraft) const {
  const auto fromTenths = [=](int nTenths) { return static_cast<int>(int64_t{nTenths} * nAircraft / 10); };
  return {fromTenths(GetIronTenths()), fromTenths(m_air.m_nAluminium), fromTenths(m_air.m_nAmmunition),
          !m_pBase && m_air.m_pEngine ? m_air.m_nEngines * nAircraft : 0};
}

void CAirScrap::Scrap(int nAircraft) {
  nAircraft = std::clamp(nAircraft, 0, GetMaxQuantity());
  if (nAircraft == 0) return;
  const CReclaimed reclaimed = GetReclaimed(nAircraft);
  CMaterial& store = GetStore();
  store.AddAmount(kIron, reclaimed.nIron);
  store.AddAmount(kAluminium, reclaimed.nAluminium);
  store.AddAmount(kAmmunition, reclaimed.nAmmunition);
  if (m_pBase) {
    // FindType finds an entry here: without one GetStock gives 0, and Scrap has already returned.
    m_pBase->m_AirList.RemoveAircraft(m_pBase->m_AirList.FindType(&m_air), nAircraft);
    m_pBase->m_AirList.RemoveEmptyEntries();
  } else {
    m_air.RemoveStock(nAircraft);
    if (m_air.m_pEngine) m_air.m_pEngine->AddStock(reclaimed.nEngines);
  }
  NotifyDataChanged(m_pBase ? kAircraftMoved : kBaseOrdered, m_pBase);
}

// ---- aboard a ship

CShipAirScrap::CShipAirScrap(CShip& ship)
    : m_ship(ship), m_aAboard(ship.m_pAirList ? *ship.m_pAirList : CAirList()), m_rest(m_aAboard) {}

bool CShipAirScrap::HasMarked() const { return m_rest.GetTotalAircraft() < m_aAboard.GetTotalAircraft(); }

// Starts again from the entry as it was aboard, so marks replace each other: of 10 aircraft,
// marking 4 and then 6 leaves 4.
void CShipAirScrap::Mark(int i, int nAircraft) {
  const int nAboard = m_aAboard.GetEntryTotal(i);
  m_rest[i] = m_aAboard[i];
  m_rest.RemoveAircraft(i, nAircraft < 0 || nAircraft > nAboard ? nAboard : nAircraft);
}

void CShipAirScrap::Scrap() {
  // Must come first: the constructor accepts a ship without an air list, but the next line writes
  // through the pointer.
  m_ship.EnsureAirList();
  *m_ship.m_pAirList = m_rest;
  // Emptied entries are dropped from the ship's list, not from m_rest, whose indexes must keep
  // matching m_aAboard.
  m_ship.m_pAirList->RemoveEmptyEntries();
  NotifyDataChanged(kShipChanged, &m_ship);
}
