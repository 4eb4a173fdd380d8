// Stored forms: one description of a record's fields serves both storing and loading.
//
//   void CTrain::Serialize(CArchive& ar) {
//     CStoredForm form(ar, 2);             // the version that is written now
//     form(m_strName, m_pFrom, m_pTo);     // in every version
//     form.SinceOrReset(2, m_nGauge, 1);   // came with version 2; older files give 1
//   }
//
// An archive works in memory. Files are read whole before and written whole afterwards (files.h), so a
// damaged file never leaves half a record behind: loading throws CArchiveError and the caller drops it all.
#pragma once

#include <algorithm>
#include <array>
#include <cmath>
#include <concepts>
#include <cstdint>
#include <stdexcept>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

#include "platform/files.h"
#include "platform/geometry.h"

class CDocument;

class CArchiveError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

class CArchive {
 public:
  static CArchive Storing(CDocument* pDocument = nullptr) { return CArchive(pDocument, {}, false); }
  static CArchive Loading(CBytes bytes, CDocument* pDocument = nullptr) {
    return CArchive(pDocument, std::move(bytes), true);
  }

  // Moves no data: a fix-up with it drops every link to that record, which is about to go.
  static CArchive Forgetting(const void* pRecord, CDocument* pDocument) {
    CArchive ar(pDocument, {}, false);
    ar.m_pForgotten = pRecord;
    return ar;
  }

  bool IsLoading() const { return m_bLoading; }
  bool IsStoring() const { return !m_bLoading && !m_pForgotten; }
  const void* GetForgotten() const { return m_pForgotten; }
  CDocument* GetDocument() const { return m_pDocument; }
  const CBytes& GetBytes() const { return m_bytes; }
  size_t GetBytesLeft() const { return m_bytes.size() - m_nAt; }

  // Moves one value or several, in order, to or from the archive.
  template <class... T>
  CArchive& operator()(T&... values) {
    (Value(values), ...);
    return *this;
  }

  void Raw(void* pData, size_t nSize);
  void Magic(std::string_view text);    // written as it is; when loading anything else is an error
  void RawText(std::string_view text);  // exports: code page 932, no length before it

  // A count of elements that each take at least that many bytes; a damaged one is an error.
  int Count(int nCount, int nBytesEach = 4);

  // Kinds choose rows of tables: one that a damaged file puts beside its table becomes the fallback.
  void LimitKind(int& nKind, int nCount, int nFallback = 0) const {
    if (m_bLoading && nKind != nFallback && (nKind < 0 || nKind >= nCount)) nKind = nFallback;
  }

  // A list with its count before it.
  template <class T>
  void List(std::vector<T>& values) {
    values.resize(Count(static_cast<int>(values.size())));
    for (T& value : values) Value(value);
  }

 private:
  CArchive(CDocument* pDocument, CBytes bytes, bool bLoading)
      : m_pDocument(pDocument), m_bytes(std::move(bytes)), m_bLoading(bLoading) {}

  void Value(int& value) {
    Raw(&value, 4);
    if (m_bLoading) value = std::clamp(value, -m_nLargest, m_nLargest);
  }
  void Value(uint32_t& value) { Raw(&value, 4); }
  void Value(int16_t& value) { Raw(&value, 2); }
  void Value(uint16_t& value) { Raw(&value, 2); }
  void Value(uint8_t& value) { Raw(&value, 1); }
  void Value(double& value) {
    Raw(&value, 8);
    if (m_bLoading) value = std::isnan(value) ? 0 : std::clamp<double>(value, -m_nLargest, m_nLargest);
  }
  void Value(CPoint& value) {
    Value(value.x), Value(value.y);
    // The way to a point that a damaged file puts at the end of the numbers would take for ever.
    if (m_bLoading) value = {std::clamp(value.x, kUnset, -kUnset), std::clamp(value.y, kUnset, -kUnset)};
  }
  void Value(std::string& value);  // length, then bytes of code page 932

  // Flags and enumerations take four bytes.
  template <class T>
  requires std::same_as<T, bool> || std::is_enum_v<T>
  void Value(T& value) {
    int n = static_cast<int>(value);
    Value(n);
    value = static_cast<T>(n);
  }
  template <class T, size_t N>
  void Value(T (&values)[N]) {
    for (T& value : values) Value(value);
  }
  template <class T>
  requires requires(T& t, CArchive& ar) { t.Serialize(ar); }
  void Value(T& record) { record.Serialize(*this); }
  template <class T>
  requires(!requires(T & t, CArchive& ar) { t.Serialize(ar); }) && requires(T& t) { std::tuple_size<T>::value; }
  void Value(T& values) {
    for (auto& value : values) Value(value);
  }

  CDocument* m_pDocument;
  CBytes m_bytes;
  size_t m_nAt = 0;
  bool m_bLoading;
  int m_nLargest = 99999999;  // what the greatest stock holds
  const void* m_pForgotten = nullptr;

  friend class CNumberLimit;
};

// While it exists, greater numbers are read as this one. What the rules multiply with each other needs tighter limits
// than a stock of oil, or a damaged file makes them calculate beyond the end of the numbers.
class CNumberLimit {
 public:
  CNumberLimit(CArchive& ar, int nLargest) : m_ar(ar), m_nOuter(std::exchange(ar.m_nLargest, nLargest)) {}
  ~CNumberLimit() { m_ar.m_nLargest = m_nOuter; }
  CNumberLimit(const CNumberLimit&) = delete;
  CNumberLimit& operator=(const CNumberLimit&) = delete;

 private:
  CArchive& m_ar;
  const int m_nOuter;
};

// The versioned frame of a record's stored form.
class CStoredForm {
 public:
  enum EVersions {
    kChecked,
    kIgnored,   // one layout, whatever number stands in the file
    kOptional,  // a version below 1 says that nothing follows: test Has(1)
  };

  CStoredForm(CArchive& ar, int nCurrent, EVersions versions = kChecked);

  bool Has(int nVersion) const { return m_nVersion >= nVersion; }

  template <class... T>
  void operator()(T&... values) {
    m_ar(values...);
  }
  // A field that came with a later version. Older files set it to the fallback.
  template <class T>
  void SinceOrReset(int nVersion, T& value, const std::type_identity_t<T>& fallback = T()) {
    if (Has(nVersion))
      m_ar(value);
    else
      value = fallback;
  }
  // Fields that came with a later version. Older files leave them as they are.
  template <class... T>
  void SinceOrKeep(int nVersion, T&... values) {
    if (Has(nVersion)) m_ar(values...);
  }
  // Integers that nothing uses: written as 0, read and forgotten.
  void Reserved(int nInts = 1);
  // Something that only the versions first to last held: read and forgotten, never written.
  template <class T>
  void Dropped(int nFirst, int nLast) {
    if (m_ar.IsLoading() && m_nVersion >= nFirst && m_nVersion <= nLast) {
      T old{};
      m_ar(old);
    }
  }

 private:
  CArchive& m_ar;
  int m_nVersion;
};
