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

CRefusal CheckPort(const CSite& site) { return Base(site).m_nPortSize == kNoPort ? "港湾無し" : nullptr; }
CRefusal CheckAttacks(const CSite& site) { return site.unit.IsUnarmed() ? "非武装根拠地からは攻撃不可" : nullptr; }
CRefusal CheckRecon(const CSite& site) { return site.unit.IsUnarmed() ? "非武装根拠地からは偵察不可" : nullptr; }
CRefusal CheckDrops(const CSite& site) { return site.unit.IsUnarmed() ? "非武装根拠地からは空挺作戦不可" : nullptr; }
CRefusal CheckAutoTransfer(const CSite& site) {
  return site.unit.IsUnarmed() ? "非武装根拠地からは自動移動不可" : nullptr;
}

CRefusal CheckBaseFlights(const CSite& site) {
  if (const CRefusal why = CheckOwnBase(site)) return why;
  return IsNoStormOrFogAt(site.doc, site.unit) ? nullptr : "悪天候航空作戦不可";
}
CRefusal CheckBasePatrols(const CSite& site) {
  if (!CBase::IsFlyingWeather(GetWeather(site))) return "悪天候";
  return site.unit.IsUnarmed() ? "非武装根拠地は哨戒不可" : nullptr;
}
CRefusal CheckBasePatrolNow(const CSite& site) {
  if (Base(site).m_nPatrolRange) return "哨戒実行済";
  return IsNoStormOrFogAt(site.doc, site.unit) ? nullptr : "悪天候";
}
CRefusal CheckStrategicRaids(const CSite& site) {
  if (Base(site).GetSpecialLocationKind() == kNoSpecialLocation) return "戦略爆撃発進不可根拠地";
  const CNational* pUsa = site.doc.GetNational(kNationUsa);
  return pUsa && pUsa->IsAlliedPower() ? nullptr : "米国は未参戦";
}
CRefusal CheckLandAttack(const CSite& site) {
  return site.unit.IsUnarmed() ? "非武装根拠地からは攻撃不可" : CheckJapaneseBase(site);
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

// ---- of forces: fleets and squadrons name different texts

CRefusal CheckForcePatrols(const CSite& site) {
  if (const CRefusal why = CheckJapaneseForce(site)) return why;
  if (site.unit.m_pLink) return "在泊艦は哨戒不可";
  return Force(site).IsSurfaced() ? nullptr : "潜水中哨戒不可";
}
CRefusal CheckForceFlights(const CSite& site) {
  if (const CRefusal why = CheckJapaneseForce(site)) return why;
  if (site.unit.m_pLink) return "在泊艦は航空作戦不可";
  if (!Force(site).IsSurfaced()) return "潜水中のため航空作戦不可";
  return IsClearOrCloudyAt(site.doc, site.unit) ? nullptr : "悪天候航空作戦不可";
}
CRefusal CheckForceLandOperations(const CSite& site) {
  if (const CRefusal why = CheckJapaneseForce(site)) return why;
  if (site.unit.m_pLink) return "在泊艦隊は陸上作戦不可";
  if (Force(site).m_bLandOperationDone) return "陸上作戦実行済";
  return HasBaseNear(site) ? nullptr : "５０km以内に敵根拠地無し";
}
CRefusal CheckNotActed(const CSite& site) { return Force(site).m_bSeaOperationDone ? "海上作戦実行済" : nullptr; }
CRefusal CheckSailFromPort(const CSite& site) {
  if (Force(site).m_bSeaOperationDone) return "移動済";
  const CShipArray ships = Force(site).GetShips();
  if (ships.HasMovedShip()) return "移動済艦あり 出港不可";
  return ships.GetMinRange() == 0 ? "残航続０の艦が所属している為出港不可" : nullptr;
}
CRefusal CheckEnterPort(const CSite& site) {
  if (const CRefusal why = CheckNotActed(site)) return why;
  return HasBaseNear(site) ? nullptr : "入港可能根拠地無し";
}
CRefusal CheckCancelRoute(const CSite& site) {
  const int nMode = Force(site).m_nVoyageMode;
  return nMode == kVoyageRute || nMode == kVoyagePlotted ? nullptr : "航路・経路は設定されていません";
}
CRefusal CheckStopHere(const CSite& site) { return Force(site).m_bSeaOperationDone ? "移動済" : nullptr; }
CRefusal CheckSeaSupply(const CSite& site) { return ::CheckSeaSupply(site.doc, Force(site)); }

CRefusal CheckSpecialMission(const CSite& site) {
  constexpr int kFirstArea = 8;
  static constexpr struct {
    int nMostSquadrons;
    CRefusal closed;
  } kAreas[] = {{6, "「インド洋沖作戦」進出不可"},  {1, "「ドイツ派遣」進出不可"}, {1, "「パナマ作戦」進出不可"},
                {6, "「米本土作戦」進出不可"},      {6, "「濠州作戦」進出不可"},   {1, "「米本土港湾攻撃」進出不可"},
                {1, "「インド洋港湾攻撃」進出不可"}};
  CForce& force = Force(site);
  if (force.m_bSeaOperationDone) return "海上作戦実行済";
  const int nArea = force.GetMissionZoneAt();
  if (nArea < 0) return "特殊任務進出海域外";
  if (force.GetShips().GetMinMovesLeft() < CForce::GetMissionLegCount(nArea)) return "航続残不足";
  if (force.IsSurfaced()) return "浮上状態はマップ外任務不可";
  const int nThere = site.doc.GetForceArray().GetSubmarinesAtOffMapBase(nArea).GetSize();
  const auto& area = kAreas[nArea - kFirstArea];
  if (nThere >= area.nMostSquadrons) return "参加部隊数オーバー";
  return IsSpecialSeaAreaAtWar(site.doc, nArea) ? nullptr : area.closed;
}
CRefusal CheckOffMapPatrol(const CSite& site) {
  constexpr int kMostForces = 3;
  CForce& force = Force(site);
  const int nSea = force.GetOffMapBaseAt();
  if (nSea < 0) return "マップ外哨戒進出海域外";
  const CBase* pSea = site.doc.GetOffMapBase(nSea);
  const CForceArray& forces = site.doc.GetForceArray();
  const auto nThere = std::count_if(forces.begin(), forces.end(), [&](const CForce* p) { return p->m_pLink == pSea; });
  if (!pSea || nThere >= kMostForces) return "哨戒部隊数オーバー";
  if (force.GetShips().GetFuelShortageLevel() > 0) return "航続残不足";
  if (force.m_bSeaOperationDone) return "海上作戦実行済";
  return force.IsSurfaced() ? "浮上状態はマップ外任務不可" : nullptr;
}

CRefusal CheckFleetPatrolNow(const CSite& site) {
  if (Force(site).m_bPatrolDone) return "哨戒実行済";
  return CForce::IsFairWeather(GetWeather(site)) ? nullptr : "悪天候";
}
CRefusal CheckSquadronRegularPatrol(const CSite& site) { return Force(site).m_bPatrolDone ? "哨戒実行済" : nullptr; }
CRefusal CheckSquadronPatrolNow(const CSite& site) {
  if (!CForce::IsFairWeather(GetWeather(site))) return "悪天候";
  return Force(site).IsSurfaced() ? nullptr : "潜水中哨戒不可";
}

CRefusal CheckLanding(const CSite& site) {
  if (!HasBaseNear(site)) return "上陸可能範囲内敵根拠地無し";
  if (!IsClearOrCloudyAt(site.doc, site.unit)) return "悪天候上陸戦不可";
  return Force(site).m_nMorale ? nullptr : "士気０の為上陸戦不可";
}
CRefusal CheckBombardment(const CSite& site) {
  if (!HasBaseNear(site)) return "上陸可能範囲内敵根拠地無し";
  if (!Force(site).m_nMorale) return "士気０の為艦砲射撃不可";
  return IsNoStormOrThickFogAt(site.doc, site.unit) ? nullptr : "悪天候艦砲射撃戦不可";
}
CRefusal CheckSquadronLanding(const CSite&) { return "潜水隊上陸作戦不可"; }
CRefusal CheckSquadronBombardment(const CSite& site) {
  if (!Force(site).IsSurfaced()) return "潜水中の為艦砲射撃不可";
  return IsNoStormOrThickFogAt(site.doc, site.unit) ? nullptr : "悪天候艦砲射撃戦不可";
}
CRefusal CheckHarbourAttack(const CSite& site) {
  if (!IsNoStormOrThickFogAt(site.doc, site.unit)) return "悪天候の為港湾攻撃不可";
  if (!Force(site).GetShips().CountMidgetSubmarines()) return "甲標的未搭載";
  return !IsFleet(site.unit) && Force(site).IsSurfaced() ? "浮上中のため港湾攻撃不可" : nullptr;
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
    {.list = kBaseBombingOrders, .pCheck = CheckAttacks},
    {.list = kBasePassingOrders, .pCheck = CheckAttacks},
    {.list = kBaseTransferOrders},
    {kStepBaseReconFlight, {}, CheckRecon},
    {.list = kBasePatrolOrders, .pCheck = CheckBasePatrols},
    {kStepBaseAirborneLanding, {}, CheckDrops},
    {.list = kStrategicOrders, .pCheck = CheckStrategicRaids},
};
constexpr COrder kBaseBombing[] = {{kStepBaseBombingLow}, {kStepBaseBombingHigh}, {kStepBaseBombingNight}};
constexpr COrder kBasePassing[] = {{kStepBasePassingLow}, {kStepBasePassingHigh}, {kStepBasePassingNight}};
constexpr COrder kBasePatrol[] = {{kStepBaseRegularPatrol}, {kStepBaseTemporaryPatrol, {}, CheckBasePatrolNow}};
constexpr COrder kBaseTransfer[] = {{kStepBaseTransfer}, {kStepBaseAutoTransfer, {}, CheckAutoTransfer}};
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

CRefusal CheckOrder(const COrderSite& site, const COrder& order) {
  if (order.nStep == kShowData) return site.unit.IsMarker() ? kNoReason : nullptr;
  if (order.pCheck)
    if (const CRefusal why = order.pCheck(site)) return why;
  return order.list || FindFrameStep(order.nStep) ? nullptr : kNoReason;
}
