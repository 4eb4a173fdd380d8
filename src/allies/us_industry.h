// What the factories of the United States can do in a turn.
#pragma once

class CKavrelDoc;

struct CUsIndustry {
  int nAirManHours = 0;  // tenths, as the next
  int nLandManHours = 0;
  int nShipCapacity = 0;
};

// Repairs what was bombed, too: the harder the west coast is hit, the less is made until then.
CUsIndustry RunUsFactories(CKavrelDoc& doc);
