// A base has changed hands: what that does to its railways, its people, its ships and its neighbours.
#pragma once

class CBase;
class CKavrelDoc;
class CLandList;
class CShipArray;

// How a base changed hands: what the old owner could not destroy.
struct CCapture {
  bool m_bAirborne = false;       // paratroops took part: airfield and factory fall intact
  bool m_bQuickDecision = false;  // most of the factory is saved
  bool m_bFactorySpared = false;
};

// The new owner moves in with these units and their ammunition; railways that engineers were laying there end.
void OccupyByJapan(CKavrelDoc& doc, CBase& base, const CLandList& units, int nAmmunition, const CCapture& capture);
void OccupyByAllies(CKavrelDoc& doc, CBase& base, const CLandList& units, int nAmmunition, const CCapture& capture);

// What follows. The ships in port go to the receiver; without one they are lost.
void ApplyBaseCapture(CKavrelDoc& doc, CBase& base, CShipArray* pReceiver = nullptr);
