#include "map/map_guides.h"

#include "map/map_guide_wnd.h"

CMapGuideWnd& CMapGuides::Show(CFrameWnd& frame, EGuide guide, int nMode, const std::string& strText) {
  CMapGuideWnd* pGuide = Get(guide);
  const bool bNew = !pGuide;
  if (bNew) m_aGuides[guide] = pGuide = &CWnd::Create<CMapGuideWnd>();
  pGuide->m_strText = strText;
  if (bNew)
    pGuide->Create(frame, nMode, m_bMainMap);
  else
    pGuide->SetMode(nMode);
  return *pGuide;
}

CMapGuideWnd* CMapGuides::Get(EGuide guide) const {
  CMapGuideWnd* p = m_aGuides[guide].Get();
  return p && p->IsWindow() ? p : nullptr;
}

void CMapGuides::Close(EGuide guide) {
  if (CMapGuideWnd* p = Get(guide)) p->DestroyWindow();
}

void CMapGuides::CloseAll() {
  for (int i = 0; i < kGuideCount; ++i) Close(static_cast<EGuide>(i));
}

void CMapGuides::Follow() {
  for (int i = 0; i < kGuideCount; ++i)
    if (CMapGuideWnd* p = Get(static_cast<EGuide>(i))) p->Place();
}
