// The screens of mining and processing: "product1a.bmp" and "product2a.bmp" for the bases that share the national
// stockpile, "product1b.bmp" and "product2b.bmp" for all others. What they have in common comes first.
#pragma once

#include <array>
#include <span>

#include "data/world/material.h"
#include "ui/cell_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// Each picture is taller than what is seen of it: from y 660 on it has a strip with the other
// faces of buttons and titles. A face is as large as the place it is copied to, so a new one needs
// free room of that size in the strip of each screen that uses it.
inline constexpr CPoint kWorksEndLit{247, 660};
// Lies in the strip below the screen and is shown in the turns in which one can expand.
inline constexpr CRect kWorksExpansionTurn{469, 8, 608, 38};
// With the 139 by 30 of its place it ends at y 690, just where the face of kWorksOutputTitle
// begins.
inline constexpr CPoint kWorksExpansionTurnFace{0, 660};

// The rows are 17 apart, but 20 after the third and 24 after the sixth, so the tops come from a
// table. nMaterial is the index into it and must be from 0 to kMaterialCount - 1.
constexpr CRect WorksStockCell(int nLeft, int nMaterial) {
  constexpr int kTops[kMaterialCount] = {402, 419, 436, 456, 473, 490, 514, 531, 548};
  return CRect::At(nLeft, kTops[nMaterial], 60, 15);
}

// The graph of the last ten turns: of the stocks, or of what was made.
inline constexpr int kWorksGraphTop = 383, kWorksGraphBottom = 552, kWorksGraphStep = 40, kWorksGraphSteps = 9;
// Ten turns have nine steps between them, so the graph is 360 wide. With nGraphLeft 374 it goes
// from 374 to 734, and the tenth point falls on its right edge.
constexpr CRect WorksGraph(int nGraphLeft) {
  return {nGraphLeft, kWorksGraphTop, nGraphLeft + kWorksGraphStep * kWorksGraphSteps, kWorksGraphBottom};
}
// The title is 17 high and so ends at y 707, the bottom of the picture.
inline constexpr CPoint kWorksOutputTitle{0, 690};  // its face
constexpr CRect WorksGraphTitle(int nGraphLeft) { return CRect::At(nGraphLeft - 6, 359, 90, 17); }
constexpr CSpotLayout WorksStockGraph(int nGraphLeft) {
  return {.place = CRect::At(nGraphLeft + 1, 575, 81, 19), .lit = {355, 679}, .selected = {355, 660}};
}
// In the strip the faces of this button follow those of the stock button without a gap: 355 to
// 436, then 436 to 517. The selected faces fill the row from 660, the lit ones that from 679.
constexpr CSpotLayout WorksOutputGraph(int nGraphLeft) {
  return {.place = CRect::At(nGraphLeft + 85, 575, 81, 19), .lit = {436, 679}, .selected = {436, 660}};
}

// What it would take to expand the selected place.
constexpr std::array<CCellLayout, 4> WorksExpansionCells(CPoint at) {
  // The order is that in which DrawExpansion gives its texts: name, increase, iron, cement. The
  // last cell ends at at.y + 90, and the reason follows at 94, still inside the group of 115.
  return {{{CRect::At(at.x + 5, at.y + 22, 108, 15), "", kCenter},
           {CRect::At(at.x + 55, at.y + 41, 58, 15), "増加", kRight},
           {CRect::At(at.x + 55, at.y + 58, 58, 15), "鉄", kRight},
           {CRect::At(at.x + 55, at.y + 75, 58, 15), "ｾﾒﾝﾄ", kRight}}};
}
constexpr CRect WorksExpansionReason(CPoint at) { return CRect::At(at.x + 5, at.y + 94, 108, 15); }
constexpr CRect WorksExpansionGroup(CPoint at) { return CRect::At(at.x, at.y, 118, 115); }

// The painter draws the picture from these numbers, and CWorksView puts its list, filter and spots
// by the same ones, so picture and controls stay together when a value changes.
struct CWorksLayout {
  CRect list;
  // Counted from the left edge of the list, not of the screen: the first column begins at 2, the
  // list at 12.
  std::span<const CColumn> columns;
  CRect filter;  // open down to its full height
  CSpotLayout allRates;
  // Places left empty must come last. MakeSpots numbers just the filled ones, and OnSpot takes
  // that number as the index of the rule.
  std::array<CSpotLayout, 3> rules;  // as many as the screen has
  int nGraphLeft;
  // The left edge of the amounts. The names of the materials stand to the left of it, and the
  // group around both begins 66 before it.
  int nStockLeft;
  int nStockAfterLeft;  // 0: not shown
  // The top left corner of a group of 118 by 115, which has to keep clear of the graph.
  CPoint expansion;
};

// ---- mining

inline constexpr CColumn kCentralMineColumns[] = {{2, 84, "根拠地"},
                                                  {100, 156, "地域"},
                                                  {170, 226, "資源"},
                                                  {257, 278, "治安", kRight},
                                                  {298, 319, "民度", kRight},
                                                  {343, 371, "操業率", kRight},
                                                  {383, 453, "産出/採掘量", kCenter},
                                                  {463, 519, "状態"}};
// The first seven columns are those of kCentralMineColumns; the state moves to the right to make
// room for three more.
inline constexpr CColumn kRegionalMineColumns[] = {{2, 84, "根拠地"},
                                                   {100, 156, "地域"},
                                                   {170, 226, "資源"},
                                                   {257, 278, "治安", kRight},
                                                   {298, 319, "民度", kRight},
                                                   {343, 371, "操業率", kRight},
                                                   {383, 453, "産出/採掘量", kCenter},
                                                   {477, 526, "在庫", kRight},
                                                   {536, 585, "鉄", kRight},
                                                   {601, 650, "ｾﾒﾝﾄ", kRight},
                                                   {660, 716, "状態"}};
// The lit faces lie side by side: 118 for all rates from 517, then 88 for each rule from 635 and
// 723. The third rule is left out and stays empty.
inline constexpr CWorksLayout kCentralMines{
    .list = {12, 95, 569, 323},
    .columns = kCentralMineColumns,
    .filter = {466, 49, 568, 172},
    .allRates = {.place = {267, 324, 385, 343}, .lit = {517, 660}},
    .rules = {{{.place = {391, 324, 479, 343}, .lit = {635, 660}}, {.place = {479, 324, 567, 343}, .lit = {723, 660}}}},
    .nGraphLeft = 374,
    .nStockLeft = 203,
    .nStockAfterLeft = 289,
    .expansion = {880, 400}};
// Without a column for the stocks after the turn the graph can begin 85 further left, at 289
// instead of 374.
inline constexpr CWorksLayout kRegionalMines{
    .list = {12, 95, 763, 322},
    .columns = kRegionalMineColumns,
    .filter = {661, 49, 763, 172},
    .allRates = {.place = {462, 324, 580, 343}, .lit = {517, 660}},
    .rules = {{{.place = {586, 324, 674, 343}, .lit = {635, 660}}, {.place = {674, 324, 762, 343}, .lit = {723, 660}}}},
    .nGraphLeft = 289,
    .nStockLeft = 203,
    .nStockAfterLeft = 0,
    .expansion = {880, 400}};
// The index here is also the row in MineOutputCell, so this is the order on the screen.
inline constexpr int kMinedMaterials[] = {kIronOre, kBauxite, kCrudeOil, kCement};
// The fourth row ends at 482, inside the group that ends at 492. A fifth would end at 504 and
// stick out.
constexpr CRect MineOutputCell(int i) { return CRect::At(67, 401 + 22 * i, 60, 15); }

// ---- processing

inline constexpr CColumn kCentralFactoryColumns[] = {{2, 84, "根拠地"},
                                                     {100, 156, "地域"},
                                                     {166, 222, "工場"},
                                                     {256, 277, "治安", kRight},
                                                     {295, 316, "民度", kRight},
                                                     {342, 370, "操業率", kRight},
                                                     {380, 450, "生産/生産力", kCenter},
                                                     {458, 542, "製品", kCenter},
                                                     {556, 612, "状態"}};
inline constexpr CColumn kRegionalFactoryColumns[] = {{2, 84, "根拠地"},
                                                      {100, 156, "地域"},
                                                      {166, 222, "工場"},
                                                      {256, 277, "治安", kRight},
                                                      {295, 316, "民度", kRight},
                                                      {342, 370, "操業率", kRight},
                                                      {380, 450, "生産/生産力", kCenter},
                                                      {460, 565, "原料", kCenter},
                                                      {573, 657, "製品", kCenter},
                                                      {683, 732, "製品在庫", kRight},
                                                      {742, 791, "鉄", kRight},
                                                      {809, 858, "ｾﾒﾝﾄ", kRight},
                                                      {864, 920, "状態"}};
// The graph takes x 619 to 979 and leaves no room at 880 beside it, so the expansion goes above
// it, to y 110, next to the landscape that ends at 868. The lit faces lie at y 680 because the
// legend at kWorksOutputLegendFace fills 660 to 680. Their order need not be that of the buttons,
// as painter and spots both read it from here.
inline constexpr CWorksLayout kCentralFactories{.list = {12, 95, 659, 322},
                                                .columns = kCentralFactoryColumns,
                                                .filter = {541, 49, 659, 318},
                                                .allRates = {.place = {270, 324, 388, 343}, .lit = {517, 680}},
                                                .rules = {{{.place = {394, 324, 482, 343}, .lit = {811, 680}},
                                                           {.place = {482, 324, 570, 343}, .lit = {635, 680}},
                                                           {.place = {570, 324, 658, 343}, .lit = {723, 680}}}},
                                                .nGraphLeft = 619,
                                                .nStockLeft = 448,
                                                .nStockAfterLeft = 534,
                                                .expansion = {880, 110}};
// The graph ends at 534 + 360 = 894, so the expansion begins at 900; at the 880 of the mines the
// two would overlap.
inline constexpr CWorksLayout kRegionalFactories{.list = {12, 95, 967, 322},
                                                 .columns = kRegionalFactoryColumns,
                                                 .filter = {849, 49, 967, 318},
                                                 .allRates = {.place = {578, 324, 696, 343}, .lit = {517, 680}},
                                                 .rules = {{{.place = {702, 324, 790, 343}, .lit = {635, 680}},
                                                            {.place = {790, 324, 878, 343}, .lit = {723, 680}},
                                                            {.place = {878, 324, 966, 343}, .lit = {811, 680}}}},
                                                 .nGraphLeft = 534,
                                                 .nStockLeft = 448,
                                                 .nStockAfterLeft = 0,
                                                 .expansion = {900, 400}};

inline constexpr CRect kRefineryMode{16, 381, 147, 550};  // open down to its full height
// Below the mode: what 100 of crude oil give, and the octane value now and after the turn.
inline constexpr CRect kRefineryCrude{158, 383, 216, 398}, kRefineryYield{247, 383, 371, 398};
inline constexpr CRect kOctaneNow{190, 400, 216, 415}, kOctaneAfter{247, 400, 273, 415};

// For each kind of factory: its output, what it consumes and what it makes; oil takes two lines.
constexpr int FactoryTotalsTop(int nKind) {
  // The rows are 22 apart, but 39 after the third and the fourth, whose second product line lies
  // 17 below the first. nKind must be from 0 to 4.
  constexpr int kTops[] = {475, 497, 519, 558, 597};
  return kTops[nKind];
}
constexpr CRect FactoryTotalCell(int nKind) { return CRect::At(78, FactoryTotalsTop(nKind), 50, 15); }
constexpr CRect FactoryInputCell(int nKind) { return CRect::At(132, FactoryTotalsTop(nKind), 117, 15); }
// A second line, i = 1, has room just in the third and fourth rows. In the first it would take 492
// to 507 and run into the next row at 497.
constexpr CRect FactoryProductCell(int nKind, int i) {
  return CRect::At(274, FactoryTotalsTop(nKind) + 17 * i, 98, 15);
}
// It takes y 554 to 574, between the graph, which ends at 552, and its buttons, which begin at
// 575.
constexpr CRect WorksOutputLegend(int nGraphLeft) { return CRect::At(nGraphLeft - 5, 554, 319, 20); }
// It reaches from 517 to 836. This fits the pictures of processing; in those of mining the lit
// faces of the buttons begin at the same point.
inline constexpr CPoint kWorksOutputLegendFace{517, 660};

// ---- "product1c.bmp", "product2c.bmp": choosing a rate

struct CRateLayout {
  const char* pszPicture;
  // What is seen of the picture. RateChoice puts the lit faces at y 276, directly below, so both
  // dialogs have to keep this height.
  CSize size;
  // Goes with the texts of a base by index: its name first, then the four that GetRateTexts gives.
  std::array<CCellLayout, 5> cells;
  std::array<const char*, 5> all;  // what they show for all bases together
};
inline constexpr CRateLayout kMineRate{"product1c.bmp",
                                       {150, 276},
                                       {{{{18, 34, 135, 53}},
                                         {{61, 58, 136, 73}, "資源"},
                                         {{61, 75, 98, 90}, "民度", kCenter},
                                         {{61, 92, 136, 107}, "産出", kCenter},
                                         {{61, 115, 136, 130}, "操業率", kCenter}}},
                                       {"全根拠地", "-------", "---", "-----/----", "---%"}};
inline constexpr CRateLayout kFactoryRate{"product2c.bmp",
                                          {151, 276},
                                          {{{{18, 34, 135, 53}},
                                            {{60, 58, 136, 73}, "工場"},
                                            {{61, 75, 98, 90}, "民度"},
                                            {{61, 92, 136, 107}, "生産"},
                                            {{61, 115, 136, 130}, "操業率"}}},
                                          {"------------", "--------------", "---", "----/---", "---%"}};
// Six rows of 22 lie between a place and its lit face. The last choice, i = 5, takes y 254 to 276,
// down to the edge of the dialog, and its lit face 386 to 408.
constexpr CSpotLayout RateChoice(int i) {  // the last one closes
  return {.place = CRect::At(9, 144 + 22 * i, 133, 22), .lit = {0, 276 + 22 * i}};
}
