/*
 * Runs the measuring tool as a state machine over m_nScaleMode. A command sets the mode, a chosen
 * point goes through GivePointToScale as a posted step, and the step's handler stores it and calls
 * ShowScale, which brings the guide window and the maps in line. A line goes from kLineScale by
 * kLineScaleEnd to kLineScaleDone; a circle keeps its mode and only gains a centre.
 */
#include "map/scale_tool.h"

#include "data/world/base_point.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/work/scale_work.h"
#include "doc/work/turn_work.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "map/map_guide_window.h"
#include "map/map_guides.h"
#include "ui/steps.h"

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
  // If either point is missing, m_nMeasuredKm keeps its former value.
  if (work.m_pScaleStart && pPoint) work.m_nMeasuredKm = GetPointDistance(*work.m_pScaleStart, *pPoint) * kKmPerMapUnit;
}

}  // namespace

bool StopScale(CKavrelDoc& doc) {
  if (doc.Work().m_pScale->m_nScaleMode == kNoScale) return false;
  PostStep(kStepScaleOff);
  return true;
}

void GivePointToScale(CKavrelDoc& doc, CBasePoint& point) {
  switch (doc.Work().m_pScale->m_nScaleMode) {
    case kNoScale:
      return;
    case kLineScale:
      return PostStep(kStepScaleStart, &point);
    case kFixedCircle:
    case kVariableCircle:
      return PostStep(kStepScaleCentre, &point);
    // This takes kLineScaleDone as well, so a further click after measuring moves the end while
    // the start stays: A, B, then C measures A to C.
    default:
      return PostStep(kStepScaleEnd, &point);
  }
}

// ---- its steps

namespace {

void ShowScale(CMainFrame& frame) {
  const CScaleWork& work = *ActiveDoc().Work().m_pScale;
  if (work.m_nScaleMode == kNoScale) {
    CloseCommandWnd();
    frame.m_guides.Close(kScaleGuide);
  } else {
    frame.m_guides.Show(frame, kScaleGuide, GetGuideMode(work));
  }
  InvalidateMaps();
}

void StopMeasuring(CMainFrame& frame, CStep&) {
  EndScale(*ActiveDoc().Work().m_pScale);
  ShowScale(frame);
}

void MeasureAnew(CMainFrame& frame, CStep&) {
  // EndScale sets the mode to kNoScale when it clears the points, so kLineScale has to be set
  // after it.
  EndScale(*ActiveDoc().Work().m_pScale);
  ActiveDoc().Work().m_pScale->m_nScaleMode = kLineScale;
  CloseCommandWnd();
  ShowScale(frame);
}

void TakeStart(CMainFrame& frame, CStep& step) {
  CScaleWork& work = *ActiveDoc().Work().m_pScale;
  work.m_pScaleStart = GetStepPoint(step);
  work.m_nScaleMode = kLineScaleEnd;
  ShowScale(frame);
}

void TakeEnd(CMainFrame& frame, CStep& step) {
  SetLineEnd(*ActiveDoc().Work().m_pScale, GetStepPoint(step));
  ShowScale(frame);
}

void TakeCentre(CMainFrame& frame, CStep& step) {
  CBasePoint* pPoint = GetStepPoint(step);
  // The mode stays as it is, so another chosen point moves the circle.
  ActiveDoc().Work().m_pScale->m_pScaleCentre = pPoint;
  if (pPoint) PutCursorOn(*pPoint);
  ShowScale(frame);
}

constexpr CFrameStep kSteps[] = {
    {kStepScaleOff, StopMeasuring}, {kStepScaleAnew, MeasureAnew},
    {kStepScaleStart, TakeStart},   {kStepScaleEnd, TakeEnd},
    {kStepScaleCentre, TakeCentre}, {kStepScaleRefresh, [](CMainFrame& frame, CStep&) { ShowScale(frame); }, kAtOnce},
};

template <EScaleMode kMode>
void Measure(CMainFrame& frame) {
  CScaleWork& work = *ActiveDoc().Work().m_pScale;
  // The mode must be set before GetGuideMode reads it. No points are cleared here: CanMeasure
  // demands kNoScale, and EndScale nulls them when it sets that mode.
  work.m_nScaleMode = kMode;
  frame.m_guides.Show(frame, kScaleGuide, GetGuideMode(work));
  CloseCommandWnd();
}

bool CanMeasure(CMainFrame&) {
  CKavrelDoc& doc = ActiveDoc();
  const int nPhase = doc.GetSinarioHeader().m_nPhase;
  // Both ends of the phase range count. A measurement under way has to be ended before another
  // command can start one.
  return nPhase >= kPhasePatrol && nPhase <= kPhaseMaintenance && !doc.Work().m_pTurn->m_bCommandMode &&
         doc.Work().m_pScale->m_nScaleMode == kNoScale;
}

constexpr CFrameCommand kCommands[] = {
    {kCmdLineScale, Measure<kLineScale>, CanMeasure},
    {kCmdFixedCircle, Measure<kFixedCircle>, CanMeasure},
    {kCmdVariableCircle, Measure<kVariableCircle>, CanMeasure},
};

}  // namespace

constinit const std::span<const CFrameStep> ScaleSteps = kSteps;
constinit const std::span<const CFrameCommand> ScaleCommands = kCommands;
