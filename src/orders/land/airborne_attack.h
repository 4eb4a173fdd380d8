// Japanese paratroopers come down on an Allied base and attack it together with those who support them: a neighbouring
// base or a fleet, chosen before the flight (CLandOperationWork).
#pragma once

class CAirForce;
class CBase;
class CKavrelDoc;
class CStage;

// The troops have come down. Without support they are lost.
void AttackAfterDrop(CKavrelDoc& doc, CAirForce& unit, CBase& base, CStage& stage);

// The flight doesn't take place, or nobody comes down: who was to attack from a base is there again.
void CallOffDropSupport(CKavrelDoc& doc);
