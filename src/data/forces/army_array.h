// The armies of the game or of one base, and what is shared out among them.
#pragma once

#include <initializer_list>
#include <vector>

#include "data/forces/army.h"

class CArmyArray : public CRecordArray<CArmy> {
 public:
  // ---- searches; null or -1 when there is none
  CArmyArray GetArmiesAt(const CBase* pBase) const;
  CArmy* FindAt(const CBase* pBase, int nType) const;
  CArmy* FindUnattachedAt(const CBase* pBase) const { return FindAt(pBase, CArmy::kUnattached); }
  CArmy* FindGarrisonAt(const CBase* pBase) const { return FindAt(pBase, CArmy::kGarrison); }
  CArmy* FindGarrisonOrMarineAt(const CBase* pBase) const {
    CArmy* const p = FindGarrisonAt(pBase);
    return p ? p : FindMarineAt(pBase);
  }
  CArmy* FindMarineAt(const CBase* pBase) const { return FindAt(pBase, CArmy::kMarine); }
  CArmy* FindUsMainlandAt(const CBase* pBase) const { return FindAt(pBase, CArmy::kUsMainland); }
  CArmy* FindUnattachedDesignatedTo(const CBase* pBase) const { return FindDesignatedTo(pBase, CArmy::kUnattached); }
  CArmy* FindMarineDesignatedTo(const CBase* pBase) const { return FindDesignatedTo(pBase, CArmy::kMarine); }
  CArmy* FindFirst(int nType) const { return GetAt(IndexOfType(nType)); }
  CArmy* FindFirstUnattached() const { return FindFirst(CArmy::kUnattached); }
  CArmy* FindFirstGarrison() const { return FindFirst(CArmy::kGarrison); }
  CArmy* FindFirstMarine() const { return FindFirst(CArmy::kMarine); }
  CArmy* FindFirstUsMainland() const { return FindFirst(CArmy::kUsMainland); }
  CArmy* FindBritishRailwayUnit() const { return FindFirst(CArmy::kBritishRailway); }
  CArmy* FindSovietRailwayUnit() const { return FindFirst(CArmy::kSovietRailway); }
  CArmy* FindFirstRailwayUnit() const;
  void RemoveArmy(const CArmy* pArmy) { Remove(pArmy); }  // deletes it when it belongs to this array

  // ---- sums and whole arrays
  void AddAllForces(CLandList& list, CMaterial& ready, CMaterial& used) const;
  void CollectForces(CLandList& list) const;  // these two and the next empty the outputs first
  void CollectForcesAt(const CBase* pBase, CLandList& list) const;
  void CollectMaterialsAt(const CBase* pBase, CMaterial& ready, CMaterial& used) const;
  int GetTotalExceptRearAt(const CBase* pBase) const;
  std::vector<int> GetCountsOf(const CLand* pType, bool bUsed) const;  // one for each army
  void SubtractCountsOf(const CLand* pType, bool bUsed, const std::vector<int>& aCounts);
  void RemoveEmptyEntries();
  void RestoreAll();
  void MarkWorkersUsedAll();
  bool AnyHasMaintenanceTroops() const;
  int SumReadyLightOil() const { return SumReady(kLightOil); }
  int SumReadyHeavyOil() const { return SumReady(kHeavyOil); }
  int SumReadyAmmunition() const { return SumReady(kAmmunition); }

  // ---- on the armies of one base: its material pools
  void ConsumeHeavyOil(int n);
  void ConsumeLightOil(int n);
  void ConsumeAmmunition(int n);
  void ConsumeCementAll(int n);
  int ConsumeAmmunitionAll(int n);  // of the ready stocks; returns what is missing
  void ConsumeAmmunitionFromBoth(int n);
  int GetLightOil() const;
  int GetAmmunition() const;
  void CollectBaseMaterials(CMaterial& ready, CMaterial& used) const;
  void GetFuelAndAmmo(int& nLightOil, double& fAmmunition) const;  // light oil in tenths
  void SubtractUsMainlandLightOil(int n);
  void SubtractUsMainlandAmmunition(int n);
  void ConsumeUsMainlandAmmunition(int n);

 private:
  void CollectMaterials(CMaterial& ready, CMaterial& used) const;
  int IndexOfType(int nType, int nStart = 0) const;
  CArmy* FindDesignatedTo(const CBase* pBase, int nType) const;
  int SumReady(int nMaterial) const;
  // The first army of each type in that order; of the mobile ones all.
  CArmyArray InOrder(std::initializer_list<int> types) const;
};
