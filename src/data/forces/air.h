// Aircraft types.
#pragma once

#include <algorithm>
#include <array>
#include <string>

#include "data/forces/development_state.h"
#include "data/forces/type_stock.h"
#include "platform/record_array.h"
#include "platform/tracked.h"

class CAir;
class CEngine;

// How a type is fitted for one kind of mission.
struct CAirEquipment {
  enum ELoad { kNoLoad, kSmallBomb, kMediumBomb, kLargeBomb, kTorpedo, kGuidedWeapon, kLoads };

  int m_nRange = 0;  // km; 0: no such fit
  bool m_bAirCombat = false;
  int m_nLoadKind = kNoLoad;
  int m_nLoadCount = 0;
  CLink<CAir> m_pGuidedWeapon;

  std::string GetLoadName() const;  // of a guided weapon its own
  bool CarriesBombs() const { return m_nLoadKind >= kSmallBomb && m_nLoadKind <= kLargeBomb; }
};

class CAir : public CTracked, public CDevelopmentStates {
 public:
  enum ENationality {
    kJapaneseNavy,
    kJapaneseArmy,
    kUsa,
    kBritain,
    kSovietUnion,
    kNetherlands,
    kChina,
    kThailand,
    kAustralia,
    kFrance,
    kGermany,
    kItaly
  };
  enum EBasing { kCarrierBased, kLandBased, kFloatPlane, kShipFloatPlane, kSubmarineBorne, kMissile, kBasings };
  enum ERole { kFighter, kBomber, kReconnaissance, kTransport, kAntiShipMissile, kAntiAirMissile, kRoles };
  enum EBombing { kLevel, kGlide, kDive };
  enum ESlot { kTransferSlot, kInterceptSlot, kReconSlot, kBombSlot1, kBombSlot2, kBombSlot3, kAirborneSlot, kSlots };
  // Ways to attack: the first three are the bombing types.
  enum EAttackClass { kNoAttack = -1, kTorpedoAttack = 3, kGuidedAttack = 4 };

  std::string m_strName;
  std::string m_strCommonName;
  int m_nNationality = 0;
  int m_nBasing = 0;
  int m_nStrategicLevel = 0;
  int m_nSpeed = 0;
  int m_nTurning = 0;
  int m_nDefence = 0;
  bool m_bCustom = false;     // a copy made in the data editor
  bool m_bBaseModel = false;  // otherwise a variant of its parent type
  std::string m_strSeries;
  CLink<CAir> m_pParent;
  int m_nMaker = 0;
  int m_nRole = 0;
  int m_nEngines = 0;
  CLink<CEngine> m_pEngine;
  int m_nIron = 0;  // this and the next four in tenths of what is shown
  int m_nAluminium = 0;
  int m_nManHours = 0;
  int m_nAmmunition = 0;
  int m_nLightOilUse = 0;
  int m_nMaintenancePoints = 0;
  int m_nFailureRate = 0;  // percent
  int m_nTransportCapacity = 0;
  int m_nDevelopmentLine = 0;
  int m_nDevelopmentState = 0;
  int m_nDevelopmentOrder = 0;
  int m_nRequiredPoints = 0;  // other nations' types: the turn from which they are produced
  int m_nCurrentPoints = 0;
  int m_nObsoleteTurn = 8401;  // January 2000: never
  bool m_bProductionStopped = false;
  bool m_bDevelopmentShown = false;
  int m_nFixedAirFire = 0;
  int m_nFixedStrafing = 0;
  int m_nTurningAirFire = 0;
  int m_nLaunchLevel = 0;
  int m_nBombingType = 0;
  bool m_bHighAltitude = false;
  bool m_bNight = false;
  bool m_bDoubleAntiSubRange = false;
  int m_nGuidedAccuracy = 0;
  int m_nGuidedPower = 0;
  std::array<CAirEquipment, kSlots> m_aSlots;
  bool m_bPby = false;  // marks of the types that the computer player looks for
  bool m_bSunderland = false;
  bool m_bPb2y = false;
  bool m_bLincoln = false;
  int m_nGraphic = -1;
  int m_nSmallGraphic = -1;
  int m_nHistory = -1;
  int m_nStock = 0;            // national reserve
  int m_nTurnProduction = 0;   // in the current phase; -1 stays -1
  int m_nTotalProduction = 0;  // over the game

  void Serialize(CArchive& ar);
  void FixupLinks(const CArchive& ar);

  bool IsFighter() const { return m_nRole == kFighter; }
  bool IsBomber() const { return m_nRole == kBomber; }
  bool IsReconnaissance() const { return m_nRole == kReconnaissance; }
  bool IsTransport() const { return m_nRole == kTransport; }
  bool IsAntiShipMissile() const { return m_nRole == kAntiShipMissile; }
  bool IsGuidedMissile() const { return m_nRole == kAntiShipMissile || m_nRole == kAntiAirMissile; }
  bool IsSingleSeatFighter() const { return IsFighter() && GetReconRange() == 0; }  // with a second one it can scout
  bool IsSeaplane() const { return m_nBasing >= kFloatPlane && m_nBasing <= kSubmarineBorne; }
  bool IsJapanese() const { return m_nNationality == kJapaneseNavy || m_nNationality == kJapaneseArmy; }
  bool IsDeveloped() const;
  bool IsEngineAvailable() const;  // some types need none
  const std::string& GetSeriesName() const { return m_pParent ? m_pParent->m_strSeries : m_strSeries; }
  // On a ship's deck: large aircraft can only be transported there.
  int GetPlacesAboard() const { return m_nBasing == kLandBased && m_nEngines > 1 ? 4 : 1; }
  bool IsLandLevelBomber() const { return IsBomber() && m_nBasing == kLandBased && m_nBombingType == kLevel; }

  bool HasInterceptEquipment() const { return m_aSlots[kInterceptSlot].m_nRange != 0; }
  int GetReconRange() const { return m_aSlots[kReconSlot].m_nRange; }
  bool HasLoad(int nLoadKind) const;
  bool HasTorpedoLoad() const { return HasLoad(CAirEquipment::kTorpedo); }
  CAir* GetGuidedWeaponType() const;

  void AddDevelopmentPoints(int n) { m_nCurrentPoints += n; }
  void AddStock(int n) { m_nStock = std::min(m_nStock + n, kMostInStock); }
  void RemoveStock(int n) { m_nStock -= n; }
  void AddTurnProduction(int n) { CountMade(m_nTurnProduction, n); }
  void AddTotalProduction(int n) { m_nTotalProduction += n; }

  int GetEffectiveFailureRate() const;
  double GetWeightedLoad(int nSlot) const;
  // -1 without a load, else one of EBombing or EAttackClass. High and night attacks with bombs are level ones.
  int GetAttackClass(int nSlot, bool bHighAltitude, bool bNight) const;
};
