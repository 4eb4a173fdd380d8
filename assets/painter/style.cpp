/*
 * Paints the shared parts of the screens: chart backgrounds, frames, headings, list titles,
 * buttons, lamps and the compass rose. The larger parts are put together from smaller ones, as
 * Panel from ChartGround and Heading, and the buttons and tabs from Face. Each part paints from
 * back to front straight onto the canvas, so the order of the calls decides what stays visible,
 * and several frames reach one or two pixels beyond the rectangle they are given. Text in most
 * parts goes through FittingSize, which shrinks it to its place.
 */
#include "painter/style.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <stdexcept>

#include "platform/text.h"

namespace {

// The largest size up to `size` at which the text fits the width.
double FittingSize(const CCanvas& canvas, std::string_view text, double width, double size, EFont font, bool bold) {
  while (size > 9 && canvas.TextWidth(text, size, font, bold) > width) size -= 0.5;
  // The size falls in steps of 0.5 and stops once it is 9 or less, so a very long text can still
  // be wider than its place. A size that starts at 9 or below comes back unchanged.
  return size;
}

// The rim lies one pixel outside the rectangle, so neighbours must leave room for it. Dark goes
// down first, then the light lower and right edges, then the ink over the middle; another order
// would cover the rim.
void Sunken(CCanvas& canvas, const CRect& rect) {
  const CRect edge = rect.Inflated(1);
  canvas.Fill(edge, CColor(0x020406));
  canvas.Fill({edge.left, edge.bottom - 1, edge.right, edge.bottom}, CColor(0x3C5E78));
  canvas.Fill({edge.right - 1, edge.top, edge.right, edge.bottom}, CColor(0x3C5E78));
  canvas.Fill(rect, kInk);
}

}  // namespace

void ChartGround(CCanvas& canvas, const CRect& rect, unsigned seed) {
  constexpr double kScale = 130, kDepths = 11;
  // One column and one row more than are painted, because the contour test looks at the neighbours
  // to the right and below. In a rectangle 200 wide the last pixel, 199, compares with column 200.
  const int width = rect.Width() + 1;
  std::vector<int> depth(static_cast<size_t>(width) * (rect.Height() + 1));
  for (int y = 0; y <= rect.Height(); ++y)
    for (int x = 0; x < width; ++x)
      depth[static_cast<size_t>(y) * width + x] =
          static_cast<int>(Noise(x / kScale, y / kScale, 3, seed + 11) * kDepths);
  canvas.Shade(rect, [&](int px, int py) {
    const int x = px - rect.left, y = py - rect.top;
    const size_t at = static_cast<size_t>(y) * width + x;
    const double t = static_cast<double>(y) / std::max(1, rect.Height());
    CColor color = Mix(CColor(0x17395A), CColor(0x0B2036), t) * (0.91 + 0.018 * depth[at]);
    // A contour line runs where the noise, cut to whole steps, changes between a pixel and its
    // right or lower neighbour.
    if (depth[at] != depth[at + 1] || depth[at] != depth[at + width]) color = Mix(color, CColor(0x6FA3C4), 0.16);
    // The grid counts from the canvas and not from the rectangle, so its lines run on from one
    // panel to the next, while the depths start anew in each.
    if (px % 96 == 48 || py % 96 == 48) color = Mix(color, CColor(0x86B4D0), 0.09);
    return color;
  });
}

void Panel(CCanvas& canvas, const CRect& rect) {
  // The seed comes from the size alone, 1500 for 200 by 100, so panels of equal size share their
  // contours wherever they stand.
  ChartGround(canvas, rect, rect.Width() * 7 + rect.Height());
  canvas.Frame(rect, kBrassDark * 0.7);
  canvas.Frame(rect.Inflated(-1), kBrass);
  // Lies on the upper line of the brass frame and therefore has to follow it.
  canvas.Fill({rect.left + 1, rect.top + 1, rect.right - 1, rect.top + 2}, kBrassLight);
  canvas.Frame(rect.Inflated(-2), kBrassDark * 0.6);
}

void Panel(CCanvas& canvas, const CRect& rect, std::string_view title) {
  Panel(canvas, rect);
  // Starts inside the three frame lines and is 19 pixels high, so the contents of a titled panel
  // begin at 22 below its top.
  Heading(canvas, {rect.left + 3, rect.top + 3, rect.right - 3, rect.top + 22}, title);
}

void Group(CCanvas& canvas, const CRect& rect, std::string_view title) {
  canvas.Fill(rect, CColor(0x061220, 0.45));
  canvas.Frame(rect, CColor(0x4D7390, 0.8));
  canvas.Frame(rect.Inflated(-1), CColor(0x040A12, 0.6));
  if (title.empty()) return;
  // Leaves about 8 pixels on either side of the title. The tab ends at the group's right edge at
  // the latest, but its text is not shrunk, so titles have to be short enough.
  const int width = static_cast<int>(canvas.TextWidth(title, 13, EFont::kGothic, true)) + 16;
  const CRect tab{rect.left, rect.top, std::min(rect.right, rect.left + width), rect.top + 17};
  canvas.FillDown(tab, CColor(0x2B5876), CColor(0x17344D));
  canvas.Fill({tab.left, tab.bottom - 1, tab.right, tab.bottom}, kBrass);
  canvas.Text(tab, title, kBrassLight, 13, EAlign::kCenter, EFont::kGothic, true);
}

void Heading(CCanvas& canvas, const CRect& rect, std::string_view text, EAlign align) {
  canvas.FillDown(rect, CColor(0x2F5F7F), CColor(0x132C43));
  canvas.Fill({rect.left, rect.top, rect.right, rect.top + 1}, CColor(0x6B9DBD, 0.8));
  canvas.Fill({rect.left, rect.bottom - 1, rect.right, rect.bottom}, kBrass);
  // The height limits the size as well as the width does: the 19 pixels that Panel gives allow 15,
  // a strip of 14 allows 11.
  const double size =
      FittingSize(canvas, text, rect.Width() - 8, std::min(15, rect.Height() - 3), EFont::kGothic, true);
  const CRect inside{rect.left + 6, rect.top, rect.right - 6, rect.bottom};
  canvas.Text(inside.Moved(1, 1), text, CColor(0, 0, 0, 0.6), size, align, EFont::kGothic, true);
  canvas.Text(inside, text, kBrassLight, size, align, EFont::kGothic, true);
}

// Takes the ground for the row from another place on the same canvas. That place must be painted
// already and still be free of text, or the text would be copied too.
void EmptyRow(CCanvas& canvas, CPoint place, const CRect& row) {
  canvas.Copy(canvas, CRect::At(place.x, place.y, row.Width(), row.Height()), row.TopLeft());
}

void Banner(CCanvas& canvas, const CRect& rect, std::string_view text) {
  canvas.FillDown(rect, CColor(0x24506E), CColor(0x0C2136));
  canvas.Frame(rect, kBrass);
  canvas.Frame(rect.Inflated(-2), kBrassDark);
  // Starts from 62 percent of the height, 24.8 for a banner of 40, and goes down from there until
  // the text leaves 12 pixels free at each end.
  const double size = FittingSize(canvas, text, rect.Width() - 24, rect.Height() * 0.62, EFont::kMincho, true);
  canvas.Text(rect.Moved(1, 2), text, CColor(0, 0, 0, 0.7), size, EAlign::kCenter, EFont::kMincho, true);
  canvas.Text(rect, text, kBrassLight, size, EAlign::kCenter, EFont::kMincho, true);
}

void Label(CCanvas& canvas, const CRect& rect, std::string_view text, EAlign align, double size) {
  // The size passed in is an upper limit.
  size = FittingSize(canvas, text, rect.Width(), size, EFont::kGothic, false);
  canvas.Text(rect.Moved(1, 1), text, CColor(0, 0, 0, 0.55), size, align);
  canvas.Text(rect, text, CColor(0xD9E6EE), size, align);
}

void Cell(CCanvas& canvas, const CRect& rect) { Sunken(canvas, rect); }

// Takes up two pixels around the rectangle: the brass line outside, the rim from Sunken within it.
void ListFrame(CCanvas& canvas, const CRect& rect) {
  canvas.Frame(rect.Inflated(2), kBrassDark);
  Sunken(canvas, rect);
}

void GaugeFrame(CCanvas& canvas, const CRect& rect) {
  canvas.Frame(rect.Inflated(2), kBrass);
  Sunken(canvas, rect);
}

void ListFrame(CCanvas& canvas, const CRect& rect, std::span<const CColumn> columns, int height) {
  ListFrame(canvas, rect);
  // The strip ends where the frame begins and is as wide as the frame. With rect.top at 100 and a
  // height of 20 it reaches from 78 to 98.
  ListTitles(canvas, {rect.left - 2, rect.top - 2 - height, rect.right + 2, rect.top - 2}, columns);
}

void ListTitles(CCanvas& canvas, const CRect& strip, std::span<const CColumn> columns) {
  constexpr double kLargest = 14, kSmallestForAll = 12;
  const int height = strip.Height(), width = strip.Width() - 4;
  const bool bTwoLines = height >= 28;  // the title of a narrow column then stands upright
  canvas.FillDown(strip, CColor(0x2B5876), CColor(0x17344D));
  canvas.Fill({strip.left, strip.top, strip.right, strip.top + 1}, CColor(0x6B9DBD, 0.7));

  // A title may spread to the next column, whose cells begin a little further right.
  const auto placeOf = [&](size_t i) {
    // Each title starts two pixels before its column and ends where the next one starts, so the
    // titles meet without a gap. Columns at 0 and 60 in a strip starting at 10 put the border at
    // 70. The last title takes the rest of the width, so the columns must come in order from left
    // to right.
    const int nLeft = std::max(0, columns[i].left - 2);
    const int nRight = i + 1 < columns.size() ? columns[i + 1].left - 2 : width;
    return CRect{strip.left + 2 + nLeft, strip.top, strip.left + 2 + nRight, strip.bottom};
  };
  const auto fitting = [&](size_t i, double size) {
    return FittingSize(canvas, columns[i].title, placeOf(i).Width() - 2, size, EFont::kGothic, false);
  };
  const auto isUpright = [&](size_t i) {
    // A title is split over two lines when the strip is high enough and the title too wide at size
    // 13. Such titles take no part in the common size.
    return bTwoLines && canvas.TextWidth(columns[i].title, 13) > placeOf(i).Width();
  };
  // All titles of a list have one size, unless a very long one would make them unreadable.
  double size = std::min<double>(kLargest, height - 3);
  // The narrowest title sets the common size, but pulls it no lower than 12. If one title fits at
  // 13 and another at 10.5, the list gets 12, and the long one alone is drawn at 10.5 further
  // down. A strip less than 15 high lowers the start below 12 by itself.
  for (size_t i = 0; i < columns.size(); ++i)
    if (!isUpright(i)) size = std::min(size, std::max(kSmallestForAll, fitting(i, size)));

  for (size_t i = 0; i < columns.size(); ++i) {
    const CRect title = placeOf(i);
    // The first column normally starts at the edge and needs no line before it.
    if (columns[i].left > 2)
      canvas.Fill({title.left - 1, strip.top + 2, title.left, strip.bottom - 2}, CColor(0x0A1B2E));
    if (isUpright(i)) {
      // The rest of the title is taken from the length of this piece, so CutText has to return an
      // unchanged beginning of the title.
      const std::string first = CutText(columns[i].title, 2);
      const int nMiddle = title.top + height / 2;
      canvas.Text({title.left, title.top, title.right, nMiddle}, first, kBrassLight, 13, EAlign::kCenter);
      canvas.Text({title.left, nMiddle, title.right, title.bottom}, columns[i].title.substr(first.size()), kBrassLight,
                  13, EAlign::kCenter);
    } else {
      canvas.Text(title, columns[i].title, kBrassLight, fitting(i, size), EAlign::kCenter);
    }
  }
}

void Cells(CCanvas& canvas, std::span<const CCellLayout> cells) {
  constexpr int kWidest = 160;
  for (const CCellLayout& cell : cells) {
    const CRect& place = cell.place;
    // The label ends 4 pixels before the cell and has 156 pixels of width: for a cell at 300 it
    // runs from 140 to 296. That space must be free to the left of the cell.
    if (!cell.label.empty())
      Label(canvas, {place.left - kWidest, place.top, place.left - 4, place.bottom}, cell.label, EAlign::kRight, 13);
    Cell(canvas, place);
  }
}

void Face(CCanvas& canvas, const CRect& rect, std::string_view text, EFace face) {
  struct CLook {
    CColor top, bottom, edge, shine, text;
  };
  // Indexed by the value of EFace, so the rows must keep the order of its members, and a new face
  // needs a row here.
  static const CLook kLooks[] = {
      {CColor(0x3D6C8A), CColor(0x1A3A54), kBrass, CColor(0x8FBAD3), kIvory},
      {CColor(0xFBE9B4), CColor(0xC4923B), CColor(0xFFF4CF), CColor(0xFFFFFF), CColor(0x2A1704)},
      {CColor(0x0E2436), CColor(0x1B3D56), kBrassDark, CColor(0x050C14), kBrassLight},
      {CColor(0x2A3B48), CColor(0x1C2A36), CColor(0x41535F), CColor(0x3A4C59), CColor(0x748591)},
      {CColor(0x8F2A2C), CColor(0x571417), kBrassLight, CColor(0xD8827C), CColor(0xFFF3D6)},
      {CColor(0x4A5A66), CColor(0x33434F), kBrassDark, CColor(0x5F717E), CColor(0xB4C1CA)},
  };
  // The claim comes before any painting, so a refused face throws without leaving half a button.
  // The face's number is part of the name: "OK" with face 1 claims as "OK1", which keeps the
  // states of one button apart.
  if (!canvas.Claim(rect, std::string(text) + static_cast<char>('0' + static_cast<int>(face))))
    throw std::runtime_error("no room for the button \"" + std::string(text) + "\"");
  const CLook& look = kLooks[static_cast<int>(face)];
  canvas.Fill(rect, CColor(0x04090F));
  const CRect body = rect.Inflated(-1);
  canvas.FillDown(body, look.top, look.bottom);
  canvas.Frame(body, look.edge);
  canvas.Fill({body.left + 1, body.top + 1, body.right - 1, body.top + 2}, look.shine.Alpha(0.7));
  const double size =
      FittingSize(canvas, text, rect.Width() - 6, std::min(14, rect.Height() - 4), EFont::kGothic, true);
  // A pressed face moves its text one pixel right and down while its frame stays, so that the
  // button seems to give way.
  const int shift = face == EFace::kPressed ? 1 : 0;
  const CRect place = rect.Moved(shift, shift);
  if (face != EFace::kLit)
    canvas.Text(place.Moved(1, 1), text, CColor(0, 0, 0, 0.6), size, EAlign::kCenter, EFont::kGothic, true);
  canvas.Text(place, text, look.text, size, EAlign::kCenter, EFont::kGothic, true);
}

// The plain face is drawn in any case, and one more picture for each state whose place is set. The
// selected one goes through Tab for the bright bar at its foot.
void Button(CCanvas& canvas, const CSpotLayout& spot, std::string_view text) {
  Face(canvas, spot.place, text);
  if (spot.lit.IsSet()) Face(canvas, spot.Face(spot.lit), text, EFace::kLit);
  if (spot.disabled.IsSet()) Face(canvas, spot.Face(spot.disabled), text, EFace::kDisabled);
  if (spot.pressed.IsSet()) Face(canvas, spot.Face(spot.pressed), text, EFace::kPressed);
  if (spot.selected.IsSet()) Tab(canvas, spot.Face(spot.selected), text, EFace::kSelected);
  if (spot.disabledLit.IsSet()) Face(canvas, spot.Face(spot.disabledLit), text, EFace::kDisabledLit);
}

void Tab(CCanvas& canvas, const CRect& rect, std::string_view text, EFace face) {
  Face(canvas, rect, text, face);
  // Covers the lowest line of the frame and the dark rim below it, so it has to come after Face.
  if (face == EFace::kSelected) canvas.Fill({rect.left + 1, rect.bottom - 2, rect.right - 1, rect.bottom}, kBrassLight);
}

void Lamp(CCanvas& canvas, const CRect& rect, const CColor& color, bool on) {
  const CPoint2 center{(rect.left + rect.right) / 2.0, (rect.top + rect.bottom) / 2.0};
  // The shorter side decides, less one pixel of margin: 16 by 20 gives a radius of 7, with
  // coloured glass of 6 inside the brass.
  const double radius = std::min(rect.Width(), rect.Height()) / 2.0 - 1;
  canvas.Disc(center, radius, kBrassDark);
  canvas.Disc(center, radius - 1, on ? color : color * 0.25);
  canvas.Disc({center.x - radius / 3, center.y - radius / 3}, radius / 4, CColor(1, 1, 1, on ? 0.8 : 0.25));
}

void CompassRose(CCanvas& canvas, CPoint2 center, double radius, double alpha) {
  canvas.Ring(center, radius, kBrassLight.Alpha(alpha * 0.8), 1);
  canvas.Ring(center, radius * 0.93, kBrass.Alpha(alpha * 0.6), 1);
  for (int i = 0; i < 72; ++i) {
    // Marks stand 5 degrees apart, with a longer one every 30. The angle starts at the top and
    // runs clockwise, hence sine for x and minus cosine for y.
    const double a = i * std::numbers::pi / 36, inner = radius * (i % 6 == 0 ? 0.82 : 0.88);
    canvas.Line({center.x + inner * std::sin(a), center.y - inner * std::cos(a)},
                {center.x + radius * 0.93 * std::sin(a), center.y - radius * 0.93 * std::cos(a)},
                kBrassLight.Alpha(alpha * 0.6));
  }
  // The first pass draws the four short diagonal points (1, 3, 5, 7), the second the long ones (0,
  // 2, 4, 6) over them.
  for (int pass = 0; pass < 2; ++pass) {
    for (int i = 1 - pass; i < 8; i += 2) {
      const double a = i * std::numbers::pi / 4, length = radius * (pass == 1 ? 0.78 : 0.5), width = radius * 0.13;
      const CPoint2 tip{center.x + length * std::sin(a), center.y - length * std::cos(a)};
      // Each point is made of two triangles that meet along its middle line, light on the left and
      // dark on the right as seen from the center, which makes it look raised.
      for (int side = -1; side <= 1; side += 2) {
        const double b = a + side * std::numbers::pi / 4;
        canvas.Polygon({center, tip, {center.x + width * std::sin(b), center.y - width * std::cos(b)}},
                       (side < 0 ? kBrassLight : kBrassDark).Alpha(alpha));
      }
    }
  }
}
