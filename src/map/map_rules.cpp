#include "map/map_rules.h"

#include <algorithm>
#include <iterator>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/sightings.h"
#include "doc/totals.h"
#include "doc/work/land_operation_work.h"
#include "doc/work/map_display_work.h"
#include "doc/work/transport_work.h"
#include "platform/trace.h"

// ---- marks

int GetBaseMarkRow(CKavrelDoc& doc, const CBase& base) {
  const CTransportWork& work = *doc.Work().m_pTransport;
  const int nHops = base.m_nRoadDistance;
  const int nOwn = base.IsUnarmed() ? kSideJapan : base.m_nSide;
  if (work.m_pTransportStartBase) return nHops == 1 ? 0 : kOutOfReach;
  if (work.m_pRailMoveSource || work.m_pArmyMoveSource)
    return nOwn == kSideJapan && nHops >= 1 && nHops <= work.m_nRailMoveDistance ? 0 : kOutOfReach;
  if (work.m_pRailTransportSource || doc.Work().m_pLandOperation->m_bRetreatPending) {
    if (nHops == 0 || nHops == CBase::kUnreached) return kOutOfReach;
    return work.m_pRailTransportSource ? 0 : nOwn;
  }
  return nOwn;
}

int GetSubMarkRow(const CBase& base, int nSetting) {
  switch (nSetting) {
    case 0:
    case 1:
      return base.m_nResourceKind;
    case 2:
    case 3:
      return base.m_nFactoryKind;
    case 4:
    case 5:
      if (!base.IsJapanese() && !CheckFlags[CF_DATA_FREE]) return -1;
      return base.m_nEngineerMission == kNoEngineerMission ? -1 : base.m_nEngineerMission;
  }
  return -1;
}

bool IsForceShown(const CForce& force, EMap map) {
  if (force.m_bMoving || (force.m_pLink && force.m_pLink->IsBase())) return false;
  if (CheckFlags[CF_DATA_FREE] || force.IsJapanese()) return true;
  return force.m_bDetected && (map == kMainMap ? force.IsSurfaced() : force.m_bFleet);
}

int GetForceMarkRow(const CForce& force) {
  return 8 * force.m_nSide + force.IsSubmarineSquadron() + 4 * (force.m_nVoyageMode != kVoyageOperation) +
         2 * force.m_bSeaOperationDone;
}

bool IsMovingForceShown(const CForce& force) {
  if (CheckFlags[CF_DATA_FREE] || force.IsJapanese()) return true;
  return force.IsSurfaced() && (force.m_bDetected || force.m_bReconnoitred);
}

// The number of bounds that the value reaches.
template <class Bounds>
static int GetClass(int nValue, const Bounds& bounds) {
  return static_cast<int>(std::upper_bound(std::begin(bounds), std::end(bounds), nValue) - std::begin(bounds));
}

std::optional<int> GetAirfieldMarkRow(const CBase& base) {
  constexpr int kGroundCrews[] = {1, 10, 30, 100}, kCapacities[] = {60, 80, 110}, kFuel[] = {1, 500};
  if (!base.IsOwn() || !base.CanOperateLandAircraft()) return {};
  const int nCrew = base.m_LandList.GetMaintenanceTroopTotal();
  const int nFuel = base.GetMaterialTotal(kLightOil);
  return GetClass(nCrew, kGroundCrews) + 5 * GetClass(base.m_nAirfieldCapacity, kCapacities) +
         20 * (2 - GetClass(nFuel, kFuel));
}

bool IsInSight(CKavrelDoc& doc, CPoint pt) {
  constexpr int kLeastRadius = 7;
  if (doc.GetWeather().GetWeatherAt(pt) > kCloudy) return false;
  const auto sees = [&](const CBasePoint& unit, int nRadius) {
    return unit.IsJapanese() && PointDistance(unit.m_ptPos, pt) <= nRadius;
  };
  for (const CBase* p : doc.GetBaseArray())
    if (sees(*p, p->m_nPatrolRange ? p->m_nPatrolRange / kKmPerMapUnit : kLeastRadius)) return true;
  for (const CForce* p : doc.GetForceArray())
    if (p->IsSurfaced() && p->m_nPatrolRadius && sees(*p, p->m_nPatrolRadius / kKmPerMapUnit)) return true;
  return false;
}

// ---- distributions

namespace {

constexpr int kRadii[] = {4, 6, 8, 11, 13, 15, 20};
constexpr int kAircraftBounds[] = {21, 41, 61, 81, 101, 201};
constexpr int kLandBounds[] = {30, 100, 300, 1000, 2000, 3000};
constexpr int kShipBounds[] = {2000, 5000, 20000, 50000, 200000, 500000};

// A pie for each base that holds enough; the parts are asked by index.
template <class Bounds, class BaseAt, class First, class Second>
std::vector<CPie> MakePies(int nCount, int nLeast, const Bounds& bounds, BaseAt baseAt, First first, Second second) {
  std::vector<CPie> aPies;
  for (int i = 0; i < nCount; ++i) {
    const int nFirst = first(i), nSecond = second(i);
    if (nFirst + nSecond >= nLeast)
      aPies.push_back({baseAt(i)->m_ptPos, kRadii[GetClass(nFirst + nSecond, bounds)], nFirst, nSecond});
  }
  // Small ones lie on large ones, so that none is hidden.
  std::stable_sort(aPies.begin(), aPies.end(), [](const CPie& a, const CPie& b) { return a.nRadius > b.nRadius; });
  return aPies;
}

}  // namespace

std::vector<CPie> GetDistribution(CKavrelDoc& doc, EMapLayer layer) {
  const CAirGraphData& air = doc.Work().m_pMapDisplay->m_AirGraphData;
  const CLandGraphData& land = doc.Work().m_pMapDisplay->m_LandGraphData;
  const CShipGraphData& ships = doc.Work().m_pMapDisplay->m_ShipGraphData;
  const auto aircraft = [&](auto first, auto second) {
    return MakePies(
        air.GetListSize(), 6, kAircraftBounds, [&](int i) { return air.GetListFirstAt(i); }, first, second);
  };
  const auto units = [&](auto first, auto second) {
    return MakePies(
        land.GetListSize(), 1, kLandBounds, [&](int i) { return land.GetListFirstAt(i); }, first, second);
  };
  const auto steps = [&](const CVolumeArray& first, const CVolumeArray& second) {
    return MakePies(
        ships.m_aBases.GetSize(), 1, kShipBounds, [&](int i) { return ships.m_aBases[i]; },
        [&](int i) { return first[i]; }, [&](int i) { return second[i]; });
  };
  switch (layer) {
    case kLayerAirReadyUsed:
      return aircraft([&](int i) { return air.GetReady(i); }, [&](int i) { return air.GetUsed(i); });
    case kLayerAirFightersBombers:
      return aircraft([&](int i) { return air.GetInterceptors(i); }, [&](int i) { return air.GetOthers(i); });
    case kLayerAirReadyFightersBombers:
      return aircraft([&](int i) { return air.m_aEntries[i].m_nReadyInterceptors; },
                      [&](int i) { return air.m_aEntries[i].m_nReadyOthers; });
    case kLayerLandTroopsOthers:
      return units([&](int i) { return land.GetTroopsAt(i); }, [&](int i) { return land.GetOtherAt(i); });
    case kLayerLandHorsesTrucks:
      return units([&](int i) { return land.GetHorsesAt(i); }, [&](int i) { return land.GetTrucksAt(i); });
    case kLayerShipsWarshipsTransports:
      return steps(ships.m_aWithoutCargo, ships.m_aWithCargo);
    case kLayerShipsSurfaceSubmarines:
      return steps(ships.m_aSurface, ships.m_aSubmarines);
    default:
      return {};
  }
}

// ---- switches

void ToggleMapLayer(CKavrelDoc& doc, EMap map, EMapLayer layer) {
  auto& aLayers = doc.Work().m_pMapDisplay->m_aLayers[map];
  const bool bOn = !aLayers[layer];
  if (bOn && IsDistribution(layer))
    std::fill(&aLayers[kLayerAirReadyUsed], &aLayers[kLayerShipsSurfaceSubmarines] + 1, false);
  aLayers[layer] = bOn;
  if (!bOn) return;
  if (layer >= kLayerAirReadyUsed && layer <= kLayerAirReadyFightersBombers) RebuildAirGraphData(doc);
  if (layer == kLayerLandTroopsOthers || layer == kLayerLandHorsesTrucks) RebuildLandGraphData(doc);
  if (layer == kLayerShipsWarshipsTransports || layer == kLayerShipsSurfaceSubmarines) RebuildShipGraphData(doc);
  if (layer == kLayerPatrolRanges) RebuildPatrolData(doc, false);
}

bool IsAnyMapLayerOn(CKavrelDoc& doc, EMap map) {
  const auto& aLayers = doc.Work().m_pMapDisplay->m_aLayers[map];
  return std::find(aLayers.begin(), aLayers.end(), true) != aLayers.end();
}
