#include "data/world/center_auto_move.h"

#include <algorithm>

#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/campaign.h"
#include "doc/links.h"
#include "doc/map_queries.h"

void CCenterAutoMove::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1);
  form(m_bExtract, m_nMaterial, m_nMaximum, m_pBase);
  ar.LimitKind(m_nMaterial, kMaterialCount);
}

void CCenterAutoMoveArray::ResolveBases(const CArchive& ar) {
  for (CCenterAutoMove* p : *this) FixUpLinks(ar, p->m_pBase);
}

void CCenterAutoMove::Run(CMaterial& stockpile) const {
  CMaterial& from = m_bExtract ? m_pBase->m_StockNotMoved : stockpile;
  CMaterial& to = m_bExtract ? stockpile : m_pBase->m_StockMoved;
  int nAmount = std::min(from.GetAmount(m_nMaterial), to.GetCap() - to.GetAmount(m_nMaterial));
  if (m_nMaximum != kNoLimit) nAmount = std::min(nAmount, m_nMaximum);
  if (nAmount <= 0) return;
  from.SubtractAmount(m_nMaterial, nAmount);
  to.AddAmount(m_nMaterial, nAmount);
}

void RunStockpileAutoMoves(CKavrelDoc& doc) {
  MarkRailLinksToTokyo(doc);
  for (const CCenterAutoMove* p : doc.Campaign().m_aCenterAutoMoves)
    if (p->m_pBase && p->m_pBase->m_bRailLinked) p->Run(doc.GetSinarioHeader().m_Stockpile);
}
