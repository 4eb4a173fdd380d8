// What the document does for the whole game in the course of a turn.
#pragma once

class CBase;
class CKavrelDoc;

// Into the base's summary: the units and stocks of the armies that lie there.
void RecalcBaseArmyTotals(CKavrelDoc& doc, CBase& base);
