// The weather over the whole map, and what each climate zone's year is like.
#pragma once

#include "ui/picture_window.h"

class CWeatherDataDlg : public CPictureDialog {
 public:
  explicit CWeatherDataDlg(CWnd* pParent);

  void OnFirstIdle() override { PutCursorOn(kCancel); }
  void OnMouseMove(const CMousePoint& point) override;
  void OnMouseLeave() override;
  void OnLButtonDown(const CMousePoint& point) override;  // on the map: chooses the zone
  void DrawContents(CCanvas& canvas) override;

 private:
  void PointAt(int nZone);

  int m_nSelectedZone = -1;
  int m_nHoverZone = -1;
};

class CWeatherInfoDlg : public CPictureDialog {
 public:
  explicit CWeatherInfoDlg(CWnd* pParent);

  void DrawContents(CCanvas& canvas) override;

 private:
  CPicture m_icons;
};
