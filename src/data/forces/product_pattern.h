// Production patterns: named lists of things to build with a quantity each, registered on a production screen
// and built in one go. Aircraft, engines, chassis and land weapons share the record and its stored form.
#pragma once

#include <string>
#include <vector>

#include "platform/archive.h"
#include "platform/record_array.h"
#include "platform/text.h"

template <class T>
class CProductPattern {
 public:
  static constexpr int kMaximum = -1;  // as many as possible

  struct CEntry {
    CLink<T> m_pItem;
    int m_nQuantity = 0;

    void Serialize(CArchive& ar) { ar(m_pItem, m_nQuantity); }
  };
  std::vector<CEntry> m_entries;

  int GetSize() const { return static_cast<int>(m_entries.size()); }
  void Add(T* pItem, int nQuantity) { m_entries.push_back({pItem, nQuantity}); }
  void ClearProductPattern() { m_entries.clear(); }
  void CopyFrom(const CProductPattern& other) { m_entries = other.m_entries; }

  void Serialize(CArchive& ar) {
    CStoredForm form(ar, 1, CStoredForm::kOptional);
    if (!form.Has(1)) return;
    m_entries.resize(ar.Count(GetSize(), 8));
    for (CEntry& entry : m_entries) ar(entry);
  }

 protected:
  template <class FixUp>
  void FixupEntries(FixUp fixUp) {
    for (CEntry& entry : m_entries) fixUp(entry.m_pItem);
    // A file may name things that its tables do not hold.
    std::erase_if(m_entries, [](const CEntry& entry) { return !entry.m_pItem; });
  }
  std::string FormatEntries(int nNameColumns) const {
    std::string text;
    for (const CEntry& entry : m_entries) {
      if (!text.empty()) text += "\n  ";
      text += entry.m_nQuantity == kMaximum
                  ? Format("%-*s 最大", nNameColumns, entry.m_pItem->m_strName)
                  : Format("%-*s%5d", nNameColumns, entry.m_pItem->m_strName, entry.m_nQuantity);
    }
    return text;
  }
};
