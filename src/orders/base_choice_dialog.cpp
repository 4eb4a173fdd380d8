/*
 * Offers the points that GetBaseChoices finds for an operation and lets one be taken. OnInitDialog
 * fills the list and moves the selection to the first point that CheckBaseChoice doesn't refuse;
 * OnNotice marks the selected point on the maps, and the same check opens the OK button. After OK
 * the choice is read through GetBase or GetFleet and the mark stays for the caller to remove,
 * while a cancel removes it here.
 */
#include "orders/base_choice_dialog.h"

#include <algorithm>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "doc/work/map_display_work.h"
#include "frame/frame_services.h"
#include "info/info_windows.h"
#include "orders/base_choice_layout.h"

namespace {

constexpr int kPointList = kFirstControl;
constexpr CSpot kSpots[] = {{kCancel, kBaseChoiceCancel}, {kOk, kBaseChoiceOk}};
constexpr CColumn kColumns[] = {{2, kBaseChoiceList.Width()}};
// Indexed by EBaseChoice, so the order must follow the enum: kDropSupport, 4, takes the last.
constexpr const char* kCaptions[] = {"攻撃先選択", "上陸先選択", "砲撃先選択", "攻撃先選択", "攻撃元選択"};

}  // namespace

// The subject is kept by reference and has to outlive the dialog.
CBaseSelectDlg::CBaseSelectDlg(CWnd* pParent, EBaseChoice choice, const CBasePoint& subject)
    : CRowChoiceDialog(pParent, kCaptions[choice], "basesel2.bmp", kBaseChoiceSize, kSpots),
      m_choice(choice),
      m_subject(subject) {}

CBase* CBaseSelectDlg::GetBase() const { return m_pChosen ? m_pChosen->AsBase() : nullptr; }

CForce* CBaseSelectDlg::GetFleet() const { return m_pChosen ? m_pChosen->AsForce() : nullptr; }

CRefusal CBaseSelectDlg::Check(int i) const { return CheckBaseChoice(ActiveDoc(), m_choice, m_subject, *m_aPoints[i]); }

bool CBaseSelectDlg::OnInitDialog() {
  m_aPoints = GetBaseChoices(ActiveDoc(), m_choice, m_subject);
  m_list.getRow = [this](int i) { return CListRow{{m_aPoints[i]->GetName()}}; };
  m_list.getRefusal = [this](int i) { return Check(i); };
  m_list.getMenu = [this](int i) { return RecordMenu(*m_aPoints[i]); };
  m_list.Create(*this, kPointList, kBaseChoiceList, kColumns, 2);
  m_list.Refill(static_cast<int>(m_aPoints.size()));
  // Own bases are listed, too. Where nothing can be chosen, Enter tells why the first can't.
  const auto first = std::ranges::find_if_not(
      m_aPoints, [this](const CBasePoint* p) { return CheckBaseChoice(ActiveDoc(), m_choice, m_subject, *p); });
  if (!m_aPoints.empty()) {
    // With points 0 and 1 refused and 2 allowed, first - begin gives row 2; if all are refused,
    // row 0 is taken.
    m_list.SetCurSel(first == m_aPoints.end() ? 0 : static_cast<int>(first - m_aPoints.begin()));
    // Called by hand so that the maps mark the row that was just selected.
    OnNotice(kPointList, ENotice::kSelected);
  }
  return true;
}

bool CBaseSelectDlg::IsSpotEnabled(int nSpot) const {
  const int i = m_list.GetCurSel();
  return nSpot != kOk || (i >= 0 && !Check(i));
}

void CBaseSelectDlg::OnNotice(int nId, ENotice notice) {
  const int i = m_list.GetCurSel();
  if (i < 0) return;
  CMapDisplayWork& maps = *ActiveDoc().Work().m_pMapDisplay;
  CBasePoint* pPoint = m_aPoints[i];
  // A supporter may be a fleet, for which the mark of a base can't serve.
  if (m_choice == kDropSupport)
    maps.m_pMarkedOrigin = pPoint;
  else
    maps.m_pMarkedBase = pPoint->AsBase();
  InvalidateMaps();
  CRowChoiceDialog::OnNotice(nId, notice);
}

void CBaseSelectDlg::OnOK() {
  m_pChosen = m_aPoints[m_list.GetCurSel()];
  EndDialog(kOk);
}

// Clears both marks, whichever of them OnNotice has set for this choice.
void CBaseSelectDlg::OnCancel() {
  CMapDisplayWork& maps = *ActiveDoc().Work().m_pMapDisplay;
  maps.m_pMarkedBase = nullptr;
  maps.m_pMarkedOrigin = nullptr;
  InvalidateMaps();
  EndDialog(kCancel);
}
