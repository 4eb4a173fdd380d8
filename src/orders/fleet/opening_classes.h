// In which of their refits capital ships can begin, before the first turn of some scenarios.
#pragma once

#include <vector>

class CClass;
class CKavrelDoc;
class CShip;

std::vector<CClass*> GetOpeningClasses(const CShip& ship);  // its own first
// Complete and supplied, with the aircraft that ships of this class have.
void BeginWithClass(CKavrelDoc& doc, CShip& ship, CClass& shipClass);
