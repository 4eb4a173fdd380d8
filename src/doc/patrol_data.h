// The patrol circles of one side: who sees an enemy fleet.
#pragma once

#include <vector>

#include "platform/geometry.h"

class CBase;
class CBasePoint;
class CForce;

enum EPatrolKind {
  kPatrolNormal,         // sees what sails on the surface
  kPatrolAntiSubmarine,  // sees everything
  kPatrolSight,          // the 100 km that every unit sees, also in rain, snow and fog
};

class CPatrolData {
 public:
  void AddBase(CBase& base);
  void AddForce(CForce& force);
  void Clear() { m_aCircles.clear(); }
  void RemoveUnit(const CBasePoint* pUnit);

  int GetListSize() const { return static_cast<int>(m_aCircles.size()); }
  CPoint GetCentre(int i) const { return m_aCircles[i].ptCentre; }
  int GetRadius(int i) const { return m_aCircles[i].nRadius; }  // km
  int GetKind(int i) const { return m_aCircles[i].nKind; }

  bool IsDetected(const CForce& force) const;

 private:
  struct CCircle {
    CPoint ptCentre;
    int nRadius;
    int nKind;
    CBasePoint* pUnit;

    bool Detects(const CForce& force, int nWeather) const;
    bool CanSee(const CForce& force, int nWeather) const;  // if it is near enough
  };

  std::vector<CCircle> m_aCircles;
};
