// What the maps mark: the selected point, with the way ahead of it.
#pragma once

#include <string>

class CBasePoint;
class CKavrelDoc;
class CStage;

CBasePoint* GetSelectedPoint(CKavrelDoc& doc);
void SelectPoint(CKavrelDoc& doc, CBasePoint* pPoint);  // with the rest of a force's way

// The maps mark the place while the player reads about it. Above 0, the text goes by itself after that time.
void TellAt(CKavrelDoc& doc, CStage& stage, CBasePoint& place, const std::string& strText,
            const std::string& strTitle = {}, int nCloseAfterMs = 0);
