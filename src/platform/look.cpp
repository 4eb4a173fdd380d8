/*
 * Paints the shared look of windows and controls from plain fills, lines and ellipses. Vertical
 * gradients from FillDown form the ground of plates, captions and buttons, and edges, signs and
 * text go on top, so the order of the calls matters. Nothing is kept between calls: the state of a
 * control comes in as arguments, and FaceOf turns that of a button into a set of colours.
 */
#include "platform/look.h"

#include <algorithm>

#include "platform/canvas.h"

namespace {
constexpr CColor kDeepSea(0x0A1B2E);
constexpr CColor kSteelTop(0x35617F);
constexpr CColor kSteelBottom(0x183650);
constexpr CColor kSteelEdge(0x6F9DBB);

CColor Mix(CColor a, CColor b, int nPart, int nWhole) {
  // Part 0 gives a, and part equal to whole gives b. A third of the way from red 53 to 111 is 53 +
  // 58 / 3 = 72. The maximum guards against a whole of 0, which a gradient one row high passes in.
  auto mix = [&](int x, int y) { return x + (y - x) * nPart / std::max(1, nWhole); };
  return {mix(a.Red(), b.Red()), mix(a.Green(), b.Green()), mix(a.Blue(), b.Blue())};
}

// Dividing by the height less 1 lets the last row reach the bottom colour exactly: 10 rows use
// parts 0 to 9 of 9.
void FillDown(CCanvas& canvas, const CRect& rect, CColor top, CColor bottom) {
  for (int y = rect.top; y < rect.bottom; ++y)
    canvas.Fill({rect.left, y, rect.right, y + 1}, Mix(top, bottom, y - rect.top, rect.Height() - 1));
}

// A steel plate with a light upper and a dark lower edge; pressed, the other way round.
void Plate(CCanvas& canvas, const CRect& rect, bool bPressed, bool bLit = false) {
  // Lighting changes just the upper colour, and has no effect on a pressed plate.
  const CColor top = bLit ? Mix(kSteelTop, kSteelEdge, 1, 3) : kSteelTop;
  bPressed ? FillDown(canvas, rect, kSteelBottom, kSteelTop) : FillDown(canvas, rect, top, kSteelBottom);
  const CColor light = bPressed ? kDeepSea : kSteelEdge;
  const CColor dark = bPressed ? kSteelEdge : kDeepSea;
  canvas.Fill({rect.left, rect.top, rect.right, rect.top + 1}, light);
  canvas.Fill({rect.left, rect.top, rect.left + 1, rect.bottom}, light);
  // Drawn after the light edges, so the dark ones win the corners at the lower left and upper
  // right.
  canvas.Fill({rect.left, rect.bottom - 1, rect.right, rect.bottom}, dark);
  canvas.Fill({rect.right - 1, rect.top, rect.right, rect.bottom}, dark);
}
}  // namespace

void DrawDesktop(CCanvas& canvas, const CRect& rect) {
  canvas.Fill(rect, CColor(0x061220));
  constexpr int kMesh = 64;  // chart lines
  // Starts half a mesh in: with left at 0 the lines stand at 32, 96, 160.
  for (int x = rect.left + kMesh / 2; x < rect.right; x += kMesh)
    canvas.Fill({x, rect.top, x + 1, rect.bottom}, CColor(0x0B1D30));
  for (int y = rect.top + kMesh / 2; y < rect.bottom; y += kMesh)
    canvas.Fill({rect.left, y, rect.right, y + 1}, CColor(0x0B1D30));
}

// ---- frames

void DrawFrame(CCanvas& canvas, const CRect& outer, CWndStyle::EFrame frame) {
  // Thin takes 1 pixel on each side, sunken 2 and the others 3, drawn from the outside inwards.
  switch (frame) {
    case CWndStyle::kNone:
      return;
    case CWndStyle::kThin:
      return canvas.Frame(outer, kBrassDark);
    case CWndStyle::kSunken:
      canvas.Frame(outer, kDeepSea);
      canvas.Frame(outer.Inflated(-1), kSteelTop);
      return;
    default:
      canvas.Frame(outer, kDeepSea);
      canvas.Frame(outer.Inflated(-1), kBrass);
      canvas.Frame(outer.Inflated(-2), kBrassDark);
  }
}

void DrawCaption(CCanvas& canvas, const CRect& rect, int nBoxes, std::string_view text, bool bActive, bool bSmall) {
  bActive ? FillDown(canvas, rect, CColor(0x3B7297), CColor(0x16354F))
          : FillDown(canvas, rect, CColor(0x33424F), CColor(0x1B2732));
  canvas.Fill({rect.left, rect.bottom - 1, rect.right, rect.bottom}, bActive ? kBrass : kBrassDark);
  // Each box takes a square as wide as the caption is high. At height 20 with 2 boxes the text
  // ends 44 pixels before the right edge, and it leaves the bottom row to the line drawn above.
  canvas.Text({rect.left + 5, rect.top, rect.right - nBoxes * rect.Height() - 4, rect.bottom - 1}, text,
              bSmall ? FontGothic12 : FontGothic14Bold, bActive ? kBrassLight : kFaceTextDisabled);
}

void DrawCaptionBox(CCanvas& canvas, const CRect& rect, ECaptionBox box, bool bEnabled) {
  Plate(canvas, rect, false);
  const CColor color = bEnabled ? kBrassLight : kFaceTextDisabled;
  const CPoint center = RectCenter(rect);
  if (box == ECaptionBox::kClose) {
    const int r = std::min(rect.Width(), rect.Height()) / 4;
    // Both strokes of the cross are drawn twice, one pixel apart, to make them thicker.
    for (int i = 0; i < 2; ++i) {
      canvas.Line({center.x - r + i, center.y - r}, {center.x + r + i + 1, center.y + r + 1}, color);
      canvas.Line({center.x - r + i, center.y + r}, {center.x + r + i + 1, center.y - r - 1}, color);
    }
  } else if (box == ECaptionBox::kMinimise) {
    canvas.Fill({center.x - 3, center.y + 2, center.x + 4, center.y + 4}, color);
  } else {
    canvas.Frame({center.x - 3, center.y - 3, center.x + 4, center.y + 4}, color);
  }
}

// ---- arrows and scroll bars

void DrawArrow(CCanvas& canvas, const CRect& rect, EArrow arrow, CColor color) {
  const CPoint c = RectCenter(rect);
  // The depth of the arrow in rows or columns, from 2 to 4 however small or large the button is.
  const int r = std::clamp(std::min(rect.Width(), rect.Height()) / 4, 2, 4);
  for (int i = 0; i < r; ++i) {
    // Half the width of this slice without its middle pixel. At depth 4, an arrow up or left grows
    // as 1, 3, 5, 7 and one down or right shrinks as 7, 5, 3, 1.
    const int half = arrow == EArrow::kUp || arrow == EArrow::kLeft ? i : r - 1 - i;
    const int at = i - r / 2;
    if (arrow == EArrow::kUp || arrow == EArrow::kDown)
      canvas.Fill({c.x - half, c.y + at, c.x + half + 1, c.y + at + 1}, color);
    else
      canvas.Fill({c.x + at, c.y - half, c.x + at + 1, c.y + half + 1}, color);
  }
}

void DrawArrowButton(CCanvas& canvas, const CRect& rect, EArrow arrow, bool bPressed, bool bEnabled) {
  Plate(canvas, rect, bPressed);
  DrawArrow(canvas, rect, arrow, bEnabled ? kBrassLight : kFaceTextDisabled);
}

void DrawScrollTrack(CCanvas& canvas, const CRect& rect) { canvas.Fill(rect, CColor(0x0D2438)); }

// A held thumb is lit rather than pressed in, so its edges don't swap.
void DrawScrollThumb(CCanvas& canvas, const CRect& rect, bool bHeld) { Plate(canvas, rect, false, bHeld); }

// ---- buttons

namespace {
// The faces of the buttons in the painted pictures.
struct CFace {
  // The shine is a single row just below the upper edge; the shadow is the colour of the text's
  // copy one pixel down and to the right.
  CColor top, bottom, edge, shine, text, shadow;
};

const CFace& FaceOf(const CButtonLook& look) {
  static constexpr CFace kUsual{CColor(0x3D6C8A), CColor(0x1A3A54), kBrass, CColor(0x6E9CB9), kFaceText, kDeepSea};
  static constexpr CFace kLit{CColor(0xFBE9B4), CColor(0xC4923B), CColor(0xFFF4CF),
                              CColor(0xFFFFFF), CColor(0x2A1704), CColor(0xF7DFA0)};
  static constexpr CFace kPressed{CColor(0x0E2436), CColor(0x1B3D56), kBrassDark,
                                  CColor(0x050C14), kBrassLight,      kDeepSea};
  static constexpr CFace kDisabled{CColor(0x2A3B48), CColor(0x1C2A36),  CColor(0x41535F),
                                   CColor(0x3A4C59), kFaceTextDisabled, kDeepSea};
  // Disabled outranks pressed, and pressed outranks lit. The faces are static, so the returned
  // reference stays valid.
  return !look.bEnabled ? kDisabled : look.bPressed ? kPressed : look.bLit ? kLit : kUsual;
}

const CFont& BoldOf(const CFont& font) {
  // Fonts of other heights are used as they come, without a bold cut.
  return font.GetHeight() == 14 ? FontGothic14Bold : font.GetHeight() == 16 ? FontGothic16Bold : font;
}
}  // namespace

void DrawButtonFace(CCanvas& canvas, const CRect& rect, const CButtonLook& look) {
  const CFace& face = FaceOf(look);
  const CRect body = rect.Inflated(-1);
  // The outermost pixel marks the default button, but only while it is enabled; the face itself
  // begins one pixel further in.
  canvas.Frame(rect, look.bDefault && look.bEnabled ? kDefaultFrame : kDeepSea);
  FillDown(canvas, body, face.top, face.bottom);
  canvas.Frame(body, face.edge);
  canvas.Fill({body.left + 1, body.top + 1, body.right - 1, body.top + 2}, face.shine);
}

void DrawButton(CCanvas& canvas, const CRect& rect, std::string_view text, const CFont& font, const CButtonLook& look) {
  DrawButtonFace(canvas, rect, look);
  // The text of a pressed button moves one pixel right and down together with its shadow, while
  // the focus frame stays where it is.
  const CRect inner = look.bPressed ? rect.Moved(1, 1) : rect;
  const CFont& bold = BoldOf(font);
  // The shadow goes first, so that the text covers it where they overlap.
  canvas.TextWithKey(inner.Moved(1, 1), text, bold, FaceOf(look).shadow, kCenter);
  canvas.TextWithKey(inner, text, bold, FaceOf(look).text, kCenter);
  if (look.bFocused) canvas.FocusRect(rect.Inflated(-3));
}

void DrawTick(CCanvas& canvas, CPoint center, CColor color) {
  // The second pass lies one pixel lower and thickens both strokes.
  for (int i = 0; i < 2; ++i) {
    canvas.Line({center.x - 3, center.y - 1 + i}, {center.x, center.y + 2 + i}, color);
    canvas.Line({center.x - 1, center.y + 2 + i}, {center.x + 5, center.y - 4 + i}, color);
  }
}

void DrawMark(CCanvas& canvas, CPoint topLeft, EMark mark, bool bSet, const CButtonLook& look) {
  const CRect box = CRect::At(topLeft.x, topLeft.y, 13, 13);
  // With 13 pixels a side, pixel 6 is the exact middle.
  const CPoint center{box.left + 6, box.top + 6};
  const CColor edge = look.bEnabled ? kSteelEdge : kFaceTextDisabled;
  const CColor ground = look.bPressed ? kSteelTop : kFieldGround;
  const CColor sign = look.bEnabled ? kBrassLight : kFaceTextDisabled;
  if (mark == EMark::kCheck) {
    canvas.Fill(box, ground);
    canvas.Frame(box, edge);
    if (bSet) DrawTick(canvas, center, sign);
  } else {
    // The smaller ellipse in the ground colour leaves a ring one pixel wide. A set mark adds a dot
    // of 13 - 2 * 4 = 5 pixels.
    canvas.FillEllipse(box, edge);
    canvas.FillEllipse(box.Inflated(-1), ground);
    if (bSet) canvas.FillEllipse(box.Inflated(-4), sign);
  }
}

void DrawGroupBox(CCanvas& canvas, const CRect& rect, std::string_view text, const CFont& font) {
  const int half = font.GetHeight() / 2;
  // The upper line runs at half the height of the text, so the title sits on it.
  const CRect frame{rect.left, rect.top + half, rect.right, rect.bottom};
  // Leaves 4 pixels free on either side of the title: a text 40 wide opens a gap of 48. Without a
  // text the gap is 0 and the two parts of the line meet.
  const int width = text.empty() ? 0 : font.GetWidth(text) + 8;
  const int from = rect.left + 8;
  const CColor color = kSteelTop;
  canvas.Fill({frame.left, frame.top, from, frame.top + 1}, color);
  canvas.Fill({from + width, frame.top, frame.right, frame.top + 1}, color);
  canvas.Fill({frame.left, frame.top, frame.left + 1, frame.bottom}, color);
  canvas.Fill({frame.right - 1, frame.top, frame.right, frame.bottom}, color);
  canvas.Fill({frame.left, frame.bottom - 1, frame.right, frame.bottom}, color);
  canvas.TextWithKey({from + 4, rect.top, rect.right, rect.top + font.GetHeight()}, text, font, kBrassLight);
}
