// The composition of a land force: a garrison, an army, a nation's reserve.
//
// Ready units (整備済) can act; used ones (未整備) have fought, moved or worked this turn.
#pragma once

#include <string>
#include <vector>

#include "data/forces/land.h"
#include "data/forces/stock_list.h"
#include "data/refusal.h"

class CCarryList;
class CFixLand;
class CLandBlock;
struct CTraceList;

struct CLandEntry : CStockEntry<CLand> {
  int m_nDefence = -1;       // only in combat, like the next
  int m_nStraggleRate = -1;  // hundredths of a percent

  // War horses are shown, compared and hit in tens.
  int InTens(int n) const { return m_pType->IsWarHorse() ? (n + 9) / 10 : n; }
};

class CLandList : public CStockList<CLand, CLandEntry> {
 public:
  static constexpr int kMaxRear = 999999;
  static constexpr int kMaxUnits = 9999;
  static int GetMost(const CLand& type);  // of one type in one place

  void Serialize(CArchive& ar);
  void FixupLinks(const CArchive& ar);

  // ---- building and copying
  void CopySortedById(CLandList& other) const;  // in the order of the document's table
  void Add(const CLandList& other);
  void AddTotalsAsReady(const CLandList& other);
  // Pairs of ready and used counts, one pair for each entry of a list.
  void AddPairs(const CLandList& other, const std::vector<int>& aPairs);
  void AddCargoLandUnits(const CCarryList& cargo);  // as used units
  void AddCargoLandUnitsAsReady(const CCarryList& cargo);

  // ---- removing and moving
  void Reset() { RemoveAll(); }
  void Subtract(const CLandList& other);
  void SubtractReadyOf(const CLandList& other);
  void RemoveFromEntry(int i, int n);             // used units first
  int TrimEntry(int i, int n);                    // keeps ready units first; returns the old total less n
  int MoveUnits(int i, int n, CLandList& other);  // up to n, ready units first; returns how many went
  void MoveCheapestUnits(int n, CLandList& other);
  void MoveAllReadyToUsed();
  void MoveAllUsedToReady();
  void MoveAllUsedToReadyCapped();
  void MarkWorkersUsed();
  void ClearReadyCounts();
  void ClearUsedCounts();
  void SetReadyCounts(const std::vector<int>& aCounts);
  std::vector<int> GetReadyCounts() const;
  void SubtractReadyCounts(const std::vector<int>& aCounts);
  void SubtractUsedCounts(const std::vector<int>& aCounts);
  void ClearMaintenanceTroops();
  void ClearWeaponsWithoutTraction();
  void KeepOnlyWeaponsWithoutTraction();
  void ClearVehicles();
  void ClearTroopsAndGuns();
  void ClearRear();
  void DivideReady(EStockShare share);  // what stays
  void ClampCounts();

  // ---- queries; "which" is one of EStockCount
  int GetTotal() const { return GetListTotal(); }
  int GetTotalExceptRear() const { return CountNonRear(kBoth); }
  int GetUsedTotal() const { return Sum(kUsed); }
  int CountKind(int nKind, int nWhich) const;
  int CountTroops(int nWhich) const { return CountKind(CLand::kTroops, nWhich); }
  int CountGuns(int nWhich) const { return CountKind(CLand::kGuns, nWhich); }
  int CountVehicles(int nWhich) const { return CountKind(CLand::kVehicles, nWhich); }
  int CountRearUnits(int nWhich) const { return CountKind(CLand::kRear, nWhich); }
  int CountNonRear(int nWhich) const { return Sum(nWhich) - CountRearUnits(nWhich); }
  int CountEngineers(int nWhich) const;
  // The counts times a value of each type.
  template <class Value>
  int SumValues(int nWhich, Value value) const {
    int nSum = 0;
    for (const CLandEntry& entry : *this) nSum += entry.GetCount(nWhich) * value(*entry.m_pType);
    return nSum;
  }
  int SumTroopsAndGuns() const { return CountTroops(kBoth) + CountGuns(kBoth); }
  int SumNonVehicleUnits() const;                    // war horses in tens
  std::vector<int> GetCountArray(int nWhich) const;  // war horses in tens; for both, pairs of ready and used

  // The first entry whose type has the role, or -1.
  int FindRole(bool CLand::*pRole) const;
  int FindMaintenanceTroops() const { return FindRole(&CLand::m_bMaintenance); }
  int FindBulldozers() const { return FindRole(&CLand::m_bBulldozer); }
  int FindBlockWeapon(const CLandBlock& block) const;   // the newest one listed
  int CountRole(bool CLand::*pRole, int nWhich) const;  // of the first entry with the role
  int CountBlock(const CLandBlock& block) const;        // of all its weapons, ready and used

  int GetInfantryCount(int nWhich) const { return CountRole(&CLand::m_bInfantry, nWhich); }
  int GetParatroopCount(int nWhich) const { return CountRole(&CLand::m_bParatroops, nWhich); }
  int GetEngineerCount() const { return CountRole(&CLand::m_bEngineers, kReady); }
  int GetMaintenanceTroopTotal() const { return CountRole(&CLand::m_bMaintenance, kBoth); }
  int GetMaintenanceCapacity() const;
  int GetFirstMaintenanceCapacity() const;  // of the first entry alone
  int GetEngineeringPower() const;
  int GetGuardStrength() const;
  int GetAntiAircraftFire() const;
  double GetOtherAntiAircraftFire() const;
  // Tons; for both, of the used units alone. Rounded up a part of a ton counts, as for an Allied attack.
  int GetTransportCapacity(int nWhich, bool bRoundUp = false) const;
  int GetLightOilUse() const;
  int FindHighestSeaCost() const;
  int FindLowestSeaCost() const;  // rear units left out
  bool HasNonRear() const;
  bool MeetsHalfOfEstablishment(const CFixLand& table) const;
  CRefusal Validate() const;  // the first fault

  // ---- text
  void FormatEntries(std::string& text) const;  // appends
  void TraceEntries(const CTraceList& lines) const;
  void TraceEntriesShort(const CTraceList& lines) const;

 private:
  template <class Condition>
  void ClearIf(Condition condition);
};
