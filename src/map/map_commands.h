// The commands that choose what a map shows. Both maps have them, in their pop-up menus.
#pragma once

#include "map/map_marks.h"
#include "platform/menu.h"

class CKavrelDoc;
struct CCommandState;

inline constexpr int kCmdEnlargeMap = 32779;
inline constexpr int kCmdCloseMap = 32780;
inline constexpr int kCmdUndoPlot = 32836;

CMenu MakeMapMenu(EMap map);

// False: it is none of them. After one the map's picture and marks have to be drawn anew.
bool RunMapCommand(CKavrelDoc& doc, CMapMarks& marks, int nCommand);
bool UpdateMapCommand(CKavrelDoc& doc, EMap map, CCommandState& state);
