// The mines or the factories that one phase is about: those of the bases on the railway to Tokyo (中央), which share
// the national stockpile, or those of all others (地方), which have only their own stocks.
//
// On the first and the sixth turn of a month they can be expanded. Whoever expands makes nothing until the next chance.
#pragma once

#include <vector>

#include "data/refusal.h"
#include "data/world/base.h"

class CKavrelDoc;

// What mines and factories have alike.
struct CWorkplaceFields {
  int CBaseState::*pKind;  // below 0: there is none
  int CBaseState::*pRate;
  bool CBaseState::*pExpanding;
  bool CBaseState::*pExpanded;
  bool CBaseState::*pExpandedAgain;
};
inline constexpr CWorkplaceFields kMineFields{&CBaseState::m_nResourceKind, &CBaseState::m_nMiningRate,
                                              &CBaseState::m_bMiningExpanding, &CBaseState::m_bMiningExpanded,
                                              &CBaseState::m_bMiningExpandedAgain};
inline constexpr CWorkplaceFields kFactoryFields{&CBaseState::m_nFactoryKind, &CBaseState::m_nFactoryRate,
                                                 &CBaseState::m_bExpanding, &CBaseState::m_bFactoryExpanded,
                                                 &CBaseState::m_bFactoryExpandedAgain};

inline constexpr int kOperatingRates[] = {200, 150, 100, 50, 0};  // 操業率 that can be chosen, percent

// At the end of their phase: people who have worked above 100 percent are worse off, below it better.
void ApplyRateToCivilLevel(CBase& base, int nRate);

// Whether mines, factories and shipyards can be expanded now.
bool IsExpansionTurn(CKavrelDoc& doc);

inline constexpr int kAllKinds = -1;
inline constexpr int kCivilLevelToExpand = 90;
inline constexpr int kMostProductionPower = 999;  // of a base

// Refusals that concern one of the costs: the windows mark it.
inline constexpr char kNoIron[] = "鉄不足", kNoCement[] = "セメント不足";

class CWorkplaces {
 public:
  // A phase that begins has no orders yet, and allies work at half their rate.
  CWorkplaces(CKavrelDoc& doc, const CWorkplaceFields& fields, int nLastKind, bool bCentral, bool bPhaseStart);
  virtual ~CWorkplaces() = default;

  bool IsCentral() const { return m_bCentral; }
  bool CanExpandNow() const { return m_bExpansionTurn; }
  const std::vector<CBase*>& GetBases() const { return m_aBases; }  // by kind
  std::vector<CBase*> GetBases(int nKind) const;

  int GetKind(const CBase& base) const { return base.*m_fields.pKind; }
  int GetRate(const CBase& base) const { return base.*m_fields.pRate; }
  bool IsExpanding(const CBase& base) const;
  bool ExpandedBefore(const CBase& base) const { return base.*m_fields.pExpanded; }  // at the last chance

  // ---- orders. What is forecast follows every order.

  CRefusal CheckRate(const CBase& base) const;
  bool SetRate(CBase& base, int nRate);  // false: nothing has changed, or it may not
  void SetRates(int nKind, int nRate);
  virtual CRefusal CheckExpansion(const CBase& base) const = 0;
  bool Expand(CBase& base);
  void CancelExpansion(CBase& base);

  virtual void Forecast() = 0;  // also when something else has changed

 protected:
  static constexpr int kAllyRate = 50;

  void ForceRate(CBase& base, int nRate);  // whoever it belongs to
  // At the end of the phase; returns whether the base expands for the second time running.
  bool TurnExpansionFlags(CBase& base);

  CKavrelDoc& m_doc;

 private:
  const CWorkplaceFields m_fields;
  const bool m_bCentral;
  const bool m_bExpansionTurn;
  std::vector<CBase*> m_aBases;
};
