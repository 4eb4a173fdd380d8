// Measuring on the maps: the distance between two points, rings around one, or a circle of the player's choice.
// They are drawn with the units (unit_layers.cpp); the player sets the circle's size in the window beside
// (map_guide_window.h).
#pragma once

class CBasePoint;
class CKavrelDoc;

bool StopScale(CKavrelDoc& doc);  // false: nothing was being measured

// The point that the player has chosen goes to the tool, by a step of the main frame.
void GivePointToScale(CKavrelDoc& doc, CBasePoint& point);
