/*
 * Paints the picture of the dock list, with the close button's lit face beneath it.
 */
#include "painter/style.h"
#include "production/dock_list_layout.h"

PAINT("DOCKLIST1.bmp", 914, 439) {
  Panel(canvas, {0, 0, kDockListSize.cx, kDockListSize.cy});
  ListFrame(canvas, kDockList, kDockListColumns);
  Cells(canvas, kDockListCells);
  Button(canvas, kDockListClose, "閉じる");
}
