// Ship classes: the design that every ship refers to.
#pragma once

#include <array>
#include <string>

#include "data/forces/body.h"
#include "data/forces/nationality.h"
#include "data/refusal.h"
#include "platform/record_array.h"
#include "platform/tracked.h"

// Between two steps that count against a ship's move, each of which burns its class's fuel use.
inline constexpr int kKmPerStep = 406;
// Division by 3 rounded up: a rating of 9 gives 11 / 3 = 3 steps, a rating of 10 gives 12 / 3 = 4.
constexpr int GetStepsInTurn(int nMoveRating) { return (nMoveRating + 2) / 3; }

class CAir;
struct CNavalWeapon;

// The numbers are stored with a class, index ShipTypeTable and are compared as ranges elsewhere,
// so a type can't be moved or inserted without changing all of that.
enum EShipType {
  kArmouredCarrier = 0,
  kFleetCarrier = 1,
  kLightCarrier = 2,
  kEscortCarrier = 3,
  kBattleship = 4,
  kBattlecruiser = 5,
  kAviationBattleship = 6,
  kHeavyCruiser = 7,
  kLightCruiser = 8,
  kAviationCruiser = 9,
  kTrainingCruiser = 10,
  kCoastalCruiser = 11,
  kLargeTransport = 12,
  kAircraftTransport = 13,
  kSeaplaneTender = 14,
  kFlyingBoatTender = 15,
  kSubmarineTender = 16,
  kRepairShip = 17,
  kLargeMinelayer = 18,
  kDestroyer = 19,
  kEscortDestroyer = 20,
  kEscortShip = 21,
  kTorpedoBoat = 22,
  kDispatchVessel = 23,
  kSmallTransport = 24,
  kSmallMinelayer = 25,
  kMinesweeper = 26,
  kSubmarine = 27,
  kAircraftSubmarine = 28,
  kTransportSubmarine = 29,
  kMidgetSubmarine = 30,
  kTanker = 31,
  kTransport = 32,
  kAuxiliaryCarrier = 33,
  kAuxiliaryCruiser = 34,
  kAuxiliaryGunboat = 35,
  kAuxiliarySeaplaneTender = 36,
  kAuxiliarySubmarineTender = 37,
  kShipTypeCount = 38,
};

// A type gets its group from ShipTypeTable. ShipGroupNames follows this order.
enum EShipGroup {
  kGroupCarrier,
  kGroupBattleship,
  kGroupCruiser,
  kGroupLargeTransport,
  kGroupTender,
  kGroupSubmarineTender,
  kGroupRepairShip,
  kGroupLargeMinelayer,
  kGroupSmallWarship,
  kGroupSubmarine,
  kGroupMerchant,
  kShipGroupCount,
};

// Derived from the group by CClass::GetShipCategory. Small warships, submarines and merchants have
// their own; the other groups share kCategoryMajor.
enum EShipCategory { kCategoryMajor, kCategorySmall, kCategorySubmarine, kCategoryMerchant };

struct CShipTypeInfo {
  const char* pszName;
  const char* pszShortName;
  int nGroup;
};
extern const CShipTypeInfo ShipTypeTable[kShipTypeCount];
extern const char* const NationalityNames[kNationalityCount];
extern const char* const ClassStateNames[6];
extern const char* const ClassCategoryNames[4];
extern const char* const RefitKindNames[3];

// Stored as a number and used as an index into ClassStateNames, so the order is fixed.
enum EClassState {
  kClassUndeveloped,
  kClassInDevelopment,
  kClassBasicDesign,
  kClassBuildable,
  kClassStopped,
  kClassUnplanned,
};

// One design, shared by its ships through their class pointer. A ship holds its current structure,
// fuel and load; this holds the full values they are measured against. Structure has two parts:
// the upper one is a field here, the lower one comes from the hull record.
class CClass : public CTracked {
 public:
  static constexpr int kWeaponSlots = 5;
  static constexpr int kRefits = 6;
  static constexpr int kNoDevelopment = 3;

  struct CWeaponSlot {
    int m_nWeapon = 0;  // kind in the naval weapon table, 0 = empty
    int m_nCount = 0;   // 門
    int m_nSalvos = 0;  // 回

    void Serialize(CArchive& ar);
  };
  struct CRefit {
    int m_nKind = 0;  // 0 大改装, 1 中改装, 2 小改装
    // Null in an unused slot; FindRefitSlot passes over those.
    CLink<CClass> m_pClass;

    void Serialize(CArchive& ar);
  };

  std::string m_strName;
  int m_nType = 0;
  int m_nNationality = 0;
  int m_nAirfield = 0;   // 飛行場能力
  int m_nBuildSize = 0;  // steps that a dock builds in a turn
  bool m_bConcrete = false;
  bool m_bShortName = false;
  bool m_bCustomWeapon = false;
  int m_nUpper = 0;  // full upper structure
  // May be null; the lower structure then counts as 0 and the class has no sisters.
  CLink<CBody> m_pBody;
  int m_nSideArmour = 0;
  int m_nDeckArmour = 0;
  int m_nDivingDepth = 0;
  int m_nNoise = 0;
  int m_nSurfaceSpeed = 0;
  int m_nSubmergedSpeed = 0;
  // Burnt per move of kKmPerStep; 0 makes the range 0.
  int m_nFuelUse = 0;
  int m_nHeavyOil = 0;
  int m_nLightOil = 0;
  // At 0, CShip::FitLists deletes a ship's air list; m_nCargo decides the same for the cargo list.
  int m_nAircraft = 0;  // capacity
  bool m_bCarrierAircraft = false;
  bool m_bShipSeaplanes = false;
  bool m_bSubmarineAircraft = false;
  bool m_bLandAircraft = false;  // land aircraft and guided missiles
  int m_nMidgetSubmarines = 0;
  int m_nCargo = 0;  // capacity
  bool m_bCargo = false;
  bool m_bFuelCargo = false;
  bool m_bLanding = false;
  bool m_bUnloadAfterMove = false;
  int m_nGraphic = -1;
  int m_nSmallPicture = -1;
  int m_nSubmergedPicture = -1;
  int m_n3DPicture = -1;
  int m_nHistoryText = -1;
  std::array<CWeaponSlot, kWeaponSlots> m_aWeapons;
  std::array<CRefit, kRefits> m_aRefits;
  int m_nCategory = kNoDevelopment;  // of development: ClassCategoryNames
  int m_nOrder = -1;                 // place in the category's queue
  // AddDevelopmentPoints stops it at m_nRequiredPoints, so surplus points are lost.
  int m_nPoints = 0;
  int m_nRequiredPoints = 0;
  int m_nState = kClassBuildable;
  bool m_bExcluded = false;  // the player left it out of the building screen
  int m_nBaseNameId = 0;     // 0: names of their own, else the first id of a numbered series

  void Serialize(CArchive& ar);
  void FixupLinks(const CArchive& ar);

  // Indexes without a check and relies on the range test that Serialize makes on load.
  int GetTypeGroup() const { return ShipTypeTable[m_nType].nGroup; }
  int GetShipCategory() const;
  const char* GetTypeName() const { return ShipTypeTable[m_nType].pszName; }
  int GetMaxLowerStructure() const { return m_pBody ? m_pBody->m_nSize : 0; }
  // The full strength of a ship, which damage levels and building time are worked out from.
  int GetMaxSteps() const { return m_nUpper + GetMaxLowerStructure(); }
  int GetBuildTurns() const;  // 0: it can't be built
  bool IsCarrierType() const;
  bool IsRepairShip() const { return m_nType == kRepairShip; }

  // Per weapon slot; -1 for an empty one.
  int GetWeaponAAKind(int nSlot) const;
  int GetWeaponRange(int nSlot) const;
  int GetWeaponFirepower(int nSlot) const;
  int GetWeaponAAFirepower(int nSlot) const;
  double GetWeaponAmmoPerSalvo(int nSlot) const;
  bool GetWeaponGunFlag(int nSlot) const;
  bool IsBowTorpedoTube(int nSlot) const;
  static bool IsTorpedoWeapon(int nWeapon);

  int FindWeaponSlot(int nWeapon) const;  // -1 when no slot holds it, like the three below
  int FindMineLayerSlot() const;
  int FindDepthChargeSlot() const;
  int FindMachineGunSlot() const;
  // Also -1 when no slot holds a mine layer.
  int GetMineLayingSalvos() const;
  bool HasDuplicateWeapons() const;
  std::string GetArmamentText(int nSlot) const;

  static int SpeedToMoveRating(int nSpeed);
  int GetSurfaceMoveRating() const { return SpeedToMoveRating(m_nSurfaceSpeed); }
  int GetUnderwaterMoveRating() const { return SpeedToMoveRating(m_nSubmergedSpeed); }
  int GetRange() const { return GetRangeWith(m_nHeavyOil); }  // km
  int GetRangeWith(int nHeavyOil) const { return GetMovesWith(nHeavyOil) * kKmPerStep; }
  // Counts whole moves: 100 oil at a use of 15 gives 6, and GetRangeWith makes 6 * 406 = 2436 km
  // of them. The test keeps a fuel use of 0 out of the division.
  int GetMovesWith(int nHeavyOil) const { return m_nFuelUse ? nHeavyOil / m_nFuelUse : 0; }

  CRefusal CheckAircraftBasing(const CAir& air) const;
  bool HasAirfieldFor(const CAir& air) const;

  void AddDevelopmentPoints(int n);
  // -1 when no slot leads to pClass, and for a null pClass.
  int FindRefitSlot(const CClass* pClass) const;

 private:
  // Defined in the source file, which suffices because its callers are there; CNavalWeapon is
  // merely declared in this header.
  template <class T>
  T GetWeaponValue(int nSlot, T CNavalWeapon::*pValue) const;
};

class CClassArray : public CRecordArray<CClass> {
 public:
  CClassArray GetSisterClasses(const CClass& shipClass) const;
};
