// "AIRLIST1.bmp" and "LANDLIST1.bmp": where the units of one type are.
#pragma once

#include "info/place_list_layout.h"
#include "ui/cell_layout.h"
#include "ui/list_layout.h"

// Below the columns of the counts stand their sums.
inline constexpr CColumn kAirHolderColumns[] = {
    {2, 283, "所在"}, {291, 333, "未飛行", kRight}, {345, 387, "飛行済", kRight}, {393, 435, "合計", kRight}};
// The edges equal those of kAirHolderColumns and only the titles of the two counts differ, which
// lets one GetRow fill either list.
inline constexpr CColumn kLandHolderColumns[] = {
    {2, 283, "所在"}, {291, 333, "整備済", kRight}, {345, 387, "未整備", kRight}, {393, 435, "合計", kRight}};
// In the order in which DrawContents passes the sums: first count, second count, total.
inline constexpr CCellLayout kAirHolderTotals[] = {{{92, 279, 168, 294}, "未飛行計", kRight},
                                                   {{252, 279, 328, 294}, "飛行済計", kRight},
                                                   {{386, 279, 462, 294}, "合計", kRight}};
inline constexpr CCellLayout kLandHolderTotals[] = {{{92, 279, 168, 294}, "整備済計", kRight},
                                                    {{252, 279, 328, 294}, "未整備計", kRight},
                                                    {{386, 279, 462, 294}, "合計", kRight}};

// The three buttons are 88 by 22 each. Their lit pictures therefore lie side by side from x 480,
// 568 and 656, and the selected ones from 216, 304 and 392, all in the strip that starts at y 307.
inline constexpr CSpotLayout kHoldersAsGathered{
    .place = {490, 252, 578, 274}, .lit = {480, 307}, .selected = {216, 307}};
inline constexpr CSpotLayout kHoldersByFirstCount{
    .place = {584, 252, 672, 274}, .lit = {568, 307}, .selected = {304, 307}};
inline constexpr CSpotLayout kHoldersByTotal{.place = {678, 252, 766, 274}, .lit = {656, 307}, .selected = {392, 307}};
