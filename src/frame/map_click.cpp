#include "frame/map_click.h"

#include "doc/kavrel_doc.h"
#include "doc/map_queries.h"
#include "doc/map_selection.h"
#include "doc/work_state.h"
#include "frame/frame_services.h"
#include "platform/check_flags.h"

namespace {

bool IsPickingPlace(const CWorkState& work) {
  return work.m_bPickingTarget || work.m_bPickingLanding || work.m_pBaseTargetPick || work.m_pFleetTargetPick ||
         work.m_pArmyMoveSource || work.m_bRetreatPending;
}

}  // namespace

CBasePointArray GatherUnitsAt(CKavrelDoc& doc, CPoint at) {
  const CWorkState& work = doc.Work();
  const bool bSeesAll = CheckFlags[CF_DATA_FREE];
  const int nSide = bSeesAll ? kAnySide : kSideJapan;
  const CBasePointArray bases = FindBasesNear(doc, at);
  CBasePointArray units = bases;
  if (work.m_nScaleMode != kNoScale) units.Append(FindMarkersNear(doc, at));
  if (!IsPickingPlace(work))
    for (const CBasePoint* p : bases)
      if (bSeesAll || p->IsJapanese() || p->IsUnarmed()) units.Append(GetFleetsAt(doc, *p));
  units.Append(FindFleetsNear(doc, at, nSide));
  if (!bSeesAll) units.Append(FindDetectedForcesNear(doc, at));
  for (const CBasePoint* p : bases) units.Append(GetSquadronsAt(doc, *p));
  units.Append(FindSquadronsNear(doc, at, nSide));
  return units;
}

void OnMapClick(CPoint at) {
  CKavrelDoc& doc = ActiveDoc();
  const CBasePointArray units = GatherUnitsAt(doc, at);
  if (units.IsEmpty()) CloseCommandWnd();
  // Until the command window offers the orders, the first unit is only shown.
  SelectPoint(doc, units.GetAt(0));
  InvalidateMaps();
}

void ShowCommandsFor(CBasePoint& point) {
  CKavrelDoc& doc = ActiveDoc();
  doc.Work().m_pRequestedUnit = &point;
  const CBasePoint* pPort = point.m_pLink;
  OnMapClick(pPort ? pPort->m_ptPos : point.m_ptPos);
}
