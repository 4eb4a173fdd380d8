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
  bool OnKeyDown(const CKeyPress& key) override { return m_scroll.TakeKey(key) || CSheetView::OnKeyDown(key); }
  bool OnMouseWheel(int nDelta, const CMousePoint&) override { return m_scroll.TakeWheel(nDelta); }
  void OnNotice(int, ENotice) override { Invalidate(); }
  void OnStep(CStep& step) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  CRef<CAir> m_pAir;  // any one of the series
  CAirArray m_members;
  CScrollBar m_scroll;
};
