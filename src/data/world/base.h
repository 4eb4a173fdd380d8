// Bases (根拠地): the places on the map where everything is made, kept, sent from and fought over.
//
// The rules lie side by side by subject: base.cpp (storage), base_economy.cpp, base_defences.cpp, base_neighbours.cpp,
// base_aircraft.cpp, base_land_units.cpp.
#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "data/forces/air_list.h"
#include "data/forces/land_list.h"
#include "data/forces/ship_total.h"
#include "data/world/base_array.h"
#include "data/world/base_point.h"
#include "data/world/dock.h"
#include "data/world/material.h"
#include "data/world/rute.h"

class CAir;
class CAirCategory;
class CCarryList;
class CSinarioHeader;

enum ERegion {
  kRegionJapan,
  kRegionManchuria,
  kRegionKorea,
  kRegionTaiwan,
  kRegionSouthSakhalin,
  kRegionFrenchIndochina,
  kRegionPacific1,
  kRegionPacific2,
  kRegionChina,
  kRegionThailand,
  kRegionBurma,
  kRegionIndia,
  kRegionIndianOcean,
  kRegionMalaya,
  kRegionDutchIndies,
  kRegionPhilippines,
  kRegionNewGuinea,
  kRegionAustralia,
  kRegionSoviet,
  kRegionNorthSakhalin,
  kRegionCount
};

enum EFactoryKind {
  kNoFactory = -1,
  kIronWorks,
  kRefinery,  // bauxite into aluminium
  kOilRefinery,
  kSyntheticOilPlant,
  kAmmunitionFactory,
  kNavyAirFactory,
  kArmyAirFactory,
  kChassisFactory,
  kLandWeaponFactory,
  kEngineFactory,
  kShipyard,
  kUndefinedFactory,
  kUsAirFactory,
  kUsLandWeaponFactory,
  kUsShipyard,
  kFactoryKindCount
};

enum EBaseType {
  kOnMap,
  kUsWestCoast,  // what raids on the US mainland aim at
  kUsEastCoast,
  kMissionArea,
  kHomeOfShips,
  kBackyard,
  kPatrolSea,
  kRaidTarget
};

enum ECitySize { kUninhabited, kVillage, kSmallCity, kMediumCity, kLargeCity, kCitySizeCount };  // 無人 … 大都市
enum ETerrain { kFlatLand, kWasteland, kMountains, kWetland, kJungle, kForest, kTerrainCount };  // 平地 … 森林
enum ELandArea { kSmallArea, kMediumArea, kLargeArea, kLandAreaCount };                          // 小, 中, 大
enum EPortSize { kNoPort, kSmallPort, kMediumPort, kLargePort, kPortSizeCount };  // 泊地なし … 大泊地
enum EMobilisation { kNoMobilisation, kNormalMobilisation, kDoubleMobilisation, kMobilisationCount };

// Whose new units appear at an Allied base.
enum EAppearanceKind {
  kNoAppearance,
  kAmericansAppear,
  kAustraliansAppear,
  kAmericansAndAustraliansAppear,
  kChineseAppear,
  kSovietsAppear,
  kBritishAppear,
  kBritishFlyingBoatsAppear,  // with Sunderlands
};

enum EEstablishment { kFighterEstablishment, kBomberEstablishment, kFlyingBoatEstablishment };
enum ESufficiency { kAircraftShort, kAircraftEnough, kAircraftToSpare };  // against the establishment

enum EEngineerMission { kBuildEntrenchment, kBuildAirfield, kLayLandMines, kLayRailway, kNoEngineerMission };
enum EPatrolMode { kAntiSubmarinePatrol, kNormalPatrol };

inline constexpr int kImpassableRoad = 5;  // ６級: neighbours without a land connection
inline constexpr int kNoResource = -1;

// The factory's full name, and the short one of lists.
inline constexpr const char* FactoryNames[] = {"製鉄所",       "精錬所",         "精油所",     "人造石油工場",
                                               "弾薬工場",     "海軍機工場",     "陸軍機工場", "シャーシ工場",
                                               "陸戦兵器工場", "発動機工場",     "造船所",     "未定義",
                                               "米航空機工場", "米陸戦兵器工場", "米造船所"};
inline constexpr const char* ShortFactoryNames[] = {"製鉄所", "精錬所", "精油所",   "人造石油", "弾薬",
                                                    "海軍機", "陸軍機", "シャーシ", "陸戦兵器", "発動機",
                                                    "造船所", "未定義", "航空機",   "陸戦兵器", "造船所"};

// What is known of a base since its last reconnaissance.
struct CBaseSummary {
  CAirList m_AirList;
  CLandList m_LandList;  // of the armies there, as are the two stocks
  CMaterial m_StockNotMoved;
  CMaterial m_StockMoved;
  int m_nEntrenchment = 0;
  int m_nAirfieldCapacity = 0;
  int m_nProductionPower = 0;
  CShipTotal m_Ships;  // in port, not in dock
};

// Everything that makes up a base and that a copy of it takes along. What no comment says to change comes from the
// scenario and stays. The Japanese words are those that the windows and the editor use.
struct CBaseState {
  // ---- the place

  int m_nRegion = kRegionJapan;                 // 地域
  int m_nCitySize = kLargeCity;                 // 都市規模
  int m_nTerrain = kFlatLand;                   // 地形
  int m_nLandArea = kSmallArea;                 // 地積
  std::string m_strSortName;                    // how the name is read: lists by name go by it
  CPoint m_ptPortOutside = kUnsetPoint;         // 港外座標: where sea routes begin and end
  CPoint m_ptProductionScreen = kUnsetPoint;    // 生産画面座標, in pixels
  std::array<CLink<CBase>, 4> m_pAdjacentBase;  // 隣接根拠地
  std::array<int, 4> m_nRoadClass{};            // 道路級数 to each of them: 0 for １級 to 5 for ６級
  CRuteArray m_Rutes;  // 航路データ: the Allied routes from here, for the editor; not stored

  // ---- people

  int m_nPublicOrder = 0;  // 治安度, 0 to 100; follows the garrison in every engineer phase
  int m_nCivilLevel = 0;   // 民度, 0 to 100: percent of the output; rises with low 操業率, falls with high
  int m_nArmyMorale = 0;   // 陸軍士気値: set when a turn starts; land battles change it
  int m_nMobilisation = kNormalMobilisation;  // the player's choice in the mobilisation phase
  std::string m_strArmyHQ;                    // 陸軍司令部: empty without one; the player names and moves it

  // ---- mine and factory

  int m_nResourceKind = kNoResource;  // 資源種類: a material
  int m_nMiningAmount = 0;            // 採掘量 of a turn at full rate, to 9,999
  int m_nMiningRate = 100;          // 操業率: 0 to 200 percent in steps of 50; the player sets it, as the factory's
  int m_nFactoryKind = kNoFactory;  // 工場種類
  int m_nProductionPower = 0;       // 生産力, to 999; raids lower it
  int m_nFactoryRate = 100;
  // Expansion (拡張 of mines, 増築 of factories): ordered this turn, done at the last chance, done at the last two.
  bool m_bMiningExpanding = false;
  bool m_bMiningExpanded = false;
  bool m_bMiningExpandedAgain = false;
  bool m_bExpanding = false;
  bool m_bFactoryExpanded = false;
  bool m_bFactoryExpandedAgain = false;
  std::optional<CDock> m_Dock;  // of shipyards only

  // ---- what lies here; troops and goods of an Allied base are its armies', copied here when it is attacked

  CMaterial m_StockNotMoved;  // 未移動: what leaves or is used up is taken from it
  CMaterial m_StockMoved;     // 移動済: what arrives; joins the other in the maintenance phase
  CMaterial m_KeepMaterial;   // what regular transports leave here, -1 everything; the player sets it
  CAirList m_AirList;         // 未飛行 and 飛行済
  CLandList m_LandList;       // 未行動 and 行動済: the garrison

  // ---- port, airfield and defences: engineers raise them, raids and bombardments lower them

  int m_nPortSize = kNoPort;                    // 港湾規模; nothing changes it
  int m_nSeaMines = 0;                          // 機雷敷設数, to 999; minelayers lay them, minesweepers clear them
  int m_nLandMines = 0;                         // 地雷埋設数
  int m_nAirfieldCapacity = 0;                  // 飛行場能力: what can take off goes by it
  int m_nEntrenchment = 0;                      // 陣地, in points of work, to 20,000
  int m_nEngineerMission = kNoEngineerMission;  // 工兵任務
  std::array<int, 3> m_aEngineeringTargets{-1, -1, -1};  // where the first three missions stop; -1 unset

  // ---- patrols and reconnaissance

  CLink<CAir> m_pPatrolAir;                  // what the player lets patrol regularly
  int m_nPatrolMode = kAntiSubmarinePatrol;  // of the regular patrol, as the type
  int m_nPatrolRange = 0;                    // km, of this turn's patrol; 0 none
  bool m_bPatrol = false;                    // flown this turn
  bool m_bPortTraffic = false;               // 港湾入出港: ships entered or left this turn
  int m_nLastReconnaissance = -1;     // 最終偵察ターン: turn serial of the last enemy reconnaissance, -1 never
  bool m_bReconnaissanceDue = false;  // in this turn the Allies can still think of scouting it
  CBaseSummary m_Summary;

  // ---- what the computer player goes by

  bool m_bOffMap = false;                             // マップ外根拠地
  int m_nBaseType = kOnMap;                           // 根拠地タイプ
  bool m_bUsTarget = false;                           // of off-map bases: offered when the player raids the US mainland
  int m_nClimateZone = -1;                            // 使用気候区: the weather area (0 to 79) of an off-map base
  int m_nAppearanceKind = kNoAppearance;              // 出現根拠地種類
  CLink<CBase> m_pLinkedBase;                         // 思考用連結根拠地: the computer player sees both as one
  std::array<int, 3> m_aAirEstablishment{};           // 航空機定数(F,B,PBY): how many aircraft should be here
  std::array<CLink<CAirCategory>, 6> m_pAirCategory;  // 航空機カテゴリー: which types they are
  bool m_bFlyingBoatRelay = false;                    // ＰＢＹ中継根拠地
  bool m_bSectorCentre = false;                       // 戦区中心点: the Allied main base may stand here
  int m_nSector = -1;                                 // 戦区番号
  std::vector<CLink<CBase>> m_aFirstClassBases;       // １級戦区所属根拠地, of the sector around this centre
  std::vector<CLink<CBase>> m_aSecondClassBases;      // ２級戦区所属根拠地
  int m_nInterceptionRadius = 0;          // 艦隊迎撃半径, in map units; 0: no fleet sails to intercept
  CPoint m_ptInterceptionCentre{-1, -1};  // 迎撃中心点
};

class CBase : public CBasePoint, public CBaseState {
 public:
  static constexpr int kUnreached = 10000;
  static constexpr int kRuggedAirfield = 30;  // what raids and captures leave of a larger one
  static constexpr int kLandAirfield = 40;    // needed by aircraft with wheels
  static constexpr int kMaxEntrenchment = 20000;
  static constexpr int kRoomForAll = 2000000000;  // the capacity of the largest ports

  CBase();
  ~CBase() override;

  // Marks of searches and checks under way; neither stored nor copied.
  int m_nHops = 0;  // from neighbour to neighbour, from where the search began; kUnreached: it didn't come here
  bool m_bRailLinked = false;           // to Tokyo: the base shares the national stockpile
  std::array<int, 2> m_aSufficiency{};  // ESufficiency of the fighters and the bombers

  // ---- storage: base.cpp

  void Copy(const CBase& other);
  void FixupLinks(const CArchive& ar);
  void Serialize(CArchive& ar) override;
  CDock* GetDock() { return m_Dock ? &*m_Dock : nullptr; }

  std::string FormatResource() const;
  std::string FormatFactory() const;

  // ---- production, mining, people: base_economy.cpp

  int GetMiningOutput() const;
  // Expansion steps and their costs fall when the last chance to expand was used too.
  int GetMiningExpansionStep(bool bRepeated) const;
  int GetMiningExpansionIronCost(bool bRepeated) const;
  int GetMiningExpansionCementCost(bool bRepeated) const;
  int ExpandMining(bool bRepeated);
  int GetFactoryExpansionStep(bool bRepeated) const;
  int GetFactoryExpansionIronCost(bool bRepeated) const;
  int GetFactoryExpansionCementCost(bool bRepeated) const;
  int GetProductionOutput() const;

  int LowerCivilLevel(int n);
  void RaiseCivilLevel(int n);
  void DecrementCivilLevel();
  void LowerPublicOrder(int n);  // to 50 at least
  void RaisePublicOrder(int n);
  int GetSecurityPower() const;

  int GetMaterialTotal(int nMaterial) const {
    return m_StockNotMoved.GetAmount(nMaterial) + m_StockMoved.GetAmount(nMaterial);
  }
  // Where that goes which is gained here: into the national stockpile, if the railway leads there.
  CMaterial& GetStockFor(CSinarioHeader& header);

  // ---- capacities and defences: base_defences.cpp

  int GetPortCapacity() const;  // ship steps
  int GetLandCapacity() const;
  int GetMaxAirfieldCapacity() const;
  int GetMaxLandMines() const;
  int GetMaxEntrenchment() const { return GetMaxEntrenchment(m_LandList); }
  static int GetMaxEntrenchment(const CLandList& units);  // that these can dig
  int GetMinefieldRate() const;                           // percent
  void AddSeaMines(int n);
  void RemoveSeaMines(int n);
  int LowerAirfieldCapacity(int n);
  int LowerEntrenchment(int n);
  // In tenths: 50 is shown as 5.0. A strength of -1 is that of the base's own units, an entrenchment of -1 the base's
  // own.
  int GetEntrenchmentRate(int nStrength = -1, int nEntrenchment = -1) const;
  int GetEntrenchmentRateWithRear(int nStrength = -1) const;
  bool SetEngineeringTarget(int nMission, int nValue);  // true when it changed
  void SetDefaultEngineeringTargets();

  bool CanOperateLandAircraft() const { return m_nAirfieldCapacity >= kLandAirfield; }
  bool IsOnMainland() const;  // of Asia, or on Sakhalin: the Allies there lack the radar and the flak of the West

  void ResetPatrol();  // no type, range or flag

  // ---- neighbours: base_neighbours.cpp

  void GetNeighbours(CBaseArray& result) const;  // appends
  bool HasEnemyNeighbour() const;
  bool HasJapaneseNeighbour() const;
  bool HasAlliedNeighbour() const;
  bool HasNoNeighbour() const;
  int IndexOfNeighbour(const CBase* pBase) const;
  int GetRoadClassTo(const CBase& neighbour) const;  // kImpassableRoad where there is no road
  bool HasOwnLandLink() const { return CountOwnLandLinks() > 0; }
  int CountOwnLandLinks() const;
  void ResetHops() { m_nHops = kUnreached; }

  // ---- aircraft: base_aircraft.cpp

  // What an own base can service in a turn: by its maintenance troops, and by flying boat tenders in port.
  int GetMaintenanceCapacity() const;
  void RepairAircraft(int nPoints);
  void EndOfTurnRefresh(int nExtraPoints);
  void SaveAirListOrder();
  void RestoreAirListOrder();

  int CountFighters() const;

  CAir* GetCategoryCurrentType(int nSlot) const;
  int FindCategorySlot(const CAir* pAir) const;
  struct CCategorySlots {
    int nDayFighter = -1;
    int nNightFighter = -1;
    int nDiveBomber = -1;
    int nLevelBomber = -1;
  };
  CCategorySlots FindCategorySlots() const;
  int CountCategoryAircraft(int nSlot, int nWhich) const;
  CAirCategory* FindCategoryByKind(int nKind) const;
  int GetFlyingBoatShortfall() const;
  void GetCategoryTypes(std::vector<CAir*>& result) const;

  // ---- land units and cargo: base_land_units.cpp

  void TakeCargo(const CCarryList& cargo);
  void DeliverCargo(const CCarryList& cargo);
  int GetFieldForces(CLandList& result) const;  // adds them; returns the ammunition

  void RefreshSummary();
  void TakeArmyTotals();

  // ---- the computer player's sectors

  void AddFirstClassSectorBase(CBase* p) { m_aFirstClassBases.emplace_back(p); }
  void AddSecondClassSectorBase(CBase* p) { m_aSecondClassBases.emplace_back(p); }

 private:
  std::vector<CAir*> m_aRememberedAirs;
};
