// The files of the data folder that the project makes itself. Each registers itself beside what it belongs to:
//
//   PAINT("calc.bmp", 208, 377) {
//     Panel(canvas, {0, 0, kCalculatorSize.cx, kCalculatorSize.cy});
//   }
//
// The painter program makes them all, on every core, and writes only what changed.
#pragma once

#include <functional>
#include <source_location>
#include <string>
#include <vector>

#include "painter/canvas.h"

struct CDataFile {
  std::string name;
  std::function<CBytes()> make;
  std::string source;  // the file that registers it
};

std::vector<CDataFile>& DataFiles();

// Makes what is missing in the folder, and what was made from something else than `stamp` now tells. An empty stamp
// makes the file each time. Answers how many files were written.
int MakeDataFiles(const std::vector<CDataFile>& files, const std::string& folder,
                  const std::function<std::string(const CDataFile&)>& stamp);
// Identifies the sources that a data file depends on: the one that registers it, what that includes, and so on, each
// with its .cpp. Empty when one of them is newer than the program, which then knows nothing of the change yet.
std::string SourceStamp(const CDataFile& file);

// Both return true, so that a global can hold the result.
bool AddFile(std::string name, std::function<CBytes()> make,
             std::source_location where = std::source_location::current());
bool AddPicture(std::string name, int width, int height, std::function<void(CCanvas&)> paint,
                std::source_location where = std::source_location::current());

#define PAINT_JOIN2(a, b) a##b
#define PAINT_JOIN(a, b) PAINT_JOIN2(a, b)
#define PAINT_AS(function, name, width, height)                                                               \
  static void function(CCanvas& canvas);                                                                      \
  [[maybe_unused]] static const bool PAINT_JOIN(function, Added) = AddPicture(name, width, height, function); \
  static void function(CCanvas& canvas)
#define PAINT(name, width, height) PAINT_AS(PAINT_JOIN(Paint, __LINE__), name, width, height)
