// Who flew and who was lost in one air battle, as the war history keeps it.
#pragma once

#include <array>
#include <string>
#include <vector>

class CAirForce;
class CAirList;
class CArchive;

class CAirBombingInfo {
 public:
  static constexpr int kRoles = 4;  // fighters, bombers, reconnaissance, transport; guided missiles don't count

  struct CSide {
    std::array<int, kRoles> m_aSortie{};
    std::array<int, kRoles> m_aLost{};  // starts as the sortie, less what comes back or goes missing
    std::array<int, kRoles> m_aMissing{};
  };
  std::array<CSide, 2> m_aSides;  // Japan, Allies
  int m_nParatroopsSent = 0;      // squads
  int m_nParatroopsLost = 0;
  int m_nCounterSide = 0;  // of the air counter-attack in a battle at sea

  void AddSortie(const CAirForce& force);
  void MoveToMissing(int nSide, const CAirList& list);
  void SubtractReturned(const CAirForce& force);
  void AddCrashed(int nSide, const CAirList& list);  // who had come back
  void SubtractLandedParatroops(int n) { m_nParatroopsLost -= n; }
  int GetLargestSortie() const;

  void Serialize(CArchive& ar);
  std::vector<std::string> GetLines(int nHistoryKind, bool bForFile) const;
};
