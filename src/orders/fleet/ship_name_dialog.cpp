#include "orders/fleet/ship_name_dialog.h"

#include "app/name_dialogs.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_name.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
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

// The EShipNameCategory for a type of ship; -1: it has none of its own.
constexpr int kNameCategories[kShipTypeCount] = {1, 1,  1, 1, 0,  2, 0, 2,  3,  2,  3,  -1, 17, 17, 5,  5,  5,  5,  8,
                                                 4, -1, 7, 6, -1, 4, 8, -1, -1, -1, -1, 17, -1, -1, 17, 17, 17, 17, 17};

// Names of the Allies' ships, and those that wait for a certain ship.
bool IsReserved(int nCategory) {
  return (nCategory >= kAlliedBattleshipNames && nCategory <= kHuntClassNames) || nCategory == kBritishSubmarineNames ||
         nCategory == kBritishDestroyerNames;
}

std::vector<int> GetFreeNumbers(int nSeriesStart) {
  constexpr int kSeries = 1000;
  constexpr size_t kOffered = 100;
  std::vector<int> aNames;
  for (int nId = nSeriesStart; nId < nSeriesStart + kSeries && aNames.size() < kOffered; ++nId)
    if (!ActiveDoc().GetShipArray().IsListNameTaken(nId)) aNames.push_back(nId);
  return aNames;
}

}  // namespace

bool CanRenameShips() {
  const int nPhase = ActiveDoc().GetSinarioHeader().m_nPhase;
  return nPhase != kPhaseCentralShipBuilding && nPhase != kPhaseLocalShipBuilding && nPhase != kPhaseSinarioEnd;
}

std::vector<int> GetFreeShipNames(const CClass& type, bool bAllKinds) {
  if (type.m_nBaseNameId) return GetFreeNumbers(type.m_nBaseNameId);
  const CShipNameArray& names = GetShipNames();
  std::vector<int> aNames;
  for (int i = 0; i < names.GetSize(); ++i) {
    const int nCategory = names[i]->m_nCategory;
    if (!IsReserved(nCategory) && (bAllKinds || nCategory == kNameCategories[type.m_nType]) &&
        !ActiveDoc().GetShipArray().IsListNameTaken(i))
      aNames.push_back(i);
  }
  return aNames;
}

CShipNameChoiceDlg::CShipNameChoiceDlg(CWnd* pParent, const CClass& type)
    : CPictureDialog(pParent, "艦名選択", "namesel2.bmp", kShipNameSize, kSpots), m_class(type) {}

bool CShipNameChoiceDlg::OnInitDialog() {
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
  m_aNames = GetFreeShipNames(m_class, bAllKinds);
  m_list.Refill(static_cast<int>(m_aNames.size()));
  m_list.SetCurSel(0);
  Invalidate();
}

bool CShipNameChoiceDlg::IsSpotSelected(int nSpot) const { return nSpot == (m_bAllKinds ? kOfAll : kOfKind); }

void CShipNameChoiceDlg::OnSpot(int nSpot) { nSpot == kTypeName ? TypeName() : Offer(nSpot == kOfAll); }

void CShipNameChoiceDlg::TypeName() {
  const CDimmed dimmed(*this);
  CNameEditDlg dialog(this, kShipNameInput, {});
  if (dialog.DoModal() != kOk) return;
  m_strName = dialog.m_strName;
  EndDialog(kOk);
}

void CShipNameChoiceDlg::OnNotice(int, ENotice notice) {
  Invalidate();
  if (notice == ENotice::kDoubleClicked) SendCommand(kOk);
}

void CShipNameChoiceDlg::OnOK() {
  m_nNameId = m_aNames[m_list.GetCurSel()];
  EndDialog(kOk);
}

void CShipNameChoiceDlg::DrawContents(CCanvas& canvas) {
  DrawSymbol(canvas, kShipNameSymbol.TopLeft(), "clssymbg.bmp", "clssym%d.bmp", m_class.m_nGraphic);
}
