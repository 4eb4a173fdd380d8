#include "data/world/marker.h"

#include <cstdlib>

void CMarker::Serialize(CArchive& ar) {
  CBasePoint::Serialize(ar);
  CStoredForm form(ar, 1, CStoredForm::kIgnored);
}

int CMarkerArray::FindNear(CPoint pt, CBasePointArray& found) const {
  constexpr int kReach = 6;
  for (CMarker* pMarker : *this) {
    const CPoint d = pMarker->m_ptPos - pt;
    if (pMarker->m_ptPos.IsSet() && std::abs(d.x) <= kReach && std::abs(d.y) <= kReach) found.Add(pMarker);
  }
  return GetSize();
}
