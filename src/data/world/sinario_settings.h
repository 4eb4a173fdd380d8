// The player's scenario settings. Most are levels 0, 1 or 2 that stand for a value of the rules.
#pragma once

#include <algorithm>
#include <array>
#include <cstddef>

class CArchive;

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

  int GetPrototypePercent() const;  // aircraft
  int GetLandPrototypePercent() const;
  int GetClassDesignPercent() const;
  int GetRepairRate() const;  // tenths
  int GetHighAltitudeSpeedRate() const;
  int GetLandBattleRounds() const;     // rounds
  int GetRailwayMoveDistance() const;  // bases
  int GetFleetCarrierLimit() const;    // ships
  int GetSecurityRise() const;         // points
  int GetUsIndustryPercent() const;
  int GetCommandPanicPercent() const;
  int GetNavalDayNightPercent() const;
  double GetUBoatRate() const;       // factor
  int GetDepotDamageFactor() const;  // factor
  int GetMoraleDivisor() const;      // land battles
  int GetMoraleLossStep() const;     // naval battles
  int GetStragglerRecoveryCaptured() const;
  int GetStragglerRecovery() const;
  double GetMerchantDamageFactor() const;   // factor
  double GetEscapeDetectionFactor() const;  // factor
  int GetBaseAA1CapPercent() const;
  int GetBaseAA2CapPercent() const;
  int GetFleetAaGunCap() const;
  int GetMachineGunHitCap() const;

  // ---- the same for one side: 0 Japan, 1 the Allies

  int GetGunBaseHitRate(int nSide) const;
  int GetTorpedoBaseHitRate(int nSide) const;  // surface ships
  int GetSubmarineTorpedoBaseRate(int nSide) const;
  int GetTorpedoHitRate(int nSide) const;  // aircraft
  int GetShipToGroundHitRate(int nSide) const;
  int GetGroundToShipHitRate(int nSide) const;
  int GetDepthChargeBaseRate(int nSide) const;
  int GetDiveBombHitRate(int nSide) const;
  int GetGlideBombHitRate(int nSide) const;
  int GetLevelBombHitRate(int nSide) const;
  double GetAA1HighAltitudeFactor(int nSide) const;
  double GetAA1LowAltitudeFactor(int nSide) const;
  double GetAA1NightFactor(int nSide) const;
  double GetAA2DiveFactor(int nSide) const;
  double GetAA2GlideFactor(int nSide) const;
  double GetAA2TorpedoFactor(int nSide) const;

  void WriteSettings(CArchive& ar);
  void ReadSettings(CArchive& ar, int nVersion);  // 1 to 5; what the version lacks keeps its value

  std::array<int, kSettingCount> m_aSettings;

 protected:
  // How many settings the file holds, by version.
  static constexpr int kVersionCounts[] = {
      0, kSetSkipSingleInterception, kSetLargeMapRedisplay, kSetAllAircraftDeveloped, kSetDepotDamage, kSettingCount};

 private:
  // The value that the setting's level stands for.
  template <class T, size_t N>
  T Pick(int nSetting, const T (&values)[N]) const {
    return values[std::clamp(m_aSettings[nSetting], 0, static_cast<int>(N) - 1)];
  }
};
