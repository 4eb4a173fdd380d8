// A standing order that moves materials between the national stockpile and a base on the railway to Tokyo. What becomes
// of it: orders/logistics/stockpile_auto_moves.h.
#pragma once

#include "platform/record_array.h"

class CBase;

class CCenterAutoMove {
 public:
  static constexpr int kNoLimit = -1;

  void FixupLinks(const CArchive& ar);
  void Serialize(CArchive& ar);

  CLink<CBase> m_pBase;     // null: not set yet
  bool m_bExtract = false;  // from the base into the stockpile, else the other way
  int m_nMaterial = 0;
  int m_nMaximum = 0;  // a turn
};

using CCenterAutoMoveArray = CRecordArray<CCenterAutoMove>;
