/*
 * Carries windows through their whole life: opening, stacking, moving, requests to paint, messages
 * and closing. The window keeps its rectangle, flags, children and handle. The desktop keeps the
 * lists of windows, timers and posted messages, matched by that handle, while its screen and input
 * router do the stacking, painting and focus. Handlers such as OnCreate or OnSize may close the
 * very window that called them, so IsWindow is asked again before work goes on. Closing tells the
 * window, then its holder and listener, and only then takes it off the screen.
 */
#include "platform/window.h"

#include <algorithm>
#include <utility>

#include "platform/desktop.h"
#include "platform/font.h"
#include "platform/input_router.h"
#include "platform/look.h"
#include "platform/picture.h"
#include "platform/screen.h"
#include "platform/window_frame.h"

// ---- coming and going

CWnd::~CWnd() {
  // Handlers of a derived class are gone by now; windows with something to do in them are destroyed before.
  if (IsWindow() && HasDesktop()) Leave();
}

void CWnd::HandOver(std::unique_ptr<CWnd> p) {
  // The address is taken first: an assignment evaluates its right side before the index, when p
  // would already be empty.
  const CWnd* pKey = p.get();
  Desktop().m_aOwned[pKey] = std::move(p);
}

// The window closes at once, but the object waits in m_aGone, so that its own handlers further up
// the stack can still return.
void CWnd::Discard(std::unique_ptr<CWnd> p) {
  if (!p) return;
  p->DestroyWindow();
  if (HasDesktop()) Desktop().m_aGone.push_back(std::move(p));
}

bool CWnd::CreateChild(CWnd& parent, int nId, const CRect& rect, const CWndStyle& style) {
  // A parent that is leaving takes no more children, or the list that its closing loop empties
  // could keep growing.
  if (IsWindow() || !parent.IsWindow() || parent.m_bLeaving) return false;
  m_pParent = &parent;
  m_nId = nId;
  parent.m_aChildren.push_back(this);
  m_bVisible = style.bVisible;
  Open(rect, style);
  return IsWindow();
}

bool CWnd::CreateTop(CWnd* pOwner, const CRect& outerRect, const CWndStyle& style) {
  if (IsWindow()) return false;
  // Owners are top windows: given a button, its frame becomes the owner.
  m_pOwner = pOwner && pOwner->IsWindow() ? pOwner->GetTopWindow() : nullptr;
  Desktop().m_pScreen->Add(*this);
  Open(outerRect, style);
  if (IsWindow() && style.bVisible) ShowWindow(true);
  return IsWindow();
}

void CWnd::Open(const CRect& rect, const CWndStyle& style) {
  CDesktop& desktop = Desktop();
  m_style = style;
  m_rect = rect;
  m_bEnabled = m_bRedraw = m_bFrameInvalid = true;
  m_bMinimised = m_bLeaving = false;
  // Each opening gets a new number, so timers and messages left from an earlier one of the same
  // object don't match.
  m_nHandle = ++desktop.m_nLastHandle;
  desktop.m_aWindows[m_nHandle] = this;
  OnCreate();
  if (IsWindow()) OnSize();
  if (IsWindow()) OnMove();
  Invalidate();
}

void CWnd::DestroyWindow() {
  // A second call from within a handler finds m_bLeaving set and returns.
  if (!IsWindow() || std::exchange(m_bLeaving, true)) return;
  CDesktop& desktop = Desktop();
  if (!m_pParent && m_bVisible) desktop.NoteClosed();
  while (!m_aChildren.empty()) {
    CWnd* pChild = m_aChildren.back();
    pChild->DestroyWindow();
    if (!m_aChildren.empty() && m_aChildren.back() == pChild) break;  // it is already going, further up the stack
  }
  // Closing one window can close others, so the loop runs over a copy and looks each pointer up in
  // the live list before using it.
  for (CWnd* pWnd : std::vector<CWnd*>(desktop.GetTopWindows())) {
    const auto& tops = desktop.GetTopWindows();
    if (std::find(tops.begin(), tops.end(), pWnd) != tops.end() && pWnd->GetOwner() == this) pWnd->DestroyWindow();
  }
  // The window still has its handle, parent and rectangle while it and the others are told.
  OnDestroy();
  CWnd* pHolder = m_pParent ? m_pParent : GetOwner();
  if (pHolder) pHolder->OnWindowClosed(*this);
  if (CWnd* pListener = m_pCloseListener.Get(); pListener && pListener != pHolder) pListener->OnWindowClosed(*this);
  Leave();
  // A window that the desktop owns reads as null through each CRef from now on, though its object
  // isn't freed yet.
  if (const auto it = desktop.m_aOwned.find(this); it != desktop.m_aOwned.end()) {
    Retire();  // it may last until a handler further up the stack has ended
    desktop.m_aGone.push_back(std::move(it->second));
    desktop.m_aOwned.erase(it);
  }
}

// Takes the window off the screen without a word to anyone but those who lose their focus to it.
void CWnd::Leave() {
  CDesktop& desktop = Desktop();
  // Before the flag falls, as a hidden window has no visible rectangle to mark.
  DirtyScreen();
  m_bVisible = false;
  for (CWnd* pChild : m_aChildren) {
    // Without a parent the child doesn't erase itself from the list this loop runs over.
    pChild->m_pParent = nullptr;
    pChild->Leave();
  }
  m_aChildren.clear();
  if (m_pParent) std::erase(m_pParent->m_aChildren, this);
  if (!m_pParent) desktop.m_pScreen->Remove(*this);
  // Timers are found by the handle, so they go before it becomes 0.
  std::erase_if(desktop.m_aTimers, [this](const auto& timer) { return timer.nWnd == m_nHandle; });
  desktop.m_aWindows.erase(m_nHandle);
  m_nHandle = 0;
  desktop.m_pInput->Forget(*this);
  m_pParent = nullptr;
  m_pPicture.reset();
  m_invalid.Clear();
}

// ---- family

CWnd* CWnd::GetTopWindow() {
  CWnd* pWnd = this;
  while (pWnd->m_pParent) pWnd = pWnd->m_pParent;
  return pWnd;
}

void CWnd::SetOwner(CWnd& owner) {
  if (!IsWindow() || m_pParent || !owner.IsWindow()) return;
  m_pOwner = owner.GetTopWindow();
  BringToTop();
}

CWnd* CWnd::GetChild(int nId) const {
  for (CWnd* pChild : m_aChildren)
    if (pChild->m_nId == nId) return pChild;
  return nullptr;
}

bool CWnd::IsChildOf(const CWnd& other) const {
  for (const CWnd* pWnd = m_pParent; pWnd; pWnd = pWnd->m_pParent)
    if (pWnd == &other) return true;
  return false;
}

bool CWnd::IsOwnedBy(const CWnd& other) const {
  for (const CWnd* pWnd = GetOwner(); pWnd; pWnd = pWnd->GetOwner())
    if (pWnd == &other) return true;
  return false;
}

// ---- place

CRect CWnd::GetWindowRect() const {
  if (!m_pParent) return m_rect;
  // A child's m_rect counts from its parent's client corner. With the parent at (100, 50) and a
  // frame of 4 at the left and 24 at the top, a child at (10, 10) stands at (114, 84).
  const CPoint corner = m_pParent->ClientToScreen(m_rect.TopLeft());
  return CRect::At(corner.x, corner.y, m_rect.Width(), m_rect.Height());
}

CRect CWnd::GetClientRect() const {
  const CRect client = CWndFrame::GetClientInOuter(*this);
  return {0, 0, client.Width(), client.Height()};
}

CPoint CWnd::ClientToScreen(CPoint at) const {
  return at + GetWindowRect().TopLeft() + CWndFrame::GetClientInOuter(*this).TopLeft();
}

CRect CWnd::ClientToScreen(const CRect& rect) const {
  const CPoint corner = ClientToScreen(rect.TopLeft());
  return CRect::At(corner.x, corner.y, rect.Width(), rect.Height());
}

CPoint CWnd::ScreenToClient(CPoint at) const { return at - ClientToScreen(CPoint{}); }

CRect CWnd::GetVisibleRect() const {
  if (!IsVisible()) return {};
  // Cut by the client area of each ancestor; windows lying on top aren't considered.
  CRect rect = GetWindowRect();
  for (const CWnd* pWnd = m_pParent; pWnd; pWnd = pWnd->m_pParent)
    rect = rect.Intersected(pWnd->ClientToScreen(pWnd->GetClientRect()));
  return rect;
}

void CWnd::DirtyScreen() {
  if (IsWindow()) Desktop().m_pScreen->Dirty(GetVisibleRect());
}

void CWnd::MoveWindow(const CRect& rect) {
  if (!IsWindow() || rect == m_rect) return;
  // The new place waits for Restore, while m_rect stays that of the minimised window.
  if (m_bMinimised) {
    m_rcRestored = rect;
    return;
  }
  const bool bMoved = rect.TopLeft() != m_rect.TopLeft();
  const bool bSized = rect.Size() != m_rect.Size();
  DirtyScreen();
  m_rect = rect;
  DirtyScreen();
  if (bSized) {
    InvalidateFrame();
    Invalidate();
    OnSize();
  } else if (m_style.bSeeThrough) {
    Invalidate();
  }
  if (bMoved && IsWindow()) OnMove();
}

void CWnd::SetPosition(CPoint topLeft) { MoveWindow(CRect::At(topLeft.x, topLeft.y, m_rect.Width(), m_rect.Height())); }

void CWnd::SetClientSize(CSize size) {
  // The frame is added: a client area of 200 by 100 in a frame of 8 by 28 makes a window of 208 by
  // 128.
  const CSize frame = GetFrameSize();
  MoveWindow(CRect::At(m_rect.left, m_rect.top, size.cx + frame.cx, size.cy + frame.cy));
}

void CWnd::CenterWindow(CWnd* pOver) {
  if (!IsWindow()) return;
  if (!pOver) pOver = m_pParent ? m_pParent : GetOwner();
  const CRect area = m_pParent ? m_pParent->GetClientRect() : Desktop().GetWorkArea();
  const bool bOver = pOver && pOver->IsVisible() && !pOver->m_bMinimised;
  // A child is centred in its parent whatever pOver says. A top window takes pOver or its owner,
  // or the work area if that one is hidden or minimised.
  const CRect reference = m_pParent ? area : bOver ? pOver->GetWindowRect() : area;
  CRect rect = m_rect;
  CenterRectOver(reference, rect);
  KeepRectInside(area, rect);
  MoveWindow(rect);
}

CSize CWnd::GetFrameSize() const {
  const CRect widths = CWndFrame::GetWidths(*this);
  return {widths.left + widths.right, widths.top + widths.bottom};
}

CSize CWnd::GetFrameSize(const CWndStyle& style) {
  const CRect widths = CWndFrame::GetWidths(style);
  return {widths.left + widths.right, widths.top + widths.bottom};
}

// ---- shown, enabled, active

bool CWnd::IsVisible() const {
  for (const CWnd* pWnd = this; pWnd; pWnd = pWnd->m_pParent)
    if (!pWnd->m_bVisible) return false;
  return IsWindow();
}

void CWnd::ShowWindow(bool bShow, bool bActivate) {
  if (!IsWindow()) return;
  const bool bChanges = m_bVisible != bShow;
  if (!bShow) DirtyScreen();
  m_bVisible = bShow;
  if (bShow && !m_pParent) {
    CRect rect = m_rect;  // one that was left off the screen comes back into view
    const CRect area = Desktop().GetWorkArea();
    if (rect.Intersected(area).Width() < kLeastInView || rect.Intersected(area).Height() < kLeastInView ||
        rect.top < 0) {
      KeepRectInside(area, rect);
      MoveWindow(rect);
    }
  }
  if (bChanges) {
    if (bShow) {
      Desktop().m_pScreen->PaintLater();
      DirtyScreen();
    }
    OnShow(bShow);
    if (!IsWindow()) return;
  }
  if (!bShow) return Desktop().m_pInput->Forget(*this);
  if (!m_pParent && bActivate && !m_style.bNeverActive) Activate();
}

void CWnd::EnableWindow(bool bEnable) {
  if (!IsWindow() || m_bEnabled == bEnable) return;
  m_bEnabled = bEnable;
  if (m_pParent) Invalidate();
  if (!bEnable) Desktop().m_pInput->Disable(*this);
  OnEnable(bEnable);
}

void CWnd::Minimise() {
  if (!IsWindow() || m_pParent || m_bMinimised) return;
  DirtyScreen();
  // Saved before FindMinimisedPlace replaces it; MoveWindow writes here too while the window is
  // minimised.
  m_rcRestored = m_rect;
  m_bMinimised = true;
  m_rect = CWndFrame::FindMinimisedPlace(*this);
  m_bFrameInvalid = true;
  // What it owns hides with it and comes back with it.
  for (CWnd* pWnd : std::vector<CWnd*>(Desktop().GetTopWindows()))
    if (pWnd->IsOwnedBy(*this) && pWnd->m_bVisible) {
      // Set directly instead of through ShowWindow, so OnShow isn't called. The mark tells Restore
      // which windows to bring back: those hidden before stay hidden.
      pWnd->DirtyScreen();
      pWnd->m_bVisible = false;
      pWnd->m_bHiddenWithOwner = true;
      Desktop().m_pInput->Forget(*pWnd);
    }
  Desktop().m_pScreen->PaintLater();
  DirtyScreen();
  BringToTop();
  Desktop().m_pInput->Forget(*this);
  OnSize();
}

void CWnd::Restore() {
  if (!IsWindow()) return;
  if (m_bMinimised) {
    DirtyScreen();
    m_bMinimised = false;
    m_rect = m_rcRestored;
    BringToTop();  // below what it owns again
    InvalidateFrame();
    Invalidate();
    // Shown without activation, which goes to this window in the last line.
    for (CWnd* pWnd : std::vector<CWnd*>(Desktop().GetTopWindows()))
      if (pWnd->IsOwnedBy(*this) && std::exchange(pWnd->m_bHiddenWithOwner, false)) pWnd->ShowWindow(true, false);
    DirtyScreen();
    OnSize();
  }
  ShowWindow(true);
}

void CWnd::BringToTop() {
  if (IsWindow() && !m_pParent) Desktop().m_pScreen->BringToTop(*this);
}

void CWnd::SendToBottom() {
  if (IsWindow() && !m_pParent) Desktop().m_pScreen->SendToBottom(*this);
}

void CWnd::Activate() {
  if (IsWindow()) Desktop().m_pInput->Activate(*GetTopWindow());
}

bool CWnd::IsActive() const { return IsWindow() && Desktop().GetActiveWindow() == this; }

bool CWnd::LooksActive() const {
  const CWnd* pActive = Desktop().GetActiveWindow();
  // An owner looks active while a window it owns is, unless the owner is disabled.
  return pActive == this || (pActive && m_bEnabled && pActive->IsOwnedBy(*this));
}

void CWnd::SetFocus() {
  if (IsWindow()) Desktop().m_pInput->SetFocus(this);
}

bool CWnd::HasFocus() const { return IsWindow() && Desktop().GetFocus() == this; }

void CWnd::EnableClose(bool bEnable) {
  m_style.bCloseBox = bEnable;
  InvalidateFrame();
}

void CWnd::SetCaption(const std::string& strCaption) {
  if (m_style.strCaption == strCaption) return;
  m_style.strCaption = strCaption;
  InvalidateFrame();
  if (m_pParent) Invalidate();  // buttons and labels show it inside
}

void CWnd::SetFont(const CFont& font) {
  // Only the address is kept: the font must outlive its use here.
  m_pFont = &font;
  Invalidate();
}

const CFont& CWnd::GetFont() const { return m_pFont ? *m_pFont : DefaultFont(); }

// ---- scroll bars

void CWnd::SetScroll(EBar bar, const CScroll& scroll) {
  CScrollPart& part = m_aScrolls[static_cast<int>(bar)];
  CScroll wanted = scroll;
  wanted.nPos = scroll.Clamp(scroll.nPos);
  // An unchanged value ends here, which helps keep an OnSize that sets bars from calling itself
  // without end.
  if (part.scroll == wanted) return;
  const CRect client = GetClientRect();
  part.scroll = wanted;
  InvalidateFrame();
  // A bar that has come or gone changes the client area; only then does the inside need a new
  // layout.
  if (!IsWindow() || client == GetClientRect()) return;
  Invalidate();
  OnSize();
}

// Unlike SetScroll it calls OnScroll, and only if the clamped position differs.
void CWnd::ScrollTo(EBar bar, int nPos) {
  CScroll scroll = GetScroll(bar);
  nPos = scroll.Clamp(nPos);
  if (nPos == scroll.nPos) return;
  scroll.nPos = nPos;
  SetScroll(bar, scroll);
  OnScroll(bar, nPos);
}

bool CWnd::OnMouseWheel(int nDelta, const CMousePoint&) {
  const CScroll& scroll = GetScroll(EBar::kVertical);
  if (!m_style.bVScroll || scroll.GetLast() == 0) return false;
  // A Turn of 0 still counts as used. With one turn, 3 lines and 16 per line the position moves by
  // 48.
  if (const int nTurn = m_wheel.Turn(nDelta))
    ScrollTo(EBar::kVertical, scroll.nPos + nTurn * GetWheelLines() * scroll.nLine);
  return true;
}

// ---- painting

void CWnd::Invalidate() { Invalidate(GetClientRect()); }

void CWnd::Invalidate(const CRect& rect) {
  if (!IsWindow()) return;
  // Only gathers the area; painting comes later unless UpdateWindow asks for it at once.
  m_invalid.Add(rect);
  Desktop().m_pScreen->PaintLater();
}

void CWnd::InvalidateFrame() {
  if (!IsWindow()) return;
  m_bFrameInvalid = true;
  Desktop().m_pScreen->PaintLater();
}

void CWnd::UpdateWindow() {
  if (IsWindow()) Desktop().m_pScreen->PaintNow(*this);
}

void CWnd::SetRedraw(bool bOn) {
  m_bRedraw = bOn;
  if (bOn) Invalidate();
}

bool CWnd::SetDimmed(bool bDimmed) {
  // The old value goes back to the caller, who can set it again afterwards.
  const bool bBefore = std::exchange(m_bDimmed, bDimmed);
  if (bBefore == bDimmed) return bBefore;
  DirtyScreen();
  if (IsWindow()) Desktop().m_pScreen->PaintLater();
  return bBefore;
}

const CPicture& CWnd::GetPicture() const {
  static const CPicture empty;
  return m_pPicture ? *m_pPicture : empty;
}

// ---- messages

void CWnd::PostStep(int nCode, intptr_t nValue, std::any data) {
  if (IsWindow())
    Desktop().m_aPosted.push_back({CDesktop::CPosted::kStep, m_nHandle, {nCode, nValue, std::move(data)}, {}});
}

void CWnd::PostClose() {
  // By handle, not address: the window may be gone before the message's turn comes.
  if (IsWindow()) Desktop().m_aPosted.push_back({CDesktop::CPosted::kClose, m_nHandle, {}, {}});
}

void CWnd::PostCommand(int nCommand) {
  if (IsWindow()) Desktop().m_aPosted.push_back({CDesktop::CPosted::kCommand, m_nHandle, {nCommand}, {}});
}

bool CWnd::SendCommand(int nCommand) {
  if (!IsWindow()) return false;
  if (RouteCommand(nCommand)) return true;
  // Left for the application. An empty std::function would throw when called, hence the test.
  return HasDesktop() && Desktop().onCommand && Desktop().onCommand(nCommand);
}

CCommandState CWnd::AskCommand(int nCommand) {
  CCommandState state;
  state.nCommand = nCommand;
  if (RouteUpdate(state)) return state;
  // Nobody on the route knew it. Without an answer from the application either, the command is
  // disabled.
  state.bEnabled = Desktop().onUpdateCommand && Desktop().onUpdateCommand(state);
  return state;
}

void CWnd::Notify(ENotice notice) {
  if (m_pParent) m_pParent->OnNotice(m_nId, notice);
}

void CWnd::OnAlt(bool bDown) {
  // Climbs from parent to parent until an override ends it.
  if (m_pParent) m_pParent->OnAlt(bDown);
}

void CWnd::SetTimer(int nId, int nMs) {
  if (!IsWindow()) return;
  // Setting an id again restarts it instead of adding a second timer.
  KillTimer(nId);
  Desktop().m_aTimers.push_back({m_nHandle, nId, std::max(1, nMs), Desktop().Now() + std::max(1, nMs)});
}

void CWnd::KillTimer(int nId) {
  if (!IsWindow()) return;
  std::erase_if(Desktop().m_aTimers, [&](const auto& timer) { return timer.nWnd == m_nHandle && timer.nId == nId; });
}

void CWnd::SetCapture() {
  if (IsWindow()) Desktop().m_pInput->SetCapture(this);
}

void CWnd::ReleaseCapture() {
  // Another window's capture is left alone.
  if (HasCapture()) Desktop().m_pInput->SetCapture(nullptr);
}

bool CWnd::HasCapture() const { return IsWindow() && Desktop().GetCapture() == this; }
