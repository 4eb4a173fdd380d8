/*
 * Exercises the rules for armies, their establishment tables and their routes against a small
 * campaign that is built anew for each test. The fixture makes an infantry type, a gun type, a
 * series that holds the gun and a table that asks for both, and the armies are hung on that table.
 * Counts go in through an army's unit list and its ready and used materials, then a rule is called
 * and the resulting numbers are compared. Links between records are pointers into the document,
 * which is why the archives are handed it.
 */
#include "ai/land_war.h"
#include "ai/replacements.h"
#include "ai/supply.h"
#include "allies/reform_force.h"
#include "campaign_fixture.h"
#include "combat/land/army_distribution.h"
#include "data/forces/army_array.h"
#include "data/forces/army_rute.h"
#include "data/forces/fix_land.h"
#include "data/forces/land_block.h"
#include "data/forces/ship_array.h"
#include "data/world/carry.h"
#include "data/world/national.h"

class CArmyTest : public CCampaignTest {
 protected:
  // The table asks for 10 infantry, 4 weapons of the gun's series and 100 ammunition in its first
  // stage. Many expectations below are worked out from these three numbers, so changing one of
  // them shifts several tests.
  CArmyTest() : m_infantry(AddLand("歩兵")), m_gun(AddLand("野砲", CLand::kGuns)) {
    m_infantry.m_bInfantry = true;
    m_infantry.m_nNationality = m_gun.m_nNationality = kAlliedForces;
    m_gun.m_nDevelopmentState = CLand::kProducible;
    m_block.m_strName = "米野砲系列";
    m_block.m_aWeapons.emplace_back(&m_gun);
    m_table.m_strName = "英定数";
    m_table.m_aStages[0].m_aRoles[kInfantryRole] = 10;
    m_table.m_aBlocks[0].m_pBlock = &m_block;
    m_table.m_aBlocks[0].m_aCounts[0] = 4;
    m_table.m_aStages[0].m_Materials.SetAmount(kAmmunition, 100);
  }
  CArmy& AddArmy(int nType, CBase* pBase = nullptr) {
    CArmy& army = m_doc.AddArmy();
    army.m_nType = nType;
    army.m_pBase = pBase;
    army.m_pFixLand = &m_table;
    return army;
  }

  // These references are bound in the order of declaration, after the base class has made m_doc.
  // They are kept while tests add further records, so adding a record must not move the ones that
  // exist.
  CLand& m_infantry;
  CLand& m_gun;
  CLandBlock& m_block = m_doc.AddLandBlock();
  CFixLand& m_table = m_doc.AddFixLand();
};

TEST_F(CArmyTest, RecordsComeBackFromFiles) {
  CBase& base = AddBase("上海");
  CArmyRute& rute = m_doc.AddArmyRute();
  rute.m_strName = "進撃";
  rute.AppendBase(&base);
  rute.m_pNation = &m_doc.AddNational();
  CArmy& army = AddArmy(CArmy::kMarine, &base);
  army.m_strName = "第１海兵";
  army.m_pRute = &rute;
  army.m_nBattalionType = 2;
  army.m_nNationality = kSoviet;
  army.m_LandList.Of(&m_infantry).m_nReady = 5;
  army.m_Used.SetAmount(kCement, 9);
  ExpectRoundTrip(army);
  ExpectRoundTrip(rute);
  ExpectRoundTrip(m_table);

  // Version 1 knows the base and the table. The route, the battalion type and the nationality fall
  // back to defaults, so the stored kSoviet comes back as kAmerican.
  CArmy old;
  LoadAsVersion(1, army, old);
  EXPECT_EQ(old.m_pBase, &base);
  EXPECT_EQ(old.m_pFixLand, &m_table);
  EXPECT_EQ(old.m_pRute, nullptr);
  EXPECT_EQ(old.m_nBattalionType, 0);
  EXPECT_EQ(old.m_nNationality, kAmerican);
  CArmyRute oldRute;
  LoadAsVersion(1, rute, oldRute);
  EXPECT_EQ(oldRute.m_aBases.size(), 1u);
  EXPECT_EQ(oldRute.m_pNation, nullptr);
}

TEST_F(CArmyTest, OldTablesHoldFiveLinesAndNoMaterials) {
  CArchive ar = CArchive::Storing(&m_doc);
  int nVersion = 1;
  std::string name = "定数";
  ar(nVersion, name);
  // Turn, roles and four forgotten numbers of each stage; then block 0 and six counts of each line.
  std::vector<int> values(CFixLand::kStages * 13 + 5 * 7);
  // The stages take 13 numbers each, counted up from 100, so the second stage begins with 113. In
  // the lines that follow, the test i % 7 == 1 hits the block index only because the stage numbers
  // leave a remainder of 1 when divided by 7, as six stages do with 78. Another number of stages
  // would shift the zeros onto the counts.
  for (size_t i = 0; i < values.size(); ++i) values[i] = i < CFixLand::kStages * 13 ? 100 + i : i % 7 == 1 ? 0 : 5;
  for (int& n : values) ar(n);
  // Old files end after five lines, so a count is planted in the seventh to show that loading
  // clears what the file does not mention. The 100 ammunition from the constructor serves the same
  // purpose for the materials.
  m_table.m_aBlocks[6].m_aCounts[0] = 3;
  Load(ar.GetBytes(), m_table);
  EXPECT_EQ(m_table.m_aStages[0].m_nLastTurn, 100);
  EXPECT_EQ(m_table.m_aStages[1].m_nLastTurn, 113);
  EXPECT_EQ(m_table.m_aStages[0].m_Materials.GetTotal(), 0);
  EXPECT_EQ(m_table.m_aBlocks[4].m_aCounts[5], 5);
  EXPECT_EQ(m_table.m_aBlocks[4].m_pBlock, &m_block);
  EXPECT_EQ(m_table.m_aBlocks[6].m_aCounts[0], 0);
}

TEST_F(CArmyTest, StagesFollowEachOther) {
  CFixLand table;
  table.m_aStages[0].m_nLastTurn = 100;
  table.m_aStages[1].m_nLastTurn = 200;
  // A stage holds up to its last turn: 150 is past 100 but not past 200, which gives index 1.
  EXPECT_EQ(table.GetStageIndex(150), 1);
  EXPECT_EQ(table.GetStageIndex(250), 2);
  // With the same last turn everywhere, 250 lies beyond every stage and the index falls back to 0.
  for (CFixLand::CStage& stage : table.m_aStages) stage.m_nLastTurn = 100;
  EXPECT_EQ(table.GetStageIndex(250), 0);
  table.SetStageKeys(310);
  // The keys are spaced five turns apart from the given one: 310 + 5 * 5 = 335.
  EXPECT_EQ(table.m_aStages[5].m_nLastTurn, 335);
}

TEST_F(CArmyTest, ShortagesNeverFallBelowZero) {
  CLandList list;
  list.Of(&m_infantry).m_nReady = 7;
  list.Of(&m_gun).m_nUsed = 9;
  CFixLand shortage;
  // Ready and used units count alike. Infantry lacks 10 - 7 = 3, while 9 guns against 4 give 0 and
  // not -5.
  m_table.GetShortage(1, list, shortage);
  EXPECT_EQ(shortage.m_aStages[0].m_aRoles[kInfantryRole], 3);
  EXPECT_EQ(shortage.m_aBlocks[0].m_aCounts[0], 0);
  // Measured against half the table, an empty list lacks 5 infantry and 2 guns. The same shortage
  // object is filled again, so the earlier 3 must be overwritten.
  GetHalfShortage(m_table, 1, CLandList(), shortage);
  EXPECT_EQ(shortage.m_aStages[0].m_aRoles[kInfantryRole], 5);
  EXPECT_EQ(shortage.m_aBlocks[0].m_aCounts[0], 2);
}

TEST_F(CArmyTest, TablesMergeWhatFits) {
  CFixLand other;
  for (CFixLand::CBlockLine& line : other.m_aBlocks) {
    line.m_pBlock = &m_doc.AddLandBlock();
    line.m_aCounts[0] = 1;
  }
  m_table.Merge(other);  // nine lines
  EXPECT_EQ(m_table.m_aBlocks[0].m_aCounts[0], 4);
  EXPECT_EQ(m_table.m_aBlocks[7].m_pBlock, other.m_aBlocks[6].m_pBlock);
  // Merging a table with itself finds each series in place and doubles its count, 4 + 4 = 8, so
  // the source may be the object being changed.
  m_table.Merge(m_table);
  EXPECT_EQ(m_table.m_aBlocks[0].m_aCounts[0], 8);
}

TEST_F(CArmyTest, ArmourTemplatesGoByWeight) {
  // The series gets the name of a tank series before the template is made, and its weapon is
  // already producible from the constructor. Series that the document lacks leave their lines
  // without a block.
  m_block.m_strName = "米戦車系列１";
  m_gun.m_nSeaCost = 70;
  CFixLand table;
  table.MakeUsArmourTemplate(false);
  EXPECT_EQ(table.m_aBlocks[0].m_aCounts[0], 10);
  EXPECT_EQ(table.m_aBlocks[1].m_pBlock, nullptr);
  // A weight of zero must give a count of zero, also where the line held 10 from the call before.
  m_gun.m_nSeaCost = 0;
  table.MakeUsArmourTemplate(false);
  EXPECT_EQ(table.m_aBlocks[0].m_aCounts[0], 0);
}

TEST_F(CArmyTest, ChecksGoByTheTable) {
  CArmy& army = AddArmy(CArmy::kMobile);
  army.m_LandList.Of(&m_infantry).m_nReady = 5;
  army.m_LandList.Of(&m_gun).m_nReady = 4;
  // Exactly 5 of 10 infantry fails, since more than half is required. The guns are at full
  // strength, so one weak role is enough to fail.
  EXPECT_FALSE(army.MeetsHalfOfEstablishment(1));  // half is not enough
  EXPECT_TRUE(IsBelowThreeQuarters(army, 1));
  army.m_LandList.Of(&m_infantry).m_nUsed = 2;
  EXPECT_TRUE(army.MeetsHalfOfEstablishment(1));
  // Three quarters of 10 is rounded down to 7, so 5 + 2 = 7 infantry just pass.
  EXPECT_FALSE(IsBelowThreeQuarters(army, 1));
  // With the gun entry gone the army has 0 of 4 guns, and a missing entry has to count as a
  // shortage too.
  army.m_LandList.RemoveAt(army.m_LandList.FindListItem(&m_gun));
  EXPECT_TRUE(IsBelowThreeQuarters(army, 1));

  army.m_Ready.SetAmount(kAmmunition, 40);
  // 40 of 100 leaves 0.6 wanting. At 40 + 10 = 50 there is no value at all, so half is enough for
  // goods, unlike for units.
  EXPECT_DOUBLE_EQ(GetShortageOfGoods(army, 1).value_or(0), 0.6);
  army.m_Used.SetAmount(kAmmunition, 10);
  EXPECT_FALSE(GetShortageOfGoods(army, 1));
  // An army without a table has nothing to fall short of and passes.
  army.m_pFixLand = nullptr;
  EXPECT_TRUE(army.MeetsHalfOfEstablishment(1));
}

TEST_F(CArmyTest, SupplyLevelNamesWhatIsWanted) {
  struct CCase {
    int nAmmunition, nCement, nLevel;
  };
  CArmy& army = AddArmy(CArmy::kMobile);
  m_table.m_aStages[0].m_Materials.SetAmount(kAmmunition, 10);
  m_table.m_aStages[0].m_Materials.SetAmount(kCement, 10);
  // Both materials are wanted at 10. Level 2 means balance, whether both stand at 5 or at 15. More
  // ammunition than cement leads up to 3, and to 4 from four times as much, so 40 against 10 gives
  // 4 but 39 gives 3. More cement leads down to 1 and 0 in the same way.
  for (const CCase& c : {CCase{5, 5, 2}, CCase{40, 10, 4}, CCase{39, 10, 3}, CCase{10, 40, 0}, CCase{10, 20, 1},
                         CCase{11, 9, 3}, CCase{10, 9, 2}, CCase{9, 11, 1}, CCase{15, 15, 2}}) {
    army.m_Ready.SetAmount(kAmmunition, c.nAmmunition);
    army.m_Used.SetAmount(kCement, c.nCement);
    EXPECT_EQ(GetSupplyLevel(army, 1), c.nLevel) << c.nAmmunition << " " << c.nCement;
  }
}

TEST_F(CArmyTest, UnloadingKeepsEveryMaterial) {
  CArmy& army = AddArmy(CArmy::kUnattached);
  CCarryList cargo;
  // Each material gets a different amount, so a lost one shows in the total: 1 + 2 + ... + 9 = 45.
  for (int i = 0; i < kMaterialCount; ++i) cargo.Add(i, i + 1);
  cargo.Add(kCargoLandUnit, 6, &m_infantry);
  army.UnloadCargo(cargo);
  EXPECT_EQ(army.m_Used.GetTotal(), 45);
  EXPECT_EQ(army.m_LandList.Of(&m_infantry).m_nUsed, 6);
  EXPECT_TRUE(cargo.IsEmpty());
}

TEST_F(CArmyTest, UnitsMoveByTheTable) {
  CArmy& army = AddArmy(CArmy::kMobile);
  CLandList list;
  list.Of(&m_infantry).m_nReady = 8;
  list.Of(&m_infantry).m_nUsed = 8;
  list.Of(&m_gun).m_nReady = 3;
  // A copy is passed because the call lowers the wanted counts as it fills them. Of 10 infantry, 8
  // come from the ready ones and 2 from the used ones; 3 of 4 guns leave 1 wanted and 6 infantry
  // in the list.
  CFixLand shortage = m_table;
  army.TakeUnitsByTable(shortage, list);
  EXPECT_EQ(army.m_LandList.Of(&m_infantry).m_nReady, 8);
  EXPECT_EQ(army.m_LandList.Of(&m_infantry).m_nUsed, 2);
  EXPECT_EQ(army.m_LandList.Of(&m_gun).m_nReady, 3);
  EXPECT_EQ(shortage.m_aBlocks[0].m_aCounts[0], 1);
  EXPECT_EQ(list.GetListTotal(), 6);
}

TEST_F(CArmyTest, SupportUnitsAreTrimmedFromAHundredOn) {
  CLand& maintenance = AddLand("整備兵");
  maintenance.m_bMaintenance = true;
  CArmy& army = AddArmy(CArmy::kMobile);
  CLandEntry& entry = army.m_LandList.Of(&maintenance);
  // The threshold itself is trimmed: 99 stays whole, while 100 drops to 75.
  for (const auto& [nHeld, nLeft] : {std::pair{99, 99}, std::pair{100, 75}}) {
    entry.m_nReady = nHeld;
    TrimMaintenanceAndBulldozers(army);
    EXPECT_EQ(entry.m_nReady, nLeft);
  }
}

TEST_F(CArmyTest, ReinforcementsGoWhereTheyAreMissing) {
  CArmyArray armies;
  const int held[] = {0, 16, 9};  // of 10 each
  for (const int n : held) {
    armies.Add(&AddArmy(CArmy::kMobile));
    armies[armies.GetSize() - 1]->m_LandList.Of(&m_infantry).m_nReady = n;
  }
  armies[1]->m_LandList.Of(&m_infantry).m_nUsed = 2;
  CLandList list;
  list.Of(&m_infantry).m_nReady = 12;
  CLand& trucks = AddLand("未定数");
  list.Of(&trucks).m_nReady = 3;
  DistributeUnits(armies, 1, list);
  // The second army has eight too many, but only two of them are used ones.
  EXPECT_EQ(armies.GetCountsOf(&m_infantry, true), (std::vector<int>{10, 0, 1}));
  // The list's 12 and the 2 taken back make 14. The first army takes 10 and the third 1, and what
  // was ready in the list ends up as used, also the 3 that remain.
  EXPECT_EQ(list.Of(&m_infantry).m_nUsed, 12 + 2 - 11);
  EXPECT_EQ(list.Of(&trucks).m_nReady, 3);  // nobody's table asks for them

  int nAmmunition = 350;
  armies[0]->m_Used.SetAmount(kAmmunition, 90);
  // Each army is filled up to 100: the first needs 10 more and the other two 100 each, which makes
  // 210.
  DistributeAmmunition(armies, list, nAmmunition, 1);
  EXPECT_EQ(armies[0]->m_Used.GetAmount(kAmmunition), 100);
  EXPECT_EQ(nAmmunition, 350 - 210);
}

// The share of the last unit falls to the first army, which wants none.
TEST_F(CArmyTest, AUnitThatNobodyGetsStaysInTheList) {
  CFixLand& other = m_doc.AddFixLand();
  CArmyArray armies;
  for (int i = 0; i < 12; ++i) armies.Add(&AddArmy(CArmy::kMobile));
  // The first army gets an empty table and so asks for nothing, while the other eleven compete for
  // one unit.
  armies[0]->m_pFixLand = &other;
  CLandList list;
  list.Of(&m_infantry).m_nReady = 1;
  DistributeUnits(armies, 1, list);
  // The unit may end up in the list or with an army, but it must neither vanish nor be doubled.
  EXPECT_EQ(list.GetTotal() + SumDWordArray(armies.GetCountsOf(&m_infantry, true)), 1);
}

TEST_F(CArmyTest, TheRichestNeighbourSharesItsFuel) {
  CBase& base = AddBase("甲", kSideAllies);
  CBase& poor = AddBase("乙", kSideAllies);
  CBase& rich = AddBase("丙", kSideAllies);
  CBase& enemy = AddBase("丁", kSideJapan);
  // The last neighbour is null, so empty places have to be skipped.
  base.m_pAdjacentBase = {&poor, &rich, &enemy, nullptr};
  // The array is taken by reference, so armies added further down are seen by the later calls.
  CArmyArray& armies = m_doc.GetArmyArray();
  EXPECT_FALSE(ResupplyFromNeighbours(armies, base));
  CArmy& own = AddArmy(CArmy::kUnattached, &base);
  EXPECT_FALSE(ResupplyFromNeighbours(armies, base));
  AddArmy(CArmy::kUnattached, &poor).m_Ready.SetAmount(kLightOil, 30);
  AddArmy(CArmy::kUnattached, &enemy).m_Ready.SetAmount(kLightOil, 500);
  CArmy& donor = AddArmy(CArmy::kUnattached, &rich);
  donor.m_Ready.SetAmount(kLightOil, 101);
  donor.m_LandList.Of(&m_infantry).m_nReady = 1;
  // The enemy's 500 are ignored and 101 beats 30. The donor gives half rounded down, 50, which
  // arrives as used, and keeps 51.
  EXPECT_TRUE(ResupplyFromNeighbours(armies, base));
  EXPECT_EQ(own.m_Used.GetAmount(kLightOil), 50);
  EXPECT_EQ(donor.m_Ready.GetAmount(kLightOil), 51);
}

TEST_F(CArmyTest, PoolsAreDrawnInOrder) {
  CBase& base = AddBase("甲");
  for (const int nType : {CArmy::kMobile, CArmy::kMarine, CArmy::kUnattached, CArmy::kGarrison, CArmy::kMobile})
    AddArmy(nType, &base).m_Ready.SetAmount(kAmmunition, 10);
  // The result is a selection of its own, in the order in which the armies were added, which the
  // expected vectors rely on.
  CArmyArray armies = m_doc.GetArmyArray().GetArmiesAt(&base);
  EXPECT_EQ(armies.GetAmmunition(), 50);
  armies.ConsumeAmmunitionAll(25);  // unattached, both mobile forces
  std::vector<int> aLeft;
  for (const CArmy* p : armies) aLeft.push_back(p->m_Ready.GetAmount(kAmmunition));
  EXPECT_EQ(aLeft, (std::vector<int>{0, 10, 0, 10, 5}));
  // The 5 left with the last mobile force are not touched: 10 come from the garrison and 5 from
  // the marines, so 5 + 5 remain.
  armies.ConsumeAmmunition(15);  // garrison, marine
  EXPECT_EQ(armies.GetAmmunition(), 10);
  EXPECT_EQ(armies.FindMarineAt(&base)->m_Ready.GetAmount(kAmmunition), 5);
}

TEST_F(CArmyTest, TheFrontEndsAtTheFirstBaseOfOthers) {
  CArmyRute rute;
  CBase& a = AddBase("甲", kSideAllies);
  CBase& b = AddBase("乙", kSideAllies);
  CBase& c = AddBase("丙", kSideJapan);
  for (CBase* p : {&a, &b, &c}) rute.AppendBase(p);
  // The front is the last allied base before the first one of another side, not the first hostile
  // base itself.
  EXPECT_EQ(rute.GetAlliedFront(), &b);
  EXPECT_TRUE(rute.IsInAlliedFront(&b));
  EXPECT_FALSE(rute.IsInAlliedFront(&c));
  EXPECT_EQ(rute.NextBase(&c), nullptr);
  CNational nation;
  // A route that belongs to a nation does not count as part of the allied front.
  rute.m_pNation = &nation;
  EXPECT_FALSE(rute.IsInAlliedFront(&b));
  // Once the first base is lost there is no front, although the second is still allied.
  a.m_nSide = kSideJapan;
  EXPECT_EQ(rute.GetAlliedFront(), nullptr);
}
