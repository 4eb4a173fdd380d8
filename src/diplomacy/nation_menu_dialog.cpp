#include "diplomacy/nation_menu_dialog.h"

#include "data/world/national.h"
#include "doc/kavrel_doc.h"
#include "ui/question.h"

CNationMenuDlg::CNationMenuDlg(CWnd* pParent, const CNationMenuLayout& layout, std::span<const CMenuRow> rows,
                               int nNation)
    : CPictureDialog(pParent, NationNames[nNation], layout.pszPicture, layout.size), m_rows(rows), m_nNation(nNation) {
  std::vector<CSpot> aSpots;
  for (int i = 0; i < static_cast<int>(rows.size()); ++i)
    if (rows[i].pCheck) aSpots.push_back({kFirstRow + i, layout.GetButton(i)});
  aSpots.push_back({kCancel, layout.GetButton(layout.nButtons - 1)});
  SetSpots(aSpots);
}

CRefusal CNationMenuDlg::GetRefusal(int nSpot) const {
  return nSpot < kFirstRow ? nullptr : m_rows[nSpot - kFirstRow].pCheck(ActiveDoc(), m_nNation);
}

bool CNationMenuDlg::Refuse(int nSpot) {
  Tell(GetRefusal(nSpot), NationNames[m_nNation]);
  return true;
}

void CNationMenuDlg::OnSpot(int nSpot) {
  m_order = m_rows[nSpot - kFirstRow].pChoose(*this, m_nNation);
  if (m_order) EndDialog(kOk);
}
