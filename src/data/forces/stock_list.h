// The shape that aircraft lists and land force lists share: types, each with a ready and a used count.
#pragma once

#include <algorithm>
#include <vector>

#include "platform/record_array.h"

// Which of the two counts an operation means.
enum EStockCount { kReady, kUsed, kBoth };

// How much of a count an operation takes or leaves.
enum EStockShare { kQuarter, kThird, kHalf, kWhole };
constexpr int GetShare(int n, EStockShare share) { return n / (4 - share); }

template <class T>
struct CStockEntry {
  CLink<T> m_pType;
  int m_nReady = 0;
  int m_nUsed = 0;

  int GetTotal() const { return m_nReady + m_nUsed; }
  int GetCount(int nWhich) const { return nWhich == kReady ? m_nReady : nWhich == kUsed ? m_nUsed : GetTotal(); }
  bool IsEmpty() const { return m_nReady == 0 && m_nUsed == 0; }
};

template <class T, class Entry>
class CStockList {
 public:
  std::vector<Entry> m_aEntries;

  auto begin() { return m_aEntries.begin(); }
  auto end() { return m_aEntries.end(); }
  auto begin() const { return m_aEntries.begin(); }
  auto end() const { return m_aEntries.end(); }
  Entry& operator[](int i) { return m_aEntries[i]; }
  const Entry& operator[](int i) const { return m_aEntries[i]; }

  int GetListSize() const { return static_cast<int>(m_aEntries.size()); }
  T* GetListFirstAt(int i) const { return m_aEntries[i].m_pType; }
  int GetListTotal() const { return Sum(kBoth); }

  int FindListItem(const T* pType) const {
    return FindIf([pType](const Entry& entry) { return entry.m_pType == pType; });
  }
  // The entry of the type, appended with both counts 0 when it is missing.
  Entry& Of(T* pType) { return m_aEntries[AddType(pType)]; }
  int AddType(T* pType) {
    const int i = FindListItem(pType);
    if (i >= 0) return i;
    m_aEntries.emplace_back().m_pType = pType;
    return GetListSize() - 1;
  }

  void RemoveAt(int i) { m_aEntries.erase(m_aEntries.begin() + i); }
  void RemoveAll() { m_aEntries.clear(); }
  void RemoveEmptyEntries() {
    std::erase_if(m_aEntries, [](const Entry& entry) { return entry.IsEmpty(); });
  }
  void CopyNonEmptyTo(CStockList& other) const {
    other = *this;
    other.RemoveEmptyEntries();
  }
  void SwapEntries(int i, int j) { std::swap(m_aEntries[i], m_aEntries[j]); }

  bool HasDuplicateTypes() const {
    for (int i = 0; i < GetListSize(); ++i)
      if (FindListItem(m_aEntries[i].m_pType) < i) return true;
    return false;
  }

  // The first entry that meets the condition, or -1.
  template <class Condition>
  int FindIf(Condition condition) const {
    const auto it = std::find_if(begin(), end(), condition);
    return it == end() ? -1 : static_cast<int>(it - begin());
  }
  // The first entry with the highest value above 0, or -1.
  template <class Value>
  int FindHighest(Value value) const {
    int nBest = -1, nHighest = 0;
    for (int i = 0; i < GetListSize(); ++i) {
      const int n = value(m_aEntries[i]);
      if (n > nHighest) nBest = i, nHighest = n;
    }
    return nBest;
  }
  int Sum(int nWhich) const {
    return SumIf(nWhich, [](const T&) { return true; });
  }
  // The counts of the entries whose type meets the condition.
  template <class Condition>
  int SumIf(int nWhich, Condition condition) const {
    int nSum = 0;
    for (const Entry& entry : m_aEntries)
      if (condition(*entry.m_pType)) nSum += entry.GetCount(nWhich);
    return nSum;
  }
};
