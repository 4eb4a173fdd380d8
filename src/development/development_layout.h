// The screens on which the player follows what is developed, and the windows with the commands for a line. All
// rectangles are those of the first line; the others lie a step further each.
#pragma once

#include <array>
#include <span>
#include <string_view>

#include "phases/turn_screen_layout.h"
#include "platform/ids.h"
#include "ui/cell_layout.h"
#include "ui/list_layout.h"

// Used from two sides: the painter draws frames, captions and faces from it into the bitmap, and
// CDevelopmentView puts texts, lists and marks on the same places. A rectangle changed here
// therefore moves in both, but the bitmap has to be painted again to match. The spans do not own
// their arrays, which must live as long as the layout; the constants below do, being at namespace
// scope.
struct CDevelopmentLayout {
  std::string_view title;
  std::span<const std::string_view> lines;
  // Line i lies at i times this offset. One of the two parts is 0 in the layouts below, so the
  // lines stand either under or beside one another.
  CPoint step;
  CRect group;
  CRect symbol;                         // opens the commands
  CRect preferred;                      // the mark of the line that is preferred
  // DrawLine() passes its texts in this order, so cells may move on the screen but must not change
  // places in the array.
  std::array<CCellLayout, 4> progress;  // of what is developed: name, state, points, when it will be finished
  CRect gauge;
  // Filled with the texts of GetData(), which have to come in the same order. Left out, it is an
  // empty span and nothing is painted for it.
  std::span<const CCellLayout> data;  // what else is told of it
  CRect list;
  std::span<const CColumn> columns;
  // A place in the bitmap, not on the screen: the lit face of the button that ends the phase is
  // kept there.
  CPoint endLit;
  CInformationFaces information;
  // The last note stands here and earlier ones above it: with a step of 20 and y 640, three notes
  // lie at 600, 620 and 640.
  CPoint lowestNote{};
  // The painter also reads this, to fade the view behind the boxes where notes are written. A
  // screen that does return notes needs a step, or they would lie on top of one another.
  int noteStep = 0;  // 0: the screen has no notes
};

// One place serves the four screens because their marks are all 34 by 17. The face thus fills x
// 216 to 250 in the strip of faces, and its right neighbour starts at 250.
inline constexpr CPoint kPreferredFace{216, 660};

// ---- science: "DEVELOP1.bmp"

inline constexpr std::string_view kTechnologyLines[] = {"対艦兵器系", "対潜兵器系", "対空兵器系", "陸戦兵器系"};
// The positions count from the left edge of the list, not of the screen.
inline constexpr CColumn kTechnologyColumns[] = {
    {2, 128, "技術"}, {147, 203, "開発状況"}, {217, 266, "ﾎﾟｲﾝﾄ", kCenter}};
// The four lines lie below one another: a group is 126 high, so a step of 146 leaves 20 between
// them, and the last ends at 184 + 3 * 146 = 622. The name and the completion have no caption in
// their cells; the latter gets its caption from the group painted around it.
inline constexpr CDevelopmentLayout kTechnologyScreen{
    .title = "科学兵器開発",
    .lines = kTechnologyLines,
    .step = {0, 146},
    .group = {62, 58, 848, 184},
    .symbol = {72, 97, 194, 153},
    .preferred = {474, 138, 508, 155},
    .progress = {{{{74, 159, 211, 174}},
                  {{343, 142, 405, 157}, "開発状況", kCenter},
                  {{343, 159, 405, 174}, "開発ﾎﾟｲﾝﾄ", kCenter},
                  {{860, 148, 1008, 163}, "", kCenter}}},
    .gauge = {408, 159, 507, 173},
    .list = {549, 82, 837, 178},
    .columns = kTechnologyColumns,
    .endLit = {0, 660},
    .information = {.title = {284, 660, 730, 704}, .close = {108, 660}, .closeLit = {860, 660}},
    .lowestNote = {7, 643},
    .noteStep = 18};
// Encloses the last progress cell with 8 to spare on the left and right; whoever moves one must
// move the other.
inline constexpr CRect kTechnologyCompletion{852, 124, 1016, 170};
// The painter draws the paper 2 larger on each side, so neighbours need that margin too.
inline constexpr CRect kTechnologyEffect{201, 99, 505, 133};
inline constexpr CRect kTechnologyPreference{882, 82, 942, 100};  // whether a line is preferred
// Faces for the two texts, 60 by 18 like kTechnologyPreference. They start at y 680, directly
// under the faces of the button below, which is 20 high.
inline constexpr CPoint kTechnologyNoPreference{730, 680}, kTechnologySomePreference{790, 680};
// Lit and disabled faces are 65 wide and fill x 730 to 860, between the information title and its
// lit close button. A wider button would run into them.
inline constexpr CSpotLayout kTechnologyPreferNone{
    .place = {946, 82, 1011, 102}, .lit = {730, 660}, .disabled = {795, 660}};
inline constexpr CPoint kTechnologyAidNote{460, 18};

// ---- engines: "develop2.bmp"

inline constexpr std::string_view kEngineLines[] = {"三菱", "中島", "その他"};
inline constexpr CCellLayout kEngineCells[] = {
    {{114, 237, 203, 252}, "ﾒｰｶｰ"},       {{249, 186, 321, 201}, "種別"},
    {{249, 203, 321, 218}, "出力"},       {{249, 220, 269, 235}, "工数", kRight},
    {{249, 237, 269, 252}, "鉄", kRight}, {{261, 254, 302, 269}, "完成度", kRight}};
inline constexpr CColumn kEngineColumns[] = {
    {2, 78, "発動機"}, {82, 138, "開発状況"}, {156, 188, "完成", kRight}, {200, 253, "ﾎﾟｲﾝﾄ", kRight}};
// Groups are 288 wide, so a step of 300 leaves 12 between them and the third ends at 356 + 600 =
// 956.
inline constexpr CDevelopmentLayout kEngineScreen{
    .title = "発動機開発",
    .lines = kEngineLines,
    .step = {300, 0},
    .group = {68, 126, 356, 507},
    .symbol = {80, 157, 202, 213},
    .preferred = {291, 158, 325, 175},
    .progress = {{{{82, 219, 204, 234}},
                  {{141, 254, 203, 269}, "開発状況"},
                  {{141, 271, 203, 286}, "開発ﾎﾟｲﾝﾄ", kCenter},
                  {{141, 288, 305, 303}, "完成予定", kCenter}}},
    .gauge = {206, 271, 305, 285},
    .data = kEngineCells,
    .list = {76, 342, 348, 497},
    .columns = kEngineColumns,
    .endLit = {0, 660},
    .information = {.title = {284, 660, 704, 704}, .close = {108, 660}, .closeLit = {704, 660}},
    .lowestNote = {7, 640},
    .noteStep = 20};
// Directly right of kPreferredFace and of the same size: it ends at x 284, where the information
// title begins.
inline constexpr CPoint kEngineNotPreferredFace{250, 660};

// ---- land weapons: "develop4.bmp"

inline constexpr std::string_view kLandLines[] = {"戦車", "対空", "その他"};
inline constexpr CCellLayout kLandCells[] = {{{113, 231, 175, 246}, "種別"},
                                             {{113, 248, 175, 263}, "装備形式"},
                                             {{217, 231, 239, 246}, "鉄", kRight},
                                             {{217, 248, 239, 263}, "工数", kRight},
                                             {{217, 265, 314, 280}, "ｼｬｰｼ"}};
inline constexpr CColumn kLandColumns[] = {{2, 142, "兵器"}, {152, 208, "開発状況"}, {224, 273, "ﾎﾟｲﾝﾄ", kCenter}};
// The third group ends at 346 + 640 = 986, still within the width of 1024. Without a note step,
// the view behind is not faded for notes.
inline constexpr CDevelopmentLayout kLandScreen{
    .title = "陸戦兵器開発",
    .lines = kLandLines,
    .step = {320, 0},
    .group = {38, 126, 346, 518},
    .symbol = {51, 157, 254, 207},
    .preferred = {261, 158, 295, 175},
    .progress = {{{{53, 212, 193, 227}},
                  {{113, 266, 175, 281}, "開発状況"},
                  {{113, 283, 175, 298}, "開発ﾎﾟｲﾝﾄ", kCenter},
                  {{113, 300, 277, 315}, "完成予定", kCenter}}},
    .gauge = {178, 282, 277, 296},
    .data = kLandCells,
    .list = {46, 353, 338, 508},
    .columns = kLandColumns,
    .endLit = {0, 660},
    .information = {.title = {284, 660, 735, 704}, .close = {108, 660}, .closeLit = {735, 660}}};

// ---- ship classes: "develop5.bmp"

inline constexpr std::string_view kClassLines[] = {"水上艦艇系", "潜水艦系", "商船系"};
// CClassDevelopmentView::GetData() fills these in the same order: type, body, steps, aircraft,
// cargo.
inline constexpr CCellLayout kClassCells[] = {{{145, 242, 235, 257}, "艦種"},
                                              {{294, 242, 357, 257}, "船体", kRight},
                                              {{168, 259, 235, 274}, "規模", kRight},
                                              {{285, 259, 357, 275}, "搭載機", kRight},
                                              {{285, 276, 357, 291}, "積荷", kRight}};
// The order is that of the cells in CDevelopmentView::GetRow(): name, state, points.
inline constexpr CColumn kClassColumns[] = {{2, 114, "艦型"}, {118, 174, "開発状況"}, {180, 230, "ﾎﾟｲﾝﾄ", kCenter}};
inline constexpr CDevelopmentLayout kClassScreen{
    .title = "艦船開発",
    .lines = kClassLines,
    .step = {280, 0},
    .group = {99, 126, 371, 530},
    .symbol = {114, 158, 354, 217},
    .preferred = {322, 221, 356, 238},
    .progress = {{{{115, 223, 255, 238}},
                  {{173, 276, 235, 291}, "開発状況", kCenter},
                  {{175, 295, 231, 310}, "開発ﾎﾟｲﾝﾄ", kCenter},
                  {{175, 312, 333, 327}, "完成予定", kCenter}}},
    .gauge = {234, 294, 333, 308},
    .data = kClassCells,
    .list = {107, 365, 355, 520},
    .columns = kClassColumns,
    .endLit = {0, 660},
    .information = {.title = {284, 660, 666, 704}, .close = {108, 660}, .closeLit = {666, 660}}};

// ---- the commands for a line: "devcom%d.bmp"

enum EDevelopCommand { kCloseCommands = kCancel, kPrefer = kFirstControl, kTakeResult, kShowDevelopedData };

// The id becomes that of the spot in the dialog, and Run() hands it back when the dialog ends with
// it.
struct CDevelopCommand {
  int id;
  std::string_view label;
  CSpotLayout button;
};

// The size is that of the window alone. The bitmap goes on below it with the headings of the other
// lines and then the button faces.
struct CDevelopCommandLayout {
  CSize size;
  CRect heading;
  // Line n from 1 on is found at y + (n - 1) * heading height: with y 167 and height 19, the third
  // heading lies at 186.
  CPoint otherHeadings;  // of the second line; the others lie below it
  CRect name;
  std::span<const CDevelopCommand> commands;
  std::span<const std::string_view> lines;
};

inline constexpr CDevelopCommand kTechnologyCommands[] = {
    {kPrefer, "重点開発", {.place = {16, 60, 124, 85}, .lit = {0, 198}}},
    {kCloseCommands, "閉じる", {.place = {16, 85, 124, 110}, .lit = {0, 223}}}};
// Three further headings of 19 fill y 116 to 173, so they end before the lit faces that start at
// 198.
inline constexpr CDevelopCommandLayout kTechnologyCommandWindow{.size = {140, 116},
                                                                .heading = {2, 1, 138, 20},
                                                                .otherHeadings = {0, 116},
                                                                .name = {8, 41, 135, 56},
                                                                .commands = kTechnologyCommands,
                                                                .lines = kTechnologyLines};

// Data, preference, what becomes of the result, close.
constexpr std::array<CDevelopCommand, 4> DevelopCommands(int left, std::string_view result) {
  // The buttons follow one another without a gap from y 61; the fourth ends at 161, inside the
  // window height of 167.
  const auto place = [=](int n) { return CRect::At(left, 61 + n * 25, 108, 25); };
  // The lit faces start at 205, where two further headings of 19 below y 167 end, and the disabled
  // ones follow from 330 to 380, the height of the bitmap. A fourth line or a higher heading would
  // overwrite the first face.
  return {{{kShowDevelopedData, "データ", {.place = place(0), .lit = {0, 205}}},
           {kPrefer, "重点開発", {.place = place(1), .lit = {0, 230}, .disabled = {0, 330}}},
           {kTakeResult, result, {.place = place(2), .lit = {0, 255}, .disabled = {0, 355}}},
           {kCloseCommands, "閉じる", {.place = place(3), .lit = {0, 280}}}}};
}
// The arrays need names of their own because the layouts keep spans of them. A left of 8 centres
// the 108 wide buttons in a window of 124, as 24 does in the 156 of the land weapons.
inline constexpr auto kEngineCommands = DevelopCommands(8, "実用化");
inline constexpr auto kLandCommands = DevelopCommands(24, "開発中止");
inline constexpr auto kClassCommands = DevelopCommands(8, "開発中止");
inline constexpr CDevelopCommandLayout kEngineCommandWindow{.size = {124, 167},
                                                            .heading = {2, 2, 122, 21},
                                                            .otherHeadings = {0, 167},
                                                            .name = {8, 42, 118, 57},
                                                            .commands = kEngineCommands,
                                                            .lines = kEngineLines};
inline constexpr CDevelopCommandLayout kLandCommandWindow{.size = {156, 167},
                                                          .heading = {2, 2, 154, 21},
                                                          .otherHeadings = {0, 167},
                                                          .name = {8, 42, 150, 57},
                                                          .commands = kLandCommands,
                                                          .lines = kLandLines};
inline constexpr CDevelopCommandLayout kClassCommandWindow{.size = {124, 167},
                                                           .heading = {2, 2, 122, 21},
                                                           .otherHeadings = {0, 167},
                                                           .name = {8, 42, 119, 57},
                                                           .commands = kClassCommands,
                                                           .lines = kClassLines};
