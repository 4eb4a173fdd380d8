/*
 * Paints the pictures of the scenario selection and of its explanation, together with the parts of
 * them that other pictures can reuse. Names, kinds and periods come from the scenario table, and
 * places from the layout header that the views use too, so picture and clickable spots agree.
 * Below the visible 660 rows the sheets hold the button faces and, for the explanation, the title
 * strips that the view copies from there.
 */
#include "new_game/sinario_screens_picture.h"

#include <array>
#include <map>

#include "painter/sinario_scenes.h"
#include "painter/style.h"
#include "tables/assets_folder.h"
#include "tables/text_table.h"

namespace {

struct CSinario {
  std::string name, kind, period;
};

// The same table from which the scenarios are made.
const std::map<int, CSinario>& Sinarios() {
  // Read on first use and then kept, so the reference that is returned stays valid.
  static const std::map<int, CSinario> sinarios = [] {
    const auto month = [](const std::string& date) {
      // A date needs at least a year and a month with a hyphen between them: "1941-12-08" becomes
      // "1941年12月".
      const std::vector<std::string> parts = SplitText(date, '-');
      return parts[0] + "年" + parts[1] + "月";
    };
    std::map<int, CSinario> read;
    // The table counts from 1 and the keys from 0. If a number occurs twice, the later row wins.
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
  cairo_pattern_t* shade = cairo_pattern_create_linear(rect.left, 0, rect.right, 0);
  cairo_pattern_add_color_stop_rgba(shade, 0, color.r, color.g, color.b, 0.97);
  cairo_pattern_add_color_stop_rgba(shade, 0.5, color.r, color.g, color.b, 0.86);
  cairo_pattern_add_color_stop_rgba(shade, 1, color.r, color.g, color.b, 0);
  cairo_rectangle(cairo, rect.left, rect.top, rect.Width(), rect.Height());
  cairo_set_source(cairo, shade);
  cairo_fill(cairo);
  // The context holds its own reference to its source, so this gives up only ours.
  cairo_pattern_destroy(shade);
}

constexpr int kSceneWidth = 270;

void PaintSinario(CCanvas& canvas, int i, const CSinario& sinario) {
  // The scene takes the right 270 pixels of the place. For scenario 0, which spans 62 to 504, it
  // starts at 234 and the shade runs to 364.
  const CRect place = SinarioPlace(i), scene{place.right - kSceneWidth, place.top, place.right, place.bottom};
  canvas.Fill(place, CColor(0x0B2036));
  PaintSinarioScene(canvas, scene, i);
  // The same colour as the fill above, so that the scene seems to emerge from the plain ground.
  ShadeLeft(canvas, {scene.left, place.top, scene.left + 130, place.bottom}, CColor(0x0B2036));
  // The unlit mark; the selection view fills this same rectangle with a bright colour for the
  // selected scenario.
  canvas.Fill(SinarioMark(i), CColor(0x05090F));
  canvas.Frame(SinarioMark(i).Inflated(1), kBrassDark);
  const int left = place.left + 32;
  const CRect name{left, place.top + 5, place.right, place.top + 41};
  // The shadow goes first, one pixel right and two down, so that the bright name lies over it.
  canvas.Text(name.Moved(1, 2), sinario.name, CColor(0, 0, 0, 0.8), 27, EAlign::kLeft, EFont::kMincho, true);
  canvas.Text(name, sinario.name, kBrassLight, 27, EAlign::kLeft, EFont::kMincho, true);
  Label(canvas, {left, place.top + 40, place.right, place.top + 57}, sinario.period, EAlign::kLeft, 13);
  Label(canvas, {left, place.top + 57, place.right, place.top + 73}, sinario.kind, EAlign::kLeft, 12);
}

}  // namespace

void PaintBrassFrame(CCanvas& canvas, const CRect& place) {
  // The three frames lie 1 to 3 pixels outside the place, which itself isn't filled here; the
  // caller paints it.
  canvas.Frame(place.Inflated(3), CColor(0, 0, 0, 0.5));
  canvas.Frame(place.Inflated(2), kBrass);
  canvas.Frame(place.Inflated(1), kBrassDark);
}

// nRight moves labels and cells sideways together, so another picture can have the same block
// elsewhere.
void PaintSummary(CCanvas& canvas, int nRight) {
  // The order is that of CaptionValue's rows: label i stands beside cell i.
  constexpr std::array<std::string_view, kCaptionValues> kValues{"シナリオ種別", "開始",         "終了",
                                                                 "期間",         "日本軍根拠地", "本土生産力"};
  for (int i = 0; i < kCaptionValues; ++i) {
    Label(canvas, CRect{101, CaptionValue(i).top, 219, CaptionValue(i).bottom}.Moved(nRight, 0), kValues[i],
          EAlign::kRight, 13);
    Cell(canvas, CaptionValue(i).Moved(nRight, 0));
  }
  constexpr std::array<std::string_view, kCaptionNations> kNations{"米国", "英国", "ソ連", "中国", "濠州"};
  for (int i = 0; i < kCaptionNations; ++i) {
    Label(canvas, CRect{381, CaptionNation(i).top, 418, CaptionNation(i).bottom}.Moved(nRight, 0), kNations[i],
          EAlign::kRight, 13);
    Cell(canvas, CaptionNation(i).Moved(nRight, 0));
  }
}

// The caller's function maps a scenario's index to its strip. Scenarios that the table lacks are
// skipped, and their strips keep what was there.
void PaintSinarioTitles(CCanvas& canvas, CRect (*pGetPlace)(int i)) {
  for (const auto& [i, sinario] : Sinarios()) {
    const CRect strip = pGetPlace(i);
    canvas.FillDown(strip, CColor(0x16354F), CColor(0x081728));
    canvas.Text(strip.Moved(1, 2), sinario.name, CColor(0, 0, 0, 0.8), 25, EAlign::kCenter, EFont::kMincho, true);
    canvas.Text(strip, sinario.name, kBrassLight, 25, EAlign::kCenter, EFont::kMincho, true);
  }
}

// The 25 rows below the 660 visible ones hold the other faces of the buttons.
PAINT("scnsel1.bmp", 1024, 685) {
  constexpr CRect kScreen{0, 0, 1024, 660};
  ChartGround(canvas, kScreen, 3);
  CompassRose(canvas, {512, 340}, 250, 0.12);
  Banner(canvas, {262, 18, 762, 64}, "シナリオ選択");
  for (int i = 0; i < kSinarios; ++i) {
    PaintBrassFrame(canvas, SinarioPlace(i));
    // A scenario missing from the table leaves an empty frame, so the rest keep their places.
    if (const auto it = Sinarios().find(i); it != Sinarios().end()) PaintSinario(canvas, i, it->second);
  }
  Button(canvas, kSelectReturn, "戻る");
  Button(canvas, kSelectExplain, "シナリオ説明");
  Button(canvas, kSelectStart, "ゲーム開始");
}

// 660 visible rows, 25 for button faces, and six title strips of 37: 660 + 25 + 222 = 907.
PAINT("scnguide1.bmp", 1024, 907) {
  constexpr CRect kScreen{0, 0, 1024, 660};
  ChartGround(canvas, kScreen, 5);
  constexpr CRect kHeading{101, 31, 497, 115};
  PaintBrassFrame(canvas, kHeading);
  canvas.Fill(kHeading, CColor(0x0B2036));
  PaintSinarioScene(canvas, {kHeading.right - kSceneWidth, kHeading.top, kHeading.right, kHeading.top + 78}, 3);
  ShadeLeft(canvas, {kHeading.right - kSceneWidth, kHeading.top, kHeading.right - 100, kHeading.bottom},
            CColor(0x0B2036));
  canvas.Text(kHeading.Moved(21, 2), "シナリオ説明", CColor(0, 0, 0, 0.8), 30, EAlign::kLeft, EFont::kMincho, true);
  canvas.Text(kHeading.Moved(20, 0), "シナリオ説明", kBrassLight, 30, EAlign::kLeft, EFont::kMincho, true);
  PaintBrassFrame(canvas, CRect::At(kCaptionMap.x, kCaptionMap.y, 402, 260));
  PaintBrassFrame(canvas, kCaptionTitle);
  // Plain ground for the title; the view lays the strip of the loaded scenario over it.
  canvas.Fill(kCaptionTitle, kInk);
  PaintSummary(canvas);
  // Seven pixels wider on each side than the text window, which leaves a black margin around it.
  constexpr CRect kPage = kCaptionText.Inflated(7);
  PaintBrassFrame(canvas, kPage);
  canvas.Fill(kPage, CColor(0, 0, 0));
  Button(canvas, kCaptionReturn, "戻る");
  PaintSinarioTitles(canvas, SinarioTitleStrip);
}
