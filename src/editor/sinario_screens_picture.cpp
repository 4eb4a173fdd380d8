/*
 * Paints the backgrounds of the scenario selection and of the scenario explanation. Names, kinds
 * and periods come from a table that is read once, while places come from the shared layout, so
 * the pictures fit the views that use them. Each scenario gets a sea scene made from its index
 * alone, with a dark shade over it to carry the writing. Later strokes cover earlier ones, so the
 * order is scene, shade, then text.
 */
#include <array>
#include <map>

#include "editor/sinario_screens_layout.h"
#include "painter/scenery.h"
#include "painter/style.h"
#include "tables/assets_folder.h"
#include "tables/text_table.h"

namespace {

struct CSinario {
  std::string name, kind, period;
};

// The same table from which the scenarios are made.
const std::map<int, CSinario>& Sinarios() {
  // Read at the first call and kept; later calls return the same map.
  static const std::map<int, CSinario> sinarios = [] {
    // Keeps year and month and drops the day: \"1942-06-01\" becomes \"1942年06月\". A date needs at
    // least two parts, as both are used without a test.
    const auto month = [](const std::string& date) {
      const std::vector<std::string> parts = SplitText(date, '-');
      return parts[0] + "年" + parts[1] + "月";
    };
    std::map<int, CSinario> read;
    for (const CTableRow& row : ReadTable(AssetsFolder() + "/scenario/scenarios.txt"))
      read[row.Int("number") - 1] = {row.Text("name"),
                                     row.Text("kind") == "長期" ? "キャンペーンシナリオ" : "ショートシナリオ",
                                     month(row.Text("start")) + " ～ " + month(row.Text("end"))};
    return read;
  }();
  return sinarios;
}

// Darkens towards the left, where the writing stands.
void ShadeLeft(CCanvas& canvas, const CRect& rect, const CColor& color) {
  cairo_t* cairo = canvas.Cairo();
  // Start and end have the same height, so the shade changes only from left to right.
  cairo_pattern_t* shade = cairo_pattern_create_linear(rect.left, 0, rect.right, 0);
  cairo_pattern_add_color_stop_rgba(shade, 0, color.r, color.g, color.b, 0.97);
  // The shade stays strong up to the middle and fades out after it: 0.97 at the left edge, 0.86
  // halfway, about 0.43 at three quarters and nothing at the right edge.
  cairo_pattern_add_color_stop_rgba(shade, 0.5, color.r, color.g, color.b, 0.86);
  cairo_pattern_add_color_stop_rgba(shade, 1, color.r, color.g, color.b, 0);
  cairo_rectangle(cairo, rect.left, rect.top, rect.Width(), rect.Height());
  cairo_set_source(cairo, shade);
  cairo_fill(cairo);
  // The context holds its own reference to the source, so this gives up only the one made here.
  cairo_pattern_destroy(shade);
}

void PaintFleet(CCanvas& canvas, const CRect& rect, int i) {
  const std::array<CScene, 6> scenes{Dawn(), Night(), CloudyDay(), ClearDay(), Storm(), Dawn()};
  // The scenes repeat after six pictures. This is a copy, whose sun is then moved low and to the
  // right, where the shade is thin.
  CScene scene = scenes[i % scenes.size()];
  scene.sunX = 0.89;
  scene.sunHeight = 0.05;
  const int horizon = rect.top + rect.Height() / 2;
  PaintSkyAndSea(canvas, rect, horizon, scene, 20 + i);
  const std::array<CShipShape, 4> flagships{Ship(1, 250), Ship(4, 263).Turrets(2, 1, 3).Tower().FlushDeck(),
                                            Ship(7, 200).Funnels(2, true), Ship(5, 214).Tower()};
  const double right = rect.right;
  // The two small ships on the horizon come first, so the large one can cover them.
  PlaceShip(canvas, {right - 24, horizon + 1.0}, 40, Ship(19, 118), 0, scene, 0.6);
  PlaceShip(canvas, {right - 152, horizon + 1.0}, 46, Ship(7, 200).Funnels(2, true), 0, scene, 0.6);
  // Adding i / 4 moves each group of four on by one ship: 0 to 3 take ships 0 to 3, then 4 to 7
  // take 1, 2, 3 and 0. Places that lie four apart so get different ships.
  PlaceShip(canvas, {right - 84, horizon + 8.0}, 142, flagships[(i + i / 4) % 4], 0, scene, 0.15);
  if (i % 2) {  // under fire
    PaintSmoke(canvas, {right - 88, horizon - 12.0}, -120, 16, CColor(0.1, 0.09, 0.11, 0.6), i);
    for (const double x : {116.0, 44.0}) PaintSplash(canvas, {right - x, horizon + 12.0}, 26, i);
  }
  // Only even pictures have aircraft, as the odd ones show smoke and splashes. Each of the three
  // flies 21 further right and 3 higher than the one before.
  for (int plane = 0; plane < 3 && i % 2 == 0; ++plane)
    PlaceAircraft(canvas, {right - 132 + plane * 21, rect.top + 16.0 - plane * 3}, 15, Fighter(9.1), 0, scene, 0.3);
}

void PaintSinario(CCanvas& canvas, int i, const CSinario& sinario) {
  const CRect place = SinarioPlace(i);
  // The scene is clipped to its place because ships, smoke and splashes could reach over the edge.
  canvas.Clipped(place, [&] { PaintFleet(canvas, place, i); });
  ShadeLeft(canvas, place, CColor(0x0B2036));
  canvas.Fill(SinarioMark(i), CColor(0x05090F));
  canvas.Frame(SinarioMark(i).Inflated(1), kBrassDark);
  const int left = place.left + 32;
  const CRect name{left, place.top + 8, place.right, place.top + 46};
  // A dark copy, slightly moved, goes beneath the light writing as its shadow.
  canvas.Text(name.Moved(1, 2), sinario.name, CColor(0, 0, 0, 0.8), 27, EAlign::kLeft, EFont::kMincho, true);
  canvas.Text(name, sinario.name, kBrassLight, 27, EAlign::kLeft, EFont::kMincho, true);
  Label(canvas, {left, place.top + 49, place.right, place.top + 67}, sinario.period);
  const CRect kind{place.right - 150, place.bottom - 20, place.right - 5, place.bottom - 3};
  // The shade has nearly faded out in this corner, so the shadow alone sets the writing off from
  // the scene.
  canvas.Text(kind.Moved(1, 1), sinario.kind, CColor(0, 0, 0, 0.9), 12, EAlign::kRight);
  canvas.Text(kind, sinario.kind, kIvory, 12, EAlign::kRight);
}

// Brass around a place that the window fills.
void PaintFrame(CCanvas& canvas, const CRect& place) {
  // All three lines lie outside the place, so whatever fills it later leaves the frame visible.
  canvas.Frame(place.Inflated(3), CColor(0, 0, 0, 0.5));
  canvas.Frame(place.Inflated(2), kBrass);
  canvas.Frame(place.Inflated(1), kBrassDark);
}

}  // namespace

PAINT("scnsel1.bmp", 1024, 685) {
  constexpr CRect kScreen{0, 0, 1024, 660};
  ChartGround(canvas, kScreen, 3);
  CompassRose(canvas, {512, 340}, 250, 0.12);
  Banner(canvas, {262, 18, 762, 64}, "シナリオ選択");
  for (int i = 0; i < kSinarios; ++i) {
    PaintFrame(canvas, SinarioPlace(i));
    // Every place gets its frame, but only a scenario found in the table gets a picture.
    if (const auto it = Sinarios().find(i); it != Sinarios().end()) PaintSinario(canvas, i, it->second);
  }
  Button(canvas, kSelectReturn, "戻る");
  Button(canvas, kSelectExplain, "シナリオ説明");
  Button(canvas, kSelectStart, "ゲーム開始");
}

PAINT("scnguide1.bmp", 1024, 907) {
  constexpr CRect kScreen{0, 0, 1024, 660};
  ChartGround(canvas, kScreen, 5);
  constexpr CRect kHeading{101, 31, 497, 115};
  PaintFrame(canvas, kHeading);
  // Index 5 gives the second dawn of the scenes, ship (5 + 1) % 4 = 2 and, being odd, the smoke
  // and splashes.
  canvas.Clipped(kHeading, [&] { PaintFleet(canvas, kHeading, 5); });
  ShadeLeft(canvas, kHeading, CColor(0x0B2036));
  canvas.Text(kHeading.Moved(21, 2), "シナリオ説明", CColor(0, 0, 0, 0.8), 30, EAlign::kLeft, EFont::kMincho, true);
  canvas.Text(kHeading.Moved(20, 0), "シナリオ説明", kBrassLight, 30, EAlign::kLeft, EFont::kMincho, true);
  PaintFrame(canvas, CRect::At(kCaptionMap.x, kCaptionMap.y, 402, 260));
  PaintFrame(canvas, kCaptionTitle);
  canvas.Fill(kCaptionTitle, kInk);
  // These labels must keep the order in which CSinarioCaptionView fills m_aValues, since both use
  // the same index.
  constexpr std::array<std::string_view, kCaptionValues> kValues{"シナリオ種別", "開始",         "終了",
                                                                 "期間",         "日本軍根拠地", "本土生産力"};
  for (int i = 0; i < kCaptionValues; ++i) {
    Label(canvas, {101, CaptionValue(i).top, 219, CaptionValue(i).bottom}, kValues[i], EAlign::kRight, 13);
    Cell(canvas, CaptionValue(i));
  }
  // The order must match kShownNations in CSinarioCaptionView, or a state would stand beside the
  // wrong nation.
  constexpr std::array<std::string_view, kCaptionNations> kNations{"米国", "英国", "ソ連", "中国", "豪州"};
  for (int i = 0; i < kCaptionNations; ++i) {
    Label(canvas, {381, CaptionNation(i).top, 418, CaptionNation(i).bottom}, kNations[i], EAlign::kRight, 13);
    Cell(canvas, CaptionNation(i));
  }
  constexpr CRect kPage = kCaptionText.Inflated(7);
  PaintFrame(canvas, kPage);
  canvas.Fill(kPage, CColor(0, 0, 0));
  Button(canvas, kCaptionReturn, "戻る");
  // One title strip for each scenario in the table. CSinarioCaptionView copies the strip of the
  // current scenario from this picture into the title place, so their keys must count from 0 as
  // there.
  for (const auto& [i, sinario] : Sinarios()) {
    const CRect strip = SinarioTitleStrip(i);
    canvas.FillDown(strip, CColor(0x16354F), CColor(0x081728));
    canvas.Text(strip.Moved(1, 2), sinario.name, CColor(0, 0, 0, 0.8), 25, EAlign::kCenter, EFont::kMincho, true);
    canvas.Text(strip, sinario.name, kBrassLight, 25, EAlign::kCenter, EFont::kMincho, true);
  }
}
