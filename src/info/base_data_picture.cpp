/*
 * Paints the background of the base sheet and a second map for outdated information. The sheet
 * gets its frames, captions, empty gauges and unlit lamps; no values of a base are drawn. Places
 * come from the layout header, which also says where the button faces and small pictures lie below
 * the visible part, so both sides agree as long as neither uses numbers of its own. The panel is
 * painted first and the rest goes on top of it.
 */
#include <cmath>

#include "data/world/material.h"
#include "info/base_data_layout.h"
#include "painter/style.h"
#include "painter/world_map.h"

namespace {

// The port lies in the middle, its exit where the arrow points.
void PaintDirection(CCanvas& canvas, const CRect& rect, int n) {
  // The index is the number of the picture, and y grows downwards: 0 points up and to the left, 3
  // straight down, 6 to the right. The last entry, without a direction, stands for none.
  constexpr CPoint kWays[] = {{-1, -1}, {-1, 0}, {-1, 1}, {0, 1}, {0, -1}, {1, -1}, {1, 0}, {1, 1}, {0, 0}};
  canvas.Fill(rect, kInk);
  canvas.Frame(rect, kBrassDark);
  const CPoint2 center{(rect.left + rect.right) / 2.0, (rect.top + rect.bottom) / 2.0};
  canvas.Ring(center, 16, CColor(0x3C5E78));
  const CPoint way = kWays[n];
  // Must return before the division below, as the length of this vector is zero.
  if (way == CPoint{}) {
    canvas.Text(rect, "－", kDim, 14, EAlign::kCenter);
    return;
  }
  // Scaled to length 1, so that diagonal arrows are as long as straight ones: (1, 1) becomes about
  // (0.71, 0.71).
  const double length = std::hypot(way.x, way.y), dx = way.x / length, dy = way.y / length;
  // Turns a distance along the arrow and one across it into a point, so a single outline serves
  // all eight directions.
  const auto at = [&](double along, double across) {
    return CPoint2{center.x + along * dx - across * dy, center.y + along * dy + across * dx};
  };
  // The tip lies 19 from the centre, 3 beyond the ring; the head is 14 wide and the shaft 5. The
  // disc is painted afterwards, to lie on top of the shaft.
  canvas.Polygon({at(19, 0), at(8, 7), at(8, 2.5), at(-8, 2.5), at(-8, -2.5), at(8, -2.5), at(8, -7)}, kBrassLight);
  canvas.Disc(center, 4, kSunRed);
}

// More quays and cranes for a larger port.
void PaintPort(CCanvas& canvas, const CRect& rect, int n) {
  canvas.FillDown(rect, CColor(0x6E9CB8), CColor(0x1D4A68));
  canvas.Fill({rect.left, rect.bottom - 8, rect.right, rect.bottom}, kSea);
  // Picture n has n + 1 quays, 14 apart. For n = 2 they start 4, 18 and 32 from the left, and the
  // last ends at 42 of 45; a fourth would leave the picture.
  for (int i = 0; i <= n; ++i) {
    const int x = rect.left + 4 + 14 * i;
    canvas.Fill({x, rect.bottom - 11, x + 10, rect.bottom - 4}, CColor(0x6B6256));
    canvas.Line({x + 3.0, rect.bottom - 11.0}, {x + 3.0, rect.top + 7.0}, kInk, 1.5);
    canvas.Line({x + 3.0, rect.top + 7.0}, {x + 11.0, rect.top + 3.0}, kInk, 1.5);
  }
  canvas.Frame(rect, kBrassDark);
}

// Larger cities get more and taller buildings: 2, 5, 8 and 11 of them for n from 0 to 3.
void PaintCity(CCanvas& canvas, const CRect& rect, int n) {
  canvas.FillDown(rect, CColor(0x4D7390), CColor(0x93A9A8));
  for (int i = 0; i < 2 + 3 * n; ++i) {
    // Rounded down and then one added, so that neighbours touch or overlap and no sky shows
    // between them. With 11 buildings the width is 4 at a spacing of about 3.5.
    const int width = 36 / (2 + 3 * n) + 1;
    const int x = rect.left + 4 + i * 38 / (2 + 3 * n);
    // The remainder varies the heights in a fixed pattern, so the picture comes out the same each
    // time. A village gets 4 throughout; for n = 3 and i = 0 it is 4 + 3 * 5 * 2 / 3 = 14, which
    // just fills the picture of 15 rows above its bottom line.
    const int height = 4 + n * (2 + (i * 5 + n) % 4) * 2 / 3;
    canvas.Fill({x, rect.bottom - 1 - height, x + width, rect.bottom - 1}, i % 2 ? CColor(0x2A333B) : CColor(0x3D3A36));
  }
  canvas.Frame(rect, kBrassDark);
}

// Both states have the same drawing and differ in colours and in the caption at the bottom.
void PaintRailLink(CCanvas& canvas, const CRect& rect, bool bJoined) {
  const CColor color = bJoined ? kBrassLight : CColor(0x41535F);
  canvas.Fill(rect, kInk);
  canvas.Frame(rect, bJoined ? kBrass : CColor(0x41535F));
  const auto line = [&](int i) { return CRect::At(rect.left, rect.top + 2 + 14 * i, rect.Width(), 14); };
  canvas.Text(line(0), "東京", color, 12, EAlign::kCenter);
  for (const double x : {rect.left + 14.0, rect.left + 24.0})
    canvas.Line({x, rect.top + 18.0}, {x, rect.bottom - 20.0}, color, 1.5);
  // Sleepers lie 5 apart between the two captions; in a picture 66 high that makes six, at 20 to
  // 45 from the top.
  for (int y = rect.top + 20; y < rect.bottom - 20; y += 5)
    canvas.Line({rect.left + 11.0, y + 0.5}, {rect.left + 27.0, y + 0.5}, color);
  canvas.Text({rect.left, rect.bottom - 17, rect.right, rect.bottom - 2}, bJoined ? "接続" : "なし", color, 12,
              EAlign::kCenter);
}

// The loop bounds are the lengths of the strips in the layout, and the order within each strip is
// what the index of the shown picture relies on.
void PaintSmallPictures(CCanvas& canvas) {
  for (int i = 0; i < 9; ++i) PaintDirection(canvas, kBaseDataDirections.Get(i), i);
  for (int i = 0; i < 3; ++i) PaintPort(canvas, kBaseDataPorts.Get(i), i);
  for (int i = 0; i < 4; ++i) PaintCity(canvas, kBaseDataCities.Get(i), i);
  PaintRailLink(canvas, kBaseDataRailLink.Get(0), true);
  PaintRailLink(canvas, kBaseDataRailLink.Get(1), false);
  const CRect warning = kBaseDataWarning.Get(0);
  canvas.Fill(warning, kSunRed);
  canvas.Text(warning, "危", kIvory, 12, EAlign::kCenter, EFont::kGothic, true);
  constexpr const char* kPatrols[] = {"対潜", "通常"};
  for (int i = 0; i < 2; ++i) {
    canvas.Fill(kBaseDataPatrolKinds.Get(i), kShallow);
    canvas.Text(kBaseDataPatrolKinds.Get(i), kPatrols[i], kBrassLight, 13, EAlign::kCenter);
  }
}

}  // namespace

PAINT("basedat1.bmp", 1016, 876) {
  Panel(canvas, {0, 0, kBaseDataSize.cx, kBaseDataSize.cy});
  Cell(canvas, kBaseDataName);
  DrawWorldMap(canvas, kBaseDataMap);
  // The frame is one larger on each side, so that it doesn't cover the edge of the map.
  canvas.Frame(kBaseDataMap.Inflated(1), kBrass);

  Group(canvas, {418, 8, 694, 153}, "概況");
  Group(canvas, {418, 157, 694, 238}, "産業");
  Group(canvas, {418, 242, 694, 418}, "工兵");
  Group(canvas, {700, 8, 1008, 121}, "治安・哨戒");
  Group(canvas, {700, 125, 1008, 236});
  Heading(canvas, {703, 127, 961, 143}, "隣接根拠地");
  Group(canvas, {700, 240, 1008, 418}, "在泊艦船");
  Group(canvas, {8, 308, 412, 418}, "港湾");
  Group(canvas, {642, 424, 1008, 604}, "物資");
  Cells(canvas, kBaseDataCells);

  // In the order of EBaseHint and kBaseDataHints. The null is the hint on the engineers: its area
  // lies over the caption and cell of their mission, which Cells has already painted.
  constexpr const char* kHints[] = {"工場増築", "採掘拡張", nullptr, "工場能力"};
  for (size_t i = 0; i < std::size(kHints); ++i)
    if (kHints[i]) {
      canvas.Fill(kBaseDataHints[i], kShallow);
      canvas.Frame(kBaseDataHints[i], kBrassDark);
      canvas.Text(kBaseDataHints[i], kHints[i], kBrassLight, 13, EAlign::kCenter);
    }
  for (const CRect& gauge : {kBaseDataOrderGauge, kBaseDataCivilGauge, kBaseDataMineGauge, kBaseDataLandGauge})
    GaugeFrame(canvas, gauge);
  for (const CPoint at : kBaseDataLamps) Lamp(canvas, CRect::At(at.x, at.y, 11, 11), kSunRed, false);

  constexpr const char* kStocks[] = {"未移動", "移動済"};
  for (const bool bMoved : {false, true}) {
    // The first row of the column, used to set the caption 18 above it.
    const CRect top = BaseDataStock(0, bMoved);
    Label(canvas, top.Moved(0, -18), kStocks[bMoved], EAlign::kCenter, 13);
    for (int i = 0; i < kMaterialCount; ++i) Cell(canvas, BaseDataStock(i, bMoved));
  }
  // The names stand only to the left of the first column and serve both, as the two columns share
  // their rows.
  for (int i = 0; i < kMaterialCount; ++i) {
    const CRect cell = BaseDataStock(i, false);
    Label(canvas, {cell.left - 62, cell.top, cell.left - 5, cell.bottom}, MaterialNames[i], EAlign::kRight);
  }
  ListFrame(canvas, kBaseDataNeighbours, kBaseDataNeighbourColumns);
  ListFrame(canvas, kBaseDataAircraft, kBaseDataAirColumns);
  ListFrame(canvas, kBaseDataLandUnits, kBaseDataLandColumns);

  Button(canvas, kBaseDataStocks, "物資残留量");
  Button(canvas, kBaseDataShips, "在泊艦船");
  Button(canvas, kBaseDataAirOrders, "航空機任務");
  Button(canvas, kBaseDataScrapAircraft, "航空機廃棄");
  Button(canvas, kBaseDataDocks, "ドック一覧");
  Button(canvas, kBaseDataOnMap, "地図で見る");
  Button(canvas, kBaseDataHQ, "陸軍司令部");
  Button(canvas, kBaseDataEngineers, "工兵任務");
  Button(canvas, kBaseDataPatrols, "哨戒一覧");
  Button(canvas, kBaseDataStockpileMove, "国家備蓄移動");
  Button(canvas, kBaseDataDisband, "部隊解散");
  Button(canvas, kBaseDataClose, "閉じる");
  Button(canvas, kBaseDataPrevious, "◀");
  Button(canvas, kBaseDataNext, "▶");
  PaintSmallPictures(canvas);
  // The one lit lamp, painted in its place in the file and not on the sheet.
  Lamp(canvas, kBaseDataLamp.Get(0), kBrassLight, true);
}

// The map below what was seen on an earlier turn.
PAINT("basedat1a.bmp", 394, 254) {
  DrawWorldMap(canvas, canvas.Bounds(), 0.55);
  // The bottom 24 rows of the picture. The band is filled before the text is written, to keep the
  // note readable over the map.
  const CRect note{0, 230, 394, 254};
  canvas.Fill(note, CColor(0x0A1B2E, 0.75));
  canvas.Text(note, "以前の偵察による情報", kBrassLight, 14, EAlign::kCenter);
}
