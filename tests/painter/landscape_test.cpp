/*
 * Paints small landscapes through one fixed camera and reads back single pixels. Seen sends a
 * place in the world through the same camera that painted it, so the checks need no pixel
 * positions of their own. Colours are compared with one another, which leaves the shading free to
 * vary.
 */
#include "painter/landscape.h"

#include <gtest/gtest.h>

namespace {

constexpr CRect kView{0, 0, 200, 120};
const CCamera kCamera = Aimed({.horizon = 10, .height = 50}, kView);

CColor Seen(const CCanvas& canvas, const CVec& place) {
  const CPoint2 at = kCamera.At(place);
  return canvas.Pixel(static_cast<int>(at.x), static_cast<int>(at.y));
}

TEST(Landscape, ThingsStandWhereTheEyeSeesThemAndThrowShadows) {
  CLandscape land;
  land.ground = [](double, double, double, double) { return CMatter(CColor(0.5, 0.5, 0.5)); };
  CModel tower;
  tower.Block({-5, 0, -5}, {5, 20, 5}, Plain(CColor(1, 0, 0), 0));
  land.Place(tower, {10, 0, 200}, 30);
  for (const CScene& scene : {ClearDay(), Night()}) {
    CCanvas canvas(kView.Width(), kView.Height());
    PaintLandscape(canvas, kView, kCamera, land, scene);
    // The wall point is halfway up the tower's 20 units. The open ground lies 50 units to the left
    // of its middle, and the shaded spot 9 units on along both x and z.
    const CColor wall = Seen(canvas, {10, 10, 194}), open = Seen(canvas, {-40, 0, 200}),
                 shade = Seen(canvas, {19, 0, 209});
    EXPECT_GT(wall.r, wall.g * 1.05);
    EXPECT_LT(shade.g, open.g * 0.85) << "the light comes from the left, behind the eye";
    EXPECT_EQ(canvas.Pixel(100, 3).a, 0) << "nothing of the sky is covered";
  }
}

TEST(Landscape, HillsHideWhatLiesBehindThemAndTheSeaStaysAsItWas) {
  CLandscape land;
  land.top = 40;
  // Left of x 0 the ground is at -1, under the sea. Elsewhere it is 1 high, with a ridge of 40
  // between z 180 and 220; the hut at z 240 stands behind it.
  land.height = [](double x, double z) { return x < 0 ? -1.0 : z > 180 && z < 220 ? 40.0 : 1.0; };
  land.ground = [](double, double, double height, double) {
    return CMatter(height > 20 ? CColor(1, 0, 0) : CColor(0, 1, 0));
  };
  CModel hut;
  hut.Block({-4, 0, -4}, {4, 8, 4}, Plain(CColor(0, 0, 1), 0));
  land.Place(hut, {30, 0, 240});
  CCanvas canvas(kView.Width(), kView.Height());
  PaintLandscape(canvas, kView, kCamera, land, ClearDay());
  // Red is the ridge's colour and blue the hut's, so more red than blue means that the ridge
  // covers the hut.
  const CColor hidden = Seen(canvas, {30, 4, 236}), before = Seen(canvas, {30, 1, 150});
  EXPECT_GT(hidden.r, hidden.b);
  EXPECT_GT(before.g, before.r);
  EXPECT_EQ(Seen(canvas, {-20, 0, 150}).a, 0);
}

}  // namespace
