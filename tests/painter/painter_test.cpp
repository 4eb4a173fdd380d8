/*
 * Checks the painter's canvas, solids, data files and music by their results. The Canvas tests go
 * through the finished BMP bytes, which Stored picks apart, while the Solid test reads the canvas
 * directly. The data file tests count what is made and written, and the Score test looks at the
 * bars and the tail of the MIDI bytes.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <atomic>
#include <filesystem>
#include <set>

#include "equipment_in_data.h"
#include "fixtures/temporary_folder.h"
#include "painter/data_files.h"
#include "painter/solid.h"
#include "sound/score.h"

namespace {

CBytes Paint(int width, int height, const std::function<void(CCanvas&)>& draw) {
  CCanvas canvas(width, height);
  draw(canvas);
  return canvas.ToBmp();
}

// The stored pixel as the game reads it: blue, green, red; the bottom row first.
std::array<int, 3> Stored(const CBytes& bmp, int width, int height, int x, int y) {
  // Rows are rounded up to a multiple of 4 bytes after a header of 54. With a width of 21, (63 +
  // 3) / 4 * 4 = 64, so pixel 2 of the bottom row starts at 54 + 0 + 6 = 60.
  const size_t at = 54 + static_cast<size_t>((width * 3 + 3) / 4 * 4) * (height - 1 - y) + 3 * x;
  return {bmp[at], bmp[at + 1], bmp[at + 2]};
}

TEST(Canvas, TransparentEdgesAreHard) {
  const CBytes bmp = Paint(21, 20, [](CCanvas& canvas) { canvas.Disc({10, 10}, 7.3, CColor(1, 0, 0)); });
  ASSERT_EQ(bmp.size(), 54u + 64 * 20);  // rows of 63 bytes are padded to 64
  int red = 0;
  for (int y = 0; y < 20; ++y) {
    for (int x = 0; x < 21; ++x) {
      const auto pixel = Stored(bmp, 21, 20, x, y);
      // A pixel is either full red or the transparent green; a blended edge would match neither
      // and fail.
      if (pixel == std::array{0, 0, 255})
        ++red;
      else
        EXPECT_EQ(pixel, (std::array{0, 255, 0})) << x << "," << y;
    }
  }
  // The disc's area is about 167 pixels; the margin of 8 allows for the rounding along its rim.
  EXPECT_NEAR(red, 3.14159 * 7.3 * 7.3, 8);
}

TEST(Canvas, PureGreenIsNeverPaintedByChance) {
  const CBytes bmp = Paint(4, 1, [](CCanvas& canvas) { canvas.Fill({0, 0, 4, 1}, CColor(0, 1, 0)); });
  // Stored 0, 255, 0 means transparent, so an opaque green must come out slightly different or it
  // would vanish in the game.
  EXPECT_NE(Stored(bmp, 4, 1, 0, 0), (std::array{0, 255, 0}));
}

TEST(Canvas, MaskedSpriteRestoresItsPixelsOnAnyGround) {
  CCanvas sprite(3, 1), sheet(6, 1);
  sprite.SetPixel(1, 0, CColor(0x336699));
  sheet.Masked(sprite, {0, 0}, {3, 0});
  const CBytes bmp = sheet.ToBmp();
  for (int x = 0; x < 3; ++x) {
    const auto picture = Stored(bmp, 6, 1, x, 0), mask = Stored(bmp, 6, 1, x + 3, 0);
    const int ground = 0x5A;
    // At x 1 the mask clears the ground and the picture puts in 0x99, the blue part of 0x336699.
    // Beside it the mask keeps the ground and the picture adds nothing.
    EXPECT_EQ((ground & mask[0]) | picture[0], x == 1 ? 0x99 : ground);
  }
}

TEST(Solid, WhatIsNearerHidesWhatLiesBehindInAnyOrder) {
  const CColor red(1, 0, 0), blue(0, 0, 1);
  for (const bool nearFirst : {true, false}) {
    CSolid solid;
    for (const bool near : {nearFirst, !nearFirst})
      solid.Ball({near ? 0.0 : 1.0, near ? 2.0 : -2.0, 0}, {1, 1, 1}, Painted(near ? red : blue, 0));
    CCanvas canvas(60, 40);
    solid.Draw(canvas, {20, 20}, 10, {});
    // At 10 pixels a unit around x 20, the near ball covers 10 to 30 and the far one 20 to 40. So
    // 25 lies in both, 36 only in the far ball and 50 in neither.
    EXPECT_GT(canvas.Pixel(25, 20).r, canvas.Pixel(25, 20).b);
    EXPECT_GT(canvas.Pixel(36, 20).b, canvas.Pixel(36, 20).r);
    EXPECT_GT(canvas.Pixel(20, 13).r, canvas.Pixel(20, 26).r) << "the light comes from above";
    EXPECT_EQ(canvas.Pixel(50, 20).a, 0);
  }
}

TEST(DataFiles, OnlyWhatIsMissingOrMadeFromSomethingElseIsMade) {
  const CTemporaryFolder folder;
  std::atomic<int> made = 0;
  const auto file = [&](std::string name, uint8_t content) {
    // The counter goes up when the content is made, while MakeDataFiles returns how many files it
    // wrote; the two part ways further down.
    return CDataFile{std::move(name), [&made, content] { return ++made, CBytes{content}; }, {}};
  };
  std::vector<CDataFile> files = {file("a", 1), file("b", 2)};

  // Stands for the state of the sources: the same text as last time leaves existing files alone,
  // another one makes them anew.
  const auto first = [](const CDataFile&) { return "first"; };
  const auto second = [](const CDataFile&) { return "second"; };
  EXPECT_EQ(MakeDataFiles(files, ProgramFolder, first), 2);
  EXPECT_EQ(MakeDataFiles(files, ProgramFolder, first), 0);
  EXPECT_EQ(made, 2);

  std::filesystem::remove(folder / "b");
  EXPECT_EQ(MakeDataFiles(files, ProgramFolder, first), 1);
  EXPECT_EQ(made, 3);

  files[0] = file("a", 9);  // changed sources make all again, but only what came out differently is written
  // Both files are made again, 3 + 2 = 5, but "b" comes out as before, so only "a" is written.
  EXPECT_EQ(MakeDataFiles(files, ProgramFolder, second), 1);
  EXPECT_EQ(made, 5);
  EXPECT_EQ(ReadWholeFile(folder / "a"), CBytes{9});
}

TEST(DataFiles, NoTwoPaintersClaimOneName) {
  AddAllEquipment();
  std::set<std::string> names;
  for (const CDataFile& file : DataFiles()) {
    std::string name = file.name;  // the game looks names up without regard to case
    std::ranges::transform(name, name.begin(), [](unsigned char c) { return std::tolower(c); });
    EXPECT_TRUE(names.insert(name).second) << name;
  }
}

TEST(Score, BarsMustBeFullAndTheFileEndsWithOne) {
  CScore score(120);
  const int voice = score.AddVoice(kFlute, 100, 64);
  // Three quarter notes fill only three of the four beats in the first bar.
  EXPECT_THROW(score.Melody(voice, 0, "c4 d e | f1 |", 4, 80), std::runtime_error);
  score.Melody(voice, 0, "c2. d4 | e2 r2 |", 4, 80);
  EXPECT_EQ(score.Bars(), 2);
  const CBytes midi = score.ToMidi();
  // MIDI keeps 7 bits of a time in each byte: 0x87, 0x40 is 7 * 128 + 64 = 960, the length of the
  // closing rest r2. FF 2F 00 ends the track. Comparing from the back needs no offset.
  const CBytes end = {0x87, 0x40, 0xFF, 0x2F, 0};  // 960 ticks after the e has ended
  EXPECT_TRUE(std::equal(end.rbegin(), end.rend(), midi.rbegin()));
}

}  // namespace
