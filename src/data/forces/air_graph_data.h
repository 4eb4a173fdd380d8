// The aircraft at every base, as the map layers draw them. Counted when they are painted, never stored.
#pragma once

#include <vector>

class CBase;

class CAirGraphData {
 public:
  struct CEntry {
    CBase* m_pBase = nullptr;
    int m_nReadyInterceptors = 0;
    int m_nReadyOthers = 0;
    int m_nUsedInterceptors = 0;
    int m_nUsedOthers = 0;
  };
  std::vector<CEntry> m_aEntries;

  void Clear() { m_aEntries.clear(); }
  int AddBase(CBase& base);  // returns the number of types there
  int GetListSize() const { return static_cast<int>(m_aEntries.size()); }
  CBase* GetListFirstAt(int i) const { return m_aEntries[i].m_pBase; }

  int GetReadyInterceptors(int i) const { return m_aEntries[i].m_nReadyInterceptors; }
  int GetReadyOthers(int i) const { return m_aEntries[i].m_nReadyOthers; }
  int GetTotal(int i) const { return GetReady(i) + GetUsed(i); }
  int GetReady(int i) const { return m_aEntries[i].m_nReadyInterceptors + m_aEntries[i].m_nReadyOthers; }
  int GetUsed(int i) const { return m_aEntries[i].m_nUsedInterceptors + m_aEntries[i].m_nUsedOthers; }
  int GetInterceptors(int i) const { return m_aEntries[i].m_nReadyInterceptors + m_aEntries[i].m_nUsedInterceptors; }
  int GetOthers(int i) const { return m_aEntries[i].m_nReadyOthers + m_aEntries[i].m_nUsedOthers; }
};
