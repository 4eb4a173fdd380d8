// What the screens that organise a land operation tell of a base where land forces stand.
#pragma once

#include <string>
#include <vector>

#include "ui/cells.h"

class CBase;
class CKavrelDoc;
class CLandList;

// In the order of LandSiteCells. The entrenchments are shared by the personnel and guns of that force.
std::vector<CListCell> GetLandSite(CKavrelDoc& doc, const CBase& base, const CLandList& force);
// As far as reconnaissance has shown it: now, on an earlier turn or never.
std::vector<CListCell> GetEnemyLandSite(CKavrelDoc& doc, const CBase& base);

std::string GetLastSeenText(CKavrelDoc& doc, const CBase& base);

// Personnel, vehicles, guns and rear units.
std::vector<CListCell> GetLandStrength(const CLandList& force);

// What these units are worth against unrest at the base, and what is needed there. Red when it is too little, cyan when
// it is far more.
CListCell FormatGuard(CKavrelDoc& doc, const CBase& base, const CLandList& units);

// A base whose troops have all but left falls to whoever comes first. The player is asked before he leaves it so to an
// enemy next to it; the target has others to think of.
bool MayLeaveBase(const CBase& source, const CBase& target, const CLandList& force, const CLandList& remaining);

// Why a force can't take any along; without it nobody attacks.
std::string ExplainNoAmmunition(int nTransportCapacity);
// Whoever runs out of ammunition withdraws, even from a few guns: the player is asked before he goes with too little.
bool GoesWithAmmunition(int nAmmunition, int nNeed, int nTransportCapacity);
