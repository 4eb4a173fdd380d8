/*
 * Empties the ready stocks of the bases that the railway links to Tokyo into national counts, base
 * by base. Each kind of goods picks its target and cap, and one helper does the arithmetic. When
 * room runs out, the bases later in the list keep their goods.
 */
#include "orders/logistics/stock_concentration.h"

#include <algorithm>

#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/railways.h"

namespace {

// With 20 here, 95 there and a cap of 100, 5 move and 15 stay. The inner max keeps the upper bound
// from falling below 0, which std::clamp doesn't allow, when the target is already over its cap.
void Move(int& nFrom, int& nTo, int nCap) {
  const int nMoved = std::clamp(nFrom, 0, std::max(nCap - nTo, 0));
  nFrom -= nMoved;
  nTo += nMoved;
}

template <class List, class GetStock>
void MoveUnits(List& list, GetStock getStock) {
  for (auto& entry : list) {
    const auto [pStock, nCap] = getStock(*entry.m_pType);
    Move(entry.m_nReady, *pStock, nCap);
  }
  // Only after the loop, since removing entries would disturb the iteration.
  list.RemoveEmptyEntries();
}

struct CStock {
  int* pAmount;
  int nCap;
};

}  // namespace

void ConcentrateMaterials(CKavrelDoc& doc) {
  CMaterial& stockpile = doc.GetSinarioHeader().m_Stockpile;
  for (CBase* p : GetBasesRailLinkedToTokyo(doc))
    for (int i = 0; i < kMaterialCount; ++i)
      Move(p->m_StockNotMoved.m_aAmounts[i], stockpile.m_aAmounts[i], CMaterial::kLargeCap);
}

void ConcentrateAircraft(CKavrelDoc& doc) {
  for (CBase* p : GetBasesRailLinkedToTokyo(doc))
    MoveUnits(p->m_AirList, [](CAir& air) { return CStock{&air.m_nStock, kMostInStock}; });
}

void ConcentrateLandWeapons(CKavrelDoc& doc) {
  int& nHorses = doc.GetSinarioHeader().m_nHorseStock;
  for (CBase* p : GetBasesRailLinkedToTokyo(doc))
    MoveUnits(p->m_LandList, [&](CLand& land) {
      // War horses share one count in the header instead of a stock for each type.
      return land.IsWarHorse() ? CStock{&nHorses, CMaterial::kLargeCap} : CStock{&land.m_nStock, kMostInStock};
    });
}
