/*
 * Edits the types and counts in an aircraft or land force list. CTypeListDlg shows the list and
 * hands its row operations to the base class as callbacks; adding or editing a row opens
 * CNamedCountDlg to choose a type and its counts. CKind supplies what depends on the list:
 * captions, the array of types, labels and upper limits. Changes go straight into the caller's
 * list, so there is nothing to take back when the dialog closes.
 */
#include "editor/type_list_dialogs.h"

#include <algorithm>

#include "data/forces/air_array.h"
#include "data/forces/air_texts.h"
#include "data/forces/land.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"

namespace {

// kFirstCount must stay last, because the second count field gets the number after it.
enum { kType = kFirstControl, kFirstCount };

// What differs between aircraft and land forces.
template <class List>
struct CKind;

template <>
struct CKind<CAirList> {
  static constexpr const char* kCaption = "航空機リストエディット";
  static constexpr const char* kOneCaption = "航空機";
  static constexpr const char* kCounts[] = {"未飛行", "飛行済"};
  static const CAirArray& Types() { return ActiveDoc().GetAirArray(); }
  static std::string Label(const CAir& type) {
    return Format("%-14s(%s)", type.m_strName, AirShortBasingNames[type.m_nBasing]);
  }
  // The limit is the same for all aircraft, whereas that of land forces depends on the type.
  static int GetMost(const CAir&) { return CAirList::kMaxAircraft; }
  static std::vector<CListColumn> Columns(bool bOnlyReady) { return AirListColumns(bOnlyReady); }
};
template <>
struct CKind<CLandList> {
  static constexpr const char* kCaption = "陸上兵力リスト編集";
  static constexpr const char* kOneCaption = "陸上兵力";
  static constexpr const char* kCounts[] = {"未行動", "行動済"};
  static const CLandArray& Types() { return ActiveDoc().GetLandArray(); }
  static std::string Label(const CLand& type) { return type.m_strName; }
  static int GetMost(const CLand& type) { return CLandList::GetMost(type); }
  static std::vector<CListColumn> Columns(bool) { return LandListColumns(); }
};

}  // namespace

std::vector<CListColumn> AirListColumns(bool bOnlyReady) {
  std::vector<CListColumn> aColumns{{0, "航空機名", 126}, {1, "未飛行", 49, kRight}, {2, "飛行済", 49, kRight}};
  // Drops the heading of the used aircraft; FormatEntries still writes that number as a third
  // text.
  if (bOnlyReady) aColumns.pop_back();
  return aColumns;
}

std::vector<CListColumn> LandListColumns() {
  return {{0, "陸上兵力名", 147}, {1, "未行動", 49, kRight}, {2, "行動済", 49, kRight}};
}

// ---- one of them

bool CNamedCountDlg::OnInitDialog() {
  std::vector<CFormItem> aItems{{EFormItem::kCombo, kType, "種類", 24}};
  for (size_t i = 0; i < m_aCountLabels.size(); ++i)
    aItems.push_back({EFormItem::kDigits, kFirstCount + static_cast<int>(i), m_aCountLabels[i], 8});
  aItems.push_back({EFormItem::kButton, kOk, "OK"});
  aItems.push_back({EFormItem::kButton, kCancel, "ｷｬﾝｾﾙ"});
  SetClientSize(m_form.Create(*this, aItems));
  // The names must be in the combo box before UpdateData can select one of them.
  for (const std::string& strName : m_aNames) m_form.Combo(kType).AddString(strName);
  UpdateData(false);
  return true;
}

// m_aCounts has room for two numbers, so there may be no more than two labels. With one label the
// second count keeps its value.
void CNamedCountDlg::DoDataExchange(CDataExchange& dx) {
  dx.Selection(kType, m_nSelected);
  for (size_t i = 0; i < m_aCountLabels.size(); ++i) dx.Number(kFirstCount + static_cast<int>(i), m_aCounts[i]);
}

void CNamedCountDlg::OnOK() {
  UpdateData(true);
  // Without a selection the dialog stays open, so after kOk the caller can use m_nSelected as an
  // index.
  if (m_nSelected >= 0) EndDialog(kOk);
}

// ---- all of a record

template <class List>
CTypeListDlg<List>::CTypeListDlg(CWnd* pParent, List& list, bool bOnlyReady)
    : CEntryListDlg(pParent, CKind<List>::kCaption, CKind<List>::Columns(bOnlyReady)),
      m_list(list),
      m_bOnlyReady(bOnlyReady) {
  // The callbacks use the caller's list through a reference, so it must outlive the dialog.
  m_entries.getCount = [this] { return m_list.GetListSize(); };
  m_entries.getText = [this](int i) { return FormatEntries(m_list)[i]; };
  m_entries.edit = [this](int i) { return Edit(i); };
  m_entries.remove = [this](int i) { m_list.RemoveAt(i); };
  m_entries.swap = [this](int i, int j) { m_list.SwapEntries(i, j); };
}

// Edits row i, or adds a type if i is negative. Returns the row that was written, or -1 after
// Cancel.
template <class List>
int CTypeListDlg<List>::Edit(int i) {
  using Kind = CKind<List>;
  const auto& types = Kind::Types();
  std::vector<std::string> aNames;
  // The labels go in the order of the types, so a position in the combo box is also an index into
  // types.
  for (const auto* pType : types) aNames.push_back(Kind::Label(*pType));
  std::vector<const char*> aCounts(std::begin(Kind::kCounts), std::end(Kind::kCounts));
  if (m_bOnlyReady) aCounts.pop_back();

  CNamedCountDlg dialog(this, Kind::kOneCaption, std::move(aNames), std::move(aCounts));
  if (i >= 0) {
    dialog.m_nSelected = types.IndexOf(m_list[i].m_pType);
    dialog.m_aCounts = {m_list[i].m_nReady, m_list[i].m_nUsed};
  }
  if (dialog.DoModal() != kOk) return -1;
  auto* const pType = types[dialog.m_nSelected];
  const int nRow = i >= 0 ? i : m_list.AddType(pType);  // a listed type gets the new counts
  auto& entry = m_list[nRow];
  // The limit belongs to the newly chosen type, not the former one. If it is 100, an entry of 120
  // becomes 100 and a negative one 0.
  const int nMost = Kind::GetMost(*pType);
  entry.m_pType = pType;
  entry.m_nReady = std::clamp(dialog.m_aCounts[0], 0, nMost);
  // When the used count isn't shown, an existing entry keeps the one it has.
  if (!m_bOnlyReady) entry.m_nUsed = std::clamp(dialog.m_aCounts[1], 0, nMost);
  return nRow;
}

// The members are defined in this source file, so the two lists are instantiated here. Another
// kind of list needs its own CKind and a line here.
template class CTypeListDlg<CAirList>;
template class CTypeListDlg<CLandList>;
