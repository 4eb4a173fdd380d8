// List windows: all records of one kind with their values in columns, in an order chosen from the menu bar. What the
// player has set up stays for the whole run.
//
//   constexpr CReportColumn kColumns[] = {{"根拠地名", 13, kLeft}, {"勢力", 6}, {"地域", 9}, ...};
//
//   class CBaseListView : public CRecordListView<CBaseArray> {
//     CBaseListView() : CRecordListView(g_state, kColumns, {
//         {"名前順", &CBaseArray::SortByName}, {"勢力順", By(&CBase::m_nSide)},
//         {"民度順", MostFirst(&CBase::m_nCivilLevel)}, ...}) {}
//     const CBaseArray& GetRecords() const override { return ActiveDoc().GetBaseArray(); }
//     CListRow GetCells(const CBase& base) const override { return {{base.GetName(), SideName(base), ...}}; }
//     void OpenRecord(CBase& base) override { Open(base); }
//   };
#pragma once

#include <algorithm>
#include <functional>
#include <span>
#include <string>
#include <unordered_set>
#include <utility>
#include <vector>

#include "platform/controls/list_ctrl.h"
#include "platform/record_array.h"
#include "platform/view.h"
#include "ui/info_frame.h"
#include "ui/notify_list_box.h"

struct CReportColumn {
  const char* pszTitle;
  int nColumns;  // of text
  EAlign align = kCenter;
};

// The window itself; the rows are numbers here.
class CReportView : public CView, public CInfoView {
 public:
  CReportView(std::span<const CReportColumn> columns, int& nFirstColumn)
      : CInfoView(static_cast<CWnd&>(*this)),
        m_aColumns(columns.begin(), columns.end()),
        m_nFirstColumn(nFirstColumn) {}

  void OnInitialUpdate() override;
  void OnSize() override;
  void OnSetFocus() override { m_list.SetFocus(); }
  void OnDestroy() override { RememberPlace(); }
  bool OnKeyDown(const CKeyPress& key) override;
  bool OnContextMenu(CPoint screen) override;
  void OnNotice(int nId, ENotice notice) override;
  int OnMeasureItem(int nId) override;
  void OnDrawItem(const CDrawItem& item) override;
  bool OnCommand(int nCommand) override;
  bool OnUpdateCommand(CCommandState& state) override;
  void OnStep(CStep& step) override {
    if (!TakeRefreshStep(step)) CView::OnStep(step);
  }

  const std::vector<CReportColumn>& GetColumns() const { return m_aColumns; }
  virtual CListRow GetRow(int i) const = 0;

 protected:
  virtual void OpenRow(int i) = 0;
  virtual std::vector<std::string> GetOrders() const = 0;  // the menu bar
  virtual int GetOrder() const = 0;
  virtual void SetOrder(int i) = 0;
  virtual void RestorePlace() = 0;
  virtual void RememberPlace() = 0;

  CListCtrl m_list;

 private:
  void FitWidth();
  bool IsOrder(int nCommand) const {  // of the menu bar, whose commands stand in the order of its items
    return nCommand >= kFirstCommand && nCommand < kFirstCommand + static_cast<int>(GetOrders().size());
  }

  void ShowColumnsFrom(int nFirst);

  std::vector<CReportColumn> m_aColumns;
  int& m_nFirstColumn;  // the first one after the names; 0: all
};

// For the whole run, one for each kind of record. What has gone meanwhile drops out.
template <class TArray>
struct CRecordListState {
  using CRecord = typename TArray::Record;

  std::vector<CRef<CRecord>> aSorted;
  std::string strOrder;  // as the menu bar calls it; empty, or no longer there: the first
  int nFirstColumn = 0;
  CRef<CRecord> pTop;
  CRef<CRecord> pSelected;

  bool bOutlivesGame = false;  // else each game begins with the list as it was at first
  std::string strFirstOrder = strOrder;
  int nGame = 0;

  void BeginGame(int nNewGame) {
    if (std::exchange(nGame, nNewGame) == nNewGame || bOutlivesGame) return;
    aSorted.clear();
    strOrder = strFirstOrder;
    nFirstColumn = 0;
    pTop = pSelected = nullptr;
  }
};

inline int g_nListGame = 0;
inline void ResetRecordLists() { ++g_nListGame; }  // each when it opens next

template <class TArray>
class CRecordListView : public CReportView {
 public:
  using CRecord = typename TArray::Record;
  struct COrder {
    const char* pszText;
    std::function<TArray(const TArray&)> sort;
  };

  CRecordListView(CRecordListState<TArray>& state, std::span<const CReportColumn> columns, std::vector<COrder> aOrders)
      : CReportView(columns, state.nFirstColumn), m_state(state), m_aOrders(std::move(aOrders)) {
    m_state.BeginGame(g_nListGame);
  }

  virtual const TArray& GetRecords() const = 0;  // the document's
  virtual CListRow GetCells(const CRecord& record) const = 0;
  virtual void OpenRecord(CRecord& record) = 0;

  CListRow GetRow(int i) const override {
    const CRecord* pRecord = GetRecord(i);
    return pRecord ? GetCells(*pRecord) : CListRow{};
  }

  // The next (1) or previous (-1) record of the list; it goes round.
  CRecord* GetNeighbour(const CRecord* pRecord, int nBy) const {
    const int nCount = static_cast<int>(m_state.aSorted.size());
    const int i = IndexOf(pRecord);
    return i < 0 ? nullptr : m_state.aSorted[(i + nBy + nCount) % nCount].Get();
  }

 protected:
  // Records come and go while the window is closed, too. The others stay in the order that they have; new ones are
  // sorted in among them.
  void RefreshAll() override {
    const CRef<CRecord> pSelected = GetRecord(m_list.GetCurSel());
    const TArray& records = GetRecords();
    std::unordered_set<const CRecord*> aNew(records.begin(), records.end());
    std::erase_if(m_state.aSorted, [&](const CRef<CRecord>& p) { return !aNew.erase(p.Get()); });
    if (!aNew.empty()) {
      TArray all = GetShown();
      for (CRecord* p : records)
        if (aNew.contains(p)) all.Add(p);
      Sort(all);
    }
    m_list.SetCount(static_cast<int>(m_state.aSorted.size()));
    if (const int i = IndexOf(pSelected); i != m_list.GetCurSel()) m_list.SetCurSel(i);
  }
  void OpenRow(int i) override {
    if (CRecord* pRecord = GetRecord(i)) OpenRecord(*pRecord);
  }
  std::vector<std::string> GetOrders() const override {
    std::vector<std::string> aOrders;
    for (const COrder& order : m_aOrders) aOrders.emplace_back(order.pszText);
    return aOrders;
  }
  int GetOrder() const override {
    const auto it = std::ranges::find(m_aOrders, m_state.strOrder, &COrder::pszText);
    return it == m_aOrders.end() ? 0 : static_cast<int>(it - m_aOrders.begin());
  }
  // The records keep the order that they have where the new one leaves it open.
  void SetOrder(int i) override {
    if (i == GetOrder()) return;
    m_state.strOrder = m_aOrders[i].pszText;
    Sort(GetShown());
    m_list.SetCurSel(-1);
    m_list.SetTopIndex(0);
    RefreshAll();
  }
  // The lists that outlive a game are collected anew each time; the others keep their order.
  void RestorePlace() override {
    RefreshAll();
    if (m_state.bOutlivesGame) Sort(GetRecords());
    m_list.SetCurSel(IndexOf(m_state.pSelected));
    if (const int nTop = IndexOf(m_state.pTop); nTop >= 0) m_list.SetTopIndex(nTop);
  }
  void RememberPlace() override {
    if (m_list.GetCurSel() < 0) return;
    m_state.pTop = GetRecord(m_list.GetTopIndex());
    m_state.pSelected = GetRecord(m_list.GetCurSel());
  }

 private:
  CRecord* GetRecord(int i) const {
    return i >= 0 && i < static_cast<int>(m_state.aSorted.size()) ? m_state.aSorted[i].Get() : nullptr;
  }
  int IndexOf(const CRecord* pRecord) const {
    const auto& aSorted = m_state.aSorted;
    const auto it = std::find_if(aSorted.begin(), aSorted.end(), [=](const auto& p) { return p.Get() == pRecord; });
    return pRecord && it != aSorted.end() ? static_cast<int>(it - aSorted.begin()) : -1;
  }
  TArray GetShown() const {
    TArray records;
    for (const CRef<CRecord>& pRecord : m_state.aSorted)
      if (pRecord) records.Add(pRecord.Get());
    return records;
  }
  void Sort(const TArray& records) {
    const TArray sorted = m_aOrders[GetOrder()].sort(TArray(records));
    m_state.aSorted.assign(sorted.begin(), sorted.end());
  }

  CRecordListState<TArray>& m_state;
  std::vector<COrder> m_aOrders;
};

// Orders by a value of the records: a member, or a function. Equal ones keep the order that they have.
template <class Value>
auto By(Value value) {
  return [=](const auto& records) {
    return SortedBy(records, [&](const auto& record) { return std::invoke(value, record); });
  };
}
template <class Value>
auto MostFirst(Value value) {
  return By([=](const auto& record) { return -std::invoke(value, record); });
}

// The record that a sheet's arrows lead to: as the list has them while it is open, else as the document has. Goes
// round.
template <class TView, class TArray>
typename TArray::Record* GetNeighbourRecord(const CInfoWindow<TView>& list, const TArray& records,
                                            const typename TArray::Record* pRecord, int nBy) {
  if (const TView* pList = list.Get())
    if (auto* pNeighbour = pList->GetNeighbour(pRecord, nBy)) return pNeighbour;
  const int i = records.IndexOf(pRecord), nCount = records.GetSize();
  return i < 0 ? records.GetAt(0) : records[(i + nBy + nCount) % nCount];
}
