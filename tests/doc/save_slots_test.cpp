// The player's saved games and the temporary ones; data files and names.
#include "doc/save_slots.h"
#include "ai/submarine_patrols.h"
#include "allies/opening_fleets.h"
#include "data/forces/ship_name.h"
#include "doc/campaign_files.h"
#include "doc/data_files.h"
#include "doc/load_fixes.h"
#include "doc/typed_names.h"
#include "doc/work/map_display_work.h"
#include "doc/work/sighting_work.h"
#include "doc/work/turn_work.h"
#include "doc/world_of_bases.h"
#include "fixtures/temporary_folder.h"
#include "phases/scenario_start.h"
#include "ui/question.h"
#include "ui/settings.h"

// Gives each test its own program folder and a document with one base. Questions are answered
// without a user, and their texts are collected in m_told, so a test can also check that nothing
// was said. The folder is a member and therefore in place before SetUp runs.
class SaveSlotsTest : public WorldOfBases {
 protected:
  void SetUp() override {
    WorldOfBases::SetUp();
    // With this at 0 SaveTemporary writes no file, and the tests of temporary saves would have
    // nothing to find.
    GBLAUTOSAVE = 1;
    // The comma expression stores the text and then answers every question with 1.
    SetAnswerer([this](const CQuestion& question) { return m_told.push_back(question.strText), 1; });
    AddBase("東京");
  }
  // The answerer captures this, so it must not outlive the fixture.
  void TearDown() override { SetAnswerer({}); }

  CTemporaryFolder m_Folder;
  std::vector<std::string> m_told;
};

// Slots count from 0 but their files from 1, so slot 99 is kept in the file numbered 100. The
// header can be read without loading the game, and an unused slot gives a null header.
TEST_F(SaveSlotsTest, SlotsKeepGamesUnderTheirNames) {
  CSinarioHeader& header = m_Doc.GetSinarioHeader();
  header.m_nPhase = kPhaseOperations;
  header.m_nDate = TurnOf(1942, 3, 2);
  header.m_nJapaneseCommands = 17;
  ASSERT_TRUE(SaveSlot(m_Doc, 99, "開戦前夜"));
  EXPECT_TRUE(FileExists(m_Folder / "KV3SAVE100.SAVE"));
  EXPECT_EQ(GetLastSlot(), 99);
  const std::unique_ptr<CSinarioHeader> pHeader = ReadSlotHeader(99);
  ASSERT_TRUE(pHeader);
  EXPECT_EQ(pHeader->m_strSaveName, "開戦前夜");
  EXPECT_EQ(FormatSlotState(*pHeader), "1942年3月第2ターン・作戦・残り17ｺﾏﾝﾄﾞ");
  // Nothing in the test sets this time, so a large value shows that saving has stamped it.
  EXPECT_GT(pHeader->m_nSaveTime, 1700000000);
  EXPECT_FALSE(ReadSlotHeader(0));

  // The document now differs from the file, so the single base found after loading must have come
  // from the slot.
  m_Doc.RemoveBase(0);
  ASSERT_TRUE(LoadSlot(m_Doc, 99));
  EXPECT_EQ(m_Doc.GetBaseCount(), 1);
  EXPECT_EQ(m_Doc.GetMarkerCount(), 3);
  EXPECT_TRUE(m_Doc.Work().m_pTurn->m_bGameActive);
  EXPECT_FALSE(CanContinue()) << "only one temporary save has been made";

  ASSERT_TRUE(EraseSlot(99));
  EXPECT_TRUE(m_told.empty());
  // A failed load tells the player once and leaves the document as it was, here still with its one
  // base.
  EXPECT_FALSE(LoadSlot(m_Doc, 99));
  EXPECT_EQ(m_told.size(), 1u);
  EXPECT_EQ(m_Doc.GetBaseCount(), 1);
}

// Saves are made with 3, 2 and 1 commands left. The newest holds 1 and the one before it holds 2,
// and the game continues from that one. The save with 3 has been pushed out by then.
TEST_F(SaveSlotsTest, PlayContinuesFromTheOlderTemporarySave) {
  CSinarioHeader& header = m_Doc.GetSinarioHeader();
  header.m_strSaveName = "own";
  for (int nCommands : {3, 2, 1}) {
    header.m_nJapaneseCommands = nCommands;
    ASSERT_TRUE(SaveTemporary(m_Doc));
  }
  // The title for temporary saves goes into the file only; the running game keeps its own name
  // until such a file is loaded.
  EXPECT_EQ(header.m_strSaveName, "own");
  ASSERT_TRUE(ContinueGame(m_Doc));
  EXPECT_EQ(m_Doc.GetSinarioHeader().m_nJapaneseCommands, 2);
  EXPECT_EQ(m_Doc.GetSinarioHeader().m_strSaveName, "一時保存");
  EXPECT_FALSE(CanContinue());
  // Joining an empty name gives the folder itself, so this checks that continuing has used up
  // every temporary file.
  EXPECT_TRUE(std::filesystem::is_empty(m_Folder / ""));

  GBLAUTOSAVE = 0;
  // Switched off, the call still reports success but leaves no file behind.
  EXPECT_TRUE(SaveTemporary(m_Doc));
  EXPECT_TRUE(std::filesystem::is_empty(m_Folder / ""));

  // A save that can't be read stays for another attempt.
  ASSERT_TRUE(WriteWholeFile(m_Folder / "KV3TEMP1.SAVE", {1, 2, 3}));
  EXPECT_FALSE(ContinueGame(m_Doc));
  EXPECT_TRUE(CanContinue());
  EXPECT_EQ(m_told.size(), 1u);
}

TEST_F(SaveSlotsTest, AGameFromAnywhereIsOpenedLikeOneFromASlot) {
  m_Doc.GetSinarioHeader().m_nPhase = kPhaseOperations;
  CreateDefaultMarkers(m_Doc);
  // Moved away from its default place, so that the later check notices if opening a game puts
  // default markers over the stored ones.
  m_Doc.GetMarker(1)->m_ptPos = {300, 301};
  ASSERT_TRUE(SaveGame(m_Doc, m_Folder / "elsewhere"));
  for (int i = 0; i < 2; ++i) ASSERT_TRUE(SaveTemporary(m_Doc));  // of another game

  // With an empty campaign in between, whatever is found afterwards comes from the file.
  m_Doc.ReplaceCampaign(std::make_unique<CCampaign>());
  ASSERT_TRUE(OpenSavedGame(m_Doc, m_Folder / "elsewhere"));
  EXPECT_TRUE(m_Doc.Work().m_pTurn->m_bGameActive);
  // The test puts nothing into the patrol lists, so they must have been filled while the game was
  // opened.
  EXPECT_GT(m_Doc.Work().m_pSightings->m_aPatrol[0].GetListSize(), 0);
  EXPECT_EQ(m_Doc.GetMarker(1)->m_ptPos, (CPoint{300, 301}));
  // The two temporary saves made above would be enough to continue from. False means that opening
  // another game has discarded them.
  EXPECT_FALSE(CanContinue());
}

// The names with 001 and 100 give slots 0 and 99, whether in capitals or not. The other three are
// passed over: 101 is past the last slot, 05 has too few digits, and the last name is that of a
// temporary save.
TEST_F(SaveSlotsTest, UsedSlotsAreFoundWhateverTheirCase) {
  for (const char* pszName :
       {"KV3SAVE001.SAVE", "kv3save100.save", "KV3SAVE101.SAVE", "KV3SAVE05.SAVE", "KV3TEMP0.SAVE"})
    ASSERT_TRUE(SaveGame(m_Doc, m_Folder / pszName));
  EXPECT_EQ(ListUsedSlots(), (std::vector<int>{0, 99}));
  EXPECT_TRUE(ReadSlotHeader(99));
}

TEST_F(SaveSlotsTest, TemporarySavesThatFailAreToldOnce) {
  const std::string strInTheWay = m_Folder / "KV3TEMP2.SAVE";
  for (size_t nTold : {1, 2}) {
    // A folder under this name makes the save fail, and the x inside keeps it from being removed
    // as an empty one. The second round can make the folder again only because a successful save
    // leaves no plain file of this name.
    std::filesystem::create_directories(strInTheWay + "/x");
    for (int i = 0; i < 3; ++i) EXPECT_FALSE(SaveTemporary(m_Doc));
    // Three failures in a row give one message. The successful save at the end of the first round
    // arms the message again, so the second round brings the total to 2.
    EXPECT_EQ(m_told.size(), nTold);
    std::filesystem::remove_all(strInTheWay);
    EXPECT_TRUE(SaveTemporary(m_Doc));
  }
}

TEST_F(SaveSlotsTest, ADamagedGameIsCalledSo) {
  ASSERT_TRUE(SaveSlot(m_Doc, 0, "good"));
  CBytes bytes = *ReadWholeFile(GetSlotPath(0));
  // Flips a single bit in the middle, so the length and the beginning of the file stay as they
  // were.
  bytes[bytes.size() / 2] ^= 1;
  ASSERT_TRUE(WriteWholeFile(GetSlotPath(0), bytes));
  EXPECT_FALSE(LoadSlot(m_Doc, 0));
  ASSERT_TRUE(WriteWholeFile(GetSlotPath(0), {1, 2, 3}));
  EXPECT_FALSE(LoadSlot(m_Doc, 0));
  ASSERT_EQ(m_told.size(), 2u);
  EXPECT_NE(m_told[0].find("壊れています"), std::string::npos);
  // Three bytes are too few to be recognised as a game at all, so the player gets another text
  // than for a damaged one.
  EXPECT_EQ(m_told[1].find("壊れています"), std::string::npos);
}

TEST_F(SaveSlotsTest, FilesOfAbsurdSizeAreRefusedUnread) {
  ASSERT_TRUE(SaveSlot(m_Doc, 0, "grown"));
  // The size is 20 times 2 to the 30th, or 21,474,836,480 bytes. The shift is done in size_t
  // because the result doesn't fit in a 32-bit int.
  std::filesystem::resize_file(GetSlotPath(0), size_t{20} << 30);  // takes no room on the disk
  EXPECT_TRUE(ReadSlotHeader(0)) << "its head is good";
  EXPECT_FALSE(LoadSlot(m_Doc, 0));
  ASSERT_TRUE(WriteWholeFile(GetSlotPath(0), {}));
  // Growing an empty file fills it with zeros, so this time there is no valid header at its start
  // either.
  std::filesystem::resize_file(GetSlotPath(0), size_t{20} << 30);
  EXPECT_FALSE(ReadSlotHeader(0));
}

// Loading a data file replaces the records, and links from the rest of the document are led to the
// new record at the same position. The bases are therefore fetched again by number after each
// load.
TEST_F(SaveSlotsTest, RecordsOfADataFileTakeTheOldOnesPlaces) {
  CBase& second = AddBase("second");
  CForce& force = AddForce({-1, -1}, kSideJapan);
  force.m_pLink = &second;
  m_Doc.Work().m_pMapDisplay->m_pSelectedPoint = &second;
  second.m_pAdjacentBase[0] = m_Doc.GetBase(0);
  ASSERT_TRUE(SaveDataFile(m_Doc, kBaseFile, m_Folder / "bases"));
  second.m_strName = "changed";
  ASSERT_TRUE(LoadDataFile(m_Doc, kBaseFile, m_Folder / "bases"));
  EXPECT_EQ(m_Doc.GetBase(1)->m_strName, "second");
  EXPECT_EQ(m_Doc.GetForce(0)->m_pLink, m_Doc.GetBase(1));
  EXPECT_EQ(m_Doc.GetBase(1)->m_pAdjacentBase[0], m_Doc.GetBase(0));
  // Unlike the force's link, the selection on the map is dropped rather than moved to the new
  // record.
  EXPECT_FALSE(m_Doc.Work().m_pMapDisplay->m_pSelectedPoint);

  // Places that are numbered behind the bases stay what they are when there are more or fewer bases.
  CBase& offMap = m_Doc.AddOffMapBase();
  CForce& other = AddForce({-1, -1}, kSideAllies);
  CShip& ship = AddShip(other, kSideAllies);
  other.m_pDeparture = &offMap;
  // There are now 3 bases, so the off-map base has number 3 and the second force number 5. The
  // file holds 2 bases, which moves them to 2 and 4. Links kept as bare numbers would then lead to
  // the wrong records.
  m_Doc.AddBase();
  ASSERT_TRUE(LoadDataFile(m_Doc, kBaseFile, m_Folder / "bases"));
  EXPECT_EQ(other.m_pDeparture, &offMap);
  EXPECT_EQ(ship.m_pLocation, &other);

  // With fewer bases than before the force is left at sea.
  m_Doc.RemoveBase(0);
  ASSERT_TRUE(SaveDataFile(m_Doc, kBaseFile, m_Folder / "one base"));
  ASSERT_TRUE(LoadDataFile(m_Doc, kBaseFile, m_Folder / "bases"));
  m_Doc.GetForce(0)->m_pLink = m_Doc.GetBase(1);
  ASSERT_TRUE(LoadDataFile(m_Doc, kBaseFile, m_Folder / "one base"));
  // Base 1 no longer exists after this load. The link may be null or lead to something else, but
  // not to a base.
  EXPECT_FALSE(m_Doc.GetForce(0)->m_pLink && m_Doc.GetForce(0)->m_pLink->IsBase());
}

// The schedule is saved with name 1 and class 0, and then both lists are swapped. A file that
// stored numbers would now give the wrong ship and class; found by name, they come back as name 0
// and class 1.
TEST_F(SaveSlotsTest, SchedulesFindShipsAndClassesByName) {
  GetShipNames().RemoveAll();
  for (const char* pszName : {"ｴｾｯｸｽ", "ｲﾝﾄﾚﾋﾟｯﾄﾞ"}) GetShipNames().AddNew().m_strName = pszName;
  for (const char* pszName : {"空母級", "潜水級"}) m_Doc.AddClass().m_strName = pszName;
  CCPUShipProduct& product = m_Doc.Campaign().m_aCPUShipProducts[0].AddNew();
  product.m_nNameId = 1;
  product.m_pClass = m_Doc.GetClass(0);
  product.m_nCompletion = TurnOf(1942, 1, 1);
  ASSERT_TRUE(SaveDataFile(m_Doc, kConvFile, m_Folder / "schedules"));
  m_Doc.SwapClasses(0, 1);
  GetShipNames().Swap(0, 1);
  ASSERT_TRUE(LoadDataFile(m_Doc, kConvFile, m_Folder / "schedules"));
  const CCPUShipProductArray& loaded = m_Doc.Campaign().m_aCPUShipProducts[0];
  ASSERT_EQ(loaded.GetSize(), 1);
  EXPECT_EQ(loaded[0]->m_nNameId, 0);
  EXPECT_EQ(loaded[0]->m_pClass, m_Doc.GetClass(1));
  EXPECT_EQ(loaded[0]->m_nCompletion, TurnOf(1942, 1, 1));
  GetShipNames().RemoveAll();
}

TEST_F(SaveSlotsTest, TypedNamesOutliveTheProgram) {
  EXPECT_FALSE(LoadNameList(m_Doc));
  m_Doc.m_NameInputs[kRuteNameInput].Add("横須賀～トラック");
  ASSERT_TRUE(SaveNameList(m_Doc));
  m_Doc.m_NameInputs[kRuteNameInput].RemoveAll();
  // This list was empty when the names were saved. Loading replaces every list instead of adding
  // to it, so the entry must vanish.
  m_Doc.m_NameInputs[kHQNameInput].Add("gone");
  ASSERT_TRUE(LoadNameList(m_Doc));
  EXPECT_EQ(m_Doc.m_NameInputs[kRuteNameInput].GetSize(), 1);
  EXPECT_EQ(m_Doc.m_NameInputs[kHQNameInput].GetSize(), 0);
}

// Ship 0 bears a small navy's name and ship 1 a battleship's name as a control. Only a start in
// 1941 with the setting at 0 removes the first, leaving 1 ship; in the other cases both stay.
TEST_F(SaveSlotsTest, SmallNaviesAreReinforcedOnlyWhenThePlayerWantsIt) {
  struct {
    int nYear, nSetting;
    bool bStays;
  } constexpr kCases[] = {{1941, 0, false}, {1941, 1, true}, {1942, 0, true}};
  GetShipNames().RemoveAll();
  for (int nCategory : {kSmallNavyNames, kJapaneseBattleshipNames}) GetShipNames().AddNew().m_nCategory = nCategory;
  for (const auto& [nYear, nSetting, bStays] : kCases) {
    CSinarioHeader& header = m_Doc.GetSinarioHeader();
    header.m_nStartTurn = header.m_nDate = TurnOf(nYear, 12, 3);
    header.m_aSettings[kSetSmallNationNavy] = nSetting;
    m_Doc.GetShipArray().RemoveAll();
    for (int i = 0; i < 2; ++i) AddShip(*m_Doc.GetBase(0), kSideAllies).m_nNameId = i;
    StartScenario(m_Doc);
    EXPECT_EQ(m_Doc.GetShipCount(), bStays ? 2 : 1) << nYear;
  }
  GetShipNames().RemoveAll();
}

TEST_F(SaveSlotsTest, StrongAlliesGetTheirTypesAndShipsSooner) {
  m_Doc.GetSinarioHeader().m_nDate = 300;
  CAir& air = m_Doc.AddAir();
  CLand& land = m_Doc.AddLand();
  CCPUShipProduct& ship = m_Doc.Campaign().m_aCPUShipProducts[1].AddNew();
  // The level stretches or shortens the time left from the current turn, 300, by a fifth. A date
  // of 400 is 100 turns away and becomes 300 + 120 = 420 at level 0, or 300 + 80 = 380 at level 2.
  // The obsolete turn 600 becomes 660 or 540 in the same way.
  for (const auto& [nLevel, nExpected, nObsolete] : {std::tuple{0, 420, 660}, {1, 400, 600}, {2, 380, 540}}) {
    for (const int n : {kSetAlliedAirDevelopment, kSetAlliedLandDevelopment, kSetAlliedShipBuilding})
      m_Doc.GetSinarioHeader().m_aSettings[n] = nLevel;
    for (const bool bJapanese : {true, false}) {
      air.m_nNationality = bJapanese ? CAir::kJapaneseArmy : CAir::kUsa;
      land.m_nNationality = bJapanese ? kGerman : kItalian;
      // StartScenario writes its results into these same fields, so they are set anew before each
      // run.
      air.m_nRequiredPoints = land.m_nRequiredPoints = ship.m_nCompletion = 400;
      air.m_nObsoleteTurn = 600;
      StartScenario(m_Doc);
      EXPECT_EQ(air.m_nRequiredPoints, bJapanese ? 400 : nExpected);
      EXPECT_EQ(air.m_nObsoleteTurn, bJapanese ? 600 : nObsolete);
      EXPECT_EQ(land.m_nRequiredPoints, bJapanese ? 400 : nExpected);
      // The ship is in the Allied list whatever the nationality of the types, so its date is
      // adjusted in both rounds.
      EXPECT_EQ(ship.m_nCompletion, nExpected);
    }
  }
  EXPECT_EQ(air.m_nDevelopmentState, CAir::kNotDeveloped);
  // Turn 280 has already passed at date 300. The types can be produced at once, and the ship's
  // completion is raised to the current turn.
  air.m_nRequiredPoints = land.m_nRequiredPoints = ship.m_nCompletion = 280;
  StartScenario(m_Doc);
  EXPECT_EQ(air.m_nDevelopmentState, CAir::kProducible);
  EXPECT_EQ(land.m_nDevelopmentState, CLand::kProducible);
  EXPECT_EQ(ship.m_nCompletion, 300);
}

TEST_F(SaveSlotsTest, EngineersCanWorkAtABaseThatWasAddedBeforeTheFirstTurn) {
  CBase& base = *m_Doc.GetBase(0);
  EXPECT_EQ(base.m_aEngineeringTargets[kBuildAirfield], -1);
  StartScenario(m_Doc);
  EXPECT_EQ(base.m_aEngineeringTargets[kBuildAirfield], base.GetMaxAirfieldCapacity());
}

TEST_F(SaveSlotsTest, AlliedSubmarinesOfAScenarioAreOnPatrol) {
  AddBase("沖縄", {400, 300});
  AddBase("ｳﾙｯﾌﾟ", {500, 200});
  CBase& home = m_Doc.AddOffMapBase();
  for (int i = 0; i < 2; ++i) {
    CForce& squadron = AddForce({-1, -1}, kSideAllies);
    squadron.m_bFleet = false;
    squadron.m_pLink = &home;
    CShip& ship = AddShip(squadron, kSideAllies);
    ship.m_nHeavyOil = 900;
  }
  AddForce({-1, -1}, kSideAllies).m_strName = "連合軍第1艦隊";
  AddForce({-1, -1}, kSideAllies).m_strName = "連合軍第3艦隊";
  CRute& rute = m_Doc.AddUsaRute();
  rute.m_pStart = rute.m_pEnd = &home;
  rute.m_bSubmarine = true;
  rute.m_aPoints = {{900, 300}, {450, 250}, {600, 250}, {900, 301}};
  DeployAlliedSubmarines(m_Doc);
  for (int i = 0; i < 2; ++i) {
    const CForce& squadron = *m_Doc.GetForce(i);
    EXPECT_EQ(squadron.m_nVoyageMode, kVoyageRute);
    EXPECT_EQ(squadron.m_ptPos, (CPoint{600, 250})) << "the other point lies in Japanese waters";
    EXPECT_FALSE(squadron.m_pLink);
  }
  EXPECT_EQ(m_Doc.GetSinarioHeader().m_nAlliedSubmarineNumber, 3);
  // Fleets 1 and 3 exist by name, so 2 is the first free number.
  EXPECT_EQ(m_Doc.GetSinarioHeader().m_nAlliedFleetNumber, 2);
}

TEST_F(SaveSlotsTest, FleetsOfAScenarioAreUnderWay) {
  CBase& home = m_Doc.AddOffMapBase();
  CBase& goal = AddBase("ｶﾞﾀﾞﾙｶﾅﾙ");
  CForce& fleet = AddForce({-1, -1}, kSideAllies);
  fleet.m_strName = "連合軍第2艦隊";
  fleet.m_pLink = &home;
  AddShip(fleet, kSideAllies);
  // Class 0 exists only because AddShip has just created it, so this line can't come earlier.
  m_Doc.GetClass(0)->m_nSurfaceSpeed = 30;
  CRute& rute = m_Doc.AddUsaRute();
  rute.m_pStart = &home;
  rute.m_pEnd = &goal;
  rute.m_aPoints = {{900, 300}, {700, 300}};
  SetupAlliedFleets(m_Doc, 8);
  EXPECT_EQ(fleet.m_nVoyageMode, kVoyageLandingOut);
  EXPECT_EQ(fleet.m_pDestination, &goal);
  // The fleet is placed by measuring back from the last point of the route: 700 + 85 = 785.
  EXPECT_EQ(fleet.m_ptPos, (CPoint{785, 300})) << "85 units are less than 1,200 km";

  // This route is only 20 units long, shorter than the 85, so the fleet stays at its first point.
  rute.m_aPoints = {{720, 300}, {700, 300}};
  SetupAlliedFleets(m_Doc, 8);
  EXPECT_EQ(fleet.m_ptPos, (CPoint{720, 300})) << "nearer than that from the start";
}
