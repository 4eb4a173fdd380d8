// "DOCKLIST1.bmp": all docks of a base.
#pragma once

#include "ui/cell_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kDockListSize{914, 414};
inline constexpr CRect kDockList{12, 50, 903, 377};
// The list dialog draws the gauges over the right 60 pixels of the last two columns, which leaves
// 85 of their 145 for the text.
inline constexpr int kDockGaugeWidth = 60;
// The two structures must stay last, as the dialog finds them from the end; GetDockRow gives its
// texts in this order.
inline constexpr CColumn kDockListColumns[] = {
    {2, 30, "番号"},    {38, 66, "規模"}, {74, 179, "状態"},  {187, 285, "艦名"},     {293, 391, "艦型"},
    {397, 467, "艦種"}, {475, 489, "竣"}, {499, 527, "作業"}, {535, 680, "上部構造"}, {690, 835, "下部構造"}};
inline constexpr CCellLayout kDockListCells[] = {
    {{124, 6, 237, 25}, "根拠地"}, {{64, 383, 100, 398}, "生産力", kRight}, {{168, 383, 192, 398}, "ドック", kRight}};
inline constexpr CSpotLayout kDockListClose{.place = {373, 390, 481, 414}, .lit = {0, 415}};
