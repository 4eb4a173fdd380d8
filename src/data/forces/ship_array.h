// Ships: the document's array owns every ship of the game, all others only refer to them.
//
// Most questions about a set of ships are one walk with a test: Select, Count, Any and All take it, and the
// named queries below are built from them. What only one subject asks of ships stands with that subject.
#pragma once

#include <string_view>

#include "data/forces/ship.h"
#include "platform/containers.h"

inline constexpr int kFleetPlaces = 20;     // for ships of each category; a fleet has none for submarines
inline constexpr int kSquadronPlaces = 10;  // for submarines

// What is aimed at, by the lists that the player chooses from: by the guns and torpedoes of surface ships,
enum ESurfaceTarget {
  kFireAtBattleships,
  kFireAtCruisers,
  kFireAtSmallShips,
  kFireAtSubmarines,
  kFireUnspecified,
  kFireAtOthers = kFireUnspecified,  // where ships are counted or chosen: carriers and merchants
  kFireAtAny,                        // the rules choose
  kSurfaceTargets
};
// and by aircraft and by torpedoes from below.
enum EStrikeTarget {
  kStrikeBattleships,
  kStrikeCarriers,
  kStrikeCruisers,
  kStrikeSmallShips,
  kStrikeSubmarines,
  kStrikeOthers,
  kStrikeUnspecified,
  kStrikeAny,
  kStrikeTargets
};

class CShipArray : public CRecordArray<CShip> {
 public:
  // ---- one walk, any test
  template <class Test>
  CShipArray Select(Test test) const {
    return Selected(*this, test);
  }
  template <class Test>
  int Count(Test test) const {
    int n = 0;
    for (const CShip* p : *this) n += test(*p) ? 1 : 0;
    return n;
  }
  template <class Test>
  bool Any(Test test) const {
    return std::any_of(begin(), end(), [&](const CShip* p) { return test(*p); });
  }
  template <class Test>
  bool All(Test test) const {
    return std::all_of(begin(), end(), [&](const CShip* p) { return test(*p); });
  }
  template <class Value>
  int Sum(Value value) const {
    int n = 0;
    for (const CShip* p : *this) n += value(*p);
    return n;
  }
  template <class Value>
  int Average(Value value) const {  // 0 for none
    return IsEmpty() ? 0 : Sum(value) / GetSize();
  }
  template <class Value>
  int Min(Value value, int nEmpty) const {
    int n = nEmpty;
    for (const CShip* p : *this) n = std::min<int>(n, value(*p));
    return n;
  }
  // The first ship of the greatest or smallest value; null when the array is empty.
  template <class Value>
  CShip* FindLargest(Value value) const {
    const auto it =
        std::max_element(begin(), end(), [&](const CShip* a, const CShip* b) { return value(*a) < value(*b); });
    return it == end() ? nullptr : *it;
  }
  template <class Value>
  CShip* FindSmallest(Value value) const {
    const auto it =
        std::min_element(begin(), end(), [&](const CShip* a, const CShip* b) { return value(*a) < value(*b); });
    return it == end() ? nullptr : *it;
  }
  template <class Test>
  void RemoveIf(Test test) {
    for (int i = GetSize(); i-- > 0;)
      if (test(*(*this)[i])) RemoveAt(i);
  }
  template <class Key>
  void SortBy(Key key) {
    StableSort([&](const CShip& a, const CShip& b) { return key(a) < key(b); });
  }
  // Removes and returns the ships. Like everything below that takes ships out: for working arrays, since an array
  // that owns its ships deletes them.
  template <class Test>
  CShipArray Take(Test test) {
    CShipArray taken = Select(test);
    RemoveIf(test);
    return taken;
  }
  CShipArray GetFirst(int n) const;

  // ---- all ships at once (ship_array.cpp)
  void DropSnapshots();
  void RestoreAirLists();
  void DiscardAirListBackups();
  void SetAllMoved();
  void ClearMoved();

  // ---- places. At a point means the ship's own location; at a base also in a force in port there.
  CShipArray GetShipsAt(const CBasePoint* pPoint) const;
  CShipArray GetReadyShipsAt(const CBasePoint* pPoint) const;
  CShipArray GetShipsAtBase(const CBase& base) const;
  CShipArray GetShipsAtBaseNotInDock(const CBase& base) const;
  int CountShipsAt(const CBasePoint* pPoint) const;
  void SetLocation(CBasePoint* pPoint);

  // ---- names
  void MarkNamesInUse() const;
  CShip* FindByName(std::string_view text) const;
  bool HasShipNamed(std::string_view text) const { return FindByName(text) != nullptr; }
  // The first from that number on, then from 0 on. -1 when all 1,000 are taken.
  int FindFreeNumberedNameId(int nSeriesStart, int nFirst = 0) const;

  // ---- orders; the array order holds within equal keys
  void SortByClass();
  CShipArray CopySortedByClass() const;
  CShipArray SortByAircraftCapacity() const;

  // ---- values over all ships (ship_array_totals.cpp)
  int GetMinSurfaceMove() const;
  int GetMinSubmergedMove() const;
  int GetMinSurfaceSpeed() const;
  int GetMinSubmergedSpeed() const;
  int GetMinRange() const;
  int GetMinMovesLeft() const;
  int GetMoveDistance() const;  // km
  int GetTotalMaxSteps() const;
  int GetTotalSteps() const;
  int GetAverageSteps(bool bLowerOnly) const;
  int GetTotalAntiAircraftFire() const;
  int CountBowTorpedoTubes() const;
  int GetWarshipUpperTotal() const;
  int CountMidgetSubmarines() const;

  // ---- aircraft aboard
  int GetOperationalCarrierAircraft() const;
  int GetCarrierAircraftTotal() const;
  int CountBombers(int nWhich) const;
  int CountSpecialSeaplanes() const;
  void TakeSpecialSeaplanes(int& nCount);
  int GetFlyingBoatTenderCapacity(const CBase& base) const;

  // ---- counts (ship_array_queries.cpp, with all below)
  int CountActiveMinesweepers() const;
  int CountCargoFlagShips() const;
  int CountMerchants() const;
  int CountMajorShips() const;
  int CountSmallWarshipCategory() const;
  int CountCarriers() const;
  int CountBattleships() const;
  int CountCruisers() const;
  int CountSmallWarships() const;
  int CountType(int nType) const;
  int CountDestroyers() const { return CountType(kDestroyer); }
  int CountEscortCarriers() const { return CountType(kEscortCarrier); }

  // ---- tests
  bool HasMovedShip() const;
  bool HasMerchant() const;
  bool HasTroopsAboard() const;
  bool HasShipAt(const CBasePoint* pPoint) const;
  bool HasCargoFlagShip() const;
  bool HasSovietShip() const;
  bool HasAmericanShip() const;

  // ---- the ships that are aimed at
  CShipArray GetSurfaceTargets(int nSurfaceTarget) const;
  CShipArray GetStrikeTargets(int nStrikeTarget) const;

  // ---- selections, in array order
  CShipArray GetMineLayers() const;
  CShipArray GetShipsOfClass(const CClass* pClass) const;
  CShipArray GetShipsOfType(int nType) const;
  CShipArray GetShipsCarryingHeavyOil() const;
  CShipArray GetCarriers() const;
  CShipArray GetBattleshipsAndCruisers() const;
  CShipArray GetBattleships() const;
  CShipArray GetCruisers() const;
  CShipArray GetDestroyers() const;
  CShipArray GetMinesweepers() const;
  CShipArray GetSubmarines() const;
  CShipArray GetNonSubmarines() const;
  CShipArray GetTankers() const;
  CShipArray GetRepairShips() const;
  CShipArray GetReadyFullOilShips() const;
  CShipArray GetFastShips() const;
  CShipArray GetSlowShips() const;
  CShipArray GetUndamagedShips() const;
  CShipArray GetFullConditionShips() const;
  CShipArray GetJapaneseShips() const;
  CShipArray GetSurvivingShips() const;
  CShipArray ConsumeFuel();  // one move; returns the ships that ran out

  // ---- taken out of this array
  CShipArray TakeShipsOfClass(const CClass* pClass);
  CShipArray TakeMinesweepers();
  CShip* TakeRandomShip();  // null when empty, like the others
  CShip* TakeLargest();
  CShip* TakeSmallest();
  CShip* TakeReadyShipOfClass(const CClass* pClass);
  CShip* TakeEscortCarrier();

  CShip* GetLast() const { return GetAt(GetSize() - 1); }

 private:
  CShip* TakeOut(CShip* pShip);
};
