// The end of ships and fleets in battle: what the campaign remembers of them, and their removal.
#pragma once

class CForce;
class CKavrelDoc;
class CShip;

// Where a ship is lost. What counts then differs: the table stands in ship_loss.cpp.
enum ELossPlace {
  kLostInSurfaceBattle,
  kLostInSubmarineBattle,
  kLostUnderAirAttack,  // at sea
  kLostInAirRaid,       // in port
  kLostInBombardment,
  kLostInHarbourAttack,
};

inline constexpr int kUnrecordedLoss = -1;

// With an event (EShipEvent) the open history entry tells of the loss. The ship is gone afterwards: the battle takes it
// out of its own lists.
void SinkShip(CKavrelDoc& doc, CShip& ship, ELossPlace place, int nEvent = kUnrecordedLoss);

// Tells of a fleet that has no ship left, and removes it. False while it has any.
bool RemoveIfAnnihilated(CKavrelDoc& doc, CForce& force);
