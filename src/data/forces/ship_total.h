// Sums over a list of ships: counts, steps, weapons, the slowest speeds, and twenty counters for display
// whose meaning depends on the scheme that filled them.
#pragma once

#include <array>
#include <string>

#include "data/refusal.h"

class CArchive;
class CClass;
class CShip;
class CShipArray;

class CShipTotal {
 public:
  static constexpr int kNoRange = 10000000;

  std::array<int, 4> m_aCategories{};  // major, small, submarine, merchant
  std::array<int, 20> m_aCounters{};   // display counters; texts and rules count them from 1
  int m_nMaxSteps = 0;                 // what the classes give
  int m_nSteps = 0;                    // what is left of it
  int m_nHeavyGuns = 0;
  int m_nGuns = 0;
  int m_nHighAngleGuns = 0;
  int m_nTorpedoTubes = 0;
  int m_nDepthChargeThrowers = 0;
  int m_nMidgetSubmarines = 0;
  int m_nSurfaceSpeed = 0;  // of the slowest ship, like the three below; 0 = none yet
  int m_nSurfaceMove = 0;
  int m_nSubmergedSpeed = 0;
  int m_nSubmergedMove = 0;
  int m_nRange = kNoRange;  // km, the shortest
  std::array<int, 38> m_aTypes{};
  std::array<int, 11> m_aGroups{};

  void Serialize(CArchive& ar);
  void SerializeDisplayCounters(CArchive& ar);  // the scenario header keeps only these

  void Clear() { *this = CShipTotal(); }
  void Copy(const CShipTotal& other) { *this = other; }
  void Add(const CShipTotal& other) { AddTimes(other, 1); }
  void Subtract(const CShipTotal& other) { AddTimes(other, -1); }
  void SubtractSummary(const CShipTotal& other);  // counters 1 to 7 and the two step sums

  // Everything but the display counters.
  void AddShip(const CShip& ship);
  void AddShips(const CShipArray& ships);
  void AddOperationalShips(const CShipArray& ships);
  void CountTypeGroups(const CShipArray& ships);

  // Counting schemes of the display counters; the plural ones also do AddShips.
  void AddShipsDetailed(const CShipArray& ships);
  void AddShipsSummary(const CShipArray& ships);
  void AddShipsCoarse(const CShipArray& ships);
  void AddShipsSix(const CShipArray& ships);   // by target type: battleship, carrier, cruiser, small, submarine, other
  void AddShipsFive(const CShipArray& ships);  // battleship, cruiser, small, submarine, other
  void AddSubmarines(const CShipArray& ships);
  void AddShipsByCategory(const CShipArray& ships);  // what CheckFleetAdd and CheckSquadronAdd read
  void AddGunfireByRange(const CShipArray& ships);   // guns in action by range; does not do AddShips
  void CountShipDetailed(const CShip& ship);
  void CountClassDetailed(const CClass& shipClass);
  void UncountClassDetailed(const CClass& shipClass);

  // Why one more ship can't join.
  CRefusal CheckFleetAdd(const CShip& ship, int nCarrierLimit) const;
  CRefusal CheckSquadronAdd(const CShip& ship) const;

  std::string GetSummaryText() const;  // ten lines, after AddShipsSummary
  int SumDetailed() const;
  int SumFirstSeven() const;
  int GetShipCount() const;

  bool operator==(const CShipTotal&) const = default;

 private:
  enum EScheme { kDetailed, kDetailedOnce, kSummary, kCoarse, kSix, kFive, kSubmarines, kByCategory };
  void AddByScheme(const CShipArray& ships, EScheme scheme);
  void CountType(int nType, EScheme scheme, int nStep);

  template <class Total, class Do>
  static void ForEachField(Total& total, Do f);
  void AddTimes(const CShipTotal& other, int nFactor);
};
