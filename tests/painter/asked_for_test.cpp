// The data folder against what the game asks it for.
#include "asked_for.h"

#include <gtest/gtest.h>

#include "equipment_in_data.h"
#include "painter/data_files.h"

TEST(DataFiles, HoldEveryPictureAndSoundThatTheGameAsksFor) {
  // This must come before DataFiles is read, or the equipment pictures would be missing from the
  // set.
  AddAllEquipment();
  std::set<std::string> made;
  for (const CDataFile& file : DataFiles()) made.insert(Lower(file.name));
  const auto asked = FindNamesAskedFor();
  // If the source search found nothing, the loop below would pass without checking anything; this
  // lower bound prevents that.
  EXPECT_GT(asked.size(), 200u);
  for (const auto& [strName, files] : asked) {
    EXPECT_FALSE(files.empty()) << strName << ": asked_for.cpp doesn't know the numbers";
    for (const std::string& strFile : files) EXPECT_TRUE(made.contains(strFile)) << strFile;
  }
}
