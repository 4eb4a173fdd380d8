/*
 * Checks loading, drawing and text by reading pixels back. Row writes a pixel row as letters, so
 * that expected pictures can stand in the tests as strings. PictureFilesTest puts BMP files
 * together byte by byte, stores them in a temporary folder and loads them, whole or damaged. The
 * Font tests use InkOf, because they care where the ink lies and not about its shape.
 */
#include "platform/picture.h"

#include <gmock/gmock.h>

#include "fixtures/temporary_folder.h"
#include "platform/canvas.h"

using testing::ElementsAre;

namespace {

// The pixels of a row as text: one letter for each colour.
std::string Row(const CPicture& picture, int y) {
  std::string row;
  for (int x = 0; x < picture.GetSize().cx; ++x) {
    const CColor color = picture.GetPixel({x, y});
    // A colour outside these four becomes '?', so a blended pixel shows up as a mismatch.
    row += color == kBlack ? '.' : color == kWhite ? 'W' : color == kRed ? 'R' : color == kGreen ? 'G' : '?';
  }
  return row;
}

}  // namespace

class PictureFilesTest : public testing::Test {
 protected:
  // A file with the given pixel bytes; its palette is black, white, red, green.
  static CBytes MakeBmp(int nWidth, int nHeight, int nBits, const CBytes& pixels) {
    CBytes bytes = {'B', 'M'};
    // Writes the lowest byte first, as BMP wants: 40 in four bytes becomes 40, 0, 0, 0.
    const auto add = [&](uint32_t value, int nBytes) {
      for (int i = 0; i < nBytes; ++i) bytes.push_back(static_cast<uint8_t>(value >> 8 * i));
    };
    const uint32_t nColors = nBits == 24 ? 0 : nBits == 1 ? 2 : 4;
    // The pixels follow the headers of 54 bytes and the palette of 4 bytes a colour, so four
    // colours make them start at 70.
    const uint32_t nStart = 54 + nColors * 4;
    for (const uint32_t value :
         {nStart + uint32_t(pixels.size()), 0u, nStart, 40u, uint32_t(nWidth), uint32_t(nHeight)})
      add(value, 4);
    add(1, 2);
    add(nBits, 2);
    for (const uint32_t value : {0u, 0u, 0u, 0u, nColors, 0u}) add(value, 4);
    // Written lowest byte first, 0xFF0000 becomes 0, 0, 255, 0: blue, green, red and a spare byte.
    static constexpr uint32_t kPalette[] = {0, 0xFFFFFF, 0xFF0000, 0x00FF00};
    for (uint32_t i = 0; i < nColors; ++i) add(kPalette[i], 4);
    bytes.insert(bytes.end(), pixels.begin(), pixels.end());
    return bytes;
  }
  static CPicture Load(const CBytes& bytes) {
    WriteWholeFile(MakeDataPath("test.bmp"), bytes);
    // The other case is deliberate: the file was stored as "test.bmp" and must still be found.
    return LoadPicture("TEST.BMP");
  }

  CTemporaryFolder m_folder;
};

TEST_F(PictureFilesTest, ReadsEveryDepth) {
  // Three pixels wide: rows are padded to four bytes, the lowest comes first.
  const CPicture one = Load(MakeBmp(3, 2, 1, {0b10100000, 0, 0, 0, 0b01000000, 0, 0, 0}));
  // The first four bytes are the lower row, W.W, and the next four the upper one, .W. with its bit
  // in the middle.
  EXPECT_EQ(Row(one, 0) + Row(one, 1), ".W.W.W");
  const CPicture four = Load(MakeBmp(3, 1, 4, {0x12, 0x30, 0, 0}));
  EXPECT_EQ(Row(four, 0), "WRG");
  const CPicture eight = Load(MakeBmp(3, 2, 8, {3, 2, 1, 0, 1, 2, 3, 0}));
  EXPECT_EQ(Row(eight, 0) + Row(eight, 1), "WRGGRW");
  // The indices keep the order of the file, lowest row first, unlike GetPixel, which counts from
  // the top.
  EXPECT_THAT(LoadIndexMap("test.bmp")->aIndices, ElementsAre(3, 2, 1, 1, 2, 3));
  const CPicture full = Load(MakeBmp(1, 1, 24, {0, 0, 255, 0}));
  EXPECT_EQ(Row(full, 0), "R");
  // A file of 24 bits holds colours and no indices, so there is no map to give.
  EXPECT_FALSE(LoadIndexMap("test.bmp"));
}

TEST_F(PictureFilesTest, DamagedFilesGiveNoPicture) {
  const CBytes good = MakeBmp(3, 2, 8, {3, 2, 1, 0, 1, 2, 3, 0});
  ASSERT_FALSE(Load(good).IsEmpty());
  // Tries each shorter length, from an empty file to one that lacks just its last byte.
  for (size_t nSize = 0; nSize < good.size(); ++nSize)
    EXPECT_TRUE(Load(CBytes(good.begin(), good.begin() + nSize)).IsEmpty()) << nSize;
  // In turn: pixels starting past the end of the 78 bytes, no width, negative width, more rows
  // than the file holds, negative height, 16 bits, a compressed format, and 4 + 2 * 256 = 516
  // palette colours.
  for (const auto& [nAt, nValue] :
       {std::pair(10, 250), {18, 0}, {21, 0x80}, {22, 200}, {25, 0x80}, {28, 16}, {30, 1}, {47, 2}}) {
    CBytes bad = good;
    bad[nAt] = static_cast<uint8_t>(nValue);
    EXPECT_TRUE(Load(bad).IsEmpty()) << "byte " << nAt;
  }
  EXPECT_TRUE(LoadPicture("none.bmp").IsEmpty());
}

TEST(Canvas, BitwiseOperationsAreExact) {
  CPicture picture({2, 1}, CColor(100, 150, 255));
  CCanvas canvas(picture);
  canvas.Invert({1, 0, 2, 1});
  EXPECT_EQ(picture.GetPixel({1, 0}), CColor(155, 105, 0));
  canvas.Brighten({0, 0, 1, 1});
  // These values go a quarter of the way to 255, without the fraction: 100 + 155 / 4 = 138 and 150
  // + 105 / 4 = 176.
  EXPECT_EQ(picture.GetPixel({0, 0}), CColor(138, 176, 255));
  CPicture other({20, 20}, kBlue);
  CCanvas(other).FocusRect({1, 1, 18, 17});
  EXPECT_EQ(other.GetPixel({1, 1}), kYellow);
  EXPECT_EQ(other.GetPixel({2, 1}), kBlue);
  // The frame inverts every other pixel, blue to yellow, so drawing it again takes it away.
  CCanvas(other).FocusRect({1, 1, 18, 17});
  for (int y = 0; y < 20; ++y)
    for (int x = 0; x < 20; ++x) ASSERT_EQ(other.GetPixel({x, y}), kBlue);
}

TEST(Canvas, PiecesAreCutToBothPictures) {
  CPicture sheet({10, 4}, kRed);
  CCanvas(sheet).Fill({0, 0, 2, 4}, kKeyColor);
  CPicture picture({12, 9});
  CCanvas canvas(picture);
  const CRect piece = sheet.GetRect();
  canvas.DrawKeyed(sheet, piece, {0, 5});
  EXPECT_EQ(Row(picture, 4), "............");
  EXPECT_EQ(Row(picture, 5), "..RRRRRRRR..");
  EXPECT_EQ(Row(picture, 8), "..RRRRRRRR..");
  // Columns 5 to 9 and rows 2 and 3 of the sheet are left, and land at the top left. Unlike
  // DrawKeyed, Draw would copy the key colour too.
  canvas.Draw(sheet, piece, {-5, -2});
  EXPECT_EQ(Row(picture, 1), "RRRRR.......");
  EXPECT_EQ(Row(picture, 2), "............");
  canvas.Draw(sheet, {8, 0, 50, 50}, {9, 0});
  EXPECT_EQ(Row(picture, 0), "RRRRR....RR.");
  // Source and target overlap, so the pixels must arrive as they were before the copy began: "RR."
  // moves one column to the left.
  canvas.Draw(picture, {9, 0, 12, 1}, {8, 0});  // onto a part of itself
  EXPECT_EQ(Row(picture, 0), "RRRRR...RR..");
  canvas.Draw(CPicture(), {0, 0});
}

TEST(Canvas, MaskedPiecesShowTheGroundAroundThem) {
  CPicture sheet({4, 1});  // image ".R", mask "W."
  sheet.SetPixel({1, 0}, kRed);
  sheet.SetPixel({2, 0}, kWhite);
  CPicture picture({2, 1}, kGreen);
  // The mask begins at column 2 of the sheet. White keeps the green ground, black lets the red of
  // the image in.
  CCanvas(picture).DrawMasked(sheet, {0, 0, 2, 1}, {2, 0}, {0, 0});
  EXPECT_EQ(Row(picture, 0), "GR");
}

TEST(Canvas, PartsHaveTheirOwnOriginAndClip) {
  CPicture picture({6, 3});
  CCanvas canvas(picture);
  CCanvas part = canvas.GetPart({2, 1, 5, 9});
  // Column 0 of the part is column 2 of the picture. The fill begins left of the part and is cut
  // there, leaving columns 2 and 3.
  part.Fill({-5, -5, 2, 50}, kRed);
  EXPECT_EQ(Row(picture, 0), "......");
  EXPECT_EQ(Row(picture, 1), "..RR..");
  // The new clip counts from the part's origin and may reach beyond the part: the fill now gets to
  // column 5, though the part ended at column 4. The picture's own edge still holds.
  part.SetClip({0, 0, 100, 100});
  part.Fill({0, 1, 100, 100}, kWhite);
  EXPECT_EQ(Row(picture, 2), "..WWWW");
}

TEST(Canvas, LinesLeaveOutTheirLastPixel) {
  CPicture picture({6, 4});
  CCanvas canvas(picture);
  // The first line stops before (4, 0), but the second begins there, so the corner is drawn. Only
  // the end at (4, 3) stays empty.
  canvas.Polyline({{1, 0}, {4, 0}, {4, 3}}, kWhite);
  EXPECT_EQ(Row(picture, 0), ".WWWW.");
  EXPECT_EQ(Row(picture, 2), "....W.");
  EXPECT_EQ(Row(picture, 3), "......");
  canvas.Line({-1000000, -1000000}, {4, 3}, kRed);
  canvas.Line({3, 3}, {3, 3}, kRed);
  // The slope is 1000003 / 1000004, so at x 2 the line is at y 1.000002, which is pixel (2, 1).
  EXPECT_GT(picture.GetPixel({2, 1}).Red(), 250);  // from far outside, and still exact
}

TEST(Canvas, GaugeBoundsItsValue) {
  // A total of 0 counts as full, a value above the total fills the gauge, and one below 0 leaves
  // it empty.
  for (const auto& [nTotal, nValue, row] :
       {std::tuple(4, 1, "WRRR"), {0, 3, "WWWW"}, {4, 9, "WWWW"}, {4, -1, "RRRR"}}) {
    CPicture picture({4, 1});
    CCanvas(picture).Gauge(picture.GetRect(), nTotal, nValue, kWhite, kRed);
    EXPECT_EQ(Row(picture, 0), row);
  }
}

namespace {

// The columns that hold ink, left and right end.
std::pair<int, int> InkOf(const CPicture& picture) {
  // Without ink the result is the width and -1, a right end left of the left one, which fails the
  // width check in the Font test.
  int nLeft = picture.GetSize().cx;
  int nRight = -1;
  for (int y = 0; y < picture.GetSize().cy; ++y)
    for (int x = 0; x < picture.GetSize().cx; ++x)
      if (picture.GetPixel({x, y}) != kBlack) nLeft = std::min(nLeft, x), nRight = std::max(nRight, x);
  return {nLeft, nRight};
}

}  // namespace

TEST(Font, StandsOnTheGrid) {
  // Half-width letters take 7 pixels and full-width ones 14: 3 * 7 + 2 * 14 + 7 = 56.
  EXPECT_EQ(FontGothic14.GetWidth("ｱｲｳ漢字A"), 56);
  // The wider line counts, and the line break at the end adds no third line: 2 * 14 = 28.
  EXPECT_EQ(FontGothic14.Measure("漢字\nABC\n"), (CSize{28, 28}));
  for (const auto& [pFont, nColumn] : {std::pair(&FontGothic12, 6),
                                       {&FontGothic14Bold, 7},
                                       {&FontGothic16, 8},
                                       {&FontGothic18, 9},
                                       {&FontGothic20, 10}}) {
    EXPECT_EQ(pFont->GetColumnWidth(), nColumn);
    // Ink stays in its cell, but for a smooth edge.
    for (const char* text : {"国", "８", "○", "×", "α", "㎝"}) {
      CPicture picture({100, 30});
      CCanvas(picture).TextAt({40, 4}, text, *pFont);
      const auto [nLeft, nRight] = InkOf(picture);
      EXPECT_GE(nLeft, 39) << text;
      // A full-width letter takes two columns, so at a column of 6 its cell runs from 40 to 52.
      EXPECT_LE(nRight, 40 + 2 * nColumn) << text;
      EXPECT_GE(nRight - nLeft, nColumn / 2) << text;
    }
  }
}

TEST(Font, TextIsAlignedAndCut) {
  const CRect rect{10, 5, 60, 25};
  const auto inkOf = [&](const char* text, EAlign align) {
    CPicture picture({100, 30});
    CCanvas(picture).Text(rect, text, FontGothic14, kWhite, align);
    return InkOf(picture);
  };
  EXPECT_LT(inkOf("国", kLeft).second, 25);
  EXPECT_GE(inkOf("国", kRight).first, 45);
  // The letter is 14 wide in a space of 50, so it starts at 10 + (50 - 14) / 2 = 28.
  EXPECT_NEAR(inkOf("国", kCenter).first, 28, 2);
  // Six letters need 84 pixels and are cut on both sides; 59 is the last column, as the right edge
  // of 60 is not part of the rectangle.
  EXPECT_EQ(inkOf("国国国国国国", kCenter), std::pair(10, 59));
}
