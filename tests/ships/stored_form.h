// Storing and loading records in tests, also as older files hold them.
#pragma once

#include <cstring>

#include "platform/archive.h"

template <class T>
CBytes Store(T& record, CDocument* pDocument = nullptr) {
  CArchive ar = CArchive::Storing(pDocument);
  ar(record);
  return ar.GetBytes();
}

template <class T>
void Load(T& record, const CBytes& bytes, CDocument* pDocument = nullptr) {
  CArchive ar = CArchive::Loading(bytes, pDocument);
  ar(record);
}

// Fields only ever came at the end: with an older version number the loader stops where that version ended.
inline CBytes AsVersion(CBytes bytes, int nVersion, size_t nAt = 0) {
  std::memcpy(bytes.data() + nAt, &nVersion, 4);
  return bytes;
}
