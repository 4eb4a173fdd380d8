/*
 * Runs the form on which records are edited one at a time, and the dialog that can hold it. A
 * derived editor describes its fields as rows; OnInitialUpdate turns them into controls and
 * ShowFields fills these from the shown record. Input returns through OnNotice or OnCommand,
 * WriteField stores the changed control, and AfterChange announces the edit. The shown record is
 * kept as both index and pointer, so RefreshAll can find it after records have moved. In the
 * player's mode some rows are closed, and OK ends the dialog only once Check finds no fault.
 */
#include "editor/record_editor.h"

#include <algorithm>
#include <charconv>
#include <numeric>

#include "data/world/days.h"
#include "doc/campaign_files.h"
#include "editor/turn_input_dialog.h"
#include "frame/frame_services.h"
#include "frame/order_times.h"
#include "platform/check_flags.h"
#include "platform/controls/control_keys.h"
#include "platform/desktop.h"
#include "platform/look.h"
#include "platform/text.h"
#include "ui/question.h"

namespace {
// Each row owns a block of this many control ids, so FindRow can lead from any control of a row
// back to it. A row with more controls would run into the ids of the next.
constexpr int kIdsOfRow = 16;
constexpr int kMostRecords = 9999;  // what the number's field can name
constexpr CSize kFrames{40, 90};    // around the form: edges, caption, menu

bool IsFieldOf(const CFormItem& item, int nId) { return nId >= item.nId && nId < item.nId + kIdsOfRow; }
}  // namespace

// ---- the form

CFieldRow& CRecordEditView::AddRow(CFormItem item) {
  // Taken before the row is appended: the first row starts at kFirstRecordRow, the fourth at
  // kFirstRecordRow + 48.
  item.nId = kFirstRecordRow + kIdsOfRow * static_cast<int>(m_aRows.size());
  CFieldRow& row = m_aRows.emplace_back();
  row.strName = item.pszText;
  row.item = std::move(item);
  return row;
}

CFieldRow& CRecordEditView::AddEntryRow(const char* pszLabel, int nRows) {
  // An empty row comes first, because the list's items need the id that AddRow gives out.
  CFieldRow& row = AddRow({});
  const std::vector<CFormItem> aItems = EntryListItems(row.item.nId, pszLabel, {}, nRows);
  row.item = aItems.front();
  row.strName = pszLabel;
  // The first item is the list itself; the others, such as its buttons, are enabled and shown
  // along with it.
  row.aMore.assign(aItems.begin() + 1, aItems.end());
  row.pEntries = std::make_shared<CEntryList>();
  return row;
}

void CRecordEditView::OnInitialUpdate() {
  // The table has to exist before anything else here, as the items, buttons and menu are derived
  // from it.
  MakeTable();
  std::vector<CFormItem> aItems;
  if (!IsAlone()) {
    aItems = {{EFormItem::kNumber, kRecordNumber, "ID", 5},
              {EFormItem::kCombo, kRecordName, "", GetNameColumns(), kBeside}};
    if (!m_bPlayer) aItems.push_back({EFormItem::kCombo, kRecordByName, "名前順", GetNameColumns(), kBeside});
  }
  for (const CFieldRow& row : m_aRows) {
    aItems.push_back(row.item);
    aItems.insert(aItems.end(), row.aMore.begin(), row.aMore.end());
  }
  aItems.push_back({EFormItem::kEndGroup});
  const struct {
    int nId;
    const char* pszText;
    bool bThere;
  } aButtons[] = {
      {kRecordAdd, "追加", !m_bPlayer && CanAdd()},
      {kRecordDelete, "削除", !m_bPlayer && CanRemove()},
      {kRecordUp, "UP", !m_bPlayer && CanSwap()},
      {kRecordDown, "DOWN", !m_bPlayer && CanSwap()},
      {kEditorBack, m_bPlayer ? "戻る" : "閉じる", m_bPlayer || (IsAlone() && dynamic_cast<CDialog*>(GetTopWindow()))},
      {kEditorAbandon, "エディット中断", m_bPlayer}};
  for (const auto& button : aButtons)
    if (button.bThere) aItems.push_back({EFormItem::kButton, button.nId, button.pszText});

  const CSize screen = Desktop().GetWorkArea().Size();
  const CSize most{screen.cx - kFrames.cx, screen.cy - kFrames.cy};
  m_formSize = SetForm(aItems, most.cy);
  for (const CFieldRow& row : m_aRows) {
    if (row.item.kind == EFormItem::kDigits) GetForm().Edit(row.item.nId).SetLimit(row.item.nColumns);
    if (row.pEntries) row.pEntries->Attach(GetForm(), row.item.nId);
  }
  if (CFrameWnd* pFrame = GetFrame()) {
    CMenu menu;
    for (size_t i = 0; i < m_aCommands.size() && !m_bPlayer; ++i)
      menu.Append(kFirstCommand + static_cast<int>(i), m_aCommands[i].pszText);
    pFrame->SetMenu(std::move(menu));
    // A form too tall for the screen gets a vertical scroll bar, which takes up width. A form of
    // 600 by 1000 with room for 800 in height thus asks for 600 + kScrollBarWidth by 800, if the
    // width allows it.
    const int nRight = m_formSize.cy > most.cy ? kScrollBarWidth : 0;
    const int nBelow = m_formSize.cx > most.cx ? kScrollBarWidth : 0;
    pFrame->SetViewSize({std::min(m_formSize.cx + nRight, most.cx), std::min(m_formSize.cy + nBelow, most.cy)});
  }
  RefillSelector();
  Show(std::max(0, m_nCurrent));
  // Set last: until then OnNotice, WriteField and RefreshAll return at once, so filling the
  // controls can't write back into the record.
  m_bReady = true;
}

void CRecordEditView::RefillSelector() {
  if (IsAlone()) return;
  const int nCount = GetRecordCount();
  std::vector<std::string> aNames;
  for (int i = 0; i < nCount; ++i) aNames.push_back(GetRecordName(i));
  if (GetForm().Has(kRecordByName)) {
    std::vector<std::string> aKeys;
    for (int i = 0; i < nCount; ++i) aKeys.push_back(GetSortName(i));
    m_aByName.resize(nCount);
    // Maps a place in the sorted list to a record's index. The names C, A, B give {1, 2, 0}, so
    // choosing the first sorted line shows record 1. The stable sort keeps records with equal
    // names in their own order.
    std::iota(m_aByName.begin(), m_aByName.end(), 0);
    std::stable_sort(m_aByName.begin(), m_aByName.end(),
                     [&](int a, int b) { return CompareText(aKeys[a], aKeys[b]) < 0; });
    std::vector<std::string> aSorted;
    for (const int i : m_aByName) aSorted.push_back(aNames[i]);
    GetForm().Combo(kRecordByName).SetTexts(std::make_shared<std::vector<std::string>>(std::move(aSorted)));
  }
  GetForm().Combo(kRecordName).SetTexts(std::make_shared<std::vector<std::string>>(std::move(aNames)));
  GetForm().Spin(kRecordSpin).SetRange(0, nCount - 1);
}

const CRecordEditView::CNames& CRecordEditView::GetNames(const CNamesKey& key,
                                                         const std::function<std::vector<std::string>()>& collect) {
  // Collected once for each key and then shared, until ShowFields clears the cache.
  CNames& pNames = m_names[key];
  if (!pNames) pNames = std::make_shared<const std::vector<std::string>>(collect());
  return pNames;
}

CWnd& CRecordEditView::GetField(std::string_view label, int nSkipped) {
  // Labels may repeat, so nSkipped counts down on matching fields alone: 0 finds the first one, 1
  // the second. Group titles are passed over.
  for (const CFieldRow& row : m_aRows)
    if (label == row.item.pszText && row.item.kind != EFormItem::kGroup && GetForm().Has(row.item.nId) &&
        nSkipped-- == 0)
      return GetForm().Control(row.item.nId);
  throw std::out_of_range("The editor has no field " + std::string(label));
}

// ---- showing a record

void CRecordEditView::Show(int i) {
  // Settles the record being left, but only if it still stands at its index. After a removal or a
  // swap another record may be there, and the old pointer must not be used.
  if (m_pCurrent && GetShown() == m_pCurrent) SettleRecord(GetShown());
  // Any index outside the records, as in an empty list, becomes -1: no record is shown.
  m_nCurrent = i >= 0 && i < GetRecordCount() ? i : -1;
  m_pCurrent = GetShown();
  if (m_pCurrent) SettleRecord(GetShown());
  ShowFields(true);
}

void CRecordEditView::ShowRecord(const void* pRecord) {
  // If the record isn't found, the form stays with the one it shows.
  for (int i = 0; i < GetRecordCount(); ++i)
    if (GetRecordAt(i) == pRecord) return Show(i);
}

void CRecordEditView::ShowNewRecord(const void* pRecord) {
  // The selectors must know the new record before it can be chosen in them.
  RefillSelector();
  ShowRecord(pRecord);
}

bool CRecordEditView::IsOpen(const CFieldRow& row, void* pRecord) const {
  if (!m_bPlayer) return true;
  // A row's own test replaces the one for the whole record, but a locked row stays closed whatever
  // either says.
  return !row.bLocked && (row.isOpen ? row.isOpen(pRecord) : IsRecordOpenToPlayer(pRecord));
}

// While the player types, his own field is left alone.
void CRecordEditView::ShowFields(bool bAll) {
  if (m_aRows.empty()) return;  // before the first update
  // An edit may have changed the names that the choices offer, so they are collected anew.
  m_names.clear();
  CForm& form = GetForm();
  CDataExchange dx(*this, false);
  if (!IsAlone() && (bAll || !form.Edit(kRecordNumber).HasFocus())) {
    int nCurrent = m_nCurrent;
    dx.Number(kRecordNumber, nCurrent);
  }
  if (!IsAlone()) form.Combo(kRecordName).SetCurSel(m_nCurrent);
  if (form.Has(kRecordByName)) {
    const auto it = std::find(m_aByName.begin(), m_aByName.end(), m_nCurrent);
    form.Combo(kRecordByName).SetCurSel(it == m_aByName.end() ? -1 : static_cast<int>(it - m_aByName.begin()));
  }
  void* const pRecord = GetShown();
  for (const CFieldRow& row : m_aRows) {
    const int nId = row.item.nId;
    if (!form.Has(nId) || row.item.kind == EFormItem::kGroup) continue;
    // Rewriting a focused field would replace half-typed text, for instance when another window
    // reports a change. With bAll the record itself has changed, and every field is filled.
    const bool bTyping = !bAll && dynamic_cast<CEdit*>(&form.Control(nId)) && form.Control(nId).HasFocus();
    if (pRecord && row.exchange && !bTyping) row.exchange(dx, pRecord);
    if (pRecord && row.show) row.show(pRecord);
    if (row.pEntries) row.pEntries->Refill(row.pEntries->GetSelected());
    const bool bShown = !row.isShown || (pRecord && row.isShown(pRecord));
    // Such rows write nothing themselves and stay enabled in a closed record, so the player can
    // still look through a list; the buttons that change it follow bOpen below.
    const bool bRead = !row.exchange && !row.press;  // lists, labels
    const bool bNeeded = pRecord && (!row.isNeeded || row.isNeeded(pRecord));
    const bool bOpen = pRecord && IsOpen(row, pRecord);
    form.Enable(nId, bNeeded && (bRead || bOpen));
    for (const CFormItem& item : row.aMore) form.Enable(item.nId, bNeeded && bOpen);
    if (!row.isShown) continue;
    form.Show(nId, bShown);
    for (const CFormItem& item : row.aMore) form.Show(item.nId, bShown);
  }
  for (const int nId : {kRecordNumber, kRecordName, kRecordByName, kRecordDelete, kRecordUp, kRecordDown})
    if (form.Has(nId)) form.Enable(nId, GetRecordCount() > 0);
}

void CRecordEditView::DoDataExchange(CDataExchange& dx) {
  // Saving the whole form at once does nothing; values are written one control at a time by
  // WriteField.
  if (!dx.IsSaving()) ShowFields(true);
}

// Something outside has changed: the record may stand elsewhere now, or have gone.
void CRecordEditView::RefreshAll() {
  if (!m_bReady) return;
  RefillSelector();
  if (GetShown() != m_pCurrent) {
    const int nCurrent = m_nCurrent;
    // Marks the record as not yet found. If ShowRecord leaves it at -1, the record is gone, and
    // the one now in its place is shown, or the last one.
    m_nCurrent = -1;
    ShowRecord(m_pCurrent);
    if (m_nCurrent < 0) Show(std::min(nCurrent, GetRecordCount() - 1));
  }
  ShowFields(false);
}

// ---- changes

CFieldRow* CRecordEditView::FindRow(int nId) {
  const auto it =
      std::find_if(m_aRows.begin(), m_aRows.end(), [nId](const CFieldRow& row) { return IsFieldOf(row.item, nId); });
  return it == m_aRows.end() ? nullptr : &*it;
}

// Only the control that has changed: a value that its list doesn't know must survive.
void CRecordEditView::WriteField(int nId) {
  CFieldRow* const pRow = FindRow(nId);
  void* const pRecord = GetShown();
  if (!m_bReady || !pRow || !pRow->exchange || !pRecord) return;
  // Kept to notice a change of name, after which the selectors have to be filled and sorted again.
  const std::string strName = IsAlone() ? "" : GetRecordName(m_nCurrent);
  CDataExchange dx(*this, true, nId);
  pRow->exchange(dx, pRecord);
  if (pRow->then) pRow->then(pRecord);
  // A text field is settled when it loses the focus, since a correction after each key would
  // disturb typing. Other controls hold a finished value at once.
  if (!dynamic_cast<CEdit*>(&GetForm().Control(nId))) SettleRecord(pRecord);
  if (!IsAlone() && GetRecordName(m_nCurrent) != strName) RefillSelector();
  AfterChange();
}

std::string CRecordEditView::FormatTurn(int nTurn) { return nTurn <= 0 ? "なし" : CDays(nTurn).FormatPadded(); }

// On cancel nTurn keeps its value and false is returned.
bool CRecordEditView::AskForTurn(int& nTurn) {
  CTurnInputDlg dialog(GetTopWindow(), nTurn);
  if (dialog.DoModal() != kOk) return false;
  nTurn = dialog.m_nTurn;
  return true;
}

void CRecordEditView::AfterChange() {
  // The announcement comes back to this view too; while the flag is set OnDataChanged ignores it,
  // and the form is brought up to date below instead.
  m_bChanging = true;
  NotifyDataChanged(kRecordEdited, GetShown());
  m_bChanging = false;
  ShowFields(false);
}

std::string CRecordEditView::FormatReal(double dValue) {
  // Three decimals at most, without trailing zeros: 2.5 goes from 2.500 to 2.5, and 10 from 10.000
  // by way of "10." to 10. The decimal point keeps the loop from eating the zeros of the whole
  // part.
  std::string strText = Format("%.3f", dValue);
  while (strText.back() == '0') strText.pop_back();
  if (strText.back() == '.') strText.pop_back();
  return strText;
}

double CRecordEditView::ToReal(const std::string& strText, double dBefore) {
  double dValue = 0;
  const char* const pEnd = strText.data() + strText.size();
  const auto result = std::from_chars(strText.data(), pEnd, dValue);
  // The entire text must be a number: "1.5" is taken, while "1.5x" or an empty field keeps the
  // former value.
  return result.ec == std::errc() && result.ptr == pEnd ? dValue : dBefore;
}

void CRecordEditView::OnDestroy() {
  // Changes typed last may not have been settled yet. Clearing m_bReady afterwards makes later
  // notices from the controls harmless to the record.
  if (void* const pRecord = m_bReady ? GetShown() : nullptr) SettleRecord(pRecord);
  m_bReady = false;
  CFormView::OnDestroy();
}

void CRecordEditView::OnDataChanged(int nKind, const void* pRecord) {
  if (!m_bChanging) CInfoView::OnDataChanged(nKind, pRecord);
}

void CRecordEditView::OnStep(CStep& step) {
  if (!TakeRefreshStep(step)) CFormView::OnStep(step);
}

void CRecordEditView::OnNotice(int nId, ENotice notice) {
  if (!m_bReady) return;
  if (notice == ENotice::kFocusLost) {
    if (void* const pRecord = GetShown()) SettleRecord(pRecord);
    return ShowFields(false);  // what counts, whatever was typed
  }
  CFieldRow* const pRow = FindRow(nId);
  // An entry list handles its own notices; a double click in it may have edited an entry, so it is
  // treated as a change.
  if (pRow && pRow->pEntries) {
    pRow->pEntries->OnNotice(nId, notice);
    if (notice == ENotice::kDoubleClicked) AfterChange();
    return;
  }
  if (notice == ENotice::kDoubleClicked) {
    if (pRow && pRow->press) OnCommand(nId);
    return;
  }
  if (notice != ENotice::kChanged && notice != ENotice::kSelected) return;
  if (nId == kRecordNumber) {
    const CEdit& number = GetForm().Edit(kRecordNumber);
    const std::string& strText = number.GetText();
    // An empty field or a leading minus is taken as unfinished typing. Numbers past the end go to
    // the last record: 99 shows record 49 of 50.
    if (!strText.empty() && strText.front() != '-') Show(std::min(number.GetNumber(), GetRecordCount() - 1));
  } else if (nId == kRecordName) {
    Show(GetForm().Combo(kRecordName).GetCurSel());
  } else if (nId == kRecordByName) {
    Show(m_aByName[GetForm().Combo(kRecordByName).GetCurSel()]);
  } else {
    WriteField(nId);
  }
}

bool CRecordEditView::OnCommand(int nCommand) {
  // The count before the command, against which the removal below is checked.
  const int i = m_nCurrent, nCount = GetRecordCount();
  const int nOther = nCommand == kRecordUp ? i - 1 : i + 1;
  const auto show = [this](int nShown) {
    RefillSelector();
    Show(nShown);
    AfterChange();
    return true;
  };
  switch (nCommand) {
    case kRecordAdd:
      if (nCount >= kMostRecords) return Tell(Format("%d件より多くは登録できません。", kMostRecords)), true;
      AddRecord();
      return show(GetRecordCount() - 1);
    case kRecordDelete:
      // Removal can be refused while the map is open, see MayRemoveRecords.
      if (i < 0 || !MayRemoveRecords()) return true;
      RemoveRecord(i);
      return show(GetRecordCount() < nCount ? GetShownAfterRemoval(i) : i);  // it may have to stay
    case kRecordUp:
    case kRecordDown:
      if (i < 0 || nOther < 0 || nOther >= nCount) return true;
      SwapRecords(i, nOther);
      return show(nOther);
    case kPageUp:
    case kPageDown: {
      const int nShown = i + (nCommand == kPageUp ? GetPageUpStep() : -GetPageUpStep());
      // A step beyond either end is ignored, not shortened to the last record.
      if (i >= 0 && nShown >= 0 && nShown < nCount) Show(nShown);
      return true;
    }
    case kEditorBack:
    case kEditorAbandon:
      if (auto* pDialog = dynamic_cast<CDialog*>(GetTopWindow()))
        nCommand == kEditorBack ? pDialog->OnOK() : pDialog->OnCancel();
      return true;
    default:
      break;
  }
  // Ids below kFirstCommand turn into huge unsigned numbers, so the single comparison below
  // rejects both those and ids past the last command.
  const size_t nMenu = nCommand - kFirstCommand;
  if (nMenu < m_aCommands.size()) {
    m_aCommands[nMenu].run();
    return show(std::min(m_nCurrent, GetRecordCount() - 1));  // it may have turned to another one
  }
  CFieldRow* const pRow = FindRow(nCommand);
  if (!pRow) return false;
  if (pRow->pEntries) {
    if (GetShown() && pRow->pEntries->OnCommand(nCommand)) AfterChange();
    return true;
  }
  if (!pRow->press) return WriteField(nCommand), true;  // check boxes
  if (void* const pRecord = GetShown()) {
    pRow->press(pRecord);
    // The button's action may have closed this window, which must not be touched then. Otherwise
    // it may have moved or removed records, so the shown one is looked up again.
    if (IsWindow()) RefreshAll(), AfterChange();
  }
  return true;
}

bool CRecordEditView::OnKeyDown(const CKeyPress& key) {
  if (IsAlone() || (key.nKey != kKeyPageUp && key.nKey != kKeyPageDown)) return CFormView::OnKeyDown(key);
  return OnCommand(key.nKey == kKeyPageUp ? kPageUp : kPageDown);
}

// Enter goes on to the next field: nothing closes while the player types.
bool CRecordEditView::OnDialogKey(const CKeyPress& key, CWnd& focus) {
  if (key.nKey != kKeyEnter) return CFormView::OnDialogKey(key, focus);
  // On a button or a list Enter acts as its command; elsewhere it is passed on as Tab.
  if (IsPushButton(focus) || dynamic_cast<CListCtrl*>(&focus)) return SendCommand(focus.GetId());
  CKeyPress next = key;
  next.nKey = kKeyTab;
  return CFormView::OnDialogKey(next, focus);
}

bool CRecordEditView::OnContextMenu(CPoint) {
  if (ClosesOnRightClick() && !m_bPlayer) GetTopWindow()->PostClose();
  return true;
}

bool CRecordEditView::ClosesOnRightClick() const { return CheckFlags[CF_RIGHT_CLICK]; }

// ---- leaving

std::string CRecordEditView::FindFault(int i, CFieldRow*& pFaulty) {
  void* const pRecord = GetRecordAt(i);
  for (CFieldRow& row : m_aRows) {
    pFaulty = &row;
    if (row.aRules.empty() || !IsOpen(row, pRecord)) continue;  // the player couldn't mend it
    // Fields that are disabled or hidden for this record don't count, since their values are not
    // in use on the form.
    if ((row.isNeeded && !row.isNeeded(pRecord)) || (row.isShown && !row.isShown(pRecord))) continue;
    for (const auto& rule : row.aRules)
      if (std::string strFault = rule(pRecord); !strFault.empty()) return strFault;
  }
  pFaulty = nullptr;
  return CheckRecord(pRecord);
}

bool CRecordEditView::HasFault(int i) {
  CFieldRow* pRow = nullptr;
  return !FindFault(i, pRow).empty();
}

bool CRecordEditView::Check() {
  for (int i = 0; i < GetRecordCount(); ++i) {
    CFieldRow* pRow = nullptr;
    const std::string strFault = FindFault(i, pRow);
    if (strFault.empty()) continue;
    // The record has to be shown before its field can take the focus.
    Show(i);
    // Some messages continue straight after the number, as with "とID", and the name would split
    // them. Others read like "ID:3", then the name in brackets, then the fault.
    const bool bNamed = strFault.front() != ' ' && !strFault.starts_with("とID");
    const std::string strName = bNamed ? "「" + GetRecordName(i) + "」" : "";
    constexpr std::string_view kOf = "の";  // sets off the record's name
    Tell(!IsAlone() ? Format("ID:%d", i) + strName + strFault
                    : strFault.substr(strFault.starts_with(kOf) ? kOf.size() : 0));
    if (!pRow || !GetForm().Has(pRow->item.nId)) return false;
    CWnd& field = GetForm().Control(pRow->item.nId);
    field.SetFocus();
    if (auto* pEdit = dynamic_cast<CEdit*>(&field)) pEdit->SelectAll();
    return false;
  }
  return true;
}

bool CEditorDlg::OnInitDialog() {
  CWndStyle style;
  style.bVScroll = style.bHScroll = true;
  // The player has to leave through the form's own buttons, so that his records are checked or he
  // confirms giving up.
  EnableClose(!m_editor.IsPlayer());
  m_editor.CreateChild(*this, kFirstPane, GetClientRect(), style);
  // Builds the form, so it must come before GetFormSize is asked below.
  m_editor.OnInitialUpdate();
  const CSize screen = Desktop().GetWorkArea().Size();
  const CSize size{std::min(m_editor.GetFormSize().cx, screen.cx - kFrames.cx),
                   std::min(m_editor.GetFormSize().cy, screen.cy - kFrames.cy)};
  SetClientSize(size);
  m_editor.MoveWindow(CRect::At(0, 0, size.cx, size.cy));
  m_editor.SetFocus();
  return false;
}

void CEditorDlg::OnFirstIdle() {
  if (m_strFirstCheck.empty()) return;
  Tell(m_strFirstCheck);
  // For the player OnOK runs Check, which leads him to the first faulty field and keeps the dialog
  // open while a fault remains.
  OnOK();
}

void CEditorDlg::OnOK() {
  if (!m_editor.IsPlayer() || m_editor.Check()) EndDialog(kOk);
}

void CEditorDlg::OnCancel() {
  if (!m_editor.IsPlayer() || ConfirmAbandon()) EndDialog(kCancel);
}

bool MayRemoveRecords() {
  // Without a main frame there is no map to protect, and removal is allowed.
  if (!GetMainFrame() || CanRemoveRecords(*GetMainFrame())) return true;
  return Tell("マップが表示されているときに使用してください。"), false;
}

void ChangeOrTell(const std::function<void()>& change) {
  // Compares the whole stored game before and after, so a change in any stored data counts,
  // whichever records it touched. Both copies are made in full, which suits single commands rather
  // than loops.
  const CBytes before = StoreGame(ActiveDoc());
  change();
  if (StoreGame(ActiveDoc()) == before) Tell("変更するデータはありませんでした。");
}

bool ConfirmAbandon() { return AskYesNo("エディットを中断してメインタイトルへ戻ります。", 2) == 1; }
