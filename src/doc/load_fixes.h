// Corrections of mistakes that saved games and scenarios of older editions carry.
#pragma once

class CKavrelDoc;

void ApplyLoadFixes(CKavrelDoc& doc);

// Every rule takes it for granted that a ship has a class; a file may name one that is not there.
void DropShipsWithoutClass(CKavrelDoc& doc);
