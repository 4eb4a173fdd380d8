// The commands of the toolbars, in the order of their buttons; "toolbar150.bmp" holds the faces of toolbar 150, and so
// on, side by side. The debug variant of a phase's menu shows the same toolbar.
#pragma once

#include <initializer_list>

struct CToolBarLayout {
  int id;
  const char* faces;
  std::initializer_list<int> commands;
};

inline constexpr int kToolBarFaceSize = 20;

inline constexpr CToolBarLayout kToolBars[] = {
    {128, "toolbar128.bmp", {32773, 32771}},
    {133, "toolbar133.bmp", {32773, 32771, 33023}},
    {150,
     "toolbar150.bmp",
     {32773, 32771, 32851, 32852, 32817, 32820, 32816, 33023, 32797, 32869, 32800, 32819, 32878, 32879}},
    {279, "toolbar279.bmp", {32773, 32771, 33023, 32797, 32869, 32800, 32819, 32878, 32879}},
    {417,
     "toolbar417.bmp",
     {32773, 32771, 32851, 32817, 32820, 32816, 33023, 32797, 32869, 32800, 32819, 32878, 32879}},
    {419, "toolbar419.bmp", {32773, 32771, 33023, 32797, 32869, 32800, 32819, 32878, 32879}},
};
