// The phases 中央根拠地加工 and 地方根拠地加工: what the factories of Japan's bases make of ore, oil and iron.
//
// The forecast and the end of the phase are one computation.
#pragma once

#include <array>
#include <vector>

#include "data/refusal.h"
#include "data/world/material.h"
#include "production/recipes.h"
#include "production/workplaces.h"

class CProcessing : public CWorkplaces {
 public:
  CProcessing(CKavrelDoc& doc, bool bCentral, bool bPhaseStart);

  struct CWork {
    int nOutput = 0;  // at this rate, were there enough of everything
    CMaterialFlow input;
    CProducts products;
    bool bShort = false;  // of the input
  };
  const CWork& GetWork(const CBase& base) const;  // as last forecast
  int GetProduction(int nFactoryKind) const { return m_aProduction[nFactoryKind]; }
  const CMaterial& GetConsumed() const { return m_consumed; }
  const CMaterial& GetProduced() const { return m_produced; }
  const CMaterial& GetSyntheticOil() const { return m_synthetic; }
  CMaterial GetStockAfter() const;  // the national stockpile
  // Of which the national stockpile will from now on hold less than so many turns need.
  static constexpr int kTurnsOfWarning = 10;
  std::vector<int> GetRunningOut() const;

  CRefusal CheckExpansion(const CBase& base) const override;
  // Rules that lower the rates of all factories of a kind, as far as they need to.
  enum ERule { kNoRule, kWhereInputIsShort, kWhereStockIsFull, kWhereCivilLevelIsLow };
  void ApplyRule(ERule rule, int nKind);

  // The refinery's modes that the octane value leaves open, the present one among them.
  std::vector<int> GetRefineryModes() const;
  int GetOctaneAfter() const;

  void Forecast() override { Compute(false, {}); }
  void Finish();

 private:
  struct CStore;
  struct CRuleRun {
    ERule rule = kNoRule;
    int nKind = kAllKinds;
  };

  void Compute(bool bCommit, const CRuleRun& run);
  void ExpandCentral(bool bCommit);
  void ProcessCentral(bool bCommit, const CRuleRun& run);
  void ProcessRegional(bool bCommit, const CRuleRun& run);
  bool LowerForPeople(CBase& base, const CRuleRun& run);
  bool Process(CBase& base, CWork& work, CStore store, const CRuleRun& run);
  bool HasReachedLimit(const CWork& work, const CStore& store) const;
  void Count(CBase& base, const CWork& work, bool bCommit);

  std::vector<CWork> m_aWorks;  // as the bases
  std::array<int, kFactoryKindCount> m_aProduction{};
  CMaterial m_afterExpansions;  // the national stockpile
  CMaterial m_spending;         // on expansions
  CMaterial m_consumed;
  CMaterial m_produced;
  CMaterial m_synthetic;
};
