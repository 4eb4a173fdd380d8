/*
 * Picks the fit with which an aircraft type flies, from its slots kBombSlot1 to kBombSlot3, and
 * gives -1 when no slot qualifies. Two searches do the work: one takes the first slot with a
 * wanted load kind, the other the slot with the highest value, and the remaining functions differ
 * in the range and the value they hand over. Nothing is kept between calls.
 */
#include "orders/air/bombing_fits.h"

#include <algorithm>
#include <cmath>

#include "data/forces/air.h"

namespace {

// Among those in range that carry bombs, the one with the highest value above 0.
template <class Value>
int FindBombSlot(const CAir& air, int nMinRange, Value value) {
  int nBest = -1;
  int nHighest = 0;
  for (int i = CAir::kBombSlot1; i <= CAir::kBombSlot3; ++i) {
    const CAirEquipment& slot = air.m_aSlots[i];
    const int n = slot.CarriesBombs() && slot.m_nRange >= nMinRange ? value(i) : 0;
    // Strictly greater, so of equal slots the first wins, and a value of 0 rules a slot out.
    if (n > nHighest) nBest = i, nHighest = n;
  }
  return nBest;
}

int FindLoadedSlot(const CAir& air, int nMinRange, int nLoadKind) {
  for (int i = CAir::kBombSlot1; i <= CAir::kBombSlot3; ++i)
    if (air.m_aSlots[i].m_nRange >= nMinRange && air.m_aSlots[i].m_nLoadKind == nLoadKind) return i;
  return -1;
}

CBombingSlots ChooseLightAndHeavy(const CAir& air, int nMinUnloadedRange, int nMinBombRange) {
  CBombingSlots slots;
  slots.m_nLight = FindUnloadedSlot(air, nMinUnloadedRange);
  // Subtracting turns the lowest score into the highest value: scores of 150 and 400 become 9850
  // and 9600, so 150 wins. A score of 10000 or more would be passed over.
  if (slots.m_nLight < 0)
    slots.m_nLight = FindBombSlot(air, nMinBombRange, [&](int i) { return 10000 - GetLoadScore(air, i); });
  slots.m_nHeavy = FindBestBombSlot(air, nMinBombRange);
  return slots;
}

}  // namespace

CBombingSlots ChooseBombingSlots(const CAir& air) {
  CBombingSlots slots = ChooseLightAndHeavy(air, 1, 0);
  // ChooseBombingSlotsInRange has no such fallback: there the heavy slot can stay -1 beside a
  // valid light one.
  if (slots.m_nHeavy < 0) slots.m_nHeavy = slots.m_nLight;
  return slots;
}

CBombingSlots ChooseBombingSlotsInRange(const CAir& air, int nMinRange) {
  return ChooseLightAndHeavy(air, std::max(nMinRange, 1), nMinRange);  // without a range there is no such fit
}

int FindUnloadedSlot(const CAir& air, int nMinRange) { return FindLoadedSlot(air, nMinRange, CAirEquipment::kNoLoad); }

int FindBestBombSlot(const CAir& air, int nMinRange) {
  return FindBombSlot(air, nMinRange, [&](int i) { return GetLoadScore(air, i); });
}

int FindHeaviestBombSlot(const CAir& air, int nMinRange, bool bSmall, bool bMedium) {
  return FindBombSlot(air, nMinRange, [&](int i) {
    const CAirEquipment& slot = air.m_aSlots[i];
    if ((slot.m_nLoadKind == CAirEquipment::kSmallBomb && !bSmall) ||
        (slot.m_nLoadKind == CAirEquipment::kMediumBomb && !bMedium))
      return 0;
    // Four bombs with a score of 250 give 1000 and beat a single one with 600.
    return slot.m_nLoadCount * GetLoadScore(air, i);  // many bombs count twice
  });
}

int FindTorpedoOrHeaviestSlot(const CAir& air, int nMinRange, bool bSmall, bool bMedium) {
  const int nTorpedo = FindLoadedSlot(air, nMinRange, CAirEquipment::kTorpedo);
  return nTorpedo >= 0 ? nTorpedo : FindHeaviestBombSlot(air, nMinRange, bSmall, bMedium);
}

int GetLoadScore(const CAir& air, int nSlot) { return static_cast<int>(std::lround(100 * air.GetWeightedLoad(nSlot))); }
