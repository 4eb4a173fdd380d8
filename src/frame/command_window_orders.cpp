#include "frame/command_window_orders.h"

#include <algorithm>
#include <array>
#include <vector>

#include "data/error_text.h"
#include "data/forces/air_force.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/map_data.h"
#include "doc/map_queries.h"
#include "doc/state_rules.h"
#include "doc/weather_queries.h"
#include "doc/work/air_mission_work.h"
#include "doc/work/land_operation_work.h"
#include "doc/work/map_display_work.h"
#include "doc/work/plot_work.h"
#include "doc/work/scale_work.h"
#include "doc/work/transport_work.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "orders/fleet/sea_supply.h"
#include "ui/question.h"

// ---- what waits for a place

static ECommandMode GetAirPickMode(const CAirMissionWork& work) {
  if (work.m_bPickingLanding) return kPickAutoTransfer;  // target and landing place are one
  switch (work.m_pAirUnit ? work.m_pAirUnit->m_nMission : kAirMissionCount) {
    case kTransfer:
    case kAutoTransfer:
      return kPickTransfer;
    case kReconFlight:
      return kPickRecon;
    case kBombingLow:
    case kBombingHigh:
    case kBombingNight:
      return kPickBombing;
    case kPassingLow:
    case kPassingHigh:
    case kPassingNight:
      return work.m_pAirUnit->m_pTarget ? kPickLanding : kPickBombing;
    case kAirborneLanding:
      return kPickAirborne;
    default:
      return kGiveOrders;
  }
}

ECommandMode GetCommandMode(CKavrelDoc& doc) {
  constexpr ECommandMode kScaleModes[] = {kGiveOrders,   kPickScaleStart,  kPickScaleEnd,
                                          kPickScaleEnd, kPickRingsCentre, kPickCircleCentre};
  const CWorkState& work = doc.Work();
  const CAirMissionWork& air = *work.m_pAirMission;
  const CTransportWork& transport = *work.m_pTransport;
  if (air.m_pFleetTargetPick) return air.m_aLegPoints[0] ? kPickSecondLeg : kPickFirstLeg;
  if (air.m_pBaseTargetPick) return kPickTarget;
  if (air.m_bPickingTarget) return GetAirPickMode(air);
  if (transport.m_pRailTransportSource) return kPickRailTransport;
  if (transport.m_pTransportStartBase) return kPickTransportLeg;
  if (work.m_pMapDisplay->m_pShownArmyRute) return kPickArmyRoute;
  if (work.m_pLandOperation->m_bRetreatPending) return kPickRetreat;
  if (transport.m_pArmyMoveSource) return kPickArmyMove;
  if (transport.m_pRailMoveSource) return kPickRailMove;
  if (work.m_pPlot->m_bPlotting) return kPlotRoute;
  return kScaleModes[work.m_pScale->m_nScaleMode];
}

// ---- why an order is refused

namespace {

// Codes of error_text.h.
enum ERefusal {
  kGiven = 0,
  kNoRangeLeft = 1,
  kNoPortNear = 2,
  kNoPortHere = 4,
  kOutOfReach = 6,
  kNotAdjacent = 8,
  kMoved = 17,
  kNoMidgetSubmarines = 25,
  kNoCourse = 33,
  kPatrolFlown = 57,
  kNoFlightsInPort = 59,
  kNoPatrolInPort = 60,
  kBadWeather = 61,
  kNoPatrolSubmerged = 62,
  kBadLandingWeather = 65,
  kBadDeckWeather = 66,
  kOnlyToBases = 68,
  kNotABase = 81,
  kNotJapaneseBase = 82,
  kBadFlyingWeather = 83,
  kShipsHaveMoved = 95,
  kBadBombingWeather = 96,
  kTyphoonInPort = 98,
  kBeyondRange = 104,
  kSeaOperationDone = 106,
  kLandOperationDone = 107,
  kNotAlliedBase = 117,
  kSquadronsDontLand = 120,
  kNoGunsSubmerged = 121,
  kNoBaseToLandAt = 122,
  kBadWeatherAshore = 123,
  kBadWeatherForGuns = 124,
  kNoRetreatThere = 129,
  kOnlyABase = 130,
  kNotAlliedFleet = 134,
  kNotAlliedSquadron = 135,
  kNoLandingAtEnemy = 138,
  kNotJapaneseFleet = 139,
  kNotJapaneseSquadron = 140,
  kNoBaseNear = 142,
  kNoFlightsSubmerged = 144,
  kNoLandOperationInPort = 145,
  kNoMoraleToLand = 147,
  kNoMoraleToBombard = 148,
  kNoPatrolSeaHere = 149,
  kNoMissionAreaHere = 150,
  kFuelShort = 151,
  kFuelShortForMission = 152,
  kPatrolSeaFull = 153,
  kOnlySubmerged = 154,
  kMissionAreaFull = 155,
  kMissionsClosed = 148,  // with the number of the area
  kNoReconWeather = 163,
  kNoHarbourWeather = 164,
  kNoDropWeather = 170,
  kDropsOnlyOnBases = 171,
  kNobodyToJoin = 172,
  kNoStrategicRaidFromHere = 173,
  kNoDeckSubmerged = 176,
  kThatIsTheStart = 180,
  kNoDeckForSome = 182,
  kNoHarbourAttackSurfaced = 183,
  kNoAttackFromUnarmed = 184,  // the next ones, too: reconnaissance, patrol, paratroopers, automatic transfer
  kNoReconFromUnarmed = 185,
  kNoPatrolFromUnarmed = 186,
  kNoDropFromUnarmed = 187,
  kNoAutoTransferFromUnarmed = 188,
  kTooManyParatroops = 190,
  kNoRangeToSail = 194,
  kStartIsTarget = 195,
  kHighBombingOfFleet = 211,
  kNoRouteToCancel = 212,
  kUsaAtPeace = 214,
};

using CSite = COrderSite;

CBase& Base(const CSite& site) { return static_cast<CBase&>(site.unit); }
CForce& Force(const CSite& site) { return static_cast<CForce&>(site.unit); }
bool IsFleet(const CBasePoint& unit) {
  return unit.IsForce() && !static_cast<const CForce&>(unit).IsSubmarineSquadron();
}
bool IsOwn(const CBasePoint& base) { return base.IsJapanese() || base.IsUnarmed(); }
int GetWeather(const CSite& site) {
  const CBasePoint& place = site.unit.m_pLink ? *site.unit.m_pLink : site.unit;
  return site.doc.GetWeather().GetWeatherAt(place);
}
bool HasBaseNear(const CSite& site) { return !site.doc.GetBaseArray().GetBasesNear(site.unit.m_ptPos).IsEmpty(); }

// ---- of bases

int CheckOwnBase(const CSite& site) { return IsOwn(site.unit) ? kGiven : kNotJapaneseBase; }
int CheckJapaneseBase(const CSite& site) { return site.unit.IsJapanese() ? kGiven : kNotJapaneseBase; }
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
int CheckNewForce(const CSite& site) {
  if (const int nRefusal = CheckOwnBase(site)) return nRefusal;
  return CheckPort(site);
}
int CheckLoading(const CSite& site) {
  if (site.unit.IsBase() && !IsOwn(site.unit)) return kNotJapaneseBase;
  return GetWeather(site) == kTyphoon ? kTyphoonInPort : kGiven;
}

// ---- of forces: fleets and squadrons name different texts

int CheckJapaneseForce(const CSite& site) {
  return site.unit.IsJapanese() ? kGiven : IsFleet(site.unit) ? kNotJapaneseFleet : kNotJapaneseSquadron;
}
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

// ---- of places on the way over land. The order has marked how far each base is.

int CheckRoadTarget(const CSite& site) {
  if (!site.unit.IsBase()) return kNotABase;
  return Base(site).m_nRoadDistance == 0 ? kThatIsTheStart : kGiven;
}
int CheckTransportLeg(const CSite& site) {
  if (const int nRefusal = CheckRoadTarget(site)) return nRefusal;
  return Base(site).m_nRoadDistance == 1 ? kGiven : kNotAdjacent;
}
int CheckRailMove(const CSite& site) {
  if (const int nRefusal = CheckRoadTarget(site)) return nRefusal;
  return Base(site).m_nRoadDistance <= site.doc.Work().m_pTransport->m_nRailMoveDistance ? kGiven : kOutOfReach;
}
int CheckArmyMove(const CSite& site) {
  return site.unit.IsBase() && !IsOwn(site.unit) ? kNotJapaneseBase : CheckRailMove(site);
}
int CheckRailTransport(const CSite& site) {
  if (const int nRefusal = CheckRoadTarget(site)) return nRefusal;
  return Base(site).m_nRoadDistance == CBase::kUnreached ? kOutOfReach : kGiven;
}
int CheckRetreat(const CSite& site) {
  if (!site.unit.IsBase()) return kOnlyABase;
  return Base(site).m_nRoadDistance == CBase::kUnreached ? kNoRetreatThere : kGiven;
}
int CheckIsBase(const CSite& site) { return site.unit.IsBase() ? kGiven : kOnlyABase; }

// ---- of the targets of an air unit

int CheckRange(const CSite& site) {
  const CAirForce* pUnit = site.doc.Work().m_pAirMission->m_pAirUnit.get();
  const CBasePoint* pFrom = !pUnit ? nullptr : pUnit->m_pTarget ? pUnit->m_pTarget.Get() : pUnit->m_pStart.Get();
  if (!pFrom) return kGiven;
  return pUnit->GetRemainingRange() < GetPointDistance(*pFrom, site.unit) * kKmPerMapUnit ? kBeyondRange : kGiven;
}
int CheckAirfield(const CSite& site) {
  const CAirForce* pUnit = site.doc.Work().m_pAirMission->m_pAirUnit.get();
  return pUnit ? Base(site).GetAirUnitBlock(*pUnit) : kGiven;
}
int CheckDeck(const CSite& site) {
  const CAirForce* pUnit = site.doc.Work().m_pAirMission->m_pAirUnit.get();
  return !pUnit || pUnit->AreAllTypesAccepted(Force(site).GetShips()) ? kGiven : kNoDeckForSome;
}
int CheckAllied(const CSite& site) {
  if (site.unit.IsAllied()) return kGiven;
  return site.unit.IsBase() ? kNotAlliedBase : IsFleet(site.unit) ? kNotAlliedFleet : kNotAlliedSquadron;
}

// The first that refuses.
int FirstOf(const CSite& site, std::initializer_list<int (*)(const CSite&)> checks) {
  for (const auto check : checks)
    if (const int nRefusal = check(site)) return nRefusal;
  return kGiven;
}

int CheckLandingWeather(const CSite& site) {
  return CBase::IsFlyingWeather(GetWeather(site)) ? kGiven : kBadLandingWeather;
}
int CheckDeckWeather(const CSite& site) { return CForce::IsFairWeather(GetWeather(site)) ? kGiven : kBadDeckWeather; }
int CheckSurfacedDeck(const CSite& site) { return Force(site).IsSurfaced() ? kGiven : kNoDeckSubmerged; }
int CheckNotStart(const CSite& site) {
  const CAirForce* pUnit = site.doc.Work().m_pAirMission->m_pAirUnit.get();
  return pUnit && pUnit->m_pStart == &site.unit ? kStartIsTarget : kGiven;
}

int CheckTransfer(const CSite& site) {
  if (site.unit.IsBase()) return FirstOf(site, {CheckOwnBase, CheckRange, CheckLandingWeather, CheckAirfield});
  if (IsFleet(site.unit)) return FirstOf(site, {CheckJapaneseForce, CheckRange, CheckDeckWeather, CheckDeck});
  return FirstOf(site, {CheckNotStart, CheckJapaneseForce, CheckSurfacedDeck, CheckRange, CheckDeckWeather, CheckDeck});
}
int CheckAutoTransfer(const CSite& site) {
  return site.unit.IsBase() ? FirstOf(site, {CheckRange, CheckJapaneseBase, CheckAirfield}) : kOnlyToBases;
}
int CheckReturn(const CSite& site) {
  if (!site.unit.IsBase())
    return FirstOf(site, {CheckJapaneseForce, CheckRange, CheckDeckWeather, CheckSurfacedDeck, CheckDeck});
  if (!IsOwn(site.unit)) return kNoLandingAtEnemy;  // neutrals would keep the aircraft
  return FirstOf(site, {CheckRange, CheckLandingWeather, CheckAirfield});
}
int CheckReconWeather(const CSite& site) {
  return IsClearWindyOrCloudyAt(site.doc, site.unit) ? kGiven : kNoReconWeather;
}
int CheckRecon(const CSite& site) { return FirstOf(site, {CheckAllied, CheckReconWeather, CheckRange}); }
int CheckBombing(const CSite& site) {
  const CAirForce* pUnit = site.doc.Work().m_pAirMission->m_pAirUnit.get();
  const bool bHigh = pUnit && (pUnit->m_nMission == kBombingHigh || pUnit->m_nMission == kPassingHigh);
  const int nWeather = GetWeather(site);
  const bool bGood = bHigh ? CBase::IsClearWeather(nWeather) : CBase::IsFairWeather(nWeather);
  if (const int nRefusal = FirstOf(site, {CheckRange, CheckAllied})) return nRefusal;
  if (!bGood) return kBadBombingWeather;
  return bHigh && site.unit.IsForce() ? kHighBombingOfFleet : kGiven;
}
int CheckDrop(const CSite& site) {
  if (!site.unit.IsBase()) return kDropsOnlyOnBases;
  if (!IsClearOrCloudyAt(site.doc, site.unit)) return kNoDropWeather;
  if (const int nRefusal = FirstOf(site, {CheckAllied, CheckRange})) return nRefusal;
  const CBase& base = Base(site);
  if (!base.HasJapaneseNeighbour() && site.doc.GetForceArray().GetEnemyFleetsNear(base).IsEmpty()) return kNobodyToJoin;
  const CAirForce* pUnit = site.doc.Work().m_pAirMission->m_pAirUnit.get();
  const bool bTooMany = pUnit && pUnit->m_pCargo && pUnit->m_pCargo->CountLandUnits() > base.GetLandCapacity();
  return bTooMany ? kTooManyParatroops : kGiven;
}

// ---- of a route that is being plotted

int CheckPlot(const CSite& site) { return site.doc.Work().m_pPlot->m_nPlotError; }
int CheckPlotOn(const CSite& site) {
  const CPlotWork& plot = *site.doc.Work().m_pPlot;
  if (plot.m_nPlotError || plot.m_nPlotKind == kPlotRuteEdit) return plot.m_nPlotError;
  return plot.m_nPlotRange != kNoRange && plot.m_nPlotRange < kKmPerMapUnit ? kNoRangeLeft : kGiven;
}
int CheckPlotIntoPort(const CSite& site) {
  const CPlotWork& plot = *site.doc.Work().m_pPlot;
  const CBaseArray& bases = site.doc.GetBaseArray();
  const CPoint at = plot.m_ptLastPlotted;
  if (plot.m_nPlotError) return plot.m_nPlotError;
  // The edges of the map lead to the ports beyond it.
  const bool bAtEdge = at.x == 0 || at.x == kMapSize.cx - 1 || at.y == kMapSize.cy - 1;
  if (plot.m_nPlotKind == kPlotRuteEdit && (bAtEdge || !site.doc.GetOffMapBaseArray().GetBasesNear(at).IsEmpty()))
    return kGiven;
  const CBaseArray ports = plot.m_nPlotKind == kPlotOperation ? bases.GetOwnBasesNear(at) : bases.GetBasesNear(at);
  return ports.IsEmpty() ? kNoPortNear : kGiven;
}
int CheckTakeBack(const CSite& site) {
  const CPlotWork& plot = *site.doc.Work().m_pPlot;
  return plot.m_nPlotKind != kPlotRuteEdit && plot.m_PlottedRute.GetPointCount() < 3 ? kNoCourse : kGiven;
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
                               {kStepShipOrders, {}, CheckLoading},
                               {.list = kNewForceInPortOrders, .pCheck = CheckOwnBase},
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

enum EUnitKind { kABase, kAFleet, kASquadron, kAnyUnit };
EUnitKind GetKind(const CBasePoint& unit) { return !unit.IsForce() ? kABase : IsFleet(unit) ? kAFleet : kASquadron; }

constexpr COrder kData{kShowData};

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

// The data of the unit, and its choice as the place that is waited for.
struct CPickButtons {
  ECommandMode mode;
  ECommandSheet sheet;
  std::array<COrder, 2> orders;
  EUnitKind kind = kAnyUnit;
};
constexpr CPickButtons kPickButtons[] = {
    {kPickScaleStart, kPointButtons, {kData, {kStepScaleStart}}},
    {kPickScaleEnd, kPointButtons, {kData, {kStepScaleEnd}}},
    {kPickRingsCentre, kPointButtons, {kData, {kStepScaleRings}}},
    {kPickCircleCentre, kPointButtons, {kData, {kStepScaleCircle}}},
    {kPickTransportLeg, kDestinationButtons, {kData, {kStepTransportLegTarget, {}, CheckTransportLeg}}},
    {kPickRailMove, kDestinationButtons, {kData, {kStepRailMoveTarget, {}, CheckRailMove}}},
    {kPickArmyMove, kDestinationButtons, {kData, {kStepArmyMoveTarget, {}, CheckArmyMove}}},
    {kPickRailTransport, kDestinationButtons, {kData, {kStepRailTransportTarget, {}, CheckRailTransport}}},
    {kPickTransfer, kTransferButtons, {kData, {kStepFlyToBase, {}, CheckTransfer}}, kABase},
    {kPickTransfer, kTransferButtons, {kData, {kStepFlyToFleet, {}, CheckTransfer}}, kAFleet},
    {kPickTransfer, kTransferButtons, {kData, {kStepFlyToSquadron, {}, CheckTransfer}}, kASquadron},
    {kPickAutoTransfer, kDestinationButtons, {kData, {kStepAutoTransferTarget, {}, CheckAutoTransfer}}},
    {kPickRecon, kTargetButtons, {kData, {kStepReconTarget, {}, CheckRecon}}},
    {kPickBombing, kTargetButtons, {kData, {kStepBombingTarget, {}, CheckBombing}}},
    {kPickLanding, kLandingPlaceButtons, {kData, {kStepLandingPlace, {}, CheckReturn}}},
    {kPickAirborne, kTargetButtons, {kData, {kStepAirborneTarget, {}, CheckDrop}}},
    {kPickTarget, kPointButtons, {kData, {kStepTargetPicked}}},
    {kPickFirstLeg, kPointButtons, {kData, {kStepFirstLegPicked}}},
    {kPickSecondLeg, kPointButtons, {kData, {kStepSecondLegPicked}}},
    {kPickRetreat, kPointButtons, {kData, {kStepRetreatTarget, {}, CheckRetreat}}},
    {kPickArmyRoute, kPointButtons, {kData, {kStepArmyRouteBase, {}, CheckIsBase}}},
};

constexpr COrder kPlotWay[] = {{kStepPlotOn, {}, CheckPlotOn},
                               {kStepEndPlotInPort, {}, CheckPlotIntoPort},
                               {kStepEndPlotAtSea, {}, CheckPlot},
                               {kStepTakeBackPoint, {}, CheckTakeBack},
                               {kStepCancelPlot}};
constexpr COrder kPlotRute[] = {{kStepPlotOn, {}, CheckPlotOn},
                                {kStepEndPlotInPort, {}, CheckPlotIntoPort},
                                {kStepTakeBackPoint, {}, CheckTakeBack},
                                {kStepCancelPlot}};

}  // namespace

COrderSet GetOrderList(EOrderList list) { return kOrderLists[list]; }

COrderSet GetCommandButtons(const COrderSite& site, ECommandMode mode) {
  const CBasePoint& unit = site.unit;
  const EUnitKind kind = GetKind(unit);
  if (mode == kGiveOrders) {
    const int nPhase = site.doc.GetSinarioHeader().m_nPhase;
    for (const CPhaseButtons& row : kPhaseButtons)
      if (!unit.IsMarker() && row.nPhase == nPhase && (row.kind == kind || row.kind == kAnyUnit))
        return unit.IsForce() && unit.m_pLink ? row.inPort : row.atSea;
    return {};
  }
  if (mode == kPlotRoute) {
    const EPlotKind plot = site.doc.Work().m_pPlot->m_nPlotKind;
    if (plot == kPlotOperation) return {kOperationPlotButtons, kPlotWay};
    return plot == kPlotPath ? COrderSet{kPathPlotButtons, kPlotWay} : COrderSet{kRutePlotButtons, kPlotRute};
  }
  if (unit.IsMarker() && mode >= kPickTransfer && mode <= kPickAirborne) return {};
  for (const CPickButtons& row : kPickButtons)
    if (row.mode == mode && (row.kind == kind || row.kind == kAnyUnit)) return {row.sheet, row.orders};
  return {};
}

int CheckOrder(const COrderSite& site, const COrder& order) {
  if (order.nStep == kShowData) return site.unit.IsMarker() ? kNoReason : kGiven;
  if (order.pCheck)
    if (const int nRefusal = order.pCheck(site)) return nRefusal;
  return order.list || FindFrameStep(order.nStep) ? kGiven : kNoReason;
}
