/*
 * Shows the save slots with their headers and lets the player save, load or erase one.
 * CSaveSlotDlg reads all headers once when it opens and then keeps its own picture of the slots up
 * to date. Its OK leads to CSaveNameDlg, which asks for a name or a confirmation, and then to
 * SaveSlot or LoadSlot; the list closes only if that succeeds.
 */
#include "doc/save_slot_dialogs.h"

#include <ctime>

#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/canvas.h"
#include "platform/desktop.h"
#include "platform/look.h"
#include "platform/text.h"
#include "ui/question.h"

namespace {
constexpr int kListId = kFirstControl;
constexpr int kVisibleRows = 20;
constexpr int kMargin = 10;
constexpr CSize kButton{112, 25};
// Indices into the columns that the constructor of CSlotListBox sets up, so both must keep the
// same order.
enum EColumn { kNameColumn, kSinarioColumn, kStateColumn };
enum { kName = kFirstControl, kSinario, kState };  // of the question for the name

const char* GetTitle(bool bSave) { return bSave ? "データセーブ" : "データロード"; }

std::string FormatSaveTime(int64_t nSeconds) {
  const std::time_t time = nSeconds;
  std::tm local{};
  localtime_r(&time, &local);
  // The year in std::tm counts from 1900 and the month from 0: 100 and 0 give 2000/01.
  return Format("%d/%02d/%02d %02d:%02d:%02d", local.tm_year + 1900, local.tm_mon + 1, local.tm_mday, local.tm_hour,
                local.tm_min, local.tm_sec);
}

// A game without a name is known by its time.
std::string GetSaveName(const CSinarioHeader& header) {
  return header.m_strSaveName.empty() ? FormatSaveTime(header.m_nSaveTime) : header.m_strSaveName;
}

void PutCursorOn(const CWnd* pButton) {
  if (pButton) Desktop().SetCursorPos(RectCenter(pButton->GetWindowRect()));
}
}  // namespace

// ---- the list

int CSlotListHeader::GetTotalWidth(const CFont& font) const {
  // Widths are given in characters: 35, 24 and 42 make 101 column widths of the font.
  int nChars = 0;
  for (const CColumn& column : m_aColumns) nChars += column.nChars;
  return nChars * font.GetColumnWidth();
}

CRect CSlotListHeader::GetColumnRect(const CFont& font, int i, const CRect& row) const {
  int nLeft = row.left;
  for (int n = 0; n < i; ++n) nLeft += m_aColumns[n].nChars * font.GetColumnWidth();
  // The last column takes whatever is left up to the right edge. With characters 8 wide, column 1
  // runs from 280 to 472 and column 2 from 472 to the end of the row.
  const bool bLast = i + 1 == static_cast<int>(m_aColumns.size());
  return {nLeft, row.top, bLast ? row.right : nLeft + m_aColumns[i].nChars * font.GetColumnWidth(), row.bottom};
}

void CSlotListHeader::Paint(CCanvas& canvas, const CFont& font, const CRect& rect) const {
  for (int i = 0; i < static_cast<int>(m_aColumns.size()); ++i)
    DrawButton(canvas, GetColumnRect(font, i, rect), m_aColumns[i].pszTitle, font, {});
}

CSlotListBox::CSlotListBox() : m_header({{"セーブ名", 35}, {"シナリオ名", 24}, {"ターン・フェイズ", 42}}) {}

void CSlotListBox::OnPaintBorder(CCanvas& canvas, const CRect& outer) {
  // The titles are drawn inside the edge, in the strip that GetBorderWidths keeps free above the
  // rows.
  const CRect inside = outer.Inflated(-kEdge);
  m_header.Paint(canvas, GetFont(), {inside.left, inside.top, inside.right, inside.top + GetBorderWidths().top});
}

// ---- データセーブ, データロード

CSaveSlotDlg::CSaveSlotDlg(CWnd* pParent, CKavrelDoc& doc, bool bSave)
    : CDialog(pParent, GetTitle(bSave)), m_doc(doc), m_bSave(bSave) {}

// Defined here because the header only declares CSinarioHeader, and deleting the unique_ptrs needs
// the complete type.
CSaveSlotDlg::~CSaveSlotDlg() = default;

bool CSaveSlotDlg::OnInitDialog() {
  for (const int i : ListUsedSlots()) {
    // Marked as used even if the header can't be read: a damaged file is still a file that saving
    // would overwrite.
    m_used.set(i);
    m_aHeaders[i] = ReadSlotHeader(i);
  }

  const CSlotListHeader& header = m_list.GetHeader();
  // Exactly 20 rows and the titles fit, with room for the scroll bar and both edges.
  const CSize list{header.GetTotalWidth(m_list.GetFont()) + kScrollBarWidth + 2 * kEdge,
                   header.GetHeight(m_list.GetFont()) + kVisibleRows * OnMeasureItem(kListId) + 2 * kEdge};
  m_list.Create(*this, kListId, CRect::At(kMargin, kMargin, list.cx, list.cy), CListBox::kDrawn, CWndStyle::kSunken);
  m_list.SetCount(kSaveSlots);
  m_list.SetCurSel(GetLastSlot());

  // Centres the two buttons and their gap under the list: for a list 834 wide, 600 is left over
  // and the first button starts at 310.
  const int nLeft = kMargin + (list.cx - 2 * kButton.cx - kMargin) / 2;
  const CRect ok = CRect::At(nLeft, list.cy + 2 * kMargin, kButton.cx, kButton.cy);
  m_ok.Create(*this, kOk, ok, m_bSave ? "セーブ" : "ロード");
  m_cancel.Create(*this, kCancel, ok.Moved(kButton.cx + kMargin, 0), "ｷｬﾝｾﾙ");
  SetClientSize({list.cx + 2 * kMargin, ok.bottom + kMargin});
  // Needs both the selection and the button, so it comes after them.
  EnableOk();
  m_list.SetFocus();
  return false;
}

void CSaveSlotDlg::OnFirstIdle() {
  // Puts the mouse on the load button, so that the last slot can be loaded with a click; when
  // saving, the mouse stays where it is.
  if (!m_bSave) PutCursorOn(&m_ok);
}

int CSaveSlotDlg::OnMeasureItem(int) { return GetFont().GetHeight() + 4; }

void CSaveSlotDlg::OnDrawItem(const CDrawItem& item) {
  // A negative index stands for no row.
  if (item.nItem < 0) return;
  const CSinarioHeader* pHeader = m_aHeaders[item.nItem].get();
  const CColor ground = item.bSelected ? kHighlight : kFieldGround;
  // An empty slot is greyed unless it is selected. A damaged file has no header either and looks
  // just the same.
  const CColor color = item.bSelected ? kHighlightText : pHeader ? kFieldText : kFaceTextDisabled;
  item.canvas.Fill(item.rect, ground);
  const auto write = [&](EColumn column, const std::string& strText) {
    CRect cell = m_list.GetHeader().GetColumnRect(m_list.GetFont(), column, item.rect);
    cell.left += 3;
    item.canvas.Text(cell, strText, m_list.GetFont(), color);
  };
  const std::string strName = pHeader ? GetSaveName(*pHeader) : "空き";
  // Slots count from 0 in the code and from 1 for the player.
  write(kNameColumn, Format("%3d:%s", item.nItem + 1, strName));
  if (!pHeader) return;
  write(kSinarioColumn, pHeader->m_strName);
  write(kStateColumn, FormatSlotState(*pHeader));
}

// There is nothing to load from an empty slot.
void CSaveSlotDlg::EnableOk() {
  const int nSlot = m_list.GetCurSel();
  // Any slot can be saved to. For loading, the index is tested before it is used, since there may
  // be no selection.
  m_ok.EnableWindow(m_bSave || (nSlot >= 0 && m_aHeaders[nSlot]));
}

void CSaveSlotDlg::OnNotice(int nId, ENotice notice) {
  if (nId == kListId && notice == ENotice::kSelected) EnableOk();
  // This goes to OnOK without a look at the button's state, which is why Load tests the header
  // again.
  if (nId == kListId && notice == ENotice::kDoubleClicked) SendCommand(kOk);
}

EKeyAnswer CSaveSlotDlg::OnKeyToItem(int, const CKeyPress& key) {
  if (key.nKey != kKeyDelete) return EKeyAnswer::kUsual;
  Erase(m_list.GetCurSel());
  return EKeyAnswer::kHandled;
}

void CSaveSlotDlg::Erase(int nSlot) {
  // Without a readable header there is nothing to erase here, so the key does nothing on such a
  // slot.
  if (nSlot < 0 || !m_aHeaders[nSlot]) return;
  if (AskYesNo(Format("%d番のセーブファイルを消去しますか？", nSlot + 1), 2) != 1 || !EraseSlot(nSlot)) return;
  // Both records go together: m_used would otherwise still bring up the question about
  // overwriting, and the header would keep the row filled.
  m_used.reset(nSlot);
  m_aHeaders[nSlot].reset();
  m_list.Invalidate();
  EnableOk();
}

void CSaveSlotDlg::OnOK() {
  const int nSlot = m_list.GetCurSel();
  // If the player backs out or the work fails, the list stays open for another try.
  if (nSlot >= 0 && (m_bSave ? Save(nSlot) : Load(nSlot))) EndDialog(kOk);
}

bool CSaveSlotDlg::Save(int nSlot) {
  // Shows the running game's state, not that of the slot. Whether it overwrites comes from m_used
  // and not from the headers, so damaged files are asked about too.
  CSaveNameDlg dialog(this, m_doc.GetSinarioHeader(), true, m_used[nSlot]);
  return dialog.DoModal() == kOk && SaveSlot(m_doc, nSlot, dialog.m_strName);
}

bool CSaveSlotDlg::Load(int nSlot) {
  if (!m_aHeaders[nSlot]) return false;
  if (CSaveNameDlg(this, *m_aHeaders[nSlot], false, false).DoModal() != kOk) return false;
  // Set after the confirmation, so that the wait cursor shows only during the loading itself.
  const CWaitCursor wait;
  return LoadSlot(m_doc, nSlot);
}

// ---- the name

CSaveNameDlg::CSaveNameDlg(CWnd* pParent, const CSinarioHeader& header, bool bSave, bool bOverwrites)
    : CDialog(pParent, GetTitle(bSave)),
      m_strName(bSave ? "" : GetSaveName(header)),
      m_bSave(bSave),
      m_bOverwrites(bOverwrites),
      m_strSinario(header.m_strName),
      m_strState(FormatSlotState(header)) {}

bool CSaveNameDlg::OnInitDialog() {
  SetClientSize(m_form.Create(*this, {{EFormItem::kEdit, kName, "セーブ名", 44},
                                      {EFormItem::kEdit, kSinario, "シナリオ名", 44},
                                      {EFormItem::kEdit, kState, "ターン・フェイズ", 44},
                                      {EFormItem::kButton, kOk, m_bSave ? "セーブ実行" : "ロード実行", 0},
                                      {EFormItem::kButton, kCancel, m_bSave ? "セーブ中止" : "ロード中止"}}));
  constexpr int kNameLimit = 30;
  m_form.Edit(kName).SetLimit(kNameLimit);
  // For loading the form is there to be read, so the name is locked like the other two fields.
  m_form.Edit(kName).SetReadOnly(!m_bSave);
  for (int nId : {kSinario, kState}) m_form.Edit(nId).SetReadOnly(true);
  UpdateData(false);
  // The pair is centred with a gap of 10: in a client area 600 wide the buttons start at 183 and
  // 305. Their height on the form is kept.
  int nLeft = GetClientRect().Width() / 2 - kButton.cx - kMargin / 2;
  for (int nId : {kOk, kCancel}) {
    m_form.Button(nId).MoveWindow(CRect::At(nLeft, m_form.Button(nId).GetRectInParent().top, kButton.cx, kButton.cy));
    nLeft += kButton.cx + kMargin;
  }
  return true;
}

void CSaveNameDlg::DoDataExchange(CDataExchange& exchange) {
  exchange.Text(kName, m_strName);
  exchange.Text(kSinario, m_strSinario);
  exchange.Text(kState, m_strState);
}

void CSaveNameDlg::OnFirstIdle() { PutCursorOn(GetChild(kOk)); }

void CSaveNameDlg::OnOK() {
  const CQuestion question{.strText = "既にデータがセーブされています。\n上書きしてよろしいですか？",
                           .strFirst = "はい(&Y)",
                           .strSecond = "いいえ(&N)",
                           .strTitle = GetTitle(true)};
  // Answering no leaves the dialog open with the name as typed. Loading passes false for
  // m_bOverwrites and is never asked.
  if (!m_bOverwrites || Ask(question) == 1) CDialog::OnOK();
}
