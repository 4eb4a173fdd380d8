// Regular transports: what is carried from one base to another every turn.
#pragma once

#include "data/world/material.h"

// One leg; the amounts are the load, -1 means all there is. Legs of one group form a route.
class CTransport : public CMaterial {
 public:
  void SetLoad(const CMaterial& load) { m_aAmounts = load.m_aAmounts; }
  std::string GetText() const;

  void FixupLinks(const CArchive& ar);
  void Serialize(CArchive& ar);

  CLink<CBase> m_pSource;
  CLink<CBase> m_pDestination;
  int m_nGroup = -1;
};

class CTransportArray : public CRecordArray<CTransport> {
 public:
  void FixupLinks(const CArchive& ar);

  void MoveAllFrom(CTransportArray& other);
  void SetGroupAll(int nGroup);
  void GetGroup(int nGroup, CTransportArray& result) const;
  void AppendGroup(int nGroup, CTransportArray& result) const;
  CTransport* FindNthOfGroup(int nGroup, int n) const;
  void RemoveGroup(int nGroup);  // the groups above it move down by one

  // While a route is drawn on the map:
  CBase* GetFirstSource() const { return GetAt(0)->m_pSource; }
  CBase* GetLastDestination() const;
};
