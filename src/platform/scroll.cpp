/*
 * Works out and draws a scroll bar from a rectangle passed in on each call, and turns mouse places
 * into positions. Press finds the part under the mouse and remembers it, and Drag and Repeat act
 * on that part until Release. They return the wanted position without writing scroll.nPos, so the
 * owner has to store it before the bar moves. The helpers at the top reduce both directions to
 * distances along the bar.
 */
#include "platform/scroll.h"

#include <algorithm>

#include "platform/look.h"

namespace {
constexpr int kLeastThumb = 10;

int From(const CRect& rect, EBar bar) { return bar == EBar::kVertical ? rect.top : rect.left; }
int Length(const CRect& rect, EBar bar) { return bar == EBar::kVertical ? rect.Height() : rect.Width(); }
int Along(CPoint at, EBar bar) { return bar == EBar::kVertical ? at.y : at.x; }

// Short bars have short arrows.
int ArrowLength(const CRect& rect, EBar bar) { return std::min(kScrollBarWidth, Length(rect, bar) / 2); }

CRect Part(const CRect& rect, EBar bar, int from, int to) {
  return bar == EBar::kVertical ? CRect{rect.left, rect.top + from, rect.right, rect.top + to}
                                : CRect{rect.left + from, rect.top, rect.left + to, rect.bottom};
}
}  // namespace

// With a track of 100, nCount 50, nPage 10 and nPos 20 the thumb is 100 * 10 / 50 = 20 long and
// starts (100 - 20) * 20 / 40 = 40 past the first arrow. The 64-bit products keep large counts
// from overflowing.
CRect CScrollPart::GetThumb(const CRect& rect, EBar bar) const {
  const int arrow = ArrowLength(rect, bar);
  const int track = Length(rect, bar) - 2 * arrow;
  // An empty rectangle means no thumb. Leaving here also keeps GetLast() from being a zero divisor
  // below.
  if (scroll.GetLast() == 0 || track <= kLeastThumb) return {};
  const int thumb = std::max<int>(kLeastThumb, static_cast<int64_t>(track) * scroll.nPage / scroll.nCount);
  const int at = arrow + static_cast<int>(static_cast<int64_t>(track - thumb) * scroll.nPos / scroll.GetLast());
  return Part(rect, bar, at, at + thumb);
}

void CScrollPart::Paint(CCanvas& canvas, const CRect& rect, EBar bar, bool bEnabled) const {
  const int arrow = ArrowLength(rect, bar);
  const int length = Length(rect, bar);
  const bool bVertical = bar == EBar::kVertical;
  const bool bLive = bEnabled && scroll.GetLast() > 0;
  DrawScrollTrack(canvas, rect);
  DrawArrowButton(canvas, Part(rect, bar, 0, arrow), bVertical ? EArrow::kUp : EArrow::kLeft, m_held == kLineUp, bLive);
  DrawArrowButton(canvas, Part(rect, bar, length - arrow, length), bVertical ? EArrow::kDown : EArrow::kRight,
                  m_held == kLineDown, bLive);
  if (const CRect thumb = GetThumb(rect, bar); !thumb.IsEmpty() && bEnabled)
    DrawScrollThumb(canvas, thumb, m_held == kThumb);
}

CScrollPart::EPart CScrollPart::HitTest(const CRect& rect, EBar bar, CPoint at) const {
  if (!rect.Contains(at) || scroll.GetLast() == 0) return kNothing;
  const int arrow = ArrowLength(rect, bar);
  const int place = Along(at, bar) - From(rect, bar);
  if (place < arrow) return kLineUp;
  if (place >= Length(rect, bar) - arrow) return kLineDown;
  const CRect thumb = GetThumb(rect, bar);
  // On a track too short for a thumb only the arrows work.
  if (thumb.IsEmpty()) return kNothing;
  if (thumb.Contains(at)) return kThumb;
  return Along(at, bar) < From(thumb, bar) ? kPageUp : kPageDown;
}

int CScrollPart::Step(EPart part) const {
  // A page keeps one line of the old view: nPage 10 and nLine 1 move by 9, and never by less than
  // a line.
  const int page = scroll.nJump ? scroll.nJump : std::max(scroll.nLine, scroll.nPage - scroll.nLine);
  switch (part) {
    case kLineUp:
      return scroll.Clamp(scroll.nPos - scroll.nLine);
    case kLineDown:
      return scroll.Clamp(scroll.nPos + scroll.nLine);
    case kPageUp:
      return scroll.Clamp(scroll.nPos - page);
    case kPageDown:
      return scroll.Clamp(scroll.nPos + page);
    default:
      return scroll.nPos;
  }
}

int CScrollPart::Press(const CRect& rect, EBar bar, CPoint at) {
  m_held = HitTest(rect, bar, at);
  // Remembers how far into the thumb it was taken, so that it doesn't jump to the mouse when Drag
  // begins.
  if (m_held == kThumb) m_nGrip = Along(at, bar) - From(GetThumb(rect, bar), bar);
  return Step(m_held);
}

int CScrollPart::Drag(const CRect& rect, EBar bar, CPoint at) {
  if (m_held != kThumb) return scroll.nPos;
  const int arrow = ArrowLength(rect, bar);
  const int room = Length(rect, bar) - 2 * arrow - Length(GetThumb(rect, bar), bar);
  if (room <= 0) return scroll.nPos;
  const int64_t place = std::clamp(Along(at, bar) - m_nGrip - From(rect, bar) - arrow, 0, room);
  // The inverse of GetThumb, rounded to the nearest: with room 80 and last position 40, place 41
  // gives (1640 + 40) / 80 = 21.
  return static_cast<int>((place * scroll.GetLast() + room / 2) / room);
}

int CScrollPart::Repeat(const CRect& rect, EBar bar, CPoint at) {
  // Pauses while the mouse is off the held part. Paging therefore stops once the thumb has come
  // under the mouse, where HitTest says kThumb.
  return m_held != kThumb && HitTest(rect, bar, at) == m_held ? Step(m_held) : scroll.nPos;
}

int CWheel::Turn(int nDelta) {
  constexpr int kUnit = 60;  // half a notch
  m_nSum -= nDelta;
  if (m_nSum > -kUnit && m_nSum < kUnit) return 0;
  const int nDirection = m_nSum < 0 ? -1 : 1;
  // The remainder is kept for the next event: a delta of 150 gives one step up and leaves -30.
  m_nSum %= kUnit;
  return nDirection;
}
