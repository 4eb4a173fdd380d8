// Drop-down lists of picture windows: a function gives the text of a row and its colours, as in their other lists.
//
//   m_type.getRow = [this](int i) { return CListRow{{kTypeNames[i]}, m_aCounts[i] ? kWhite : kRed}; };
//   m_type.Create(*this, kTypeBox, kTypeRect, std::size(kTypeNames));
//
//   m_filter.getRow = [](int i) { return CListRow{{kFilterNames[i]}, kWhite, kFilterGround}; };
//
// The rectangle includes the open list. The row below the mouse, and the field that has the focus, look selected. The
// parent hears kSelected when the player has chosen another row; keys that the box doesn't use go on to it.
#pragma once

#include "platform/controls/combo_box.h"
#include "ui/notify_list_box.h"

inline constexpr CColor kFilterGround(0, 0, 128);  // of boxes that choose what a list shows

class CKeyForwardComboBox : public CComboBox {
 public:
  std::function<CListRow(int i)> getRow;

  // Begins with the first row chosen.
  bool Create(CWnd& parent, int nId, const CRect& rect, int nCount, int nSpacing = 4);

 protected:
  void DrawRow(const CDrawItem& item) override;
};
