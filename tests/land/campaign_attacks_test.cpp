// Attacks of all sizes on the Allied bases of the campaign: wherever a unit of theirs is gone, something has taken it.
#include <map>
#include <set>

#include "combat/land/land_operation.h"
#include "data/forces/army_array.h"
#include "data/world/base.h"
#include "doc/campaign_files.h"
#include "doc/stage.h"
#include "fixtures/campaign.h"
#include "platform/random.h"
#include "ui/question.h"

namespace {

using CUnits = std::map<const CLand*, int>;

CUnits Count(const CLandList& list) {
  CUnits units;
  for (const CLandEntry& entry : list) {
    // Both parts are looked at one by one, since a negative one could hide in the total.
    EXPECT_GE(entry.m_nReady, 0) << entry.m_pType->m_strName;
    EXPECT_GE(entry.m_nUsed, 0) << entry.m_pType->m_strName;
    units[entry.m_pType] += entry.GetTotal();
  }
  return units;
}

// Of the armies on the map.
CUnits Count(const CArmyArray& armies) {
  // Armies without a base are left out, and the rest are put together first, so that a unit moved
  // from one base to another changes nothing in the count.
  CLandList list;
  for (const CArmy* p : armies)
    if (p->m_pBase) list.Add(p->m_LandList);
  return Count(list);
}

int CountAmmunition(const CArmyArray& armies) {
  int n = 0;
  for (const CArmy* p : armies) n += p->GetMaterialTotal(kAmmunition);
  return n;
}

// Stands between the attack and the battle to note what can't be read afterwards: the defenders'
// ammunition before the fight and their losses after it.
class CAccount : public CStage {
 public:
  CLandBattleResult Fight(CLandBattle& battle) override {
    nAmmunition = battle.GetSide(CLandBattle::kDefender).nAmmunition;
    result = CStage::Fight(battle);
    fallen = Count(battle.GetSide(CLandBattle::kDefender).totalLosses);
    return result;
  }

  CLandBattleResult result;
  CUnits fallen;
  int nAmmunition = 0;  // that the defenders began with
};

// Those who can be carried away and find no room next door; the heaviest are served first, and hold up the others.
void CheckLeftBehind(CKavrelDoc& doc, const CBase& base, const CUnits& left) {
  int nRoom = 0;
  bool bRefuge = false;
  for (const CBase* p : base.m_pAdjacentBase) {
    if (!p || !p->IsAllied()) continue;
    bRefuge = true;
    // An overfull base counts as 0, so that it doesn't eat up the room of another.
    nRoom += std::max(p->GetLandCapacity() - doc.GetArmyArray().GetTotalExceptRearAt(p), 0);
  }
  // Rear units are left out here, because they are the ones to be measured against this weight.
  int nHeaviest = 0;
  for (const auto& [pLand, n] : left)
    if (n > 0 && !pLand->IsRear()) nHeaviest = std::max(nHeaviest, pLand->m_nSeaCost);
  for (const auto& [pLand, n] : left) {
    EXPECT_GE(n, 0) << pLand->m_strName << " from nowhere";
    // With no Allied neighbour there is nowhere to go, and any number may be lost.
    if (n <= 0 || !bRefuge) continue;
    EXPECT_EQ(nRoom, 0) << n << " " << pLand->m_strName << " lost with room next door";
    // For other units this holds by itself, so it is rear units that it tests: they may be lost
    // only if something at least as heavy, and not of the rear, was lost too.
    EXPECT_LE(pLand->m_nSeaCost, nHeaviest) << n << " " << pLand->m_strName;
  }
}

}  // namespace

TEST(CampaignAttacks, EveryAlliedUnitIsAccountedFor) {
  // A fresh campaign after every 50 attacks makes 20 in all, before the front is worn down too
  // far.
  constexpr int kAttacks = 1000, kPerCampaign = 50;
  const CBytes& campaign = GetCampaign();
  SetAnswerer([](const CQuestion&) { return 1; });
  SeedRandom(15);
  std::unique_ptr<CKavrelDoc> pDoc;
  std::set<std::string> ends;
  // Stops after the first attack that fails, as the following ones would start from its wreckage.
  for (int nAttack = 0; nAttack < kAttacks && !::testing::Test::HasFailure(); ++nAttack) {
    if (nAttack % kPerCampaign == 0) {
      pDoc = std::make_unique<CKavrelDoc>();
      SetActiveDoc(pDoc.get());
      ASSERT_TRUE(LoadGame(*pDoc, campaign));
      for (int i = 0; i < pDoc->GetLandCount(); ++i) pDoc->GetLand(i)->m_nCrossCountry = 8;  // nobody falls behind
      for (CBase* p : pDoc->GetBaseArray()) p->m_nLandArea = kSmallArea;  // and refuges are soon full
    }
    CKavrelDoc& doc = *pDoc;
    std::vector<std::pair<CBase*, CBase*>> fronts;
    // A front is an Allied base with a Japanese neighbour and a passable road between them. Each
    // pair is one entry, so a base beset from three sides is drawn three times as often as one
    // with a single such neighbour.
    for (CBase* pTarget : doc.GetBaseArray())
      for (CBase* pSource : pTarget->m_pAdjacentBase)
        if (pTarget->IsAllied() && pSource && pSource->IsJapanese() &&
            pTarget->m_nRoadClass[pTarget->IndexOfNeighbour(pSource)] != kImpassableRoad)
          fronts.emplace_back(pTarget, pSource);
    ASSERT_FALSE(fronts.empty());
    const auto [pTarget, pSource] = fronts[Random(static_cast<int>(fronts.size()))];
    SCOPED_TRACE(Format("attack %d: %s from %s", nAttack, pTarget->GetName(), pSource->GetName()));

    CLandAttack attack{.source = *pSource, .target = *pTarget};
    // A power of two from 1 to 4096, so small attacks come up as often as huge ones and all three
    // ends are reached.
    const int nSize = 1 << Random(13);
    for (int i = 0; i < doc.GetLandCount(); ++i)
      if (CLand* p = doc.GetLand(i); p->IsJapanese() && Random(4) == 0) attack.force.Of(p).m_nReady = 1 + Random(nSize);
    attack.nAmmunition = Random(10 * nSize);

    const CArmyArray& armies = doc.GetArmyArray();
    // All three counts are taken before the attack, which changes the armies themselves.
    const CUnits before = Count(armies);
    CUnits atBase = Count(armies.GetArmiesAt(pTarget));
    const int nAmmunition = CountAmmunition(armies);
    CAccount account;
    const ELandBattleEnd nEnd = AttackAlliedBase(doc, attack, account);
    const bool bDecided = account.result.bDecided;
    ends.insert(nEnd == kBaseHeld ? "held" : bDecided ? "lost with all" : "left");

    CUnits gone = before;
    // What was there before less what is there now. A type that has grown comes out negative and
    // is caught below.
    for (const auto& [pLand, n] : Count(armies)) gone[pLand] -= n;
    if (nEnd == kAlliedBaseFell && bDecided) {
      // Whoever stood at the base is gone, and nobody elsewhere: a type not found there is looked
      // up as 0.
      for (const auto& [pLand, n] : gone) EXPECT_EQ(n, atBase[pLand]) << pLand->m_strName;
    } else {
      // What remains has not fallen in battle. With 100 before, 60 now and 30 fallen, 10 still
      // need a reason.
      for (const auto& [pLand, n] : account.fallen) gone[pLand] -= n;
      if (nEnd == kBaseHeld) {
        for (const auto& [pLand, n] : gone) EXPECT_EQ(n, 0) << pLand->m_strName;
        const int nUsed = account.nAmmunition - account.result.aAmmunition[CLandBattle::kDefender];
        // Ammunition may only go by being fired: the stocks sink by what the defenders began with
        // less what they had left.
        EXPECT_EQ(CountAmmunition(armies), nAmmunition - nUsed);
      } else {
        CUnits survivors = Count(account.result.aSurvivors[CLandBattle::kDefender]);
        for (auto& [pLand, n] : gone)
          if (pLand->IsWithoutTraction()) {
            EXPECT_EQ(n, survivors[pLand]) << pLand->m_strName << " can't be moved";
            // Settled here, so that CheckLeftBehind sees only those who could have been moved.
            n = 0;
          }
        CheckLeftBehind(doc, *pTarget, gone);
      }
    }
    // An army left standing at a base that has changed hands would show here.
    for (const CArmy* p : armies) EXPECT_TRUE(!p->m_pBase || !p->m_pBase->IsJapanese()) << p->m_strName;
  }
  EXPECT_EQ(ends.size(), 3u) << "of each kind of end some";
  // Both are global and would outlast this test, the document being destroyed at its end.
  SetAnswerer({});
  SetActiveDoc(nullptr);
}
