// What comes to a group of armies is shared out by their establishment tables.
#include <algorithm>
#include <numeric>

#include "data/forces/army_array.h"
#include "data/forces/fix_land.h"
#include "data/world/base.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

// Brings supplies from a single adjacent Allied base to the unattached army here. Returns false,
// with nothing moved, if that army is absent or no neighbour can offer light oil.
bool CArmyArray::ResupplyFromNeighbours(const CBase& base) {
  constexpr EMaterial kOffered[] = {kLightOil, kAmmunition, kCement};
  const auto getOffer = [](const CArmy& army, EMaterial material) {
    // A force with units keeps half for itself.
    return army.m_Ready.GetAmount(material) / (army.m_LandList.HasNonRear() ? 2 : 1);
  };
  CArmy* pReceiver = FindUnattachedAt(&base);
  CArmy* pDonor = nullptr;
  for (const CBase* pNeighbour : base.m_pAdjacentBase) {
    CArmy* p = pNeighbour && pNeighbour->IsAllied() ? FindUnattachedAt(pNeighbour) : nullptr;
    // Light oil alone decides, and a tie keeps the earlier neighbour. A force with units and 9 in
    // stock offers 4 and loses to one without units that offers 5.
    if (p && getOffer(*p, kLightOil) > (pDonor ? getOffer(*pDonor, kLightOil) : 0)) pDonor = p;
  }
  if (!pReceiver || !pDonor) return false;

  int aAmounts[std::size(kOffered)];
  std::transform(std::begin(kOffered), std::end(kOffered), aAmounts,
                 [&](EMaterial material) { return getOffer(*pDonor, material); });
  for (size_t i = 0; i < std::size(kOffered); ++i) {
    pDonor->m_Ready.SubtractAmount(kOffered[i], aAmounts[i]);
    // Goes to the used stock, which getOffer does not read, so it cannot be passed on before it is
    // restored.
    pReceiver->m_Used.AddAmount(kOffered[i], aAmounts[i]);
  }
  Trace<kFuelShared>(pDonor, pReceiver, aAmounts[0], aAmounts[1], aAmounts[2]);
  return true;
}
