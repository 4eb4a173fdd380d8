/*
 * Keeps the selected point and the line of its remaining way in the map display's work data.
 * TellAt selects a place while a message is shown.
 */
#include "doc/map_selection.h"

#include "data/forces/force.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "doc/work/map_display_work.h"
#include "doc/work/plot_work.h"
#include "doc/work/voyage_work.h"
#include "platform/trace.h"
#include "ui/question.h"

CBasePoint* GetSelectedPoint(CKavrelDoc& doc) { return doc.Work().m_pMapDisplay->m_pSelectedPoint; }

static bool ShowsWay(const CForce& force) {
  if (force.m_ruteMove.m_aPoints.empty()) return false;
  const int nMode = force.m_nVoyageMode;
  // Japanese forces show a set route freely; those of others need CF_DATA_FREE.
  if (nMode == kVoyageRute || nMode == kVoyagePlotted) return force.IsJapanese() || CheckFlags[CF_DATA_FREE];
  if (force.IsJapanese() || !CheckFlags[CF_DATA_FREE]) return false;
  return nMode >= kVoyageLandingOut;  // those of the Allies
}

void SelectPoint(CKavrelDoc& doc, CBasePoint* pPoint) {
  CMapDisplayWork& work = *doc.Work().m_pMapDisplay;
  work.m_pSelectedPoint = pPoint;
  // Dropped before the early returns, or the way of the force selected before would remain.
  work.m_pRouteLine.reset();
  // The new force and the one whose route is being plotted are selected without a line.
  if (!pPoint || !pPoint->IsForce() || pPoint == doc.Work().m_pVoyage->m_pNewForce.get() ||
      pPoint == doc.Work().m_pPlot->m_pRoutePlotForce.get())
    return;
  CForce& force = *pPoint->AsForce();
  if (!ShowsWay(force)) return;
  work.m_pRouteLine = std::make_unique<CRute>();
  force.GetRemainingRute(*work.m_pRouteLine);
}

void TellAt(CKavrelDoc& doc, CStage& stage, CBasePoint& place, const std::string& strText, const std::string& strTitle,
            int nCloseAfterMs) {
  SelectPoint(doc, &place);
  stage.Refresh();
  Ask({.strText = strText, .strTitle = strTitle, .nCloseAfterMs = nCloseAfterMs});
  // Nothing is selected afterwards; an earlier selection is not restored.
  SelectPoint(doc, nullptr);
  stage.Refresh();
}
