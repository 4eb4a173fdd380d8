#include "map/scale_tool.h"

#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/map_queries.h"
#include "doc/work/scale_work.h"
#include "doc/work/turn_work.h"
#include "frame/frame_services.h"
#include "frame/steps.h"
#include "map/map_guide_wnd.h"
#include "map/map_guides.h"

namespace {

int GetGuideMode(const CScaleWork& work) {
  switch (work.m_nScaleMode) {
    case kFixedCircle:
      return kGuideFixedCircle;
    case kVariableCircle:
      return kGuideVariableCircle;
    case kLineScaleDone:
      return kGuideLineDone;
    case kLineScaleEnd:
      return kGuideLineEnd;
    default:
      return kGuideLineStart;
  }
}

void EndScale(CScaleWork& work) {
  work.m_nScaleMode = kNoScale;
  work.m_pScaleStart = work.m_pScaleEnd = work.m_pScaleCentre = nullptr;
}

void SetLineEnd(CScaleWork& work, CBasePoint* pPoint) {
  work.m_pScaleEnd = pPoint;
  work.m_nScaleMode = kLineScaleDone;
  if (work.m_pScaleStart && pPoint) work.m_nMeasuredKm = GetPointDistance(*work.m_pScaleStart, *pPoint) * kKmPerMapUnit;
}

}  // namespace

bool CanStartScale(CKavrelDoc& doc) {
  const int nPhase = doc.GetSinarioHeader().m_nPhase;
  return nPhase >= kPhasePatrol && nPhase <= kPhaseMaintenance && !doc.Work().m_pTurn->m_bCommandMode &&
         doc.Work().m_pScale->m_nScaleMode == kNoScale;
}

void StartScale(CKavrelDoc& doc, CFrameWnd& frame, CMapGuides& guides, EScaleMode nMode) {
  doc.Work().m_pScale->m_nScaleMode = nMode;
  guides.Show(frame, kScaleGuide, GetGuideMode(*doc.Work().m_pScale));
  CloseCommandWnd();
}

bool StopScale(CKavrelDoc& doc) {
  if (doc.Work().m_pScale->m_nScaleMode == kNoScale) return false;
  PostStep(kStepScaleOff);
  return true;
}

void GivePointToScale(CKavrelDoc& doc, const CBasePoint& point) {
  switch (doc.Work().m_pScale->m_nScaleMode) {
    case kNoScale:
      return;
    case kLineScale:
      return PostStep(kStepScaleStart, &point);
    case kFixedCircle:
      return PostStep(kStepScaleRings, &point);
    case kVariableCircle:
      return PostStep(kStepScaleCircle, &point);
    default:
      return PostStep(kStepScaleEnd, &point);
  }
}

bool RunScaleStep(CKavrelDoc& doc, CFrameWnd& frame, CMapGuides& guides, const CStep& step) {
  CScaleWork& work = *doc.Work().m_pScale;
  auto* pPoint = reinterpret_cast<CBasePoint*>(step.nValue);
  switch (step.nCode) {
    case kStepScaleOff:
    case kStepCircleOff:
      EndScale(work);
      break;
    case kStepScaleClearBoth:
    case kStepScaleClearStart:
      EndScale(work);
      work.m_nScaleMode = kLineScale;
      CloseCommandWnd();
      break;
    case kStepScaleStart:
      work.m_pScaleStart = pPoint;
      work.m_nScaleMode = kLineScaleEnd;
      break;
    case kStepScaleEnd:
      SetLineEnd(work, pPoint);
      break;
    case kStepScaleRings:
    case kStepScaleCircle:
      work.m_pScaleCentre = pPoint;
      if (pPoint) PutCursorOn(*pPoint);
      break;
    case kStepScaleRefresh:
      break;
    default:
      return false;
  }
  if (work.m_nScaleMode == kNoScale) {
    CloseCommandWnd();
    guides.Close(kScaleGuide);
  } else {
    guides.Show(frame, kScaleGuide, GetGuideMode(work));
  }
  InvalidateMaps();
  return true;
}
