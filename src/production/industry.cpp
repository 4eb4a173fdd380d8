/*
 * Gathers the factories of a production phase and applies their rates to the people there; the
 * constructor marks the rail links first, because GetFactories goes by that mark.
 */
#include "production/industry.h"

#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/railways.h"
#include "production/workplaces.h"

CIndustry::CIndustry(CKavrelDoc& doc) : m_doc(doc), m_header(doc.GetSinarioHeader()) { MarkRailLinksToTokyo(doc); }

std::vector<CBase*> CIndustry::GetFactories() const {
  std::vector<CBase*> aFactories;
  for (CBase* p : m_doc.GetBaseArray())
    if (p->IsJapanese() && p->m_bRailLinked && TakesPart(*p)) aFactories.push_back(p);
  return aFactories;
}

// Bases whose factories are being expanded are left out.
void CIndustry::ApplyRates(std::initializer_list<int> kinds) const {
  for (CBase* p : m_doc.GetBaseArray())
    if (p->IsJapanese() && std::ranges::count(kinds, p->m_nFactoryKind) && !p->m_bExpanding)
      ApplyRateToCivilLevel(*p, p->m_nFactoryRate);
}
