// The modes of the small window that guides a map tool or a command.
#pragma once

#include <array>

#include "ui/spot_layout.h"

// The value of a mode is its index into kMapGuideLayouts below and into kSteps of the guide
// window. A new mode has to take the same place in all three, before kGuideModeCount.
enum EGuideMode {
  kGuideLineStart,
  kGuideLineEnd,
  kGuideLineDone,
  kGuideFixedCircle,
  kGuideVariableCircle,
  kGuideTransport,
  kGuideRailMove,
  kGuideArmyMove,
  kGuideRailTransport,
  kGuideRailTransportEnd,
  kGuideTransfer,
  kGuideReconFlight,
  kGuideBombing,
  kGuidePassing,
  kGuidePassingLanding,
  kGuideTargetPick,
  kGuideLegPick,
  kGuideRetreat,
  kGuideArmyRoute,
  kGuideThinking,
  kGuidePlot,
  kGuideAirborneLanding,
  kGuideModeCount
};

// The size is that of the window; the picture file is taller, and its rows below the window hold
// the other looks of the buttons or a second face. Places and texts are in window pixels, while
// lit and disabled give the corner of a button's look within the file.
struct CMapGuideLayout {
  const char* picture;
  CSize size;
  std::array<CSpotLayout, 3> buttons{};  // an empty place: no button
  std::array<CRect, 3> texts{};
};

namespace map_guide {

// The button is 116 by 25 pixels; its lit look starts at row 93 and ends at 118, the height of the
// files that use it.
inline constexpr CSpotLayout kOne{.place = {77, 64, 193, 89}, .lit = {0, 93}};
inline constexpr CRect kLine{13, 43, 230, 58}, kRoute{13, 43, 229, 57}, kName{3, 3, 200, 21};
// Both buttons are 104 wide, so the second lit look begins at x = 104, right beside the first.
inline constexpr std::array<CSpotLayout, 3> kAirMission{
    {{.place = {21, 26, 125, 51}, .lit = {0, 55}}, {.place = {131, 26, 235, 51}, .lit = {104, 55}}}};
inline constexpr CMapGuideLayout kTarget{"MOVEBACK8.bmp", {270, 55}, kAirMission};

}  // namespace map_guide

// The range field of the variable circle opens the calculator.
inline constexpr CRect kMapGuideRange{76, 43, 128, 58};

// One row for each mode, in the order of EGuideMode. A row left out would not stop the build: the
// later ones would move up and the last would have a null picture. Modes may share a picture if
// their buttons and texts lie in the same places.
inline constexpr std::array<CMapGuideLayout, kGuideModeCount> kMapGuideLayouts = {{
    {"line1.bmp", {270, 93}, {{map_guide::kOne}}},
    {"line2.bmp",
     {270, 93},
     {{{.place = {11, 64, 127, 89}, .lit = {0, 93}}, {.place = {135, 64, 251, 89}, .lit = {116, 93}}}},
     {{map_guide::kLine}}},
    {"line3.bmp",
     {270, 97},
     {{{.place = {179, 38, 267, 63}, .lit = {88, 97}}, {.place = {179, 69, 267, 94}, .lit = {0, 97}}}},
     {{map_guide::kLine, {13, 60, 230, 75}, {13, 77, 230, 92}}}},
    {"circle1.bmp", {270, 93}, {{map_guide::kOne}}, {{{13, 43, 133, 58}}}},
    {"circle2.bmp", {270, 93}, {{map_guide::kOne}}, {{kMapGuideRange}}},
    {"MOVEBACK5.bmp",
     {270, 92},
     {{{.place = {6, 63, 88, 88}, .lit = {0, 92}},
       {.place = {94, 63, 176, 88}, .lit = {82, 92}, .disabled = {82, 117}},
       {.place = {182, 63, 264, 88}, .lit = {164, 92}, .disabled = {164, 117}}}},
     {{map_guide::kRoute}}},
    {"MOVEBACK4.bmp", {270, 92}, {{map_guide::kOne}}, {{map_guide::kRoute}}},
    {"MOVEBACK4.bmp", {270, 92}, {{map_guide::kOne}}, {{map_guide::kRoute}}},
    {"MOVEBACK3.bmp", {270, 92}, {{map_guide::kOne}}, {{map_guide::kRoute}}},
    {"MOVEBACK6.bmp",
     {270, 92},
     {{{.place = {7, 63, 123, 88}, .lit = {0, 92}}, {.place = {144, 63, 260, 88}, .lit = {116, 92}}}},
     {{{13, 42, 230, 57}}}},
    {"MOVEBACK7.bmp", {270, 55}, map_guide::kAirMission},
    map_guide::kTarget,
    map_guide::kTarget,
    map_guide::kTarget,
    {"MOVEBACK9.bmp", {270, 55}, map_guide::kAirMission},
    {"MOVEBACK10.bmp", {270, 55}, {{{.place = {83, 26, 187, 51}, .lit = {0, 55}}}}},
    {"MOVEBACK9.bmp", {270, 55}, map_guide::kAirMission},
    {"MOVEBACK11.bmp", {270, 93}, {{{.place = {83, 64, 187, 89}, .lit = {0, 93}}}}, {{{119, 27, 191, 42}}}},
    {"MOVEBACK12.bmp", {270, 55}, {{{.place = {83, 26, 187, 51}, .lit = {0, 55}}}}, {{map_guide::kName}}},
    {"think1.bmp", {270, 93}},
    {"MOVEBACK13.bmp", {270, 55}, {}, {{map_guide::kName}}},
    map_guide::kTarget,
}};
