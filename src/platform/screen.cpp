/*
 * Keeps the top windows in order, bottom first, finds the window under a point and builds the
 * screen picture. Drawing has two stages: PaintTree lets windows with invalid parts draw into
 * pictures of their own and marks those places dirty, then Compose copies the dirty parts from the
 * window pictures into the screen picture and hands it to the driver. Changes of order or screen
 * size only mark places dirty, so they show with the next Compose.
 */
#include "platform/screen.h"

#include <algorithm>
#include <span>
#include <utility>

#include "platform/canvas.h"
#include "platform/driver.h"
#include "platform/look.h"
#include "platform/picture.h"
#include "platform/window.h"
#include "platform/window_frame.h"

namespace {
// White becomes (200, 200, 200), and every colour keeps its hue.
void Darken(CPicture& picture, const CRect& part) {
  // 255 * 201 >> 8 is 200. Red and blue share one multiplication because the empty byte between
  // them takes up the product of blue; green would run into them and goes separately.
  constexpr uint32_t kShare = 201;  // of 256
  const CRect rect = part.Intersected(picture.GetRect());
  for (int y = rect.top; y < rect.bottom; ++y)
    for (uint32_t& pixel : std::span(picture.GetRow(y) + rect.left, rect.Width())) {
      const uint32_t redAndBlue = (pixel & 0xFF00FF) * kShare >> 8, green = (pixel & 0x00FF00) * kShare >> 8;
      pixel = (redAndBlue & 0xFF00FF) | (green & 0x00FF00);
    }
}
}  // namespace

CScreen::CScreen(CDriver& driver) : m_driver(driver), m_size(driver.GetScreenSize()) {}
CScreen::~CScreen() = default;

// ---- order

void CScreen::Add(CWnd& wnd) { m_aTops.push_back(&wnd); }

// Marks nothing dirty: the place the window leaves is composed again only once Dirty is called for
// it.
void CScreen::Remove(CWnd& wnd) { std::erase(m_aTops, &wnd); }

void CScreen::BringToTop(CWnd& wnd) {
  const CWnd* pRoot = &wnd;
  while (const CWnd* pOwner = pRoot->GetOwner()) pRoot = pOwner;
  // Strangers, the family, the window, all that it owns; minimised ones stay in reach above them all.
  auto layer = [&](const CWnd* p) {
    if (p->m_bMinimised) return 4;
    if (p->IsOwnedBy(wnd)) return 3;
    if (p == &wnd) return 2;
    if (wnd.m_style.bNeverActive) return 0;  // menus and tips come up alone
    return p == pRoot || p->IsOwnedBy(*pRoot) ? 1 : 0;
  };
  const std::vector<CWnd*> before = m_aTops;
  // Stable, so windows of one layer keep their order. With main window M, its dialogs D and E and
  // a stranger S, the order M D E S becomes S M E D when D is brought up.
  std::stable_sort(m_aTops.begin(), m_aTops.end(), [&](const CWnd* a, const CWnd* b) { return layer(a) < layer(b); });
  if (m_aTops == before) return;
  // Strangers need no repainting, as they have only sunk below the others.
  for (const CWnd* p : m_aTops)
    if (layer(p) > 0 && p->IsVisible()) Dirty(p->GetWindowRect());
}

void CScreen::SendToBottom(CWnd& wnd) {
  const CWnd* pOwner = wnd.GetOwner();
  auto isGroup = [&](const CWnd* p) { return p == &wnd || p->IsOwnedBy(wnd); };
  const auto group = std::stable_partition(m_aTops.begin(), m_aTops.end(), isGroup);
  if (pOwner) {  // owned windows stay above their owner
    const auto owner = std::find(m_aTops.begin(), m_aTops.end(), pOwner);
    // The group is at the bottom now; this lifts it to just above the owner. O X W with W owned by
    // O is W O X after the partition and O W X after this. The owner must be in m_aTops itself.
    std::rotate(m_aTops.begin(), group, owner + 1);
  }
  Dirty(wnd.GetWindowRect());
}

CWnd* CScreen::WindowFromPoint(CPoint at) const {
  for (auto it = m_aTops.rbegin(); it != m_aTops.rend(); ++it) {
    CWnd* pWnd = *it;
    if (!pWnd->m_bVisible || !pWnd->TakesMouse() || !pWnd->GetWindowRect().Contains(at)) continue;
    // Goes down one level per round until no child takes the point. A disabled child is passed
    // over, so the point falls to what lies beneath it, in the end the parent. A point on the
    // frame stays with the window whose frame it is.
    for (CWnd* pInner = pWnd; pInner;) {
      pWnd = pInner;
      pInner = nullptr;
      const CPoint inner = pWnd->ScreenToClient(at);
      if (pWnd->m_bMinimised || !pWnd->SharesMouse() || !pWnd->GetClientRect().Contains(inner)) break;
      for (auto child = pWnd->m_aChildren.rbegin(); child != pWnd->m_aChildren.rend() && !pInner; ++child)
        if ((*child)->m_bVisible && (*child)->m_bEnabled && (*child)->TakesMouse() && (*child)->m_rect.Contains(inner))
          pInner = *child;
    }
    return pWnd;
  }
  return nullptr;
}

// ---- painting

void CScreen::Dirty(const CRect& rect) {
  const CSize size = m_driver.GetScreenSize();
  m_dirty.Add(rect.Intersected({0, 0, size.cx, size.cy}));
}

bool CScreen::Paint() {
  if (m_bPaintDue) {
    m_bPaintDue = false;
    // Handlers may change m_aTops while painting, so the loop walks a copy and looks each pointer
    // up in the real list before using it. m_bPaintDue is cleared first, so that a request made
    // meanwhile is kept for the next call.
    for (CWnd* pWnd : std::vector<CWnd*>(m_aTops))
      if (std::find(m_aTops.begin(), m_aTops.end(), pWnd) != m_aTops.end() && pWnd->m_bVisible) PaintTree(*pWnd);
  }
  return Compose();
}

void CScreen::PaintNow(CWnd& wnd) {
  if (wnd.IsVisible()) PaintTree(wnd);
  Compose();
}

void CScreen::PaintTree(CWnd& wnd) {
  if (!wnd.m_bRedraw) return;
  const uint64_t nHandle = wnd.GetHandle();
  // Parents come before their children, because a see-through child copies its parent's picture.
  PaintWindow(wnd);
  if (wnd.GetHandle() != nHandle || wnd.m_bMinimised) return;  // a handler may have destroyed it
  // By index and with the size read each time, since a handler may add or remove children during
  // the loop.
  for (size_t i = 0; i < wnd.m_aChildren.size(); ++i)
    if (wnd.m_aChildren[i]->m_bVisible) PaintTree(*wnd.m_aChildren[i]);
}

void CScreen::PaintWindow(CWnd& wnd) {
  const CSize size = wnd.m_rect.Size();
  if (size.cx <= 0 || size.cy <= 0) return;
  if (!wnd.m_pPicture || wnd.m_pPicture->GetSize() != size) {
    wnd.m_pPicture = std::make_shared<CPicture>(size);
    wnd.m_invalid.Add(wnd.GetClientRect());
    wnd.m_bFrameInvalid = true;
  }
  if (!wnd.m_bFrameInvalid && wnd.m_invalid.IsEmpty()) return;

  const std::shared_ptr<CPicture> pPicture = wnd.m_pPicture;  // outlives a handler that sizes the window
  const CRect visible = wnd.GetVisibleRect();
  const CPoint corner = wnd.GetWindowRect().TopLeft();
  const CRect client = CWndFrame::GetClientInOuter(wnd);

  if (std::exchange(wnd.m_bFrameInvalid, false)) {
    CCanvas canvas(*pPicture);
    CWndFrame::Paint(wnd, canvas);
    Dirty(visible);
  }
  if (wnd.m_bMinimised) return wnd.m_invalid.Clear();

  const uint64_t nHandle = wnd.GetHandle();
  // Take empties the region first, so what OnPaint invalidates stays for the next painting.
  for (const CRect& rect : wnd.m_invalid.Take()) {
    const CRect part = rect.Intersected({0, 0, client.Width(), client.Height()});
    if (part.IsEmpty()) continue;
    CCanvas canvas = CCanvas(*pPicture).GetPart(client);
    canvas.SetClip(part);
    if (wnd.m_style.bSeeThrough && wnd.m_pParent && wnd.m_pParent->m_pPicture) {
      // Where this client area lies in the parent's picture: a parent client corner at (4, 24), a
      // child at (10, 6) and no frame of its own give (14, 30).
      const CPoint below =
          CWndFrame::GetClientInOuter(*wnd.m_pParent).TopLeft() + wnd.m_rect.TopLeft() + client.TopLeft();
      canvas.Draw(*wnd.m_pParent->m_pPicture, CRect::At(below.x, below.y, client.Width(), client.Height()), {});
    }
    wnd.OnPaint(canvas);
    if (wnd.GetHandle() != nHandle) return;
    // These children hold a copy of what was just painted over, so the same part of them is due
    // again. PaintTree reaches them after this window.
    for (CWnd* pChild : wnd.m_aChildren)
      if (pChild->m_style.bSeeThrough) pChild->Invalidate(part.Moved(-pChild->m_rect.left, -pChild->m_rect.top));
    Dirty(part.Moved(corner.x + client.left, corner.y + client.top).Intersected(visible));
  }
}

bool CScreen::Compose() {
  if (m_dirty.IsEmpty()) return false;
  const CSize size = m_driver.GetScreenSize();
  if (!m_pPicture || m_pPicture->GetSize() != size) {
    m_pPicture = std::make_unique<CPicture>(size);
    m_dirty.Add({0, 0, size.cx, size.cy});
  }
  const std::vector<CRect> rects = m_dirty.Take();
  for (const CRect& rect : rects) {
    // Nothing below a window that covers the whole part can be seen.
    size_t first = m_aTops.size();
    // Ends with first one above the topmost window that covers the part, or at 0 when none does
    // and the desktop shows. If window 2 covers it, first is 3 and drawing starts at 2.
    while (first > 0 && !(m_aTops[first - 1]->m_bVisible && m_aTops[first - 1]->m_rect.Intersected(rect) == rect))
      --first;
    if (first == 0) {
      CCanvas canvas(*m_pPicture);
      canvas.SetClip(rect);
      DrawDesktop(canvas, {0, 0, size.cx, size.cy});
    }
    for (size_t i = first ? first - 1 : 0; i < m_aTops.size(); ++i)
      if (m_aTops[i]->m_bVisible) ComposeTree(*m_aTops[i], {}, rect);
  }
  m_driver.Show(*m_pPicture, rects);
  return true;
}

// The origin is the screen place of the parent's client corner, and {} for a top window. The clip
// shrinks to the client area at each level, so children never draw over a frame.
void CScreen::ComposeTree(const CWnd& wnd, CPoint origin, const CRect& clip) {
  const CRect outer = wnd.m_rect.Moved(origin.x, origin.y);
  const CRect part = outer.Intersected(clip);
  if (part.IsEmpty() || !wnd.m_pPicture) return;
  CCanvas(*m_pPicture).Draw(*wnd.m_pPicture, part.Moved(-outer.left, -outer.top), part.TopLeft());
  if (wnd.m_bMinimised || (wnd.m_aChildren.empty() && !wnd.m_bDimmed)) return;
  const CRect client = CWndFrame::GetClientInOuter(wnd).Moved(outer.left, outer.top);
  const CRect inner = part.Intersected(client);
  if (inner.IsEmpty()) return;
  for (const CWnd* pChild : wnd.m_aChildren)
    if (pChild->m_bVisible) ComposeTree(*pChild, client.TopLeft(), inner);
  // After the children, so that they darken too, while the frame keeps its colours. The part was
  // copied afresh from the window's picture above, so repeated composing does not make it darker.
  if (wnd.m_bDimmed) Darken(*m_pPicture, inner);
}

// Seen from the middle of the screen everything stays where it was: the game keeps the middle, what the player has
// put beside it stays there.
void CScreen::FitDriver() {
  const CSize size = m_driver.GetScreenSize(), before = std::exchange(m_size, size);
  // Growing from 1040 x 750 to 1280 x 800 moves the windows by (120, 25).
  const CPoint by{(size.cx - before.cx) / 2, (size.cy - before.cy) / 2};
  const CRect area{0, 0, size.cx, size.cy};
  for (CWnd* pWnd : std::vector<CWnd*>(m_aTops)) {
    // A minimised window is moved by its restored place; its m_rect is then set anew for the new
    // screen.
    CRect rect = (pWnd->m_bMinimised ? pWnd->m_rcRestored : pWnd->m_rect).Moved(by.x, by.y);
    KeepRectInside(area, rect);
    pWnd->MoveWindow(rect);
    if (pWnd->m_bMinimised) pWnd->m_rect = CWndFrame::FindMinimisedPlace(*pWnd);
  }
  Dirty(area);
}

const CPicture& CScreen::GetPicture() {
  // Composes the whole screen when there is no picture yet. Later calls return what was composed
  // last, without what is still waiting to be painted.
  if (!m_pPicture) {
    const CSize size = m_driver.GetScreenSize();
    Dirty({0, 0, size.cx, size.cy});
    Compose();
  }
  return *m_pPicture;
}
