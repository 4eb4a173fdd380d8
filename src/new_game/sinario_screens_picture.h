// What the screens before a scenario share with the one at its end.
#pragma once

#include "new_game/sinario_screens_layout.h"
#include "painter/canvas.h"

void PaintBrassFrame(CCanvas& canvas, const CRect& place);  // around a place that the window fills
void PaintSummary(CCanvas& canvas, int nRight = 0);         // labels and cells of CSinarioSummary
void PaintSinarioTitles(CCanvas& canvas, CRect (*pGetPlace)(int i));
