// Advance routes of Allied aircraft: pairs of bases between which the computer player moves them forward.
#pragma once

#include <string>

#include "platform/record_array.h"
#include "platform/tracked.h"

class CBase;

class CAirRute : public CTracked {
 public:
  CLink<CBase> m_pFrom;
  CLink<CBase> m_pTo;
  int m_nDistance = 0;
  int m_nLimit = 0;  // percent of the aircraft

  void Serialize(CArchive& ar);
  void FixupLinks(const CArchive& ar);
  std::string GetLabel() const;
};

class CAirRuteArray : public CRecordArray<CAirRute> {};
