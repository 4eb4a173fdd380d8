/*
 * Draws pictures, areas and text into a picture's rows of 32-bit pixels. Callers give coordinates
 * relative to the canvas's origin; OnPicture cuts them to the clip and moves them onto the
 * picture, and the row and pixel helpers pass only what is left to small operations. The loops
 * therefore need no bounds tests of their own as long as m_clip stays inside the picture, which
 * the constructor, GetPart and SetClip see to. Text of every kind goes through DrawLine, which
 * mixes the coverage of each glyph into the ground.
 */
#include "platform/canvas.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstring>

#include "platform/picture.h"
#include "platform/text.h"

CTextSink OnTextDrawn;

CCanvas::CCanvas(CPicture& picture) : m_pPicture(&picture), m_clip(picture.GetRect()) {}

// The part shares the picture and only shifts its coordinates. With a clip from 0 to 100 and a
// rectangle from 10 to 60, the part's own clip runs from 0 to 50, and its x = 0 is the old x = 10.
CCanvas CCanvas::GetPart(const CRect& rect) const {
  CCanvas part = *this;
  part.m_origin = m_origin + rect.TopLeft();
  part.m_clip = m_clip.Intersected(rect).Moved(-rect.left, -rect.top);
  return part;
}

CRect CCanvas::SetClip(const CRect& rect) {
  const CRect before = m_clip;
  // Cut to the picture but not to the clip before, so on a part this can also reach beyond the
  // part's rectangle. Handing the returned rectangle back restores the old state exactly.
  m_clip = rect.Intersected(m_pPicture->GetRect().Moved(-m_origin.x, -m_origin.y));
  return before;
}

CRect CCanvas::OnPicture(const CRect& rect) const { return rect.Intersected(m_clip).Moved(m_origin.x, m_origin.y); }

// Hands each visible row of the piece to the operation: target, source, pixels.
template <class Operation>
void CCanvas::ForRows(const CPicture& picture, const CRect& from, CPoint to, Operation operation) {
  // What to add to a target position to find its source pixel. From 32 to 10 on a canvas whose
  // origin is 5 gives 17: target pixel 15 reads source pixel 32. The same shift, reversed, cuts
  // the target to what the source really has.
  const CPoint shift = from.TopLeft() - to - m_origin;
  const CRect rect = OnPicture(CRect::At(to.x, to.y, from.Width(), from.Height()))
                         .Intersected(picture.GetRect().Moved(-shift.x, -shift.y));
  for (int y = rect.top; y < rect.bottom; ++y)
    operation(m_pPicture->GetRow(y) + rect.left, picture.GetRow(y + shift.y) + rect.left + shift.x, rect.Width());
}

template <class Operation>
void CCanvas::ForPixels(const CRect& rect, Operation operation) {
  const CRect area = OnPicture(rect);
  for (int y = area.top; y < area.bottom; ++y) {
    uint32_t* pRow = m_pPicture->GetRow(y);
    for (int x = area.left; x < area.right; ++x) operation(pRow[x]);
  }
}

namespace {

// The four sides of a frame; no pixel twice.
template <class Operation>
void ForSides(const CRect& rect, int nWidth, Operation operation) {
  // A frame without an inside is handed over whole, since its sides would overlap. Otherwise the
  // left and right sides leave out the corners: 10 by 6 with width 1 gives 10 + 10 + 4 + 4 pixels.
  // FocusRect relies on this, as a pixel inverted twice would be unchanged.
  if (rect.Width() <= 2 * nWidth || rect.Height() <= 2 * nWidth) {
    operation(rect);
    return;
  }
  operation(CRect{rect.left, rect.top, rect.right, rect.top + nWidth});
  operation(CRect{rect.left, rect.bottom - nWidth, rect.right, rect.bottom});
  operation(CRect{rect.left, rect.top + nWidth, rect.left + nWidth, rect.bottom - nWidth});
  operation(CRect{rect.right - nWidth, rect.top + nWidth, rect.right, rect.bottom - nWidth});
}

}  // namespace

// ---- pictures

void CCanvas::Draw(const CPicture& picture, CPoint to) { Draw(picture, picture.GetRect(), to); }

void CCanvas::Draw(const CPicture& picture, const CRect& from, CPoint to) {
  // Copying rows from the top would read rows already overwritten, and memcpy forbids overlap. The
  // second Draw has a different source, so it doesn't come back here.
  if (&picture == m_pPicture) {
    CPicture piece(from.Size());  // it may be moved onto a part of itself
    CCanvas(piece).Draw(picture, from, {});
    Draw(piece, to);
    return;
  }
  ForRows(picture, from, to,
          [](uint32_t* pTo, const uint32_t* pFrom, int n) { std::memcpy(pTo, pFrom, n * sizeof *pTo); });
}

void CCanvas::DrawKeyed(const CPicture& picture, const CRect& from, CPoint to, CColor key) {
  ForRows(picture, from, to, [key](uint32_t* pTo, const uint32_t* pFrom, int n) {
    // The whole 32-bit value is compared, so a pixel that differs from the key in a single bit is
    // drawn.
    for (int i = 0; i < n; ++i) pTo[i] = pFrom[i] == key.rgb ? pTo[i] : pFrom[i];
  });
}

void CCanvas::DrawMasked(const CPicture& picture, const CRect& image, CPoint mask, CPoint to) {
  const CRect cutOut = CRect::At(mask.x, mask.y, image.Width(), image.Height());
  // White in the mask keeps the ground and black clears it, and this has to come before the image
  // is added with OR. The image must be black outside the shape, or it would alter the ground
  // there.
  ForRows(picture, cutOut, to, [](uint32_t* pTo, const uint32_t* pFrom, int n) {
    for (int i = 0; i < n; ++i) pTo[i] &= pFrom[i];
  });
  ForRows(picture, image, to, [](uint32_t* pTo, const uint32_t* pFrom, int n) {
    for (int i = 0; i < n; ++i) pTo[i] |= pFrom[i];
  });
}

// ---- areas

void CCanvas::Fill(const CRect& rect, CColor color) {
  const CRect area = OnPicture(rect);
  for (int y = area.top; y < area.bottom; ++y) std::fill_n(m_pPicture->GetRow(y) + area.left, area.Width(), color.rgb);
}

void CCanvas::Invert(const CRect& rect) {
  ForPixels(rect, [](uint32_t& pixel) { pixel ^= kWhite.rgb; });
}

void CCanvas::Brighten(const CRect& rect) {
  // Adds a quarter of what each channel lacks to 255: 55 lacks 200 and becomes 105. Clearing the
  // two low bits first keeps the shift from carrying them into the next channel, and the sum can't
  // overflow.
  ForPixels(rect, [](uint32_t& pixel) { pixel += (~pixel & 0xFCFCFC) >> 2; });
}

void CCanvas::FocusRect(const CRect& rect) {
  const auto invertEverySecond = [&](const CRect& side) {
    // Starts each row so that x + y is even, which keeps the dots in step from one side to the
    // next.
    for (int y = side.top; y < side.bottom; ++y)
      for (int x = side.left + ((side.left + y) & 1); x < side.right; x += 2) Invert(CRect::At(x, y, 1, 1));
  };
  ForSides(rect, 1, invertEverySecond);
}

void CCanvas::Frame(const CRect& rect, CColor color, int nWidth) {
  ForSides(rect, nWidth, [&](const CRect& side) { Fill(side, color); });
}

void CCanvas::Gauge(const CRect& rect, int nTotal, int nValue, CColor value, CColor rest) {
  Fill(rect, value);
  // Without a total the whole bar keeps the value's colour.
  if (nTotal <= 0) return;
  const int nShown = std::clamp(nValue, 0, nTotal);
  // A width of 120 with 20 of 50 leaves 48 pixels in the value's colour. The product is taken in
  // 64 bits because large amounts would overflow an int.
  Fill({rect.left + static_cast<int>(int64_t{rect.Width()} * nShown / nTotal), rect.top, rect.right, rect.bottom},
       rest);
}

// ---- text

namespace {

// Light characters on a dark ground look thinner than dark ones on a light ground: their edges are strengthened.
std::array<uint8_t, 256> MakeStrength(double dExponent) {
  std::array<uint8_t, 256> strength{};
  // An exponent below 1 raises the middle and leaves 0 and 255 alone: 128 becomes 137 with 0.9 and
  // 157 with 0.7.
  for (int i = 0; i < 256; ++i) strength[i] = static_cast<uint8_t>(std::pow(i / 255.0, dExponent) * 255 + 0.5);
  return strength;
}

const std::array<uint8_t, 256>& StrengthFor(CColor color) {
  static const std::array<uint8_t, 256> dark = MakeStrength(0.9);
  static const std::array<uint8_t, 256> light = MakeStrength(0.7);
  // A weighted brightness of at most 2550, split at about half: pure green gives 1530 and counts
  // as light, pure red gives 765 and counts as dark.
  return color.Red() * 3 + color.Green() * 6 + color.Blue() > 1280 ? light : dark;
}

// nStrength 0 to 255. Red and blue are mixed in one go.
uint32_t Mix(uint32_t ground, uint32_t color, uint32_t nStrength) {
  // Stretches 255 to 256, so that full strength replaces the ground completely; 0 stays 0. The
  // weights add up to 256, so red and blue each stay within their 16 bits.
  const uint32_t n = nStrength + (nStrength >> 7);
  const uint32_t redBlue = ((ground & 0xFF00FF) * (256 - n) + (color & 0xFF00FF) * n) >> 8 & 0xFF00FF;
  const uint32_t green = ((ground & 0x00FF00) * (256 - n) + (color & 0x00FF00) * n) >> 8 & 0x00FF00;
  return redBlue | green;
}

int AlignedLeft(const CRect& rect, int nWidth, EAlign align) {
  if (align == kLeft) return rect.left;
  // A line wider than the rectangle starts left of it here, so the clip cuts off its beginning, on
  // both sides when centred.
  return align == kRight ? rect.right - nWidth : rect.left + (rect.Width() - nWidth) / 2;
}

// How far the last character reaches beyond its cell: the m of "km" does, and the edge would cut it off.
int Overhang(std::string_view line, const CFont& font) {
  if (line.empty() || static_cast<unsigned char>(line.back()) >= 0x80) return 0;
  return std::max(0, font.GetGlyph(line.back()).rect.right - font.GetColumnWidth());
}

}  // namespace

void CCanvas::DrawLine(const CRect& clip, CPoint at, std::string_view line, const CFont& font, CColor color) {
  const CRect visible = OnPicture(clip);
  if (visible.IsEmpty()) return;
  // An empty std::function throws when called, hence the test. The place is reported in picture
  // coordinates, uncut.
  if (OnTextDrawn) {
    const CRect place = CRect::At(at.x, at.y, font.GetWidth(line), font.GetHeight()).Moved(m_origin.x, m_origin.y);
    OnTextDrawn(*m_pPicture, place, place.Intersected(visible), line);
  }
  const std::array<uint8_t, 256>& strength = StrengthFor(color);
  CPoint cell = at + m_origin;
  // NextChar moves i on. The extra font height lets a glyph that reaches left of its cell still
  // show at the right edge.
  for (size_t i = 0; i < line.size() && cell.x < visible.right + font.GetHeight();) {
    const CGlyph& glyph = font.GetGlyph(NextChar(line, i));
    const CRect whole = glyph.rect.Moved(cell.x, cell.y);
    const CRect shown = whole.Intersected(visible);
    for (int y = shown.top; y < shown.bottom; ++y) {
      // Offset by whole.left, so that the picture's x indexes the glyph's row directly.
      const uint8_t* pCoverage = glyph.aCoverage.data() + (y - whole.top) * whole.Width() - whole.left;
      uint32_t* pRow = m_pPicture->GetRow(y);
      for (int x = shown.left; x < shown.right; ++x)
        if (pCoverage[x]) pRow[x] = Mix(pRow[x], color.rgb, strength[pCoverage[x]]);
    }
    cell.x += glyph.nColumns * font.GetColumnWidth();
  }
}

void CCanvas::Text(const CRect& rect, std::string_view line, const CFont& font, CColor color, EAlign align) {
  const int nTop = rect.top + (rect.Height() - font.GetHeight()) / 2;
  int nLeft = AlignedLeft(rect, font.GetWidth(line), align);
  // Moves the line left by the overhang, but not beyond the rectangle's left edge.
  if (align == kRight && nLeft > rect.left) nLeft = std::max(rect.left, nLeft - Overhang(line, font));
  DrawLine(rect, {nLeft, nTop}, line, font, color);
}

void CCanvas::TextAt(CPoint at, std::string_view line, const CFont& font, CColor color) {
  DrawLine(m_clip, at, line, font, color);
}

void CCanvas::TextWithKey(const CRect& rect, std::string_view line, const CFont& font, CColor color, EAlign align) {
  std::string shown;
  int nKeyColumn = -1;
  for (size_t i = 0; i < line.size(); ++i) {
    // "&&" shows one "&", and an "&" at the very end is shown as it is. The column is measured
    // before the key is added: "(&Y)" gives 1. With several keys the last one is underlined.
    if (line[i] == '&' && i + 1 < line.size()) {
      ++i;
      if (line[i] != '&') nKeyColumn = TextColumns(shown);
    }
    shown += line[i];
  }
  Text(rect, shown, font, color, align);
  if (nKeyColumn < 0) return;
  const int nLeft = AlignedLeft(rect, font.GetWidth(shown), align) + nKeyColumn * font.GetColumnWidth();
  const int nBottom = rect.top + (rect.Height() + font.GetHeight()) / 2;
  Fill(CRect::At(nLeft, nBottom - 1, font.GetColumnWidth(), 1).Intersected(rect), color);
}

void CCanvas::TextLines(const CRect& rect, std::string_view text, const CFont& font, CColor color, EAlign align,
                        int nLineStep) {
  int nTop = rect.top;
  for (const std::string& line : SplitLines(text)) {
    DrawLine(rect, {AlignedLeft(rect, font.GetWidth(line), align), nTop}, line, font, color);
    nTop += nLineStep ? nLineStep : font.GetHeight();
  }
}

void CCanvas::TextWrapped(const CRect& rect, std::string_view text, const CFont& font, CColor color, EAlign align) {
  std::string wrapped(text);
  // WrapText changes its argument, hence the copy. A width of 100 with columns of 7 pixels allows
  // 14 columns.
  WrapText(wrapped, rect.Width() / font.GetColumnWidth());
  TextLines(rect, wrapped, font, color, align);
}
