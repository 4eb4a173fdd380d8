/*
 * Stores an advance route with links to its two bases, and labels it by their names, with a
 * placeholder for a missing base.
 */
#include "data/forces/air_rute.h"

#include "data/world/base.h"
#include "doc/links.h"

void CAirRute::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kIgnored);
  form(m_nDistance, m_nLimit, m_pFrom, m_pTo);
}

void CAirRute::FixupLinks(const CArchive& ar) { FixUpLinks(ar, m_pFrom, m_pTo); }

std::string CAirRute::GetLabel() const {
  const auto nameOf = [](const CBase* pBase) { return pBase ? pBase->GetName() : "なし"; };
  return nameOf(m_pFrom) + "～" + nameOf(m_pTo);
}
