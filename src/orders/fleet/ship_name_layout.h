// "namesel2.bmp": the free names for a ship.
#pragma once

#include "ui/spot_layout.h"

inline constexpr CSize kShipNameSize{258, 468};
inline constexpr CRect kShipNameSymbol{9, 26, 249, 85};
inline constexpr CRect kShipNameList{20, 115, 238, 405};
// The window is 468 high and its picture 540, so the other states lie below what is seen. Each is
// 22 high like the button, 429 - 407, which puts selected at 493 + 22 = 515.
inline constexpr CSpotLayout kShipNamesOfKind{.place = {57, 407, 127, 429}, .lit = {86, 493}, .selected = {86, 515}};
inline constexpr CSpotLayout kShipNamesOfAll{.place = {131, 407, 201, 429}, .lit = {156, 493}, .selected = {156, 515}};
inline constexpr CSpotLayout kShipNameCancel{.place = {0, 443, 86, 468}, .lit = {0, 468}};
inline constexpr CSpotLayout kShipNameType{.place = {86, 443, 172, 468}, .lit = {86, 468}};
inline constexpr CSpotLayout kShipNameOk{.place = {172, 443, 258, 468}, .lit = {172, 468}, .disabled = {0, 493}};
