// "diplo1.bmp", the screen of diplomacy: a map with a box for each nation, in the order of ENation. Below the 660
// visible rows lie the signs that are put on it.
#pragma once

#include "phases/turn_screen_layout.h"
#include "ui/cell_layout.h"

inline constexpr CInformationFaces kDiplomacyInformation{{0, 660, 253, 704}, {253, 660}, {361, 660}};
inline constexpr CSpotLayout kDiplomacyEnd{.place = kTurnScreenEnd, .lit = {253, 685}, .disabled = {361, 685}};

// ---- the boxes

inline constexpr CSize kNationBox{107, 66};
// The index is the nation's number. kCards in diplomacy_picture.cpp follows the same order and has
// the same 14 entries; a change in one needs the other.
inline constexpr CPoint kNationBoxes[] = {{859, 173}, {41, 305},  {151, 180}, {51, 82},   {294, 99},
                                          {344, 302}, {482, 430}, {208, 273}, {340, 553}, {168, 553},
                                          {469, 353}, {482, 503}, {41, 422},  {41, 514}};
// The index isn't checked; it must be below the number of boxes.
constexpr CRect NationBox(int i) {
  return CRect::At(kNationBoxes[i].x, kNationBoxes[i].y, kNationBox.cx, kNationBox.cy);
}
// Within a box.
inline constexpr CRect kNationTitle{2, 2, 105, 24};
// 58 by 15, the size of a NationStateFace, which is copied here unscaled.
inline constexpr CRect kNationState{7, 27, 65, 42};
inline constexpr CRect kNationLiking{7, 46, 67, 61};
// 30 by 29, shared by the request signs and the seal of kNationDoneFace.
inline constexpr CRect kNationSign{70, 30, 100, 59};

// Seven states end at 607 + 7 * 58 = 1013, within the width of 1024.
constexpr CRect NationStateFace(int nState) { return CRect::At(607 + 58 * nState, 698, 58, 15); }
// Request 0 means none and has no sign; the three real ones start at 469, 499 and 529.
constexpr CRect NationSignFace(int nRequest) { return CRect::At(439 + 30 * nRequest, 685, 30, 29); }  // ERequest
inline constexpr CRect kNationDoneFace = CRect::At(577, 689, 30, 29);

// ---- the embargo of the United States

inline constexpr CRect kEmbargo{844, 246, 981, 265};
// Three faces to a row, in two rows. Level 4 is in column 1 of row 1, at 607 + 137 = 744 and 660 +
// 19 = 679. The second row ends at 698, just where the state faces begin.
constexpr CRect EmbargoFace(int nLevel) {
  return CRect::At(607 + 137 * (nLevel % 3), 660 + 19 * (nLevel / 3), kEmbargo.Width(), kEmbargo.Height());
}

// ---- figures

inline constexpr CCellLayout kMediationCells[] = {
    {{582, 44, 616, 59}, "英国", kCenter},  // their labels stand above them
    {{653, 44, 687, 59}, "濠州", kCenter},
    {{724, 44, 758, 59}, "ソ連", kCenter},
    {{795, 44, 829, 59}, "中国", kCenter},
};
// The view fills these by index, so they must stay in the order of the header's m_Markets.
inline constexpr CCellLayout kMarketCells[] = {
    {{854, 344, 888, 359}, "鉄鉱石", kCenter}, {{854, 361, 888, 376}, "ﾎﾞｰｷｻｲﾄ", kCenter},
    {{854, 378, 888, 393}, "原油", kCenter},   {{945, 344, 979, 359}, "鉄", kCenter},
    {{945, 361, 979, 376}, "ｱﾙﾐ", kCenter},    {{945, 378, 979, 393}, "ｾﾒﾝﾄ", kCenter}};
// The index is the number of the material in the stockpile.
inline constexpr CCellLayout kDiplomacyStocks[] = {
    {{752, 452, 820, 467}, "鉄鉱石", kRight}, {{752, 469, 820, 484}, "ﾎﾞｰｷｻｲﾄ", kRight},
    {{752, 486, 820, 501}, "原油", kRight},   {{752, 506, 820, 521}, "鉄", kRight},
    {{752, 523, 820, 538}, "ｱﾙﾐ", kRight},    {{752, 540, 820, 555}, "ｾﾒﾝﾄ", kRight},
    {{752, 565, 820, 580}, "軽油", kRight},   {{752, 582, 820, 597}, "重油", kRight},
    {{752, 599, 820, 614}, "弾薬", kRight}};

inline constexpr CRect kDiplomacyMessages{0, 0, 1024, 510};
