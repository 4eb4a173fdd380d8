// One order for many ships of a port: each gets it as if it had been given by hand, in their order.
#include <algorithm>

#include "data/forces/air.h"
#include "data/forces/land.h"
#include "orders/loading/ship_orders.h"

namespace {

bool IsMeant(const CShip& ship, EBulkShips ships) {
  const bool bMerchant = ship.m_pClass->GetShipCategory() == kCategoryMerchant;
  // Whatever is not a merchant counts as a warship, submarines included.
  return ships == kAllShips || bMerchant == (ships == kMerchants);
}

bool IsMeant(const CShip& ship, EBulkCarriers ships) {
  const bool bCarrier = ship.m_pClass->IsCarrierType();
  switch (ships) {
    case kCarriersOnly:
      return bCarrier;
    case kAllButCarriers:
      return !bCarrier;
    case kSubmarinesOnly:
      return ship.m_pClass->GetShipCategory() == kCategorySubmarine;
    default:
      return true;
  }
}

// The choices may overlap, because two of them go by the basing and two by the kind of aircraft.
bool IsMeant(const CAir& air, EBulkAircraft aircraft) {
  switch (aircraft) {
    case kCarrierAircraft:
      return air.m_nBasing == CAir::kCarrierBased;
    case kSeaplanes:
      return air.IsSeaplane();
    case kLandAircraft:
      return air.m_nBasing == CAir::kLandBased;
    case kGuidedMissiles:
      return air.IsGuidedMissile();
    default:
      return true;
  }
}

// One unit for each in turn, as long as there are any and somebody needs one.
std::vector<int> ShareEvenly(const std::vector<int>& aNeeded, int nStock) {
  // Needs of 3, 1 and 2 with a stock of 4 give 1, 1, 1 in the first round and the last unit to the
  // first ship: 2, 1, 1. A round that gives nothing ends the loop. A need of 0 or less gets
  // nothing.
  std::vector<int> aShares(aNeeded.size());
  for (bool bGave = true; bGave;) {
    bGave = false;
    for (size_t i = 0; i < aNeeded.size(); ++i)
      if (nStock > 0 && aShares[i] < aNeeded[i]) ++aShares[i], --nStock, bGave = true;
  }
  return aShares;
}

}  // namespace

bool CShipOrders::LoadInBulk(EBulkShips ships, int nMaterial) {
  CCarryList cargo;
  cargo.Add(nMaterial, CMaterial::kStandardCap);  // as much as there is and finds room
  bool bLoaded = false;
  // Each Transfer lowers m_Stock, so the first ships fill up and later ones get what is left.
  // Ships that are refused are passed over.
  for (CShip* p : GetShips())
    if (IsMeant(*p, ships)) bLoaded |= Transfer(*p, kLoadCargo, cargo);
  return bLoaded;
}

void CShipOrders::UnloadInBulk(EBulkShips ships, EBulkCargo cargo) {
  for (CShip* p : GetShips()) {
    if (!IsMeant(*p, ships) || !p->m_pCargoList) continue;
    CCarryList unloaded;
    for (const CCarryEntry& entry : *p->m_pCargoList) {
      // With kMaterialsOnly land units are skipped, with kLandUnitsOnly materials.
      if (cargo != kAllCargo && entry.IsMaterial() != (cargo == kMaterialsOnly)) continue;
      // -1 stands for a material, and a land unit that the port doesn't have yet gives a negative
      // index too. Neither is limited here.
      const int i = entry.IsMaterial() ? -1 : m_Stock.m_Lands.FindListItem(entry.m_pLand);
      // Unloaded units are added to m_nUsed, so the room up to kMaxUnits is measured there. If it
      // is 3, an entry of 5 leaves 2 aboard. Earlier ships in the loop have already used up their
      // part.
      const int nRoom = i < 0 ? entry.m_nQuantity : CLandList::kMaxUnits - m_Stock.m_Lands[i].m_nUsed;
      unloaded.Add(entry.m_nKind, std::min(entry.m_nQuantity, nRoom), entry.m_pLand);
    }
    Transfer(*p, kUnloadCargo, unloaded);
  }
}

bool CShipOrders::LoadAircraftInBulk() {
  bool bAny = false;
  for (CShip* p : GetShips()) {
    if (CheckTransfer(*p, kLoadAircraft) || !p->m_pAirList) continue;
    // The copy is for trying out what fits; the ship itself changes only in Transfer below.
    CAirList aboard = *p->m_pAirList, loaded;
    // One of each type in turn, until nothing more fits or is there.
    for (bool bLoaded = true; bLoaded;) {
      bLoaded = false;
      for (CAirEntry& entry : aboard) {
        const int i = m_Stock.m_Airs.FindType(entry.m_pType);
        int& nLoaded = loaded.Of(entry.m_pType).m_nReady;
        // The port's stock doesn't change during the rounds, so the number chosen so far is
        // compared with all that is ready.
        if (i < 0 || nLoaded >= m_Stock.m_Airs[i].m_nReady) continue;
        // Counted in first, as the space is measured over the whole list, and taken out again if
        // it is too much. The loop goes on, since a smaller type may still fit. With room for 3 of
        // equal size and two types, the first gets 2 and the second 1.
        ++entry.m_nUsed;
        if (aboard.GetSpaceUsed() <= p->m_pClass->m_nAircraft)
          ++nLoaded, bLoaded = bAny = true;
        else
          --entry.m_nUsed;
      }
    }
    Transfer(*p, kLoadAircraft, loaded);
  }
  return bAny;
}

// Asks for the ready aircraft of the chosen kinds only; Transfer cuts them to the room in the port
// and refuses ships that have moved.
void CShipOrders::UnloadAircraftInBulk(EBulkCarriers ships, EBulkAircraft aircraft) {
  for (CShip* p : GetShips()) {
    if (!IsMeant(*p, ships) || !p->m_pAirList) continue;
    CAirList unloaded;
    for (const CAirEntry& entry : *p->m_pAirList)
      if (IsMeant(*entry.m_pType, aircraft)) unloaded.Of(entry.m_pType).m_nReady += entry.m_nReady;
    Transfer(*p, kUnloadAircraft, unloaded);
  }
}

void CShipOrders::ReplenishInBulk(EBulkSupplied ships, EBulkPriority priority, EBulkSupplies supplies) {
  // Ships that can't be replenished are left out before the sharing, or they would tie up shares
  // that nobody takes.
  CShipArray targets = GetShips().Select([=](const CShip& ship) {
    const int nCategory = ship.m_pClass->GetShipCategory();
    const bool bSmall = nCategory == kCategorySmall || nCategory == kCategorySubmarine;
    return (bSmall || ships == kAllSupplied) && !CheckTransfer(ship, kReplenish);
  });
  // The smallest key comes first, hence the minus for the largest. kEvenly gives each ship the
  // same key.
  targets.SortBy([=](const CShip& ship) {
    const int nSteps = ship.m_pClass->GetMaxSteps();
    return priority == kLargestFirst         ? -nSteps
           : priority == kSmallestFirst      ? nSteps
           : priority == kShortestRangeFirst ? ship.GetRange()
                                             : 0;
  });

  std::vector<int> aLightOil, aHeavyOil;
  for (const CShip* p : targets) {
    // The need is what is missing up to the capacity of the class. For ammunition alone it is 0,
    // so no oil is asked for.
    aLightOil.push_back(supplies == kAmmunitionSupply ? 0 : p->m_pClass->m_nLightOil - p->m_nLightOil);
    aHeavyOil.push_back(supplies == kAmmunitionSupply ? 0 : p->m_pClass->m_nHeavyOil - p->m_nHeavyOil);
  }
  // With the other priorities each ship asks for its full need, and the order of the ships decides
  // who goes short when Transfer cuts the amounts.
  if (priority == kEvenly) {
    aLightOil = ShareEvenly(aLightOil, m_Stock.m_NotMoved.GetLightOilAmount());
    aHeavyOil = ShareEvenly(aHeavyOil, m_Stock.m_NotMoved.GetHeavyOilAmount());
  }
  // Once it turns false it stays so for the ships that follow, even for one whose smaller need
  // could be met.
  bool bAmmunition = supplies != kFuelOnly;
  for (int i = 0; i < targets.GetSize(); ++i) {
    CShip& ship = *targets[i];
    // Compared with what earlier ships in this loop have left, because their transfers are already
    // booked in m_Stock.
    const int nAmmunition = ship.GetAmmunitionNeeded();
    // Shared evenly, ammunition ends with the first ship that can't be filled.
    if (priority == kEvenly && nAmmunition > m_Stock.m_NotMoved.GetAmmunitionAmount()) bAmmunition = false;
    CCarryList supply;
    supply.Add(kLightOil, aLightOil[i]);
    supply.Add(kHeavyOil, aHeavyOil[i]);
    if (bAmmunition) supply.Add(kAmmunition, nAmmunition);
    Transfer(ship, kReplenish, supply);
  }
}
