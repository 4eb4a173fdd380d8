// Establishment tables (定数表): what an army should hold at each stage of the war.
// Where amounts are worked out with a table, its stage 0 holds them.
#pragma once

#include <array>
#include <initializer_list>
#include <string>
#include <utility>

#include "data/forces/land.h"
#include "data/world/material.h"
#include "platform/tracked.h"

class CLandBlock;
class CLandList;

// The Allied weapon type that stands for a role; null outside 0 to 7.
CLand* GetAlliedRoleWeapon(int nRole);

class CFixLand : public CTracked {
 public:
  static constexpr int kStages = 6;
  static constexpr int kBlocks = 8;

  struct CStage {
    int m_nLastTurn = -1;  // -1: the stage is not used
    std::array<int, kLandRoleCount> m_aRoles{};
    CMaterial m_Materials;
  };
  struct CBlockLine {
    CLink<CLandBlock> m_pBlock;
    std::array<int, kStages> m_aCounts{};
  };

  std::string m_strName;
  std::array<CStage, kStages> m_aStages;
  std::array<CBlockLine, kBlocks> m_aBlocks;

  void Serialize(CArchive& ar);
  void FixupLinks(const CArchive& ar);
  void Clear() { *this = CFixLand(); }

  int GetStageIndex(int nTurn) const;
  void ReduceToStage(int nTurn);
  int GetRoleCount(int nRole, int nStage) const;
  void SetRoleCount(int nRole, int nStage, int n);
  int FindBlockSlot(const CLand& type) const;

  // Where the table counts a weapon type: as a role, or as a part of a weapon line; -1 nowhere.
  struct CPlace {
    bool bRole = false;
    int nIndex = -1;
  };
  CPlace ClassifyWeapon(const CLand& type) const;
  int GetRequirement(const CLand& type, int nStage) const;  // 0 when the table does not count the type

  // What the force lacks at the turn, in stage 0 of the result.
  void GetShortage(int nTurn, const CLandList& list, CFixLand& result) const;
  void GetMaterialShortage(int nTurn, const CMaterial& stockA, const CMaterial& stockB, CFixLand& result) const;

  int GetStage0Total() const;
  void TraceEntries(const CTraceList& lines) const;  // stage 0
  // Ready counts from stage 0. A type that the table counts twice keeps the last one.
  void SetRoleWeapons(CLandList& list) const;
  void SetBlockWeapons(CLandList& list) const;
  void SetWeapons(CLandList& list) const;  // the roles, then the lines
  void Merge(const CFixLand& other);
  void Scale(int n);
  void SetStageKeys(int nFirst);  // a stage ends every five turns from then on

  // ---- the forces that the computer player builds for landings, in stage 0
  void MakeUsLightTemplate();
  void MakeUsTemplate();
  void MakeBritishTemplate();
  void MakeUsArmourTemplate(bool bLate);

 private:
  struct CLine {
    const char* pszBlock;
    int nCount;
  };
  void MakeTemplate(std::initializer_list<std::pair<ELandRole, int>> roles, std::initializer_list<CLine> lines);
};

class CFixLandArray : public CRecordArray<CFixLand> {};
