// Steps that send a fleet to sea, with which the player plots its way, and that end its voyage.
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/rute.h"
#include "doc/fleet_fuel.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/work/plot_work.h"
#include "doc/work/voyage_work.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "frame/player_order.h"
#include "map/map_guide_window.h"
#include "orders/fleet/destination_dialog.h"
#include "orders/fleet/fleet_settings_dialogs.h"
#include "orders/fleet/organize_dialogs.h"
#include "orders/fleet/sea_supply.h"
#include "orders/fleet/voyage.h"
#include "orders/fleet/voyage_choice.h"
#include "orders/fleet/voyage_choice_window.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

// Of a fleet in port it is the port.
CBase* GetBase(CStep& step) {
  // A point that is linked to another stands for that one. Null if the step has no point or it
  // isn't a base, so callers test the result.
  CBasePoint* p = GetStepPoint(step);
  if (p && p->m_pLink) p = p->m_pLink;
  return p ? p->AsBase() : nullptr;
}

void ClearSelection() {
  SelectPoint(ActiveDoc(), nullptr);
  InvalidateMaps();
}

// ---- the order as a whole

void CloseGuide() {
  if (CMainFrame* pFrame = GetMainFrame()) pFrame->m_guides.Close(kPlotGuide);
}

// Ends the order at whatever stage it is, with or without a plot. It serves the player's own
// cancelling as well as a force that is gone, so it mustn't rely on the force.
void CancelVoyage() {
  CKavrelDoc& doc = ActiveDoc();
  CloseGuide();
  CloseVoyageWnd();
  CancelPlot(doc);
  CloseCommandWnd();
  CancelVoyageChoice(doc);
  ClearSelection();
  CommandModeOff();
}

// It may have been lost while the player considered. False: then the order is over.
bool HasForceToSail() {
  if (GetForceToSail(ActiveDoc())) return true;
  CancelVoyage();
  return false;
}

// The force doesn't move here: the posted step reaches MoveForce after the windows are closed.
// With null there is nothing to move and the order just ends.
void Sail(CForce* pForce) {
  CloseGuide();
  CloseVoyageWnd();
  CloseCommandWnd();
  ClearSelection();
  pForce ? PostStep(kStepMoveForce, pForce) : CommandModeOff();
}

void ChooseVoyage(CPlayerOrder& order) {
  order.GoOnOnMap();
  ClearSelection();
  OpenVoyageKinds();
}

// The ships are proposed to the dialog and afterwards handed to the voyage choice, so that
// OrganizeAgain can propose them once more. If the player cancels the dialog, no voyage choice has
// begun.
void OrganizeNewForce(CBase& base, bool bFleet, CShipArray ships) {
  CPlayerOrder order;
  std::unique_ptr<CForce> pForce = AskNewForce(base, bFleet, ships);
  if (!pForce) return;
  // The voyage choice owns the new force from here on; pForce is empty afterwards.
  BeginVoyageChoice(ActiveDoc(), std::move(pForce), ships);
  ChooseVoyage(order);
}

template <bool kFleet>
void SendNewForce(CMainFrame&, CStep& step) {
  if (CBase* pBase = GetBase(step)) OrganizeNewForce(*pBase, kFleet, {});
}

void OrganizeAgain(CMainFrame&, CStep&) {
  CKavrelDoc& doc = ActiveDoc();
  if (!HasForceToSail()) return;
  CBase& base = *GetVoyageStart(doc);
  const bool bFleet = GetForceToSail(doc)->m_bFleet;
  // Base, kind and ships are taken out before CancelVoyage, which drops the voyage they are read
  // from. The ships have to be a copy for that reason.
  const CShipArray ships = doc.Work().m_pVoyage->m_aVoyageShips;
  CancelVoyage();
  OrganizeNewForce(base, bFleet, ships);
}

void SendForce(CMainFrame&, CStep& step) {
  const CRef<CForce> pForce = GetStepForce(step);
  if (!pForce) return;
  CPlayerOrder order;
  // The force is tested again because it may be gone by the time the dialog closes.
  if (!AskFleetSettings(*pForce) || !pForce) return;
  BeginVoyageChoice(ActiveDoc(), *pForce);
  ChooseVoyage(order);
}

void ShowVoyageSelection(CMainFrame&, CStep&) {
  if (HasForceToSail()) OpenVoyageKinds();
}

void CancelVoyageByPlayer(CMainFrame&, CStep&) { CancelVoyage(); }

void MoveForce(CMainFrame&, CStep& step) {
  // If the force can't sail, command mode ends before the reason is told, and kStepEndCommand
  // isn't posted.
  if (const CRefusal why = SendToSea(ActiveDoc(), *GetStepForce(step), GetStage())) return CommandModeOff(), Tell(why);
  PostStep(kStepEndCommand);
}

// ---- saved routes

void ChooseRute(CMainFrame&, CStep&) {
  if (HasForceToSail()) OpenRuteChoice(false);
}

void SailChosenRute(CMainFrame&, CStep&) {
  CKavrelDoc& doc = ActiveDoc();
  CRute* const pRute = doc.Work().m_pVoyage->m_pChosenRute;
  // Without a chosen route nothing happens and the choice stays open. If the force is gone,
  // HasForceToSail has already ended the order.
  if (pRute && HasForceToSail()) Sail(FollowRute(doc, *pRute));
}

// Needs only a base, no force, so HasForceToSail isn't asked here: it would cancel the order at
// once.
void SetRutes(CMainFrame&, CStep& step) {
  CBase* pBase = GetBase(step);
  if (!pBase) return;
  CPlayerOrder().GoOnOnMap();
  BeginRuteSetting(ActiveDoc(), *pBase);
  OpenRuteChoice(true);
}

// ---- the plot

void PutCursorOnPlot() {
  // PutCursorOn wants a point, so a temporary one carries the position.
  CBasePoint place;
  place.m_ptPos = ActiveDoc().Work().m_pPlot->m_ptLastPlotted;
  PutCursorOn(place);
}

void StartPlot(EPlotKind kind) {
  CloseVoyageWnd();
  // Comes before PutCursorOnPlot, which reads the last plotted position from the plot.
  BeginPlot(ActiveDoc(), kind);
  // Null when routes are set for a base; the guide then shows no name.
  const CForce* pForce = ActiveDoc().Work().m_pVoyage->m_pCurrentForce;
  if (CMainFrame* pFrame = GetMainFrame())
    pFrame->m_guides.Show(*pFrame, kPlotGuide, kGuidePlot, pForce ? pForce->GetName() : "");
  ClearSelection();
  PutCursorOnPlot();
}

template <EPlotKind kKind>
void PlotVoyage(CMainFrame&, CStep&) {
  if (HasForceToSail()) StartPlot(kKind);
}
void PlotRuteSetting(CMainFrame&, CStep&) { StartPlot(kPlotRuteSetting); }

// From where it lies at sea.
template <bool kSupplyFirst>
void PlotFromSea(CMainFrame&, CStep& step) {
  CForce* pForce = GetStepForce(step);
  if (!pForce) return;
  CPlayerOrder().GoOnOnMap();
  BeginVoyageChoice(ActiveDoc(), *pForce);
  // Supply at sea is ordered in both variants; the template argument only decides whether it comes
  // now, before the force sails on.
  pForce->m_bSeaSupplyOrdered = true;
  pForce->m_bSeaSupplyNow = kSupplyFirst;
  StartPlot(kPlotOperation);
}

void PlotAnew(CMainFrame&, CStep& step) {
  CForce* pForce = GetStepForce(step);
  if (!pForce) return;
  CPlayerOrder order;
  // Asked before anything is changed, so a force whose player declines stays on its saved route.
  // Forces without one aren't asked about.
  if (pForce->m_nVoyageMode == kVoyageRute && pForce->m_pRute && !AskToLeaveRoute(*pForce)) return;
  order.GoOnOnMap();
  BeginVoyageChoice(ActiveDoc(), *pForce);
  StartPlot(kPlotPath);
}

bool IsPlotting() { return ActiveDoc().Work().m_pPlot->m_bPlotting; }

// Without a fleet there is nothing that could be lost.
bool CanEndPlot() {
  // Relies on the order of EPlotKind: kinds from kPlotRuteSetting on have no force. For the others
  // the test has a side effect, as it ends the whole order when the force is gone.
  return IsPlotting() && (ActiveDoc().Work().m_pPlot->m_nPlotKind >= kPlotRuteSetting || HasForceToSail());
}

// Ships without fuel sink: the player confirms a way on which that may happen. False: he goes on plotting.
bool ConfirmFuel(bool bIntoPort) {
  CKavrelDoc& doc = ActiveDoc();
  const CRute& way = doc.Work().m_pPlot->m_PlottedRute;
  if (!GetForceToSail(doc)) return true;
  // Running dry is the graver case and is asked about alone: whoever accepts it isn't asked about
  // the way back too.
  if (MayRunDry(doc, way, bIntoPort)) return AskYesNo(kMayRunDryText, 2) == 1;
  // Only a way that ends at sea needs fuel to return. With bIntoPort false and MayNotReturn true
  // the answer decides; in other cases the way is accepted without a question.
  return bIntoPort || !MayNotReturn(doc, way) || AskYesNo(kMayNotReturnText, 2) == 1;
}

void EndPlotInPort(CMainFrame&, CStep&) {
  if (!CanEndPlot()) return;
  ShowCommandWnd(false);
  CBase* pPort = AskPlotDestination(GetOrderMapFrame());
  ShowCommandWnd(true);
  // CanEndPlot is asked again because the plot or the force may have gone while the dialogs were
  // open. Without a port, or with a "no" about fuel, the plot goes on.
  if (pPort && ConfirmFuel(true) && CanEndPlot()) Sail(EndPlot(ActiveDoc(), pPort));
}

// A saved route leads from port to port.
void EndPlotAtSea(CMainFrame&, CStep&) {
  const EPlotKind kind = ActiveDoc().Work().m_pPlot->m_nPlotKind;
  // Other kinds ignore this step, so a plot for kPlotNewRute can only end in a port.
  if (!CanEndPlot() || (kind != kPlotOperation && kind != kPlotPath)) return;
  if (ConfirmFuel(false) && CanEndPlot()) Sail(EndPlot(ActiveDoc(), nullptr));
}

// From port the player can choose another way to sail.
void CancelPlotByPlayer(CMainFrame&, CStep&) {
  CKavrelDoc& doc = ActiveDoc();
  if (!IsPlotting()) return;
  // Without a start port, as for a force already at sea, there is no choice to return to, and the
  // whole order ends. Otherwise only the plot is dropped and the voyage choice stays.
  if (doc.Work().m_pPlot->m_nPlotKind >= kPlotRuteSetting || !GetVoyageStart(doc)) return CancelVoyage();
  CancelPlot(doc);
  CloseGuide();
  CloseCommandWnd();
  ClearSelection();
  if (HasForceToSail()) OpenVoyageKinds();
}

// kAnswer is the function that keeps or takes back the point. It runs before the cursor is placed,
// because it can change which point is the last.
template <auto kAnswer>
void GoOnPlotting(CMainFrame&, CStep&) {
  if (!IsPlotting()) return;
  kAnswer(ActiveDoc());
  CloseCommandWnd();
  PutCursorOnPlot();
}
void RefusePoint(CMainFrame&, CStep&) { RefusePlotPoint(ActiveDoc()); }

// ---- at sea: into port, on the spot, over the edge of the map

void EnterNearPort(CMainFrame&, CStep& step) {
  CKavrelDoc& doc = ActiveDoc();
  const CRef<CForce> pForce = GetStepForce(step);
  if (!pForce) return;
  CPlayerOrder order;
  CBase* pPort = AskPortToEnter(order.GetParent(), *pForce);
  // Choosing a port takes time, so the force is tested again as well as the port.
  if (!pPort || !pForce) return;
  // Fuel is used up before the force enters the port.
  ConsumeForceFuel(doc, *pForce, false);
  EnterPortAsWished(doc, *pPort, *pForce);
  RefreshMainMap();
  order.EndCommand();
}

void CancelRuteVoyage(CMainFrame&, CStep& step) {
  CForce* pForce = GetStepForce(step);
  if (!pForce) return;
  // Mode and route are reset together. MoveFleetsAtSea goes by the mode, so a force left in
  // kVoyageRute would still be sent on its way.
  pForce->m_nVoyageMode = kVoyageOperation;
  pForce->ClearRute();
  CloseCommandWnd();
}

void StopHere(CMainFrame& frame, CStep& step) {
  CKavrelDoc& doc = ActiveDoc();
  const CRef<CForce> pForce = GetStepForce(step);
  if (!pForce) return;
  CPlayerOrder order;
  frame.PutLargeMapAside();
  OfferSeaSupply(doc, *pForce, GetStage());
  // The force may be lost while supply is offered; then it can't wait, and EndCommand isn't called
  // here.
  if (!pForce) return;
  WaitAtSea(doc, *pForce);
  order.EndCommand();
}

// Links each step to its function. Steps that differ in one detail share a template, and ending
// the setting of routes is the same as cancelling a voyage.
constexpr CFrameStep kSteps[] = {
    {kStepNewFleet, SendNewForce<true>},
    {kStepNewSquadron, SendNewForce<false>},
    {kStepOrganizeAgain, OrganizeAgain},
    {kStepFleetSettings, SendForce},
    {kStepBackToVoyageSelection, ShowVoyageSelection},
    {kStepCancelVoyage, CancelVoyageByPlayer},
    {kStepMoveForce, MoveForce},

    {kStepChooseRute, ChooseRute},
    {kStepSailChosenRute, SailChosenRute},
    {kStepShowRuteSelection, SetRutes},
    {kStepEndRuteSetting, CancelVoyageByPlayer},

    {kStepPlotOperation, PlotVoyage<kPlotOperation>},
    {kStepPlotNewRute, PlotVoyage<kPlotNewRute>},
    {kStepPlotPath, PlotVoyage<kPlotPath>},
    {kStepPlotRuteSetting, PlotRuteSetting},
    {kStepPlotRoute, PlotFromSea<false>},
    {kStepPlotRouteAfterSupply, PlotFromSea<true>},
    {kStepReplotPath, PlotAnew},
    {kStepPlotOn, GoOnPlotting<KeepPlotPoint>},
    {kStepTakeBackPoint, GoOnPlotting<TakeBackPlotPoint>},
    {kStepUndoPlotPoint, RefusePoint},
    {kStepEndPlotInPort, EndPlotInPort},
    {kStepEndPlotAtSea, EndPlotAtSea},
    {kStepCancelPlot, CancelPlotByPlayer},

    {kStepEnterPort, EnterNearPort},
    {kStepCancelRouteVoyage, CancelRuteVoyage},
    {kStepStopHere, StopHere},
};

}  // namespace

// Set up at compile time, so it can be used even while other globals are being initialised. It
// only refers to kSteps, which lives as long as the program.
constinit const std::span<const CFrameStep> FleetSteps = kSteps;
