/*
 * Paints the backgrounds of both squadron lists from their layouts, leaving names, values and
 * weather to be written in by the dialog.
 */
#include "painter/style.h"
#include "submarines/squadron_list_layout.h"

namespace {

void PaintList(CCanvas& canvas, const CSquadronListLayout& list) {
  Panel(canvas, {0, 0, list.size.cx, list.size.cy});
  Heading(canvas, list.title, "");
  for (size_t i = 0; i < list.columns.size(); ++i) {
    const CRect first = list.Cell(0, i);
    // The column heads stand above the first row, from 20 to 3 pixels over its top, so they move
    // along with list.rows.
    Label(canvas, {first.left, first.top - 20, first.right, first.top - 3}, list.columns[i].title, EAlign::kCenter, 13);
    for (int nRow = 0; nRow < list.nRows; ++nRow) Cell(canvas, list.Cell(nRow, i));
  }
  Label(canvas, {14, list.size.cy - 46, list.size.cx - 10, list.size.cy - 28}, "クリックして命令します　赤：帰投する隊",
        EAlign::kLeft, 12);
  Button(canvas, list.ok, "閉じる");
}

}  // namespace

// The lit face of the button starts at 240 and is 25 high, hence 265.
PAINT("SUBLIST2.BMP", 279, 265) {
  PaintList(canvas, kSeaSquadrons);
  Label(canvas, {18, kSeaSquadronsWeather.top, 76, kSeaSquadronsWeather.bottom}, "天候");
  Cell(canvas, kSeaSquadronsWeather);
}

PAINT("SUBLIST1.bmp", 517, 274) { PaintList(canvas, kMissionSquadrons); }
