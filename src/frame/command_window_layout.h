// The command window: "combase1.bmp" to "combase6.bmp" tell of a base or a force on three pages each. Below them stand
// the buttons. Their faces, and those of the lists that they open, lie in sheets of four columns.
#pragma once

#include <array>
#include <span>
#include <string_view>

#include "ui/cell_layout.h"
#include "ui/spot_layout.h"

// ---- buttons

inline constexpr CSize kOrderFace{106, 25};
// The values are the columns of a sheet from left to right, so their order follows the bitmaps and
// can't be changed alone. kOrderFaces at the end is the number of columns, 4, and not a face.
enum EOrderFace { kOrderNormal, kOrderLit, kOrderRefused, kOrderRefusedLit, kOrderFaces };
// Goes right by one face for the state and down by one for the row, with no gaps between them. Row
// 2 with kOrderLit gives a rectangle at x = 106, y = 50.
constexpr CRect OrderFace(int row, int face) {
  return CRect::At(kOrderFace.cx * face, kOrderFace.cy * row, kOrderFace.cx, kOrderFace.cy);
}
// A button there. The sheet begins at that place of the window's faces.
constexpr CSpotLayout OrderSpot(const CRect& place, CPoint faces, int nRow) {
  // OrderFace measures from the corner of its own sheet, so the place of that sheet among the
  // window's faces is added. With faces at (0, 200), the refused face of row 1 lies at (212, 225).
  const auto face = [&](int nFace) { return faces + OrderFace(nRow, nFace).TopLeft(); };
  // Three of the four faces are handed over; kOrderNormal has no field here.
  return {
      .place = place, .lit = face(kOrderLit), .disabled = face(kOrderRefused), .disabledLit = face(kOrderRefusedLit)};
}

// Each value is the index of its row in kCommandSheets, so both must be changed together and in
// the same order. The sheets of buttons come first and the lists after them: from kFirstListSheet
// on, row 0 is a title and the orders begin at row 1. kFirstListSheet stands behind the count
// because it repeats a value and must not raise the count.
enum ECommandSheet {
  kPatrolButtons,
  kOperationsButtons,
  kTransportButtons,
  kEngineerButtons,
  kMaintenanceButtons,
  kPointButtons,
  kOperationPlotButtons,
  kRutePlotButtons,
  kPathPlotButtons,
  kTransferButtons,
  kDestinationButtons,
  kTargetButtons,
  kLandingPlaceButtons,
  kDataButtons,
  // lists: their first row is the title
  kForceAirSheet,
  kOverlandSheet,
  kHarbourSheet,
  kNewForceSheet,
  kNewForceInPortSheet,
  kForceInPortSheet,
  kLandingSheet,
  kFleetAtSeaSheet,
  kBombingSheet,
  kBaseAirSheet,
  kPatrolSheet,
  kTransferSheet,
  kPassingSheet,
  kStrategicSheet,
  kSailSheet,
  kSquadronAtSeaSheet,
  kCommandSheetCount,
  kFirstListSheet = kForceAirSheet
};

struct CCommandSheet {
  const char* file;
  std::array<std::string_view, 9> texts;  // empty ones at the end: no more rows

  // The title of a list counts as a row too: comsub4.bmp has three rows, of which two are orders.
  // On a sheet of buttons each row is a button.
  constexpr int GetRowCount() const {
    // The size must be tested before the text: comsub18.bmp fills all nine places, so no empty
    // text stops the loop there.
    int n = 0;
    while (n < static_cast<int>(texts.size()) && !texts[n].empty()) ++n;
    return n;
  }
};
// Indexed by ECommandSheet. The numbers in the file names have gaps, so a name can't be worked out
// from the index: kDataButtons is 13 but has comtop15.bmp. A row too few still compiles and leaves
// an empty sheet at the end. The texts must also keep the order of the COrder tables in
// command_window_orders.cpp, since a button and its order are matched by position.
inline constexpr std::array<CCommandSheet, kCommandSheetCount> kCommandSheets = {{
    {"comtop1.bmp", {"データ", "哨戒"}},
    {"comtop2.bmp", {"データ", "海上作戦", "航空作戦", "陸上作戦"}},
    {"comtop3.bmp", {"データ", "物資移動", "定期物動", "定期鉄道輸送"}},
    {"comtop4.bmp", {"データ", "工兵任務"}},
    {"comtop5.bmp", {"データ", "航空機整備順"}},
    {"comtop6.bmp", {"データ", "地点決定"}},
    {"comtop7.bmp", {"針路続行", "入港", "針路終了", "一つ戻る", "航海選択"}},
    {"comtop8.bmp", {"針路続行", "入港", "一つ戻る", "中止"}},
    {"comtop9.bmp", {"経路続行", "入港", "経路終了", "一つ戻る", "航海選択"}},
    {"comtop10.bmp", {"データ", "移動先決定"}},
    {"comtop11.bmp", {"データ", "目的地決定"}},
    {"comtop12.bmp", {"データ", "目標決定"}},
    {"comtop13.bmp", {"データ", "帰着先決定"}},
    {"comtop15.bmp", {"データ"}},
    {"comsub1.bmp", {"航空作戦", "爆撃", "通過爆撃", "移動", "偵察", "哨戒"}},
    {"comsub2.bmp", {"陸上作戦", "部隊移動", "陸上攻撃", "物資移動", "定期物動", "定期鉄道輸送"}},
    {"comsub3.bmp", {"海上作戦", "新規出港", "積荷・補給", "在泊編成", "航路設定"}},
    {"comsub4.bmp", {"新規出港", "艦隊", "潜水隊"}},
    {"comsub5.bmp", {"在泊編成", "艦隊", "潜水隊"}},
    {"comsub6.bmp", {"海上作戦", "出港", "積荷・補給", "部隊再編成", "航路設定", "部隊解散"}},
    {"comsub7.bmp", {"陸上作戦", "上陸", "艦砲射撃", "港湾攻撃"}},
    {"comsub8.bmp", {"海上作戦", "航海", "入港", "部隊分割", "経路変更", "航路解除", "移動終了"}},
    {"comsub9.bmp", {"爆撃", "昼間低高度", "昼間高高度", "夜間"}},
    {"comsub10.bmp", {"航空作戦", "爆撃", "通過爆撃", "移動", "偵察", "哨戒", "空挺作戦", "戦略爆撃"}},
    {"comsub11.bmp", {"哨戒", "定期哨戒", "臨時哨戒"}},
    {"comsub12.bmp", {"航空機移動", "移動", "自動移動"}},
    {"comsub14.bmp", {"通過爆撃", "昼間低高度", "昼間高高度", "夜間"}},
    {"comsub15.bmp", {"戦略爆撃", "昼間低高度", "昼間高高度", "夜間"}},
    {"comsub17.bmp", {"航海", "洋上補給する", "補給しない"}},
    {"comsub18.bmp",
     {"海上作戦", "航海", "入港", "部隊分割", "経路変更", "特殊任務", "マップ外哨戒", "航路解除", "移動終了"}},
}};

// ---- what it tells

inline constexpr int kCommandWidth = 212, kCommandPages = 3;
// CommandTab measures from the bottom, so these heights also place the tabs: at y = 321 for a
// base, right below its last cell, and at y = 276 for a force, whose cells end at 273.
inline constexpr int kCommandBaseHeight = 345, kCommandForceHeight = 300, kCommandMarkerHeight = 48;

// The text has the same right edge as its cell but begins 4 pixels further in.
inline constexpr CRect kCommandNameCell{6, 6, 145, 26}, kCommandName{10, 6, 145, 26};
inline constexpr CRect kCommandPhase{72, 31, 143, 46};
// On the same line as the phase, 3 pixels to the right of it.
inline constexpr CRect kCommandsLeft{146, 31, 206, 46};

// "ComPage1.bmp": the titles of the pages, when pointed at and when shown.
inline constexpr CSize kCommandTab{67, 19};
// In the order of nPage in GetBasePage and GetForcePage: 0 state, 1 forces, 2 goods. There must be
// kCommandPages of them.
inline constexpr std::string_view kCommandPageTitles[] = {"状態", "兵力", "物資"};
// The tabs are 67 wide and 69 apart, which leaves 2 pixels between them. Page 2 runs from x = 141
// to 208 and so still fits into kCommandWidth.
constexpr CRect CommandTab(int page, int height) {
  return CRect::At(3 + 69 * page, height - 24, kCommandTab.cx, kCommandTab.cy);
}

// "COMICON1.bmp"
struct CCommandIcon {
  CPoint at;    // on the window
  CRect first;  // in the file; the others lie below it
  // Moves down by whole icons without a check, so i must count from 0 and stay within what the
  // file holds. Weather 2 is cut from {369, 30, 400, 45}.
  constexpr CRect Cell(int i) const { return first.Moved(0, first.Height() * i); }
};
inline constexpr CCommandIcon kCommandWeather{{148, 8}, {369, 0, 400, 15}};
inline constexpr CCommandIcon kCommandSide{{181, 8}, {346, 0, 369, 16}};
inline constexpr CCommandIcon kCommandBaseMorale{{3, 49}, {0, 0, 47, 19}};  // from 5 on in a column of their own
inline constexpr CCommandIcon kCommandForceMorale{{162, 49}, {0, 0, 47, 19}};
// Has no place of its own, since a base and a force show their morale at different places. It
// begins at y = 38 because the two railway icons, each 19 high, take up the same columns above it.
inline constexpr CCommandIcon kCommandHighMorale{{}, {47, 38, 94, 57}};
inline constexpr CCommandIcon kCommandRailway{{53, 49}, {47, 0, 127, 19}};  // to Tokyo: linked, not linked
// Nearly the same place as kCommandForceMorale. They don't collide, as this one belongs to a base
// and that one to a force.
inline constexpr CCommandIcon kCommandFront{{161, 49}, {298, 0, 346, 19}};
// The icons of a force share one line from y = 49 to 68: voyage up to x = 70, battle time 75 to
// 110, depth 116 to 151, morale from 162. A wider one would run into its neighbour.
inline constexpr CCommandIcon kCommandVoyage{{4, 49}, {232, 0, 298, 19}};  // four kinds, in port
inline constexpr CCommandIcon kCommandBattleTime{{75, 49}, {127, 0, 162, 19}};
inline constexpr CCommandIcon kCommandDepth{{116, 49}, {162, 0, 197, 19}};  // submerged, surfaced

// The cells in the order of the texts in command_window_pages.h.
inline constexpr CCellLayout kCommandBaseState[] = {
    {{38, 76, 86, 91}, "所属"},
    {{38, 93, 86, 108}, "都市"},
    {{123, 76, 206, 91}, "地域"},
    {{38, 110, 86, 125}, "地形"},
    {{123, 93, 147, 108}, "地積", kCenter},
    {{182, 93, 206, 108}, "港湾", kCenter},
    {{123, 110, 153, 125}, "地面", kCenter},
    {{186, 110, 206, 125}, "Lv", kCenter},
    {{52, 130, 136, 145}, "陣地", kCenter},
    {{172, 130, 206, 145}, "率", kCenter},
    {{52, 147, 108, 162}, "飛行場", kCenter},
    {{172, 147, 206, 162}, "機雷", kRight},
    {{52, 164, 108, 179}, "地雷", kCenter},
    {{172, 164, 206, 179}, "航空哨戒", kCenter},
    {{52, 181, 86, 196}, "工兵力", kRight},
    {{136, 181, 206, 196}, "任務", kCenter},
};
// Eighteen cells in the order in which GetBaseForces adds its texts: three kinds of warships, the
// merchant ships, nine for land units and five for aircraft. The order is not that of the rows on
// the screen, so a cell can't be moved within the table by its looks.
inline constexpr CCellLayout kCommandBaseForces[] = {
    {{52, 76, 88, 91}, "大型艦", kRight},   {{52, 93, 88, 108}, "小型艦", kRight},
    {{170, 76, 206, 91}, "潜水艦", kRight}, {{134, 93, 206, 108}, "商船", kCenter},
    {{36, 113, 70, 128}, "兵員", kRight},   {{36, 130, 70, 145}, "火砲", kRight},
    {{36, 147, 70, 162}, "車両", kRight},   {{104, 113, 138, 128}, "空挺", kRight},
    {{104, 130, 138, 145}, "工兵", kRight}, {{104, 147, 138, 162}, "整備", kRight},
    {{172, 113, 206, 128}, "ﾄﾗｯｸ", kRight}, {{172, 130, 206, 145}, "軍馬", kRight},
    {{172, 147, 206, 162}, "重機", kRight}, {{36, 167, 70, 182}, "戦闘", kRight},
    {{36, 184, 70, 199}, "爆撃", kRight},   {{104, 167, 138, 182}, "偵察", kRight},
    {{104, 184, 138, 199}, "輸送", kRight}, {{172, 167, 206, 182}, "誘導", kRight},
};
// The same order as the loop at the end of GetBasePage. Fuel, ammunition and cement are missing
// here because kCommandBaseStocks has them.
inline constexpr CCellLayout kCommandBaseGoods[] = {
    {{60, 76, 120, 91}, "鉄鉱石", kRight}, {{60, 93, 120, 108}, "ﾎﾞｰｷｻｲﾄ", kRight},
    {{60, 110, 120, 125}, "原油", kRight}, {{60, 130, 120, 145}, "鉄", kRight},
    {{60, 147, 120, 162}, "ｱﾙﾐ", kRight},
};
// On every page of a base.
inline constexpr CCellLayout kCommandBaseStocks[] = {
    {{38, 210, 94, 225}, "軽油", kRight},    {{150, 210, 206, 225}, "重油", kRight},
    {{38, 227, 94, 242}, "弾薬", kRight},    {{150, 227, 206, 242}, "ｾﾒﾝﾄ", kRight},
    {{52, 247, 81, 262}, "治安度", kRight},  {{52, 264, 81, 279}, "民度", kRight},
    {{136, 264, 206, 279}, "警備", kCenter}, {{38, 289, 206, 304}, "工場"},
    {{38, 306, 206, 321}, "資源"},
};
// Those that tell more when the mouse rests on them.
enum ECommandTipCell {
  // Indexes into three different tables, so a value means nothing without its page: 7 and 8 belong
  // to kCommandBaseStocks, 15 to kCommandBaseState and 10 to kCommandBaseForces. A cell put in
  // before one of them shifts its number.
  kCommandFactoryCell = 7,
  kCommandResourceCell = 8,
  kCommandMissionCell = 15,
  kCommandTruckCell = 10
};

// Matched to the texts of GetForceState by position. The labels can't serve as keys, as "移動力"
// occurs twice, first for the surface and then for submerged ships.
inline constexpr CCellLayout kCommandForceState[] = {
    {{66, 76, 87, 91}, "海上作戦", kCenter},
    {{66, 93, 87, 108}, "陸上作戦", kCenter},
    {{124, 76, 145, 91}, "哨戒", kCenter},
    {{185, 76, 206, 91}, "偵察", kCenter},
    {{185, 93, 206, 108}, "洋上補給", kCenter},
    {{66, 110, 129, 125}, "移動距離", kCenter},
    {{66, 130, 87, 145}, "水上速力", kRight},
    {{185, 130, 206, 145}, "移動力", kRight},
    {{66, 147, 87, 162}, "水中速力", kRight},
    {{185, 147, 206, 162}, "移動力", kRight},
    {{52, 170, 206, 185}, "航海"},
    {{52, 187, 206, 202}, "残航続"},
    {{52, 204, 206, 219}, "航路"},
    {{52, 221, 206, 236}, "目的地"},
    {{66, 241, 206, 256}, "艦の構造", kCenter},
    {{66, 258, 206, 273}, "現在位置"},
};
// Ten cells for ships in the order of kKinds in GetForceShips, then the same nine for land units
// and five for aircraft as on the page of a base.
inline constexpr CCellLayout kCommandForceShips[] = {
    {{79, 76, 102, 91}, "戦艦", kRight},     {{183, 76, 206, 91}, "空母", kRight},
    {{79, 93, 102, 108}, "巡洋艦", kRight},  {{183, 93, 206, 108}, "小型艦", kRight},
    {{79, 110, 102, 125}, "大輸艦", kRight}, {{183, 110, 206, 125}, "水母", kRight},
    {{79, 127, 102, 142}, "輸送船", kRight}, {{183, 127, 206, 142}, "タンカー", kRight},
    {{79, 144, 102, 159}, "その他", kRight}, {{183, 144, 206, 159}, "潜水艦", kRight},
    {{36, 169, 70, 184}, "兵員", kRight},    {{36, 186, 70, 201}, "火砲", kRight},
    {{36, 203, 70, 218}, "車両", kRight},    {{104, 169, 138, 184}, "空挺", kRight},
    {{104, 186, 138, 201}, "工兵", kRight},  {{104, 203, 138, 218}, "整備", kRight},
    {{172, 169, 206, 184}, "ﾄﾗｯｸ", kRight},  {{172, 186, 206, 201}, "軍馬", kRight},
    {{172, 203, 206, 218}, "重機", kRight},  {{36, 223, 70, 238}, "戦闘", kRight},
    {{36, 240, 70, 255}, "爆撃", kRight},    {{104, 223, 138, 238}, "偵察", kRight},
    {{104, 240, 138, 255}, "輸送", kRight},  {{172, 223, 206, 238}, "誘導", kRight},
};
// A force has no table of stocks for all pages, so its fuel, ammunition and cement stand here.
// Cement comes before the oils, unlike in kCommandBaseStocks.
inline constexpr CCellLayout kCommandForceCargo[] = {
    {{60, 76, 120, 91}, "鉄鉱石", kRight}, {{60, 93, 120, 108}, "ﾎﾞｰｷｻｲﾄ", kRight},
    {{60, 110, 120, 125}, "原油", kRight}, {{60, 127, 120, 142}, "鉄", kRight},
    {{60, 144, 120, 159}, "ｱﾙﾐ", kRight},  {{60, 161, 120, 176}, "ｾﾒﾝﾄ", kRight},
    {{38, 184, 94, 199}, "軽油", kRight},  {{150, 184, 206, 199}, "重油", kRight},
    {{38, 201, 94, 216}, "弾薬", kRight},  {{66, 227, 206, 242}, "積荷", kCenter},
};

struct CCommandPage {
  const char* file;
  // Only a view: the table it points to must outlive the page, as the constants above do.
  std::span<const CCellLayout> cells;
};
// Indexed by the page. kCommandBaseStocks isn't listed, as it belongs to all three.
inline constexpr CCommandPage kCommandBasePages[] = {
    {"combase1.bmp", kCommandBaseState}, {"combase2.bmp", kCommandBaseForces}, {"combase3.bmp", kCommandBaseGoods}};
inline constexpr CCommandPage kCommandForcePages[] = {
    {"combase4.bmp", kCommandForceState}, {"combase5.bmp", kCommandForceShips}, {"combase6.bmp", kCommandForceCargo}};
