// Attacks of a fleet on the ships in an enemy port.
#pragma once

class CKavrelDoc;

// Fleets that lost their last ship are gone, and the player's command is over.
void EndHarbourAttack(CKavrelDoc& doc);
