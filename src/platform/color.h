// The one colour type of the game: red, green, blue, each 0 to 255.
#pragma once

#include <cstdint>

struct CColor {
  uint32_t rgb = 0;  // 0xRRGGBB, as a picture's pixels hold it

  constexpr CColor() = default;
  constexpr explicit CColor(uint32_t value) : rgb(value & 0xFFFFFF) {}
  constexpr CColor(int red, int green, int blue) : rgb(static_cast<uint32_t>(red << 16 | green << 8 | blue)) {}

  constexpr int Red() const { return rgb >> 16; }
  constexpr int Green() const { return rgb >> 8 & 255; }
  constexpr int Blue() const { return rgb & 255; }
  constexpr bool operator==(const CColor&) const = default;
};

constexpr CColor kBlack(0, 0, 0);
constexpr CColor kWhite(255, 255, 255);
constexpr CColor kGrey(192, 192, 192);
constexpr CColor kDarkGrey(128, 128, 128);
constexpr CColor kRed(255, 0, 0);
constexpr CColor kGreen(0, 255, 0);
constexpr CColor kBlue(0, 0, 255);
constexpr CColor kYellow(255, 255, 0);
constexpr CColor kCyan(0, 255, 255);
constexpr CColor kMagenta(255, 0, 255);

constexpr CColor kKeyColor = kGreen;  // stands for "nothing" in pictures with a cut-out shape
constexpr CColor kPopupGround(255, 255, 191);

// Windows, menus and standard controls: the colours of the painted pictures.
constexpr CColor kFace(0x12304A);
constexpr CColor kFaceLight(0x6F9DBB);
constexpr CColor kFaceShadow(0x0A1B2E);
constexpr CColor kFaceDark(0x05090F);
constexpr CColor kFaceText(0xF5F0E1);
constexpr CColor kFaceTextDisabled(0x7C90A0);
constexpr CColor kFieldGround(0x05090F);
constexpr CColor kFieldText(0xF5F0E1);
constexpr CColor kMenuGround(0x17384F);
constexpr CColor kMenuText(0xF5F0E1);
constexpr CColor kHighlight(0x3B7297);
constexpr CColor kHighlightText(0xFFFFFF);
