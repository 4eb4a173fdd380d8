// Obsolete and surplus aircraft of the Allies go, or they would fill the bases and no new ones were ordered.
#pragma once

class CKavrelDoc;

void ScrapAlliedAircraft(CKavrelDoc& doc);
