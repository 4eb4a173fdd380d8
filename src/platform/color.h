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

constexpr CColor kKeyColor = kGreen;      // stands for "nothing" in pictures with a cut-out shape
constexpr CColor kDimmed(200, 200, 200);  // a window behind its dialog, a row that can't be chosen
constexpr CColor kPopupGround(255, 255, 191);

// Windows, menus and standard controls.
constexpr CColor kFace(212, 208, 196);
constexpr CColor kFaceLight(255, 253, 244);
constexpr CColor kFaceShadow(140, 135, 120);
constexpr CColor kFaceDark(64, 60, 50);
constexpr CColor kFaceText(16, 20, 28);
constexpr CColor kFaceTextDisabled(140, 135, 120);
constexpr CColor kFieldGround(255, 255, 255);
constexpr CColor kFieldText(0, 0, 0);
constexpr CColor kMenuGround(240, 236, 224);
constexpr CColor kMenuText(16, 20, 28);
constexpr CColor kHighlight(18, 62, 110);
constexpr CColor kHighlightText(255, 255, 255);
constexpr CColor kCaption(18, 62, 110);
constexpr CColor kCaptionInactive(112, 124, 138);
constexpr CColor kCaptionText(255, 255, 255);
