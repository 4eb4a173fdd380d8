/*
 * Answers two questions about an aircraft's look: which colours its surface has, and what colour
 * its national mark has at a given place. SchemeOf takes a special paintwork first and falls back
 * on a table by nation. MarkColor tests one point against simple outlines and returns nothing
 * where the mark doesn't cover it, so the caller can go on to the colour beneath. Neither keeps
 * any state between calls.
 */
#include "painter/aircraft_paint.h"

#include <algorithm>
#include <cmath>

#include "painter/solid.h"

namespace {

// The z of a unit normal is at least -1, so a belowFrom of -2 is never reached and the lower
// colour isn't picked.
CAircraftScheme AllOver(const CColor& color, double gloss) {
  return {.top = color, .patch = color, .below = color, .belowFrom = -2, .gloss = gloss};
}

}  // namespace

CAircraftScheme SchemeOf(const CAircraftShape& shape, int nationality) {
  // The index is the nationality, so the order of the rows matters. Row 12 is no nationality of
  // its own; values left out take the defaults of the struct.
  static const CAircraftScheme kOfNations[] = {
      {CColor(0x3F6B48), CColor(0x365C40), CColor(0xB9BEB6)},              // Japanese navy
      {CColor(0x58733F), CColor(0x58733F), CColor(0xC3C7BC)},              // Japanese army
      {CColor(0x4F7595), CColor(0x4F7595), CColor(0xD3D9DA), 0, 3, -0.1},  // United States, navy
      {CColor(0x5B6B42), CColor(0x80684A), CColor(0xA9BCC4), 0.5, 1.8},    // Britain
      {CColor(0x5E7C49), CColor(0x3F4F38), CColor(0x9CBACB), 0.4, 3},      // Soviet Union
      {CColor(0x5E6A4C), CColor(0x7A6A48), CColor(0xA8B4B8), 0.5, 3},      // Netherlands
      {CColor(0x6B7650), CColor(0x5A6440), CColor(0xB2BAB8), 0, 3, -0.1},  // China
      {CColor(0x8B927E), CColor(0x70785F), CColor(0xC0C6C0)},              // Thailand
      {CColor(0x5C6B45), CColor(0x7C6542), CColor(0xA4BAC8), 0.5, 3.2},    // Australia
      {CColor(0x6E7562), CColor(0x7B6648), CColor(0xAEC0CA), 0.5, 3},      // France
      {CColor(0x6D7673), CColor(0x555E5C), CColor(0xA9BAC4), 0.5, 3},      // Germany
      {CColor(0x8C805A), CColor(0x5F6B42), CColor(0xB4BCBC), 0.35, 1.4},   // Italy
      {CColor(0x74764B), CColor(0x686A42), CColor(0xB1B6B5), 0, 3, -0.1},  // United States, army
  };
  switch (shape.paint) {
    case EPaintwork::kOfNation:
      break;
    case EPaintwork::kPaleGrey:
      return AllOver(CColor(0xC3C7B4), 0.2);
    case EPaintwork::kSilver:
      return AllOver(CColor(0xAEB5BA), 0.5);
    case EPaintwork::kMottled:
      return {CColor(0xB9BFB8), CColor(0x4C6B45), CColor(0xC6CCD0), 0.5, 0.24, -0.35, 0.3};
    case EPaintwork::kOlive:
      return {CColor(0x7C6E44), CColor(0x7C6E44), CColor(0xB9BBA8)};
    case EPaintwork::kNightBlue:
      return AllOver(CColor(0x2F4C74), 0.25);
    case EPaintwork::kBlack:
      return AllOver(CColor(0x34373B), 0.3);
  }
  // Land-based aircraft of nation 2 take row 12, which the clamp can't reach; a nationality of 15
  // would end at row 11.
  return kOfNations[nationality == 2 && shape.overLand ? 12 : std::clamp(nationality, 0, 11)];
}

std::optional<CColor> MarkColor(int nationality, bool barred, double x, double y) {
  const CColor white(0xF6F5EE), red(0xD02B20), blue(0x27406E);
  const double r = std::hypot(x, y);
  const auto rings = [&](const CColor& outer, const CColor& middle, const CColor& inner) -> std::optional<CColor> {
    if (r > 1) return {};
    return r > 0.68 ? outer : r > 0.36 ? middle : inner;
  };
  switch (nationality) {
    case 0:
    case 1:
      if (r > 1.1) return {};
      return r > 0.95 ? white : red;
    case 2:
      if (r <= 1) return InStar(x, y, 1) ? white : blue;
      // The disc has been dealt with above, so bars show from radius 1 outwards: x = 1.5, y = 0.1
      // is white, x = 1.9 the blue edge.
      if (barred && std::abs(x) < 2 && std::abs(y) < 0.36)
        return std::abs(x) < 1.86 && std::abs(y) < 0.24 ? white : blue;
      return {};
    case 4:
      if (InStar(x, y, 1)) return red;
      return InStar(x, y, 1.3) ? std::optional(white) : std::nullopt;
    case 5:
      // A triangle with its point at y = 1: at y = 0 it is 0.56 wide to either side, and dark from
      // 0.40 outwards.
      if (y < -0.8 || std::abs(x) > (1 - y) * 0.56) return {};
      return y < -0.62 || std::abs(x) > (1 - y) * 0.56 - 0.16 ? CColor(0x1E1C18) : CColor(0xEE8426);
    case 6:
      return rings(blue, white, blue);
    case 7:
    case 9:
      return rings(red, white, blue);
    case 10: {
      // Sorting the two distances lets one test serve all four arms: (0.5, 0.1) is dark, (0.9,
      // 0.1) white border, (0.5, 0.5) outside.
      const double inner = std::min(std::abs(x), std::abs(y)), outer = std::max(std::abs(x), std::abs(y));
      if (outer > 1 || inner > 0.42) return {};
      return inner > 0.25 || outer > 0.85 ? white : CColor(0x161616);
    }
    case 11:
      return rings(CColor(0x2F7A47), white, red);
    default:
      return rings(blue, white, red);
  }
}
