// Standing orders that move materials between the national stockpile and bases on the railway to Tokyo.
#pragma once

#include <vector>

#include "data/refusal.h"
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

  // Why nothing will be moved. It takes the railways as MarkRailLinksToTokyo last found them.
  CRefusal CheckRun() const;
  void Run(CMaterial& stockpile) const;

  void FixupLinks(const CArchive& ar);
  void Serialize(CArchive& ar);
};

class CCenterAutoMoveArray : public CRecordArray<CCenterAutoMove> {
 public:
  CRefusal CheckAdd() const;    // one order at a time may wait for its base
  CCenterAutoMove* AddOrder();  // null when it is refused
  void DropUnset();
};

// From which the player chooses: those of Honshu and Kyushu that the railway joins to Tokyo.
std::vector<CBase*> GetAutoMoveBases(CKavrelDoc& doc);

// Carries the orders out in their order, when the material movement phase ends.
void RunStockpileAutoMoves(CKavrelDoc& doc);
