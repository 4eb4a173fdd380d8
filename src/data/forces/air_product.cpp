/*
 * Renews the man-hours left to spend as a tenth of each output, dropping remainders (1239 gives
 * 123), and stores both.
 */
#include "data/forces/air_product.h"

void CAirProduct::ResetCapacities() {
  m_nArmyManHours = m_nArmyOutput / 10;
  m_nNavyManHours = m_nNavyOutput / 10;
  m_nEngineManHours = m_nEngineOutput / 10;
}

void CAirProduct::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kOptional);
  form.SinceOrKeep(1, m_nArmyOutput, m_nNavyOutput, m_nEngineOutput, m_nArmyManHours, m_nNavyManHours,
                   m_nEngineManHours);
}
