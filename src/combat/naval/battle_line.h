// The ships of one side on the picture of a battle. The battle builds it and takes sunk ships out; the window draws it.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "combat/naval/battle_line_layout.h"
#include "data/forces/ship_array.h"
#include "platform/picture.h"

class CCanvas;

// What is seen of a ship.
struct CShipMark {
  CRect place;
  int nDamage = 0;   // which strip of silhouettes
  int nPicture = 0;  // its row there, from 1; 0: none
  CRect namePlace;
  std::string strName;  // of large ships
};

class CBattleLine {
 public:
  CBattleLine(const CShipArray& ships, EBattleLine line, bool bSubmerged = false);

  // -1 for a ship beyond the twenty of its group: it fights unseen.
  int FindPlace(const CShip& ship) const { return m_slots.IndexOf(&ship); }
  void Remove(const CShip& ship);  // the others keep their places
  std::vector<CShipMark> GetMarks() const;

 private:
  CShipArray m_slots;
  EBattleLine m_line;
  bool m_bSubmerged;
};

// "miniship1.bmp" to "miniship4.bmp": a strip for each level of damage. Ships head right, mirrored ones left.
class CSilhouettes {
 public:
  void Load(bool bMirrored);
  void Draw(CCanvas& canvas, const CBattleLine& line) const;

 private:
  std::array<CPicture, 4> m_aStrips;
};
