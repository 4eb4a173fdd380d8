#include "orders/fleet/opening_classes_dialog.h"

#include "data/forces/ship_array.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"
#include "ui/cells.h"

namespace {
constexpr int kFirstBox = kFirstControl;
constexpr CSpot kSpots[] = {{kOk, kOpeningClassesOk}};
}  // namespace

CCarrierAirGroupDlg::CCarrierAirGroupDlg(CWnd* pParent)
    : CPictureDialog(pParent, "艦型変更", "clsedit1.bmp", kOpeningClassesSize, kSpots) {}

bool CCarrierAirGroupDlg::OnInitDialog() {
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

void CCarrierAirGroupDlg::OnNotice(int nId, ENotice notice) {
  CPictureDialog::OnNotice(nId, notice);
  if (notice != ENotice::kSelected) return;
  m_nDescribed = nId - kFirstBox;
  Invalidate();
}

// The names alone don't tell which of them are carriers.
void CCarrierAirGroupDlg::DrawContents(CCanvas& canvas) {
  const CChoice& choice = m_aChoices[m_nDescribed];
  if (!choice.pShip) return;
  const CClass& type = *choice.aClasses[choice.box.GetCurSel()];
  canvas.Text(kOpeningClassType, type.GetTypeName(), FontGothic14, kWhite, kCenter);
  canvas.Text(kOpeningClassFigures, Format("%dノット %d機", type.m_nSurfaceSpeed, type.m_nAircraft), FontGothic14,
              kWhite, kCenter);
}

void CCarrierAirGroupDlg::OnOK() {
  for (CChoice& choice : m_aChoices)
    if (choice.pShip) BeginWithClass(ActiveDoc(), *choice.pShip, *choice.aClasses[choice.box.GetCurSel()]);
  EndDialog(kOk);
}
