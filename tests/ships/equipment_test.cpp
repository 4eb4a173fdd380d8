// Hulls, chassis, engines, technologies, totals and the Allied building schedule.
#include "data/forces/allied_ship_schedule.h"
#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/forces/ship_total.h"
#include "data/forces/technology.h"
#include "data/world/days.h"
#include "data/world/material.h"
#include "data/world/raid_damage_info.h"
#include "doc/links.h"
#include "fixtures/stored_form.h"
#include "fleet_fixture.h"

// Checks the small rules of equipment and bookkeeping: loading of older files, size classes,
// stocks, technology factors, weapon names, ship totals, the Allied building schedule and the
// report of a raid. Tests that need no campaign build their objects directly, while those with
// classes, ships or engines take them from the document of CFleetTest. Storage is tested by
// turning an object into bytes, often marking these with an older version, and loading them into a
// fresh object. Fields which that version did not have must then show their defaults, not the
// values that were stored.
TEST(Equipment, OlderFilesGetDefaults) {
  CBody body;
  body.m_strName = "大和";
  body.m_nSize = 12000;
  CBody oldBody;
  Load(oldBody, AsVersion(Store(body), 1));
  EXPECT_EQ(oldBody.m_nSize, 12000);
  EXPECT_EQ(oldBody.m_strName, "");

  CChassis chassis;
  chassis.m_bPermitted = false;
  chassis.m_bStopped = true;
  chassis.m_nProduced = 5;
  CChassis oldChassis;
  Load(oldChassis, AsVersion(Store(chassis), 1));
  EXPECT_TRUE(oldChassis.m_bPermitted);
  EXPECT_FALSE(oldChassis.m_bStopped);
  EXPECT_EQ(oldChassis.m_nProduced, 0);

  CEngine engine;
  engine.m_bFatalFlaw = engine.m_bReadyMessage = engine.m_bStopped = true;
  engine.m_nTotalProduced = 5;
  CEngine oldEngine;
  Load(oldEngine, AsVersion(Store(engine), 2));
  EXPECT_TRUE(oldEngine.m_bFatalFlaw);
  EXPECT_FALSE(oldEngine.m_bReadyMessage);
  EXPECT_FALSE(oldEngine.m_bStopped);
  EXPECT_EQ(oldEngine.m_nTotalProduced, 0);

  CTechnology technology;
  technology.m_nEffect = kEffectTorpedoPower;
  CTechnology oldTechnology;
  Load(oldTechnology, AsVersion(Store(technology), 3));
  EXPECT_EQ(oldTechnology.m_nEffect, kEffectTorpedoPower);
  EXPECT_EQ(oldTechnology.m_dValue, 1.0);
}

// The sizes lie on both sides of each limit: 12000 is already large and 2000 already medium. The
// build rate halves from class to class.
TEST(Equipment, HullsHaveThreeSizes) {
  const int cases[][3] = {
      {12000, kBodyLarge, 600}, {11999, kBodyMedium, 300}, {2000, kBodyMedium, 300}, {1999, kBodySmall, 150}};
  for (const auto& [nSize, nClass, nRate] : cases) {
    CBody body;
    body.m_nSize = nSize;
    EXPECT_EQ(body.GetSizeClass(), nClass);
    EXPECT_EQ(body.GetBuildRate(), nRate);
  }
}

TEST(Equipment, StocksStopAtUnlimited) {
  CEngine engine;
  engine.m_nStock = 999990;
  engine.AddStock(20);
  // The sum would be 1000010, so the stock stops at its upper limit.
  EXPECT_EQ(engine.m_nStock, 999999);
  engine.AddProducedThisTurn(3);
  engine.AddProducedThisTurn(-1);
  engine.AddProducedThisTurn(4);
  // The -1 is a mark and not an amount: it replaces the 3 counted so far, and the 4 added later
  // does not change it. Plain adding would give 6.
  EXPECT_EQ(engine.m_nProducedThisTurn, -1);
  // The factor falls in steps as completion rises, and 64 and 65 lie on both sides of one step.
  for (const auto& [nCompletion, dFactor] : {std::pair(64, 4.0), std::pair(65, 3.5), std::pair(95, 1.1)}) {
    engine.m_nCompletion = nCompletion;
    EXPECT_EQ(engine.GetCompletionFactor(), dFactor);
  }
}

TEST_F(CFleetTest, ProductionPatternsNameWhatTheyBuild) {
  for (const char* pszName : {"栄", "誉"}) doc.AddEngine().m_strName = pszName;
  CEngineProductPattern pattern;
  pattern.Add(doc.GetEngine(1), CEngineProductPattern::kMaximum);
  pattern.Add(doc.GetEngine(0), 12);
  // The lines follow the order in which the engines were added, not their order in the document,
  // and kMaximum appears as a word instead of a number.
  EXPECT_EQ(pattern.GetText(), "誉       最大\n  栄         12");

  CEngineProductPattern loaded;
  // The pattern refers to engines of the document, so loading needs the document to find them
  // again.
  Reload(doc, pattern, loaded);
  EXPECT_EQ(loaded.GetText(), pattern.GetText());
  // Each number takes four bytes, lowest first. After the first two numbers come 1 and -1 for
  // GetEngine(1) at kMaximum, then 0 and 12 for GetEngine(0). A change to this layout would make
  // stored patterns unreadable.
  const CBytes expected = {1, 0, 0, 0, 2, 0, 0, 0, 1, 0, 0, 0, 255, 255, 255, 255, 0, 0, 0, 0, 12, 0, 0, 0};
  EXPECT_EQ(Store(pattern), expected) << "the number of each engine and how many";
}

TEST(Equipment, FinishedTechnologiesMultiply) {
  CTechnologyArray technologies;
  // Returns the new technology, so that a case can still change its side; the others keep the
  // default side.
  const auto add = [&](ETechnologyEffect effect, double dValue, int nState) -> CTechnology& {
    CTechnology& technology = technologies.AddNew();
    technology.m_nEffect = effect;
    technology.m_dValue = dValue;
    technology.m_nState = nState;
    return technology;
  };
  add(kEffectSubmarineDetection, 1.5, kTechnologyFinished);
  add(kEffectSubmarineDetection, 0.8, kTechnologyFinished);
  add(kEffectSubmarineDetection, 3.0, kTechnologyInDevelopment);
  add(kEffectNightSight, 1.2, kTechnologyFinished);
  add(kEffectSearchlight, 2.0, kTechnologyFinished).m_nSide = 1;
  // Raising takes only finished factors above 1, and lowering only those below 1. The 3.0 is still
  // in development and counts for neither; otherwise this would be 4.5.
  EXPECT_DOUBLE_EQ(technologies.GetFactor(0, kEffectSubmarineDetection, CTechnologyArray::kRaising), 1.5);
  EXPECT_DOUBLE_EQ(technologies.GetFactor(0, kEffectSubmarineDetection, CTechnologyArray::kLowering), 0.8);
  // A side without a matching technology gets 1.0, which leaves a product unchanged.
  EXPECT_DOUBLE_EQ(technologies.GetFactor(1, kEffectSubmarineDetection, CTechnologyArray::kRaising), 1.0);
  EXPECT_DOUBLE_EQ(technologies.GetFactor(0, kEffectNightSight), 1.2);
  EXPECT_DOUBLE_EQ(technologies.GetFactor(1, kEffectSearchlight), 2.0);
}

TEST(Equipment, TechnologiesTellTheirEffect) {
  CTechnology technology;
  technology.m_nEffect = kEffectTorpedoPower;
  technology.m_dValue = 2.9;
  // Until a value type is set, the text names the effect without its value.
  EXPECT_EQ(technology.GetEffectText(), "魚雷破壊力");
  technology.m_nValueType = CTechnology::kValueAdds;
  // An added value is shown as a whole number with its fraction cut off, so 2.9 becomes 2; as a
  // multiplier it keeps its decimal.
  EXPECT_EQ(technology.GetEffectText(), "魚雷破壊力 +2");
  technology.m_nValueType = CTechnology::kValueMultiplies;
  EXPECT_EQ(technology.GetEffectText(), "魚雷破壊力 2.9倍");
}

TEST(Equipment, EveryWeaponStandsUnderAFireGroup) {
  // High-angle guns fire with the ordinary guns of their calibre, and bow tubes and midget
  // torpedoes with deck tubes. A weapon that leads its group, like the 12 cm gun, is its own
  // group.
  const int cases[][2] = {{kHighAngleGun12, kGun12}, {kHighAngleGun7, kGun7},       {kGun12, kGun12},
                          {kBowTube61, kDeckTube61}, {kMidgetTorpedo, kDeckTube46}, {kDepthCharge, kDepthCharge}};
  for (const auto& [nWeapon, nGroup] : cases) EXPECT_EQ(GetFireGroup(nWeapon), nGroup);
  EXPECT_EQ(GetWeaponShortName(29), "15㎝HL");
  EXPECT_EQ(GetShellName(2), "51㎝砲弾");
  EXPECT_EQ(GetShellName(kSternTube53), "53㎝魚雷");
  EXPECT_EQ(ConcentrationCount(12), 30);
  // The automatic setting is no index into the counts, yet it must still give a usable number.
  EXPECT_EQ(ConcentrationCount(kAutoConcentration), 1);
}

// ---- ship totals

TEST_F(CFleetTest, TotalsCountBySchemes) {
  CClass& submarineClass = AddClass(kSubmarine);
  submarineClass.m_nSubmergedSpeed = 8;
  CClass &destroyer = AddClass(kDestroyer), &minesweeper = AddClass(kMinesweeper);
  destroyer.m_aWeapons[1] = {kDeckTube61, 8, 1};
  minesweeper.m_aWeapons[1] = {kDepthCharge, 2, 6};
  minesweeper.m_nSurfaceSpeed = 20;
  CShipArray ships;
  // The order matters below: ships[2] is the minesweeper, and the carrier, which cannot dive,
  // comes last.
  for (CClass* p : {&destroyer, &submarineClass, &minesweeper, &AddClass(kAuxiliaryCarrier)}) ships.Add(&AddShip(*p));
  CShipTotal total;
  total.AddShipsDetailed(ships);
  // Destroyer and minesweeper share the second category, so the four numbers add up to the four
  // ships.
  EXPECT_EQ(total.m_aCategories, (std::array{0, 2, 1, 1}));
  EXPECT_EQ(total.m_aCounters[kPortCarriers], 1);
  EXPECT_EQ(total.m_aCounters[kPortSmallWarships], 2);  // the minesweeper among them
  EXPECT_EQ(total.m_aCounters[kPortMinesweepers], 1);
  EXPECT_EQ(total.m_aCounters[kPortSubmarines], 1);
  // The fixture gives each class 20 guns in its first slot, so 4 x 20. Tubes and depth charge
  // throwers are kept out of this sum.
  EXPECT_EQ(total.m_nGuns, 80);
  EXPECT_EQ(total.m_nTorpedoTubes, 8);
  EXPECT_EQ(total.m_nDepthChargeThrowers, 2);
  EXPECT_EQ(total.m_nSurfaceSpeed, 20) << "that of the slowest";
  EXPECT_EQ(total.m_nSubmergedSpeed, 0);  // the last ship cannot dive
  EXPECT_EQ(total.m_nRange, 40600);

  CShipTotal one;
  one.CountClassDetailed(*ships[2]->m_pClass);
  // Counted by its class alone, the minesweeper is not also a small warship, unlike in
  // AddShipsDetailed above. Whoever merges the two ways of counting changes one of these results.
  EXPECT_EQ(one.m_aCounters[kPortSmallWarships], 0);
  EXPECT_EQ(one.m_aCounters[kPortMinesweepers], 1);

  CShipTotal loaded;
  Load(loaded, Store(total));
  EXPECT_EQ(loaded, total);
  Load(loaded, AsVersion(Store(total), 1));
  // Version 1 has no steps, so they stay 0, while the groups are already read from it.
  EXPECT_EQ(loaded.m_nSteps, 0);
  EXPECT_EQ(loaded.m_aGroups, total.m_aGroups);

  CShipTotal rest = total;
  rest.Subtract(total);
  // Subtracting a total from itself must leave nothing, and the range must go too, although it is
  // not a sum.
  EXPECT_EQ(rest.GetShipCount() + rest.m_nRange + rest.m_nSteps, 0);
}

// ---- the Allied schedule

TEST_F(CFleetTest, AnEarlyWarBringsShipsForward) {
  // A war that starts 50 turns early brings completions forward by 50, but not below the 20 turns
  // the ship takes to build. So kWar + 21 becomes kWar - 29, which is kNow + 21, while kNow + 21
  // is held at kNow + 20. A ship due even sooner keeps its turn and is not delayed.
  constexpr int kWar = TurnOf(1941, 12, 3);
  constexpr int kNow = kWar - 50;
  CClass& shipClass = AddClass(kDestroyer);
  shipClass.m_nBuildSize = 100;  // 20 turns
  struct {
    int nCompletion, nShifted;
  } cases[] = {{kWar + 21, kWar - 29},
               {kWar + 20, kNow + 20},
               {kNow + 21, kNow + 20},
               {kNow + 20, kNow + 20},
               {kNow + 5, kNow + 5}};
  for (const auto& c : cases) {
    CCPUShipProductArray schedule;
    schedule.AddNew().m_pClass = &shipClass;
    schedule.AddNew();  // without a class
    schedule[0]->m_nCompletion = schedule[1]->m_nCompletion = c.nCompletion;
    // A war that starts on the expected turn shifts nothing.
    schedule.ShiftToWarStart(kWar);
    EXPECT_EQ(schedule[0]->m_nCompletion, c.nCompletion);
    schedule.ShiftToWarStart(kNow);
    EXPECT_EQ(schedule[0]->m_nCompletion, c.nShifted);
    // An entry without a class has no building time to measure by, so it is left alone.
    EXPECT_EQ(schedule[1]->m_nCompletion, c.nCompletion);
  }
}

// ---- raid results

TEST_F(CFleetTest, RaidResultsTellWhatWasLost) {
  CBombingCannonInfo result;
  // A raid without results gives no lines at all, not even a heading.
  EXPECT_TRUE(result.GetLines(12, -1).empty());
  for (CShip* p : AddShips(2, AddClass(kDestroyer))) result.AddSunkShip(*p);
  result.AddSunkShip(AddShip(AddClass(kTransport)));
  using Lines = std::vector<std::string>;
  // Sunk ships are grouped by kind, the two destroyers as small ships and the transport as a
  // merchantman. The first argument selects the heading: 12 reports a success here, 22 a loss.
  EXPECT_EQ(result.GetLines(12, -1), (Lines{"      戦果：", " 小型艦  2隻 商船  1隻"}));
  EXPECT_EQ(result.GetLines(22, -1), (Lines{"      損害：", "       小型艦  2隻 商船  1隻"}));

  CBombingCannonInfo drops;
  drops.AddAirfieldDrop(3);
  drops.AddProductionDrop(7);
  // Even empty material losses take a line of their own, the blank one between the two drops.
  drops.AddMaterialLosses(CMaterial());
  EXPECT_EQ(drops.GetLines(18, kShipyard), (Lines{"       飛行場3低下", "      ", "       造船所生産力7低下"}));
  CBombingCannonInfo loaded;
  Load(loaded, Store(drops));
  // The kind of plant comes from the second argument; with -1 the loaded result gives the same
  // figures and names no plant.
  EXPECT_EQ(loaded.GetLines(18, -1), (Lines{"       飛行場3低下", "      ", "       生産力7低下"}));
}
