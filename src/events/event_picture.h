// What the pictures of the event screen share.
#pragma once

#include "painter/canvas.h"

void PaintNoticeFrame(CCanvas& canvas, const CRect& outer, const CRect& inner);  // brass around what a notice shows
