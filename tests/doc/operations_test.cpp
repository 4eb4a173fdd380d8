// Sightings, ports and fuel, terrain, states, and the beginning of a turn.
#include "combat/land/land_losses.h"
#include "combat/land/stragglers.h"
#include "data/forces/land.h"
#include "data/world/national.h"
#include "data/world/weather.h"
#include "doc/army_morale.h"
#include "doc/base_nation.h"
#include "doc/fleet_fuel.h"
#include "doc/garrisons.h"
#include "doc/load_fixes.h"
#include "doc/map_selection.h"
#include "doc/ports.h"
#include "doc/sightings.h"
#include "doc/terrain.h"
#include "doc/work/map_display_work.h"
#include "doc/work/sighting_work.h"
#include "doc/work/voyage_work.h"
#include "doc/world_of_bases.h"
#include "phases/phase_work.h"
#include "platform/check_flags.h"
#include "ui/question.h"

class OperationsTest : public WorldOfBases {
 protected:
  void SetUp() override {
    WorldOfBases::SetUp();
    // Heavy rain takes away detection, so the tests begin with clear weather and change it where
    // they need to.
    m_Doc.GetWeather().SetAllClear();
  }
};

// ---- sightings

TEST_F(OperationsTest, ForcesAreDetectedInsideTheOtherSidesRanges) {
  CBase& base = AddBase("base", {500, 300});
  CForce& near = AddForce({507, 300}, kSideAllies);  // 98 km
  CForce& far = AddForce({515, 300}, kSideAllies);   // 210 km
  CForce& squadron = AddForce({505, 300}, kSideAllies);
  // Only 70 km from the base, nearer than both fleets, but submerged: distance alone does not
  // reveal it.
  squadron.m_bFleet = squadron.m_bSurfaced = false;
  const auto detected = [&] { return std::vector<bool>{near.m_bDetected, far.m_bDetected, squadron.m_bDetected}; };

  UpdateForceDetection(m_Doc);
  EXPECT_EQ(detected(), (std::vector<bool>{true, false, false}));
  // A range of 300 km now takes in the fleet at 210 km, and the patrol against submarines finds
  // the submerged squadron.
  base.m_nPatrolRange = 300;
  base.m_nPatrolMode = kAntiSubmarinePatrol;
  UpdateForceDetection(m_Doc);
  EXPECT_EQ(detected(), (std::vector<bool>{true, true, true}));
  // Forces seen before are lost again: the update sets the flags anew and does not only add to
  // them.
  m_Doc.GetWeather().SetAllHeavyRain();
  UpdateForceDetection(m_Doc);
  EXPECT_EQ(detected(), (std::vector<bool>{false, false, false}));

  m_Doc.GetWeather().SetAllClear();
  UpdateForceDetection(m_Doc);
  // With true the two fleets are collected, with false the squadron. The list starts afresh with
  // each call, so the second leaves 1 and not 3.
  CollectDiscoveredEnemies(m_Doc, true);
  EXPECT_EQ(m_Doc.Work().m_pSightings->m_aDiscoveredEnemies.GetSize(), 2);
  CollectDiscoveredEnemies(m_Doc, false);
  EXPECT_EQ(m_Doc.Work().m_pSightings->m_aDiscoveredEnemies.GetSize(), 1) << "each is told once";
}

// Games were saved with boats whose squadron had been dissolved out there; squadrons on duty stay.
TEST_F(OperationsTest, BoatsLeftBeyondTheMapComeBackWhenAGameIsLoaded) {
  CBase& sea = m_Doc.AddOffMapBase();
  sea.m_bOffMap = true;
  sea.m_nBaseType = kPatrolSea;
  sea.m_ptPos = {1019, 287};
  CForce& boats = AddForce({-1, -1}, kSideJapan);
  boats.m_bFleet = false;
  // This squadron has its duty at the sea base and must keep its link, while the ship below lies
  // there without any squadron and is given a new one at the same position.
  boats.m_pLink = &sea;
  CClass& type = m_Doc.AddClass();
  CShip& left = m_Doc.AddShip();
  left.m_pClass = &type;
  left.m_pLocation = &sea;
  ApplyLoadFixes(m_Doc);
  EXPECT_EQ(boats.m_pLink, &sea);
  ASSERT_TRUE(left.m_pLocation && left.m_pLocation->IsForce());
  const CForce& back = *left.m_pLocation->AsForce();
  EXPECT_FALSE(back.m_bFleet);
  EXPECT_EQ(back.m_ptPos, sea.m_ptPos);
}

TEST_F(OperationsTest, AMovingForceSeesWhatItsOwnRangeCovers) {
  CForce& mover = AddForce({500, 300}, kSideJapan);
  CForce& enemy = AddForce({505, 300}, kSideAllies);
  mover.m_bMoving = true;
  // UpdateDetectionForCurrentForce takes its force from here, so this must be set before it is
  // called.
  m_Doc.Work().m_pVoyage->m_pCurrentForce = &mover;
  // The enemy is only 70 km away, yet the full update does not count what a force on the move
  // sees.
  UpdateForceDetection(m_Doc);
  EXPECT_FALSE(enemy.m_bDetected);
  UpdateDetectionForCurrentForce(m_Doc);
  EXPECT_TRUE(enemy.m_bDetected);
  EXPECT_EQ(m_Doc.Work().m_pSightings->m_aPatrol[0].GetListSize(), 0) << "the ranges of the side stay as they were";
}

// ---- ships and ports

TEST_F(OperationsTest, ShipsWithoutFuelSink) {
  CForce& force = AddForce({500, 300}, kSideJapan);
  force.m_strName = "第１艦隊";
  for (int i = 0; i < 11; ++i) AddShip(force, kSideJapan).m_nHeavyOil = 10;  // the use of a move
  AddShip(force, kSideJapan).m_nHeavyOil = 25;
  std::vector<std::string> told;
  // The comma keeps the text and then answers 1. The answerer outlives the test unless it is
  // replaced, so the old one is put back below.
  const CAnswerer old = SetAnswerer([&](const CQuestion& question) { return told.push_back(question.strText), 1; });
  // Eleven ships burn their last 10 and sink; the twelfth goes on with 15.
  EXPECT_FALSE(ConsumeForceFuel(m_Doc, force, true));
  EXPECT_EQ(m_Doc.GetShipCount(), 1);
  EXPECT_EQ(told.size(), 2u) << "ten lines, and one";
  EXPECT_FALSE(ConsumeForceFuel(m_Doc, force, false));
  // The last ship has run dry by now, and true tells the caller that the whole force is lost.
  EXPECT_TRUE(ConsumeForceFuel(m_Doc, force, true));
  SetAnswerer(old);
  EXPECT_EQ(m_Doc.GetShipCount(), 0);
  EXPECT_EQ(told.back(), "第１艦隊壊滅");
}

TEST_F(OperationsTest, AForceEntersPortWholeOrDissolves) {
  CBase& port = AddBase("port");
  for (const bool bDissolve : {false, true}) {
    CForce& force = AddForce({500, 310}, kSideJapan);
    force.m_nPatrolRadius = 100;
    CShip& ship = AddShip(force, kSideJapan);
    EnterPort(m_Doc, port, force, bDissolve);
    EXPECT_TRUE(ship.LiesAtBase(port));
    EXPECT_TRUE(ship.IsMoved());
    // The count is 1 after both rounds for different reasons: the first force stays together in
    // port, the second is dissolved and leaves its ship to the base.
    EXPECT_EQ(m_Doc.GetForceCount(), 1);
  }
  // The force of the first round, which came with a radius of 100: entering port ends its patrol.
  EXPECT_EQ(m_Doc.GetForce(0)->m_nPatrolRadius, 0);
  EXPECT_TRUE(port.m_bPortTraffic);
}

TEST_F(OperationsTest, TheWayOfASelectedForceIsShown) {
  CForce& force = AddForce({100, 100}, kSideJapan);
  CRute rute;
  rute.m_aPoints = {{100, 100}, {100, 120}};
  force.SetRute(rute);
  force.PrepareRouteMove();
  // The line is made when the point is selected, so each question selects the force anew after its
  // mode or side has changed.
  const auto hasLine = [&] { return SelectPoint(m_Doc, &force), m_Doc.Work().m_pMapDisplay->m_pRouteLine != nullptr; };
  force.m_nVoyageMode = kVoyageSpecialMission;
  EXPECT_FALSE(hasLine());
  force.m_nVoyageMode = kVoyageRute;
  EXPECT_TRUE(hasLine());
  force.m_nSide = kSideAllies;
  force.m_nVoyageMode = kVoyageLandingOut;
  EXPECT_FALSE(hasLine());
  // The flags are shared by the whole program, so this one must be cleared again before other
  // tests run.
  CheckFlags[CF_DATA_FREE] = true;
  EXPECT_TRUE(hasLine());
  CheckFlags[CF_DATA_FREE] = false;
  SelectPoint(m_Doc, &AddBase("base"));
  EXPECT_FALSE(m_Doc.Work().m_pMapDisplay->m_pRouteLine);
}

// ---- terrain and morale

TEST_F(OperationsTest, TerrainAndWeatherHinderWork) {
  CBase& base = AddBase("base", {50, 50});  // coldest in January
  base.m_nTerrain = 2;
  m_Doc.GetWeather().m_aStates.fill(kThickFog);
  m_Doc.GetSinarioHeader().m_nDate = TurnOf(1942, 4, 1);
  EXPECT_DOUBLE_EQ(GetLandMineDifficulty(m_Doc, base), 50);
  // The base, its ground and the fog stay the same; the January cold alone adds 20.
  m_Doc.GetSinarioHeader().m_nDate = TurnOf(1942, 1, 1);
  EXPECT_DOUBLE_EQ(GetLandMineDifficulty(m_Doc, base), 70);
  EXPECT_EQ(GetTerrainLevel(m_Doc, base), 5);
  EXPECT_EQ(GetTerrainLevel(m_Doc, base, true), 3);
  EXPECT_EQ(GetTerrainDefenceBonus(m_Doc, base), 40);

  const int nArea = CWeather::GetAreaAt(base.m_ptPos);
  m_Doc.GetWeather().SetMud(nArea, true);
  // Mud and frost are set together, so in the table below it is the terrain that decides which of
  // them counts.
  m_Doc.GetWeather().SetFrost(nArea, true);
  constexpr int kGround[kTerrainCount] = {0, 1, 0, 2, 0, 0};  // mud on wasteland, frozen wetland
  // The field of the base itself is the counter and ends at kTerrainCount, which is no terrain, so
  // it is set back after the loop.
  for (base.m_nTerrain = 0; base.m_nTerrain < kTerrainCount; ++base.m_nTerrain)
    EXPECT_EQ(GetGroundState(m_Doc, base), kGround[base.m_nTerrain]) << base.m_nTerrain;
  base.m_nTerrain = 2;

  // Each row has a level, its defence bonus and its bonus in land battle. The rows stand on both
  // sides of the steps: 4 gives nothing and 5 gives 5. From level 30 the first bonus stays at 30,
  // while the second still grows to 35 at level 50.
  constexpr int kLevels[][3] = {{4, 0, 0},    {5, 5, 5},    {9, 5, 5},   {10, 10, 10},
                                {30, 30, 25}, {49, 30, 30}, {50, 30, 35}};
  for (const auto& [nLevel, nFortification, nEntrenchment] : kLevels) {
    EXPECT_EQ(GetFortificationDefenceBonus(nLevel), nFortification) << nLevel;
    EXPECT_EQ(GetLandBattleFortificationBonus(nLevel), nEntrenchment) << nLevel;
  }

  CBase& neighbour = AddBase("neighbour");
  Join({&neighbour, &base});
  CLand truck;
  truck.m_nCrossCountry = 2;
  // Index 1 is the way to the next base in the joined list, here from neighbour to base. Class 4
  // doubles the factor of 27 that counts where no road is used, as from the fleet below.
  neighbour.m_nRoadClass[1] = 4;
  EXPECT_DOUBLE_EQ(GetLandTerrainFactor(m_Doc, truck, neighbour, base), 2 * 27.0);
  neighbour.m_nRoadClass[1] = kImpassableRoad;
  // A negative factor says that there is no way through; it must not be used as a number.
  EXPECT_LT(GetLandTerrainFactor(m_Doc, truck, neighbour, base), 0);
  EXPECT_DOUBLE_EQ(GetLandTerrainFactor(m_Doc, truck, AddForce({50, 60}, kSideJapan), base), 27);
}

TEST_F(OperationsTest, MoraleFollowsTheWar) {
  const CBase& japan = AddBase("japan");
  CBase& soviet = AddBase("soviet", {}, kSideAllies);
  soviet.m_nRegion = kRegionSoviet;
  EXPECT_EQ(GetArmyMoraleForDate(japan, TurnOf(1942, 6, 10)), 5);
  EXPECT_EQ(GetArmyMoraleForDate(japan, TurnOf(1942, 7, 1)), 4);
  EXPECT_EQ(GetArmyMoraleForDate(japan, TurnOf(1943, 12, 10)), 3);
  EXPECT_EQ(GetArmyMoraleForDate(soviet, TurnOf(1941, 12, 10)), 3);
  EXPECT_EQ(GetArmyMoraleForDate(soviet, TurnOf(1944, 7, 1)), 5);
  CForce& fleet = m_Doc.AddForce();
  fleet.m_nSide = kSideAllies;
  // A fleet has no region and goes by its side: 4, where the Soviet base has 5 on the same day.
  EXPECT_EQ(GetArmyMorale(fleet, TurnOf(1944, 7, 1)), 4);
}

// ---- states

TEST_F(OperationsTest, BasesFollowTheFateOfTheirState) {
  CBase& singapore = AddBase("ｼﾝｶﾞﾎﾟｰﾙ");
  for (int i = 0; i < kNationCount; ++i) m_Doc.AddNational().m_nState = kNeutralNation;
  singapore.m_nRegion = kRegionMalaya;
  singapore.m_nCitySize = 4;
  EXPECT_EQ(GetRequiredGarrison(m_Doc, singapore), 240);
  EXPECT_EQ(GetBaseNation(m_Doc, singapore), m_Doc.GetNational(kNationMalaya));
  // A state that is not founded cannot own the base, so it falls to Britain.
  m_Doc.GetNational(kNationMalaya)->m_nState = kNotFounded;
  EXPECT_EQ(GetBaseNation(m_Doc, singapore), m_Doc.GetNational(kNationBritain));
  singapore.m_nRegion = kRegionJapan;
  // In the home region no garrison is asked for, which -1 tells apart from a garrison of 0.
  EXPECT_EQ(GetRequiredGarrison(m_Doc, singapore), -1);
}

// ---- the turn

TEST_F(OperationsTest, ATurnStartsAnew) {
  CBase& base = AddBase("base");
  base.m_nPatrolRange = 100;
  CForce& force = AddForce({1, 1}, kSideJapan);
  force.m_bSeaOperationDone = true;
  CShip& ship = AddShip(force, kSideJapan);
  ship.SetMoved();
  CNational& usa = m_Doc.AddNational();
  usa.m_nState = kAlliedPower;
  usa.m_nCivilLevel = 90;
  usa.m_nWarStartTurn = 100;
  // The sixteenth turn since the war of this nation began at 100; its civil level rises by one,
  // from 90 to 91.
  m_Doc.GetSinarioHeader().m_nDate = 116;
  StartTurn(m_Doc);
  EXPECT_EQ(m_Doc.GetSinarioHeader().m_nJapaneseCommands, 200);
  EXPECT_EQ(base.m_nPatrolRange, 0);
  EXPECT_FALSE(force.m_bSeaOperationDone);
  EXPECT_TRUE(ship.IsNotMoved());
  EXPECT_EQ(usa.m_nCivilLevel, 91);
}
