// The types of a series side by side: the one that the others were developed from, and below it these.
#pragma once

#include "data/forces/air_array.h"
#include "platform/controls/scroll_bar.h"
#include "ui/sheet_view.h"

class CAirLineView : public CSheetView {
 public:
  explicit CAirLineView(CAir& air);

  void Refresh() override;
  void OnInitialUpdate() override;
  bool OnKeyDown(const CKeyPress& key) override;
  bool OnMouseWheel(int nDelta, const CMousePoint& point) override;
  void OnLButtonDblClk(const CMousePoint& point) override;
  void OnNotice(int, ENotice) override { Invalidate(); }
  intptr_t OnStep(CStep& step) override;
  CActionMenu GetMenuAt(CPoint at) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  CAir* GetTypeAt(CPoint at) const;
  void ScrollBy(int nRows);

  CRef<CAir> m_pAir;  // any one of the series
  CAirArray m_members;
  CScrollBar m_scroll;
  CWheel m_wheel;
};
