#include "map/map_input.h"

#include "data/world/marker.h"
#include "doc/kavrel_doc.h"
#include "doc/map_data.h"
#include "doc/work/air_mission_work.h"
#include "doc/work/land_operation_work.h"
#include "doc/work/map_window_work.h"
#include "doc/work/plot_work.h"
#include "doc/work/transport_work.h"
#include "frame/frame_services.h"
#include "map/points_near.h"
#include "orders/fleet/plot_leg.h"
#include "platform/trace.h"
#include "ui/question.h"

namespace {

void TellLocked(const char* pszText) {
  if (CheckFlags[CF_CLICK_LOCK_MESSAGE]) Tell(pszText);
}

// A saved route may end at the edge of the map, which is hard to hit with the mouse.
CPoint SnapToEdge(const CMapClick& click) {
  if (click.bControl && click.bShift) return {0, click.at.y};
  if (click.bControl) return {kMapSize.cx - 1, click.at.y};
  if (click.bShift) return {click.at.x, kMapSize.cy - 1};
  return click.at;
}

// Who clicks on an enemy's mark wants to meet him, wherever the mark is drawn. A saved route will be sailed when he has
// gone, and the fleet that already lies where he is has to move to meet him.
CPoint SnapToEnemy(CKavrelDoc& doc, CPoint at) {
  const CPlotWork& work = *doc.Work().m_pPlot;
  if (work.m_nPlotKind != kPlotOperation && work.m_nPlotKind != kPlotPath) return at;
  const CBasePoint* const pEnemy = FindClickedEnemy(doc, at);
  return pEnemy && pEnemy->m_ptPos != work.m_ptLastPlotted ? pEnemy->m_ptPos : at;
}

// These answer whether there is a new point, about which the command window asks.
bool PlotSavedRute(CKavrelDoc& doc, const CMapClick& click) {
  if (!PlotSavedLeg(doc, SnapToEdge(click))) {
    Tell("陸地を通過しています");
    return false;
  }
  InvalidateMaps();
  return doc.Work().m_pPlot->m_PlottedRute.GetPointCount() > 1;
}

bool PlotVoyage(CKavrelDoc& doc, CPoint at) {
  if (!PlotVoyageLeg(doc, SnapToEnemy(doc, at))) return false;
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

// Where the men of a lost base go is chosen in the middle of a battle.
bool IsMapLocked(CKavrelDoc& doc) {
  return doc.Work().m_pMapWindows->m_bMapLocked && !doc.Work().m_pLandOperation->m_pLostBase;
}

void ClickMap(CKavrelDoc& doc, const CMapClick& click) {
  const CPlotWork& work = *doc.Work().m_pPlot;
  if (doc.Work().m_pMapWindows->m_bClickLocked) return TellLocked("ノーマルモード：クリックロック");
  if (IsMapLocked(doc)) return;
  if (work.m_bPlotting) {
    if (work.m_bPlotClickLocked) return TellLocked("プロットモード：クリックロック");
    const bool bNew = work.m_nPlotKind == kPlotRuteEdit ? PlotSavedRute(doc, click) : PlotVoyage(doc, click.at);
    if (bNew) OnMapClick(work.m_ptLastPlotted);
  } else if ((click.bControl || click.bShift) && !IsPlaceAwaited(doc.Work())) {
    MoveMarker(doc, click);
  } else {
    OnMapClick(click.at);
  }
}

void MoveOnMap(CKavrelDoc& doc, CPoint at) {
  CPlotWork& work = *doc.Work().m_pPlot;
  if (!work.m_bPlotting || work.m_bPlotClickLocked) return;
  at = SnapToEnemy(doc, at);
  if (work.m_ptPlotCursor == at) return;
  work.m_ptPlotCursor = at;
  RedrawMaps();
}
