/*
 * Shows rows that getRow supplies as they are painted; the control itself is given only their
 * count.
 */
#include "ui/key_forward_combo_box.h"

#include "platform/canvas.h"

bool CKeyForwardComboBox::Create(CWnd& parent, int nId, const CRect& rect, int nCount, int nSpacing) {
  if (!CComboBox::Create(parent, nId, rect, kTexts, nSpacing)) return false;
  SetCount(nCount);
  SetCurSel(0);
  return true;
}

void CKeyForwardComboBox::DrawRow(const CDrawItem& item) {
  // A negative index never reaches getRow. The default row has no cells, so only its ground is
  // painted.
  const CListRow row = item.nItem < 0 ? CListRow{} : getRow(item.nItem);
  const CColor text = item.bDisabled ? kDarkGrey : row.text;
  item.canvas.Fill(item.rect, item.bSelected ? text : row.ground);
  if (row.aCells.empty()) return;
  const CRect place{item.rect.left + 2, item.rect.top, item.rect.right, item.rect.bottom};
  item.canvas.Text(place, row.aCells.front().strText, GetFont(), item.bSelected ? row.ground : text);
}
