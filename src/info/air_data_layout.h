// "Airdat1.bmp": the data sheet of an aircraft type.
#pragma once

#include <array>

#include "data/forces/air_texts.h"
#include "ui/cell_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// The part of the bitmap that the window shows. What lies below y 676 holds the other looks of the
// buttons.
inline constexpr CSize kAirDataSize{683, 676};
// Rectangles are left, top, right, bottom: this one is 640 wide and 158 high.
inline constexpr CRect kAirDataPicture{11, 15, 651, 173};
inline constexpr CRect kAirDataTitle{11, 185, 417, 205};
inline constexpr CRect kAirDataNote{424, 185, 680, 206};
inline constexpr CRect kAirDataFlag{152, 235, 212, 280};
inline constexpr CRect kAirDataEnginePicture{363, 405, 485, 461};
// Filled by current against required points, and left empty when the points may not be known.
inline constexpr CRect kAirDataGauge{197, 605, 322, 615};
inline constexpr CRect kAirDataSeries{508, 440, 670, 616};

// In the order of GetAirTypeTexts; a cell moved within the table would show another value under
// its title.
inline constexpr CCellLayout kAirTypeCells[] = {
    {{46, 239, 144, 254}, "名称"},   {{46, 255, 144, 270}, "国籍"},        {{69, 273, 144, 288}, "発動機"},
    {{69, 290, 144, 305}, "発進Lv"}, {{74, 316, 212, 331}, kAirRoleTitle}, {{74, 333, 212, 348}, kAirBasingTitle}};
// In the order of GetAirPerformanceTexts, down each column before the next.
inline constexpr CCellLayout kAirPerformanceCells[] = {
    {{277, 239, 321, 254}, "速度"},          {{277, 256, 321, 271}, "旋回"},
    {{277, 273, 321, 288}, "防御"},          {{292, 293, 321, 308}, "整備点数"},
    {{292, 310, 321, 325}, "軽油消費"},      {{418, 239, 464, 254}, "固定空戦火力"},
    {{418, 256, 464, 271}, "固定掃射火力"},  {{418, 273, 464, 288}, "旋回空戦火力"},
    {{419, 310, 465, 325}, "輸送力"},        {{548, 239, 613, 254}, "爆撃"},
    {{548, 259, 613, 274}, "夜間", kCenter}, {{548, 276, 613, 291}, "高高度", kCenter}};
// One row that reads as a calculation: failure rate, engine factor, and after the equals sign the
// rate that results.
inline constexpr CCellLayout kAirReliabilityCells[] = {{{278, 335, 313, 350}, "故障率", kRight},
                                                       {{418, 335, 453, 350}, "発動機係数", kRight},
                                                       {{486, 335, 521, 350}, "＝", kRight}};
// The seven ways to fit the type: tops of the rows, and their columns from the left of the window.
inline constexpr int kAirFitTops[] = {405, 423, 441, 461, 479, 497, 517};
// Columns give only left and right; AirFitCells adds the top of a row to them.
inline constexpr CColumn kAirFitColumns[] = {
    {66, 123, "航続", kCenter}, {127, 234, "搭載"}, {238, 302, "搭載係数", kCenter}, {306, 338, "空戦", kCenter}};
// GetMenuAt of the view takes entry 0 for the engine's name, so that has to stay first.
inline constexpr CCellLayout kAirEngineCells[] = {{{361, 387, 490, 402}},
                                                  {{421, 466, 490, 481}, "ﾒｰｶｰ", kCenter},
                                                  {{421, 483, 490, 498}, "状況", kCenter},
                                                  {{421, 500, 490, 515}, "完成度", kCenter},
                                                  {{421, 517, 490, 532}, "在庫", kCenter}};
inline constexpr CCellLayout kAirDataDevelopmentCells[] = {
    {{76, 571, 184, 586}, "開発区分"}, {{76, 588, 184, 603}, "系列"},      {{76, 605, 184, 620}, "型式"},
    {{76, 622, 184, 637}, "ﾒｰｶｰ"},     {{256, 571, 324, 586}, "開発状況"}, {{256, 588, 324, 603}, "開発ﾎﾟｲﾝﾄ"}};
// Entry 4 names the engine again and is looked up by this index for the engine's menu.
inline constexpr CCellLayout kAirCostCells[] = {{{378, 570, 408, 585}, "工数"},
                                                {{378, 587, 408, 602}, "鉄"},
                                                {{460, 570, 490, 585}, "ｱﾙﾐ"},
                                                {{460, 587, 490, 602}, "弾薬"},
                                                {{392, 607, 490, 622}, "発動機"}};
inline constexpr CCellLayout kAirParentCell{{513, 401, 667, 416}};

// The cells of one row, 15 high. Slot 2 has its top at 441, so its second cell is {127, 441, 234,
// 456}. The titles stay empty because they stand once above the columns. The slot must be from 0
// to 6; it isn't checked.
constexpr std::array<CCellLayout, 4> AirFitCells(int slot) {
  std::array<CCellLayout, 4> cells;
  for (int i = 0; i < 4; ++i) {
    const CColumn& column = kAirFitColumns[i];
    cells[i] = {{column.left, kAirFitTops[slot], column.right, kAirFitTops[slot] + 15}, {}, column.align};
  }
  return cells;
}

// "place" is on the window, "lit" and "disabled" are upper left corners in the bitmap. Buttons are
// 108 by 25, so the lit row starts at 676 and the disabled one at 701.
inline constexpr CSpotLayout kAirDataHistory{.place = {137, 651, 245, 676}, .lit = {0, 676}, .disabled = {0, 701}};
inline constexpr CSpotLayout kAirDataHolders{.place = {245, 651, 353, 676}, .lit = {108, 676}, .disabled = {108, 701}};
// Needs no disabled look, since IsSpotEnabled gives true for it at any time.
inline constexpr CSpotLayout kAirDataPrevious{.place = {353, 651, 461, 676}, .lit = {216, 676}};
inline constexpr CSpotLayout kAirDataNext{.place = {461, 651, 569, 676}, .lit = {324, 676}};
inline constexpr CSpotLayout kAirDataClose{.place = {575, 651, 683, 676}, .lit = {432, 676}};
// Smaller, 68 by 19, so its disabled look starts at 695. Both looks stand right of the lit close
// button, which ends at 540.
inline constexpr CSpotLayout kAirDataLineUp{.place = {607, 623, 675, 642}, .lit = {540, 676}, .disabled = {540, 695}};
