// The scenarios that are shipped meet everything that the rules ask of them, and a broken one is caught.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>

#include "combat/land/base_capture.h"
#include "data/forces/air_array.h"
#include "data/forces/allied_ship_schedule.h"
#include "data/forces/army.h"
#include "data/forces/army_array.h"
#include "data/forces/engine.h"
#include "data/forces/fix_land.h"
#include "data/forces/force.h"
#include "data/forces/land.h"
#include "data/forces/land_list.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_class.h"
#include "data/forces/ship_name.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/days.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "doc/campaign.h"
#include "doc/campaign_files.h"
#include "doc/kavrel_doc.h"
#include "phases/scenario_start.h"
#include "platform/text.h"
#include "scenario_compiler/checklist.h"
#include "scenario_compiler/compile.h"
#include "scenario_compiler/source.h"
#include "tables/assets_folder.h"
#include "tables/text_table.h"

using ::testing::Contains;
using ::testing::HasSubstr;
using ::testing::IsEmpty;

// Each scenario is compiled into a document of its own, so that no record of one can hide or cause
// a fault in the next.
TEST(Scenarios, MeetTheChecklist) {
  for (const int nNumber : GetScenarioNumbers()) {
    SCOPED_TRACE(nNumber);
    CKavrelDoc doc;
    CompileScenario(doc, nNumber);
    EXPECT_THAT(CheckScenario(doc), IsEmpty());
  }
}

TEST(Scenarios, ComeBackFromTheirFileAsTheyWere) {
  CKavrelDoc doc;
  CompileScenario(doc, 4);
  const std::string path = ::testing::TempDir() + "/scenario_test.snr";
  ASSERT_TRUE(SaveSinario(doc, path));
  CKavrelDoc loaded;
  SetActiveDoc(&loaded);
  ASSERT_TRUE(LoadSinario(loaded, path));
  EXPECT_THAT(CheckScenario(loaded), IsEmpty());
  // The bytes are read before the second save, which writes to the same path. Equal files then
  // show that loading lost nothing that saving writes.
  const auto bytes = ReadWholeFile(path);
  ASSERT_TRUE(SaveSinario(loaded, path));
  EXPECT_TRUE(ReadWholeFile(path) == bytes);
  std::filesystem::remove(path);
}

// One scenario is damaged in several places at once, and the checklist must name each damage.
// Contains allows further faults beside the expected ones, since one change may upset several
// rules.
TEST(Scenarios, FaultsAreNamed) {
  CKavrelDoc doc;
  CompileScenario(doc, 4);
  // Counting down keeps the indices still to be visited valid when a train is removed.
  for (int i = doc.GetTrainCount(); i-- > 0;)
    if (doc.GetTrain(i)->HasEnd(doc.GetBaseArray().FindByName("名古屋"))) doc.RemoveTrain(i);
  doc.GetClassArray().FindByName("兵員輸送船")->m_nCargo = 100;
  // One shortened route breaks two rules: it has fewer than three points, and no other route runs
  // back along the same points.
  doc.GetUsaRuteArray()[0]->m_aPoints.resize(2);
  doc.GetArmyArray().RemoveAt(0);
  doc.GetBaseArray().FindByName("ﾊﾞﾝｺｸ")->m_nSide = kSideNeutral;
  const std::vector<std::string> faults = CheckScenario(doc);
  EXPECT_THAT(faults, Contains(HasSubstr("base 名古屋: no railway")));
  EXPECT_THAT(faults, Contains(HasSubstr("class 兵員輸送船")));
  EXPECT_THAT(faults, Contains(HasSubstr("fewer than three points")));
  EXPECT_THAT(faults, Contains(HasSubstr("no way back along the same points")));
  EXPECT_THAT(faults, Contains(HasSubstr("exactly one unattached army")));
  EXPECT_THAT(faults, Contains(HasSubstr("base ﾊﾞﾝｺｸ: its side does not fit タイ")));
}

// Works like the test before it, but on the rules for Allied fleets, submarines, aircraft, bases
// and armies. All changes are made before the single call of CheckScenario.
TEST(Scenarios, WhatWouldKeepTheAlliesFromTheirWarIsNamed) {
  CKavrelDoc doc;
  CompileScenario(doc, 8);
  const auto base = [&](const char* pszName) { return doc.GetBaseArray().FindByName(pszName); };
  for (CShip* p : doc.GetShipArray().GetShipsAt(doc.GetForceArray().FindByName("連合軍第2艦隊"))) p->ResetCargoList();
  doc.GetShipArray().FindByName("ﾀｳﾄｸﾞ")->m_pLocation = base("ﾊﾜｲ");
  doc.GetAirArray().FindByName("P40E戦闘機")->m_nObsoleteTurn = 8401;
  base("ﾐﾘ")->m_aAirEstablishment[kFighterEstablishment] = 40;
  base("ｱｯｽﾞ")->m_nInterceptionRadius = 120;
  // The centre of the interception area moves to 重慶, far inland, where no fleet can wait.
  base("ｱｯｽﾞ")->m_ptInterceptionCentre = base("重慶")->m_ptPos;
  // One pass makes two separate changes: it moves a Japanese army to another base, and it empties
  // the marine forces at one island without removing the armies themselves.
  for (CArmy* p : doc.GetArmyArray()) {
    if (p->m_strName == "北支北進路第1軍") p->m_pBase = base("西安");
    if (p->IsMarineForce() && p->m_pBase == base("ﾆｭｰｶﾚﾄﾞﾆｱ")) p->m_LandList.RemoveAll();
  }
  doc.GetFixLandArray().FindByName("米海兵")->SetRoleCount(kInfantryRole, 1, 300);
  const std::vector<std::string> faults = CheckScenario(doc);
  for (const char* pszFault :
       {"fleet 連合軍第2艦隊: sails to a landing without troops", "submarine ﾀｳﾄｸﾞ: never sails from ﾊﾜｲ",
        "aircraft P40E戦闘機: has a successor", "base ﾐﾘ: fighters are planned there",
        "base ｱｯｽﾞ: its fleets would wait for the enemy on land", "army 北支北進路第1軍: stands behind its front",
        "establishment 米海兵: more than doubles", "the offensive would go to \"ﾀﾗﾜ\" first"})
    EXPECT_THAT(faults, Contains(HasSubstr(pszFault)));
}

// What flew on the first days of the war, from where it stands.
TEST(Scenarios, TheFirstRaidsReachTheirTargets) {
  CKavrelDoc doc;
  CompileScenario(doc, 4);
  // Only the first entry names std::tuple. The type of the whole list is deduced from it, and the
  // braces after it are converted.
  for (const auto& [pszFrom, pszTarget, pszType] : {std::tuple("機動部隊", "ﾊﾜｲ", "97式艦攻3型"),
                                                    {"機動部隊", "ﾊﾜｲ", "99式艦爆11型"},
                                                    {"機動部隊", "ﾊﾜｲ", "零戦21型"},
                                                    {"高雄", "ﾏﾆﾗ", "零戦21型"},
                                                    {"高雄", "ﾏﾆﾗ", "1式陸攻11型"},
                                                    {"ｻｲｺﾞﾝ", "ｼﾝｶﾞﾎﾟｰﾙ", "96式陸攻"},
                                                    {"ｻｲｺﾞﾝ", "ｺﾀﾊﾞﾙ", "97式重爆2型"},
                                                    {"ｻｲｺﾞﾝ", "ｺﾀﾊﾞﾙ", "1式戦1型"},
                                                    {"ｸｪｾﾞﾘﾝ", "ｳｪｰｸ", "96式陸攻"},
                                                    {"ｻｲﾊﾟﾝ", "ｸﾞｧﾑ", "零式水偵"},
                                                    {"広東", "香港", "99式双軽1型"}}) {
    SCOPED_TRACE(std::string(pszFrom) + " " + pszTarget + " " + pszType);
    // A raid starts from a fleet or from a base. Fleets are searched first, and a name that is not
    // found there, such as 高雄, is then looked up among the bases.
    const CBasePoint* pFrom = doc.GetForceArray().FindByName(pszFrom);
    if (!pFrom) pFrom = doc.GetBaseArray().FindByName(pszFrom);
    const CAir* pType = doc.GetAirArray().FindByName(pszType);
    ASSERT_TRUE(pFrom && pType);
    // The distance one way is turned from map units into kilometres and compared with the range of
    // the first bomb slot. A range exactly equal to the distance is enough.
    EXPECT_GE(pType->m_aSlots[CAir::kBombSlot1].m_nRange,
              PointDistance(pFrom->m_ptPos, doc.GetBaseArray().FindByName(pszTarget)->m_ptPos) * kKmPerMapUnit);
  }
}

// From the start of the war on, with 2 points a turn or the 3 of a line that the player prefers.
TEST(Scenarios, ClassesAreDevelopedWithinMonthsOfTheirDateInHistory) {
  CKavrelDoc doc;
  CompileScenario(doc, 4);
  EXPECT_EQ(doc.GetClassArray().FindByName("秋月")->m_nState, kClassBuildable);
  // The key sorts by category and then by order, so the walk below meets the classes of each
  // category in the sequence of their development. Classes with a negative order stay out.
  std::map<std::pair<int, int>, const CClass*> chains;
  for (const CClass* p : doc.GetClassArray())
    if (p->m_nOrder >= 0) chains[{p->m_nCategory, p->m_nOrder}] = p;
  for (const int nPoints : {2, 3}) {
    SCOPED_TRACE(nPoints);
    std::map<int, int> turns;  // by category
    std::map<std::string, int> ready;
    for (const auto& [place, p] : chains) {
      // Only the first class of a category puts in the starting date. For later ones try_emplace
      // leaves the entry alone, and the reference goes on from the turn when the class before was
      // ready.
      int& nTurn = turns.try_emplace(place.first, doc.GetSinarioHeader().m_nDate).first->second;
      // Rounds up to whole turns: 7 missing points take (7 + 1) / 2 = 4 turns at 2 points a turn,
      // and (7 + 2) / 3 = 3 turns at 3.
      nTurn += (p->m_nRequiredPoints - p->m_nPoints + nPoints - 1) / nPoints;
      ready[p->m_strName] = nTurn;
    }
    // The tolerance of 60 turns is half a year either way, at 120 turns to the year.
    for (const auto& [name, nMonth] : {std::pair("択捉", TurnOf(1942, 1, 1)),
                                       {"御蔵", TurnOf(1942, 9, 1)},
                                       {"松", TurnOf(1943, 7, 1)},
                                       {"海防艦丁型", TurnOf(1943, 9, 1)},
                                       {"特型潜", TurnOf(1942, 12, 1)},
                                       {"戦標TL型", TurnOf(1942, 11, 1)}})
      EXPECT_NEAR(ready[name], nMonth, 60) << name;
  }
}

TEST(Scenarios, TurnHistoryBackWhenTheyBeginBeforeTheWar) {
  CKavrelDoc doc;
  CompileScenario(doc, 3);
  const auto side = [&](const char* pszName) { return doc.GetBaseArray().FindByName(pszName)->m_nSide; };
  EXPECT_EQ(side("ﾊﾜｲ"), kSideNeutral);
  EXPECT_EQ(side("ﾊﾞﾝｺｸ"), kSideNeutral);
  EXPECT_EQ(side("ﾁﾀ"), kSideAllies);
  EXPECT_EQ(side("宜昌"), kSideAllies);
  EXPECT_EQ(side("漢口"), kSideJapan);
  const CShipArray& ships = doc.GetShipArray();
  ASSERT_TRUE(ships.FindByName("翔鶴"));
  EXPECT_TRUE(ships.FindByName("翔鶴")->m_bUnderConstruction);
  EXPECT_FALSE(ships.FindByName("ﾎｰﾈｯﾄ"));
  // A ship that is still to come is no record in the ship array yet. It waits in the list of
  // Allied ship products, where m_nNameId is an index into the ship names.
  EXPECT_TRUE(std::ranges::any_of(doc.Campaign().m_aCPUShipProducts[0], [](const CCPUShipProduct* p) {
    return GetShipNames()[p->m_nNameId]->m_strName == "ﾎｰﾈｯﾄ" && p->m_nCompletion == TurnOf(1941, 10, 1);
  }));
  EXPECT_EQ(doc.GetAirArray().FindByName("零戦21型")->m_nDevelopmentState, CAir::kInDevelopment);
}

TEST(Scenarios, BeginWithThePlacesThatEachSideHeldInHistory) {
  const std::vector<CTableRow> conquests = ReadTable(std::string(AssetsFolder()) + "/scenario/war_conquests.txt");
  for (const int nNumber : {3, 4, 5, 8, 6, 11, 12}) {
    CKavrelDoc doc;
    CompileScenario(doc, nNumber);
    std::map<std::string, bool> japanese;  // by the last conquest before the start, or else by the next one
    for (const CTableRow& row : conquests) {
      const bool bJapan = row.Text("side") == "日本";
      // Rows before the start overwrite each other, so the last one decides. Later rows only fill
      // a gap, and with the opposite side: a place that Japan takes first after the start must
      // still be Allied. Both need the rows of a place in order of time.
      if (ReadTurn(row.Text("when"), row) < doc.GetSinarioHeader().m_nStartTurn)
        japanese[row.Text("name")] = bJapan;
      else
        japanese.try_emplace(row.Text("name"), !bJapan);
    }
    for (const auto& [name, bJapanese] : japanese) {
      const CBase* p = doc.GetBaseArray().FindByName(name);
      ASSERT_TRUE(p) << name;
      EXPECT_EQ(p->IsJapanese(), bJapanese) << name << " in scenario " << nNumber;
    }
  }
}

TEST(Scenarios, ReplaceOldAircraftStepByStep) {
  CKavrelDoc doc;
  CompileScenario(doc, 10);
  const auto ready = [&](const char* pszType) {
    return doc.GetBaseArray().FindByName("水戸")->m_AirList.Of(doc.GetAirArray().FindByName(pszType)).m_nReady;
  };
  EXPECT_EQ(ready("96式艦戦"), 0);
  EXPECT_EQ(ready("零戦21型"), 0);
  EXPECT_EQ(ready("零戦52型"), 24);
}

TEST(Scenarios, OpenWithTheAlliedOffensivesUnderWay) {
  // Each pair holds a scenario and its number of fleets: in scenario 9 the fleets 1 to 5 must
  // exist by name.
  for (const auto& [nNumber, nFleets] : {std::pair(8, 2), {9, 5}, {10, 9}, {11, 9}, {12, 12}}) {
    CKavrelDoc doc;
    CompileScenario(doc, nNumber);
    StartScenario(doc);
    const CSinarioHeader& header = doc.GetSinarioHeader();
    // Only starts in 1944 have the British strike on the opening turn; for other years the field
    // must hold -1.
    const bool bBritish = header.GetStartDate().m_nYear == 1944;
    EXPECT_EQ(header.m_nBritishStrikeTurn, bBritish ? header.m_nDate : -1) << "the next one waits for them";
    for (int i = 1; i <= nFleets; ++i) {
      SCOPED_TRACE(Format("scenario %d, fleet %d", nNumber, i));
      const CForce* pForce = doc.GetForceArray().FindByName(Format("連合軍第%d艦隊", i));
      ASSERT_TRUE(pForce);
      EXPECT_NE(pForce->m_nVoyageMode, kVoyageOperation);
      EXPECT_TRUE(pForce->m_pRute);
      ASSERT_TRUE(pForce->m_pDestination);
      // Only a fleet on its way out to a landing needs an enemy destination; other voyages may
      // lead to a base of its own side.
      if (pForce->m_nVoyageMode == kVoyageLandingOut) {
        EXPECT_TRUE(pForce->m_pDestination->IsJapanese());
      }
    }
  }
}

TEST(Scenarios, BeginWithEverythingDevelopedIfThePlayerWantsIt) {
  // The run without the settings matters as much: it shows that something is undeveloped at first,
  // so that the other run proves an effect.
  for (const bool bWanted : {false, true}) {
    CKavrelDoc doc;
    CompileScenario(doc, 4);
    // The settings must be in the header before StartScenario, which is to act on them.
    for (const int n :
         {kSetAllAircraftDeveloped, kSetAllLandWeaponsDeveloped, kSetAllShipTypesDeveloped, kSetAllEnginesDeveloped})
      doc.GetSinarioHeader().m_aSettings[n] = bWanted;
    StartScenario(doc);
    const auto finished = [](const auto& records, auto isFinished) {
      return std::all_of(records.begin(), records.end(), isFinished);
    };
    // Aircraft of other nations count as finished, so that they cannot decide the result. The
    // checks below treat their foreign records in the same way.
    EXPECT_EQ(finished(doc.GetAirArray(), [](const CAir* p) { return !p->IsJapanese() || p->IsDeveloped(); }), bWanted);
    EXPECT_EQ(finished(doc.GetLandArray(), [](const CLand* p) { return !p->IsAxis() || p->IsMassProducible(); }),
              bWanted);
    EXPECT_EQ(
        finished(doc.GetClassArray(),
                 [](const CClass* p) { return p->m_nNationality != kJapanese || p->m_nState == kClassBuildable; }),
        bWanted);
    EXPECT_EQ(finished(doc.GetEngineArray(),
                       [](const CEngine* p) { return !p->IsJapanese() || p->m_nState == kEngineInProduction; }),
              bWanted);
  }
}

TEST(Scenarios, TheAlliesHoldWhatTheyHaveTaken) {
  CKavrelDoc doc;
  CompileScenario(doc, 11);
  CArmyArray& armies = doc.GetArmyArray();
  for (const char* pszName : {"ｻｲﾊﾟﾝ", "ﾗﾝｸﾞｰﾝ"}) {
    CBase* pBase = doc.GetBaseArray().FindByName(pszName);
    ASSERT_TRUE(pBase && pBase->IsJapanese());
    CLandList landed;
    landed.Of(doc.GetLandArray().FindByName("連合軍歩兵分隊")).m_nReady = 400;
    OccupyByAllies(doc, *pBase, landed, 5000, {});
    const CArmy *pMarines = armies.FindMarineAt(pBase), *pRest = armies.FindUnattachedAt(pBase);
    // The landed troops must be divided between a marine force and the unattached army of the
    // base.
    ASSERT_TRUE(pMarines && pRest) << pszName;
    EXPECT_GT(pMarines->m_LandList.GetTotalExceptRear(), 0) << pszName;
    // Dividing them must neither lose nor add a squad: the armies at the base together still have
    // the 400 that landed.
    EXPECT_EQ(armies.GetTotalExceptRearAt(pBase), 400) << pszName;
  }
}

TEST(Scenarios, EveryRecordAndEventHasItsText) {
  CKavrelDoc doc;
  CompileScenario(doc, 4);
  // A negative index stands for a record without a text.
  for (const CAir* p : doc.GetAirArray()) EXPECT_GE(p->m_nHistory, 0) << p->m_strName;
  for (const CClass* p : doc.GetClassArray()) EXPECT_GE(p->m_nHistoryText, 0) << p->m_strName;
  for (const CLand* p : doc.GetLandArray()) EXPECT_GE(p->m_nHistory, 0) << p->m_strName;

  const auto read = [](const std::string& name) {
    return ReadTexts(std::string(AssetsFolder()) + "/texts/" + name + ".txt");
  };
  // As many as the rules count on, each under its number.
  for (const auto& [name, nFirst, nCount] :
       {std::tuple("europe", 0, 110), std::tuple("endings", 1, 25), std::tuple("scenarios", 1, 12)}) {
    const std::vector<CTextEntry> entries = read(name);
    // This has to be an ASSERT, because the loop below reads nCount entries by index.
    ASSERT_EQ(static_cast<int>(entries.size()), nCount) << name;
    // The numbers must run on without a gap: the endings go from 1 to 25, while europe begins at
    // 0.
    for (int i = 0; i < nCount; ++i) EXPECT_EQ(std::stoi(entries[i].strFor), nFirst + i) << name;
  }
  // A character that code page 932 lacks would not survive the way there and back, and the line
  // would come back changed.
  for (const char* name : {"aircraft", "classes", "land_weapons", "europe", "endings", "scenarios"})
    for (const CTextEntry& entry : read(name))
      for (const std::string& line : entry.lines) EXPECT_EQ(FromCp932(ToCp932(line)), line) << name;
}

TEST(TextTable, ReadsColumnsDefaultsAndNamedValues) {
  const std::string path = ::testing::TempDir() + "/table_test.txt";
  // The temporary stream is closed at the end of the statement, so the file is complete before it
  // is read. In the first row "-" leaves size to the default 3, and docks is a value named outside
  // the columns.
  std::ofstream(path)
      << "# towns\n:name port size\n@ side=日本 size=3\n東京 大 -  docks=2/1  # the capital\n甲府 - 1\n";
  const std::vector<CTableRow> rows = ReadTable(path);
  ASSERT_EQ(rows.size(), 2u);
  EXPECT_EQ(rows[0].Text("port"), "大");
  EXPECT_EQ(rows[0].Int("size"), 3);
  EXPECT_THAT(rows[0].Ints("docks"), ::testing::ElementsAre(2, 1));
  // The "-" for port has no default behind it, so the value is absent, while the 1 given for size
  // takes precedence over the default 3.
  EXPECT_FALSE(rows[1].Has("port"));
  EXPECT_EQ(rows[1].Int("size"), 1);
  EXPECT_EQ(rows[1].Text("side"), "日本");
  EXPECT_THROW(rows[0].Int("port"), CTableError);

  // The row has one value for two columns, which must be refused and not read as an absent port.
  std::ofstream(path) << ":name port\n東京\n";
  EXPECT_THROW(ReadTable(path), CTableError);
  std::filesystem::remove(path);
}
