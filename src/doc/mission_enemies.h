// Whether submarines on a special mission beyond the map have enemies there.
#pragma once

class CKavrelDoc;

bool IsSpecialSeaAreaAtWar(CKavrelDoc& doc, int nArea);  // of EMissionArea
