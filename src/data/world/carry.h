// Cargo: what ships, air transports and the player's loading patterns carry.
#pragma once

#include <algorithm>
#include <array>
#include <string>
#include <vector>

#include "data/world/material.h"
#include "platform/tracked.h"

class CClass;
class CFixLand;
class CLand;
class CLandList;
class CShip;
class CShipArray;

// A cargo kind is a material or this.
inline constexpr int kCargoLandUnit = 9;

struct CCarryEntry {
  int m_nKind = 0;
  CLink<CLand> m_pLand;  // null for materials
  int m_nQuantity = 0;

  bool IsMaterial() const { return m_nKind < kMaterialCount; }
};

// A copy is an assignment.
class CCarryList {
 public:
  int GetSize() const { return static_cast<int>(m_aEntries.size()); }
  bool IsEmpty() const { return m_aEntries.empty(); }
  const CCarryEntry& GetAt(int i) const { return m_aEntries[i]; }
  auto begin() const { return m_aEntries.begin(); }
  auto end() const { return m_aEntries.end(); }

  void RemoveAll() { m_aEntries.clear(); }
  int Add(int nKind, int nQuantity, CLand* pLand = nullptr);  // always a new entry; returns its index
  void SetEntry(int i, int nKind, int nQuantity, CLand* pLand = nullptr);
  int Find(int nKind, const CLand* pLand = nullptr) const;  // -1 when there is none, as below
  int FindLoaded(int nKind) const;

  // These add to the entry of the kind, or make one.
  void AddQuantity(int nKind, int nQuantity, CLand* pLand = nullptr);
  void AddMaterials(const CMaterial& materials);
  void AddLandList(const CLandList& landList);  // the ready units
  void FillMaterial(CMaterial& materials) const;
  void FillLandUnits(CLandList& landList) const;

  void RemoveAt(int i) { m_aEntries.erase(m_aEntries.begin() + i); }
  void SubtractQuantity(int i, int n) { m_aEntries[i].m_nQuantity -= n; }  // no floor
  void SubtractVolumes(const std::vector<int>& volumes);                   // one for each entry
  void RemoveEmptyEntries();

  int GetSeaLoad() const;
  int GetAirLoad() const;
  int CountLandUnits() const;

  int GetHeavyOilQuantity() const { return GetQuantityOf(kHeavyOil); }
  void SubtractHeavyOil(int n);
  int GetAmmunitionQuantity() const { return GetQuantityOf(kAmmunition); }
  void ClearAmmunition();
  bool HasLightOil() const { return FindLoaded(kLightOil) >= 0; }
  bool HasDuplicate() const;
  bool MatchesEstablishment(const CFixLand& table) const;
  void RemoveAirLoad(int nLoad);  // what an air transport loses

  void TraceEntries(const CTraceList& lines) const;

  void FixupLinks(const CArchive& ar);
  void Serialize(CArchive& ar);

  std::vector<CCarryEntry> m_aEntries;

 private:
  template <class Condition>
  int FindIf(Condition condition) const {
    const auto it = std::find_if(begin(), end(), condition);
    return it == end() ? -1 : static_cast<int>(it - begin());
  }
  int FindLandUnit() const {
    return FindIf([](const CCarryEntry& entry) { return entry.m_pLand != nullptr; });
  }
  int GetQuantityOf(int nKind) const;  // of the first entry; 0 when there is none
  int GetLoad(int CLand::*pCost) const;
};

class CCarryPattern : public CTracked {
 public:
  void FixupLinks(const CArchive& ar) { m_List.FixupLinks(ar); }
  void Serialize(CArchive& ar);

  std::string m_strName;
  CCarryList m_List;
};

class CCarryPatternArray : public CRecordArray<CCarryPattern> {
 public:
  void Serialize(CArchive& ar);
};

// Cargo, capacity and midget submarines of a set of ships, a garrison or a planned load.
class CCarryTotal {
 public:
  void Reset() { *this = CCarryTotal(); }
  void AddCarryList(const CCarryList& list);
  void AddShip(const CShip& ship);
  void AddShips(const CShipArray& ships);
  void AddClassCapacity(const CClass& shipClass);
  void AddLandList(const CLandList& landList);

  int GetLightOil() const { return m_Materials.GetAmount(kLightOil); }
  int GetAmmunition() const { return m_Materials.GetAmount(kAmmunition); }
  const CMaterial& GetMaterialTotals() const { return m_Materials; }
  int GetTotalLoad() const { return m_nLoad; }  // by sea
  int GetLandUnitCount(int nKind) const { return m_aLandUnits[nKind]; }

  std::array<int, 4> m_aLandUnits{};  // personnel, guns, vehicles, rear

  // A weapon can count under several of these.
  int m_nParatroops = 0;
  int m_nMechanics = 0;
  int m_nEngineers = 0;
  int m_nTrucks = 0;
  int m_nWarHorses = 0;
  int m_nBulldozers = 0;

  CMaterial m_Materials;
  int m_nMidgetSubmarines = 0;
  int m_nLoad = 0;
  int m_nCapacity = 0;

 private:
  void AddLand(const CLand& land, int n);
};
