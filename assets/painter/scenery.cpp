/*
 * Paints skies, seas and weather pixel by pixel from noise, and lays ships, aircraft, weapons,
 * smoke and fire over them. A scene carries the light and colours that sky, water and placed
 * drawings share; one function gives the light of the sky for the air, for the clouds and for its
 * reflection in the sea. Heights and depths are measured from the horizon in shares of the
 * picture's width, so sky and sea meet without a seam. The background has to be painted first,
 * since the other painters blend over what is already on the canvas. No state is kept between
 * calls; variety comes from the seeds.
 */
#include "painter/scenery.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "painter/aircraft_drawing.h"
#include "painter/land_weapon_drawing.h"
#include "painter/ship_drawing.h"

namespace {

// Bright light ends in white softly, not at an edge.
CColor Soften(const CColor& c) {
  // Up to 0.72 a value stays as it is; above that it nears 1 without reaching it, so 1.0 becomes
  // about 0.90. The painters below may therefore add up light beyond 1 and still keep its
  // gradations.
  const auto soft = [](double v) { return v < 0.72 ? v : 0.72 + 0.28 * (1 - std::exp(-(v - 0.72) / 0.28)); };
  return {soft(c.r), soft(c.g), soft(c.b), c.a};
}

// The light of the sky at a place: x in shares of the width, e above the horizon in the same measure.
CColor SkyLight(const CScene& s, double x, double e) {
  CColor color = Mix(s.horizon, s.zenith, Rise(-0.02, 0.36, e));
  const double dx = x - s.sunX, dy = (e - s.sunHeight) * 1.25, d = std::sqrt(dx * dx + dy * dy);
  // Three glows add up: a wide one, a tight one around the sun, and a band that hugs the horizon
  // and fades sideways from the sun.
  const double glow = 0.42 * std::exp(-d * 4.2) + 0.5 * std::exp(-d * 15) +
                      0.25 * std::exp(-std::abs(e) * 16) * std::exp(-std::abs(dx) * 2.4);
  return color + s.sun * glow;
}

// Layers the sky from back to front: light, stars, clouds, then the sun's disc. The disc comes
// last but is weakened by the cloud density, so it seems to shine through.
CColor SkyAt(const CScene& s, double x, double e, unsigned seed) {
  CColor color = SkyLight(s, x, e);
  const double dx = x - s.sunX, dy = e - s.sunHeight, d = std::sqrt(dx * dx + dy * dy);
  if (s.stars > 0 && e > 0) {
    // Only the peaks of a very fine noise become stars; a peak of 1 adds 0.75 of white when
    // `stars` is 1. They fade out towards the horizon.
    const double star = Noise(x * 420, e * 420, 1, seed + 5);
    if (star > 0.985) color = color + CColor(1, 1, 0.95) * ((star - 0.985) * 50 * s.stars * Rise(0.02, 0.15, e));
  }
  // Clouds lie on a plane overhead, so they flatten towards the horizon.
  const double depth = 1 / (std::max(e, 0.0) + 0.075), cx = (x - 0.5) * depth * 1.05, cy = depth * 1.9;
  const double n = Noise(cx, cy, 6, seed + 1);
  // More clouds lower the threshold of the noise: with `clouds` 0.4 they begin where n is 0.37 and
  // are dense at 0.58. The second factor dissolves them just above the horizon.
  const double density = Rise(0.93 - s.clouds * 0.85, 1.14 - s.clouds * 0.85, n + 0.22) * Rise(0.002, 0.05, e);
  if (density > 0) {
    // Bright where the cloud thins out towards the sun.
    const double towards = Noise(cx - 0.14 * std::clamp(dx * 4, -1.0, 1.0), cy + 0.1, 4, seed + 1);
    // `towards` samples the same clouds a little nearer to the sun. Where it is lower than n, less
    // cloud stands in the way and this spot is lit; dense cloud is darkened again.
    const double light = std::clamp(0.45 + (n - towards) * 3.4 + 0.5 * std::exp(-d * 5) - density * 0.28, 0.0, 1.0);
    CColor cloud = Mix(s.cloudDark, s.cloudLight, light);
    // The lower a cloud stands, the further away it is: the share of sky colour in it grows from
    // about 0.25 high up to nearly 0.7 at the horizon.
    cloud = Mix(cloud, SkyLight(s, x, e), 0.25 + 0.45 * std::exp(-e * 14));
    // Sunlight is added mainly where the cloud is thin, which gives bright rims near the sun.
    color = Mix(color, cloud + s.sun * (0.3 * std::exp(-d * 9) * (1 - density)), density * 0.94);
  }
  // Size 0 leaves out disc and halo, and the test also keeps the division by sunSize below from
  // meeting zero. The glow from SkyLight remains.
  if (s.sunSize > 0) {
    const CColor disc = Mix(s.sun, CColor(1, 1, 1), 0.7) * 1.7;
    // Full strength inside the disc, then falling off with the distance counted in its radii.
    // Scenes with stars get a weaker halo.
    const double halo = std::exp(-std::max(0.0, d / s.sunSize - 1) * 0.85) * (s.stars > 0 ? 0.3 : 0.8);
    color = Mix(color, disc, halo * (1 - 0.5 * density));
    color = Mix(color, disc, Rise(s.sunSize * 1.07, s.sunSize * 0.93, d) * (1 - 0.3 * density));
  }
  return color;
}

CColor SeaAt(const CScene& s, double x, double t, unsigned seed) {
  // Perspective of a flat sea: t is the depth below the horizon in shares of the width, and z the
  // distance it stands for. At t 0 z is about 83, at 0.3 about 3, so far waves crowd together. The
  // 0.012 keeps z finite at the horizon.
  const double z = 1 / (t + 0.012), wx = (x - 0.5) * z, wz = z * 1.35;
  // Takes out the fine waves close to the horizon, where they would be smaller than a pixel and
  // turn into specks.
  const double fade = Rise(0, 0.05, t);
  const double swell = Noise(wx * 2.2, wz * 2.6, 3, seed + 21) - 0.5;
  const double chop = Noise(wx * 9 + swell * 3, wz * 11, 3, seed + 22) - 0.5;
  const double ripple = Noise(wx * 34, wz * 40, 2, seed + 23) - 0.5;
  const double slope = (swell * 1.1 + chop * (0.55 + 0.5 * fade) + ripple * 0.5 * fade) * s.swell;
  // The height of the sky that this bit of water reflects, tilted by the slope of the wave. The
  // absolute value keeps it above the horizon.
  const double e = std::abs(t * 0.75 + 0.035 + slope * 0.2);
  const CColor sky = SkyLight(s, x + chop * 0.05, e);
  // Flat views mirror more: for still water the share is 0.9 at the horizon and about 0.38 at t
  // 0.25. Below that the water's own colour comes through.
  const double mirror = std::clamp(0.9 - std::sqrt(t) * 1.05 - slope * 0.75, 0.08, 0.95);
  CColor color = Mix(s.water * (1 + slope * 0.7), sky, mirror);
  // The sun's path: facets that throw its light towards the eye.
  const double path = std::exp(-std::abs(x - s.sunX) / (0.03 + t * 0.32));
  // The fifth power leaves only the steepest facets glittering: 1 stays 1, while 0.6 drops to
  // 0.08.
  const double facet = std::pow(std::clamp(0.62 + chop * 0.9 + ripple * 0.95 + swell * 0.3, 0.0, 1.2), 5);
  color = color + s.sun * (path * facet * 1.9 * (s.sunHeight > -0.03 ? 1 : 0.25));
  // Foam needs a swell above 0.75: the 0.9 of Dawn gives a factor of 0.15, the 1.7 of Storm 0.95.
  const double crest = Rise(0.3, 0.46, chop + ripple * 0.45 + swell * 0.35) * std::max(0.0, s.swell - 0.75) * fade;
  color = Mix(color, Mix(CColor(0.9, 0.94, 0.96), sky, 0.35), std::min(0.8, crest * 1.1));
  // Haze goes on last so that it also covers glitter and foam. It is strongest at the horizon and
  // has almost gone at t 0.1.
  return Mix(color, s.horizon, s.haze * std::exp(-t * 26));
}

}  // namespace

// The sun stands just above the horizon, so its glow, the band along the horizon and the path on
// the water all fall together. The high shade turns ships almost into silhouettes.
CScene Dawn() {
  return {.zenith = CColor(0x1B2F5C),
          .horizon = CColor(0xE08A54),
          .sun = CColor(0xFFB458),
          .sunX = 0.66,
          .sunHeight = 0.035,
          .sunSize = 0.03,
          .clouds = 0.5,
          .cloudLight = CColor(0xFFB27A),
          .cloudDark = CColor(0x4A3A63),
          .water = CColor(0x0B2138),
          .swell = 0.9,
          .haze = 0.45,
          .shade = 0.72};
}
// The sun's colour is dim because it is added to a sky that is already bright. Shade stays at 0,
// so near ships keep their own colours.
CScene ClearDay() {
  return {.zenith = CColor(0x2C68AE),
          .horizon = CColor(0xA9CDE3),
          .sun = CColor(0x6A6250),
          .sunX = 0.25,
          .sunHeight = 0.32,
          .clouds = 0.38,
          .cloudLight = CColor(0xFDFDFB),
          .cloudDark = CColor(0x9DB2C4),
          .water = CColor(0x0F4670),
          .swell = 1,
          .haze = 0.5};
}
// Without a disc the position of the sun still matters: it decides which side of the clouds is lit
// and where the water shines.
CScene CloudyDay() {
  return {.zenith = CColor(0x6F8798),
          .horizon = CColor(0xBFC9CC),
          .sun = CColor(0x2E2B26),
          .sunX = 0.4,
          .sunHeight = 0.3,
          .sunSize = 0,
          .clouds = 0.78,
          .cloudLight = CColor(0xD5DADB),
          .cloudDark = CColor(0x70808C),
          .water = CColor(0x2C4C5C),
          .swell = 1.1,
          .haze = 0.6,
          .shade = 0.1};
}
CScene Storm() {
  return {.zenith = CColor(0x38434E),
          .horizon = CColor(0x7F8B90),
          .sun = CColor(0x101010),
          .sunX = 0.4,
          .sunHeight = 0.3,
          .sunSize = 0,
          .clouds = 0.95,
          .cloudLight = CColor(0x818C93),
          .cloudDark = CColor(0x2F3A45),
          .water = CColor(0x203642),
          .swell = 1.7,
          .haze = 0.8,
          .shade = 0.25};
}
// Here the `sun` serves as the moon. Stars above 0 also weaken its halo.
CScene Night() {
  return {.zenith = CColor(0x050B1C),
          .horizon = CColor(0x1B3350),
          .sun = CColor(0x5D7389),
          .sunX = 0.3,
          .sunHeight = 0.2,
          .clouds = 0.35,
          .cloudLight = CColor(0x5A7088),
          .cloudDark = CColor(0x0E1A2C),
          .water = CColor(0x040E1A),
          .swell = 0.9,
          .haze = 0.35,
          .stars = 1,
          .shade = 0.6};
}

void PaintSky(CCanvas& canvas, const CRect& rect, int horizon, const CScene& scene, unsigned seed) {
  const double width = rect.Width();
  canvas.Shade({rect.left, rect.top, rect.right, std::min(horizon, rect.bottom)}, [&](int x, int y) {
    // The half pixel measures from the middle of a row, so the rows on both sides of the horizon
    // lie equally far from it. Heights are divided by the width as well, which keeps the sun
    // round.
    return Soften(SkyAt(scene, (x - rect.left) / width, (horizon - y - 0.5) / width, seed));
  });
}

void PaintSea(CCanvas& canvas, const CRect& rect, int horizon, const CScene& scene, unsigned seed) {
  const double width = rect.Width();
  canvas.Shade({rect.left, std::max(horizon, rect.top), rect.right, rect.bottom}, [&](int x, int y) {
    return Soften(SeaAt(scene, (x - rect.left) / width, (y - horizon + 0.5) / width, seed));
  });
}

void PaintSkyAndSea(CCanvas& canvas, const CRect& rect, int horizon, const CScene& scene, unsigned seed) {
  PaintSky(canvas, rect, horizon, scene, seed);
  PaintSea(canvas, rect, horizon, scene, seed);
}

void PaintUnderwater(CCanvas& canvas, const CRect& rect, bool day, unsigned seed) {
  const CColor top = day ? CColor(0x3E9DB8) : CColor(0x123A55), bottom = day ? CColor(0x062238) : CColor(0x020A14);
  canvas.Shade(rect, [&](int px, int py) {
    const double x = static_cast<double>(px - rect.left) / rect.Width(),
                 y = static_cast<double>(py - rect.top) / rect.Height();
    // Height enters this noise only through the slant, so it is constant along slanted lines, and
    // these become shafts of light. They fade with depth, and the glitter of the surface fades
    // much faster.
    const double beam = Noise((x + y * 0.18) * 11, seed + 0.5, 3, seed + 51),
                 surface = Noise(x * 16, y * 40, 3, seed + 52);
    const double light = (beam - 0.45) * 0.75 * (1 - y) + (surface - 0.5) * 0.9 * std::exp(-y * 16);
    return Mix(top, bottom, std::sqrt(y)) * (1 + light);
  });
}

void PaintRain(CCanvas& canvas, const CRect& rect, double strength, bool snow) {
  canvas.Clipped(rect, [&] {
    // The number follows the area: 400 by 260 pixels at strength 1 get 400 drops.
    const int drops = static_cast<int>(rect.Width() * rect.Height() * strength / 260);
    for (int i = 0; i < drops; ++i) {
      // Drops start up to 15% of the width outside on either side, so that slanted streaks also
      // fill the edges. The clipping cuts off the rest.
      const double x = rect.left + Noise(i * 1.7, 3, 1, 71) * rect.Width() * 1.3 - rect.Width() * 0.15;
      // Steps of the golden ratio, taken modulo 1, spread the drops evenly over the height without
      // rows or gaps.
      const double y = rect.top + std::fmod(i * 0.6180339887, 1.0) * rect.Height(),
                   length = 6 + Noise(i, 9, 1, 72) * 14;
      if (snow)
        canvas.Disc({x, y}, 0.7 + length / 14, CColor(1, 1, 1, 0.75));
      else
        canvas.Line({x, y}, {x - length * 0.28, y + length}, CColor(0.85, 0.92, 0.97, 0.35));
    }
  });
}

namespace {

// Lays a finished drawing into the scene: the further away, the more of the air's colour lies over it.
void PlaceDrawing(CCanvas& canvas, CCanvas& drawing, const CScene& scene, double distance,
                  const std::function<void(cairo_t*)>& place) {
  cairo_t* tint = drawing.Cairo();
  // ATOP colours only what is already painted and keeps its transparency, so the tint does not
  // fill the empty surroundings. It alters the drawing itself, which is why callers make a fresh
  // one each time.
  cairo_set_operator(tint, CAIRO_OPERATOR_ATOP);
  const CColor air = Mix(scene.horizon, scene.zenith, 0.45) * (0.45 + 0.35 * distance);
  cairo_set_source_rgba(tint, scene.zenith.r * 0.25, scene.zenith.g * 0.25, scene.zenith.b * 0.3, scene.shade);
  cairo_paint(tint);
  // The air goes over the shade, so at distance 1 it hides the drawing's colours completely and
  // leaves its outline.
  cairo_set_source_rgba(tint, air.r, air.g, air.b, distance);
  cairo_paint(tint);
  cairo_set_operator(tint, CAIRO_OPERATOR_OVER);
  cairo_t* cairo = canvas.Cairo();
  cairo_save(cairo);
  // The transformation has to be set before the source, because cairo fixes the position of a
  // source with the matrix in force at that moment.
  place(cairo);
  cairo_set_source_surface(cairo, cairo_get_target(drawing.Cairo()), 0, 0);
  cairo_pattern_set_filter(cairo_get_source(cairo), CAIRO_FILTER_BEST);
  cairo_paint(cairo);
  cairo_restore(cairo);
}

}  // namespace

// Draws the ship on a canvas of its own that ends at the waterline, so the part below is cut off.
// From its outline comes the reflection; then the tinted ship and its foam go onto the scene. The
// drawing's own units are 640 wide with the middle at 320.
std::vector<CPoint2> PlaceShip(CCanvas& canvas, CPoint2 at, double width, const CShipShape& ship, int nationality,
                               const CScene& scene, double distance, bool toTheLeft) {
  const double scale = width / ShipWidth(ship), mirror = toTheLeft ? -1 : 1;
  const int columns = static_cast<int>(640 * scale), rows = static_cast<int>(kShipWaterline * scale);
  CCanvas drawing(columns, rows);
  std::vector<CPoint2> muzzles;
  // The offset depends on the mirroring so that unit 320 lands in the middle of the canvas
  // whichever way the ship heads.
  drawing.Placed({columns / 2.0 - 320 * scale * mirror, rows - kShipWaterline * scale}, scale * mirror, scale,
                 [&] { muzzles = DrawHullAndDecks(drawing, ship, nationality); });
  // Muzzles come back in the drawing's units and are moved to the scene with the same scale and
  // mirroring.
  for (CPoint2& p : muzzles) p = {at.x + (p.x - 320) * scale * mirror, at.y + (p.y - kShipWaterline) * scale};
  const CPoint corner{static_cast<int>(std::round(at.x)) - columns / 2, static_cast<int>(std::round(at.y)) - rows};

  // Its reflection, broken by the waves.
  std::vector<double> heights(columns);
  // Finds the topmost solid pixel of each column, measured up from the waterline. An empty column
  // stays 0 and casts no reflection.
  for (int x = 0; x < columns; ++x)
    for (int y = 0; y < rows && heights[x] == 0; ++y)
      if (drawing.Pixel(x, y).a > 0.5) heights[x] = rows - y;
  const int reach = static_cast<int>(90 * scale);
  canvas.Shade(CRect::At(corner.x, corner.y + rows, columns, reach), [&](int x, int y) {
    const double down = y - at.y, ripple = Noise(x * 0.06 / scale, down * 0.5 / std::sqrt(scale), 3, 31) - 0.5;
    const double column = x - corner.x + ripple * (4 + down * 0.7);
    // The reflection is shortened to 62%: a mast 100 pixels high reaches 62 down. The ripple
    // shifts the column that is looked up, and more so with depth, which frays the outline.
    if (column < 0 || column >= columns || heights[static_cast<size_t>(column)] * 0.62 <= down)
      return CColor(0, 0, 0, 0);
    const double fade = (1 - down / (reach + 1)) * (1 - distance * 0.7);
    // The reflection is a darkening in the colour of the water; the ship's own colours are not
    // mirrored.
    return (scene.water * 0.45).Alpha(fade * std::clamp(0.62 + ripple * 1.9, 0.0, 0.95));
  });
  PlaceDrawing(canvas, drawing, scene, distance, [&](cairo_t* cairo) { cairo_translate(cairo, corner.x, corner.y); });
  if (scene.anchored) return muzzles;
  const double side = toTheLeft ? -1 : 1;  // bow wave and wake
  const CColor foam =
      Mix(CColor(0.95, 0.97, 1), scene.horizon, 0.25 + distance * 0.5).Alpha(0.75 * (1 - distance * 0.5));
  for (int i = 0; i < 150; ++i) {
    // Squaring t crowds the foam at the bow. It starts at 0.487 of the width before the middle and
    // trails off just behind it.
    const double t = Noise(i * 3.7, 2, 1, 41), along = t * t, x = at.x + side * width * (0.487 - along * 0.52);
    const double lift = width * 0.012 * (1 - std::sqrt(along)) * Noise(i * 1.3, 5, 1, 42);
    canvas.Glow({x, at.y + width * 0.004 * t - lift}, std::max(0.8, width * 0.009 * (1.15 - t)), foam);
  }
  canvas.Ellipse({at.x - side * width * 0.56, at.y + 1}, width * 0.09, std::max(0.6, width * 0.0035), foam);
  return muzzles;
}

void PlaceAircraft(CCanvas& canvas, CPoint2 at, double width, const CAircraftShape& aircraft, int nationality,
                   const CScene& scene, double distance, bool toTheRight, double angle) {
  CCanvas drawing(640, 158);
  DrawAircraft(drawing, aircraft, nationality);
  // Measures what is really painted, so `width` means the aircraft itself and not the 640 pixels
  // of its canvas.
  const CRect part = drawing.Covered();
  const double scale = width / part.Width();
  PlaceDrawing(canvas, drawing, scene, distance, [&](cairo_t* cairo) {
    // Read these from the bottom up: the aircraft's middle goes to the origin, is scaled and
    // mirrored, then turned, then moved to `at`. As the turn follows the mirroring, a positive
    // angle is clockwise on screen for both directions.
    cairo_translate(cairo, at.x, at.y);
    cairo_rotate(cairo, angle * std::numbers::pi / 180);
    cairo_scale(cairo, toTheRight ? -scale : scale, scale);
    cairo_translate(cairo, -(part.left + part.right) / 2.0, -(part.top + part.bottom) / 2.0);
  });
}

// The light comes from the left.
static void PaintShadow(CCanvas& canvas, CPoint2 at, double width) {
  // The shadow is shifted to the right by 6% of its width and stays at least a pixel thick in each
  // half, so that small figures keep one.
  canvas.Ellipse({at.x + width * 0.06, at.y}, width * 0.5, std::max(1.0, width * 0.035), CColor(0.1, 0.12, 0.08, 0.45));
}

CPoint2 PlaceLandWeapon(CCanvas& canvas, CPoint2 at, double scale, const CLandWeaponShape& weapon, int nationality,
                        bool toTheLeft) {
  CCanvas drawing(640, 158);
  const CPoint2 muzzle = DrawLandWeapon(drawing, weapon, nationality);
  const CRect part = drawing.Covered();
  // The ground line lies 3 units above the lowest painted row, so the weapon sinks a little into
  // its shadow. A negative `side` mirrors it.
  const double middle = (part.left + part.right) / 2.0, ground = part.bottom - 3, side = toTheLeft ? -scale : scale;
  PaintShadow(canvas, at, part.Width() * scale);
  canvas.Placed({at.x - side * middle, at.y - ground * scale}, side, scale, [&] {
    cairo_set_source_surface(canvas.Cairo(), cairo_get_target(drawing.Cairo()), 0, 0);
    cairo_pattern_set_filter(cairo_get_source(canvas.Cairo()), CAIRO_FILTER_BEST);
    cairo_paint(canvas.Cairo());
  });
  // The same mapping as for the picture: at scale 0.5 a muzzle 40 units right of the middle ends
  // up 20 pixels to the right, or 20 to the left when mirrored.
  return {at.x + side * (muzzle.x - middle), at.y + (muzzle.y - ground) * scale};
}

void PlaceSoldier(CCanvas& canvas, CPoint2 at, double height, int nationality, int pose, bool toTheLeft) {
  PaintShadow(canvas, {at.x + height * 0.06, at.y}, height * 0.6);
  // The size goes into the drawing of the soldier, so the placement only mirrors him about `at`.
  canvas.Placed(at, toTheLeft ? -1 : 1, 1, [&] { DrawSoldier(canvas, {0, 0}, height, nationality, pose); });
}

void PaintSmoke(CCanvas& canvas, CPoint2 from, double length, double rise, const CColor& color, unsigned seed) {
  const int puffs = static_cast<int>(std::abs(length) / 3) + 8;
  // From the far end back to the source, so the young, dense puffs lie on top. A negative length
  // drifts to the left; sizes use its absolute value.
  for (int i = puffs; i >= 0; --i) {
    const double t = static_cast<double>(i) / puffs,
                 wobble = (Noise(i * 0.25, 1, 2, seed) - 0.5) * std::abs(length) * 0.12 * t;
    const double radius = std::abs(length) * (0.016 + 0.085 * std::sqrt(t) * (0.7 + 0.6 * Noise(i * 0.7, 4, 1, seed)));
    // The root makes smoke climb fast and then level out: after a quarter of the way it has half
    // its rise.
    const CPoint2 at{from.x + length * t, from.y - rise * std::sqrt(t) + wobble};
    canvas.Glow(at, radius * 1.7, color.Alpha(color.a * 0.5 * (1 - t * 0.9)));
    canvas.Glow({at.x, at.y - radius * 0.3}, radius, (color * 1.35).Alpha(color.a * 0.22 * (1 - t)));
  }
}

namespace {

CColor HeatColor(double heat) {  // below 0 it only smokes
  const CColor colors[] = {CColor(0x5A1D10), CColor(0xC63C12), CColor(0xFF8A22), CColor(0xFFD266), CColor(0xFFFCEC)};
  // Stopping at 0.999 keeps the index at 3 or less, so that the colour after it exists. Heat 0.5
  // gives place 2, the pure orange.
  const double place = std::clamp(heat, 0.0, 0.999) * 4;
  return Mix(colors[static_cast<int>(place)], colors[static_cast<int>(place) + 1], place - static_cast<int>(place));
}

// What a cloud of smoke or water looks like at a place, counted in its radii from its middle.
struct CFold {
  // `edge` is the distance from the middle after the noise has roughened it, `density` how solid
  // the cloud is there, and `light` runs from 0 to 1.
  double fold, edge, density, light;  // light from the upper left
};

CFold FoldAt(double x, double y, double age, unsigned seed) {
  const auto folds = [&](double u, double v) { return Noise(u * 2.3 + 9, v * 2.3 - age * 0.6 + 9, 4, seed + 61); };
  // The folds push the outline in and out: at 0.8 radii a fold of 0.7 gives an edge of 1.02,
  // outside the cloud, and one of 0.3 gives 0.58, well inside.
  const double fold = folds(x, y), edge = std::hypot(x, y) + (fold - 0.5) * 1.1;
  // Compares the fold with one a little to the lower right. If that is higher, the surface here
  // faces the light. The last term darkens the lower right of the whole cloud.
  const double lit = 0.5 + (folds(x + 0.09, y + 0.12) - fold) * 3.4 - (x + y * 1.2) * 0.2;
  return {fold, edge, Rise(0.96, 0.74, edge), std::clamp(lit, 0.0, 1.0)};
}

// Shared by puffs and bursts: it works out the shape, and the callback only picks a colour from
// the fold. The callback runs just where the cloud has density.
void ShadeCloud(CCanvas& canvas, CPoint2 at, double radius, double age, unsigned seed,
                const std::function<CColor(const CFold&)>& color) {
  const double reach = radius * 1.15;
  const CRect area{static_cast<int>(at.x - reach), static_cast<int>(at.y - reach), static_cast<int>(at.x + reach) + 1,
                   static_cast<int>(at.y + reach) + 1};
  canvas.Shade(area, [&](int x, int y) {
    const CFold fold = FoldAt((x + 0.5 - at.x) / radius, (y + 0.5 - at.y) / radius, age, seed);
    return fold.density > 0 ? color(fold).Alpha(fold.density) : CColor(0, 0, 0, 0);
  });
}

}  // namespace

void PaintPuff(CCanvas& canvas, CPoint2 at, double radius, const CColor& dark, const CColor& light, unsigned seed) {
  ShadeCloud(canvas, at, radius, 0, seed, [&](const CFold& fold) { return Mix(dark, light, fold.light); });
}

void PaintBurst(CCanvas& canvas, CPoint2 at, double radius, double age, unsigned seed) {
  ShadeCloud(canvas, at, radius, age, seed, [&](const CFold& fold) {
    // In the middle, with a fold of 0.5, heat falls from 1.25 at age 0 to 0.475 at 0.5 and -0.3 at
    // 1. The edge is cooler, so the fire dies from the outside in.
    const double heat = 1.25 - age * 1.55 - fold.edge * 0.75 + (fold.fold - 0.5) * 1.7;
    // Smoke near the fire takes on an orange glow, beginning at a heat of -0.35, before it turns
    // into flame around 0.
    const CColor smoke =
        Mix(CColor(0x2A2522), CColor(0xA79A8C), fold.light) + CColor(0.5, 0.2, 0.05) * std::max(0.0, heat + 0.35);
    return Mix(smoke, HeatColor(heat), Rise(-0.12, 0.12, heat));
  });
}

void PaintFire(CCanvas& canvas, CPoint2 at, double radius, unsigned seed) {
  // The glow goes first so that the burst lies over it.
  canvas.Glow(at, radius * 2.6, CColor(1, 0.55, 0.18, 0.45));
  PaintBurst(canvas, at, radius * 1.15, 0.3, seed);
}

void PaintFlames(CCanvas& canvas, CPoint2 foot, double width, double height, unsigned seed) {
  canvas.Glow({foot.x, foot.y - height * 0.3}, std::max(width, height) * 1.3, CColor(1, 0.5, 0.15, 0.4));
  const CRect area{static_cast<int>(foot.x - width), static_cast<int>(foot.y - height * 1.2),
                   static_cast<int>(foot.x + width) + 1, static_cast<int>(foot.y) + 1};
  canvas.Shade(area, [&](int px, int py) {
    // y counts up from the foot in flame heights, x from the middle in half widths. The area is
    // twice as wide as the flame to leave room for its tongues.
    const double y = (foot.y - py - 0.5) / height, x = (px + 0.5 - foot.x) / (width * 0.5);
    // Tongues: thin noise, drawn out upwards.
    const double tongue = Noise(x * 2.2 + 5, y * 1.5 - seed * 0.7 + 9, 4, seed + 71);
    // With a tongue of 0.5 the middle has 1.1 at the foot and 0.15 at full height, which is
    // already transparent; only stronger tongues reach beyond.
    const double heat = 1.35 * tongue + 0.42 - y * 0.95 - x * x * 0.42;
    return HeatColor(heat * 1.15 - 0.1).Alpha(Rise(0.2, 0.42, heat) * Rise(-0.01, 0.05, y));
  });
}

void PaintFlash(CCanvas& canvas, CPoint2 from, CPoint2 to, double width, unsigned seed) {
  const double dx = to.x - from.x, dy = to.y - from.y, length = std::hypot(dx, dy);
  const CRect area{static_cast<int>(std::min(from.x, to.x) - width), static_cast<int>(std::min(from.y, to.y) - width),
                   static_cast<int>(std::max(from.x, to.x) + width) + 1,
                   static_cast<int>(std::max(from.y, to.y) + width) + 1};
  canvas.Shade(area, [&](int px, int py) {
    // `along` is the share of the way from muzzle to tip, `across` the distance from the axis in
    // pixels. Both divide by the length, so the two points must differ.
    const double x = px + 0.5 - from.x, y = py + 0.5 - from.y, along = (x * dx + y * dy) / (length * length),
                 across = std::abs(x * dy - y * dx) / length;
    if (along < -0.06 || along > 1) return CColor(0, 0, 0, 0);
    // It swells at once and runs out in tongues.
    const double room = width * 0.5 * std::pow(std::max(0.0, along + 0.06), 0.45) * (1 - along) * 2;
    const double tongue = Noise(along * 5 + 3, across / width * 4 + 7, 3, seed + 81) - 0.5;
    // Heat is highest on the axis and falls to 0 at the half width `room`. The 0.1 avoids dividing
    // by zero at the tip, where `room` ends.
    const double heat = 1 - across / std::max(0.1, room) + tongue * 1.1;
    return HeatColor(0.35 + heat * 0.75 - along * 0.25).Alpha(Rise(0, 0.25, heat));
  });
}

void PaintMuzzleFire(CCanvas& canvas, CPoint2 at, double size, int frame, double direction) {
  // Indexed by frame, so it must lie between 0 and 5. The flash peaks in frame 1 and is over by 4;
  // smoke peaks in 3. Frame 0 shows nothing.
  static constexpr double kFlash[] = {0, 1, 0.75, 0.2, 0, 0}, kSmoke[] = {0, 0.3, 0.8, 1, 0.72, 0.4};
  // Smoke drifts up and to the left whichever way the gun points: at size 20, frame 3 has moved it
  // about 4 pixels left and 5 up.
  const double drift = frame * size * 0.22;
  for (int i = 0; i < 9; ++i) {
    const double t = i / 8.0, radius = size * (0.25 + 0.2 * frame) * (0.7 + 0.5 * Noise(i * 1.3, frame * 0.2, 2, 9));
    canvas.Glow({at.x + direction * size * t * 1.5 - drift * 0.3,
                 at.y - size * t * 0.35 - drift * 0.35 + (Noise(i, 2, 1, 8) - 0.5) * size},
                radius, CColor(0.62, 0.58, 0.52, 0.8 * kSmoke[frame]));
  }
  // Smoke is painted before this point, so the flash lies over it.
  if (kFlash[frame] == 0) return;
  const double f = kFlash[frame];
  canvas.Glow({at.x + direction * size * 0.7, at.y - size * 0.15}, size * 2.6 * f, CColor(1, 0.55, 0.15, 0.5 * f));
  for (int i = 0; i < 7; ++i) {
    // Seven tongues fan out to 0.6 radians on both sides; the middle one is 1.7 sizes long, the
    // outer ones 0.86.
    const double a = (i - 3) * 0.2, r = size * (1.7 - std::abs(i - 3) * 0.28) * f;
    canvas.Polygon({{at.x, at.y - 1.5},
                    {at.x + direction * r * std::cos(a), at.y + r * std::sin(a) - r * 0.18},
                    {at.x, at.y + 1.5}},
                   CColor(1, 0.72, 0.25, 0.9));
  }
  // Smaller and whiter glows follow on top, so the flash is hottest next to the muzzle.
  canvas.Glow({at.x + direction * size * 0.35, at.y - size * 0.05}, size * 0.95 * f, CColor(1, 0.86, 0.45));
  canvas.Glow({at.x + direction * size * 0.25, at.y}, size * 0.5 * f, CColor(1, 1, 0.92));
}

void PaintSplash(CCanvas& canvas, CPoint2 at, double height, unsigned seed) {
  for (int i = 0; i < 60; ++i) {
    // The column widens towards the top while its blobs shrink and fade, so it is dense at the
    // foot and loose above.
    const double t = i / 60.0, spread = height * 0.13 * (0.5 + t * 0.9), n = Noise(i * 1.9, 3, 1, seed) - 0.5;
    const double radius = height * 0.075 * (1.15 - t * 0.75);
    canvas.Glow({at.x + n * spread * 2, at.y - height * t}, radius * 1.9, CColor(0.93, 0.97, 1, 0.62 * (1.1 - t)));
  }
  for (int i = 0; i < 26; ++i) {
    // Drops thrown far to the side fly lower: at the outermost the height is cut to 40%, which
    // rounds the spray into a fan.
    const double n = Noise(i * 2.7, 8, 1, seed) * 2 - 1;
    canvas.Disc(
        {at.x + n * height * 0.32, at.y - height * (0.15 + 0.85 * Noise(i, 6, 1, seed)) * (1 - std::abs(n) * 0.6)}, 1,
        CColor(0.96, 0.98, 1, 0.8));
  }
  // Foam at the foot comes last and hides where the column meets the water.
  canvas.Glow(at, height * 0.2, CColor(0.93, 0.97, 1, 0.8));
  canvas.Ellipse(at, height * 0.24, std::max(1.2, height * 0.03), CColor(0.93, 0.97, 1, 0.45));
}
