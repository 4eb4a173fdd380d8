// The header's stored form, which has grown with the game. The order of the fields is that of the files.
#include "data/world/base_point.h"
#include "data/world/europe.h"
#include "data/world/sinario_header.h"
#include "doc/links.h"
#include "platform/archive.h"

namespace {

// Equals the highest version that Serialize names, which is that of the land totals. A new field
// takes the next number, both here and in its own line of Serialize. Files already written carry a
// lower number and lack the field, so a field tied to an old number would take data that belongs
// to what follows it.
constexpr int kVersion = 82;

// Two ints that no member receives. Dropped uses the type to know how much one entry occupied in
// the versions that had it.
struct CIgnoredPair {
  int aValues[2];
  void Serialize(CArchive& ar) { ar(aValues); }
};

}  // namespace

// Serialize alone isn't enough for a member that points to a base: it must also be named here. The
// patterns and orders pass the call on to their own links, while those of the railways, lists and
// targets are handed over one by one.
void CSinarioHeader::FixupLinks(const CArchive& ar) {
  for (CAirProductPattern* p : {&m_NavyAirPattern, &m_ArmyAirPattern, &m_NavyAirOrders, &m_ArmyAirOrders})
    p->FixupLinks(ar);
  for (CEngineProductPattern* p : {&m_EnginePattern, &m_EngineOrders}) p->FixupLinks(ar);
  for (CLandProductPattern* p : {&m_LandPattern, &m_LandOrders}) p->FixupLinks(ar);
  for (CChassisProductPattern* p : {&m_ChassisPattern, &m_ChassisOrders}) p->FixupLinks(ar);

  for (CRailwayLaying& railway : m_RailwayLaying) FixUpLinks(ar, railway.m_pBaseA, railway.m_pBaseB);
  for (CRailwayLaying* p : {&m_BritishRailway, &m_SovietRailway}) FixUpLinks(ar, p->m_pBaseA, p->m_pBaseB);
  FixUpAnyBase(ar, m_pTheatreCentre);
  for (CLink<CBase>& link : m_aRecentBases) FixUpLink(ar, link);
  for (CLink<CBase>& link : m_aLandingDestinations) FixUpLink(ar, link);
  FixUpLinks(ar, m_pStrategicBombingTarget, m_pNormalBombingTarget, m_pBritishLandingTarget);
}

// The order is part of the stored form, because Serialize walks this array and the counters carry
// no names in the file. Swapping two entries would load one total into the other. The spare
// entries hold places too and can't be left out. The pointers lead into this header and are good
// only as long as it lives.
std::array<CShipTotal*, 11> CSinarioHeader::GetShipTotals() {
  return {&m_totalCommissioned,    &m_totalAlliedSunkSurface,   &m_totalJapaneseSunkSurface,   &m_totalAlliedSunkAir,
          &m_totalJapaneseSunkAir, &m_totalAlliedSunkSubmarine, &m_totalJapaneseSunkSubmarine, &m_totalJapaneseObtained,
          &m_totalJapaneseCurrent, &m_aSpareShipTotals[0],      &m_aSpareShipTotals[1]};
}

// Stored in this order from version 36 on, so the same rule holds as for the ship totals.
std::array<CAirTotal*, 11> CSinarioHeader::GetAirTotals() {
  return {&m_AirTally,
          &m_airAlliedLostInCombat,
          &m_airJapaneseLostInCombat,
          &m_airAlliedLostToGuns,
          &m_airJapaneseLostToGuns,
          &m_airAlliedLostOnGround,
          &m_airJapaneseLostOnGround,
          &m_airJapaneseObtained,
          &m_airJapaneseCurrent,
          &m_aSpareAirTotals[0],
          &m_aSpareAirTotals[1]};
}

// Unlike the ship and air totals, these go into the file whole, and only from version 82 on.
std::array<CLandTotal*, 9> CSinarioHeader::GetLandTotals() {
  return {&m_LandProducedTally,    &m_landAlliedLostInBattle, &m_landJapaneseLostInBattle,
          &m_landAlliedLostToFire, &m_landJapaneseLostToFire, &m_LandBaseTally,
          &m_landJapaneseCurrent,  &m_aSpareLandTotals[0],    &m_aSpareLandTotals[1]};
}

// The sequence of calls is the file layout. Version numbers mostly rise from top to bottom, but
// position decides where a field lies, not its number, so lines can't be sorted or moved.
// SinceOrKeep leaves a member as it was when the file is older than the field, so whatever the
// header held before loading shows through.
void CSinarioHeader::Serialize(CArchive& ar) {
  CStoredForm form(ar, kVersion);
  // The enum follows the settings file, while here each setting stands where its version brought
  // it in. The array can't be stored in one piece for that reason.
  auto& settings = m_aSettings;

  // No version is asked for here or on the next line: these fields belong to every version of the
  // form.
  form(m_strSaveName, m_strName, m_nDate, m_nPhase, m_bHistoryRecording, m_nNumber, m_nStartTurn, m_nEndTurn);
  form(m_Stockpile, m_nMidgetSubStock);
  form.SinceOrKeep(2, m_nMakerFatigue);
  form.SinceOrKeep(3, settings[kSetAirPrototype]);
  form.SinceOrKeep(4, m_nJapaneseCommands, m_nAlliedCommands);
  form.SinceOrKeep(5, m_nHorseStock);
  form.SinceOrKeep(6, m_StockpileLimit);
  CProductRecord unused{10};  // has its place in the files
  form.SinceOrKeep(7, m_ProductionHistory, unused);
  form.SinceOrKeep(8, m_bMineGraph, m_bMakeGraph);
  form.SinceOrKeep(9, m_TurnProduction);
  form.SinceOrKeep(10, m_nOctane, m_nRefineryMode);
  form.SinceOrKeep(10, m_NavyAirPattern, m_ArmyAirPattern, m_NavyAirOrders, m_ArmyAirOrders, m_AirProduct);
  form.SinceOrKeep(11, m_EnginePattern, m_EngineOrders);
  form.SinceOrKeep(12, m_LandProduct, m_LandPattern, m_LandOrders, m_ChassisPattern, m_ChassisOrders);
  form.SinceOrKeep(13, m_nClassPriority, m_nLandPriority, m_nEnginePriority);
  form.SinceOrKeep(14, settings[kSetLandPrototype], settings[kSetShipDesign]);
  form.SinceOrKeep(15, settings[kSetShipScrapping]);
  form.SinceOrKeep(16, settings[kSetShipWorkScale]);
  form.SinceOrKeep(17, m_nAirDevelopRolls);
  // Reserved stands for a place that has no member. Removing such a line would shift everything
  // after it.
  if (form.Has(18)) form.Reserved();
  if (form.Has(19)) form.Reserved();
  // A file of version 20, 21 or 22 has its single railway here, and it goes into the first slot.
  // From version 23 on this is passed over and the whole array comes further down, after the fleet
  // setting of version 22.
  if (form.Has(20) && !form.Has(23)) form(m_RailwayLaying[0]);  // there was only one
  form.SinceOrKeep(21, m_nTechnologyPriority);
  if (form.Has(21)) form.Reserved();
  form.SinceOrKeep(22, settings[kSetFleetAutoDisband]);
  form.SinceOrKeep(23, m_RailwayLaying);
  form.SinceOrKeep(24, settings[kSetHighAltitudeSpeed], m_nCrewSkill);
  form.SinceOrKeep(25, settings[kSetBaseAA1Cap], settings[kSetFleetAA1Cap]);
  form.SinceOrKeep(26, settings[kSetBaseAA2Cap]);
  // The side is added to the first index of a pair, so the three kinds of one side lie together in
  // the file. By the enum, dive, glide and level bombing start at 21, 23 and 25; the file holds
  // 21, 23, 25 for Japan, then 22, 24, 26 for the Allies.
  for (int nSide : {kSideJapan, kSideAllies})
    form.SinceOrKeep(27, settings[kSetDiveBombHit + nSide], settings[kSetGlideBombHit + nSide],
                     settings[kSetLevelBombHit + nSide]);
  if (form.Has(28)) form.Reserved();
  // Again one side is complete before the other begins, with its two reserved places inside the
  // group. They must stay within the loop, as each side has its own.
  for (int nSide : {kSideJapan, kSideAllies}) {
    form.SinceOrKeep(29, settings[kSetGunHit + nSide], settings[kSetTorpedoHit + nSide],
                     settings[kSetShoreToShipHit + nSide]);
    // A new header starts this setting at 2. Older files get 1 instead, which gives a hit rate of
    // 50 rather than 60.
    form.SinceOrReset(29, settings[kSetShipToShoreHit + nSide], 1);
    form.SinceOrKeep(29, settings[kSetSubmarineTorpedoHit + nSide]);
    if (form.Has(29)) form.Reserved();
    form.SinceOrKeep(29, settings[kSetAerialTorpedoHit + nSide], settings[kSetAA1HighAltitude + nSide],
                     settings[kSetAA1LowAltitude + nSide], settings[kSetAA1Night + nSide],
                     settings[kSetAA2Dive + nSide], settings[kSetAA2Glide + nSide], settings[kSetAA2Torpedo + nSide]);
    if (form.Has(29)) form.Reserved();
  }
  form.SinceOrKeep(29, settings[kSetFleetAA2Cap], settings[kSetMerchantDamage], settings[kSetEnemyFleetNames]);
  form.SinceOrKeep(30, m_bMobilizeOrderStage, m_bWarHorsesDelivered);
  form.SinceOrKeep(31, m_dSyntheticOilEfficiency, settings[kSetSettleOnBottom]);
  // The two railways are interleaved: both first ends, both second ends, then both progress
  // values. Storing them one after the other as whole records would change the layout.
  form.SinceOrKeep(32, m_BritishRailway.m_pBaseA, m_SovietRailway.m_pBaseA, m_BritishRailway.m_pBaseB,
                   m_SovietRailway.m_pBaseB, m_BritishRailway.m_nProgress, m_SovietRailway.m_nProgress);
  form.SinceOrKeep(32, settings[kSetSubmarineEvasion], settings[kSetAntiSubmarineHit],
                   settings[kSetAntiSubmarineHit + 1], settings[kSetEngineerAutoRelease],
                   settings[kSetLandBattleRounds], settings[kSetVariableBaseMorale], settings[kSetStragglersOnSuccess],
                   settings[kSetStragglersOnFailure], settings[kSetRailwayDistance]);
  form.SinceOrKeep(33, settings[kSetAlliedAirDevelopment], settings[kSetAlliedLandDevelopment]);
  form.SinceOrKeep(34, m_bUsMainlandBombed, m_pTheatreCentre, m_bGermanSovietPeace, m_nEuropeEvent, m_nUBoatAid);
  form.SinceOrKeep(35, settings[kSetLandMoraleLoss]);

  // Only the counters for display and the tallies are stored here, not the totals as a whole. The
  // guard is needed because these calls go to the archive directly and don't look at the version.
  if (form.Has(36)) {
    for (CShipTotal* p : GetShipTotals()) p->SerializeDisplayCounters(ar);
    for (CAirTotal* p : GetAirTotals()) p->SerializeTallies(ar);
  }
  form.SinceOrKeep(36, m_nTheatreDecisionTurn);
  form.SinceOrKeep(37, m_aLandingDestinations, m_nMainlandLandingStop);
  form.SinceOrKeep(38, m_nAlliedFleetNumber, m_nAlliedSubmarineNumber);
  // Some versions had two numbers here that no longer have a use. They lay between the submarine
  // number and the next ship numbers, so the line has to keep that position.
  form.Dropped<CIgnoredPair>(38, 43);
  form.SinceOrKeep(38, m_aNextShipNumbers);
  form.Dropped<int>(38, 43);
  form.SinceOrKeep(38, m_nSurpriseCommands);
  form.SinceOrKeep(39, m_aRecentBases, m_nUsTorpedoDuds);
  form.SinceOrKeep(40, m_nSpecialTaskForceStop);
  form.SinceOrKeep(41, m_nCanalClosedTurns);
  if (form.Has(42)) form.Reserved();
  form.SinceOrKeep(43, m_nIntelligenceRate, m_bGermanyAtWar);
  if (form.Has(43)) form.Reserved();
  if (form.Has(44)) ar.List(m_aUBoatVisits);
  form.SinceOrKeep(44, m_nUBoatsArrived, m_nUBoatsThisYear, settings[kSetUBoatCount]);
  form.SinceOrKeep(45, m_nSovietEntryLevel, m_bIndustryLossEvent);
  // Reset, not kept: a new header has 0 here, but a file from before version 45 is given 1.
  form.SinceOrReset(45, settings[kSetAircraftAttrition], 1);
  form.SinceOrKeep(45, m_nSurfacedSubmarinesSunk, m_bBalkonUsable, m_bBoltUsable, m_bWrenUsable);
  form.SinceOrKeep(46, settings[kSetSmallNationNavy], m_nSubmarinesSunk, m_nSubmarineGroupSize);
  form.SinceOrKeep(47, settings[kSetSecurityRise], settings[kSetFleetCarrierLimit], m_bFirstBombingEvent,
                   settings[kSetNavalMoraleLoss], m_nEmbargoLevel);
  // Each market's queue is followed at once by its price level, so the two can't be split into
  // separate loops.
  if (form.Has(47)) {
    for (CMarket& market : m_Markets) {
      ar.List(market.m_aQueue);
      form(market.m_nPriceLevel);
    }
  }
  form.SinceOrKeep(48, m_nUsPhaseScoutings);
  form.SinceOrKeep(49, m_pStrategicBombingTarget);
  // kSetAllWeaponsDeveloped has to be loaded before the step for version 78, which reads it
  // through IsOn. A version 60 file with 1 here turns on the settings for aircraft, land weapons
  // and ship types as well.
  form.SinceOrKeep(50, settings[kSetUsIndustry], settings[kSetAllWeaponsDeveloped], settings[kSetAllEnginesDeveloped]);
  form.SinceOrKeep(51, settings[kSetAlliedShipBuilding]);
  form.SinceOrKeep(52, m_nBritishLandingTurn, m_nBritishStrikeTurn);
  form.SinceOrKeep(53, m_pBritishLandingTarget);
  form.SinceOrKeep(54, m_bGermanSovietWar);
  form.SinceOrKeep(55, m_bIndianLeaderArrived);
  form.SinceOrKeep(56, m_nEmbargoPressure);
  form.SinceOrKeep(57, m_nBalloonLevel);
  form.SinceOrKeep(58, m_nBalloonStartTurn);
  form.SinceOrKeep(59, m_nLargeQuakes, m_nSmallQuakes, m_nLastQuakeTurn);
  form.SinceOrKeep(60, m_bJapanesePanic, m_bAlliedPanic);
  form.SinceOrKeep(61, settings[kSetCommandPanic]);
  form.SinceOrKeep(62, m_nAdduFallTurn);
  form.SinceOrKeep(63, m_nLandBattleRecord, m_nBombingRecord, m_nSinkingRecord, m_nCommissionRecord,
                   m_bProductionHistory);
  form.SinceOrKeep(64, m_bEuropeEventsStopped);
  form.SinceOrKeep(65, m_bFranceSurrendered);
  form.SinceOrKeep(66, m_bHawaiiFell, m_bDutchHarborFell, m_bSamoaFell, m_bNewCaledoniaFell);
  form.SinceOrKeep(67, m_bBombingStatement);
  form.SinceOrKeep(68, settings[kSetNavalDayNight]);
  form.SinceOrKeep(69, m_nInitialBases, m_bEdited);
  form.SinceOrKeep(70, m_nCapitalShipsSunk);
  form.SinceOrKeep(71, m_bCampaignChangeAllowed);
  form.SinceOrKeep(72, m_nGameEndState, m_bOpeningDeployment, m_bOpeningClassChange);
  form.SinceOrKeep(73, m_bCampaign);
  form.SinceOrKeep(74, m_nExplanationMap);
  form.SinceOrKeep(75, m_nUsOpeningScoutings);
  form.SinceOrKeep(76, m_pNormalBombingTarget, m_nNormalBombingTurn);
  form.SinceOrKeep(77, settings[kSetSkipSingleInterception]);
  // One setting spoke for the three before they were told apart.
  for (ESetting setting : {kSetAllAircraftDeveloped, kSetAllLandWeaponsDeveloped, kSetAllShipTypesDeveloped})
    form.SinceOrReset(78, settings[setting], IsOn(kSetAllWeaponsDeveloped));
  form.SinceOrKeep(79, settings[kSetLargeMapRedisplay]);
  form.SinceOrKeep(80, settings[kSetMissingUnitWarning]);
  form.SinceOrKeep(81, settings[kSetDepotDamage]);
  for (CLandTotal* p : GetLandTotals()) form.SinceOrKeep(82, *p);

  // Numbers that choose one of a fixed set of kinds are checked last, once all of them have been
  // loaded. The second argument is the count of kinds, hence the + 1 after the last refinery mode;
  // the third names the value to fall back on where one is given.
  ar.LimitKind(m_nPhase, kPhaseCount, kPhaseTurnStart);
  ar.LimitKind(m_nRefineryMode, kLowPrecision + 1, kStandardPrecision);
  ar.LimitKind(m_nEuropeEvent, kEuropeEventCount, -1);
  for (CMarket& market : m_Markets) ar.LimitKind(market.m_nPriceLevel, kPriceLevelCount, kNormalPrice);
  ar.LimitKind(m_nEmbargoLevel, 6);
  ar.LimitKind(m_nSovietEntryLevel, kSovietEntryCount);
  ar.LimitKind(m_nUBoatAid, kUBoatAidCount);
  ar.LimitKind(m_nBalloonLevel, kBalloonLevelCount);
}
