/*
 * Draws characters with FreeType and keeps them as coverage maps, placed in cells of a fixed
 * width. GetGlyph looks in the font's own store first; on a miss, Draw picks a face, renders the
 * character and copies its pixels. The opened faces are shared by all fonts, while the stores are
 * not. Measuring counts columns and never touches the font files.
 */
#include "platform/font.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_OUTLINE_H

#include <algorithm>
#include <array>
#include <filesystem>
#include <stdexcept>
#include <string>
#include <unordered_map>

#include "platform/text.h"

namespace fs = std::filesystem;

namespace {

// The font files of the system, opened when the first character is drawn.
class CFontFiles {
 public:
  CFontFiles() {
    if (FT_Init_FreeType(&m_library) != 0) throw std::runtime_error("The font library doesn't start.");
    const FT_Face gothic = Open("VL-Gothic-Regular.ttf");
    const FT_Face mincho = Open("ipam.ttf");
    // A third font is searched for only when one of the two is missing, which spares another walk
    // through the folders.
    const FT_Face other = gothic && mincho ? nullptr : OpenFirst({"ipag.ttf", "DroidSansFallbackFull.ttf"});
    if (!gothic && !mincho && !other)
      throw std::runtime_error("No Japanese font was found. Please install VL Gothic and IPA Mincho.");
    m_aFaces[CFont::kGothic] = {gothic, other, mincho};
    m_aFaces[CFont::kMincho] = {mincho, other, gothic};
  }

  // The wanted face, unless another one fits better: some lack characters or draw full-width signs narrow.
  FT_Face Find(CFont::EFace face, char32_t c, int nColumns) const {
    // A candidate wins at once when its advance exceeds 3/4 em for two columns or 1/4 em for one:
    // with 1000 units per em, a full-width sign of 500 is passed over, as 750 is the bound.
    // Otherwise the first face that has the character is taken, or else the first face at all. The
    // constructor has made sure that there is one.
    FT_Face best = nullptr;
    for (const FT_Face candidate : m_aFaces[face]) {
      if (!candidate) continue;
      const FT_UInt index = FT_Get_Char_Index(candidate, c);
      FT_Fixed nAdvance = 0;
      if (index != 0) FT_Get_Advance(candidate, index, FT_LOAD_NO_SCALE, &nAdvance);
      if (nAdvance * 4 > candidate->units_per_EM * (nColumns * 2 - 1)) return candidate;
      if (!best || (index != 0 && FT_Get_Char_Index(best, c) == 0)) best = candidate;
    }
    return best;
  }

 private:
  FT_Face Open(const std::string& strName) {
    const char* pszHome = std::getenv("HOME");
    for (const fs::path& folder : {fs::path("/usr/share/fonts"), fs::path("/usr/local/share/fonts"),
                                   fs::path(pszHome ? pszHome : "/") / ".local/share/fonts"}) {
      std::error_code error;
      for (fs::recursive_directory_iterator it(folder, error), end; !error && it != end; it.increment(error)) {
        FT_Face face = nullptr;
        if (it->path().filename() == strName && FT_New_Face(m_library, it->path().c_str(), 0, &face) == 0) return face;
      }
    }
    return nullptr;
  }
  FT_Face OpenFirst(std::initializer_list<const char*> names) {
    for (const char* pszName : names)
      if (const FT_Face face = Open(pszName)) return face;
    return nullptr;
  }

  FT_Library m_library = nullptr;  // the system takes it back at the end
  std::array<FT_Face, 3> m_aFaces[2] = {};
};

// Opened at the first call and not at start-up, so the global fonts below can be constructed
// without any files. A missing font therefore throws from the first GetGlyph.
const CFontFiles& FontFiles() {
  static const CFontFiles files;
  return files;
}

CGlyph Draw(CFont::EFace wanted, char32_t c, const CFont& font, bool bBold) {
  CGlyph glyph;
  glyph.nColumns = CharColumns(c);
  const FT_Face face = FontFiles().Find(wanted, c, glyph.nColumns);
  // The size belongs to the shared face, and a font of another height may have used it last: it
  // must be set before each load.
  FT_Set_Pixel_Sizes(face, 0, font.GetHeight());
  // The library's own hinting puts strokes on whole pixels, which keeps small characters sharp.
  if (FT_Load_Char(face, c, FT_LOAD_FORCE_AUTOHINT) != 0) return glyph;
  FT_GlyphSlot slot = face->glyph;
  // Strokes grow only sideways, by 1/32 of the height in units of 1/64 pixel: at height 16 that is
  // 32, half a pixel.
  if (bBold && slot->format == FT_GLYPH_FORMAT_OUTLINE)
    FT_Outline_EmboldenXY(&slot->outline, font.GetHeight() * 64 / 32, 0);
  if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL) != 0) return glyph;

  const FT_Bitmap& bitmap = slot->bitmap;
  const auto nWidth = static_cast<int>(bitmap.width);
  const auto nHeight = static_cast<int>(bitmap.rows);
  const int nBaseline = (font.GetHeight() * 86 + 50) / 100;
  // Characters of another face or width than the cell's stand in its middle.
  const int nCell = font.GetColumnWidth() * glyph.nColumns;
  // The advance is rounded to whole pixels. At height 14 a full-width cell has 14; an advance of
  // 12 leaves 2, and the character moves right by 1.
  const int nSpare = nCell - static_cast<int>((slot->metrics.horiAdvance + 32) / 64);
  glyph.rect = CRect::At(slot->bitmap_left + nSpare / 2, nBaseline - slot->bitmap_top, nWidth, nHeight);
  glyph.aCoverage.reserve(static_cast<size_t>(nWidth) * nHeight);
  // Rows in the bitmap may be padded to its pitch; the copy holds them without gaps, nWidth bytes
  // each.
  for (int y = 0; y < nHeight; ++y)
    glyph.aCoverage.insert(glyph.aCoverage.end(), bitmap.buffer + y * bitmap.pitch,
                           bitmap.buffer + y * bitmap.pitch + nWidth);
  return glyph;
}

}  // namespace

struct CFont::CGlyphs {
  std::unordered_map<char32_t, CGlyph> byChar;
};

CFont::CFont(EFace face, int nHeight, bool bBold)
    : m_face(face), m_nHeight(nHeight), m_bBold(bBold), m_pGlyphs(std::make_unique<CGlyphs>()) {}
CFont::~CFont() = default;

int CFont::GetWidth(std::string_view line) const { return TextColumns(line) * GetColumnWidth(); }

CSize CFont::Measure(std::string_view text) const {
  return {MaxLineLength(text) * GetColumnWidth(), CountLines(text) * m_nHeight};
}

const CGlyph& CFont::GetGlyph(char32_t c) const {
  const auto it = m_pGlyphs->byChar.find(c);
  if (it != m_pGlyphs->byChar.end()) return it->second;
  // A character that couldn't be drawn is kept as well, with empty coverage, and isn't tried
  // again. References stay valid while the map grows.
  return m_pGlyphs->byChar.emplace(c, Draw(m_face, c, *this, m_bBold)).first->second;
}

const CFont FontGothic12(CFont::kGothic, 12);
const CFont FontGothic14(CFont::kGothic, 14);
const CFont FontGothic14Bold(CFont::kGothic, 14, true);
const CFont FontGothic16(CFont::kGothic, 16);
const CFont FontGothic16Bold(CFont::kGothic, 16, true);
const CFont FontGothic18(CFont::kGothic, 18);
const CFont FontGothic20(CFont::kGothic, 20);
