/*
 * Works out what scrapped land weapons give back and books it into the stores. A value for one
 * weapon is computed first, by one rule for the national stockpile and another for a base, and is
 * then multiplied by the count. ScrapLandWeapons cuts the count to the room in the national stores
 * and changes the header, while DisbandLandUnits cuts it to the units present and changes the
 * lists of the base. Iron stays in tenths until the whole batch is multiplied, so it is rounded
 * once.
 */
#include "production/land_scrap.h"

#include <algorithm>
#include <cstdint>

#include "data/forces/chassis.h"
#include "data/forces/land.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"

// Compares by identity, not by content. A null chassis, or a document without a truck type, gives
// false.
static bool IsTruckChassis(CKavrelDoc& doc, const CChassis* pChassis) {
  CLandArray& lands = doc.GetLandArray();
  const CLand* pTruck = lands.GetAt(lands.FindTruckType(kJapanese));
  return pChassis && pTruck && pTruck->m_pChassis.Get() == pChassis;
}

CLandScrapValue GetLandScrapValue(const CLand& land) { return {land.m_nIron, land.m_nHorses, land.m_pChassis ? 1 : 0}; }

CLandScrapValue GetLandScrapValueAtBase(CKavrelDoc& doc, const CLand& land) {
  CLandScrapValue value = GetLandScrapValue(land);
  const CChassis* pChassis = land.m_pChassis;
  if (!pChassis) return value;
  // With 25 tenths of iron in a weapon and 40 in its chassis, a foreign chassis gives 65 tenths
  // and nothing else. On the truck's chassis the same weapon gives 25 tenths and one chassis. A
  // truck itself gives 65 tenths and -1.
  const bool bKept = IsTruckChassis(doc, pChassis) && !land.m_bTruck;
  if (!bKept) value.nIron += pChassis->m_nIron;
  value.nChassis = land.m_bTruck ? -1 : bKept ? 1 : 0;
  return value;
}

// ---- weapons of the national stockpile

int GetMostToScrap(const CLandScrapValue& value, int nStock, const CLandScrapStores& stores) {
  const int64_t nIronRoom = (stores.bBase ? CMaterial::kStandardCap : CMaterial::kLargeCap) - stores.nIron;
  const int nHorseRoom = (stores.bBase ? 999999 : 99999999) - stores.nHorses;
  int64_t nMost = nStock;
  // The 9 allows for the tenths lost when the batch is rounded down. With room for 2 and 7 tenths
  // per weapon, 29 / 7 allows 4, which return 28 / 10 = 2; a fifth would return 3.
  if (value.nIron > 0) nMost = std::min(nMost, (std::max<int64_t>(0, nIronRoom) * 10 + 9) / value.nIron);
  if (value.nHorses > 0) nMost = std::min<int64_t>(nMost, std::max(0, nHorseRoom) / value.nHorses);
  // A value of 0 or below sets no limit, as nothing is put into the chassis stock.
  if (value.nChassis > 0) nMost = std::min<int64_t>(nMost, std::max(0, kMostInStock - stores.nChassis));
  return static_cast<int>(nMost);
}

int GetMostToScrap(CKavrelDoc& doc, const CLand& land) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const int nChassis = land.m_pChassis ? land.m_pChassis->m_nStock : 0;
  return GetMostToScrap(GetLandScrapValue(land), land.m_nStock,
                        {header.m_Stockpile.GetIronAmount(), header.m_nHorseStock, nChassis});
}

void ScrapLandWeapons(CKavrelDoc& doc, CLand& land, int n) {
  // The inner maximum keeps the upper bound from falling below the lower one, which std::clamp
  // requires.
  n = std::clamp(n, 0, std::max(GetMostToScrap(doc, land), 0));
  const CLandScrapValue value = GetLandScrapValue(land);
  CSinarioHeader& header = doc.GetSinarioHeader();
  const CLandArray& lands = doc.GetLandArray();
  land.RemoveStock(n);
  // Multiplying before dividing keeps the tenths: 3 weapons of 25 tenths give 7 iron, not 6. The
  // 64-bit product can't overflow.
  header.m_Stockpile.AddAmount(kIron, static_cast<int>(static_cast<int64_t>(n) * value.nIron / 10));
  header.AddWarHorses(n * value.nHorses);
  if (const CLand* pHorse = lands.GetAt(lands.FindWarHorseType(kJapanese)))
    header.m_LandBaseTally.Add(*pHorse, n * value.nHorses);
  if (land.m_pChassis) land.m_pChassis->AddStock(n);
  // The men stay soldiers.
  CLand* const pInfantry = lands.GetAt(lands.FindInfantryType(kJapanese));
  // Infantry is left out, because adding it back would undo the removal above.
  if (land.IsTroops() && !land.m_bInfantry && pInfantry) pInfantry->AddStock(n);
}

// ---- units of a base

void DisbandLandUnits(CKavrelDoc& doc, CBase& base, const CLand& type, int n) {
  const int i = base.m_LandList.FindListItem(&type);
  if (i < 0) return;
  n = std::min(n, base.m_LandList[i].GetTotal());
  base.m_LandList.RemoveFromEntry(i, n);

  CLandArray& lands = doc.GetLandArray();
  // Whatever comes back is booked as ready. A missing type or a count of 0 or less adds nothing.
  const auto add = [&](int nType, int nUnits) {
    CLand* pType = lands.GetAt(nType);
    if (pType && nUnits > 0) base.m_LandList.Of(pType).m_nReady += nUnits;
    return pType;
  };
  // Trucks and horses count as gained; the men were there before.
  const auto gain = [&](int nType, int nUnits) {
    if (const CLand* pType = add(nType, nUnits); pType && nUnits > 0)
      doc.GetSinarioHeader().m_LandBaseTally.Add(*pType, nUnits);
  };
  const CLandScrapValue value = GetLandScrapValueAtBase(doc, type);
  base.m_StockMoved.AddAmount(kIron, static_cast<int>(static_cast<int64_t>(n) * value.nIron / 10));
  // Disbanded trucks have a value of -1, so the count is negative here and no truck is gained.
  gain(lands.FindTruckType(kJapanese), n * value.nChassis);
  gain(lands.FindWarHorseType(kJapanese), n * value.nHorses);
  if (type.IsTroops()) add(lands.FindInfantryType(kJapanese), n);
  // The additions above check no upper limit, so the counts are clamped here. Entries that the
  // removal emptied go last.
  base.m_LandList.ClampCounts();
  base.m_LandList.RemoveEmptyEntries();
}
