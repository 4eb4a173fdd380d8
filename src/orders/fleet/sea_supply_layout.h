// "SUPPLY1.bmp" and "supply1a.bmp": handing over heavy oil at sea, in a whole fleet and from ship to ship.
#pragma once

#include "orders/loading/ship_panel_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// ---- the fleet

inline constexpr CSize kSeaSupplySize{968, 692};
inline constexpr CRect kSeaSupplyName{11, 82, 225, 102};
inline constexpr CShipPanelLayout kSeaSupplyShip{.name = {}, .symbol = {253, 15}};

inline constexpr CRect kSeaSupplyFleet{12, 150, 496, 534}, kSeaSupplySuppliers{559, 150, 956, 576};
#define SEA_SUPPLY_COLUMNS \
  {2, 108, "艦名"}, {110, 208, "艦型"}, {212, 254, "艦種"}, { 258, 286, "損害", kCenter }
inline constexpr CColumn kSeaSupplyFleetColumns[] = {
    SEA_SUPPLY_COLUMNS, {294, 322, "燃費", kRight}, {330, 407, "重油", kRight}, {415, 450, "航続", kRight}};
inline constexpr CColumn kSeaSupplySupplierColumns[] = {SEA_SUPPLY_COLUMNS, {298, 375, "積荷の重油", kRight}};
#undef SEA_SUPPLY_COLUMNS

constexpr CCellLayout SeaSupplyCell(int left, int right, int nRow, std::string_view label) {
  return {{left, 595 + 17 * nRow, right, 610 + 17 * nRow}, label, kRight};
}
inline constexpr CCellLayout kSeaSupplyFleetCells[] = {{{87, 538, 140, 553}, "無傷の構造", kRight},
                                                       {{182, 538, 235, 553}, "航続", kRight},
                                                       {{319, 538, 380, 553}, "航海"},
                                                       {{75, 560, 93, 575}, "水上速力", kCenter},
                                                       {{159, 560, 177, 575}, "移動力", kCenter},
                                                       {{243, 560, 261, 575}, "水中速力", kCenter},
                                                       {{326, 560, 344, 575}, "移動力", kCenter}};
inline constexpr CCellLayout kSeaSupplyShipCells[] = {
    SeaSupplyCell(60, 94, 0, "戦艦"),     SeaSupplyCell(60, 94, 1, "空母"),     SeaSupplyCell(60, 94, 2, "巡洋艦"),
    SeaSupplyCell(60, 94, 3, "小型艦"),   SeaSupplyCell(60, 94, 4, "潜水艦"),   SeaSupplyCell(145, 179, 0, "水母"),
    SeaSupplyCell(145, 179, 1, "大輸艦"), SeaSupplyCell(145, 179, 2, "輸送船"), SeaSupplyCell(145, 179, 3, "ﾀﾝｶｰ"),
    SeaSupplyCell(145, 179, 4, "その他")};
inline constexpr CCellLayout kSeaSupplyCargoCells[] = {
    SeaSupplyCell(240, 293, 0, "鉄鉱石"), SeaSupplyCell(240, 293, 1, "ﾎﾞｰｷｻｲﾄ"), SeaSupplyCell(240, 293, 2, "原油"),
    SeaSupplyCell(240, 293, 3, "鉄"),     SeaSupplyCell(240, 293, 4, "ｱﾙﾐ"),     SeaSupplyCell(331, 384, 0, "ｾﾒﾝﾄ"),
    SeaSupplyCell(331, 384, 1, "軽油"),   SeaSupplyCell(331, 384, 2, "重油"),    SeaSupplyCell(331, 384, 3, "弾薬")};
inline constexpr CCellLayout kSeaSupplyUnitCells[] = {
    SeaSupplyCell(440, 472, 0, "戦闘機"), SeaSupplyCell(440, 472, 1, "爆撃機"), SeaSupplyCell(440, 472, 2, "偵察機"),
    SeaSupplyCell(440, 472, 3, "輸送機"), SeaSupplyCell(440, 472, 4, "誘導弾"), SeaSupplyCell(509, 541, 0, "兵員"),
    SeaSupplyCell(509, 541, 1, "火砲"),   SeaSupplyCell(509, 541, 2, "車両"),   SeaSupplyCell(509, 541, 3, "後方")};

inline constexpr CSpotLayout kSeaSupplyClearShip{.place = {555, 79, 661, 102}, .lit = {424, 692}};
inline constexpr CSpotLayout kSeaSupplySmallShips{.place = {665, 79, 771, 102}, .lit = {212, 692}};
inline constexpr CSpotLayout kSeaSupplyAllShips{.place = {775, 79, 881, 102}, .lit = {318, 692}};
inline constexpr CSpotLayout kSeaSupplyAuto{.place = {830, 638, 968, 663}, .lit = {530, 692}};
inline constexpr CSpotLayout kSeaSupplyClearAll{.place = {686, 667, 824, 692}, .lit = {668, 692}};
inline constexpr CSpotLayout kSeaSupplyExecute{.place = {830, 667, 968, 692}, .lit = {806, 692}};

// ---- from ship to ship

inline constexpr CSize kShipSupplySize{559, 208};
inline constexpr CShipPanelLayout kShipSupplyReceiver{.name = {12, 11, 167, 32}, .symbol = {10, 41}};
inline constexpr CShipPanelLayout kShipSupplySupplier{.name = {311, 11, 466, 32}, .symbol = {310, 41}};
inline constexpr CRect kShipSupplyOil{49, 153, 129, 168}, kShipSupplyRoom{132, 153, 171, 168};
inline constexpr CRect kShipSupplyOilGauge{174, 154, 234, 165};
inline constexpr CRect kShipSupplyCargo{349, 153, 429, 168}, kShipSupplyCargoGauge{432, 154, 492, 165};

inline constexpr CSpotLayout kShipSupplyMost{.place = {275, 183, 367, 208}, .lit = {0, 208}};
inline constexpr CSpotLayout kShipSupplyCancel{.place = {367, 183, 459, 208}, .lit = {92, 208}};
inline constexpr CSpotLayout kShipSupplyOk{.place = {467, 183, 559, 208}, .lit = {184, 208}};
