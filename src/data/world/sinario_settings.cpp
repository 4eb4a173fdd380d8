#include "data/world/sinario_settings.h"

#include "platform/archive.h"

CSinarioSettings::CSinarioSettings() {
  m_aSettings.fill(1);
  m_aSettings[kSetShipToShoreHit] = m_aSettings[kSetShipToShoreHit + 1] = 2;
  m_aSettings[kSetUsIndustry] = 2;
  for (ESetting setting : {kSetShipScrapping,
                           kSetHighAltitudeSpeed,
                           kSetUnused,
                           kSetSettleOnBottom,
                           kSetEngineerAutoRelease,
                           kSetVariableBaseMorale,
                           kSetLandMoraleLoss,
                           kSetUBoatCount,
                           kSetAircraftAttrition,
                           kSetFleetCarrierLimit,
                           kSetNavalDayNight,
                           kSetFleetAutoDisband,
                           kSetAllWeaponsDeveloped,
                           kSetAllEnginesDeveloped,
                           kSetSmallNationNavy,
                           kSetSecurityRise,
                           kSetSkipSingleInterception,
                           kSetLargeMapRedisplay,
                           kSetMissingUnitWarning,
                           kSetAllAircraftDeveloped,
                           kSetAllLandWeaponsDeveloped,
                           kSetAllShipTypesDeveloped,
                           kSetDepotDamage})
    m_aSettings[setting] = 0;
}

int CSinarioSettings::GetPrototypePercent() const { return Pick(kSetAirPrototype, {60, 70, 80}); }
int CSinarioSettings::GetLandPrototypePercent() const { return Pick(kSetLandPrototype, {60, 70, 80}); }
int CSinarioSettings::GetClassDesignPercent() const { return Pick(kSetShipDesign, {60, 70, 80}); }
int CSinarioSettings::GetRepairRate() const { return Pick(kSetShipWorkScale, {5, 10, 20}); }
int CSinarioSettings::GetHighAltitudeSpeedRate() const { return Pick(kSetHighAltitudeSpeed, {60, 70, 80}); }
int CSinarioSettings::GetLandBattleRounds() const { return Pick(kSetLandBattleRounds, {4, 5, 6}); }
int CSinarioSettings::GetRailwayMoveDistance() const { return Pick(kSetRailwayDistance, {4, 5, 6}); }
int CSinarioSettings::GetFleetCarrierLimit() const { return Pick(kSetFleetCarrierLimit, {6, 8, 10}); }
int CSinarioSettings::GetSecurityRise() const { return Pick(kSetSecurityRise, {1, 2, 3}); }
int CSinarioSettings::GetUsIndustryPercent() const { return Pick(kSetUsIndustry, {60, 80, 100, 120, 140}); }
int CSinarioSettings::GetCommandPanicPercent() const { return Pick(kSetCommandPanic, {20, 30, 40}); }
int CSinarioSettings::GetNavalDayNightPercent() const { return Pick(kSetNavalDayNight, {60, 70, 80}); }
double CSinarioSettings::GetUBoatRate() const { return Pick(kSetUBoatCount, {1.0, 1.5, 2.0}); }
int CSinarioSettings::GetDepotDamageFactor() const { return Pick(kSetDepotDamage, {1, 4, 10}); }
int CSinarioSettings::GetMoraleDivisor() const { return Pick(kSetLandMoraleLoss, {5, 7, 10}); }
int CSinarioSettings::GetMoraleLossStep() const { return Pick(kSetNavalMoraleLoss, {6, 9, 12}); }
int CSinarioSettings::GetStragglerRecoveryCaptured() const { return Pick(kSetStragglersOnSuccess, {100, 66, 50}); }
int CSinarioSettings::GetStragglerRecovery() const { return Pick(kSetStragglersOnFailure, {50, 33, 0}); }
double CSinarioSettings::GetMerchantDamageFactor() const { return Pick(kSetMerchantDamage, {1.5, 2.0, 3.0}); }
double CSinarioSettings::GetEscapeDetectionFactor() const { return Pick(kSetSubmarineEvasion, {0.2, 0.3, 0.4}); }
int CSinarioSettings::GetBaseAA1CapPercent() const { return Pick(kSetBaseAA1Cap, {60, 70, 80}); }
int CSinarioSettings::GetBaseAA2CapPercent() const { return Pick(kSetBaseAA2Cap, {40, 50, 60}); }
int CSinarioSettings::GetFleetAaGunCap() const { return Pick(kSetFleetAA1Cap, {60, 70, 80}); }
int CSinarioSettings::GetMachineGunHitCap() const { return Pick(kSetFleetAA2Cap, {40, 50, 60}); }

int CSinarioSettings::GetGunBaseHitRate(int nSide) const { return Pick(kSetGunHit + nSide, {40, 50, 60}); }
int CSinarioSettings::GetTorpedoBaseHitRate(int nSide) const { return Pick(kSetTorpedoHit + nSide, {6, 8, 10}); }
int CSinarioSettings::GetSubmarineTorpedoBaseRate(int nSide) const {
  return Pick(kSetSubmarineTorpedoHit + nSide, {6, 8, 10});
}
int CSinarioSettings::GetTorpedoHitRate(int nSide) const { return Pick(kSetAerialTorpedoHit + nSide, {15, 20, 25}); }
int CSinarioSettings::GetShipToGroundHitRate(int nSide) const { return Pick(kSetShipToShoreHit + nSide, {40, 50, 60}); }
int CSinarioSettings::GetGroundToShipHitRate(int nSide) const { return Pick(kSetShoreToShipHit + nSide, {40, 50, 60}); }
int CSinarioSettings::GetDepthChargeBaseRate(int nSide) const {
  return Pick(kSetAntiSubmarineHit + nSide, {15, 20, 25});
}
int CSinarioSettings::GetDiveBombHitRate(int nSide) const { return Pick(kSetDiveBombHit + nSide, {30, 40, 50}); }
int CSinarioSettings::GetGlideBombHitRate(int nSide) const { return Pick(kSetGlideBombHit + nSide, {15, 20, 25}); }
int CSinarioSettings::GetLevelBombHitRate(int nSide) const { return Pick(kSetLevelBombHit + nSide, {3, 4, 5}); }
double CSinarioSettings::GetAA1HighAltitudeFactor(int nSide) const {
  return Pick(kSetAA1HighAltitude + nSide, {0.6, 0.7, 0.8});
}
double CSinarioSettings::GetAA1LowAltitudeFactor(int nSide) const {
  return Pick(kSetAA1LowAltitude + nSide, {0.8, 1.0, 1.2});
}
double CSinarioSettings::GetAA1NightFactor(int nSide) const { return Pick(kSetAA1Night + nSide, {0.6, 0.7, 0.8}); }
double CSinarioSettings::GetAA2DiveFactor(int nSide) const { return Pick(kSetAA2Dive + nSide, {0.5, 0.6, 0.7}); }
double CSinarioSettings::GetAA2GlideFactor(int nSide) const { return Pick(kSetAA2Glide + nSide, {0.8, 1.0, 1.2}); }
double CSinarioSettings::GetAA2TorpedoFactor(int nSide) const { return Pick(kSetAA2Torpedo + nSide, {1.0, 1.2, 1.4}); }

void CSinarioSettings::WriteSettings(CArchive& ar) { ar(m_aSettings); }

void CSinarioSettings::ReadSettings(CArchive& ar, int nVersion) {
  for (int i = 0; i < kVersionCounts[nVersion]; ++i) ar(m_aSettings[i]);
  m_aSettings[kSetUnused] = 0;
}
