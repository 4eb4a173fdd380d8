// Land combat: the fire that a land force delivers, and what fire destroys of one.
//
// The land battle, air raids and bombardments decide how much fire falls on each entry; these rules decide what
// it destroys. Fire, targets and losses come as pairs: two numbers for each entry, of its ready and its used
// units. War horses count in tens. "Which" is one of EStockCount.
#pragma once

#include <string>
#include <vector>

#include "data/forces/land_list.h"

using CLandPairs = std::vector<int>;

// ---- defence of the entries, set up before any damage

void InitDefence(CLandList& list);
void AddDefenceExceptVehicles(CLandList& list, int n);
void ScaleDefenceByKind(CLandList& list);
void DoubleVehicleDefence(CLandList& list);

// ---- targets

// Everybody; who stands in the open; and who works on the airfield; engineers and bulldozers only when they work there.
CLandPairs GetAllCounts(const CLandList& list);
CLandPairs GetExposedCounts(const CLandList& list, bool bWorkers);
CLandPairs GetAirfieldWorkerCounts(const CLandList& list, bool bWorkers);

struct CTargetCounts {
  int m_nTroops = 0;
  int m_nVehicles = 0;
};
CTargetCounts CountTroopsAndVehicles(const CLandList& list, int nWhich);            // troops: personnel and guns
CTargetCounts CountNonVehiclesAndVehicles(const CLandList& list, int nWhich);       // and rear units
CTargetCounts CountShortRangeTroopsAndVehicles(const CLandList& list, int nWhich);  // of gun range 1

// ---- fire

int GetAntiArmourFire(const CLandList& list, int nWhich);
int GetAntiUnitFire(const CLandList& list, int nWhich);
int GetStrafingFire(const CLandList& list, int nWhich);
int GetCloseCombatStrength(const CLandList& list, int nWhich);
int GetReadyCloseCombat(const CLandList& list);
int GetVehicleDurability(const CLandList& list);  // at least 1, like the next
int GetTroopDurability(const CLandList& list, int nBonus);
int GetBasicAmmoConsumption(const CLandList& list, int nTroopTargets, int nVehicleTargets);

// Sums over the ready units, with the corrections by the technologies of the firing nation.
struct CFireSums {
  int m_nAntiArmour = 0;
  int m_nAntiUnit = 0;
};
CFireSums SumCorrectedFireByRange(const CLandList& list, int nNationality, int nRange);
// With the bonus vehicles count one and a half times.
CFireSums SumCorrectedFireByForm(const CLandList& list, int nNationality, int nForm, bool bVehicleBonus);
CFireSums SumCorrectedFireByFormExceptEngineers(const CLandList& list, int nNationality, int nForm, bool bVehicleBonus);
CFireSums SumCorrectedFireOfCavalryAndVehicles(const CLandList& list, int nNationality, int nForm);
int SumCorrectedStrafing(const CLandList& list, int nNationality);
int SumCorrectedStrafingExceptEngineers(const CLandList& list, int nNationality);
int SumCorrectedStrafingOfCavalryAndVehicles(const CLandList& list, int nNationality);

// ---- losses: each returns whether anything was destroyed

bool ComputeLossesFromFire(const CLandList& list, const CLandPairs& fire, CLandPairs& loss);
bool ComputeBattleLosses(const CLandList& list, const CLandPairs& fire, CLandPairs& loss);
bool ComputeLossesSparingVehicles(const CLandList& list, const CLandPairs& fire, CLandPairs& loss);
void SubtractLosses(CLandList& list, CLandPairs& loss);  // the losses end as what could be taken

void FormatTopEntries(const CLandList& list, std::string& text, const CLandPairs* pLoss = nullptr);  // appends
void FormatStragglers(const CLandList& list, std::string& text);                                     // appends

// ---- guns that answer a fleet as ship weapons

void CollectShipWeaponGuns(const CLandList& list, int nClass, CLandList& other);
void LimitShipWeaponGuns(CLandList& list, int nBudget);
int GetShipWeaponWeight(const CLandList& list);
void FormatGuns(const CLandList& list, std::string& text);  // appends
