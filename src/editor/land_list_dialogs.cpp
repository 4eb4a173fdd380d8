/*
 * Shows the land forces of a list as rows and lets the user add, change, remove or reorder them.
 * The list dialog hands its base callbacks that work directly on the caller's list. Adding or
 * changing a row opens the entry dialog, whose answer reaches the list only after OK. The chosen
 * type travels between the two as an index, so the combo has to be filled in the order of the
 * document's land array.
 */
#include "editor/land_list_dialogs.h"

#include <algorithm>

#include "data/forces/fix_land.h"
#include "data/forces/land_block.h"
#include "data/forces/land_list.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"

namespace {
enum { kList = 1093, kType = 1220, kFirst, kSecond };
}

const std::vector<CListColumn>& LandListColumns() {
  static const std::vector<CListColumn> kColumns{
      {0, "陸上兵力名", 147}, {1, "未行動", 49, kRight}, {2, "行動済", 49, kRight}};
  return kColumns;
}

// The fields are split by tabs and must keep the order of the columns in LandListColumns.
std::string FormatLandEntry(const CLandList& list, int i) {
  return Format("%s\t%d\t%d", list[i].m_pType->m_strName, list[i].m_nReady, list[i].m_nUsed);
}

std::vector<std::string> FormatLandEntries(const CLandList& list) {
  std::vector<std::string> aTexts;
  for (int i = 0; i < list.GetListSize(); ++i) aTexts.push_back(FormatLandEntry(list, i));
  return aTexts;
}

// ---- one type

bool CLandEntryDlg::OnInitDialog() {
  SetClientSize(m_form.Create(*this, {{EFormItem::kCombo, kType, "機種", 24},
                                      {EFormItem::kDigits, kFirst, "未行動", 8},
                                      {EFormItem::kDigits, kSecond, "行動済", 8},
                                      {EFormItem::kButton, kOk, "OK"},
                                      {EFormItem::kButton, kCancel, "ｷｬﾝｾﾙ"}}));
  CComboBox& types = m_form.Combo(kType);
  if (m_bBlocks) {
    // A role without a weapon still gets a line, so indices below kLandRoleCount are roles, and
    // kLandRoleCount + 2 is the third weapon line.
    for (int nRole = 0; nRole < kLandRoleCount; ++nRole) {
      const CLand* pType = GetAlliedRoleWeapon(nRole);
      types.AddString(pType ? pType->m_strName : "なし");
    }
    for (const CLandBlock* pBlock : ActiveDoc().GetLandBlockArray()) types.AddString(pBlock->m_strName);
  } else {
    for (const CLand* pType : ActiveDoc().GetLandArray()) types.AddString(pType->m_strName);
  }
  // Must be set before UpdateData(false), which copies the members into the controls. Without a
  // preset the first line is chosen.
  m_nSelected = m_pPreset ? ActiveDoc().GetLandIndex(m_pPreset) : 0;
  m_form.Enable(kFirst, !m_bNoCounts);
  m_form.Enable(kSecond, !m_bNoCounts && !m_bNoSecondCount && !m_bBlocks);
  UpdateData(false);
  return true;
}

void CLandEntryDlg::DoDataExchange(CDataExchange& dx) {
  dx.Selection(kType, m_nSelected);
  dx.Number(kFirst, m_nFirst);
  dx.Number(kSecond, m_nSecond);
}

void CLandEntryDlg::OnOK() {
  UpdateData(true);
  // With nothing selected the dialog stays open, so a caller that gets kOk can use the index.
  if (m_nSelected >= 0) EndDialog(kOk);
}

// ---- all types of a record

CLandListEditDlg::CLandListEditDlg(CWnd* pParent, CLandList& list, bool bNoSecondCount)
    : CEntryListDlg(pParent, "陸上兵力リスト編集", kList, LandListColumns()),
      m_list(list),
      m_bNoSecondCount(bNoSecondCount) {
  m_entries.getCount = [this] { return m_list.GetListSize(); };
  m_entries.getText = [this](int i) { return FormatLandEntry(m_list, i); };
  m_entries.edit = [this](int i) { return Edit(i); };
  m_entries.remove = [this](int i) { m_list.RemoveAt(i); };
  m_entries.swap = [this](int i, int j) { m_list.SwapEntries(i, j); };
}

// A negative i asks for a new entry. Returns the row that was written, or -1 if the dialog was
// cancelled and the list left as it was.
int CLandListEditDlg::Edit(int i) {
  CLandEntryDlg dialog(this);
  dialog.m_bNoSecondCount = m_bNoSecondCount;
  if (i >= 0) {
    dialog.m_pPreset = m_list[i].m_pType;
    dialog.m_nFirst = m_list[i].m_nReady;
    dialog.m_nSecond = m_list[i].m_nUsed;
  }
  if (dialog.DoModal() != kOk) return -1;
  CLand* pType = ActiveDoc().GetLand(dialog.m_nSelected);
  const int nRow = i >= 0 ? i : m_list.AddType(pType);  // a listed type gets the new counts
  m_list.SetListFirstAt(nRow, pType);
  // Eight digits can be typed, so larger counts are cut to kMaxRear here.
  m_list.SetListSecondAt(nRow, std::clamp(dialog.m_nFirst, 0, CLandList::kMaxRear));
  if (!m_bNoSecondCount) m_list.SetListThirdAt(nRow, std::clamp(dialog.m_nSecond, 0, CLandList::kMaxRear));
  return nRow;
}
