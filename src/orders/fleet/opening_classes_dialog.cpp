#include "orders/fleet/opening_classes_dialog.h"

#include "data/forces/ship_array.h"
#include "doc/kavrel_doc.h"
#include "orders/fleet/opening_classes.h"

namespace {
constexpr int kFirstBox = kFirstControl;
constexpr CSpot kSpots[] = {{kOk, kOpeningClassesOk}};
}  // namespace

COpeningClassesDlg::COpeningClassesDlg(CWnd* pParent)
    : CPictureDialog(pParent, "艦型変更", "clsedit1.bmp", kOpeningClassesSize, kSpots) {}

bool COpeningClassesDlg::OnInitDialog() {
  for (int i = 0; i < static_cast<int>(m_aChoices.size()); ++i) {
    CChoice& choice = m_aChoices[i];
    choice.pShip = ActiveDoc().GetShipArray().FindByName(kOpeningShips[i]);
    if (choice.pShip) choice.aClasses = GetOpeningClasses(*choice.pShip);
    choice.box.getRow = [&choice](int n) { return CListRow{{choice.aClasses[n]->m_strName}, kYellow, kFilterGround}; };
    choice.box.Create(*this, kFirstBox + i, OpeningClassBox(i), static_cast<int>(choice.aClasses.size()));
    choice.box.EnableWindow(choice.pShip);
  }
  return true;
}

void COpeningClassesDlg::OnOK() {
  for (CChoice& choice : m_aChoices)
    if (choice.pShip) BeginWithClass(ActiveDoc(), *choice.pShip, *choice.aClasses[choice.box.GetCurSel()]);
  EndDialog(kOk);
}
