// "scrap1.bmp" and "scrap6.bmp": how many aircraft of one type to scrap, from the national stockpile (0) or at a base
// (1). "airscrap1.bmp": the aircraft of a ship.
#pragma once

#include "data/forces/air_texts.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// The stockpile's dialog is 38 pixels taller, for the engine row and the engine's name.
inline constexpr CSize kAirScrapSizes[2] = {{298, 315}, {298, 277}};
inline constexpr CRect kAirScrapName{19, 34, 221, 53};
inline constexpr CRect kAirScrapSymbol{17, 57, 220, 107};
inline constexpr CRect kAirScrapStock{76, 114, 138, 129};
inline constexpr CRect kAirScrapAmount{195, 114, 257, 129};
// Lies below the 277 pixels of the base's dialog, so it can be used with index 0 alone.
inline constexpr CRect kAirScrapEngine{62, 286, 194, 301};

// Columns: now, change, sum; rows: iron, aluminium, ammunition, engines.
constexpr CRect AirScrapValue(int row, int column) {
  // Row 1, column 2 starts at (220, 232). Rows run from 0 to 3 and columns from 0 to 2; anything
  // else reads past the arrays.
  constexpr int kLeft[] = {62, 130, 220}, kTop[] = {215, 232, 249, 268};
  return CRect::At(kLeft[column], kTop[row], 64, 15);
}

// The lit picture starts at the dialog's height, in the part of the bitmap below what the dialog
// shows. A new height in kAirScrapSizes must be carried over here.
inline constexpr CSpotLayout kAirScrapClose[2] = {{.place = {14, 140, 122, 165}, .lit = {0, 315}},
                                                  {.place = {14, 140, 122, 165}, .lit = {0, 277}}};
// Starts at x 108, right of the lit close button. The disabled picture follows 25 pixels, one
// button height, below: 315 + 25 = 340.
inline constexpr CSpotLayout kAirScrapOk[2] = {
    {.place = {128, 140, 236, 165}, .lit = {108, 315}, .disabled = {108, 340}},
    {.place = {128, 140, 236, 165}, .lit = {108, 277}, .disabled = {108, 302}}};

inline constexpr CSize kShipAirScrapSize{372, 299};
inline constexpr CRect kShipAirScrapList{14, 67, 357, 224};
// The seven columns must stay in the order of the fields that CAirScrapListDlg puts into a row.
inline constexpr CColumn kShipAirScrapColumns[] = {{2, 100, "機種"},
                                                   {116, 137, "発進", kRight},
                                                   {148, 176, kAirRoleTitle, kCenter},
                                                   {182, 210, kAirBasingTitle, kCenter},
                                                   {221, 249, "未飛行", kRight},
                                                   {257, 285, "飛行済", kRight},
                                                   {293, 321, "廃棄", kRight}};
inline constexpr CRect kShipAirScrapSpace{49, 228, 201, 243};
inline constexpr CSpotLayout kShipAirScrapClose{.place = {75, 275, 183, 300}, .lit = {0, 300}};
inline constexpr CSpotLayout kShipAirScrapOk{.place = {191, 275, 299, 300}, .lit = {108, 300}, .disabled = {108, 325}};
