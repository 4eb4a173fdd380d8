/*
 * Chooses aircraft for units that are put together automatically: the settings say which types and
 * fits are wanted, and TakeLongestFirst sets the sequence in which candidates are offered to the
 * caller's takeOne.
 */
#include "orders/air/auto_organize.h"

#include <algorithm>

#include "data/forces/air_organize.h"
#include "orders/air/bombing_fits.h"
#include "platform/trace_lines.h"

bool CAutoOrganizeSettings::TakesType(const CAir& air) const {
  return nAircraft == kAllAircraft || (nAircraft == kFighters ? air.IsFighter() : air.IsBomber());
}

// Its missiles lie there, too.
static bool HasGuidedWeaponOf(const CAirOrganize& group, const CAir& type) {
  // The weapon is a type with an entry of its own in the group; null means that the aircraft
  // carries none.
  const CAir* const pWeapon = type.GetGuidedWeaponType();
  return pWeapon && std::ranges::find(group.m_aEntries, pWeapon, &CAirOrganizeEntry::m_pType) != group.m_aEntries.end();
}

// Falls back step by step: guided weapons, then torpedoes, then light bombs. Heavy bombs are
// preferred only when asked for.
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

  // Entries of 900 km with 3 aircraft, 900 with 12 and 1200 with 1 are taken as 1200, 900 with 12,
  // 900 with 3. Full ties keep their order.
  std::ranges::stable_sort(aCandidates, [](const CAirCandidate& a, const CAirCandidate& b) {
    return a.nRange != b.nRange ? a.nRange > b.nRange : a.nStock > b.nStock;
  });
  for (CAirCandidate& candidate : aCandidates)
    while (candidate.nStock > 0 && takeOne(candidate)) --candidate.nStock;
}
