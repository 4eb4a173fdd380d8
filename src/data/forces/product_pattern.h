// Production patterns: named lists of things to build with a quantity each, registered on a production screen
// and built in one go. Aircraft, engines, chassis and land weapons share the record and its stored form.
#pragma once

#include <string>
#include <vector>

#include "platform/archive.h"
#include "platform/record_array.h"
#include "platform/text.h"

template <class T, int nNameColumns>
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
  void Clear() { m_entries.clear(); }
  std::string GetText() const {
    std::string text;
    for (const CEntry& entry : m_entries) {
      if (!text.empty()) text += "\n  ";
      text += entry.m_nQuantity == kMaximum
                  ? Format("%-*s 最大", nNameColumns, entry.m_pItem->m_strName)
                  : Format("%-*s%5d", nNameColumns, entry.m_pItem->m_strName, entry.m_nQuantity);
    }
    return text;
  }

  void FixupLinks(const CArchive& ar) {
    for (CEntry& entry : m_entries) FixUpLink(ar, entry.m_pItem);
    // A file may name things that its tables do not hold.
    std::erase_if(m_entries, [](const CEntry& entry) { return !entry.m_pItem; });
  }
  void Serialize(CArchive& ar) {
    CStoredForm form(ar, 1, CStoredForm::kOptional);
    if (!form.Has(1)) return;
    m_entries.resize(ar.Count(GetSize(), 8));
    for (CEntry& entry : m_entries) ar(entry);
  }
};
