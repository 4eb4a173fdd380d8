// One of the two maps while it is painted. Layers draw on it by places of the map, so that they serve both maps:
//
//   void DrawWeatherAreas(CMapDrawing& map) {
//     if (!map.IsOn(kLayerWeather)) return;
//     for (int i = 0; i < CWeather::kAreaCount; ++i) map.m_canvas.Frame(map.At(CWeather::GetAreaRect(i)), kBlue);
//   }
#pragma once

#include <vector>

#include "data/world/rute.h"
#include "doc/work/map_display_work.h"
#include "map/map_marks.h"
#include "platform/canvas.h"

class CBasePoint;
class CKavrelDoc;

inline constexpr int kMapScales[kMapCount] = {1, 5};  // pixels for a map unit

enum EArrow { kYellowArrow, kRedArrow, kCyanArrow, kGreenArrow, kMagentaArrow };

class CMapDrawing {
 public:
  // The origin is the pixel of the whole map that lies in the canvas's corner.
  CMapDrawing(CKavrelDoc& doc, const CMapMarks& marks, CCanvas& canvas, CSize view, CPoint origin = {});

  bool IsOn(EMapLayer layer) const { return m_work.m_pMapDisplay->m_aLayers[m_map][layer]; }

  // Pixels of the canvas for places and lengths of the map.
  CPoint At(CPoint pt) const { return {pt.x * m_nScale - m_origin.x, pt.y * m_nScale - m_origin.y}; }
  CRect At(const CRect& rect) const;
  int Of(int nUnits) const { return nUnits * m_nScale; }
  bool IsInView(CPoint pt) const;  // or so near to it that a symbol reaches in

  void Line(CPoint from, CPoint to, CColor color, int nWidth = 1);
  void Polyline(const std::vector<CPoint>& points, CColor color, int nWidth = 1);
  void Rute(const CRute& rute, CColor color = kWhite) { Polyline(rute.m_aPoints, color); }
  void Circle(CPoint center, int nKm, CColor color, int nWidth = 1);  // nothing when it is too small to be seen
  // Points at the place of a base, or of a fleet, also in port.
  void Arrow(const CBasePoint* pPoint, EArrow arrow);

  CKavrelDoc& m_doc;
  CWorkState& m_work;
  const CMapMarks& m_marks;
  const EMap m_map;
  const int m_nScale;
  CCanvas& m_canvas;

 private:
  CSize m_view;
  CPoint m_origin;
};
