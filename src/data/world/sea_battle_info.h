// The ships that took part in a naval battle, as the war history keeps them.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "data/forces/ship_class.h"

class CArchive;
class CShipArray;

class CSeaBattleInfo {
 public:
  std::array<std::array<int, kShipGroupCount>, 2> m_aShips{};  // Japan, Allies

  void SetShipCounts(int nSide, const CShipArray& ships);
  void Serialize(CArchive& ar);
  std::vector<std::string> GetLines() const;
};
