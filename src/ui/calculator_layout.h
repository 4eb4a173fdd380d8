// The calculator's picture "calc.bmp": the face, the pressed keys below it, and the digits of its display.
#pragma once

#include <array>

#include "ui/spot_layout.h"

inline constexpr CSize kCalculatorSize{208, 216};
inline constexpr CRect kCalculatorDisplay{8, 9, 171, 38};
inline constexpr CSize kCalculatorDigit{18, 29};           // nine cells from the display's corner on
inline constexpr CPoint kCalculatorDigitPictures{0, 348};  // 0 to 9 and a blank, side by side
inline constexpr CRect kCalculatorMemory{61, 196, 128, 211};

enum class ECalculatorKey { kDigit0 = 0, kDigit9 = 9, kThousand, kBack, kRecall, kMaximum, kConfirm, kClear, kCount };

inline constexpr std::array<CSpotLayout, static_cast<size_t>(ECalculatorKey::kCount)> kCalculatorKeys = {{
    {.place = {10, 155, 79, 188}, .pressed = {0, 216}},      // 0
    {.place = {10, 120, 56, 153}, .pressed = {0, 249}},      // 1
    {.place = {57, 120, 103, 153}, .pressed = {46, 249}},    // 2
    {.place = {104, 120, 150, 153}, .pressed = {92, 249}},   // 3
    {.place = {10, 85, 56, 118}, .pressed = {0, 282}},       // 4
    {.place = {57, 85, 103, 118}, .pressed = {46, 282}},     // 5
    {.place = {104, 85, 150, 118}, .pressed = {92, 282}},    // 6
    {.place = {10, 50, 56, 83}, .pressed = {0, 315}},        // 7
    {.place = {57, 50, 103, 83}, .pressed = {46, 315}},      // 8
    {.place = {104, 50, 150, 83}, .pressed = {92, 315}},     // 9
    {.place = {81, 155, 150, 188}, .pressed = {69, 216}},    // 000
    {.place = {153, 50, 199, 83}, .pressed = {138, 216}},    // back
    {.place = {153, 85, 199, 118}, .pressed = {138, 249}},   // recall
    {.place = {153, 120, 199, 153}, .pressed = {138, 282}},  // maximum
    {.place = {153, 155, 199, 188}, .pressed = {138, 315}},  // confirm
    {.place = {177, 7, 201, 40}, .pressed = {184, 216}},     // clear
}};
