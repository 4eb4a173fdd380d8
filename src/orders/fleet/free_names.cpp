#include "orders/fleet/free_names.h"

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_name.h"
#include "platform/text.h"

namespace {

// -1: ships of this type have no names of their own.
int GetNameCategory(int nType) {
  switch (nType) {
    case kArmouredCarrier:
    case kFleetCarrier:
    case kLightCarrier:
    case kEscortCarrier:
      return kJapaneseCarrierNames;
    case kBattleship:
    case kAviationBattleship:
      return kJapaneseBattleshipNames;
    case kBattlecruiser:
    case kHeavyCruiser:
    case kAviationCruiser:
      return kJapaneseHeavyCruiserNames;
    case kLightCruiser:
    case kTrainingCruiser:
      return kJapaneseLightCruiserNames;
    case kLargeTransport:
    case kAircraftTransport:
    case kMidgetSubmarine:
    case kAuxiliaryCarrier:
    case kAuxiliaryCruiser:
    case kAuxiliaryGunboat:
    case kAuxiliarySeaplaneTender:
    case kAuxiliarySubmarineTender:
      return kOtherJapaneseNames;
    case kSeaplaneTender:
    case kFlyingBoatTender:
    case kSubmarineTender:
    case kRepairShip:
      return kJapaneseTenderNames;
    case kLargeMinelayer:
    case kSmallMinelayer:
      return kJapaneseMinelayerNames;
    case kDestroyer:
    case kSmallTransport:
      return kJapaneseDestroyerNames;
    case kEscortShip:
      return kJapaneseEscortShipNames;
    case kTorpedoBoat:
      return kJapaneseTorpedoBoatNames;
    default:
      return -1;
  }
}

// Names of the Allies' ships, and those that wait for a certain ship.
bool IsReserved(int nCategory) {
  return (nCategory >= kAlliedBattleshipNames && nCategory <= kHuntClassNames) || nCategory == kBritishSubmarineNames ||
         nCategory == kBritishDestroyerNames;
}

bool IsTaken(const CShipArray& ships, int nNameId) {
  return ships.Any([=](const CShip& ship) { return ship.IsJapanese() && ship.HasListName(nNameId); });
}

std::vector<int> GetFreeNumbers(const CShipArray& ships, int nSeriesStart) {
  constexpr size_t kOffered = 100;
  std::vector<int> aNames;
  for (int nId = nSeriesStart; nId < nSeriesStart + kNumbersInSeries && aNames.size() < kOffered; ++nId)
    if (!IsTaken(ships, nId)) aNames.push_back(nId);
  return aNames;
}

}  // namespace

std::vector<std::string> GetFreeForceNames(const CForceArray& forces, bool bFleet) {
  constexpr int kNumbers = 100;
  std::vector<std::string> aNames;
  for (int i = 1; i <= kNumbers; ++i) {
    const std::string strName = Format(bFleet ? "日本軍第%d艦隊" : "日本軍第%d潜水隊", i);
    if (!forces.FindByName(strName)) aNames.push_back(strName);
  }
  return aNames;
}

std::vector<int> GetFreeShipNames(const CShipArray& ships, const CClass& type, bool bAllKinds) {
  if (type.m_nBaseNameId) return GetFreeNumbers(ships, type.m_nBaseNameId);
  const CShipNameArray& names = GetShipNames();
  std::vector<int> aNames;
  for (int i = 0; i < names.GetSize(); ++i) {
    const int nCategory = names[i]->m_nCategory;
    if (!IsReserved(nCategory) && (bAllKinds || nCategory == GetNameCategory(type.m_nType)) && !IsTaken(ships, i))
      aNames.push_back(i);
  }
  return aNames;
}
