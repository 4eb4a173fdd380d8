// The player gives up one of his ships for good.
#pragma once

class CKavrelDoc;
class CShip;

bool CanScuttle(const CShip& ship);  // in this phase; whether orders can be given at all is the frame's matter
void ScuttleShip(CKavrelDoc& doc, CShip& ship);  // a fleet that is left without ships goes, too
