#include "data/world/sinario_header.h"

#include "data/forces/force.h"
#include "data/world/carry.h"
#include "data/world/europe.h"
#include "data/world/national.h"
#include "world_fixture.h"

namespace {

class CHeaderTest : public CWorldTest {
 protected:
  CHeaderTest() {
    for (int i = 0; i < kNationCount; ++i) m_Doc.AddNational().m_nState = kNeutralNation;
  }

  int CheckEurope(int nTurn) {
    m_Header.m_nDate = nTurn;
    return m_Header.CheckEuropeanEvent(m_Doc);
  }

  CSinarioHeader m_Header;
};

}  // namespace

TEST_F(CHeaderTest, CountersOfTheComputerSide) {
  m_Header.m_nAlliedFleetNumber = 99;
  EXPECT_EQ(m_Header.NextAlliedFleetNumber(), 99);
  EXPECT_EQ(m_Header.NextAlliedFleetNumber(), 1);

  for (int i = 0; i < 19; ++i) m_Header.CountAlliedSubmarineSunk();
  EXPECT_EQ(m_Header.m_nSubmarineGroupSize, 0);
  m_Header.CountAlliedSubmarineSunk();
  EXPECT_EQ(m_Header.m_nSubmarineGroupSize, 1);
  for (int i = 0; i < 400; ++i) m_Header.CountAlliedSubmarineSunk();
  EXPECT_EQ(m_Header.m_nSubmarineGroupSize, 10);

  for (int i = 0; i < 9; ++i) m_Header.CountUsTorpedoDud();
  EXPECT_EQ(m_Header.GetUsTorpedoDudPercent(), 30);
  m_Header.CountUsTorpedoDud();
  EXPECT_EQ(m_Header.GetUsTorpedoDudPercent(), 25);
  for (int i = 0; i < 99; ++i) m_Header.CountUsTorpedoDud();
  EXPECT_EQ(m_Header.GetUsTorpedoDudPercent(), 10);
}

TEST_F(CHeaderTest, AircrewsGainAndLoseSkill) {
  m_Header.m_nCrewSkill[0] = 20;
  EXPECT_EQ(m_Header.ReduceAircrewSkill(0, 30), 19);
  EXPECT_EQ(m_Header.m_nCrewSkill[0], 1);
  const struct {
    int nSkill;
    double fFactor;
  } kCases[] = {{1, 0.6}, {10, 0.6}, {11, 0.7}, {60, 1.0}, {100, 1.4}, {0, 0.6}};
  for (const auto& c : kCases) {
    m_Header.m_nCrewSkill[0] = c.nSkill;
    EXPECT_DOUBLE_EQ(m_Header.GetAircrewFactor(0), c.fFactor);
  }
  m_Header.m_nCrewSkill[0] = 99;
  EXPECT_EQ(m_Header.TrainAircrew(0), 100);
}

TEST_F(CHeaderTest, RecentBasesKeepTheLastThree) {
  std::vector<CBase*> bases;
  for (const char* pszName : {"Ａ", "Ｂ", "Ｃ", "Ｄ"}) bases.push_back(&AddBase(pszName));
  auto visit = [&](int i) {
    CForce force;
    force.m_pDestination = bases[i];
    m_Header.NoteRecentBase(force);
    std::string names;
    for (const CBase* pBase : m_Header.m_aRecentBases) names += pBase ? pBase->m_strName : "－";
    return names;
  };
  EXPECT_EQ(visit(0), "Ａ－－");
  visit(1);
  EXPECT_EQ(visit(0), "ＢＡ－");
  EXPECT_EQ(visit(2), "ＢＡＣ");
  EXPECT_EQ(visit(3), "ＡＣＤ");
}

TEST_F(CHeaderTest, ALostBaseEndsItsRailways) {
  CBase& a = AddBase("Ａ");
  CBase& b = AddBase("Ｂ");
  CBase& c = AddBase("Ｃ");
  for (CBase* p : {&a, &b, &c}) p->m_nEngineerMission = kLayRailway;
  m_Header.SetRailwayLaying(1, &a, &b);
  m_Header.SetRailwayLaying(2, &b, &c);
  m_Header.m_RailwayLaying[1].m_nProgress = 40;
  EXPECT_EQ(m_Header.FindRailwayLaying(&b, &a), 1);
  EXPECT_EQ(m_Header.FindFreeRailwayLaying(), 0);
  a.m_StockMoved.SetAmount(kIron, 5);
  m_Header.LoseBaseToAllies(a);
  EXPECT_TRUE(a.IsAllied());
  EXPECT_EQ(a.m_StockMoved.GetTotal(), 0);
  EXPECT_EQ(b.m_nEngineerMission, kNoEngineerMission);
  EXPECT_EQ(m_Header.CountRailwayLaying(), 1);
  EXPECT_EQ(m_Header.m_RailwayLaying[1].m_nProgress, 0);

  m_Header.m_SovietRailway.m_pBaseA = &a;
  m_Header.m_SovietRailway.m_pBaseB = &c;
  m_Header.CancelRailwayLinesOf(c);
  EXPECT_EQ(a.m_nEngineerMission, kNoEngineerMission);
  EXPECT_EQ(m_Header.m_SovietRailway.m_pBaseA, nullptr);
}

TEST_F(CHeaderTest, CargoGoesToTheNationalStock) {
  CLand& gun = m_Doc.AddLand();
  gun.m_nStock = 999995;
  CCarryList cargo;
  cargo.Add(kIron, 10);
  cargo.Add(kCargoLandUnit, 10, &gun);
  CLand& horse = m_Doc.AddLand();
  horse.m_bWarHorse = true;
  m_Header.m_nHorseStock = 300;
  cargo.Add(kCargoLandUnit, 40, &horse);
  m_Header.AddCargoToStockpile(cargo);
  EXPECT_EQ(m_Header.m_Stockpile.GetIronAmount(), 10);
  EXPECT_EQ(gun.m_nStock, 999999);
  EXPECT_EQ(m_Header.m_nHorseStock, 340);
  EXPECT_EQ(horse.m_nStock, 0);
}

// ---- Europe

TEST_F(CHeaderTest, TheChronicleOfEurope) {
  CNational& usa = *m_Doc.GetNational(kNationUsa);
  usa.m_nWarMorale = 50;
  m_Header.m_bGermanyAtWar = true;
  EXPECT_EQ(CheckEurope(TurnOf(1939, 9, 7)), 2);
  EXPECT_EQ(CheckEurope(TurnOf(1939, 9, 8)), -1);
  EXPECT_EQ(CheckEurope(TurnOf(1940, 6, 5)), 15);
  EXPECT_TRUE(m_Header.m_bFranceSurrendered);
  EXPECT_EQ(CheckEurope(TurnOf(1941, 6, 8)), 32);
  EXPECT_TRUE(m_Header.m_bGermanSovietWar);
  EXPECT_EQ(CheckEurope(TurnOf(1941, 8, 5)), 34);
  EXPECT_EQ(CheckEurope(TurnOf(1945, 4, 4)), 75);
  EXPECT_EQ(usa.m_nWarMorale, 30);
  EXPECT_EQ(CheckEurope(TurnOf(1945, 5, 3)), 76);
  EXPECT_FALSE(m_Header.m_bGermanyAtWar);

  m_Header.m_bGermanSovietPeace = true;
  EXPECT_EQ(CheckEurope(TurnOf(1941, 8, 5)), 81);
  EXPECT_EQ(CheckEurope(TurnOf(1945, 4, 4)), 105);
  EXPECT_EQ(usa.m_nWarMorale, 10);
  EXPECT_EQ(CheckEurope(TurnOf(1950, 1, 1)), -1);
}

TEST_F(CHeaderTest, JapansOwnWarCanEndTheChronicle) {
  m_Header.m_bGermanyAtWar = true;
  m_Doc.GetNational(kNationBritain)->m_bJapanDeclaredWar = true;
  EXPECT_EQ(CheckEurope(TurnOf(1940, 1, 1)), 1);
  EXPECT_FALSE(m_Doc.GetNationalArray().AnyDeclaredWar());
  EXPECT_EQ(CheckEurope(TurnOf(1940, 6, 5)), -1);

  m_Header = CSinarioHeader();
  m_Doc.GetNational(kNationSovietUnion)->m_nState = kAlliedPower;
  EXPECT_EQ(CheckEurope(TurnOf(1939, 9, 7)), 0);
  EXPECT_EQ(CheckEurope(TurnOf(1939, 9, 10)), -1);
}

TEST_F(CHeaderTest, EventsMoveThePrices) {
  // With nothing going on every level comes up, the outer ones less often.
  int aLevels[3] = {};
  for (int i = 0; i < 500; ++i) {
    m_Header.UpdateEventQueues();
    ++aLevels[m_Header.m_Markets[0].m_nPriceLevel];
  }
  EXPECT_GT(aLevels[1], aLevels[0]);
  EXPECT_GT(aLevels[0], 700 / 6);
  EXPECT_GT(aLevels[2], 700 / 6);

  CheckEurope(TurnOf(1939, 10, 6));  // code 2 works on the third market
  m_Header.UpdateEventQueues();
  EXPECT_EQ(m_Header.m_Markets[2].m_aQueue, (std::vector<int>{3, 2, 2, 3, 3}));
  EXPECT_TRUE(m_Header.m_Markets[1].m_aQueue.empty());
  m_Header.m_nEuropeEvent = -1;
  m_Header.UpdateEventQueues();
  m_Header.UpdateEventQueues();
  EXPECT_EQ(m_Header.m_Markets[2].m_nPriceLevel, kHighPrice);  // of trend 2 always
}

// ---- storage

namespace {

// The header as the program of that version wrote it: mostly zeros, with marks where a layout changed.
void WriteHeader(CArchive& ar, int nVersion) {
  auto since = [&](int nFirst, const std::function<void()>& write) {
    if (nVersion >= nFirst) write();
  };
  auto zeros = [&](int nFirst, int nCount) { since(nFirst, [&] { PutZeros(ar, nCount); }); };
  std::string text = "1941";
  CMaterial materials;
  CProductRecord record(10);
  CAirProductPattern airPattern;
  CAirProduct airProduct;
  CEngineProductPattern enginePattern;
  CLandProduct landProduct;
  CLandProductPattern landPattern;
  CChassisProductPattern chassisPattern;

  PutInts(ar, {nVersion});
  ar(text, text);
  PutInts(ar, {1431, kPhaseOperations, 1, 3, 1431, 1900});
  ar(materials);
  PutInts(ar, {77});
  zeros(2, 4), zeros(3, 1), zeros(4, 2), zeros(5, 1);
  since(6, [&] { ar(materials); });
  since(7, [&] { ar(record, record); });
  zeros(8, 2);
  since(9, [&] { ar(record); });
  since(10, [&] {
    PutInts(ar, {87, 2});
    ar(airPattern, airPattern, airPattern, airPattern, airProduct);
  });
  since(11, [&] { ar(enginePattern, enginePattern); });
  since(12, [&] { ar(landProduct, landPattern, landPattern, chassisPattern, chassisPattern); });
  zeros(13, 3), zeros(14, 2), zeros(15, 1), zeros(16, 1), zeros(17, 8), zeros(18, 1), zeros(19, 1);
  if (nVersion >= 20 && nVersion <= 22) PutInts(ar, {0, 1, 40});
  since(21, [&] { PutInts(ar, {3, 0}); });
  zeros(22, 1);
  since(23, [&] {
    PutInts(ar, {0, 1, 40});
    for (int i = 0; i < 4; ++i) PutInts(ar, {-1, -1, 0});
  });
  zeros(24, 13), zeros(25, 2), zeros(26, 1), zeros(27, 6), zeros(28, 1), zeros(29, 31), zeros(30, 2), zeros(31, 3);
  since(32, [&] { PutInts(ar, {-1, -1, -1, -1}); });
  zeros(32, 11), zeros(33, 2), zeros(34, 5), zeros(35, 1);
  since(36, [&] {
    for (int i = 0; i < 11; ++i) PutInts(ar, {1}), PutZeros(ar, 20);
    for (int i = 0; i < 11; ++i) PutInts(ar, {2}), PutZeros(ar, 4);
  });
  zeros(36, 1);
  since(37, [&] { PutInts(ar, {-1, -1, 0}); });
  const bool bIgnored = nVersion >= 38 && nVersion <= 43;
  since(38, [&] { PutInts(ar, {5, 6}); });
  if (bIgnored) PutInts(ar, {901, 902});
  since(38, [&] {
    for (int n = 1; n <= 20; ++n) PutInts(ar, {n});
  });
  if (bIgnored) PutInts(ar, {903});
  since(38, [&] { PutInts(ar, {8}); });
  since(39, [&] { PutInts(ar, {-1, -1, 1, 12}); });
  // What came later, as numbers of ints; lists are empty.
  const int kLater[][2] = {{40, 1}, {41, 1},      {42, 1}, {43, 3}, {44, 4}, {45, 7},
                           {46, 3}, {47, 5 + 12}, {48, 1}, {49, 1}, {50, 1}};
  for (const auto& [nFirst, nCount] : kLater) zeros(nFirst, nCount);
  since(50, [&] { PutInts(ar, {1, 1}); });  // all weapons, all engines developed
  const int kLatest[][2] = {{51, 1}, {52, 2}, {53, 1}, {54, 1}, {55, 1}, {56, 1}, {57, 1}, {58, 1},
                            {59, 3}, {60, 2}, {61, 1}, {62, 1}, {63, 5}, {64, 1}, {65, 1}, {66, 4},
                            {67, 1}, {68, 1}, {69, 2}, {70, 1}, {71, 1}, {72, 3}, {73, 1}, {74, 1},
                            {75, 1}, {76, 2}, {77, 1}, {78, 3}, {79, 1}, {80, 1}, {81, 1}, {82, 36}};
  for (const auto& [nFirst, nCount] : kLatest) zeros(nFirst, nCount);
}

}  // namespace

TEST_F(CHeaderTest, EveryOlderVersionIsReadToItsEnd) {
  const CSinarioHeader fresh;
  for (int nVersion = 1; nVersion <= 82; ++nVersion) {
    SCOPED_TRACE(nVersion);
    const auto header = LoadWritten<CSinarioHeader>([=](CArchive& ar) { WriteHeader(ar, nVersion); }, &m_Doc);
    EXPECT_EQ(header.m_nMidgetSubStock, 77);
    EXPECT_EQ(header.m_nOctane, nVersion >= 10 ? 87 : 95);
    EXPECT_EQ(header.m_RailwayLaying[0].m_nProgress, nVersion >= 20 ? 40 : 0);
    EXPECT_EQ(header.m_RailwayLaying[0].m_pBaseB.GetStoredIndex(), nVersion >= 20 ? 1 : -1);
    EXPECT_EQ(header.m_nTechnologyPriority, nVersion >= 21 ? 3 : 4);
    EXPECT_EQ(header.m_nAlliedSubmarineNumber, nVersion >= 38 ? 6 : 1);
    EXPECT_EQ(header.m_aNextShipNumbers[19], nVersion >= 38 ? 20 : 0);
    EXPECT_EQ(header.m_nSurpriseCommands, nVersion >= 38 ? 8 : 0);
    EXPECT_EQ(header.m_nUsTorpedoDuds, nVersion >= 39 ? 12 : 0);
    EXPECT_EQ(header.IsOn(kSetAllEnginesDeveloped), nVersion >= 50);
    EXPECT_EQ(header.IsOn(kSetAllAircraftDeveloped), nVersion >= 50 && nVersion < 78);
    EXPECT_EQ(header.m_aSettings[kSetShipToShoreHit], nVersion >= 29 ? 0 : 1);
    EXPECT_EQ(header.m_aSettings[kSetAircraftAttrition], nVersion >= 45 ? 0 : 1);
  }
  const auto first = LoadWritten<CSinarioHeader>([](CArchive& ar) { WriteHeader(ar, 1); }, &m_Doc);
  EXPECT_EQ(first.m_StockpileLimit.GetIronAmount(), 99999999);
  EXPECT_EQ(first.m_ProductionHistory.m_nWindow, 10);
  EXPECT_EQ(first.m_TurnProduction.m_nWindow, 1);
  EXPECT_EQ(first.m_nUsOpeningScoutings, 10);
}

TEST_F(CHeaderTest, StorageKeepsTheState) {
  CBase& kure = AddBase("呉");
  CBase& truk = AddBase("ﾄﾗｯｸ");
  CBase& home = AddOffMapBase("西部");
  CAir& fighter = m_Doc.AddAir();
  m_Header.m_strName = "真珠湾";
  m_Header.m_Stockpile.SetAmount(kIron, 50000000);
  m_Header.m_NavyAirPattern.Add(&fighter, 7);
  m_Header.SetRailwayLaying(4, &truk, &kure);
  m_Header.m_BritishRailway.m_pBaseB = &truk;
  m_Header.m_SovietRailway.m_pBaseA = &kure;
  m_Header.m_pTheatreCentre = &home;
  m_Header.PushLandingDestination(&truk);
  m_Header.m_aRecentBases[2] = &kure;
  m_Header.m_pNormalBombingTarget = &truk;
  m_Header.m_aUBoatVisits = {0, 1, 0};
  m_Header.m_Markets[5] = {{1, 4}, 2};
  m_Header.m_LandProducedTally.m_aCounts = {1, 2, 3, 4};
  m_Header.m_totalCommissioned.m_aCounters[3] = 9;
  m_Header.m_airJapaneseCurrent.m_aRoleTallies[1] = 8;
  for (int i = 0; i < kSettingCount; ++i) m_Header.m_aSettings[i] = i == kSetUnused ? 0 : 100 + i;

  CSinarioHeader loaded;
  Reload(m_Header, loaded);
  EXPECT_EQ(loaded.m_aSettings, m_Header.m_aSettings);
  EXPECT_EQ(loaded.m_Stockpile.GetIronAmount(), 50000000);
  EXPECT_EQ(loaded.m_Stockpile.GetCap(), CMaterial::kLargeCap);
  EXPECT_EQ(loaded.m_RailwayLaying[4].m_pBaseA, &truk);
  EXPECT_EQ(loaded.m_BritishRailway.m_pBaseB, &truk);
  EXPECT_EQ(loaded.m_SovietRailway.m_pBaseA, &kure);
  EXPECT_EQ(loaded.m_pTheatreCentre, &home);
  EXPECT_EQ(loaded.GetLandingDestination(0), &truk);
  EXPECT_EQ(loaded.m_aRecentBases[2], &kure);
  EXPECT_EQ(loaded.m_pNormalBombingTarget, &truk);
  EXPECT_EQ(loaded.m_aUBoatVisits, m_Header.m_aUBoatVisits);
  EXPECT_EQ(loaded.m_Markets[5].m_aQueue, m_Header.m_Markets[5].m_aQueue);
  EXPECT_EQ(loaded.m_Markets[5].m_nPriceLevel, 2);
  EXPECT_EQ(loaded.m_LandProducedTally.Get(3), 4);
  EXPECT_EQ(loaded.m_totalCommissioned.m_aCounters[3], 9);
  EXPECT_EQ(loaded.m_airJapaneseCurrent.m_aRoleTallies[1], 8);
  ASSERT_EQ(loaded.m_NavyAirPattern.GetSize(), 1);
  EXPECT_EQ(loaded.m_NavyAirPattern.m_entries[0].m_pItem, &fighter);
}
