// "fleetorg4.bmp": how a fleet fights and sails; "NAMESEL1.bmp": the names that it can have.
#pragma once

#include "ui/cell_layout.h"
#include "ui/spot_layout.h"

// The window is only the upper part of the picture. The faces of the buttons follow from y 252 on.
inline constexpr CSize kFleetSettingsSize{240, 252};
inline constexpr CRect kFleetSettingsName{11, 27, 228, 46};
// GetSiteTexts fills these in the same order.
inline constexpr CCellLayout kFleetSettingsCells[] = {
    {{88, 59, 177, 74}, "根拠地"}, {{88, 76, 177, 91}, "天候"}, {{88, 93, 177, 108}, "哨戒"}};

// Four pairs: the choice that sets the flag stands on the left.
enum EFleetSetting { kDayBattleSetting, kZigzagSetting, kSurfacedSetting, kDeparturePatrolSetting, kFleetSettingCount };
// Indexed by EFleetSetting, like the flags of the dialog.
inline constexpr struct {
  const char *pszLabel, *pszOn, *pszOff;
} kFleetSettingTexts[kFleetSettingCount] = {{"戦闘時刻", "昼戦", "夜戦"},
                                            {"之字運動", "あり", "なし"},
                                            {"潜水隊", "浮上", "潜水"},
                                            {"出港哨戒", "する", "しない"}};

constexpr CSpotLayout FleetSettingSpot(int setting, bool on) {
  constexpr CSize kButton{74, 22};
  // Faces lie in rows of three: number 4 is at (74, 274). The eight lit ones come first, then four
  // disabled ones, so the rows end at y 340, where the faces of the two lower buttons begin.
  const auto face = [=](int i) { return CPoint{kButton.cx * (i % 3), 252 + kButton.cy * (i / 3)}; };
  // These are the two settings that CFleetSettingsDlg::CanChange can lock; others need no disabled
  // face.
  const bool bCanRest = setting == kZigzagSetting || setting == kSurfacedSetting;
  // Zigzag is setting 1 and so has disabled faces 8 and 9; surfacing, setting 2, has 10 and 11.
  return {.place = CRect::At(on ? 76 : 150, 119 + 24 * setting, kButton.cx, kButton.cy),
          .lit = face(2 * setting + !on),
          .disabled = bCanRest ? face(6 + 2 * setting + !on) : kUnsetPoint};
}
constexpr CRect FleetSettingLamp(const CRect& button) { return CRect::At(button.left + 7, button.top + 7, 5, 8); }

inline constexpr CSpotLayout kFleetSettingsCancel{.place = {31, 227, 117, 252}, .lit = {0, 340}};
inline constexpr CSpotLayout kFleetSettingsOk{.place = {123, 227, 209, 252}, .lit = {86, 340}};

// ---- the name

inline constexpr CSize kFleetNameSize{258, 376};
inline constexpr CRect kFleetNameList{20, 47, 238, 337};
// The lit faces start at y 376, just below the window.
inline constexpr CSpotLayout kFleetNameCancel{.place = {0, 351, 86, 376}, .lit = {0, 376}};
inline constexpr CSpotLayout kFleetNameEntry{.place = {86, 351, 172, 376}, .lit = {86, 376}};
inline constexpr CSpotLayout kFleetNameOk{.place = {172, 351, 258, 376}, .lit = {172, 376}};
