/*
 * Picks the buttons and lists for a unit from constant tables and tells why an order is refused.
 * GetCommandButtons chooses a set by mode, phase, kind of unit and whether it is linked to a base.
 * An entry of that set either carries a step or names a list, which GetOrderList looks up and
 * which may name further lists. CheckOrder judges one entry at a time, so a list relies on the
 * check of the entry that opens it unless its own entries repeat it. Each set has to keep the row
 * order of its sheet.
 */
#include "frame/command_window_tables.h"

#include "combat/land/land_operation.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/frame_link.h"
#include "frame/frame_services.h"
#include "orders/air/flight_targets.h"
#include "orders/air/us_mainland.h"
#include "orders/fleet/organize.h"
#include "orders/fleet/sea_supply.h"
#include "orders/fleet/voyage_choice.h"
#include "orders/order_checks.h"
#include "orders/overland_reach.h"
#include "submarines/distant_patrols.h"
#include "submarines/special_missions.h"
#include "ui/question.h"

namespace {

// The mission is a template argument because COrder::pCheck is a plain function pointer and has no
// room for a further value. Each mission thus gets a function of its own.
template <EAirMission kMission>
CRefusal CheckMission(const COrderSite& site) {
  return CheckMissionFrom(site.unit, kMission);
}

// ---- what the player is asked first

// A fleet that follows a route can leave it, or go on along it at once: that is the player's command.
bool ConfirmSail(CBasePoint& unit) {
  // The unit must be a force. That holds because kSailOn stands only in the lists for fleets and
  // squadrons at sea.
  CForce& force = *unit.AsForce();
  // Both are needed: in route mode without a route, the force counts as following none, and the
  // name below is never read from a null pointer.
  const bool bRute = force.m_nVoyageMode == kVoyageRute && force.m_pRute;
  // A force without a route or plotted path passes without a question, as does one whose player
  // agrees to leave. What follows is for a player who wants to keep the route.
  if ((!bRute && force.m_nVoyageMode != kVoyagePlotted) || AskToLeaveRoute(force)) return true;
  const std::string strRoute = bRute ? "定期航路「" + force.m_pRute->m_strName + "」" : "経路航海";
  const bool bGoOn = AskYesNo(strRoute + "の移動を開始しますか？") == 1;
  // Closed whatever the answer was, since the order to choose a new voyage is over in both cases.
  CloseCommandWnd();
  if (!bGoOn) return false;
  CommandModeOn();
  // The move is started from here, so the function must still return false: true would let the
  // list of kSailOn open as well.
  PostStep(kStepMoveForce, &force);
  return false;
}
// The same question as in ConfirmSail, but here a refusal simply ends the order.
bool ConfirmCancelRoute(CBasePoint& unit) { return AskToLeaveRoute(*unit.AsForce()); }
// The unit isn't needed; it is there to fit COrder::pConfirm. Any answer but 1 leaves the force as
// it was.
bool ConfirmStopHere(CBasePoint&) { return AskYesNo("現在位置のまま移動を終了します", 2) == 1; }

// ---- the lists

constexpr COrder kBaseAir[] = {
    {.list = kBaseBombingOrders, .pCheck = CheckMission<kBombingLow>},
    {.list = kBasePassingOrders, .pCheck = CheckMission<kPassingLow>},
    {.list = kBaseTransferOrders},
    {kStepBaseReconFlight, {}, CheckMission<kReconFlight>},
    {.list = kBasePatrolOrders, .pCheck = Rules<CheckPatrols>},
    {kStepBaseAirborneLanding, {}, CheckMission<kAirborneLanding>},
    {.list = kStrategicOrders, .pCheck = Rules<CheckRaidsOnUsa>},
};
// No checks here: the entry in kBaseAir that opens this list has tested kBombingLow for all three.
constexpr COrder kBaseBombing[] = {{kStepBaseBombingLow}, {kStepBaseBombingHigh}, {kStepBaseBombingNight}};
// As with bombing, kPassingLow was tested in kBaseAir for the three of them.
constexpr COrder kBasePassing[] = {{kStepBasePassingLow}, {kStepBasePassingHigh}, {kStepBasePassingNight}};
// Opened from kBaseAir and also from kPatrolOfBase, which test different things beforehand. What
// the temporary patrol needs is therefore tested here.
constexpr COrder kBasePatrol[] = {{kStepBaseRegularPatrol}, {kStepBaseTemporaryPatrol, {}, Rules<CheckPatrolNow>}};
// kBaseAir opens this list without a check, so the automatic transfer brings its own.
constexpr COrder kBaseTransfer[] = {{kStepBaseTransfer}, {kStepBaseAutoTransfer, {}, CheckMission<kAutoTransfer>}};
constexpr COrder kStrategic[] = {{kStepBaseStrategicLow}, {kStepBaseStrategicHigh}, {kStepBaseStrategicNight}};
// The button for this list has no check, so it opens for any base and each entry asks for CheckOwn
// itself.
constexpr COrder kOverland[] = {
    {kStepArmyMove, {}, Rules<CheckOwn, CheckRoadsFrom>},
    {kStepLandAttack, {}, Rules<CheckAttackFrom, CheckOwn, CheckRoadsFrom>},
    {kStepRailMove, {}, Rules<CheckOwn, CheckRoadsFrom>},
    {kStepTransportRoute, {}, Rules<CheckOwn, CheckRoadsFrom>},
    {kStepRailTransport, {}, Rules<CheckOwn, CheckRoadsFrom>},
};
// The button has tested CheckPort alone. The first three entries add CheckOwn; the selection of
// routes does without it.
constexpr COrder kHarbour[] = {{.list = kNewForceOrders, .pCheck = Rules<CheckOwn, CheckPort, CheckPortShips>},
                               {kStepShipOrders, {}, Rules<CheckOwn, CheckLoading, CheckPortShips>},
                               {.list = kNewForceInPortOrders, .pCheck = Rules<CheckOwn, CheckPortShips>},
                               {kStepShowRuteSelection, {}, Rules<CheckPort>}};
constexpr COrder kNewForce[] = {{kStepNewFleet}, {kStepNewSquadron}};
constexpr COrder kNewForceInPort[] = {{kStepNewFleetInPort}, {kStepNewSquadronInPort}};
// Used for fleets and squadrons alike, through kInPort.
constexpr COrder kForceInPort[] = {{kStepFleetSettings, {}, Rules<CheckSailing>},
                                   {kStepShipOrders, {}, Rules<CheckLoading>},
                                   {kStepReorganizeFleets},
                                   {kStepShowRuteSelection},
                                   {kStepDissolveForce}};

// Opens a list and still has a pConfirm: the question about the old route comes before the choice
// of kSail. Shared by both lists at sea, like the next two, so that a change reaches fleets and
// squadrons.
constexpr COrder kSailOn{.list = kSailOrders, .pCheck = Rules<CheckNotActed>, .pConfirm = ConfirmSail};
constexpr COrder kLeaveRoute{kStepCancelRouteVoyage, {}, Rules<CheckLeavingRoute>, ConfirmCancelRoute};
constexpr COrder kStop{kStepStopHere, {}, Rules<CheckStopping>, ConfirmStopHere};
// Six orders for the six rows below the title of comsub8.bmp. kSailOn, kLeaveRoute and kStop must
// stay first, fifth and sixth to match their faces.
constexpr COrder kFleetAtSea[] = {kSailOn,           {kStepEnterPort, {}, Rules<CheckEnteringPort>},
                                  {kStepSplitFleet}, {kStepReplotPath, {}, Rules<CheckNotActed>},
                                  kLeaveRoute,       kStop};
// The list for fleets with two more entries before kLeaveRoute. Its eight orders and the title use
// up all nine texts of a CCommandSheet, so another order needs a larger array there.
constexpr COrder kSquadronAtSea[] = {kSailOn,
                                     {kStepEnterPort, {}, Rules<CheckEnteringPort>},
                                     {kStepSplitFleet},
                                     {kStepReplotPath, {}, Rules<CheckNotActed>},
                                     {kStepSpecialMission, {}, Rules<CheckSpecialMission>},
                                     {kStepOffMapPatrol, {}, Rules<CheckOffMapPatrol>},
                                     kLeaveRoute,
                                     kStop};
// The voyage without supply has no check, so one of the two can be chosen even when
// CheckSupplyBeforeVoyage refuses the other.
constexpr COrder kSail[] = {{kStepPlotRouteAfterSupply, {}, Rules<CheckSupplyBeforeVoyage>}, {kStepPlotRoute}};

// Unlike kBaseAir, nothing is tested per mission here; kFleetFlights has asked for CheckFlights
// before.
constexpr COrder kFleetAir[] = {{.list = kFleetBombingOrders},
                                {.list = kFleetPassingOrders},
                                {kStepFleetTransfer},
                                {kStepFleetReconFlight},
                                {.list = kFleetPatrolOrders}};
constexpr COrder kFleetBombing[] = {{kStepFleetBombingLow}, {kStepFleetBombingHigh}, {kStepFleetBombingNight}};
constexpr COrder kFleetPassing[] = {{kStepFleetPassingLow}, {kStepFleetPassingHigh}, {kStepFleetPassingNight}};
constexpr COrder kFleetPatrol[] = {{kStepFleetRegularPatrol}, {kStepFleetTemporaryPatrol, {}, Rules<CheckPatrolNow>}};
// The same sheets as for fleets but other steps, hence tables of their own.
constexpr COrder kSquadronAir[] = {{.list = kSquadronBombingOrders},
                                   {.list = kSquadronPassingOrders},
                                   {kStepSquadronTransfer},
                                   {kStepSquadronReconFlight},
                                   {.list = kSquadronPatrolOrders}};
constexpr COrder kSquadronBombing[] = {
    {kStepSquadronBombingLow}, {kStepSquadronBombingHigh}, {kStepSquadronBombingNight}};
constexpr COrder kSquadronPassing[] = {
    {kStepSquadronPassingLow}, {kStepSquadronPassingHigh}, {kStepSquadronPassingNight}};
// Here the regular patrol has a check too, which kFleetPatrol does without.
constexpr COrder kSquadronPatrol[] = {{kStepSquadronRegularPatrol, {}, Rules<CheckRegularPatrol>},
                                      {kStepSquadronTemporaryPatrol, {}, Rules<CheckPatrolNow>}};
constexpr COrder kLanding[] = {{kStepLanding, {}, Rules<CheckLandings>},
                               {kStepBombardment, {}, Rules<CheckBombardments>},
                               {kStepHarbourAttackTarget, {}, Rules<CheckHarbourAttacks>}};

// Indexed by EOrderList, so the rows must follow that enum: kSailOrders is 14 and finds
// kSailSheet. Row 0 belongs to kNoOrderList and has no orders. Several lists share a sheet, such
// as kBombingSheet, and differ only in their steps.
constexpr COrderSet kOrderLists[kOrderListCount] = {
    {},
    {kBaseAirSheet, kBaseAir},
    {kBombingSheet, kBaseBombing},
    {kPassingSheet, kBasePassing},
    {kPatrolSheet, kBasePatrol},
    {kTransferSheet, kBaseTransfer},
    {kStrategicSheet, kStrategic},
    {kOverlandSheet, kOverland},
    {kHarbourSheet, kHarbour},
    {kNewForceSheet, kNewForce},
    {kNewForceInPortSheet, kNewForceInPort},
    {kForceInPortSheet, kForceInPort},
    {kFleetAtSeaSheet, kFleetAtSea},
    {kSquadronAtSeaSheet, kSquadronAtSea},
    {kSailSheet, kSail},
    {kForceAirSheet, kFleetAir},
    {kBombingSheet, kFleetBombing},
    {kPassingSheet, kFleetPassing},
    {kPatrolSheet, kFleetPatrol},
    {kForceAirSheet, kSquadronAir},
    {kBombingSheet, kSquadronBombing},
    {kPassingSheet, kSquadronPassing},
    {kPatrolSheet, kSquadronPatrol},
    {kLandingSheet, kLanding},
};

// ---- the buttons

constexpr COrder kPatrolOfBase[] = {kData, {.list = kBasePatrolOrders, .pCheck = Rules<CheckJapanese>}};
constexpr COrder kPatrolOfFleet[] = {kData, {.list = kFleetPatrolOrders, .pCheck = Rules<CheckJapanese, CheckPatrols>}};
constexpr COrder kPatrolOfSquadron[] = {kData,
                                        {.list = kSquadronPatrolOrders, .pCheck = Rules<CheckJapanese, CheckPatrols>}};
// Only the harbour and the flights are tested at the button. The overland list opens in any case
// and refuses by entry.
constexpr COrder kOperationsOfBase[] = {kData,
                                        {.list = kHarbourOrders, .pCheck = Rules<CheckPort>},
                                        {.list = kBaseAirOrders, .pCheck = Rules<CheckOwn, CheckFlights>},
                                        {.list = kOverlandOrders}};
constexpr COrder kInPort{.list = kForceInPortOrders, .pCheck = Rules<CheckJapanese>};
constexpr COrder kFleetFlights{.list = kFleetAirOrders, .pCheck = Rules<CheckJapanese, CheckFlights>};
constexpr COrder kLandings{.list = kLandingOrders, .pCheck = Rules<CheckJapanese, CheckLandOperations>};
constexpr COrder kSquadronFlights{.list = kSquadronAirOrders, .pCheck = Rules<CheckJapanese, CheckFlights>};
constexpr COrder kFleetInPortButtons[] = {kData, kInPort, kFleetFlights, kLandings};
constexpr COrder kFleetAtSeaButtons[] = {
    kData, {.list = kFleetAtSeaOrders, .pCheck = Rules<CheckJapanese>}, kFleetFlights, kLandings};
constexpr COrder kSquadronInPortButtons[] = {kData, kInPort, kSquadronFlights, kLandings};
constexpr COrder kSquadronAtSeaButtons[] = {
    kData, {.list = kSquadronAtSeaOrders, .pCheck = Rules<CheckJapanese>}, kSquadronFlights, kLandings};
// The same three steps as in kOverland but with other checks, so a rule changed there has to be
// looked at here as well.
constexpr COrder kTransports[] = {kData,
                                  {kStepRailMove, {}, Rules<CheckJapanese>},
                                  {kStepTransportRoute, {}, Rules<CheckOwn>},
                                  {kStepRailTransport, {}, Rules<CheckOwn>}};
constexpr COrder kEngineers[] = {kData, {kStepConstructionOrder, {}, Rules<CheckJapanese>}};
constexpr COrder kMaintenance[] = {kData, {kStepBaseAirOrder, {}, Rules<CheckJapanese>}};
// For a unit that has nothing to do in the phase, and for a force beyond the map.
constexpr COrder kDataOnly[] = {kData};

struct CPhaseButtons {
  int nPhase;
  EUnitKind kind;
  COrderSet atSea;  // or of a base
  // Left out where it makes no difference, as for a base or in the patrol phase; the set for the
  // sea then serves in port too.
  COrderSet inPort = atSea;
};
// The first row that fits wins, so the rows for kAnyUnit must stay behind those for bases. In
// kPhaseTransport a base gets kTransports, while a fleet falls through to kDataOnly.
constexpr CPhaseButtons kPhaseButtons[] = {
    {kPhasePatrol, kABase, {kPatrolButtons, kPatrolOfBase}},
    {kPhasePatrol, kAFleet, {kPatrolButtons, kPatrolOfFleet}},
    {kPhasePatrol, kASquadron, {kPatrolButtons, kPatrolOfSquadron}},
    {kPhaseOperations, kABase, {kOperationsButtons, kOperationsOfBase}},
    {kPhaseOperations, kAFleet, {kOperationsButtons, kFleetAtSeaButtons}, {kOperationsButtons, kFleetInPortButtons}},
    {kPhaseOperations,
     kASquadron,
     {kOperationsButtons, kSquadronAtSeaButtons},
     {kOperationsButtons, kSquadronInPortButtons}},
    {kPhaseTransport, kABase, {kTransportButtons, kTransports}},
    {kPhaseEngineers, kABase, {kEngineerButtons, kEngineers}},
    {kPhaseMaintenance, kABase, {kMaintenanceButtons, kMaintenance}},
    {kPhaseTransport, kAnyUnit, {kDataButtons, kDataOnly}},
    {kPhaseEngineers, kAnyUnit, {kDataButtons, kDataOnly}},
    {kPhaseMaintenance, kAnyUnit, {kDataButtons, kDataOnly}},
};

}  // namespace

// The list isn't checked and must be below kOrderListCount. The orders in the result point into
// the constant tables and stay valid.
COrderSet GetOrderList(EOrderList list) { return kOrderLists[list]; }

COrderSet GetCommandButtons(const COrderSite& site, ECommandMode mode) {
  if (mode != kGiveOrders) return GetPlaceButtons(site, mode);
  const CBasePoint& unit = site.unit;
  const EUnitKind kind = GetKind(unit);
  const int nPhase = site.doc.GetSinarioHeader().m_nPhase;
  // Must come before the table: its rows know only the phase and the kind, and would offer such a
  // force its usual orders.
  if (const CForce* p = unit.AsForce(); p && p->IsBeyondMap()) return {kDataButtons, kDataOnly};
  for (const CPhaseButtons& row : kPhaseButtons)
    if (!unit.IsMarker() && row.nPhase == nPhase && (row.kind == kind || row.kind == kAnyUnit))
      return unit.IsForce() && unit.m_pLink ? row.inPort : row.atSea;
  // Reached by markers, which no row accepts, and by phases without a row. The sheet in this
  // result is merely the first of the enum, so the empty orders are what tells the caller that
  // there is nothing.
  return {};
}

// nullptr means that the order can be given. The question of pConfirm isn't asked here, so the
// function can be called merely to draw a button.
CRefusal CheckOrder(const COrderSite& site, const COrder& order) {
  // Data can be shown for each unit but a marker, in whatever phase. kNoReason is not nullptr and
  // thus still counts as a refusal.
  if (order.nStep == kShowData) return site.unit.IsMarker() ? kNoReason : nullptr;
  return order.pCheck ? order.pCheck(site) : nullptr;
}
