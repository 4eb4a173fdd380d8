// The land forces at every base, as the map layers draw them. Counted when they are painted, never stored.
#pragma once

#include <vector>

class CBase;

class CLandGraphData {
 public:
  struct CEntry {
    CBase* m_pBase = nullptr;
    int m_nTroops = 0;
    int m_nOthers = 0;  // guns and vehicles
    int m_nHorses = 0;  // in sixes
    int m_nTrucks = 0;
  };
  std::vector<CEntry> m_aEntries;

  void Clear() { m_aEntries.clear(); }
  void AddBase(CBase& base);
  int GetListSize() const { return static_cast<int>(m_aEntries.size()); }
  CBase* GetListFirstAt(int i) const { return m_aEntries[i].m_pBase; }

  int GetTroopsAt(int i) const { return m_aEntries[i].m_nTroops; }
  int GetOtherAt(int i) const { return m_aEntries[i].m_nOthers; }
  int GetHorsesAt(int i) const { return m_aEntries[i].m_nHorses; }
  int GetTrucksAt(int i) const { return m_aEntries[i].m_nTrucks; }
};
