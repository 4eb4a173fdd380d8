/*
 * Sets the starting level of every scenario setting, which the getters of the class later turn
 * into percentages, factors and counts.
 */
#include "data/world/sinario_settings.h"

CSinarioSettings::CSinarioSettings() {
  // The middle of three levels, so dive bombing starts at 40 of 30, 40 and 50. This must come
  // first, as the lines below overwrite single entries.
  m_aSettings.fill(1);
  m_aSettings[kSetShipToShoreHit] = m_aSettings[kSetShipToShoreHit + 1] = 2;
  // Five levels here, so 2 is the middle one: 100 percent.
  m_aSettings[kSetUsIndustry] = 2;
  // A setting missing from this list starts at 1, which IsOn takes as on.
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
