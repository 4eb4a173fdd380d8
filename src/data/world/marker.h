// Markers that the player places on the map.
#pragma once

#include "data/world/base_point.h"

class CMarker : public CBasePoint {
 public:
  CMarker() : CBasePoint(EPointKind::kMarker) {}
  void Serialize(CArchive& ar) override;
};

class CMarkerArray : public CRecordArray<CMarker> {};
