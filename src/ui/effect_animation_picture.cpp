/*
 * Paints the strips that the battle films are played from and registers them by file name during
 * static initialisation. AddStrip hands AddPicture a painter that draws the background once and
 * then the six frames, each through PaintFrame on a canvas of its own. PaintFrame chooses the
 * scene by kind; the scenes place what moves from the frame number alone, so no state passes from
 * one frame to the next.
 */
#include <cmath>

#include "painter/country.h"
#include "painter/data_files.h"
#include "painter/ship_drawing.h"
#include "platform/text.h"
#include "ui/effect_animation_layout.h"

namespace {

constexpr int kHorizon = 96, kGroundGuns = 8;
const CRect kFrame{0, 0, kEffectFrame.cx, kEffectFrame.cy};

// A ship fires to the right with all guns that bear; `middle` is where its middle lies in the frame.
void Salvo(CCanvas& canvas, int frame, const CScene& scene, const CShipShape& ship, int nation, double width,
           double middle, double fire) {
  // Only muzzles ahead of the ship's middle flash; those behind it are taken not to bear on a
  // target to the right.
  for (const CPoint2& muzzle : PlaceShip(canvas, {middle, 158}, width, ship, nation, scene, 0.06))
    if (muzzle.x > middle) PaintMuzzleFire(canvas, {muzzle.x, muzzle.y}, fire, frame, 1);
}

void Torpedoes(CCanvas& canvas, int frame, const CScene& scene, const CShipShape& ship, int nation) {
  PlaceShip(canvas, {128, 138}, 238, ship, nation, scene, 0.08);
  for (int i = 0; i < 3; ++i) {  // out of the tubes, into the water, away with a white track
    // Each torpedo runs 0.7 frames behind the one before. In frame 2 they have t = 2, 1.3 and 0.6:
    // the first is in the water, the other two are still in the air.
    const double t = frame - 0.7 * i;
    if (t < 0.3) continue;
    const double x = 118 + t * 42 + i * 8, y = 122 + std::min(t, 1.6) * 21 + i * 5;
    if (t < 1.5) {
      canvas.Line({x, y}, {x + 26, y + 5}, CColor(0x2C343A), 4);
      canvas.Line({x + 2, y - 1}, {x + 24, y + 3.5}, CColor(0x9AA5AC), 1.2);
    } else {
      // The track begins where the torpedo was at t = 1.5, when it changed from air to water.
      canvas.Line({118 + 1.5 * 42 + i * 8.0, y + 2}, {x + 20, y + 5}, CColor(0.95, 0.98, 1, 0.75), 2.4);
      canvas.Glow({x + 22, y + 5}, 7, CColor(1, 1, 1, 0.8));
      if (t < 2.8) PaintSplash(canvas, {186 + i * 8.0, y + 2}, 20 - t * 4, i);
    }
  }
}

void DepthCharges(CCanvas& canvas, int frame, const CScene& scene, const CShipShape& ship, int nation) {
  // One height for each of the kEffectFrames frames; more frames need more entries here.
  static constexpr double kHeights[] = {0, 6, 34, 62, 50, 22};
  for (int i = 0; i < 3; ++i) {
    // Each column is lower than the one before by a fifth of the first: 34, 27.2 and 20.4 in frame
    // 2.
    const double height = kHeights[frame] * (1 - 0.2 * i), x = 38 + i * 44;
    if (frame < 2) canvas.Disc({x + 40 - frame * 30, 108 - 14.0 * frame * (2 - frame) + i * 4}, 3.5, CColor(0x20282E));
    if (height > 0)
      canvas.Ellipse({x, 150 + i * 5.0}, 10 + height * 0.3, 2 + height * 0.05, CColor(0.92, 0.97, 1, 0.4)),
          PaintSplash(canvas, {x, 150 + i * 5.0}, height, i + 3);
  }
  PlaceShip(canvas, {236, 128}, 190, ship, nation, scene, 0.1);
}

void SubmarineAttack(CCanvas& canvas, int frame, bool day, int nation) {
  PaintUnderwater(canvas, kFrame, day, 2);
  // The boat is drawn on a canvas of its own and then laid over the water as a whole: with one
  // alpha for the finished picture its overlapping parts don't show through each other.
  CCanvas body(640, 158);
  DrawSubmergedBoat(body, {nation == 0 ? "乙型" : "ｶﾞﾄｰ"}, nation);
  canvas.Clipped(kFrame, [&] {
    canvas.Placed({-116, 24}, 0.82, 0.82, [&] {
      cairo_set_source_surface(canvas.Cairo(), cairo_get_target(body.Cairo()), 0, 0);
      cairo_paint_with_alpha(canvas.Cairo(), day ? 0.95 : 0.7);
    });
    // Frame 0 shows the boat alone; by frame 5 x is 350, past the frame's width of 340, and the
    // torpedo is gone.
    const double x = 230 + frame * 24;
    if (frame > 0) {
      for (int i = 0; i < 26; ++i) {
        const double t = Noise(i * 2.3, frame, 1, 61);
        canvas.Disc({x - t * (x - 214), 128 - t * 13 * Noise(i, 3, 1, 62)}, 1 + 2.2 * Noise(i, 5, 1, 63),
                    CColor(0.85, 0.96, 1, 0.55));
      }
      canvas.Line({x, 129}, {x + 30, 129}, CColor(0x26333B), 5.5);
      canvas.Line({x + 1, 127.6}, {x + 27, 127.6}, CColor(0x9FB6C0), 1.4);
    }
  });
}

// High ground above the sea, on which the coast's guns stand.
void PaintHeadland(CCanvas& canvas) {
  CLandscape land;
  land.top = 14;
  land.height = [](double x, double z) {
    const double edge = 76 + 0.25 * x + 22 * Noise(x / 24, 1, 3, 4) - z;  // metres before the cliff
    return Rise(-3, 1, edge) * (12 + 1.4 * Noise(x / 9, z / 9, 3, 5)) - 1;
  };
  land.ground = [](double x, double z, double, double steep) -> CMatter {
    return Mix(Meadow(x * 3, z * 3), kRock * Grain(x, z), Rise(0.2, 0.6, steep));
  };
  // Daylight only, as kAdded makes no night strip for the ground guns.
  PaintLandscape(canvas, kFrame, {.horizon = kHorizon, .height = 17}, land, ClearDay());
}

void GroundGuns(CCanvas& canvas, int frame, int nation) {
  for (int i = 0; i < 2; ++i) {
    const CPoint2 at = i ? CPoint2{148, 190} : CPoint2{84, 132};
    PaintMuzzleFire(canvas, PlaceLandWeapon(canvas, at, 0.4 + 0.2 * i, Gun(ELandKind::kCoastGun, 6, 200), nation),
                    26 + 16 * i, frame, 1);
  }
}

// The strips of one side: 11 to 16 and 23, 24, 27 for Japan, 17 to 22 and 25, 26, 28 for the Allies.
void PaintFrame(CCanvas& canvas, int kind, int nation, bool day, int frame) {
  const CScene scene = day ? ClearDay() : Night();
  const bool japan = nation == 0;
  // The numbers are this file's own: EKind in effect_animation.cpp has submarine torpedoes as 6
  // and depth charges as 7, here it is the other way round. Only the file names must agree.
  switch (kind) {
    case 0:
      Salvo(canvas, frame, scene, {japan ? "大和" : "ｱｲｵﾜ"}, nation, 620, 20, 44);
      break;
    case 1:
      Salvo(canvas, frame, scene, {japan ? "金剛" : "ﾃﾈｼｰ"}, nation, 500, 55, 36);
      break;
    case 2:
      Salvo(canvas, frame, scene, {japan ? "高雄" : "ﾉｰｻﾝﾌﾟﾄﾝ"}, nation, 420, 80, 25);
      break;
    case 3:
      Salvo(canvas, frame, scene, {japan ? "陽炎" : "ﾌﾚｯﾁｬｰ"}, nation, 300, 155, 18);
      break;
    case 4:
      Torpedoes(canvas, frame, scene, {japan ? "陽炎" : "ﾌﾚｯﾁｬｰ"}, nation);
      break;
    case 5:
      Salvo(canvas, frame, scene, {japan ? "海大6型" : "S型(米)"}, nation, 300, 155, 16);
      break;
    case 6:
      DepthCharges(canvas, frame, scene, {japan ? "占守" : "ﾊﾞｯｸﾚｲ"}, nation);
      break;
    case 7:
      SubmarineAttack(canvas, frame, day, nation);
      break;
    default:
      GroundGuns(canvas, frame, nation == 0 ? 0 : 1);
  }
}

bool AddStrip(const std::string& name, int kind, int nation, bool day) {
  return AddPicture(name, kEffectFrame.cx, kEffectFrame.cy * kEffectFrames, [=](CCanvas& canvas) {
    CCanvas ground(kEffectFrame.cx, kEffectFrame.cy);
    PaintSkyAndSea(ground, kFrame, kHorizon, day ? ClearDay() : Night(), kind);
    if (kind == kGroundGuns) PaintHeadland(ground);
    for (int frame = 0; frame < kEffectFrames; ++frame) {
      // Each frame has its own canvas, so that what reaches past its upper or lower edge is cut
      // off and can't run into the neighbouring frame of the strip.
      CCanvas picture(kEffectFrame.cx, kEffectFrame.cy);
      picture.Copy(ground, kFrame, {0, 0});
      PaintFrame(picture, kind, nation, day, frame);
      canvas.Copy(picture, kFrame, {0, frame * kEffectFrame.cy});
    }
  });
}

const bool kAdded = [] {
  for (int nation = 0; nation < 2; ++nation) {
    for (int kind = 0; kind < 6; ++kind) {
      // Must give the numbers of kFilms in effect_animation.cpp: nation 1 and kind 2 make 11 + 6 +
      // 2 = 19, the Allied cruiser guns.
      AddStrip(Format("anime%dA.bmp", 11 + 6 * nation + kind), kind, nation, true);
      AddStrip(Format("anime%dB.bmp", 11 + 6 * nation + kind), kind, nation, false);
    }
    AddStrip(Format("anime%d.bmp", 23 + 2 * nation), 6, nation, true);
    AddStrip(Format("anime%d.bmp", 24 + 2 * nation), 7, nation, true);
    AddStrip(Format("anime%d.bmp", 27 + nation), kGroundGuns, nation, true);
  }
  return true;
}();

}  // namespace
