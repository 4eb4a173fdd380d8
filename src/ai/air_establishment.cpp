/*
 * Takes the aircraft that have to stay at a base out of the counts of a CAirOrganize, so that a
 * flight chooses among the rest. Both forms of KeepEstablishment start from the establishment of
 * the base in fighters and bombers, and Keep lowers the count of an entry and the quota together
 * until one of them is used up. The passes share one CQuotas, so their order decides which
 * aircraft stay: a later pass fills only what earlier ones left open.
 */
#include "ai/air_establishment.h"

#include <algorithm>
#include <climits>

#include "data/forces/air_array.h"
#include "data/forces/air_organize.h"
#include "data/forces/air_rute.h"
#include "data/world/base.h"
#include "platform/trace_lines.h"

namespace {

// What is still to be kept. Callers count it down through the pointer from Of.
struct CQuotas {
  int nFighters = 0, nBombers = 0;

  // That for which a type counts; null for types that have none.
  int* Of(const CAir& air) { return air.IsFighter() ? &nFighters : air.IsBomber() ? &nBombers : nullptr; }
};

// 12 aircraft and a quota of 5 leave 7 and 0; 3 aircraft and a quota of 5 leave 0 and 2. Negative
// values count as 0.
void Keep(int& nCount, int& nQuota) {
  const int n = std::clamp(nQuota, 0, std::max(nCount, 0));
  nCount -= n;
  nQuota -= n;
}

template <class Condition>
void KeepReady(CAirOrganize& group, CQuotas& quotas, Condition condition) {
  for (CAirOrganizeEntry& entry : group.m_aEntries) {
    int* const pQuota = quotas.Of(*entry.m_pType);
    if (pQuota && condition(*entry.m_pType)) Keep(entry.m_nReady, *pQuota);
  }
}

// Used aircraft fill the quota but stay in their entries. The quotas may drop below 0 on the way
// and are raised to 0 after the last entry.
void SubtractUsed(const CAirOrganize& group, CQuotas& quotas) {
  for (const CAirOrganizeEntry& entry : group.m_aEntries)
    if (int* const pQuota = quotas.Of(*entry.m_pType)) *pQuota -= entry.m_nUsed;
  quotas = {std::max(quotas.nFighters, 0), std::max(quotas.nBombers, 0)};
}

void KeepOldest(CAirOrganize& group, CQuotas& quotas) {
  CAirArray types;
  for (const CAirOrganizeEntry& entry : group.m_aEntries) types.AddUnique(entry.m_pType);
  // Few required points pass for old. A negative number is no age, so these types come last and
  // are the first to leave.
  types = SortedBy(types, [](const CAir& air) { return air.m_nRequiredPoints < 0 ? INT_MAX : air.m_nRequiredPoints; });
  Trace<kAirDropFirst>(types);
  for (const CAir* p : types) KeepReady(group, quotas, [=](const CAir& air) { return &air == p; });
}

}  // namespace

void KeepEstablishment(CAirOrganize& group, const CBase& base) {
  std::vector<CAir*> aTypes;
  base.GetCategoryTypes(aTypes);  // the newest first
  CAirArray oldestFirst;
  for (auto it = aTypes.rbegin(); it != aTypes.rend(); ++it) oldestFirst.Add(*it);
  Trace<kAirKeepFirst>(oldestFirst);

  CQuotas quotas{base.m_aAirEstablishment[kFighterEstablishment], base.m_aAirEstablishment[kBomberEstablishment]};
  for (const CAir* p : oldestFirst) {
    int* const pQuota = quotas.Of(*p);
    const auto it = std::ranges::find(group.m_aEntries, p, &CAirOrganizeEntry::m_pType);
    if (!pQuota || it == group.m_aEntries.end()) continue;
    // Ready aircraft fill the quota before used ones, and here both are taken out of the entry.
    Keep(it->m_nReady, *pQuota);
    Keep(it->m_nUsed, *pQuota);
  }
  Trace<kAirKept>("定数除外後", quotas.nFighters, quotas.nBombers);
}

void KeepEstablishment(CAirOrganize& group, const CAirRute& rute, int nKm) {
  Trace<kAirBefore>(group);
  const CBase& from = *rute.m_pFrom;
  CQuotas quotas{from.m_aAirEstablishment[kFighterEstablishment], from.m_aAirEstablishment[kBomberEstablishment]};
  const auto trace = [&](const char* pszWhen) { Trace<kAirKept>(pszWhen, quotas.nFighters, quotas.nBombers); };
  const auto getRange = [](const CAir& air) { return air.m_aSlots[CAir::kTransferSlot].m_nRange; };
  trace("定数");
  SubtractUsed(group, quotas);
  trace("移動済み残置計算後");
  KeepReady(group, quotas, [](const CAir& air) { return air.m_nNationality == CAir::kAustralia; });
  trace("濠州機残置後");
  // A distance of 0 means no limit. Without this test each range would reach it, and the quotas
  // would go to whatever type comes first.
  if (rute.m_nDistance != 0)
    KeepReady(group, quotas, [&](const CAir& air) { return getRange(air) >= rute.m_nDistance; });
  trace("オーバーレンジ機残置後");
  KeepReady(group, quotas, [&](const CAir& air) { return getRange(air) < nKm; });
  trace("航続不足機残置後");
  KeepOldest(group, quotas);
  trace("旧式機順残置後");
}
