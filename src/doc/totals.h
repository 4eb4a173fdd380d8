// What Japan has, counted over the whole map.
#pragma once

class CKavrelDoc;
class CMaterial;

// At a new game: no losses and no production yet, and what there is becomes what was held at the start.
void RebuildTotals(CKavrelDoc& doc);
// The current totals of ships, aircraft and land units in the scenario header.
void CountCurrentTotals(CKavrelDoc& doc);

void SumJapaneseMaterials(CKavrelDoc& doc, CMaterial& total);
