#include "data/forces/air_array.h"

#include <algorithm>
#include <climits>

#include "platform/text.h"
#include "platform/trace_lines.h"

namespace {

// A key of a sorted copy: what lies outside its range comes last.
int Within(int n, int nFirst, int nLast) { return n >= nFirst && n <= nLast ? n : INT_MAX; }

bool SuitsCarrier(const CAir& air, int nRole, int nLaunchLevel) {
  return air.m_nBasing == CAir::kCarrierBased && air.m_nRole == nRole && air.m_nLaunchLevel <= nLaunchLevel;
}

bool IsCarrierFighter(const CAir& air, int nLaunchLevel) {
  // Ships that can launch better fighters pass this one over.
  return SuitsCarrier(air, CAir::kFighter, nLaunchLevel) && !air.HasTorpedoLoad() &&
         !(nLaunchLevel >= 60 && air.m_strName == "F4F8艦戦");
}

}  // namespace

template <class Condition>
CAir* CAirArray::FindNewest(int nNationality, Condition condition) const {
  CAir* pNewest = nullptr;
  for (CAir* p : *this)
    if (p->m_nNationality == nNationality && p->m_nDevelopmentState == CAir::kProducible && p->m_nRequiredPoints >= 0 &&
        condition(*p) && (!pNewest || p->m_nRequiredPoints > pNewest->m_nRequiredPoints))
      pNewest = p;
  return pNewest;
}

void CAirArray::Reverse() {
  for (int i = 0, j = GetSize() - 1; i < j; ++i, --j) Swap(i, j);
}

CAir* CAirArray::FindPbyType() const {
  return Find([](const CAir& air) { return air.m_bPby; });
}

CAir* CAirArray::FindSunderlandType() const {
  return Find([](const CAir& air) { return air.m_bSunderland; });
}

CAir* CAirArray::FindLincolnType() const {
  return Find([](const CAir& air) { return air.m_bLincoln; });
}

void CAirArray::ClearTurnProduction() {
  for (CAir* p : *this) p->m_nTurnProduction = 0;
}

void CAirArray::FillStocks() {
  for (CAir* p : *this) p->m_nStock = 999999;
}

void CAirArray::ScaleAlliedDevelopment(int nTurn, int nLevel) {
  const double fFactor = nLevel == 0 ? 1.2 : nLevel == 2 ? 0.8 : 1;
  for (CAir* p : *this) {
    if (p->IsJapanese()) continue;
    if (p->m_nRequiredPoints < nTurn) {
      p->m_nDevelopmentState = CAir::kProducible;
      continue;
    }
    for (int* pTurn : {&p->m_nRequiredPoints, &p->m_nObsoleteTurn})
      *pTurn = nTurn + static_cast<int>((*pTurn - nTurn) * fFactor);
  }
}

void CAirArray::StartAttritionCheck() {
  for (CAir* p : *this) {
    p->m_nTotalCount = p->m_nStock;
    p->m_nAttritionAllowance = 0;
  }
}

void CAirArray::SetAttritionAllowances() {
  for (CAir* p : *this) {
    if (p->m_nTotalCount == 0) continue;
    const double fRate = p->GetEffectiveFailureRate() * 0.04;
    p->m_nAttritionAllowance = static_cast<int>(fRate * p->m_nTotalCount * 0.01 + 0.99999);
    Trace<kWearAllowance>(p, p->m_nTotalCount, p->m_nAttritionAllowance, fRate);
  }
}

CAir* CAirArray::FindBestCarrierFighter(int nNationality, int nLaunchLevel) const {
  return FindNewest(nNationality, [=](const CAir& air) { return IsCarrierFighter(air, nLaunchLevel); });
}

CAir* CAirArray::FindBestCarrierNightFighter(int nNationality, int nLaunchLevel) const {
  return FindNewest(nNationality, [=](const CAir& air) { return air.m_bNight && IsCarrierFighter(air, nLaunchLevel); });
}

CAir* CAirArray::FindBestCarrierDiveBomber(int nNationality, int nLaunchLevel) const {
  return FindNewest(nNationality, [=](const CAir& air) {
    return SuitsCarrier(air, CAir::kBomber, nLaunchLevel) && air.m_nBombingType == CAir::kDive;
  });
}

CAir* CAirArray::FindBestCarrierTorpedoBomber(int nNationality) const {
  return FindNewest(nNationality,
                    [](const CAir& air) { return air.m_nBasing == CAir::kCarrierBased && air.HasTorpedoLoad(); });
}

CAir* CAirArray::FindBestShipFloatPlane(int nNationality) const {
  return FindNewest(nNationality, [](const CAir& air) { return air.m_nBasing == CAir::kShipFloatPlane; });
}

CAirArray CAirArray::GetVariantsOfBase(const CAir& type) const {
  const CAir* pBase = type.m_bBaseModel ? &type : type.m_pParent.Get();
  if (type.m_bCustom || !pBase) return {};
  return Selected(*this, [=](const CAir& air) { return !air.m_bCustom && air.m_pParent == pBase; });
}

CAirArray CAirArray::GetChildTypes(const CAir* pParent) const {
  return Selected(*this, [=](const CAir& air) { return air.m_pParent == pParent; });
}

CAirArray CAirArray::GetDevelopmentCandidates(int nMaker, int nLine) const {
  return Selected(*this, [=](const CAir& air) {
    return (nMaker == kAnyMaker || air.m_nMaker == nMaker) && air.m_nDevelopmentLine == nLine &&
           air.m_nDevelopmentState == CAir::kNotDeveloped &&
           (air.m_bBaseModel || (air.m_pParent && air.m_pParent->IsDeveloped()));
  });
}

CAirArray CAirArray::SortBaseModelsFirst() const {
  return SortedBy(*this, [](const CAir& air) { return !air.m_bBaseModel; });
}

CAirArray CAirArray::SortByNationality() const {
  return SortedBy(*this, [](const CAir& air) { return air.m_nNationality; });
}

CAirArray CAirArray::SortByBasing() const {
  return SortedBy(*this, [](const CAir& air) { return air.m_nBasing; });
}

CAirArray CAirArray::SortByRole() const {
  return SortedBy(*this, [](const CAir& air) { return air.m_nRole; });
}

CAirArray CAirArray::SortByMaker() const {
  return SortedBy(*this, [](const CAir& air) { return Within(air.m_nMaker, 0, 53); });
}

CAirArray CAirArray::SortByDevelopmentLine() const {
  return SortedBy(*this, [](const CAir& air) { return Within(air.m_nDevelopmentLine, 0, 8); });
}

CAirArray CAirArray::SortByDevelopmentState() const {
  return SortedBy(*this, [](const CAir& air) { return Within(CAir::kUnplanned - air.m_nDevelopmentState, 0, 6); });
}

CAirArray CAirArray::SortByRequiredPoints() const {
  return SortedBy(*this, [](const CAir& air) { return Within(air.m_nRequiredPoints, 0, INT_MAX); });
}

CAirArray CAirArray::SortNightCapableFirst() const {
  return SortedBy(*this, [](const CAir& air) { return !air.m_bNight; });
}

CAirArray CAirArray::SortHighAltitudeFirst() const {
  return SortedBy(*this, [](const CAir& air) { return !air.m_bHighAltitude; });
}

CAirArray CAirArray::SortByBombingRange() const {
  return SortedBy(*this, [](const CAir& air) { return -air.m_aSlots[CAir::kBombSlot1].m_nRange; });
}
