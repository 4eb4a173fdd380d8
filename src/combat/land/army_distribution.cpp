/*
 * Deals units and ammunition out to armies by what their tables ask for at the given turn. Shares
 * are cut by weight, an army keeps no more of its share than it lacks, and the remainder goes back
 * to the caller. Everything handed out arrives as used. DistributeUnits and DistributeAmmunition
 * also collect used surplus from armies that have too much, while DistributeToEstablishment
 * touches only those that get a share.
 */
#include "combat/land/army_distribution.h"

#include <algorithm>
#include <utility>

#include "data/forces/fix_land.h"
#include "platform/random.h"

void DistributeUnits(CArmyArray& armies, int nTurn, CLandList& list) {
  for (CLandEntry& entry : list) {
    std::vector<int> aRequired;
    for (const CArmy* p : armies)
      aRequired.push_back(
          p->m_pFixLand ? p->m_pFixLand->GetRequirement(*entry.m_pType, p->m_pFixLand->GetStageIndex(nTurn)) : 0);
    std::vector<int> aWeights = aRequired;
    int nTotalWeight = SumDWordArray(aWeights);
    if (nTotalWeight == 0) continue;

    int nRest = entry.GetTotal();
    // The last units may be offered to an army that wants none: then nobody takes them.
    for (bool bMoved = true; bMoved && nRest > 0 && nTotalWeight > 0;) {
      // Weights are requirements, not shortages, hence the rounds. With 20 to deal, needs of 30
      // and 10, and 25 already held by the first army, shares of 15 and 5 are taken as 5 and 5;
      // then the second takes 5 more, and 5 are left over.
      bMoved = false;
      std::vector<int> aShares;
      DistributeByWeight(aWeights, aShares, nRest, nTotalWeight);
      for (int i = 0; i < armies.GetSize(); ++i) {
        CLandEntry& held = armies[i]->m_LandList.Of(entry.m_pType);
        // An army with too many hands units back, as far as they are used ones.
        const int n = std::max(std::min(aShares[i], aRequired[i] - held.GetTotal()), -held.m_nUsed);
        // n can be negative: with 10 required, 12 ready and 2 used, both used ones come back and
        // nRest grows by 2.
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
  armies.RemoveEmptyEntries();
  list.RemoveEmptyEntries();
}

void DistributeAmmunition(CArmyArray& armies, CLandList& list, int& nAmount, int nTurn) {
  DistributeUnits(armies, nTurn, list);
  std::vector<int> aNeeds;
  for (const CArmy* p : armies) {
    const CFixLand* pTable = p->m_pFixLand;
    aNeeds.push_back(pTable ? pTable->m_aStages[pTable->GetStageIndex(nTurn)].m_Materials.GetAmount(kAmmunition) : 0);
  }
  const int nTotalNeed = SumDWordArray(aNeeds);
  if (nTotalNeed <= 0) return;
  std::vector<int> aShares;
  // One round only. Of 60 dealt as 40 and 20, an army that needs 40 and has 30 takes 10, and the
  // other 30 return to nAmount.
  DistributeByWeight(aNeeds, aShares, std::exchange(nAmount, 0), nTotalNeed);
  for (int i = 0; i < armies.GetSize(); ++i) {
    CArmy& army = *armies[i];
    const int nLacking = aNeeds[i] - army.GetMaterialTotal(kAmmunition);
    const int n = std::max(std::min(aShares[i], nLacking), -army.m_Used.GetAmount(kAmmunition));
    army.m_Used.SetAmount(kAmmunition, army.m_Used.GetAmount(kAmmunition) + n);
    nAmount += aShares[i] - n;
  }
}

// Keeps ready ones first. Returns the old total less n.
static int TrimAmmunition(CArmy& army, int n) {
  // For n = 50, ready 30 and used 40 become 30 and 20, and 20 is returned. Ready 10 and used 20
  // stay as they are and give -20: the army is still short.
  const int nReady = army.m_Ready.GetAmount(kAmmunition);
  const int nUsed = army.m_Used.GetAmount(kAmmunition);
  army.m_Ready.SetAmount(kAmmunition, std::min(nReady, n));
  army.m_Used.SetAmount(kAmmunition, std::min(nUsed, std::max(n - nReady, 0)));
  return nReady + nUsed - n;
}

// Without pLand it deals ammunition. The result can exceed nAmount, since what an army held above
// its need is trimmed off too.
int DistributeToEstablishment(const CArmyArray& armies, int nTurn, CLand* pLand, int nAmount) {
  std::vector<int> aNeeds;
  for (const CArmy* p : armies) {
    const CFixLand* pTable = p->m_pFixLand;
    const int nStage = pTable ? pTable->GetStageIndex(nTurn) : 0;
    aNeeds.push_back(!pTable ? 0
                     : pLand ? pTable->GetRequirement(*pLand, nStage)
                             : pTable->m_aStages[nStage].m_Materials.GetAmount(kAmmunition));
  }
  std::vector<int> aWeights = aNeeds;
  while (nAmount > 0 && SumDWordArray(aWeights) > 0) {
    std::vector<int> aShares;
    DistributeByWeight(aWeights, aShares, std::exchange(nAmount, 0), SumDWordArray(aWeights));
    for (int i = 0; i < armies.GetSize(); ++i) {
      if (aShares[i] <= 0) continue;
      CArmy& army = *armies[i];
      int nSurplus = 0;
      if (pLand) {
        army.m_LandList.Of(pLand).m_nUsed += aShares[i];
        nSurplus = army.m_LandList.TrimEntry(army.m_LandList.FindListItem(pLand), aNeeds[i]);
      } else {
        army.m_Used.AddAmount(kAmmunition, aShares[i]);
        nSurplus = TrimAmmunition(army, aNeeds[i]);
      }
      // A short army has absorbed its whole share and keeps its weight; a full one drops out. So
      // each round either uses up nAmount or leaves fewer takers, and the loop ends.
      if (nSurplus < 0) continue;
      aWeights[i] = 0;
      nAmount += nSurplus;
    }
  }
  return nAmount;
}
