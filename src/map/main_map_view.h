// The strategic map of the operations: 1024 x 660 map units, a pixel each.
#pragma once

#include "frame/screens.h"
#include "map/map_view.h"

class CWeatherEditor;

class CMainMapView : public CMapView {
 public:
  explicit CMainMapView(const CScreenEntry& entry);
  ~CMainMapView() override;

  // The map with what changes seldom: areas, railways, bases, transport routes. All else is drawn with every painting.
  void RebuildMapImage() override;

  // While it is being debugged: choices for the weather lie over the areas.
  void CreateWeatherControls();
  void DestroyWeatherControls();

  void OnInitialUpdate() override;
  void OnPaint(CCanvas& canvas) override;
  void OnLButtonDown(const CMousePoint& point) override;
  void OnLButtonDblClk(const CMousePoint& point) override { OnLButtonDown(point); }
  bool OnCommand(int nCommand) override;
  void OnNotice(int nId, ENotice notice) override;
  void OnStep(CStep& step) override;

 private:
  void OnEscape() override;
  void AddToMenu(CMenu& menu) override;

  const CScreenEntry m_entry;
  CPicture m_image;
  std::unique_ptr<CWeatherEditor> m_pWeatherEditor;
};
