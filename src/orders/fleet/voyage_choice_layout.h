// "SEACOM5.bmp": how a fleet sails. "routesel1.bmp" and "routesel2.bmp": the saved routes from its port.
#pragma once

#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// ---- how it sails: rows of buttons

inline constexpr int kVoyageKinds = 5;
inline constexpr CSize kVoyageKindSize{144, 125};
inline constexpr int kVoyageByRute = 2;

constexpr CSpotLayout VoyageKindRow(int i) {
  CSpotLayout row{.place = CRect::At(0, 25 * i, 144, 25), .lit = {144, 25 * i}};
  if (i == kVoyageByRute) row.disabled = {288, 25 * i}, row.disabledLit = {432, 25 * i};
  return row;
}
// In place of the last one, for a fleet that exists.
inline constexpr CRect kVoyageCancel{0, 125, 144, 150};
inline constexpr CPoint kVoyageCancelLit{144, 125};

// ---- its route

inline constexpr CSize kRuteChoiceSize{439, 330};
inline constexpr CRect kRuteChoiceTitle{0, 0, 309, 30};
inline constexpr CRect kRuteChoiceBase{317, 6, 430, 25};
inline constexpr CRect kRuteChoiceList{15, 51, 427, 258};
inline constexpr CColumn kRuteChoiceColumns[] = {
    {4, 186, "航路"}, {200, 284, "目的地"}, {290, 356, "距離", kRight}, {366, 397, "部隊", kRight}};
inline constexpr CSpotLayout kRuteChoiceOk{.place = {222, 305, 330, 330}, .lit = {0, 330}, .disabled = {0, 355}};
inline constexpr CSpotLayout kRuteChoiceBack{.place = {109, 305, 217, 330}, .lit = {108, 330}};
inline constexpr CSpotLayout kRuteChoiceDelete{
    .place = {334, 265, 432, 284}, .lit = {314, 330}, .disabled = {314, 349}};
inline constexpr CSpotLayout kRuteChoiceRename{
    .place = {230, 265, 328, 284}, .lit = {216, 330}, .disabled = {216, 349}};
