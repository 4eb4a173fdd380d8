/*
 * Keeps the railway network as a list of sections, each linking two bases without a direction.
 * Sections are stored as links that FixupLinks completes, and the array answers whether two bases
 * share a section or are joined through others. Nothing about connections is kept between calls.
 */
#include "data/world/train.h"

#include <algorithm>

#include "data/world/base.h"
#include "doc/links.h"
#include "platform/text.h"

std::string CTrain::GetText() const {
  if (!m_pEndA || !m_pEndB) return "なし";
  return Format("%-*s<->%-*s", 12, m_pEndA->GetName(), 12, m_pEndB->GetName());
}

void CTrain::FixupLinks(const CArchive& ar) { FixUpLinks(ar, m_pEndA, m_pEndB); }

void CTrain::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kOptional);
  form.SinceOrKeep(1, m_pEndA, m_pEndB);
}

int CTrainArray::FindSection(const CBase* pA, const CBase* pB) const {
  for (int i = 0; i < GetSize(); ++i) {
    const CTrain& train = *GetAt(i);
    if ((train.m_pEndA == pA && train.m_pEndB == pB) || (train.m_pEndA == pB && train.m_pEndB == pA)) return i;
  }
  return -1;
}

bool CTrainArray::IsConnected(const CBase* pA, const CBase* pB) const {
  std::vector<const CBase*> aJoined{pA};
  // Pointers only, so striking out sections here leaves the network itself unchanged.
  std::vector<const CTrain*> aLeft(begin(), end());
  // Each section is followed once, from the end that is reached first.
  for (size_t i = 0; i < aJoined.size(); ++i)
    std::erase_if(aLeft, [&, pFrom = aJoined[i]](const CTrain* p) {
      if (!p->HasEnd(pFrom)) return false;
      const CBase* pOther = p->m_pEndA == pFrom ? p->m_pEndB : p->m_pEndA;
      // Growing the list may move its elements, which is why pFrom is a copy and the outer loop
      // goes by index.
      if (pOther && std::find(aJoined.begin(), aJoined.end(), pOther) == aJoined.end()) aJoined.push_back(pOther);
      return true;
    });
  return std::find(aJoined.begin(), aJoined.end(), pB) != aJoined.end();
}

void CTrainArray::RemoveCrossSideSections() {
  // Backwards, so that a removal doesn't shift sections still to be looked at.
  for (int i = GetSize(); i-- > 0;) {
    const CBase* pA = GetAt(i)->m_pEndA;
    const CBase* pB = GetAt(i)->m_pEndB;
    if (pA && pB && ((pA->IsJapanese() && pB->IsAllied()) || (pA->IsAllied() && pB->IsJapanese()))) RemoveAt(i);
  }
}
