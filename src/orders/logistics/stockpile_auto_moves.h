// The standing orders (国家備蓄自動移動) that move materials between the national stockpile and bases on the railway to
// Tokyo: the player's list of them, and what they do when the material movement phase ends.
#pragma once

#include <vector>

#include "data/refusal.h"

class CBase;
class CCenterAutoMove;
class CKavrelDoc;

CRefusal CheckNewAutoMove(CKavrelDoc& doc);  // one order at a time may wait for its base
void AddAutoMove(CKavrelDoc& doc);
void DropUnsetAutoMoves(CKavrelDoc& doc);

// From which the player chooses: those of Honshu and Kyushu that the railway joins to Tokyo.
std::vector<CBase*> GetAutoMoveBases(CKavrelDoc& doc);

// Why nothing will be moved. It takes the railways as MarkRailLinksToTokyo last found them.
CRefusal CheckAutoMove(const CCenterAutoMove& order);
void RunStockpileAutoMoves(CKavrelDoc& doc);  // in the order of the list
