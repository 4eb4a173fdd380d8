/*
 * Keeps the list of standing orders and carries it out. New orders start without a base, and no
 * further one is added until that is chosen. A run first refreshes the rail links, then takes the
 * orders one after another against the same stockpile, so an earlier order can use up or free what
 * a later one needs.
 */
#include "orders/logistics/stockpile_auto_moves.h"

#include <algorithm>
#include <array>

#include "data/world/base.h"
#include "data/world/center_auto_move.h"
#include "data/world/sinario_header.h"
#include "doc/campaign.h"
#include "doc/kavrel_doc.h"
#include "doc/railways.h"

// ---- the player's list

CRefusal CheckNewAutoMove(CKavrelDoc& doc) {
  const bool bUnset =
      std::ranges::any_of(doc.Campaign().m_aCenterAutoMoves, [](const CCenterAutoMove* p) { return !p->m_pBase; });
  return bUnset ? "非根拠地" : nullptr;
}

void AddAutoMove(CKavrelDoc& doc) {
  if (!CheckNewAutoMove(doc)) doc.Campaign().m_aCenterAutoMoves.AddNew();
}

void DropUnsetAutoMoves(CKavrelDoc& doc) {
  CCenterAutoMoveArray& orders = doc.Campaign().m_aCenterAutoMoves;
  // Backwards, so that a removal doesn't shift the orders still to be looked at.
  for (int i = orders.GetSize(); i-- > 0;)
    if (!orders[i]->m_pBase) orders.RemoveAt(i);
}

std::vector<CBase*> GetAutoMoveBases(CKavrelDoc& doc) {
  struct CIsland {
    int nFirst, nLast;  // of its bases
  };
  // Both ends belong to the range: base 32 stays in the list, base 33 is taken out.
  constexpr CIsland kHonshu{5, 32}, kKyushu{36, 41};
  std::vector<CBase*> aBases = GetBasesRailLinkedToTokyo(doc);
  std::erase_if(aBases, [&](const CBase* p) {
    const int i = doc.GetBaseIndex(p);
    return std::ranges::none_of(std::array{kHonshu, kKyushu},
                                [=](const CIsland& island) { return i >= island.nFirst && i <= island.nLast; });
  });
  return aBases;
}

// ---- what they do

CRefusal CheckAutoMove(const CCenterAutoMove& order) {
  if (!order.m_pBase) return "非根拠地";
  return order.m_pBase->m_bRailLinked ? nullptr : "鉄道が無い為 移動不可";
}

static void Run(const CCenterAutoMove& order, CMaterial& stockpile) {
  if (CheckAutoMove(order)) return;
  CMaterial& from = order.m_bExtract ? order.m_pBase->m_StockNotMoved : stockpile;
  // Supplies arrive as moved stock while extraction takes from the stock not moved, so goods
  // delivered in this run can't be drawn out again by a later order.
  CMaterial& to = order.m_bExtract ? stockpile : order.m_pBase->m_StockMoved;
  // With 80 in the source, room for 50 and a maximum of 30, 30 move. A target over its cap gives a
  // negative amount, which the test below stops.
  int nAmount = std::min(from.GetAmount(order.m_nMaterial), to.GetCap() - to.GetAmount(order.m_nMaterial));
  if (order.m_nMaximum != CCenterAutoMove::kNoLimit) nAmount = std::min(nAmount, order.m_nMaximum);
  if (nAmount <= 0) return;
  from.SubtractAmount(order.m_nMaterial, nAmount);
  to.AddAmount(order.m_nMaterial, nAmount);
}

void RunStockpileAutoMoves(CKavrelDoc& doc) {
  // Has to come first, because CheckAutoMove relies on the marks it leaves at the bases.
  MarkRailLinksToTokyo(doc);
  for (const CCenterAutoMove* p : doc.Campaign().m_aCenterAutoMoves) Run(*p, doc.GetSinarioHeader().m_Stockpile);
}
