// The shape and cover of the world behind the map picture: heights, depths and colours at any point.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "painter/canvas.h"
#include "tables/map_outline.h"

// Real numbers on a regular grid over the map, read between its points.
class CField {
 public:
  explicit CField(int nCellsPerUnit)
      : m_nScale(nCellsPerUnit),
        m_nWidth(kMapWidth * nCellsPerUnit),
        m_nHeight(kMapHeight * nCellsPerUnit),
        m_values(static_cast<size_t>(m_nWidth) * m_nHeight) {}

  int Width() const { return m_nWidth; }
  int Height() const { return m_nHeight; }
  int CellsPerUnit() const { return m_nScale; }
  float& At(int x, int y) { return m_values[static_cast<size_t>(y) * m_nWidth + x]; }
  float At(int x, int y) const { return m_values[static_cast<size_t>(y) * m_nWidth + x]; }
  float Between(double mapX, double mapY) const;
  void Soften(int nRadius);

 private:
  int m_nScale, m_nWidth, m_nHeight;
  std::vector<float> m_values;
};

struct CWorldRelief {
  CField height{2};                                  // metres of the ranges, without the small forms
  CField trench{1};                                  // metres below the usual sea floor
  CField coast{2};                                   // map units from the nearest coast, negative on land
  CField cover[3]{CField{1}, CField{1}, CField{1}};  // red, green, blue of the land

  // detail: octaves of small forms, as many as the pixels can show.
  CColor LandColor(double mapX, double mapY, int nDetail) const;
  CColor SeaColor(double mapX, double mapY) const;
};

inline constexpr double kKmPerMapUnit = 14;

// Degrees east and north to map units.
using CProjection = std::function<CMapPoint(double east, double north)>;

// Made from tables of assets/map, which have the columns of mountains.txt and land_cover.txt.
CWorldRelief MakeRelief(const std::vector<CMapRing>& outline, const std::string& mountains, const std::string& covers,
                        const CProjection& project, double kmPerUnit);
const CWorldRelief& WorldRelief();  // of the theatre, made at the first call

// `table` has the columns of rivers.txt.
void DrawRivers(cairo_t* cr, const std::string& table, const CProjection& project, double kmPerUnit, int nScale);
