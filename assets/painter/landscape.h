// Country with buildings, trees and vehicles, below one camera and in one light. Places are in metres: x to the right,
// y up, z away from the eye.
//
//   CLandscape land;
//   land.height = [](double x, double z) { return 40 * Noise(x / 300, z / 300) - 8; };  // the sea begins at 0
//   land.ground = [](double x, double z, double y, double steep) { return Mix(kGrass, kRock, steep); };
//   land.top = 32;
//   land.Place(House(12, 8, kEarth), {20, 0, 240}, 30);
//   PaintLandscape(canvas, canvas.Bounds(), {.horizon = 78, .height = 60}, land, ClearDay());
#pragma once

#include <functional>
#include <limits>
#include <vector>

#include "painter/scenery.h"
#include "painter/vector.h"

// What a surface looks like at a place; `glow` is the share of its colour that shines by itself.
struct CMatter {
  CColor color;
  double glow = 0;
  CMatter(const CColor& c, double shine = 0) : color(c), glow(shine) {}
};
using CSurface = std::function<CMatter(const CVec& at, const CVec& normal)>;
CSurface Plain(const CColor& color, double grain = 0.12);  // one colour, slightly uneven

// A thing made of solid parts. It stands on y = 0 and faces the eye with its side z = 0 or less.
class CModel {
 public:
  enum class EAxis { kX, kY, kZ };

  CModel& Block(const CVec& from, const CVec& to, const CSurface& surface);
  // A convex outline, drawn out along an axis. Its points are (z, y), (x, z) or (x, y).
  CModel& Prism(EAxis along, const std::vector<CPoint2>& outline, double from, double to, const CSurface& surface);
  CModel& Cone(const CVec& from, const CVec& to, double fromRadius, double toRadius, const CSurface& surface);
  CModel& Ball(const CVec& center, const CVec& radii, const CSurface& surface, double ragged = 0);  // leaves: 0.4
  CModel& Add(const CModel& other, const CVec& at, double turn = 0);                                // turned by degrees

  struct CPart {
    std::vector<std::pair<CVec, double>> planes;  // of a convex body: inside where Dot(first, at) < second
    CVec from, to;                                // ends of a cone, or centre and radii of a ball
    double fromRadius = 0, toRadius = 0, ragged = 0;
    bool ball = false;
    CSurface surface;
  };
  const std::vector<CPart>& Parts() const { return m_parts; }
  const CVec& Center() const { return m_center; }  // of a ball around all of it
  double Radius() const { return m_radius; }

 private:
  void Enclose(const CVec& at, double radius);

  std::vector<CPart> m_parts;
  CVec m_low{1e9, 1e9, 1e9}, m_high{-1e9, -1e9, -1e9}, m_center;
  double m_radius = 0;
};

struct CCamera {
  double middle = -1;  // column straight ahead; -1: the middle of the picture
  double horizon = 0;  // row
  double height = 80;  // of the eye above the sea
  double focus = 0;    // pixels; 0: as wide as the picture
  // Where a place stands on the picture.
  CPoint2 At(const CVec& p) const { return {middle + focus * p.x / p.z, horizon + focus * (height - p.y) / p.z}; }
};

struct CLamp {
  CVec at;
  CColor color;
  double reach = 12;
};

struct CLandscape {
  std::function<double(double x, double z)> height;  // missing: flat
  // With its height and how steep it is, 0 to 1. An alpha of 0 leaves the picture as it is.
  std::function<CMatter(double x, double z, double height, double steep)> ground;
  double top = 0;  // nothing of the ground is higher
  double sea = 0;  // where the ground is lower the picture stays as it is
  double far = 14000;
  struct CPlaced {
    CModel model;
    CVec at;
    double turn, scale;
  };
  std::vector<CPlaced> models;
  std::vector<CLamp> lamps;

  double Ground(double x, double z) const { return height ? height(x, z) : 0; }
  // On the ground, `at.y` above it; turned by degrees, against the clock as seen from above.
  void Place(const CModel& model, const CVec& at, double turn = 0, double scale = 1) {
    models.push_back({model, {at.x, at.y + Ground(at.x, at.z), at.z}, turn, scale});
  }
};

void PaintLandscape(CCanvas& canvas, const CRect& rect, CCamera camera, const CLandscape& land, const CScene& scene);
CCamera Aimed(CCamera camera, const CRect& rect);  // with its defaults replaced
