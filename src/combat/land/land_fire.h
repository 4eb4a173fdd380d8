// The fire that a land force delivers, and the ammunition that it takes. "Which" is one of EStockCount.
#pragma once

#include <functional>

#include "data/forces/land_list.h"

class CKavrelDoc;

// ---- as the types have it

int GetAntiArmourFire(const CLandList& list, int nWhich);
int GetAntiUnitFire(const CLandList& list, int nWhich);
int GetStrafingFire(const CLandList& list, int nWhich);
int GetCloseCombatStrength(const CLandList& list, int nWhich);

struct CTargetCounts {
  int m_nTroops = 0;  // personnel and guns
  int m_nVehicles = 0;
};
CTargetCounts CountTroopsAndVehicles(const CLandList& list, int nWhich);
int GetBasicAmmoConsumption(const CLandList& list, int nTroopTargets, int nVehicleTargets);

// ---- in a battle: of the ready units, as the technologies of their nation have raised it

using CWhoFires = std::function<bool(const CLand& type)>;

struct CFireSums {
  int m_nAntiArmour = 0;
  int m_nAntiUnit = 0;
};
// With the bonus vehicles count one and a half times.
CFireSums SumGunFire(CKavrelDoc& doc, const CLandList& list, int nNationality, bool bVehicleBonus,
                     const CWhoFires& fires);
int SumRifleFire(CKavrelDoc& doc, const CLandList& list, int nNationality, const CWhoFires& fires);
