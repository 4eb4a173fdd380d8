/*
 * Shows two modal picture dialogs: the yearly climate of a zone that the player picks on a small
 * map, and the weather now in each area that has a place on the map. In the first, mouse moves set
 * the hovered zone and a click copies it to the selected one; DrawContents reads both on the
 * repaint that follows. Negative means no zone in either field. The weather command runs the
 * climate dialog first and opens the other only after it has been closed.
 */
#include "info/weather_dialogs.h"

#include "data/world/base_texts.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/map_data.h"
#include "frame/commands.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "info/place_list_dialog.h"
#include "info/weather_layout.h"
#include "map/map_marks_layout.h"
#include "platform/text.h"

namespace {
constexpr CSpot kClimateSpots[] = {{kCancel, kClimateClose}};
constexpr CSpot kWeatherSpots[] = {{kOk, kWeatherOk}};
}  // namespace

// ---- the climate

CWeatherDataDlg::CWeatherDataDlg(CWnd* pParent)
    : CPictureDialog(pParent, "気候", "wethdat1.bmp", kClimateSize, kClimateSpots) {}

void CWeatherDataDlg::PointAt(int nZone) {
  // Mouse moves come far more often than the zone changes, so only a change repaints.
  if (std::exchange(m_nHoverZone, nZone) != nZone) Invalidate();
}

void CWeatherDataDlg::OnMouseMove(const CMousePoint& point) {
  const CRect& map = kClimateMap;
  // From pixels of the small map to map units, multiplying before dividing so that whole numbers
  // lose little. The small map is 293 - 15 = 278 wide: the pixel x = 154 is 139 in, which gives
  // half of kMapSize.cx.
  const CPoint at{(point.at.x - map.left) * kMapSize.cx / map.Width(),
                  (point.at.y - map.top) * kMapSize.cy / map.Height()};
  // Outside the small map the converted point means nothing, and it is not looked up.
  PointAt(map.Contains(point.at) ? CWeather::GetZoneAt(at) : -1);
  CPictureDialog::OnMouseMove(point);
}

void CWeatherDataDlg::OnMouseLeave() {
  // No move arrives once the mouse is outside, so without this the last zone would stay lit.
  PointAt(-1);
  CPictureDialog::OnMouseLeave();
}

void CWeatherDataDlg::OnLButtonDown(const CMousePoint& point) {
  // With no zone under the mouse the click belongs to the base class, which was given the close
  // button as a spot.
  if (m_nHoverZone < 0) return CPictureDialog::OnLButtonDown(point);
  m_nSelectedZone = m_nHoverZone;
  Invalidate();
}

void CWeatherDataDlg::DrawContents(CCanvas& canvas) {
  constexpr CColor kThisMonth(128, 0, 0);
  CKavrelDoc& doc = ActiveDoc();
  const CDays today(doc.GetSinarioHeader().m_nDate);
  const int nZone = m_nSelectedZone;
  canvas.Text(kClimateDate, today.Format(), FontGothic14, kWhite, kCenter);
  if (nZone < 0)
    canvas.Text(kClimateZone, "左のマップをクリックしてください");
  else
    canvas.Text(kClimateZone, ClimateZoneNames[nZone], FontGothic16Bold, kWhite, kCenter);
  for (int nMonth = 0; nMonth < 12; ++nMonth) {
    // Filled before the figures are written, or it would cover them. The month of the date counts
    // from 1, the columns from 0. This month is marked even while no zone is selected.
    if (nMonth == today.m_nMonth - 1)
      for (int i = 0; i < kClimateRowCount; ++i) canvas.Fill(ClimateCell(i, nMonth), kThisMonth);
    if (nZone < 0) continue;
    const int aRates[] = {CWeather::GetFogChance(nZone, nMonth), CWeather::GetStrongWindChance(nZone, nMonth),
                          CWeather::GetGoodRate(nZone, nMonth), CWeather::GetBadRate(nZone, nMonth)};
    // The four rates take rows 0 to 3 and leave nRow at 4, the last of the kClimateRowCount rows,
    // for the temperature.
    int nRow = 0;
    for (const int nRate : aRates)
      canvas.Text(ClimateCell(nRow++, nMonth), Format("%2d%%", nRate), FontGothic14, kWhite, kCenter);
    canvas.Text(ClimateCell(nRow, nMonth), TemperatureNames[CWeather::GetZoneClimate(nZone, nMonth)], FontGothic14,
                kWhite, kCenter);
  }

  const auto& aOutlines = doc.MapData().m_aClimateOutline;
  // The outlines are kept with the document's map data and built when first needed. The first
  // zone's outline stands for them all: while it has no segments, nothing is taken as built.
  if (aOutlines[0].GetSegments().empty()) BuildClimateZoneOutlines(doc);
  const auto draw = [&](int i, CColor color) {
    for (const CLineFrameArray::CSegment& segment : aOutlines[i].GetSegments())
      canvas.Line(PlaceOnSmallMap(kClimateMap, segment.start), PlaceOnSmallMap(kClimateMap, segment.end), color);
  };
  // Neighbouring zones share borders, so the order decides their colour: yellow for the selected
  // zone covers red, and white for the hovered one covers both.
  for (size_t i = 0; i < aOutlines.size(); ++i) draw(static_cast<int>(i), kRed);
  if (nZone >= 0) draw(nZone, kYellow);
  if (m_nHoverZone >= 0) draw(m_nHoverZone, kWhite);
}

// ---- the weather now

CWeatherInfoDlg::CWeatherInfoDlg(CWnd* pParent)
    : CPictureDialog(pParent, "天候情報", "WETHINFO1.bmp", kWeatherSize, kWeatherSpots),
      m_icons(LoadPicture(kWeatherMarks[0].file)) {}

void CWeatherInfoDlg::DrawContents(CCanvas& canvas) {
  const CWeather& weather = ActiveDoc().GetWeather();
  const CMarkSheet& icons = kWeatherMarks[0];
  for (int i = 0; i < CWeather::kAreaCount; ++i) {
    const CRect area = CWeather::GetAreaRect(i);
    // Some numbers may have no area on the map. They are skipped, not closed up, because i is also
    // the index into m_aStates.
    if (area.IsEmpty()) continue;
    const CPoint at = PlaceOnSmallMap(kWeatherMap, RectCenter(area)) - CPoint{icons.size / 2, icons.size / 2};
    // The state of an area is itself the row of its icon in the sheet.
    const int nRow = weather.m_aStates[i];
    canvas.DrawMasked(m_icons, icons.Cell(nRow), icons.Mask(nRow).TopLeft(), at);
  }
  canvas.Text(kWeatherReport,
              weather.m_nTyphoonArea < 0 ? " 現在台風はなし" : Format(" 現在台風%d号発生中", weather.m_nTyphoonNumber));
}

// On the main map the weather can be seen by itself.
namespace {
void TellWeather(CMainFrame& frame) {
  CWeatherDataDlg(&frame).DoModal();
  if (!frame.IsShowing(kScreenMainMap)) CWeatherInfoDlg(&frame).DoModal();
}
constexpr CFrameCommand kCommands[] = {{kCmdWeather, TellWeather}};
}  // namespace

// Constant initialisation makes the span ready before any initialiser that runs at start-up could
// read it.
constinit const std::span<const CFrameCommand> WeatherCommands = kCommands;
