// Organised air groups: the aircraft of a base or a ship laid out by type and equipment before they take off.
//
// The adders list the aircraft, selections exclude entries, fills assign aircraft from what is left, and
// BuildAirForce makes the air unit. A group lives for one operation and is never stored.
#pragma once

#include <functional>
#include <vector>

#include "data/forces/air.h"

class CAirForceData;
class CAirList;
struct CAirEntry;
class CBase;
class CShip;
class CShipArray;
struct CTraceList;

struct CAirOrganizeEntry {
  CAir* m_pType = nullptr;
  int m_nEquipment = -1;  // -1: without a fit
  int m_nReady = 0;       // of the type at the launching place: the same in all its entries, like the used ones
  int m_nUsed = 0;
  int m_nAssigned = 0;
  int m_nSavedAssigned = 0;
  bool m_bAlternative = false;  // a second or third bombing fit of a type that is listed before it
  bool m_bExcluded = false;

  const CAirEquipment* GetEquipment() const { return m_nEquipment < 0 ? nullptr : &m_pType->m_aSlots[m_nEquipment]; }
  int GetRange() const { return m_nEquipment < 0 ? 0 : GetEquipment()->m_nRange; }
  int GetLoadKind() const { return m_nEquipment < 0 ? 0 : GetEquipment()->m_nLoadKind; }
};

class CAirOrganize {
 public:
  static constexpr double kUnlimited = -1.0;  // a bomb-load budget without a limit

  std::vector<CAirOrganizeEntry> m_aEntries;
  int m_nLightOilUsed = 0;  // tenths
  double m_fBombLoadUsed = 0;
  CBase* m_pBase = nullptr;  // where the group starts from: a base or a ship
  CShip* m_pShip = nullptr;

  int GetListSize() const { return static_cast<int>(m_aEntries.size()); }
  CAirOrganizeEntry& operator[](int i) { return m_aEntries[i]; }
  const CAirOrganizeEntry& operator[](int i) const { return m_aEntries[i]; }
  CAir* GetListFirstAt(int i) const { return m_aEntries[i].m_pType; }

  // ---- building
  void AddMoveEntries(const CAirList& list) { AddEntries(list, CAir::kTransferSlot); }
  void AddInterceptEntries(const CAirList& list) { AddEntries(list, CAir::kInterceptSlot); }
  void AddReconEntries(const CAirList& list) { AddEntries(list, CAir::kReconSlot); }
  void AddBombingEntries(const CAirList& list);
  void AddAirborneEntries(const CAirList& list) { AddEntries(list, CAir::kAirborneSlot); }
  void AddUnassignedEntries(const CAirList& list) { AddEntries(list, -1); }
  void Copy(const CAirOrganize& other);  // without the launching place

  // ---- entries
  void ClearErrors();
  void SetAssigned(int i, int n) { m_aEntries[i].m_nAssigned = n; }
  void IncrementAssigned(int i) { ++m_aEntries[i].m_nAssigned; }
  void AddAssigned(int i, int n) { m_aEntries[i].m_nAssigned += n; }
  void ClearAssigned();
  void SaveAssigned();
  void RestoreAssigned();
  int GetAssignedOfType(int i) const;
  int GetReadyLeftOfType(int i) const;
  int GetAircraftLeftBehind() const;
  int GetTotalAircraft() const;
  int FindEntry(const CAir* pType, int nEquipment) const;
  void AssignCarriedMissiles();
  void RemoveAssignedFromReady();
  void SubtractReadyOfType(const CAir* pType, int n);
  void BuildAirForce(CAirForceData& unit) const;
  void ClearTotals();
  void AddFuelUse(int n) { m_nLightOilUsed += n; }
  void AddBombLoad(double f) { m_fBombLoadUsed += f; }
  int GetFuelNeed() const;
  void TraceEntries(const CTraceList& lines) const;

  // ---- selection: what is excluded stays so until ClearErrors
  template <class Condition>
  void ExcludeIf(Condition condition) {
    for (CAirOrganizeEntry& entry : m_aEntries)
      if (condition(entry)) entry.m_bExcluded = true;
  }
  void KeepOnlySlot(const CAir* pType, int nEquipment);  // -1 excludes the type
  // Of each type only the entry of the slot that is chosen for it.
  template <class Choice>
  void KeepChosenSlots(Choice choice) {
    const CAir* pPrevious = nullptr;
    for (const CAirOrganizeEntry& entry : m_aEntries) {
      if (entry.m_pType != pPrevious) KeepOnlySlot(entry.m_pType, choice(*entry.m_pType));
      pPrevious = entry.m_pType;
    }
  }
  void ExcludeAboveLaunchLevel(int nLevel);
  void ExcludeFloatPlanes();

  // ---- filling: assigns aircraft to the unit while light oil (tenths), bomb load and the number wanted last.
  // All three are lowered by what is used; the result is the number of aircraft assigned.
  using CAccepts = std::function<bool(const CAirOrganizeEntry& entry)>;  // empty: all
  int FillByRange(int& nLightOil, double& fBombLoad, int& nWanted, CAirForceData& unit, const CAccepts& accepts = {});
  int FillTorpedoFits(int& nLightOil, double& fBombLoad, int& nWanted, CAirForceData& unit);
  int FillBombFits(int& nLightOil, double& fBombLoad, int& nWanted, CAirForceData& unit);
  int FillUnloadedFits(int& nLightOil, double& fBombLoad, int& nWanted, CAirForceData& unit);
  int FillOne(int& nLightOil, double& fBombLoad, CAirForceData& unit);
  int FillAll(int& nLightOil, int& nWanted, CAirForceData& unit);
  int FillTypes(const std::function<bool(const CAir& type)>& accepts, int& nLightOil, int& nWanted,
                CAirForceData& unit);
  int FillEntry(CAirOrganizeEntry& entry, int& nLightOil, int& nWanted, CAirForceData& unit);  // also an excluded one

 private:
  struct CBudget;

  void AddEntry(const CAirEntry& source, int nEquipment, bool bAlternative = false);
  void AddEntries(const CAirList& list, int nEquipment);
  int FindLongestRange(const CAccepts& accepts) const;
  int Assign(CAirOrganizeEntry& entry, int nAtMost, CBudget& budget);
  template <class Condition>
  int FillInOrder(CBudget budget, Condition condition);
};

// The groups of one operation, one for each launching ship or base. Copying makes new groups.
class CAirOrganizeArray : public CRecordArray<CAirOrganize> {
 public:
  CAirOrganizeArray() = default;
  CAirOrganizeArray(const CAirOrganizeArray& other) : CRecordArray() { Copy(other); }
  CAirOrganizeArray& operator=(const CAirOrganizeArray& other) { return Copy(other), *this; }
  CAirOrganizeArray(CAirOrganizeArray&&) = default;  // with their launching places
  CAirOrganizeArray& operator=(CAirOrganizeArray&&) = default;

  void Copy(const CAirOrganizeArray& other);
  // A group for each ship, in their order, with what it has for a kind of mission: &CAirOrganize::AddReconEntries.
  void AddShips(const CShipArray& ships, void (CAirOrganize::*pAddEntries)(const CAirList& list));
  void SetShips(const CShipArray& ships);
  void BuildAirForce(CAirForceData& unit) const;
  int GetTotalAircraft() const;

  void ClearAssigned();
  void TraceEntries(const CTraceList& lines) const;

  // Fills from the operational ships, each within its own light oil.
  void FillFromShips(const std::function<bool(const CAir& type)>& accepts, int& nWanted, CAirForceData& unit);
  void FillTorpedoFromShips(int& nWanted, CAirForceData& unit) {
    FillWith(&CAirOrganize::FillTorpedoFits, nWanted, unit);
  }
  void FillBombFitsFromShips(int& nWanted, CAirForceData& unit) {
    FillWith(&CAirOrganize::FillBombFits, nWanted, unit);
  }
  void FillUnloadedFromShips(int& nWanted, CAirForceData& unit) {
    FillWith(&CAirOrganize::FillUnloadedFits, nWanted, unit);
  }

 private:
  using CFill = int (CAirOrganize::*)(int& nLightOil, double& fBombLoad, int& nWanted, CAirForceData& unit);
  void FillWith(CFill fill, int& nWanted, CAirForceData& unit);
};
