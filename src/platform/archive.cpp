/*
 * Moves values between memory and a byte buffer, with one sequence of calls for both directions.
 * The values end in Raw, which appends when storing and copies from the read position when
 * loading, so fields must be read in the order they were written. Lengths and counts from a file
 * are compared with the bytes left before anything is sized by them. CStoredForm puts a version
 * number before a record's fields and keeps it to decide which of them follow.
 */
#include "platform/archive.h"

#include <cstring>

#include "platform/text.h"

void CArchive::Raw(void* pData, size_t nSize) {
  if (m_bLoading) {
    // Checked before m_nAt moves, so the position never passes the end and the unsigned
    // subtraction in GetBytesLeft() can't wrap.
    if (nSize > GetBytesLeft()) throw CArchiveError("the file ends too early");
    // An empty vector may give a null pointer, which memcpy must not get even for 0 bytes.
    if (nSize > 0) std::memcpy(pData, m_bytes.data() + m_nAt, nSize);
    m_nAt += nSize;
  } else {
    const auto* pBytes = static_cast<const uint8_t*>(pData);
    m_bytes.insert(m_bytes.end(), pBytes, pBytes + nSize);
  }
}

void CArchive::Magic(std::string_view text) {
  std::string bytes(text);
  Raw(bytes.data(), bytes.size());
  // When storing, Raw leaves the copy as it was, so this can only fail when loading.
  if (bytes != text) throw CArchiveError("not a file of this kind");
}

void CArchive::RawText(std::string_view text) {
  std::string bytes = ToCp932(text);
  Raw(bytes.data(), bytes.size());
}

int CArchive::Count(int nCount, int nBytesEach) {
  // More than any list of the game has. The greatest records take 190 MB then, before the file's end stops them.
  constexpr int kMost = 1 << 16;
  Value(nCount);
  // With 1000 bytes left and 4 bytes each, 250 passes and 251 throws. The product is taken in 64
  // bits because two ints could overflow.
  if (m_bLoading && (nCount < 0 || nCount > kMost || static_cast<uint64_t>(nCount) * nBytesEach > GetBytesLeft()))
    throw CArchiveError("a count is larger than the file");
  return nCount;
}

void CArchive::Value(std::string& value) {
  constexpr uint16_t kWideText = 0xFFFE;
  constexpr uint16_t kLongText = 0xFFFF;
  if (!m_bLoading) {
    std::string bytes = ToCp932(value);
    const size_t nLength = bytes.size();
    // A text of 20 bytes gets one length byte; one of 300 gets the byte 255 and then 300 in two
    // bytes.
    uint8_t nByte = nLength < 255 ? static_cast<uint8_t>(nLength) : 255;
    Value(nByte);
    if (nLength >= 255) {
      uint16_t nShort = nLength < kWideText ? static_cast<uint16_t>(nLength) : kLongText;
      Value(nShort);
      uint32_t nLong = static_cast<uint32_t>(nLength);
      if (nShort == kLongText) Value(nLong);
    }
    Raw(bytes.data(), nLength);
    return;
  }
  bool bWide = false;
  auto readLength = [&]() -> uint32_t {
    uint8_t nByte = 0;
    uint16_t nShort = 0;
    uint32_t nLong = 0;
    Value(nByte);
    if (nByte < 255) return nByte;
    Value(nShort);
    if (nShort == kWideText && !bWide) return kWideText;
    if (nShort != kLongText) return nShort;
    Value(nLong);
    return nLong;
  };
  uint32_t nLength = readLength();
  // The mark of a text in 16-bit characters is followed by its real length.
  if (nLength == kWideText) {
    bWide = true;
    nLength = readLength();
  }
  // The length of a wide text counts 16-bit units, low byte first: 3 units take 6 bytes.
  const size_t nBytes = static_cast<size_t>(nLength) * (bWide ? 2 : 1);
  if (nBytes > GetBytesLeft()) throw CArchiveError("a text is longer than the file");
  std::string bytes(nBytes, '\0');
  Raw(bytes.data(), nBytes);
  if (!bWide) {
    value = FromCp932(bytes);
    return;
  }
  value.clear();
  for (size_t i = 0; i + 1 < bytes.size(); i += 2)
    AppendChar(value, static_cast<uint8_t>(bytes[i]) | static_cast<uint8_t>(bytes[i + 1]) << 8);
}

CStoredForm::CStoredForm(CArchive& ar, int nCurrent, EVersions versions) : m_ar(ar), m_nVersion(nCurrent) {
  // Storing writes nCurrent; loading replaces it with the file's number. With kIgnored that number
  // is still consumed, then overwritten, so Has() answers as for a current file.
  ar(m_nVersion);
  if (versions == kIgnored)
    m_nVersion = nCurrent;
  else if ((m_nVersion < 1 && versions != kOptional) || m_nVersion > nCurrent)
    throw CArchiveError("the file holds a version that this program does not know");
}

void CStoredForm::Reserved(int nInts) {
  for (int i = 0; i < nInts; ++i) {
    int nUnused = 0;
    m_ar(nUnused);
  }
}
