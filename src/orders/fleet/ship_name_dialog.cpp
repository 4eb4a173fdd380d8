/*
 * Runs the dialog that gives a ship its name. Offer fills m_aNames with free ids, and row i of the
 * list shows m_aNames[i], so the two are refilled together. OK puts the id of the selected row
 * into m_nNameId, while a typed name goes into m_strName and leaves the id at -1. The caller reads
 * both once DoModal has returned kOk.
 */
#include "orders/fleet/ship_name_dialog.h"

#include "data/forces/ship_array.h"
#include "data/forces/ship_name.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/name_dialogs.h"
#include "orders/fleet/free_names.h"
#include "orders/fleet/ship_name_layout.h"
#include "ui/symbols.h"

namespace {

enum { kOfKind = kFirstControl, kOfAll, kTypeName, kNames };
constexpr CSpot kSpots[] = {{kCancel, kShipNameCancel},
                            {kTypeName, kShipNameType},
                            {kOk, kShipNameOk},
                            {kOfKind, kShipNamesOfKind},
                            {kOfAll, kShipNamesOfAll}};
constexpr CColumn kColumns[] = {{2, kShipNameList.Width()}};

}  // namespace

bool CanRenameShips() {
  const int nPhase = ActiveDoc().GetSinarioHeader().m_nPhase;
  return nPhase != kPhaseCentralShipBuilding && nPhase != kPhaseLocalShipBuilding && nPhase != kPhaseSinarioEnd;
}

CShipNameChoiceDlg::CShipNameChoiceDlg(CWnd* pParent, const CClass& type)
    : CRowChoiceDialog(pParent, "艦名選択", "namesel2.bmp", kShipNameSize, kSpots), m_class(type) {}

bool CShipNameChoiceDlg::OnInitDialog() {
  // An id below kNumberedNames is an index into the name table; from there on its text is
  // formatted from the number.
  m_list.getRow = [this](int i) {
    const int nId = m_aNames[i];
    return CListRow{{nId < kNumberedNames ? GetShipNames()[nId]->m_strName : FormatNumberedShipName(nId)}};
  };
  m_list.Create(*this, kNames, kShipNameList, kColumns);
  Offer(false);
  return true;
}

void CShipNameChoiceDlg::Offer(bool bAllKinds) {
  m_bAllKinds = bAllKinds;
  m_aNames = GetFreeShipNames(ActiveDoc().GetShipArray(), m_class, bAllKinds);
  m_list.Refill(static_cast<int>(m_aNames.size()));
  m_list.SetCurSel(0);
  Invalidate();
}

bool CShipNameChoiceDlg::IsSpotSelected(int nSpot) const { return nSpot == (m_bAllKinds ? kOfAll : kOfKind); }

// kOfAll passes true and kOfKind false, so either button reloads the list.
void CShipNameChoiceDlg::OnSpot(int nSpot) { nSpot == kTypeName ? TypeName() : Offer(nSpot == kOfAll); }

void CShipNameChoiceDlg::TypeName() {
  const CDimmed dimmed(*this);
  CNameEditDlg dialog(this, kShipNameInput, {});
  // Cancelling the input leaves this dialog open with its list unchanged.
  if (dialog.DoModal() != kOk) return;
  m_strName = dialog.m_strName;
  EndDialog(kOk);
}

void CShipNameChoiceDlg::OnOK() {
  // Needs a selected row, the same condition under which IsSpotEnabled offers OK.
  m_nNameId = m_aNames[m_list.GetCurSel()];
  EndDialog(kOk);
}

void CShipNameChoiceDlg::DrawContents(CCanvas& canvas) {
  DrawSymbol(canvas, kShipNameSymbol.TopLeft(), "clssymbg.bmp", "clssym%d.bmp", m_class.m_nGraphic);
}
