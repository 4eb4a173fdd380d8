// Documents of several pages to be read or printed outside the game.
#pragma once

#include <functional>

#include "painter/canvas.h"

// A PDF file; the size is in points, 72 an inch. The painter calls NextPage between two pages.
CBytes PrintDocument(CSize page, const std::function<void(CCanvas& page)>& paint);
void NextPage(CCanvas& page);
