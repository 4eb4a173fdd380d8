// "airline1.bmp": the types of a series, one band for each. The first type stands above the others.
#pragma once

#include <array>

#include "data/forces/air_texts.h"
#include "ui/cell_layout.h"
#include "ui/spot_layout.h"

// The bitmap is higher than this: below the window's 647 rows follow an empty band of 100 and the
// lit button of 25, which makes 772.
inline constexpr CSize kAirLineSize{1021, 647};
// Takes the name of the series, read from its base type.
inline constexpr CRect kAirLineTitle{12, 12, 243, 32};
// From x 11 a band reaches to 993, three short of the scroll bar.
inline constexpr CSize kAirLineBand{982, 100};
// The base type's band stays in place while the variants below it scroll.
inline constexpr CPoint kAirLineBase{11, 67};
inline constexpr CPoint kAirLineFirst{11, 211};  // of the bands that scroll
// How many variants are seen at once, and the page of the scroll bar. Four bands of 100 fill the
// height from 211 to 611; with another number the scroll bar and the painted group have to change
// too.
inline constexpr int kAirLineBands = 4;
// Just below the visible part. The view copies it from here to each place where a variant is
// drawn.
inline constexpr CPoint kAirLineEmptyBand{0, 647};  // in the picture
inline constexpr CRect kAirLineScroll{996, 211, 1012, 611};
// Its lit look follows the empty band, at 647 + 100. If the band's height changes, this has to
// move along.
inline constexpr CSpotLayout kAirLineClose{.place = {457, 622, 565, 647}, .lit = {0, 747}};

// Within a band.
inline constexpr CRect kAirLineSymbol{5, 22, 208, 72};
// In the order of GetAirLineTexts, 35 in all. The engine's five must stay last, because a type
// without an engine gives no texts for them. Places count from the band's corner: for the base at
// {11, 67} the name's cell {5, 4, 208, 19} becomes {16, 71, 219, 86}.
inline constexpr CCellLayout kAirLineBandCells[] = {{{5, 4, 208, 19}},
                                                    {{62, 76, 208, 91}, "開発状況"},

                                                    {{250, 8, 350, 23}, "区分"},
                                                    {{250, 25, 350, 40}, kAirRoleTitle},
                                                    {{250, 42, 350, 57}, kAirBasingTitle},
                                                    {{250, 59, 350, 74}, "ﾒｰｶｰ"},
                                                    {{250, 76, 350, 91}, "ﾎﾟｲﾝﾄ"},

                                                    {{402, 8, 428, 23}, "速度", kRight},
                                                    {{402, 25, 428, 40}, "旋回", kRight},
                                                    {{402, 42, 428, 57}, "防御", kRight},
                                                    {{402, 59, 428, 74}, "発進Lv", kRight},
                                                    {{402, 76, 428, 91}, "故障率", kRight},

                                                    {{494, 8, 520, 23}, "固定空戦", kRight},
                                                    {{494, 25, 520, 40}, "固定掃射", kRight},
                                                    {{494, 42, 520, 57}, "旋回空戦", kRight},
                                                    {{494, 59, 520, 74}, "整備点数", kRight},
                                                    {{494, 76, 520, 91}, "軽油", kRight},

                                                    {{570, 8, 616, 23}, "爆撃", kCenter},
                                                    {{570, 25, 616, 40}, "夜間", kCenter},
                                                    {{570, 42, 616, 57}, "高高度", kCenter},
                                                    {{570, 59, 616, 74}, "輸送力", kRight},
                                                    {{570, 76, 616, 91}, "工数", kRight},

                                                    {{664, 8, 708, 23}, "爆撃1"},
                                                    {{664, 25, 708, 40}, "爆撃2"},
                                                    {{664, 42, 708, 57}, "爆撃3"},
                                                    {{711, 8, 763, 23}, {}, kRight},
                                                    {{711, 25, 763, 40}, {}, kRight},
                                                    {{711, 42, 763, 57}, {}, kRight},
                                                    {{664, 59, 708, 74}, "鉄", kRight},
                                                    {{664, 76, 708, 91}, "ｱﾙﾐ", kRight},

                                                    {{822, 8, 976, 23}, "発動機"},
                                                    {{822, 25, 976, 40}, "ﾒｰｶｰ"},
                                                    {{822, 42, 976, 57}, "ﾎﾟｲﾝﾄ"},
                                                    {{822, 59, 976, 74}, "完成度"},
                                                    {{822, 76, 976, 91}, "状況"}};

// The cells of the band whose upper left corner lies there.
constexpr auto AirLineCells(CPoint at) { return MovedCells(kAirLineBandCells, at.x, at.y); }
