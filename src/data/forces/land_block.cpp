/*
 * Stores a line of weapon types and searches it; the types are links, so FixupLinks has to follow
 * loading before a search.
 */
#include "data/forces/land_block.h"

#include "doc/links.h"

void CLandBlock::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kOptional);
  if (!form.Has(1)) return;
  form(m_strName);
  ar.List(m_aWeapons);
}

void CLandBlock::FixupLinks(const CArchive& ar) { FixUpList(ar, m_aWeapons); }

int CLandBlock::GetLatestProducibleIndex() const {
  return m_aWeapons.FindLast([](const CLand& land) { return land.IsMassProducible(); });
}

int CLandBlockArray::FindBlockOf(const CLand* pType) const {
  // A type that stands in several lines gives the first of them.
  for (int i = 0; i < GetSize(); ++i)
    if (GetAt(i)->IndexOf(pType) >= 0) return i;
  return -1;
}
