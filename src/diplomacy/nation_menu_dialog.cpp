/*
 * Turns a table of rows into a menu: row i belongs to button i and to spot kFirstRow + i. A row's
 * pIsPossible enables its button, and its pChoose yields the order, which is kept in m_order for
 * the caller to run.
 */
#include "diplomacy/nation_menu_dialog.h"

#include "data/world/national.h"
#include "doc/kavrel_doc.h"

// Only a span of the rows is kept, so the table must outlive the dialog.
CNationMenuDlg::CNationMenuDlg(CWnd* pParent, const CNationMenuLayout& layout, std::span<const CMenuRow> rows,
                               int nNation)
    : CPictureDialog(pParent, NationNames[nNation], layout.pszPicture, layout.size), m_rows(rows), m_nNation(nNation) {
  std::vector<CSpot> aSpots;
  // An empty row gets no spot but keeps its number, so the rows after it still match their
  // buttons.
  for (int i = 0; i < static_cast<int>(rows.size()); ++i)
    if (rows[i].pIsPossible) aSpots.push_back({kFirstRow + i, layout.GetButton(i)});
  aSpots.push_back({kCancel, layout.GetButton(layout.nButtons - 1)});
  SetSpots(aSpots);
}

bool CNationMenuDlg::IsSpotEnabled(int nSpot) const {
  return nSpot < kFirstRow || m_rows[nSpot - kFirstRow].pIsPossible(ActiveDoc(), m_nNation);
}

void CNationMenuDlg::OnSpot(int nSpot) {
  m_order = m_rows[nSpot - kFirstRow].pChoose(*this, m_nNation);
  if (m_order) EndDialog(kOk);
}
