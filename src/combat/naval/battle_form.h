// The forms of a battle between two fleets. GetBattleForm in fleet_tactics.h tells what leads to which.
#pragma once

enum EBattleForm : int { kEncounterBattle, kPursuitBattle, kBattleAvoided, kMopUpBattle };
inline constexpr const char* BattleFormNames[] = {"遭遇戦", "追撃戦", "戦闘回避", "掃討戦"};
