// The scenario settings as the player sees them: one row each, in the order of the screen. The header keeps most of
// them as the index of the choice, and those that are on or off as a flag. The order of the file is that of ESetting.
#pragma once

#include <vector>

#include "data/world/sinario_settings.h"
#include "ui/choice_dialog.h"

struct CSettingRow {
  enum EKind {
    kLevel,  // kept as the index of the choice
    kFlag,   // the first choice is kept as 1, the second as 0
  };
  ESetting setting;
  const char* pszLabel;
  std::vector<const char*> aChoices;
  EKind kind = kLevel;
  bool bOnlyBeforeStart = false;  // fixed once the game has begun
  int nSides = 1;                 // 2: Japan's setting, then that of the Allies

  int ToChoice(int nKept) const { return kind == kFlag ? !nKept : nKept; }
  int FromChoice(int nChoice) const { return kind == kFlag ? !nChoice : nChoice; }
};

struct CSettingGroup {
  const char* pszTitle;
  std::vector<CSettingRow> aRows;
  bool bNewColumn = false;
};

extern const std::vector<CSettingGroup> kSinarioSettings;
extern const std::vector<CSettingGroup> kBattleSettings;

// How many values the setting can take.
int CountChoices(int nSetting);
