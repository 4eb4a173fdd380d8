// What the two maps have in common: clicks, the pop-up menu, and how places of the map lie on them.
#pragma once

#include <span>

#include "map/map_layers.h"
#include "map/map_marks.h"
#include "platform/view.h"

class CKavrelDoc;
class CMenu;

class CMapView : public CScrollView {
 public:
  explicit CMapView(EMap map) : m_marks(map) {}

  // All points are places of the map.
  CPoint MapToClient(CPoint pt) const;
  CPoint ClientToMap(CPoint at) const;
  bool IsInView(CPoint pt) const { return GetClientRect().Contains(MapToClient(pt)); }
  virtual void MoveCursorTo(CPoint pt);

  // After bases or the chosen layers have changed.
  virtual void RebuildMapImage() { Invalidate(); }

  void OnMouseMove(const CMousePoint& point) override;
  void OnSetFocus() override;
  bool OnKeyDown(const CKeyPress& key) override;
  bool OnContextMenu(CPoint screen) override;
  bool OnCommand(int nCommand) override;
  bool OnUpdateCommand(CCommandState& state) override;

 protected:
  CKavrelDoc& Doc() const;
  // Each only draws on it; in their order.
  void DrawLayers(CCanvas& canvas, std::span<const CMapLayer> aLayers) const;
  void MoveCursorBy(CPoint by);  // pixels; the map follows
  virtual void OnEscape() = 0;   // nothing lies over the map
  virtual void AddToMenu(CMenu&) {}

  CMapMarks m_marks;
  CPoint m_ptMenu;  // of the last right click
};
