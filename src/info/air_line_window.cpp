// The types of a series side by side: the one that the others were developed from, and below it these.
#include "data/forces/air_array.h"
#include "info/air_data.h"
#include "info/air_line_layout.h"
#include "info/info_windows.h"
#include "platform/controls/scroll_bar.h"
#include "platform/desktop.h"
#include "ui/settings.h"
#include "ui/sheet_view.h"
#include "ui/steps.h"
#include "ui/symbols.h"

namespace {

// The scroll bar's id.
constexpr int kScrollId = kFirstControl;
constexpr CSpot kSpots[] = {{kCloseSheet, kAirLineClose}};

// "at" is the band's upper left corner, in the window; symbol and cells are both moved by it.
void DrawType(CCanvas& canvas, CPoint at, const CAir& air) {
  DrawSymbol(canvas, at + kAirLineSymbol.TopLeft(), "airsymbg.bmp", "airsym%d.bmp", air.m_nSmallGraphic);
  DrawCells(canvas, AirLineCells(at), GetAirLineTexts(air));
}

// m_pAir leads to the base, Refresh collects the variants, and the scroll position picks the four
// that DrawContents shows.
class CAirLineView : public CSheetView {
 public:
  explicit CAirLineView(CAir& air);

  void Refresh() override;
  void OnInitialUpdate() override;
  // The scroll bar gets the key first; what it doesn't use goes to the sheet.
  bool OnKeyDown(const CKeyPress& key) override { return m_scroll.TakeKey(key) || CSheetView::OnKeyDown(key); }
  bool OnMouseWheel(int nDelta, const CMousePoint&) override { return m_scroll.TakeWheel(nDelta); }
  // The position lives in m_scroll and is read while drawing, so a redraw is all that scrolling
  // needs.
  void OnNotice(int, ENotice) override { Invalidate(); }
  void OnStep(CStep& step) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  CRef<CAir> m_pAir;  // any one of the series
  CAirArray m_members;
  CScrollBar m_scroll;
};

}  // namespace

// An open window keeps its series: two can't be compared by opening the next.
void ShowAirLineData(CAir& air) {
  static CInfoWindow<CAirLineView> window("系列データ", AIRLINEFRAME, kAirLineSize);
  window.Open(*Desktop().GetMainWindow(), air);
}

CAirLineView::CAirLineView(CAir& air) : CSheetView("airline1.bmp", kSpots), m_pAir(&air) {}

void CAirLineView::OnInitialUpdate() {
  // Before Refresh, which sets the range of the scroll bar.
  m_scroll.Create(*this, kScrollId, kAirLineScroll);
  Refresh();
  // Asks for kStepReady, on which OnStep puts the cursor on the close button. This is left out
  // while the main window is disabled.
  if (Desktop().GetMainWindow()->IsEnabled()) Desktop().SetIdleMessage(*this, kStepReady);
}

void CAirLineView::OnStep(CStep& step) {
  if (step.nCode == kStepReady) PutCursorOn(kCloseSheet);
  return CSheetView::OnStep(step);
}

void CAirLineView::Refresh() {
  // Closes when the type is gone or has lost its base, as no series is left to compare.
  if (!m_pAir || !GetLineUpBase(*m_pAir)) return GetTopWindow()->PostClose();
  m_members = GetVariantsOfBase(*m_pAir);
  // Passes the old position on, so that a refresh doesn't send the player back to the top.
  m_scroll.SetScrollInfo({m_members.GetSize(), kAirLineBands, m_scroll.GetScrollPos()});
  Invalidate();
}

void CAirLineView::DrawContents(CCanvas& canvas) {
  const CAir* pBase = m_pAir ? GetLineUpBase(*m_pAir) : nullptr;
  if (!pBase) return;
  canvas.Text(kAirLineTitle, pBase->m_strSeries, FontGothic16, kYellow);
  DrawType(canvas, kAirLineBase, *pBase);
  for (int nBand = 0; nBand < kAirLineBands; ++nBand) {
    // Null ends the loop: with two variants the third and fourth place stay bare.
    const CAir* pAir = m_members.GetAt(m_scroll.GetScrollPos() + nBand);
    if (!pAir) break;
    // With nBand 2 the band starts at 211 + 200 = 411.
    const CPoint at{kAirLineFirst.x, kAirLineFirst.y + nBand * kAirLineBand.cy};
    // The frame and titles of the band must be copied first, as the texts go on top of them.
    canvas.Draw(GetBackground(), CRect::At(kAirLineEmptyBand.x, kAirLineEmptyBand.y, kAirLineBand.cx, kAirLineBand.cy),
                at);
    DrawType(canvas, at, *pAir);
  }
}
