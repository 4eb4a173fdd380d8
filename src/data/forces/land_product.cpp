/*
 * Passes the industry's outputs and man-hours through one optional stored form.
 */
#include "data/forces/land_product.h"

void CLandProduct::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kOptional);
  form.SinceOrKeep(1, m_nLandOutput, m_nLandManHours, m_nChassisOutput, m_nChassisManHours);
}
