// The land war, step by step: replacements and railway builders on their way, the theatre of the offensive, and what is
// landed on first.
#include "ai/land_war.h"

#include <gmock/gmock.h>

#include "ai/offensive_targets.h"
#include "ai/replacements.h"
#include "ai/theatre.h"
#include "airland/campaign_fixture.h"
#include "allies/reform_force.h"
#include "allies/theatre_loss.h"
#include "data/forces/army_array.h"
#include "data/forces/army_rute.h"
#include "data/forces/fix_land.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "data/world/weather.h"
#include "doc/stage.h"

using testing::ElementsAre;

namespace {

// A way from 昆明 to 広東: the first three bases have a railway, the rest a road.
class LandWar : public CCampaignTest {
 protected:
  // The body runs after the default member initializers, so m_rute, m_table and m_parent already
  // exist here, while m_bases is still empty.
  LandWar() : m_infantry(AddLand("歩兵")), m_gun(AddLand("野砲", CLand::kGuns)) {
    m_infantry.m_bInfantry = true;
    m_infantry.m_nNationality = m_gun.m_nNationality = kAlliedForces;
    m_gun.m_bEngineers = true;  // so that the tables ask for it
    // The nations have to be in the document before GetNational can look one up for the route.
    for (int i = 0; i < kNationCount; ++i) m_doc.AddNational().m_nState = kAlliedPower;
    m_rute.m_pNation = m_doc.GetNational(kNationChina);
    for (const char* psz : {"昆明", "貴陽", "桂林", "衡陽", "広東"}) {
      CBase& base = AddBase(psz, kSideAllies);
      base.m_nLandArea = kSmallArea;  // 1,000 units
      m_rute.AppendBase(&base);
      // Each base gets an empty unattached force, which Unattached() dereferences without a null
      // check.
      AddArmy(CArmy::kUnattached, &base);
      // The size is read before the push, so 1 and 2 are the second and third base: trains join
      // 0-1 and 1-2, and beyond index 2 there is only road.
      if (m_bases.size() == 1 || m_bases.size() == 2) {
        CTrain& train = m_doc.AddTrain();
        train.m_pEndA = m_bases.back();
        train.m_pEndB = &base;
      }
      m_bases.push_back(&base);
    }
    // The full strength that the tests reckon with: 400 infantry, 10 engineers and 100 ammunition.
    m_table.m_aStages[0].m_aRoles[kInfantryRole] = 400;
    m_table.m_aStages[0].m_aRoles[kEngineerRole] = 10;
    m_table.m_aStages[0].m_Materials.SetAmount(kAmmunition, 100);
    m_parent.m_pRute = &m_rute;
    m_parent.m_pFixLand = &m_table;
  }

  // With nInfantry 0 the land list is left untouched, so the force starts without an infantry
  // entry.
  CArmy& AddArmy(int nType, CBase* pBase, int nInfantry = 0) {
    CArmy& army = m_doc.AddArmy();
    army.m_nType = nType;
    army.m_pBase = pBase;
    if (nInfantry) army.m_LandList.Of(&m_infantry).m_nReady = nInfantry;
    return army;
  }
  CArmy& Unattached(int i) { return *m_doc.GetArmyArray().FindUnattachedAt(m_bases[i]); }
  // Searches the army array afresh instead of following a pointer, so it can still be asked once
  // the replacement force may be gone.
  bool IsReplacementOnItsWay() {
    const CArmyArray& armies = m_doc.GetArmyArray();
    return std::any_of(armies.begin(), armies.end(),
                       [&](const CArmy* p) { return p->IsReplacementForce() && p->m_pReplenished == &m_parent; });
  }
  int Infantry(const CArmy& army) { return army.m_LandList.GetInfantryCount(kBoth); }
  CArmy& AddReplacement(int nAt, int nInfantry) {
    CArmy& army = AddArmy(CArmy::kReplacement, m_bases[nAt], nInfantry);
    army.m_pReplenished = &m_parent;
    return army;
  }

  std::vector<CBase*> m_bases;
  CLand &m_infantry, &m_gun;
  CArmyRute& m_rute = m_doc.AddArmyRute();
  CFixLand& m_table = m_doc.AddFixLand();
  // AddArmy is called here during construction. That works because m_doc belongs to the base class
  // and no infantry is asked for; m_infantry is declared earlier in any case.
  CArmy& m_parent = AddArmy(CArmy::kMobile, nullptr);
  CStage m_stage;
};

TEST_F(LandWar, TheNeediestGetsReplacementsFromTheReserve) {
  m_parent.m_pBase = m_bases[3];
  m_rute.m_pNation->m_Stock.SetCategoryCount(kInfantryRole, 150);
  // Ammunition is at the table's 100 already, so what the parent lacks is men: it has none of its
  // 400, and the reserve can give only 150.
  m_parent.m_Ready.SetAmount(kAmmunition, 100);
  CArmy* const pArmy = FormReplacement(m_doc);
  ASSERT_TRUE(pArmy);
  EXPECT_EQ(Infantry(*pArmy), 150);
  EXPECT_EQ(m_rute.m_pNation->m_Stock.GetCategoryCount(kInfantryRole), 0);
  EXPECT_FALSE(FormReplacement(m_doc)) << "one is on its way";

  MarchReplacement(m_doc, *pArmy);  // by train as far as it goes
  EXPECT_EQ(pArmy->m_pBase, m_bases[2]);
  EXPECT_FALSE(FindIdleReplacement(m_doc));
  // A force that has marched does not count as idle until RestoreAll, so one command cannot move
  // it twice.
  m_doc.GetArmyArray().RestoreAll();
  ASSERT_EQ(FindIdleReplacement(m_doc), pArmy);
  // This second march covers the road from index 2 to 3 and merges the men into the parent. From
  // here on the checks read the parent and the array, not pArmy.
  MarchReplacement(m_doc, *pArmy);
  EXPECT_EQ(Infantry(m_parent), 150);
  EXPECT_FALSE(IsReplacementOnItsWay());
}

// The others march on: nobody waits for a place that never comes.
TEST_F(LandWar, WhoFindsNoRoomStaysBehind) {
  m_parent.m_pBase = m_bases[4];
  // The base holds 1,000, so 900 men leave room for 100 of the 300 who come.
  AddArmy(CArmy::kGarrison, m_bases[3], 900);
  CArmy& army = AddReplacement(2, 300);
  army.m_LandList.Of(&m_gun).m_nReady = 5;
  MarchReplacement(m_doc, army);
  EXPECT_EQ(army.m_pBase, m_bases[3]);
  EXPECT_LE(Infantry(army), 100);
  EXPECT_GE(Infantry(army), 95);
  EXPECT_EQ(army.m_LandList.FindListItem(&m_gun), -1) << "guns without horses don't take the road";
  // Nobody gets lost: those who did not fit, about 200, are now in the unattached force at the
  // base they left.
  EXPECT_EQ(Infantry(army) + Infantry(Unattached(2)), 300);
}

TEST_F(LandWar, ReplacementsTakeAlongWhatLiesOnTheirWayAndFollowAParentWhoWithdrew) {
  // The parent stands behind the replacements, so they march down the route, from index 3 to 2.
  m_parent.m_pBase = m_bases[1];
  Unattached(3).m_LandList.Of(&m_infantry).m_nReady = 40;
  CArmy& army = AddReplacement(3, 10);
  MarchReplacement(m_doc, army);
  EXPECT_EQ(army.m_pBase, m_bases[2]);
  // Their own 10 and the 40 who lay unattached at index 3.
  EXPECT_EQ(Infantry(army), 50);
  army.m_LandList.RemoveAll();
  ReformForce(m_doc);
  EXPECT_FALSE(IsReplacementOnItsWay()) << "nobody is left to march";
}

// Or each command would take its men from the reserve again.
TEST_F(LandWar, RailwayBuildersWaitForRoomBeyondTheMap) {
  CBase& home = m_doc.AddOffMapBase();
  home.m_nSide = kSideAllies;
  m_bases[0]->m_pLinkedBase = &home;
  // These two are neighbours without a train between them, the first gap in the railway along the
  // route.
  m_bases[2]->m_pAdjacentBase[0] = m_bases[3];
  CNational& britain = *m_doc.GetNational(kNationBritain);
  m_rute.m_pNation = &britain;
  britain.m_Stock.SetCategoryCount(kInfantryRole, 1000);
  britain.m_Stock.SetCategoryCount(kEngineerRole, 1000);
  CArmy& builders = AddArmy(CArmy::kBritishRailway, nullptr);
  builders.m_pFixLand = &m_table;
  // Room for 100 is too little for the unit's 400 infantry and 10 engineers. Only this garrison is
  // kept by name, as it is cleared later to open the way.
  CArmy& garrison = AddArmy(CArmy::kGarrison, m_bases[0], 900);
  for (int i = 1; i < 3; ++i) AddArmy(CArmy::kGarrison, m_bases[i], 900);
  EXPECT_FALSE(SendRailwayUnit(m_doc, m_stage).empty());
  EXPECT_EQ(builders.m_pBase, &home);
  ReformForce(m_doc);
  EXPECT_TRUE(SendRailwayUnit(m_doc, m_stage).empty());
  // 1,000 less one draft of 400; a second draft would have left 200.
  EXPECT_EQ(britain.m_Stock.GetCategoryCount(kInfantryRole), 600);

  garrison.m_LandList.RemoveAll();
  m_doc.GetArmyArray().RestoreAll();
  EXPECT_FALSE(MarchOn(m_doc, m_stage).empty());
  EXPECT_EQ(builders.m_pBase, m_bases[0]);
}

// Their parent's base may be full. Sent nevertheless, they would fill up all bases behind it, command after command.
TEST_F(LandWar, OnlyThoseSetOutForWhomThereIsRoom) {
  CWeaponReserve& reserve = m_rute.m_pNation->m_Stock;
  m_parent.m_pBase = m_bases[3];
  m_parent.m_Ready.SetAmount(kAmmunition, 100);
  reserve.SetCategoryCount(kInfantryRole, 150);
  // Fills the parent's base to its limit of 1,000, so nobody may set out and the reserve must stay
  // at 150.
  CArmy& garrison = AddArmy(CArmy::kGarrison, m_bases[3], 1000);
  EXPECT_EQ(SendReplacements(m_doc, m_stage), "");
  EXPECT_EQ(reserve.GetCategoryCount(kInfantryRole), 150);
  garrison.m_LandList.Of(&m_infantry).m_nReady = 900;
  EXPECT_NE(SendReplacements(m_doc, m_stage), "");
  // The room decides, not the need: the parent lacks 400 and the reserve has 150, but only 100 fit
  // in, which leaves 50.
  EXPECT_EQ(reserve.GetCategoryCount(kInfantryRole), 50);
}

// ---- where the offensive stands

TEST_F(LandWar, TheOffensiveGoesHomeBetweenTwoTheatres) {
  CSinarioHeader& header = m_doc.GetSinarioHeader();
  header.m_nStartTurn = TurnOf(1942, 5, 1);
  header.m_nDate = TurnOf(1942, 8, 1);
  CBase& america = m_doc.AddOffMapBase();
  america.m_bOffMap = true;
  america.m_nSide = kSideAllies;
  for (int i = 0; i < 2; ++i) {
    CBase& centre = *m_bases[i];
    centre.m_bSectorCentre = true;
    centre.m_nSector = i;
    centre.AddFirstClassSectorBase(&AddBase("島", kSideJapan));
    // 200 men are exactly half of the table's 400, just enough for the centre to count as held;
    // the end of the test takes one away.
    CArmy& marines = AddArmy(CArmy::kMarine, &centre, 200);
    marines.m_pFixLand = &m_table;
  }
  const auto decide = [&] {
    // Makes the decision due now. DecideTheatre then sets the next one 9 to 11 turns ahead, which
    // is why a direct call after this returns false.
    header.m_nTheatreDecisionTurn = header.m_nDate;
    EXPECT_TRUE(DecideTheatre(m_doc));
    const int nTurns = header.m_nTheatreDecisionTurn - header.m_nDate;
    EXPECT_TRUE(nTurns >= 9 && nTurns <= 11) << nTurns;
    return header.m_pTheatreCentre;
  };
  EXPECT_EQ(decide(), m_bases[0]);
  // With its only island taken, the first sector has no target left. The second still has one, yet
  // the offensive must first return to the off-map base.
  m_bases[0]->m_aFirstClassBases[0]->m_nSide = kSideAllies;
  EXPECT_EQ(decide(), &america);
  m_bases[1]->m_nSector = 8;
  header.m_nDate = TurnOf(1942, 12, 1);
  EXPECT_EQ(decide(), &america) << "not to the Kuriles in winter";
  header.m_nDate = TurnOf(1943, 4, 1);
  EXPECT_EQ(decide(), m_bases[1]);
  EXPECT_FALSE(DecideTheatre(m_doc)) << "not yet";

  // One man below half: 199 * 2 = 398 is less than 400. CheckTheatreCentre reacts at once, without
  // waiting for the next decision turn.
  m_doc.GetArmyArray().FindMarineAt(m_bases[1])->m_LandList.Of(&m_infantry).m_nReady = 199;
  CheckTheatreCentre(m_doc);
  EXPECT_EQ(header.m_pTheatreCentre, &america);
  EXPECT_EQ(decide(), &america) << "nobody holds it";
}

TEST_F(LandWar, LandingsTakeTheIslandsBeforeTheHomeland) {
  CBase &near = AddBase("近"), &far = AddBase("遠"), &centre = AddBase("中心"), &home = AddBase("静岡");
  // The homeland base gets no Pacific region, which sets it apart from the three islands.
  for (CBase* p : {&near, &far, &centre}) p->m_nRegion = kRegionPacific1;
  centre.m_bSectorCentre = true;
  centre.AddFirstClassSectorBase(&near);
  centre.AddSecondClassSectorBase(&far);
  CBaseArray candidates;
  // Added in exactly the reverse of the expected order, so the result can only come from the
  // ranking and not from the order in the array.
  for (CBase* p : {&home, &centre, &far, &near}) candidates.Add(p);
  std::vector<std::string> aChosen;
  // Each choice is removed before the next call, so the loop lists the full ranking and ends when
  // no candidate is left: first-class base, second-class base, the centre itself, then the
  // homeland.
  while (CBase* p = ChooseLandingTarget(m_doc, candidates, kNearBasesFirst)) {
    aChosen.push_back(p->m_strName);
    candidates.Remove(p);
  }
  EXPECT_THAT(aChosen, ElementsAre("近", "遠", "中心", "静岡"));
}

}  // namespace
