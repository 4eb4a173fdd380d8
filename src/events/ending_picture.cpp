// The screen of the end: the sea after the war, and what the five results look like.
#include <algorithm>
#include <cmath>
#include <string_view>

#include "events/ending_layout.h"
#include "new_game/sinario_screens_picture.h"
#include "painter/country.h"
#include "painter/style.h"

namespace {

const CShipShape kBattleship{"長門"}, kCarrier{"翔鶴"}, kCruiser{"高雄"}, kDestroyer{"陽炎"};
const CShipShape kForeignBattleship{"ﾉｰｽｶﾛﾗｲﾅ"}, kForeignCarrier{"ｴｾｯｸｽ"};

// Shared by the painters and by the sky and sea laid under them, so that coasts and ships meet the
// water at the same row.
constexpr int kHorizon = 140;  // of the pictures

// Two fleets side by side, guns at rest.
void PaintPeace(CCanvas& cell, const CScene& scene) {
  PaintLandscape(cell, cell.Bounds(), {.horizon = kHorizon, .height = 16}, Coast(2400, 420, 4), scene);
  PlaceShip(cell, {280, 150}, 150, kForeignBattleship, 1, scene, 0.25, true);
  PlaceShip(cell, {130, 176}, 230, kBattleship, 0, scene, 0.1);
  Ensign(cell, {16, 14, 82, 59}, 0);
  Ensign(cell, {300, 14, 366, 59}, 1);
}

// A lone snow-covered cone in the haze.
void PaintVolcano(CCanvas& cell, const CRect& area, const CScene& scene) {
  // Works in shares of the area: across is 0 at the middle and 1 at either side, down is 0 at the
  // top and 1 at the foot.
  const double middle = (area.left + area.right) / 2.0;
  cell.Shade(area, [&](int x, int y) {
    const double across = std::abs(x - middle) / (area.Width() / 2.0), down = double(y - area.top) / area.Height();
    // The outline: flat for the first 0.06 on either side of the middle, then falling steeply and
    // levelling out. Without the noise it lies at 0.04 of the height at the summit and, as 1.04 -
    // exp(-2.44), at about 0.95 at the sides.
    const double edge = 1.04 - std::exp(-2.6 * std::max(0.0, across - 0.06)) + 0.02 * Noise(x / 5.0, 1, 2, 4);
    const double folds = Noise(x / 6.0 + (x < middle ? down : -down) * 9, y / 30.0, 3, 9);
    const CColor rock = Mix(CColor(0x36465E), CColor(0x6A788A), folds),
                 snow = Mix(CColor(0xC9D3DC), CColor(0xFFFFFF), folds);
    // The snow line follows the folds: at 0.25 of the height where folds is 0, at 0.6 where it is
    // 1.
    const CColor color = Mix(rock, snow, Rise(0.06, -0.06, down - 0.25 - 0.35 * folds));
    // Haze grows from 0.3 at the summit to 0.8 at the foot. The alpha cuts the cone out along its
    // edge with a narrow soft rim.
    return Mix(color, scene.horizon, 0.3 + 0.5 * down).Alpha(Rise(-0.012, 0.012, down - edge));
  });
}

// Foreign ships lie in a bay at home.
void PaintDefeat(CCanvas& cell, const CScene& scene) {
  // Before the landscape, so that the coast can cover the foot of the cone.
  PaintVolcano(cell, {20, 56, 300, kHorizon}, scene);
  PaintLandscape(cell, cell.Bounds(), {.horizon = kHorizon, .height = 16}, Coast(2900, 120, 7), scene);
  PlaceShip(cell, {62, 147}, 84, kCruiser, 0, scene, 0.5);
  PlaceShip(cell, {318, 149}, 120, kForeignCarrier, 1, scene, 0.35, true);
  PlaceShip(cell, {204, 178}, 270, kForeignBattleship, 1, scene, 0.08, true);
}

void PaintOpenEnd(CCanvas& cell, const CScene& scene) {
  CLandscape coast = Coast(1700, 210, 6);
  AddHarbour(coast, 900, false);
  PaintLandscape(cell, cell.Bounds(), {.horizon = kHorizon, .height = 16}, coast, scene);
  PlaceShip(cell, {190, 174}, 240, kCruiser, 0, scene, 0.15);
}

void PaintVictory(CCanvas& cell, const CScene& scene) {
  // Distant ships first: whatever is placed later covers what is already there, and the large
  // battleship belongs in front.
  PlaceShip(cell, {300, 146}, 100, kCarrier, 0, scene, 0.4);
  PlaceShip(cell, {90, 148}, 110, kCruiser, 0, scene, 0.4);
  PlaceShip(cell, {200, 186}, 310, kBattleship, 0, scene, 0.06);
  // A wedge of five: the middle one is highest at y 44, its neighbours are at 55 and the outer
  // ones at 66.
  for (int i = 0; i < 5; ++i)
    PlaceAircraft(cell, {110.0 + i * 44, 44.0 + std::abs(i - 2) * 11}, 30, Fighter(9.1), 0, scene, 0.15);
  Ensign(cell, {16, 14, 92, 66}, 0);
}

// A squadron turns back under low clouds.
void PaintGoalsMissed(CCanvas& cell, const CScene& scene) {
  PlaceShip(cell, {316, 147}, 62, kDestroyer, 0, scene, 0.6, true);
  PlaceShip(cell, {74, 150}, 78, kDestroyer, 0, scene, 0.5, true);
  PlaceShip(cell, {196, 180}, 250, kCruiser, 0, scene, 0.15, true);
  PaintRain(cell, cell.Bounds(), 0.25);
}

struct CResult {
  std::string_view title, line;
  CScene (*pScene)();
  void (*pPaint)(CCanvas& cell, const CScene& scene);
};
// Indexed by EEndingResult, as are the strips cut out by ResultBanner and ResultPicture. A new or
// moved result must change in all of them alike.
constexpr CResult kResults[kEndingResults] = {
    {"講和成立", "戦いは条約によって終わった", Dawn, PaintPeace},
    {"敗戦", "戦争は日本の敗北に終わった", CloudyDay, PaintDefeat},
    {"停戦", "期限の日が来て、砲声がやんだ", ClearDay, PaintOpenEnd},
    {"勝利", "作戦の目標はすべて果たされた", Dawn, PaintVictory},
    {"目標未達成", "期限までに目標は果たされなかった", Storm, PaintGoalsMissed}};

}  // namespace

// 25 rows more than the screen: the other face of the button, which kEndingOk looks for from row
// 660 on.
PAINT("SCNEND1.bmp", 1024, 685) {
  constexpr CRect kScreen{0, 0, 1024, 660};
  CScene scene = Dawn();
  scene.sunX = 0.5;
  PaintSkyAndSea(canvas, kScreen, 300, scene, 11);
  canvas.Fill(kScreen, CColor(0.01, 0.03, 0.07, 0.42));
  constexpr CRect kPowers{112, 174, 508, 292};
  canvas.Fill(kPowers, CColor(0.01, 0.04, 0.08, 0.6));
  PaintBrassFrame(canvas, kPowers);
  PaintSummary(canvas, kEndingSummaryRight);
  // These places are left black; the view later draws the banner, title, picture and text over
  // them. The text's frame stands 7 pixels off, since its window fills kEndingText itself.
  for (const CRect& place : {kEndingResult, kEndingTitle, kEndingPicture, kEndingText.Inflated(7)}) {
    PaintBrassFrame(canvas, place);
    canvas.Fill(place, CColor(0, 0, 0));
  }
  Button(canvas, kEndingOk, "OK");
}

PAINT("scnend2.bmp", 391, 435) {
  for (int i = 0; i < kEndingResults; ++i) {
    const CResult& result = kResults[i];
    // Each banner is painted on a canvas of its own, so nothing can spill into the next one when
    // it is copied.
    CCanvas cell(391, 87);
    PaintSkyAndSea(cell, cell.Bounds(), 60, result.pScene(), 50 + i);
    cell.Fill(cell.Bounds(), CColor(0.01, 0.03, 0.08, 0.35));
    const CRect title{0, 6, 391, 58}, line{0, 60, 391, 80};
    cell.Text(title.Moved(2, 3), result.title, CColor(0, 0, 0, 0.85), 42, EAlign::kCenter, EFont::kMincho, true);
    // Defeat and missed goals are in plain ivory, the other results in brass. The dark copy
    // beneath, moved by 2 and 3, has to come first to serve as a shadow.
    cell.Text(title, result.title, i == 1 || i == 4 ? kIvory : kBrassLight, 42, EAlign::kCenter, EFont::kMincho, true);
    cell.Text(line.Moved(1, 1), result.line, CColor(0, 0, 0, 0.9), 14, EAlign::kCenter);
    cell.Text(line, result.line, kIvory, 14, EAlign::kCenter);
    canvas.Copy(cell, cell.Bounds(), ResultBanner(i).TopLeft());
  }
}

PAINT("scnend3.bmp", 764, 726) {
  for (int i = 0; i < kEndingResults; ++i) {
    CCanvas cell(382, 242);
    // One scene for both calls, so that the ships are lit by the same sky that is behind them.
    const CScene scene = kResults[i].pScene();
    PaintSkyAndSea(cell, cell.Bounds(), kHorizon, scene, 30 + i);
    kResults[i].pPaint(cell, scene);
    cell.Frame(cell.Bounds(), kBrass), cell.Frame(cell.Bounds().Inflated(-1), kBrassDark);
    canvas.Copy(cell, cell.Bounds(), ResultPicture(i).TopLeft());
  }
  // Two columns by three rows make six cells for five pictures; the sixth, at 382, 484, gets an
  // empty panel.
  Panel(canvas, ResultPicture(kEndingResults));
}

PAINT("scnend4.bmp", 792, 222) { PaintSinarioTitles(canvas, EndingTitleStrip); }
