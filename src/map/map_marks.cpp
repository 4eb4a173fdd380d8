/*
 * Loads the sheets of symbols for one map and draws single cells from them. CMapMarks fills its
 * sheets when it is built; its two Load methods read the settings afresh, so they have to run
 * again after a size or the sub mark has changed.
 */
#include "map/map_marks.h"

#include "platform/canvas.h"
#include "ui/settings.h"

// The members are references, so a write through the result changes the setting itself.
CMapSettings GetMapSettings(EMap map) {
  if (map == kMainMap) return {GIMAINMAPMARKERSIZE, GIMAINMAPFORCEMARKERSIZE, GIMAINMAPSUBMARKERID, GBLMAINMAPNAMEMAP};
  return {GILARGEMAPMARKERSIZE, GILARGEMAPFORCEMARKERSIZE, GILARGEMAPSUBMARKERID, GBLLARGEMAPNAMEMAP};
}

void CMarks::Load(const CMarkSheet& sheet) {
  m_sheet = sheet;
  m_picture = LoadPicture(sheet.file);
}

void CMarks::Draw(CCanvas& canvas, int nRow, CPoint to, int nDown) const {
  // The mask is found from the moved cell's right edge, so nDown shifts both: row 1 of mark4.bmp
  // with nDown 27 is read at 54 + 27 = 81.
  const CRect cell = m_sheet.Cell(nRow).Moved(0, nDown);
  if (m_sheet.masked)
    canvas.DrawMasked(m_picture, cell, {cell.right, cell.top}, to);
  else
    canvas.DrawKeyed(m_picture, cell, to);
}

void CMarks::DrawAround(CCanvas& canvas, int nRow, CPoint center) const {
  Draw(canvas, nRow, center - CPoint{GetSize() / 2, GetSize() / 2});
}

CMapMarks::CMapMarks(EMap map) : m_map(map) {
  LoadMarkerPictures();
  LoadSubMarkerPicture();
  m_movingForce.Load(kMovingForceMarks[map]);
  m_weather.Load(kWeatherMarks[map]);
  m_airUnits.Load(kAirUnitMarks);
  m_playerMarks = LoadPicture(kPlayerMarks[map]);
  m_arrows = LoadPicture(kPointArrows);
}

void CMapMarks::LoadMarkerPictures() {
  const CMapSettings settings = GetMapSettings(m_map);
  m_bases.Load(kBaseMarks[m_map][settings.nBaseSize]);
  m_forces.Load(kForceMarks[m_map][settings.nForceSize]);
}

void CMapMarks::LoadSubMarkerPicture() {
  const int nSubMark = GetMapSettings(m_map).nSubMark;
  if (nSubMark < 0)
    m_subMarks.Clear();
  else
    m_subMarks.Load(kSubMarks[m_map][nSubMark]);
}
