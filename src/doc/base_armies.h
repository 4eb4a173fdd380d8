// What the armies at a base have together.
#pragma once

class CBase;
class CKavrelDoc;

void RecalcBaseArmyTotals(CKavrelDoc& doc, CBase& base);  // into its summary: units and stocks
