// Pictures in memory. They are drawn on, and copied from, with a canvas (canvas.h).
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/color.h"
#include "platform/files.h"
#include "platform/geometry.h"

class CPicture {
 public:
  CPicture() = default;
  explicit CPicture(CSize size, CColor ground = kBlack);

  bool IsEmpty() const { return m_aPixels.empty(); }
  CSize GetSize() const { return m_size; }
  CRect GetRect() const { return {0, 0, m_size.cx, m_size.cy}; }

  CColor GetPixel(CPoint at) const;  // black outside
  void SetPixel(CPoint at, CColor color);
  void Mirror();  // left to right

  // Pixels are 0xRRGGBB, the highest byte is 0.
  uint32_t* GetRow(int y) { return m_aPixels.data() + static_cast<size_t>(y) * m_size.cx; }
  const uint32_t* GetRow(int y) const { return const_cast<CPicture*>(this)->GetRow(y); }

 private:
  CSize m_size;
  std::vector<uint32_t> m_aPixels;  // top row first
};

// A .bmp file of the data folder. A missing or damaged one gives an empty picture: drawing that does nothing.
CPicture LoadPicture(std::string_view name);

// The palette numbers of a file with up to 8 bits a pixel, in the order in which the file stores its rows.
struct CIndexMap {
  CSize size;
  std::vector<uint8_t> aIndices;
};
std::optional<CIndexMap> LoadIndexMap(std::string_view name);

// .png or .bmp, by the end of the path.
bool SavePicture(const CPicture& picture, const std::string& path);
