// The mobilisation screen, "product3.bmp", and its dialogs: the mode of a town, "product3a.bmp", and how many squads
// of a type, "product3b.bmp". When the orders begin, a panel from below the screen covers the middle of it.
#pragma once

#include "phases/turn_screen_layout.h"
#include "ui/cell_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// The strip is 213 high and is copied from y 660 to y 225, so it covers the screen down to 438.
// The lists of towns end at 220 and stay in sight, while the mode buttons, the squad count and the
// button to proceed disappear under it.
inline constexpr CRect kMobilisationPanel{0, 660, 1024, 873};
inline constexpr CPoint kMobilisationPanelPlace{0, 225};

// ---- towns

inline constexpr int kMobilisationLists = 6, kMobilisationRows = 7;
// The lists stand 168 apart and are 158 wide, which leaves gaps of 10: list 0 begins at 12, list 5
// at 852 and ends at 1010.
constexpr CRect MobilisationBases(int nList) { return CRect::At(12 + 168 * nList, 95, 158, 125); }
// The six lists share these columns. Their order is that of the cells in GetBaseRow.
inline constexpr CColumn kMobilisationBaseColumns[] = {{2, 58, "根拠地"},
                                                       {64, 85, "民度", kCenter},
                                                       {89, 103, "資", kCenter},
                                                       {107, 121, "工", kCenter},
                                                       {127, 155, "動員"}};
// The lit faces lie side by side below the panel, from y 873. Widths of 100, 100, 100, 138 and 108
// take them from 495 through 595, 695, 795 and 933 to 1041, the width of the picture; a wider
// button moves its neighbours.
inline constexpr CSpotLayout kMobilisationAllNormal{.place = {703, 232, 803, 254}, .lit = {495, 873}};
inline constexpr CSpotLayout kMobilisationAllDouble{.place = {808, 232, 908, 254}, .lit = {595, 873}};
inline constexpr CSpotLayout kMobilisationAllNone{.place = {913, 232, 1013, 254}, .lit = {695, 873}};
// Used only before the orders begin, as the panel then covers this place.
inline constexpr CRect kMobilisationSquads{125, 268, 175, 283};
inline constexpr CSpotLayout kMobilisationProceed{.place = {886, 269, 1024, 293}, .lit = {795, 873}};

// ---- orders

inline constexpr CRect kMobilisationOrders{12, 278, 822, 387};
// Nineteen columns in the order of the cells in GetOrderRow; a column added here needs its cell
// there at the same position.
inline constexpr CColumn kMobilisationOrderColumns[] = {
    {2, 100, "名称"},           {118, 139, "対装甲", kRight}, {153, 174, "対部隊", kRight}, {190, 204, "銃撃", kRight},
    {226, 240, "白兵", kRight}, {262, 276, "対空", kRight},   {298, 312, "警備", kRight},   {326, 333, "射程", kCenter},
    {347, 361, "耐久", kRight}, {371, 385, "踏破", kRight},   {395, 409, "故障", kRight},   {417, 438, "軽油", kRight},
    {452, 473, "空輸", kRight}, {487, 508, "海輸", kRight},   {518, 539, "鉄", kRight},     {553, 567, "軍馬", kRight},
    {583, 681, "ｼｬｰｼ"},         {711, 753, "保有", kRight},   {756, 792, "動員", kRight}};
// First the squads ordered out of all, then the limit for types other than infantry. DrawContents
// fills them in this order.
inline constexpr CCellLayout kMobilisationOrdered[] = {{{130, 392, 228, 407}, "動員 / 分隊数", kRight},
                                                       {{130, 409, 228, 424}, "歩兵以外の上限", kRight}};
inline constexpr CSpotLayout kMobilisationReset{.place = {719, 398, 827, 423}, .lit = {933, 873}};

// ---- the nation's stocks

inline constexpr CCellLayout kMobilisationStocks[] = {
    {{67, 512, 127, 527}, "鉄", kCenter},   {{67, 529, 127, 544}, "ｱﾙﾐ", kCenter},
    {{67, 546, 127, 561}, "ｾﾒﾝﾄ", kCenter}, {{67, 570, 127, 585}, "軽油", kCenter},
    {{67, 587, 127, 602}, "重油", kCenter}, {{67, 604, 127, 619}, "弾薬", kCenter},
    {{67, 635, 127, 650}, "軍馬", kCenter},
};
inline constexpr CRect kMobilisationChassis{146, 499, 320, 620};
inline constexpr CColumn kMobilisationChassisColumns[] = {{2, 100, "ｼｬｰｼ"}, {112, 154, "保有", kRight}};
inline constexpr CRect kMobilisationLands{336, 499, 609, 620};
inline constexpr CColumn kMobilisationLandColumns[] = {
    {2, 142, "陸戦兵器"}, {152, 180, "種別", kCenter}, {208, 250, "保有", kRight}};
inline constexpr CRect kMobilisationFilter{507, 453, 609, 622};
// Both scrap buttons are 79 by 19, so they can share one pair of faces: the lit one from 873 to
// 892, the disabled one right below it.
inline constexpr CSpotLayout kMobilisationScrapChassis{
    .place = {240, 622, 319, 641}, .lit = {0, 873}, .disabled = {0, 892}};
inline constexpr CSpotLayout kMobilisationScrapLand{
    .place = {529, 622, 608, 641}, .lit = {0, 873}, .disabled = {0, 892}};
// This button needs a disabled face because it stays closed until the orders begin.
inline constexpr CSpotLayout kMobilisationEnd{.place = kTurnScreenEnd, .lit = {387, 873}, .disabled = {387, 898}};

// ---- the mode of a town

inline constexpr CSize kMobiliseModeSize{123, 185};
inline constexpr CCellLayout kMobiliseModeCells[] = {
    {{17, 14, 110, 29}}, {{46, 33, 93, 48}, "規模"}, {{46, 50, 71, 65}, "民度"}};
// The faces stand below the dialog in steps of 25, the height of a button: disabled from 186, lit
// from 286. The last lit face ends at 386, the height of the picture. None and cancel have no
// disabled face, since they are never disabled.
inline constexpr CSpotLayout kMobiliseNormal{.place = {8, 80, 116, 105}, .lit = {0, 286}, .disabled = {0, 186}};
inline constexpr CSpotLayout kMobiliseDouble{.place = {8, 105, 116, 130}, .lit = {0, 311}, .disabled = {0, 211}};
inline constexpr CSpotLayout kMobiliseNone{.place = {8, 130, 116, 155}, .lit = {0, 336}};
inline constexpr CSpotLayout kMobiliseModeCancel{.place = {8, 155, 116, 180}, .lit = {0, 361}};

// ---- how many squads. The rows below: what there is, what they need, what remains.

inline constexpr CSize kMobiliseCountSize{297, 315};
inline constexpr CRect kMobiliseCountSymbol{17, 57, 220, 107};
inline constexpr CRect kMobiliseCountField{196, 114, 234, 129};
// Code counts on the positions in this table. Cells 0 to 2 are the name, the stock and the
// sentence on the maximum; 3 to 11 are three rows of three; 12 is the name of the chassis. The
// painter finds its titles and arrows by these indices.
inline constexpr CCellLayout kMobiliseCountCells[] = {
    {{17, 34, 220, 53}},
    {{76, 114, 138, 129}, "保有数", kRight},
    {{16, 131, 234, 146}},
    {{62, 233, 126, 248}, "鉄", kRight},
    {{129, 233, 193, 248}, {}, kRight},
    {{220, 233, 283, 248}, {}, kRight},
    {{62, 250, 126, 265}, "軍馬", kRight},
    {{129, 250, 193, 265}, {}, kRight},
    {{220, 250, 283, 265}, {}, kRight},
    {{62, 270, 126, 285}, "ｼｬｰｼ", kRight},
    {{129, 270, 193, 285}, {}, kRight},
    {{220, 270, 283, 285}, {}, kRight},
    {{62, 287, 194, 302}, "名称"},
};
// Both faces are 108 by 25 and lie side by side under the dialog, ending at y 341, the height of
// the picture.
inline constexpr CSpotLayout kMobiliseCountCancel{.place = {14, 158, 122, 183}, .lit = {0, 316}};
inline constexpr CSpotLayout kMobiliseCountOk{.place = {128, 158, 236, 183}, .lit = {108, 316}};
