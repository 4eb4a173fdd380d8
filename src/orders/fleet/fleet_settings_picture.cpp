/*
 * Paints the pictures of the settings window and the name window from the same layout constants
 * that the dialogs use, so that buttons and cells lie where the dialogs expect them.
 */
#include "orders/fleet/fleet_settings_layout.h"
#include "painter/style.h"

// The height is 252 for the window, 88 for four rows of faces and 25 for the lower buttons.
PAINT("fleetorg4.bmp", 240, 365) {
  Panel(canvas, {0, 0, kFleetSettingsSize.cx, kFleetSettingsSize.cy}, "艦隊設定");
  Cell(canvas, kFleetSettingsName);
  Cells(canvas, kFleetSettingsCells);
  for (int i = 0; i < kFleetSettingCount; ++i) {
    const auto& [pszLabel, pszOn, pszOff] = kFleetSettingTexts[i];
    const CSpotLayout on = FleetSettingSpot(i, true);
    Label(canvas, {10, on.place.top, on.place.left - 4, on.place.bottom}, pszLabel);
    Button(canvas, on, pszOn);
    Button(canvas, FleetSettingSpot(i, false), pszOff);
  }
  Button(canvas, kFleetSettingsCancel, "中止");
  Button(canvas, kFleetSettingsOk, "決定");
}

PAINT("NAMESEL1.bmp", 258, 401) {
  Panel(canvas, {0, 0, kFleetNameSize.cx, kFleetNameSize.cy}, "艦隊名称");
  Label(canvas, {20, 26, 238, 44}, "使われていない名称");
  ListFrame(canvas, kFleetNameList);
  Button(canvas, kFleetNameCancel, "中止");
  Button(canvas, kFleetNameEntry, "名称入力");
  Button(canvas, kFleetNameOk, "決定");
}
