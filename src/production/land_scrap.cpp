#include "production/land_scrap.h"

#include <algorithm>
#include <cstdint>

#include "data/forces/chassis.h"
#include "data/forces/land.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"

static bool IsTruckChassis(const CChassis* pChassis) {
  CLandArray& lands = ActiveDoc().GetLandArray();
  const CLand* pTruck = lands.GetAt(lands.FindTruckType(kJapanese));
  return pChassis && pTruck && pTruck->m_pChassis.Get() == pChassis;
}

CLandScrapValue GetLandScrapValue(const CLand& land) { return {land.m_nIron, land.m_nHorses, land.m_pChassis ? 1 : 0}; }

CLandScrapValue GetLandScrapValueAtBase(const CLand& land) {
  CLandScrapValue value = GetLandScrapValue(land);
  const CChassis* pChassis = land.m_pChassis;
  if (!pChassis) return value;
  const bool bKept = IsTruckChassis(pChassis) && !land.m_bTruck;
  if (!bKept) value.nIron += pChassis->m_nIron;
  value.nChassis = land.m_bTruck ? -1 : bKept ? 1 : 0;
  return value;
}

void DisbandLandUnits(CKavrelDoc& doc, CBase& base, const CLand& type, int n) {
  const int i = base.m_LandList.FindListItem(&type);
  if (i < 0) return;
  n = std::min(n, base.m_LandList[i].GetTotal());
  base.m_LandList.RemoveFromEntry(i, n);

  CLandArray& lands = doc.GetLandArray();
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
  const CLandScrapValue value = GetLandScrapValueAtBase(type);
  base.m_StockMoved.AddAmount(kIron, static_cast<int>(static_cast<int64_t>(n) * value.nIron / 10));
  gain(lands.FindTruckType(kJapanese), n * value.nChassis);
  gain(lands.FindWarHorseType(kJapanese), n * value.nHorses);
  if (type.IsTroops()) add(lands.FindInfantryType(kJapanese), n);
  base.m_LandList.ClampCounts();
  base.m_LandList.RemoveEmptyEntries();
}
