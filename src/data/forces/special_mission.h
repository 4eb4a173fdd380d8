// The special missions of submarine squadrons beyond the map. A squadron sails over the edge where its mission begins,
// passes one point a turn, works at the goal for some turns and sails the same way back.
#pragma once

#include "data/refusal.h"
#include "platform/geometry.h"

enum EMissionWork : int { kSearchConvoy, kVisitEurope, kRaidCanal, kRaidHarbour };

struct CSpecialMission {
  EMissionWork work;
  int nLegs;  // points on the way out, as many on the way back
  int nWorkTurns;
  int nMostSquadrons;
  int nOil;        // moves of fuel from the edge and back to it; to Europe, where there is more
  CRect edge;      // where it begins
  CRefusal peace;  // while there is no enemy
};

inline constexpr int kFirstMissionArea = 8, kMissionCount = 7;  // off-map bases: the goals

inline constexpr CSpecialMission kSpecialMissions[kMissionCount] = {
    {kSearchConvoy, 2, 4, 6, 15, {0, 481, 9, 522}, "「インド洋沖作戦」進出不可"},
    {kVisitEurope, 24, 10, 1, 50, {0, 609, 9, 650}, "「ドイツ派遣」進出不可"},
    {kRaidCanal, 9, 1, 1, 40, {1015, 394, 1024, 435}, "「パナマ作戦」進出不可"},
    {kSearchConvoy, 6, 4, 6, 31, {1015, 103, 1024, 144}, "「米本土作戦」進出不可"},
    {kSearchConvoy, 2, 4, 6, 15, {238, 651, 279, 660}, "「濠州作戦」進出不可"},
    {kRaidHarbour, 7, 4, 1, 35, {1015, 248, 1024, 289}, "「米本土港湾攻撃」進出不可"},
    {kRaidHarbour, 3, 4, 1, 19, {0, 545, 9, 586}, "「インド洋港湾攻撃」進出不可"},
};
