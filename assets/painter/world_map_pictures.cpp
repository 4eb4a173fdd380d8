// The map files of the data folder.
#include "painter/data_files.h"
#include "painter/world_map.h"
#include "tables/map_outline.h"

namespace {

// The large map takes seconds and is wanted with and without names.
const CCanvas& LargeMap() {
  static const std::unique_ptr<CCanvas> map = PaintWorldMap(5);
  return *map;
}

// 8 bits a pixel. The game reads the rows as they are stored, the first being the north, so the file is upside down.
CBytes MaskFile() {
  const CMapRaster mask = MakeLandMask(ASSETS_FOLDER);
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

[[maybe_unused]] const bool bMaskAdded = AddFile("LANDMAP1.bmp", MaskFile);

}  // namespace

PAINT("GndMap1.bmp", kMapWidth, kMapHeight) {
  canvas.Copy(WorldMap(), canvas.Bounds(), {0, 0});
  PaintMapNames(canvas, 1);
}
PAINT("GndMap2.bmp", kMapWidth, kMapHeight) { canvas.Copy(WorldMap(), canvas.Bounds(), {0, 0}); }

PAINT("zoommap1.bmp", kMapWidth * 5, kMapHeight * 5) {
  canvas.Copy(LargeMap(), canvas.Bounds(), {0, 0});
  PaintMapNames(canvas, 5);
}
PAINT("zoommap2.bmp", kMapWidth * 5, kMapHeight * 5) { canvas.Copy(LargeMap(), canvas.Bounds(), {0, 0}); }
