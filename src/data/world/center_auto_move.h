// Standing orders that move materials between the national stockpile and bases on the railway to Tokyo.
#pragma once

#include "platform/record_array.h"

class CBase;
class CKavrelDoc;
class CMaterial;

class CCenterAutoMove {
 public:
  static constexpr int kNoLimit = -1;

  CLink<CBase> m_pBase;     // null: not set yet
  bool m_bExtract = false;  // from the base into the stockpile, else the other way
  int m_nMaterial = 0;
  int m_nMaximum = 0;  // a turn

  void Serialize(CArchive& ar);
  void Run(CMaterial& stockpile) const;
};

class CCenterAutoMoveArray : public CRecordArray<CCenterAutoMove> {
 public:
  void ResolveBases(const CArchive& ar);
};

// Carries the orders out in their order, when the material movement phase ends.
void RunStockpileAutoMoves(CKavrelDoc& doc);
