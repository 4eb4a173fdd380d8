// Land weapon types: troops, guns, vehicles and rear-service units.
#pragma once

#include <array>
#include <string>

#include "data/forces/development_state.h"
#include "data/forces/nationality.h"
#include "data/forces/type_stock.h"
#include "platform/record_array.h"
#include "platform/tracked.h"

class CChassis;

class CLand : public CTracked, public CDevelopmentStates {
 public:
  enum EKind { kTroops, kGuns, kVehicles, kRear, kKinds };
  enum EForm { kRotating, kFixed, kOtherForm };
  enum ECategory { kTanks, kAntiAir, kOthers, kNoDevelopment };

  std::string m_strCommonName;
  std::string m_strName;
  int m_nKind = 0;
  CLink<CChassis> m_pChassis;
  int m_nNationality = 0;
  int m_nForm = 0;
  bool m_bCustom = false;  // made by the player from another type
  int m_nIron = 0;         // this and the man-hours in tenths of what is shown
  int m_nManHours = 0;
  int m_nHorses = 0;  // used up when one unit is produced
  int m_nAntiArmourFire = 0;
  int m_nAntiUnitFire = 0;
  int m_nStrafingFire = 0;
  int m_nCloseCombat = 0;
  int m_nAntiAirFire = 0;
  int m_nGuardStrength = 0;
  int m_nGunRange = 0;
  int m_nDurability = 0;
  int m_nCrossCountry = 0;
  int m_nBreakdownRate = 0;
  int m_nLightOilUse = 0;  // tenths
  int m_nAirCost = 0;      // load of one unit
  int m_nSeaCost = 0;
  int m_nShipWeapon = 0;  // the ship weapon that it can fight as; 0: none
  bool m_bAmphibious = false;
  bool m_bAntiShip = false;
  bool m_bAntiAir1 = false;  // fires in a base's air defence
  bool m_bInfantry = false;
  bool m_bCavalry = false;
  bool m_bParatroops = false;
  bool m_bMaintenance = false;
  bool m_bEngineers = false;
  bool m_bTruck = false;
  bool m_bWarHorse = false;  // stored as heads, shown and damaged in tens
  bool m_bBulldozer = false;
  bool m_bProducible = false;
  int m_nGraphic = -1;
  int m_nHistory = -1;
  int m_nNeutralClass = 0;
  int m_nCategory = kNoDevelopment;
  int m_nDevelopmentState = 0;
  int m_nDevelopmentOrder = 0;
  int m_nRequiredPoints = 0;  // other nations' types: the turn from which they are produced
  int m_nCurrentPoints = 0;
  bool m_bProductionStopped = false;
  bool m_bDevelopmentShown = false;
  int m_nStock = 0;            // national reserve
  int m_nTurnProduction = 0;   // in the current phase; -1 stays -1
  int m_nTotalProduction = 0;  // over the game

  void Serialize(CArchive& ar);
  void FixupLinks(const CArchive& ar);

  bool IsTroops() const { return m_nKind == kTroops; }
  bool IsGun() const { return m_nKind == kGuns; }
  bool IsVehicle() const { return m_nKind == kVehicles; }
  bool IsRear() const { return m_nKind == kRear; }
  bool IsJapanese() const { return m_nNationality == kJapanese; }
  bool IsAxis() const { return IsJapanese() || m_nNationality == kGerman; }  // types that Japan may come to produce
  bool IsMassProducible() const { return m_nDevelopmentState == kProducible; }
  bool IsWarHorse() const { return m_bWarHorse; }
  bool IsProducible() const { return m_bProducible; }
  bool IsWithoutTraction() const { return (IsGun() || IsVehicle()) && !m_pChassis && m_nHorses == 0; }
  bool IsPlainTroops() const;
  int GetRole() const;  // the first of LandRoles that it has, or -1
  double GetTransportCapacityPerUnit() const { return m_bTruck ? 2.4 : m_bWarHorse ? 0.4 : 0; }

  void AddStock(int n);
  void RemoveStock(int n) { m_nStock -= n; }
  void AddDevelopmentPoints(int n);
  void AddTurnProduction(int n) { CountMade(m_nTurnProduction, n); }
  void AddTotalProduction(int n) { m_nTotalProduction += n; }
};

enum ELandRole {
  kInfantryRole,
  kCavalryRole,
  kParatroopRole,
  kMaintenanceRole,
  kEngineerRole,
  kTruckRole,
  kWarHorseRole,
  kBulldozerRole,
  kLandRoleCount
};

// The eight standard roles, in the order of the establishment tables and the nations' stocks.
inline constexpr std::array<bool CLand::*, kLandRoleCount> LandRoles = {
    &CLand::m_bInfantry,  &CLand::m_bCavalry, &CLand::m_bParatroops, &CLand::m_bMaintenance,
    &CLand::m_bEngineers, &CLand::m_bTruck,   &CLand::m_bWarHorse,   &CLand::m_bBulldozer};

class CLandArray : public CRecordArray<CLand> {
 public:
  // The index of a nation's first type with the role, or -1.
  int FindRole(int nNationality, bool CLand::*pRole) const;
  int FindInfantryType(int nNationality) const { return FindRole(nNationality, &CLand::m_bInfantry); }
  int FindParatroopType(int nNationality) const { return FindRole(nNationality, &CLand::m_bParatroops); }
  int FindMaintenanceTroopType(int nNationality) const { return FindRole(nNationality, &CLand::m_bMaintenance); }
  int FindTruckType(int nNationality) const { return FindRole(nNationality, &CLand::m_bTruck); }
  int FindWarHorseType(int nNationality) const { return FindRole(nNationality, &CLand::m_bWarHorse); }
  CLand* FindPlainTroopsType() const;

  CLandArray GetTypesOnChassis(const CChassis* pChassis) const;
  bool IsChassisUsed(const CChassis* pChassis) const;
  bool IsChassisInProduction(const CChassis* pChassis) const;

  void ClearTurnProduction();

  // Ordered copies; types with equal keys keep the order of the table.
  CLandArray SortByKind() const;
  CLandArray SortByNationality() const;
  CLandArray SortByDevelopmentState() const;  // from the highest state down
};
