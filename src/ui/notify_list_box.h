// Lists of picture windows: the columns come from the window's layout, a function gives the cells of a row.
//
//   m_factories.Create(*this, kFactories, kFactoryList, kFactoryColumns);
//   m_factories.getRow = [this](int i) {
//     const CBase& base = *m_aFactories[i];
//     return CListRow{{base.GetName(), Format("%3d%%", base.GetRate())}, base.IsIdle() ? kRed : kWhite};
//   };
//   m_factories.getMenu = [this](int i) { return RecordMenu(*m_aFactories[i]); };
//   m_factories.Refill(m_aFactories.GetCount());
//
// The selected row is black on its own colour; a refused one, which is red, is white on dark red. Where nothing is to
// be seen of the selection, or the rows themselves show another mark:
//
//   m_factories.m_bShowsSelection = false;
//
// Rows that can't be chosen tell why. They are red, and a double click or Space shows the text instead of choosing:
//
//   m_ships.getRefusal = [this](int i) { return CheckRepair(*m_aShips[i]); };
//
// An open list gets other columns, and another place, at any time; getRow then gives the cells that belong to them.
//
//   m_factories.SetColumns(kFactoryWideColumns);
//   m_factories.MoveWindow(kFactoryWideList);
//
// Notices to the parent: kSelected and kClicked for a press on a row, kDoubleClicked for a double click or Space. Keys
// that the list doesn't use go on to the parent.
#pragma once

#include <functional>
#include <span>
#include <string>
#include <vector>

#include "platform/color.h"
#include "platform/controls/list_box.h"
#include "ui/cells.h"
#include "ui/context_menu.h"
#include "ui/list_layout.h"

struct CListRow {
  std::vector<CListCell> aCells;
  CColor text = kWhite;
  CColor ground = kBlack;
};

class CNotifyListBox : public CListBox {
 public:
  std::function<CListRow(int i)> getRow;
  std::function<void(CCanvas&, int i, const CRect& row)> drawOver;  // pictures and gauges over the cells
  std::function<CActionMenu(int i)> getMenu;                        // for a right click or the menu key
  std::function<const char*(int i)> getRefusal;                     // null: the row can be chosen
  bool m_bShowsSelection = true;
  bool m_bMenuSelects = true;  // a right click chooses the row, too

  bool Create(CWnd& parent, int nId, const CRect& rect, std::span<const CColumn> columns, int nSpacing = 4);
  void SetColumns(std::span<const CColumn> columns);
  // Keeps the top row, and the selection: a row that is gone gives it to the last one.
  void Refill(int nCount);
  bool Refuse(int i) const;  // tells why the row can't be chosen; false: nothing forbids it, or there is no such row

  void OnLButtonDown(const CMousePoint& point) override;
  void OnLButtonDblClk(const CMousePoint& point) override;
  bool OnContextMenu(CPoint screen) override;
  bool OnKeyDown(const CKeyPress& key) override;

 protected:
  void DrawRow(CCanvas& canvas, int i, const CRect& rect, CColor text) override;
  virtual void UseRow(int /*i*/) { Notify(ENotice::kDoubleClicked); }
  bool IsRefused(int i) const { return i >= 0 && getRefusal && getRefusal(i); }

 private:
  std::vector<CColumn> m_aColumns;
};
