/*
 * Paints the backgrounds of the development screen and its three dialogs, one picture for each.
 * They use the same rectangles by which the screen and the dialogs draw and take clicks, so a
 * change in the layout moves the frames as well. Each picture is higher than its window: below it
 * lie signs, titles or button faces that are copied into the window when needed. Of what depends
 * on the state of the development only the empty cells are painted.
 */
#include "data/forces/air_texts.h"
#include "development/air_development.h"
#include "development/air_development_layout.h"
#include "phases/turn_screen_picture.h"

namespace {

// A small coloured sign that a window lays into a row.
void Sign(CCanvas& canvas, const CRect& rect, std::string_view text, const CColor& color) {
  canvas.FillDown(rect, color * 0.75, color * 0.4);
  canvas.Frame(rect, color);
  canvas.Text(rect, text, kIvory, 13, EAlign::kCenter, EFont::kGothic, true);
}

void DevelopmentSigns(CCanvas& canvas, CPoint row) {
  // Colours and names go by state, while DevelopmentSign decides on the place: state 3 is painted
  // fifth from the left.
  const CColor kColors[] = {CColor(0x5E7384), CColor(0x2F86C4), CColor(0x2E9B57),
                            CColor(0xA83A38), CColor(0xC08A2C), CColor(0x8A6A4A)};
  for (int i = 0; i < kDevelopmentSigns; ++i)
    Sign(canvas, DevelopmentSign(row, i), DevelopmentStateNames[i], kColors[i]);
}

void PaintLine(CCanvas& canvas, int line) {
  const CPoint at = AirDevelopmentPanel(line);
  Group(canvas, CRect{11, 91, 257, 288}.Moved(at.x, at.y), AirDevelopmentLineNames[line]);
  Cell(canvas, kAirDevelopmentSymbol.Moved(at.x, at.y));
  Cells(canvas, AirDevelopmentCells(line));
  GaugeFrame(canvas, kAirDevelopmentGauge.Moved(at.x, at.y));
}

void PaintMakers(CCanvas& canvas) {
  Group(canvas, {11, 530, 606, 648}, "メーカー");
  const auto title = [&](const CRect& rect, std::string_view text) { Label(canvas, rect, text, EAlign::kCenter, 12); };
  title({100, 558, 180, 573}, "開発中の数");
  title({181, 558, 218, 573}, "疲労度");
  for (int line = 0; line < CAirDevelopment::kLines; ++line) {
    const CRect top = AirMakerLine(0, line);
    constexpr const char* kServices[] = {"海軍", "陸軍"};
    constexpr const char* kKinds[][2] = {
        {"小型", "戦闘機"}, {"大型", "戦闘機"}, {"小型", "爆撃機"}, {"大型", "爆撃機"}};
    const auto& kind = kKinds[line % kAirDevelopmentColumns];
    title({top.left, 531, top.right, 545}, kServices[line / kAirDevelopmentColumns]);
    title({top.left, 545, top.right, 559}, kind[0]);
    title({top.left, 559, top.right, 573}, kind[1]);
  }
  for (int maker = 0; maker < CAirDevelopment::kMakers; ++maker) {
    const CRect fatigue = AirMakerFatigue(maker);
    Label(canvas, {20, fatigue.top, 100, fatigue.bottom}, AirMakerNames[maker], EAlign::kLeft, 13);
    Cell(canvas, fatigue);
    // No lamps are painted: DrawMaker fills all eight of a maker at each drawing.
    for (int line = 0; line < CAirDevelopment::kLines; ++line) Cell(canvas, AirMakerLine(maker, line));
  }
}

}  // namespace

PAINT("DEVELOP3.bmp", 1024, 733) {
  TurnScreen(canvas, "航空機開発", kAirDevelopmentEndLit, &kAirDevelopmentInformation);
  Heading(canvas, {11, 66, 1013, 86}, "海軍");
  Heading(canvas, {11, 305, 1013, 325}, "陸軍");
  for (int line = 0; line < CAirDevelopment::kLines; ++line) PaintLine(canvas, line);
  PaintMakers(canvas);
  DevelopmentSigns(canvas, kAirDevelopmentSigns);
  Sign(canvas, kAirDevelopmentRolls[0], "進展", CColor(0x2E9B57));
  Sign(canvas, kAirDevelopmentRolls[1], "停滞", CColor(0xA83A38));
  Sign(canvas, kAirDevelopmentModels[0], "基本", CColor(0x2F86C4));
  Sign(canvas, kAirDevelopmentModels[1], "派生", CColor(0xC08A2C));
}

// 550 is the lower edge of the last disabled face, 525 + 25; a face added below it needs a higher
// picture.
PAINT("devcom3.bmp", 124, 550) {
  Panel(canvas, {0, 0, kAirCommandSize.cx, kAirCommandSize.cy});
  Heading(canvas, kAirCommandTitle, AirDevelopmentLineNames[0]);
  for (int line = 1; line < CAirDevelopment::kLines; ++line)
    Heading(canvas, AirCommandTitle(line), AirDevelopmentLineNames[line]);
  Label(canvas, {8, 24, 116, 40}, "開発中の機種", EAlign::kLeft, 13);
  Cell(canvas, kAirCommandName);
  Button(canvas, kAirCommandData, "機種データ");
  Button(canvas, kAirCommandSeries, "系列データ");
  Button(canvas, kAirCommandChange, "開発・変更");
  Button(canvas, kAirCommandCancel, "開発中止");
  Button(canvas, kAirCommandClose, "閉じる");
}

PAINT("devcom3a.bmp", 124, 457) {
  Panel(canvas, {0, 0, kAirMakerSize.cx, kAirMakerSize.cy}, "メーカー");
  for (int maker = 0; maker < CAirDevelopment::kMakers; ++maker)
    Button(canvas, kAirMakers[maker], AirMakerNames[maker]);
  Button(canvas, kAirMakers[CAirDevelopment::kAnyMaker], "全メーカー");
  Button(canvas, kAirMakerClose, "閉じる");
}

// The signs end the picture at 205 + 17 = 222.
PAINT("develop3a.bmp", 1008, 222) {
  Panel(canvas, {0, 0, kAirStartSize.cx, kAirStartSize.cy});
  Group(canvas, {8, 38, 223, 142});
  Cell(canvas, kAirStartSymbol);
  Group(canvas, {225, 38, 435, 142});
  Group(canvas, {437, 38, 838, 142});
  Group(canvas, {840, 38, 1000, 142}, "発動機");
  Cells(canvas, kAirStartCells);
  Cells(canvas, kAirStartEngineCells);
  // Headings for the columns of the three bomb slots, whose cells have no titles.
  Label(canvas, {724, 50, 777, 66}, "爆撃装備", EAlign::kCenter, 12);
  Label(canvas, {777, 50, 833, 66}, "航続距離", EAlign::kCenter, 12);
  Button(canvas, kAirStartPrevious, "前の機種");
  Button(canvas, kAirStartNext, "次の機種");
  Button(canvas, kAirStartChoose, "開発開始");
  // Painted only as spare faces, since close shares its place with the choosing button above; the
  // dialog copies the one it needs into the window.
  Face(canvas, kAirStartCancel.Face(kAirStartCancelFace), "中止");
  Face(canvas, kAirStartCancel.Face(kAirStartCancel.lit), "中止", EFace::kLit);
  Face(canvas, kAirStartClose.Face(kAirStartCloseFace), "閉じる");
  Face(canvas, kAirStartClose.Face(kAirStartClose.lit), "閉じる", EFace::kLit);
  DevelopmentSigns(canvas, kAirStartSigns);
}
