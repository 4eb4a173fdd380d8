// Small pictures that many windows show: symbols of types, flags and other signs. The large ones: type_portrait.h.
#pragma once

#include <string_view>

#include "platform/canvas.h"
#include "platform/picture.h"
#include "ui/signs_layout.h"

// "landsym%d.bmp" with that number; those that are missing look like number 0.
CPicture LoadNumbered(std::string_view format, int nNumber);
// A type's symbol on its ground. Pure green is see-through.
void DrawSymbol(CCanvas& canvas, CPoint at, std::string_view ground, std::string_view format, int nNumber,
                bool bMirror = false);
// The same for aircraft. Those without a number leave the sky empty.
void DrawAirSymbol(CCanvas& canvas, CPoint at, int nNumber);
void DrawSmallPicture(CCanvas& canvas, CPoint at, std::string_view file);
// A flag, a weather or a morale sign: the row of its sheet.
void DrawSign(CCanvas& canvas, CPoint at, const CSignSheet& sheet, int nRow);
