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
