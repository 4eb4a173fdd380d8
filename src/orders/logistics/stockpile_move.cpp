/*
 * Plans an exchange between a base and the national stockpile without touching either until Apply.
 * Materials are planned as two amounts that the getters add to and subtract from the live stocks.
 * Aircraft and land units are planned in full copies of both sides, between which Move shifts
 * numbers. Apply writes both kinds of plan back to the document and calls Reset, which starts a
 * new plan from the stocks as they are then.
 */
#include "orders/logistics/stockpile_move.h"

#include <algorithm>

#include "data/forces/air_array.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/railways.h"
#include "ui/amount.h"

namespace {

// Takes n down to what the giver has and the receiver can hold, so the sum of both stays the same.
// With 10 at the giver, room for 4 and n = 12, 4 are moved and 6 stay.
void Move(int& nFrom, int& nTo, int n, int nRoom) {
  n = CutAmount(n, std::min(nFrom, nRoom));
  nFrom -= n;
  nTo += n;
}

}  // namespace

bool IsStockpilePhase(int nPhase) {
  // The range test relies on the order of the phase constants from transport to maintenance.
  // Patrol lies outside that range and is named by itself.
  return nPhase == kPhasePatrol || (nPhase >= kPhaseTransport && nPhase <= kPhaseMaintenance);
}

bool CanMoveStockpile(CKavrelDoc& doc, const CBase& base) {
  return base.IsOwn() && IsStockpilePhase(doc.GetSinarioHeader().m_nPhase) && IsRailLinkedToTokyo(doc, base);
}

CStockpileMove::CStockpileMove(CKavrelDoc& doc, CBase& base)
    : m_base(base), m_doc(doc), m_pHorse(doc.GetLand(doc.GetLandArray().FindWarHorseType(kJapanese))) {
  // Reset compares each land type with m_pHorse, so it can run only after the initializers.
  Reset();
}

// A base keeps the order of its aircraft, new types come after them; its land units are put in the order of the table.
void CStockpileMove::Reset() {
  m_toBase.Reset();
  m_toNational.Reset();
  m_nationalAircraft.RemoveAll();
  m_baseAircraft = m_base.m_AirList;
  for (CAir* p : m_doc.GetAirArray()) {
    m_nationalAircraft.Of(p).m_nReady = p->m_nStock;
    m_baseAircraft.AddType(p);
  }
  m_nationalUnits.RemoveAll();
  m_baseUnits.RemoveAll();
  for (CLand* p : m_doc.GetLandArray()) {
    // The horses' number is loaded from the header instead of from the type. From here on
    // BringUnits and ReturnUnits treat them as an entry like the others, and Apply puts the number
    // back into the header.
    m_nationalUnits.Of(p).m_nReady = p == m_pHorse ? m_doc.GetSinarioHeader().m_nHorseStock : p->m_nStock;
    m_baseUnits.AddType(p);
  }
  m_baseUnits.Add(m_base.m_LandList);
}

void CStockpileMove::Apply() {
  CSinarioHeader& header = m_doc.GetSinarioHeader();
  for (int i = 0; i < kMaterialCount; ++i) {
    const int nNational = GetNational(i), nReady = GetReady(i), nUsed = GetUsed(i);
    header.m_Stockpile.SetAmount(i, nNational);
    m_base.m_StockNotMoved.SetAmount(i, nReady);
    m_base.m_StockMoved.SetAmount(i, nUsed);
  }
  header.m_nHorseStock = GetHorses();
  for (const CLandEntry& entry : m_nationalUnits)
    entry.m_pType->m_nStock = entry.m_pType == m_pHorse ? 0 : entry.m_nReady;
  for (const CAirEntry& entry : m_nationalAircraft) entry.m_pType->m_nStock = entry.m_nReady;
  m_baseUnits.CopyNonEmptyTo(m_base.m_LandList);
  m_baseAircraft.CopyNonEmptyTo(m_base.m_AirList);
  // The getters count the plan on top of the live stocks, which now contain it. Without this Reset
  // the same materials would be counted twice.
  Reset();
}

// ---- materials

int CStockpileMove::GetNational(int i) const {
  // With 1000 in stock, 300 planned for the base and 200 coming from it, this gives 900.
  return m_doc.GetSinarioHeader().m_Stockpile.GetAmount(i) - m_toBase.GetAmount(i) + m_toNational.GetAmount(i);
}
int CStockpileMove::GetReady(int i) const { return m_base.m_StockNotMoved.GetAmount(i) - m_toNational.GetAmount(i); }
int CStockpileMove::GetUsed(int i) const { return m_base.m_StockMoved.GetAmount(i) + m_toBase.GetAmount(i); }

// Either direction may have counted on the other: what is no longer covered is taken back.
void CStockpileMove::SetToBase(int i, int n) {
  // Cleared first, so that GetUsed and GetNational below leave out the earlier plan and n replaces
  // it.
  m_toBase.SetAmount(i, 0);
  m_toBase.SetAmount(i, CutAmount(n, std::min(CMaterial::kStandardCap - GetUsed(i), GetNational(i))));
  // A smaller amount to the base can overfill the nation. With the stockpile at its cap and 500
  // planned each way, setting this one to 0 leaves it 500 above the cap, and those 500 are taken
  // off m_toNational.
  const int nTooMany = std::max(GetNational(i) - CMaterial::kLargeCap, 0);
  m_toNational.SubtractAmount(i, nTooMany);
}

void CStockpileMove::SetToNational(int i, int n) {
  m_toNational.SetAmount(i, 0);
  m_toNational.SetAmount(i, CutAmount(n, std::min(CMaterial::kLargeCap - GetNational(i), GetReady(i))));
  // The reverse case: with nothing in stock and 300 planned each way, setting this one to 0 gives
  // a national amount of -300, so 300 are taken off m_toBase.
  const int nMissing = std::max(-GetNational(i), 0);
  m_toBase.SubtractAmount(i, nMissing);
}

// ---- aircraft and land units

void CStockpileMove::BringAircraft(CAir& type, int n) {
  // Arrivals are entered as used, so the room is measured against nUsed alone and not against the
  // aircraft that are still ready.
  int& nUsed = m_baseAircraft.Of(&type).m_nUsed;
  Move(m_nationalAircraft.Of(&type).m_nReady, nUsed, n, CAirList::kMaxAircraft - nUsed);
}

void CStockpileMove::ReturnAircraft(CAir& type, int n) {
  int& nNational = m_nationalAircraft.Of(&type).m_nReady;
  Move(m_baseAircraft.Of(&type).m_nReady, nNational, n, kMostInStock - nNational);
}

// Horses are limited by kMaxRear alone. Other types have room up to their own maximum, less the
// larger of ready and used, and those that aren't rear units must also fit the base's free
// capacity. With a maximum of 100, 60 ready, 20 used and 25 free, the room is min(40, 25) = 25.
void CStockpileMove::BringUnits(CLand& type, int n) {
  CLandEntry& units = m_baseUnits.Of(&type);
  int nRoom = CLandList::kMaxRear - units.m_nUsed;
  if (&type != m_pHorse) {
    nRoom = CLandList::GetMost(type) - std::max(units.m_nReady, units.m_nUsed);
    if (!type.IsRear()) nRoom = std::min(nRoom, GetFreeLandCapacity());
  }
  Move(m_nationalUnits.Of(&type).m_nReady, units.m_nUsed, n, nRoom);
}

void CStockpileMove::ReturnUnits(CLand& type, int n) {
  int& nNational = m_nationalUnits.Of(&type).m_nReady;
  // Horses are held nationally up to the cap for materials, not up to the one for weapons.
  const int nMost = &type == m_pHorse ? CMaterial::kLargeCap : kMostInStock;
  Move(m_baseUnits.Of(&type).m_nReady, nNational, n, nMost - nNational);
}

int CStockpileMove::GetFreeLandCapacity() const { return m_base.GetLandCapacity() - m_baseUnits.GetTotalExceptRear(); }

int CStockpileMove::GetHorses() const {
  const int i = m_nationalUnits.FindListItem(m_pHorse);
  // Without an entry for the horses the header's number is returned as it is, so Apply writes back
  // the same value.
  return i < 0 ? m_doc.GetSinarioHeader().m_nHorseStock : m_nationalUnits[i].m_nReady;
}
