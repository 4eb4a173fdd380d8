// Weapon lines: successive land weapon types that replace each other, such as "米迫撃砲系列".
#pragma once

#include <string>

#include "data/forces/land.h"
#include "platform/tracked.h"

class CLandBlock : public CTracked {
 public:
  std::string m_strName;
  CLinkList<CLand> m_aWeapons;  // oldest first

  void Serialize(CArchive& ar);
  void FixupLinks(const CArchive& ar);

  int IndexOf(const CLand* pType) const { return m_aWeapons.IndexOf(pType); }
  CLand* GetNext(const CLand* pType) const { return m_aWeapons.GetNext(pType); }
  // The current weapon: the last of the line that is in production.
  CLand* GetLatestProducible() const { return m_aWeapons.GetAt(GetLatestProducibleIndex()); }
  int GetLatestProducibleIndex() const;
};

class CLandBlockArray : public CRecordArray<CLandBlock> {
 public:
  int FindBlockOf(const CLand* pType) const;  // -1 when there is none
};
