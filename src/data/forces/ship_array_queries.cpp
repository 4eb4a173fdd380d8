// Counts, tests and selections over a set of ships: one walk each, with another test.
#include <functional>

#include "data/forces/ship_array.h"
#include "data/world/carry.h"
#include "doc/special_types.h"
#include "platform/random.h"

namespace {

// ---- tests

auto OfGroup(int nGroup) {
  // The number is captured by value, because the returned test runs after this function has ended.
  return [=](const CShip& ship) { return ship.m_pClass->GetTypeGroup() == nGroup; };
}
// Group and category are asked of the class separately. CountMerchants goes by the group and
// HasMerchant by the category, so a change to one classification does not reach both.
auto OfCategory(int nCategory) {
  return [=](const CShip& ship) { return ship.m_pClass->GetShipCategory() == nCategory; };
}
auto OfType(int nType) {
  return [=](const CShip& ship) { return ship.m_pClass->m_nType == nType; };
}
auto OfNationality(int nNationality) {
  return [=](const CShip& ship) { return ship.m_nNationality == nNationality; };
}
// Keeps its own copy of the test, which may be a lambda, a plain function or a std::mem_fn object.
auto WithoutTest(auto test) {
  return [=](const CShip& ship) { return !test(ship); };
}

bool IsBattleshipOrCruiser(const CShip& ship) {
  const int nGroup = ship.m_pClass->GetTypeGroup();
  return nGroup == kGroupBattleship || nGroup == kGroupCruiser;
}
// The speed of the class counts, so damage does not make a ship slow. The limit itself is slow: 20
// fails, 21 passes.
bool IsFast(const CShip& ship) { return ship.m_pClass->m_nSurfaceSpeed > 20; }

}  // namespace

// ---- counts

int CShipArray::CountActiveMinesweepers() const { return Count(std::mem_fn(&CShip::IsActiveMinesweeper)); }
int CShipArray::CountMerchants() const { return Count(OfGroup(kGroupMerchant)); }
int CShipArray::CountMajorShips() const { return Count(OfCategory(kCategoryMajor)); }
int CShipArray::CountSmallWarshipCategory() const { return Count(OfCategory(kCategorySmall)); }
int CShipArray::CountCarriers() const { return Count(OfGroup(kGroupCarrier)); }
int CShipArray::CountBattleships() const { return Count(OfGroup(kGroupBattleship)); }
int CShipArray::CountCruisers() const { return Count(OfGroup(kGroupCruiser)); }
int CShipArray::CountSmallWarships() const { return Count(OfGroup(kGroupSmallWarship)); }
int CShipArray::CountType(int nType) const { return Count(OfType(nType)); }

// Goes by the cargo flag of the class, not by the capacity m_nCargo that HasTroopsAboard looks at.
int CShipArray::CountCargoFlagShips() const {
  return Count([](const CShip& ship) { return ship.m_pClass->m_bCargo; });
}

// ---- tests

bool CShipArray::HasMovedShip() const { return Any(std::mem_fn(&CShip::IsMoved)); }
bool CShipArray::HasMerchant() const { return Any(OfCategory(kCategoryMerchant)); }
bool CShipArray::HasTroopsAboard() const {
  return Any([](const CShip& ship) {
    // The list exists only for classes that carry cargo, so it has to be tested before it is asked
    // for its units.
    return ship.m_pClass->m_nCargo > 0 && ship.m_pCargoList && ship.m_pCargoList->CountLandUnits() > 0;
  });
}
bool CShipArray::HasShipAt(const CBasePoint* pPoint) const { return CountShipsAt(pPoint) > 0; }
bool CShipArray::HasCargoFlagShip() const { return CountCargoFlagShips() > 0; }
bool CShipArray::HasSovietShip() const { return Any(OfNationality(kSoviet)); }
bool CShipArray::HasAmericanShip() const { return Any(OfNationality(kAmerican)); }

// ---- what is aimed at; other codes take every ship

CShipArray CShipArray::GetSurfaceTargets(int nSurfaceTarget) const {
  return Select([=](const CShip& ship) {
    const int nGroup = ship.m_pClass->GetTypeGroup();
    switch (nSurfaceTarget) {
      case kFireAtBattleships:
        return nGroup == kGroupBattleship;
      case kFireAtCruisers:
        return nGroup == kGroupCruiser;
      case kFireAtSmallShips:
        return nGroup == kGroupSmallWarship;
      case kFireAtSubmarines:
        return nGroup == kGroupSubmarine;
      // kFireUnspecified has the same value, so it also ends here and yields carriers and
      // merchants, not every ship. kFireAtAny falls to the default.
      case kFireAtOthers:
        return nGroup == kGroupCarrier || nGroup == kGroupMerchant;
      default:
        return true;
    }
  });
}

CShipArray CShipArray::GetStrikeTargets(int nStrikeTarget) const {
  return Select([=](const CShip& ship) {
    const int nGroup = ship.m_pClass->GetTypeGroup();
    // Carriers are recognised by IsCarrierType here, whereas GetSurfaceTargets and GetCarriers go
    // by the group.
    const bool bCarrier = ship.m_pClass->IsCarrierType();
    switch (nStrikeTarget) {
      case kStrikeBattleships:
        return nGroup == kGroupBattleship;
      case kStrikeCarriers:
        return bCarrier;
      case kStrikeCruisers:
        return nGroup == kGroupCruiser;
      case kStrikeSmallShips:
        return nGroup == kGroupSmallWarship;
      case kStrikeSubmarines:
        return nGroup == kGroupSubmarine;
      case kStrikeOthers:
        // Whatever none of the five cases above accepts. A new target kind must be excluded here
        // too, or its ships would appear in both lists. Unlike in GetSurfaceTargets, the
        // unspecified code has its own value and takes every ship.
        return !bCarrier && nGroup != kGroupBattleship && nGroup != kGroupCruiser && nGroup != kGroupSmallWarship &&
               nGroup != kGroupSubmarine;
      default:
        return true;
    }
  });
}

// ---- selections

CShipArray CShipArray::GetCarriers() const { return Select(OfGroup(kGroupCarrier)); }
CShipArray CShipArray::GetBattleshipsAndCruisers() const { return Select(IsBattleshipOrCruiser); }
CShipArray CShipArray::GetBattleships() const { return Select(OfGroup(kGroupBattleship)); }
CShipArray CShipArray::GetCruisers() const { return Select(OfGroup(kGroupCruiser)); }
CShipArray CShipArray::GetDestroyers() const { return Select(OfType(kDestroyer)); }
// Damaged ships are included. CountActiveMinesweepers also wants at least half of the upper
// structure, rounded down: 2 steps of 5 are enough.
CShipArray CShipArray::GetMinesweepers() const { return Select(OfType(kMinesweeper)); }
CShipArray CShipArray::GetSubmarines() const { return Select(OfCategory(kCategorySubmarine)); }
CShipArray CShipArray::GetNonSubmarines() const { return Select(WithoutTest(OfCategory(kCategorySubmarine))); }
// Tankers are the ships of this single class; other classes that can carry oil are not found.
CShipArray CShipArray::GetTankers() const { return GetShipsOfClass(g_pAlliedMediumTankerClass); }
CShipArray CShipArray::GetRepairShips() const { return Select(OfType(kRepairShip)); }
// Not moved and with both oils full. Damage plays no part, unlike in GetReadyShipsAt.
CShipArray CShipArray::GetReadyFullOilShips() const { return Select(std::mem_fn(&CShip::IsReady)); }
CShipArray CShipArray::GetFastShips() const { return Select(IsFast); }
// The exact complement of GetFastShips, so each ship falls into one of the two.
CShipArray CShipArray::GetSlowShips() const { return Select(WithoutTest(IsFast)); }
// Compares the steps with those of the class, while GetFullConditionShips asks for the 100 percent
// bracket in both structures.
CShipArray CShipArray::GetUndamagedShips() const { return Select(std::mem_fn(&CShip::IsUndamaged)); }
CShipArray CShipArray::GetFullConditionShips() const { return Select(std::mem_fn(&CShip::IsFullCondition)); }
CShipArray CShipArray::GetJapaneseShips() const { return Select(std::mem_fn(&CShip::IsJapanese)); }
// Only leaves the sinking ships out of the result; they stay in this array.
CShipArray CShipArray::GetSurvivingShips() const { return Select(WithoutTest(std::mem_fn(&CShip::IsSinking))); }

CShipArray CShipArray::GetMineLayers() const {
  // Slot 0 is a valid place for the mine layer, hence >= 0. The class decides, so a damaged ship
  // is still selected.
  return Select([](const CShip& ship) { return ship.m_pClass->FindMineLayerSlot() >= 0; });
}

CShipArray CShipArray::GetShipsOfClass(const CClass* pClass) const {
  // A null class selects nothing, not even a ship whose own class link is empty.
  return Select([=](const CShip& ship) { return pClass && ship.m_pClass == pClass; });
}

CShipArray CShipArray::GetShipsOfType(int nType) const { return Select(OfType(nType)); }

CShipArray CShipArray::GetShipsCarryingHeavyOil() const {
  // Looks at oil in the hold, not at the ship's own fuel in m_nHeavyOil.
  return Select([](const CShip& ship) { return ship.GetCargoHeavyOil() != 0; });
}

// Changes the ships, unlike the selections above: each call spends the fuel of one more move. The
// walk goes on after a ship runs dry, so that all of them pay, and the dry ones stay in this array
// as well.
CShipArray CShipArray::ConsumeFuel() {
  CShipArray dry;
  for (CShip* p : *this)
    if (!p->ConsumeFuelForMove()) dry.Add(p);
  return dry;
}

// ---- taken out of this array

CShipArray CShipArray::TakeShipsOfClass(const CClass* pClass) {
  // Take runs the test twice, once to select and once to remove, so it must give the same answer
  // both times.
  return Take([=](const CShip& ship) { return pClass && ship.m_pClass == pClass; });
}

CShipArray CShipArray::TakeMinesweepers() { return Take(OfType(kMinesweeper)); }

// Passes null through, so the callers can hand over the result of a search without checking it.
CShip* CShipArray::TakeOut(CShip* pShip) {
  if (pShip) Remove(pShip);
  return pShip;
}

// The test for empty comes first, so that no random index is drawn for an array without ships.
CShip* CShipArray::TakeRandomShip() { return IsEmpty() ? nullptr : TakeOut((*this)[Random(GetSize())]); }

// Size means the full steps of the class, not what damage has left. Among equals the first in
// array order goes: of 8, 12 and 12 it is the second ship.
CShip* CShipArray::TakeLargest() {
  return TakeOut(FindLargest([](const CShip& ship) { return ship.m_pClass->GetMaxSteps(); }));
}

CShip* CShipArray::TakeSmallest() {
  return TakeOut(FindSmallest([](const CShip& ship) { return ship.m_pClass->GetMaxSteps(); }));
}

CShip* CShipArray::TakeReadyShipOfClass(const CClass* pClass) {
  // The search runs on a temporary selection, but the ship is removed from this array. The pointer
  // outlasts the selection, which only refers to its ships.
  return TakeOut(GetShipsOfClass(pClass).Find(std::mem_fn(&CShip::IsReady)));
}

// Takes the first one found, whether or not it is ready or damaged.
CShip* CShipArray::TakeEscortCarrier() { return TakeOut(Find(OfType(kEscortCarrier))); }
