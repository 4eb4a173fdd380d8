/*
 * Draws the toolbar pictures and the program's icon in code and registers them under their file
 * names. While statics are initialised, one picture is added for each entry of kToolBars; its
 * painter draws every command's face on a small canvas and copies the faces side by side. Face
 * chooses the drawing for a command, and helpers such as Hull and Waves are combined for several
 * of them. Face coordinates lie in a square of 20 units, with y growing downwards.
 */
#include <cmath>

#include "frame/tool_bars_layout.h"
#include "painter/style.h"

namespace {

// These stand before kAdded because statics of one file are initialised from top to bottom.
const CColor kLight(0xF5F0E1), kGold(0xF2C75C), kRedSign(0xF0584A), kWater(0x79C6F0), kGreenSign(0x8FD06A);

void Disk(CCanvas& canvas) {
  canvas.Polygon({{3, 3}, {15, 3}, {17, 5}, {17, 17}, {3, 17}}, CColor(0x5FA0D0));
  canvas.Fill({6, 3, 14, 8}, kLight), canvas.Fill({11, 4, 13, 7}, CColor(0x2E5E84));
  canvas.Fill({5, 10, 15, 17}, kLight);
  canvas.Line({10, 10.6}, {10, 16.2}, kRedSign, 2.4);
  canvas.Lines({{6.6, 13.4}, {10, 16.2}, {13.4, 13.4}}, kRedSign, 2);
}

void OpenFolder(CCanvas& canvas) {
  canvas.Polygon({{2, 17}, {2, 5}, {7, 5}, {9, 7}, {16, 7}, {16, 17}}, kGold * 0.72);
  canvas.Polygon({{2, 17}, {5, 10}, {19, 10}, {16, 17}}, kGold);
  canvas.Line({13, 8}, {13, 2.6}, kRedSign, 2.2), canvas.Lines({{9.8, 5.4}, {13, 2.2}, {16.2, 5.4}}, kRedSign, 1.9);
}

// Chevron i starts at x = 3 + 7 * i and is 7 wide, so two of them reach from 3 to 17. A single one
// gets an upright bar behind its tip instead.
void Chevrons(CCanvas& canvas, int count) {
  for (int i = 0; i < count; ++i) canvas.Polygon({{3.0 + i * 7, 4}, {10.0 + i * 7, 10}, {3.0 + i * 7, 16}}, kGold);
  if (count == 1) canvas.Fill({12, 4, 15, 16}, kGold);
}

// y is the deck line: the hull reaches 4 below it and the funnel 6.5 above it. To stay inside the
// face, y must lie between 6.5 and 16.
void Hull(CCanvas& canvas, double y, const CColor& color) {
  canvas.Polygon({{1.5, y}, {18.5, y}, {16, y + 4}, {3.5, y + 4}}, color);
  canvas.Polygon({{6, y}, {7, y - 3}, {13, y - 3}, {14, y}}, color);
  canvas.Polygon({{9, y - 3}, {9.4, y - 6.5}, {11.6, y - 6.5}, {12, y - 3}}, color);
}

// y is the height of the crests; the troughs lie 1.5 lower. The three waves are 5.5 apart and run
// from x = 2 to 18.2.
void Waves(CCanvas& canvas, double y) {
  for (int i = 0; i < 3; ++i)
    canvas.Lines({{2.0 + i * 5.5, y + 1.5}, {4.6 + i * 5.5, y}, {7.2 + i * 5.5, y + 1.5}}, kWater, 1.4);
}

void Tank(CCanvas& canvas) {
  canvas.Round({2, 11, 18, 17}, 2.9, kGreenSign * 0.75);
  for (int i = 0; i < 4; ++i) canvas.Disc({5 + i * 3.4, 14}, 1.2, CColor(0x1C2A16));
  canvas.Polygon({{3, 11}, {4, 8}, {14, 8}, {17, 11}}, kGreenSign);
  canvas.Polygon({{5, 8}, {6, 4.6}, {11.5, 4.6}, {12.5, 8}}, kGreenSign);
  canvas.Line({12, 6.3}, {19, 5.6}, kGreenSign, 1.6);
}

void Plane(CCanvas& canvas) {
  // The aircraft is drawn upright around the origin, then moved to the middle of the face and
  // turned by 0.78 radians, about 45 degrees, so that its nose points to the upper right. The
  // transformation stays on the canvas, which is one reason why each face has its own.
  cairo_translate(canvas.Cairo(), 10, 10);
  cairo_rotate(canvas.Cairo(), 0.78);
  canvas.Ellipse({0, 0}, 1.6, 8.6, kLight);
  canvas.Polygon({{-8.6, 1}, {-8.2, -1.6}, {0, -3.6}, {8.2, -1.6}, {8.6, 1}, {0, 1.2}}, kLight);
  canvas.Polygon({{-3.4, 8}, {-3, 6}, {3, 6}, {3.4, 8}}, kLight);
}

void Anchor(CCanvas& canvas) {
  canvas.Ring({10, 4.2}, 1.9, kLight, 1.5);
  canvas.Line({10, 6}, {10, 16.5}, kLight, 2), canvas.Line({6.4, 8.4}, {13.6, 8.4}, kLight, 1.6);
  canvas.Lines({{3.4, 11.4}, {4.6, 14.6}, {7.4, 16.6}, {10, 17}, {12.6, 16.6}, {15.4, 14.6}, {16.6, 11.4}}, kLight,
               1.8);
}

// A command without a case gets the default drawing. Of the commands in kToolBars that is only
// kCmdSquadronList, so a new command needs its own case to be told apart from it.
void Face(CCanvas& canvas, int command) {
  switch (command) {
    case kCmdLoadGame:
      OpenFolder(canvas);
      break;
    case kCmdSaveGame:
      Disk(canvas);
      break;
    case kCmdEndPhase:
      Chevrons(canvas, 1);
      break;
    case kCmdSkip1:
      Chevrons(canvas, 2);
      break;
    case kCmdFixedCircle:
      canvas.Ring({10, 10}, 7.2, kGreenSign, 1.5), canvas.Ring({10, 10}, 4, kGreenSign, 1.4),
          canvas.Disc({10, 10}, 1.4, kRedSign);
      break;
    case kCmdVariableCircle:
      canvas.Ring({10, 10}, 7.2, kGreenSign, 1.5);
      canvas.Line({10, 10}, {15.4, 6}, kGold, 1.5), canvas.Disc({10, 10}, 1.4, kRedSign);
      break;
    case kCmdLineScale:
      canvas.Line({4, 16}, {16, 4}, kGold, 1.8);
      canvas.Disc({4, 16}, 2.2, kRedSign), canvas.Disc({16, 4}, 2.2, kWater);
      break;
    case kCmdTurnInfo:
      canvas.Fill({3, 4, 17, 17}, kLight), canvas.Fill({3, 4, 17, 8}, kRedSign);
      // Six squares in two rows of three: i = 4 gives column 1 and row 1, thus x = 9 and y = 13.
      for (int i = 0; i < 6; ++i) canvas.Fill(CRect::At(5 + i % 3 * 4, 10 + i / 3 * 3, 2, 2), CColor(0x35506A));
      break;
    case kCmdBaseList:
      Anchor(canvas);
      break;
    case kCmdClassList:
      Hull(canvas, 10.5, kLight);
      break;
    case kCmdAirList:
      Plane(canvas);
      break;
    case kCmdLandList:
      Tank(canvas);
      break;
    case kCmdFleetList:
      Hull(canvas, 8.5, kGold), Waves(canvas, 15);
      break;
    default:
      canvas.Ellipse({10, 11}, 8.2, 2.5, kGold), canvas.Polygon({{7.5, 10}, {8, 5.5}, {12, 5.5}, {12.5, 10}}, kGold),
          canvas.Line({10.6, 6}, {10.6, 2.6}, kGold, 1.4), Waves(canvas, 15.5);
  }
}

// The initialiser is run for its effect, the registration of the pictures; the value only gives it
// a place to run.
const bool kAdded = [] {
  for (const CToolBarLayout& bar : kToolBars) {
    const int size = kToolBarFaceSize;
    // The bar may be captured by reference because kToolBars lives as long as the program. The
    // size is a local of the loop and has to be copied.
    AddPicture(bar.faces, size * static_cast<int>(bar.commands.size()), size, [&bar, size](CCanvas& canvas) {
      int x = 0;
      for (int command : bar.commands) {
        // A fresh canvas for each face keeps its drawing inside its own square and its
        // transformations away from the next one.
        CCanvas face(size, size);
        Face(face, command);
        canvas.Copy(face, face.Bounds(), {x, 0});
        x += size;
      }
    });
  }
  return true;
}();

}  // namespace

// The program's icon.
PAINT("icon128.bmp", 48, 48) {
  canvas.Disc({24, 24}, 23.5, kBrassDark), canvas.Disc({24, 24}, 22.5, kBrassLight), canvas.Disc({24, 24}, 20.5, kSea);
  canvas.Disc({24, 24}, 9, kSunRed);
  // Sixteen rays, 0.3927 radians (an eighth of pi) apart, go once round the circle. Each is 0.18
  // wide, so the sea shows between them.
  for (int i = 0; i < 16; ++i) {
    const double a = i * 0.3927;
    canvas.Polygon({{24, 24},
                    {24 + 20 * std::cos(a - 0.09), 24 + 20 * std::sin(a - 0.09)},
                    {24 + 20 * std::cos(a + 0.09), 24 + 20 * std::sin(a + 0.09)}},
                   kSunRed);
  }
  canvas.Polygon({{6, 29}, {42, 29}, {37, 37}, {12, 37}}, kIvory);
  canvas.Polygon({{15, 29}, {17, 24}, {31, 24}, {33, 29}}, kIvory);
  canvas.Polygon({{21, 24}, {22, 14}, {27, 14}, {28, 24}}, kIvory);
  canvas.Ring({24, 24}, 21.5, kBrass, 2);
}
