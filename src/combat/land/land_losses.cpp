/*
 * Turns the fire on each half of an entry into destroyed units. Slot 2 * i stands for the ready
 * units of entry i, slot 2 * i + 1 for its used ones. Callers first set the defence with
 * InitDefence and add bonuses, then compute losses, which leaves the list unchanged, and finally
 * take them off with SubtractLosses. The formatting functions append the largest entries to a
 * text.
 */
#include "combat/land/land_losses.h"

#include <algorithm>
#include <numeric>

#include "platform/random.h"
#include "platform/trace_lines.h"

namespace {

constexpr int kNameColumns = 20;

// What the highest entrenchment rate that is reached adds to the defence; 0 below all.
struct CStep {
  int nFrom;
  int nBonus;
};
// The steps must be sorted from the highest rate down, since the first one reached wins: a rate of
// 17 passes over 20 and stops at 15.
template <size_t N>
int FindStep(const CStep (&steps)[N], int nRate) {
  const auto it =
      std::find_if(std::begin(steps), std::end(steps), [=](const CStep& step) { return nRate >= step.nFrom; });
  return it == std::end(steps) ? 0 : it->nBonus;
}

// Few units left: what is left over of the fire destroys one more when it exceeds this many tenths of the defence.
constexpr int kLastUnitTenths[] = {0, 1, 3, 5, 7};

struct CRules {
  int nFireDivisor = 1;
  bool bSpareVehicles = false;
};

// One half of an entry: its ready or its used units.
struct CHalf {
  int nSlot = -1;
  int nSize = 0;
};

// What was too little fire for another unit is pooled and hits one of the two largest halves that were fired at.
void HitWithRemainders(const CLandList& list, const CLandPairs& fire, const std::vector<int>& aLeft, int nPool,
                       CLandPairs& loss) {
  CHalf first;
  CHalf second;
  for (int nSlot = 0; nSlot < static_cast<int>(aLeft.size()); ++nSlot) {
    // A half that was not fired at gets size 0 and so can never be chosen.
    const CHalf half{nSlot, fire[nSlot] != 0 ? list[nSlot / 2].InTens(aLeft[nSlot]) : 0};
    if (half.nSize > first.nSize)
      second = std::exchange(first, half);
    else if (half.nSize > second.nSize)
      second = half;
  }
  // Nothing that was fired at has units left, so there is nothing to draw from.
  if (first.nSlot < 0) return;
  // The larger half is hit more often: with sizes 30 and 10, draws of 0 to 29 hit the first and 30
  // to 39 the second.
  const int nDrawn = Random(first.nSize + second.nSize);
  const int nChosen = nDrawn < first.nSize ? first.nSlot : second.nSlot;
  const CLandEntry& entry = list[nChosen / 2];
  // A pool of 45 against defence 20 destroys 2 more units, or 20 war horses. The lower limit of 1
  // prevents a division by zero.
  const int nExtra = nPool / std::max(entry.m_nDefence, 1) * (entry.m_pType->IsWarHorse() ? 10 : 1);
  loss[nChosen] += std::min(nExtra, aLeft[nChosen]);
  Trace<kUnitsHitByRest>(first.nSlot, first.nSize, second.nSlot, second.nSize, nDrawn, nPool, entry.m_pType,
                         nChosen % 2 == 0 ? "整備済" : "未整備", std::min(nExtra, aLeft[nChosen]));
}

bool ComputeLosses(const CLandList& list, const CLandPairs& fire, CLandPairs& loss, CRules rules) {
  // Slots beyond the end of either the fire or the list are skipped; their losses stay 0.
  const int nSlots = std::min(static_cast<int>(fire.size()), 2 * list.GetListSize());
  loss.assign(fire.size(), 0);
  std::vector<int> aLeft(nSlots, 0);
  int nPool = 0;

  for (int nSlot = 0; nSlot < nSlots; ++nSlot) {
    const CLandEntry& entry = list[nSlot / 2];
    const int nCount = entry.GetCount(nSlot % 2);
    const int nRoll = Random(11);
    // The roll takes off 0 to 10 percent. Fire 1000 with roll 7 and divisor 10 leaves 930 / 10 =
    // 93.
    const int nHit = (fire[nSlot] - fire[nSlot] * nRoll / 100) / rules.nFireDivisor;
    // Without a defence each point of the hit destroys one unit.
    int nDestroyed = nHit;
    if (entry.m_nDefence > 0) {
      nDestroyed = nHit / entry.m_nDefence;
      const int nRest = nHit % entry.m_nDefence;
      // With 3 units, defence 20 and a hit of 51, two are destroyed and 11 is left over. That
      // exceeds 5 tenths of 20, so the third goes too. Larger counts put their rest into the pool
      // instead.
      if (nCount >= 1 && nCount <= 4)
        nDestroyed += nRest > entry.m_nDefence * kLastUnitTenths[nCount] / 10;
      else
        nPool += nRest;
    }
    if (entry.m_pType->IsWarHorse()) nDestroyed *= 10;
    // The limit has to follow the factor for war horses, or ten times the loss could exceed the
    // count.
    nDestroyed = std::min(nDestroyed, nCount);
    if (rules.bSpareVehicles && entry.m_pType->IsVehicle()) nDestroyed = 0;
    loss[nSlot] = nDestroyed;
    aLeft[nSlot] = nCount - nDestroyed;
    TraceIf<kUnitsHit>(fire[nSlot] > 0, entry.m_pType, nRoll, nSlot % 2 == 0 ? "整備済み" : "未整備", nCount,
                       fire[nSlot], entry.m_nDefence, nDestroyed);
  }
  HitWithRemainders(list, fire, aLeft, nPool, loss);
  return std::accumulate(loss.begin(), loss.end(), 0) > 0;
}

// The entries with a value above 0, largest first.
std::vector<int> OrderByValue(const std::vector<int>& aValues) {
  std::vector<int> aOrder(aValues.size());
  std::iota(aOrder.begin(), aOrder.end(), 0);
  std::erase_if(aOrder, [&](int i) { return aValues[i] <= 0; });
  // Stable, so that entries with equal values keep the order of the list.
  std::stable_sort(aOrder.begin(), aOrder.end(), [&](int i, int j) { return aValues[i] > aValues[j]; });
  return aOrder;
}

}  // namespace

// ---- defence

void InitDefence(CLandList& list) {
  // Overwrites the defence, so bonuses have to be added after this call.
  for (CLandEntry& entry : list) entry.m_nDefence = entry.m_pType->m_nDurability;
}

void AddDefenceExceptVehicles(CLandList& list, int n) {
  for (CLandEntry& entry : list)
    if (!entry.m_pType->IsVehicle()) entry.m_nDefence += n;
}

int GetFortificationDefenceBonus(int nEntrenchmentRate) {
  constexpr CStep kSteps[] = {{30, 30}, {20, 20}, {15, 15}, {10, 10}, {5, 5}};
  return FindStep(kSteps, nEntrenchmentRate);
}

int GetLandBattleFortificationBonus(int nEntrenchmentRate) {
  constexpr CStep kSteps[] = {{50, 35}, {40, 30}, {30, 25}, {20, 20}, {15, 15}, {10, 10}, {5, 5}};
  return FindStep(kSteps, nEntrenchmentRate);
}

// ---- losses

bool ComputeLossesFromFire(const CLandList& list, const CLandPairs& fire, CLandPairs& loss) {
  return ComputeLosses(list, fire, loss, {});
}

bool ComputeBattleLosses(const CLandList& list, const CLandPairs& fire, CLandPairs& loss) {
  return ComputeLosses(list, fire, loss, {10});
}

bool ComputeLossesSparingVehicles(const CLandList& list, const CLandPairs& fire, CLandPairs& loss) {
  return ComputeLosses(list, fire, loss, {10, true});
}

// The pairs must hold two numbers for each entry of the list. Losses are cut to the units present,
// so counts do not fall below zero and reports made afterwards show what was really taken.
void SubtractLosses(CLandList& list, CLandPairs& loss) {
  const auto subtract = [](int& nCount, int& nLoss) {
    nLoss = std::min(nLoss, nCount);
    nCount -= nLoss;
  };
  for (int i = 0; i < list.GetListSize(); ++i) {
    subtract(list[i].m_nReady, loss[2 * i]);
    subtract(list[i].m_nUsed, loss[2 * i + 1]);
  }
}

// Without losses the totals of the entries are listed. Five entries get a line each, and the rest
// are summed in one.
void FormatTopEntries(const CLandList& list, std::string& text, const CLandPairs* pLoss) {
  std::vector<int> aValues;
  for (int i = 0; i < list.GetListSize(); ++i)
    aValues.push_back(pLoss ? (*pLoss)[2 * i] + (*pLoss)[2 * i + 1] : list[i].GetTotal());
  int nNamed = 0;
  int nOthers = 0;
  for (const int i : OrderByValue(aValues)) {
    if (nNamed++ < 5)
      text += Format("\n%-*s%5d", kNameColumns, list[i].m_pType->m_strName, aValues[i]);
    else
      nOthers += aValues[i];
  }
  if (nOthers > 0) text += Format("\n%-*s%5d", kNameColumns, "その他", nOthers);
}

void FormatStragglers(const CLandList& list, std::string& text) {
  const std::vector<int> aCounts = list.GetReadyCounts();
  const std::vector<int> aOrder = OrderByValue(aCounts);
  // A sixth entry leaves no line for the fifth: both are among the others.
  const size_t nNamed = aOrder.size() > 5 ? 4 : aOrder.size();
  int nOthers = 0;
  for (size_t n = 0; n < aOrder.size(); ++n) {
    const CLandEntry& entry = list[aOrder[n]];
    // The rate is in hundredths of a percent: 1234 is shown as 12.34. Negative rates become 0, as
    // both parts would otherwise carry a sign.
    const int nRate = std::max(entry.m_nStraggleRate, 0);
    if (n < nNamed)
      text += Format("\n%-*s(落伍率%2d.%02d) 落伍%4d", kNameColumns, entry.m_pType->m_strName, nRate / 100, nRate % 100,
                     entry.m_nReady);
    else
      nOthers += entry.m_nReady;
  }
  if (nOthers > 0) text += Format("\nその他                            落伍%4d", nOthers);
}
