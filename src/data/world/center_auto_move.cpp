#include "data/world/center_auto_move.h"

#include "doc/links.h"

void CCenterAutoMove::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1);
  form(m_bExtract, m_nMaterial, m_nMaximum, m_pBase);
}

void CCenterAutoMoveArray::ResolveBases(const CArchive& ar) {
  for (CCenterAutoMove* p : *this) FixUpLinks(ar, p->m_pBase);
}
