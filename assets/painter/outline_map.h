// Maps made of outlines: each line of the table holds a key and one closed outline, in tenths of a pixel, each number
// pair being the step from the point before it.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "painter/canvas.h"

using COutlines = std::map<std::string, std::vector<std::vector<CPoint2>>>;

COutlines ReadOutlines(const std::string& name);  // of assets/map
void FillOutlines(CCanvas& canvas, const COutlines& outlines, const std::string& key, const CColor& color);
// Relief by light and shade, and a darker edge towards the water, for what is painted opaque on a clear canvas.
void LayLandOnSea(CCanvas& canvas, const CCanvas& land);
