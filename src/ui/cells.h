// Writes the values of a window into its cells, in the order of the table.
//
//   DrawCells(canvas, kTurnInfoCells, {CDays(header.m_nDate).Format(), {Format("%d", nShips), kRed}, ...});
#pragma once

#include <optional>
#include <span>
#include <string>
#include <vector>

#include "platform/canvas.h"
#include "ui/cell_layout.h"

struct CListCell {
  std::string strText;
  std::optional<CColor> color;  // other than that of the row or window

  CListCell(std::string strText) : strText(std::move(strText)) {}
  CListCell(const char* pszText) : strText(pszText) {}
  CListCell(std::string strText, CColor color) : strText(std::move(strText)), color(color) {}
};

void DrawCells(CCanvas& canvas, std::span<const CCellLayout> cells, const std::vector<CListCell>& aValues);

// Whether something has an ability.
inline const char* MarkText(bool bYes) { return bYes ? "○" : "×"; }
