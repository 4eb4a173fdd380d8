/*
 * Checks the scenario header: its counters, the delivery of cargo into national stocks, and above
 * all its storage. WriteHeader reproduces the byte order of 82 file versions, and the test over
 * them checks values placed where the layout changed. A missing or extra number anywhere shifts
 * what follows, so such a value then reads wrongly. Another test fills links, stocks and tallies
 * and compares them after a reload. Links are resolved through the fixture's document.
 */
#include "data/world/sinario_header.h"

#include "data/world/carry.h"
#include "world_fixture.h"

namespace {

class CHeaderTest : public CWorldTest {
 protected:
  CSinarioHeader m_Header;
};

}  // namespace

TEST_F(CHeaderTest, CountersOfTheComputerSide) {
  m_Header.m_nAlliedFleetNumber = 99;
  // The current number is returned before the counter moves on, and after 99 it starts again at 1.
  EXPECT_EQ(m_Header.NextAlliedFleetNumber(), 99);
  EXPECT_EQ(m_Header.NextAlliedFleetNumber(), 1);
}

TEST_F(CHeaderTest, CargoGoesToTheNationalStock) {
  CLand& gun = m_Doc.AddLand();
  // Leaves room for 4 of the 10 guns before the cap of 999999; the rest is dropped.
  gun.m_nStock = 999995;
  CCarryList cargo;
  cargo.Add(kIron, 10);
  cargo.Add(kCargoLandUnit, 10, &gun);
  CLand& horse = m_Doc.AddLand();
  horse.m_bWarHorse = true;
  m_Header.m_nHorseStock = 300;
  // War horses go to the header's own horse stock, 300 + 40, and not to the stock of their type.
  cargo.Add(kCargoLandUnit, 40, &horse);
  m_Header.AddCargoToStockpile(cargo);
  EXPECT_EQ(m_Header.m_Stockpile.GetIronAmount(), 10);
  EXPECT_EQ(gun.m_nStock, 999999);
  EXPECT_EQ(m_Header.m_nHorseStock, 340);
  EXPECT_EQ(horse.m_nStock, 0);
}

// ---- storage

namespace {

// The header as the program of that version wrote it: mostly zeros, with marks where a layout changed.
void WriteHeader(CArchive& ar, int nVersion) {
  // Writes a block if the version being written is at least nFirst, so older files simply lack it.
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
  // The marker for the midget submarine stock, read in every version as it follows the first
  // block.
  PutInts(ar, {77});
  zeros(2, 4), zeros(3, 1), zeros(4, 2), zeros(5, 1);
  since(6, [&] { ar(materials); });
  since(7, [&] { ar(record, record); });
  zeros(8, 2);
  since(9, [&] { ar(record); });
  since(10, [&] {
    // The 87 is the octane number; files before version 10 get the default of 95.
    PutInts(ar, {87, 2});
    ar(airPattern, airPattern, airPattern, airPattern, airProduct);
  });
  since(11, [&] { ar(enginePattern, enginePattern); });
  since(12, [&] { ar(landProduct, landPattern, landPattern, chassisPattern, chassisPattern); });
  zeros(13, 3), zeros(14, 2), zeros(15, 1), zeros(16, 1), zeros(17, 8), zeros(18, 1), zeros(19, 1);
  // Versions 20 to 22 had a single railway here, before the technology priority. From version 23
  // it stands after it and is followed by four more, so the same three numbers are written at one
  // place or the other.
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
    // Eleven records of a 1 and 20 zeros, then eleven of a 2 and 4 zeros. The comma operator keeps
    // each pair inside its unbraced loop.
    for (int i = 0; i < 11; ++i) PutInts(ar, {1}), PutZeros(ar, 20);
    for (int i = 0; i < 11; ++i) PutInts(ar, {2}), PutZeros(ar, 4);
  });
  zeros(36, 1);
  since(37, [&] { PutInts(ar, {-1, -1, 0}); });
  // Versions 38 to 43 carried three further numbers that the reader has to skip. Their values, 901
  // to 903, would show up in the neighbouring fields if it did not.
  const bool bIgnored = nVersion >= 38 && nVersion <= 43;
  since(38, [&] { PutInts(ar, {5, 6}); });
  if (bIgnored) PutInts(ar, {901, 902});
  since(38, [&] {
    // Numbered so that the last of the 20 counters reads 20; a shift by one place gives 19 or
    // something else.
    for (int n = 1; n <= 20; ++n) PutInts(ar, {n});
  });
  if (bIgnored) PutInts(ar, {903});
  since(38, [&] { PutInts(ar, {8}); });
  // The 12 at the end is the torpedo dud value checked by the test; older files read 0 there.
  since(39, [&] { PutInts(ar, {-1, -1, 1, 12}); });
  // What came later, as numbers of ints; lists are empty.
  const int kLater[][2] = {{40, 1}, {41, 1},      {42, 1}, {43, 3}, {44, 4}, {45, 7},
                           {46, 3}, {47, 5 + 12}, {48, 1}, {49, 1}, {50, 1}};
  for (const auto& [nFirst, nCount] : kLater) zeros(nFirst, nCount);
  // Kept out of the table because these are ones, not zeros. They come directly after the last
  // zero of version 50.
  since(50, [&] { PutInts(ar, {1, 1}); });  // all weapons, all engines developed
  const int kLatest[][2] = {{51, 1}, {52, 2}, {53, 1}, {54, 1}, {55, 1}, {56, 1}, {57, 1}, {58, 1},
                            {59, 3}, {60, 2}, {61, 1}, {62, 1}, {63, 5}, {64, 1}, {65, 1}, {66, 4},
                            {67, 1}, {68, 1}, {69, 2}, {70, 1}, {71, 1}, {72, 3}, {73, 1}, {74, 1},
                            {75, 1}, {76, 2}, {77, 1}, {78, 3}, {79, 1}, {80, 1}, {81, 1}, {82, 36}};
  for (const auto& [nFirst, nCount] : kLatest) zeros(nFirst, nCount);
}

}  // namespace

TEST_F(CHeaderTest, EveryOlderVersionIsReadToItsEnd) {
  // Adding a version means raising this limit and extending WriteHeader together.
  for (int nVersion = 1; nVersion <= 82; ++nVersion) {
    SCOPED_TRACE(nVersion);
    const auto header = LoadWritten<CSinarioHeader>([=](CArchive& ar) { WriteHeader(ar, nVersion); }, &m_Doc);
    EXPECT_EQ(header.m_nMidgetSubStock, 77);
    EXPECT_EQ(header.m_nOctane, nVersion >= 10 ? 87 : 95);
    EXPECT_EQ(header.m_RailwayLaying[0].m_nProgress, nVersion >= 20 ? 40 : 0);
    // No base is added in this test, so the link is checked by the index it was stored with; -1
    // means none.
    EXPECT_EQ(header.m_RailwayLaying[0].m_pBaseB.GetStoredIndex(), nVersion >= 20 ? 1 : -1);
    EXPECT_EQ(header.m_nTechnologyPriority, nVersion >= 21 ? 3 : 4);
    EXPECT_EQ(header.m_nAlliedSubmarineNumber, nVersion >= 38 ? 6 : 1);
    EXPECT_EQ(header.m_aNextShipNumbers[19], nVersion >= 38 ? 20 : 0);
    EXPECT_EQ(header.m_nSurpriseCommands, nVersion >= 38 ? 8 : 0);
    EXPECT_EQ(header.m_nUsTorpedoDuds, nVersion >= 39 ? 12 : 0);
    EXPECT_EQ(header.IsOn(kSetAllEnginesDeveloped), nVersion >= 50);
    // On for versions 50 to 77, although those files hold just the two ones of version 50, and off
    // from 78, where further zeros follow.
    EXPECT_EQ(header.IsOn(kSetAllAircraftDeveloped), nVersion >= 50 && nVersion < 78);
    // The zeros written turn these settings off, so the 1 in older versions can come only from the
    // default.
    EXPECT_EQ(header.m_aSettings[kSetShipToShoreHit], nVersion >= 29 ? 0 : 1);
    EXPECT_EQ(header.m_aSettings[kSetAircraftAttrition], nVersion >= 45 ? 0 : 1);
  }
  // Version 1 stops after the midget submarine stock, so what is checked here are defaults, among
  // them the two different windows of the production records.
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
  // Above the ordinary cap of 9999999, so it survives only if the header's stockpile has the large
  // cap, before storing and after.
  m_Header.m_Stockpile.SetAmount(kIron, 50000000);
  m_Header.m_NavyAirPattern.Add(&fighter, 7);
  // Index 4 is the last of the five railways, where a reader that stops early would show.
  m_Header.SetRailwayLaying(4, &truk, &kure);
  m_Header.m_BritishRailway.m_pBaseB = &truk;
  m_Header.m_SovietRailway.m_pBaseA = &kure;
  // Uses a base off the map, since such links must be found again as well as those to ordinary
  // bases.
  m_Header.m_pTheatreCentre = &home;
  m_Header.m_aLandingDestinations[0] = &truk;
  m_Header.m_aRecentBases[2] = &kure;
  m_Header.m_pNormalBombingTarget = &truk;
  m_Header.m_aUBoatVisits = {0, 1, 0};
  m_Header.m_Markets[5] = {{1, 4}, 2};
  m_Header.m_LandProducedTally.m_aCounts = {1, 2, 3, 4};
  m_Header.m_totalCommissioned.m_aCounters[3] = 9;
  m_Header.m_airJapaneseCurrent.m_aRoleTallies[1] = 8;
  // Gives the settings distinct values, so that two exchanged ones are noticed; the unused one is
  // expected back as 0.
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
  EXPECT_EQ(loaded.m_aLandingDestinations[0], &truk);
  EXPECT_EQ(loaded.m_aRecentBases[2], &kure);
  EXPECT_EQ(loaded.m_pNormalBombingTarget, &truk);
  EXPECT_EQ(loaded.m_aUBoatVisits, m_Header.m_aUBoatVisits);
  EXPECT_EQ(loaded.m_Markets[5].m_aQueue, m_Header.m_Markets[5].m_aQueue);
  EXPECT_EQ(loaded.m_Markets[5].m_nPriceLevel, 2);
  EXPECT_EQ(loaded.m_LandProducedTally.m_aCounts[3], 4);
  EXPECT_EQ(loaded.m_totalCommissioned.m_aCounters[3], 9);
  EXPECT_EQ(loaded.m_airJapaneseCurrent.m_aRoleTallies[1], 8);
  ASSERT_EQ(loaded.m_NavyAirPattern.GetSize(), 1);
  // The pattern must point at the document's own aircraft, not at a copy.
  EXPECT_EQ(loaded.m_NavyAirPattern.m_entries[0].m_pItem, &fighter);
}
