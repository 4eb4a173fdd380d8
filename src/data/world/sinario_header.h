// The running scenario: its identity and date, settings, the state of the world and of the campaign, the home
// stockpile, production and the totals. The document has one; nearly every rule reads it.
#pragma once

#include <algorithm>
#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "data/forces/air_product.h"
#include "data/forces/air_total.h"
#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/forces/land_product.h"
#include "data/forces/ship_total.h"
#include "data/world/days.h"
#include "data/world/material.h"
#include "data/world/product_record.h"
#include "data/world/sinario_settings.h"

class CBasePoint;
class CCarryList;
class CForce;
class CKavrelDoc;

enum EPhase {
  kPhaseGameSettings,
  kPhaseSinarioSettings,
  kPhaseEditing,
  kPhaseTurnStart,
  kPhaseEvent,
  kPhaseDiplomacy,
  kPhaseTechnologyDevelopment,
  kPhaseEngineDevelopment,
  kPhaseAirDevelopment,
  kPhaseLandDevelopment,
  kPhaseShipDevelopment,
  kPhaseCentralMining,
  kPhaseLocalMining,
  kPhaseCentralProcessing,
  kPhaseLocalProcessing,
  kPhaseMobilisation,
  kPhaseCentralShipBuilding,
  kPhaseLocalShipBuilding,
  kPhaseAirProduction,
  kPhaseEngineProduction,
  kPhaseLandProduction,
  kPhaseChassisProduction,
  kPhasePatrol,
  kPhaseOperations,
  kPhaseAirMovement,
  kPhaseRutes,
  kPhaseTransport,
  kPhaseEngineers,
  kPhaseMaintenance,
  kPhaseSubmarineMission1,
  kPhaseSubmarineMission2,
  kPhaseTurnEnd,
  kPhaseTitle,
  kPhaseSinarioLoad,
  kPhaseSinarioExplanation,
  kPhaseSinarioEnd,
  kPhaseCount
};
extern const std::array<const char*, kPhaseCount> PhaseNames;

// Engineers at two bases build towards each other. Without a first base the slot is free.
struct CRailwayLaying {
  CLink<CBase> m_pBaseA;
  CLink<CBase> m_pBaseB;
  int m_nProgress = 0;  // of 100

  void Clear() { *this = CRailwayLaying(); }
  void Serialize(CArchive& ar) { ar(m_pBaseA, m_pBaseB, m_nProgress); }
  bool HasEnd(const CBase* pBase) const { return m_pBaseA == pBase || m_pBaseB == pBase; }
};

// How the prices of one market are going to move.
struct CMarket {
  std::vector<int> m_aQueue;
  int m_nPriceLevel = 1;  // 0 high, 1 normal, 2 low
};

class CSinarioHeader : public CSinarioSettings {
 public:
  CSinarioHeader();

  // ---- turns and commands

  CDays GetStartDate() const { return CDays(m_nStartTurn); }
  void NextTurn();
  void EndFirstCommand();
  void EndSecondCommand();
  void AddFirstCommand() { ++m_nJapaneseCommands; }
  void StartSurpriseAttack();
  void SetGameEndState(int n) { m_nGameEndState = n; }
  int GetGameEndState() const { return m_nGameEndState; }

  // ---- factors and stocks

  int GetOctaneModifier() const;
  double GetAircrewFactor(int nNationality) const;
  int ReduceAircrewSkill(int nNationality, int n);  // not below 1; returns the fall
  int TrainAircrew(int nNationality);               // returns the new skill
  void AddManufacturerFatigue(int nMaker, int n);   // stays within 0 to 50
  void AddMidgetSubmarines(int n) { m_nMidgetSubStock += n; }
  void RemoveMidgetSubmarines(int n) { m_nMidgetSubStock -= n; }
  void AddMidgetSubmarine();  // one more, up to 99,999
  void AddWarHorses(int n) { m_nHorseStock += n; }
  void RemoveWarHorses(int n) { m_nHorseStock -= n; }
  int AddCargoToStockpile(const CCarryList& cargo);  // returns the number of entries

  // ---- the computer side

  int NextAlliedFleetNumber();
  int NextAlliedSubmarineNumber();
  void SkipAlliedFleetNumber() { NextAlliedFleetNumber(); }
  void PushLandingDestination(CBase* pBase);
  CBase* GetLandingDestination(int i) const { return m_aLandingDestinations[i]; }
  void CountAlliedSubmarineSunk();
  void CountUsTorpedoDud();
  int GetUsTorpedoDudPercent() const { return 30 - 5 * (m_nUsTorpedoDuds / 10); }
  int CountOccupations() const;
  void SetStrategicBombingTarget(CBase* pBase) { m_pStrategicBombingTarget = pBase; }
  void AddEmbargoAccumulator(int n) { m_nEmbargoPressure += n; }
  void DecrementUsAirOperation() { --m_nUsAirOperations; }
  void DecrementUsScouting() { --m_nUsScoutings; }
  void NoteRecentBase(const CForce& force);

  // ---- railways

  int FindRailwayLaying(const CBase* pA, const CBase* pB) const;  // -1 when there is none, as the next two
  int FindFreeRailwayLaying() const;
  int FindRailwayLayingOf(const CBase* pBase) const;
  int CountRailwayLaying() const;
  void SetRailwayLaying(int i, CBase* pA, CBase* pB);
  void AddRailwayProgress(int i, int n) { m_RailwayLaying[i].m_nProgress += n; }
  void ClearRailwayLaying(int i) { m_RailwayLaying[i].Clear(); }
  void LoseBaseToAllies(CBase& base);
  void CancelRailwayLinesOf(CBase& base);  // of the British and the Soviet line

  // ---- Europe

  int CheckEuropeanEvent(CKavrelDoc& doc);  // this turn's event, -1 when there is none
  void UpdateEventQueues();                 // moves the prices

  // ---- the settings file

  static bool HasSettingsFile();
  bool SaveSettingsFile();
  bool LoadSettingsFile();  // false: unreadable, nothing changed

  // ---- the totals of the campaign, in the order of the file

  std::array<CShipTotal*, 11> GetShipTotals();
  std::array<CAirTotal*, 11> GetAirTotals();
  std::array<CLandTotal*, 9> GetLandTotals();

  // ---- storage: sinario_header_storage.cpp. Load into a new header: what a file lacks stays as it is.

  void FixUpPointers(const CArchive& ar);
  void Serialize(CArchive& ar);

  // ==== identity and calendar

  std::string m_strSaveName;
  int64_t m_nSaveTime = 0;  // seconds, of the file that the header was read from; not stored
  std::string m_strName;
  bool m_bCampaign = false;  // a campaign, else a short scenario
  int m_nNumber = -1;        // 1 to 12: built in
  int m_nExplanationMap = -1;
  int m_nDate = 1;  // turn serials
  int m_nStartTurn = 1;
  int m_nEndTurn = 1000;
  int m_nPhase = kPhaseTitle;
  bool m_bCampaignChangeAllowed = false;
  bool m_bOpeningDeployment = true;   // fleets may be moved at the start
  bool m_bOpeningClassChange = true;  // ships may change their class at the start
  bool m_bEdited = false;             // opened in the editor
  int m_nGameEndState = -1;           // EGameEnd; -1 while the game goes on

  // ==== what the history records

  bool m_bHistoryRecording = true;
  int m_nLandBattleRecord = 0;  // 0 all, 1 from 500 units, 2 from 1000
  int m_nBombingRecord = 0;     // 0 from 50 aircraft, 1 from 100, 2 from 200
  int m_nSinkingRecord = 0;     // 0 all, 1 large ships, 2 none
  int m_nCommissionRecord = 0;  // as sinkings
  bool m_bProductionHistory = false;

  // ==== the home stockpile and production

  CMaterial m_Stockpile;
  CMaterial m_StockpileLimit;
  int m_nMidgetSubStock = 0;
  int m_nHorseStock = 0;
  int m_nOctane = 95;
  int m_nRefineryMode = 1;
  double m_dSyntheticOilEfficiency = 0.5;
  bool m_bMineGraph = false;  // the screen shows the output, else the stock
  bool m_bMakeGraph = false;
  bool m_bWarHorsesDelivered = false;
  bool m_bMobilizeOrderStage = false;
  std::array<int, 4> m_nMakerFatigue{};     // 三菱, 中島, 川崎・愛知, その他: 0 to 50
  std::array<int, 8> m_nAirDevelopRolls{};  // of each development line: 0 none, 1 progress, 2 stalled
  int m_nClassPriority = -1;                // what is developed first; -1 none
  int m_nLandPriority = -1;
  int m_nEnginePriority = -1;
  int m_nTechnologyPriority = -1;

  CProductRecord m_ProductionHistory{10};
  CProductRecord m_ProcessingHistory{10};
  CProductRecord m_TurnProduction{1};
  CAirProductPattern m_NavyAirPattern;  // registered, as the next
  CAirProductPattern m_ArmyAirPattern;
  CAirProductPattern m_NavyAirOrders;  // of this phase, as the next
  CAirProductPattern m_ArmyAirOrders;
  CAirProduct m_AirProduct;
  CEngineProductPattern m_EnginePattern;
  CEngineProductPattern m_EngineOrders;
  CLandProduct m_LandProduct;
  CLandProductPattern m_LandPattern;
  CLandProductPattern m_LandOrders;
  CChassisProductPattern m_ChassisPattern;
  CChassisProductPattern m_ChassisOrders;

  // ==== railways

  std::array<CRailwayLaying, 5> m_RailwayLaying;
  CRailwayLaying m_BritishRailway;
  CRailwayLaying m_SovietRailway;

  // ==== the world

  int m_nEuropeEvent = -1;  // of this turn; -1 none
  bool m_bEuropeEventsStopped = false;
  bool m_bGermanyAtWar = false;
  bool m_bGermanSovietWar = false;
  bool m_bGermanSovietPeace = false;
  bool m_bFranceSurrendered = false;
  std::array<CMarket, 6> m_Markets;  // iron ore, bauxite, crude oil, iron, aluminium, cement
  int m_nEmbargoLevel = 0;           // 0 to 5, in steps of 20 percent
  int m_nEmbargoPressure = 0;
  int m_nSovietEntryLevel = 0;  // 0 neutral to 4 war declared
  bool m_bUsMainlandBombed = false;
  bool m_bFirstBombingEvent = false;  // these three have been shown
  bool m_bBombingStatement = false;
  bool m_bIndustryLossEvent = false;
  bool m_bHawaiiFell = false;  // once
  bool m_bDutchHarborFell = false;
  bool m_bSamoaFell = false;
  bool m_bNewCaledoniaFell = false;
  int m_nAdduFallTurn = -1;  // turn serial
  bool m_bCanalClosed = false;
  int m_nCanalClosedTurns = 0;
  bool m_bIndianLeaderArrived = false;
  int m_nBalloonLevel = 0;  // 0 none yet, 1 approved, 2 ended
  int m_nBalloonStartTurn = -1;
  int m_nLargeQuakes = 0;
  int m_nSmallQuakes = 0;
  int m_nLastQuakeTurn = 0;
  int m_nIntelligenceRate = 0;  // percent, of this turn

  std::vector<int> m_aUBoatVisits;  // one entry a turn; non-zero: a U-boat comes
  int m_nUBoatAid = 0;              // what it brings
  int m_nUBoatsArrived = 0;
  int m_nUBoatsThisYear = 0;
  bool m_bBalkonUsable = false;  // バルコン
  bool m_bBoltUsable = false;    // ボルト
  bool m_bWrenUsable = false;    // ミソサザイ

  // ==== operations

  int m_nJapaneseCommands = 0;  // left in this phase, as the next
  int m_nAlliedCommands = 0;
  int m_nSurpriseCommands = 0;  // Allied commands that a surprise attack still skips
  bool m_bAlliesFirst = false;  // in this turn
  bool m_bJapanesePanic = false;
  bool m_bAlliedPanic = false;
  int m_nInitialBases = 0;      // Japanese bases when play began
  int m_nCapitalShipsSunk = 0;  // Allied carriers and battleships

  // ==== the computer side

  CLink<CBase> m_pTheatreCentre;  // on or off the map
  int m_nTheatreDecisionTurn = 0;
  int m_nUsAirOperations = 10;   // scouting flights left in this phase
  int m_nUsScoutings = 10;       // left for the first day of the war
  int m_nAlliedFleetNumber = 1;  // the next one, 1 to 99
  int m_nAlliedSubmarineNumber = 1;
  int m_nSurfacedSubmarinesSunk = 0;
  int m_nSubmarinesSunk = 0;
  int m_nSubmarineGroupSize = 0;
  int m_nUsTorpedoDuds = 0;                            // 0 to 49
  std::array<CLink<CBase>, 2> m_aLandingDestinations;  // the last first
  std::array<CLink<CBase>, 3> m_aRecentBases;          // the last last
  CLink<CBase> m_pStrategicBombingTarget;
  CLink<CBase> m_pNormalBombingTarget;
  int m_nNormalBombingTurn = -1;
  CLink<CBase> m_pBritishLandingTarget;
  int m_nBritishLandingTurn = -1;
  int m_nBritishStrikeTurn = -1;
  int m_nMainlandLandingStop = 0;  // turns, as the next
  int m_nSpecialTaskForceStop = 0;
  std::array<int, 12> m_nCrewSkill{};   // by nationality, 1 to 100
  std::array<int, 20> m_aKeptValues{};  // stored for older programs

  // ==== totals of the campaign

  CShipTotal m_totalCommissioned;
  CShipTotal m_totalAlliedSunkSurface;
  CShipTotal m_totalJapaneseSunkSurface;
  CShipTotal m_totalAlliedSunkAir;
  CShipTotal m_totalJapaneseSunkAir;
  CShipTotal m_totalAlliedSunkSubmarine;
  CShipTotal m_totalJapaneseSunkSubmarine;
  CShipTotal m_totalJapaneseObtained;  // held at the start or gained by diplomacy
  CShipTotal m_totalJapaneseCurrent;
  std::array<CShipTotal, 2> m_aSpareShipTotals;

  CAirTotal m_AirTally;  // produced
  CAirTotal m_airAlliedLostInCombat;
  CAirTotal m_airJapaneseLostInCombat;
  CAirTotal m_airAlliedLostToGuns;
  CAirTotal m_airJapaneseLostToGuns;
  CAirTotal m_airAlliedLostOnGround;
  CAirTotal m_airJapaneseLostOnGround;
  CAirTotal m_airJapaneseObtained;
  CAirTotal m_airJapaneseCurrent;
  std::array<CAirTotal, 2> m_aSpareAirTotals;

  CLandTotal m_LandProducedTally;
  CLandTotal m_landAlliedLostInBattle;
  CLandTotal m_landJapaneseLostInBattle;
  CLandTotal m_landAlliedLostToFire;  // air raids and bombardments
  CLandTotal m_landJapaneseLostToFire;
  CLandTotal m_LandBaseTally;  // held at the start or gained later
  CLandTotal m_landJapaneseCurrent;
  std::array<CLandTotal, 2> m_aSpareLandTotals;

 private:
  template <class Condition>
  int FindRailway(Condition condition) const {
    const auto it = std::find_if(m_RailwayLaying.begin(), m_RailwayLaying.end(), condition);
    return it == m_RailwayLaying.end() ? -1 : static_cast<int>(it - m_RailwayLaying.begin());
  }
  int FindEuropeanEvent(CKavrelDoc& doc);
};
