// Saved games and scenario files: what is stored comes back.
#include <gtest/gtest.h>

#include "doc/campaign_files.h"
#include "doc/edit_snapshot.h"
#include "fixtures/full_campaign.h"
#include "fixtures/temporary_folder.h"

class StorageTest : public testing::Test {
 protected:
  void SetUp() override {
    SetActiveDoc(&m_Doc);
    // The ship names are shared by all documents and outlive each test, so they are emptied before
    // and after it.
    GetShipNames().RemoveAll();
    for (const char* pszName : {"赤城", "加賀"}) GetShipNames().AddNew().m_strName = pszName;
    fixtures::MakeCampaign(m_Doc);
  }
  void TearDown() override { GetShipNames().RemoveAll(); }

  CTemporaryFolder m_Folder;
  CKavrelDoc m_Doc;
};

TEST_F(StorageTest, AGameComesBackWholeAndIsStoredTheSameAgain) {
  // Taken before the text is made, so the snapshot is part of what has to come back.
  TakeEditSnapshot(m_Doc);
  const std::string strBefore = fixtures::Tell(m_Doc);
  ASSERT_TRUE(SaveGame(m_Doc, m_Folder / "a"));
  EXPECT_EQ(fixtures::FindDifference(strBefore, fixtures::Tell(m_Doc)), "") << "saving changes nothing";

  CKavrelDoc loaded;
  ASSERT_TRUE(LoadGame(loaded, m_Folder / "a"));
  EXPECT_EQ(fixtures::FindDifference(strBefore, fixtures::Tell(loaded)), "");
  // Loading replaces the shared names. If it added to them there would be 4.
  EXPECT_EQ(GetShipNames().GetSize(), 2);
  EXPECT_EQ(loaded.Campaign().m_Snapshot.m_aClasses.GetSize(), m_Doc.GetClassCount());

  ASSERT_TRUE(SaveGame(loaded, m_Folder / "b"));
  EXPECT_TRUE(ReadWholeFile(m_Folder / "a") == ReadWholeFile(m_Folder / "b"));
}

// The campaign as the program's earlier versions wrote it.
CBytes StoreVersion(CKavrelDoc& doc, int nVersion, CNameInputs names) {
  CCampaign& c = doc.Campaign();
  CArchive ar = CArchive::Storing(&doc);
  uint8_t nEnd = 0;
  ar.Magic("KAVREL SAVE");
  c.FixupAllLinks(ar);
  ar(nEnd, nVersion);
  const auto from = [&](int nFirst, auto&... values) {
    if (nVersion >= nFirst) ar(values...);
  };
  // Typed names were part of the game only up to version 27. The pattern names, for example, are
  // written for versions 24 to 27 alone.
  const auto nameList = [&](int nFirst, ENameInput kind) {
    if (nVersion <= 27) from(nFirst, names[kind]);
  };
  ar(c.m_SinarioHeader, c.m_aBases, c.m_aAirs, c.m_aEngines, c.m_aTrains, c.m_aRegularTransports);
  if (nVersion >= 21) {
    ar(c.m_aTransportNames);
  } else {
    // Before version 21 the names were stored as a count followed by one string after another.
    int nCount = c.m_aTransportNames.GetSize();
    ar(nCount);
    for (std::string& strName : c.m_aTransportNames) ar(strName);
  }
  ar(c.m_aClasses, c.m_aShips, GetShipNames(), c.m_aChassis, c.m_aLands);
  from(2, c.m_aForces);
  from(3, c.m_aCarryPatterns);
  from(4, c.m_aBodies);
  from(5, c.m_aHistory);
  for (ENameInput kind : {kShipNameInput, kForceNameInput, kHQNameInput}) nameList(6, kind);
  from(7, c.m_aTechnologies);
  nameList(8, kRuteNameInput);
  from(9, c.m_aRutes);
  from(11, c.m_Weather);
  from(12, c.m_AutoAirForce);
  from(13, c.m_aArmyRutes);
  from(14, c.m_aLandBlocks);
  from(15, c.m_aFixLands, c.m_aArmies);
  from(16, c.m_aAirRutes);
  from(17, c.m_aAirCategories);
  from(18, c.m_aNationals);
  from(19, c.m_aOffMapBases);
  from(20, c.m_aUsaRutes);
  from(22, c.m_strMemo);
  from(23, c.m_aCPUShipProducts);
  nameList(24, kPatternNameInput);
  // The campaign's own arrays stand in for the snapshot. Their order differs from that of the main
  // part, and the classes follow only from version 26 on.
  int nSnapshot = 1;
  from(25, nSnapshot, c.m_aBases, c.m_aEngines, c.m_aAirs, c.m_aChassis, c.m_aShips, c.m_aLands);
  from(26, c.m_aClasses);
  from(29, c.m_aCenterAutoMoves);
  return ar.GetBytes();
}

TEST_F(StorageTest, GamesOfEveryVersionAreRead) {
  CNameInputs names;
  for (CStringArrayPlus& list : names) list.Add("typed");
  for (int nVersion = 1; nVersion <= 29; ++nVersion) {
    SCOPED_TRACE(nVersion);
    CKavrelDoc loaded;
    // Typed names that the document already has must keep their place, with those from the file
    // coming after them.
    loaded.m_NameInputs[kForceNameInput].Add("own");
    ASSERT_TRUE(LoadGame(loaded, StoreVersion(m_Doc, nVersion, names)));
    EXPECT_EQ(loaded.Campaign().m_aTransportNames, m_Doc.Campaign().m_aTransportNames);
    // The ship has to point to the class at the same position in the loaded document, not to the
    // class of the document that was stored.
    EXPECT_EQ(loaded.GetShip(0)->m_pClass, loaded.GetClass(m_Doc.GetClassIndex(m_Doc.GetShip(0)->m_pClass)));
    EXPECT_EQ(loaded.GetForceCount(), nVersion >= 2 ? m_Doc.GetForceCount() : 0);
    EXPECT_EQ(loaded.GetWeather().m_nTyphoonNumber, nVersion >= 11 ? m_Doc.GetWeather().m_nTyphoonNumber : 0);
    EXPECT_EQ(loaded.Campaign().m_aCenterAutoMoves.IsEmpty(), nVersion < 29);
    EXPECT_EQ(loaded.Campaign().m_Snapshot.m_aShips.IsEmpty(), nVersion < 25);
    EXPECT_EQ(loaded.Campaign().m_Snapshot.m_aClasses.IsEmpty(), nVersion < 26);
    EXPECT_EQ(loaded.m_NameInputs[kShipNameInput].empty(), nVersion < 6 || nVersion > 27);
    EXPECT_EQ(loaded.m_NameInputs[kPatternNameInput].empty(), nVersion < 24 || nVersion > 27);
    EXPECT_EQ(loaded.m_NameInputs[kForceNameInput][0], "own");
  }
  // A version newer than the known ones is refused.
  EXPECT_FALSE(LoadGame(m_Doc, StoreVersion(m_Doc, 31, names)));
}

TEST_F(StorageTest, EachKindOfFileIsKnownByItsFirstText) {
  ASSERT_TRUE(SaveGame(m_Doc, m_Folder / "game"));
  ASSERT_TRUE(SaveSinario(m_Doc, m_Folder / "scenario"));
  const std::string strBefore = fixtures::Tell(m_Doc);
  EXPECT_FALSE(LoadGame(m_Doc, m_Folder / "scenario"));
  EXPECT_FALSE(LoadSinario(m_Doc, m_Folder / "game"));
  EXPECT_FALSE(LoadGame(m_Doc, m_Folder / "nothing"));
  // None of the three failed loads may have touched the document.
  EXPECT_EQ(fixtures::FindDifference(strBefore, fixtures::Tell(m_Doc)), "");
  EXPECT_TRUE(LoadSinario(m_Doc, m_Folder / "scenario"));

  // Its text may end in another byte.
  CBytes bytes = *ReadWholeFile(m_Folder / "game");
  // The opening text has 11 characters, at 0 to 10, so this is the byte right behind it.
  bytes[11] = 'X';
  ASSERT_TRUE(WriteWholeFile(m_Folder / "game", bytes));
  EXPECT_TRUE(LoadGame(m_Doc, m_Folder / "game"));
}

TEST_F(StorageTest, TheEditorsSnapshotStaysUntilItIsCleared) {
  m_Doc.GetAir(0)->m_strName = "before";
  TakeEditSnapshot(m_Doc);
  m_Doc.GetAir(0)->m_strName = "after";
  // A second call must not overwrite the first snapshot, or the name from before the edit would be
  // lost.
  TakeEditSnapshot(m_Doc);
  const CSnapshot& snapshot = m_Doc.Campaign().m_Snapshot;
  EXPECT_EQ(snapshot.m_aAirs[0]->m_strName, "before");
  m_Doc.GetAir(0)->m_bCustom = false;
  RecountEditFlags(m_Doc);
  // The count covers types still marked as custom, so clearing the mark on one leaves all but that
  // one.
  EXPECT_EQ(snapshot.m_nCustomAirs, m_Doc.GetAirCount() - 1);
  ClearEditSnapshot(m_Doc);
  EXPECT_TRUE(snapshot.m_aAirs.IsEmpty());
}
