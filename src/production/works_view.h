// What the screens of mining and processing have in common: the list of places with its filter, rates one by one or for
// all that are listed, rules that set them, expansions, the stockpile before and after, and a graph of the last turns.
#pragma once

#include "phases/turn_screen_view.h"
#include "production/workplaces.h"
#include "production/works_layout.h"
#include "ui/data_watcher.h"
#include "ui/key_forward_combo_box.h"
#include "ui/notify_list_box.h"

struct CGraphLine {
  struct CSeries {
    int nSeries;
    int nScale;  // as much more than in the first turn lifts the line by half the panel
    CColor color;
  };
  int nBegin;  // the height of the first turn
  CSeries stock, output;
};

class CWorksView : public CTurnScreen, public CDataWatcher {
 public:
  static constexpr int kOwnBox = kFirstControl;  // that one of the screens adds

  CWorksView(const CScreenEntry& entry, const std::string& strPicture, const CWorksLayout& layout, CWorkplaces& works);

  void OnInitialUpdate() override;
  void OnDataChanged(int nKind, const void* pRecord) override;
  void OnDataChanged() override { Recompute(); }  // of the national stockpile
  bool IsSpotSelected(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnNotice(int nId, ENotice notice) override;
  void DrawContents(CCanvas& canvas) override;

 protected:
  // ---- what mining and processing add

  virtual std::vector<std::pair<std::string, int>> GetFilters() const = 0;  // names, kinds
  virtual CListRow GetRow(const CBase& base) const = 0;
  virtual int GetRowHeight(const CBase&) const { return 0; }  // 0: as the others
  virtual const char* GetExpansionWord() const = 0;           // 拡張, 増築
  virtual const char* GetCancelWord() const = 0;
  struct CExpansion {
    int nStep, nIron, nCement;
  };
  virtual CExpansion GetExpansion(const CBase& base) const = 0;
  virtual void ApplyRule(int nRule, int nKind) = 0;
  virtual CMaterial GetStockAfter() const = 0;
  virtual bool& ShowsOutput() const = 0;  // the graph; kept with the game
  virtual std::span<const CGraphLine> GetGraph() const = 0;
  virtual const CRateLayout& GetRateLayout() const = 0;
  virtual std::vector<CListCell> GetRateTexts(const CBase& base) const = 0;  // below the base's name

  CListCell GetStateCell(const CBase& base) const;
  void Recompute();

 private:
  CActionMenu GetMenu(CBase& base);
  void Fill();
  void ChangeRate(CBase* pBase);  // null: of all that are listed
  void DrawStocks(CCanvas& canvas) const;
  void DrawExpansion(CCanvas& canvas) const;
  void DrawGraph(CCanvas& canvas) const;

  const CWorksLayout& m_layout;
  CWorkplaces& m_works;
  std::vector<CBase*> m_aShown;
  int m_nKind = kAllKinds;
  CNotifyListBox m_list;
  CKeyForwardComboBox m_filter;
};
