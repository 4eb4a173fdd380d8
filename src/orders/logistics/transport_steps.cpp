// Materials over land: at once by rail, or every turn on a route that the player plots on the map.
#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/name_dialogs.h"
#include "doc/railways.h"
#include "doc/work/map_window_work.h"
#include "doc/work/transport_work.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "frame/player_order.h"
#include "map/map_guide_window.h"
#include "orders/logistics/material_move_dialog.h"
#include "orders/logistics/regular_transports.h"
#include "orders/logistics/transport_list_dialog.h"
#include "ui/data_watcher.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

CTransportWork& Work() { return *ActiveDoc().Work().m_pTransport; }
// PlotRailTransport sets the lock and EndPick lifts it.
void LockMaps(bool bLocked) { ActiveDoc().Work().m_pMapWindows->m_bMapLocked = bLocked; }

// ---- what all of them do while the player points at bases

CBase* BeginPick(CStep& step) {
  CBase* const pSource = GetStepBase(step);
  if (!pSource) return nullptr;
  CPlayerOrder().GoOnOnMap();
  // Legs left from an earlier order would count as the beginning of this one, as WaitForNextLeg
  // goes on from the last leg it finds.
  Work().m_aPlottedLegs.RemoveAll();
  return pSource;
}

// The marks of the bases on the maps tell which of them can be chosen.
void WaitForBase(CMainFrame& frame, EGuide guide, int nMode, const CBase& from) {
  frame.m_guides.Show(frame, guide, nMode, "移動元:" + from.GetName());
  RefreshMainMap();
}

// Ends whichever pick is running: sources, legs, lock and all three guides go together, so callers
// needn't say which order it was. The target steps return at once when they find their source
// null.
void EndPick(CMainFrame& frame) {
  CTransportWork& work = Work();
  work.m_pRailMoveSource = work.m_pRailTransportSource = nullptr;
  work.m_pTransportStartBase = work.m_pTransportLastBase = nullptr;
  work.m_aPlottedLegs.RemoveAll();
  LockMaps(false);
  CloseCommandWnd();
  for (const EGuide guide : {kRailMoveGuide, kTransportGuide, kRailTransportGuide}) frame.m_guides.Close(guide);
  SelectPoint(ActiveDoc(), nullptr);
  RefreshMainMap();
  CommandModeOff();
}
void EndPickByPlayer(CMainFrame& frame, CStep&) { EndPick(frame); }

// The command window closes first. The CModalDialogOpen object lives until DoModal has returned.
// The result is the dialog's own code, which callers compare with kOk or with the codes of
// CMaterialMoveDlg.
int Run(CDialog& dialog) {
  CloseCommandWnd();
  const CModalDialogOpen open;
  return dialog.DoModal();
}

// ---- at once

void OrderRailMove(CMainFrame& frame, CStep& step) {
  CBase* const pSource = BeginPick(step);
  if (!pSource) return;
  Work().m_pRailMoveSource = pSource;
  // Before WaitForBase, since the marks that it refreshes rest on these hops, as does
  // CheckRailMove.
  ComputeRailHops(ActiveDoc(), *pSource);
  WaitForBase(frame, kRailMoveGuide, kGuideRailMove, *pSource);
}

void MoveByRail(CMainFrame& frame, CStep& step) {
  CBase *const pSource = Work().m_pRailMoveSource, *const pTarget = GetStepBase(step);
  if (!pSource || !pTarget) return;
  CMaterialMoveDlg dialog(GetOrderMapFrame(), CMaterialMove::kDirect, *pSource, *pTarget);
  if (Run(dialog) != kOk) return;  // he may choose another base
  // The move is carried out here and not by the dialog, so a cancelled one changes nothing and the
  // pick goes on.
  dialog.m_move.CarryOut();
  NotifyDataChanged(kBaseOrdered, pSource);
  EndPick(frame);
  // pTarget is a local copy, so it still holds after EndPick has cleared the work.
  PutCursorOn(*pTarget);
}

// ---- every turn, leg by leg

// The route goes on from where its last leg ends, to any neighbour that it hasn't touched yet.
void WaitForNextLeg(CMainFrame& frame) {
  CTransportWork& work = Work();
  const bool bBegun = !work.m_aPlottedLegs.IsEmpty();
  // With no leg yet the route begins at the start base; after A to B and B to C it goes on from C.
  // AddLeg takes this end as the source of the next leg.
  CBase& end = bBegun ? *work.m_aPlottedLegs.GetLastDestination() : *work.m_pTransportStartBase;
  work.m_pTransportLastBase = &end;
  MarkAdjacentBases(ActiveDoc(), end);
  // Must come after MarkAdjacentBases, whose marks it overrides. After A to B, A is a neighbour of
  // B, but as unreached it no longer has the one hop that CheckTransportLeg asks for, so the route
  // can't turn back on itself.
  for (const CTransport* p : work.m_aPlottedLegs)
    p->m_pSource->m_nHops = p->m_pDestination->m_nHops = CBase::kUnreached;
  WaitForBase(frame, kTransportGuide, kGuideTransport, end);
  for (const EMap map : {kMainMap, kLargeMap})
    if (CMapGuideWnd* p = frame.m_guides.Get(kTransportGuide, map)) {
      // The second and third buttons need at least one leg. Either map may lack a guide window,
      // hence the test for null.
      p->m_aEnabled = {true, bBegun, bBegun};
      p->Invalidate();
    }
  if (bBegun) PutCursorOn(end);
}

void OrderTransport(CMainFrame& frame, CStep& step) {
  CBase* const pStart = BeginPick(step);
  if (!pStart) return;
  Work().m_pTransportStartBase = pStart;
  WaitForNextLeg(frame);
}

// Uses the end that WaitForNextLeg stored as source and the base of the step as target. Any way
// out but kNextLeg and kFinished leaves the route as it was, and the player may point at another
// base.
void AddLeg(CMainFrame& frame, CStep& step) {
  CBase *const pFrom = Work().m_pTransportLastBase, *const pTo = GetStepBase(step);
  if (!pFrom || !pTo) return;
  // FindSection gives an index, so 0 is a valid section and a negative number means that no
  // railway joins the two. Such a leg is allowed once the player agrees.
  const bool bRailway = ActiveDoc().GetTrainArray().FindSection(pFrom, pTo) >= 0;
  if (!bRailway && AskYesNo("この区間には鉄道がなく、敷設するまで物資は動きません。\nそれでも登録しますか？") != 1)
    return;
  CMaterialMoveDlg dialog(GetOrderMapFrame(), CMaterialMove::kByLegs, *pFrom, *pTo);
  const CTransportArray& legs = Work().m_aPlottedLegs;
  // The amounts of the last leg are offered again, so that a load needn't be entered anew for a
  // long route.
  if (!legs.IsEmpty()) dialog.m_move.m_Amounts.m_aAmounts = legs[legs.GetSize() - 1]->m_aAmounts;
  const int nResult = Run(dialog);
  // The leg isn't added here: the dialog must have put it into m_aPlottedLegs before it returns
  // kNextLeg, or the route would go on from the old end.
  if (nResult == CMaterialMoveDlg::kNextLeg) WaitForNextLeg(frame);
  if (nResult == CMaterialMoveDlg::kFinished) EndPick(frame);
}

// Without any leg the order is over on the main map. On the large one it begins anew.
void TakeBackLeg(CMainFrame& frame, CStep&) {
  CloseCommandWnd();
  CTransportArray& legs = Work().m_aPlottedLegs;
  if (!legs.IsEmpty()) legs.RemoveAt(legs.GetSize() - 1);
  // With A to B and B to C, taking back the second leg lets the route go on from B. If none is
  // left, WaitForNextLeg falls back on m_pTransportStartBase, which therefore must stay set until
  // EndPick.
  legs.IsEmpty() && GetOrderMap() == kMainMap ? EndPick(frame) : WaitForNextLeg(frame);
}

void NameRoute(CMainFrame& frame, CStep&) {
  const CTransportArray& legs = Work().m_aPlottedLegs;
  if (legs.IsEmpty()) return;
  CNameEntryDlg dialog(GetOrderMapFrame(), *legs.GetFirstSource(), *legs.GetLastDestination());
  if (Run(dialog) != kOk) return;
  // It is handed no legs, just the name, so it has to run before EndPick empties m_aPlottedLegs.
  // Cancelling the name returns earlier and keeps the route.
  AddRegularTransport(ActiveDoc(), dialog.GetName());
  EndPick(frame);
}

// ---- every turn, along the railway

void OrderRailTransport(CMainFrame& frame, CStep& step) {
  CBase* const pSource = BeginPick(step);
  if (!pSource) return;
  Work().m_pRailTransportSource = pSource;
  ComputeRailHops(ActiveDoc(), *pSource);
  WaitForBase(frame, kRailTransportGuide, kGuideRailTransport, *pSource);
}

// The maps show its legs. He can do nothing but approve of them, or give up.
void PlotRailTransport(CMainFrame& frame, CStep& step) {
  CBase *const pSource = Work().m_pRailTransportSource, *const pTarget = GetStepBase(step);
  if (!pSource || !pTarget) return;
  // The target is selected and the maps redrawn before the dialog opens, so they show it while the
  // amounts are entered.
  SelectPoint(ActiveDoc(), pTarget);
  RedrawMaps();
  CMaterialMoveDlg dialog(GetOrderMapFrame(), CMaterialMove::kByRoute, *pSource, *pTarget);
  // Unlike MoveByRail, cancelling here ends the whole order instead of waiting for another base.
  if (Run(dialog) != CMaterialMoveDlg::kFinished) return EndPick(frame);
  PlotRegularTransportLegs(ActiveDoc(), *pSource, *pTarget, dialog.m_move.m_Amounts);
  // Kept in the work because the route is registered in a later step, CommitRailTransport, when
  // the dialog is gone.
  Work().m_strRailTransport = dialog.m_strRoute;
  LockMaps(true);
  frame.m_guides.Show(frame, kRailTransportGuide, kGuideRailTransportEnd, dialog.m_strRoute);
  if (CMapGuideWnd* p = frame.m_guides.Get(kRailTransportGuide, GetOrderMap())) p->PlaceCursorOnButton();
  RefreshMainMap();
}

// If no legs could be plotted nothing is registered, but the pick ends all the same.
void CommitRailTransport(CMainFrame& frame, CStep&) {
  if (!Work().m_aPlottedLegs.IsEmpty()) AddRegularTransport(ActiveDoc(), Work().m_strRailTransport);
  EndPick(frame);
}

// The handlers call one another little: what one step leaves in Work() the next one reads. Four
// ways of giving up share EndPickByPlayer.
constexpr CFrameStep kSteps[] = {
    {kStepRailMove, OrderRailMove},
    {kStepRailMoveTarget, MoveByRail},
    {kStepEndRailMove, EndPickByPlayer},
    {kStepTransportRoute, OrderTransport},
    {kStepTransportLegTarget, AddLeg},
    {kStepTakeBackLeg, TakeBackLeg},
    {kStepNameTransportRoute, NameRoute},
    {kStepEndTransportRoute, EndPickByPlayer},
    {kStepRailTransport, OrderRailTransport},
    {kStepRailTransportTarget, PlotRailTransport},
    {kStepCommitRailTransport, CommitRailTransport},
    {kStepCancelRailTransport, EndPickByPlayer},
    {kStepEndRailTransport, EndPickByPlayer},
};

// ---- the list of them

void ListTransports(CMainFrame& frame) {
  // The result doesn't matter, as changes in the dialog hold at once.
  CRegularTransportListDlg dialog(&frame);
  Run(dialog);
}
bool CanListTransports(CMainFrame& frame) { return CanOpenLists(frame) && GetPhase() != kPhaseSinarioEnd; }
constexpr CFrameCommand kCommands[] = {{kCmdRegularTransports, ListTransports, CanListTransports}};

}  // namespace

constinit const std::span<const CFrameStep> TransportSteps = kSteps;
constinit const std::span<const CFrameCommand> TransportCommands = kCommands;
