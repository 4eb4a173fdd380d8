/*
 * Checks how the global settings travel to kavrel.ini and back. Tests write a file or change the
 * globals, call ReadSettings or WriteSettings, and then compare the globals or the raw text. The
 * settings are shared by the whole process, so the fixture resets them after each test.
 */
#include "ui/settings.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>

#include "fixtures/temporary_folder.h"
#include "platform/files.h"
#include "platform/trace.h"

class SettingsTest : public testing::Test {
 protected:
  // With the file gone, reading brings back the defaults. This runs before m_folder is destroyed,
  // so the folder is still there.
  ~SettingsTest() override {
    std::filesystem::remove(MakeDataPath("kavrel.ini"));
    ReadSettings();
  }

  void Write(const std::string& text) {
    ASSERT_TRUE(WriteWholeFile(ProgramFolder + "/kavrel.ini", CBytes(text.begin(), text.end())));
  }
  // Needs an existing file, since the result is dereferenced unchecked.
  std::string Read() { return *ReadTextFile(MakeDataPath("KAVREL.INI")); }

  CTemporaryFolder m_folder;
};

TEST_F(SettingsTest, KeepsEverythingFromRunToRun) {
  ReadSettings();
  EXPECT_EQ(MIDI, 1);
  EXPECT_FALSE(MAINMAPCOMMAND.IsSet());
  GBLAUTOSAVE = 0;
  FORCELISTFRAME1 = {1, 2, 300, 400};
  MAINMAPCOMMAND = {-5, 7};
  ASSERT_TRUE(WriteSettings());
  const std::string first = Read();
  // One equals sign for each key, so a setting added or removed changes this number.
  EXPECT_EQ(std::count(first.begin(), first.end(), '='), 238);
  EXPECT_NE(first.find("\r\nFORCELISTFRAMERIGHT1=300\r\n"), first.npos);

  // The values in memory are spoiled first, so that only the file can bring them back.
  GBLAUTOSAVE = 1;
  ForgetWindowPlaces();
  ReadSettings();
  EXPECT_EQ(GBLAUTOSAVE, 0);
  EXPECT_EQ(FORCELISTFRAME1, (CRect{1, 2, 300, 400}));
  EXPECT_EQ(MAINMAPCOMMAND, (CPoint{-5, 7}));
  ASSERT_TRUE(WriteSettings());
  EXPECT_EQ(Read(), first);
}

TEST_F(SettingsTest, BadValuesGiveTheDefault) {
  // Section and key names may be in either case. The 7 and the x are refused in favour of 1, and a
  // point with X but no Y stays unset.
  Write("[option]\nmidi = 0\nGIMAINMAPMARKERSIZE=7\nGBLMAINMAPNAMEMAP=x\n[FRAME]\nMAINMAPCOMMANDX=5\n");
  ReadSettings();
  EXPECT_EQ(MIDI, 0);
  EXPECT_EQ(WAVE, 0) << "without a key of its own it follows the music";
  EXPECT_EQ(GIMAINMAPMARKERSIZE, 1);
  EXPECT_EQ(GBLMAINMAPNAMEMAP, 1);
  EXPECT_EQ(MAINMAPCOMMAND, kUnsetPoint);
}

TEST_F(SettingsTest, LeavesForeignLinesAlone) {
  Write("; mine\n[OPTION]\nHOMEPAGE=https://example.org/\n\n[OTHER]\nWAVE=5\n");
  ReadSettings();
  EXPECT_EQ(HOMEPAGE, "https://example.org/");
  ASSERT_TRUE(WriteSettings());
  const std::string text = Read();
  // Known keys keep their place, missing ones follow them, and line ends become CR LF.
  EXPECT_EQ(text.rfind("; mine\r\n[OPTION]\r\nHOMEPAGE=https://example.org/\r\nMIDI=1\r\n", 0), 0u);
  EXPECT_NE(text.find("[OTHER]\r\nWAVE=5\r\n"), text.npos);
}

TEST_F(SettingsTest, DebugSwitchesCountInDebugModeOnly) {
  Write("[CHECK]\nCF_WEATHER_CHECK=1\n");
  ReadSettings();
  EXPECT_EQ(CheckFlags[CF_WEATHER_CHECK], 0);
  DebugMode = true;
  ReadSettings();
  // Switched off right after reading; the flag that was read stays set and is cleared by hand
  // below.
  DebugMode = false;
  EXPECT_EQ(CheckFlags[CF_WEATHER_CHECK], 1);
  CheckFlags[CF_WEATHER_CHECK] = 0;
}
