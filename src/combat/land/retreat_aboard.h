// After a lost landing the survivors go back aboard, with what ammunition is left.
#pragma once

class CKavrelDoc;
class CLandList;
class CShipArray;

// Of the Allies: on their fast transports, if there are any, else on the others, tanks on those that can beach.
void EmbarkRetreat(CKavrelDoc& doc, const CShipArray& ships, const CLandList& lands, int nAmmunition);
// On all of these ships, as they have room.
void EmbarkOnApd(const CShipArray& ships, const CLandList& lands, int nAmmunition);
