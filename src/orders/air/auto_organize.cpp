#include "orders/air/auto_organize.h"

#include <algorithm>

#include "data/forces/air_organize.h"
#include "platform/trace_lines.h"

bool CAutoOrganizeSettings::TakesType(const CAir& air) const {
  return nAircraft == kAllAircraft || (nAircraft == kFighters ? air.IsFighter() : air.IsBomber());
}

static CBombingSlots ChooseLightAndHeavy(const CAir& air, int nMinUnloadedRange, int nMinBombRange) {
  CBombingSlots slots;
  slots.m_nLight = air.FindUnloadedSlot(nMinUnloadedRange);
  if (slots.m_nLight < 0)
    slots.m_nLight = air.FindBombSlot(nMinBombRange, [&](int i) { return 10000 - air.GetLoadScore(i); });
  slots.m_nHeavy = air.FindBestBombSlot(nMinBombRange);
  return slots;
}

CBombingSlots ChooseBombingSlots(const CAir& air) {
  CBombingSlots slots = ChooseLightAndHeavy(air, 1, 0);
  if (slots.m_nHeavy < 0) slots.m_nHeavy = slots.m_nLight;
  return slots;
}

CBombingSlots ChooseBombingSlotsInRange(const CAir& air, int nMinRange) {
  return ChooseLightAndHeavy(air, std::max(nMinRange, 1), nMinRange);  // without a range there is no such fit
}

// Its missiles lie there, too.
static bool HasGuidedWeaponOf(const CAirOrganize& group, const CAir& type) {
  const CAir* const pWeapon = type.GetGuidedWeaponType();
  return pWeapon && std::ranges::find(group.m_aEntries, pWeapon, &CAirOrganizeEntry::m_pType) != group.m_aEntries.end();
}

bool CAutoOrganizeSettings::PrefersFit(const CAirOrganize& group, const CAirOrganizeEntry& entry) const {
  const CAir& air = *entry.m_pType;
  if (nLoad == kGuidedWeapons && HasGuidedWeaponOf(group, air))
    return entry.GetLoadKind() == CAirEquipment::kGuidedWeapon;
  if ((nLoad == kGuidedWeapons || nLoad == kTorpedoes) && air.HasTorpedoLoad())
    return entry.GetLoadKind() == CAirEquipment::kTorpedo;
  const CBombingSlots slots = ChooseBombingSlots(air);
  return entry.m_nEquipment == (nLoad == kHeavyBombs ? slots.m_nHeavy : slots.m_nLight);
}

void TakeLongestFirst(std::vector<CAirCandidate> aCandidates,
                      const std::function<bool(const CAirCandidate&)>& takeOne) {
  for (const CAirCandidate& candidate : aCandidates)
    Trace<kOrganiseCandidate>((*candidate.pGroup)[candidate.nEntry].m_pType, candidate.nRange, candidate.nStock);

  std::ranges::stable_sort(aCandidates, [](const CAirCandidate& a, const CAirCandidate& b) {
    return a.nRange != b.nRange ? a.nRange > b.nRange : a.nStock > b.nStock;
  });
  for (CAirCandidate& candidate : aCandidates)
    while (candidate.nStock > 0 && takeOne(candidate)) --candidate.nStock;
}
