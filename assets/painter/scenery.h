// Skies and seas that look painted from life, and what moves on them: ships in the haze, smoke, splashes, explosions.
#pragma once

#include "painter/aircraft_shape.h"
#include "painter/canvas.h"
#include "painter/land_weapon_shape.h"
#include "painter/ship_shape.h"

struct CScene {
  CColor zenith, horizon;
  CColor sun;              // colour of its light
  double sunX = 0.7;       // share of the width
  double sunHeight = 0.1;  // above the horizon, in shares of the width; below 0 only its glow shows
  double sunSize = 0.017;  // 0: behind the clouds
  double clouds = 0.4;     // share of the sky
  CColor cloudLight, cloudDark;
  CColor water;
  double swell = 1;
  double haze = 0.4;  // how far the horizon's colour reaches over sea and ships
  double stars = 0;
  double shade = 0;       // how dark ships and aircraft stand against the light
  bool anchored = false;  // ships lie still, without bow wave and wake
};

CScene Dawn();
CScene ClearDay();
CScene CloudyDay();
CScene Storm();
CScene Night();

// Sky above the row `horizon`, sea below it. `seed` gives other clouds and waves.
void PaintSky(CCanvas& canvas, const CRect& rect, int horizon, const CScene& scene, unsigned seed = 0);
void PaintSea(CCanvas& canvas, const CRect& rect, int horizon, const CScene& scene, unsigned seed = 0);
void PaintSkyAndSea(CCanvas& canvas, const CRect& rect, int horizon, const CScene& scene, unsigned seed = 0);
void PaintUnderwater(CCanvas& canvas, const CRect& rect, bool day = true, unsigned seed = 0);
void PaintRain(CCanvas& canvas, const CRect& rect, double strength, bool snow = false);

// A ship on the sea, `width` pixels wide with its waterline at `at` (the middle of the ship). `distance` 0 shows its
// own colours, 1 only a shape in the haze.
// Answers where the muzzles of its main guns are.
std::vector<CPoint2> PlaceShip(CCanvas& canvas, CPoint2 at, double width, const CShipShape& ship, int nationality,
                               const CScene& scene, double distance, bool toTheLeft = false);
void PlaceAircraft(CCanvas& canvas, CPoint2 at, double width, const CAircraftShape& aircraft, int nationality,
                   const CScene& scene, double distance, bool toTheRight = false, double angle = 0);
// A land weapon and a man with their shadows on open ground; `at` lies below their middle. The scale counts from the
// size of the weapon's own picture. Answers where the muzzle is.
CPoint2 PlaceLandWeapon(CCanvas& canvas, CPoint2 at, double scale, const CLandWeaponShape& weapon, int nationality,
                        bool toTheLeft = false);
void PlaceSoldier(CCanvas& canvas, CPoint2 at, double height, int nationality, int pose, bool toTheLeft = false);
void PaintSmoke(CCanvas& canvas, CPoint2 from, double length, double rise, const CColor& color, unsigned seed = 0);
// A ball of fire and smoke; its age runs from 0, the flash, to 1, smoke that thins out.
void PaintBurst(CCanvas& canvas, CPoint2 at, double radius, double age, unsigned seed = 0);
// A cloud of smoke or spray without fire.
void PaintPuff(CCanvas& canvas, CPoint2 at, double radius, const CColor& dark, const CColor& light, unsigned seed = 0);
void PaintFire(CCanvas& canvas, CPoint2 at, double radius, unsigned seed = 0);  // a young burst that lights the air
void PaintFlames(CCanvas& canvas, CPoint2 foot, double width, double height, unsigned seed = 0);
// The flame before a muzzle, `width` thick where it is thickest.
void PaintFlash(CCanvas& canvas, CPoint2 from, CPoint2 to, double width, unsigned seed = 0);
// Guns fire: flash, then smoke that drifts away, in the frames 1 to 5. `direction` 1 is to the right, -1 to the left.
void PaintMuzzleFire(CCanvas& canvas, CPoint2 at, double size, int frame, double direction);
void PaintSplash(CCanvas& canvas, CPoint2 at, double height, unsigned seed = 0);  // a column of water
