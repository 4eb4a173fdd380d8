// The Allied convoys and patrols in the seas of submarine missions, and how much of their goods the Allies get across:
// their industries depend on it.
#pragma once

#include "data/forces/special_mission.h"
#include "data/world/national.h"

class CKavrelDoc;
class CShipArray;

struct CSeaForce {
  const char* pszName;
  EMissionArea area;  // where it lies, at war or not
  int nNation;
  bool bConvoy;                  // has merchant ships, and a carrier only after heavy losses
  bool bRepairsDamaged = false;  // the others send such ships away
  bool bGuardsCanal = false;     // its escorts don't follow the losses
};
inline constexpr CSeaForce kSeaForces[] = {{"米第１船団", kUsSupplyArea, kNationUsa, true},
                                           {"米第２船団", kUsSupplyArea, kNationUsa, true},
                                           {"英大西洋哨戒隊", kEuropeArea, kNationBritain, false},
                                           {"米大西洋哨戒隊", kEuropeArea, kNationUsa, false},
                                           {"米太平洋哨戒隊", kPanamaArea, kNationUsa, false, true, true},
                                           {"インド洋英船団", kIndianOceanArea, kNationBritain, true},
                                           {"濠州英船団", kAustralianArea, kNationBritain, true}};

int GetUsaConvoyRate(CKavrelDoc& doc);  // percent, as the next one
int GetUkConvoyRate(CKavrelDoc& doc);

// Escorts that the American ones still want; below zero: they have more.
int GetMissingUsEscorts(CKavrelDoc& doc);

// Those that are lost to their convoy: merchants and small American warships for good, the large ones to the port that
// repairs them. The British stay.
void SendDamagedHome(CKavrelDoc& doc, const CShipArray& ships);
void ReplenishConvoys(CKavrelDoc& doc);  // makes all of them good for a turn
