// The place that an operation over land or against a coast aims at, or from where it is supported. What can't be chosen
// is offered, too: its refusal tells why not.
#pragma once

#include <vector>

#include "data/refusal.h"

class CBasePoint;
class CKavrelDoc;

enum EBaseChoice {
  kLandAttackTarget,  // of a base: its neighbours
  kLandingTarget,     // of a fleet: the bases near it, as the next two
  kBombardmentTarget,
  kHarbourAttackTarget,
  kDropSupport  // of paratroops on a base: the neighbours and the fleets off its coast that can attack with them
};

std::vector<CBasePoint*> GetBaseChoices(CKavrelDoc& doc, EBaseChoice choice, const CBasePoint& subject);
CRefusal CheckBaseChoice(CKavrelDoc& doc, EBaseChoice choice, const CBasePoint& subject, const CBasePoint& point);
