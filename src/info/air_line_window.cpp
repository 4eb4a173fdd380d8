#include "info/air_line_window.h"

#include "doc/kavrel_doc.h"
#include "info/air_data.h"
#include "info/air_line_layout.h"
#include "info/info_windows.h"
#include "platform/desktop.h"
#include "ui/settings.h"
#include "ui/steps.h"
#include "ui/symbols.h"

namespace {

constexpr int kScrollId = kFirstControl;
constexpr CSpot kSpots[] = {{kCloseSheet, kAirLineClose}};

void DrawType(CCanvas& canvas, CPoint at, const CAir& air) {
  DrawSymbol(canvas, at + kAirLineSymbol.TopLeft(), "airsymbg.bmp", "airsym%d.bmp", air.m_nSmallGraphic);
  DrawCells(canvas, AirLineCells(at), GetAirLineTexts(air));
}

CPoint GetBandPlace(int nBand) { return {kAirLineFirst.x, kAirLineFirst.y + nBand * kAirLineBand.cy}; }

}  // namespace

// An open window keeps its series: two can't be compared by opening the next.
void ShowAirLineData(CAir& air) {
  static CInfoWindow<CAirLineView> window("系列データ", AIRLINEFRAME, kAirLineSize);
  window.Open(*Desktop().GetMainWindow(), &ActiveDoc(), air);
}

CAirLineView::CAirLineView(CAir& air) : CSheetView("airline1.bmp", kSpots), m_pAir(&air) {}

void CAirLineView::OnInitialUpdate() {
  m_scroll.Create(*this, kScrollId, kAirLineScroll);
  Refresh();
  if (Desktop().GetMainWindow()->IsEnabled()) Desktop().SetIdleMessage(*this, kStepReady);
}

void CAirLineView::OnStep(CStep& step) {
  if (step.nCode == kStepReady) PutCursorOn(kCloseSheet);
  return CSheetView::OnStep(step);
}

void CAirLineView::Refresh() {
  if (!m_pAir || !GetLineUpBase(*m_pAir)) return GetTopWindow()->PostClose();
  m_members = GetVariantsOfBase(*m_pAir);
  m_scroll.SetScrollInfo({m_members.GetSize(), kAirLineBands, m_scroll.GetScrollPos()});
  Invalidate();
}

// ---- the bands

CAir* CAirLineView::GetTypeAt(CPoint at) const {
  const auto isIn = [at](CPoint band) {
    return CRect::At(band.x, band.y, kAirLineBand.cx, kAirLineBand.cy).Contains(at);
  };
  if (m_pAir && isIn(kAirLineBase)) return GetLineUpBase(*m_pAir);
  for (int nBand = 0; nBand < kAirLineBands; ++nBand)
    if (isIn(GetBandPlace(nBand))) return m_members.GetAt(m_scroll.GetScrollPos() + nBand);
  return nullptr;
}

void CAirLineView::OnLButtonDblClk(const CMousePoint& point) {
  if (CAir* pAir = GetTypeAt(point.at)) return ShowAirData(*pAir);
  CSheetView::OnLButtonDblClk(point);
}

CActionMenu CAirLineView::GetMenuAt(CPoint at) {
  CAir* pAir = GetTypeAt(at);
  return pAir ? RecordMenu(pAir->m_strName, ShowAirData, *pAir) : CActionMenu{};
}

void CAirLineView::DrawContents(CCanvas& canvas) {
  const CAir* pBase = m_pAir ? GetLineUpBase(*m_pAir) : nullptr;
  if (!pBase) return;
  canvas.Text(kAirLineTitle, pBase->m_strSeries, FontGothic16, kYellow);
  DrawType(canvas, kAirLineBase, *pBase);
  for (int nBand = 0; nBand < kAirLineBands; ++nBand) {
    const CAir* pAir = m_members.GetAt(m_scroll.GetScrollPos() + nBand);
    if (!pAir) break;
    const CPoint at = GetBandPlace(nBand);
    canvas.Draw(GetBackground(), CRect::At(kAirLineEmptyBand.x, kAirLineEmptyBand.y, kAirLineBand.cx, kAirLineBand.cy),
                at);
    DrawType(canvas, at, *pAir);
  }
}
