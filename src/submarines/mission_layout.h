// "Subope2.bmp": the oceans, with the seven special missions and the ways there.
#pragma once

#include <algorithm>
#include <array>
#include <cmath>
#include <vector>

#include "data/forces/special_mission.h"
#include "submarines/submarine_layout.h"

inline constexpr CRect kMissionMap{364, 246, 746, 507};
inline constexpr CRect kMissionCanal{871, 568, 1005, 583};

struct CMissionPlace {
  CRect box;
  CPoint start;               // the icon of who is at the edge of the map
  std::array<CPoint, 8> out;  // from bend to bend, where the middles of icons pass; the rest is {}
  std::array<CPoint, 8> back;
  CPoint goal;  // the first of six icons, three in a row
};

inline constexpr CMissionPlace kMissionPlaces[kMissionCount] = {
    {{275, 285, 392, 396}, {344, 435}, {{{356, 430}, {296, 430}}}, {{{296, 442}, {356, 442}}}, {300, 403}},
    {{40, 123, 157, 234},
     {344, 495},
     {{{350, 508}, {318, 534}, {232, 572}, {150, 560}, {104, 500}, {98, 400}, {98, 262}}},
     {{{112, 262}, {112, 400}, {118, 490}, {158, 542}, {232, 558}, {312, 522}, {350, 494}}},
     {96, 242}},
    {{865, 444, 982, 555},
     {746, 408},
     {{{766, 408}, {850, 424}, {922, 416}}},
     {{{922, 430}, {850, 438}, {766, 420}}},
     {930, 420}},
    {{719, 159, 836, 270},
     {746, 291},
     {{{752, 287}, {708, 264}, {698, 221}, {706, 150}, {740, 150}}},
     {{{740, 138}, {692, 138}, {696, 221}, {692, 268}, {728, 288}}},
     {746, 138}},
    {{471, 515, 588, 626}, {430, 511}, {{{426, 514}, {426, 574}}}, {{{452, 574}, {452, 514}}}, {406, 578}},
    {{865, 209, 982, 320},
     {746, 348},
     {{{766, 352}, {806, 362}, {838, 344}}},
     {{{834, 332}, {804, 346}, {766, 340}}},
     {842, 333}},
    {{126, 380, 243, 491}, {344, 465}, {{{356, 460}, {314, 460}}}, {{{314, 472}, {356, 472}}}, {292, 463}},
};

constexpr CRect MissionCount(int nMission, int i) {  // on the way out, at work, on the way back
  const CRect& box = kMissionPlaces[nMission].box;
  return CRect::At(box.left + 6 + 33 * i, box.top + 76, 28, 15);
}

inline std::vector<CPoint> GetMissionWay(int nMission, bool bBack) {
  const std::array<CPoint, 8>& bends = bBack ? kMissionPlaces[nMission].back : kMissionPlaces[nMission].out;
  return {bends.begin(), std::find(bends.begin(), bends.end(), CPoint{})};
}

// The middle of the icon at the end of a leg. They divide the way evenly.
inline CPoint GetMissionPoint(int nMission, bool bBack, int nLeg) {
  const std::vector<CPoint> way = GetMissionWay(nMission, bBack);
  const auto length = [&](size_t i) { return std::hypot(way[i + 1].x - way[i].x, way[i + 1].y - way[i].y); };
  double dLeft = 0;
  for (size_t i = 0; i + 1 < way.size(); ++i) dLeft += length(i);
  dLeft *= (nLeg + 1.0) / (kSpecialMissions[nMission].nLegs + 1);
  size_t i = 0;
  for (; i + 2 < way.size() && dLeft > length(i); ++i) dLeft -= length(i);
  const double dShare = dLeft / length(i);
  return {static_cast<int>(way[i].x + dShare * (way[i + 1].x - way[i].x) + 0.5),
          static_cast<int>(way[i].y + dShare * (way[i + 1].y - way[i].y) + 0.5)};
}

constexpr CPoint GetMissionSlot(int nMission, int i) {
  const CPoint goal = kMissionPlaces[nMission].goal;
  return {goal.x + 21 * (i % 3), goal.y + 9 * (i / 3)};
}
