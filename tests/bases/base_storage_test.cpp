/*
 * Checks how a base is written to an archive and read back, for the format versions 1 to 44 and
 * for damaged bytes. PutBase builds the stream by hand, in the order in which the loader must
 * consume it, and the tests load it into a CBase and compare the fields. The archives also get the
 * document, and links between records must come back as pointers to that document's own objects. A
 * new field in the format needs a step in PutBase and an expectation in ReadsEveryVersion.
 */
#include <gtest/gtest.h>

#include "data/forces/air_category.h"
#include "world/world_fixture.h"

namespace {

using CBaseStorageTest = CWorldTest;

void PutEmptyList(CArchive& ar) { PutInts(ar, {1, 0}); }

// The iron ore follows the leading 3 and is what GetIronOreAmount returns after loading, so a
// number of its own tells one stock from another.
void PutMaterial(CArchive& ar, int nIronOre) {
  PutInts(ar, {3, nIronOre});
  PutZeros(ar, 9);
}

// A route array as old bases carried it: one route with one point.
void PutRutes(CArchive& ar) {
  CRuteArray rutes;
  rutes.AddNew().AddPoint({1, 2});
  ar(rutes);
}

// Writes a base as the program of that version did, with a value of its own in each field.
void PutBase(CArchive& ar, int nVersion) {
  // Adds the numbers just when the written version already had them. The steps below follow the
  // order of the stream, so moving one shifts whatever is read after it.
  auto since = [&](int nFirst, std::initializer_list<int> values) {
    if (nVersion >= nFirst) PutInts(ar, values);
  };
  CBasePoint point;
  point.m_strName = "東京";
  ar(point);
  // 999 stands for a reserved number, which the loader reads past. The production power of 50 is
  // the fifth number.
  PutInts(ar, {nVersion, 2, 300, 4, 50, 999, 999});
  PutEmptyList(ar);
  PutInts(ar, {120, 130});
  if (nVersion <= 17) PutRutes(ar);
  PutInts(ar, {21, 22});
  since(2, {3, 8});
  if (nVersion >= 3) PutMaterial(ar, 31), PutMaterial(ar, 32);
  if (nVersion >= 4) PutMaterial(ar, 33);
  // Four pairs, each a road class followed by -1. The last class, 4, is read back as
  // m_nRoadClass[3].
  since(5, {1, -1, 2, -1, 3, -1, 4, -1});
  since(6, {2, 5, 61});
  since(7, {71});
  if (nVersion >= 8) {
    PutZeros(ar, 7);
    for (int i = 0; i < 3; ++i) PutEmptyList(ar);
    PutMaterial(ar, 81), PutMaterial(ar, 82);
  }
  if (nVersion >= 9) {
    std::string strHQ = "南方軍";
    ar(strHQ);
    PutInts(ar, {2, 91, 92, 93, 1, 999});
  }
  since(10, {101});
  since(11, {150, 50});
  since(12, {121, 122});
  since(13, {1, 1});
  since(14, {0});
  since(15, {2});
  since(16, {161});
  if (nVersion >= 17) {
    std::string strSortName = "とうきょう";
    ar(strSortName);
  }
  since(19, {1, 191, -1, 5});
  since(20, {1});
  since(21, {2});
  since(22, {1});
  if (nVersion >= 23) {
    CShipTotal ships;
    ar(ships);
  }
  since(24, {241});
  since(25, {251, 252, 253});
  since(26, {7, 1});
  since(27, {-1, -1, -1, -1, -1, -1});
  since(28, {7});
  since(29, {-1});
  since(30, {79});
  since(31, {1});
  // These numbers end with version 38, so the loader must stop expecting them from 39 on. The
  // route array ends after version 17 and returns for version 38 alone.
  if (nVersion >= 32 && nVersion <= 38) PutInts(ar, {2, 998, 999});
  since(33, {1, 0, 0, 1});
  since(34, {1, 341, 0});
  since(35, {351, 352});
  since(36, {361, 362, 363});
  since(37, {0});
  if (nVersion == 38) PutRutes(ar);
  since(40, {401, 999});
  since(41, {1});
  since(42, {999});
  since(43, {999, 999});
  since(44, {1});
}

// Every version is read to its last byte, also one later than the written one, and what it lacks gets its default. Each
// version's newest field is told.
TEST_F(CBaseStorageTest, ReadsEveryVersion) {
  for (int nVersion = 1; nVersion <= 44; ++nVersion) {
    SCOPED_TRACE(nVersion);
    CArchive out = CArchive::Storing(&m_Doc);
    PutBase(out, nVersion);
    CArchive in = CArchive::Loading(out.GetBytes(), &m_Doc);
    CBase base;
    // Both are set before loading so that a leftover of the old state would show. Version 1 has no
    // port size, and the 2 must still become 0.
    base.m_nPortSize = 2;
    base.m_Dock.emplace();
    in(base);
    EXPECT_EQ(in.GetBytesLeft(), 0u);

    // Picks the written value from version nFirst on and the default before it: is(6, 2, 4) gives
    // 2 for version 6 and 4 for version 5.
    auto is = [&](int nFirst, int nThere, int nDefault) { return nVersion >= nFirst ? nThere : nDefault; };
    EXPECT_EQ(base.m_nProductionPower, 50);
    EXPECT_EQ(base.m_ptPortOutside, (CPoint{120, 130}));
    EXPECT_EQ(base.m_nLandMines, 22);
    EXPECT_EQ(base.m_nPortSize, is(2, 3, 0));
    EXPECT_EQ(base.m_StockMoved.GetIronOreAmount(), is(3, 32, 0));
    EXPECT_EQ(base.m_KeepMaterial.GetIronOreAmount(), is(4, 33, 0));
    EXPECT_EQ(base.m_nRoadClass[3], is(5, 4, 0));
    EXPECT_EQ(base.m_nCitySize, is(6, 2, 4));
    EXPECT_EQ(base.m_nCivilLevel, is(7, 71, 0));
    EXPECT_EQ(base.m_Summary.m_StockMoved.GetIronOreAmount(), is(8, 82, 0));
    EXPECT_EQ(base.m_strArmyHQ, nVersion >= 9 ? "南方軍" : "");
    EXPECT_EQ(base.m_nLastReconnaissance, is(9, 93, -1));
    EXPECT_EQ(base.m_nAirfieldCapacity, is(10, 101, 0));
    EXPECT_EQ(base.m_nMiningRate, is(11, 50, 100));
    EXPECT_EQ(base.m_ptProductionScreen, nVersion >= 12 ? (CPoint{121, 122}) : kUnsetPoint);
    EXPECT_FALSE(base.m_Dock);
    EXPECT_EQ(base.m_nEngineerMission, is(15, kLayLandMines, kNoEngineerMission));
    EXPECT_EQ(base.m_nPatrolMode, is(19, kNormalPatrol, kAntiSubmarinePatrol));
    EXPECT_EQ(base.m_nArmyMorale, is(19, 5, 0));
    EXPECT_EQ(base.m_nMobilisation, is(21, 2, 1));
    EXPECT_EQ(base.m_Summary.m_nAirfieldCapacity, is(24, 241, 0));
    EXPECT_EQ(base.m_bUsTarget, nVersion >= 26);
    EXPECT_EQ(base.m_nClimateZone, is(30, 79, -1));
    EXPECT_EQ(base.m_bMiningExpandedAgain, nVersion >= 33);
    EXPECT_EQ(base.m_nSector, is(34, 341, -1));
    // The first target came with version 16 and the other two with 35, so a base of version 20
    // loads as 161, -1, -1.
    EXPECT_EQ(base.m_aEngineeringTargets, (std::array<int, 3>{is(16, 161, -1), is(35, 351, -1), is(35, 352, -1)}));
    EXPECT_EQ(base.m_ptInterceptionCentre, nVersion >= 36 ? (CPoint{362, 363}) : (CPoint{-1, -1}));
    EXPECT_EQ(base.m_Summary.m_nProductionPower, is(40, 401, 0));
  }
}

TEST_F(CBaseStorageTest, WritesWhatTheNewestVersionReads) {
  CArchive written = CArchive::Storing(&m_Doc);
  PutBase(written, 43);
  CArchive in = CArchive::Loading(written.GetBytes(), &m_Doc);
  CBase base;
  in(base);
  CArchive out = CArchive::Storing(&m_Doc);
  out(base);
  CBytes expected = written.GetBytes();
  CBytes stored = out.GetBytes();
  ASSERT_EQ(stored.size(), expected.size());
  // Only the reserved numbers differ: what stood there is forgotten.
  int nDifferent = 0;
  for (size_t i = 0; i < stored.size(); i += 1) nDifferent += stored[i] != expected[i];
  // Version 43 holds seven reserved numbers of 999, which is 0x3E7 and has two non-zero bytes.
  // Stored again as zero, each differs in those two bytes.
  EXPECT_EQ(nDifferent, 7 * 2);
}

TEST_F(CBaseStorageTest, LinksSurviveInFilesAndInCopies) {
  CBase& tokyo = AddBase("東京");
  CBase& osaka = AddBase("大阪");
  CBase& pearl = AddOffMapBase("米本土");
  CAir& zero = m_Doc.AddAir();
  CAirCategory& category = m_Doc.AddAirCategory();
  CShip& ship = m_Doc.AddShip();
  tokyo.m_pAdjacentBase[2] = &osaka;
  tokyo.m_pLinkedBase = &pearl;
  tokyo.m_pPatrolAir = &zero;
  tokyo.m_pAirCategory[5] = &category;
  tokyo.AddFirstClassSectorBase(&osaka);
  // The base links to itself here. The loaded base and the copy must still point to tokyo, not to
  // themselves.
  tokyo.AddSecondClassSectorBase(&tokyo);
  tokyo.m_AirList.Of(&zero).m_nReady = 12;
  tokyo.m_Dock.emplace().Start(kSmallDock);
  tokyo.m_Dock->m_aSlots[0].m_pShip = &ship;

  CBase loaded;
  Reload(tokyo, loaded);
  CBase copy;
  copy.Copy(tokyo);
  for (const CBase* p : {&loaded, &copy}) {
    EXPECT_EQ(p->m_pAdjacentBase[2], &osaka);
    EXPECT_EQ(p->m_pAdjacentBase[0], nullptr);
    EXPECT_EQ(p->m_pLinkedBase, &pearl);
    EXPECT_EQ(p->m_pPatrolAir, &zero);
    EXPECT_EQ(p->m_pAirCategory[5], &category);
    EXPECT_EQ(p->m_aFirstClassBases.size(), 1u);
    EXPECT_EQ(p->m_aSecondClassBases.front(), &tokyo);
    EXPECT_EQ(p->m_AirList.FindType(&zero), 0);
    EXPECT_EQ(p->m_Dock->GetShip(0), &ship);
  }

  // Removing a record clears every link to it.
  tokyo.m_Rutes.Add(&m_Doc.AddRute());
  m_Doc.RemoveRute(0);
  EXPECT_TRUE(tokyo.m_Rutes.IsEmpty());
  // osaka was added second and so has index 1. Its removal has to clear the neighbour link and the
  // sector list alike.
  m_Doc.RemoveBase(1);
  EXPECT_EQ(tokyo.m_pAdjacentBase[2], nullptr);
  EXPECT_TRUE(tokyo.m_aFirstClassBases.empty());
}

TEST_F(CBaseStorageTest, DamagedFilesAreErrorsOrHarmless) {
  CArchive out = CArchive::Storing(&m_Doc);
  // The stream of version 34 ends with that count, while version 35 already puts two numbers
  // behind it.
  PutBase(out, 34);
  CBytes bytes = out.GetBytes();
  // The count of the sector's bases stands at the end.
  bytes[bytes.size() - 2] = 0x7F;
  CArchive in = CArchive::Loading(bytes, &m_Doc);
  CBase base;
  EXPECT_THROW(in(base), CArchiveError);

  // Kinds without a name survive the round trip, and FormatFactory then fills both columns with
  // dashes.
  CBase odd;
  odd.m_nFactoryKind = 77;
  odd.m_nResourceKind = -9;
  odd.m_nTerrain = 6;
  CBase loaded;
  Reload(odd, loaded);
  EXPECT_EQ(loaded.FormatFactory(), "--------:----");
  EXPECT_EQ(loaded.GetMaxAirfieldCapacity(), 300);
}

TEST_F(CBaseStorageTest, TellsResourceAndFactory) {
  CBase base;
  base.m_nResourceKind = kCrudeOil;
  base.m_nMiningAmount = 120;
  base.m_nFactoryKind = kSyntheticOilPlant;
  base.m_nProductionPower = 7;
  base.m_bExpanding = true;
  // The name fills eight columns, a Japanese character taking two, and the number is right-aligned
  // in four. m_bExpanding leaves no mark in the factory's text.
  EXPECT_EQ(base.FormatResource(), "原油    : 120");
  EXPECT_EQ(base.FormatFactory(), "人造石油:   7");
}

}  // namespace
