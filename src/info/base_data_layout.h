// "basedat1.bmp": the sheet of a base. Below the visible part lie the faces of its buttons and small pictures.
#pragma once

#include "data/forces/air_texts.h"
#include "ui/cell_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// The visible part only. The picture is painted 200 rows taller, and those rows hold the button
// faces from y 676 and the small pictures from y 760.
inline constexpr CSize kBaseDataSize{1016, 676};

inline constexpr CRect kBaseDataName{16, 10, 300, 40};
// 394 by 254, the same size as "basedat1a.bmp", which can thus cover it exactly. Change both
// together.
inline constexpr CRect kBaseDataMap{16, 48, 410, 302};
inline constexpr CRect kBaseDataMapLegend{20, 51, 158, 65};

// The order of GetBaseSheet.
inline constexpr CCellLayout kBaseDataCells[] = {
    // the place
    {{512, 30, 582, 45}, "勢力", kCenter},
    {{628, 30, 688, 45}, "地域", kCenter},
    {{512, 47, 582, 62}, "気候", kCenter},
    {{628, 47, 688, 62}, "気温", kCenter},
    {{512, 64, 582, 79}, "天候", kCenter},
    {{628, 64, 688, 79}, "地面", kCenter},
    {{512, 81, 582, 96}, "地形", kCenter},
    {{628, 81, 688, 96}, "地形Lv", kCenter},
    {{512, 98, 582, 113}, "都市", kCenter},
    {{628, 98, 688, 113}, "地積", kCenter},
    {{520, 115, 688, 130}, "司令部"},
    {{546, 132, 688, 147}, "最終偵察"},
    // mine and factory
    {{474, 180, 558, 195}, "工場"},
    {{610, 180, 688, 195}, "生産力"},
    {{474, 197, 558, 212}, "資源"},
    {{610, 197, 688, 212}, "採掘量"},
    // security and patrols
    {{764, 30, 790, 45}, "治安度", kRight},
    {{764, 47, 790, 62}, "民度", kRight},
    {{800, 64, 868, 79}, "警備戦力/必要"},
    {{764, 81, 820, 96}, "哨戒半径", kCenter},
    {{764, 98, 884, 113}, "哨戒機"},
    // engineers
    {{474, 264, 552, 279}, "陣地", kCenter},
    {{590, 264, 628, 279}, "指定", kRight},
    {{474, 281, 552, 296}, "飛行場", kCenter},
    {{590, 281, 628, 296}, "指定", kRight},
    {{474, 298, 552, 313}, "地雷", kCenter},
    {{590, 298, 628, 313}, "指定", kRight},
    {{600, 317, 652, 332}, "陣地Lv 全部隊/兵員･火砲", kCenter},
    {{474, 340, 552, 355}, "任務", kCenter},
    {{600, 340, 640, 355}, "工兵力", kRight},
    {{649, 357, 688, 372}, "航空機整備力", kRight},
    // port
    {{112, 330, 172, 345}, "規模", kCenter},
    {{112, 347, 172, 362}, "機雷", kCenter},
    {{112, 364, 208, 379}, "位置", kCenter},
    {{112, 381, 208, 396}, "港外", kCenter},
    {{136, 398, 156, 413}, "ドック 大", kRight},
    {{182, 398, 202, 413}, "中", kRight},
    {{228, 398, 248, 413}, "小", kRight},
    // ships
    {{752, 262, 784, 277}, "戦艦", kRight},
    {{846, 262, 878, 277}, "空母", kRight},
    {{940, 262, 972, 277}, "巡洋艦", kRight},
    {{752, 279, 784, 294}, "小型艦", kRight},
    {{846, 279, 878, 294}, "水母", kRight},
    {{940, 279, 972, 294}, "潜水艦", kRight},
    {{752, 296, 784, 311}, "敷設艦", kRight},
    {{846, 296, 878, 311}, "掃海艇", kRight},
    {{940, 296, 972, 311}, "輸送艦", kRight},
    {{752, 313, 784, 328}, "輸送船", kRight},
    {{846, 313, 878, 328}, "ﾀﾝｶｰ", kRight},
    {{940, 313, 972, 328}, "その他", kRight},
    {{752, 338, 784, 353}, "艦隊", kRight},
    {{846, 338, 878, 353}, "潜水隊", kRight},
    {{846, 355, 972, 370}, "在泊ｽﾃｯﾌﾟ/収容力", kCenter},
    // totals of the lists
    {{206, 602, 352, 617}, "艦上･陸上機/水上機/計", kCenter},
    {{444, 602, 522, 617}, "兵力/収容", kCenter},
    {{590, 602, 634, 617}, "空き", kRight},
    {{582, 619, 634, 634}, "後方部隊", kRight},
};

// 未移動 and 移動済 of each material.
constexpr CRect BaseDataStock(int nMaterial, bool bMoved) {
  // Rows are 17 apart and 15 high, which leaves a gap of 2. Material 2 in the moved column lies at
  // x 790, y 446 + 34 = 480.
  return CRect::At(bMoved ? 790 : 710, 446 + 17 * nMaterial, 74, 15);
}

// The first three gauges lie in the row of the number they belong to, to the right of it; the one
// for land units lies just below its cell.
inline constexpr CRect kBaseDataOrderGauge{798, 32, 1000, 43}, kBaseDataCivilGauge{798, 49, 1000, 60},
    kBaseDataMineGauge{180, 349, 292, 360}, kBaseDataLandGauge{374, 621, 512, 632};

// The columns of the three lists count from the left edge of their list, not of the sheet. The
// last ones end short of the right edge: at 250 of 259, 318 of 340 and 247 of 269.
inline constexpr CRect kBaseDataNeighbours{702, 161, 961, 230}, kBaseDataAircraft{12, 440, 352, 597},
    kBaseDataLandUnits{365, 440, 634, 597};
inline constexpr CColumn kBaseDataNeighbourColumns[] = {{2, 98, "根拠地"},
                                                        {102, 144, "勢力", kCenter},
                                                        {148, 176, "天候", kCenter},
                                                        {184, 212, "道路", kCenter},
                                                        {222, 250, "鉄道", kCenter}};
inline constexpr CColumn kBaseDataAirColumns[] = {{2, 104, "航空機"},
                                                  {108, 132, "発進", kRight},
                                                  {140, 168, kAirRoleTitle, kCenter},
                                                  {176, 204, kAirBasingTitle, kCenter},
                                                  {210, 238, "未", kRight},
                                                  {246, 274, "済", kRight},
                                                  {282, 318, "計", kRight}};
inline constexpr CColumn kBaseDataLandColumns[] = {
    {1, 141, "陸上兵力"}, {141, 169, "種別", kCenter}, {169, 207, "未", kRight}, {211, 247, "済", kRight}};

// The areas whose hints explain a value (EBaseHint).
inline constexpr CRect kBaseDataHints[] = {
    {424, 216, 508, 232}, {512, 216, 596, 232}, {434, 340, 552, 355}, {600, 216, 688, 232}};

// ---- buttons

constexpr CSpotLayout BaseDataButton(int n, int x, int y) {
  // Each button owns a pair of faces side by side, lit and then disabled, each 108 by 25, with
  // four pairs to a row. Number 6 has its lit face at x 216 * 2 = 432, y 676 + 25 = 701, and its
  // disabled one at x 540.
  const CPoint lit{216 * (n % 4), 676 + 25 * (n / 4)};
  return {.place = CRect::At(x, y, 108, 25), .lit = lit, .disabled = {lit.x + 108, lit.y}};
}
// The first argument picks the pair of faces and must be different for each button; the other two
// are the place on the sheet. Numbers 0 to 11 fill three rows down to y 751. A number 12 would
// reach y 776 and run into the small pictures at 760.
inline constexpr CSpotLayout kBaseDataStocks = BaseDataButton(0, 892, 446);
inline constexpr CSpotLayout kBaseDataShips = BaseDataButton(1, 892, 388);
inline constexpr CSpotLayout kBaseDataAirOrders = BaseDataButton(2, 12, 645);
inline constexpr CSpotLayout kBaseDataScrapAircraft = BaseDataButton(3, 124, 645);
inline constexpr CSpotLayout kBaseDataDocks = BaseDataButton(4, 296, 388);
inline constexpr CSpotLayout kBaseDataOnMap = BaseDataButton(5, 780, 645);
inline constexpr CSpotLayout kBaseDataHQ = BaseDataButton(6, 536, 388);
inline constexpr CSpotLayout kBaseDataEngineers = BaseDataButton(7, 424, 388);
inline constexpr CSpotLayout kBaseDataPatrols = BaseDataButton(8, 892, 88);
inline constexpr CSpotLayout kBaseDataStockpileMove = BaseDataButton(9, 892, 474);
inline constexpr CSpotLayout kBaseDataDisband = BaseDataButton(10, 365, 645);
inline constexpr CSpotLayout kBaseDataClose = BaseDataButton(11, 892, 645);
// The two arrows are 48 by 28 and don't fit the grid of faces, so they are placed by hand to the
// right of it, where the four pairs end at x 864. They are given no disabled face.
inline constexpr CSpotLayout kBaseDataPrevious{.place = {310, 12, 358, 40}, .lit = {864, 676}};
inline constexpr CSpotLayout kBaseDataNext{.place = {362, 12, 410, 40}, .lit = {912, 676}};

// ---- small pictures: where they lie in the file, and where they are shown

struct CSmallPictures {
  // Pictures of one kind lie in a strip from left to right, and this is the corner of the strip.
  CPoint at;  // of the first
  CSize size;
  CPoint place;

  // The place in the file of picture n, counted from 0; n isn't checked, and one too large lands
  // in the next strip. City 2 starts at x 550 + 2 * 47 = 644.
  constexpr CRect Get(int n) const { return CRect::At(at.x + n * size.cx, at.y, size.cx, size.cy); }
};
// All strips share the row at y 760, so none may grow into its neighbour. The nine directions end
// at x 405, before the ports at 410; the ports end at 545, before the cities at 550. The tallest,
// the rail link, reaches y 826 of 876.
inline constexpr CSmallPictures kBaseDataDirections{{0, 760}, {45, 45}, {22, 330}};   // of the port; the last one: none
inline constexpr CSmallPictures kBaseDataPorts{{410, 760}, {45, 28}, {22, 382}};      // small to large
inline constexpr CSmallPictures kBaseDataCities{{550, 760}, {47, 15}, {426, 131}};    // village to large city
// The joined picture comes first, so an index made from a flag that is true when joined has to be
// turned round.
inline constexpr CSmallPictures kBaseDataRailLink{{750, 760}, {38, 66}, {965, 162}};  // joined to Tokyo, or not
inline constexpr CSmallPictures kBaseDataWarning{{840, 760}, {15, 15}, {874, 64}};
// The file holds 対潜 first and 通常 second, so the values of the enum have to keep that order.
inline constexpr CSmallPictures kBaseDataPatrolKinds{{860, 760}, {40, 15}, {826, 81}};  // EPatrolMode
// Lamps that are lit when there is something.
inline constexpr CSmallPictures kBaseDataLamp{{950, 760}, {11, 11}, {}};
// The lit lamp is stored once and has no place of its own, because it is shown at these points.
// The sheet already has unlit lamps here, so nothing need be drawn for a lamp that is off.
inline constexpr CPoint kBaseDataLamps[] = {{425, 182}, {425, 199}, {12, 604}, {366, 604}, {706, 357}};

inline constexpr CPoint kBaseDataFlag{426, 30}, kBaseDataWeather{426, 67}, kBaseDataMorale{426, 99};
