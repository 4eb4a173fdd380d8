// Solid bodies made of a few outlines, seen from a direction and lit from above: aircraft and vehicles are drawn from
// them, so that every side of them is right and all stand in the same light.
#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "painter/canvas.h"
#include "painter/vector.h"

namespace painting {

bool InStar(double x, double y, double radius);  // around the origin, one of its five points upwards

struct CFinish {
  CColor color;
  double gloss = 0.1;  // 0 cloth, 0.2 paint, 1 bare metal and glass
};
// What a place of the surface looks like; the normal points outwards.
using CSurfacePaint = std::function<CFinish(const CVec& at, const CVec& normal)>;
CSurfacePaint Painted(const CColor& color, double gloss = 0.1);

struct CView {
  double turn = 0;   // degrees by which the end at x = 0 comes towards the viewer
  double rise = 0;   // degrees from which he looks down
  double climb = 0;  // degrees by which that end is raised
};

// In metres: x along the body, y to the side that faces the viewer, z upwards.
class CSolid {
 public:
  // A skin over rows of points, rounded between them. All rows have the same number of points; when the last one of a
  // row is its first again, the skin closes there.
  void Skin(const std::vector<std::vector<CVec>>& rows, const CSurfacePaint& paint);
  void Flat(const std::vector<CVec>& corners, const CSurfacePaint& paint);  // a convex plate
  // Flat sides between a lower and an upper outline with the same number of corners.
  void Prism(const std::vector<CVec>& lower, const std::vector<CVec>& upper, const CSurfacePaint& paint);
  // An outline in x and z (as x and y of its points, z upwards), from one y to the other.
  void Block(const std::vector<CPoint2>& outline, double from, double to, const CSurfacePaint& paint);
  // Round about its axis; the radius at a share of the way. Its ends are open.
  void Spindle(const CVec& from, const CVec& to, int steps, const std::function<double(double share)>& radius,
               const CSurfacePaint& paint);
  // A rod, cone or wheel with closed ends.
  void Rod(const CVec& from, const CVec& to, double radius, double endRadius, const CSurfacePaint& paint);
  void Rod(const CVec& from, const CVec& to, double radius, const CSurfacePaint& paint) {
    Rod(from, to, radius, radius, paint);
  }
  void Ball(const CVec& center, const CVec& radius, const CSurfacePaint& paint);

  struct CExtent {
    double left, top, right, bottom;  // metres in the picture, downwards
  };
  CExtent Extent(const CView& view) const;
  static CPoint2 Seen(const CVec& at, const CView& view);  // where it lies in the picture, in metres, downwards
  // The body's origin comes to `at`; `scale` is in pixels a metre.
  void Draw(CCanvas& canvas, CPoint2 at, double scale, const CView& view) const;

 private:
  struct CCorner {
    CVec at, normal;
  };
  struct CTriangle {
    CCorner corners[3];
    int part;
  };
  void Add(const CCorner& a, const CCorner& b, const CCorner& c);

  std::vector<CTriangle> m_triangles;
  std::vector<CSurfacePaint> m_paints;  // of the parts
};

}  // namespace painting
