// The dialogs that ask how many of a type to make: "product4b.bmp" of aircraft, "product5b.bmp" of land weapons,
// "product4d.bmp" of engines and chassis.
#pragma once

#include <span>
#include <string_view>

#include "production/production_order.h"
#include "ui/spot_layout.h"

// What an order takes. The man-hours for parts stand behind the others.
struct CProductRow {
  int nNeed;
  int nTop;
  std::string_view label;
};

struct CProductDialogLayout {
  CSize size;
  CRect name;
  CRect symbol;  // empty: it has none
  CRect stock;
  CRect amount;
  CRect most;
  CSpotLayout cancel;
  CSpotLayout ok;
  std::span<const CProductRow> rows;
  int aColumns[3];  // what there is, what the order takes, what remains
  CRect part;       // the engine's or chassis's name; empty: made without

  constexpr CRect Value(const CProductRow& row, int nColumn) const {
    return CRect::At(aColumns[nColumn], row.nTop, 64, 15);
  }
};

inline constexpr CProductRow kAirProductRows[] = {{kNeedManHours, 233, "工数"},
                                                  {kNeedIron, 250, "鉄"},
                                                  {kNeedAluminium, 267, "ｱﾙﾐ"},
                                                  {kNeedAmmunition, 284, "弾薬"},
                                                  {kNeedParts, 304, "発動機"}};
inline constexpr CProductDialogLayout kAirProductLayout{
    .size = {298, 350},
    .name = {19, 33, 220, 52},
    .symbol = {17, 57, 220, 107},
    .stock = {76, 114, 138, 129},
    .amount = {192, 113, 230, 128},
    .most = {16, 131, 231, 146},
    .cancel = {.place = {14, 158, 122, 183}, .lit = {0, 350}},
    .ok = {.place = {128, 158, 236, 183}, .lit = {108, 350}, .disabled = {108, 375}},
    .rows = kAirProductRows,
    .aColumns = {62, 130, 220},
    .part = {62, 321, 194, 336}};

inline constexpr CProductRow kLandProductRows[] = {
    {kNeedManHours, 233, "工数"}, {kNeedIron, 250, "鉄"}, {kNeedHorses, 267, "軍馬"}, {kNeedParts, 287, "ｼｬｰｼ"}};
inline constexpr CProductDialogLayout kLandProductLayout{
    .size = {297, 332},
    .name = {18, 34, 220, 52},
    .symbol = {17, 57, 220, 107},
    .stock = {76, 114, 138, 129},
    .amount = {195, 113, 233, 128},
    .most = {17, 132, 234, 146},
    .cancel = {.place = {14, 158, 122, 183}, .lit = {0, 333}},
    .ok = {.place = {128, 158, 236, 183}, .lit = {108, 333}, .disabled = {108, 358}},
    .rows = kLandProductRows,
    .aColumns = {62, 130, 220},
    .part = {62, 304, 194, 319}};

inline constexpr CProductRow kPartProductRows[] = {{kNeedManHours, 179, "工数"}, {kNeedIron, 196, "鉄"}};
inline constexpr CProductDialogLayout kPartProductLayout{
    .size = {296, 224},
    .name = {19, 34, 220, 52},
    .stock = {72, 59, 134, 74},
    .amount = {195, 58, 233, 73},
    .most = {16, 76, 234, 91},
    .cancel = {.place = {14, 104, 122, 129}, .lit = {0, 225}},
    .ok = {.place = {128, 104, 236, 129}, .lit = {108, 225}, .disabled = {108, 250}},
    .rows = kPartProductRows,
    .aColumns = {61, 129, 218}};
