// What all files of the document have in common: a text that tells the kind, then an archive. They are written beside
// the old file and renamed, and read whole into new records: neither can leave half of anything behind.
#pragma once

#include <string>
#include <string_view>

#include "platform/archive.h"

inline void SerializeMagic(CArchive& ar, std::string_view magic) {
  uint8_t nEnd = 0;  // the text's own end; files are not refused for another byte there
  ar.Magic(magic);
  ar(nEnd);
}

template <class Content>
CBytes StoreBytes(std::string_view magic, CDocument* pDoc, Content content) {
  CArchive ar = CArchive::Storing(pDoc);
  SerializeMagic(ar, magic);
  content(ar);
  return ar.GetBytes();
}

template <class Content>
bool WriteStoredFile(const std::string& strPath, std::string_view magic, CDocument* pDoc, Content content) {
  return WriteWholeFile(strPath, StoreBytes(magic, pDoc, content));
}

// False when the bytes are not a good file of the kind: what was read until then is to be dropped.
template <class Content>
bool ReadStoredBytes(std::optional<CBytes> bytes, std::string_view magic, CDocument* pDoc, Content content) {
  if (!bytes) return false;
  try {
    CArchive ar = CArchive::Loading(std::move(*bytes), pDoc);
    SerializeMagic(ar, magic);
    content(ar);
    return true;
  } catch (const CArchiveError&) {
    return false;
  }
}

template <class Content>
bool ReadStoredFile(const std::string& strPath, std::string_view magic, CDocument* pDoc, Content content) {
  return ReadStoredBytes(ReadWholeFile(strPath), magic, pDoc, content);
}
