/*
 * Paints the picture of the window and the sheets of signs that the dialog copies from. The window
 * itself is on top; below its height follow the title strips, the button faces and the two raid
 * panels. Places come from the same layout functions that the dialog uses, so both move together.
 */
#include "orders/air/air_plan_picture.h"

#include "data/forces/air_force.h"
#include "platform/text.h"

void PaintAirPlan(CCanvas& canvas, const CAirPlanLayout& layout) {
  canvas.Fill(canvas.Bounds(), kInk);
  Panel(canvas, {0, 0, layout.size.cx, layout.size.cy});
  ListFrame(canvas, kAirPlanList, kAirPlanColumns[0]);
  // Set 0 already stands over the list. The others lie 16 pixels apart: set 1 at the window's
  // height, set 4 at 48 below it.
  for (size_t i = 1; i < std::size(kAirPlanColumns); ++i)
    ListTitles(canvas, AirPlanTitles(layout, static_cast<int>(i)), kAirPlanColumns[i]);
  ListFrame(canvas, kAirPlanFormation, kAirPlanRowColumns);
  // Without cargo the last of the five limits, 積載, is left out.
  Cells(canvas, std::span(kAirPlanLimits).first(std::size(kAirPlanLimits) - (layout.bCargo ? 0 : 1)));

  Button(canvas, AirPlanClear(layout), "クリア");
  Button(canvas, AirPlanCancel(layout), "閉じる");
  Button(canvas, AirPlanOk(layout), "決定");
  Button(canvas, AirPlanAuto(layout), "自動編成");
  constexpr const char* kPatrols[] = {"通常哨戒", "対潜哨戒"};
  for (int i = 0; i < 2; ++i) Button(canvas, AirPlanPatrol(layout, i), kPatrols[i]);
  for (int i = 0; i < kAirPlanRows; ++i) Face(canvas, AirPlanRemove(layout, i).place, "解除");
  // All rows share one lit and one disabled face, so these are painted once, from row 0.
  Face(canvas, AirPlanRemove(layout, 0).Face(AirPlanRemove(layout, 0).lit), "解除", EFace::kLit);
  Face(canvas, AirPlanRemove(layout, 0).Face(AirPlanRemove(layout, 0).disabled), "", EFace::kDisabled);

  constexpr const char* kRaidLabels[][2] = {{"来襲機数", "迎撃率"}, {"搭載機数", "反撃率"}};
  for (int i = 0; i < 2; ++i) {
    const CRect panel = AirPlanRaidPanel(layout, i == 1);
    Group(canvas, panel);
    int nLeft = panel.left;
    for (int j = 0; j < 2; ++j) {
      // Moves the cell from its place in the window into the panel below: a left edge of 536
      // becomes 60 in the first panel and 280 in the second.
      const CRect cell =
          kAirPlanRaid[j].place.Moved(panel.left - kAirPlanRaidPanel.left, panel.top - kAirPlanRaidPanel.top);
      Label(canvas, {nLeft, cell.top, cell.left - 4, cell.bottom}, kRaidLabels[i][j], EAlign::kRight, 13);
      Cell(canvas, cell);
      nLeft = cell.right;
    }
  }
}

// ---- the sheets

PAINT("orgtit1.bmp", kAirMissionTitles.cell.cx, kAirMissionTitles.cell.cy* kAirMissionTitles.rows) {
  // The dialog takes the mission's number as the row, so names and rows must keep the same order.
  for (int i = 0; i < kAirMissionTitles.rows; ++i) Banner(canvas, kAirMissionTitles.Cell(i), AirMissionNames[i]);
}

// The more lamps, the more can rise.
static void PaintLevels(CCanvas& canvas, const CSignSheet& sheet, std::string_view name, int nFirst) {
  for (int i = 0; i < sheet.rows; ++i) {
    const CRect sign = sheet.Cell(i);
    // Runs up to 1 in the last row; the colour goes from red over yellow at one half to green.
    const double dPart = (i + 1.0) / sheet.rows;
    const CColor color = dPart < 0.5 ? Mix(CColor(0xD8352A), CColor(0xF0C030), dPart * 2)
                                     : Mix(CColor(0xF0C030), CColor(0x3CC96A), dPart * 2 - 1);
    canvas.FillDown(sign, CColor(0x24405A), CColor(0x142636));
    canvas.Frame(sign, kBrassDark);
    canvas.Text({sign.left + 6, sign.top + 2, sign.right, sign.top + 17}, name, kIvory, 13);
    canvas.Text({sign.left, sign.top + 2, sign.right - 6, sign.top + 17}, Format("%d", i + nFirst), color, 14,
                EAlign::kRight, EFont::kGothic, true);
    // Of 116 pixels 104 remain for lamps: 14 rows give a pitch of 7, 10 rows one of 10.
    const int nPitch = (sign.Width() - 12) / sheet.rows;
    for (int j = 0; j < sheet.rows; ++j)
      canvas.Fill(CRect::At(sign.left + 6 + j * nPitch, sign.top + 19, nPitch - 2, 5),
                  j <= i ? color : CColor(0x0A141D));
  }
}
PAINT("flag5.bmp", kInterceptLevels.cell.cx, kInterceptLevels.cell.cy* kInterceptLevels.rows) {
  PaintLevels(canvas, kInterceptLevels, "迎撃度", 1);
}
PAINT("orgtit2.bmp", kCounterattackLevels.cell.cx, kCounterattackLevels.cell.cy* kCounterattackLevels.rows) {
  PaintLevels(canvas, kCounterattackLevels, "反撃度", 0);
}
