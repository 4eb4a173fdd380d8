// The settings of a scenario and of the history: on the screen, in the header and in the player's own file.
#include "ui/settings.h"
#include "doc/phase_news.h"
#include "doc/work/turn_work.h"
#include "info/history_settings_dialog.h"
#include "new_game/sinario_settings_dialogs.h"
#include "new_game/sinario_settings_file.h"
#include "sinario/session.h"

namespace {

class Settings : public Session {
 protected:
  int& Setting(int nSetting) { return Header().m_aSettings[nSetting]; }
  std::string FilePath() const { return m_folder / "kv3SinarioSetting.dat"; }
  void Open(CPlayer& player, bool bStart) {
    player.Start([&] { CSinarioSettingDlg(&m_frame, m_doc, bStart).DoModal(); });
  }
  // Chooses in the row of that label, in the dialog that is open.
  void Choose(CPlayer& player, const std::vector<CSettingGroup>& aGroups, ESetting setting, int nChoice,
              int nSide = 0) {
    // Counts rows of radio buttons, not entries of the table: an entry with two sides takes two
    // rows, and nSide picks between them. Side 1 of kSetGunHit is the setting kSetGunHit + 1, as
    // the first test shows.
    int nRow = 0;
    for (const CSettingGroup& group : aGroups)
      for (const CSettingRow& row : group.aRows) {
        if (row.setting == setting) {
          std::vector<std::vector<CButton*>> aRows;
          for (CWnd* pChild : player.GetWindow().GetChildren())
            if (auto* pButton = dynamic_cast<CButton*>(pChild); pButton && pButton->GetKind() == CButton::kRadio) {
              // A radio button with the group style begins a new row, so the first one among the
              // children must have it, or back() would be called on an empty vector.
              if (pButton->GetStyle().bGroup) aRows.emplace_back();
              aRows.back().push_back(pButton);
            }
          EXPECT_EQ(aRows[nRow + nSide][nChoice]->GetCaption(), row.aChoices[nChoice]);
          return player.Click(*aRows[nRow + nSide][nChoice]);
        }
        nRow += row.nSides;
      }
  }
};

}  // namespace

TEST_F(Settings, AreChosenSavedAndCalledUpForAnotherGame) {
  Header().m_nStartTurn = TurnOf(1941, 12, 3);
  m_desktop.Play([&](CPlayer& player) {
    Open(player, true);
    Choose(player, kSinarioSettings, kSetAirPrototype, 2);
    // In this row and in kSetSmallNationNavy the number of the button isn't the value kept: button
    // 1 gives 0 here, button 0 gives 1 there.
    Choose(player, kSinarioSettings, kSetEnemyFleetNames, 1);
    Choose(player, kSinarioSettings, kSetSmallNationNavy, 0);
    player.ClickButton("戦闘解決設定");
    Choose(player, kBattleSettings, kSetGunHit, 0, 1);
    player.ClickButton("閉じる");
    player.ClickButton("設定を保存");
    // After a save the button bears this caption until another choice is made, which brings the
    // old one back for the second save.
    player.ClickButton("保存しました");
    Choose(player, kSinarioSettings, kSetLargeMapRedisplay, 0);
    player.ClickButton("設定を保存");
    player.Key(kKeyEscape);
    EXPECT_EQ(Setting(kSetAirPrototype), 2);
    EXPECT_EQ(Setting(kSetEnemyFleetNames), 0) << "hidden";
    EXPECT_EQ(Setting(kSetSmallNationNavy), 1) << "on";
    EXPECT_EQ(Setting(kSetGunHit), 1);
    EXPECT_EQ(Setting(kSetGunHit + 1), 0) << "of the Allies";

    const auto aChosen = Header().m_aSettings;
    Header() = {};
    Header().m_nStartTurn = TurnOf(1942, 8, 3);
    Open(player, true);
    player.ClickButton("設定を呼び出す");
    Choose(player, kSinarioSettings, kSetSmallNationNavy, 0);
    player.Key(kKeyEnter);
    EXPECT_EQ(Setting(kSetSmallNationNavy), 0) << "it is too late for that in 1942";
    // The file holds 1 here but the later start gives 0, so this one value is put in by hand
    // before the whole array is compared.
    Setting(kSetSmallNationNavy) = 1;
    EXPECT_EQ(Header().m_aSettings, aChosen);
  });
}

TEST_F(Settings, ThatPlayCannotCopeWithStayAsTheyAre) {
  m_doc.Work().m_pTurn->m_bEnginesForced = true;
  m_desktop.Play([&](CPlayer& player) {
    Open(player, false);
    Choose(player, kSinarioSettings, kSetAirPrototype, 2);
    Choose(player, kSinarioSettings, kSetAllEnginesDeveloped, 1);
    Choose(player, kSinarioSettings, kSetSecurityRise, 2);
    player.ClickButton("戦闘解決設定");
    Choose(player, kBattleSettings, kSetGunHit, 0);
    // The first Escape leaves the battle settings and drops their choice, the second leaves the
    // main dialog, which keeps what it may.
    player.Key(kKeyEscape);
    player.Key(kKeyEscape);
    EXPECT_EQ(Setting(kSetAirPrototype), 1);
    EXPECT_EQ(Setting(kSetAllEnginesDeveloped), 1) << "aircraft with undeveloped engines are in use";
    EXPECT_EQ(Setting(kSetSecurityRise), 2) << "closing keeps the choice, whichever way";
    EXPECT_EQ(Setting(kSetGunHit), 1) << "only 閉じる keeps these";
  });
}

TEST_F(Settings, TheFileKeepsItsPlacesAndOlderOnesAreRead) {
  CSinarioSettings settings;
  for (int i = 0; i < kSettingCount; ++i) settings.m_aSettings[i] = CountChoices(i) - 1;
  ASSERT_TRUE(SaveSettingsFile(settings));
  const CBytes file = *ReadWholeFile(FilePath());
  // 23 bytes of heading, its closing zero included, and 76 settings of 4 bytes: 23 + 304 = 327.
  ASSERT_EQ(file.size(), 327u);
  EXPECT_EQ(std::string(file.begin(), file.begin() + 23), std::string("KAVREL SINARIO_SETTING\0", 23));
  EXPECT_EQ(file[23 + 4 * 61], 4) << "米国工業力";
  EXPECT_EQ(file[23 + 4 * 6], 0);

  // Each edition of the program has added some.
  for (const auto& [nBytes, nSettings] : {std::pair{299, 69}, {303, 70}, {311, 72}, {323, 75}, {301, 69}, {327, 76}}) {
    WriteWholeFile(FilePath(), {file.begin(), file.begin() + nBytes});
    CSinarioSettings loaded;
    // Zeros show which settings the file didn't reach, since loading leaves those as they were.
    loaded.m_aSettings.fill(0);
    EXPECT_TRUE(LoadSettingsFile(loaded));
    for (int i = 0; i < kSettingCount; ++i)
      EXPECT_EQ(loaded.m_aSettings[i], i < nSettings ? settings.m_aSettings[i] : 0) << nBytes << " bytes, " << i;
  }

  WriteWholeFile(FilePath(), {file.begin(), file.begin() + 100});
  CSinarioSettings cut;
  EXPECT_FALSE(LoadSettingsFile(cut)) << "the player is told";

  CBytes damaged = file;
  damaged[23] = 3;  // there are three choices
  // This is the last byte of a 4-byte number whose lowest byte comes first, so the value turns
  // from 4 into one far out of range. Both damaged settings end up at a valid choice, while
  // kSetLandPrototype is still read.
  damaged[23 + 4 * 61 + 3] = 0xFF;
  WriteWholeFile(FilePath(), damaged);
  CSinarioSettings loaded;
  EXPECT_TRUE(LoadSettingsFile(loaded));
  EXPECT_EQ(loaded.m_aSettings[kSetAirPrototype], 1);
  EXPECT_EQ(loaded.m_aSettings[kSetUsIndustry], 2);
  EXPECT_EQ(loaded.m_aSettings[kSetLandPrototype], 2);
  damaged[3] = 'X';
  WriteWholeFile(FilePath(), damaged);
  EXPECT_FALSE(LoadSettingsFile(loaded));
}

TEST_F(Settings, AFailedSaveOrLoadIsToldAndChangesNothing) {
  m_desktop.Play([&](CPlayer& player) {
    WriteWholeFile(FilePath(), {1, 2, 3});
    Open(player, true);
    player.ClickButton("設定を呼び出す");
    EXPECT_NE(Title(player), "シナリオ設定") << "a message";
    player.Key(kKeyEnter);
    std::filesystem::remove(FilePath());
    // A folder that isn't empty now bears the file's name, so the file can be neither written nor
    // put in its place by renaming.
    std::filesystem::create_directories(FilePath() + "/in the way");
    player.ClickButton("設定を保存");
    EXPECT_NE(Title(player), "シナリオ設定");
    player.Key(kKeyEnter);
    EXPECT_EQ(Title(player), "シナリオ設定");
  });
  EXPECT_EQ(Header().m_aSettings, CSinarioSettings().m_aSettings);
}

TEST_F(Settings, OfAFileThatWasCutShortTheFirstOnesAreShown) {
  CSinarioSettings saved;
  saved.m_aSettings[kSetAirPrototype] = 2;
  ASSERT_TRUE(SaveSettingsFile(saved));
  // 100 - 23 = 77 bytes hold 19 whole settings. kSetAirPrototype is the first of them, and the
  // rest of the saved ones are defaults, so the header can match completely although the load
  // reports a failure.
  std::filesystem::resize_file(FilePath(), 100);
  m_desktop.Play([&](CPlayer& player) {
    Open(player, true);
    player.ClickButton("設定を呼び出す");
    EXPECT_NE(Title(player), "シナリオ設定") << "a message";
    player.Key(kKeyEnter);
    player.ClickButton("閉じる");
  });
  EXPECT_EQ(Header().m_aSettings, saved.m_aSettings);
}

TEST_F(Settings, OfTheHistoryHoldForThisGameAndTheNext) {
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { CHistorySettingsDlg(&m_frame, Header()).DoModal(); });
    player.ClickButton("記録しない");
    player.ClickButton("500ﾕﾆｯﾄ以上");
    player.ClickButton("200機以上");
    player.Key(kKeyEscape);
  });
  CSinarioHeader next;
  TakeOverHistorySettings(next);
  for (const CSinarioHeader* pHeader : {&Header(), &next}) {
    EXPECT_FALSE(pHeader->m_bHistoryRecording);
    EXPECT_EQ(pHeader->m_nLandBattleRecord, 1);
    EXPECT_EQ(pHeader->m_nBombingRecord, 2);
    EXPECT_EQ(pHeader->m_nSinkingRecord, 0);
  }
  // These outlive the test, so they're put back, or a later test in the same run would take over
  // what was chosen here.
  GBLHISTORYRECORD = 1;
  GILANDBATTLERECORDLEVEL = GIBOMBINGRECORDLEVEL = 0;
}
