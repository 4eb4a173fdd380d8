// Armies: named land forces at a base.
#pragma once

#include <string>

#include "data/forces/land_list.h"
#include "data/world/material.h"
#include "platform/tracked.h"

class CArmyRute;
class CBase;
class CFixLand;

class CArmy : public CTracked {
 public:
  enum EType {
    kMobile,
    kGarrison,
    kReplacement,
    kMarine,
    kUnattached,  // collects what belongs to no army
    kBritishRailway,
    kSovietRailway,
    kUsMainland,
    kTypes
  };

  std::string m_strName;
  int m_nType = kMobile;
  int m_nNationality = kAmerican;
  CLandList m_LandList;
  CMaterial m_Ready;  // 整備済み
  CMaterial m_Used;   // 未整備
  CLink<CBase> m_pBase;
  CLink<CBase> m_pDesignatedBase;
  CLink<CFixLand> m_pFixLand;
  CLink<CArmyRute> m_pRute;
  CLink<CArmy> m_pReplenished;  // the army that a replacement force feeds
  int m_nBattalionType = 0;

  void Serialize(CArchive& ar);
  void FixupLinks(const CArchive& ar);

  bool IsMobileForce() const { return m_nType == kMobile; }
  bool IsGarrisonForce() const { return m_nType == kGarrison; }
  bool IsReplacementForce() const { return m_nType == kReplacement; }
  bool IsMarineForce() const { return m_nType == kMarine; }
  bool IsUnattachedForce() const { return m_nType == kUnattached; }
  bool IsUsMainlandForce() const { return m_nType == kUsMainland; }
  bool IsRailwayUnit() const { return IsBritishRailwayUnit() || IsSovietRailwayUnit(); }
  bool IsBritishRailwayUnit() const { return m_nType == kBritishRailway; }
  bool IsSovietRailwayUnit() const { return m_nType == kSovietRailway; }
  void Clear();  // the units and both stocks
  void TraceEntries(const CTraceList& lines) const;

  // ---- units and materials between armies
  void TransferAllTo(CArmy& army);
  void MoveReadyToUsed();
  void Restore();
  void MarkWorkersUsed() { m_LandList.MarkWorkersUsed(); }
  void AddEstablishment(const CFixLand& table);
  void TakeUnitsByTable(CFixLand& table, CLandList& list);  // lowers the table's block counts: pass a copy
  bool TakeRequiredUnitsFrom(CArmy& army, const CFixLand& table);
  int GetParatroopCount(int nWhich) const { return m_LandList.CountRole(&CLand::m_bParatroops, nWhich); }
  void UnloadCargo(CCarryList& cargo);
  bool UnloadLightOil(CCarryList& cargo);

  // ---- consumption; a need is lowered by what is taken for it
  void TakeAmmunition(int& nNeed) { Take(kAmmunition, nNeed); }
  void TakeLightOil(int& nNeed) { Take(kLightOil, nNeed); }
  void TakeHeavyOil(int& nNeed) { Take(kHeavyOil, nNeed); }
  void TakeCement(int& nNeed) { Take(kCement, nNeed); }
  int ConsumeAmmunition(int n);  // used stock first; returns what is missing
  void SubtractReadyLightOil(int n) { m_Ready.SubtractAmount(kLightOil, n); }
  void SubtractReadyAmmunition(int n) { m_Ready.SubtractAmount(kAmmunition, n); }
  int GetMaterialTotal(int nMaterial) const { return m_Ready.GetAmount(nMaterial) + m_Used.GetAmount(nMaterial); }

  // ---- checks against the establishment table at a turn; an army without a table lacks nothing
  CFixLand GetTableAt(int nTurn) const;
  bool MeetsHalfOfEstablishment(int nTurn) const;
  bool HasHalfOfItsInfantry(int nTurn) const;
  bool HasHalfMaintenanceTroops(int nTurn) const;
  bool HasMaintenanceTroops() const { return m_LandList.FindMaintenanceTroops() >= 0; }

 private:
  void Take(int nMaterial, int& nNeed) { nNeed -= m_Ready.TakeAmount(nMaterial, nNeed); }
};
