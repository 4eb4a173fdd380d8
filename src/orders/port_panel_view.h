// What the windows in which the ships of a port get their orders tell of the port. PaintPortPanel in
// port_panel_picture.h paints the ground for it.
#pragma once

#include <vector>

#include "ui/cells.h"

class CBase;
class CKavrelDoc;
class CLandList;
class CShipArray;

std::vector<CListCell> GetPortShipCounts(const CShipArray& ships);

// All but kPortSpace, which not all windows fill alike. The garrison is what these land forces give.
void DrawPortPanel(CCanvas& canvas, CKavrelDoc& doc, const CBase& base, const CLandList& lands,
                   const CShipArray& ships);
