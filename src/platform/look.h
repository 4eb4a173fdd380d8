// How frames, captions, menus and standard controls look: deep sea blue, brass edges, ivory writing. The pictures of
// the data folder are painted in the same colours. Everything that the layer itself draws is drawn here.
#pragma once

#include <string_view>

#include "platform/color.h"
#include "platform/font.h"
#include "platform/geometry.h"
#include "platform/window.h"

class CCanvas;

// Sizes that layouts count on.
inline constexpr int kDialogFrame = 3;
inline constexpr int kEdge = 2;  // a sunken border
inline constexpr int kCaptionHeight = 19;
inline constexpr int kSmallCaptionHeight = 16;
inline constexpr int kMenuHeight = 19;
inline constexpr int kToolbarHeight = 26;
inline constexpr int kScrollBarWidth = 16;
inline constexpr int kLeastInView = 40;  // of a window that is dragged off the screen

inline constexpr CColor kBrass(0xB8924A);  // edges and titles
inline constexpr CColor kBrassLight(0xF2DDA4);
inline constexpr CColor kBrassDark(0x5E4721);
inline constexpr CColor kDefaultFrame = kBrassLight;  // around the button that Enter presses

inline const CFont& DefaultFont() { return FontGothic14; }

struct CButtonLook {
  bool bPressed = false;
  bool bEnabled = true;
  bool bDefault = false;
  bool bFocused = false;
  bool bLit = false;
};
enum class EArrow { kUp, kDown, kLeft, kRight };
enum class ECaptionBox { kClose, kMinimise, kRestore };

void DrawDesktop(CCanvas& canvas, const CRect& rect);
void DrawFrame(CCanvas& canvas, const CRect& outer, CWndStyle::EFrame frame);
void DrawCaption(CCanvas& canvas, const CRect& rect, int nBoxes, std::string_view text, bool bActive, bool bSmall);
void DrawCaptionBox(CCanvas& canvas, const CRect& rect, ECaptionBox box, bool bEnabled);

void DrawArrow(CCanvas& canvas, const CRect& rect, EArrow arrow, CColor color);
void DrawArrowButton(CCanvas& canvas, const CRect& rect, EArrow arrow, bool bPressed, bool bEnabled);
void DrawScrollTrack(CCanvas& canvas, const CRect& rect);
void DrawScrollThumb(CCanvas& canvas, const CRect& rect, bool bHeld);

void DrawButtonFace(CCanvas& canvas, const CRect& rect, const CButtonLook& look);
void DrawButton(CCanvas& canvas, const CRect& rect, std::string_view text, const CFont& font, const CButtonLook& look);
enum class EMark { kCheck, kRadio };
void DrawMark(CCanvas& canvas, CPoint topLeft, EMark mark, bool bSet, const CButtonLook& look);  // 13 × 13
void DrawGroupBox(CCanvas& canvas, const CRect& rect, std::string_view text, const CFont& font);
void DrawTick(CCanvas& canvas, CPoint center, CColor color);
