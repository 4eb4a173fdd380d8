// The ships that took part in a naval battle, as the war history keeps them.
#pragma once

#include <array>
#include <string>
#include <vector>

class CArchive;
class CShipArray;

class CSeaBattleInfo {
 public:
  static constexpr int kGroups = 11;  // type groups of ship classes

  std::array<std::array<int, kGroups>, 2> m_aShips{};  // Japan, Allies

  void SetShipCounts(int nSide, const CShipArray& ships);
  void Serialize(CArchive& ar);
  std::vector<std::string> GetLines() const;
};
