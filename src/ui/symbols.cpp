/*
 * Draws small pictures and signs from a store in memory, which loads a file at its first use and
 * keeps it until the program ends. The drawing functions all get their pictures through Keep.
 */
#include "ui/symbols.h"

#include <string>
#include <unordered_map>

#include "platform/text.h"

namespace {
// Windows paint often: the small pictures stay in memory.
const CPicture& Keep(const std::string& strFile) {
  static std::unordered_map<std::string, CPicture> aPictures;
  // An empty picture is kept too, so a failed load isn't tried again. References stay valid while
  // the map grows.
  const auto [it, bNew] = aPictures.try_emplace(MakeDataPath(strFile));
  if (bNew) it->second = LoadPicture(strFile);
  return it->second;
}

// A number without a picture of its own gets the one numbered 0.
const CPicture& KeepNumbered(std::string_view format, int nNumber) {
  const CPicture& picture = Keep(Format(format, nNumber));
  return picture.IsEmpty() ? Keep(Format(format, 0)) : picture;
}
}  // namespace

CPicture LoadNumbered(std::string_view format, int nNumber) { return KeepNumbered(format, nNumber); }

void DrawSymbol(CCanvas& canvas, CPoint at, std::string_view ground, std::string_view format, int nNumber,
                bool bMirror) {
  canvas.Draw(Keep(std::string(ground)), at);
  // A copy, so that mirroring leaves the kept picture as it is.
  CPicture symbol = KeepNumbered(format, nNumber);
  if (bMirror) symbol.Mirror();
  canvas.DrawKeyed(symbol, symbol.GetRect(), at);
}

void DrawAirSymbol(CCanvas& canvas, CPoint at, int nNumber) {
  constexpr std::string_view kSky = "AIRSYMBG.bmp";
  nNumber < 0 ? DrawSmallPicture(canvas, at, kSky) : DrawSymbol(canvas, at, kSky, "airsym%d.bmp", nNumber);
}

void DrawSmallPicture(CCanvas& canvas, CPoint at, std::string_view file) { canvas.Draw(Keep(std::string(file)), at); }

// A row outside the sheet draws nothing.
void DrawSign(CCanvas& canvas, CPoint at, const CSignSheet& sheet, int nRow) {
  if (nRow >= 0 && nRow < sheet.rows) canvas.Draw(Keep(sheet.file), sheet.Cell(nRow), at);
}
