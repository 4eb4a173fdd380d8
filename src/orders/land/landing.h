// A fleet lands troops on an enemy base, or paratroopers come down on one of the Allies, with support from a
// neighbouring base or a fleet. The approach, who goes ashore, and the battle in one function.
//
//   if (const CRefusal why = LandOnBase(doc, fleet, base, stage)) ...
#pragma once

#include "data/refusal.h"

class CAirForce;
class CBase;
class CCarryList;
class CForce;
class CKavrelDoc;
class CStage;

CRefusal CheckLanding(CKavrelDoc& doc, const CForce& fleet, const CBase& base);
// Allied paratroopers may have come down before.
CRefusal LandOnBase(CKavrelDoc& doc, CForce& fleet, CBase& base, CStage& stage, const CCarryList* pDrop = nullptr);

// The troops have come down; those who support them were chosen before the flight (CLandOperationWork). Without any
// they are lost.
void AttackAfterDrop(CKavrelDoc& doc, CAirForce& unit, CBase& base, CStage& stage);

// The flight doesn't take place, or nobody comes down: who was to attack from a base is there again.
void CallOffDropSupport(CKavrelDoc& doc);
