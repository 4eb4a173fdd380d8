// The phases 中央根拠地採掘 and 地方根拠地採掘: what the mines of Japan's bases bring.
#pragma once

#include "data/refusal.h"
#include "data/world/material.h"
#include "production/workplaces.h"

class CMining : public CWorkplaces {
 public:
  CMining(CKavrelDoc& doc, bool bCentral, bool bPhaseStart);

  int GetOutput(const CBase& base) const { return IsExpanding(base) ? 0 : base.GetMiningOutput(); }
  const CMaterial& GetOutputs() const { return m_outputs; }  // of all mines
  CMaterial GetStockAfter() const;                           // the national stockpile

  CRefusal CheckExpansion(const CBase& base) const override;
  // Rules that set the rates of all mines of a kind. The first two don't ask whether allies agree.
  void FitToCapacity(int nKind);
  void StopWhereStockIsFull(int nKind);
  void SpareLowCivilLevels(int nKind);

  void Forecast() override;
  void Finish();

 private:
  CMaterial m_outputs;
  CMaterial m_spending;  // on expansions
};
