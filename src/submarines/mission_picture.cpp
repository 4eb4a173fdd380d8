/*
 * Paints the still background of the special missions screen: the ways out and back, the waters at
 * the goals, and for each mission a box with its purpose and three empty cells. The layout
 * functions used here also place the squadrons' icons, so the painted stops and the icons meet.
 */
#include "submarines/mission_layout.h"
#include "submarines/submarine_picture.h"

namespace {

constexpr const char* kPurposes[kMissionCount][2] = {
    {"英国の船団を襲い", "護衛艦を引き寄せる"},   {"ドイツを訪ね", "Uボートを招く"},
    {"晴嵐で運河を壊し", "米艦の回航を遅らせる"}, {"米国の船団を襲い", "護衛艦を引き寄せる"},
    {"英国の船団を襲い", "護衛艦を引き寄せる"},   {"甲標的で港に入り", "停泊する艦を襲う"},
    {"甲標的で港に入り", "停泊する艦を襲う"}};

void PaintWay(CCanvas& canvas, int nMission, bool bBack) {
  const CColor color = bBack ? CColor(0x9DB7C9) : kBrassLight;
  std::vector<CPoint2> line;
  for (const CPoint& p : GetMissionWay(nMission, bBack)) line.push_back({p.x + 0.5, p.y + 0.5});
  // The dark line goes first, as a rim for the thin coloured one; the other order would bury the
  // colour.
  canvas.Lines(line, CColor(0, 0, 0, 0.35), 3);
  canvas.Lines(line, color.Alpha(0.55), 1);
  for (int i = 0; i < kSpecialMissions[nMission].nLegs; ++i) {
    const CPoint at = GetMissionPoint(nMission, bBack, i);
    canvas.Disc({at.x + 0.5, at.y + 0.5}, 3, CColor(0x07131F)), canvas.Disc({at.x + 0.5, at.y + 0.5}, 2, color);
  }
}

// Those at work lie beside the box, in waters that four corners mark.
void PaintGoal(CCanvas& canvas, int nMission) {
  // Slots count from 0, hence the minus 1. With room for three, the last slot lies 42 to the right
  // of the first.
  const CPoint last = GetMissionSlot(nMission, kSpecialMissions[nMission].nMostSquadrons - 1);
  const CPoint first = GetMissionSlot(nMission, 0);
  const CRect frame{first.x - 3, first.y - 3, last.x + kSquadronIconSize.cx + 3, last.y + kSquadronIconSize.cy + 3};
  constexpr int kCorner = 5;
  canvas.Fill(frame, CColor(1, 1, 1, 0.09));
  for (const bool bRight : {false, true})
    for (const bool bLow : {false, true}) {
      // Right and bottom lie one past the frame, so its last pixel is at minus 1. Marks on those
      // sides run back from there: 5 long, they start 4 before it.
      const CPoint at{bRight ? frame.right - 1 : frame.left, bLow ? frame.bottom - 1 : frame.top};
      canvas.Fill(CRect::At(bRight ? at.x - kCorner + 1 : at.x, at.y, kCorner, 1), kBrassLight);
      canvas.Fill(CRect::At(at.x, bLow ? at.y - kCorner + 1 : at.y, 1, kCorner), kBrassLight);
    }
}

void PaintMission(CCanvas& canvas, int nMission) {
  const CRect& box = kMissionPlaces[nMission].box;
  ChartBox(canvas, box, ReadOffMapName(kFirstMissionArea + nMission));
  for (int i = 0; i < 2; ++i)
    canvas.Text(CRect::At(box.left + 2, box.top + 23 + 15 * i, box.Width() - 4, 15), kPurposes[nMission][i], kIvory, 11,
                EAlign::kCenter);
  constexpr const char* kTitles[] = {"往路", "任務", "復路"};
  for (int i = 0; i < 3; ++i) {
    const CRect cell = MissionCount(nMission, i);
    Label(canvas, {cell.left - 2, cell.top - 18, cell.right + 2, cell.top - 2}, kTitles[i], EAlign::kCenter, 12);
    Cell(canvas, cell);
  }
}

}  // namespace

PAINT("Subope2.bmp", 1024, 729) {
  OceanChart(canvas, "潜水艦特殊任務", kMissionMap);
  // A mission's way out is painted after its way back and lies on top where they cross. Goals and
  // boxes follow and cover the lines.
  for (int i = 0; i < kMissionCount; ++i)
    for (const bool bBack : {true, false}) PaintWay(canvas, i, bBack);
  for (int i = 0; i < kMissionCount; ++i) PaintGoal(canvas, i), PaintMission(canvas, i);
  canvas.Fill(kMissionCanal.Inflated(4), CColor(0x0A1B2E, 0.88));
  Cell(canvas, kMissionCanal);
}
