// The ground that all lists with a map have in common.
#pragma once

#include <span>
#include <string_view>

#include "painter/style.h"

void PaintPlaceList(CCanvas& canvas, std::string_view title, std::span<const CColumn> columns);
