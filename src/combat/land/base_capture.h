// A base has changed hands: what that does to its railways, its people, its ships and its neighbours.
#pragma once

class CBase;
class CKavrelDoc;
class CShipArray;

// The ships in port go to the receiver; without one they are lost.
void ApplyBaseCapture(CKavrelDoc& doc, CBase& base, CShipArray* pReceiver = nullptr);
