// Small American ships of which there are always so many, and what is done with the ships that lie at home.
#pragma once

class CKavrelDoc;

void WorkOnShipsAtHome(CKavrelDoc& doc);  // repairs and refits
void ReplenishSmallShips(CKavrelDoc& doc);
void ReplenishTransports(CKavrelDoc& doc);
