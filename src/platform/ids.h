// The ids of controls and hot spots, and the commands of menus. A button sends its id as a command, so they share one
// row of numbers. Enumerations count on from here, and name only their first value:
//
//   enum { kDelete = kFirstControl, kRename, kNameList };
#pragma once

inline constexpr int kNoId = 0;  // of a child that nobody asks for
inline constexpr int kOk = 1;    // these two also end a dialog, and are its result
inline constexpr int kCancel = 2;
// Each window counts its own from here. Below stands what all windows of a pattern have.
inline constexpr int kFirstControl = 100;

enum ECommonCommand : int {
  kCommandExit = 10000,  // every frame knows these two
  kCommandToolBar,       // shows or hides it
  kFirstCommand,         // a program's own count from here
};
