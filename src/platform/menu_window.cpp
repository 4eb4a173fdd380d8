/*
 * Shows pop-up menus and a frame's menu bar, and follows mouse and keys until a command is chosen
 * or the menu is given up. The windows lay out, paint and light their items; an open pop-up passes
 * its input on to the tracker that made it. The tracker holds the open pop-ups as a stack,
 * outermost first, and keys act on the deepest one. Its run loop ends once the done flag is set or
 * a window it needs is gone; then the pop-ups close before the command is posted.
 */
#include "platform/menu_window.h"

#include <algorithm>
#include <utility>

#include "platform/canvas.h"
#include "platform/desktop.h"
#include "platform/look.h"

namespace {
constexpr int kMarkWidth = 20;
constexpr int kArrowWidth = 18;
constexpr int kLineHeight = 7;
constexpr int kBarGap = 8;  // on each side of a bar item's text

std::string_view NameOf(std::string_view text) { return text.substr(0, text.find('\t')); }

std::string_view KeyOf(std::string_view text) {
  const size_t tab = text.find('\t');
  return tab == text.npos ? std::string_view() : text.substr(tab + 1);
}

// The width as drawn, without the marking "&". The inner step jumps over the marked character, so
// "&&" counts as one mark and keeps the width of one "&". "(&F)" has one mark and loses one
// column.
int TextWidth(const CFont& font, std::string_view text) {
  int nMarks = 0;
  for (size_t i = 0; i < text.size(); ++i)
    if (text[i] == '&') ++nMarks, ++i;
  return font.GetWidth(text) - nMarks * font.GetColumnWidth();
}

int FindByKey(const std::vector<CMenuItem>& aItems, char32_t c) {
  if (c >= 'a' && c <= 'z') c += 'A' - 'a';
  const auto it =
      std::find_if(aItems.begin(), aItems.end(), [c](const CMenuItem& item) { return GetMnemonic(item.strText) == c; });
  // A text without a marked letter has mnemonic 0, so a c of 0 would match the first such item;
  // the test of c prevents that. When two items share a letter, the first wins.
  return c && it != aItems.end() ? static_cast<int>(it - aItems.begin()) : -1;
}
}  // namespace

// ---- pop-up

CSize CMenuWindow::LayOut() {
  const CFont& font = DefaultFont();
  int nNames = 0;
  int nKeys = 0;
  for (const CMenuItem& item : m_menu.aItems) {
    nNames = std::max(nNames, TextWidth(font, NameOf(item.strText)));
    nKeys = std::max(nKeys, TextWidth(font, KeyOf(item.strText)));
  }
  const int nWidth = kMarkWidth + nNames + (nKeys ? nKeys + 2 * font.GetColumnWidth() : 0) + kArrowWidth;
  const int nMost = Desktop().GetWorkArea().Height() - 4;
  CSize size;
  int x = 0;
  int y = 0;
  m_aRects.clear();
  for (const CMenuItem& item : m_menu.aItems) {
    const int nHeight = item.IsLine() ? kLineHeight : kMenuHeight;
    // An item that would pass the lower limit starts a new column at the top. With a work area 600
    // high the limit is 596: 31 items of 19 end at 589, the 32nd would end at 608 and goes to the
    // next column. The size keeps the height of the tallest column.
    if (y + nHeight > nMost) x += nWidth, y = 0;
    m_aRects.push_back(CRect::At(x, y, nWidth, nHeight));
    y += nHeight;
    size = {x + nWidth, std::max(size.cy, y)};
  }
  return size;
}

bool CMenuWindow::Open(CWnd& owner, CPoint at, const CRect* pBeside) {
  // Fills the item rectangles too, which painting and hit tests rely on, so it comes before the
  // window exists.
  const CSize size = LayOut();
  CWndStyle style;
  style.frame = CWndStyle::kThin;
  style.bNeverActive = true;
  const CRect area = Desktop().GetWorkArea();
  CRect rect = CRect::At(at.x, at.y, size.cx + 2, size.cy + 2);
  // No room to the right of the parent item: the pop-up goes to its left, overlapping it by 2 as
  // it does on the right. For an item starting at x = 700 and a pop-up 150 wide, it spans 552 to
  // 702.
  if (pBeside && rect.right > area.right) rect = rect.Moved(pBeside->left - rect.Width() - rect.left + 2, 0);
  KeepRectInside(area, rect);
  return CreateTop(&owner, rect, style);
}

int CMenuWindow::ItemFromPoint(CPoint screen) const {
  const CPoint at = ScreenToClient(screen);
  const auto it = std::find_if(m_aRects.begin(), m_aRects.end(), [at](const CRect& rect) { return rect.Contains(at); });
  return it == m_aRects.end() ? -1 : static_cast<int>(it - m_aRects.begin());
}

void CMenuWindow::Light(int i) {
  if (i == m_nLit) return;
  if (m_nLit >= 0) Invalidate(m_aRects[m_nLit]);
  m_nLit = i;
  if (m_nLit >= 0) Invalidate(m_aRects[m_nLit]);
}

void CMenuWindow::LightNext(int nStep) {
  const int nCount = static_cast<int>(m_menu.aItems.size());
  // With nothing lit, a step up starts behind the last item and a step down before the first.
  // Among 5 items, -1 gives (5 - 1 + 5) % 5 = 4, and +1 gives (-1 + 1 + 5) % 5 = 0.
  int i = m_nLit < 0 && nStep < 0 ? nCount : m_nLit;
  // At most one round, so a menu made only of lines ends the loop with its light unchanged.
  for (int n = 0; n < nCount; ++n) {
    i = (i + nStep + nCount) % nCount;
    if (!m_menu.aItems[i].IsLine()) return Light(i);
  }
}

void CMenuWindow::OnPaint(CCanvas& canvas) {
  canvas.Fill(GetClientRect(), kMenuGround);
  for (size_t i = 0; i < m_aRects.size(); ++i) PaintItem(canvas, static_cast<int>(i));
}

void CMenuWindow::PaintItem(CCanvas& canvas, int i) const {
  const CMenuItem& item = m_menu.aItems[i];
  const CRect& rect = m_aRects[i];
  if (item.IsLine()) return canvas.Fill({rect.left + 4, rect.top + 3, rect.right - 4, rect.top + 4}, kFaceShadow);
  const bool bLit = i == m_nLit;
  if (bLit) canvas.Fill(rect, kHighlight);
  const CFont& font = DefaultFont();
  const CColor color = !item.bEnabled ? kFaceTextDisabled : bLit ? kHighlightText : item.color;
  if (item.bChecked) DrawTick(canvas, {rect.left + kMarkWidth / 2, RectCenter(rect).y}, color);
  const CRect text{rect.left + kMarkWidth, rect.top, rect.right - kArrowWidth, rect.bottom};
  canvas.TextWithKey(text, NameOf(item.strText), font, color);
  canvas.Text(text, KeyOf(item.strText), font, color, kRight);
  if (!item.aItems.empty())
    DrawArrow(canvas, {rect.right - kArrowWidth, rect.top, rect.right, rect.bottom}, EArrow::kRight, color);
}

// The tracker compares points with the windows of all levels and with the bar, so it gets them in
// screen coordinates.
void CMenuWindow::OnMouseMove(const CMousePoint& point) { m_tracker.MouseMove(ClientToScreen(point.at)); }
void CMenuWindow::OnLButtonDown(const CMousePoint& point) { m_tracker.Press(ClientToScreen(point.at)); }
void CMenuWindow::OnLButtonUp(const CMousePoint& point) { m_tracker.Release(ClientToScreen(point.at)); }
bool CMenuWindow::OnKeyDown(const CKeyPress& key) { return m_tracker.Key(key); }
bool CMenuWindow::OnChar(char32_t c) { return m_tracker.Char(c); }
void CMenuWindow::OnPopupCancel() { m_tracker.Cancel(); }

// ---- bar

void CMenuBar::SetMenu(CMenu menu) {
  m_menu = std::move(menu);
  m_nLit = -1;
  Invalidate();
}

std::vector<CRect> CMenuBar::LayOut(int nWidth) const {
  const CFont& font = DefaultFont();
  std::vector<CRect> aRects;
  int x = 0;
  int y = 0;
  for (const CMenuItem& item : m_menu.aItems) {
    const int nItem = TextWidth(font, item.strText) + 2 * kBarGap;
    // The test of x keeps an item wider than the whole bar in the row it begins, instead of
    // leaving an empty row above it.
    if (x > 0 && x + nItem > nWidth) x = 0, y += kMenuHeight;
    aRects.push_back(CRect::At(x, y, nItem, kMenuHeight));
    x += nItem;
  }
  return aRects;
}

// An empty menu has no last rectangle to ask, hence the test before back().
int CMenuBar::GetHeightFor(int nWidth) const { return m_menu.aItems.empty() ? 0 : LayOut(nWidth).back().bottom; }

int CMenuBar::ItemFromPoint(CPoint screen) const {
  const CPoint at = ScreenToClient(screen);
  const std::vector<CRect> aRects = LayOut(GetClientRect().Width());
  const auto it = std::find_if(aRects.begin(), aRects.end(), [at](const CRect& rect) { return rect.Contains(at); });
  return it == aRects.end() ? -1 : static_cast<int>(it - aRects.begin());
}

CRect CMenuBar::GetItemRect(int i) const { return LayOut(GetClientRect().Width())[i]; }

void CMenuBar::Light(int i) {
  if (i == m_nLit) return;
  m_nLit = i;
  Invalidate();
}

void CMenuBar::OnPaint(CCanvas& canvas) {
  canvas.Fill(GetClientRect(), kFace);
  const std::vector<CRect> aRects = LayOut(GetClientRect().Width());
  for (size_t i = 0; i < aRects.size(); ++i) {
    const bool bLit = static_cast<int>(i) == m_nLit;
    if (bLit) canvas.Fill(aRects[i], kHighlight);
    const bool bEnabled = m_menu.aItems[i].bEnabled && IsEnabled();
    canvas.TextWithKey(aRects[i], m_menu.aItems[i].strText, DefaultFont(),
                       !bEnabled ? kFaceTextDisabled
                       : bLit    ? kHighlightText
                                 : kFaceText,
                       kCenter);
  }
}

void CMenuBar::OnMouseMove(const CMousePoint& point) { Light(ItemFromPoint(ClientToScreen(point.at))); }

void CMenuBar::OnLButtonDown(const CMousePoint& point) { OpenItem(ItemFromPoint(ClientToScreen(point.at))); }

bool CMenuBar::OpenByKey(char32_t c) {
  const int i = FindByKey(m_menu.aItems, c);
  if (i < 0) return false;
  OpenItem(i);
  return true;
}

void CMenuBar::OpenItem(int i) {
  if (i < 0 || i >= static_cast<int>(m_menu.aItems.size()) || !GetParent()) return;
  // TrackBar returns only after the menu has ended, so the light is taken off the bar afterwards.
  CMenuTracker(*GetParent(), this).TrackBar(i);
  Light(-1);
}

// ---- tracking

CMenuTracker::~CMenuTracker() { CloseFrom(0); }

// Asks the owner about each command, inner items first; lines and items with a pop-up keep their
// state. The answer can disable an item but not enable one that the table disables, and can add a
// tick but not remove one. Callers pass a copy, so these changes don't build up in the original
// menu.
void CMenuTracker::ShowStates(std::vector<CMenuItem>& aItems) {
  for (CMenuItem& item : aItems) {
    ShowStates(item.aItems);
    if (item.IsLine() || !item.aItems.empty()) continue;
    const CCommandState state = m_owner.AskCommand(item.nCommand);
    item.bEnabled = item.bEnabled && state.bEnabled;
    item.bChecked = item.bChecked || state.bChecked;
    if (!state.strText.empty()) item.strText = state.strText;
  }
}

void CMenuTracker::Open(CMenu menu, CPoint at, const CRect* pBeside) {
  m_aLevels.push_back(&CWnd::Create<CMenuWindow>(*this, std::move(menu)));
  m_aLevels.back()->Open(m_owner, at, pBeside);
  // Desktop is told of the deepest pop-up whenever the stack grows; CloseFrom does the same when
  // it shrinks.
  Desktop().SetPopup(m_aLevels.back());
}

int CMenuTracker::Track(CMenu menu, CPoint at, const CPoint* pInset) {
  if (menu.aItems.empty()) return 0;
  // With the caller's own numbers the owner is neither asked for states nor sent the choice; the
  // caller gets it as the return value alone.
  m_bPosts = !menu.bOwnNumbers;
  if (m_bPosts) ShowStates(menu.aItems);
  Open(std::move(menu), at);
  if (pInset) Desktop().SetCursorPos(m_aLevels[0]->GetWindowRect().TopLeft() + *pInset);
  return Run();
}

int CMenuTracker::TrackBar(int nItem) {
  OpenBarItem(nItem);
  return Run();
}

void CMenuTracker::OpenBarItem(int i) {
  // One bar item's pop-ups must be gone before the next one's go on the stack, since level 0 is
  // taken to be the current item's pop-up.
  CloseFrom(0);
  m_nBarItem = i;
  m_pBar->Light(i);
  // A fresh copy for each opening, so that the states are asked anew and the bar's own menu stays
  // as it was set.
  CMenu bar = m_pBar->GetMenu();
  ShowStates(bar.aItems);
  const CMenuItem& item = bar.aItems[i];
  const CRect rect = m_pBar->ClientToScreen(m_pBar->GetItemRect(i));
  if (!item.aItems.empty()) return Open(bar.GetPopup(i), {rect.left, rect.bottom});
  // A command on the bar itself acts at once.
  if (item.bEnabled) m_nChosen = item.nCommand;
  m_bDone = true;
}

int CMenuTracker::Run() {
  const CRef<CWnd> pOwner = &m_owner;
  // m_bDone must be tested first: after Cancel, or after a command directly on the bar, the stack
  // is empty and m_aLevels[0] would not exist.
  Desktop().RunMenu([&] { return m_bDone || !pOwner || !pOwner->IsWindow() || !m_aLevels[0]->IsWindow(); });
  CloseFrom(0);
  // The owner can be destroyed while the menu runs, so it is looked at again before anything is
  // posted to it.
  if (!pOwner || !pOwner->IsWindow()) return 0;
  if (m_nChosen && m_bPosts) m_owner.PostCommand(m_nChosen);
  return m_nChosen;
}

void CMenuTracker::Cancel() {
  m_bDone = true;
  CloseFrom(0);
}

// Destroys pop-ups from the deepest up until nLevel of them remain: CloseFrom(1) leaves just the
// outermost, CloseFrom(0) none.
void CMenuTracker::CloseFrom(size_t nLevel) {
  while (m_aLevels.size() > nLevel) {
    m_aLevels.back()->DestroyWindow();
    m_aLevels.pop_back();
  }
  if (!m_aLevels.empty()) Desktop().SetPopup(m_aLevels.back());
}

int CMenuTracker::LevelFromPoint(CPoint at) const {
  // Deepest first, because an inner pop-up overlaps the one it came from and the point belongs to
  // the one opened last.
  for (int i = static_cast<int>(m_aLevels.size()) - 1; i >= 0; --i)
    if (m_aLevels[i]->GetWindowRect().Contains(at)) return i;
  return -1;
}

void CMenuTracker::OpenInner() {
  CMenuWindow& wnd = *m_aLevels.back();
  const int i = wnd.GetLit();
  if (i < 0 || wnd.GetItems()[i].aItems.empty()) return;
  const CRect rect = wnd.ClientToScreen(wnd.GetItemRect(i));
  // One pixel up makes up for the frame, so that the first inner item stands level with its
  // parent.
  Open(wnd.GetMenu().GetPopup(i), {rect.right - 2, rect.top - 1}, &rect);
}

void CMenuTracker::MouseMove(CPoint at) {
  const int nLevel = LevelFromPoint(at);
  if (nLevel < 0) {
    const int nBar = m_pBar ? m_pBar->ItemFromPoint(at) : -1;
    // Gliding along the bar switches pop-ups. Items without one are passed over, since OpenBarItem
    // would carry out their command at once.
    if (nBar >= 0 && nBar != m_nBarItem && !m_pBar->GetMenu().aItems[nBar].aItems.empty())
      OpenBarItem(nBar);
    else if (nBar < 0)
      m_aLevels.back()->Light(-1);
    return;
  }
  CMenuWindow& wnd = *m_aLevels[nLevel];
  const int i = wnd.ItemFromPoint(at);
  // Moving within the lit item changes nothing; otherwise its inner pop-up would be closed and
  // reopened with every movement.
  if (i == wnd.GetLit()) return;
  // Must come before OpenInner, which works on the deepest level: that has to be the window under
  // the cursor.
  CloseFrom(nLevel + 1);
  wnd.Light(i >= 0 && wnd.GetItems()[i].IsLine() ? -1 : i);
  OpenInner();
}

void CMenuTracker::Press(CPoint at) {
  if (LevelFromPoint(at) < 0) m_bDone = true;  // beside the menu, or again on its item of the bar
}

void CMenuTracker::Release(CPoint at) {
  const int nLevel = LevelFromPoint(at);
  // A release off the items is ignored, so letting go of the button on the bar leaves the freshly
  // opened pop-up standing.
  if (nLevel < 0 || m_aLevels[nLevel]->ItemFromPoint(at) < 0) return;
  MouseMove(at);
  // If the item has an inner pop-up, that is now a deeper level, and the release just leaves it
  // open. Only an item of the deepest level is chosen.
  if (nLevel + 1 == static_cast<int>(m_aLevels.size())) Choose();
}

void CMenuTracker::Choose() {
  const CMenuWindow& wnd = *m_aLevels.back();
  const int i = wnd.GetLit();
  if (i < 0) return;
  const CMenuItem& item = wnd.GetItems()[i];
  if (!item.aItems.empty()) return OpenInner();
  // A disabled item is not chosen, and the menu stays open.
  if (!item.bEnabled) return;
  m_nChosen = item.nCommand;
  m_bDone = true;
}

bool CMenuTracker::Key(const CKeyPress& key) {
  CMenuWindow& wnd = *m_aLevels.back();
  const int nBarCount = m_pBar ? static_cast<int>(m_pBar->GetMenu().aItems.size()) : 0;
  const bool bInner = m_aLevels.size() > 1;
  auto openBeside = [&](int nStep) {
    // Tries each other bar item once, wrapping round: from item 0 of 4, a step of -1 gives (0 - 1
    // + 4) % 4 = 3. Without a bar the count is 0 and nothing happens.
    for (int i = m_nBarItem, n = 1; n < nBarCount; ++n) {
      i = (i + nStep + nBarCount) % nBarCount;
      if (!m_pBar->GetMenu().aItems[i].aItems.empty()) return OpenBarItem(i);
    }
  };
  switch (key.nKey) {
    case kKeyUp:
      wnd.LightNext(-1);
      return true;
    case kKeyDown:
      wnd.LightNext(1);
      return true;
    case kKeyEnter:
      Choose();
      return true;
    case kKeyEscape:
    case kKeyAlt:
      // Escape goes back one level and ends the menu only at the outermost; Alt ends it from any
      // depth.
      if (bInner && key.nKey == kKeyEscape)
        CloseFrom(m_aLevels.size() - 1);
      else
        m_bDone = true;
      return true;
    case kKeyLeft:
      if (bInner)
        CloseFrom(m_aLevels.size() - 1);
      else
        openBeside(-1);
      return true;
    case kKeyRight: {
      const size_t nLevels = m_aLevels.size();
      OpenInner();
      // An unchanged count means that the lit item had no pop-up to open, so the key moves on
      // along the bar instead.
      if (m_aLevels.size() == nLevels)
        openBeside(1);
      else
        m_aLevels.back()->LightNext(1);
      return true;
    }
    default:
      return false;
  }
}

bool CMenuTracker::Char(char32_t c) {
  CMenuWindow& wnd = *m_aLevels.back();
  const int i = FindByKey(wnd.GetItems(), c);
  // A letter that no item has still counts as handled while the menu is open.
  if (i < 0) return true;
  wnd.Light(i);
  Choose();
  return true;
}

int TrackMenu(CWnd& owner, CMenu menu, CPoint screen) {
  return owner.IsWindow() ? CMenuTracker(owner, nullptr).Track(std::move(menu), screen) : 0;
}

int TrackContextMenu(CWnd& owner, CMenu menu, CPoint screen) {
  constexpr CPoint kInset{5, 5};
  // Opening at the point less the inset and then putting the cursor at corner plus inset leaves it
  // where it was: a request at (300, 200) opens at (295, 195). If the pop-up had to be moved to
  // fit, the cursor goes with it.
  return owner.IsWindow() ? CMenuTracker(owner, nullptr).Track(std::move(menu), screen - kInset, &kInset) : 0;
}
