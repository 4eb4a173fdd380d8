// Filling: organised groups assign aircraft to an air unit, or keep them at home.
#include <algorithm>
#include <climits>

#include "data/forces/air_array.h"
#include "data/forces/air_force.h"
#include "data/forces/air_organize.h"
#include "data/world/base.h"
#include "platform/trace_lines.h"

struct CAirOrganize::CBudget {
  int& nLightOil;
  double& fBombLoad;
  int& nWanted;
  CAirForceData& unit;
};

// Assigns up to so many aircraft of an entry, one after the other.
int CAirOrganize::Assign(CAirOrganizeEntry& entry, int nAtMost, CBudget& budget) {
  if (entry.m_nEquipment < 0) return 0;
  const int nLightOil = entry.m_pType->m_nLightOilUse;
  const bool bLimited = budget.fBombLoad != kUnlimited;
  const double fLoad = bLimited ? entry.m_pType->GetWeightedLoad(entry.m_nEquipment) : 0;
  int n = 0;
  for (; n < nAtMost && budget.nWanted > 0; ++n) {
    if (budget.nLightOil < nLightOil || (bLimited && fLoad > budget.fBombLoad)) break;
    const int nSlot = budget.unit.FindOrAddSlot(entry.m_pType, entry.m_nEquipment);
    if (nSlot < 0) break;
    budget.unit.AddCount(nSlot, 1);
    budget.nLightOil -= nLightOil;
    budget.fBombLoad -= fLoad;
    --budget.nWanted;
  }
  entry.m_nAssigned += n;
  m_nLightOilUsed += n * nLightOil;
  m_fBombLoadUsed += n * fLoad;
  return n;
}

// Uses up every entry that meets the condition, in their order.
template <class Condition>
int CAirOrganize::FillInOrder(CBudget budget, Condition condition) {
  int nAssigned = 0;
  for (CAirOrganizeEntry& entry : m_aEntries) {
    if (budget.nWanted <= 0) break;
    if (entry.m_bExcluded || !condition(entry)) continue;
    nAssigned += Assign(entry, entry.m_nReady, budget);
    entry.m_bExcluded = true;
  }
  return nAssigned;
}

// The entry with the longest range among those left, or -1. Without a range there is no such fit.
template <class Condition>
int CAirOrganize::FindLongestRange(Condition condition) const {
  int nBest = -1;
  int nLongest = 0;
  for (int i = 0; i < GetListSize(); ++i) {
    const CAirOrganizeEntry& entry = m_aEntries[i];
    if (!entry.m_bExcluded && entry.GetRange() > nLongest && condition(entry)) nBest = i, nLongest = entry.GetRange();
  }
  return nBest;
}

int CAirOrganize::FindLongestRangeCandidate() const {
  return FindLongestRange([](const CAirOrganizeEntry&) { return true; });
}

int CAirOrganize::FindLongestRangeOfClass(int nOrder) const {
  constexpr int kClasses[] = {CAir::kDive, CAir::kTorpedoAttack, CAir::kGlide, CAir::kLevel};
  return FindLongestRange([=](const CAirOrganizeEntry& entry) {
    return entry.m_pType->GetAttackClass(entry.m_nEquipment, false, false) == kClasses[nOrder];
  });
}

int CAirOrganize::FillByRange(int& nLightOil, double& fBombLoad, int& nWanted, CAirForceData& unit) {
  CBudget budget{nLightOil, fBombLoad, nWanted, unit};
  int nAssigned = 0;
  for (int i; nWanted > 0 && (i = FindLongestRangeCandidate()) >= 0;) {
    nAssigned += Assign(m_aEntries[i], m_aEntries[i].m_nReady, budget);
    m_aEntries[i].m_bExcluded = true;
  }
  return nAssigned;
}

int CAirOrganize::FillAttackClass(int nOrder, int& nLightOil, double& fBombLoad, int& nWanted, CAirForceData& unit) {
  CBudget budget{nLightOil, fBombLoad, nWanted, unit};
  int nAssigned = 0;
  for (int i; nWanted > 0 && (i = FindLongestRangeOfClass(nOrder)) >= 0;) {
    nAssigned += Assign(m_aEntries[i], m_aEntries[i].m_nReady, budget);
    m_aEntries[i].m_bExcluded = true;
  }
  return nAssigned;
}

int CAirOrganize::FillTorpedoFits(int& nLightOil, double& fBombLoad, int& nWanted, CAirForceData& unit) {
  return FillInOrder({nLightOil, fBombLoad, nWanted, unit},
                     [](const CAirOrganizeEntry& entry) { return entry.GetLoadKind() == CAirEquipment::kTorpedo; });
}

int CAirOrganize::FillBombFits(int& nLightOil, double& fBombLoad, int& nWanted, CAirForceData& unit) {
  return FillInOrder({nLightOil, fBombLoad, nWanted, unit}, [](const CAirOrganizeEntry& entry) {
    return entry.m_nEquipment >= 0 && entry.GetEquipment()->CarriesBombs();
  });
}

int CAirOrganize::FillUnloadedFits(int& nLightOil, double& fBombLoad, int& nWanted, CAirForceData& unit) {
  return FillInOrder({nLightOil, fBombLoad, nWanted, unit},
                     [](const CAirOrganizeEntry& entry) { return entry.GetLoadKind() == CAirEquipment::kNoLoad; });
}

int CAirOrganize::FillOne(int& nLightOil, double& fBombLoad, CAirForceData& unit) {
  int nWanted = 1;
  return FillInOrder({nLightOil, fBombLoad, nWanted, unit}, [](const CAirOrganizeEntry&) { return true; });
}

int CAirOrganize::FillByDefence(int nValue, int& nLightOil, int& nWanted, CAirForceData& unit) {
  double fBombLoad = kUnlimited;
  return FillInOrder({nLightOil, fBombLoad, nWanted, unit},
                     [=](const CAirOrganizeEntry& entry) { return entry.m_pType->m_nDefence == nValue; });
}

int CAirOrganize::FillAll(int& nLightOil, int& nWanted, CAirForceData& unit) {
  double fBombLoad = kUnlimited;
  return FillInOrder({nLightOil, fBombLoad, nWanted, unit}, [](const CAirOrganizeEntry&) { return true; });
}

int CAirOrganize::FillEntry(CAirOrganizeEntry& entry, int& nLightOil, int& nWanted, CAirForceData& unit) {
  double fBombLoad = kUnlimited;
  CBudget budget{nLightOil, fBombLoad, nWanted, unit};
  return Assign(entry, entry.m_nReady, budget);
}

// ---- quotas

// The quota that a type counts for; null for types that have none.
static int* QuotaOf(const CAir& air, int& nFighters, int& nBombers) {
  return air.IsFighter() ? &nFighters : air.IsBomber() ? &nBombers : nullptr;
}

static void KeepHome(int& nCount, int& nQuota) {
  const int n = std::clamp(nQuota, 0, std::max(nCount, 0));
  nCount -= n;
  nQuota -= n;
}

void CAirOrganize::ReserveQuotaByPriority(const CBase& base) {
  CAirArray priorities;
  std::vector<CAir*> aTypes;
  base.GetCategoryTypes(aTypes);  // the newest first; they go to the front
  for (auto it = aTypes.rbegin(); it != aTypes.rend(); ++it) priorities.Add(*it);
  Trace<kAirKeepFirst>(priorities);

  int nFighters = base.m_aAirEstablishment[kFighterEstablishment];
  int nBombers = base.m_aAirEstablishment[kBomberEstablishment];
  for (const CAir* p : priorities) {
    int* pQuota = QuotaOf(*p, nFighters, nBombers);
    const auto it = std::find_if(m_aEntries.begin(), m_aEntries.end(),
                                 [=](const CAirOrganizeEntry& entry) { return entry.m_pType == p; });
    if (!pQuota || it == m_aEntries.end()) continue;
    KeepHome(it->m_nReady, *pQuota);
    KeepHome(it->m_nUsed, *pQuota);
  }
  Trace<kAirKept>("定数除外後", nFighters, nBombers);
}

void CAirOrganize::ReserveQuotaByRequiredPoints(int& nFighters, int& nBombers) {
  CAirArray types;
  for (const CAirOrganizeEntry& entry : m_aEntries) types.AddUnique(entry.m_pType);
  types = types.SortByRequiredPoints();
  Trace<kAirDropFirst>(types);
  for (const CAir* p : types) ReserveQuota(nFighters, nBombers, [=](const CAir& air) { return &air == p; });
}

void CAirOrganize::SubtractUsedFromQuotas(int& nFighters, int& nBombers) const {
  for (const CAirOrganizeEntry& entry : m_aEntries)
    if (int* pQuota = QuotaOf(*entry.m_pType, nFighters, nBombers)) *pQuota -= entry.m_nUsed;
  nFighters = std::max(nFighters, 0);
  nBombers = std::max(nBombers, 0);
}

template <class Condition>
void CAirOrganize::ReserveQuota(int& nFighters, int& nBombers, Condition condition) {
  for (CAirOrganizeEntry& entry : m_aEntries) {
    int* pQuota = QuotaOf(*entry.m_pType, nFighters, nBombers);
    if (pQuota && condition(*entry.m_pType)) KeepHome(entry.m_nReady, *pQuota);
  }
}

void CAirOrganize::ReserveAustralianQuota(int& nFighters, int& nBombers) {
  ReserveQuota(nFighters, nBombers, [](const CAir& air) { return air.m_nNationality == CAir::kAustralia; });
}

void CAirOrganize::ReserveQuotaByRange(int& nFighters, int& nBombers, int nMinRange) {
  ReserveQuota(nFighters, nBombers, [=](const CAir& air) {
    return nMinRange != 0 && air.m_aSlots[CAir::kTransferSlot].m_nRange >= nMinRange;
  });
}

void CAirOrganize::ReserveQuotaShortRange(int& nFighters, int& nBombers, int nMinRange) {
  ReserveQuota(nFighters, nBombers,
               [=](const CAir& air) { return air.m_aSlots[CAir::kTransferSlot].m_nRange < nMinRange; });
}
