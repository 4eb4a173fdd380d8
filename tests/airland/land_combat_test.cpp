/*
 * Pins down how fire on land units turns into losses, ammunition use and report texts, and how
 * finished technologies raise fire values. The path runs from a unit list whose entries carry a
 * defence, through fire given per entry, to loss pairs that are subtracted from the list in a
 * separate step. Fire and losses hold two numbers for each entry, ready units first and used ones
 * second, so index 2 * i belongs to the ready units of entry i. Defence has to be set before
 * losses are computed, and rolls are fixed beforehand where chance would blur the result.
 */
#include "campaign_fixture.h"
#include "combat/base_damage.h"
#include "combat/land/land_fire.h"
#include "combat/land/land_losses.h"
#include "combat/land/weapon_technologies.h"
#include "data/forces/technology.h"

class CLandCombatTest : public CCampaignTest {};

TEST_F(CLandCombatTest, FireDestroysByDefenceAndCount) {
  struct CCase {
    const char* pszWhat;
    int nRoll, nFire, nDefence, nCount, nDestroyed;
    bool bHorses = false;
  };
  // The results at roll 0 fit a tenth of the fire counting as hits. For four units of defence 10,
  // fire of 280 makes 28 hits: two units fall, and the rest of 8 takes a third. Fire of 220 leaves
  // a rest of only 2, and it stays at two. For horses, 40 hits on defence 20 make 2 tens, hence
  // 20.
  const CCase cases[] = {
      {"90 hits on 30: three units", 10, 1000, 30, 7, 3},
      {"no more than there are", 10, 1050, 30, 2, 2},
      {"the last one falls to a tenth of its defence and more", 0, 40, 30, 1, 1},
      {"but not to a tenth", 0, 30, 30, 1, 0},
      {"of four, one more from seven tenths on", 0, 220, 10, 4, 2},
      {"and above", 0, 280, 10, 4, 3},
      {"horses fall in tens", 0, 400, 20, 35, 20, true},
  };
  CLand& infantry = AddLand("歩兵");
  CLand& horses = AddLand("軍馬", CLand::kRear);
  horses.m_bWarHorse = true;
  for (const CCase& c : cases) {
    SCOPED_TRACE(c.pszWhat);
    CLandList list;
    list.Of(c.bHorses ? &horses : &infantry).m_nReady = c.nCount;
    // The defence is written straight into the entry, so the case does not depend on how it is
    // derived from the type.
    list[0].m_nDefence = c.nDefence;
    CLandPairs loss;
    FixRolls(11, {c.nRoll});
    // The return value tells whether anything was destroyed, so it is false when the last unit
    // holds out.
    EXPECT_EQ(ComputeBattleLosses(list, {c.nFire, 0}, loss), c.nDestroyed > 0);
    EXPECT_EQ(loss, (CLandPairs{c.nDestroyed, 0}));
  }
}

TEST_F(CLandCombatTest, RemaindersHitOneOfTheTwoLargestTargets) {
  CLandList list;
  for (const char* name : {"一", "二", "三"}) list.Of(&AddLand(name)).m_nReady = 10;
  list[2].m_nReady = 50;
  for (CLandEntry& entry : list) entry.m_nDefence = 20;
  CLandPairs loss;

  // 15 and 15 pooled are one unit more. The third entry is the largest, but nobody fires at it.
  FixRolls(11, {0, 0, 0, 0, 0, 0});
  // The six fixed rolls cover two halves of three entries. The roll that picks the target of the
  // remainder is left to chance, so only the sum over the first two entries can be checked.
  EXPECT_TRUE(ComputeLossesFromFire(list, {15, 0, 15, 0, 0, 0}, loss));
  EXPECT_EQ(loss[0] + loss[2], 1);
  EXPECT_EQ(loss[4], 0);

  // A single target takes all of it.
  FixRolls(11, {0, 0, 0, 0, 0, 0});
  ComputeLossesFromFire(list, {0, 0, 0, 0, 39, 0}, loss);
  EXPECT_EQ(loss, (CLandPairs{0, 0, 0, 0, 1, 0}));
}

TEST_F(CLandCombatTest, EachHalfDrawsOneRollAndTheRemainderOne) {
  CLandList list;
  list.Of(&AddLand("一")).m_nReady = 10;
  list.Of(&AddLand("二")).m_nUsed = 10;
  InitDefence(list);
  CLandPairs loss;
  // The number of draws is part of the behaviour, since one draw more or less shifts every later
  // random number. Two entries with two halves make 4 draws even without fire. A fire of 1 leaves
  // a remainder, which costs a fifth, so the total comes to 4 + 5 = 9.
  const int nBefore = RandomCallCount;
  ComputeLossesFromFire(list, {0, 0, 0, 0}, loss);
  EXPECT_EQ(RandomCallCount - nBefore, 4);
  ComputeLossesFromFire(list, {1, 0, 0, 0}, loss);
  EXPECT_EQ(RandomCallCount - nBefore, 9);
}

TEST_F(CLandCombatTest, VehiclesCanBeSpared) {
  CLandList list;
  list.Of(&AddLand("戦車", CLand::kVehicles)).m_nReady = 10;
  list.Of(&AddLand("歩兵")).m_nReady = 10;
  for (CLandEntry& entry : list) entry.m_nDefence = 10;
  CLandPairs loss;
  FixRolls(11, {0, 0, 0, 0});
  // Both entries receive the same fire, but only the infantry loses 5. The list itself is
  // unchanged afterwards.
  ComputeLossesSparingVehicles(list, {500, 0, 500, 0}, loss);
  EXPECT_EQ(loss, (CLandPairs{0, 0, 5, 0}));
  loss = {3, 2, 20, 0};
  // Losses are cut to what is there and written back: no used tanks exist, so 2 becomes 0, and 20
  // infantry become 10. The emptied infantry entry stays in the list with a count of 0.
  SubtractLosses(list, loss);
  EXPECT_EQ(loss, (CLandPairs{3, 0, 10, 0}));
  EXPECT_EQ(list.GetReadyCounts(), (std::vector<int>{7, 0}));
}

TEST_F(CLandCombatTest, DefenceDependsOnTheKindOfUnit) {
  CLandList list;
  list.Of(&AddLand("戦車", CLand::kVehicles)).m_pType->m_nDurability = 35;
  list.Of(&AddLand("歩兵")).m_pType->m_nDurability = 1;
  CBaseDamage::SetDefence(list, CBaseDamage::kInTheOpen, 5);
  EXPECT_EQ(list[0].m_nDefence, 60);
  EXPECT_EQ(list[1].m_nDefence, 1);
  // Under strafing the tank drops from 60 to 20 while the infantry rises from 1 to 6. The second
  // call replaces the values of the first and does not add to them.
  CBaseDamage::SetDefence(list, CBaseDamage::kStrafed, 5);
  EXPECT_EQ(list[0].m_nDefence, 20);
  EXPECT_EQ(list[1].m_nDefence, 6);
}

TEST_F(CLandCombatTest, AmmunitionGoesByTheTargets) {
  CLandList list;
  CLand& gun = AddLand("野砲", CLand::kGuns);
  gun.m_nAntiUnitFire = 99;
  gun.m_nAntiArmourFire = 50;
  gun.m_nStrafingFire = 10;
  list.Of(&gun).m_nReady = 9000;
  // Without targets there are no shares to weigh the fire by, and the result is 0.
  EXPECT_EQ(GetBasicAmmoConsumption(list, 0, 0), 0);
  // 668250 and 112500 in 250s, 67500 in 400s.
  EXPECT_EQ(GetBasicAmmoConsumption(list, 300000, 100000), 3123 + 169);
}

TEST_F(CLandCombatTest, ReportsNameTheLargestLosses) {
  CLandList list;
  const char* const names[] = {"一", "二", "三", "四", "五", "六"};
  for (int i = 0; i < 6; ++i) {
    list.Of(&AddLand(names[i])).m_nReady = 9 - i;
    // The rate is kept in hundredths, so 105 is printed as 1.05.
    list[i].m_nStraggleRate = 105;
  }
  std::string text;
  // Four types are named and the others are summed up, 5 + 4 = 9. The second report names five,
  // which leaves 4 for the last line.
  FormatStragglers(list, text);
  EXPECT_EQ(text,
            "\n一                  (落伍率 1.05) 落伍   9\n二                  (落伍率 1.05) 落伍   8"
            "\n三                  (落伍率 1.05) 落伍   7\n四                  (落伍率 1.05) 落伍   6"
            "\nその他                            落伍   9");
  text.clear();
  FormatTopEntries(list, text);
  EXPECT_EQ(
      text,
      "\n一                      9\n二                      8\n三                      7\n四                      6"
      "\n五                      5\nその他                  4");
}

TEST_F(CLandCombatTest, TechnologiesRaiseTheFireOfTheirNation) {
  const auto develop = [&](ETechnologyEffect effect, double dValue, int nState = kTechnologyFinished) {
    CTechnology& technology = m_doc.AddTechnology();
    technology.m_nEffect = effect;
    technology.m_dValue = dValue;
    technology.m_nState = nState;
  };
  develop(kEffectLargeSabot, 3.9);       // large guns that pierce armour
  develop(kEffectLargeShapedCharge, 5);  // large guns that do less
  develop(kEffectMediumShapedCharge, 100);
  develop(kEffectSmallSabot, 7, kTechnologyInDevelopment);
  develop(kEffectRocketLauncher, 2);
  develop(kEffectRocketLauncher, 2);
  develop(kEffectJapaneseRifle, 4);
  struct CCase {
    int nNationality, nUnitFire, nArmourFire, nCorrected;
  };
  CLand& gun = AddLand("野砲", CLand::kGuns);
  // The value is cut to a whole number, so 3.9 adds 3 to 50, while a gun with 30 gains 5. At 5
  // there is no gain. With an anti-unit fire of 25 neither the large technologies nor the medium
  // one applies, and unfinished ones add nothing.
  for (const CCase& c : {CCase{kJapanese, 45, 50, 53}, CCase{kJapanese, 45, 30, 35}, CCase{kJapanese, 45, 5, 5},
                         CCase{kJapanese, 25, 30, 30}, CCase{kAmerican, 45, 50, 50}}) {
    gun.m_nAntiUnitFire = c.nUnitFire;
    gun.m_nAntiArmourFire = c.nArmourFire;
    const CCorrectedFire fire = GetCorrectedAntiArmour(m_doc, c.nNationality, gun);
    EXPECT_EQ(fire.m_nAntiArmour, c.nCorrected) << c.nUnitFire << " " << c.nArmourFire;
    EXPECT_EQ(fire.m_nAntiUnit, c.nUnitFire);
  }
  CLand& infantry = AddLand("歩兵");
  infantry.m_bInfantry = true;
  infantry.m_nStrafingFire = 10;
  // Two finished technologies with the same effect add up, 2 + 2 = 4, even from an anti-armour
  // fire of 0.
  EXPECT_EQ(GetCorrectedAntiArmour(m_doc, kJapanese, infantry).m_nAntiArmour, 4);
  EXPECT_EQ(GetCorrectedRifleFire(m_doc, kJapanese, infantry), 14);
  EXPECT_EQ(GetCorrectedRifleFire(m_doc, kSoviet, infantry), 10);

  CLandList list;
  list.Of(&infantry).m_nReady = 3;
  // Each of the 3 units fires with the corrected 10 + 4 = 14, not with the value of its type.
  EXPECT_EQ(SumRifleFire(m_doc, list, kJapanese, [](const CLand&) { return true; }), 42);
}
