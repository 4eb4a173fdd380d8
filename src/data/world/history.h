// The war history: the campaign's chronicle of battles, events, development and production.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/record_array.h"
#include "platform/tracked.h"

class CAirBombingInfo;
class CAirForce;
class CAirInfo;
class CBase;
class CBasePoint;
class CBombingCannonInfo;
class CLandBattleInfo;
class CLandInfo;
class CMaterial;
class CSeaBattleInfo;
class CShipList;
class CTechnologyInfo;

enum EHistoryKind {
  kHistoryEngines,
  kHistoryAirs,
  kHistoryLands,
  kHistoryClasses,
  kHistoryStockpile,
  kHistoryAirProduction,
  kHistoryEngineProduction,
  kHistoryLandProduction,
  kHistoryChassisProduction,
  kHistoryShipBuilding,
  // Odd land kinds are defences.
  kHistoryAttack,
  kHistoryDefence,
  kHistoryLandingAttack,
  kHistoryLandingDefence,
  kHistoryAirborneAttack,
  kHistoryAirborneDefence,
  kHistoryBombardmentByFleet,
  kHistoryBombardmentOfBase,
  kHistoryUprising,
  kHistorySeaBattle,
  kHistoryShips,
  kHistoryAirRaid,
  kHistoryAirDefence,
  kHistoryAirSeaBattle,
  kHistorySeaAirBattle,
  // Diplomacy. "Lost": the government that was for Japan has fallen.
  kHistoryThaiAlliance,
  kHistoryIndochinaAlliance,
  kHistorySovietTreatyBroken,
  kHistorySovietRelationsBroken,
  kHistorySovietWar,
  kHistoryPeaceSoviet,
  kHistoryPeaceChina,
  kHistoryPeaceBritain,
  kHistoryPeaceAustralia,
  kHistoryThailandAnnexed,
  kHistoryManchuriaAnnexed,
  kHistoryIndochinaAnnexed,
  kHistoryPhilippinesAnnexed,
  kHistoryIndonesiaAnnexed,
  kHistoryBurmaAnnexed,
  kHistoryMalayaAnnexed,
  kHistoryThailandLost,
  kHistoryManchuriaLost,
  kHistoryIndochinaLost,
  kHistoryFreeIndiaDissolved,
  kHistoryFreeIndiaFounded,
  kHistoryThaiWar,
  kHistoryAustralianWar,
  kHistoryBritishWar,
  kHistoryIndochinaWar,
  kHistoryDutchWar,
  kHistoryUsWar,
  kHistoryBurmaFounded,
  kHistoryBurmaDissolved,
  kHistoryMalayaFounded,
  kHistoryMalayaDissolved,
  kHistoryIndonesiaFounded,
  kHistoryIndonesiaDissolved,
  kHistoryPhilippinesFounded,
  kHistoryPhilippinesDissolved,
  kHistoryMobilisation,
  kHistoryTechnologies,
  kHistoryOilField,
  kHistoryGameEnd,
  kHistoryNomonhanTruce,
};

class CHistory : public CTracked {
 public:
  CHistory();
  ~CHistory();

  int m_nDate = 0;          // turn serial
  CLink<CBase> m_pSubject;  // may lie off the map
  int m_nKind = 0;
  int m_nNumber = 0;       // "第%d次"; -1 for what isn't counted
  bool m_bTreaty = false;  // peace talks that ended in one

  // Details, each there only when something was told about it.
  std::unique_ptr<CLandBattleInfo> m_pLandBattle;
  std::unique_ptr<CAirBombingInfo> m_pAirBombing;
  std::unique_ptr<CSeaBattleInfo> m_pSeaBattle;
  std::unique_ptr<CBombingCannonInfo> m_pBombingCannon;
  std::unique_ptr<CAirInfo> m_pAirInfo;
  std::unique_ptr<CLandInfo> m_pLandInfo;
  std::unique_ptr<CMaterial> m_pMaterials;
  std::unique_ptr<CShipList> m_pShipList;
  std::unique_ptr<CTechnologyInfo> m_pTechnologyInfo;

  // Made on first use.
  CLandBattleInfo& GetLandBattleInfo();
  CAirBombingInfo& GetAirBombingInfo();
  CSeaBattleInfo& GetSeaBattleInfo();
  CBombingCannonInfo& GetBombingCannonInfo(int nKind);  // CBombingCannonInfo::EKind
  CAirInfo& GetAirInfo(int nMode);
  CLandInfo& GetLandInfo();
  CMaterial& MakeMaterials();
  CShipList& GetShipList();
  CTechnologyInfo& GetTechnologyInfo();

  void SetAirborneCount(const CAirForce& force);

  void FixupLinks(const CArchive& ar);
  void Serialize(CArchive& ar);

  bool PassesFilter(int nFilter) const;  // of CHistoryArray::EFilter
  std::vector<std::string> GetLines(bool bForFile) const;

 private:
  void AddHeadline(std::vector<std::string>& lines) const;
  void AddDetails(std::vector<std::string>& lines, bool bForFile) const;
};

class CHistoryArray : public CRecordArray<CHistory> {
 public:
  enum EFilter { kShowAll, kWithoutProduction, kSunkShips, kCaptures };
  int m_nFilter = kShowAll;  // of the window and the export

  void RemoveAll();
  void Serialize(CArchive& ar);

  // Opens an entry, to be filled and closed. Null when nothing is recorded. The subject is the base or, for
  // battles at sea, the fleet that it is about.
  CHistory* AddEntry(int nKind, CBasePoint* pSubject = nullptr);
  CHistory* GetOpenEntry() const;
  void CloseEntry();  // drops what the history settings leave out
  void DropLast();
  int CountSameClass(int nKind, const CBase* pSubject) const;

  int GetClosedCount() const { return GetSize() - (m_bOpen ? 1 : 0); }  // the window and the export show these
  // What the entry tells, below the date when it is the first one shown of its turn. Nothing when it is filtered out;
  // the file has the dates all the same.
  std::vector<std::string> GetLines(int nEntry, bool bForFile = false) const;
  void ExportText(CArchive& ar) const;

 private:
  const CHistory* GetShownBefore(int nEntry) const;
  bool IsWorthKeeping(const CHistory& entry) const;

  bool m_bOpen = false;
};
