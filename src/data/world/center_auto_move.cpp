#include "data/world/center_auto_move.h"

#include <algorithm>
#include <array>

#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/campaign.h"
#include "doc/links.h"
#include "doc/railways.h"

void CCenterAutoMove::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1);
  form(m_bExtract, m_nMaterial, m_nMaximum, m_pBase);
  ar.LimitKind(m_nMaterial, kMaterialCount);
}

void CCenterAutoMove::FixupLinks(const CArchive& ar) { FixUpLinks(ar, m_pBase); }

// ---- the orders, for the player's list and for the phase that carries them out

CRefusal CCenterAutoMoveArray::CheckAdd() const {
  const bool bUnset = std::any_of(begin(), end(), [](const CCenterAutoMove* p) { return !p->m_pBase; });
  return bUnset ? "非根拠地" : nullptr;
}

CCenterAutoMove* CCenterAutoMoveArray::AddOrder() { return CheckAdd() ? nullptr : &AddNew(); }

void CCenterAutoMoveArray::DropUnset() {
  for (int i = GetSize(); i-- > 0;)
    if (!(*this)[i]->m_pBase) RemoveAt(i);
}

CRefusal CCenterAutoMove::CheckRun() const {
  if (!m_pBase) return "非根拠地";
  return m_pBase->m_bRailLinked ? nullptr : "鉄道が無い為 移動不可";
}

void CCenterAutoMove::Run(CMaterial& stockpile) const {
  if (CheckRun()) return;
  CMaterial& from = m_bExtract ? m_pBase->m_StockNotMoved : stockpile;
  CMaterial& to = m_bExtract ? stockpile : m_pBase->m_StockMoved;
  int nAmount = std::min(from.GetAmount(m_nMaterial), to.GetCap() - to.GetAmount(m_nMaterial));
  if (m_nMaximum != kNoLimit) nAmount = std::min(nAmount, m_nMaximum);
  if (nAmount <= 0) return;
  from.SubtractAmount(m_nMaterial, nAmount);
  to.AddAmount(m_nMaterial, nAmount);
}

std::vector<CBase*> GetAutoMoveBases(CKavrelDoc& doc) {
  struct CIsland {
    int nFirst, nLast;  // of its bases
  };
  constexpr CIsland kHonshu{5, 32}, kKyushu{36, 41};
  std::vector<CBase*> aBases = GetBasesRailLinkedToTokyo(doc);
  std::erase_if(aBases, [&](const CBase* p) {
    const int i = doc.GetBaseIndex(p);
    return std::ranges::none_of(std::array{kHonshu, kKyushu},
                                [=](const CIsland& island) { return i >= island.nFirst && i <= island.nLast; });
  });
  return aBases;
}

void RunStockpileAutoMoves(CKavrelDoc& doc) {
  MarkRailLinksToTokyo(doc);
  for (const CCenterAutoMove* p : doc.Campaign().m_aCenterAutoMoves) p->Run(doc.GetSinarioHeader().m_Stockpile);
}
