/*
 * Holds the text of a field as one UTF-8 string, with caret and anchor as byte offsets into it.
 * Typing, pasting, cutting and deleting end in Change, mostly by way of ReplaceSel, which lets
 * Accept filter what comes in. Change then calls LayOut, which rebuilds the table of lines,
 * ShowCaret, which scrolls, and TellChange. Painting, the mouse and the caret keys turn offsets
 * into lines, columns and pixels by that table, so whatever replaces the text must lay it out
 * again before anything asks for a place.
 */
#include "platform/controls/edit.h"

#include <algorithm>

#include "platform/canvas.h"
#include "platform/desktop.h"
#include "platform/look.h"
#include "platform/menu.h"
#include "platform/text.h"

namespace {
constexpr int kMargin = 2;

enum ECommand { kUndo = 1, kCut, kCopy, kPaste, kDelete, kSelectAll };

const CMenu kEditMenu{{
    {kUndo, "元に戻す(&U)\tCtrl+Z"},
    {},
    {kCut, "切り取り(&T)\tCtrl+X"},
    {kCopy, "コピー(&C)\tCtrl+C"},
    {kPaste, "貼り付け(&P)\tCtrl+V"},
    {kDelete, "削除(&D)"},
    {},
    {kSelectAll, "すべて選択(&A)\tCtrl+A"},
}};
}  // namespace

bool CEdit::Create(CWnd& parent, int nId, const CRect& rect, const CEditKind& kind) {
  m_kind = kind;
  CWndStyle style;
  style.frame = kind.frame;
  style.bTabStop = true;
  style.bVScroll = kind.bMultiline;
  return CreateChild(parent, nId, rect, style);
}

void CEdit::OnCreate() { ShowText({}); }

// ---- text

void CEdit::ShowText(const std::string& strText) {
  m_strText = strText;
  ReplaceAll(m_strText, "\r\n", "\n");
  m_nCaret = m_nAnchor = m_kind.bMultiline ? 0 : m_strText.size();
  m_nFirstColumn = 0;
  // The snapshot equals the text, so Undo has nothing to take back after a new text.
  m_undo = {m_strText, m_nCaret};
  LayOut();
  ShowCaret();
}

void CEdit::SetText(const std::string& strText) {
  ShowText(strText);
  TellChange();
}

int CEdit::GetNumber() const { return ToNumber(m_strText); }

void CEdit::SetReadOnly(bool bReadOnly) {
  m_kind.bReadOnly = bReadOnly;
  Invalidate();
}

// Counts the room without the selection, since that is about to go: with a limit of 10 and 8
// columns of which 3 are selected, 5 are free. Characters that the field can't take are skipped
// and the rest goes on, but the first one that is too wide ends the text. A carriage return is
// among the skipped ones, so line ends pasted into several lines come out as a plain \n.
std::string CEdit::Accept(const std::string& strAdded) const {
  const std::string strRest = m_strText.substr(0, GetSelStart()) + m_strText.substr(GetSelEnd());
  int nRoom = m_nLimit ? m_nLimit - TextColumns(strRest) : INT32_MAX;
  if (m_kind.bFits && !m_kind.bMultiline) nRoom = std::min(nRoom, GetColumns() - TextColumns(strRest));
  std::string strTaken;
  for (size_t at = 0; at < strAdded.size();) {
    const char32_t c = NextChar(strAdded, at);
    const bool bLineEnd = c == '\n' && m_kind.bMultiline;
    if (!bLineEnd && (c < ' ' || c == 0x7F || !FitsCp932(c))) continue;
    const bool bMinus = c == '-' && GetSelStart() == 0 && strTaken.empty();
    if (m_kind.bNumber && (c < '0' || c > '9') && !bMinus) continue;
    const int nColumns = bLineEnd ? 0 : CharColumns(c);
    if (nColumns > nRoom) break;
    nRoom -= nColumns;
    AppendChar(strTaken, c);
  }
  return strTaken;
}

// Replaces the bytes from nFrom to nTo, which must be in order and inside the text. Insertions at
// the caret that follow each other keep the first snapshot, so "abc" typed letter by letter is
// undone in one step; a deletion or a replaced selection takes a new one. MoveCaret ends such a
// run.
void CEdit::Change(size_t nFrom, size_t nTo, const std::string& strAdded) {
  if (m_kind.bReadOnly || (nFrom == nTo && strAdded.empty())) return;
  const bool bTyping = nFrom == nTo && nFrom == m_nCaret;
  if (!bTyping || !m_undo.bTyping) m_undo = {m_strText, m_nCaret, bTyping};
  m_strText.replace(nFrom, nTo - nFrom, strAdded);
  // The caret must be right before OnChanged, as Rewrite measures from it, and LayOut must come
  // after, as OnChanged may have rewritten the text.
  m_nCaret = m_nAnchor = nFrom + strAdded.size();
  OnChanged();
  LayOut();
  ShowCaret();
  TellChange();
}

// Leaves the layout to Change, which calls LayOut right after OnChanged. With "0012" and the caret
// before the 2, one byte from the end, a rewrite to "12" puts it before the 2 again; a text
// shorter than that distance puts it at 0.
void CEdit::Rewrite(const std::string& strText) {
  if (strText == m_strText) return;
  const size_t nFromEnd = m_strText.size() - m_nCaret;
  m_strText = strText;
  m_nCaret = m_nAnchor = m_strText.size() - std::min(nFromEnd, m_strText.size());
}

// When Accept leaves nothing, a selection is still removed; Cut and the delete command rely on
// that by passing an empty text.
void CEdit::ReplaceSel(const std::string& strText) { Change(GetSelStart(), GetSelEnd(), Accept(strText)); }

void CEdit::SetSel(size_t nFrom, size_t nTo) {
  m_nAnchor = std::min(nFrom, m_strText.size());
  m_nCaret = std::min(nTo, m_strText.size());
  ShowCaret();
}

void CEdit::Cut() {
  Copy();
  if (GetSelStart() != GetSelEnd()) ReplaceSel({});
}

void CEdit::Copy() {
  const std::string strText = m_strText.substr(GetSelStart(), GetSelEnd() - GetSelStart());
  if (!strText.empty() && HasDesktop()) Desktop().GetDriver().SetClipboard(strText);
}

void CEdit::Paste() {
  if (HasDesktop()) ReplaceSel(Desktop().GetDriver().GetClipboard());
}

// Swaps the text with the snapshot, so a second Undo brings back what the first took away. The
// copy is needed because m_undo is overwritten before its text is used.
void CEdit::Undo() {
  if (m_kind.bReadOnly || m_undo.strText == m_strText) return;
  const CUndo last = m_undo;
  m_undo = {m_strText, m_nCaret};
  m_strText = last.strText;
  m_nCaret = m_nAnchor = last.nCaret;
  LayOut();
  ShowCaret();
  TellChange();
}

// ---- lines and places

int CEdit::GetRowHeight() const { return GetFont().GetHeight() + (m_kind.bMultiline ? kBetweenRows : 0); }
int CEdit::GetRows() const { return std::max(1, GetClientRect().Height() / GetRowHeight()); }

int CEdit::GetColumns() const {
  return std::max(1, (GetClientRect().Width() - 2 * kMargin) / GetFont().GetColumnWidth());
}

// Breaks lines at characters, not at words. The line end belongs to no line, while a wrapped line
// ends at the offset where the next begins: with 4 columns, "abcdef\ng" gives 0 to 4, 4 to 6 and 7
// to 8. The last line is added after the loop, so even an empty text has one and lookups in
// m_aLines find an entry.
void CEdit::LayOut() {
  m_aLines.clear();
  // At least 2, so that a character of two columns fits into a line of its own.
  const int nMost = m_kind.bMultiline && m_kind.bWrap ? std::max(2, GetColumns()) : INT32_MAX;
  CLine line;
  int nColumns = 0;
  for (size_t at = 0; at < m_strText.size();) {
    const size_t nStart = at;
    const char32_t c = NextChar(m_strText, at);
    const bool bEnd = c == '\n';
    if (bEnd || nColumns + CharColumns(c) > nMost) {
      line.nTo = nStart;
      m_aLines.push_back(line);
      line.nFrom = bEnd ? at : nStart;
      nColumns = 0;
      if (bEnd) continue;
    }
    nColumns += CharColumns(c);
  }
  line.nTo = m_strText.size();
  m_aLines.push_back(line);
  FitScroll();
  Invalidate();
}

void CEdit::FitScroll() {
  if (m_kind.bMultiline) SetScroll(EBar::kVertical, {GetLineCount(), GetRows(), GetFirstLine()});
}

void CEdit::OnSize() { LayOut(); }

// Steps back over UTF-8 continuation bytes (10xxxxxx) to the start of a character. Offset 0 stays
// 0.
size_t CEdit::Previous(size_t nAt) const {
  while (nAt > 0 && (m_strText[--nAt] & 0xC0) == 0x80) {
  }
  return nAt;
}

size_t CEdit::Next(size_t nAt) const {
  if (nAt < m_strText.size()) NextChar(m_strText, nAt);
  return nAt;
}

int CEdit::GetLineOf(size_t nAt) const {
  const auto it = std::upper_bound(m_aLines.begin(), m_aLines.end(), nAt,
                                   [](size_t n, const CLine& line) { return n < line.nFrom; });
  return std::max(0, static_cast<int>(it - m_aLines.begin()) - 1);
}

int CEdit::GetColumnOf(size_t nAt) const {
  const size_t nFrom = m_aLines[GetLineOf(nAt)].nFrom;
  return TextColumns(std::string_view(m_strText).substr(nFrom, nAt - nFrom));
}

// Spends nColumn on the characters of the line and stops before the one that it can't pay in full,
// so the second half of a wide character leads to its start. A column past the end gives the
// line's end, and a line out of range the nearest one.
size_t CEdit::FromColumn(int nLine, int nColumn) const {
  const CLine& line = m_aLines[std::clamp(nLine, 0, GetLineCount() - 1)];
  size_t at = line.nFrom;
  while (at < line.nTo) {
    size_t nNext = at;
    nColumn -= CharColumns(NextChar(m_strText, nNext));
    if (nColumn < 0) break;
    at = nNext;
  }
  return at;
}

size_t CEdit::FromPoint(CPoint at) const {
  // A point above the field gives the line above the first visible one, so dragging there lets
  // ShowCaret scroll up.
  const int nLine = m_kind.bMultiline ? GetFirstLine() + std::max(0, at.y) / GetRowHeight() - (at.y < 0) : 0;
  const int nWidth = GetFont().GetColumnWidth();
  // Half a column is added to round to the nearer edge of a column: with 8 pixels a column, 3
  // pixels give 0 and 5 give 1.
  return FromColumn(nLine, m_nFirstColumn + (std::max(0, at.x - GetTextLeft()) + nWidth / 2) / nWidth);
}

// A number in a single line stands at the right, with room left for the caret behind it: a width
// of 60 pixels and 24 of text give 32. Too long a number begins at the margin.
int CEdit::GetTextLeft() const {
  constexpr int kCaret = 2;
  if (m_kind.bMultiline || !m_kind.bNumber) return kMargin;
  return std::max(kMargin, GetClientRect().Width() - kMargin - kCaret - GetFont().GetWidth(m_strText));
}

CPoint CEdit::ToPoint(size_t nAt) const {
  const int x = GetTextLeft() + (GetColumnOf(nAt) - m_nFirstColumn) * GetFont().GetColumnWidth();
  if (m_kind.bMultiline) return {x, (GetLineOf(nAt) - GetFirstLine()) * GetRowHeight()};
  return {x, (GetClientRect().Height() - GetRowHeight()) / 2};
}

// ---- caret

void CEdit::MoveCaret(size_t nTo, bool bSelect) {
  m_nCaret = nTo;
  if (!bSelect) m_nAnchor = nTo;
  m_undo.bTyping = false;
  ShowCaret();
}

void CEdit::MoveCaretByLines(int nLines, bool bSelect) {
  const int nLine = std::clamp(GetLineOf(m_nCaret) + nLines, 0, GetLineCount() - 1);
  MoveCaret(FromColumn(nLine, GetColumnOf(m_nCaret)), bSelect);
}

void CEdit::ShowCaret() {
  Invalidate();
  if (m_kind.bMultiline) {
    const int nLine = GetLineOf(m_nCaret);
    if (nLine < GetFirstLine()) ScrollToLine(nLine);
    if (nLine >= GetFirstLine() + GetRows()) ScrollToLine(nLine - GetRows() + 1);
    if (m_kind.bWrap) return;
  }
  const int nColumn = GetColumnOf(m_nCaret);
  // Shifts only as far as the caret needs: with 10 columns in view and the caret at column 15, the
  // first column becomes at least 5; at column 3 it becomes at most 3.
  m_nFirstColumn = std::clamp(m_nFirstColumn, std::max(0, nColumn - GetColumns()), nColumn);
}

CRect CEdit::GetCaretRect() const {
  const CPoint at = ToPoint(m_nCaret);
  return CRect::At(at.x, at.y, 2, GetFont().GetHeight());
}

// What is being composed stays out of m_strText, so limits, undo and GetText don't know of it;
// OnPaint draws it at the caret.
void CEdit::OnComposition(const std::string& strText) {
  m_strComposing = strText;
  Invalidate();
}

void CEdit::OnSetFocus() {
  Invalidate();
  Notify(ENotice::kFocus);
}

void CEdit::OnKillFocus(CWnd*) {
  m_strComposing.clear();
  Invalidate();
  Notify(ENotice::kFocusLost);
}

// ---- painting

void CEdit::OnPaint(CCanvas& canvas) {
  canvas.Fill(GetClientRect(), IsEnabled() ? kFieldGround : kFace);
  const int nLast = std::min(GetLineCount(), GetFirstLine() + GetRows() + 1);
  for (int nLine = GetFirstLine(); nLine < nLast; ++nLine) PaintLine(canvas, nLine);
  if (!HasFocus()) return;
  if (m_strComposing.empty()) {
    if (!m_kind.bReadOnly) canvas.Fill(GetCaretRect(), kYellow);
    return;
  }
  const CPoint at = ToPoint(m_nCaret);
  const CRect rect = CRect::At(at.x, at.y, GetFont().GetWidth(m_strComposing), GetFont().GetHeight());
  canvas.Fill(rect, kFace);
  canvas.TextAt(at, m_strComposing, GetFont(), kYellow);
  canvas.Fill({rect.left, rect.bottom - 1, rect.right, rect.bottom}, kYellow);
}

void CEdit::PaintLine(CCanvas& canvas, int nLine) const {
  const CLine& line = m_aLines[nLine];
  const std::string_view text = std::string_view(m_strText).substr(line.nFrom, line.nTo - line.nFrom);
  const CPoint at = ToPoint(line.nFrom);
  canvas.TextAt(at, text, GetFont(), IsEnabled() ? kFieldText : kFaceTextDisabled);
  // Clamping the selection to the line leaves an empty range on lines outside it; 2 to 5 on a line
  // from 4 to 6 becomes 4 to 5.
  const size_t nFrom = std::clamp(GetSelStart(), line.nFrom, line.nTo);
  const size_t nTo = std::clamp(GetSelEnd(), line.nFrom, line.nTo);
  if (nFrom == nTo || !HasFocus()) return;
  const std::string_view chosen = std::string_view(m_strText).substr(nFrom, nTo - nFrom);
  const int x = at.x + GetFont().GetWidth(text.substr(0, nFrom - line.nFrom));
  canvas.Fill(CRect::At(x, at.y, GetFont().GetWidth(chosen), GetFont().GetHeight()), kHighlight);
  canvas.TextAt({x, at.y}, chosen, GetFont(), kHighlightText);
}

// ---- mouse

void CEdit::OnLButtonDown(const CMousePoint& point) {
  m_bDragging = true;
  SetCapture();
  MoveCaret(FromPoint(point.at), point.bShift);
}

// Selects what stands between two blanks.
void CEdit::OnLButtonDblClk(const CMousePoint& point) {
  // Single bytes may be compared here, since no byte of a longer UTF-8 character equals a blank or
  // a line end.
  auto isBlank = [this](size_t n) { return m_strText[n] == ' ' || m_strText[n] == '\n'; };
  size_t nFrom = FromPoint(point.at);
  size_t nTo = nFrom;
  while (nFrom > 0 && !isBlank(nFrom - 1)) --nFrom;
  while (nTo < m_strText.size() && !isBlank(nTo)) ++nTo;
  SetSel(nFrom, nTo);
}

void CEdit::OnMouseMove(const CMousePoint& point) {
  // The test for the capture stops the selecting when it went elsewhere before OnLButtonUp came.
  if (m_bDragging && HasCapture()) MoveCaret(FromPoint(point.at), true);
}

void CEdit::OnLButtonUp(const CMousePoint&) {
  m_bDragging = false;
  ReleaseCapture();
}

bool CEdit::OnMouseWheel(int nDelta, const CMousePoint& point) {
  return m_pSpin ? m_pSpin->OnMouseWheel(nDelta, point) : CWnd::OnMouseWheel(nDelta, point);
}

bool CEdit::OnContextMenu(CPoint screen) {
  if (screen == kNoPlace) screen = ClientToScreen(GetCaretRect()).TopLeft() + CPoint{0, GetRowHeight()};
  SetFocus();
  TrackMenu(*this, kEditMenu, screen);
  return true;
}

bool CEdit::OnUpdateCommand(CCommandState& state) {
  const bool bSelection = GetSelStart() != GetSelEnd();
  switch (state.nCommand) {
    case kUndo:
      state.bEnabled = !m_kind.bReadOnly && m_undo.strText != m_strText;
      break;
    case kCut:
    case kDelete:
      state.bEnabled = !m_kind.bReadOnly && bSelection;
      break;
    case kCopy:
      state.bEnabled = bSelection;
      break;
    case kPaste:
      state.bEnabled = !m_kind.bReadOnly && !Desktop().GetDriver().GetClipboard().empty();
      break;
    case kSelectAll:
      state.bEnabled = !m_strText.empty();
      break;
    default:
      return false;
  }
  return true;
}

bool CEdit::OnCommand(int nCommand) {
  switch (nCommand) {
    case kUndo:
      Undo();
      break;
    case kCut:
      Cut();
      break;
    case kCopy:
      Copy();
      break;
    case kPaste:
      Paste();
      break;
    case kDelete:
      ReplaceSel({});
      break;
    case kSelectAll:
      SelectAll();
      break;
    default:
      return false;
  }
  return true;
}

// ---- keyboard

bool CEdit::OnKeyOffer(const CKeyPress& key) {
  if (key.nKey != kKeyEnter || !m_kind.bMultiline || m_kind.bReadOnly || key.bAlt) return false;
  ReplaceSel("\n");
  return true;
}

bool CEdit::OnKeyDown(const CKeyPress& key) {
  if (key.bAlt) return false;
  if (key.bControl) {
    // The shortcuts skip OnUpdateCommand, so the commands test for themselves whether the field is
    // read-only. What isn't found here goes on below, where Home and End look at Ctrl.
    const struct {
      int nKey;
      int nCommand;
    } aShortcuts[] = {{'Z', kUndo}, {'X', kCut}, {'C', kCopy}, {'V', kPaste}, {'A', kSelectAll}, {kKeyInsert, kCopy}};
    for (const auto& shortcut : aShortcuts)
      if (shortcut.nKey == key.nKey && !key.bShift) return OnCommand(shortcut.nCommand);
  }
  const CLine& line = m_aLines[GetLineOf(m_nCaret)];
  const bool bSelection = GetSelStart() != GetSelEnd();
  switch (key.nKey) {
    case kKeyLeft:
      MoveCaret(Previous(m_nCaret), key.bShift);
      return true;
    case kKeyRight:
      MoveCaret(Next(m_nCaret), key.bShift);
      return true;
    case kKeyHome:
      MoveCaret(key.bControl ? 0 : line.nFrom, key.bShift);
      return true;
    case kKeyEnd:
      MoveCaret(key.bControl ? m_strText.size() : line.nTo, key.bShift);
      return true;
    case kKeyUp:
    case kKeyDown:
    case kKeyPageUp:
    case kKeyPageDown: {
      if (!m_kind.bMultiline) return m_pSpin && m_pSpin->OnKeyDown(key);
      const int nStep = key.nKey == kKeyUp || key.nKey == kKeyDown ? 1 : GetRows();
      MoveCaretByLines(key.nKey == kKeyUp || key.nKey == kKeyPageUp ? -nStep : nStep, key.bShift);
      return true;
    }
    case kKeyBackspace:
      // Without a selection GetSelEnd is the caret, so one character goes. At the start of the
      // text the range is empty and Change does nothing, but the key counts as used.
      Change(bSelection ? GetSelStart() : Previous(m_nCaret), GetSelEnd(), {});
      return true;
    case kKeyDelete:
      if (key.bShift && bSelection)
        Cut();
      else
        Change(GetSelStart(), bSelection ? GetSelEnd() : Next(m_nCaret), {});
      return true;
    case kKeyInsert:
      if (key.bShift) Paste();
      return key.bShift;
    default:
      return false;
  }
}

bool CEdit::OnChar(char32_t c) {
  if (c < ' ' || m_kind.bReadOnly) return false;
  std::string strText;
  AppendChar(strText, c);
  ReplaceSel(strText);
  return true;
}
