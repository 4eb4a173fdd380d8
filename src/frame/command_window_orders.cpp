#include "frame/command_window_checks.h"

#include <algorithm>

#include "data/forces/ship_array.h"
#include "data/world/national.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/frame_link.h"
#include "doc/state_rules.h"
#include "doc/weather_queries.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "orders/fleet/organize.h"
#include "orders/fleet/sea_supply.h"
#include "ui/question.h"

// ---- why an order is refused: of bases

namespace {

int CheckPort(const CSite& site) { return Base(site).m_nPortSize == kNoPort ? kNoPortHere : kGiven; }
template <int nRefusal>
int CheckArmed(const CSite& site) {
  return site.unit.IsUnarmed() ? nRefusal : kGiven;
}

int CheckBaseFlights(const CSite& site) {
  if (const int nRefusal = CheckOwnBase(site)) return nRefusal;
  return IsNoStormOrFogAt(site.doc, site.unit) ? kGiven : kBadFlyingWeather;
}
int CheckBasePatrols(const CSite& site) {
  return CBase::IsFlyingWeather(GetWeather(site)) ? CheckArmed<kNoPatrolFromUnarmed>(site) : kBadWeather;
}
int CheckBasePatrolNow(const CSite& site) {
  if (Base(site).m_nPatrolRange) return kPatrolFlown;
  return IsNoStormOrFogAt(site.doc, site.unit) ? kGiven : kBadWeather;
}
int CheckStrategicRaids(const CSite& site) {
  if (Base(site).GetSpecialLocationKind() == kNoSpecialLocation) return kNoStrategicRaidFromHere;
  const CNational* pUsa = site.doc.GetNational(kNationUsa);
  return pUsa && pUsa->IsAlliedPower() ? kGiven : kUsaAtPeace;
}
int CheckLandAttack(const CSite& site) {
  return site.unit.IsUnarmed() ? kNoAttackFromUnarmed : CheckJapaneseBase(site);
}
int CheckShipsInPort(const CSite& site) {
  if (const int nRefusal = CheckOwnBase(site)) return nRefusal;
  return GetPortShips(site.doc, Base(site)).IsEmpty() ? kNoShipsInPort : kGiven;
}
int CheckNewForce(const CSite& site) {
  if (const int nRefusal = CheckOwnBase(site)) return nRefusal;
  if (const int nRefusal = CheckPort(site)) return nRefusal;
  return CheckShipsInPort(site);
}
int CheckLoading(const CSite& site) { return GetWeather(site) == kTyphoon ? kTyphoonInPort : kGiven; }
int CheckLoadingAtBase(const CSite& site) {
  if (const int nRefusal = CheckOwnBase(site)) return nRefusal;
  if (const int nRefusal = CheckLoading(site)) return nRefusal;
  return CheckShipsInPort(site);
}

// ---- of forces: fleets and squadrons name different texts

int CheckForcePatrols(const CSite& site) {
  if (const int nRefusal = CheckJapaneseForce(site)) return nRefusal;
  if (site.unit.m_pLink) return kNoPatrolInPort;
  return Force(site).IsSurfaced() ? kGiven : kNoPatrolSubmerged;
}
int CheckForceFlights(const CSite& site) {
  if (const int nRefusal = CheckJapaneseForce(site)) return nRefusal;
  if (site.unit.m_pLink) return kNoFlightsInPort;
  if (!Force(site).IsSurfaced()) return kNoFlightsSubmerged;
  return IsClearOrCloudyAt(site.doc, site.unit) ? kGiven : kBadFlyingWeather;
}
int CheckForceLandOperations(const CSite& site) {
  if (const int nRefusal = CheckJapaneseForce(site)) return nRefusal;
  if (site.unit.m_pLink) return kNoLandOperationInPort;
  if (Force(site).m_bLandOperationDone) return kLandOperationDone;
  return HasBaseNear(site) ? kGiven : kNoBaseNear;
}
int CheckNotActed(const CSite& site) { return Force(site).m_bSeaOperationDone ? kSeaOperationDone : kGiven; }
int CheckSailFromPort(const CSite& site) {
  if (Force(site).m_bSeaOperationDone) return kMoved;
  const CShipArray ships = Force(site).GetShips();
  return ships.HasMovedShip() ? kShipsHaveMoved : ships.GetMinRange() == 0 ? kNoRangeToSail : kGiven;
}
int CheckEnterPort(const CSite& site) {
  if (const int nRefusal = CheckNotActed(site)) return nRefusal;
  return HasBaseNear(site) ? kGiven : kNoPortNear;
}
int CheckCancelRoute(const CSite& site) {
  const int nMode = Force(site).m_nVoyageMode;
  return nMode == kVoyageRute || nMode == kVoyagePlotted ? kGiven : kNoRouteToCancel;
}
int CheckStopHere(const CSite& site) { return Force(site).m_bSeaOperationDone ? kMoved : kGiven; }
int CheckSeaSupply(const CSite& site) { return ::CheckSeaSupply(site.doc, Force(site)); }

int CheckSpecialMission(const CSite& site) {
  constexpr int kFirstArea = 8, kMostSquadrons[] = {6, 1, 1, 6, 6, 1, 1};
  CForce& force = Force(site);
  if (force.m_bSeaOperationDone) return kSeaOperationDone;
  const int nArea = force.GetMissionZoneAt();
  if (nArea < 0) return kNoMissionAreaHere;
  if (force.GetShips().GetMinMovesLeft() < CForce::GetMissionLegCount(nArea)) return kFuelShortForMission;
  if (force.IsSurfaced()) return kOnlySubmerged;
  const int nThere = site.doc.GetForceArray().GetSubmarinesAtOffMapBase(nArea).GetSize();
  if (nThere >= kMostSquadrons[nArea - kFirstArea]) return kMissionAreaFull;
  return IsSpecialSeaAreaAtWar(site.doc, nArea) ? kGiven : kMissionsClosed + nArea;
}
int CheckOffMapPatrol(const CSite& site) {
  constexpr int kMostForces = 3;
  CForce& force = Force(site);
  const int nSea = force.GetOffMapBaseAt();
  if (nSea < 0) return kNoPatrolSeaHere;
  const CBase* pSea = site.doc.GetOffMapBase(nSea);
  const CForceArray& forces = site.doc.GetForceArray();
  const auto nThere = std::count_if(forces.begin(), forces.end(), [&](const CForce* p) { return p->m_pLink == pSea; });
  if (!pSea || nThere >= kMostForces) return kPatrolSeaFull;
  if (force.GetShips().GetFuelShortageLevel() > 0) return kFuelShort;
  if (force.m_bSeaOperationDone) return kSeaOperationDone;
  return force.IsSurfaced() ? kOnlySubmerged : kGiven;
}

int CheckFleetPatrolNow(const CSite& site) {
  if (Force(site).m_bPatrolDone) return kPatrolFlown;
  return CForce::IsFairWeather(GetWeather(site)) ? kGiven : kBadWeather;
}
int CheckSquadronRegularPatrol(const CSite& site) { return Force(site).m_bPatrolDone ? kPatrolFlown : kGiven; }
int CheckSquadronPatrolNow(const CSite& site) {
  if (!CForce::IsFairWeather(GetWeather(site))) return kBadWeather;
  return Force(site).IsSurfaced() ? kGiven : kNoPatrolSubmerged;
}

int CheckLanding(const CSite& site) {
  if (!HasBaseNear(site)) return kNoBaseToLandAt;
  if (!IsClearOrCloudyAt(site.doc, site.unit)) return kBadWeatherAshore;
  return Force(site).m_nMorale ? kGiven : kNoMoraleToLand;
}
int CheckBombardment(const CSite& site) {
  if (!HasBaseNear(site)) return kNoBaseToLandAt;
  if (!Force(site).m_nMorale) return kNoMoraleToBombard;
  return IsNoStormOrThickFogAt(site.doc, site.unit) ? kGiven : kBadWeatherForGuns;
}
int CheckSquadronLanding(const CSite&) { return kSquadronsDontLand; }
int CheckSquadronBombardment(const CSite& site) {
  if (!Force(site).IsSurfaced()) return kNoGunsSubmerged;
  return IsNoStormOrThickFogAt(site.doc, site.unit) ? kGiven : kBadWeatherForGuns;
}
int CheckHarbourAttack(const CSite& site) {
  if (!IsNoStormOrThickFogAt(site.doc, site.unit)) return kNoHarbourWeather;
  if (!Force(site).GetShips().CountMidgetSubmarines()) return kNoMidgetSubmarines;
  return !IsFleet(site.unit) && Force(site).IsSurfaced() ? kNoHarbourAttackSurfaced : kGiven;
}

// ---- what the player is asked first

bool AskToLeaveRoute(const CForce& force) {
  const std::string strRoute = force.m_nVoyageMode == kVoyagePlotted ? "経路航海中です。\n経路"
                               : force.m_pRute ? "定期航路「" + force.m_pRute->m_strName + "」を航行中です。\n航路"
                                               : "定期航路を航行中です。\n航路";
  return AskYesNo("現在" + strRoute + "移動を解除しますか？", 2) == 1;
}

// A fleet that follows a route can leave it, or go on along it at once: that is the player's command.
bool ConfirmSail(CBasePoint& unit) {
  CForce& force = static_cast<CForce&>(unit);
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
bool ConfirmCancelRoute(CBasePoint& unit) { return AskToLeaveRoute(static_cast<CForce&>(unit)); }
bool ConfirmStopHere(CBasePoint&) { return AskYesNo("現在位置のまま移動を終了します", 2) == 1; }

// ---- the lists

constexpr COrder kBaseAir[] = {
    {.list = kBaseBombingOrders, .pCheck = CheckArmed<kNoAttackFromUnarmed>},
    {.list = kBasePassingOrders, .pCheck = CheckArmed<kNoAttackFromUnarmed>},
    {.list = kBaseTransferOrders},
    {kStepBaseReconFlight, {}, CheckArmed<kNoReconFromUnarmed>},
    {.list = kBasePatrolOrders, .pCheck = CheckBasePatrols},
    {kStepBaseAirborneLanding, {}, CheckArmed<kNoDropFromUnarmed>},
    {.list = kStrategicOrders, .pCheck = CheckStrategicRaids},
};
constexpr COrder kBaseBombing[] = {{kStepBaseBombingLow}, {kStepBaseBombingHigh}, {kStepBaseBombingNight}};
constexpr COrder kBasePassing[] = {{kStepBasePassingLow}, {kStepBasePassingHigh}, {kStepBasePassingNight}};
constexpr COrder kBasePatrol[] = {{kStepBaseRegularPatrol}, {kStepBaseTemporaryPatrol, {}, CheckBasePatrolNow}};
constexpr COrder kBaseTransfer[] = {{kStepBaseTransfer},
                                    {kStepBaseAutoTransfer, {}, CheckArmed<kNoAutoTransferFromUnarmed>}};
constexpr COrder kStrategic[] = {{kStepBaseStrategicLow}, {kStepBaseStrategicHigh}, {kStepBaseStrategicNight}};
constexpr COrder kOverland[] = {
    {kStepArmyMove, {}, CheckOwnBase},       {kStepLandAttack, {}, CheckLandAttack}, {kStepRailMove, {}, CheckOwnBase},
    {kStepTransportRoute, {}, CheckOwnBase}, {kStepRailTransport, {}, CheckOwnBase},
};
constexpr COrder kHarbour[] = {{.list = kNewForceOrders, .pCheck = CheckNewForce},
                               {kStepShipOrders, {}, CheckLoadingAtBase},
                               {.list = kNewForceInPortOrders, .pCheck = CheckShipsInPort},
                               {kStepShowRuteSelection, {}, CheckPort}};
constexpr COrder kNewForce[] = {{kStepNewFleet}, {kStepNewSquadron}};
constexpr COrder kNewForceInPort[] = {{kStepNewFleetInPort}, {kStepNewSquadronInPort}};
constexpr COrder kForceInPort[] = {{kStepFleetSettings, {}, CheckSailFromPort},
                                   {kStepShipOrders, {}, CheckLoading},
                                   {kStepReorganizeFleets},
                                   {kStepShowRuteSelection},
                                   {kStepDissolveForce}};

constexpr COrder kSailOn{.list = kSailOrders, .pCheck = CheckNotActed, .pConfirm = ConfirmSail};
constexpr COrder kLeaveRoute{kStepCancelRouteVoyage, {}, CheckCancelRoute, ConfirmCancelRoute};
constexpr COrder kStop{kStepStopHere, {}, CheckStopHere, ConfirmStopHere};
constexpr COrder kFleetAtSea[] = {kSailOn,           {kStepEnterPort, {}, CheckEnterPort},
                                  {kStepSplitFleet}, {kStepReplotPath, {}, CheckNotActed},
                                  kLeaveRoute,       kStop};
constexpr COrder kSquadronAtSea[] = {kSailOn,
                                     {kStepEnterPort, {}, CheckEnterPort},
                                     {kStepSplitFleet},
                                     {kStepReplotPath, {}, CheckNotActed},
                                     {kStepSpecialMission, {}, CheckSpecialMission},
                                     {kStepOffMapPatrol, {}, CheckOffMapPatrol},
                                     kLeaveRoute,
                                     kStop};
constexpr COrder kSail[] = {{kStepPlotRouteAfterSupply, {}, CheckSeaSupply}, {kStepPlotRoute}};

constexpr COrder kFleetAir[] = {{.list = kFleetBombingOrders},
                                {.list = kFleetPassingOrders},
                                {kStepFleetTransfer},
                                {kStepFleetReconFlight},
                                {.list = kFleetPatrolOrders}};
constexpr COrder kFleetBombing[] = {{kStepFleetBombingLow}, {kStepFleetBombingHigh}, {kStepFleetBombingNight}};
constexpr COrder kFleetPassing[] = {{kStepFleetPassingLow}, {kStepFleetPassingHigh}, {kStepFleetPassingNight}};
constexpr COrder kFleetPatrol[] = {{kStepFleetRegularPatrol}, {kStepFleetTemporaryPatrol, {}, CheckFleetPatrolNow}};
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
                                      {kStepSquadronTemporaryPatrol, {}, CheckSquadronPatrolNow}};
constexpr COrder kFleetLanding[] = {{kStepLanding, {}, CheckLanding},
                                    {kStepBombardment, {}, CheckBombardment},
                                    {kStepHarbourAttackTarget, {}, CheckHarbourAttack}};
constexpr COrder kSquadronLanding[] = {{kStepLanding, {}, CheckSquadronLanding},
                                       {kStepBombardment, {}, CheckSquadronBombardment},
                                       {kStepHarbourAttackTarget, {}, CheckHarbourAttack}};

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
    {kLandingSheet, kFleetLanding},
    {kLandingSheet, kSquadronLanding},
};

// ---- the buttons

constexpr COrder kPatrolOfBase[] = {kData, {.list = kBasePatrolOrders, .pCheck = CheckJapaneseBase}};
constexpr COrder kPatrolOfFleet[] = {kData, {.list = kFleetPatrolOrders, .pCheck = CheckForcePatrols}};
constexpr COrder kPatrolOfSquadron[] = {kData, {.list = kSquadronPatrolOrders, .pCheck = CheckForcePatrols}};
constexpr COrder kOperationsOfBase[] = {kData,
                                        {.list = kHarbourOrders, .pCheck = CheckPort},
                                        {.list = kBaseAirOrders, .pCheck = CheckBaseFlights},
                                        {.list = kOverlandOrders}};
constexpr COrder kInPort{.list = kForceInPortOrders, .pCheck = CheckJapaneseForce};
constexpr COrder kFleetFlights{.list = kFleetAirOrders, .pCheck = CheckForceFlights};
constexpr COrder kFleetLandings{.list = kFleetLandingOrders, .pCheck = CheckForceLandOperations};
constexpr COrder kSquadronFlights{.list = kSquadronAirOrders, .pCheck = CheckForceFlights};
constexpr COrder kSquadronLandings{.list = kSquadronLandingOrders, .pCheck = CheckForceLandOperations};
constexpr COrder kFleetInPortButtons[] = {kData, kInPort, kFleetFlights, kFleetLandings};
constexpr COrder kFleetAtSeaButtons[] = {
    kData, {.list = kFleetAtSeaOrders, .pCheck = CheckJapaneseForce}, kFleetFlights, kFleetLandings};
constexpr COrder kSquadronInPortButtons[] = {kData, kInPort, kSquadronFlights, kSquadronLandings};
constexpr COrder kSquadronAtSeaButtons[] = {
    kData, {.list = kSquadronAtSeaOrders, .pCheck = CheckJapaneseForce}, kSquadronFlights, kSquadronLandings};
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
  for (const CPhaseButtons& row : kPhaseButtons)
    if (!unit.IsMarker() && row.nPhase == nPhase && (row.kind == kind || row.kind == kAnyUnit))
      return unit.IsForce() && unit.m_pLink ? row.inPort : row.atSea;
  return {};
}

int CheckOrder(const COrderSite& site, const COrder& order) {
  if (order.nStep == kShowData) return site.unit.IsMarker() ? kNoReason : kGiven;
  if (order.pCheck)
    if (const int nRefusal = order.pCheck(site)) return nRefusal;
  return order.list || FindFrameStep(order.nStep) ? kGiven : kNoReason;
}
