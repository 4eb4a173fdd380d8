// painter FOLDER [NAME...]       makes the data folder's files, or only those whose names contain one of the words
// painter --sheet PNG [NAME...]  puts the pictures side by side into one, to judge them together

#include <algorithm>
#include <filesystem>
#include <iostream>
#include <stdexcept>

#include "painter/data_files.h"
#include "painter/equipment_pictures.h"
#include "tables/assets_folder.h"

namespace {

std::string Lower(std::string text) {
  // The unsigned char matters: std::tolower is undefined for negative values, which bytes of names
  // beyond ASCII can be where char is signed.
  std::ranges::transform(text, text.begin(), [](unsigned char c) { return std::tolower(c); });
  return text;
}

// The files follow the order of the words, then that of DataFiles(), and one that matches two
// words is listed twice. No words means the whole list.
std::vector<CDataFile> Chosen(const std::vector<std::string>& words) {
  if (words.empty()) return DataFiles();
  std::vector<CDataFile> files;
  for (const std::string& word : words) {
    const size_t before = files.size();
    std::ranges::copy_if(DataFiles(), std::back_inserter(files), [&](const CDataFile& file) {
      return Lower(file.name).find(Lower(word)) != std::string::npos;
    });
    // No growth means that this word matched nothing, which is an error even when other words did
    // match.
    if (files.size() == before)
      throw std::runtime_error("nothing paints \"" + word + "\": its PAINT(...) is missing, or stands in a file that " +
                               "does not end in _picture.cpp");
  }
  return files;
}

// Rows of pictures in their true size, each with its name above it.
void WriteSheet(const std::string& path, const std::vector<CDataFile>& files) {
  constexpr int kWidth = 1560, kGap = 10, kTitle = 16;
  std::vector<std::pair<std::string, std::unique_ptr<CCanvas>>> pictures;
  for (const CDataFile& file : files)
    if (auto picture = CCanvas::FromBmp(file.make())) pictures.emplace_back(file.name, std::move(picture));
  // Runs twice with the same rules, first placing nothing to learn the height, then drawing, so
  // size and places can't disagree.
  const auto layOut = [&](const std::function<void(const std::string&, const CCanvas&, CPoint)>& place) {
    int x = kGap, y = kGap, rowHeight = 0;
    for (const auto& [name, picture] : pictures) {
      // The test for x > kGap lets a picture too wide for the row stay at its start instead of
      // opening another row below an empty one.
      if (x > kGap && x + picture->Width() + kGap > kWidth) x = kGap, y += rowHeight + kGap, rowHeight = 0;
      place(name, *picture, {x, y});
      // Small pictures still take 110 pixels, to leave room for their names.
      x += std::max(picture->Width(), 110) + kGap;
      rowHeight = std::max(rowHeight, picture->Height() + kTitle);
    }
    return y + rowHeight + kGap;
  };
  int width = kWidth;
  // A picture of 2000 pixels makes the sheet 2020 wide; rows still break at kWidth.
  for (const auto& [name, picture] : pictures) width = std::max(width, picture->Width() + 2 * kGap);
  CCanvas sheet(width, layOut([](auto&&...) {}));
  sheet.Fill(sheet.Bounds(), CColor(0x6E93A8));
  layOut([&](const std::string& name, const CCanvas& picture, CPoint at) {
    sheet.Text(CRect::At(at.x, at.y, 400, kTitle), name, CColor(1, 1, 1), 12);
    sheet.Copy(picture, picture.Bounds(), {at.x, at.y + kTitle});
  });
  if (!WriteWholeFile(path, sheet.ToPng())) throw std::runtime_error("cannot write " + path);
}

}  // namespace

int main(int argc, char** argv) {
  std::vector<std::string> arguments(argv + 1, argv + argc);
  try {
    AddEquipmentPictures(AssetsFolder() + "/scenario");
    // "--sheet" without a path falls through to the usage text, as the next branch refuses a
    // leading '-'.
    if (arguments.size() >= 2 && arguments[0] == "--sheet") {
      WriteSheet(arguments[1], Chosen({arguments.begin() + 2, arguments.end()}));
    } else if (!arguments.empty() && arguments[0][0] != '-') {
      std::filesystem::create_directories(arguments[0]);
      const int written = MakeDataFiles(Chosen({arguments.begin() + 1, arguments.end()}), arguments[0], SourceStamp);
      if (written > 0) std::cout << "Made " << written << " files in " << arguments[0] << "\n";
    } else {
      std::cerr << "painter FOLDER [NAME...]\npainter --sheet PNG [NAME...]\n";
      // 2 stands for wrong arguments, 1 for a failure while working.
      return 2;
    }
  } catch (const std::exception& e) {
    std::cerr << "painter: " << e.what() << "\n";
    return 1;
  }
  return 0;
}
