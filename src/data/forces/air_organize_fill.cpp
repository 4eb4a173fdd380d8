// Filling: organised groups assign aircraft to an air unit.
#include "data/forces/air_force.h"
#include "data/forces/air_organize.h"

// Holds the caller's limits by reference, so what one entry uses up is gone for the next and the
// caller sees what is left. It must not outlive those variables.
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
  // Without a limit the load counts as 0, so the subtraction below leaves the budget at exactly
  // kUnlimited and the comparison above keeps working.
  const double fLoad = bLimited ? entry.m_pType->GetWeightedLoad(entry.m_nEquipment) : 0;
  int n = 0;
  // All limits are tested again for each aircraft. With 8 ready, 5 wanted and 35 tenths of oil at
  // 10 each, 3 are assigned, and 5 tenths and 2 wanted remain.
  for (; n < nAtMost && budget.nWanted > 0; ++n) {
    if (budget.nLightOil < nLightOil || (bLimited && fLoad > budget.fBombLoad)) break;
    // The slot is asked for after the limits, so none is opened for an aircraft that cannot be
    // fuelled.
    const int nSlot = budget.unit.FindOrAddSlot(entry.m_pType, entry.m_nEquipment);
    if (nSlot < 0) break;
    budget.unit.AddCount(nSlot, 1);
    budget.nLightOil -= nLightOil;
    budget.fBombLoad -= fLoad;
    --budget.nWanted;
  }
  entry.m_nAssigned += n;
  // The totals run on over several fills until ClearTotals. The ship fills subtract this one from
  // the stock.
  m_nLightOilUsed += n * nLightOil;
  m_fBombLoadUsed += n * fLoad;
  return n;
}

// Uses up every entry that meets the condition, in their order.
template <class Condition>
int CAirOrganize::FillInOrder(CBudget budget, Condition condition) {
  // The budget is passed by value, but its members are references, so the caller's limits still go
  // down.
  int nAssigned = 0;
  for (CAirOrganizeEntry& entry : m_aEntries) {
    if (budget.nWanted <= 0) break;
    if (entry.m_bExcluded || !condition(entry)) continue;
    nAssigned += Assign(entry, entry.m_nReady, budget);
    // The entry counts as used up even if oil, bomb load or slots stopped it early.
    entry.m_bExcluded = true;
  }
  return nAssigned;
}

// The entry with the longest range among those left, or -1. Without a range there is no such fit.
int CAirOrganize::FindLongestRange(const CAccepts& accepts) const {
  int nBest = -1;
  int nLongest = 0;
  for (int i = 0; i < GetListSize(); ++i) {
    const CAirOrganizeEntry& entry = m_aEntries[i];
    // The strict comparison gives a tie to the earlier entry: ranges of 600, 900 and 900 choose
    // index 1.
    if (!entry.m_bExcluded && entry.GetRange() > nLongest && (!accepts || accepts(entry)))
      nBest = i, nLongest = entry.GetRange();
  }
  return nBest;
}

int CAirOrganize::FillByRange(int& nLightOil, double& fBombLoad, int& nWanted, CAirForceData& unit,
                              const CAccepts& accepts) {
  CBudget budget{nLightOil, fBombLoad, nWanted, unit};
  int nAssigned = 0;
  // Assign lowers nWanted through the budget. Excluding the entry afterwards moves the search on
  // to the next longest range and ends the loop when none is left.
  for (int i; nWanted > 0 && (i = FindLongestRange(accepts)) >= 0;) {
    nAssigned += Assign(m_aEntries[i], m_aEntries[i].m_nReady, budget);
    m_aEntries[i].m_bExcluded = true;
  }
  return nAssigned;
}

// Entries with other loads are not excluded, so another fill can follow on the same group.
int CAirOrganize::FillTorpedoFits(int& nLightOil, double& fBombLoad, int& nWanted, CAirForceData& unit) {
  return FillInOrder({nLightOil, fBombLoad, nWanted, unit},
                     [](const CAirOrganizeEntry& entry) { return entry.GetLoadKind() == CAirEquipment::kTorpedo; });
}

int CAirOrganize::FillBombFits(int& nLightOil, double& fBombLoad, int& nWanted, CAirForceData& unit) {
  return FillInOrder({nLightOil, fBombLoad, nWanted, unit}, [](const CAirOrganizeEntry& entry) {
    // The index is tested first because GetEquipment returns null without a fit.
    return entry.m_nEquipment >= 0 && entry.GetEquipment()->CarriesBombs();
  });
}

int CAirOrganize::FillUnloadedFits(int& nLightOil, double& fBombLoad, int& nWanted, CAirForceData& unit) {
  return FillInOrder({nLightOil, fBombLoad, nWanted, unit},
                     [](const CAirOrganizeEntry& entry) { return entry.GetLoadKind() == CAirEquipment::kNoLoad; });
}

// The entry used is excluded afterwards, so the next call goes on to a later one until
// ClearErrors.
int CAirOrganize::FillOne(int& nLightOil, double& fBombLoad, CAirForceData& unit) {
  int nWanted = 1;
  return FillInOrder({nLightOil, fBombLoad, nWanted, unit}, [](const CAirOrganizeEntry&) { return true; });
}

int CAirOrganize::FillTypes(const std::function<bool(const CAir& type)>& accepts, int& nLightOil, int& nWanted,
                            CAirForceData& unit) {
  // Without a limit no bomb load is added to the group's total either.
  double fBombLoad = kUnlimited;
  // Unlike in FillByRange, accepts must not be empty here, as calling an empty std::function
  // throws.
  return FillInOrder({nLightOil, fBombLoad, nWanted, unit},
                     [&](const CAirOrganizeEntry& entry) { return accepts(*entry.m_pType); });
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
