// "EVENTBG1.bmp", the screen of the events; "EURBASE2.bmp", the frame of a notice's text; "eurbase1.bmp" around the map
// of Europe, "eventbg2.bmp" around another picture.
#pragma once

#include "ui/spot_layout.h"

inline constexpr CSize kEventScreen{1024, 660};
inline constexpr CSpotLayout kEventOk{.place = {460, 626, 564, 651}, .lit = {104, 660}};

inline constexpr CRect kEventTextFrame{121, 399, 903, 652};  // it covers the button, and so shows it
inline constexpr CRect kEventText{140, 415, 884, 613};
inline constexpr CRect kEventMapFrame{257, 16, 767, 390};
inline constexpr CRect kEventMap{282, 38, 742, 368};
inline constexpr CRect kEventPictureFrame{175, 137, 849, 323};
inline constexpr CRect kEventPicture{192, 151, 832, 309};
