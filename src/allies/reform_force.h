// The Allied armies follow the front: before each of the computer player's commands, and when the Allies take a base.
#pragma once

class CArmy;
class CKavrelDoc;

void ReformForce(CKavrelDoc& doc);

// A replacement force that stands beside its parent hands over what that lacks, the rest to the unattached force
// there, and is gone.
void SupplyParentArmy(CKavrelDoc& doc, CArmy& replacement);
