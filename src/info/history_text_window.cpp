/*
 * Cuts one entry out of a text file, breaks it to the window's width and paints it with scroll
 * bars. ShowEntry and ShowText both go through Show, which keeps the unbroken lines in m_aSource;
 * LayOut derives m_aLines from them and OnPaint draws those. A new size therefore repeats only the
 * layout and reads no file. The "！" lines stay in the text as marks that switch a frame on and
 * off, and both measuring and painting follow them.
 */
#include "info/history_text_window.h"

#include <algorithm>
#include <cstdlib>

#include "platform/canvas.h"
#include "platform/files.h"
#include "platform/look.h"
#include "platform/text.h"
#include "ui/steps.h"

namespace {
constexpr int kLineGap = 5;
constexpr std::string_view kBlockMark = "！";
// Indexed by EHistoryFile, so both must keep the same order.
constexpr const char* kFiles[] = {"clshis.txt", "airhis.txt", "landhis.txt", "scnhis.txt", "EndText.txt", "Eurhis.txt"};

// Breaks anywhere, but puts at least one character on each line.
void AppendBroken(std::vector<std::string>& aLines, std::string_view line, int nColumns) {
  std::string strPart;
  int nUsed = 0;
  for (size_t at = 0; at < line.size();) {
    const char32_t c = NextChar(line, at);
    // Testing nUsed first lets a character through even when it is wider than the line. With 5
    // columns and characters of 2, two fit and the third, reaching 6, starts a new line.
    if (nUsed && nUsed + CharColumns(c) > nColumns) {
      aLines.push_back(std::move(strPart));
      // A moved-from string has no defined content, so it is cleared before reuse.
      strPart.clear();
      nUsed = 0;
    }
    AppendChar(strPart, c);
    nUsed += CharColumns(c);
  }
  // Runs for an empty line as well, which keeps blank lines in the text.
  aLines.push_back(std::move(strPart));
}
}  // namespace

void CHistoryTextWnd::Create(CWnd& parent, const CRect& rect, const CFont& font) {
  CWndStyle style;
  style.bTabStop = style.bVScroll = style.bHScroll = true;
  SetFont(font);
  CreateChild(parent, kNoId, rect, style);
  // Text shown before there was a window is laid out now, since LayOut returns at once without
  // one.
  LayOut();
}

void CHistoryTextWnd::ShowEntry(int nEntry) {
  // The same number keeps the scroll position, but also means that a later change of m_file or the
  // names isn't noticed.
  if (nEntry == m_nEntry) return;
  m_nEntry = nEntry;
  Show(ReadEntry());
}

void CHistoryTextWnd::ShowText(const std::string& strText) {
  // Forgets the entry, so that ShowEntry reads it again even if it was the last one shown.
  m_nEntry = -1;
  Show(SplitLines(strText));
}

void CHistoryTextWnd::Show(std::vector<std::string> aLines) {
  m_aSource = std::move(aLines);
  // Back to the top before the layout, which carries the present positions over into the new
  // scroll ranges.
  for (EBar bar : {EBar::kVertical, EBar::kHorizontal}) ScrollTo(bar, 0);
  LayOut();
}

std::vector<std::string> CHistoryTextWnd::ReadEntry() const {
  const auto strText = m_nEntry < 0 ? std::nullopt : ReadTextFile(MakeDataPath(kFiles[m_file]));
  if (!strText) return {};
  const bool bEnding = m_file == kEndText;
  // Each "?" line adds one: in the other files the first opens entry 0. In the endings the mark
  // may have more text behind it on its line.
  int nEntry = bEnding ? 0 : -1;  // endings count from 1
  bool bReading = false;
  bool bBlock = false;
  std::vector<std::string> aEntry;
  for (std::string& line : SplitLines(*strText)) {
    if (bEnding ? line.starts_with('?') : line == "?") {
      // The mark after the wanted entry ends it.
      if (bReading) break;
      bReading = ++nEntry == m_nEntry;
      continue;
    }
    if (!bReading) continue;
    if (bEnding) {
      ReplaceAll(line, "（都市名）", m_strCity);
      ReplaceAll(line, "（国家）", m_strNation);
    } else if (line == kBlockMark) {
      bBlock = !bBlock;
      if (m_file == kEuropeHistory) continue;  // its blocks have no frame
    } else if (bBlock && m_file != kEuropeHistory) {
      // One column of indent makes room for the left edge of the frame.
      line.insert(0, " ");
    }
    aEntry.push_back(std::move(line));
  }
  // These lines follow even when the file has no entry of that number, but not when the file
  // couldn't be read.
  aEntry.insert(aEntry.end(), m_aFurtherLines.begin(), m_aFurtherLines.end());
  return aEntry;
}

// ---- layout

int CHistoryTextWnd::GetLineHeight() const { return GetFont().GetHeight() + kLineGap; }

// The widest framed line, plus one column for the right edge of the frame.
int CHistoryTextWnd::GetBlockWidth() const {
  int nColumns = 0;
  bool bBlock = false;
  for (const std::string& line : m_aSource) {
    if (line == kBlockMark)
      bBlock = !bBlock;
    else if (bBlock)
      nColumns = std::max(nColumns, TextColumns(line) + 1);
  }
  return nColumns * GetFont().GetColumnWidth();
}

void CHistoryTextWnd::BreakLines(int nWidth) {
  const int nColumns = nWidth / GetFont().GetColumnWidth();
  m_aLines.clear();
  for (std::string line : m_aSource) {
    // Works on a copy, as WrapText changes the line; m_aSource has to stay unbroken for the next
    // width.
    if (m_file == kEuropeHistory) WrapText(line, nColumns - 2);  // in the news no line begins with "。"
    for (const std::string& part : SplitLines(line)) AppendBroken(m_aLines, part, nColumns);
  }
}

void CHistoryTextWnd::LayOut() {
  // Setting a scroll bar can resize the window, and OnSize calls this method again; the flag stops
  // that recursion.
  if (m_bLayingOut || !IsWindow()) return;
  m_bLayingOut = true;
  const int nBlock = GetBlockWidth();
  const int nLine = GetLineHeight();
  CSize view = GetRectInParent().Size();
  const auto breakToView = [&] {
    // Never narrower than the widest block, so framed lines aren't broken.
    BreakLines(std::max(view.cx, nBlock));
    return static_cast<int>(m_aLines.size()) * nLine;
  };
  int nHeight = breakToView();
  if (nBlock > view.cx) view.cy -= kScrollBarWidth;
  // An ending gets no vertical bar, however long it is.
  const bool bScrolls = m_file != kEndText && nHeight > view.cy;
  if (bScrolls) {
    const bool bHadRoom = nBlock <= view.cx;
    view.cx -= kScrollBarWidth;
    // The vertical bar can itself make the horizontal one necessary: with a block of 640 and a
    // view of 650, a bar 16 wide leaves 634. The height then shrinks too.
    if (bHadRoom && nBlock > view.cx) view.cy -= kScrollBarWidth;
    nHeight = breakToView();
  }
  const auto fit = [this](EBar bar, int nCount, int nPage, int nStep, int nJump) {
    SetScroll(bar, {.nCount = nCount, .nPage = nPage, .nPos = GetScroll(bar).nPos, .nLine = nStep, .nJump = nJump});
  };
  // A jump covers whole lines: a view of 100 with lines of 21 moves by 84, and a very low view
  // still by one line.
  fit(EBar::kVertical, bScrolls ? nHeight : 0, view.cy, nLine, std::max(1, view.cy / nLine) * nLine);
  fit(EBar::kHorizontal, std::max(view.cx, nBlock), view.cx, GetFont().GetColumnWidth(), view.cx);
  m_bLayingOut = false;
  Invalidate();
}

void CHistoryTextWnd::OnPaint(CCanvas& canvas) {
  canvas.Fill(GetClientRect(), kBlack);
  const int nColumn = GetFont().GetColumnWidth();
  const int nLine = GetLineHeight();
  const int x = -GetScroll(EBar::kHorizontal).nPos;
  int y = 1 - GetScroll(EBar::kVertical).nPos;
  int nTop = 0;
  int nWidest = 0;
  bool bBlock = false;
  // Goes through all lines, even those scrolled out of sight, because a frame can begin above the
  // window.
  for (const std::string& line : m_aLines) {
    const int nMiddle = y + nLine / 2;
    if (line != kBlockMark) {
      canvas.TextAt({x, y}, line, GetFont());
      nWidest = std::max(nWidest, (TextColumns(line) + 1) * nColumn);
    } else {
      // At the closing mark the widest line is known, so the frame is drawn only now, from the
      // middle of one mark's line to the middle of the other's.
      if (bBlock) canvas.Frame({x + nColumn / 2, nTop, x + nWidest, nMiddle}, kWhite);
      bBlock = !bBlock;
      nTop = nMiddle;
      nWidest = 0;
    }
    y += nLine;
  }
}

// ---- input

bool CHistoryTextWnd::OnMouseWheel(int nDelta, const CMousePoint&) {
  const CScroll& scroll = GetScroll(EBar::kVertical);
  if (scroll.GetLast() == 0) return false;
  // Small turns add up until they pass 60. A full notch of -120 makes this 120, scrolls three
  // lines down and leaves 0.
  m_nWheel -= nDelta;
  if (std::abs(m_nWheel) <= 60) return true;
  const int nLines = m_nWheel < 0 ? -3 : 3;
  m_nWheel %= 120;
  ScrollTo(EBar::kVertical, scroll.nPos + nLines * scroll.nLine);
  return true;
}

bool CHistoryTextWnd::OnKeyOffer(const CKeyPress& key) {
  if (key.nKey != kKeyEscape) return false;
  // Posted instead of called, so the parent may close the window after this handler has returned.
  // Escape counts as handled even when it isn't forwarded.
  if (m_bForwardEscape && GetParent()) GetParent()->PostStep(kStepForwardedKey, kKeyEscape);
  return true;
}

bool CHistoryTextWnd::OnKeyDown(const CKeyPress& key) {
  const CScroll& scroll = GetScroll(EBar::kVertical);
  // With nothing to scroll the arrow keys are left unhandled.
  if ((key.nKey != kKeyUp && key.nKey != kKeyDown) || scroll.GetLast() == 0) return false;
  ScrollTo(EBar::kVertical, scroll.nPos + (key.nKey == kKeyUp ? -scroll.nLine : scroll.nLine));
  return true;
}
