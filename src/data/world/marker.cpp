/*
 * Stores a marker as its base point followed by a form of its own without fields.
 */
#include "data/world/marker.h"

void CMarker::Serialize(CArchive& ar) {
  CBasePoint::Serialize(ar);
  CStoredForm form(ar, 1, CStoredForm::kIgnored);
}
