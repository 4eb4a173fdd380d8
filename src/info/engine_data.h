// What the windows tell of an engine. How far other nations are with theirs is their secret.
#pragma once

#include <vector>

#include "ui/notify_list_box.h"

class CEngine;

inline constexpr const char* EngineKindShortNames[] = {"空冷", "水冷", "ｼﾞｪｯﾄ"};

bool IsEngineHidden(const CEngine& engine);

// The values of the data sheet, in the order of kEngineDataCells.
std::vector<CListCell> GetEngineTexts(const CEngine& engine);

CListRow GetEngineRow(const CEngine& engine);  // in the list of all
