// At the end of a turn the Allied ships in port take fuel and ammunition.
#pragma once

class CKavrelDoc;

// Those that haven't moved: beyond the map there is enough of everything, elsewhere as far as the stocks of the armies
// there last.
void ServiceAlliedShips(CKavrelDoc& doc);
