/*
 * Counts what lies at each base for one distribution layer and makes pies of it. The layer decides
 * the family, aircraft, land forces or ships, and with it both the counting function and the
 * scale. The counting function splits the total into two parts, and the total sets the radius.
 * Nothing is kept between calls, so the pies follow the document as it is at that moment.
 */
#include "map/distribution_pies.h"

#include <algorithm>
#include <functional>
#include <unordered_map>

#include "data/forces/air.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "platform/check_flags.h"

namespace {

// The two parts of a pie.
struct CParts {
  int nFirst;
  int nSecond;
};

CParts CountAircraft(const CAirList& aircraft, EMapLayer layer) {
  const int nReady = aircraft.Sum(kReady), nUsed = aircraft.Sum(kUsed);
  if (layer == kLayerAirReadyUsed) return {nReady, nUsed};
  const auto intercepts = [](const CAir& air) { return air.HasInterceptEquipment(); };
  const int nReadyFighters = aircraft.CountReadyInterceptors();
  if (layer == kLayerAirReadyFightersBombers) return {nReadyFighters, nReady - nReadyFighters};
  // Interceptors are part of the sums of ready and used aircraft, so the rest is found by taking
  // them off. With 30 ready, 12 of them interceptors, and 10 used, 4 of them interceptors, the
  // parts are 16 and 40 - 16 = 24.
  const int nFighters = nReadyFighters + aircraft.SumIf(kUsed, intercepts);
  return {nFighters, nReady + nUsed - nFighters};
}

CParts CountLandForces(const CLandList& units, EMapLayer layer) {
  constexpr int kHorsesForTruck = 6;
  if (layer == kLayerLandTroopsOthers)
    return {units.CountTroops(kBoth), units.CountGuns(kBoth) + units.CountVehicles(kBoth)};
  // Horses are turned into trucks, rounding down: 20 horses count as 3. Fewer than six horses
  // without a truck count as nothing, and the base gets no pie.
  return {units.CountRole(&CLand::m_bWarHorse, kBoth) / kHorsesForTruck, units.CountRole(&CLand::m_bTruck, kBoth)};
}

// By their size.
CParts CountShips(const CShipArray& ships, EMapLayer layer) {
  const CShipArray surface = ships.GetNonSubmarines();
  // Submarines enter only in the layer that sets them against surface ships. The other ship layer
  // splits the surface ships by whether their class can carry cargo.
  const int nSurface = surface.GetTotalMaxSteps();
  if (layer == kLayerShipsSurfaceSubmarines) return {nSurface, ships.GetSubmarines().GetTotalMaxSteps()};
  const int nWithCargo =
      surface.Select([](const CShip& ship) { return ship.m_pClass->m_nCargo > 0; }).GetTotalMaxSteps();
  return {nSurface - nWithCargo, nWithCargo};
}

// Of each kind: for how much a base gets a pie, and from how much on a larger one.
struct CScale {
  int nLeast;
  // Must ascend, as GetRadius searches them by halving.
  int aBounds[6];
};
constexpr CScale kAircraft{6, {21, 41, 61, 81, 101, 201}};
constexpr CScale kLandForces{1, {30, 100, 300, 1000, 2000, 3000}};
constexpr CScale kShips{1, {2000, 5000, 20000, 50000, 200000, 500000}};

int GetRadius(const CScale& scale, int n) {
  constexpr int kRadii[] = {4, 6, 8, 11, 13, 15, 20};
  // The index is the number of bounds that n has reached, 0 to 6, so there is one radius more than
  // bounds. 20 aircraft give 4, 21 give 6, and from 201 on it is 20.
  return kRadii[std::ranges::upper_bound(scale.aBounds, n) - std::begin(scale.aBounds)];
}

}  // namespace

std::vector<CPie> GetDistributionPies(CKavrelDoc& doc, EMapLayer layer) {
  // Counts on the order of EMapLayer: the aircraft layers lie between these two.
  const bool bAircraft = layer >= kLayerAirReadyUsed && layer <= kLayerAirReadyFightersBombers;
  const bool bLandForces = layer == kLayerLandTroopsOthers || layer == kLayerLandHorsesTrucks;
  const CScale& scale = bAircraft ? kAircraft : bLandForces ? kLandForces : kShips;
  // Ships are sorted by base in one pass, rather than searched again for each base. Those in dock
  // or without a base are left out.
  std::unordered_map<const CBase*, CShipArray> inPort;
  if (!bAircraft && !bLandForces)
    for (CShip* p : doc.GetShipArray())
      if (const CBase* const pBase = p->IsInDock() ? nullptr : p->GetBase()) inPort[pBase].Add(p);

  std::vector<CPie> aPies;
  for (const CBase* p : doc.GetBaseArray()) {
    // Without the debugging flag only the player's own bases are counted.
    if (!p->IsOwn() && !CheckFlags[CF_DATA_FREE]) continue;
    const CParts parts = bAircraft     ? CountAircraft(p->m_AirList, layer)
                         : bLandForces ? CountLandForces(p->m_LandList, layer)
                                       : CountShips(inPort[p], layer);
    const int n = parts.nFirst + parts.nSecond;
    // The least count is never below 1, so no pie has an empty sum, by which DrawPie divides.
    if (n >= scale.nLeast) aPies.push_back({p->m_ptPos, GetRadius(scale, n), parts.nFirst, parts.nSecond});
  }
  // Small ones lie on large ones, so that none is hidden.
  std::ranges::stable_sort(aPies, std::greater{}, &CPie::nRadius);
  return aPies;
}
