// The menus that open on a nation, and the list of demands.
#include "diplomacy/material_trade_layout.h"
#include "diplomacy/nation_menus_layout.h"
#include "diplomacy/peace_terms_layout.h"
#include "painter/style.h"

namespace {

// An empty place parts the buttons above it from those below.
void Divider(CCanvas& canvas, const CRect& place) {
  // Two lines of one pixel at half height, the darker one below. The empty place of kNeutralMenu
  // runs from 51 to 76, so they lie at 63 and 64.
  const CRect line = CRect::At(place.left + 1, (place.top + place.bottom) / 2, place.Width() - 2, 1);
  canvas.Fill(line, kBrass);
  canvas.Fill(line.Moved(0, 1), kBrassDark);
}

// The last button is the closing one whatever aNames holds, so a layout leaves its name out. Any
// other place without a name becomes a divider.
void PaintMenu(CCanvas& canvas, const CNationMenuLayout& menu) {
  Panel(canvas, {0, 0, menu.size.cx, menu.size.cy}, menu.pszTitle);
  for (int i = 0; i < menu.nButtons; ++i) {
    const bool bLast = i == menu.nButtons - 1;
    const CSpotLayout spot = menu.GetButton(i);
    if (bLast || menu.aNames[i])
      Button(canvas, spot, bLast ? "閉じる" : menu.aNames[i]);
    else
      Divider(canvas, spot.place);
  }
}

}  // namespace

// In these menus the height is nLitTop plus 25 for each lit face and each dark one, here 107 + 25
// * (3 + 2) = 232. One more button takes a taller picture.
PAINT("diplocom1.bmp", 178, 232) { PaintMenu(canvas, kEnemyMenu); }
PAINT("diplocom2.bmp", 178, 382) { PaintMenu(canvas, kNeutralMenu); }
PAINT("diplocom3.bmp", 177, 232) { PaintMenu(canvas, kTreatyMenu); }
PAINT("diplocom4.bmp", 178, 382) { PaintMenu(canvas, kAllyMenu); }
PAINT("diplocom5.bmp", 178, 157) { PaintMenu(canvas, kNewStateMenu); }
PAINT("diplocom6.bmp", 115, 383) { PaintMenu(canvas, kTradeMenu); }
PAINT("diplocom8.bmp", 115, 383) { PaintMenu(canvas, kSupportMenu); }

PAINT("diplocom7.bmp", 252, 171) {
  Panel(canvas, {0, 0, kMaterialTradeSize.cx, kMaterialTradeSize.cy}, "資源の購入");
  Label(canvas, {16, 29, 124, 46}, "売り物");
  Label(canvas, {130, 29, 238, 46}, "代価");
  // The same rectangles that CMaterialTradeDlg::DrawContents writes in, so frames and text move
  // together.
  for (const CRect& cell : {kTradeOffer, kTradeAluminiumPrice, kTradeCementPrice}) Cell(canvas, cell);
  Button(canvas, kTradeCancel, "中止");
  Button(canvas, kPayAluminium, "ｱﾙﾐで払う");
  Button(canvas, kPayCement, "ｾﾒﾝﾄで払う");
}

PAINT("diplosel1.bmp", 647, 374) {
  Panel(canvas, {0, 0, kPeaceTermsSize.cx, kPeaceTermsSize.cy}, "講和の条件");
  const CRect list{14, 35, 632, 37 + 25 * kPeaceTermRows + 2};
  ListFrame(canvas, list);
  const CRect row = PeaceTerm(0).place;
  // One lit strip and one dark strip are painted, both as large as the first row; there is no
  // separate pair for each term.
  canvas.FillDown(CRect::At(0, kPeaceTermLit.y, row.Width(), row.Height()), CColor(0x2F6288), CColor(0x1D4666));
  canvas.Fill(CRect::At(0, PeaceTerm(0).disabled.y, row.Width(), row.Height()), kInk);
  Button(canvas, kPeaceTermsOk, "要求");
  Button(canvas, kPeaceTermsCancel, "中止");
}
