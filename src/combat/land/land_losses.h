// What fire destroys of a land force, and how that is told.
//
// Battles on land, air raids and bombardments decide how much fire falls on each entry; these rules decide what it
// destroys. Fire, targets and losses come as pairs: two numbers for each entry, of its ready and its used units. War
// horses count in tens.
#pragma once

#include <string>
#include <vector>

#include "data/forces/land_list.h"

using CLandPairs = std::vector<int>;

// ---- the defence of the entries, set up before any damage

void InitDefence(CLandList& list);
void AddDefenceExceptVehicles(CLandList& list, int n);
// What entrenchments add: against shells and bombs, and in a battle on land. The rate is in tenths, as bases have it.
int GetFortificationDefenceBonus(int nEntrenchmentRate);
int GetLandBattleFortificationBonus(int nEntrenchmentRate);

// ---- losses: each returns whether anything was destroyed

bool ComputeLossesFromFire(const CLandList& list, const CLandPairs& fire, CLandPairs& loss);
bool ComputeBattleLosses(const CLandList& list, const CLandPairs& fire, CLandPairs& loss);
bool ComputeLossesSparingVehicles(const CLandList& list, const CLandPairs& fire, CLandPairs& loss);
void SubtractLosses(CLandList& list, CLandPairs& loss);  // the losses end as what could be taken

void FormatTopEntries(const CLandList& list, std::string& text, const CLandPairs* pLoss = nullptr);  // appends
void FormatStragglers(const CLandList& list, std::string& text);                                     // appends
