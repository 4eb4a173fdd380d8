/*
 * Paints the background of the aircraft data sheet: frames, titles and buttons, but no values. It
 * takes its places from the same layout tables as the view that later writes the values over it,
 * so both move together when a table changes.
 */
#include "data/forces/air_texts.h"
#include "info/air_data_layout.h"
#include "painter/style.h"

// 50 rows higher than the window, for the lit and the disabled buttons of 25 rows each.
PAINT("Airdat1.bmp", 683, 726) {
  Panel(canvas, {0, 0, kAirDataSize.cx, kAirDataSize.cy});
  canvas.Frame(kAirDataPicture.Inflated(2), kBrass);
  Cell(canvas, kAirDataTitle);

  Group(canvas, {6, 212, 217, 354}, "機体");
  Cells(canvas, kAirTypeCells);
  canvas.Frame(kAirDataFlag.Inflated(1), kBrassDark);
  Group(canvas, {220, 212, 677, 354}, "性能");
  Cells(canvas, kAirPerformanceCells);
  Cells(canvas, kAirReliabilityCells);

  Group(canvas, {6, 362, 344, 540}, "搭載と航続");
  // Titles are painted once here, as AirFitCells leaves them empty.
  for (const CColumn& column : kAirFitColumns)
    Label(canvas, {column.left, 386, column.right, 402}, column.title, EAlign::kCenter, 13);
  // One row for each entry of kAirFitTops.
  for (int slot = 0; slot < 7; ++slot) {
    const int top = kAirFitTops[slot];
    Label(canvas, {12, top, 62, top + 15}, AirSlotNames[slot], EAlign::kRight, 13);
    Cells(canvas, AirFitCells(slot));
  }
  Group(canvas, {350, 362, 497, 540}, "発動機");
  Cells(canvas, kAirEngineCells);
  canvas.Frame(kAirDataEnginePicture.Inflated(1), kBrassDark);

  Group(canvas, {503, 362, 677, 645}, "系列");
  Label(canvas, {513, 382, 667, 399}, "基本となる型", EAlign::kLeft, 13);
  Cell(canvas, kAirParentCell.place);
  Label(canvas, {513, 420, 667, 436}, "派生型", EAlign::kLeft, 13);
  ListFrame(canvas, kAirDataSeries);
  Button(canvas, kAirDataLineUp, "比較");

  Group(canvas, {6, 546, 330, 645}, "開発");
  Cells(canvas, kAirDataDevelopmentCells);
  GaugeFrame(canvas, kAirDataGauge);
  Group(canvas, {334, 546, 497, 645}, "１機の生産");
  Cells(canvas, kAirCostCells);

  Button(canvas, kAirDataHistory, "史実");
  Button(canvas, kAirDataHolders, "配備一覧");
  Button(canvas, kAirDataPrevious, "前の機種");
  Button(canvas, kAirDataNext, "次の機種");
  Button(canvas, kAirDataClose, "閉じる");
}
