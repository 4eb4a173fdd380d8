// Writes the values of a window into its cells, in the order of the table.
//
//   DrawCells(canvas, kTurnInfoCells, {CDays(header.m_nDate).Format(), Format("%d", nShips), ...});
#pragma once

#include <span>
#include <string>
#include <vector>

#include "platform/canvas.h"
#include "ui/cell_layout.h"

void DrawCells(CCanvas& canvas, std::span<const CCellLayout> cells, const std::vector<std::string>& aValues,
               const CFont& font = FontGothic14, CColor color = kWhite);
