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
  form.From(1, m_pEndA, m_pEndB);
}

void CTrainArray::FixupLinks(const CArchive& ar) {
  for (CTrain* pTrain : *this) pTrain->FixupLinks(ar);
}

int CTrainArray::FindSection(const CBase* pA, const CBase* pB) const {
  for (int i = 0; i < GetSize(); ++i) {
    const CTrain& train = *GetAt(i);
    if ((train.m_pEndA == pA && train.m_pEndB == pB) || (train.m_pEndA == pB && train.m_pEndB == pA)) return i;
  }
  return -1;
}

bool CTrainArray::IsConnected(const CBase* pA, const CBase* pB) const {
  std::vector<bool> aVisited(GetSize());
  std::vector<const CBase*> aToSearch{pA};
  while (!aToSearch.empty()) {
    const CBase* pFrom = aToSearch.back();
    aToSearch.pop_back();
    for (int i = 0; i < GetSize(); ++i) {
      const CTrain& train = *GetAt(i);
      if (aVisited[i] || !train.HasEnd(pFrom)) continue;
      aVisited[i] = true;
      const CBase* pOther = train.m_pEndA == pFrom ? train.m_pEndB : train.m_pEndA;
      if (pOther == pB) return true;
      aToSearch.push_back(pOther);
    }
  }
  return false;
}

void CTrainArray::MarkRailLinked(CBase& base) const {
  base.m_bRailMark = true;
  for (CBase* pNeighbour : base.m_pAdjacentBase) {
    if (!pNeighbour || pNeighbour->m_bRailMark || FindSection(&base, pNeighbour) < 0) continue;
    pNeighbour->m_bRailLinked = true;
    MarkRailLinked(*pNeighbour);
  }
}

int CTrainArray::CountSectionsAt(const CBase* pBase) const {
  return static_cast<int>(std::count_if(begin(), end(), [pBase](const CTrain* p) { return p->HasEnd(pBase); }));
}

template <class Condition>
void CTrainArray::RemoveIf(Condition condition) {
  for (int i = GetSize(); i-- > 0;)
    if (condition(*GetAt(i))) RemoveAt(i);
}

void CTrainArray::RemoveSectionsAt(const CBase* pBase) {
  RemoveIf([pBase](const CTrain& train) { return train.HasEnd(pBase); });
}

void CTrainArray::RemoveCrossSideSections() {
  RemoveIf([](const CTrain& train) {
    const CBase* pA = train.m_pEndA;
    const CBase* pB = train.m_pEndB;
    return pA && pB && ((pA->IsJapanese() && pB->IsAllied()) || (pA->IsAllied() && pB->IsJapanese()));
  });
}
