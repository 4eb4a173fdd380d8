// One ship: what it is, where it is, in which state, and what is aboard. The rules that work on one ship lie in
// ship.cpp (record and names), ship_condition.cpp, ship_cargo.cpp and ship_weapons.cpp.
#pragma once

#include <algorithm>
#include <array>
#include <memory>
#include <string>

#include "data/forces/ship_class.h"
#include "platform/record_array.h"
#include "platform/tracked.h"

class CAirList;
class CBase;
class CBasePoint;
class CCarryList;
class CLandList;
class CSinarioHeader;

enum EShipState {
  kShipPlanned,     // 建造前
  kShipInDock,      // 入渠中
  kShipNotMoved,    // 未移動
  kShipMoved,       // 移動済
  kShipSunk,        // 沈没
  kShipPanamaWait,  // パナマ通行不能待機終了
  kShipStateCount,
  // A ship that the closed canal holds counts down from here to kShipPanamaWait.
  kShipPanamaHeld = 20,
};
extern const char* const ShipStateNames[kShipStateCount];
extern const char* const DamageLevelNames[4];
std::string FormatStructure(int nSteps, int nFull);

// The first ids of numbered names ("海防艦5号"): 1,000 for each series.
inline constexpr int kNumberedNames = 10000;
inline constexpr int kNumbersInSeries = 1000;
inline constexpr int kNumberedNameSeries = 14;

class CShip : public CTracked {
 public:
  static constexpr int kRepairTargets = 2;

  CLink<CClass> m_pClass;
  CLink<CBasePoint> m_pLocation;  // a base, or the force that the ship belongs to
  std::string m_strName;          // used while the name id is negative
  int m_nNameId = -1;             // below 10000 an entry of the list of ship names, from there a numbered name
  int m_nState = kShipNotMoved;
  int m_nSide = 0;
  int m_nUpper = 0;
  int m_nLower = 0;
  int m_nNationality = 0;
  int m_nHeavyOil = 0;  // its own fuel
  int m_nLightOil = 0;  // for its aircraft
  bool m_bUnderConstruction = false;
  std::array<CLink<CShip>, kRepairTargets> m_pRepairTarget;  // what a repair ship works on
  std::unique_ptr<CAirList> m_pAirList;                      // present when the class carries aircraft
  std::unique_ptr<CCarryList> m_pCargoList;                  // present when the class carries cargo
  int m_nMidgetSubmarines = 0;
  std::array<int, CClass::kWeaponSlots> m_aSalvos{};

  CShip();
  ~CShip();
  CShip(const CShip&) = delete;
  CShip& operator=(const CShip&) = delete;

  void Serialize(CArchive& ar);
  void FixupLinks(CArchive& ar);
  void Clear();  // the name, the snapshot and the saved aircraft stay
  void Copy(const CShip& other);

  // ---- undo for dialogs: the first snapshot counts until it is restored or dropped
  void SaveSnapshot();
  void RestoreSnapshot();
  void DropSnapshot() { m_pSnapshot.reset(); }
  bool HasSnapshot() const { return m_pSnapshot != nullptr; }
  void CopyMidgetSubmarinesToSnapshot();
  void BackupAirList();
  void RestoreAirList();
  void DiscardAirListBackup();
  bool HasAirListBackup() const { return m_pSavedAirList != nullptr; }

  void ResetAirList();  // empty, made when missing
  void EnsureAirList();
  void DeleteAirList();
  void ResetCargoList();
  void EnsureCargoList();
  void DeleteCargoList();

  // ---- state, side, names
  void SetMoved() { m_nState = kShipMoved; }
  bool IsMoved() const { return m_nState == kShipMoved; }
  bool IsNotMoved() const { return m_nState == kShipNotMoved; }
  bool IsInDock() const { return m_nState == kShipInDock; }
  const char* GetStateName() const { return ShipStateNames[std::min<int>(m_nState, kShipPanamaWait)]; }
  bool IsJapanese() const { return m_nSide == 0; }
  bool IsAllied() const { return m_nSide == 1; }
  // The base where the ship lies, directly or in a force in port there; null at sea.
  CBase* GetBase() const;
  bool LiesAtBase(const CBase& base) const { return GetBase() == &base; }

  std::string GetName() const;
  std::string GetFullName() const;          // with the type, or class and type, as the class asks
  std::string GetTypePrefixedName() const;  // the type immediately before the name
  std::string GetTypeAndName() const;       // the same, but 海防艦 names alone
  bool HasListName(int nNameId) const;
  void MarkNameInUse() const;

  // ---- condition: brackets of 0, 25, 50, 75 and 100 percent
  int GetUpperCondition() const;
  int GetLowerCondition() const;
  bool IsFullCondition() const { return GetUpperCondition() == 100 && GetLowerCondition() == 100; }
  int GetDamageLevel() const;  // 0 ----, 1 小破, 2 中破, 3 大破
  int GetSurfaceSpeed() const;
  int GetSurfaceMove() const;
  int GetSubmergedSpeed() const;
  int GetSubmergedMove() const;
  int GetRange() const { return m_pClass->GetRangeWith(m_nHeavyOil); }      // km
  int GetMovesLeft() const { return m_pClass->GetMovesWith(m_nHeavyOil); }  // as far as the fuel lasts
  bool ConsumeFuelForMove();                                                // false: out of fuel
  bool IsOperational() const { return m_nUpper >= m_pClass->m_nUpper / 2; }
  bool IsUndamaged() const { return m_nUpper == m_pClass->m_nUpper && IsLowerFull(); }
  bool IsLowerFull() const { return m_nLower == m_pClass->GetMaxLowerStructure(); }
  bool IsLowerStructureCritical() const { return GetLowerCondition() == 0; }  // the ship sinks
  bool IsSinking() const;
  bool IsActiveMinesweeper() const { return m_pClass->m_nType == kMinesweeper && IsOperational(); }
  int GetSteps() const { return m_nUpper + m_nLower; }
  int GetMissingSteps() const { return m_pClass->GetMaxSteps() - GetSteps(); }

  int Build(int nSteps);                  // returns what did not fit
  void Repair(int nWork);                 // in steps of the lower structure
  static constexpr int kWorkOfUpper = 3;  // what a repaired step of the upper structure takes
  void DamageUpperFirst(int n);
  void DamageLowerFirst(int n);
  void RestoreStructure();
  // Returns the work that the refit costs.
  int ChangeClass(CClass& shipClass, int nRefitKind);

  // ---- supply
  int GetAmmunitionNeeded() const;
  double GetAmmunitionAboard() const;
  void RefillAmmunition();
  void ClearAmmunition() { m_aSalvos = {}; }
  void UseSalvo(int nSlot) { --m_aSalvos[nSlot]; }
  int FindUnfilledSlot() const;  // -1 when every slot is full
  bool IsFullySupplied() const;
  bool IsFullOil() const { return IsFullHeavyOil() && m_nLightOil == m_pClass->m_nLightOil; }
  bool IsFullHeavyOil() const { return m_nHeavyOil == m_pClass->m_nHeavyOil; }
  bool IsReady() const { return IsNotMoved() && IsFullOil(); }
  void AddHeavyOil(int n) { m_nHeavyOil += n; }
  void ApplySupply(const CCarryList& supply);
  void TakeSupply(const CCarryList& supply);
  void AddMidgetSubmarines(int n) { m_nMidgetSubmarines += n; }
  void RemoveMidgetSubmarines(int n) { m_nMidgetSubmarines -= n; }
  void InitFromClass();  // everything full, the lists empty
  void FillFromClass();  // the same, but the lists keep their contents
  void ResupplyFully();

  // ---- cargo
  void AddCargo(const CCarryList& cargo);
  void RemoveCargo(const CCarryList& cargo);
  int GetCargoHeavyOil() const;
  void SubtractCargoHeavyOil(int n);
  int GetFreeCargoSpace() const;
  bool HasFreeCargoSpace() const { return GetFreeCargoSpace() > 0; }
  void FillHeavyOilCargo();
  void LoadLandUnitsFrom(const CLandList& lands);  // the rest of the hold takes ammunition
  // As many as there is room for, of those that are ready or of both. They leave the list; returns who is aboard now.
  CLandList LoadLandUnits(CLandList& units, int nWhich);
  bool HasStandardLandingLoad() const;

  // ---- aircraft
  void AddAircraft(const CAirList& airs);
  void RemoveAircraft(const CAirList& airs);
  bool HasAirfieldFor(const CAir& air) const { return m_pClass->HasAirfieldFor(air); }
  bool CanCarryAircraft() const { return m_pClass->m_nAircraft != 0 && m_nUpper != 0; }
  bool CanOperateAircraft() const { return m_pClass->m_nAircraft != 0 && IsOperational(); }
  int GetAircraftAboard() const;  // ready and used
  int CountSpecialSeaplanes() const;
  void TakeSpecialSeaplanes(int& nCount);  // the count falls by what was taken

  // ---- weapons in action
  int GetEffectiveWeaponCount(int nSlot) const {
    return m_pClass->m_aWeapons[nSlot].m_nCount * GetUpperCondition() / 100;
  }
  int GetMinesOfSalvo() const {  // of a minelayer
    constexpr int kMinesEach = 10;
    return kMinesEach * GetEffectiveWeaponCount(m_pClass->FindMineLayerSlot());
  }
  bool IsInAction(int nSlot) const { return m_aSalvos[nSlot] != 0 && GetEffectiveWeaponCount(nSlot) > 0; }
  int GetAntiAircraftFire() const;
  int CountBowTorpedoTubes() const;
  std::string FormatWeaponLine(int nSlot) const;

 private:
  void FitLists(bool bEmpty);  // as the class carries aircraft and cargo
  template <class Value>
  int SumSlots(Value value) const;  // over the slots with a weapon
  double SumAmmunition(const std::array<int, CClass::kWeaponSlots>& salvos) const;

  std::unique_ptr<CShip> m_pSnapshot;
  std::unique_ptr<CAirList> m_pSavedAirList;
};

// What docks and repair ships do on a ship in a turn, for CShip::Repair.
int GetRepairWork(const CSinarioHeader& header, const CClass& type);
