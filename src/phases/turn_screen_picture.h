// Paints what the economy's screens have in common.
//
//   PAINT("product1a.bmp", 1024, 707) {
//     TurnScreen(canvas, "中央根拠地採掘", {247, 660});
//     ListFrame(canvas, kMineList, kMineColumns);
//     ...
//   }
#pragma once

#include <string_view>

#include "painter/style.h"
#include "phases/turn_screen_layout.h"

// Title, date and end button; `endLit` is where the picture keeps the lit face of the button.
void TurnScreen(CCanvas& canvas, std::string_view title, CPoint endLit,
                const CInformationFaces* pInformation = nullptr);
void TurnScreenParts(CCanvas& canvas, std::string_view title, CPoint endLit,
                     const CInformationFaces* pInformation = nullptr);  // without a ground

// How orders are given there, in the line beside the end button.
void Hint(CCanvas& canvas, std::string_view text, int left = 14);
