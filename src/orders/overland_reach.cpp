/*
 * Judges a base by the hops that the order left in CBase::m_nHops, so these must be reckoned anew
 * for each start.
 */
#include "orders/overland_reach.h"

#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"

CRefusal CheckRoadsFrom(const CBase& from) { return from.HasNoNeighbour() ? "道路無し" : nullptr; }

// The start itself has 0 hops.
static CRefusal CheckOtherBase(const CBasePoint& to) {
  if (!to.IsBase()) return "非根拠地";
  return to.AsBase()->m_nHops == 0 ? "始点は選択不可" : nullptr;
}

CRefusal CheckArmyMove(CKavrelDoc& doc, const CBasePoint& to) {
  // What isn't a base falls through to CheckRailMove, which names that reason.
  return to.IsBase() && !to.IsOwn() ? "非日本軍根拠地" : CheckRailMove(doc, to);
}

CRefusal CheckRailMove(CKavrelDoc& doc, const CBasePoint& to) {
  if (const CRefusal why = CheckOtherBase(to)) return why;
  // With a distance of 3, a base 3 hops away passes and one 4 away doesn't.
  return to.AsBase()->m_nHops <= doc.GetSinarioHeader().GetRailwayMoveDistance() ? nullptr : "移動可能範囲外";
}

CRefusal CheckTransportLeg(const CBasePoint& to) {
  if (const CRefusal why = CheckOtherBase(to)) return why;
  return to.AsBase()->m_nHops == 1 ? nullptr : "非隣接根拠地";
}

CRefusal CheckRailTransport(const CBasePoint& to) {
  if (const CRefusal why = CheckOtherBase(to)) return why;
  return to.AsBase()->m_nHops == CBase::kUnreached ? "移動可能範囲外" : nullptr;
}
