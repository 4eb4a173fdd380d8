// The player's orders to aircraft: he puts the unit together, chooses its places on the map, and it flies.
#include "data/forces/force.h"
#include "data/world/sinario_header.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/work/air_mission_work.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "frame/player_order.h"
#include "map/large_map_frame.h"
#include "map/map_guide_window.h"
#include "orders/air/air_mission.h"
#include "orders/air/air_plan.h"
#include "orders/air/air_sortie_dialog.h"
#include "orders/air/missing_aircraft.h"
#include "orders/air/patrol.h"
#include "orders/air/us_target_dialog.h"
#include "orders/land/airborne_attack.h"
#include "orders/land/drop_support_dialog.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

// Ties the code of a step to the mission that it begins. Base, fleet and squadron have steps of
// their own for the same mission; which place starts it comes with the step, not from here.
struct CAirOrder {
  int nStep;
  EAirMission mission;
};
// Read twice: by GetMission, and by kSteps, which gives OrderUnit to every row. A row added here
// is therefore handled without a further entry below.
constexpr CAirOrder kOrders[] = {
    {kStepBaseBombingLow, kBombingLow},
    {kStepBaseBombingHigh, kBombingHigh},
    {kStepBaseBombingNight, kBombingNight},
    {kStepBasePassingLow, kPassingLow},
    {kStepBasePassingHigh, kPassingHigh},
    {kStepBasePassingNight, kPassingNight},
    {kStepBaseTransfer, kTransfer},
    {kStepBaseAutoTransfer, kAutoTransfer},
    {kStepBaseReconFlight, kReconFlight},
    {kStepBaseAirborneLanding, kAirborneLanding},
    {kStepFleetBombingLow, kBombingLow},
    {kStepFleetBombingHigh, kBombingHigh},
    {kStepFleetBombingNight, kBombingNight},
    {kStepFleetPassingLow, kPassingLow},
    {kStepFleetPassingHigh, kPassingHigh},
    {kStepFleetPassingNight, kPassingNight},
    {kStepFleetTransfer, kTransfer},
    {kStepFleetReconFlight, kReconFlight},
    {kStepSquadronBombingLow, kBombingLow},
    {kStepSquadronBombingHigh, kBombingHigh},
    {kStepSquadronBombingNight, kBombingNight},
    {kStepSquadronPassingLow, kPassingLow},
    {kStepSquadronPassingHigh, kPassingHigh},
    {kStepSquadronPassingNight, kPassingNight},
    {kStepSquadronTransfer, kTransfer},
    {kStepSquadronReconFlight, kReconFlight},
};
// The step must stand in kOrders, since the result of the search is used unchecked. OrderUnit is
// registered for these steps alone, and GiveOrder keeps the same code in m_nOrderStep for
// OrderAgain.
EAirMission GetMission(int nStep) { return std::ranges::find(kOrders, nStep, &CAirOrder::nStep)->mission; }

// Each step from the map is a call of its own, so whatever must last from one to the next (start,
// unit, groups, points picked) is kept here and not in locals.
CAirMissionWork& Work() { return *ActiveDoc().Work().m_pAirMission; }

// ---- what waits for a place on the map

int GetGuideMode(int nMission) {
  switch (nMission) {
    case kTransfer:
    case kAutoTransfer:
      return kGuideTransfer;
    case kReconFlight:
      return kGuideReconFlight;
    case kAirborneLanding:
      return kGuideAirborneLanding;
    default:
      return IsPassingMission(nMission) ? kGuidePassing : kGuideBombing;
  }
}

// Returns at once; the place arrives later as another step. A null pCursor leaves the cursor where
// it is.
void WaitForPlace(int nGuideMode, const CBasePoint* pCursor) {
  CloseCommandWnd();
  if (CMainFrame* pFrame = GetMainFrame()) pFrame->m_guides.Show(*pFrame, kAirMissionGuide, nGuideMode);
  if (pCursor) PutCursorOn(*pCursor);
  RedrawMaps();
}

// The order itself stays, to be given again.
void EndWaiting() {
  // Clears only what belongs to the picking. Unit, groups, start and step code stay, so SendUnit
  // and RegisterMove can still use the unit afterwards; whoever wants it gone takes it out, as
  // CancelOrder does.
  CAirMissionWork& work = Work();
  work.m_bPickingTarget = work.m_bPickingLanding = work.m_bShowAirRange = false;
  work.m_pPendingTarget = work.m_pBaseTargetPick = work.m_pFleetTargetPick = nullptr;
  work.m_aLegPoints = {};
  CloseCommandWnd();
  if (CMainFrame* pFrame = GetMainFrame()) pFrame->m_guides.Close(kAirMissionGuide);
  RedrawMaps();
}

// Moving leaves m_pAirUnit null, and FlyTo, FlyOver, ChooseTargetAgain and RegisterMove take that
// null as a sign that no unit waits for a place.
CAirSortie TakeSortie() { return {std::move(Work().m_pAirUnit), std::move(Work().m_groups)}; }

// ---- the unit is put together

EAirAnswer Organize(const CPlayerOrder& order, CBasePoint& start, const CAirTask& task, CAirSortie& sortie) {
  const CModalDialogOpen open;
  if (start.IsBase()) return OrganizeBaseSortie(order.GetParent(), *start.AsBase(), task, sortie);
  return OrganizeFleetSortie(order.GetParent(), *start.AsForce(), task, sortie);
}

// Opens the dialog and, unless it is cancelled, stores the result in the work and waits for a
// place. A cancelled order returns before anything is stored. The sortie comes by value: a first
// order passes an empty one, OrderAgain the earlier choice, which the dialog then proposes.
void GiveOrder(CBasePoint& start, int nStep, int nDistance, CAirSortie sortie) {
  CPlayerOrder order;
  const EAirMission mission = GetMission(nStep);
  const EAirAnswer answer = Organize(order, start, {.nMission = mission, .nDistance = nDistance}, sortie);
  if (answer == EAirAnswer::kCancelled) return;
  order.GoOnOnMap();
  CAirMissionWork& work = Work();
  work.m_nOrderStep = nStep;
  work.m_pOrdered = &start;
  work.m_pAirUnit = std::move(sortie.pUnit);
  work.m_groups = std::move(sortie.groups);
  if (answer == EAirAnswer::kMeasure) {
    // Only the groups are kept while a distance is measured. The unit is formed anew when
    // OrderAgain opens the dialog with the result. Missions that land elsewhere than they started
    // use the fleet pick, all others the base pick.
    work.m_pAirUnit.reset();
    (IsPassingMission(mission) ? work.m_pFleetTargetPick : work.m_pBaseTargetPick) = &start;
    return WaitForPlace(kGuideTargetPick, &start);
  }
  work.m_bPickingTarget = work.m_bShowAirRange = true;
  // An automatic transfer needs just its landing place, which goes to RegisterMove and not to
  // FlyTo.
  work.m_bPickingLanding = mission == kAutoTransfer;
  WaitForPlace(GetGuideMode(mission), &start);
}

void OrderUnit(CMainFrame&, CStep& step) {
  if (CBasePoint* p = GetStepPoint(step)) GiveOrder(*p, step.nCode, 0, {});
}

// Takes the sortie out, ends the picking and opens the dialog again for the same start and step. A
// distance of 0 means that none was measured. Without a start there is nothing to repeat, and
// command mode ends.
void OrderAgain(int nDistance) {
  CBasePoint* const pStart = Work().m_pOrdered;
  CAirSortie sortie = TakeSortie();
  EndWaiting();
  pStart ? GiveOrder(*pStart, Work().m_nOrderStep, nDistance, std::move(sortie)) : CommandModeOff();
}
void OrganizeAgain(CMainFrame&, CStep&) { OrderAgain(0); }

void CancelOrder(CMainFrame&, CStep&) {
  // The result is dropped on purpose: this destroys the unit and its groups, which EndWaiting
  // would leave in the work.
  TakeSortie();
  EndWaiting();
  CommandModeOff();
}

// ---- a distance is measured for the organisation: to a place, or over one to another

void MeasureTo(CMainFrame&, CStep& step) {
  const CBasePoint *pStart = Work().m_pOrdered, *pTo = GetStepPoint(step);
  OrderAgain(pStart && pTo ? GetPointDistance(*pStart, *pTo) * kKmPerMapUnit : 0);
}
void TakeFirstLeg(CMainFrame&, CStep& step) {
  Work().m_aLegPoints[0] = GetStepPoint(step);
  WaitForPlace(kGuideLegPick, GetStepPoint(step));
}
// Adds the way to the first point and the way from there to the second, not the direct line. Legs
// of 30 and 40 map units give 70 * kKmPerMapUnit. The sum is complete before OrderAgain runs,
// whose EndWaiting clears the leg points.
void MeasureBothLegs(CMainFrame&, CStep& step) {
  const CBasePoint *pStart = Work().m_pOrdered, *pOver = Work().m_aLegPoints[0], *pTo = GetStepPoint(step);
  OrderAgain(pStart && pOver && pTo
                 ? (GetPointDistance(*pStart, *pOver) + GetPointDistance(*pOver, *pTo)) * kKmPerMapUnit
                 : 0);
}
void TakeBackFirstLeg(CMainFrame&, CStep&) {
  // Kept before the slot is cleared, so that the cursor returns to the point just given up.
  const CBasePoint* const pPoint = Work().m_aLegPoints[0];
  Work().m_aLegPoints[0] = nullptr;
  WaitForPlace(kGuideTargetPick, pPoint);
}

// ---- the mission

void SendUnit() {
  // TakeSortie empties the work whether or not the mission is accepted, so after a refusal there
  // is no unit left to send again and command mode ends.
  const CRefusal why = SendAircraft(ActiveDoc(), TakeSortie(), GetStage());
  CallOffDropSupport(ActiveDoc());  // if nobody came down
  if (why) return CommandModeOff(), Tell(why);
  PostStep(kStepEndCommand);
}

// The unit is put together, then the player looks for its target on the other side of the ocean.
template <EAirMission kMission>
void RaidUsMainland(CMainFrame& frame, CStep& step) {
  CBasePoint* const pStart = GetStepPoint(step);
  if (!pStart) return;
  CPlayerOrder order;
  CAirSortie sortie;
  // Being asked to measure also ends the order here, as the target is not on this map.
  if (Organize(order, *pStart, {.nMission = kMission}, sortie) != EAirAnswer::kFormed) return;
  // Remembered before the screen changes, for WorkOnMap to return to after a target has been
  // chosen.
  const EMap map = GetOrderMap();
  frame.ShowScreen(kScreenUsMap);
  // The dialog only borrows the unit. The sortie must keep it until DoModal is over, and is moved
  // away only when the target has been read from the dialog.
  CUsaTargetSelectDlg dialog(&frame, sortie.pUnit.get());
  const bool bChosen = dialog.DoModal() == kOk;
  // Comes before the answer is looked at, so the main map is back after a cancelled choice as
  // well.
  frame.ShowScreen(kScreenMainMap, {.bNoTitle = true});
  if (!bChosen) return;
  WorkOnMap(map);  // he comes back to it afterwards
  sortie.pUnit->m_pTarget = dialog.GetBase();
  if (const CRefusal why = SendAircraft(ActiveDoc(), std::move(sortie), GetStage())) return Tell(why);
  order.EndCommand();
}

// The last step of FlyTo and FlyOver, which have made sure that a unit is there. If the flight is
// not confirmed, the unit stays in the work and the picking goes on.
void Fly() {
  CloseCommandWnd();
  CAirForce& unit = *Work().m_pAirUnit;
  if (!ConfirmFlight(ActiveDoc(), unit)) {
    CallOffDropSupport(ActiveDoc());  // he may choose another place, within reach of the start
    // A passing mission keeps its target, because it was the landing place that has just been
    // chosen; the others choose the target anew.
    if (!IsPassingMission(unit.m_nMission)) unit.m_pTarget = nullptr;
    return;
  }
  // EndWaiting leaves the unit for SendUnit to take. After that `unit` refers to nothing the work
  // still owns.
  EndWaiting();
  SendUnit();
}

void FlyTo(CMainFrame&, CStep& step) {
  if (!Work().m_pAirUnit) return;
  Work().m_pAirUnit->m_pEnd = GetStepPoint(step);
  Fly();
}

// Sets the target. Missions that return to their start fly at once; a passing mission waits for a
// landing place, which reaches FlyTo as a further step. An airborne landing with cargo settles its
// drop support in between, and giving that up cancels the whole order.
void FlyOver(CMainFrame& frame, CStep& step) {
  CAirForce* const pUnit = Work().m_pAirUnit.get();
  CBasePoint* const pTarget = GetStepPoint(step);
  if (!pUnit || !pTarget) return;
  pUnit->m_pTarget = pTarget;
  if (pUnit->m_nMission == kAirborneLanding && pUnit->m_pCargo) {
    CloseCommandWnd();
    if (!ChooseDropSupport(GetOrderMapFrame(), *pTarget->AsBase(), *pUnit)) return CancelOrder(frame, step);
  }
  if (!IsPassingMission(pUnit->m_nMission)) return Fly();
  Work().m_pPendingTarget = pTarget;  // what is left of the range is drawn around it
  // The kilometres of the first leg, already used when the second begins: a target 50 map units
  // from the start counts as 50 * kKmPerMapUnit.
  pUnit->m_nFlown = GetPointDistance(*pUnit->m_pStart, *pTarget) * kKmPerMapUnit;
  WaitForPlace(kGuidePassingLanding, pTarget);
}

// Takes back the three things that FlyOver noted for a passing mission. If m_nFlown stayed, the
// leg to the old target would still count as flown.
void ChooseTargetAgain(CMainFrame&, CStep&) {
  CAirForce* const pUnit = Work().m_pAirUnit.get();
  if (!pUnit) return;
  pUnit->m_pTarget = nullptr;
  pUnit->m_nFlown = 0;
  Work().m_pPendingTarget = nullptr;
  WaitForPlace(kGuidePassing, nullptr);
}

// Nothing flies yet: the maps show the way that will be flown each turn.
void RegisterMove(CMainFrame&, CStep& step) {
  CAirForce* const pUnit = Work().m_pAirUnit.get();
  if (!pUnit) return;
  EndWaiting();
  pUnit->m_pEnd = GetStepPoint(step);
  // The line is shown only around the message. It needs the unit in the work, so the unit is
  // handed over after that.
  Work().m_bShowFlightLine = true;
  RedrawMaps();
  Tell(pUnit->m_pStart->GetName() + "～" + pUnit->m_pEnd->GetName() + "の自動移動を登録しました");
  Work().m_bShowFlightLine = false;
  // The list owns the unit from here on; pUnit must not be used through the work any more.
  ActiveDoc().GetAutoAirForce().Add(std::move(Work().m_pAirUnit));
  RedrawMaps();
  CommandModeOff();
}

// ---- patrols

void PatrolNow(CMainFrame&, CStep& step) {
  CBasePoint* const pStart = GetStepPoint(step);
  if (!pStart) return;
  CPlayerOrder order;
  CAirSortie sortie;
  if (Organize(order, *pStart, {.nMission = kTemporaryPatrol}, sortie) != EAirAnswer::kFormed) return;
  if (const CRefusal why = SendPatrol(ActiveDoc(), std::move(sortie), GetStage())) return Tell(why);
  // In the operations phase the patrol ends the command, in other phases it just completes the
  // order.
  GetPhase() == kPhaseOperations ? order.EndCommand() : order.Complete();
}

// More aircraft may come: the player can order it all the same.
bool ConfirmRegularPatrol(const CAirSortie& sortie) {
  // An empty text means that nothing stands in the way, and no question is asked. Otherwise only
  // the answer 1 accepts the patrol.
  const std::string strWhy = FindPatrolObstacle(sortie);
  return strWhy.empty() || AskYesNo(strWhy + "\nこのまま設定しますか？", 2) == 1;
}

void PatrolRegularly(CMainFrame&, CStep& step) {
  CBasePoint* const pStart = GetStepPoint(step);
  if (!pStart) return;
  CPlayerOrder order;
  if (HasRegularPatrol(*pStart) &&
      AskYesNo(pStart->GetName() + "は既に定期哨戒が設定されています。\n再設定しますか？", 2) != 1)
    return;
  // Declared outside the loop, so that a player who declines the warning finds his last choice
  // proposed and can change it.
  CAirSortie sortie;
  do {
    if (Organize(order, *pStart, {.nMission = kRegularPatrol}, sortie) != EAirAnswer::kFormed) return;
  } while (!ConfirmRegularPatrol(sortie));
  SetRegularPatrol(*pStart, sortie);
  order.Complete();
}

// Built at compile time from two tables: every row of kOrders with OrderUnit, then the handlers
// listed here. The array has the size of both together, so the two loops fill it exactly.
constexpr auto kSteps = [] {
  constexpr CFrameStep kOthers[] = {
      {kStepBaseStrategicLow, RaidUsMainland<kStrategicLow>},
      {kStepBaseStrategicHigh, RaidUsMainland<kStrategicHigh>},
      {kStepBaseStrategicNight, RaidUsMainland<kStrategicNight>},
      {kStepBaseTemporaryPatrol, PatrolNow},
      {kStepFleetTemporaryPatrol, PatrolNow},
      {kStepSquadronTemporaryPatrol, PatrolNow},
      {kStepBaseRegularPatrol, PatrolRegularly},
      {kStepFleetRegularPatrol, PatrolRegularly},
      {kStepSquadronRegularPatrol, PatrolRegularly},
      {kStepCancelAirOrder, CancelOrder},
      {kStepRepeatBaseTargetOrder, OrganizeAgain},
      {kStepRepeatFleetTargetOrder, OrganizeAgain},
      {kStepChooseTargetAgain, ChooseTargetAgain},
      {kStepFlyToBase, FlyTo},
      {kStepFlyToFleet, FlyTo},
      {kStepFlyToSquadron, FlyTo},
      {kStepLandingPlace, FlyTo},
      {kStepReconTarget, FlyOver},
      {kStepBombingTarget, FlyOver},
      {kStepAirborneTarget, FlyOver},
      {kStepAutoTransferTarget, RegisterMove},
      {kStepTargetPicked, MeasureTo},
      {kStepCancelTargetPick, OrganizeAgain},
      {kStepFirstLegPicked, TakeFirstLeg},
      {kStepSecondLegPicked, MeasureBothLegs},
      {kStepTakeBackFirstLeg, TakeBackFirstLeg},
      {kStepCancelFirstLegPick, OrganizeAgain},
      {kStepCancelLegPick, OrganizeAgain},
  };
  std::array<CFrameStep, std::size(kOrders) + std::size(kOthers)> aSteps{};
  auto it = aSteps.begin();
  for (const CAirOrder& order : kOrders) *it++ = {order.nStep, OrderUnit};
  for (const CFrameStep& other : kOthers) *it++ = other;
  return aSteps;
}();

}  // namespace

// A view of kSteps, which lives as long as the program. With constinit it is ready before any
// dynamic initialisation reads it.
constinit const std::span<const CFrameStep> AirSteps = kSteps;
