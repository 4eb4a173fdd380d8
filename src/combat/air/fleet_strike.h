// An air strike on a fleet: which group of the unit attacks next, at what it aims, and how many hits each ship should
// take. The player chooses in CFleetTargetChoiceDlg; the rules choose for the Allies, and what he has left open.
#pragma once

#include "data/forces/naval_weapon.h"
#include "data/forces/ship_array.h"
#include "data/refusal.h"

class CAirForce;
class CKavrelDoc;

struct CFleetStrikeChoice {
  int nGroup = -1;  // slot of the air unit
  int nTarget = kStrikeAny;
  int nConcentration = kAutoConcentration;
};

CRefusal CheckStrikeGroup(const CAirForce& unit, int nGroup);
bool HasStrikeGroup(const CAirForce& unit);  // not only fighters without bombs
CRefusal CheckStrikeTarget(const CShipArray& ships, int nTarget);

int FindLeadAttackGroup(const CAirForce& unit);  // that attacks next by the rules; -1: none is left

// Chooses what is still open beside the group. False: it carries nothing.
bool CompleteStrikeChoice(CKavrelDoc& doc, CFleetStrikeChoice& choice, const CAirForce& unit, const CShipArray& ships,
                          int nWeather);

int ChooseFleetTargetShipType(const CAirForce& unit, int nGroup, const CShipArray& ships);  // -1 without a load
int ChooseFleetConcentration(const CAirForce& unit, int nGroup, int nTarget, const CShipArray& ships, int nHitRate);
int ChoosePortConcentration(const CAirForce& unit, int nGroup, int nTarget, const CShipArray& ships, int nHitRate);

int GetFleetBaseHitRate(CKavrelDoc& doc, const CAirForce& unit, int nGroup, int nWeather);  // percent
