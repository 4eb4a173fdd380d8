/*
 * Checks how files are found, written and named, and how texts are laid out in an archive. The
 * fixture gives each FilesTest a temporary folder, which ProgramFolder names meanwhile; the
 * Archive test works in memory.
 */
#include "platform/files.h"

#include <filesystem>

#include <gtest/gtest.h>

#include "fixtures/temporary_folder.h"
#include "platform/archive.h"
#include "platform/containers.h"

namespace fs = std::filesystem;

class FilesTest : public testing::Test {
 protected:
  CTemporaryFolder m_folder;
};

TEST_F(FilesTest, NamesAreFoundWhateverTheirCase) {
  fs::create_directory(ProgramFolder + "/Sub");
  ASSERT_TRUE(WriteWholeFile(ProgramFolder + "/GndMap1.bmp", {1, 2}));
  ASSERT_TRUE(WriteWholeFile(ProgramFolder + "/Sub/a.txt", {3}));
  EXPECT_EQ(MakeDataPath("gndmap1.BMP"), ProgramFolder + "/GndMap1.bmp");
  EXPECT_EQ(MakeDataPath("sub\\A.TXT"), ProgramFolder + "/Sub/a.txt");
  // A name that matches no file comes back as it was given, so that a new file can be created
  // under it.
  EXPECT_EQ(MakeDataPath("new.dat"), ProgramFolder + "/new.dat");
}

TEST_F(FilesTest, AFailedWriteKeepsTheOldFile) {
  const std::string path = MakeDataPath("game.save");
  ASSERT_TRUE(WriteWholeFile(path, {1, 2, 3}));
  fs::create_directory(path + ".new");  // in the way of the temporary file
  EXPECT_FALSE(WriteWholeFile(path, {9}));
  EXPECT_EQ(ReadWholeFile(path), (CBytes{1, 2, 3}));
  EXPECT_FALSE(ReadWholeFile(ProgramFolder));
  EXPECT_FALSE(ReadWholeFile(MakeDataPath("none")));
}

TEST_F(FilesTest, SafeNames) {
  for (const char* name : {"航路１", "a.b", "..x"}) EXPECT_TRUE(IsSafeFileName(name)) << name;
  // Refused are the empty name, the two folder names of dots alone, both kinds of slash and a line
  // break; "..x" above merely begins with dots.
  for (const char* name : {"", ".", "..", "a/b", "..\\x", "a\nb"}) EXPECT_FALSE(IsSafeFileName(name)) << name;
}

TEST(Archive, LongTextsKeepTheirLengthInBytesOfTheCodePage) {
  CStringArrayPlus texts;
  std::string longText;
  for (int i = 0; i < 150; ++i) longText += "海";
  texts.Add(longText);
  texts.Add("ﾔﾏﾄ");
  CArchive out = CArchive::Storing();
  out(texts);
  const CBytes& bytes = out.GetBytes();
  // The long text takes a 255 as marker, two bytes of length and 150 * 2 bytes; the short one
  // takes a length byte and three half-width letters of one byte each.
  EXPECT_EQ(bytes.size(), 8u + 3 + 300 + 1 + 3);
  EXPECT_EQ(bytes[8], 255);
  EXPECT_EQ(bytes[9] | bytes[10] << 8, 300);

  CStringArrayPlus loaded;
  loaded.Add("old");
  CArchive in = CArchive::Loading(bytes);
  in(loaded);
  EXPECT_EQ(loaded, texts);

  // With the last byte gone, the final text is shorter than its stated length.
  CArchive cut = CArchive::Loading(CBytes(bytes.begin(), bytes.end() - 1));
  EXPECT_THROW(cut(loaded), CArchiveError);
}
