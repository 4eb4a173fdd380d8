// The small window above the corner of a map that tells what a tool or an order waits for, with one to three buttons.
// Pictures, places and texts of its modes stand in map_guide_layout.h. Buttons only post steps.
#pragma once

#include <array>
#include <string>

#include "map/map_guide_layout.h"
#include "ui/calculator.h"
#include "ui/picture_window.h"

class CFrameWnd;

class CMapGuideWnd : public CPictureWnd {
 public:
  void Create(CFrameWnd& frame, int nMode, bool bMainMap);
  void SetMode(int nMode);
  int GetMode() const { return m_nMode; }
  void Place();  // after its frame has moved
  void PlaceCursorOnButton();

  std::string m_strText;                               // of the modes that don't find theirs in the document
  std::array<bool, 3> m_aEnabled{true, false, false};  // the buttons of a transport leg by leg

  void OnClose() override {}  // it goes with its tool
  void OnTimer(int nId) override;
  void DrawContents(CCanvas& canvas) override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;

 private:
  std::array<std::string, 3> GetTexts() const;
  void SetRange(int nKm);

  int m_nMode = kGuideLineStart;
  bool m_bMainMap = true;
  bool m_bBlinkPhase = true;
  CCalculatorWnd m_calculator;
};
