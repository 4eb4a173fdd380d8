// List windows: all records of one kind with their values in columns, in an order chosen from the menu bar. What the
// player has set up stays for the whole run.
//
//   constexpr CReportColumn kColumns[] = {{"根拠地名", 13, kLeft}, {"勢力", 6}, {"地域", 9}, ...};
//
//   class CBaseListView : public CRecordListView<CBaseArray> {
//     CBaseListView() : CRecordListView(BaseListState, kColumns, {
//         {32799, "ＩＤ順", &CBaseArray::InOrder}, {32798, "名前順", &CBaseArray::SortByName}, ...}) {}
//     const CBaseArray& GetRecords() const override { return ActiveDoc().GetBaseArray(); }
//     CListRow GetCells(const CBase& base) const override { return {{base.GetName(), SideName(base), ...}}; }
//     void OpenRecord(CBase& base) override { Open(base); }
//   };
#pragma once

#include <algorithm>
#include <functional>
#include <span>
#include <vector>

#include "platform/controls/list_ctrl.h"
#include "platform/record_array.h"
#include "platform/view.h"
#include "ui/notify_list_box.h"

struct CReportColumn {
  const char* pszTitle;
  int nColumns;  // of text
  EAlign align = kCenter;
};

struct CListOrder {
  int nCommand;
  const char* pszText;
};

// The window itself; the rows are numbers here.
class CReportView : public CView {
 public:
  CReportView(std::span<const CReportColumn> columns, int& nFirstColumn)
      : m_aColumns(columns.begin(), columns.end()), m_nFirstColumn(nFirstColumn) {}

  void OnInitialUpdate() override;
  void OnSize(ESizeKind kind) override;
  void OnSetFocus(CWnd*) override { m_list.SetFocus(); }
  void OnDestroy() override { RememberPlace(); }
  bool OnKeyDown(const CKeyPress& key) override;
  bool OnContextMenu(CPoint screen) override;
  void OnNotice(int nId, ENotice notice) override;
  int OnMeasureItem(int nId) override;
  void OnDrawItem(const CDrawItem& item) override;
  bool OnCommand(int nCommand) override;
  bool OnUpdateCommand(CCommandState& state) override;

 protected:
  virtual CListRow GetRow(int i) const = 0;
  virtual void OpenRow(int i) = 0;
  virtual std::vector<CListOrder> GetOrders() const = 0;
  virtual int GetOrder() const = 0;
  virtual void SetOrder(int nCommand) = 0;
  virtual void RestorePlace() = 0;
  virtual void RememberPlace() = 0;

  CListCtrl m_list;

 private:
  void ShowColumnsFrom(int nFirst);

  std::vector<CReportColumn> m_aColumns;
  int& m_nFirstColumn;  // the first one after the names; 0: all
};

// For the whole run, one for each kind of record.
template <class TArray>
struct CRecordListState {
  TArray aSorted;  // refers to the records
  int nOrder = 0;  // the command; 0: the usual one
  int nFirstColumn = 0;
  const typename TArray::Record* pTop = nullptr;
  const typename TArray::Record* pSelected = nullptr;
};

template <class TArray>
class CRecordListView : public CReportView {
 public:
  using CRecord = typename TArray::Record;
  struct COrder {
    int nCommand;
    const char* pszText;
    std::function<TArray(const TArray&)> sort;
  };

  // The first order is the usual one.
  CRecordListView(CRecordListState<TArray>& state, std::span<const CReportColumn> columns, std::vector<COrder> aOrders)
      : CReportView(columns, state.nFirstColumn), m_state(state), m_aOrders(std::move(aOrders)) {}

  virtual const TArray& GetRecords() const = 0;  // the document's
  virtual CListRow GetCells(const CRecord& record) const = 0;
  virtual void OpenRecord(CRecord& record) = 0;

  // The next (1) or previous (-1) record of the list; it goes round.
  CRecord* GetNeighbour(const CRecord* pRecord, int nBy) const {
    const int nCount = m_state.aSorted.GetSize();
    const int i = m_state.aSorted.IndexOf(pRecord);
    return i < 0 ? nullptr : m_state.aSorted[(i + nBy + nCount) % nCount];
  }
  // A record has changed; null: perhaps all have, or some are new or gone.
  void Refresh(const CRecord* pRecord = nullptr) {
    if (pRecord) return m_list.InvalidateItem(m_state.aSorted.IndexOf(pRecord));
    if (!IsComplete()) Sort(GetRecords());
    m_list.SetCount(m_state.aSorted.GetSize());
  }

 protected:
  CListRow GetRow(int i) const override {
    const CRecord* pRecord = m_state.aSorted.GetAt(i);
    return pRecord ? GetCells(*pRecord) : CListRow{};
  }
  void OpenRow(int i) override {
    if (CRecord* pRecord = m_state.aSorted.GetAt(i)) OpenRecord(*pRecord);
  }
  std::vector<CListOrder> GetOrders() const override {
    std::vector<CListOrder> aOrders;
    for (const COrder& order : m_aOrders) aOrders.push_back({order.nCommand, order.pszText});
    return aOrders;
  }
  int GetOrder() const override { return m_state.nOrder ? m_state.nOrder : m_aOrders.front().nCommand; }
  void SetOrder(int nCommand) override {
    if (nCommand == GetOrder()) return;
    m_state.nOrder = nCommand;
    Sort(m_state.aSorted);
    m_list.SetCurSel(-1);
    m_list.SetTopIndex(0);
  }
  void RestorePlace() override {
    Refresh();
    m_list.SetCurSel(m_state.aSorted.IndexOf(m_state.pSelected));
    if (const int nTop = m_state.aSorted.IndexOf(m_state.pTop); nTop >= 0) m_list.SetTopIndex(nTop);
  }
  void RememberPlace() override {
    if (m_list.GetCurSel() < 0) return;
    m_state.pTop = m_state.aSorted.GetAt(m_list.GetTopIndex());
    m_state.pSelected = m_state.aSorted.GetAt(m_list.GetCurSel());
  }

 private:
  void Sort(const TArray& records) {
    const auto it = std::find_if(m_aOrders.begin(), m_aOrders.end(),
                                 [this](const COrder& order) { return order.nCommand == GetOrder(); });
    m_state.aSorted = it->sort(TArray(records));
  }
  // Records come and go while the window is closed: the copy holds if it still has the same ones.
  bool IsComplete() const {
    auto pointers = [](const TArray& array) {
      std::vector<const CRecord*> aRecords(array.begin(), array.end());
      std::sort(aRecords.begin(), aRecords.end());
      return aRecords;
    };
    return pointers(m_state.aSorted) == pointers(GetRecords());
  }

  CRecordListState<TArray>& m_state;
  std::vector<COrder> m_aOrders;
};
