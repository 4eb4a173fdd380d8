// The screen of the phases 中央根拠地加工 and 地方根拠地加工.
#pragma once

#include "production/processing.h"
#include "production/works_view.h"

// Fills the works screen for factories: the base class asks the overrides for rows, filters, rates
// and expansions, and this class adds the refinery's mode and the totals.
class CMakeProductView : public CWorksView {
 public:
  explicit CMakeProductView(const CScreenEntry& entry);

  void OnInitialUpdate() override;
  void FinishPhase() override;
  void OnNotice(int nId, ENotice notice) override;
  void DrawContents(CCanvas& canvas) override;

 protected:
  std::vector<std::pair<std::string, int>> GetFilters() const override;
  CListRow GetRow(const CBase& base) const override;
  int GetRowHeight(const CBase& base) const override;
  const char* GetExpansionWord() const override { return "増築"; }
  const char* GetCancelWord() const override { return "増築の解除(&E)"; }
  CExpansion GetExpansion(const CBase& base) const override;
  void ApplyRule(int nRule, int nKind) override;
  CMaterial GetStockAfter() const override { return m_processing.GetStockAfter(); }
  // A writable reference, so the caller can switch the graph on and off.
  bool& ShowsOutput() const override;
  std::span<const CGraphLine> GetGraph() const override;
  const CRateLayout& GetRateLayout() const override { return kFactoryRate; }
  std::vector<CListCell> GetRateTexts(const CBase& base) const override;

 private:
  void DrawRefinery(CCanvas& canvas) const;
  void DrawTotals(CCanvas& canvas) const;

  // Has to stay above m_aModes, which is initialised from it.
  CProcessing m_processing;
  // Taken once; the octane value it depends on changes only when the regional phase finishes.
  const std::vector<int> m_aModes;
  // Its rows are indexes into m_aModes.
  CKeyForwardComboBox m_mode;
};
