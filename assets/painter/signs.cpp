// Flags, naval ensigns and weather signs.
#include <algorithm>
#include <cmath>
#include <numbers>

#include "painter/style.h"

namespace {

const CColor kWhite(0xF7F5EE), kRed(0xC42A2E), kBlue(0x1F3C7A), kGold(0xF1C545);

// Each band takes both its edges from the same rounded cuts, so neighbours meet without gap or
// overlap whatever the size: a height of 20 in three bands is cut at 0, 7, 13 and 20. Listing a
// colour twice in a row makes a band of double width.
void Bands(CCanvas& canvas, const CRect& r, const std::vector<CColor>& colors, bool upright = false) {
  const double n = static_cast<double>(colors.size());
  for (size_t i = 0; i < colors.size(); ++i) {
    const auto cut = [&](double size, double k) { return static_cast<int>(std::lround(size * k / n)); };
    const int a = static_cast<int>(i), b = a + 1;
    canvas.Fill(upright ? CRect{r.left + cut(r.Width(), a), r.top, r.left + cut(r.Width(), b), r.bottom}
                        : CRect{r.left, r.top + cut(r.Height(), a), r.right, r.top + cut(r.Height(), b)},
                colors[i]);
  }
}

// Walks round the star clockwise from the top, outer corners at even steps and inner ones at odd.
// Five points make ten corners 36 degrees apart; inner is the share of the radius at which the
// notches lie.
void Star(CCanvas& canvas, CPoint2 at, double radius, const CColor& color, int points = 5, double inner = 0.39) {
  std::vector<CPoint2> outline;
  for (int i = 0; i < 2 * points; ++i) {
    const double a = i * std::numbers::pi / points, r = i % 2 ? radius * inner : radius;
    outline.push_back({at.x + r * std::sin(a), at.y - r * std::cos(a)});
  }
  canvas.Polygon(outline, color);
}

// A sickle with a hammer across it.
void Sickle(CCanvas& canvas, CPoint2 at, double size, const CColor& color) {
  // The arc runs from -2.2 to 1.64 radians, which with y downwards is from the upper left over the
  // right side to the bottom; the point added after it is the grip at the lower left.
  std::vector<CPoint2> blade;
  for (int i = 0; i <= 12; ++i) {
    const double a = -2.2 + i * 0.32;
    blade.push_back({at.x + size * std::cos(a), at.y + size * std::sin(a)});
  }
  blade.push_back({at.x - size * 0.95, at.y + size * 1.15});
  canvas.Lines(blade, color, size * 0.32);
  canvas.Line({at.x + size, at.y + size}, {at.x - size * 0.45, at.y - size * 0.45}, color, size * 0.28);
  // The hammer's head lies at right angles to its handle, and the handle ends in the middle of it.
  canvas.Line({at.x - size * 0.85, at.y - size * 0.1}, {at.x - size * 0.1, at.y - size * 0.85}, color, size * 0.42);
}

// Sixteen rays from the sun to beyond the cloth's edges.
void RisingSun(CCanvas& canvas, const CRect& r, CPoint2 sun, double radius) {
  canvas.Fill(r, kWhite);
  canvas.Clipped(r, [&] {
    for (int i = 0; i < 16; ++i) {
      // A ray is pi / 16 wide and the next one starts pi / 8 further on, so red and white are
      // equally broad. The half step puts a white gap, not a ray, on the level line through the
      // sun.
      const double a = (i + 0.5) * std::numbers::pi / 8, half = std::numbers::pi / 32, far = r.Width() * 2.0;
      canvas.Polygon({sun,
                      {sun.x + far * std::cos(a - half), sun.y + far * std::sin(a - half)},
                      {sun.x + far * std::cos(a + half), sun.y + far * std::sin(a + half)}},
                     kRed);
    }
    canvas.Disc(sun, radius, kRed);
  });
}

void UnionJack(CCanvas& canvas, const CRect& r) {
  const double w = r.Width(), h = r.Height();
  canvas.Fill(r, kBlue);
  // The clip cuts the thick ends of the diagonals at the corners; without it they would stick out
  // over the cloth when the jack fills only a canton.
  canvas.Clipped(r, [&] {
    // Adding 0.0 makes doubles of the whole-number edges, since braces refuse to narrow an int.
    const CPoint2 a{r.left + 0.0, r.top + 0.0}, b{r.right + 0.0, r.bottom + 0.0}, c{r.left + 0.0, r.bottom + 0.0},
        d{r.right + 0.0, r.top + 0.0};
    // Wide white strokes go first and narrower red ones over them, so white is left as a border.
    // The upright cross comes after the diagonals to cover their crossing; its border is (0.34 -
    // 0.2) / 2 = 0.07 of the height on each side.
    canvas.Line(a, b, kWhite, h * 0.2), canvas.Line(c, d, kWhite, h * 0.2);
    canvas.Line(a, b, kRed, h * 0.075), canvas.Line(c, d, kRed, h * 0.075);
    const double x = r.left + w / 2, y = r.top + h / 2;
    canvas.Line({x, a.y}, {x, b.y}, kWhite, h * 0.34), canvas.Line({a.x, y}, {b.x, y}, kWhite, h * 0.34);
    canvas.Line({x, a.y}, {x, b.y}, kRed, h * 0.2), canvas.Line({a.x, y}, {b.x, y}, kRed, h * 0.2);
  });
}

// The notches of the star lie at 0.62 of the radius and the blue disc reaches 0.6, so it parts the
// rays from the white disc by a blue ring. That ring only blends in on a kBlue ground.
void WhiteSun(CCanvas& canvas, CPoint2 at, double radius) {
  Star(canvas, at, radius, kWhite, 12, 0.62);
  canvas.Disc(at, radius * 0.6, kBlue);
  canvas.Disc(at, radius * 0.5, kWhite);
}

// Cloth is not flat: soft folds and an edge.
void Folds(CCanvas& canvas, const CRect& r) {
  canvas.Shade(r, [&](int x, int y) {
    // 6.6 radians across the width are a little more than one whole wave, and the term in y makes
    // the folds slant. Crests are whitened by up to 0.13, troughs darkened by up to 0.2; the minus
    // sign keeps the opacity positive there.
    const double wave = std::sin((x - r.left) * 6.6 / r.Width() + (y - r.top) * 0.9 / r.Height() + 0.6);
    return wave > 0 ? CColor(1, 1, 1, wave * 0.13) : CColor(0, 0, 0.05, -wave * 0.2);
  });
  canvas.Frame(r, CColor(0x0A1420));
}

}  // namespace

// The numbers agree with those of Ensign only up to 9: here 10 is a blue flag with a small jack,
// 11 the Allies, and everything else falls to the neutral flag. The folds come last, so that they
// shade all that was drawn.
void Flag(CCanvas& canvas, const CRect& r, int nation) {
  const double w = r.Width(), h = r.Height();
  const CPoint2 middle{r.left + w / 2, r.top + h / 2};
  // 0.54 of the height is close to seven of thirteen stripes, so the canton of case 1 ends at the
  // edge of a stripe: at a height of 26 both give 14.
  const CRect canton{r.left, r.top, r.left + static_cast<int>(w * 0.48), r.top + static_cast<int>(h * 0.54)};
  const CPoint2 inCanton{(canton.left + canton.right) / 2.0, (canton.top + canton.bottom) / 2.0};
  switch (nation) {
    case 0:
      canvas.Fill(r, kWhite), canvas.Disc(middle, h * 0.3, kRed);
      break;
    case 1:
      Bands(canvas, r, {kRed, kWhite, kRed, kWhite, kRed, kWhite, kRed, kWhite, kRed, kWhite, kRed, kWhite, kRed});
      canvas.Fill(canton, kBlue);
      // Twenty dots stand for the stars, each in the middle of its cell. The lower limit of 0.6
      // keeps them visible on flags less than about 27 pixels high.
      for (int row = 0; row < 4; ++row)
        for (int i = 0; i < 5; ++i)
          canvas.Disc({canton.left + (i + 0.5) * canton.Width() / 5, canton.top + (row + 0.5) * canton.Height() / 4},
                      std::max(0.6, h * 0.022), kWhite);
      break;
    case 2:
      UnionJack(canvas, r);
      break;
    case 3:
      canvas.Fill(r, kRed), canvas.Fill(canton, kBlue), WhiteSun(canvas, inCanton, h * 0.21);
      break;
    case 4:
      Bands(canvas, r, {kRed, kWhite, kBlue});
      break;
    case 5:
      canvas.Fill(r, CColor(0xB92025));
      Star(canvas, {r.left + w * 0.22, r.top + h * 0.2}, h * 0.1, kGold);
      Sickle(canvas, {r.left + w * 0.22, r.top + h * 0.46}, h * 0.13, kGold);
      break;
    case 6:
      Bands(canvas, r, {kBlue, kWhite, kRed}, true);
      break;
    case 7:
      // Six strips with blue listed twice: the middle band gets a third of the height, the others
      // a sixth each.
      Bands(canvas, r, {kRed, kWhite, kBlue, kBlue, kWhite, kRed});
      break;
    case 8:
      Bands(canvas, r, {CColor(0x1C1C1C), kWhite, kRed});
      break;
    case 9:
      Bands(canvas, r, {CColor(0x2C7B46), kWhite, kRed}, true);
      canvas.Polygon({{middle.x - h * 0.12, middle.y - h * 0.14},
                      {middle.x + h * 0.12, middle.y - h * 0.14},
                      {middle.x + h * 0.12, middle.y + h * 0.05},
                      {middle.x, middle.y + h * 0.17},
                      {middle.x - h * 0.12, middle.y + h * 0.05}},
                     kRed);
      canvas.Line({middle.x, middle.y - h * 0.13}, {middle.x, middle.y + h * 0.13}, kWhite, h * 0.06);
      canvas.Line({middle.x - h * 0.11, middle.y - h * 0.03}, {middle.x + h * 0.11, middle.y - h * 0.03}, kWhite,
                  h * 0.06);
      break;
    case 10:
      canvas.Fill(r, kBlue);
      UnionJack(canvas, canton);
      Star(canvas, {r.left + w * 0.24, r.top + h * 0.78}, h * 0.13, kWhite, 7, 0.45);
      // The pairs are shares of the width and the height, so the stars keep their places on a
      // cloth of any proportions.
      for (const auto& [x, y] :
           {std::pair{0.74, 0.2}, std::pair{0.62, 0.45}, std::pair{0.86, 0.4}, std::pair{0.74, 0.8}})
        Star(canvas, {r.left + w * x, r.top + h * y}, h * 0.07, kWhite, 7, 0.45);
      break;
    case 11:  // Allied forces: the white star on blue between two bands
      // The four blue strips reach a third of the height to either side of the middle, which
      // leaves room for the star's radius of 0.28.
      Bands(canvas, r, {kWhite, kBlue, kBlue, kBlue, kBlue, kWhite});
      Star(canvas, middle, h * 0.28, kWhite);
      break;
    default:  // neutral: a plain green flag with a white band
      Bands(canvas, r, {CColor(0x3E7D5C), CColor(0x3E7D5C), kWhite, CColor(0x3E7D5C), CColor(0x3E7D5C)});
  }
  Folds(canvas, r);
}

// Draws an ensign of its own for 0, 2, 5 and 7 and hands the other nations to Flag. Those branches
// return at once because Flag has already laid its folds and frame; falling through would shade
// the cloth twice.
void Ensign(CCanvas& canvas, const CRect& r, int nation) {
  const double w = r.Width(), h = r.Height();
  const CRect canton{r.left, r.top, r.left + static_cast<int>(w * 0.48), r.top + static_cast<int>(h * 0.48)};
  // Ship nationalities: 0 Japan 1 US 2 UK 3 China 4 Netherlands 5 USSR 6 France 7 Thailand 8 Germany 9 Italy 10 Allies
  // 11 neutral
  switch (nation) {
    case 0:
      RisingSun(canvas, r, {r.left + w * 0.42, r.top + h * 0.5}, h * 0.24);
      break;
    case 2:
      canvas.Fill(r, kWhite);
      canvas.Line({r.left + w * 0.5, r.top + 0.0}, {r.left + w * 0.5, r.bottom + 0.0}, kRed, h * 0.13);
      canvas.Line({r.left + 0.0, r.top + h * 0.5}, {r.right + 0.0, r.top + h * 0.5}, kRed, h * 0.13);
      UnionJack(canvas, {canton.left, canton.top, canton.right - 1, canton.bottom - 1});
      break;
    case 5:
      canvas.Fill(r, kWhite),
          canvas.Fill({r.left, r.bottom - static_cast<int>(h * 0.2), r.right, r.bottom}, CColor(0x3F86BE));
      // The blue strip takes the lowest fifth, so 0.4 of the height is the middle of the white
      // that remains.
      Star(canvas, {r.left + w * 0.3, r.top + h * 0.4}, h * 0.26, CColor(0xB92025));
      Sickle(canvas, {r.left + w * 0.7, r.top + h * 0.4}, h * 0.19, CColor(0xB92025));
      break;
    case 7:
      canvas.Fill(r, kRed), canvas.Disc({r.left + w / 2, r.top + h / 2}, h * 0.3, kWhite);
      canvas.Ellipse({r.left + w / 2, r.top + h * 0.52}, h * 0.17, h * 0.11, CColor(0x8A8A84));
      break;
    // From here the numbers are one behind those of Flag, where 10 is taken by another flag.
    case 10:
      Flag(canvas, r, 11);
      return;
    case 11:
      Flag(canvas, r, 12);
      return;
    default:
      Flag(canvas, r, nation);
      return;
  }
  Folds(canvas, r);
}

// Blends in two halves, red to yellow and yellow to green, for a morale of 0 to 9. A morale of 3
// gives t = 1/3 and so two thirds of the way to yellow; 6 gives a third of the way from yellow to
// green. Outside 0 to 9 the weight leaves the range 0 to 1.
CColor MoraleColor(int morale) {
  const CColor low(0xD8352A), middle(0xF0C030), high(0x3CC96A);
  const double t = morale / 9.0;
  return t < 0.5 ? Mix(low, middle, t * 2) : Mix(middle, high, t * 2 - 1);
}

void WeatherIcon(CCanvas& canvas, const CRect& r, int weather) {
  // Every shape below is measured in shares of the shorter side from the centre, so the icon keeps
  // its proportions in an oblong rectangle. The lower limits on stroke widths keep thin lines
  // visible in small icons.
  const double s = std::min(r.Width(), r.Height()), x = (r.left + r.right) / 2.0, y = (r.top + r.bottom) / 2.0;
  const auto sun = [&](double dx, double dy, double radius) {
    for (int i = 0; i < 8; ++i) {
      const double a = i * std::numbers::pi / 4;
      canvas.Line({x + dx * s + radius * s * 1.25 * std::cos(a), y + dy * s + radius * s * 1.25 * std::sin(a)},
                  {x + dx * s + radius * s * 1.75 * std::cos(a), y + dy * s + radius * s * 1.75 * std::sin(a)},
                  CColor(0xFFB52E), std::max(1.0, s * 0.07));
    }
    canvas.Disc({x + dx * s, y + dy * s}, radius * s, CColor(0xFF9B1F));
    canvas.Disc({x + dx * s, y + dy * s}, radius * s * 0.8, CColor(0xFFD75A));
  };
  // Unlike in the other helpers, dx and dy count in radii here: moon(0.3, 0, 0.38) moves the
  // crescent by 0.114 of the side.
  const auto moon = [&](double dx, double dy, double radius) {  // a crescent: round without, flatter within
    std::vector<CPoint2> edge;
    for (int i = 0; i < 32; ++i) {
      // The first sixteen points go round the outer half circle. For the rest the sine is
      // negative, and the factor -0.4 brings them back on the same side, leaving a crescent 0.6 of
      // the radius thick. The factors 0.87 and 0.5 tilt it by 30 degrees.
      const double turn = i * std::numbers::pi / 16, along = std::cos(turn),
                   across = std::sin(turn) * (i < 16 ? 1 : -0.4);
      edge.push_back(
          {x + (dx - 0.87 * across - 0.5 * along) * radius * s, y + (dy - 0.87 * along + 0.5 * across) * radius * s});
    }
    canvas.Polygon(edge, CColor(0xFFF0B8));
  };
  const auto cloud = [&](double dy, const CColor& color) {
    // The first pass paints all parts larger and darker, the second paints them in the real colour
    // on top, so an outline is left round the whole cloud and none between its parts. It is at
    // least 0.7 pixels wide.
    for (int pass = 0; pass < 2; ++pass) {
      const double grow = pass ? 0 : std::max(0.035, 0.7 / s);
      const CColor c = pass ? color : color * 0.45;
      canvas.Disc({x - s * 0.2, y + s * (dy + 0.04)}, s * (0.17 + grow), c);
      canvas.Disc({x + s * 0.02, y + s * (dy - 0.06)}, s * (0.22 + grow), c);
      canvas.Disc({x + s * 0.24, y + s * (dy + 0.05)}, s * (0.16 + grow), c);
      canvas.Polygon({{x - s * (0.22 + grow), y + s * dy},
                      {x + s * (0.26 + grow), y + s * dy},
                      {x + s * (0.26 + grow), y + s * (dy + 0.21 + grow)},
                      {x - s * (0.22 + grow), y + s * (dy + 0.21 + grow)}},
                     c);
    }
  };
  const auto drops = [&](int count, const CColor& color, bool snow) {
    for (int i = 0; i < count; ++i) {
      // Spreads the drops evenly about the centre, three of them at -0.22, 0 and 0.22 of the side,
      // every second one lower by 0.1. They start 0.2 below the centre, which is why the cases
      // with drops raise the cloud by 0.14.
      const double dx = x + s * ((i + 0.5) / count - 0.5) * 0.66, top = y + s * (0.2 + 0.1 * (i % 2));
      if (snow)
        canvas.Disc({dx, top + s * 0.08}, std::max(0.9, s * 0.06), color);
      else
        canvas.Line({dx + s * 0.04, top}, {dx - s * 0.05, top + s * 0.2}, color, std::max(1.1, s * 0.065));
    }
  };
  const auto wind = [&](double dy, const CColor& color) {
    for (int i = 0; i < 3; ++i)
      canvas.Lines({{x - s * 0.42, y + s * (dy + i * 0.17)},
                    {x + s * (0.2 + 0.08 * (i % 2)), y + s * (dy + i * 0.17)},
                    {x + s * 0.36, y + s * (dy + i * 0.17 - 0.08)}},
                   color, std::max(1.1, s * 0.07));
  };
  const CColor white(0xF2F6F8), grey(0x9FAFBA), dark(0x667684), water(0x4FB0F0);
  switch (weather) {
    case 0:
      sun(0, 0, 0.21);
      break;
    case 1:
      sun(-0.08, -0.13, 0.17), wind(0.1, CColor(0x9BE3F2));
      break;
    case 2:
      cloud(0, white);
      break;
    case 3:
      cloud(-0.14, grey), drops(3, water, false);
      break;
    case 4:
      cloud(-0.14, dark), drops(5, CColor(0x3F9BE8), false);
      break;
    case 5:
      cloud(-0.14, white), drops(3, CColor(0xFFFFFF), true);
      break;
    case 6:
      cloud(-0.14, dark), drops(5, CColor(0xFFFFFF), true);
      break;
    case 7:
      wind(-0.17, CColor(0xC9D5DA));
      break;
    case 8:
      wind(-0.3, CColor(0xAEBCC3)), wind(0.13, CColor(0xAEBCC3));
      break;
    // 10 and 11 repeat 0 and 1 with the moon in place of the sun.
    case 10:
      moon(0.3, 0, 0.38);
      break;
    case 11:
      moon(0.2, -0.6, 0.26), wind(0.1, CColor(0x9BE3F2));
      break;
    // Also drawn for 9, which has no case. Two arms start half a turn apart and widen from 0.15 to
    // 0.46 of the side; the disc painted after them hides their inner ends, and the pale one on it
    // is the eye.
    default:  // typhoon
      for (int arm = 0; arm < 2; ++arm) {
        std::vector<CPoint2> spiral;
        for (int i = 0; i <= 16; ++i) {
          const double a = i * 0.21 + arm * std::numbers::pi, radius = s * (0.15 + i * 0.0195);
          spiral.push_back({x + radius * std::cos(a), y + radius * std::sin(a)});
        }
        canvas.Lines(spiral, CColor(0xE23B2E), std::max(1.5, s * 0.12));
      }
      canvas.Disc({x, y}, s * 0.2, CColor(0xE23B2E)), canvas.Disc({x, y}, s * 0.085, CColor(0xFFF0C8));
  }
}
