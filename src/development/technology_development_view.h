// "DEVELOP1.bmp": the screen of the phase in which science is developed.
#pragma once

#include "development/development_view.h"
#include "development/technology_development.h"

// Lets the general development screen show science, adding one spot and a popup with explanations.
// The spots and the drawing rest on the state in m_development, which the screen owns.
class CTechnologyDevelopmentView : public CDevelopmentView {
 public:
  explicit CTechnologyDevelopmentView(const CScreenEntry& entry);

  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;
  // With a popup open, a right click just closes it; the base class sees the click only otherwise.
  bool OnContextMenu(CPoint screen) override { return DismissPopup() || CDevelopmentView::OnContextMenu(screen); }

 private:
  // It lies just below kFirstSymbol and so can't be taken for a line.
  static constexpr int kPreferNone = kOwnSpot;

  bool SelectsFirst() const override { return true; }
  void Command(int nLine) override;
  void DrawSymbolOf(CCanvas& canvas, CPoint at, int nLine) const override;
  CActionMenu GetMenu(int nLine, int i) override;
  std::vector<const char*> GetNotes() const override;

  CTechnologyDevelopment m_development;
};
