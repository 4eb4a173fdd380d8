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
#include "data/forces/land_total.h"
#include "data/forces/ship_total.h"
#include "data/world/days.h"
#include "data/world/material.h"
#include "data/world/product_record.h"
#include "data/world/sinario_settings.h"

class CCarryList;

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

// How the game ended; the ending screen and the last entry of the history tell it.
enum EGameEnd { kGameGoesOn = -1, kGamePeace, kGameSurrender, kGameTokyoLost, kGameIndustryLost, kGameLastTurn };
inline constexpr int kLeastHomelandProduction = 5500;  // below it the industry counts as lost

enum EShipRecord { kRecordAllShips, kRecordLargeShips, kRecordNoShips };
enum ERefineryMode { kHighPrecision, kStandardPrecision, kLowPrecision };    // 高精度, 標準, 低精度
enum EPriceLevel { kHighPrice, kNormalPrice, kLowPrice, kPriceLevelCount };  // 高値, 通常, 底値
enum EDevelopRoll { kNotRolled, kProgress, kStalled };
enum EBalloonLevel { kNoBalloons, kBalloonsApproved, kBalloonsEnded, kBalloonLevelCount };
enum ESovietEntry { kSovietsKeepTreaty, kSovietsBrokeTreaty, kSovietsBrokeRelations, kSovietsAtWar, kSovietEntryCount };

// What a German submarine brings.
enum EUBoatAid {
  kNoAid,
  kAidScience,  // six times the points of this turn's technologies
  kAidSyntheticOil,
  kAidIndianLeader,
  kAidSubmarine,  // Ｕ９型
  kAidHs293,
  kAidBalkon,
  kAidBolt,
  kAidWren,
  kAidFighter3,  // ３式戦１型丙
  kAidFighter2,  // ２式単戦２型改
  kAidTiger1,
  kAidPanther,
  kAidAntiAirTank,  // 東風対空戦車
  kAidAssaultGun,   // 灰色熊突撃砲
  kAidTiger2,
  kAidEngineProgress,
  kAidEngineManHours,
  kUBoatAidCount
};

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
  std::vector<int> m_aQueue;  // one trend a turn, from the events in Europe
  int m_nPriceLevel = kNormalPrice;
};

class CSinarioHeader : public CSinarioSettings {
 public:
  static constexpr int kUsScoutings = 10;              // of each allowance
  static constexpr int kMostMidgetSubmarines = 99999;  // in stock
  static constexpr int kNoTechnologyPriority = 4;      // the line of what is not developed

  CSinarioHeader();

  // ---- turns and commands

  CDays GetStartDate() const { return CDays(m_nStartTurn); }
  // Small nations build their fleets up only while the war is still ahead of them.
  bool HasSmallNavies() const { return GetStartDate().m_nYear == 1939 || GetStartDate().m_nYear == 1941; }
  void NextTurn();
  void AddFirstCommand() { ++m_nJapaneseCommands; }
  void SetGameEndState(int n) { m_nGameEndState = n; }
  int GetGameEndState() const { return m_nGameEndState; }

  // ---- stocks

  void AddMidgetSubmarines(int n) { m_nMidgetSubStock = std::min(m_nMidgetSubStock + n, kMostMidgetSubmarines); }
  void RemoveMidgetSubmarines(int n) { m_nMidgetSubStock -= n; }
  void AddWarHorses(int n) { m_nHorseStock += n; }
  void RemoveWarHorses(int n) { m_nHorseStock -= n; }
  void AddCargoToStockpile(const CCarryList& cargo);

  // ---- the computer side

  int NextAlliedFleetNumber();
  int NextAlliedSubmarineNumber();

  // ---- railways and canals

  int FindRailwayLaying(const CBase* pA, const CBase* pB) const;  // -1 when there is none, as the next two
  int FindFreeRailwayLaying() const;
  int FindRailwayLayingOf(const CBase* pBase) const;
  int CountRailwayLaying() const;
  void SetRailwayLaying(int i, CBase* pA, CBase* pB);
  void ClearRailwayLaying(int i) { m_RailwayLaying[i].Clear(); }

  bool IsCanalClosed() const { return m_nCanalClosedTurns > 0; }  // Panama

  // ---- the totals of the campaign, in the order of the file

  std::array<CShipTotal*, 11> GetShipTotals();
  std::array<CAirTotal*, 11> GetAirTotals();
  std::array<CLandTotal*, 9> GetLandTotals();

  // ---- storage: sinario_header_storage.cpp. Load into a new header: what a file lacks stays as it is.

  void FixupLinks(const CArchive& ar);
  void Serialize(CArchive& ar);

  // The Japanese words below are those that the windows and the scenario's editor use. Dates are turn serials.

  // ==== identity and calendar

  std::string m_strSaveName;              // of the slot that the game was saved in
  int64_t m_nSaveTime = 0;                // seconds, of the file that the header was read from; not stored
  std::string m_strName;                  // シナリオ名
  bool m_bCampaign = false;               // シナリオタイプ: a campaign, else a short scenario
  int m_nNumber = -1;                     // シナリオ番号; 1 to 12: built in
  int m_nExplanationMap = -1;             // シナリオ説明マップ番号: n of "scnmap%d.bmp"
  int m_nDate = 1;                        // 現在ターン
  int m_nStartTurn = 1;                   // 開始ターン
  int m_nEndTurn = 1000;                  // 終了ターン: the last to be played
  int m_nPhase = kPhaseTitle;             // EPhase
  bool m_bCampaignChangeAllowed = false;  // キャンペーンシナリオへ変更可能, when the last turn has ended
  bool m_bOpeningDeployment = true;  // シナリオ冒頭で艦隊位置の変更あり: the player may move fleets first
  bool m_bOpeningClassChange = true;  // シナリオ冒頭で個艦の艦型変更あり: and change the class of ships
  bool m_bEdited = false;             // the player opened it in the editor
  int m_nGameEndState = kGameGoesOn;  // EGameEnd

  // ==== what the history records (戦闘履歴設定)

  bool m_bHistoryRecording = true;            // 戦闘履歴の記録
  int m_nLandBattleRecord = 0;                // 陸戦の記録: 0 all, 1 from 500 units, 2 from 1000
  int m_nBombingRecord = 0;                   // 爆撃戦の記録: 0 from 50 aircraft, 1 from 100, 2 from 200
  int m_nSinkingRecord = kRecordAllShips;     // 艦船の沈没
  int m_nCommissionRecord = kRecordAllShips;  // 艦船の竣工
  bool m_bProductionHistory = false;          // 生産・動員の記録

  // ==== the home stockpile and production

  CMaterial m_Stockpile;                     // 国家備蓄, shared by all bases on the railway to Tokyo
  CMaterial m_StockpileLimit;                // what it holds at most; the player may lower it
  int m_nMidgetSubStock = 0;                 // 甲標的, to kMostMidgetSubmarines
  int m_nHorseStock = 0;                     // 軍馬, to 99,999,999
  int m_nOctane = 95;                        // オクタン価, 70 to 100; follows the refining
  int m_nRefineryMode = kStandardPrecision;  // the player's choice on the central processing screen
  double m_dSyntheticOilEfficiency = 0.5;    // 生産効率: oil for coal; German aid raises it by 0.1
  bool m_bMineGraph = false;                 // the mining screen shows the output, else the stock
  bool m_bMakeGraph = false;                 // as does the processing screen
  bool m_bWarHorsesDelivered = false;        // how far this turn's mobilisation is, as the next
  bool m_bMobilizeOrderStage = false;
  std::array<int, 4> m_nMakerFatigue{};  // メーカー疲労度, 0 to 50: 三菱, 中島, 川崎・愛知, その他
  std::array<int, 8> m_nAirDevelopRolls{};  // EDevelopRoll of this turn, by development line of aircraft
  // What is developed first, as the player chose: the category of ship classes and of land weapons, the maker of
  // engines (-1 none), and the line of technologies.
  int m_nClassPriority = -1;
  int m_nLandPriority = -1;
  int m_nEnginePriority = -1;
  int m_nTechnologyPriority = kNoTechnologyPriority;

  CProductRecord m_ProductionHistory{10};  // of the last turns, for the graphs
  CProductRecord m_TurnProduction{1};      // of this turn, until processing has ended
  // Patterns (パターン) are what the player has registered, orders what is made in this phase.
  CAirProductPattern m_NavyAirPattern;
  CAirProductPattern m_ArmyAirPattern;
  CAirProductPattern m_NavyAirOrders;
  CAirProductPattern m_ArmyAirOrders;
  CAirProduct m_AirProduct;  // the man-hours of this phase, as m_LandProduct
  CEngineProductPattern m_EnginePattern;
  CEngineProductPattern m_EngineOrders;
  CLandProduct m_LandProduct;
  CLandProductPattern m_LandPattern;
  CLandProductPattern m_LandOrders;
  CChassisProductPattern m_ChassisPattern;
  CChassisProductPattern m_ChassisOrders;

  // ==== railways that engineers are laying

  std::array<CRailwayLaying, 5> m_RailwayLaying;  // Japan's
  CRailwayLaying m_BritishRailway;
  CRailwayLaying m_SovietRailway;

  // ==== the world: written by the phases of events and diplomacy

  int m_nEuropeEvent = -1;                       // of this turn; -1 none
  bool m_bEuropeEventsStopped = false;           // 欧州イベント停止モード
  bool m_bGermanyAtWar = false;                  // ドイツ参戦
  bool m_bGermanSovietWar = false;               // 独ソ戦をしている
  bool m_bGermanSovietPeace = false;             // 独ソ講和成立
  bool m_bFranceSurrendered = false;             // フランスが降伏している
  std::array<CMarket, 6> m_Markets;              // iron ore, bauxite, crude oil, iron, aluminium, cement
  int m_nEmbargoLevel = 0;                       // 禁輸措置, 0 to 5, in steps of 20 percent
  int m_nEmbargoPressure = 0;                    // levels to come; captures in China raise it
  int m_nSovietEntryLevel = kSovietsKeepTreaty;  // ソ連参戦ﾚﾍﾞﾙ
  bool m_bUsMainlandBombed = false;              // 米本土が戦略爆撃を受けた
  bool m_bFirstBombingEvent = false;  // 米本土初回戦略爆撃イベント; has been shown, as the next two
  bool m_bBombingStatement = false;   // the president's answer to it
  bool m_bIndustryLossEvent = false;  // 米本土戦略爆撃工業力1000未満イベント
  bool m_bHawaiiFell = false;         // ハワイが占領されたことがある, as the next three
  bool m_bDutchHarborFell = false;
  bool m_bSamoaFell = false;
  bool m_bNewCaledoniaFell = false;
  int m_nAdduFallTurn = -1;             // ｱｯｽﾞ陥落ﾀｰﾝ
  int m_nCanalClosedTurns = 0;          // 修理完了迄: Panama, after a raid of submarine aircraft
  bool m_bIndianLeaderArrived = false;  // ﾁｬﾝﾄﾞﾗﾎﾞｰｽﾞ来日
  int m_nBalloonLevel = kNoBalloons;    // 風船爆弾レベル
  int m_nBalloonStartTurn = -1;         // 風船爆弾開始
  int m_nLargeQuakes = 0;               // 大型地震発生回数, at most 1
  int m_nSmallQuakes = 0;               // 小型地震発生回数, at most 5
  int m_nLastQuakeTurn = 0;             // 前回地震ﾀｰﾝ; 0 none
  int m_nIntelligenceRate = 0;          // 連絡確率: percent of Allied news that reach the player this turn

  std::vector<int> m_aUBoatVisits;  // Uﾎﾞｰﾄ来日リスト: one entry for each coming turn, non-zero: a U-boat arrives
  int m_nUBoatAid = kNoAid;         // Ｕﾎﾞｰﾄｲﾍﾞﾝﾄ: what this turn's U-boat brought
  int m_nUBoatsArrived = 0;         // since the beginning
  int m_nUBoatsThisYear = 0;     // 年度内Uﾎﾞｰﾄ来日数
  bool m_bBalkonUsable = false;  // バルコン使用可
  bool m_bBoltUsable = false;    // ボルト使用可
  bool m_bWrenUsable = false;    // ミソサザイ使用可

  // ==== operations

  int m_nJapaneseCommands = 0;  // 残りｺﾏﾝﾄﾞ of this phase, as the next
  int m_nAlliedCommands = 0;
  int m_nSurpriseCommands = 0;    // 戦略奇襲: so many commands the Allies still skip
  bool m_bJapanesePanic = false;  // 指揮パニック: the side loses its next command
  bool m_bAlliedPanic = false;
  int m_nInitialBases = 0;      // 開始時の日本軍根拠地: counted when play begins
  int m_nCapitalShipsSunk = 0;  // 連合軍主力艦撃沈: carriers and battleships; victory asks for them

  // ==== the computer side

  CLink<CBase> m_pTheatreCentre;             // 戦区中心点: the Allied main base, on or off the map
  int m_nTheatreDecisionTurn = 0;            // 戦区決定ターン: when it is chosen anew; 0 never
  int m_nUsPhaseScoutings = kUsScoutings;    // flights left in this operations phase
  int m_nUsOpeningScoutings = kUsScoutings;  // flights left on the opening date, beyond those
  int m_nAlliedFleetNumber = 1;              // n of the next 連合軍第%d艦隊, 1 to 99
  int m_nAlliedSubmarineNumber = 1;          // and 連合軍第%d潜水隊
  int m_nSurfacedSubmarinesSunk = 0;         // 連合浮上潜水艦沈没数: from 30 on they stay below
  int m_nSubmarinesSunk = 0;                 // 連合潜水艦沈没数
  int m_nSubmarineGroupSize = 0;  // 連合潜水隊編成隻数, to 10; grows with every 20 sunk. 0: none sails
  int m_nUsTorpedoDuds = 0;       // 米軍魚雷不発カウンタ, 0 to 49: the more, the fewer duds
  std::array<CLink<CBase>, 2> m_aLandingDestinations;  // 上陸艦隊出港先 of the US landing fleets, the last first
  std::array<CLink<CBase>, 3> m_aRecentBases;          // where supply fleets were wiped out, the last one last
  CLink<CBase> m_pStrategicBombingTarget;  // 戦略爆撃危険目標: spared since a raid that cost too much, as the next
  CLink<CBase> m_pNormalBombingTarget;     // 通常爆撃危険目標
  int m_nNormalBombingTurn = -1;           // of that raid
  CLink<CBase> m_pBritishLandingTarget;  // 英上陸目標根拠地
  int m_nBritishLandingTurn = -1;        // 英上陸艦隊出港ターン, the last one
  int m_nBritishStrikeTurn = -1;         // 英打撃艦隊出港ターン, the last one
  int m_nMainlandLandingStop = 0;  // 日本本土戦略上陸禁止ｶｳﾝﾀ: turns without a landing in Japan after one has sailed
  int m_nSpecialTaskForceStop = 0;           // 特殊機動艦隊出港停止カウンタ: turns, in the same way
  std::array<int, 12> m_nCrewSkill{};        // 搭乗員練度 by CAir::ENationality, 1 to 100
  std::array<int, 20> m_aNextShipNumbers{};  // by series of numbered names: where the next search begins, 0 to 999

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
};
