// "nameedit1.bmp": a name with those used before; "moveback2.bmp": one line of text.
#pragma once

#include "ui/spot_layout.h"

inline constexpr CSize kNameEditSize{258, 349};
inline constexpr CPoint kNameEditField{18, 25};  // 18 high, as wide as the kind of name
inline constexpr CRect kNameEditList{20, 71, 238, 310};
inline constexpr CSpotLayout kNameEditClose{.place = {0, 324, 86, 349}, .lit = {0, 349}};
inline constexpr CSpotLayout kNameEditDelete{.place = {86, 324, 172, 349}, .lit = {86, 349}, .disabled = {86, 374}};
inline constexpr CSpotLayout kNameEditOk{.place = {172, 324, 258, 349}, .lit = {172, 349}, .disabled = {172, 374}};

inline constexpr CSize kNameEntrySize{238, 102};
inline constexpr CRect kNameEntryField{17, 49, 220, 64};
inline constexpr CSpotLayout kNameEntryCancel{.place = {8, 78, 116, 103}, .lit = {0, 103}};
inline constexpr CSpotLayout kNameEntryOk{.place = {124, 78, 232, 103}, .lit = {108, 103}, .disabled = {108, 128}};
