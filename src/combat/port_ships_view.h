// The ships that lie in a port, as an attack on it shows them: as many as there is room for.
#pragma once

#include <vector>

#include "data/forces/ship_array.h"
#include "platform/picture.h"
#include "ui/picture_chance.h"

class CCanvas;

class CPortShips {
 public:
  explicit CPortShips(const CShipArray& ships);

  void Keep(const CShipArray& ships);       // the others have sunk
  CRect GetPlace(const CShip& ship) const;  // empty: it isn't seen
  void Draw(CCanvas& canvas) const;

 private:
  struct CSeenShip {
    CShip* pShip;
    CPoint at;
    CPicture picture;
  };
  std::vector<CSeenShip> m_aShips;
  CPictureChance m_chance;
};
