/*
 * Checks how Allied armies are regrouped, on a small map of three bases along one route. The
 * fixture builds the route, one type of infantry and one strength table. Each test places armies
 * with AddArmy, calls ReformForce, CheckTheatreCentre or OccupyByAllies on the document, and reads
 * the result through the references it kept. Several tests change a side or a nation's state
 * between two calls, so their later expectations rest on what the earlier call left behind.
 */
#include "allies/reform_force.h"

#include "allies/theatre_loss.h"
#include "campaign_fixture.h"
#include "combat/land/base_capture.h"
#include "data/forces/army_array.h"
#include "data/forces/army_rute.h"
#include "data/forces/fix_land.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"

// An advance from Rabaul over Truk to Guam; Guam is Japanese.
class CReformForceTest : public CCampaignTest {
 protected:
  CReformForceTest()
      : m_rear(AddBase("ラバウル", kSideAllies)),
        m_front(AddBase("トラック", kSideAllies)),
        m_enemy(AddBase("グアム", kSideJapan)),
        m_infantry(AddLand("歩兵")) {
    m_infantry.m_bInfantry = true;
    for (int i = 0; i <= kNationSovietUnion; ++i) m_doc.AddNational().m_nState = kAlliedPower;
    m_rute.m_pNation = m_doc.GetNational(0);
    // The order of appending is the order along the route: rear, front, enemy.
    for (CBase* p : {&m_rear, &m_front, &m_enemy}) m_rute.AppendBase(p);
    // Full strength is 10 infantry and 100 ammunition; the shares expected in the tests are
    // counted against these two numbers.
    m_table.m_aStages[0].m_aRoles[kInfantryRole] = 10;
    m_table.m_aStages[0].m_Materials.SetAmount(kAmmunition, 100);
    // Only the rear and the front are neighbours of each other. Guam is reached through the route
    // alone.
    m_rear.m_pAdjacentBase[0] = &m_front;
    m_front.m_pAdjacentBase[0] = &m_rear;
  }

  CArmy& AddArmy(int nType, CBase* pBase, int nInfantry = 0) {
    CArmy& army = m_doc.AddArmy();
    army.m_nType = nType;
    army.m_pBase = pBase;
    army.m_pRute = &m_rute;
    army.m_pFixLand = &m_table;
    if (nInfantry > 0) army.m_LandList.Of(&m_infantry).m_nReady = nInfantry;
    return army;
  }
  // Ready and used men are added together, so a test that cares who can still act must ask the
  // list itself.
  static int Infantry(const CArmy& army) { return army.m_LandList.GetInfantryCount(kBoth); }

  CBase& m_rear;
  CBase& m_front;
  CBase& m_enemy;
  CLand& m_infantry;
  CArmyRute& m_rute = m_doc.AddArmyRute();
  CFixLand& m_table = m_doc.AddFixLand();
};

TEST_F(CReformForceTest, MobileForcesArriveEmptyAtTheFront) {
  CArmy& mobile = AddArmy(CArmy::kMobile, &m_rear, 7);
  CArmy& left = AddArmy(CArmy::kUnattached, &m_rear, 2);
  CArmy& arrived = AddArmy(CArmy::kMobile, &m_front, 5);
  ReformForce(m_doc);
  EXPECT_EQ(mobile.m_pBase, &m_front);
  EXPECT_EQ(Infantry(mobile), 0);
  // The 7 men of the mobile force stay behind and join the 2 of the unattached army: 9 at the
  // rear.
  EXPECT_EQ(Infantry(left), 9);
  EXPECT_EQ(Infantry(arrived), 5);

  m_rear.m_nSide = kSideJapan;  // the whole line is lost
  AddArmy(CArmy::kUnattached, &m_front);
  ReformForce(m_doc);
  // Only the rear has changed hands, yet the force at the front loses its base as well.
  EXPECT_EQ(arrived.m_pBase, nullptr);

  m_rear.m_nSide = kSideAllies;
  m_rute.m_pNation->m_nState = kNeutralNation;
  ReformForce(m_doc);
  EXPECT_EQ(arrived.m_pBase, nullptr) << "not at war";
}

TEST_F(CReformForceTest, GarrisonsAreFoundedWhereTheLineHolds) {
  CArmy& held = AddArmy(CArmy::kGarrison, nullptr, 3);
  held.m_pDesignatedBase = &m_front;
  CArmy& lost = AddArmy(CArmy::kGarrison, nullptr, 3);
  lost.m_pDesignatedBase = &m_enemy;
  held.m_Ready.SetAmount(kAmmunition, 40);
  ReformForce(m_doc);
  EXPECT_EQ(held.m_pBase, &m_front);
  // No unattached army stands by to take the 3 men. The garrison starts without them, but its 40
  // ammunition stays with it.
  EXPECT_EQ(Infantry(held), 0);
  EXPECT_EQ(held.m_Ready.GetAmount(kAmmunition), 40);
  EXPECT_EQ(lost.m_pBase, nullptr);
}

TEST_F(CReformForceTest, ReplacementsGiveWhatIsLackingAndDisband) {
  CArmy& parent = AddArmy(CArmy::kGarrison, &m_front, 6);
  CArmy& unattached = AddArmy(CArmy::kUnattached, &m_front);
  // The parent lacks 4 infantry and 100 ammunition. Together the two bring 6 and 140, so 2 men and
  // 40 ammunition are left for the unattached army. Both must be handled although each is deleted
  // once it has given, which would make a loop that steps on after a removal pass over the second.
  for (int i = 0; i < 2; ++i) {  // two neighbours in the array
    CArmy& replacement = AddArmy(CArmy::kReplacement, &m_front, 3);
    replacement.m_pReplenished = &parent;
    replacement.m_Ready.SetAmount(kAmmunition, 70);
  }
  ReformForce(m_doc);
  EXPECT_EQ(m_doc.GetArmyCount(), 2);
  EXPECT_EQ(parent.m_LandList.GetInfantryCount(kReady), 6);
  EXPECT_EQ(parent.m_LandList.GetInfantryCount(kUsed), 4) << "who has moved cannot act";
  EXPECT_EQ(parent.m_Used.GetAmount(kAmmunition), 100);
  EXPECT_EQ(Infantry(unattached), 2);
  EXPECT_EQ(unattached.m_Used.GetAmount(kAmmunition), 40);
}

TEST_F(CReformForceTest, ReplacementsOfACutOffForceAreGivenUp) {
  CArmy& parent = AddArmy(CArmy::kGarrison, &m_enemy);
  CArmy& unattached = AddArmy(CArmy::kUnattached, &m_front);
  AddArmy(CArmy::kReplacement, &m_front, 3).m_pReplenished = &parent;
  // This one has no base and so no unattached army beside it: its 4 men go to the nation's stock,
  // while the 3 at the front join the army there.
  AddArmy(CArmy::kReplacement, nullptr, 4).m_pReplenished = &parent;
  ReformForce(m_doc);
  EXPECT_EQ(m_doc.GetArmyCount(), 2);
  EXPECT_EQ(Infantry(unattached), 3);
  EXPECT_EQ(m_rute.m_pNation->m_Stock.GetCategoryCount(kInfantryRole), 4);
}

TEST_F(CReformForceTest, RailwayUnitsKeepToTheirLine) {
  CArmy& unit = AddArmy(CArmy::kBritishRailway, &m_rear, 3);
  CArmy& unattached = AddArmy(CArmy::kUnattached, &m_rear);
  unit.m_pDesignatedBase = &m_rear;
  ReformForce(m_doc);
  // The base after the rear is the front, which is Allied, so the order stands.
  EXPECT_EQ(unit.m_pDesignatedBase, &m_rear);
  unit.m_pDesignatedBase = &m_front;  // the next one is not Allied
  ReformForce(m_doc);
  EXPECT_EQ(unit.m_pDesignatedBase, nullptr);
  EXPECT_EQ(unit.m_pBase, &m_rear);

  m_rear.m_nSide = kSideJapan;
  ReformForce(m_doc);
  EXPECT_EQ(unit.m_pBase, nullptr);
  EXPECT_EQ(unit.m_pRute, nullptr);
  EXPECT_EQ(Infantry(unattached), 3);
}

TEST_F(CReformForceTest, TheTheatreCentreNeedsItsMarines) {
  CBase& home = m_doc.AddOffMapBase();
  home.m_bOffMap = true;
  // A reference to the link in the header, so it shows the new centre after each call.
  CLink<CBase>& pCentre = m_doc.GetSinarioHeader().m_pTheatreCentre;
  pCentre = &m_front;
  CArmy& marines = AddArmy(CArmy::kMarine, &m_front, 5);
  CheckTheatreCentre(m_doc);
  EXPECT_EQ(pCentre, &m_front);
  // Five of the ten men in the table are enough to hold the centre, four are not; it then goes to
  // the base off the map.
  marines.m_LandList[0].m_nReady = 4;
  CheckTheatreCentre(m_doc);
  EXPECT_EQ(pCentre, &home);
}

TEST_F(CReformForceTest, TheAlliesMoveIntoATakenBase) {
  CArmy& occupiers = AddArmy(CArmy::kUnattached, nullptr);
  occupiers.m_pDesignatedBase = &m_enemy;
  CArmy& marines = AddArmy(CArmy::kMarine, nullptr);
  marines.m_pDesignatedBase = &m_enemy;
  CArmy& garrison = AddArmy(CArmy::kGarrison, nullptr);
  garrison.m_pDesignatedBase = &m_enemy;
  m_enemy.m_nEntrenchment = 30;

  CLandList landed;
  // The 25 men and 250 ammunition fill the marines and the garrison first, with 10 and 100 each.
  // The unattached army gets the remaining 5 and 50, although it comes first in the array.
  landed.Of(&m_infantry).m_nUsed = 25;
  OccupyByAllies(m_doc, m_enemy, landed, 250, {});
  EXPECT_TRUE(m_enemy.IsAllied());
  EXPECT_EQ(m_enemy.m_nEntrenchment, 0);
  EXPECT_EQ(occupiers.m_pBase, &m_enemy);
  EXPECT_EQ(garrison.m_pBase, &m_enemy) << "the front has moved on";
  EXPECT_EQ(Infantry(marines), 10);
  EXPECT_EQ(Infantry(garrison), 10);
  EXPECT_EQ(Infantry(occupiers), 5);
  EXPECT_EQ(marines.m_Used.GetAmount(kAmmunition), 100);
  EXPECT_EQ(garrison.m_Used.GetAmount(kAmmunition), 100);
  EXPECT_EQ(occupiers.m_Used.GetAmount(kAmmunition), 50);
}
