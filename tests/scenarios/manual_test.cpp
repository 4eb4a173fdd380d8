// The texts for the player against what he finds in the game.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cstring>
#include <filesystem>

#include "data/world/sinario_header.h"
#include "new_game/sinario_settings_table.h"
#include "platform/files.h"
#include "platform/text.h"
#include "tables/assets_folder.h"

namespace {

// Holds the texts for the player against the settings tables, a constant of the rules and a list
// of agreed words. Each test loads whole files through Read and searches them for plain pieces of
// text, so a match counts wherever it stands, unless the pattern itself includes the line break.
// The tests share nothing else and change no file.
std::string Read(const std::string& strPath) {
  const CBytes bytes = ReadWholeFile(strPath).value();
  return {bytes.begin(), bytes.end()};
}

}  // namespace

TEST(Manual, ExplainsEverySetting) {
  const std::string strManual = Read(AssetsFolder() + "/texts/manual.txt");
  for (const auto* pGroups : {&kSinarioSettings, &kBattleSettings})
    for (const CSettingGroup& group : *pGroups)
      for (const CSettingRow& row : group.aRows) {
        std::string strName = row.pszLabel;
        // The settings that begin this way share one row in the manual. The length is taken in
        // bytes from the literal, so the cut falls right behind its figure and not within a
        // character.
        if (strName.starts_with("対空戦")) strName.resize(std::strlen("対空戦１"));  // one row for all that it does
        // The line break before and the bar behind pin down the whole name, so a setting cannot
        // pass because its name is part of a longer one. Settings open only before the start must
        // carry the star as well.
        const std::string strRow = "\n" + strName + (row.bOnlyBeforeStart ? "＊｜" : "｜");
        EXPECT_NE(strManual.find(strRow), strManual.npos) << row.pszLabel;
      }
}

TEST(Manual, TellsWhenTheIndustryIsLost) {
  const std::string strManual = Read(AssetsFolder() + "/texts/manual.txt");
  // The figure comes from the constant, so changing the rule without the manual makes this fail.
  EXPECT_NE(strManual.find(Format("本土の生産力が%dを下回る", kLeastHomelandProduction)), strManual.npos);
}

// Lists and menus have named it: no text invents a second word.
TEST(Texts, CallOneThingByOneName) {
  // The first of each pair is the word that must not appear, the second the name to use in its
  // place, which is told in the failure message.
  constexpr std::pair<const char*, const char*> kNames[] = {{"定期輸送", "定期物動"},
                                                            {"治安兵力", "警備戦力"},
                                                            {"地形ﾚﾍﾞﾙ", "地形Lv"},
                                                            {"フェーズ", "フェイズ"},
                                                            {"開発点", "開発ﾎﾟｲﾝﾄ"},
                                                            {"オーストラリア", "濠州"},
                                                            {"揚搭・補給", "積荷・補給"},
                                                            {"電波探信儀", "電探"},
                                                            {"して下さい", "してください"},
                                                            {"\"余裕\"", "余積, 空き"},
                                                            {"短期シナリオ", "ショートシナリオ"}};
  // The sources are searched too, as texts for the player stand there as well. This list has to
  // stay outside these folders, or it would find its own words.
  for (const char* pszFolder : {"/texts", "/map", "/scenario", "/../src"})
    for (const auto& entry : std::filesystem::recursive_directory_iterator(AssetsFolder() + pszFolder)) {
      // The walk also yields the folders themselves, which cannot be read as text.
      if (!entry.is_regular_file()) continue;
      const std::string strText = Read(entry.path().string());
      for (const auto& [pszOther, pszName] : kNames)
        EXPECT_EQ(strText.find(pszOther), strText.npos) << entry.path() << ": " << pszOther << " is called " << pszName;
    }
}

// Narrow letters belong into columns, figures into what a player compares.
TEST(Texts, StoriesAreWrittenOut) {
  for (const char* pszFile : {"aircraft", "classes", "endings", "europe", "land_weapons", "scenarios"})
    for (const std::string& strLine : SplitLines(Read(AssetsFolder() + "/texts/" + pszFile + ".txt"))) {
      // Lines with these beginnings are keys, comments, conditions or indented columns, where
      // narrow letters and figures are allowed.
      const bool bStory = !strLine.starts_with("?") && !strLine.starts_with("#") && !strLine.starts_with("期限") &&
                          !strLine.starts_with("勝利条件") && !strLine.starts_with("　");
      // A sample of frequent letters is enough to catch a narrow word. The voicing mark is a
      // character of its own in narrow writing, so it also gives away letters that are not listed.
      for (const char* pszNarrow :
           {"ｱ", "ｲ", "ｳ", "ｸ", "ｼ", "ｽ", "ﾀ", "ﾄ", "ﾆ", "ﾗ", "ﾙ", "ﾝ", "ﾞ", "１", "２", "３", "０"})
        EXPECT_FALSE(bStory && strLine.find(pszNarrow) != strLine.npos) << pszFile << ": " << strLine;
    }
}
