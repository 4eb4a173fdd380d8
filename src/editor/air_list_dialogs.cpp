/*
 * Shows a list of aircraft as rows of type, unflown and flown counts, and lets the user edit it.
 * The list dialog works through callbacks on the caller's own list, so changes take effect at
 * once; adding or changing a row opens the second dialog, which picks one type and its counts.
 */
#include "editor/air_list_dialogs.h"

#include "data/forces/air_array.h"
#include "data/forces/air_texts.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"

namespace {
enum { kType = 1090, kFirst, kSecond, kList = 1174 };

std::string FormatAirEntry(const CAirEntry& entry) {
  return Format("%s\t%d\t%d", entry.m_pType->m_strName, entry.m_nReady, entry.m_nUsed);
}
}  // namespace

// Without the second count the last column goes, though the row texts still carry three fields; so
// the count must stay last.
std::vector<CListColumn> AirListColumns(bool bNoSecondCount) {
  std::vector<CListColumn> aColumns{{0, "航空機名", 126}, {1, "未飛行", 49, kRight}, {2, "飛行済", 49, kRight}};
  if (bNoSecondCount) aColumns.pop_back();
  return aColumns;
}

std::vector<std::string> FormatAirEntries(const CAirList& list) {
  std::vector<std::string> aTexts;
  for (const CAirEntry& entry : list) aTexts.push_back(FormatAirEntry(entry));
  return aTexts;
}

// ---- one type

bool CAirTypePickDlg::OnInitDialog() {
  SetClientSize(m_form.Create(*this, {{EFormItem::kCombo, kType, "機種", 24},
                                      {EFormItem::kDigits, kFirst, "未飛行", 5},
                                      {EFormItem::kDigits, kSecond, "移動済", 5},
                                      {EFormItem::kButton, kOk, "OK"},
                                      {EFormItem::kButton, kCancel, "ｷｬﾝｾﾙ"}}));
  for (const CAir* pType : ActiveDoc().GetAirArray())
    m_form.Combo(kType).AddString(Format("%-*s(%s)", 14, pType->m_strName, AirShortBasingNames[pType->m_nBasing]));
  // The box is filled in the order of the document's aircraft, so a selection is also the index
  // for GetAir. Sorting the box would break this.
  m_nSelected = m_pPreset ? ActiveDoc().GetAirIndex(m_pPreset) : 0;
  m_form.Enable(kSecond, !m_bNoSecondCount);
  // After the box is filled, since a selection needs its entry to exist.
  UpdateData(false);
  return true;
}

void CAirTypePickDlg::DoDataExchange(CDataExchange& dx) {
  dx.Selection(kType, m_nSelected);
  dx.Number(kFirst, m_nFirst);
  dx.Number(kSecond, m_nSecond);
}

void CAirTypePickDlg::OnOK() {
  UpdateData(true);
  // With no type selected the dialog stays open.
  if (m_nSelected >= 0) EndDialog(kOk);
}

// ---- all types of a record

CAirListEditDlg::CAirListEditDlg(CWnd* pParent, CAirList& list, bool bNoSecondCount)
    : CEntryListDlg(pParent, "航空機リストエディット", kList, AirListColumns(bNoSecondCount)),
      m_list(list),
      m_bNoSecondCount(bNoSecondCount) {
  m_entries.getCount = [this] { return m_list.GetListSize(); };
  m_entries.getText = [this](int i) { return FormatAirEntry(m_list[i]); };
  m_entries.edit = [this](int i) { return Edit(i); };
  m_entries.remove = [this](int i) { m_list.RemoveAt(i); };
  m_entries.swap = [this](int i, int j) { m_list.SwapEntries(i, j); };
}

// A negative i adds an entry. Returns the row that was written, or -1 when the user cancels, with
// the list untouched.
int CAirListEditDlg::Edit(int i) {
  CAirTypePickDlg dialog(this);
  dialog.m_bNoSecondCount = m_bNoSecondCount;
  if (i >= 0) {
    dialog.m_pPreset = m_list[i].m_pType;
    dialog.m_nFirst = m_list[i].m_nReady;
    dialog.m_nSecond = m_list[i].m_nUsed;
  }
  if (dialog.DoModal() != kOk) return -1;
  // The dialog takes five digits, so the counts are cut to what a list may hold.
  const auto clamp = [](int n) { return std::clamp(n, 0, CAirList::kMaxAircraft); };
  CAir* pType = ActiveDoc().GetAir(dialog.m_nSelected);
  const int nRow = i >= 0 ? i : m_list.AddType(pType);  // a listed type gets the new counts
  m_list[nRow].m_pType = pType;
  m_list[nRow].m_nReady = clamp(dialog.m_nFirst);
  // Without a second count the stored one is kept, not set to zero.
  if (!m_bNoSecondCount) m_list[nRow].m_nUsed = clamp(dialog.m_nSecond);
  return nRow;
}
