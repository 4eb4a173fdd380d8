// Developed technologies raise the firepower of the land weapons of some nations and calibres.
#pragma once

class CKavrelDoc;
class CLand;

struct CCorrectedFire {
  int m_nAntiUnit = 0;  // never raised
  int m_nAntiArmour = 0;
};
// The nationality is that of the land weapon types.
CCorrectedFire GetCorrectedAntiArmour(CKavrelDoc& doc, int nNationality, const CLand& type);
int GetCorrectedRifleFire(CKavrelDoc& doc, int nNationality, const CLand& type);
