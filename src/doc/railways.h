// Which bases railways and roads join.
#pragma once

#include <vector>

class CBase;
class CKavrelDoc;

// Whether the base shares the national stockpile: the railway joins it to Tokyo.
bool IsRailLinkedToTokyo(CKavrelDoc& doc, const CBase& base);
void MarkRailLinksToTokyo(CKavrelDoc& doc);                      // for all bases at once, in CBase::m_bRailLinked
std::vector<CBase*> GetBasesRailLinkedToTokyo(CKavrelDoc& doc);  // in the order of the bases

// How many sections of the railways that Japan can use lie between: for each base, in CBase::m_nHops.
void ComputeRailHops(CKavrelDoc& doc, CBase& start);
// The bases on the shortest way over these, both ends among them; empty: there is none. The marks are left as above.
std::vector<CBase*> FindRailWay(CKavrelDoc& doc, CBase& start, CBase& end);
void MarkAdjacentBases(CKavrelDoc& doc, CBase& base);  // only the neighbours by road, as 1
void MarkFriendlyNeighbours(CBase& base);              // the same for Japanese ones; other marks stay
