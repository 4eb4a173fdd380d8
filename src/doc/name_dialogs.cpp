/*
 * Two dialogs for typing a name. CNameEditDlg also offers a list of names entered before, from
 * which one can be taken or deleted, while CNameEntryDlg has just the field. In both, m_strName
 * changes only in OnOK, so after a cancel it still holds the name passed in.
 */
#include "doc/name_dialogs.h"

#include "data/forces/ship_array.h"
#include "data/world/base_point.h"
#include "doc/name_dialogs_layout.h"
#include "platform/text.h"
#include "ui/question.h"

namespace {
enum { kDeleteName = kFirstControl, kNameList, kNameField };

constexpr CSpot kEditSpots[] = {{kCancel, kNameEditClose}, {kDeleteName, kNameEditDelete}, {kOk, kNameEditOk}};
constexpr CSpot kEntrySpots[] = {{kCancel, kNameEntryCancel}, {kOk, kNameEntryOk}};
constexpr CColumn kNames[] = {{2, kNameEditList.right - kNameEditList.left}};

constexpr int kFieldColumns[kNameInputCount] = {13, 18, 16, 26, 16};  // ship, fleet, headquarters, route, pattern
}  // namespace

CNameEditDlg::CNameEditDlg(CWnd* pParent, ENameInput kind, std::string strName)
    : CPictureDialog(pParent, "名称変更", "nameedit1.bmp", kNameEditSize, kEditSpots),
      m_strName(std::move(strName)),
      m_kind(kind) {}

bool CNameEditDlg::OnInitDialog() {
  m_field.SetFont(FontGothic16);
  // As wide as the longest name of this kind: 13 columns of 8 pixels, for instance, make 13 * 8 +
  // 4 = 108.
  const int nWidth = kFieldColumns[m_kind] * FontGothic16.GetColumnWidth() + 4;
  m_field.Create(*this, kNameField, CRect::At(kNameEditField.x, kNameEditField.y, nWidth, 18),
                 {.bFits = true, .frame = CWndStyle::kNone});
  m_field.ShowText(m_strName);
  // Rows are read from the inputs on demand, so each change to these needs a Refill with the new
  // count.
  m_list.getRow = [this](int i) { return CListRow{{GetInputs()[i]}}; };
  m_list.Create(*this, kNameList, kNameEditList, kNames);
  m_list.Refill(GetInputs().GetSize());
  return true;
}

bool CNameEditDlg::IsSpotEnabled(int nSpot) const {
  // Deleting needs a selected row, which keeps a negative index from RemoveAt in OnSpot.
  if (nSpot == kDeleteName) return m_list.GetCurSel() >= 0;
  return nSpot != kOk || !m_field.GetText().empty();
}

void CNameEditDlg::OnSpot(int) {
  GetInputs().RemoveAt(m_list.GetCurSel());
  m_list.Refill(GetInputs().GetSize());
  Invalidate();
}

void CNameEditDlg::OnNotice(int nId, ENotice notice) {
  if (nId == kNameList && notice == ENotice::kDoubleClicked) {
    // A double click only copies the name into the field; it can still be changed before OK.
    m_field.ShowText(GetInputs()[m_list.GetCurSel()]);
    PutCursorOn(kOk);
  }
  Invalidate();
}

// Only the button asks: Enter is for those who know what they have typed.
void CNameEditDlg::Act(int nSpot) {
  const bool bInUse = nSpot == kOk && ActiveDoc().GetShipArray().HasShipNamed(m_field.GetText());
  // Any answer but the first leaves the dialog open with the text as typed.
  if (!bInUse || Ask({.strText = "この名称は現在使用中です。", .strFirst = "実行", .strSecond = "中止"}) == 1)
    CPictureDialog::Act(nSpot);
}

void CNameEditDlg::OnOK() {
  m_strName = m_field.GetText();
  // A name already in the list is not added twice.
  if (GetInputs().Find(m_strName) < 0) GetInputs().AddWrapped(m_strName);
  EndDialog(kOk);
}

// ---- one line

CNameEntryDlg::CNameEntryDlg(CWnd* pParent, std::string strName)
    : CPictureDialog(pParent, "名称入力", "moveback2.bmp", kNameEntrySize, kEntrySpots),
      m_strName(std::move(strName)) {}

// Proposes a name from both ends, such as "A=>B", which the player can overwrite.
CNameEntryDlg::CNameEntryDlg(CWnd* pParent, const CBasePoint& from, const CBasePoint& to)
    : CNameEntryDlg(pParent, Format("%s=>%s", from.GetName(), to.GetName())) {}

bool CNameEntryDlg::OnInitDialog() {
  m_field.Create(*this, kFirstControl, kNameEntryField, {.frame = CWndStyle::kNone});
  m_field.ShowText(m_strName);
  return true;
}

bool CNameEntryDlg::IsSpotEnabled(int nSpot) const { return nSpot != kOk || !m_field.GetText().empty(); }

void CNameEntryDlg::OnOK() {
  m_strName = m_field.GetText();
  EndDialog(kOk);
}
