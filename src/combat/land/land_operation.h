// An attack on a base, over land or from the sea: who defends it, the battle, and whose it is afterwards.
//
//   CLandAttack attack{.source = source, .target = target};
//   order.TakeFromSourceBase(attack.force, attack.nAmmunition);      // or the Allied armies: allied_armies.h
//   if (const CRefusal why = AttackBase(doc, attack, stage)) ...
#pragma once

#include "combat/land/land_battle.h"
#include "data/refusal.h"

class CBase;
class CBasePoint;
class CAlliedArmies;
class CStage;

// By air or over land, whatever the target is.
CRefusal CheckAttackFrom(const CBasePoint& source);
// Over land, of either side.
CRefusal CheckLandAttack(const CBase& source, const CBase& target);
CRefusal AttackBase(CKavrelDoc& doc, const CLandAttack& attack, CStage& stage);

// ---- landings and airborne drops begin here

// The computer commits no more of its armies than it needs to, and only what can't be moved where all would be in vain.
CLandDefence OrganizeLandDefence(CKavrelDoc& doc, const CLandAttack& attack, CAlliedArmies& armies);

// The history entry is the open one, or a new one that is closed with the operation.
ELandBattleEnd AttackAlliedBase(CKavrelDoc& doc, const CLandAttack& attack, CStage& stage);
ELandBattleEnd AttackJapaneseBase(CKavrelDoc& doc, const CLandAttack& attack, CStage& stage);
