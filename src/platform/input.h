// What the player does, as the window layer tells it: keys, mouse, text.
#pragma once

#include <string>

#include "platform/geometry.h"

// Keys that act. Numbers are those that steps and stored settings carry.
enum EKey : int {
  kKeyNone = 0,
  kKeyBackspace = 8,
  kKeyTab = 9,
  kKeyEnter = 13,
  kKeyShift = 16,
  kKeyControl = 17,
  kKeyAlt = 18,
  kKeyEscape = 27,
  kKeySpace = 32,
  kKeyPageUp = 33,
  kKeyPageDown = 34,
  kKeyEnd = 35,
  kKeyHome = 36,
  kKeyLeft = 37,
  kKeyUp = 38,
  kKeyRight = 39,
  kKeyDown = 40,
  kKeyInsert = 45,
  kKeyDelete = 46,
  kKey0 = 48,  // digits 48 to 57, letters 65 to 90
  kKeyA = 65,
  kKeyMenu = 93,
  kKeyNumpad0 = 96,  // to 105
  kKeyMultiply = 106,
  kKeyAdd = 107,
  kKeySubtract = 109,
  kKeyDecimal = 110,
  kKeyDivide = 111,
  kKeyF1 = 112,  // to F12 = 123
};

struct CKeyPress {
  int nKey = kKeyNone;
  bool bShift = false;
  bool bControl = false;
  bool bAlt = false;
  bool bRepeat = false;
};

constexpr bool IsArrowKey(const CKeyPress& key) {
  return key.nKey >= kKeyLeft && key.nKey <= kKeyDown && !key.bAlt && !key.bControl;
}

struct CMousePoint {
  CPoint at;  // in the window's client area; outside it while the window holds the capture
  bool bShift = false;
  bool bControl = false;
};

// One event of the desktop. Places are on the screen.
struct CInputEvent {
  enum EKind {
    kMouseMove,
    kLeftDown,
    kLeftUp,
    kRightDown,
    kRightUp,
    kWheel,  // nWheel: 120 a notch, away from the player above 0
    kKeyDown,
    kKeyUp,
    kText,         // finished characters
    kComposition,  // what the input method is composing; empty when it ends
    kScreenSize,
    kQuit,
  } kind = kMouseMove;
  CPoint at;
  CKeyPress key;
  std::string strText;
  int nWheel = 0;
};
