// What comes to a group of armies is shared out by their establishment tables.
#include <algorithm>
#include <numeric>

#include "data/forces/army_array.h"
#include "data/forces/fix_land.h"
#include "data/world/base.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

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
    if (p && getOffer(*p, kLightOil) > (pDonor ? getOffer(*pDonor, kLightOil) : 0)) pDonor = p;
  }
  if (!pReceiver || !pDonor) return false;

  int aAmounts[std::size(kOffered)];
  std::transform(std::begin(kOffered), std::end(kOffered), aAmounts,
                 [&](EMaterial material) { return getOffer(*pDonor, material); });
  for (size_t i = 0; i < std::size(kOffered); ++i) {
    pDonor->m_Ready.SubtractAmount(kOffered[i], aAmounts[i]);
    pReceiver->m_Used.AddAmount(kOffered[i], aAmounts[i]);
  }
  Trace<kFuelShared>(pDonor, pReceiver, aAmounts[0], aAmounts[1], aAmounts[2]);
  return true;
}

void CArmyArray::DistributeUnits(int nTurn, CLandList& list) {
  for (CLandEntry& entry : list) {
    std::vector<int> aRequired;
    for (const CArmy* p : *this)
      aRequired.push_back(
          p->m_pFixLand ? p->m_pFixLand->GetRequirement(*entry.m_pType, p->m_pFixLand->GetStageIndex(nTurn)) : 0);
    std::vector<int> aWeights = aRequired;
    int nTotalWeight = SumDWordArray(aWeights);
    if (nTotalWeight == 0) continue;

    int nRest = entry.GetTotal();
    // The last units may be offered to an army that wants none: then nobody takes them.
    for (bool bMoved = true; bMoved && nRest > 0 && nTotalWeight > 0;) {
      bMoved = false;
      std::vector<int> aShares;
      DistributeByWeight(aWeights, aShares, nRest, nTotalWeight);
      for (int i = 0; i < GetSize(); ++i) {
        CLandEntry& held = GetAt(i)->m_LandList.Of(entry.m_pType);
        // An army with too many hands units back, as far as they are used ones.
        const int n = std::max(std::min(aShares[i], aRequired[i] - held.GetTotal()), -held.m_nUsed);
        held.m_nUsed += n;
        nRest -= n;
        bMoved |= n != 0;
        // Who has enough takes no part in the next round.
        if (held.GetTotal() >= aRequired[i]) aWeights[i] = 0;
      }
      nTotalWeight = SumDWordArray(aWeights);
    }
    entry.m_nReady = 0;
    entry.m_nUsed = nRest;
  }
  RemoveEmptyEntries();
  list.RemoveEmptyEntries();
}

void CArmyArray::DistributeAmmunition(CLandList& list, int& nAmount, int nTurn) {
  DistributeUnits(nTurn, list);
  std::vector<int> aNeeds;
  for (const CArmy* p : *this) {
    const CFixLand* pTable = p->m_pFixLand;
    aNeeds.push_back(pTable ? pTable->m_aStages[pTable->GetStageIndex(nTurn)].m_Materials.GetAmount(kAmmunition) : 0);
  }
  const int nTotalNeed = SumDWordArray(aNeeds);
  if (nTotalNeed <= 0) return;
  std::vector<int> aShares;
  DistributeByWeight(aNeeds, aShares, std::exchange(nAmount, 0), nTotalNeed);
  for (int i = 0; i < GetSize(); ++i) {
    CArmy& army = *GetAt(i);
    const int nLacking = aNeeds[i] - army.GetMaterialTotal(kAmmunition);
    const int n = std::max(std::min(aShares[i], nLacking), -army.m_Used.GetAmount(kAmmunition));
    army.m_Used.SetAmount(kAmmunition, army.m_Used.GetAmount(kAmmunition) + n);
    nAmount += aShares[i] - n;
  }
}
