// The forms and the rounds of a battle between two fleets. GetBattleForm in fleet_tactics.h tells what leads to which
// form.
#pragma once

enum EBattleForm : int { kEncounterBattle, kPursuitBattle, kBattleAvoided, kMopUpBattle };
inline constexpr const char* BattleFormNames[] = {"遭遇戦", "追撃戦", "戦闘回避", "掃討戦"};

inline constexpr int kBattleRounds = 16;
inline constexpr int kNightSteps[] = {7, 10, kBattleRounds};  // where they end, when the fleets don't see each other
