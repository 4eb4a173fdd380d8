// Arrays of records. One array owns a record, any number of others may refer to it.
//
// Adding a unique_ptr gives the record to the array, adding a plain pointer only refers to it. A copy of an
// array refers to the same records and owns none: sorted copies, selections and work lists are made that way.
#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "platform/archive.h"

template <class T>
class CRecordArray {
 public:
  using Record = T;

  CRecordArray() = default;
  CRecordArray(const CRecordArray& other) : m_items(other.m_items) {}
  CRecordArray(CRecordArray&&) noexcept = default;
  CRecordArray& operator=(const CRecordArray& other) {
    if (this != &other) {
      std::vector<T*> items = other.m_items;
      RemoveAll();
      m_items = std::move(items);
    }
    return *this;
  }
  CRecordArray& operator=(CRecordArray&&) noexcept = default;

  int GetSize() const { return static_cast<int>(m_items.size()); }
  bool IsEmpty() const { return m_items.empty(); }
  // Null outside 0 to size - 1: an index of -1 means none everywhere.
  T* GetAt(int i) const { return i >= 0 && i < GetSize() ? m_items[i] : nullptr; }
  T* operator[](int i) const { return m_items[i]; }
  auto begin() const { return m_items.begin(); }
  auto end() const { return m_items.end(); }

  int IndexOf(const T* p) const {
    const auto it = std::find(m_items.begin(), m_items.end(), p);
    return p && it != m_items.end() ? static_cast<int>(it - m_items.begin()) : -1;
  }
  bool Contains(const T* p) const { return IndexOf(p) >= 0; }
  // The first record that passes the test, or has the name; null when there is none.
  template <class Test>
  T* Find(Test test) const {
    const auto it = std::find_if(m_items.begin(), m_items.end(), [&](const T* p) { return test(*p); });
    return it == m_items.end() ? nullptr : *it;
  }
  T* FindByName(std::string_view name) const {
    return Find([=](const T& record) { return record.m_strName == name; });
  }

  void Add(T* p) { m_items.push_back(p); }
  T& Add(std::unique_ptr<T> p) {
    m_items.push_back(p.get());
    m_owned.push_back(std::move(p));
    return *m_items.back();
  }
  T& AddNew() { return Add(std::make_unique<T>()); }
  void AddUnique(T* p) {
    if (!Contains(p)) Add(p);
  }
  void Append(const CRecordArray& other) { m_items.insert(m_items.end(), other.begin(), other.end()); }
  void SetAt(int i, T* p) { m_items[i] = p; }
  void Swap(int i, int j) { std::swap(m_items[i], m_items[j]); }

  // Takes the element out; deletes the record when it belongs to this array.
  void RemoveAt(int i) { Release(i); }
  bool Remove(const T* p) {
    const int i = IndexOf(p);
    if (i >= 0) RemoveAt(i);
    return i >= 0;
  }
  // Takes the element out and hands its ownership on; null when this array only referred to it.
  std::unique_ptr<T> Release(int i) {
    T* p = m_items[i];
    m_items.erase(m_items.begin() + i);
    const auto it = std::find_if(m_owned.begin(), m_owned.end(), [p](const auto& owned) { return owned.get() == p; });
    if (it == m_owned.end()) return nullptr;
    std::unique_ptr<T> released = std::move(*it);
    m_owned.erase(it);
    return released;
  }
  void RemoveAll() {
    m_items.clear();
    m_owned.clear();
  }

  template <class Less>
  void StableSort(Less less) {
    std::stable_sort(m_items.begin(), m_items.end(), [&](const T* a, const T* b) { return less(*a, *b); });
  }

  // The int 1, the count and each record. A loaded array owns its records.
  void Serialize(CArchive& ar) {
    CStoredForm form(ar, 1, CStoredForm::kIgnored);
    const int nCount = ar.Count(GetSize());
    if (ar.IsLoading()) {
      RemoveAll();
      for (int i = 0; i < nCount; ++i) AddNew();
    }
    for (T* p : m_items) ar(*p);
  }
  void FixupLinks(CArchive& ar) const requires requires(T& record) { record.FixupLinks(ar); }
  {
    for (T* p : m_items) p->FixupLinks(ar);
  }

 private:
  std::vector<T*> m_items;
  std::vector<std::unique_ptr<T>> m_owned;  // in no particular order
};

// Those records that pass the test, in their order.
template <class Array, class Test>
Array Selected(const Array& array, Test test) {
  Array found;
  for (auto* p : array)
    if (test(*p)) found.Add(p);
  return found;
}

// The same records in ascending order of a key; equal keys keep their order.
template <class Array, class Key>
Array SortedBy(const Array& array, Key key) {
  Array sorted(array);
  sorted.StableSort([&](const auto& a, const auto& b) { return key(a) < key(b); });
  return sorted;
}

// A reference from one record to another: a pointer in memory, an index in files.
// The index is valid only between a fix-up and the storing or loading that it belongs to.
template <class T>
class CLink {
 public:
  CLink(T* p = nullptr) : m_p(p) {}

  T* Get() const { return m_p; }
  operator T*() const { return m_p; }
  T* operator->() const { return m_p; }
  int GetStoredIndex() const { return m_nIndex; }
  void SetStoredIndex(int nIndex) { m_nIndex = nIndex; }  // for forms that keep it in another way

  void Serialize(CArchive& ar) { ar(m_nIndex); }

  // Before storing: pointer to index. After loading, once every array is there: index to pointer. Before a
  // record goes: the link to it becomes null.
  template <class IndexOf, class At>
  void FixUp(const CArchive& ar, IndexOf indexOf, At at) {
    if (ar.GetForgotten()) {
      if (m_p == ar.GetForgotten()) m_p = nullptr;
    } else if (ar.IsStoring())
      m_nIndex = m_p ? indexOf(m_p) : -1;
    else
      m_p = static_cast<T*>(at(m_nIndex));
  }

 private:
  T* m_p;
  int m_nIndex = -1;
};

// References in an order that matters: a chain of bases, the successors of a weapon.
template <class T>
class CLinkList : public std::vector<CLink<T>> {
 public:
  using std::vector<CLink<T>>::vector;
  int GetSize() const { return static_cast<int>(this->size()); }
  // Null outside 0 to size - 1.
  T* GetAt(int i) const { return i >= 0 && i < GetSize() ? (*this)[i].Get() : nullptr; }
  int IndexOf(const T* p) const {
    const auto it = std::find(this->begin(), this->end(), p);
    return p && it != this->end() ? static_cast<int>(it - this->begin()) : -1;
  }
  // Null for the last one and for what is not listed.
  T* GetNext(const T* p) const {
    const int i = IndexOf(p);
    return i < 0 ? nullptr : GetAt(i + 1);
  }
  template <class Condition>
  int FindLast(Condition condition) const {
    int i = GetSize() - 1;
    while (i >= 0 && !condition(*GetAt(i))) --i;
    return i;
  }
};
