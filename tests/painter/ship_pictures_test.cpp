#include <gtest/gtest.h>

#include "painter/data_files.h"
#include "painter/equipment_pictures.h"
#include "tables/assets_folder.h"

namespace {

// How many separate pieces a part of a picture consists of; what touches at a corner belongs together.
int Pieces(const CCanvas& picture, const CRect& part) {
  const int width = part.Width();
  std::vector<bool> seen(width * part.Height());
  const auto isNew = [&](CPoint p) {
    if (p.x < 0 || p.y < 0 || p.x >= width || p.y >= part.Height() || seen[p.y * width + p.x]) return false;
    const CColor color = picture.Pixel(part.left + p.x, part.top + p.y);
    return color.r > 0 || color.g < 1 || color.b > 0;
  };
  int pieces = 0;
  for (int y = 0; y < part.Height(); ++y) {
    for (int x = 0; x < width; ++x) {
      if (!isNew({x, y})) continue;
      ++pieces;
      seen[y * width + x] = true;
      for (std::vector<CPoint> edge{{x, y}}; !edge.empty();) {
        const CPoint at = edge.back();
        edge.pop_back();
        for (const CPoint step : {CPoint{-1, -1}, {0, -1}, {1, -1}, {-1, 0}, {1, 0}, {-1, 1}, {0, 1}, {1, 1}}) {
          const CPoint next{at.x + step.x, at.y + step.y};
          if (isNew(next)) seen[next.y * width + next.x] = true, edge.push_back(next);
        }
      }
    }
  }
  return pieces;
}

// Masts, wires and cranes hang together with their ship in every size.
TEST(ShipPictures, NothingFloatsInTheSky) {
  AddEquipmentPictures(AssetsFolder() + "/scenario");
  constexpr int kMiniHeight = 20;
  int ships = 0;
  for (const CDataFile& file : DataFiles()) {
    const bool mini = file.name == "miniship1.bmp";
    if (!mini && !file.name.starts_with("cls") && !file.name.starts_with("shipmodel")) continue;
    if (file.name.starts_with("clssymbg") || file.name.starts_with("clsbg") || file.name.starts_with("clsedit"))
      continue;
    const std::unique_ptr<CCanvas> picture = CCanvas::FromBmp(file.make());
    ASSERT_TRUE(picture);
    const int height = mini ? kMiniHeight : picture->Height();
    for (int y = 0; y < picture->Height(); y += height, ++ships)
      EXPECT_EQ(Pieces(*picture, CRect::At(0, y, picture->Width(), height)), 1) << file.name << " row " << y / height;
  }
  EXPECT_GT(ships, 800);
}

}  // namespace
