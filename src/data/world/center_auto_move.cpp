/*
 * Stores a transfer order and fixes up its base link, limiting the material to the known kinds.
 */
#include "data/world/center_auto_move.h"

#include "data/world/material.h"
#include "doc/links.h"

void CCenterAutoMove::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1);
  form(m_bExtract, m_nMaterial, m_nMaximum, m_pBase);
  ar.LimitKind(m_nMaterial, kMaterialCount);
}

void CCenterAutoMove::FixupLinks(const CArchive& ar) { FixUpLinks(ar, m_pBase); }
