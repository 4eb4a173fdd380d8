// Sums over a list of ships: counts, steps, weapons, the slowest speeds, and counters by kind of ship. Windows and
// rules group the ship types in five ways: the function that fills the counters tells by which of these enumerations
// they are read.
#pragma once

#include <array>

#include "data/forces/ship_class.h"

class CShip;
class CShipArray;

// By AddShipsDetailed and the counts of single ships and classes: ships in port, and what the war has made and cost.
enum EPortShips {
  kPortBattleships,
  kPortCarriers,
  kPortCruisers,
  kPortSmallWarships,
  kPortTransportShips,
  kPortTankers,
  kPortMinelayers,
  kPortMinesweepers,
  kPortSeaplaneTenders,
  kPortTransports,  // of the navy
  kPortSubmarines,
  kPortOthers,
};
// By AddShipsSummary: the ships of a fleet.
enum ESummaryShips {
  kSummaryBattleships,
  kSummaryCarriers,
  kSummaryCruisers,
  kSummarySmallWarships,
  kSummaryTransportShips,
  kSummaryTankers,
  kSummarySeaplaneTenders,
  kSummaryLargeTransports,
  kSummarySubmarines,
  kSummaryOthers
};
// By AddShipsCoarse: before a battle and after it.
enum ECoarseShips {
  kCoarseBattleships,
  kCoarseCarriers,
  kCoarseCruisers,
  kCoarseSmallWarships,
  kCoarseMerchants,
  kCoarseSubmarines,
  kCoarseOthers,
  kCoarseShipKinds
};
// By CountStrikeTargets: EStrikeTarget; by CountGunTargets: ESurfaceTarget (ship_array.h).

class CShipTotal {
 public:
  static constexpr int kNoRange = 10000000;

  std::array<int, 4> m_aCategories{};  // by EShipCategory
  std::array<int, 20> m_aCounters{};   // by one of the enumerations above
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
  std::array<int, kShipTypeCount> m_aTypes{};
  std::array<int, kShipGroupCount> m_aGroups{};

  void Serialize(CArchive& ar);
  void SerializeDisplayCounters(CArchive& ar);  // the scenario header keeps only these

  void Clear() { *this = CShipTotal(); }
  void Add(const CShipTotal& other) { AddTimes(other, 1); }
  void Subtract(const CShipTotal& other) { AddTimes(other, -1); }

  // Everything but the counters by kind.
  void AddShip(const CShip& ship);
  void AddShips(const CShipArray& ships);

  // The counters by kind, too.
  void AddShipsDetailed(const CShipArray& ships);  // small warships of special use count twice
  void AddShipsSummary(const CShipArray& ships);
  void AddShipsCoarse(const CShipArray& ships);
  void CountStrikeTargets(const CShipArray& ships);
  void CountGunTargets(const CShipArray& ships);
  // The counters alone.
  void AddGunfireByRange(const CShipArray& ships);  // guns in action; the range is the counter
  void CountShipDetailed(const CShip& ship);
  void CountClassDetailed(const CClass& shipClass, int n = 1);  // each type once

  int GetShipCount() const;

  bool operator==(const CShipTotal&) const = default;

 private:
  template <class GetCounter>
  void AddByKind(const CShipArray& ships, GetCounter getCounter);

  template <class Total, class Do>
  static void ForEachField(Total& total, Do f);
  void AddTimes(const CShipTotal& other, int nFactor);
};

extern const char* const ShipGroupNames[kShipGroupCount];  // by EShipGroup
