// What the windows of transports tell of each of their bases.
#pragma once

#include <functional>
#include <vector>

#include "data/world/base_texts.h"
#include "ui/cells.h"

class CBase;
class CKavrelDoc;
class CMaterial;

// Side, region, city, weather, terrain, port, factory, resource, public order, civil level, and the garrison with what
// is needed of it. Of the enemy's bases less is known.
std::vector<CListCell> GetBaseFacts(CKavrelDoc& doc, const CBase& base, const char* const* ports = PortSizeNames);
// What stands there against unrest, and what is needed. Red: too weak, cyan: four times as strong.
CListCell GetGarrisonCell(CKavrelDoc& doc, const CBase& base, int nStrength);
// A column with the amounts of all materials; null: they aren't known.
void DrawStock(CCanvas& canvas, const CMaterial* pStock, const std::function<CRect(int nMaterial)>& getPlace);
