// What the pictures of the economy's screens have in common: 1024 × 660 are shown, the other faces lie below.
#pragma once

#include "ui/spot_layout.h"

inline constexpr CRect kTurnScreenDate{852, 18, 1009, 33};
inline constexpr CRect kTurnScreenEnd{916, 635, 1024, 660};

// Where a screen's picture keeps what it shows when it is opened from the menu: another title, and a button that closes
// it in the place of the one that ends the phase.
struct CInformationFaces {
  CRect title;  // goes to the upper left corner
  CPoint close;
  CPoint closeLit;
};
