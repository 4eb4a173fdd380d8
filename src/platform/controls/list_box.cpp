/*
 * Keeps a count of rows, one selection and a scroll position counted in rows, and paints the rows
 * itself or through the parent. Mouse and keys end in SelectByPlayer, which notifies the parent;
 * code goes through SetCurSel, which stays silent. Painting and hit testing both measure from the
 * top row with GetHeightOf, so they agree on where a row lies. SetCount drops texts and single
 * heights, so these have to be set after it.
 */
#include "platform/controls/list_box.h"

#include <algorithm>
#include <utility>

#include "platform/canvas.h"
#include "platform/desktop.h"
#include "platform/look.h"
#include "platform/text.h"

namespace {
constexpr int kTypingMs = 1000;  // after a longer pause a new search begins
}  // namespace

bool CListBox::Create(CWnd& parent, int nId, const CRect& rect, EKind kind, CWndStyle::EFrame frame) {
  m_kind = kind;
  m_nCount = 0;
  m_nSelected = -1;
  CWndStyle style;
  style.frame = frame;
  style.bTabStop = true;
  style.bVScroll = true;
  return CreateChild(parent, nId, rect, style);
}

// The parent may give the row height; an answer of zero or less means the font decides.
void CListBox::OnCreate() {
  m_nItemHeight = GetParent() ? GetParent()->OnMeasureItem(GetId()) : 0;
  if (m_nItemHeight <= 0) m_nItemHeight = GetFont().GetHeight() + 2;
}

// ---- rows

void CListBox::FitScroll() {
  CScroll scroll = GetScroll(EBar::kVertical);
  scroll.nCount = m_nCount;
  scroll.nPage = GetPageSize();
  SetScroll(EBar::kVertical, scroll);
  Invalidate();
}

void CListBox::SetCount(int nCount) {
  m_nCount = std::max(0, nCount);
  m_pTexts.reset();
  m_pOwnTexts.reset();
  m_aHeights.clear();
  if (m_nSelected >= m_nCount) m_nSelected = -1;
  FitScroll();
}

// SetCount clears m_pTexts, so the texts go in after it. The pointer must not be null.
void CListBox::SetTexts(std::shared_ptr<const std::vector<std::string>> pTexts) {
  SetCount(static_cast<int>(pTexts->size()));
  m_pTexts = std::move(pTexts);
}

// Copies shared texts on the first write only, so other lists keep theirs. Rows without texts get
// empty strings, which keeps text i at row i when one is added.
std::vector<std::string>& CListBox::OwnTexts() {
  if (!m_pOwnTexts)
    m_pOwnTexts = m_pTexts ? std::make_shared<std::vector<std::string>>(*m_pTexts)
                           : std::make_shared<std::vector<std::string>>(m_nCount);
  m_pTexts = m_pOwnTexts;
  return *m_pOwnTexts;
}

int CListBox::AddString(const std::string& strText) {
  OwnTexts().push_back(strText);
  ++m_nCount;
  FitScroll();
  return m_nCount - 1;
}

void CListBox::ResetContent() {
  m_nSelected = -1;
  SetCount(0);
}

std::string CListBox::GetText(int i) const {
  return m_pTexts && i >= 0 && i < m_nCount ? (*m_pTexts)[i] : std::string();
}

// Searches round the end and comes to nAfter last: with 5 rows and nAfter 3 the order is 4, 0, 1,
// 2, 3. Upper and lower case differ. An empty list never reaches the modulo.
int CListBox::FindString(int nAfter, const std::string& strBeginning) const {
  if (!m_pTexts) return -1;
  for (int n = 1; n <= m_nCount; ++n) {
    const int i = (std::max(-1, nAfter) + n) % m_nCount;
    if ((*m_pTexts)[i].starts_with(strBeginning)) return i;
  }
  return -1;
}

// ---- selection and place

void CListBox::SetCurSel(int i) {
  SelectInPlace(i);
  EnsureVisible(m_nSelected);
}

void CListBox::SelectInPlace(int i) {
  if (i < 0 || i >= m_nCount) i = -1;
  const int nOld = std::exchange(m_nSelected, i);
  if (i == nOld) return;
  InvalidateItem(nOld);
  InvalidateItem(i);
}

// The notice comes last, so the parent already reads the new row from GetCurSel. Choosing the
// selected row again tells it nothing.
void CListBox::SelectByPlayer(int i) {
  if (i < 0 || i >= m_nCount || i == m_nSelected) return;
  SelectInPlace(i);
  Notify(ENotice::kSelected);
}

// Scrolls even if the row is selected already, and before the parent hears of it.
void CListBox::GoToRow(int i) {
  EnsureVisible(i);
  SelectByPlayer(i);
}

void CListBox::SetTopIndex(int i) {
  CScroll scroll = GetScroll(EBar::kVertical);
  scroll.nPos = i;
  SetScroll(EBar::kVertical, scroll);
  Invalidate();
}

void CListBox::EnsureVisible(int i) {
  if (!IsWindow() || i < 0 || i >= m_nCount) return;
  if (i < GetTopIndex()) return SetTopIndex(i);
  int nTop = GetTopIndex();
  // Drops rows at the top until row i fits. With rows of 20 in a height of 100 and top row 0, row
  // 7 ends at 160, 60 too low, so the top becomes 3. A row taller than the view stops at the top.
  for (int nBelow = GetItemRect(i).bottom - GetClientRect().bottom; nBelow > 0 && nTop < i; ++nTop)
    nBelow -= GetHeightOf(nTop);
  if (nTop != GetTopIndex()) SetTopIndex(nTop);
}

void CListBox::SetItemHeight(int nHeight) {
  m_nItemHeight = std::max(1, nHeight);
  FitScroll();
}

// The first call fills the table with the usual height. Rows in the table no longer follow
// SetItemHeight; rows added later do until the next call here.
void CListBox::SetItemHeightOf(int i, int nHeight) {
  if (i < 0 || i >= m_nCount) return;
  m_aHeights.resize(m_nCount, m_nItemHeight);
  m_aHeights[i] = std::max(1, nHeight);
  FitScroll();
}

// Counted from the end, so that the last row can be scrolled into view.
int CListBox::GetPageSize() const {
  const int nHeight = GetClientRect().Height();
  if (m_aHeights.empty()) return m_nItemHeight > 0 ? nHeight / m_nItemHeight : 0;
  int nRows = 0;
  // Heights of 20, 50 and 40 from the end, in a view of 100, add up to 20, 70 and 110: two rows.
  for (int nUsed = 0; nRows < m_nCount; ++nRows) {
    nUsed += GetHeightOf(m_nCount - 1 - nRows);
    if (nUsed > nHeight) break;
  }
  return nRows;
}

CRect CListBox::GetItemRect(int i) const {
  const int nTop = GetTopIndex();
  int y = (i - nTop) * m_nItemHeight;
  // With differing heights the rows between are added up; those above the top row get a negative
  // y.
  if (!m_aHeights.empty()) {
    y = 0;
    for (int n = nTop; n < i; ++n) y += GetHeightOf(n);
    for (int n = i; n < nTop; ++n) y -= GetHeightOf(n);
  }
  const CScroll& sideways = GetScroll(EBar::kHorizontal);
  return CRect::At(-sideways.nPos, y, std::max(GetClientRect().Width(), sideways.nCount), GetHeightOf(i));
}

// By the lower edge: such a row isn't shown.
static bool IsCutOff(const CListBox& list, int i, const CRect& row) {
  constexpr int kBelowLetters = 2;  // so much may be missing
  // The top row is never cut off, or one taller than the view would vanish. In a view of 100 a row
  // ending at 102 still shows, one ending at 103 doesn't.
  return i > list.GetTopIndex() && row.bottom - kBelowLetters > list.GetClientRect().bottom;
}

int CListBox::ItemFromPoint(CPoint at) const {
  if (!GetClientRect().Contains(at)) return -1;
  int i = GetTopIndex();
  // With rows of 20 and top row 4, a y of 45 leaves 25, then 5, then less than zero: row 6. A row
  // that is cut off can't be hit, as it isn't painted.
  for (int y = at.y - GetHeightOf(i); y >= 0 && i < m_nCount; y -= GetHeightOf(i)) ++i;
  return i < m_nCount && !IsCutOff(*this, i, GetItemRect(i)) ? i : -1;
}

void CListBox::InvalidateItem(int i) {
  if (i >= 0 && i < m_nCount) Invalidate(GetItemRect(i).Intersected(GetClientRect()));
}

void CListBox::SetColors(CColor text, CColor ground) {
  m_text = text;
  m_ground = ground;
  Invalidate();
}

void CListBox::OnSize() { FitScroll(); }

// ---- painting

void CListBox::OnPaint(CCanvas& canvas) {
  const CRect client = GetClientRect();
  const CRect clip = canvas.GetClip();
  canvas.Fill(client, m_ground);
  const bool bFocus = HasFocus();
  CRect rect = GetItemRect(GetTopIndex());
  for (int i = GetTopIndex(); i < m_nCount && rect.top < clip.bottom; ++i, rect.top = rect.bottom) {
    rect.bottom = rect.top + GetHeightOf(i);
    if (IsCutOff(*this, i, rect)) break;
    // The loop step still moves the rectangle on past a skipped row.
    if (rect.bottom <= clip.top) continue;
    const bool bSelected = i == m_nSelected;
    // The parent has to show selection, focus and the disabled state itself; only the ground is
    // filled here.
    if (m_kind == kDrawn) {
      if (GetParent())
        GetParent()->OnDrawItem({GetId(), i, rect, bSelected, bSelected && bFocus, !IsEnabled(), canvas});
      continue;
    }
    if (bSelected) canvas.Fill(rect, kHighlight);
    const CColor text = !IsEnabled() ? kFaceTextDisabled : bSelected ? kHighlightText : m_text;
    DrawRow(canvas, i, rect, text);
    if (bSelected && bFocus) canvas.FocusRect(rect);
  }
}

void CListBox::DrawRow(CCanvas& canvas, int i, const CRect& rect, CColor text) {
  if (m_pTexts) canvas.Text({rect.left + 3, rect.top, rect.right, rect.bottom}, (*m_pTexts)[i], GetFont(), text);
}

void CListBox::OnSetFocus() {
  // The focus frame is part of the selected row, so that row is painted again.
  InvalidateItem(m_nSelected);
  Notify(ENotice::kFocus);
}

void CListBox::OnKillFocus(CWnd*) {
  InvalidateItem(m_nSelected);
  Notify(ENotice::kFocusLost);
}

// ---- mouse

void CListBox::OnLButtonDown(const CMousePoint& point) {
  const int i = ItemFromPoint(point.at);
  if (i < 0) return;
  m_bDragging = true;
  // Brings in the moves beyond the edges, which OnMouseMove scrolls by.
  SetCapture();
  SelectByPlayer(i);
}

void CListBox::OnLButtonDblClk(const CMousePoint& point) {
  const int i = ItemFromPoint(point.at);
  if (i < 0) return;
  SelectByPlayer(i);
  Notify(ENotice::kDoubleClicked);
}

void CListBox::OnMouseMove(const CMousePoint& point) {
  if (!m_bDragging || !HasCapture()) return;
  const int nHeight = GetClientRect().Height();
  // With x as 0, a drag that strays sideways still selects.
  if (point.at.y >= 0 && point.at.y < nHeight) return SelectByPlayer(ItemFromPoint({0, point.at.y}));
  // Beyond an edge the list moves on by one row.
  int i = GetTopIndex();
  while (i < m_nCount - 1 && GetItemRect(i).bottom <= nHeight) ++i;
  // Below the edge, i is the first row not wholly in view, or the last one. Above it, a top row of
  // 0 gives -1 and nothing moves.
  if (point.at.y < 0) i = GetTopIndex() - 1;
  if (i >= 0) GoToRow(i);
}

void CListBox::OnLButtonUp(const CMousePoint&) {
  m_bDragging = false;
  ReleaseCapture();
}

// ---- keyboard

bool CListBox::OnKeyOffer(const CKeyPress& key) {
  return GetParent() && GetParent()->OnKeyToItem(GetId(), key) == EKeyAnswer::kHandled;
}

bool CListBox::OnKeyDown(const CKeyPress& key) {
  if (m_nCount == 0 || key.bControl || key.bAlt) return false;
  // One row of the old page stays in view: a page of 5 moves by 4.
  const int nPage = std::max(1, GetPageSize() - 1);
  int i = m_nSelected;
  switch (key.nKey) {
    case kKeyUp:
      i = i < 0 ? 0 : i - 1;
      break;
    case kKeyDown:
      ++i;
      break;
    case kKeyPageUp:
      i -= nPage;
      break;
    case kKeyPageDown:
      i += nPage;
      break;
    case kKeyHome:
      i = 0;
      break;
    case kKeyEnd:
      i = m_nCount - 1;
      break;
    default:
      return false;
  }
  // With no selection, Down gives row 0 and Page Up is held at 0. The clamp needs at least one
  // row, hence the early return.
  GoToRow(std::clamp(i, 0, m_nCount - 1));
  return true;
}

bool CListBox::OnChar(char32_t c) {
  if (!m_pTexts || c < ' ') return false;
  const int64_t nNow = Desktop().Now();
  if (nNow - m_nTypedAt > kTypingMs) m_strTyped.clear();
  m_nTypedAt = nNow;
  // The first character goes on to the next row, more of them may still mean the same one.
  const int nAfter = m_strTyped.empty() ? m_nSelected : m_nSelected - 1;
  AppendChar(m_strTyped, c);
  // A second letter typed in time starts at the selected row itself, so "ab" can stay where "a"
  // led. A failed search keeps its letters until the pause.
  const int i = FindString(nAfter, m_strTyped);
  if (i >= 0) GoToRow(i);
  return i >= 0;
}
