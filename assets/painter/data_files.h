// The files of the data folder that the project makes itself. Each registers itself beside what it belongs to:
//
//   PAINT("calc.bmp", 208, 377) {
//     Panel(canvas, kCalculatorFace);
//   }
//
// The painter program makes them all, on every core, and writes only what changed.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "painter/canvas.h"

struct CDataFile {
  std::string name;
  std::function<CBytes()> make;
};

std::vector<CDataFile>& DataFiles();
// What the files of a folder were made from, so that a later run makes only what is missing or was made otherwise.
// Answers how many files were written. `program` identifies the painter: anything that changes with its code.
int MakeDataFiles(const std::vector<CDataFile>& files, const std::string& folder, const std::string& program);

// Both return true, so that a global can hold the result.
bool AddFile(std::string name, std::function<CBytes()> make);
bool AddPicture(std::string name, int width, int height, std::function<void(CCanvas&)> paint);

#define PAINT_JOIN2(a, b) a##b
#define PAINT_JOIN(a, b) PAINT_JOIN2(a, b)
#define PAINT_AS(function, name, width, height)                                                               \
  static void function(CCanvas& canvas);                                                                      \
  [[maybe_unused]] static const bool PAINT_JOIN(function, Added) = AddPicture(name, width, height, function); \
  static void function(CCanvas& canvas)
#define PAINT(name, width, height) PAINT_AS(PAINT_JOIN(Paint, __LINE__), name, width, height)
