// The strength of the ships at every base, as the map layers draw it. Counted when they are painted, never stored.
#pragma once

#include "data/world/base_point.h"
#include "platform/containers.h"

class CBase;
class CShipArray;

class CShipGraphData {
 public:
  CBasePointArray m_aBases;
  CVolumeArray m_aWithoutCargo;  // steps of surface ships without cargo capacity
  CVolumeArray m_aWithCargo;
  CVolumeArray m_aSurface;  // both together
  CVolumeArray m_aSubmarines;

  void Clear() { *this = CShipGraphData(); }
  void AddBase(CBase& base, const CShipArray& ships);
};
