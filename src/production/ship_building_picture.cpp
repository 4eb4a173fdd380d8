/*
 * Paints the two backgrounds of the shipyard screen, and below their visible part the tiles that
 * the view copies onto it while it runs. Both pictures go through PaintShipBuilding, where
 * bCentral chooses between the stockpile with the home map and the wider list with the world map.
 * Frames, cells and tiles take their places from the layout header that the view reads too, so a
 * change there moves the painted and the live parts together. The docks come from PaintDock, the
 * lettered tiles from Tile.
 */
#include "data/world/dock.h"
#include "data/world/material.h"
#include "painter/scenery.h"
#include "painter/world_map.h"
#include "phases/turn_screen_picture.h"
#include "platform/text.h"
#include "production/ship_building_layout.h"

namespace {

// A dry dock as seen from its head: the quays, the walls in steps, the floor with the blocks that wait for a keel.
void PaintDock(CCanvas& canvas, const CRect& place, bool bFinished) {
  // Painted on a canvas of its own, so all coordinates below count from the corner of the dock.
  // The 240 and 59 in them are fixed: a place of another size would need other numbers.
  CCanvas view(place.Width(), place.Height());
  const CColor stone = bFinished ? CColor(0x9A978C) : CColor(0x7C6A50);
  PaintSkyAndSea(view, view.Bounds(), 16, ClearDay(), 5);
  view.Polygon({{0, 20}, {240, 20}, {240, 59}, {0, 59}}, stone * 0.9);
  constexpr int kSteps = 5;
  for (int i = 0; i <= kSteps; ++i) {
    // Six shapes, each painted over the one before and narrower: the near edge moves in from 18 to
    // 73, the far one from 76 to 93.5 and down from 21 to 32. The last is the floor, darker than
    // the walls.
    const double top = 21 + 2.2 * i, near = 18 + 11.0 * i, far = 76 + 3.5 * i;
    const CColor wall = i == kSteps ? stone * 0.62 : stone * (1.02 - 0.09 * i);
    view.Polygon({{far, top}, {240 - far, top}, {240 - near, 59}, {near, 59}}, wall);
    view.Line({far, top}, {near, 59}, stone * 0.4, 1);
    view.Line({240 - far, top}, {240 - near, 59}, stone * 0.4, 1);
  }
  for (int i = 0; bFinished && i < 7; ++i) {
    // Squaring t crowds the distant blocks together: y goes 33, 33.7, 35.7 and so on to 57, while
    // the half width grows from 3 to 10. The nearest block ends at 59, the lower edge.
    const double t = i / 6.0, y = 33 + 24 * t * t, half = 3 + 7 * t;
    view.Fill(
        {static_cast<int>(120 - half), static_cast<int>(y), static_cast<int>(120 + half), static_cast<int>(y) + 2},
        CColor(0x4A3722));
  }
  // Cranes on both quays.
  for (const int x : {38, 203}) {
    // The sign turns the arm toward the basin: the left crane reaches from 38 to 68, the right one
    // from 203 to 173.
    const double reach = x < 120 ? 30 : -30;
    const CColor steel = CColor(0x2B3238);
    view.Lines({{x - 4.0, 40}, {x + 0.0, 6}, {x + 4.0, 40}}, steel, 1.5);
    view.Line({x - 3.0, 28}, {x + 3.0, 28}, steel);
    view.Lines({{x - reach / 4, 9}, {x + 0.0, 4}, {x + reach, 8}, {x - reach / 4, 9}}, steel, 1.3);
    view.Line({x + reach * 0.9, 8}, {x + reach * 0.9, 22}, steel);
  }
  if (!bFinished) {
    // Scaffolding in place of the blocks: nine poles from x 72 to 168 with tops at 30, 32 and 34
    // in turn, and eight boards, since the last pole has no neighbour to its right.
    for (int i = 0; i < 9; ++i) {
      const double x = 72 + 12 * i;
      view.Line({x, 30 + 2.0 * (i % 3)}, {x, 52}, CColor(0x4A3722), 1.5);
      if (i < 8) view.Line({x, 38}, {x + 12, 38}, CColor(0x6B5334), 1);
    }
  }
  canvas.Copy(view, view.Bounds(), place.TopLeft());
}

void Tile(CCanvas& canvas, const CRect& place, std::string_view text, const CColor& top, const CColor& bottom,
          const CColor& color = kIvory) {
  // The larger letters go to the dock numbers, 28 high, and the expansion sign, 30 high; the other
  // tiles are at most 23 high.
  canvas.FillDown(place, top, bottom);
  canvas.Frame(place, kBrassDark);
  canvas.Text(place, text, color, place.Height() > 24 ? 15 : 13, EAlign::kCenter, EFont::kGothic, true);
}

void PaintShipBuilding(CCanvas& canvas, bool bCentral) {
  constexpr CColor kBlue[] = {CColor(0x2F5F7F), CColor(0x132C43)}, kRed[] = {CColor(0xB8262B), CColor(0x6E1216)};
  TurnScreen(canvas, bCentral ? "中央艦船建造" : "地方艦船建造", {886, 660});
  // Painted among the tiles and not at its place on the screen, because the view shows it on
  // expansion turns only.
  const CPoint sign = kExpansionTurnFace;
  Tile(canvas, CRect::At(sign.x, sign.y, kExpansionTurnSign.Width(), kExpansionTurnSign.Height()), "工場増築ターン",
       kRed[0], kRed[1]);

  if (bCentral) {
    ListFrame(canvas, YardList(true), kCentralYardColumns);
    Group(canvas, kStockGroup, "国家備蓄");
    Label(canvas, {649, 80, 709, 96}, "現在", EAlign::kRight, 13);
    Label(canvas, {735, 80, 794, 96}, "終了後", EAlign::kRight, 13);
    for (int i = 0; i < kStockRows; ++i) {
      const CRect now = StockCell(i, false), then = StockCell(i, true);
      Label(canvas, {592, now.top, now.left - 4, now.bottom}, MaterialNames[kIron + i]);
      Cell(canvas, now);
      Label(canvas, {now.right, now.top, then.left, now.bottom}, "→", EAlign::kCenter, 13);
      Cell(canvas, then);
    }
    Cells(canvas, kYardMidgets);
    DrawHomeMap(canvas);
  } else {
    ListFrame(canvas, YardList(false), kLocalYardColumns);
    DrawWorldMap(canvas, kYardWorldMap);
    canvas.Frame(kYardWorldMap.Inflated(1), kBrass);
  }

  Cells(canvas, kYardCells);
  Button(canvas, kShipsInPort, "在泊艦船");
  constexpr const char* kOrders[] = {"番号順", "空き優先", "使用優先"};
  for (int i = 0; i < 3; ++i) Button(canvas, kDockOrder[i], kOrders[i]);

  for (int nRow = 0; nRow < kDockRows; ++nRow) {
    Group(canvas, DockRow(kDockBand, nRow));
    Cells(canvas, DockCells(nRow));
    // Stays visible in rows without a dock, for which the view draws nothing.
    canvas.Fill(DockRow(kDockPlace, nRow), CColor(0x061220));
    for (const CRect& gauge : kDockGauges) GaugeFrame(canvas, DockRow(gauge, nRow));
  }
  ListFrame(canvas, kDockScroll);
  Hint(canvas, "ドックをクリックすると、新造、修理、改装、解体を命令できます。");

  for (int i = 0; i < CDock::kSlots; ++i)
    Tile(canvas, DockNumberTile(i), std::to_string(i + 1) + "号", kBlue[0], kBlue[1], kBrassLight);
  for (int nSize = kSmallDock; nSize <= kLargeDock; ++nSize)
    Tile(canvas, DockSizeTile(nSize), DockSizeNames[nSize], kBlue[1], kBlue[0]);
  for (int nJob = kDockNewShip; nJob <= kDockPaused; ++nJob)
    Tile(canvas, DockJobTile(nJob), DockJobNames[nJob], kBlue[0], kBlue[1]);
  Tile(canvas, DockJobTile(kTileIronShort), "鉄不足", kRed[0], kRed[1]);
  Tile(canvas, DockJobTile(kTileCementShort), "ｾﾒﾝﾄ不足", kRed[0], kRed[1]);
  Tile(canvas, DockCommissionTile(true), "未竣工", CColor(0x8A6A1E), CColor(0x4A370C));
  Tile(canvas, DockCommissionTile(false), "竣工済", kBlue[0], kBlue[1]);
  PaintDock(canvas, kFreeDock, true);
  PaintDock(canvas, kDockBeingBuilt, false);
  // The progress field is given in screen coordinates, so it is shifted by the distance from the
  // dock's place to its tile, 322 across and 381 down, which gives {586, 704, 643, 719}. The dark
  // strip has to follow PaintDock, which would cover it.
  const CRect progress =
      kDockProgress.Moved(kDockBeingBuilt.left - kDockPlace.left, kDockBeingBuilt.top - kDockPlace.top);
  canvas.Fill(progress, CColor(0, 0, 0, 0.65));
}

}  // namespace

PAINT("product6a.bmp", 1024, 792) { PaintShipBuilding(canvas, true); }
PAINT("product6b.bmp", 1024, 792) { PaintShipBuilding(canvas, false); }
