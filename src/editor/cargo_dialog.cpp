/*
 * Edits a ship's hold as a list of materials and land weapons. The constructor ties the base
 * dialog's list operations to the caller's CCarryList, which must outlive the dialog. FormatEntry
 * gives both the dialog and FormatCargo their row text, with a tab between the two columns.
 */
#include "editor/cargo_dialog.h"

#include "data/forces/land.h"
#include "doc/kavrel_doc.h"
#include "editor/type_list_dialogs.h"
#include "platform/text.h"

namespace {
constexpr int kMostCargo = 99999;

std::string FormatEntry(const CCarryEntry& entry) {
  return Format("%s\t%d", entry.IsMaterial() ? std::string(MaterialNames[entry.m_nKind]) : entry.m_pLand->m_strName,
                entry.m_nQuantity);
}

// The materials, then the land weapons.
std::vector<std::string> CargoNames() {
  std::vector<std::string> aNames(std::begin(MaterialNames), std::end(MaterialNames));
  for (const CLand* p : ActiveDoc().GetLandArray()) aNames.push_back(p->m_strName);
  return aNames;
}
}  // namespace

std::vector<CListColumn> CargoColumns(const char* pszNames) { return {{0, pszNames, 147}, {1, "搭載量", 49, kRight}}; }

std::vector<std::string> FormatCargo(const CCarryList& list) {
  std::vector<std::string> aTexts;
  for (const CCarryEntry& entry : list) aTexts.push_back(FormatEntry(entry));
  return aTexts;
}

CCargoEditDlg::CCargoEditDlg(CWnd* pParent, CCarryList& list)
    : CEntryListDlg(pParent, "搭載物資エディット", CargoColumns("物資名")), m_list(list) {
  m_entries.getCount = [this] { return m_list.GetSize(); };
  m_entries.getText = [this](int i) { return FormatEntry(m_list.GetAt(i)); };
  m_entries.edit = [this](int i) { return Edit(i); };
  m_entries.remove = [this](int i) { m_list.RemoveAt(i); };
  m_entries.swap = [this](int i, int j) { std::swap(m_list.m_aEntries[i], m_list.m_aEntries[j]); };
}

int CCargoEditDlg::Edit(int i) {
  CNamedCountDlg dialog(this, "搭載物資", CargoNames(), {"数量"});
  if (i >= 0) {
    const CCarryEntry& entry = m_list.GetAt(i);
    // Follows the order of CargoNames: materials by kind, then land weapons from kMaterialCount
    // on, so the land weapon at index 2 is choice kMaterialCount + 2.
    dialog.m_nSelected = entry.IsMaterial() ? entry.m_nKind : kMaterialCount + ActiveDoc().GetLandIndex(entry.m_pLand);
    dialog.m_aCounts[0] = entry.m_nQuantity;
  }
  if (dialog.DoModal() != kOk) return -1;
  const int nQuantity = std::clamp(dialog.m_aCounts[0], 0, kMostCargo);
  // The land weapon choices are all folded into the one kind kCargoLandUnit; pLand tells which
  // weapon it is.
  const int nKind = std::min(dialog.m_nSelected, kCargoLandUnit);
  CLand* const pLand = ActiveDoc().GetLand(dialog.m_nSelected - kMaterialCount);  // null for a material
  // The result is the entry's row: the one Add gives for a new entry, i for a changed one.
  return i < 0 ? m_list.Add(nKind, nQuantity, pLand) : (m_list.SetEntry(i, nKind, nQuantity, pLand), i);
}
