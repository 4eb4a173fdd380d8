// The strategic map of the operations: 1024 x 660 map units, a pixel each.
#pragma once

#include "frame/screens.h"
#include "map/map_marks.h"
#include "platform/view.h"

class CKavrelDoc;
class CWeatherEditor;

class CMainMapView : public CView {
 public:
  explicit CMainMapView(const CScreenEntry& entry);
  ~CMainMapView() override;

  // The map with what changes seldom: areas, railways, bases. All else is drawn with every painting.
  void RebuildMapImage();
  void MoveCursorTo(CPoint pt);  // a place of the map

  // While it is being debugged: choices for the weather lie over the areas.
  void CreateWeatherControls();
  void DestroyWeatherControls();

  void OnInitialUpdate() override;
  void OnPaint(CCanvas& canvas) override;
  void OnLButtonDown(const CMousePoint& point) override;
  void OnLButtonDblClk(const CMousePoint& point) override { OnLButtonDown(point); }
  void OnMouseMove(const CMousePoint& point) override;
  bool OnKeyDown(const CKeyPress& key) override;
  bool OnContextMenu(CPoint screen) override;
  bool OnCommand(int nCommand) override;
  bool OnUpdateCommand(CCommandState& state) override;
  void OnNotice(int nId, ENotice notice) override;
  intptr_t OnStep(CStep& step) override;

 private:
  CKavrelDoc& Doc() const;
  void UndoPlot();

  const CScreenEntry m_entry;
  CMapMarks m_marks{kMainMap};
  CPicture m_image;
  CPoint m_ptMenu;  // of the last right click
  std::unique_ptr<CWeatherEditor> m_pWeatherEditor;
};
