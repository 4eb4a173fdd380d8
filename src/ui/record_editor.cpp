/*
 * Shows one record of a derived class's array in a form and writes changes back through
 * Exchange(). Input arrives in OnNotice and OnCommand: the selector leads to Show(), which loads
 * the controls, other fields to WriteField(), which saves just the one that changed. Both work on
 * m_nCurrent, an index, so adding, removing or swapping records has to be followed by
 * RefillSelector() and Show().
 */
#include "ui/record_editor.h"

#include <algorithm>

#include "platform/check_flags.h"
#include "platform/desktop.h"
#include "platform/text.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {}

void CRecordEditView::OnInitialUpdate() {
  std::vector<CFormItem> aItems{{EFormItem::kNumber, kRecordNumber, "ID", 5},
                                {EFormItem::kCombo, kRecordName, "", 28, kBeside}};
  const std::vector<CFormItem> aFields = GetFields();
  aItems.insert(aItems.end(), aFields.begin(), aFields.end());
  using Button = std::pair<int, const char*>;
  const std::vector<Button> aButtons =
      m_bUserEdit ? std::vector<Button>{{kEditorBack, "戻る"}, {kEditorAbandon, "エディット中断"}}
                  : std::vector<Button>{
                        {kRecordAdd, "追加"}, {kRecordDelete, "削除"}, {kRecordUp, "UP"}, {kRecordDown, "DOWN"}};
  for (const auto& [nId, pszText] : aButtons) aItems.push_back({EFormItem::kButton, nId, pszText});
  SetForm(aItems);
  FillForm();
  RefillSelector();
  // A Show() before this could only store its index, which is used now; without one, -1 becomes
  // the first record. In an empty array Show(0) falls back to -1.
  Show(std::max(0, m_nCurrent));
  // Notices that come while the form is still being filled are dropped until this is set, so they
  // can't write into a record.
  m_bReady = true;
  if (m_bUserEdit) GetTopWindow()->EnableClose(false);
}

// Positions in the combo are record indexes, so it must be refilled whenever records change their
// number or order.
void CRecordEditView::RefillSelector() {
  CComboBox& names = GetForm().Combo(kRecordName);
  names.ResetContent();
  for (int i = 0; i < GetRecordCount(); ++i) names.AddString(GetRecordName(i));
  names.SetCurSel(m_nCurrent);
  GetForm().Spin(kRecordSpin).SetRange(0, GetRecordCount() - 1);
}

void CRecordEditView::Show(int i) {
  m_nCurrent = i >= 0 && i < GetRecordCount() ? i : -1;
  if (!GetForm().Has(kRecordNumber)) return;  // before the first update
  UpdateData(false);
  if (m_nCurrent >= 0) OnShown(m_nCurrent);
}

void CRecordEditView::DoDataExchange(CDataExchange& dx) {
  // The selector is only loaded here. Reading it is left to OnNotice, as a new value there means
  // another record, not a change to this one.
  if (!dx.IsSaving()) {
    int nCurrent = m_nCurrent;
    dx.Number(kRecordNumber, nCurrent);
    dx.Selection(kRecordName, nCurrent);
  }
  if (m_nCurrent >= 0) Exchange(dx, m_nCurrent);
}

// Only the control that has changed: a value that its list doesn't know must survive.
void CRecordEditView::WriteField(int nId) {
  if (!m_bReady || m_nCurrent < 0) return;
  const std::string strName = GetRecordName(m_nCurrent);
  CDataExchange dx(*this, true, nId);
  Exchange(dx, m_nCurrent);
  OnFieldChanged(nId, m_nCurrent);
  // OnFieldChanged may have moved or cleared the current record, so the index is tested again.
  if (m_nCurrent >= 0 && GetRecordName(m_nCurrent) != strName)
    GetForm().Combo(kRecordName).GetList().SetText(m_nCurrent, GetRecordName(m_nCurrent));
}

void CRecordEditView::OnNotice(int nId, ENotice notice) {
  if (!m_bReady || (notice != ENotice::kChanged && notice != ENotice::kSelected)) return;
  if (nId == kRecordNumber)
    Show(std::min(GetForm().Edit(kRecordNumber).GetNumber(), GetRecordCount() - 1));
  else if (nId == kRecordName)
    Show(GetForm().Combo(kRecordName).GetCurSel());
  else
    WriteField(nId);
}

bool CRecordEditView::OnCommand(int nCommand) {
  const int i = m_nCurrent;
  const int nOther = nCommand == kRecordUp ? i - 1 : i + 1;
  switch (nCommand) {
    case kRecordAdd:
      AddRecord();
      RefillSelector();
      Show(GetRecordCount() - 1);
      return true;
    case kRecordDelete:
      if (i < 0) return true;
      RemoveRecord(i);
      // The old index may now lie past the end; -1 keeps RefillSelector from selecting it.
      m_nCurrent = -1;
      RefillSelector();
      Show(i < GetRecordCount() ? GetRecordCount() - 1 : -1);
      return true;
    case kRecordUp:
    case kRecordDown:
      if (i < 0 || nOther < 0 || nOther >= GetRecordCount()) return true;
      SwapRecords(i, nOther);
      RefillSelector();
      Show(nOther);
      return true;
    case kPageUp:
    case kPageDown: {
      // With the default step of 1 Page Up leads from record 3 to 4 and Page Down to 2; a negative
      // step turns them round. Beyond either end nothing happens.
      const int nShown = i + (nCommand == kPageUp ? GetPageUpStep() : -GetPageUpStep());
      if (i >= 0 && nShown >= 0 && nShown < GetRecordCount()) Show(nShown);
      return true;
    }
    case kEditorBack:
      Leave();
      return true;
    case kEditorAbandon:
      if (AskYesNo("エディットを中断してメインタイトルへ戻ります。", 2) == 1)
        Desktop().GetMainWindow()->PostStep(kStepLeaveGameFrom, static_cast<intptr_t>(GetTopWindow()->GetHandle()));
      return true;
    default:
      break;
  }
  if (!GetForm().Has(nCommand)) return false;
  WriteField(nCommand);  // check boxes and radio buttons
  return true;
}

bool CRecordEditView::OnKeyDown(const CKeyPress& key) {
  if (key.nKey != kKeyPageUp && key.nKey != kKeyPageDown) return CFormView::OnKeyDown(key);
  return OnCommand(key.nKey == kKeyPageUp ? kPageUp : kPageDown);
}

// The first record that breaks a rule keeps the editor open: if that is record 2, the message
// starts with "ID:2" and the form then shows it.
void CRecordEditView::Leave() {
  for (int i = 0; i < GetRecordCount(); ++i) {
    const std::string strRule = CheckRecord(i);
    if (strRule.empty()) continue;
    Tell(Format("ID:%d%s", i, strRule));
    return Show(i);
  }
  Desktop().GetMainWindow()->PostStep(GetBackStep());
}

bool CRecordEditView::OnContextMenu(CPoint) {
  if (CheckFlags[CF_RIGHT_CLICK] && !m_bUserEdit) GetTopWindow()->PostClose();
  return true;
}
