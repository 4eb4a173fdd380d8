// The Allied armies follow the front: before each of the computer player's commands, and when the Allies take a base.
#pragma once

class CArmy;
class CBase;
class CKavrelDoc;

void ReformForce(CKavrelDoc& doc);

int GetRoomFor(CKavrelDoc& doc, const CBase& base);  // how many more units, those of the rear not counted

// A replacement force that stands beside its parent hands over what that lacks, the rest to the unattached force
// there, and is gone.
void SupplyParentArmy(CKavrelDoc& doc, CArmy& replacement);

// A fourth of them goes, as long as there are a hundred and more.
void TrimMaintenanceAndBulldozers(CArmy& army);
