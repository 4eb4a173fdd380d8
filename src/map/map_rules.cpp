/*
 * Turns the state of bases and forces into plain answers for drawing: rows of mark sheets, yes or
 * no for a force, and pies with a place, a radius and two parts. A base's row also depends on the
 * order being given, read from the work state. Distributions share one path: GetDistribution names
 * two parts of the graph data, a helper binds them to an index, and MakePies filters, sizes and
 * sorts. The switches at the end set the layer flags in m_pMapDisplay.
 */
#include "map/map_rules.h"

#include <algorithm>
#include <climits>
#include <iterator>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "doc/totals.h"
#include "doc/work/map_display_work.h"
#include "doc/work/transport_work.h"
#include "map/points_near.h"
#include "orders/overland_reach.h"
#include "platform/trace.h"

// ---- marks

int GetBaseMarkRow(CKavrelDoc& doc, const CBase& base) {
  // The first source that is set decides which check runs, so the order of these tests counts. A
  // refusal gives row 3, consent row 0. Without a source the row tells the side, and an unarmed
  // base takes that of kSideJapan whatever its own.
  const CTransportWork& work = *doc.Work().m_pTransport;
  const auto mark = [](CRefusal why) { return why ? kOutOfReach : 0; };
  if (work.m_pTransportStartBase) return mark(CheckTransportLeg(base));
  if (work.m_pRailMoveSource) return mark(CheckRailMove(doc, base));
  if (work.m_pArmyMoveSource) return mark(CheckArmyMove(doc, base));
  if (work.m_pRailTransportSource) return mark(CheckRailTransport(base));
  return base.IsUnarmed() ? kSideJapan : base.m_nSide;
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
      // The engineer mission of a base that isn't Japanese stays hidden unless CF_DATA_FREE is
      // set.
      if (!base.IsJapanese() && !CheckFlags[CF_DATA_FREE]) return -1;
      return base.m_nEngineerMission == kNoEngineerMission ? -1 : base.m_nEngineerMission;
  }
  return -1;
}

bool IsForceShown(const CForce& force, EMap map) {
  // A link to something other than a base doesn't hide the force; only a base as its link or being
  // under way does, and that even with CF_DATA_FREE.
  if (force.m_bMoving || (force.m_pLink && force.m_pLink->IsBase())) return false;
  if (CheckFlags[CF_DATA_FREE] || force.IsJapanese()) return true;
  // For a detected enemy the main map asks whether it is surfaced, the other map whether it is a
  // fleet.
  return force.m_bDetected && (map == kMainMap ? force.IsSurfaced() : force.m_bFleet);
}

// Each side has eight rows, and the three conditions add 1, 4 and 2 within them. Side 1 with
// submarines whose sea operation is done, in kVoyageOperation, gives 8 + 1 + 0 + 2 = 11.
int GetForceMarkRow(const CForce& force) {
  return 8 * force.m_nSide + force.IsSubmarineSquadron() + 4 * (force.m_nVoyageMode != kVoyageOperation) +
         2 * force.m_bSeaOperationDone;
}

const CBasePoint* FindClickedEnemy(CKavrelDoc& doc, CPoint at) {
  const CBasePoint* pNearest = nullptr;
  int nNearest = INT_MAX;
  const auto consider = [&](const CBasePointArray& points, CPoint from) {
    for (const CBasePoint* p : points)
      if (const int n = PointDistance(p->m_ptPos, from); n < nNearest && (p->IsBase() || p->IsAllied())) {
        pNearest = p;
        nNearest = n;
      }
  };
  consider(FindBasesNear(doc, at), at);
  consider(FindDetectedForcesNear(doc, at), at);
  const CPoint behind = at - kCoveredEnemyShift;
  if (!FindFleetsNear(doc, behind, kSideJapan).IsEmpty()) consider(FindDetectedForcesNear(doc, behind), behind);
  return pNearest && pNearest->IsForce() ? pNearest : nullptr;
}

// The number of bounds that the value reaches.
template <class Bounds>
static int GetClass(int nValue, const Bounds& bounds) {
  // A value equal to a bound has reached it: with 21 and 41 as bounds, 20 gives 0, 21 gives 1 and
  // 41 gives 2. The bounds must be in rising order.
  return static_cast<int>(std::upper_bound(std::begin(bounds), std::end(bounds), nValue) - std::begin(bounds));
}

// The row counts crew classes within capacity classes within fuel blocks, the fullest fuel first.
// A crew of 30, a capacity of 80 and 200 of fuel give 3 + 5 * 2 + 20 * (2 - 1) = 33. The factors 5
// and 20 follow from the lengths of the lists and must change with them.
std::optional<int> GetAirfieldMarkRow(const CBase& base) {
  constexpr int kGroundCrews[] = {1, 10, 30, 100}, kCapacities[] = {60, 80, 110}, kFuel[] = {1, 500};
  if (!base.IsOwn() || !base.CanOperateLandAircraft()) return {};
  const int nCrew = base.m_LandList.GetMaintenanceTroopTotal();
  const int nFuel = base.GetMaterialTotal(kLightOil);
  return GetClass(nCrew, kGroundCrews) + 5 * GetClass(base.m_nAirfieldCapacity, kCapacities) +
         20 * (2 - GetClass(nFuel, kFuel));
}

// ---- distributions

namespace {

// Seven radii for six bounds, as GetClass can answer 0 to 6.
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
    // Below nLeast there is no pie: 5 aircraft show nothing, 6 give the smallest radius, 4.
    if (nFirst + nSecond >= nLeast)
      aPies.push_back({baseAt(i)->m_ptPos, kRadii[GetClass(nFirst + nSecond, bounds)], nFirst, nSecond});
  }
  // Small ones lie on large ones, so that none is hidden.
  std::stable_sort(aPies.begin(), aPies.end(), [](const CPie& a, const CPie& b) { return a.nRadius > b.nRadius; });
  return aPies;
}

using CAircraftPart = int (CAirGraphData::*)(int i) const;
std::vector<CPie> GetAircraft(CKavrelDoc& doc, CAircraftPart first, CAircraftPart second) {
  const CAirGraphData air = GetAirGraphData(doc);
  return MakePies(
      air.GetListSize(), 6, kAircraftBounds, [&](int i) { return air.GetListFirstAt(i); },
      [&](int i) { return (air.*first)(i); }, [&](int i) { return (air.*second)(i); });
}

using CLandPart = int (CLandGraphData::*)(int i) const;
std::vector<CPie> GetLandForces(CKavrelDoc& doc, CLandPart first, CLandPart second) {
  const CLandGraphData land = GetLandGraphData(doc);
  return MakePies(
      land.GetListSize(), 1, kLandBounds, [&](int i) { return land.GetListFirstAt(i); },
      [&](int i) { return (land.*first)(i); }, [&](int i) { return (land.*second)(i); });
}

using CShipPart = CVolumeArray CShipGraphData::*;
std::vector<CPie> GetShips(CKavrelDoc& doc, CShipPart first, CShipPart second) {
  // The part arrays are read with the index of m_aBases, so they must run parallel to it.
  const CShipGraphData ships = GetShipGraphData(doc);
  return MakePies(
      ships.m_aBases.GetSize(), 1, kShipBounds, [&](int i) { return ships.m_aBases[i]; },
      [&](int i) { return (ships.*first)[i]; }, [&](int i) { return (ships.*second)[i]; });
}

}  // namespace

std::vector<CPie> GetDistribution(CKavrelDoc& doc, EMapLayer layer) {
  switch (layer) {
    case kLayerAirReadyUsed:
      return GetAircraft(doc, &CAirGraphData::GetReady, &CAirGraphData::GetUsed);
    case kLayerAirFightersBombers:
      return GetAircraft(doc, &CAirGraphData::GetInterceptors, &CAirGraphData::GetOthers);
    case kLayerAirReadyFightersBombers:
      return GetAircraft(doc, &CAirGraphData::GetReadyInterceptors, &CAirGraphData::GetReadyOthers);
    case kLayerLandTroopsOthers:
      return GetLandForces(doc, &CLandGraphData::GetTroopsAt, &CLandGraphData::GetOtherAt);
    case kLayerLandHorsesTrucks:
      return GetLandForces(doc, &CLandGraphData::GetHorsesAt, &CLandGraphData::GetTrucksAt);
    case kLayerShipsWarshipsTransports:
      return GetShips(doc, &CShipGraphData::m_aWithoutCargo, &CShipGraphData::m_aWithCargo);
    case kLayerShipsSurfaceSubmarines:
      return GetShips(doc, &CShipGraphData::m_aSurface, &CShipGraphData::m_aSubmarines);
    default:
      return {};
  }
}

// ---- switches

void ToggleMapLayer(CKavrelDoc& doc, EMap map, EMapLayer layer) {
  auto& aLayers = doc.Work().m_pMapDisplay->m_aLayers[map];
  // The new state is read before the fill and written after it, since the fill clears the whole
  // block of distributions, this one included. The block must stay contiguous in EMapLayer.
  // Turning a layer off touches no other.
  const bool bOn = !aLayers[layer];
  if (bOn && IsDistribution(layer))
    std::fill(&aLayers[kLayerAirReadyUsed], &aLayers[kLayerShipsSurfaceSubmarines] + 1, false);
  aLayers[layer] = bOn;
}

bool IsAnyMapLayerOn(CKavrelDoc& doc, EMap map) {
  const auto& aLayers = doc.Work().m_pMapDisplay->m_aLayers[map];
  return std::find(aLayers.begin(), aLayers.end(), true) != aLayers.end();
}

void ClearMapLayers(CKavrelDoc& doc) {
  // This clears the layers of both maps; m_bArmyLayer is a flag apart, which IsAnyMapLayerOn
  // doesn't count.
  doc.Work().m_pMapDisplay->m_aLayers = {};
  doc.Work().m_pMapDisplay->m_bArmyLayer = false;
}
