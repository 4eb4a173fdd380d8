// What the command window tells of a unit, on three pages. What the player doesn't know shows as dashes.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "ui/cells.h"

class CBase;
class CForce;
class CKavrelDoc;

// The texts in the order of the cells in command_window_layout.h.
std::vector<CListCell> GetBasePage(CKavrelDoc& doc, const CBase& base, int nPage);
std::vector<CListCell> GetBaseStocks(CKavrelDoc& doc, const CBase& base);  // on every page
// bPlotting: a route is being plotted for it, so that nobody can tell yet where it goes.
std::vector<CListCell> GetForcePage(CKavrelDoc& doc, const CForce& force, int nPage, bool bPlotting);

// Trucks, war horses, bulldozers: their numbers in full.
std::array<std::string, 3> GetTransportTips(CKavrelDoc& doc, const CBase& base);

std::string GetCommandsLeftText(CKavrelDoc& doc);
