// The map at five times the main map's scale. The player draws it along with the mouse.
#pragma once

#include <vector>

#include "frame/frame_services.h"
#include "map/map_view.h"

class CArmy;

class CLargeMapView : public CMapView {
 public:
  CLargeMapView() : CMapView(kLargeMap) {}

  CRect GetPart() const;  // of the map, that it shows
  void CenterOn(CPoint pt);
  void MoveCursorTo(CPoint pt) override;

  void OnInitialUpdate() override;
  void OnDestroy() override { InvalidateMaps(); }  // the main map no longer outlines the part
  void OnPaint(CCanvas& canvas) override;
  void OnScroll(EBar bar, int nPos) override;
  bool OnMouseWheel(int nDelta, const CMousePoint& point) override;
  void OnLButtonDown(const CMousePoint& point) override;
  void OnLButtonDblClk(const CMousePoint& point) override { OnLButtonDown(point); }
  void OnMouseMove(const CMousePoint& point) override;
  void OnLButtonUp(const CMousePoint& point) override;
  void OnCaptureLost() override { m_bPressed = false; }
  bool OnCommand(int nCommand) override;
  bool OnUpdateCommand(CCommandState& state) override;

 private:
  void OnEscape() override;
  void AddToMenu(CMenu& menu) override;
  void ScrollBy(CPoint by);

  bool m_bPressed = false;
  CPoint m_ptPress;  // a click ends where it began, a drag doesn't
  CPoint m_ptDrag;
  std::vector<CRef<CArmy>> m_aMenuArmies;  // that the pop-up menu offers
};
