// Saved games, scenario files and data files: what is stored comes back.
#include <gtest/gtest.h>

#include "doc/campaign_files.h"
#include "doc/data_files.h"
#include "doc/edit_snapshot.h"
#include "doc/name_list.h"
#include "doc/temporary_folder.h"
#include "doc/work_state.h"
#include "fixtures/full_campaign.h"

class StorageTest : public testing::Test {
 protected:
  void SetUp() override {
    SetActiveDoc(&m_Doc);
    GetShipNames().RemoveAll();
    for (const char* pszName : {"赤城", "加賀"}) GetShipNames().AddNew().m_strName = pszName;
    fixtures::MakeCampaign(m_Doc);
  }
  void TearDown() override { GetShipNames().RemoveAll(); }

  CTemporaryFolder m_Folder;
  CKavrelDoc m_Doc;
};

TEST_F(StorageTest, AGameComesBackWholeAndIsStoredTheSameAgain) {
  TakeEditSnapshot(m_Doc);
  const std::string strBefore = fixtures::Tell(m_Doc);
  ASSERT_TRUE(SaveGame(m_Doc, m_Folder / "a"));
  EXPECT_EQ(fixtures::FindDifference(strBefore, fixtures::Tell(m_Doc)), "") << "saving changes nothing";

  CKavrelDoc loaded;
  ASSERT_TRUE(LoadGame(loaded, m_Folder / "a"));
  EXPECT_EQ(fixtures::FindDifference(strBefore, fixtures::Tell(loaded)), "");
  EXPECT_EQ(GetShipNames().GetSize(), 2);
  EXPECT_EQ(loaded.Campaign().m_Snapshot.m_aClasses.GetSize(), m_Doc.GetClassCount());

  ASSERT_TRUE(SaveGame(loaded, m_Folder / "b"));
  EXPECT_TRUE(ReadWholeFile(m_Folder / "a") == ReadWholeFile(m_Folder / "b"));
}

TEST_F(StorageTest, EachKindOfFileIsKnownByItsFirstText) {
  ASSERT_TRUE(SaveGame(m_Doc, m_Folder / "game"));
  ASSERT_TRUE(SaveSinario(m_Doc, m_Folder / "scenario"));
  const std::string strBefore = fixtures::Tell(m_Doc);
  EXPECT_FALSE(LoadGame(m_Doc, m_Folder / "scenario"));
  EXPECT_FALSE(LoadSinario(m_Doc, m_Folder / "game"));
  EXPECT_FALSE(LoadGame(m_Doc, m_Folder / "nothing"));
  EXPECT_EQ(fixtures::FindDifference(strBefore, fixtures::Tell(m_Doc)), "");
  EXPECT_TRUE(LoadSinario(m_Doc, m_Folder / "scenario"));

  // Its text may end in another byte.
  CBytes bytes = *ReadWholeFile(m_Folder / "game");
  bytes[11] = 'X';
  ASSERT_TRUE(WriteWholeFile(m_Folder / "game", bytes));
  EXPECT_TRUE(LoadGame(m_Doc, m_Folder / "game"));
}
