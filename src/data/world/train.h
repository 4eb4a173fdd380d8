// Railways: sections between two bases.
#pragma once

#include <string>

#include "platform/record_array.h"
#include "platform/tracked.h"

class CBase;

class CTrain : public CTracked {
 public:
  bool HasEnd(const CBase* pBase) const { return m_pEndA == pBase || m_pEndB == pBase; }
  std::string GetText() const;

  void FixupLinks(const CArchive& ar);
  void Serialize(CArchive& ar);

  CLink<CBase> m_pEndA;
  CLink<CBase> m_pEndB;
};

class CTrainArray : public CRecordArray<CTrain> {
 public:
  int FindSection(const CBase* pA, const CBase* pB) const;   // in either direction; -1 when there is none
  bool IsConnected(const CBase* pA, const CBase* pB) const;  // by a chain of sections; a base always is with itself
  void RemoveCrossSideSections();                            // between a Japanese and an Allied base
};
