// Fonts on a strict grid: a half-width character takes one column, a full-width one exactly two. Layouts count
// on it: at height 14 a column is 7 pixels.
#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

#include "platform/geometry.h"

// How much of each pixel a character covers, 0 to 255.
struct CGlyph {
  CRect rect;  // within the character's cell, may reach a little beyond
  std::vector<uint8_t> aCoverage;
  int nColumns = 1;
};

class CFont {
 public:
  enum EFace { kGothic, kMincho };

  CFont(EFace face, int nHeight, bool bBold = false);
  ~CFont();
  CFont(const CFont&) = delete;
  CFont& operator=(const CFont&) = delete;

  int GetHeight() const { return m_nHeight; }
  int GetColumnWidth() const { return (m_nHeight + 1) / 2; }
  int GetWidth(std::string_view line) const;
  CSize Measure(std::string_view text) const;  // with its line ends

  const CGlyph& GetGlyph(char32_t c) const;

 private:
  struct CGlyphs;

  EFace m_face;
  int m_nHeight;
  bool m_bBold;
  std::unique_ptr<CGlyphs> m_pGlyphs;  // filled as characters are drawn
};

extern const CFont FontGothic12;
extern const CFont FontGothic14;  // the usual one
extern const CFont FontGothic14Bold;
extern const CFont FontGothic16;
extern const CFont FontGothic16Bold;
extern const CFont FontGothic18;
extern const CFont FontGothic20;
