// What "SUBOPE1.BMP" and "Subope2.bmp" have in common: 1024 × 660 are shown, the other faces lie below.
#pragma once

#include "phases/turn_screen_layout.h"

inline constexpr CRect kConvoyRates[] = {{654, 44, 694, 59}, {754, 44, 794, 59}};  // of the United States, of Britain
inline constexpr CSpotLayout kSubmarineEnd{.place = kTurnScreenEnd, .lit = {415, 660}};
inline constexpr CInformationFaces kSubmarineInformation{{0, 685, 424, 729}, {523, 660}, {631, 660}};

// A squadron: half of its oil or more, less, little; and the one that is spoken of.
enum ESquadronIcon { kIconFull, kIconHalf, kIconLow, kIconCalled, kSquadronIcons };
inline constexpr CSize kSquadronIconSize{19, 7};
constexpr CRect SquadronIcon(int i) { return CRect::At(760 + 20 * i, 660, kSquadronIconSize.cx, kSquadronIconSize.cy); }
