// Writes what a battle at sea tells of one side (battle_panel_layout.h).
#pragma once

#include <vector>

#include "combat/naval/sea_battle.h"

class CCanvas;

void DrawBattlePanel(CCanvas& canvas, int nSide, const CBattleSide& side, const std::vector<int>& aHitRates);
