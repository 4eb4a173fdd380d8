// Bases: who lives next door, and what road leads there.
#include "data/world/base.h"

// Bases and roads are parallel arrays: the road at an index leads to the neighbour at the same
// index. Empty places are null and are passed over, so a condition can rely on a real base.
template <class Condition>
static int CountNeighbours(const CBase& base, Condition condition) {
  int n = 0;
  for (size_t i = 0; i < base.m_pAdjacentBase.size(); ++i)
    if (CBase* p = base.m_pAdjacentBase[i]; p && condition(*p, base.m_nRoadClass[i])) ++n;
  return n;
}

// Appends to result without clearing it.
void CBase::GetNeighbours(CBaseArray& result) const {
  for (CBase* p : m_pAdjacentBase)
    if (p) result.Add(p);
}

// False for neutral and unarmed bases, whoever lives next door.
bool CBase::HasEnemyNeighbour() const {
  return (IsJapanese() && HasAlliedNeighbour()) || (IsAllied() && HasJapaneseNeighbour());
}

bool CBase::HasJapaneseNeighbour() const {
  return CountNeighbours(*this, [](CBase& other, int) { return other.IsJapanese(); }) > 0;
}

bool CBase::HasAlliedNeighbour() const {
  return CountNeighbours(*this, [](CBase& other, int) { return other.IsAllied(); }) > 0;
}

bool CBase::HasNoNeighbour() const {
  return CountNeighbours(*this, [](CBase&, int) { return true; }) == 0;
}

int CBase::IndexOfNeighbour(const CBase* pBase) const {
  // A null argument would otherwise match the first empty place.
  for (size_t i = 0; i < m_pAdjacentBase.size(); ++i)
    if (pBase && m_pAdjacentBase[i] == pBase) return static_cast<int>(i);
  return -1;
}

int CBase::GetRoadClassTo(const CBase& neighbour) const {
  const int nRoad = IndexOfNeighbour(&neighbour);
  return nRoad < 0 ? kImpassableRoad : m_nRoadClass[nRoad];
}

// Unlike the questions about neighbours above, this one leaves out those behind an impassable
// road.
int CBase::CountOwnLandLinks() const {
  return CountNeighbours(*this,
                         [&](CBase& other, int nRoad) { return other.m_nSide == m_nSide && nRoad != kImpassableRoad; });
}
