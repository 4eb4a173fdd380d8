// "automove1.bmp": the list of automatic movements between the national stockpile and bases; "automove2.bmp": one of
// them.
#pragma once

#include "ui/list_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kAutoMoveListSize{295, 373};
inline constexpr CRect kAutoMoveList{15, 50, 281, 315};
inline constexpr CColumn kAutoMoveColumns[] = {
    {2, 60, "根拠地"}, {78, 120, "方向", kCenter}, {134, 183, "物資"}, {197, 246, "最大量/ﾀｰﾝ", kRight}};
inline constexpr CSpotLayout kAutoMoveNew{.place = {150, 322, 214, 341}, .lit = {108, 373}, .disabled = {108, 392}};
inline constexpr CSpotLayout kAutoMoveDelete{.place = {222, 322, 286, 341}, .lit = {172, 373}, .disabled = {172, 392}};
inline constexpr CSpotLayout kAutoMoveUp{.place = {11, 322, 78, 344}, .lit = {0, 411}, .disabled = {134, 411}};
inline constexpr CSpotLayout kAutoMoveDown{.place = {11, 348, 78, 370}, .lit = {67, 411}, .disabled = {201, 411}};
inline constexpr CSpotLayout kAutoMoveClose{.place = {87, 348, 195, 373}, .lit = {0, 373}};

inline constexpr CSize kAutoMoveEntrySize{362, 117};
// The drop-down lists are open down to their full height; closed they are one line.
inline constexpr CRect kAutoMoveBase{15, 54, 101, 204}, kAutoMoveDirection{110, 54, 182, 204},
    kAutoMoveMaterial{191, 54, 271, 254};
inline constexpr CRect kAutoMoveMaximum{280, 54, 345, 69};
inline constexpr CSpotLayout kAutoMoveEntryClose{.place = {62, 92, 170, 117}, .lit = {0, 117}};
inline constexpr CSpotLayout kAutoMoveEntryOk{.place = {178, 92, 286, 117}, .lit = {108, 117}, .disabled = {108, 142}};
