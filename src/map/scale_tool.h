// Measuring on the maps: the distance between two points, rings around one, or a circle of the player's choice.
#pragma once

#include "doc/work/scale_work.h"

class CBasePoint;
class CFrameWnd;
class CKavrelDoc;
class CMapGuides;

bool CanStartScale(CKavrelDoc& doc);
// nMode: kLineScale, kFixedCircle or kVariableCircle.
void StartScale(CKavrelDoc& doc, CFrameWnd& frame, CMapGuides& guides, EScaleMode nMode);

bool StopScale(CKavrelDoc& doc);  // false: nothing was being measured

// The point that the player has chosen goes to the tool, by a step of the main frame.
void GivePointToScale(CKavrelDoc& doc, CBasePoint& point);
