// Writes what is known of a base that is attacked (base_panel_layout.h), with its top left corner there: in a panel
// or in a broad strip.
#pragma once

#include "platform/geometry.h"

class CBase;
class CCanvas;
class CShipArray;

void DrawBasePanel(CCanvas& canvas, CPoint at, const CBase& base);
void DrawBaseStrip(CCanvas& canvas, CPoint at, const CBase& base, const CShipArray& shipsInPort);
