/*
 * Paints the background bitmap of the land weapon sheet. It takes cells, buttons and gauge from
 * the same constants as the window, so both stay in step; the group frames are given here as
 * numbers and have to be moved by hand.
 */
#include "info/land_data_layout.h"
#include "painter/style.h"

PAINT("Landdat1.bmp", 683, 503) {
  Panel(canvas, {0, 0, kLandDataSize.cx, kLandDataSize.cy});
  // Widened by 2 so that the frame stays visible around the picture drawn inside it later.
  canvas.Frame(kLandDataPicture.Inflated(2), kBrass);
  Cell(canvas, kLandDataTitle);
  Group(canvas, {6, 212, 334, 331}, "兵器");
  canvas.Frame(kLandDataFlag.Inflated(1), kBrassDark);
  Group(canvas, {338, 212, 536, 331}, "戦闘力");
  Group(canvas, {540, 212, 677, 331}, "特性と輸送");
  Group(canvas, {6, 342, 334, 410}, "開発");
  Group(canvas, {338, 342, 536, 410}, "１単位の生産");
  Group(canvas, {540, 342, 677, 410}, "消費");
  Cells(canvas, kLandDataCells);
  GaugeFrame(canvas, kLandDataGauge);
  Button(canvas, kLandDataHistory, "史実");
  Button(canvas, kLandDataHolders, "配備一覧");
  Button(canvas, kLandDataPrevious, "前の兵器");
  Button(canvas, kLandDataNext, "次の兵器");
  Button(canvas, kLandDataClose, "閉じる");
}
