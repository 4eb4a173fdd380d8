// The screen of aircraft development, "DEVELOP3.bmp", and its dialogs: what to do with a line, "devcom3.bmp", which
// maker is to develop, "devcom3a.bmp", and which type, "develop3a.bmp".
#pragma once

#include <array>

#include "data/forces/air_texts.h"
#include "phases/turn_screen_layout.h"
#include "ui/cell_layout.h"
#include "ui/spot_layout.h"

// How far a type or an engine is: six faces in a row, not in the order of the states.
constexpr CRect DevelopmentSign(CPoint row, int nState) {
  // State 0 lies at place 3, so in a row that starts at x 276 its face begins at 276 + 66 * 3 =
  // 474. A state outside 0 to 5 has no entry here.
  constexpr int kPlaces[] = {3, 0, 2, 4, 1, 5};
  return CRect::At(row.x + 66 * kPlaces[nState], row.y, 66, 17);
}
// Has to match the length of kPlaces, as the painting loop runs up to it.
inline constexpr int kDevelopmentSigns = 6;

// ---- the screen: the lines of the navy, below them those of the army

inline constexpr int kAirDevelopmentColumns = 4;
constexpr CPoint AirDevelopmentPanel(int nLine) {
  return {252 * (nLine % kAirDevelopmentColumns), 239 * (nLine / kAirDevelopmentColumns)};
}

// Of the first line; the others lie where their panels do.
inline constexpr CRect kAirDevelopmentSymbol{16, 114, 219, 164};
// This place and those for the roll and the states are as large as the faces copied to them, 30 by
// 29, 34 by 17 and 66 by 17. Drawing uses only their top left corner, so a face of another size
// would not be fitted in.
inline constexpr CRect kAirDevelopmentModel{223, 112, 253, 141};  // the first of its series, or a variant
inline constexpr CRect kAirDevelopmentRoll{221, 148, 255, 165};
inline constexpr CRect kAirDevelopmentState{181, 171, 247, 188};
inline constexpr CRect kAirDevelopmentEngineState{181, 248, 247, 265};
inline constexpr CRect kAirDevelopmentGauge{147, 226, 246, 240};
// The order is that of the nine texts in DrawLine: name, role, series, basing, maker, points,
// engine, its completion, date. A cell moved here needs its text moved there.
inline constexpr CCellLayout kAirDevelopmentCells[] = {{{22, 173, 143, 188}},
                                                       {{52, 192, 126, 207}, kAirRoleTitle},
                                                       {{161, 192, 248, 207}, "系列"},
                                                       {{52, 209, 126, 224}, kAirBasingTitle},
                                                       {{161, 209, 248, 224}, "ﾒｰｶｰ"},
                                                       {{82, 227, 138, 242}, "開発ﾎﾟｲﾝﾄ"},
                                                       {{22, 250, 126, 265}},
                                                       {{129, 250, 169, 265}, {}, kRight},
                                                       {{107, 268, 247, 283}, "完成予定"}};
constexpr auto AirDevelopmentCells(int nLine) {
  const CPoint at = AirDevelopmentPanel(nLine);
  return MovedCells(kAirDevelopmentCells, at.x, at.y);
}

// The makers' table.
constexpr CRect AirMakerLamp(int nMaker, int i) { return CRect::At(104 + 9 * i, 576 + 17 * nMaker, 7, 11); }
constexpr CRect AirMakerFatigue(int nMaker) { return CRect::At(185, 575 + 17 * nMaker, 29, 15); }
// The lefts are listed, not computed, as the columns are 47 to 50 apart; the widest step lies
// between the navy and the army.
constexpr CRect AirMakerLine(int nMaker, int nLine) {
  constexpr int kLefts[] = {221, 269, 316, 363, 413, 461, 508, 555};
  return CRect::At(kLefts[nLine], 575 + 17 * nMaker, 44, 15);
}

inline constexpr CPoint kAirDevelopmentNote{614, 540};  // the first of some lines
inline constexpr int kAirDevelopmentNoteStep = 20;

// Below the screen.
inline constexpr CPoint kAirDevelopmentSigns{276, 660};
// They begin at 672, where the six signs end: 276 + 6 * 66.
inline constexpr CRect kAirDevelopmentRolls[] = {{672, 660, 706, 677}, {706, 660, 740, 677}};  // advances, stalls
inline constexpr CRect kAirDevelopmentModels[] = {{0, 660, 30, 689}, {30, 660, 60, 689}};
inline constexpr CPoint kAirDevelopmentEndLit{60, 660};
inline constexpr CInformationFaces kAirDevelopmentInformation{{0, 689, 424, 733}, {740, 660}, {848, 660}};

// ---- what to do with a line

inline constexpr CSize kAirCommandSize{124, 192};
inline constexpr CRect kAirCommandTitle{2, 2, 122, 21};  // of the first line
constexpr CRect AirCommandTitle(int nLine) { return CRect::At(0, 192 + 19 * (nLine - 1), 120, 19); }
inline constexpr CRect kAirCommandName{8, 42, 118, 57};
// The corners for lit and disabled belong to faces as large as the place, here 108 by 25. They
// follow each other 25 apart, lit from 325 and disabled from 450; 500 stays free, as the command
// to change is never disabled.
inline constexpr CSpotLayout kAirCommandData{.place = {8, 61, 116, 86}, .lit = {0, 325}, .disabled = {0, 450}};
inline constexpr CSpotLayout kAirCommandSeries{.place = {8, 86, 116, 111}, .lit = {0, 350}, .disabled = {0, 475}};
inline constexpr CSpotLayout kAirCommandChange{.place = {8, 111, 116, 136}, .lit = {0, 375}};
inline constexpr CSpotLayout kAirCommandCancel{.place = {8, 136, 116, 161}, .lit = {0, 400}, .disabled = {0, 525}};
inline constexpr CSpotLayout kAirCommandClose{.place = {8, 161, 116, 186}, .lit = {0, 425}};

// ---- which maker

inline constexpr CSize kAirMakerSize{124, 182};
// Indexed by maker, with kAnyMaker as 4; so the button for all stands last, though its faces come
// first in the picture, at 182 and 332.
inline constexpr CSpotLayout kAirMakers[] = {
    {.place = {8, 26, 116, 51}, .lit = {0, 207}, .disabled = {0, 357}},
    {.place = {8, 51, 116, 76}, .lit = {0, 232}, .disabled = {0, 382}},
    {.place = {8, 76, 116, 101}, .lit = {0, 257}, .disabled = {0, 407}},
    {.place = {8, 101, 116, 126}, .lit = {0, 282}, .disabled = {0, 432}},
    {.place = {8, 126, 116, 151}, .lit = {0, 182}, .disabled = {0, 332}},  // all of them
};
inline constexpr CSpotLayout kAirMakerClose{.place = {8, 151, 116, 176}, .lit = {0, 307}};

// ---- which type

inline constexpr CSize kAirStartSize{1008, 180};
inline constexpr CRect kAirStartPage{12, 12, 128, 33};
inline constexpr CRect kAirStartSymbol{16, 69, 219, 119};
// The six cells without a title before the last four are the loads and then the ranges of the
// three bomb slots; the picture has a heading above each of these two columns.
inline constexpr CCellLayout kAirStartCells[] = {
    {{17, 50, 220, 67}},
    {{258, 51, 361, 66}, "区分"},
    {{258, 68, 333, 83}, kAirRoleTitle},
    {{258, 85, 333, 100}, kAirBasingTitle},
    {{258, 102, 333, 117}, "ﾒｰｶｰ"},
    {{258, 119, 345, 134}, "系列"},
    {{347, 119, 392, 134}},
    {{407, 51, 429, 66}, "速度", kCenter},
    {{407, 68, 429, 83}, "旋回", kCenter},
    {{407, 85, 429, 100}, "防御", kCenter},
    {{487, 51, 515, 66}, "発進Lv"},
    {{487, 68, 515, 83}, "故障率"},
    {{487, 85, 509, 100}, "整備点"},
    {{487, 119, 515, 134}, "開発ﾎﾟｲﾝﾄ", kCenter},
    {{588, 51, 606, 66}, "固定空戦", kCenter},
    {{588, 68, 606, 83}, "固定掃射", kCenter},
    {{588, 85, 606, 100}, "旋回空戦", kCenter},
    {{658, 51, 681, 66}, "夜間", kCenter},
    {{658, 68, 681, 83}, "高高度", kCenter},
    {{658, 85, 706, 100}, "爆撃"},
    {{658, 102, 680, 117}, "軽油", kCenter},
    {{727, 68, 774, 83}, {}, kCenter},
    {{727, 85, 774, 100}, {}, kCenter},
    {{727, 102, 774, 117}, {}, kCenter},
    {{777, 68, 833, 83}, {}, kCenter},
    {{777, 85, 833, 100}, {}, kCenter},
    {{777, 102, 833, 117}, {}, kCenter},
    {{631, 123, 661, 138}, "輸送力", kCenter},
    {{699, 123, 725, 138}, "工数", kCenter},
    {{757, 123, 783, 138}, "ｱﾙﾐ", kCenter},
    {{807, 123, 833, 138}, "鉄", kCenter},
};
// A click on the first place opens the engine's menu, so the name has to stay first.
inline constexpr CCellLayout kAirStartEngineCells[] = {
    {{872, 68, 989, 83}, "名称"},
    {{872, 85, 942, 100}, "ﾒｰｶｰ"},
    {{886, 102, 940, 117}, "ﾎﾟｲﾝﾄ", kCenter},
    {{886, 120, 920, 135}, "完成度", kCenter},
};
inline constexpr CRect kAirStartEngineState{922, 118, 988, 135};
inline constexpr CPoint kAirStartSigns{0, 205};
// The last button chooses the type; where it can't be chosen it closes the list.
inline constexpr CSpotLayout kAirStartCancel{.place = {552, 155, 660, 180}, .lit = {0, 180}};
// The faces below the dialog lie 108 apart in one row: four lit ones from 0, close at 432,
// previous and next disabled at 540 and 648, this one at 756 and close lit at 864.
inline constexpr CPoint kAirStartCancelFace{756, 180};
inline constexpr CSpotLayout kAirStartPrevious{
    .place = {672, 155, 780, 180}, .lit = {108, 180}, .disabled = {540, 180}};
inline constexpr CSpotLayout kAirStartNext{.place = {780, 155, 888, 180}, .lit = {216, 180}, .disabled = {648, 180}};
inline constexpr CSpotLayout kAirStartChoose{.place = {900, 155, 1008, 180}, .lit = {324, 180}};
// In the place of kAirStartChoose: a dialog has one or the other.
inline constexpr CSpotLayout kAirStartClose{.place = {900, 155, 1008, 180}, .lit = {864, 180}};
inline constexpr CPoint kAirStartCloseFace{432, 180};
