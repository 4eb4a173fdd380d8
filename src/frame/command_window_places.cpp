#include "frame/command_window_checks.h"

#include <array>

#include "data/forces/air_force.h"
#include "data/forces/ship_array.h"
#include "data/world/carry.h"
#include "doc/map_data.h"
#include "doc/map_queries.h"
#include "doc/weather_queries.h"
#include "doc/work/air_mission_work.h"
#include "doc/work/land_operation_work.h"
#include "doc/work/map_display_work.h"
#include "doc/work/plot_work.h"
#include "doc/work/scale_work.h"
#include "doc/work/transport_work.h"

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

namespace {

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
  return site.unit.IsBase() && !site.unit.IsOwn() ? kNotJapaneseBase : CheckRailMove(site);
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
  if (!site.unit.IsOwn()) return kNoLandingAtEnemy;  // neutrals would keep the aircraft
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
  return plot.CanGoOn() ? kGiven : kNoRangeLeft;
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

COrderSet GetPlaceButtons(const COrderSite& site, ECommandMode mode) {
  const CBasePoint& unit = site.unit;
  const EUnitKind kind = GetKind(unit);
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
