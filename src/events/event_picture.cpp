// The screen of the events: a roadstead of the Inland Sea in the evening, and the frames that notices lie in.
#include "events/event_picture.h"

#include <algorithm>
#include <cmath>

#include "events/event_layout.h"
#include "painter/country.h"
#include "painter/style.h"

namespace {

// Starts from Dawn and replaces what makes the evening; fields not named here keep their values
// from there.
CScene Evening() {
  CScene scene = Dawn();
  scene.zenith = CColor(0x11234A), scene.horizon = CColor(0xCF7654), scene.sun = CColor(0xFF9448);
  scene.sunX = 0.5, scene.sunHeight = 0.03, scene.sunSize = 0.024, scene.clouds = 0.42;
  scene.cloudLight = CColor(0xF08E70), scene.cloudDark = CColor(0x352F58), scene.water = CColor(0x0A1D36);
  scene.swell = 0.7;
  scene.anchored = true;
  return scene;
}

// A launch that takes officers ashore.
CModel Launch() {
  // Lengths run along x, with the bow at the positive end: the hull reaches from -7.6 to 7.9 and
  // is 3 wide. PaintLaunch relies on this for the wake.
  const CSurface hull = Plain(CColor(0x5A6268)), cabin = Plain(CColor(0xD8D2C0)), brass = Plain(CColor(0xC08A3C));
  CModel model;
  model.Prism(CModel::EAxis::kZ, {{-7.5, 0}, {-7.6, 1.3}, {7.9, 1.7}, {6.9, 0}}, -1.5, 1.5, hull)
      .Block({-4.6, 1.3, -1.2}, {-0.8, 2.7, 1.2}, Walls(CColor(0xD8D2C0), 1.4, 0.9))
      .Block({-5, 2.7, -1.35}, {-0.5, 2.85, 1.35}, cabin)
      .Block({1.6, 1.3, -1.1}, {4, 2.3, 1.1}, cabin)
      .Cone({0.7, 1.3, 0}, {0.7, 3.3, 0}, 0.34, 0.3, brass)
      .Cone({-7.2, 1.3, 0}, {-7.7, 4.2, 0}, 0.06, 0.06, hull)
      .Cone({5.2, 1.5, 0}, {5.2, 3.1, 0}, 0.28, 0.2, hull)
      .Ball({5.2, 3.3, 0}, {0.22, 0.26, 0.22}, hull);
  return model;
}

// Wooded islands behind each other.
CLandscape Islands() {
  constexpr struct {
    double x, z, width, height;
  } kIslands[] = {{-1750, 4200, 1000, 330}, {-500, 7600, 1300, 330}, {1450, 8200, 1500, 480}, {2500, 5000, 1000, 360}};
  CLandscape land;
  land.top = 560;
  // Captured by copy because the landscape, and this function with it, outlives the local table.
  // Outside all islands the ground is at -3, under the water. Where islands overlap the higher one
  // counts.
  land.height = [=](double x, double z) {
    double height = -3;
    for (const auto& [atX, atZ, width, top] : kIslands) {
      const double away = std::hypot((x - atX) / width, (z - atZ) / (width * 0.8));
      // Falls from the middle of an island to its rim, roughened by Hills. If Hills gives 1, the
      // tallest island has 480 * 1.15 - 3 = 549 at its middle, which is still within the 560 of
      // land.top.
      if (away < 1) height = std::max(height, top * (1 - away * away) * (0.35 + 0.8 * Hills(x, z, 900, 5)) - 3);
    }
    return height;
  };
  land.ground = [](double x, double z, double y, double steep) -> CMatter {
    // Sand up to a height of 4, woods above it, and rock mixed in by up to half where steep is 1.
    return Mix(y < 4 ? kSand : kWoods, kRock, steep * 0.5) * Grain(x, z);
  };
  return land;
}

// Hills darken the water before them, as far as the waves let them.
void PaintIslands(CCanvas& canvas, const CRect& screen, int horizon, const CScene& scene) {
  CScene air = scene;  // far hills are violet
  air.horizon = CColor(0x8E5A72), air.haze = 0.7;
  // On a canvas of their own, so that their outline can be measured from the alpha and the mist
  // kept to them.
  CCanvas islands(screen.Width(), screen.Height());
  PaintLandscape(islands, screen, {.horizon = horizon + 0.0, .height = 26}, Islands(), air);
  const int shore = islands.Covered().bottom;
  // For each column, how many covered rows there are from the horizon upwards. Open sea gives 0.
  std::vector<int> heights(screen.Width());
  for (int x = 0; x < screen.Width(); ++x)
    while (heights[x] < shore && islands.Pixel(x, horizon - heights[x]).a > 0.5) ++heights[x];
  canvas.Shade({screen.left, horizon, screen.right, horizon + 90}, [&](int x, int y) {
    // The reflection. Each point looks up the height of a column shifted sideways by the waves,
    // and the shift grows with the distance from the horizon. For a height of 50 the reach is 46
    // rows: full darkness up to about row 14, then fading out to nothing at 46.
    const double down = y - horizon, waves = Noise(x / 26.0, std::sqrt(down) * 5, 3, 31) - 0.5;
    const int from = std::clamp(static_cast<int>(x + waves * down), 0, screen.Width() - 1);
    const double reach = heights[from] * 0.9 + 1;
    return CColor(0x2A2346).Alpha(0.8 * Rise(reach, reach * 0.3, down) * std::clamp(0.8 + waves * 2.6, 0.0, 1.0));
  });
  const CColor mist(0xC27C70);
  // ATOP leaves the alpha as it is, so the mist tints the islands and not the empty sky around
  // them. The islands go onto the canvas only after that, over their own reflection.
  cairo_set_operator(islands.Cairo(), CAIRO_OPERATOR_ATOP);
  islands.FillDown({screen.left, horizon - 62, screen.right, shore}, mist.Alpha(0), mist.Alpha(0.62));
  canvas.Copy(islands, screen, {});
  // 18 lamps on the left, from x 20, and 12 on the right, from 850; the middle stays dark.
  for (int i = 0; i < 30; ++i) {  // the first lamps ashore
    const double x = (i < 18 ? 20 + i * 15 : 850 + (i - 18) * 14) + 11 * Noise(i * 1.7, 3, 1, 5);
    const double y = horizon + 3 - 9 * Noise(i * 2.3, 7, 1, 6) * Noise(i * 1.1, 1, 1, 7);
    canvas.Glow({x, y}, 4, CColor(1, 0.72, 0.36, 0.5)), canvas.Glow({x, y}, 1.3, CColor(1, 0.9, 0.66));
  }
}

// With its wake; the bow points to the right.
void PaintLaunch(CCanvas& canvas, const CRect& screen, int horizon, const CScene& scene) {
  // The same horizon and height as for the islands, so the launch rides on the same sea.
  const CCamera camera = Aimed({.horizon = horizon + 0.0, .height = 26}, screen);
  constexpr CVec kPlace{24, 0, 170};
  const CPoint2 at = camera.At(kPlace);
  // Pixels to one unit of the model at the distance of the launch; wake and shadow are scaled by
  // it.
  const double metre = camera.focus / kPlace.z;
  for (int i = 0; i < 420; ++i) {
    // The power crowds the strokes near the boat. They begin 7 units before its middle, close to
    // the bow, and trail off behind it, spreading from 0.4 to about 2.95 on either side. Every
    // third stroke is dark, and the fading stays above zero because away can't pass 34 of 36 while
    // the noise is at most 1.
    const double away = 34 * std::pow(Noise(i * 3.7, 2, 1, 41), 1.4), side = i % 2 ? 1 : -1;
    const double spread = side * (0.4 + away * 0.075) + 0.5 * (Noise(i * 1.9, 8, 1, 43) - 0.5);
    const CPoint2 spot = camera.At({kPlace.x + 7 - away, 0, kPlace.z + spread * 5});
    const double length = metre * (0.5 + 0.9 * Noise(i * 1.3, 5, 1, 42));
    canvas.Line({spot.x - length, spot.y}, {spot.x + length, spot.y},
                Mix(CColor(0xFFD9B4), CColor(0x15203C), i % 3 ? 0.0 : 1.0).Alpha(0.5 * (1 - away / 36)), 1);
  }
  // The shadow on the water goes under the boat, so it has to be painted before it.
  canvas.Ellipse({at.x, at.y + metre * 0.7}, metre * 7.2, metre * 0.75, CColor(0.03, 0.05, 0.12, 0.7));
  CLandscape boat;
  boat.models.push_back({Launch(), kPlace, 8, 1});
  PaintLandscape(canvas, screen, camera, boat, scene);
}

// The large ships lie where neither the frames of a notice nor the banner of a new turn covers them.
void PaintRoadstead(CCanvas& canvas, const CRect& screen) {
  constexpr int kHorizon = 338;
  const CScene scene = Evening();
  // Painted from far to near: sky and sea, islands, the small ships near the horizon, the two
  // large ones, and the launch last. The dark veil at the end covers them all from row 460 down.
  PaintSkyAndSea(canvas, screen, kHorizon, scene, 17);
  PaintIslands(canvas, screen, kHorizon, scene);
  PlaceShip(canvas, {392, 350}, 84, {"高雄"}, 0, scene, 0.42);
  PlaceShip(canvas, {474, 346}, 44, {"陽炎"}, 0, scene, 0.5);
  PlaceShip(canvas, {606, 347}, 52, {"陽炎"}, 0, scene, 0.5, true);
  PlaceShip(canvas, {660, 351}, 64, {"川内"}, 0, scene, 0.42, true);
  PlaceShip(canvas, {180, 388}, 336, {"長門"}, 0, scene, 0.08);
  PlaceShip(canvas, {850, 386}, 324, {"赤城"}, 0, scene, 0.1, true);
  PaintLaunch(canvas, screen, kHorizon, scene);
  canvas.FillDown({0, 460, 1024, 660}, CColor(0.01, 0.03, 0.08, 0), CColor(0.01, 0.03, 0.08, 0.62));
}

}  // namespace

// Both rectangles are in the coordinates of the canvas. The inner one is filled last and has two
// rims just outside it, so a picture of exactly its size leaves the rims visible.
void PaintNoticeFrame(CCanvas& canvas, const CRect& outer, const CRect& inner) {
  canvas.FillDown(outer, CColor(0x1B3A54), CColor(0x0B1C2F));
  canvas.Frame(outer, kBrassDark);
  canvas.Frame(outer.Inflated(-1), kBrass);
  canvas.Frame(outer.Inflated(-3), kBrassDark);
  canvas.Frame(inner.Inflated(2), kBrass);
  canvas.Frame(inner.Inflated(1), kBrassDark);
  canvas.Fill(inner, kInk);
}

PAINT("EVENTBG1.bmp", 1024, 685) {
  const CRect screen{0, 0, kEventScreen.cx, kEventScreen.cy};
  // Clipped to the screen, because the rows from 660 on belong to the lit face of the button.
  canvas.Clipped(screen, [&] { PaintRoadstead(canvas, screen); });
  Face(canvas, CRect::At(kEventOk.lit.x, kEventOk.lit.y, kEventOk.place.Width(), kEventOk.place.Height()), "OK",
       EFace::kLit);
}

PAINT("EURBASE2.bmp", 782, 253) {
  // Turns places on the screen into places on this bitmap: the text at 140, 415 goes to 19, 16 and
  // the button at 460, 626 to 339, 227. The button drawn here thus falls exactly on the one that
  // the frame covers.
  const CPoint by{-kEventTextFrame.left, -kEventTextFrame.top};
  PaintNoticeFrame(canvas, {0, 0, 782, 253}, kEventText.Moved(by.x, by.y));
  canvas.Fill(kEventText.Moved(by.x, by.y), CColor(0x000000));  // as the text's window
  Face(canvas, kEventOk.place.Moved(by.x, by.y), "OK");
}

PAINT("eurbase1.bmp", 510, 374) {
  // The opening comes to lie at 25, 22 and is 460 by 330, the size in which the maps of Europe are
  // painted.
  PaintNoticeFrame(canvas, {0, 0, 510, 374}, kEventMap.Moved(-kEventMapFrame.left, -kEventMapFrame.top));
}

PAINT("eventbg2.bmp", 674, 186) {
  // The size of the bitmap is that of kEventPictureFrame; the opening, 640 by 158, begins at 17,
  // 14.
  PaintNoticeFrame(canvas, {0, 0, 674, 186}, kEventPicture.Moved(-kEventPictureFrame.left, -kEventPictureFrame.top));
}
