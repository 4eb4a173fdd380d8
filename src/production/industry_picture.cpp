/*
 * Paints the fixed background of four production screens: headings, list frames, empty cells,
 * buttons and a hint. PaintIndustry does this from a layout, and the engine and chassis screens
 * then get a scene drawn over part of the page. The changing numbers are not painted here; the
 * view writes them at run time into the cells given by the same IndustryOutput, IndustryManHours
 * and IndustryStock, so the order of the rows must agree in both places.
 */
#include "data/world/material.h"
#include "painter/country.h"
#include "painter/land_weapon_drawing.h"
#include "painter/style.h"
#include "painter/world_map.h"
#include "phases/turn_screen_picture.h"
#include "production/industry_layout.h"

namespace {

// The list, its heading, and the box that chooses what it shows.
void PaintList(CCanvas& canvas, const CIndustryList& list, int nAboveTitles = 8) {
  constexpr int kHeading = 18, kTitles = 18, kBox = 20;
  const bool bBox = !list.filters.empty();
  // A box fixes the bottom edge of the heading; without one it is measured up from the list. With
  // place.top 300 and the default 8 the heading ends at 300 - 18 - 8 = 274 and starts at 256.
  const int nBottom = bBox ? list.filter.top + kBox : list.place.top - kTitles - nAboveTitles;
  const int nRight = bBox ? list.filter.left - 6 : list.place.right;
  Heading(canvas, {list.place.left, nBottom - kHeading, nRight, nBottom}, list.title, EAlign::kLeft);
  ListFrame(canvas, list.place, list.columns);
}

constexpr std::string_view kForParts = "一覧をダブルクリックすると生産できます。右クリックでデータを表示します。";
constexpr std::string_view kForWeapons =
    "ダブルクリックで生産。造った物は国家備蓄に入り、哨戒フェイズに根拠地の「データ」で配ります。";

void PaintIndustry(CCanvas& canvas, const CIndustryLayout& layout, std::string_view hint) {
  TurnScreen(canvas, layout.title, kIndustryEndLit);
  PaintList(canvas, {layout.factories, kFactoryColumns, "工場"});
  DrawHomeMap(canvas);

  const auto title = [&](const CRect& cell, std::string_view text) {
    Label(canvas, {cell.left - 2, cell.top - 18, cell.right + 2, cell.top - 2}, text, EAlign::kCenter, 13);
  };
  title(IndustryOutput(0), "生産量");
  title(IndustryManHours(0), "工数");
  // The view fills these rows by counting through GetPools, so the names in the layout have to
  // stand in that order.
  for (int i = 0; i < static_cast<int>(layout.pools.size()); ++i) {
    const CRect cell = IndustryOutput(i);
    Label(canvas, {595, cell.top, cell.left - 4, cell.bottom}, layout.pools[i]);
    Cell(canvas, cell);
    Cell(canvas, IndustryManHours(i));
  }

  PaintList(canvas, layout.types);
  PaintList(canvas, layout.parts);
  PaintList(canvas, layout.products);
  PaintList(canvas, {layout.pattern, kPatternColumns, "登録生産パターン"}, 1);

  Heading(canvas, {10, 484, 132, 504}, "国家備蓄");
  const auto stock = [&](int nRow, std::string_view text) {
    const CRect cell = IndustryStock(nRow);
    Label(canvas, {12, cell.top, cell.left - 4, cell.bottom}, text);
    Cell(canvas, cell);
  };
  int nRow = 0;
  // Rows follow the enum from kIron to kAmmunition; horses lie outside that range and take the row
  // after the last material.
  for (int i = kIron; i <= kAmmunition; ++i) stock(nRow++, MaterialNames[i]);
  if (layout.bHorses) stock(nRow, "軍馬");

  Button(canvas, layout.scrapPart, "廃棄");
  Button(canvas, layout.scrapProduct, "廃棄");
  Button(canvas, layout.registerPattern, "パターン登録");
  Button(canvas, layout.producePattern, "パターン生産");
  Button(canvas, kIndustryResume, "全生産再開");
  Hint(canvas, hint, 146);
  // The navy button decides for both: with an empty place neither button is painted, and the
  // army's place is not looked at.
  if (layout.navy.place.IsEmpty()) return;
  Button(canvas, layout.navy, "海軍");
  Button(canvas, layout.army, "陸軍");
}

void PaintTestFlight(CCanvas& canvas, const CRect& view) {
  const CScene scene = ClearDay();
  canvas.Clipped(view, [&] {
    PaintOpenGround(canvas, view, view.Height() - 46, scene, 19);
    PlaceAircraft(canvas, {view.left + 180.0, view.top + 76.0}, 210, Fighter(9.1), 0, scene, 0);
    PlaceAircraft(canvas, {view.left + 410.0, view.top + 48.0}, 130, Bomber(19.6), 0, scene, 0.25);
    PlaceAircraft(canvas, {view.left + 520.0, view.top + 110.0}, 54, Fighter(9.1), 0, scene, 0.45);
  });
  // Drawn after the clipped scene so that ground and aircraft cannot cover the border.
  canvas.Frame(view, kBrassDark);
}

void PaintProvingGround(CCanvas& canvas, const CRect& view) {
  canvas.Clipped(view, [&] {
    PaintOpenGround(canvas, view, 96, CloudyDay(), 7);
    const CLandWeaponShape kVehicles[] = {Tank("Chi-Ha", 57, 0.7), Tank("Ha-Go", 37, 0.9), Unit(ELandKind::kTruck),
                                          Tank("Chi-Nu", 75, 2.2)};
    // Odd vehicles stand 22 pixels higher. In the view used below, which starts at x 290 and ends
    // at y 440, the four land at (404, 418), (576, 396), (748, 418) and (920, 396).
    for (int i = 0; i < 4; ++i)
      PlaceLandWeapon(canvas, {view.left + 114.0 + i * 172, view.bottom - 22.0 - i % 2 * 22}, 0.45, kVehicles[i], 0);
  });
  canvas.Frame(view, kBrassDark);
}

}  // namespace

PAINT("product4a.bmp", 1024, 710) { PaintIndustry(canvas, kAirProductScreen, kForWeapons); }
PAINT("product4c.bmp", 1024, 710) {
  PaintIndustry(canvas, kEngineProductScreen, kForParts);
  PaintTestFlight(canvas, {424, 242, 1012, 437});
}
PAINT("product5a.bmp", 1024, 710) { PaintIndustry(canvas, kLandProductScreen, kForWeapons); }
PAINT("product5c.bmp", 1024, 710) {
  PaintIndustry(canvas, kChassisProductScreen, kForParts);
  PaintProvingGround(canvas, {290, 242, 1012, 440});
}
