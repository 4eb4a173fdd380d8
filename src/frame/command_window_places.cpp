#include "frame/command_window_checks.h"

#include <algorithm>
#include <array>

#include "data/forces/air.h"
#include "data/forces/air_force.h"
#include "data/forces/ship_array.h"
#include "data/world/carry.h"
#include "data/world/sinario_header.h"
#include "doc/local_weather.h"
#include "doc/map_data.h"
#include "doc/map_queries.h"
#include "doc/work/air_mission_work.h"
#include "doc/work/map_display_work.h"
#include "doc/work/plot_work.h"
#include "doc/work/scale_work.h"
#include "doc/work/transport_work.h"
#include "orders/fleet/destination.h"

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
  if (transport.m_pArmyMoveSource) return kPickArmyMove;
  if (transport.m_pRailMoveSource) return kPickRailMove;
  if (work.m_pPlot->m_bPlotting) return kPlotRoute;
  return kScaleModes[work.m_pScale->m_nScaleMode];
}

namespace {

// ---- of places on the way over land. The order has marked how far each base is.

CRefusal CheckRoadTarget(const CSite& site) {
  if (!site.unit.IsBase()) return "非根拠地";
  return Base(site).m_nHops == 0 ? "始点は選択不可" : nullptr;
}
CRefusal CheckTransportLeg(const CSite& site) {
  if (const CRefusal why = CheckRoadTarget(site)) return why;
  return Base(site).m_nHops == 1 ? nullptr : "非隣接根拠地";
}
CRefusal CheckRailMove(const CSite& site) {
  if (const CRefusal why = CheckRoadTarget(site)) return why;
  const int nReach = site.doc.GetSinarioHeader().GetRailwayMoveDistance();
  return Base(site).m_nHops <= nReach ? nullptr : "移動可能範囲外";
}
CRefusal CheckArmyMove(const CSite& site) {
  return site.unit.IsBase() && !site.unit.IsOwn() ? "非日本軍根拠地" : CheckRailMove(site);
}
CRefusal CheckRailTransport(const CSite& site) {
  if (const CRefusal why = CheckRoadTarget(site)) return why;
  return Base(site).m_nHops == CBase::kUnreached ? "移動可能範囲外" : nullptr;
}
CRefusal CheckIsBase(const CSite& site) { return site.unit.IsBase() ? nullptr : "非根拠地"; }

// ---- of the targets of an air unit

CRefusal CheckRange(const CSite& site) {
  const CAirForce* pUnit = site.doc.Work().m_pAirMission->m_pAirUnit.get();
  const CBasePoint* pFrom = !pUnit ? nullptr : pUnit->m_pTarget ? pUnit->m_pTarget.Get() : pUnit->m_pStart.Get();
  if (!pFrom) return nullptr;
  const int nWay = GetPointDistance(*pFrom, site.unit) * kKmPerMapUnit;
  if (pUnit->GetRemainingRange() >= nWay) return nullptr;
  const bool bOthersReach = std::ranges::any_of(pUnit->m_aSlots, [=](const CAirForceData::CSlot& slot) {
    return slot.m_pType && slot.GetEquipment().m_nRange >= nWay;
  });
  return bOthersReach ? "航続の短い機種がいるため届きません" : "航続範囲外";
}
CRefusal CheckAirfield(const CSite& site) {
  const CAirForce* pUnit = site.doc.Work().m_pAirMission->m_pAirUnit.get();
  return pUnit ? Base(site).GetAirUnitBlock(*pUnit) : nullptr;
}
CRefusal CheckDeck(const CSite& site) {
  const CAirForce* pUnit = site.doc.Work().m_pAirMission->m_pAirUnit.get();
  return !pUnit || pUnit->AreAllTypesAccepted(Force(site).GetShips()) ? nullptr : "着艦不可能航空機あり";
}
CRefusal CheckAllied(const CSite& site) {
  if (site.unit.IsAllied()) return nullptr;
  return site.unit.IsBase() ? "非連合軍根拠地" : IsFleet(site.unit) ? "非連合軍艦隊" : "非連合軍潜水隊";
}

// The first that refuses.
CRefusal FirstOf(const CSite& site, std::initializer_list<CRefusal (*)(const CSite&)> checks) {
  for (const auto check : checks)
    if (const CRefusal why = check(site)) return why;
  return nullptr;
}

CRefusal CheckLandingWeather(const CSite& site) {
  return IsNoStormOrFogAt(site.doc, site.unit) ? nullptr : "悪天候着陸不可";
}
CRefusal CheckDeckWeather(const CSite& site) {
  return IsClearOrCloudyAt(site.doc, site.unit) ? nullptr : "悪天候着艦不可";
}
CRefusal CheckSurfacedDeck(const CSite& site) { return Force(site).IsSurfaced() ? nullptr : "潜水中のため着艦不可"; }
CRefusal CheckNotStart(const CSite& site) {
  const CAirForce* pUnit = site.doc.Work().m_pAirMission->m_pAirUnit.get();
  return pUnit && pUnit->m_pStart == &site.unit ? "移動元と移動先が同一" : nullptr;
}

CRefusal CheckTransfer(const CSite& site) {
  if (site.unit.IsBase()) return FirstOf(site, {CheckOwnBase, CheckRange, CheckLandingWeather, CheckAirfield});
  if (IsFleet(site.unit)) return FirstOf(site, {CheckJapaneseForce, CheckRange, CheckDeckWeather, CheckDeck});
  return FirstOf(site, {CheckNotStart, CheckJapaneseForce, CheckSurfacedDeck, CheckRange, CheckDeckWeather, CheckDeck});
}
CRefusal CheckAutoTransfer(const CSite& site) {
  return site.unit.IsBase() ? FirstOf(site, {CheckRange, CheckJapaneseBase, CheckAirfield})
                            : "自動移動目標は根拠地のみ";
}
CRefusal CheckReturn(const CSite& site) {
  if (!site.unit.IsBase())
    return FirstOf(site, {CheckJapaneseForce, CheckRange, CheckDeckWeather, CheckSurfacedDeck, CheckDeck});
  if (!site.unit.IsOwn()) return "敵根拠地には着陸不可";  // neutrals would keep the aircraft
  return FirstOf(site, {CheckRange, CheckLandingWeather, CheckAirfield});
}
CRefusal CheckReconWeather(const CSite& site) {
  return IsClearWindyOrCloudyAt(site.doc, site.unit) ? nullptr : "悪天候の為偵察不可";
}
CRefusal CheckRecon(const CSite& site) { return FirstOf(site, {CheckAllied, CheckReconWeather, CheckRange}); }
CRefusal CheckBombing(const CSite& site) {
  const CAirForce* pUnit = site.doc.Work().m_pAirMission->m_pAirUnit.get();
  const bool bHigh = pUnit && GetAttackAltitude(pUnit->m_nMission) == kHighAltitude;
  const bool bGood = bHigh ? IsClearOrWindyAt(site.doc, site.unit) : IsClearWindyOrCloudyAt(site.doc, site.unit);
  if (const CRefusal why = FirstOf(site, {CheckRange, CheckAllied})) return why;
  if (!bGood) return "悪天候爆撃不可";
  return bHigh && site.unit.IsForce() ? "高高度爆撃目標は艦隊不可" : nullptr;
}
CRefusal CheckDrop(const CSite& site) {
  if (!site.unit.IsBase()) return "空挺作戦目標は根拠地以外不可";
  if (!IsClearOrCloudyAt(site.doc, site.unit)) return "悪天候の為空挺作戦不可";
  if (const CRefusal why = FirstOf(site, {CheckAllied, CheckRange})) return why;
  const CBase& base = Base(site);
  if (!base.HasJapaneseNeighbour() && site.doc.GetForceArray().GetEnemyFleetsNear(base).IsEmpty())
    return "隣接日本軍根拠地なし及び上陸可能艦隊なし";
  const CAirForce* pUnit = site.doc.Work().m_pAirMission->m_pAirUnit.get();
  const bool bTooMany = pUnit && pUnit->m_pCargo && pUnit->m_pCargo->CountLandUnits() > base.GetLandCapacity();
  return bTooMany ? "空挺部隊数地積上限オーバー" : nullptr;
}

// ---- of a route that is being plotted

CRefusal CheckPlot(const CSite& site) { return site.doc.Work().m_pPlot->m_refusal; }
CRefusal CheckPlotOn(const CSite& site) {
  const CPlotWork& plot = *site.doc.Work().m_pPlot;
  if (plot.m_refusal || plot.m_nPlotKind == kPlotRuteEdit) return plot.m_refusal;
  return plot.CanGoOn() ? nullptr : "残航続無し";
}
CRefusal CheckPlotIntoPort(const CSite& site) {
  const CPlotWork& plot = *site.doc.Work().m_pPlot;
  const CBaseArray& bases = site.doc.GetBaseArray();
  const CPoint at = plot.m_ptLastPlotted;
  if (plot.m_refusal) return plot.m_refusal;
  // The edges of the map lead to the ports beyond it.
  const bool bAtEdge = at.x == 0 || at.x == kMapSize.cx - 1 || at.y == kMapSize.cy - 1;
  if (plot.m_nPlotKind == kPlotRuteEdit && (bAtEdge || !site.doc.GetOffMapBaseArray().GetBasesNear(at).IsEmpty()))
    return nullptr;
  const CBaseArray ports = plot.m_nPlotKind == kPlotOperation ? bases.GetOwnBasesNear(at) : bases.GetBasesNear(at);
  CRefusal why = "入港可能根拠地無し";
  for (const CBase* p : ports)
    if (!(why = CheckPlotDestination(site.doc, *p))) return nullptr;
  return why;
}
CRefusal CheckTakeBack(const CSite& site) {
  return site.doc.Work().m_pPlot->m_PlottedRute.GetPointCount() < 2 ? "針路未設定" : nullptr;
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
    {kPickRingsCentre, kPointButtons, {kData, {kStepScaleCentre}}},
    {kPickCircleCentre, kPointButtons, {kData, {kStepScaleCentre}}},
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
