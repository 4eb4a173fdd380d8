// Bases (根拠地): the places on the map where everything is made, kept, sent from and fought over.
//
// The rules lie side by side by subject: base.cpp (storage), base_economy.cpp, base_defences.cpp,
// base_aircraft.cpp, base_land_units.cpp, base_capture.cpp, base_strike.cpp.
#pragma once

#include <array>
#include <memory>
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
class CAirForce;
class CAirForceData;
class CAirListPlus;
class CAirOrganize;
class CCarryList;
class CPositionList;
class CShip;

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

enum EEngineerMission { kBuildEntrenchment, kBuildAirfield, kLayLandMines, kLayRailway, kNoEngineerMission };
enum EPatrolMode { kAntiSubmarinePatrol, kNormalPatrol };

inline constexpr int kImpassableRoad = 5;  // ６級: neighbours without a land connection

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

// How a base changed hands: what the old owner could not destroy.
struct CCapture {
  bool m_bAirborne = false;       // paratroops took part: airfield and factory fall intact
  bool m_bQuickDecision = false;  // most of the factory is saved
  bool m_bFactorySpared = false;
};

// Everything that makes up a base and that a copy of it takes along.
struct CBaseState {
  int m_nRegion = kRegionJapan;
  int m_nCitySize = 4;  // 無人, 村落, 小都市, 中都市, 大都市
  int m_nTerrain = 0;   // 平地, 荒地, 山地, 湿地, 密林, 森林
  int m_nLandArea = 0;  // 小, 中, 大
  std::string m_strSortName;
  std::string m_strArmyHQ;
  CPoint m_ptPortOutside = kUnsetPoint;       // where sea routes begin and end
  CPoint m_ptProductionScreen = kUnsetPoint;  // on the production screens
  std::array<CLink<CBase>, 4> m_pAdjacentBase;
  std::array<int, 4> m_nRoadClass{};  // 0 to 5 for １級 to ６級
  CRuteArray m_Rutes;                 // that start here; not stored with the base

  int m_nPublicOrder = 0;  // 治安度, 0 to 100
  int m_nCivilLevel = 0;   // 民度, 0 to 100
  int m_nArmyMorale = 0;
  int m_nMobilisation = 1;  // 0 none, 1 normal, 2 double

  int m_nResourceKind = -1;  // a material
  int m_nMiningAmount = 0;
  int m_nMiningRate = 100;  // percent
  int m_nFactoryKind = kNoFactory;
  int m_nProductionPower = 0;
  int m_nFactoryRate = 100;  // percent
  // Expansion: ordered this turn, done at the last chance to expand, done at the last two.
  bool m_bMiningExpanding = false;
  bool m_bMiningExpanded = false;
  bool m_bMiningExpandedAgain = false;
  bool m_bExpanding = false;
  bool m_bFactoryExpanded = false;
  bool m_bFactoryExpandedAgain = false;
  std::optional<CDock> m_Dock;  // shipyards only

  CMaterial m_StockNotMoved;
  CMaterial m_StockMoved;    // arrived this turn
  CMaterial m_KeepMaterial;  // what regular transports leave here; -1 everything
  CAirList m_AirList;
  CLandList m_LandList;

  int m_nPortSize = 0;  // 0 no port, to 3
  int m_nSeaMines = 0;
  int m_nLandMines = 0;
  int m_nAirfieldCapacity = 0;
  int m_nEntrenchment = 0;
  int m_nEngineerMission = kNoEngineerMission;
  std::array<int, 3> m_aEngineeringTargets{-1, -1, -1};  // of the first three missions

  CLink<CAir> m_pPatrolAir;
  int m_nPatrolMode = kNormalPatrol;
  int m_nPatrolRange = 0;  // km, flown this turn
  bool m_bPatrol = false;
  bool m_bPortTraffic = false;        // ships entered or left this turn
  int m_nLastReconnaissance = -1;     // turn serial
  bool m_bReconnaissanceDue = false;  // for the computer player
  CBaseSummary m_Summary;

  // What the computer player goes by.
  bool m_bOffMap = false;
  int m_nBaseType = kOnMap;
  int m_nClimateZone = -1;  // weather area of an off-map base
  int m_nAppearanceKind = 0;
  bool m_bFlyingBoatRelay = false;
  CLink<CBase> m_pLinkedBase;
  std::array<int, 3> m_aAirEstablishment{};  // fighters, bombers, flying boats
  std::array<CLink<CAirCategory>, 6> m_pAirCategory;
  bool m_bSectorCentre = false;
  int m_nSector = -1;
  std::vector<CLink<CBase>> m_aFirstClassBases;  // of the sector
  std::vector<CLink<CBase>> m_aSecondClassBases;
  int m_nInterceptionRadius = 0;  // km
  CPoint m_ptInterceptionCentre{-1, -1};

  // Kept in the files; no rule reads them.
  int m_nExtraA = 0;
  int m_nExtraB = 0;
  int m_nExtraJ = 0;
  int m_nExtraK = 0;
  int m_nExtraL = 0;
};

class CBase : public CBasePoint, public CBaseState {
 public:
  static constexpr int kUnreached = 10000;
  static constexpr int kRuggedAirfield = 30;  // what raids and captures leave of a larger one
  static constexpr int kLandAirfield = 40;    // needed by aircraft with wheels
  static constexpr int kMaxEntrenchmentTarget = 20000;

  CBase();
  ~CBase() override;

  // Marks of searches and checks under way; neither stored nor copied.
  int m_nRoadDistance = 0;     // kUnreached outside the search
  bool m_bRailLinked = false;  // to Tokyo: the base shares the national stockpile
  bool m_bRailMark = false;
  std::array<int, 2> m_aSufficiency{};  // fighters, bombers: 0 too few, 1 enough, 2 too many

  // ---- storage: base.cpp

  bool IsBase() const override { return true; }
  void Copy(const CBase& other);
  void SaveBackup();
  void RestoreBackup();
  void DropBackup();
  const CBase* GetBackup() const { return m_pBackup.get(); }
  void FixupLinks(const CArchive& ar);
  void Serialize(CArchive& ar) override;
  CDock* GetDock() { return m_Dock ? &*m_Dock : nullptr; }

  std::string FormatResource() const;
  std::string FormatResourceWithRate() const;
  std::string FormatFactory() const;
  std::string FormatFactoryWithRate() const;

  // ---- production, mining, people: base_economy.cpp

  int GetMiningOutput() const;
  int LowerMiningRate();  // one step; returns the new output
  // Expansion steps and their costs fall when the last chance to expand was used too.
  int GetMiningExpansionStep(bool bRepeated) const;
  int GetMiningExpansionIronCost(bool bRepeated) const;
  int GetMiningExpansionCementCost(bool bRepeated) const;
  int ExpandMining(bool bRepeated);
  int GetFactoryExpansionStep(bool bRepeated) const;
  int GetFactoryExpansionIronCost(bool bRepeated) const;
  int GetFactoryExpansionCementCost(bool bRepeated) const;
  int GetProductionOutput() const;
  int GetReducedProductionOutput() const;  // at the next lower rate
  bool LowerFactoryRate();
  int LowerProductionPower(int n);  // these return how much it fell
  bool IsOilFactory() const { return m_nFactoryKind == kOilRefinery || m_nFactoryKind == kSyntheticOilPlant; }
  bool IsAircraftOrEngineFactory() const;
  bool IsChassisOrLandWeaponFactory() const;

  int LowerCivilLevel(int n);
  void RaiseCivilLevel(int n);
  void DecrementCivilLevel();
  void LowerPublicOrder(int n);  // to 50 at least
  void RaisePublicOrder(int n);
  bool LowerArmyMorale();
  int GetMobilisationYield(int nLevel) const;
  int GetSecurityPower() const;
  int GetUnitLabour() const { return GetListLabour(m_LandList); }
  static int GetListLabour(const CLandList& list);

  // Moves up to the requested amounts; the request becomes what was taken.
  void TransferStock(CBase& destination, CMaterial& request);

  // ---- capacities, defences, neighbours: base_defences.cpp

  int GetPortCapacity() const;  // ship steps
  int GetLandCapacity() const;
  int GetMaxAirfieldCapacity() const;
  int GetMaxLandMines() const;
  int GetMinefieldRate() const;  // percent
  void AddSeaMines(int n);
  void RemoveSeaMines(int n);
  int LowerAirfieldCapacity(int n);
  int LowerEntrenchment(int n);
  // In percent. A strength of -1 is that of the base's own units, an entrenchment of -1 the base's own.
  int GetEntrenchmentRate(int nStrength = -1) const { return GetEntrenchmentRateFor(nStrength, m_nEntrenchment); }
  int GetEntrenchmentRateFor(int nStrength, int nEntrenchment) const;
  int GetEntrenchmentRateWithRear(int nStrength = -1) const { return GetEntrenchmentRateForValue(nStrength, -1); }
  int GetEntrenchmentRateForValue(int nStrength, int nEntrenchment) const;
  bool SetEngineeringTarget(int nMission, int nValue);  // true when it changed
  void SetDefaultEngineeringTargets();

  static bool IsFlyingWeather(int nWeather);
  static bool IsFairWeather(int nWeather) { return nWeather >= 0 && nWeather <= 2; }
  static bool IsClearWeather(int nWeather) { return nWeather == 0 || nWeather == 1; }
  bool CanOperateLandAircraft() const { return m_nAirfieldCapacity >= kLandAirfield; }
  int GetAirUnitBlock(const CAirForceData& force) const;  // 0 or the code of an error text
  bool CanLaunchAirUnit(const CAirForceData& force) const;
  bool IsNotContinentalRegion() const;
  int GetSpecialLocationKind() const;  // 1 Hawaii, 2 Dutch Harbor, 3 Japan

  void GetNeighbours(CBaseArray& result) const;  // appends
  bool HasFirstNeighbour() const { return m_pAdjacentBase[0]; }
  bool HasEnemyNeighbour() const;
  bool HasJapaneseNeighbour() const;
  bool HasAlliedNeighbour() const;
  bool HasNoNeighbour() const;
  int IndexOfNeighbour(const CBase* pBase) const;
  bool HasOwnLandLink() const { return CountOwnLandLinks() > 0; }
  int CountOwnLandLinks() const;
  void MarkOwnLandLinks();
  void ResetRoadDistance() { m_nRoadDistance = kUnreached; }
  void ResetPatrol();  // no type, range or flag

  // ---- aircraft: base_aircraft.cpp

  // Wear of one turn. The second list tells it by base.
  void AirAttrition(CAirList& losses, CAirListPlus* pLossesByBase);
  // Take-off; aircraft that break down stay behind. A slot's count of -1 asks for as many as possible. The key and
  // the date round: see ApplyPercent.
  void LaunchWithBreakdowns(CAirForceData& force, CAirList& losses, int nKey, int nDate);
  void LandAirForce(CAirForce& force);
  void LaunchEight(CAir* pAir);
  void ConsumeAirFuel(const CAirOrganize& group);
  void ConsumeAirAmmunition(const CAirOrganize& group);
  void RepairAircraft(int nPoints);
  void EndOfTurnRefresh(int nExtraPoints);
  void SaveAirListOrder();
  void RestoreAirListOrder();
  void AddAircraftHolding(CAir* pAir, CPositionList& result);
  void FillAllAircraft();  // debugging
  void RemoveBombersForArmistice();

  int CountFighters() const;
  bool HasFighterStrength(int n) const;
  bool HasNightInterceptorStrength(int n) const;
  bool HasInterceptorStrength(int n) const;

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
  int CheckEstablishment(int nRole, double factor);  // into m_aSufficiency; returns the number aimed at
  int GetFlyingBoatShortfall() const;
  void GetCategoryTypes(std::vector<CAir*>& result) const;
  bool HasManyUncategorisedBombers() const;
  // How far a type has given way to the next of its category: 4 down to 1, -1 outside the change.
  int GetSuccessorStage(const CAir* pAir, CAir*& pSuccessor, int nDate, int nLimit) const;

  // ---- land units and cargo: base_land_units.cpp

  void TakeCargo(const CCarryList& cargo);
  void DeliverCargo(const CCarryList& cargo);
  void ReceiveLandForces(const CLandList& list, int nAmmunition);
  void SpreadLandLosses(const CLandList& losses);
  int GetFieldForces(CLandList& result) const;  // adds them; returns the ammunition
  void AddLandHolding(CLand* pLand, CPositionList& result);
  void ReturnStockToNation(CMaterial& stockpile);
  void ReturnAircraftToReserve();
  void ReturnLandUnitsToReserve();
  void TakeShipContents(CShip& ship);

  // ---- owners and summaries: base_capture.cpp

  void RefreshSummary();
  void TakeArmyTotals();
  void ApplyCaptureEffects(const CCapture& capture);
  void OccupyByJapan(const CLandList& units, int nAmmunition, const CCapture& capture);
  void OccupyByAllies(const CLandList& units, int nAmmunition, const CCapture& capture);

  // ---- the computer player's view: base_strike.cpp

  void AddFirstClassSectorBase(CBase* p) { m_aFirstClassBases.emplace_back(p); }
  void AddSecondClassSectorBase(CBase* p) { m_aSecondClassBases.emplace_back(p); }
  void ClearFirstClassSectorBases() { m_aFirstClassBases.clear(); }
  void ClearSecondClassSectorBases() { m_aSecondClassBases.clear(); }
  bool HasMilitaryValue() const;
  static bool IsStrikeWeather(int nWeather) { return nWeather == 0 || nWeather == 2; }
  bool IsStrikeCandidate(bool bNaval, int nStrength) const;
  CBase* ChooseStrikeTarget(bool bNaval, int nStrength) const;
  bool CanBuildAirfield() const;
  bool HasMineLayingAmmunition() const;

 private:
  std::unique_ptr<CBase> m_pBackup;
  std::vector<CAir*> m_aRememberedAirs;
};
