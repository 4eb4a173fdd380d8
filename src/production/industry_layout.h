// The screens of the four phases of production: what stands where, for the screen and for its picture.
#pragma once

#include <span>
#include <string_view>

#include "data/forces/air_texts.h"
#include "data/world/material.h"
#include "phases/turn_screen_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// Positions count from the left edge of the list, not of the screen: with the list at x 12, the
// first column starts at 14.
inline constexpr CColumn kFactoryColumns[] = {{2, 86, "根拠地"},
                                              {102, 158, "地域"},
                                              {167, 195, "勢力"},
                                              {205, 261, "工場", kCenter},
                                              {272, 312, "治安", kRight},
                                              {318, 358, "民度", kCenter},
                                              {365, 407, "操業率", kCenter},
                                              {413, 483, "生産/能力", kCenter},
                                              {489, 545, "状態"}};
inline constexpr CColumn kPatternColumns[] = {{2, 144, "名称"}, {150, 208, "生産数", kRight}};

// The titles 工数 and 鉄 appear twice, before and after the engine, so a column is known by its place
// and not by its title. The texts of a row must follow this order.
inline constexpr CColumn kAirTypeColumns[] = {{2, 100, "機種"},
                                              {105, 175, kAirRoleTitle},
                                              {180, 222, kAirBasingTitle},
                                              {227, 255, "発進", kRight},
                                              {260, 288, "基数", kCenter},
                                              {293, 319, "速度", kRight},
                                              {324, 350, "旋回", kRight},
                                              {355, 381, "防御", kRight},
                                              {386, 412, "故障", kRight},
                                              {417, 443, "固定", kRight},
                                              {448, 474, "掃射", kRight},
                                              {479, 505, "銃座", kRight},
                                              {510, 536, "夜間", kCenter},
                                              {541, 567, "高空", kCenter},
                                              {572, 600, "爆撃"},
                                              {605, 631, "工数", kRight},
                                              {636, 662, "鉄", kRight},
                                              {667, 693, "ｱﾙﾐ", kRight},
                                              {698, 724, "弾薬", kRight},
                                              {729, 791, "発動機"},
                                              {796, 822, "工数", kRight},
                                              {827, 853, "鉄", kRight},
                                              {858, 904, "生産数", kRight}};
inline constexpr CColumn kEngineTypeColumns[] = {
    {2, 68, "発動機"},          {74, 112, "種別"},        {118, 188, "製造"},          {194, 236, "完成度", kRight},
    {242, 276, "工数", kRight}, {282, 316, "鉄", kRight}, {322, 372, "生産数", kRight}};
// As with aircraft, 工数 and 鉄 come again after the chassis.
inline constexpr CColumn kLandTypeColumns[] = {
    {2, 144, "兵器"},           {149, 177, "種別"},         {182, 210, "形式"},          {215, 243, "装甲", kRight},
    {248, 276, "部隊", kRight}, {281, 309, "銃撃", kRight}, {314, 342, "白兵", kRight},  {347, 375, "対空", kRight},
    {380, 408, "警備", kRight}, {413, 441, "射程", kRight}, {446, 474, "耐久", kRight},  {479, 507, "踏破", kRight},
    {512, 540, "故障", kRight}, {545, 573, "軽油", kRight}, {578, 606, "空輸", kRight},  {611, 639, "海輸", kRight},
    {644, 672, "工数", kRight}, {677, 705, "鉄", kRight},   {710, 738, "軍馬", kRight},  {743, 827, "ｼｬｰｼ"},
    {832, 860, "工数", kRight}, {865, 893, "鉄", kRight},   {898, 944, "生産数", kRight}};
inline constexpr CColumn kChassisTypeColumns[] = {
    {2, 100, "シャーシ"}, {107, 136, "工数", kRight}, {142, 171, "鉄", kRight}, {177, 241, "生産数", kRight}};

inline constexpr CColumn kEngineStockColumns[] = {{2, 66, "発動機"}, {70, 105, "種別"}, {109, 153, "備蓄", kRight}};
inline constexpr CColumn kAirStockColumns[] = {{2, 104, "機種"},
                                               {110, 138, kAirRoleTitle, kCenter},
                                               {144, 172, kAirBasingTitle, kCenter},
                                               {178, 210, "発進", kCenter},
                                               {216, 270, "備蓄", kRight}};
inline constexpr CColumn kChassisStockColumns[] = {{2, 100, "シャーシ"}, {108, 154, "備蓄", kRight}};
inline constexpr CColumn kLandStockColumns[] = {
    {2, 144, "兵器"}, {152, 180, "種別", kCenter}, {200, 250, "備蓄", kRight}};

// The boxes begin with their first entry, which leaves nothing out.
inline constexpr const char* kAirFilters[] = {"全部", "戦闘機のみ", "爆撃機のみ", "その他"};
inline constexpr const char* kMakerFilters[] = {"全部", "三菱", "中島", "その他"};
// Not the same numbering as kLandStockFilters: vehicles are entry 1 here and entry 2 there, as the
// stock also has an entry for soldiers.
inline constexpr const char* kLandFilters[] = {"全部", "車両のみ", "火砲のみ", "後方のみ"};
inline constexpr const char* kLandStockFilters[] = {"全部", "兵員のみ", "車両のみ", "火砲のみ", "後方のみ"};

// Holds views of the arrays and the title, not copies, so these must live as long as the list; the
// constants in this header do.
struct CIndustryList {
  CRect place;
  std::span<const CColumn> columns;
  std::string_view title;
  CRect filter = {};  // with its open list
  // Empty for a list without a filter, like the stock of engines.
  std::span<const char* const> filters = {};
};

// A pool's index is its row in IndustryOutput and IndustryManHours: 発動機, index 2, stands at y 130.
inline constexpr std::string_view kAirPools[] = {"海軍機", "陸軍機", "発動機"};
inline constexpr std::string_view kLandPools[] = {"陸戦兵器", "シャーシ"};

// The initialisers below name the members, and C++ demands that they keep the order of
// declaration.
struct CIndustryLayout {
  std::string_view title;
  std::span<const std::string_view> pools;
  // Has no default written here; where an initialiser leaves it out, it becomes false, as on the
  // aircraft and engine screens.
  bool bHorses;
  CRect factories;
  CIndustryList types;
  CIndustryList parts;  // engines or chassis in stock
  CIndustryList products;
  CRect pattern;
  CSpotLayout scrapPart;
  CSpotLayout scrapProduct;
  CSpotLayout registerPattern;
  CSpotLayout producePattern;
  // Of the four screens only that for aircraft sets navy and army; on the others they stay empty.
  CSpotLayout navy = {};
  CSpotLayout army = {};
};

// Places that are the same on all four.
inline constexpr CPoint kIndustryEndLit{387, 660};
// The faces of the buttons lie side by side from y 660 down. This one takes x 279 to 387, where
// the face for ending begins.
inline constexpr CSpotLayout kIndustryResume{.place = {800, 635, 908, 660}, .lit = {279, 660}, .disabled = {279, 685}};
// Rows are 17 apart and 15 high, which leaves 2 pixels between them.
constexpr CRect IndustryOutput(int nPool) { return CRect::At(661, 96 + 17 * nPool, 54, 15); }
constexpr CRect IndustryManHours(int nPool) { return CRect::At(718, 96 + 17 * nPool, 34, 15); }
// The materials from iron to ammunition; the last row is for war horses.
inline constexpr int kIndustryStockRows[] = {511, 528, 545, 569, 586, 603, 634};
// Valid for rows 0 to 6. Row 3 gives the rectangle from 67, 569 to 127, 584.
constexpr CRect IndustryStock(int nRow) { return CRect::At(67, kIndustryStockRows[nRow], 60, 15); }

// Used twice on a screen, for parts and for products, which share one pair of faces. The x of the
// caller puts the button under the right end of its list: 559 plus 79 is 638, and the list of
// aircraft in stock ends at 639.
constexpr CSpotLayout ScrapSpot(int x) {
  return {.place = CRect::At(x, 621, 79, 19), .lit = {0, 660}, .disabled = {0, 679}};
}
// Its faces start at 79, right after those of scrapping, and end at 179, where those of
// ProduceSpot start.
constexpr CSpotLayout RegisterSpot(int x) {
  return {.place = CRect::At(x, 585, 100, 25), .lit = {79, 660}, .disabled = {79, 685}};
}
constexpr CSpotLayout ProduceSpot(int x) {
  return {.place = CRect::At(x, 585, 100, 25), .lit = {179, 660}, .disabled = {179, 685}};
}

// Shared by the aircraft and engine screens, so a change here moves the list on both.
inline constexpr CIndustryList kEngineStockList{{146, 498, 321, 619}, kEngineStockColumns, "発動機備蓄"};
// The open filter takes y 452 to 621 and so lies over the list, which starts at 498.
inline constexpr CIndustryList kAirStockList{
    {337, 498, 639, 619}, kAirStockColumns, "航空機備蓄", {537, 452, 639, 621}, kAirFilters};
inline constexpr CIndustryList kChassisStockList{{146, 498, 320, 619}, kChassisStockColumns, "シャーシ備蓄"};
// Ends 30 pixels further left than the aircraft stock, and the pattern and its buttons on the land
// screens are moved by the same 30: 625 for 655, 649 for 679.
inline constexpr CIndustryList kLandStockList{
    {336, 498, 609, 619}, kLandStockColumns, "陸戦兵器備蓄", {507, 452, 609, 621}, kLandStockFilters};

// The navy and army spots have a selected face instead of a disabled one: selected at y 660, lit
// 22 lower at 682, which is the height of the button.
inline constexpr CIndustryLayout kAirProductScreen{
    .title = "航空機生産",
    .pools = kAirPools,
    .factories = {11, 96, 583, 224},
    .types = {{12, 286, 946, 438}, kAirTypeColumns, "生産可能機種", {844, 240, 946, 409}, kAirFilters},
    .parts = kEngineStockList,
    .products = kAirStockList,
    .pattern = {655, 479, 910, 583},
    .scrapPart = ScrapSpot(241),
    .scrapProduct = ScrapSpot(559),
    .registerPattern = RegisterSpot(679),
    .producePattern = ProduceSpot(787),
    .navy = {.place = {595, 169, 695, 191}, .lit = {495, 682}, .selected = {495, 660}},
    .army = {.place = {595, 199, 695, 221}, .lit = {595, 682}, .selected = {595, 660}}};
// The list of factories is 68 high here and 128 on the aircraft screen, so the types can begin at
// 224 instead of 286.
inline constexpr CIndustryLayout kEngineProductScreen{
    .title = "発動機生産",
    .pools = kAirPools,
    .factories = {12, 95, 583, 163},
    .types = {{12, 224, 410, 435}, kEngineTypeColumns, "生産可能発動機", {318, 178, 410, 347}, kMakerFilters},
    .parts = kEngineStockList,
    .products = kAirStockList,
    .pattern = {655, 479, 910, 583},
    .scrapPart = ScrapSpot(241),
    .scrapProduct = ScrapSpot(559),
    .registerPattern = RegisterSpot(679),
    .producePattern = ProduceSpot(787)};
// This list of types is the widest of the four, 985 pixels, as its columns reach to 944.
inline constexpr CIndustryLayout kLandProductScreen{
    .title = "陸戦兵器生産",
    .pools = kLandPools,
    .bHorses = true,
    .factories = {12, 95, 583, 223},
    .types = {{12, 286, 997, 438}, kLandTypeColumns, "生産可能兵器", {895, 240, 997, 409}, kLandFilters},
    .parts = kChassisStockList,
    .products = kLandStockList,
    .pattern = {625, 479, 880, 583},
    .scrapPart = ScrapSpot(240),
    .scrapProduct = ScrapSpot(529),
    .registerPattern = RegisterSpot(649),
    .producePattern = ProduceSpot(757)};
// The types are given without a filter, so its place and entries stay empty; the stock of land
// weapons still has one.
inline constexpr CIndustryLayout kChassisProductScreen{
    .title = "シャーシ生産",
    .pools = kLandPools,
    .bHorses = true,
    .factories = {12, 95, 583, 163},
    .types = {{12, 224, 274, 438}, kChassisTypeColumns, "生産可能シャーシ"},
    .parts = kChassisStockList,
    .products = kLandStockList,
    .pattern = {625, 479, 880, 583},
    .scrapPart = ScrapSpot(240),
    .scrapProduct = ScrapSpot(529),
    .registerPattern = RegisterSpot(649),
    .producePattern = ProduceSpot(757)};
