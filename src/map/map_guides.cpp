/*
 * Opens, changes and closes the small guide windows, with one slot for each guide on each map. The
 * main map's windows lead: Show returns that one, Get looks there by default, and ShowOnLargeMap
 * copies mode, text and enabled buttons from them. A slot can still hold a window that has been
 * destroyed, which Get reports as closed.
 */
#include "map/map_guides.h"

#include "doc/frame_link.h"
#include "frame/player_order.h"
#include "map/map_guide_window.h"
#include "ui/steps.h"

CMapGuideWnd& CMapGuides::Show(CFrameWnd& mainFrame, EGuide guide, int nMode, const std::string& strText) {
  CMapGuideWnd& shown = Show(kMainMap, mainFrame, guide, nMode, strText);
  // The Allies think on the main map alone.
  if (m_pLargeMap && m_pLargeMap->IsWindow() && guide != kThinkingGuide) {
    Show(kLargeMap, *m_pLargeMap, guide, nMode, strText);
    GetOrderMapFrame()->BringToTop();  // the other map's guide stays behind it
  }
  return shown;
}

CMapGuideWnd& CMapGuides::Show(EMap map, CFrameWnd& frame, EGuide guide, int nMode, const std::string& strText) {
  // A window destroyed earlier counts as none here, and a fresh one takes over its slot.
  CMapGuideWnd* pGuide = Get(guide, map);
  const bool bNew = !pGuide;
  if (bNew) m_aGuides[map][guide] = pGuide = &CWnd::Create<CMapGuideWnd>();
  pGuide->m_strText = strText;
  if (bNew)
    pGuide->Create(frame, nMode, map == kMainMap);
  else
    pGuide->SetMode(nMode);
  return *pGuide;
}

void CMapGuides::ShowOnLargeMap(CFrameWnd& frame) {
  m_pLargeMap = &frame;
  // Ends before kThinkingGuide, which stays on the main map; this relies on its place behind the
  // other guides in EGuide.
  for (int i = 0; i < kThinkingGuide; ++i)
    if (const CMapGuideWnd* p = Get(static_cast<EGuide>(i)))
      Show(kLargeMap, frame, static_cast<EGuide>(i), p->GetMode(), p->m_strText).m_aEnabled = p->m_aEnabled;
}

void CMapGuides::CloseOnLargeMap() {
  // Cleared first, so that Show opens nothing more on a map that is going.
  m_pLargeMap = nullptr;
  for (const CRef<CMapGuideWnd>& p : m_aGuides[kLargeMap])
    if (p) p->DestroyWindow();
}

CMapGuideWnd* CMapGuides::Get(EGuide guide, EMap map) const {
  CMapGuideWnd* p = m_aGuides[map][guide].Get();
  return p && p->IsWindow() ? p : nullptr;
}

void CMapGuides::Close(EGuide guide) {
  for (const EMap map : {kMainMap, kLargeMap})
    if (CMapGuideWnd* p = Get(guide, map)) p->DestroyWindow();
}

bool CMapGuides::CancelOrder() {
  // One call cancels at most one order, and a plot goes before the others.
  if (Get(kPlotGuide)) return ::PostStep(kStepCancelPlot), true;
  for (const EGuide guide : {kAirMissionGuide, kRailMoveGuide, kArmyMoveGuide, kRailTransportGuide, kRetreatGuide})
    if (CMapGuideWnd* p = Get(guide)) return p->OnSpot(0), true;
  // Legs that have their amounts already go one by one.
  if (CMapGuideWnd* p = Get(kTransportGuide)) return p->OnSpot(p->m_aEnabled[1] ? 1 : 0), true;
  return false;
}

void CMapGuides::CloseAll() {
  for (int i = 0; i < kGuideCount; ++i) Close(static_cast<EGuide>(i));
}

void CMapGuides::Follow() {
  for (const auto& aOfMap : m_aGuides)
    for (const CRef<CMapGuideWnd>& p : aOfMap)
      if (p && p->IsWindow()) p->Place();
}
