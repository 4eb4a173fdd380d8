// Reading and writing picture files.
#include <zlib.h>

#include <array>
#include <cstring>

#include "platform/picture.h"

namespace {

constexpr int kFileHeader = 14;
constexpr int kInfoHeader = 40;
constexpr int kLargestSide = 32767;

// Lowest byte first: 34 12 gives 0x1234. Three bytes stored blue, green, red thus become 0xRRGGBB,
// the form CPicture keeps. nBytes is at most 4.
uint32_t Little(const uint8_t* p, int nBytes) {
  uint32_t value = 0;
  for (int i = nBytes - 1; i >= 0; --i) value = value << 8 | p[i];
  return value;
}

void AddLittle(CBytes& bytes, uint32_t value, int nBytes) {
  for (int i = 0; i < nBytes; ++i) bytes.push_back(static_cast<uint8_t>(value >> 8 * i));
}

void AddBig(CBytes& bytes, uint32_t value) {
  for (int i = 3; i >= 0; --i) bytes.push_back(static_cast<uint8_t>(value >> 8 * i));
}

// Rows are filled up to a multiple of 4 bytes. Five pixels of 24 bits need 15 bytes: (120 + 31) /
// 32 * 4 = 16.
size_t BmpRowBytes(int nWidth, int nBits) { return (static_cast<size_t>(nWidth) * nBits + 31) / 32 * 4; }

// A bitmap file, checked: every row that the size promises is there.
class CBmpFile {
 public:
  static std::optional<CBmpFile> Parse(CBytes bytes) {
    CBmpFile file;
    // The length is tested first, since the header fields below are read without further checks.
    if (bytes.size() < kFileHeader + kInfoHeader || bytes[0] != 'B' || bytes[1] != 'M') return std::nullopt;
    const uint8_t* pInfo = bytes.data() + kFileHeader;
    const auto nHeight = static_cast<int32_t>(Little(pInfo + 8, 4));
    file.m_bTopFirst = nHeight < 0;
    file.m_size = {static_cast<int32_t>(Little(pInfo + 4, 4)),
                   file.m_bTopFirst ? -std::max(nHeight, -kLargestSide - 1) : nHeight};
    file.m_nBits = static_cast<int>(Little(pInfo + 14, 2));
    const bool bKnownBits = file.m_nBits == 1 || file.m_nBits == 4 || file.m_nBits == 8 || file.m_nBits == 24;
    const bool bPacked = Little(pInfo + 16, 4) != 0;
    if (Little(pInfo, 4) != kInfoHeader || !bKnownBits || bPacked) return std::nullopt;
    if (file.m_size.cx <= 0 || file.m_size.cx > kLargestSide || file.m_size.cy <= 0 || file.m_size.cy > kLargestSide)
      return std::nullopt;

    size_t nColors = 0;
    if (file.m_nBits <= 8) {
      const size_t nMost = size_t{1} << file.m_nBits;
      nColors = Little(pInfo + 32, 4);
      // A count of 0 stands for the full palette, 256 colours at 8 bits. A larger count than the
      // bits can number is refused, which also keeps it within m_aPalette.
      if (nColors == 0) nColors = nMost;
      if (nColors > nMost) return std::nullopt;
    }
    const size_t nHeaders = kFileHeader + kInfoHeader + nColors * 4;
    // Pixels can't begin inside the headers or the palette: with 256 colours the least offset is
    // 14 + 40 + 1024 = 1078, and a smaller one in the file is raised to that.
    file.m_nPixels = std::max<size_t>(Little(bytes.data() + 10, 4), nHeaders);
    file.m_nRowBytes = BmpRowBytes(file.m_size.cx, file.m_nBits);
    // The first test keeps the subtraction in the second from wrapping below 0.
    if (file.m_nPixels > bytes.size() || file.m_nRowBytes * file.m_size.cy > bytes.size() - file.m_nPixels)
      return std::nullopt;
    // The palette lies before m_nPixels and so within the bytes just checked. Entries take 4
    // bytes, but only 3 are read, which leaves the highest byte 0. Numbers beyond nColors stay
    // black.
    for (size_t i = 0; i < nColors; ++i)
      file.m_aPalette[i] = Little(bytes.data() + kFileHeader + kInfoHeader + i * 4, 3);
    file.m_bytes = std::move(bytes);
    return file;
  }

  CPicture ToPicture() const {
    CPicture picture(m_size);
    for (int i = 0; i < m_size.cy; ++i) {
      const uint8_t* pRow = StoredRow(i);
      // For files with the bottom row first, stored row 0 goes to the last row of the picture.
      uint32_t* pOut = picture.GetRow(m_bTopFirst ? i : m_size.cy - 1 - i);
      for (int x = 0; x < m_size.cx; ++x)
        pOut[x] = m_nBits == 24 ? Little(pRow + x * 3, 3) : m_aPalette[Index(pRow, x)];
    }
    return picture;
  }

  std::optional<CIndexMap> ToIndexMap() const {
    // At 24 bits the pixels are colours themselves and there are no palette numbers to give.
    if (m_nBits > 8) return std::nullopt;
    CIndexMap map{m_size, {}};
    map.aIndices.reserve(static_cast<size_t>(m_size.cx) * m_size.cy);
    for (int i = 0; i < m_size.cy; ++i)
      for (int x = 0; x < m_size.cx; ++x) map.aIndices.push_back(Index(StoredRow(i), x));
    return map;
  }

 private:
  const uint8_t* StoredRow(int i) const { return m_bytes.data() + m_nPixels + i * m_nRowBytes; }
  uint8_t Index(const uint8_t* pRow, int x) const {
    const int nBit = x * m_nBits;
    // The leftmost pixel sits in the highest bits of its byte. At 4 bits, x = 2 begins at bit 8
    // and is shifted by 4, the upper half of byte 1; x = 3 begins at bit 12 and is shifted by 0,
    // the lower half.
    return static_cast<uint8_t>(pRow[nBit / 8] >> (8 - m_nBits - nBit % 8) & ((1 << m_nBits) - 1));
  }

  CBytes m_bytes;
  CSize m_size;
  int m_nBits = 0;
  bool m_bTopFirst = false;
  size_t m_nPixels = 0;
  size_t m_nRowBytes = 0;
  std::array<uint32_t, 256> m_aPalette{};
};

std::optional<CBmpFile> ReadBmp(std::string_view name) {
  std::optional<CBytes> bytes = ReadWholeFile(MakeDataPath(name));
  return bytes ? CBmpFile::Parse(std::move(*bytes)) : std::nullopt;
}

CBytes ToBmp(const CPicture& picture) {
  const CSize size = picture.GetSize();
  const size_t nRowBytes = BmpRowBytes(size.cx, 24);
  const auto nPixels = static_cast<uint32_t>(nRowBytes * size.cy);
  CBytes bytes = {'B', 'M'};
  // A picture of 2 × 2 has rows of 8 bytes, so 16 bytes of pixels and a file of 54 + 16 = 70. The
  // height is written as positive, which is why the rows follow from the bottom up.
  for (const uint32_t value : {kFileHeader + kInfoHeader + nPixels, 0u, uint32_t{kFileHeader + kInfoHeader},
                               uint32_t{kInfoHeader}, uint32_t(size.cx), uint32_t(size.cy)})
    AddLittle(bytes, value, 4);
  AddLittle(bytes, 1, 2);
  AddLittle(bytes, 24, 2);
  for (const uint32_t value : {0u, nPixels, 0u, 0u, 0u, 0u}) AddLittle(bytes, value, 4);
  for (int y = size.cy - 1; y >= 0; --y) {
    const size_t nStart = bytes.size();
    for (int x = 0; x < size.cx; ++x) AddLittle(bytes, picture.GetRow(y)[x], 3);
    // Fills the row with zeros up to its padded length.
    bytes.resize(nStart + nRowBytes);
  }
  return bytes;
}

void AddPngChunk(CBytes& file, const char* pszType, const CBytes& data) {
  AddBig(file, static_cast<uint32_t>(data.size()));
  // Taken after the length is written: the checksum covers the type and the data but not the
  // length. The type must have four characters.
  const size_t nStart = file.size();
  file.insert(file.end(), pszType, pszType + 4);
  file.insert(file.end(), data.begin(), data.end());
  AddBig(file, static_cast<uint32_t>(crc32(0, file.data() + nStart, static_cast<uInt>(file.size() - nStart))));
}

CBytes ToPng(const CPicture& picture) {
  const CSize size = picture.GetSize();
  CBytes header;
  AddBig(header, size.cx);
  AddBig(header, size.cy);
  header.insert(header.end(), {8, 2, 0, 0, 0});  // 8 bits for each of red, green and blue

  CBytes rows;
  rows.reserve(static_cast<size_t>(size.cx * 3 + 1) * size.cy);
  for (int y = 0; y < size.cy; ++y) {
    rows.push_back(0);  // no filter
    for (int x = 0; x < size.cx; ++x)
      for (const int nShift : {16, 8, 0}) rows.push_back(static_cast<uint8_t>(picture.GetRow(y)[x] >> nShift));
  }
  // First the largest size that packing could need, as room for compress2; that call replaces it
  // with the size really used, to which the buffer is then cut.
  uLongf nPacked = compressBound(rows.size());
  CBytes packed(nPacked);
  compress2(packed.data(), &nPacked, rows.data(), rows.size(), Z_BEST_SPEED);
  packed.resize(nPacked);

  CBytes file = {0x89, 'P', 'N', 'G', '\r', '\n', 0x1A, '\n'};
  AddPngChunk(file, "IHDR", header);
  AddPngChunk(file, "IDAT", packed);
  AddPngChunk(file, "IEND", {});
  return file;
}

}  // namespace

CPicture LoadPicture(std::string_view name) {
  const std::optional<CBmpFile> file = ReadBmp(name);
  return file ? file->ToPicture() : CPicture();
}

std::optional<CIndexMap> LoadIndexMap(std::string_view name) {
  const std::optional<CBmpFile> file = ReadBmp(name);
  return file ? file->ToIndexMap() : std::nullopt;
}

bool SavePicture(const CPicture& picture, const std::string& path) {
  if (picture.IsEmpty()) return false;
  // The ending is compared with case, so ".PNG" gives a bitmap file, like any other ending.
  return WriteWholeFile(path, path.ends_with(".png") ? ToPng(picture) : ToBmp(picture));
}
