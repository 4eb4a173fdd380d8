/*
 * Works out where a window's border, caption, boxes and scroll bars lie, paints them, and follows
 * a mouse press on them until release. Places are reckoned in outer coordinates, with (0, 0) at
 * the window's top left corner, and painting and hit testing share them, so what is drawn is also
 * what the mouse meets. Press() remembers window, part and starting rectangle; Move(), Repeat()
 * and Release() go on from these.
 */
#include "platform/window_frame.h"

#include <algorithm>

#include "platform/canvas.h"
#include "platform/desktop.h"
#include "platform/look.h"

namespace {
constexpr int kSizeCorner = 14;
constexpr CSize kLeastFrame{160, 80};
constexpr int kFirstRepeat = 300;
constexpr int kNextRepeat = 50;
constexpr int kMinimisedWidth = 200;

int CaptionHeight(const CWndStyle& style) {
  switch (style.frame) {
    case CWndStyle::kDialog:
    case CWndStyle::kSizable:
      return kCaptionHeight;
    case CWndStyle::kTool:
      return kSmallCaptionHeight;
    default:
      return 0;
  }
}

int FrameWidth(const CWndStyle& style) {
  switch (style.frame) {
    case CWndStyle::kNone:
      return 0;
    case CWndStyle::kThin:
      return 1;
    case CWndStyle::kSunken:
      return kEdge;
    default:
      return kDialogFrame;
  }
}

CRect CaptionRect(const CWnd& wnd) {
  const int frame = FrameWidth(wnd.GetStyle());
  return {frame, frame, wnd.GetRectInParent().Width() - frame, frame + CaptionHeight(wnd.GetStyle())};
}

// A square three pixels smaller than the caption is high. A caption {4, 4, 196, 22} is 18 high and
// gives {179, 6, 194, 21}, which is 15 by 15.
CRect CloseBox(const CRect& caption) {
  return {caption.right - caption.Height() + 1, caption.top + 2, caption.right - 2, caption.bottom - 1};
}

CRect MinimiseBox(const CRect& caption) {
  const CRect close = CloseBox(caption);
  return close.Moved(-close.Width() - 2, 0);
}

// A bar that is wanted but has nothing to scroll is left out, and its strip goes to the client
// area.
bool HasBar(const CWnd& wnd, EBar bar) {
  const bool bWanted = bar == EBar::kVertical ? wnd.GetStyle().bVScroll : wnd.GetStyle().bHScroll;
  return bWanted && wnd.GetScroll(bar).GetLast() > 0;
}
}  // namespace

// ---- places

CRect CWndFrame::GetWidths(const CWndStyle& style) {
  const int frame = FrameWidth(style);
  return {frame, frame + CaptionHeight(style), frame, frame};
}

CRect CWndFrame::GetWidths(const CWnd& wnd) {
  CRect widths = GetWidths(wnd.GetStyle());
  if (wnd.IsMinimised()) return widths;
  const CRect own = wnd.GetBorderWidths();
  widths.left += own.left;
  widths.top += own.top;
  widths.right += own.right + (HasBar(wnd, EBar::kVertical) ? kScrollBarWidth : 0);
  widths.bottom += own.bottom + (HasBar(wnd, EBar::kHorizontal) ? kScrollBarWidth : 0);
  return widths;
}

CRect CWndFrame::GetClientInOuter(const CWnd& wnd) {
  const CRect widths = GetWidths(wnd);
  const CSize size = wnd.GetRectInParent().Size();
  // Keeps the rectangle from turning inside out when the window is smaller than its frame: with 8
  // on both sides and an outer width of 10, right becomes 8 and not 2.
  return {widths.left, widths.top, std::max(widths.left, size.cx - widths.right),
          std::max(widths.top, size.cy - widths.bottom)};
}

CRect CWndFrame::GetBarRect(const CWnd& wnd, EBar bar) {
  if (!HasBar(wnd, bar)) return {};
  const CRect client = GetClientInOuter(wnd);
  if (bar == EBar::kVertical) return {client.right, client.top, client.right + kScrollBarWidth, client.bottom};
  return {client.left, client.bottom, client.right, client.bottom + kScrollBarWidth};
}

// The close box is reported even while closing is disabled, so whoever acts on kClose has to ask
// CanClose(), as Release() does.
EFramePart CWndFrame::HitTest(const CWnd& wnd, CPoint at) {
  if (GetClientInOuter(wnd).Contains(at)) return EFramePart::kClient;
  if (GetBarRect(wnd, EBar::kVertical).Contains(at)) return EFramePart::kVScroll;
  if (GetBarRect(wnd, EBar::kHorizontal).Contains(at)) return EFramePart::kHScroll;
  const CRect caption = CaptionRect(wnd);
  if (caption.Contains(at)) {
    if (CloseBox(caption).Contains(at)) return EFramePart::kClose;
    if (wnd.GetStyle().bMinimiseBox && MinimiseBox(caption).Contains(at)) return EFramePart::kMinimise;
    return EFramePart::kCaption;
  }
  return wnd.GetStyle().frame == CWndStyle::kSizable ? EFramePart::kSize : EFramePart::kBorder;
}

// Minimised windows stand in rows above the lower edge of the screen.
CRect CWndFrame::FindMinimisedPlace(const CWnd& wnd) {
  const CRect area = Desktop().GetWorkArea();
  const int height = kCaptionHeight + 2 * kDialogFrame;
  for (int bottom = area.bottom;; bottom -= height)
    for (int left = area.left; left + kMinimisedWidth <= area.right; left += kMinimisedWidth) {
      const CRect place{left, bottom - height, left + kMinimisedWidth, bottom};
      const auto& tops = Desktop().GetTopWindows();
      const bool bTaken = std::any_of(tops.begin(), tops.end(), [&](const CWnd* p) {
        return p != &wnd && p->IsMinimised() && !p->GetWindowRect().Intersected(place).IsEmpty();
      });
      // A row that sticks out above the work area ends the search: its first place is returned
      // even if taken, so a full screen can't keep the loop going.
      if (!bTaken || bottom - height < area.top) return place;
    }
}

// ---- look

void CWndFrame::Paint(CWnd& wnd, CCanvas& canvas) {
  const CWndStyle& style = wnd.GetStyle();
  const CRect outer{0, 0, wnd.GetRectInParent().Width(), wnd.GetRectInParent().Height()};
  if (style.frame != CWndStyle::kNone) DrawFrame(canvas, outer, style.frame);
  if (CaptionHeight(style)) {
    const CRect caption = CaptionRect(wnd);
    DrawCaption(canvas, caption, style.bMinimiseBox ? 2 : 1, style.strCaption, wnd.LooksActive(),
                style.frame == CWndStyle::kTool);
    DrawCaptionBox(canvas, CloseBox(caption), ECaptionBox::kClose, style.bCloseBox);
    if (style.bMinimiseBox)
      DrawCaptionBox(canvas, MinimiseBox(caption), wnd.IsMinimised() ? ECaptionBox::kRestore : ECaptionBox::kMinimise,
                     true);
  }
  if (wnd.IsMinimised()) return;
  wnd.OnPaintBorder(canvas, outer);
  const CRect vertical = GetBarRect(wnd, EBar::kVertical);
  const CRect horizontal = GetBarRect(wnd, EBar::kHorizontal);
  // Indices 0 and 1 must match the values of kVertical and kHorizontal, by which the other methods
  // pick from m_aScrolls.
  if (!vertical.IsEmpty()) wnd.m_aScrolls[0].Paint(canvas, vertical, EBar::kVertical, wnd.IsEnabled());
  if (!horizontal.IsEmpty()) wnd.m_aScrolls[1].Paint(canvas, horizontal, EBar::kHorizontal, wnd.IsEnabled());
  if (!vertical.IsEmpty() && !horizontal.IsEmpty())
    DrawScrollTrack(canvas, {vertical.left, horizontal.top, vertical.right, horizontal.bottom});
}

// ---- a press and what follows

bool CWndFrame::Press(CWnd& wnd, CPoint at) {
  const CPoint inOuter = at - wnd.GetWindowRect().TopLeft();
  const EFramePart part = HitTest(wnd, inOuter);
  if (part == EFramePart::kClient) return false;
  if (wnd.IsMinimised() && part == EFramePart::kCaption) {
    wnd.Restore();
    return true;
  }
  m_pWnd = &wnd;
  m_part = part;
  m_start = m_at = at;
  // MoveTo() and SizeTo() reckon from this rectangle and the mouse's whole way since the press, so
  // a stop at a limit leaves no lasting offset.
  m_rcStart = wnd.GetRectInParent();
  if (part == EFramePart::kSize) {
    const CSize size = m_rcStart.Size();
    // A corner moves two edges at once. In a window of 300 by 200, a press at (290, 3) gives 1 and
    // -1, the top right corner; (150, 2) gives 0 and -1, the top edge alone.
    m_nSizeX = inOuter.x < kSizeCorner ? -1 : inOuter.x >= size.cx - kSizeCorner ? 1 : 0;
    m_nSizeY = inOuter.y < kSizeCorner ? -1 : inOuter.y >= size.cy - kSizeCorner ? 1 : 0;
  }
  if (part == EFramePart::kBorder) wnd.OnBorderPress(inOuter);
  if (part == EFramePart::kVScroll || part == EFramePart::kHScroll) {
    const EBar bar = GetBar();
    const int nPos = wnd.m_aScrolls[static_cast<int>(bar)].Press(GetBarRect(wnd, bar), bar, inOuter);
    wnd.InvalidateFrame();
    wnd.SetTimer(kFrameTimer, kFirstRepeat);
    // Comes last because it runs the window's OnScroll(), which may do anything, even destroy the
    // window.
    wnd.ScrollTo(bar, nPos);
  }
  return true;
}

void CWndFrame::Move(CPoint at) {
  CWnd* pWnd = m_pWnd.Get();
  if (!pWnd) return;
  m_at = at;
  switch (m_part) {
    case EFramePart::kCaption:
      return MoveTo(at);
    case EFramePart::kSize:
      return SizeTo(at);
    case EFramePart::kBorder:
      return pWnd->OnBorderDrag(at - pWnd->GetWindowRect().TopLeft());
    case EFramePart::kVScroll:
    case EFramePart::kHScroll: {
      const EBar bar = GetBar();
      pWnd->ScrollTo(bar, pWnd->m_aScrolls[static_cast<int>(bar)].Drag(GetBarRect(*pWnd, bar), bar,
                                                                       at - pWnd->GetWindowRect().TopLeft()));
      return;
    }
    default:
      return;
  }
}

void CWndFrame::Repeat() {
  CWnd* pWnd = m_pWnd.Get();
  if (!pWnd || (m_part != EFramePart::kVScroll && m_part != EFramePart::kHScroll)) return;
  pWnd->SetTimer(kFrameTimer, kNextRepeat);
  const EBar bar = GetBar();
  pWnd->ScrollTo(bar, pWnd->m_aScrolls[static_cast<int>(bar)].Repeat(GetBarRect(*pWnd, bar), bar,
                                                                     m_at - pWnd->GetWindowRect().TopLeft()));
}

void CWndFrame::Release(CPoint at) {
  CWnd* pWnd = m_pWnd.Get();
  const EFramePart part = m_part;
  // Forgets the press before anything else happens, so IsHeld() is already false while the calls
  // below run.
  m_pWnd = {};
  m_part = EFramePart::kClient;
  if (!pWnd || !pWnd->IsWindow()) return;
  for (CScrollPart& scroll : pWnd->m_aScrolls) scroll.Release();
  pWnd->KillTimer(kFrameTimer);
  pWnd->InvalidateFrame();
  // A box acts on release, and only if the mouse is still on the part where it was pressed;
  // sliding off first takes the press back.
  if (HitTest(*pWnd, at - pWnd->GetWindowRect().TopLeft()) != part) return;
  if (part == EFramePart::kClose && pWnd->CanClose()) pWnd->PostClose();
  if (part == EFramePart::kMinimise) pWnd->IsMinimised() ? pWnd->Restore() : pWnd->Minimise();
}

void CWndFrame::MoveTo(CPoint at) {
  // A part of the caption stays in reach.
  const CRect area = Desktop().GetWorkArea();
  CPoint corner = m_rcStart.TopLeft() + at - m_start;
  // With a width of 300 and a work area that begins at 0, the left edge goes no further than
  // kLeastInView - 300, which leaves kLeastInView pixels in view.
  corner.x = std::clamp(corner.x, area.left + kLeastInView - m_rcStart.Width(), area.right - kLeastInView);
  // The inner max keeps the upper limit from falling below the lower one in a very low work area,
  // as std::clamp requires.
  corner.y = std::clamp(corner.y, area.top, std::max(area.top, area.bottom - kLeastInView));
  m_pWnd->SetPosition(corner);
}

// The edge across from the dragged one stays put and sets the limit: with left 100 and right 400,
// a drag by 200 would leave a width of 100, so left halts at 240, which makes 160.
void CWndFrame::SizeTo(CPoint at) {
  CRect rect = m_rcStart;
  const CPoint by = at - m_start;
  if (m_nSizeX < 0) rect.left = std::min(rect.left + by.x, rect.right - kLeastFrame.cx);
  if (m_nSizeX > 0) rect.right = std::max(rect.right + by.x, rect.left + kLeastFrame.cx);
  if (m_nSizeY < 0) rect.top = std::clamp(rect.top + by.y, 0, rect.bottom - kLeastFrame.cy);
  if (m_nSizeY > 0) rect.bottom = std::max(rect.bottom + by.y, rect.top + kLeastFrame.cy);
  m_pWnd->MoveWindow(rect);
}
