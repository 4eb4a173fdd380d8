/*
 * Paints the backgrounds of the two weather dialogs from the same rectangles that the dialogs
 * write into, so a change to the layout moves both together.
 */
#include "info/weather_layout.h"
#include "painter/style.h"
#include "painter/world_map.h"

// Higher than the dialog by the button's 204 - 179 = 25 rows: 204 + 25 = 229.
PAINT("wethdat1.bmp", 889, 229) {
  canvas.Fill(canvas.Bounds(), kInk);
  Panel(canvas, {0, 0, kClimateSize.cx, kClimateSize.cy});
  canvas.Frame(kClimateMap.Inflated(2), kBrass);
  DrawWorldMap(canvas, kClimateMap);
  Cell(canvas, kClimateZone);
  Cell(canvas, kClimateDate);
  for (int month = 0; month < 12; ++month) {
    const CRect top = ClimateCell(0, month);
    // The month's name stands 21 above its first cell, at y = 71 - 21 = 50.
    Label(canvas, top.Moved(0, -21), std::to_string(month + 1) + "月", EAlign::kCenter, 13);
    for (int row = 0; row < kClimateRowCount; ++row) Cell(canvas, ClimateCell(row, month));
  }
  for (int row = 0; row < kClimateRowCount; ++row) {
    const CRect cell = ClimateCell(row, 0);
    Label(canvas, {307, cell.top, cell.left - 6, cell.bottom}, kClimateRows[row], EAlign::kRight);
  }
  Button(canvas, kClimateClose, "閉じる");
}

// Here too one button's height is added: 310 + 25 = 335.
PAINT("WETHINFO1.bmp", 317, 335) {
  canvas.Fill(canvas.Bounds(), kInk);
  Panel(canvas, {0, 0, kWeatherSize.cx, kWeatherSize.cy});
  canvas.Frame(kWeatherMap.Inflated(2), kBrass);
  DrawWorldMap(canvas, kWeatherMap);
  Cell(canvas, kWeatherReport);
  Button(canvas, kWeatherOk, "閉じる");
}
