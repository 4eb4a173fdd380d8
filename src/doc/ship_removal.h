// The only way for a ship or a force to go: the windows hear of it, and every link to it is cleared.
#pragma once

class CForce;
class CKavrelDoc;
class CShip;
class CShipArray;

void DeleteShip(CKavrelDoc& doc, CShip* pShip);
void DeleteShips(CKavrelDoc& doc, const CShipArray& ships);
void DeleteForce(CKavrelDoc& doc, CForce* pForce);
