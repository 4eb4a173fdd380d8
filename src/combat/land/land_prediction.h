// How a battle on land would end, without chance and without changing anything.
#pragma once

#include "doc/work/land_operation_work.h"
#include "platform/check_flags.h"

class CKavrelDoc;

inline constexpr const char* PredictionNames[] = {"惨敗", "敗北", "拮抗", "勝利", "大勝"};  // ELandPrediction

struct CLandOdds {
  const CBasePoint& attacker;  // a base next door, or the fleet of a landing
  const CBase& base;
  const CLandList& attack;
  const CLandList& defence;
  int nAttackAmmunition = 100000;  // plenty
  int nDefenceAmmunition = 0;
  bool bFineWeather = false;                         // else the present one
  ECheckFlag topic = CF_CPU_LAND_BATTLE_TEST_CHECK;  // whose trace tells of it
};
// As the Allies see it, whoever attacks.
ELandPrediction PredictLandBattle(CKavrelDoc& doc, const CLandOdds& odds);
