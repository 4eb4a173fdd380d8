// Bombs on the US shipyard hit what the Allies build: new ships, those of their schedule, and ships under repair.
#pragma once

#include <string>

class CKavrelDoc;

void DestroyShipsInUsYard(CKavrelDoc& doc, int nProductionLost, std::string& text);
