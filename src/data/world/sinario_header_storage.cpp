// The header's stored form, which has grown with the game. The order of the fields is that of the files.
#include "data/world/base_point.h"
#include "data/world/europe.h"
#include "data/world/sinario_header.h"
#include "doc/links.h"
#include "platform/archive.h"

namespace {

constexpr int kVersion = 82;

struct CIgnoredPair {
  int aValues[2];
  void Serialize(CArchive& ar) { ar(aValues); }
};

}  // namespace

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

std::array<CShipTotal*, 11> CSinarioHeader::GetShipTotals() {
  return {&m_totalCommissioned,    &m_totalAlliedSunkSurface,   &m_totalJapaneseSunkSurface,   &m_totalAlliedSunkAir,
          &m_totalJapaneseSunkAir, &m_totalAlliedSunkSubmarine, &m_totalJapaneseSunkSubmarine, &m_totalJapaneseObtained,
          &m_totalJapaneseCurrent, &m_aSpareShipTotals[0],      &m_aSpareShipTotals[1]};
}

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

std::array<CLandTotal*, 9> CSinarioHeader::GetLandTotals() {
  return {&m_LandProducedTally,    &m_landAlliedLostInBattle, &m_landJapaneseLostInBattle,
          &m_landAlliedLostToFire, &m_landJapaneseLostToFire, &m_LandBaseTally,
          &m_landJapaneseCurrent,  &m_aSpareLandTotals[0],    &m_aSpareLandTotals[1]};
}

void CSinarioHeader::Serialize(CArchive& ar) {
  CStoredForm form(ar, kVersion);
  auto& settings = m_aSettings;

  form(m_strSaveName, m_strName, m_nDate, m_nPhase, m_bHistoryRecording, m_nNumber, m_nStartTurn, m_nEndTurn);
  form(m_Stockpile, m_nMidgetSubStock);
  form.From(2, m_nMakerFatigue);
  form.From(3, settings[kSetAirPrototype]);
  form.From(4, m_nJapaneseCommands, m_nAlliedCommands);
  form.From(5, m_nHorseStock);
  form.From(6, m_StockpileLimit);
  CProductRecord unused{10};  // has its place in the files
  form.From(7, m_ProductionHistory, unused);
  form.From(8, m_bMineGraph, m_bMakeGraph);
  form.From(9, m_TurnProduction);
  form.From(10, m_nOctane, m_nRefineryMode);
  form.From(10, m_NavyAirPattern, m_ArmyAirPattern, m_NavyAirOrders, m_ArmyAirOrders, m_AirProduct);
  form.From(11, m_EnginePattern, m_EngineOrders);
  form.From(12, m_LandProduct, m_LandPattern, m_LandOrders, m_ChassisPattern, m_ChassisOrders);
  form.From(13, m_nClassPriority, m_nLandPriority, m_nEnginePriority);
  form.From(14, settings[kSetLandPrototype], settings[kSetShipDesign]);
  form.From(15, settings[kSetShipScrapping]);
  form.From(16, settings[kSetShipWorkScale]);
  form.From(17, m_nAirDevelopRolls);
  if (form.Has(18)) form.Reserved();
  if (form.Has(19)) form.Reserved();
  if (form.Has(20) && !form.Has(23)) form(m_RailwayLaying[0]);  // there was only one
  form.From(21, m_nTechnologyPriority);
  if (form.Has(21)) form.Reserved();
  form.From(22, settings[kSetFleetAutoDisband]);
  form.From(23, m_RailwayLaying);
  form.From(24, settings[kSetHighAltitudeSpeed], m_nCrewSkill);
  form.From(25, settings[kSetBaseAA1Cap], settings[kSetFleetAA1Cap]);
  form.From(26, settings[kSetBaseAA2Cap]);
  for (int nSide : {kSideJapan, kSideAllies})
    form.From(27, settings[kSetDiveBombHit + nSide], settings[kSetGlideBombHit + nSide],
              settings[kSetLevelBombHit + nSide]);
  if (form.Has(28)) form.Reserved();
  for (int nSide : {kSideJapan, kSideAllies}) {
    form.From(29, settings[kSetGunHit + nSide], settings[kSetTorpedoHit + nSide], settings[kSetShoreToShipHit + nSide]);
    form.Since(29, settings[kSetShipToShoreHit + nSide], 1);
    form.From(29, settings[kSetSubmarineTorpedoHit + nSide]);
    if (form.Has(29)) form.Reserved();
    form.From(29, settings[kSetAerialTorpedoHit + nSide], settings[kSetAA1HighAltitude + nSide],
              settings[kSetAA1LowAltitude + nSide], settings[kSetAA1Night + nSide], settings[kSetAA2Dive + nSide],
              settings[kSetAA2Glide + nSide], settings[kSetAA2Torpedo + nSide]);
    if (form.Has(29)) form.Reserved();
  }
  form.From(29, settings[kSetFleetAA2Cap], settings[kSetMerchantDamage], settings[kSetEnemyFleetNames]);
  form.From(30, m_bMobilizeOrderStage, m_bWarHorsesDelivered);
  form.From(31, m_dSyntheticOilEfficiency, settings[kSetSettleOnBottom]);
  form.From(32, m_BritishRailway.m_pBaseA, m_SovietRailway.m_pBaseA, m_BritishRailway.m_pBaseB,
            m_SovietRailway.m_pBaseB, m_BritishRailway.m_nProgress, m_SovietRailway.m_nProgress);
  form.From(32, settings[kSetSubmarineEvasion], settings[kSetAntiSubmarineHit], settings[kSetAntiSubmarineHit + 1],
            settings[kSetEngineerAutoRelease], settings[kSetLandBattleRounds], settings[kSetVariableBaseMorale],
            settings[kSetStragglersOnSuccess], settings[kSetStragglersOnFailure], settings[kSetRailwayDistance]);
  form.From(33, settings[kSetAlliedAirDevelopment], settings[kSetAlliedLandDevelopment]);
  form.From(34, m_bUsMainlandBombed, m_pTheatreCentre, m_bGermanSovietPeace, m_nEuropeEvent, m_nUBoatAid);
  form.From(35, settings[kSetLandMoraleLoss]);

  if (form.Has(36)) {
    for (CShipTotal* p : GetShipTotals()) p->SerializeDisplayCounters(ar);
    for (CAirTotal* p : GetAirTotals()) p->SerializeTallies(ar);
  }
  form.From(36, m_nTheatreDecisionTurn);
  form.From(37, m_aLandingDestinations, m_nMainlandLandingStop);
  form.From(38, m_nAlliedFleetNumber, m_nAlliedSubmarineNumber);
  form.Dropped<CIgnoredPair>(38, 43);
  form.From(38, m_aNextShipNumbers);
  form.Dropped<int>(38, 43);
  form.From(38, m_nSurpriseCommands);
  form.From(39, m_aRecentBases, m_nUsTorpedoDuds);
  form.From(40, m_nSpecialTaskForceStop);
  form.From(41, m_nCanalClosedTurns);
  if (form.Has(42)) form.Reserved();
  form.From(43, m_nIntelligenceRate, m_bGermanyAtWar);
  if (form.Has(43)) form.Reserved();
  if (form.Has(44)) ar.List(m_aUBoatVisits);
  form.From(44, m_nUBoatsArrived, m_nUBoatsThisYear, settings[kSetUBoatCount]);
  form.From(45, m_nSovietEntryLevel, m_bIndustryLossEvent);
  form.Since(45, settings[kSetAircraftAttrition], 1);
  form.From(45, m_nSurfacedSubmarinesSunk, m_bBalkonUsable, m_bBoltUsable, m_bWrenUsable);
  form.From(46, settings[kSetSmallNationNavy], m_nSubmarinesSunk, m_nSubmarineGroupSize);
  form.From(47, settings[kSetSecurityRise], settings[kSetFleetCarrierLimit], m_bFirstBombingEvent,
            settings[kSetNavalMoraleLoss], m_nEmbargoLevel);
  if (form.Has(47)) {
    for (CMarket& market : m_Markets) {
      ar.List(market.m_aQueue);
      form(market.m_nPriceLevel);
    }
  }
  form.From(48, m_nUsPhaseScoutings);
  form.From(49, m_pStrategicBombingTarget);
  form.From(50, settings[kSetUsIndustry], settings[kSetAllWeaponsDeveloped], settings[kSetAllEnginesDeveloped]);
  form.From(51, settings[kSetAlliedShipBuilding]);
  form.From(52, m_nBritishLandingTurn, m_nBritishStrikeTurn);
  form.From(53, m_pBritishLandingTarget);
  form.From(54, m_bGermanSovietWar);
  form.From(55, m_bIndianLeaderArrived);
  form.From(56, m_nEmbargoPressure);
  form.From(57, m_nBalloonLevel);
  form.From(58, m_nBalloonStartTurn);
  form.From(59, m_nLargeQuakes, m_nSmallQuakes, m_nLastQuakeTurn);
  form.From(60, m_bJapanesePanic, m_bAlliedPanic);
  form.From(61, settings[kSetCommandPanic]);
  form.From(62, m_nAdduFallTurn);
  form.From(63, m_nLandBattleRecord, m_nBombingRecord, m_nSinkingRecord, m_nCommissionRecord, m_bProductionHistory);
  form.From(64, m_bEuropeEventsStopped);
  form.From(65, m_bFranceSurrendered);
  form.From(66, m_bHawaiiFell, m_bDutchHarborFell, m_bSamoaFell, m_bNewCaledoniaFell);
  form.From(67, m_bBombingStatement);
  form.From(68, settings[kSetNavalDayNight]);
  form.From(69, m_nInitialBases, m_bEdited);
  form.From(70, m_nCapitalShipsSunk);
  form.From(71, m_bCampaignChangeAllowed);
  form.From(72, m_nGameEndState, m_bOpeningDeployment, m_bOpeningClassChange);
  form.From(73, m_bCampaign);
  form.From(74, m_nExplanationMap);
  form.From(75, m_nUsOpeningScoutings);
  form.From(76, m_pNormalBombingTarget, m_nNormalBombingTurn);
  form.From(77, settings[kSetSkipSingleInterception]);
  // One setting spoke for the three before they were told apart.
  for (ESetting setting : {kSetAllAircraftDeveloped, kSetAllLandWeaponsDeveloped, kSetAllShipTypesDeveloped})
    form.Since(78, settings[setting], IsOn(kSetAllWeaponsDeveloped));
  form.From(79, settings[kSetLargeMapRedisplay]);
  form.From(80, settings[kSetMissingUnitWarning]);
  form.From(81, settings[kSetDepotDamage]);
  for (CLandTotal* p : GetLandTotals()) form.From(82, *p);

  ar.LimitKind(m_nPhase, kPhaseCount, kPhaseTurnStart);
  ar.LimitKind(m_nEuropeEvent, kEuropeEventCount, -1);
  for (CMarket& market : m_Markets) ar.LimitKind(market.m_nPriceLevel, kPriceLevelCount, kNormalPrice);
  ar.LimitKind(m_nEmbargoLevel, 6);
  ar.LimitKind(m_nSovietEntryLevel, kSovietEntryCount);
  ar.LimitKind(m_nUBoatAid, kUBoatAidCount);
  ar.LimitKind(m_nBalloonLevel, kBalloonLevelCount);
}
