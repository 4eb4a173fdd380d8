// The player's scenario settings. Most are levels 0, 1 or 2 that stand for a value of the rules.
#pragma once

#include <algorithm>
#include <array>
#include <cstddef>

// In the order of the settings file. A pair is Japan's setting, then that of the Allies.
enum ESetting {
  kSetAirPrototype,
  kSetLandPrototype,
  kSetShipDesign,
  kSetShipScrapping,  // 0 at once, 1 one after the other
  kSetShipWorkScale,
  kSetHighAltitudeSpeed,
  kSetUnused,
  kSetGunHit,                                        // pair
  kSetTorpedoHit = kSetGunHit + 2,                   // pair; of surface ships
  kSetShipToShoreHit = kSetTorpedoHit + 2,           // pair
  kSetShoreToShipHit = kSetShipToShoreHit + 2,       // pair
  kSetSubmarineTorpedoHit = kSetShoreToShipHit + 2,  // pair
  kSetBaseAA1Cap = kSetSubmarineTorpedoHit + 2,
  kSetFleetAA1Cap,
  kSetBaseAA2Cap,
  kSetFleetAA2Cap,
  kSetDiveBombHit,                                 // pair
  kSetGlideBombHit = kSetDiveBombHit + 2,          // pair
  kSetLevelBombHit = kSetGlideBombHit + 2,         // pair
  kSetAerialTorpedoHit = kSetLevelBombHit + 2,     // pair
  kSetAA1HighAltitude = kSetAerialTorpedoHit + 2,  // pair
  kSetAA1LowAltitude = kSetAA1HighAltitude + 2,    // pair
  kSetAA1Night = kSetAA1LowAltitude + 2,           // pair
  kSetAA2Dive = kSetAA1Night + 2,                  // pair
  kSetAA2Glide = kSetAA2Dive + 2,                  // pair
  kSetAA2Torpedo = kSetAA2Glide + 2,               // pair
  kSetMerchantDamage = kSetAA2Torpedo + 2,
  kSetEnemyFleetNames,  // 1 shown
  kSetSettleOnBottom,
  kSetSubmarineEvasion,
  kSetAntiSubmarineHit,  // pair
  kSetEngineerAutoRelease = kSetAntiSubmarineHit + 2,
  kSetLandBattleRounds,
  kSetVariableBaseMorale,
  kSetStragglersOnSuccess,
  kSetStragglersOnFailure,
  kSetRailwayDistance,
  kSetAlliedAirDevelopment,
  kSetAlliedLandDevelopment,
  kSetAlliedShipBuilding,
  kSetLandMoraleLoss,
  kSetUBoatCount,
  kSetAircraftAttrition,
  kSetNavalMoraleLoss,
  kSetFleetCarrierLimit,
  kSetUsIndustry,  // 0 to 4
  kSetCommandPanic,
  kSetNavalDayNight,
  kSetFleetAutoDisband,
  kSetAllWeaponsDeveloped,
  kSetAllEnginesDeveloped,
  kSetSmallNationNavy,
  kSetSecurityRise,
  kSetSkipSingleInterception,  // from here on brought by later versions of the file
  kSetLargeMapRedisplay,
  kSetMissingUnitWarning,
  kSetAllAircraftDeveloped,
  kSetAllLandWeaponsDeveloped,
  kSetAllShipTypesDeveloped,
  kSetDepotDamage,
  kSettingCount
};

class CSinarioSettings {
 public:
  CSinarioSettings();

  bool IsOn(ESetting setting) const { return m_aSettings[setting] != 0; }

  // ---- what the levels stand for: percent unless said otherwise

  int GetPrototypePercent() const { return Pick(kSetAirPrototype, {60, 70, 80}); }  // aircraft
  int GetLandPrototypePercent() const { return Pick(kSetLandPrototype, {60, 70, 80}); }
  int GetClassDesignPercent() const { return Pick(kSetShipDesign, {60, 70, 80}); }
  int GetRepairRate() const { return Pick(kSetShipWorkScale, {5, 10, 20}); }  // tenths
  int GetHighAltitudeSpeedRate() const { return Pick(kSetHighAltitudeSpeed, {60, 70, 80}); }
  int GetLandBattleRounds() const { return Pick(kSetLandBattleRounds, {4, 5, 6}); }     // rounds
  int GetRailwayMoveDistance() const { return Pick(kSetRailwayDistance, {4, 5, 6}); }   // bases
  int GetFleetCarrierLimit() const { return Pick(kSetFleetCarrierLimit, {6, 8, 10}); }  // ships
  int GetSecurityRise() const { return Pick(kSetSecurityRise, {1, 2, 3}); }             // points
  int GetUsIndustryPercent() const { return Pick(kSetUsIndustry, {60, 80, 100, 120, 140}); }
  int GetCommandPanicPercent() const { return Pick(kSetCommandPanic, {20, 30, 40}); }
  int GetNavalDayNightPercent() const { return Pick(kSetNavalDayNight, {60, 70, 80}); }
  // How long the Allies wait for new types or ships: kSetAlliedAirDevelopment and the two after it, in tenths.
  int GetAlliedWait(ESetting setting) const { return Pick(setting, {12, 10, 8}); }
  double GetUBoatRate() const { return Pick(kSetUBoatCount, {1.0, 1.5, 2.0}); }    // factor
  int GetDepotDamageFactor() const { return Pick(kSetDepotDamage, {1, 4, 10}); }   // factor
  int GetMoraleDivisor() const { return Pick(kSetLandMoraleLoss, {5, 7, 10}); }    // land battles
  int GetMoraleLossStep() const { return Pick(kSetNavalMoraleLoss, {6, 9, 12}); }  // naval battles
  int GetStragglerRecoveryCaptured() const { return Pick(kSetStragglersOnSuccess, {100, 66, 50}); }
  int GetStragglerRecovery() const { return Pick(kSetStragglersOnFailure, {50, 33, 0}); }
  double GetMerchantDamageFactor() const { return Pick(kSetMerchantDamage, {1.5, 2.0, 3.0}); }     // factor
  double GetEscapeDetectionFactor() const { return Pick(kSetSubmarineEvasion, {0.2, 0.3, 0.4}); }  // factor
  int GetBaseAA1CapPercent() const { return Pick(kSetBaseAA1Cap, {60, 70, 80}); }
  int GetBaseAA2CapPercent() const { return Pick(kSetBaseAA2Cap, {40, 50, 60}); }
  int GetFleetAaGunCap() const { return Pick(kSetFleetAA1Cap, {60, 70, 80}); }
  int GetMachineGunHitCap() const { return Pick(kSetFleetAA2Cap, {40, 50, 60}); }

  // ---- the same for one side: 0 Japan, 1 the Allies

  int GetGunBaseHitRate(int nSide) const { return Pick(kSetGunHit + nSide, {40, 50, 60}); }
  int GetTorpedoBaseHitRate(int nSide) const { return Pick(kSetTorpedoHit + nSide, {6, 8, 10}); }  // surface ships
  int GetSubmarineTorpedoBaseRate(int nSide) const { return Pick(kSetSubmarineTorpedoHit + nSide, {6, 8, 10}); }
  int GetTorpedoHitRate(int nSide) const { return Pick(kSetAerialTorpedoHit + nSide, {15, 20, 25}); }  // aircraft
  int GetShipToGroundHitRate(int nSide) const { return Pick(kSetShipToShoreHit + nSide, {40, 50, 60}); }
  int GetGroundToShipHitRate(int nSide) const { return Pick(kSetShoreToShipHit + nSide, {40, 50, 60}); }
  int GetDepthChargeBaseRate(int nSide) const { return Pick(kSetAntiSubmarineHit + nSide, {15, 20, 25}); }
  int GetDiveBombHitRate(int nSide) const { return Pick(kSetDiveBombHit + nSide, {30, 40, 50}); }
  int GetGlideBombHitRate(int nSide) const { return Pick(kSetGlideBombHit + nSide, {15, 20, 25}); }
  int GetLevelBombHitRate(int nSide) const { return Pick(kSetLevelBombHit + nSide, {3, 4, 5}); }
  double GetAA1HighAltitudeFactor(int nSide) const { return Pick(kSetAA1HighAltitude + nSide, {0.6, 0.7, 0.8}); }
  double GetAA1LowAltitudeFactor(int nSide) const { return Pick(kSetAA1LowAltitude + nSide, {0.8, 1.0, 1.2}); }
  double GetAA1NightFactor(int nSide) const { return Pick(kSetAA1Night + nSide, {0.6, 0.7, 0.8}); }
  double GetAA2DiveFactor(int nSide) const { return Pick(kSetAA2Dive + nSide, {0.5, 0.6, 0.7}); }
  double GetAA2GlideFactor(int nSide) const { return Pick(kSetAA2Glide + nSide, {0.8, 1.0, 1.2}); }
  double GetAA2TorpedoFactor(int nSide) const { return Pick(kSetAA2Torpedo + nSide, {1.0, 1.2, 1.4}); }

  std::array<int, kSettingCount> m_aSettings;

 private:
  // The value that the setting's level stands for.
  template <class T, size_t N>
  T Pick(int nSetting, const T (&values)[N]) const {
    return values[std::clamp(m_aSettings[nSetting], 0, static_cast<int>(N) - 1)];
  }
};
