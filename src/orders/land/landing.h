// A fleet lands troops on an enemy base: the approach, who goes ashore, and the battle in one function.
//
//   if (const CRefusal why = LandOnBase(doc, fleet, base, stage)) ...
#pragma once

#include "data/refusal.h"

class CBase;
class CCarryList;
class CForce;
class CKavrelDoc;
class CStage;

CRefusal CheckLanding(CKavrelDoc& doc, const CForce& fleet, const CBase& base);
// Allied paratroopers may have come down before.
CRefusal LandOnBase(CKavrelDoc& doc, CForce& fleet, CBase& base, CStage& stage, const CCarryList* pDrop = nullptr);

// The same without a check, as a part of what the history has noted already. With the paratroopers who have come down
// there. False: the fleet was lost on its way in.
bool GoAshore(CKavrelDoc& doc, CForce& fleet, CBase& base, CStage& stage, const CCarryList* pDrop);
