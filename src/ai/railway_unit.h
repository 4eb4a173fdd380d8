// The units that lay railways for Britain and the Soviet Union: formed when there is something to lay, they go there,
// and home again when nothing is left or they have become too weak. The work itself: phases/railway_work.h.
#pragma once

class CArmy;
class CKavrelDoc;

// Beyond the map, with its site chosen. Null: there is nothing to lay, or nobody to do it.
CArmy* FormRailwayUnit(CKavrelDoc& doc);

// One of those that haven't moved in this turn and have somewhere to go; null when there is none. Who stands at his
// site lays on.
CArmy* FindIdleRailwayUnit(CKavrelDoc& doc);

void MarchRailwayUnit(CKavrelDoc& doc, CArmy& unit);
