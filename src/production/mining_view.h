// The screen of the phases 中央根拠地採掘 and 地方根拠地採掘.
#pragma once

#include "production/mining.h"
#include "production/works_view.h"

// Adds no state but m_mining to the general works screen; the rates themselves live in the bases.
class CMineProductView : public CWorksView {
 public:
  explicit CMineProductView(const CScreenEntry& entry);

  void FinishPhase() override;
  void DrawContents(CCanvas& canvas) override;

 protected:
  std::vector<std::pair<std::string, int>> GetFilters() const override;
  CListRow GetRow(const CBase& base) const override;
  const char* GetExpansionWord() const override { return "拡張"; }
  const char* GetCancelWord() const override { return "拡張の解除(&C)"; }
  CExpansion GetExpansion(const CBase& base) const override;
  void ApplyRule(int nRule, int nKind) override;
  CMaterial GetStockAfter() const override { return m_mining.GetStockAfter(); }
  // The caller gets the flag itself, not a copy, and can switch it through a const view.
  bool& ShowsOutput() const override;
  std::span<const CGraphLine> GetGraph() const override;
  const CRateLayout& GetRateLayout() const override { return kMineRate; }
  std::vector<CListCell> GetRateTexts(const CBase& base) const override;

 private:
  // Constructed after the base class, which receives a reference to it. The constructor of
  // CWorksView may keep that reference but must not use the object yet.
  CMining m_mining;
};
