#include "map/map_input.h"

#include "data/world/base.h"
#include "data/world/marker.h"
#include "doc/kavrel_doc.h"
#include "doc/map_data.h"
#include "doc/map_queries.h"
#include "doc/work/air_mission_work.h"
#include "doc/work/land_operation_work.h"
#include "doc/work/map_window_work.h"
#include "doc/work/plot_work.h"
#include "doc/work/transport_work.h"
#include "frame/frame_services.h"
#include "platform/trace.h"
#include "ui/question.h"

namespace {

void TellLocked(const char* pszText) {
  if (CheckFlags[CF_CLICK_LOCK_MESSAGE]) Tell(pszText);
}

void AddPlotPoint(CPlotWork& work, CPoint pt) {
  work.m_PlottedRute.AddPoint(pt);
  work.m_ptLastPlotted = work.m_ptPlotCursor = pt;
}

// A saved route may end at the edge of the map, which is hard to hit with the mouse.
CPoint SnapToEdge(const CMapClick& click) {
  if (click.bControl && click.bShift) return {0, click.at.y};
  if (click.bControl) return {kMapSize.cx - 1, click.at.y};
  if (click.bShift) return {click.at.x, kMapSize.cy - 1};
  return click.at;
}

// A harbour lies on the coast. Who clicks on one sends the fleet to the water off it.
CPoint SnapToWater(CKavrelDoc& doc, CPoint at) {
  if (!IsLand(doc, at)) return at;
  const CBase* pPort = nullptr;
  for (const CBase* p : doc.GetBaseArray().GetBasesNear(at))
    if (p->m_nPortSize != kNoPort && p->m_ptPortOutside.IsSet() &&
        (!pPort || PointDistance(p->m_ptPos, at) < PointDistance(pPort->m_ptPos, at)))
      pPort = p;
  return pPort ? pPort->m_ptPortOutside : at;
}

// These answer whether the commands for the new point are to be offered.
bool PlotSavedRute(CKavrelDoc& doc, const CMapClick& click) {
  CPlotWork& work = *doc.Work().m_pPlot;
  const CPoint pt = SnapToWater(doc, SnapToEdge(click));
  if (work.m_ptLastPlotted.IsSet() && !IsLineFreeOfLand(doc, work.m_ptLastPlotted, pt)) {
    Tell("陸地を通過しています");
    return false;
  }
  AddPlotPoint(work, pt);
  InvalidateMaps();
  return work.m_PlottedRute.GetPointCount() > 1;
}

bool PlotVoyage(CKavrelDoc& doc, CPoint pt) {
  CPlotWork& work = *doc.Work().m_pPlot;
  const CPoint last = work.m_ptLastPlotted;
  work.m_nPlotError = kPlotGood;
  if (work.m_nPlotRange != kNoRange && PointDistance(last, pt) * kKmPerMapUnit > work.m_nPlotRange)
    work.m_nPlotError = kOutOfRange;
  if (!IsLineFreeOfLand(doc, last, pt)) work.m_nPlotError = kCrossesLand;
  const std::vector<CPoint>& aPoints = work.m_PlottedRute.m_aPoints;
  if (!aPoints.empty() && aPoints.back() == pt) return false;
  AddPlotPoint(work, pt);
  RecalcPlotRanges(doc);
  InvalidateMaps();
  return true;
}

void MoveMarker(CKavrelDoc& doc, const CMapClick& click) {
  const int nMarker = click.bControl && click.bShift ? 2 : click.bControl ? 0 : 1;
  if (CMarker* pMarker = doc.GetMarker(nMarker)) pMarker->m_ptPos = click.at;
  InvalidateMaps();
}

// An order waits for a place: a click is a click, whatever keys are held.
bool IsPlaceAwaited(const CWorkState& work) {
  return work.m_pAirMission->m_bShowAirRange || work.m_pTransport->m_pArmyMoveSource ||
         work.m_pTransport->m_pRailMoveSource;
}

}  // namespace

void RecalcPlotRanges(CKavrelDoc& doc) {
  CPlotWork& work = *doc.Work().m_pPlot;
  const int nLength = work.m_PlottedRute.GetLengthKm();
  if (work.m_nPlotRange != kNoRange) work.m_nPlotRange = work.m_nFullPlotRange - nLength;
  if (work.m_nPlotFuelRange != kNoRange) work.m_nPlotFuelRange = work.m_nFullPlotFuelRange - nLength;
}

void ClickMap(CKavrelDoc& doc, const CMapClick& click) {
  const CMapWindowWork& windows = *doc.Work().m_pMapWindows;
  CPlotWork& work = *doc.Work().m_pPlot;
  if (work.m_bPlotting) work.m_ptPlotClick = click.at;
  if (windows.m_bClickLocked) return TellLocked("ノーマルモード：クリックロック");
  // While the Allies move, the player may still have to choose where to retreat.
  if (windows.m_bMapLocked && !doc.Work().m_pLandOperation->m_bRetreatPending) return;
  if (work.m_bPlotting) {
    if (work.m_bPlotClickLocked) return TellLocked("プロットモード：クリックロック");
    const bool bOffer =
        work.m_nPlotKind == kPlotRuteEdit ? PlotSavedRute(doc, click) : PlotVoyage(doc, SnapToWater(doc, click.at));
    if (bOffer) OnMapClick(work.m_ptLastPlotted);
  } else if ((click.bControl || click.bShift) && !IsPlaceAwaited(doc.Work())) {
    MoveMarker(doc, click);
  } else {
    OnMapClick(click.at);
  }
}

void MoveOnMap(CKavrelDoc& doc, CPoint at) {
  CPlotWork& work = *doc.Work().m_pPlot;
  if (!work.m_bPlotting || work.m_bPlotClickLocked || work.m_ptPlotCursor == at) return;
  work.m_ptPlotCursor = at;
  RedrawMaps();
}

bool UndoPlotPoint(CKavrelDoc& doc) {
  CPlotWork& work = *doc.Work().m_pPlot;
  CRute& rute = work.m_PlottedRute;
  const bool bEditing = work.m_nPlotKind == kPlotRuteEdit;
  if (rute.GetPointCount() < (bEditing ? 1 : 2)) return false;  // a voyage keeps its start
  rute.RemovePoint(rute.GetPointCount() - 1);
  work.m_ptLastPlotted = rute.m_aPoints.empty() ? kUnsetPoint : rute.m_aPoints.back();
  if (!bEditing) RecalcPlotRanges(doc);
  InvalidateMaps();
  return !rute.m_aPoints.empty();
}
