// The look of all windows: a naval staff's chart room. Deep blue chart paper, brass edges, ivory writing, black
// lists and cells. Texts that a window writes itself are white, so every ground here is dark.
//
//   PAINT("moveback2.bmp", 238, 153) {
//     Panel(canvas, {0, 0, kNameEntrySize.cx, kNameEntrySize.cy});
//     Cell(canvas, kNameEntryField);
//     Button(canvas, kNameEntryOk, "決定");
//   }
#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "painter/canvas.h"
#include "painter/data_files.h"
#include "ui/cell_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

inline constexpr CColor kDeepSea{0x0A1B2E}, kSea{0x12304A}, kShallow{0x1D4A68};
inline constexpr CColor kBrass{0xB8924A}, kBrassLight{0xF2DDA4}, kBrassDark{0x5E4721};
inline constexpr CColor kIvory{0xF5F0E1}, kDim{0x8296A6}, kInk{0x05090F}, kSunRed{0xB8262B};

// ---- grounds

void ChartGround(CCanvas& canvas, const CRect& rect, unsigned seed = 0);  // chart paper alone, without an edge
void Panel(CCanvas& canvas, const CRect& rect);
void Panel(CCanvas& canvas, const CRect& rect, std::string_view title);       // with a heading strip of 20 pixels
void Group(CCanvas& canvas, const CRect& rect, std::string_view title = {});  // a field within a panel
void Heading(CCanvas& canvas, const CRect& rect, std::string_view text, EAlign align = EAlign::kCenter);
// What a window lays over its buttons at `place` when others take their turn: the ground before anything stands on it.
void EmptyRow(CCanvas& canvas, CPoint place, const CRect& row);
void Banner(CCanvas& canvas, const CRect& rect, std::string_view text);  // large title strip

// ---- writing and values

void Label(CCanvas& canvas, const CRect& rect, std::string_view text, EAlign align = EAlign::kLeft, double size = 14);
void Cell(CCanvas& canvas, const CRect& rect);       // the window writes a value into exactly this rectangle
void ListFrame(CCanvas& canvas, const CRect& rect);  // the list control covers exactly this rectangle
void GaugeFrame(CCanvas& canvas, const CRect& rect);

// A list with its column titles in the strip of `height` pixels above it.
void ListFrame(CCanvas& canvas, const CRect& rect, std::span<const CColumn> columns, int height = 16);
// The strip alone, two pixels wider than the list on both sides: for lists whose columns change.
void ListTitles(CCanvas& canvas, const CRect& strip, std::span<const CColumn> columns);
void Cells(CCanvas& canvas, std::span<const CCellLayout> cells);  // with their labels, as wide as these need

// ---- buttons

enum class EFace { kNormal, kLit, kPressed, kDisabled, kSelected, kDisabledLit };

void Face(CCanvas& canvas, const CRect& rect, std::string_view text, EFace face = EFace::kNormal);
void Button(CCanvas& canvas, const CSpotLayout& spot, std::string_view text);  // every face that it has
void Tab(CCanvas& canvas, const CRect& rect, std::string_view text, EFace face);
void Lamp(CCanvas& canvas, const CRect& rect, const CColor& color, bool on);

// ---- signs

// 0 Japan 1 US 2 UK 3 China 4 Netherlands 5 USSR 6 France 7 Thailand 8 Germany 9 Italy 10 Australia 11 Allies 12
// neutral
void Flag(CCanvas& canvas, const CRect& rect, int nation);
void Ensign(CCanvas& canvas, const CRect& rect, int nation);        // of warships, 0 Japan to 11
void WeatherIcon(CCanvas& canvas, const CRect& rect, int weather);  // codes 0 to 9; 10 and 11 the first two at night
CColor MoraleColor(int morale);                                     // 0 to 9: from red over yellow to green
void CompassRose(CCanvas& canvas, CPoint2 center, double radius, double alpha = 1);
