// The map files of the data folder.
#include <mutex>

#include "painter/data_files.h"
#include "painter/printed_document.h"
#include "painter/world_map.h"
#include "tables/assets_folder.h"
#include "tables/map_outline.h"
#include "tables/text_table.h"

namespace {

constexpr int kLargeScale = 5, kLargeWidth = kMapWidth * kLargeScale, kLargeHeight = kMapHeight * kLargeScale;

// The large map takes seconds and is wanted with and without names.
void DrawLargeMap(CCanvas& canvas) {
  static std::mutex mutex;  // as for the small one
  const std::lock_guard lock(mutex);
  static const std::unique_ptr<CCanvas> map = PaintWorldMap(kLargeScale);
  canvas.Copy(*map, canvas.Bounds(), {0, 0});
}

// 8 bits a pixel. The game reads the rows as they are stored, the first being the north, so the file is upside down.
CBytes MaskFile() {
  const CMapRaster& mask = GetLandMask();
  CBytes file;
  const auto number = [&](uint32_t n, int nBytes) {
    for (int i = 0; i < nBytes; ++i) file.push_back(static_cast<uint8_t>(n >> 8 * i));
  };
  constexpr int kHeader = 14 + 40 + 256 * 4;
  const auto nPixels = static_cast<uint32_t>(mask.cells.size());
  file.push_back('B'), file.push_back('M');
  number(kHeader + nPixels, 4), number(0, 4), number(kHeader, 4);
  number(40, 4), number(mask.width, 4), number(mask.height, 4), number(1, 2), number(8, 2);
  number(0, 4), number(nPixels, 4), number(0, 4), number(0, 4), number(256, 4), number(0, 4);
  for (int i = 0; i < 256; ++i) number(i ? 0xFFFFFF : 0, 4);
  file.insert(file.end(), mask.cells.begin(), mask.cells.end());
  return file;
}

// The map to be printed, on one sheet of A3.
CBytes PrintedMap() {
  constexpr int kScale = 4;
  const std::unique_ptr<CCanvas> map = PaintWorldMap(kScale);
  for (const CTableRow& row : ReadTable(std::string(AssetsFolder()) + "/scenario/bases.txt")) {
    const CPoint2 at{(row.Int("x") + 0.5) * kScale, (row.Int("y") + 0.5) * kScale};
    map->Disc(at, 6, CColor(0x10202C));
    map->Disc(at, 4.5, row.Has("port") ? CColor(0xF4D060) : CColor(0xF0F0E8));
  }
  PaintMapNames(*map, kScale);
  return PrintPage({1191, 842}, [&](CCanvas& page) {
    constexpr int kMargin = 28;
    const double scale = (page.Width() - 2.0 * kMargin) / map->Width();
    page.Placed({kMargin, (page.Height() - map->Height() * scale) / 2}, scale, scale, [&] {
      page.Copy(*map, map->Bounds(), {0, 0});
    });
  });
}

[[maybe_unused]] const bool bPrintedMapAdded = AddFile("map1.pdf", PrintedMap);
[[maybe_unused]] const bool bMaskAdded = AddFile("LANDMAP1.bmp", MaskFile);

}  // namespace

PAINT("GndMap1.bmp", kMapWidth, kMapHeight) {
  DrawWorldMap(canvas, canvas.Bounds());
  PaintMapNames(canvas, 1);
}
PAINT("GndMap2.bmp", kMapWidth, kMapHeight) { DrawWorldMap(canvas, canvas.Bounds()); }

PAINT("zoommap1.bmp", kLargeWidth, kLargeHeight) {
  DrawLargeMap(canvas);
  PaintMapNames(canvas, kLargeScale);
}
PAINT("zoommap2.bmp", kLargeWidth, kLargeHeight) { DrawLargeMap(canvas); }
