// Solid bodies made of a few outlines, seen from a direction and lit from above: aircraft and vehicles are drawn from
// them, so that every side of them is right and all stand in the same light.
#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "painter/canvas.h"

namespace painting {

// Metres: x along the body, y to the side that faces the viewer, z upwards.
struct CPoint3 {
  double x = 0, y = 0, z = 0;

  CPoint3 operator+(const CPoint3& o) const { return {x + o.x, y + o.y, z + o.z}; }
  CPoint3 operator-(const CPoint3& o) const { return {x - o.x, y - o.y, z - o.z}; }
  CPoint3 operator*(double k) const { return {x * k, y * k, z * k}; }
};
double Dot(const CPoint3& a, const CPoint3& b);
CPoint3 Cross(const CPoint3& a, const CPoint3& b);
CPoint3 Unit(const CPoint3& a);

struct CFinish {
  CColor color;
  double gloss = 0.1;  // 0 cloth, 0.2 paint, 1 bare metal and glass
};
// What a place of the surface looks like; the normal points outwards.
using CSurfacePaint = std::function<CFinish(const CPoint3& at, const CPoint3& normal)>;
CSurfacePaint Painted(const CColor& color, double gloss = 0.1);

struct CView {
  double turn = 0;   // degrees by which the end at x = 0 comes towards the viewer
  double rise = 0;   // degrees from which he looks down
  double climb = 0;  // degrees by which that end is raised
};

class CSolid {
 public:
  // A skin over rows of points, rounded between them. All rows have the same number of points; when the last one of a
  // row is its first again, the skin closes there.
  void Skin(const std::vector<std::vector<CPoint3>>& rows, const CSurfacePaint& paint);
  void Flat(const std::vector<CPoint3>& corners, const CSurfacePaint& paint);  // a convex plate
  // An outline in x and z (as x and y of its points, z upwards), from one y to the other; its far ends can be narrower.
  void Block(const std::vector<CPoint2>& outline, double from, double to, const CSurfacePaint& paint);
  // A rod, cone or wheel with closed ends.
  void Rod(const CPoint3& from, const CPoint3& to, double radius, double endRadius, const CSurfacePaint& paint);
  void Rod(const CPoint3& from, const CPoint3& to, double radius, const CSurfacePaint& paint) {
    Rod(from, to, radius, radius, paint);
  }
  void Ball(const CPoint3& center, const CPoint3& radius, const CSurfacePaint& paint);

  struct CExtent {
    double left, top, right, bottom;  // metres in the picture, downwards
  };
  CExtent Extent(const CView& view) const;
  // The body's origin comes to `at`; `scale` is in pixels a metre.
  void Draw(CCanvas& canvas, CPoint2 at, double scale, const CView& view) const;

 private:
  struct CCorner {
    CPoint3 at, normal;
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
