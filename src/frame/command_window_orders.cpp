#include "frame/command_window_checks.h"

#include <algorithm>

#include "combat/land/land_operation.h"
#include "data/forces/ship_array.h"
#include "data/world/national.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/frame_link.h"
#include "doc/local_weather.h"
#include "doc/state_rules.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "orders/air/us_mainland.h"
#include "orders/fleet/organize.h"
#include "orders/fleet/sea_supply.h"
#include "orders/order_checks.h"
#include "submarines/distant_patrols.h"
#include "submarines/special_missions.h"
#include "ui/question.h"

// ---- why an order is refused: of bases

namespace {

CRefusal CheckPort(const CSite& site) { return Base(site).m_nPortSize == kNoPort ? "港湾無し" : nullptr; }
CRefusal CheckAttacks(const CSite& site) { return CheckAttackFrom(site.unit); }
CRefusal CheckRecon(const CSite& site) { return site.unit.IsUnarmed() ? "非武装根拠地からは偵察不可" : nullptr; }
CRefusal CheckDrops(const CSite& site) { return site.unit.IsUnarmed() ? "非武装根拠地からは空挺作戦不可" : nullptr; }
CRefusal CheckAutoTransfer(const CSite& site) {
  return site.unit.IsUnarmed() ? "非武装根拠地からは自動移動不可" : nullptr;
}

CRefusal CheckStrategicRaids(const CSite& site) {
  if (const CRefusal why = CheckRaidsOnUsa(Base(site))) return why;
  const CNational* pUsa = site.doc.GetNational(kNationUsa);
  return pUsa && pUsa->IsAlliedPower() ? nullptr : "米国は未参戦";
}
// Nothing leads away from an island over land.
CRefusal CheckRoads(const CSite& site) {
  if (const CRefusal why = CheckOwnBase(site)) return why;
  return Base(site).HasNoNeighbour() ? "道路無し" : nullptr;
}
CRefusal CheckLandAttack(const CSite& site) {
  const CRefusal why = CheckAttackFrom(site.unit);
  return why ? why : CheckRoads(site);
}
CRefusal CheckShipsInPort(const CSite& site) {
  if (const CRefusal why = CheckOwnBase(site)) return why;
  return GetPortShips(site.doc, Base(site)).IsEmpty() ? "在泊艦なし" : nullptr;
}
CRefusal CheckNewForce(const CSite& site) {
  if (const CRefusal why = CheckOwnBase(site)) return why;
  if (const CRefusal why = CheckPort(site)) return why;
  return CheckShipsInPort(site);
}
CRefusal CheckLoading(const CSite& site) { return GetWeather(site) == kTyphoon ? "台風揚搭不可" : nullptr; }
CRefusal CheckLoadingAtBase(const CSite& site) {
  if (const CRefusal why = CheckOwnBase(site)) return why;
  if (const CRefusal why = CheckLoading(site)) return why;
  return CheckShipsInPort(site);
}

// ---- what the rules say of a unit, and whose it is

template <CRefusal (*kCheck)(CKavrelDoc&, const CForce&)>
CRefusal Of(const CSite& site) {
  return kCheck(site.doc, Force(site));
}
template <CRefusal (*kCheck)(CKavrelDoc&, const CBasePoint&)>
CRefusal Of(const CSite& site) {
  return kCheck(site.doc, site.unit);
}
template <CRefusal (*kCheck)(const CForce&)>
CRefusal Of(const CSite& site) {
  return kCheck(Force(site));
}
template <auto kCheck>
CRefusal OfOwnForce(const CSite& site) {
  const CRefusal why = CheckJapaneseForce(site);
  return why ? why : Of<kCheck>(site);
}

CRefusal CheckBaseFlights(const CSite& site) {
  const CRefusal why = CheckOwnBase(site);
  return why ? why : CheckFlights(site.doc, site.unit);
}
CRefusal CheckCancelRoute(const CSite& site) {
  const int nMode = Force(site).m_nVoyageMode;
  return nMode == kVoyageRute || nMode == kVoyagePlotted ? nullptr : "航路・経路は設定されていません";
}
CRefusal CheckSupplyFirst(const CSite& site) {
  const CRefusal why = CheckSeaSupply(site.doc, Force(site));
  return why || NeedsOil(Force(site)) ? why : "全艦重油満載";
}
CRefusal CheckStopHere(const CSite& site) { return Force(site).m_bSeaOperationDone ? "移動済" : nullptr; }
CRefusal CheckSquadronRegularPatrol(const CSite& site) { return Force(site).m_bPatrolDone ? "哨戒実行済" : nullptr; }

// ---- what the player is asked first

bool AskToLeaveRoute(const CForce& force) {
  const std::string strRoute = force.m_nVoyageMode == kVoyagePlotted ? "経路航海中です。\n経路"
                               : force.m_pRute ? "定期航路「" + force.m_pRute->m_strName + "」を航行中です。\n航路"
                                               : "定期航路を航行中です。\n航路";
  return AskYesNo("現在" + strRoute + "移動を解除しますか？", 2) == 1;
}

// A fleet that follows a route can leave it, or go on along it at once: that is the player's command.
bool ConfirmSail(CBasePoint& unit) {
  CForce& force = *unit.AsForce();
  const bool bRute = force.m_nVoyageMode == kVoyageRute && force.m_pRute;
  if ((!bRute && force.m_nVoyageMode != kVoyagePlotted) || AskToLeaveRoute(force)) return true;
  const std::string strRoute = bRute ? "定期航路「" + force.m_pRute->m_strName + "」" : "経路航海";
  const bool bGoOn = AskYesNo(strRoute + "の移動を開始しますか？") == 1;
  CloseCommandWnd();
  if (!bGoOn) return false;
  CommandModeOn();
  PostStep(kStepMoveForce, &force);
  return false;
}
bool ConfirmCancelRoute(CBasePoint& unit) { return AskToLeaveRoute(*unit.AsForce()); }
bool ConfirmStopHere(CBasePoint&) { return AskYesNo("現在位置のまま移動を終了します", 2) == 1; }

// ---- the lists

constexpr COrder kBaseAir[] = {
    {.list = kBaseBombingOrders, .pCheck = CheckAttacks},
    {.list = kBasePassingOrders, .pCheck = CheckAttacks},
    {.list = kBaseTransferOrders},
    {kStepBaseReconFlight, {}, CheckRecon},
    {.list = kBasePatrolOrders, .pCheck = Of<CheckPatrols>},
    {kStepBaseAirborneLanding, {}, CheckDrops},
    {.list = kStrategicOrders, .pCheck = CheckStrategicRaids},
};
constexpr COrder kBaseBombing[] = {{kStepBaseBombingLow}, {kStepBaseBombingHigh}, {kStepBaseBombingNight}};
constexpr COrder kBasePassing[] = {{kStepBasePassingLow}, {kStepBasePassingHigh}, {kStepBasePassingNight}};
constexpr COrder kBasePatrol[] = {{kStepBaseRegularPatrol}, {kStepBaseTemporaryPatrol, {}, Of<CheckPatrolNow>}};
constexpr COrder kBaseTransfer[] = {{kStepBaseTransfer}, {kStepBaseAutoTransfer, {}, CheckAutoTransfer}};
constexpr COrder kStrategic[] = {{kStepBaseStrategicLow}, {kStepBaseStrategicHigh}, {kStepBaseStrategicNight}};
constexpr COrder kOverland[] = {
    {kStepArmyMove, {}, CheckRoads},       {kStepLandAttack, {}, CheckLandAttack}, {kStepRailMove, {}, CheckRoads},
    {kStepTransportRoute, {}, CheckRoads}, {kStepRailTransport, {}, CheckRoads},
};
constexpr COrder kHarbour[] = {{.list = kNewForceOrders, .pCheck = CheckNewForce},
                               {kStepShipOrders, {}, CheckLoadingAtBase},
                               {.list = kNewForceInPortOrders, .pCheck = CheckShipsInPort},
                               {kStepShowRuteSelection, {}, CheckPort}};
constexpr COrder kNewForce[] = {{kStepNewFleet}, {kStepNewSquadron}};
constexpr COrder kNewForceInPort[] = {{kStepNewFleetInPort}, {kStepNewSquadronInPort}};
constexpr COrder kForceInPort[] = {{kStepFleetSettings, {}, Of<CheckSailing>},
                                   {kStepShipOrders, {}, CheckLoading},
                                   {kStepReorganizeFleets},
                                   {kStepShowRuteSelection},
                                   {kStepDissolveForce}};

constexpr COrder kSailOn{.list = kSailOrders, .pCheck = Of<CheckNotActed>, .pConfirm = ConfirmSail};
constexpr COrder kLeaveRoute{kStepCancelRouteVoyage, {}, CheckCancelRoute, ConfirmCancelRoute};
constexpr COrder kStop{kStepStopHere, {}, CheckStopHere, ConfirmStopHere};
constexpr COrder kFleetAtSea[] = {kSailOn,           {kStepEnterPort, {}, Of<CheckEnteringPort>},
                                  {kStepSplitFleet}, {kStepReplotPath, {}, Of<CheckNotActed>},
                                  kLeaveRoute,       kStop};
constexpr COrder kSquadronAtSea[] = {kSailOn,
                                     {kStepEnterPort, {}, Of<CheckEnteringPort>},
                                     {kStepSplitFleet},
                                     {kStepReplotPath, {}, Of<CheckNotActed>},
                                     {kStepSpecialMission, {}, Of<CheckSpecialMission>},
                                     {kStepOffMapPatrol, {}, Of<CheckOffMapPatrol>},
                                     kLeaveRoute,
                                     kStop};
constexpr COrder kSail[] = {{kStepPlotRouteAfterSupply, {}, CheckSupplyFirst}, {kStepPlotRoute}};

constexpr COrder kFleetAir[] = {{.list = kFleetBombingOrders},
                                {.list = kFleetPassingOrders},
                                {kStepFleetTransfer},
                                {kStepFleetReconFlight},
                                {.list = kFleetPatrolOrders}};
constexpr COrder kFleetBombing[] = {{kStepFleetBombingLow}, {kStepFleetBombingHigh}, {kStepFleetBombingNight}};
constexpr COrder kFleetPassing[] = {{kStepFleetPassingLow}, {kStepFleetPassingHigh}, {kStepFleetPassingNight}};
constexpr COrder kFleetPatrol[] = {{kStepFleetRegularPatrol}, {kStepFleetTemporaryPatrol, {}, Of<CheckPatrolNow>}};
constexpr COrder kSquadronAir[] = {{.list = kSquadronBombingOrders},
                                   {.list = kSquadronPassingOrders},
                                   {kStepSquadronTransfer},
                                   {kStepSquadronReconFlight},
                                   {.list = kSquadronPatrolOrders}};
constexpr COrder kSquadronBombing[] = {
    {kStepSquadronBombingLow}, {kStepSquadronBombingHigh}, {kStepSquadronBombingNight}};
constexpr COrder kSquadronPassing[] = {
    {kStepSquadronPassingLow}, {kStepSquadronPassingHigh}, {kStepSquadronPassingNight}};
constexpr COrder kSquadronPatrol[] = {{kStepSquadronRegularPatrol, {}, CheckSquadronRegularPatrol},
                                      {kStepSquadronTemporaryPatrol, {}, Of<CheckPatrolNow>}};
constexpr COrder kLanding[] = {{kStepLanding, {}, Of<CheckLandings>},
                               {kStepBombardment, {}, Of<CheckBombardments>},
                               {kStepHarbourAttackTarget, {}, Of<CheckHarbourAttacks>}};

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

constexpr COrder kPatrolOfBase[] = {kData, {.list = kBasePatrolOrders, .pCheck = CheckJapaneseBase}};
constexpr COrder kPatrolOfFleet[] = {kData, {.list = kFleetPatrolOrders, .pCheck = OfOwnForce<CheckPatrols>}};
constexpr COrder kPatrolOfSquadron[] = {kData, {.list = kSquadronPatrolOrders, .pCheck = OfOwnForce<CheckPatrols>}};
constexpr COrder kOperationsOfBase[] = {kData,
                                        {.list = kHarbourOrders, .pCheck = CheckPort},
                                        {.list = kBaseAirOrders, .pCheck = CheckBaseFlights},
                                        {.list = kOverlandOrders}};
constexpr COrder kInPort{.list = kForceInPortOrders, .pCheck = CheckJapaneseForce};
constexpr COrder kFleetFlights{.list = kFleetAirOrders, .pCheck = OfOwnForce<CheckFlights>};
constexpr COrder kLandings{.list = kLandingOrders, .pCheck = OfOwnForce<CheckLandOperations>};
constexpr COrder kSquadronFlights{.list = kSquadronAirOrders, .pCheck = OfOwnForce<CheckFlights>};
constexpr COrder kFleetInPortButtons[] = {kData, kInPort, kFleetFlights, kLandings};
constexpr COrder kFleetAtSeaButtons[] = {
    kData, {.list = kFleetAtSeaOrders, .pCheck = CheckJapaneseForce}, kFleetFlights, kLandings};
constexpr COrder kSquadronInPortButtons[] = {kData, kInPort, kSquadronFlights, kLandings};
constexpr COrder kSquadronAtSeaButtons[] = {
    kData, {.list = kSquadronAtSeaOrders, .pCheck = CheckJapaneseForce}, kSquadronFlights, kLandings};
constexpr COrder kTransports[] = {kData,
                                  {kStepRailMove, {}, CheckJapaneseBase},
                                  {kStepTransportRoute, {}, CheckOwnBase},
                                  {kStepRailTransport, {}, CheckOwnBase}};
constexpr COrder kEngineers[] = {kData, {kStepConstructionOrder, {}, CheckJapaneseBase}};
constexpr COrder kMaintenance[] = {kData, {kStepBaseAirOrder, {}, CheckJapaneseBase}};
constexpr COrder kDataOnly[] = {kData};

struct CPhaseButtons {
  int nPhase;
  EUnitKind kind;
  COrderSet atSea;  // or of a base
  COrderSet inPort = atSea;
};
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

COrderSet GetOrderList(EOrderList list) { return kOrderLists[list]; }

COrderSet GetCommandButtons(const COrderSite& site, ECommandMode mode) {
  if (mode != kGiveOrders) return GetPlaceButtons(site, mode);
  const CBasePoint& unit = site.unit;
  const EUnitKind kind = GetKind(unit);
  const int nPhase = site.doc.GetSinarioHeader().m_nPhase;
  if (const CForce* p = unit.AsForce(); p && p->IsBeyondMap()) return {kDataButtons, kDataOnly};
  for (const CPhaseButtons& row : kPhaseButtons)
    if (!unit.IsMarker() && row.nPhase == nPhase && (row.kind == kind || row.kind == kAnyUnit))
      return unit.IsForce() && unit.m_pLink ? row.inPort : row.atSea;
  return {};
}

CRefusal CheckOrder(const COrderSite& site, const COrder& order) {
  if (order.nStep == kShowData) return site.unit.IsMarker() ? kNoReason : nullptr;
  if (order.pCheck)
    if (const CRefusal why = order.pCheck(site)) return why;
  return order.list || FindFrameStep(order.nStep) ? nullptr : kNoReason;
}
