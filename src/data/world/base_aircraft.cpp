// Bases: the aircraft that stand there.
#include <algorithm>

#include "data/forces/air_category.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"

// ---- service

int CBase::GetMaintenanceCapacity() const {
  // Flying boat tenders count here but not in EndOfTurnRefresh, which takes the land units'
  // capacity and whatever extra points its caller passes.
  return m_LandList.GetMaintenanceCapacity() + ActiveDoc().GetShipArray().GetFlyingBoatTenderCapacity(*this);
}

void CBase::RepairAircraft(int nPoints) { m_AirList.ServiceUsedAircraft(nPoints); }

void CBase::EndOfTurnRefresh(int nExtraPoints) {
  RepairAircraft(m_LandList.GetMaintenanceCapacity() + nExtraPoints);
  // What arrived during the turn becomes usable stock, since goods that leave or are used up are
  // taken from m_StockNotMoved.
  m_StockNotMoved.MoveFrom(m_StockMoved);
  m_LandList.MoveAllUsedToReadyCapped();
}

// ---- the order of the list, which aircraft that fly and return would change

void CBase::SaveAirListOrder() {
  // Only the types are remembered, not the counts, so aircraft may be lost or added before the
  // order is restored.
  m_aRememberedAirs.clear();
  for (const CAirEntry& entry : m_AirList) m_aRememberedAirs.push_back(entry.m_pType);
}

// Types that were not remembered all get the end position and go last, in their present order
// because the sort is stable. With A, B remembered and C, B, A in the list, the result is A, B, C.
void CBase::RestoreAirListOrder() {
  auto place = [&](const CAirEntry& entry) {
    return std::find(m_aRememberedAirs.begin(), m_aRememberedAirs.end(), entry.m_pType.Get());
  };
  std::stable_sort(m_AirList.begin(), m_AirList.end(),
                   [&](const CAirEntry& a, const CAirEntry& b) { return place(a) < place(b); });
  m_aRememberedAirs.clear();
}

// ---- counts

int CBase::CountFighters() const { return m_AirList.CountFighters(kBoth); }

// ---- categories and establishment

CAir* CBase::GetCategoryCurrentType(int nSlot) const {
  // A slot of -1, as FindCategorySlot returns for an unknown type, gives null, so the two calls
  // can be chained.
  const CAirCategory* pCategory = nSlot < 0 ? nullptr : m_pAirCategory[nSlot].Get();
  return pCategory ? pCategory->GetLatestProducible() : nullptr;
}

int CBase::FindCategorySlot(const CAir* pAir) const {
  for (size_t i = 0; i < m_pAirCategory.size(); ++i)
    if (m_pAirCategory[i] && m_pAirCategory[i]->IndexOf(pAir) >= 0) return static_cast<int>(i);
  return -1;
}

CBase::CCategorySlots CBase::FindCategorySlots() const {
  CCategorySlots slots;
  for (int i = 0; i < static_cast<int>(m_pAirCategory.size()); ++i) {
    const CAirCategory* pCategory = m_pAirCategory[i];
    if (!pCategory || pCategory->m_nKind > CAirCategory::kHeavyBombers || pCategory->m_aTypes.empty()) continue;
    // The first type stands for the whole category. If two categories fit the same slot, the later
    // one wins; a slot without any stays -1.
    const CAir& first = *pCategory->m_aTypes.front();
    if (first.IsFighter())
      (first.m_bNight ? slots.nNightFighter : slots.nDayFighter) = i;
    else if (first.IsBomber())
      (first.m_nBombingType == CAir::kLevel ? slots.nLevelBomber : slots.nDiveBomber) = i;
  }
  return slots;
}

// The slot must be 0 to 5; an unset -1 from FindCategorySlots has to be caught by the caller.
int CBase::CountCategoryAircraft(int nSlot, int nWhich) const {
  const CAirCategory* pCategory = m_pAirCategory[nSlot];
  return pCategory ? m_AirList.CountCategoryAircraft(*pCategory, nWhich) : 0;
}

CAirCategory* CBase::FindCategoryByKind(int nKind) const {
  for (CAirCategory* pCategory : m_pAirCategory)
    if (pCategory && pCategory->m_nKind == nKind) return pCategory;
  return nullptr;
}

// Negative when there are more than planned: 12 wanted and 15 present give -3.
int CBase::GetFlyingBoatShortfall() const {
  return m_aAirEstablishment[kFlyingBoatEstablishment] - m_AirList.CountPbyMarked(kBoth);
}

// Takes the first type of each category, then the second of each, and so on, and appends them in
// reverse. Categories A1, A2 and B1 are gathered as A1, B1, A2 and added as A2, B1, A1. What the
// result already holds stays in front.
void CBase::GetCategoryTypes(std::vector<CAir*>& result) const {
  size_t nLongest = 0;
  for (const CAirCategory* pCategory : m_pAirCategory)
    if (pCategory) nLongest = std::max(nLongest, pCategory->m_aTypes.size());
  std::vector<CAir*> types;
  for (size_t i = 0; i < nLongest; ++i)
    for (const CAirCategory* pCategory : m_pAirCategory) {
      if (!pCategory || i >= pCategory->m_aTypes.size()) continue;
      CAir* pAir = pCategory->m_aTypes[i];
      if (pAir->m_nDevelopmentState == CAir::kProducible && !pAir->m_bPby && !pAir->m_bSunderland)
        types.push_back(pAir);
    }
  result.insert(result.end(), types.rbegin(), types.rend());
}
