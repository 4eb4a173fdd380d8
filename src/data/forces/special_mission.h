// The special missions of submarine squadrons beyond the map. A squadron sails over the edge where its mission begins,
// passes one point a turn, works at the goal for some turns and sails the same way back.
#pragma once

#include <initializer_list>

#include "data/refusal.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "platform/geometry.h"

enum EMissionWork : int { kSearchConvoy, kVisitEurope, kRaidCanal, kRaidHarbour };

// Where ships lie that a raid can sink.
struct CHarbour {
  int nPort = -1;     // whose traffic counts
  int nHarbour = -1;  // its name and its weather
  bool bSubmarines = false;
};

struct CSpecialMission {
  EMissionWork work;
  int nLegs;  // points on the way out, as many on the way back
  int nWorkTurns;
  int nMostSquadrons;
  int nOil;                            // moves of fuel from the edge and back to it; to Europe, where there is more
  CRect edge;                          // where it begins
  std::initializer_list<int> enemies;  // nations: all are at war with Japan; for a visit to Europe one is enough
  CRefusal peace;                      // while there is no enemy
  CHarbour harbour = {};
};

// The goals: off-map bases.
enum EMissionArea {
  kIndianOceanArea = 8,
  kEuropeArea,
  kPanamaArea,
  kUsSupplyArea,
  kAustralianArea,
  kUsHarbourArea,
  kMadagascarArea,
  kMissionAreaEnd
};
inline constexpr int kFirstMissionArea = kIndianOceanArea, kMissionCount = kMissionAreaEnd - kFirstMissionArea;

// clang-format off
inline constexpr CSpecialMission kSpecialMissions[kMissionCount] = {
    {kSearchConvoy, 2, 4, 6, 15, {0, 481, 9, 522}, {kNationBritain}, "「インド洋沖作戦」進出不可"},
    {kVisitEurope, 24, 10, 1, 50, {0, 609, 9, 650}, {kNationUsa, kNationBritain}, "「ドイツ派遣」進出不可"},
    {kRaidCanal, 9, 1, 1, 40, {1015, 394, 1024, 435}, {kNationUsa}, "「パナマ作戦」進出不可"},
    {kSearchConvoy, 6, 4, 6, 31, {1015, 103, 1024, 144}, {kNationUsa}, "「米本土作戦」進出不可"},
    {kSearchConvoy, 2, 4, 6, 15, {238, 651, 279, 660}, {kNationAustralia, kNationBritain}, "「濠州作戦」進出不可"},
    {kRaidHarbour, 7, 4, 1, 35, {1015, 248, 1024, 289}, {kNationUsa}, "「米本土港湾攻撃」進出不可",
     {kUsWestPort, kUsFleetBase}},
    {kRaidHarbour, 3, 4, 1, 19, {0, 545, 9, 586}, {kNationBritain}, "「インド洋港湾攻撃」進出不可",
     {kMadagascar, kMadagascar, true}},
};
// clang-format on
