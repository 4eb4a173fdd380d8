// The player's saved sea routes, as he lists them, and the files in which he keeps whole sets.
#pragma once

#include <string>

#include "data/world/rute.h"

class CKavrelDoc;

// In the order of the bases where they begin, or where they end; without one on the map a route is left out.
CRuteArray ListRutes(CKavrelDoc& doc, bool bByEnd);
int CountForcesOn(CKavrelDoc& doc, const CRute& rute);
bool CanDeleteRute(CKavrelDoc& doc, const CRute& rute);  // nobody follows it
bool AskToDeleteRute(CKavrelDoc& doc, CRute& rute);      // true: it has gone
bool HasLostPort(const CRute& rute);                     // nobody can sail from there, or put in

bool IsAnyRuteInUse(CKavrelDoc& doc);  // by a Japanese fleet or squadron
// All routes give way to those of the file, and the fleets that follow one have to be sent again. False: it is none.
bool LoadRuteSet(CKavrelDoc& doc, const std::string& strPath);
