// Lists of picture windows: the columns come from the window's layout, a function gives the cells of a row.
//
//   m_factories.Create(*this, kFactories, kFactoryList, kFactoryColumns);
//   m_factories.getRow = [this](int i) {
//     const CBase& base = *m_aFactories[i];
//     return CListRow{{base.GetName(), Format("%3d%%", base.GetRate())}, base.IsIdle() ? kRed : kWhite};
//   };
//   m_factories.getMenu = [this](int i) {
//     CBase* pBase = m_aFactories[i];
//     return RecordMenu(pBase->GetName(), [=] { Open(*pBase); });
//   };
//   m_factories.Refill(m_aFactories.GetCount());
//
// Notices to the parent: kSelected and kClicked for a press on a row, kDoubleClicked for a double click or Space. Keys
// that the list doesn't use go on to the parent.
#pragma once

#include <functional>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "platform/color.h"
#include "platform/controls/list_box.h"
#include "ui/context_menu.h"
#include "ui/list_layout.h"

struct CListCell {
  std::string strText;
  std::optional<CColor> color;  // other than the row's

  CListCell(std::string strText) : strText(std::move(strText)) {}
  CListCell(const char* pszText) : strText(pszText) {}
  CListCell(std::string strText, CColor color) : strText(std::move(strText)), color(color) {}
};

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

  bool Create(CWnd& parent, int nId, const CRect& rect, std::span<const CColumn> columns, int nSpacing = 4);
  // Keeps the top row, and the selection: a row that is gone gives it to the last one.
  void Refill(int nCount);

  void OnLButtonDown(const CMousePoint& point) override;
  bool OnContextMenu(CPoint screen) override;
  bool OnKeyDown(const CKeyPress& key) override;

 protected:
  void DrawRow(CCanvas& canvas, int i, const CRect& rect, CColor text) override;

 private:
  std::vector<CColumn> m_aColumns;
};
