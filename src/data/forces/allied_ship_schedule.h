// The Allies build no ships in docks: they receive them on fixed dates.
#pragma once

#include "platform/record_array.h"

class CClass;

class CCPUShipProduct {
 public:
  int m_nNameId = -1;  // index into the list of ship names; -1 = chosen when the ship enters service
  CLink<CClass> m_pClass;
  int m_nCompletion = 0;  // calendar serial
  bool m_bBuilt = false;

  void Serialize(CArchive& ar);
};

class CCPUShipProductArray : public CRecordArray<CCPUShipProduct> {
 public:
  void FixupLinks(const CArchive& ar);

  // A game that starts before the war moves the schedule with its start.
  void ShiftToWarStart(int nNow);
};
