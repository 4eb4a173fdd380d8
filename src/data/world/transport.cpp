/*
 * Holds the legs of regular transports and sorts them into routes by group number. An array may
 * own its legs or merely point to those of another, as the arrays filled by AppendGroup do.
 */
#include "data/world/transport.h"

#include "data/world/base.h"
#include "doc/links.h"
#include "platform/text.h"

std::string CTransport::GetText() const {
  return Format("%-*s → %-*s", 12, m_pSource->GetName(), 12, m_pDestination->GetName());
}

void CTransport::FixupLinks(const CArchive& ar) { FixUpLinks(ar, m_pSource, m_pDestination); }

void CTransport::Serialize(CArchive& ar) {
  CMaterial::Serialize(ar);
  CStoredForm form(ar, 1, CStoredForm::kOptional);
  form.SinceOrKeep(1, m_pSource, m_pDestination, m_nGroup);
}

void CTransportArray::FixupLinks(const CArchive& ar) {
  // Backwards, because RemoveAt closes the gap behind it.
  for (int i = GetSize(); i-- > 0;) {
    CTransport& leg = *GetAt(i);
    leg.FixupLinks(ar);
    // The base has been removed, or a damaged file names one that doesn't exist.
    if (!ar.IsStoring() && (!leg.m_pSource || !leg.m_pDestination)) RemoveAt(i);
  }
}

void CTransportArray::MoveAllFrom(CTransportArray& other) {
  while (!other.IsEmpty()) {
    // Fetched before Release takes the leg out of the other array. Release gives back an owner
    // only if that array owned the leg; otherwise the plain pointer is passed on and ownership
    // stays where it was.
    CTransport* pLeg = other[0];
    if (std::unique_ptr<CTransport> pOwned = other.Release(0))
      Add(std::move(pOwned));
    else
      Add(pLeg);
  }
}

void CTransportArray::SetGroupAll(int nGroup) {
  for (CTransport* pLeg : *this) pLeg->m_nGroup = nGroup;
}

void CTransportArray::GetGroup(int nGroup, CTransportArray& result) const {
  result.RemoveAll();
  AppendGroup(nGroup, result);
}

void CTransportArray::AppendGroup(int nGroup, CTransportArray& result) const {
  for (CTransport* pLeg : *this)
    if (pLeg->m_nGroup == nGroup) result.Add(pLeg);
}

CTransport* CTransportArray::FindNthOfGroup(int nGroup, int n) const {
  // A temporary view in list order; the leg returned belongs to this array.
  CTransportArray group;
  AppendGroup(nGroup, group);
  return group.GetAt(n);
}

void CTransportArray::RemoveGroup(int nGroup) {
  // Keeps the numbers free of gaps: removing group 1 of 0, 1 and 2 turns 2 into 1.
  for (int i = GetSize(); i-- > 0;) {
    CTransport& leg = *GetAt(i);
    if (leg.m_nGroup == nGroup)
      RemoveAt(i);
    else if (leg.m_nGroup > nGroup)
      --leg.m_nGroup;
  }
}

CBase* CTransportArray::GetLastDestination() const {
  return IsEmpty() ? nullptr : GetAt(GetSize() - 1)->m_pDestination;
}
