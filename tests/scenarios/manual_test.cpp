// The texts for the player against what he finds in the game.
#include <gtest/gtest.h>

#include "editor/sinario_settings_table.h"
#include "platform/files.h"
#include "tables/assets_folder.h"

TEST(Manual, ExplainsEverySetting) {
  const CBytes bytes = ReadWholeFile(AssetsFolder() + "/texts/manual.txt").value();
  const std::string strManual(bytes.begin(), bytes.end());
  for (const auto* pGroups : {&kSinarioSettings, &kBattleSettings})
    for (const CSettingGroup& group : *pGroups)
      for (const CSettingRow& row : group.aRows) {
        const std::string strRow = "\n" + std::string(row.pszLabel) + (row.bOnlyBeforeStart ? "＊｜" : "｜");
        EXPECT_NE(strManual.find(strRow), strManual.npos) << row.pszLabel;
      }
}
