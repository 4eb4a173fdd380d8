// What the scenarios are about, as small pictures beside their names.
#pragma once

#include "painter/canvas.h"

void PaintSinarioScene(CCanvas& canvas, const CRect& rect, int sinario);  // counts from 0
