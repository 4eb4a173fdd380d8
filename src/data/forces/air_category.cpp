/*
 * Stores a category and finds the last of its types that can be produced. FixupLinks has to follow
 * Serialize before the types are used.
 */
#include "data/forces/air_category.h"

#include "doc/links.h"

void CAirCategory::Serialize(CArchive& ar) {
  CStoredForm form(ar, 2);
  form(m_strName);
  ar.List(m_aTypes);
  form.SinceOrReset(2, m_nKind);
  ar.LimitKind(m_nKind, kKinds);
}

void CAirCategory::FixupLinks(const CArchive& ar) { FixUpList(ar, m_aTypes); }

int CAirCategory::GetLatestProducibleIndex() const {
  return m_aTypes.FindLast([](const CAir& air) { return air.m_nDevelopmentState == CAir::kProducible; });
}
