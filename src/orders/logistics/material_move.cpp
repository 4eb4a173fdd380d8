/*
 * Carries out a move of materials, or records it as legs of a regular transport. GetStocks
 * computes the result of a direct move, and CarryOut stores just that, so preview and outcome
 * agree. Legs collect in the document's transport work until AddTransport makes them a regular
 * transport.
 */
#include "orders/logistics/material_move.h"

#include <algorithm>

#include "doc/kavrel_doc.h"
#include "doc/work/transport_work.h"
#include "orders/logistics/regular_transports.h"

CMaterialMove::CMaterialMove(CKavrelDoc& doc, EMode mode, CBase& source, CBase& target)
    : m_nMode(mode), m_source(source), m_target(target), m_KeepLevel(source.m_KeepMaterial), m_doc(doc) {}

bool CMaterialMove::HasAmounts() const {
  return std::any_of(m_Amounts.m_aAmounts.begin(), m_Amounts.m_aAmounts.end(), [](int n) { return n != 0; });
}

void CMaterialMove::Set(CMaterial& materials, int nMaterial, int n) {
  // kNoLimit is a marker, not an amount, and must get past the clamp. Otherwise -5 becomes 0.
  materials.SetAmount(nMaterial, n == CMaterial::kNoLimit ? n : std::clamp(n, 0, CMaterial::kStandardCap));
}

void CMaterialMove::GetStocks(CStocks& source, CStocks& target) const {
  source = {m_source.m_StockNotMoved, m_source.m_StockMoved};
  target = {m_target.m_StockNotMoved, m_target.m_StockMoved};
  if (m_nMode != kDirect) return;
  CMaterial moved = m_Amounts;
  // From here on moved is read as what was taken. If 60 were taken and 45 fit, 15 go back to the
  // source.
  source.ready.TakeRequest(moved);
  for (int i = 0; i < kMaterialCount; ++i)
    source.ready.m_aAmounts[i] += target.used.AddAmount(i, moved.GetAmount(i));  // what doesn't fit stays
}

void CMaterialMove::CarryOut() const {
  CStocks source, target;
  GetStocks(source, target);
  m_source.m_StockNotMoved = source.ready;
  m_target.m_StockMoved = target.used;
}

void CMaterialMove::AddLeg() const {
  CTransport& leg = m_doc.Work().m_pTransport->m_aPlottedLegs.AddNew();
  leg.SetLoad(m_Amounts);
  leg.m_pSource = &m_source;
  leg.m_pDestination = &m_target;
}

void CMaterialMove::AddTransport(const std::string& strName) const {
  // This leg must be plotted first, as AddRegularTransport receives only the document and the
  // name.
  AddLeg();
  AddRegularTransport(m_doc, strName);
}

const CBase& CMaterialMove::GetRouteStart() const {
  const CTransportArray& legs = m_doc.Work().m_pTransport->m_aPlottedLegs;
  return m_nMode == kByLegs && !legs.IsEmpty() ? *legs.GetFirstSource() : m_source;
}
