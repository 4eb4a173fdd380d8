#include <gtest/gtest.h>

#include "equipment_in_data.h"
#include "painter/data_files.h"

namespace {

// Which pixels of a made picture are not transparent, row by row from below.
struct CMask {
  int width, height;
  std::vector<bool> drawn;

  explicit CMask(const CBytes& bmp) : width(bmp[18] | bmp[19] << 8), height(bmp[22] | bmp[23] << 8) {
    const size_t rowBytes = (width * 3 + 3) / 4 * 4;
    for (int y = 0; y < height; ++y)
      for (int x = 0; x < width; ++x) {
        const uint8_t* pixel = &bmp[54 + y * rowBytes + 3 * x];
        drawn.push_back(pixel[0] != 0 || pixel[1] != 255 || pixel[2] != 0);
      }
  }
};

// How many separate pieces there are in some rows; what touches at a corner belongs together.
int Pieces(CMask& mask, int from, int to) {
  const int width = mask.width;
  int pieces = 0;
  for (int start = from * width; start < to * width; ++start) {
    if (!mask.drawn[start]) continue;
    ++pieces;
    mask.drawn[start] = false;
    for (std::vector<int> edge{start}; !edge.empty();) {
      const int at = edge.back();
      edge.pop_back();
      for (int y = std::max(from, at / width - 1); y <= std::min(to - 1, at / width + 1); ++y)
        for (int x = std::max(0, at % width - 1); x <= std::min(width - 1, at % width + 1); ++x)
          if (mask.drawn[y * width + x]) mask.drawn[y * width + x] = false, edge.push_back(y * width + x);
    }
  }
  return pieces;
}

// Masts, wires and cranes hang together with their ship in every size.
TEST(ShipPictures, NothingFloatsInTheSky) {
  AddAllEquipment();
  constexpr int kMiniHeight = 20;
  int ships = 0;
  for (const CDataFile& file : DataFiles()) {
    const bool mini = file.name == "miniship1.bmp";
    const size_t number = file.name.find_first_of("0123456789");
    const std::string kind = file.name.substr(0, number);
    if (!mini && kind != "cls" && kind != "clssym" && kind != "shipmodel") continue;
    CMask mask(file.make());
    const int height = mini ? kMiniHeight : mask.height;
    for (int y = 0; y < mask.height; y += height, ++ships)
      EXPECT_EQ(Pieces(mask, y, y + height), 1) << file.name << ", row " << (mask.height - y) / height;
  }
  EXPECT_GT(ships, 900);
}

}  // namespace
