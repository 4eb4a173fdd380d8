/*
 * Forms the air strike of a fleet that is met by an enemy, or decides against it. A level from 0
 * to 9 becomes a percentage of the bombing aircraft aboard, and MakeCounterAttack fills a new unit
 * up to that number from the ships' groups. The unit is then weighed against the enemy's
 * anti-aircraft fire, and an empty sortie means that nothing flies.
 */
#include "orders/air/counter_attack.h"

#include <algorithm>

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "orders/air/bombing_fits.h"
#include "platform/check_flags.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

int GetCounterattackLevel() {
  const int nLevel = Random(100) / 10;
  // The low flag wins when both are set.
  const int nForced = CheckFlags[CF_INTERSEPT_LOW] ? 0 : CheckFlags[CF_INTERSEPT_MAX] ? 9 : nLevel;
  Trace<kCounterLevel>(nForced);
  return nForced;
}

int GetCounterattackPercent(int nLevel) {
  constexpr int kPercent[] = {0, 0, 10, 20, 30, 40, 60, 80, 100, 100};
  // Levels 0 and 1 send nothing, 8 and 9 everything; levels outside the table count as its nearest
  // end.
  return kPercent[std::clamp<int>(nLevel, 0, std::size(kPercent) - 1)];
}

void SelectTorpedoOrBombFits(CAirOrganize& group) {
  group.KeepChosenSlots([](const CAir& air) {
    const int nSlot = FindTorpedoOrHeaviestSlot(air, 1);
    return nSlot >= 0 ? nSlot : FindUnloadedSlot(air, 1);
  });
}

CAirSortie MakeCounterAttack(CForce& fleet, const CForce& enemy, int nLevel) {
  constexpr int kLeast = 10, kFlakForHit = 40, kFlakForOne = 100;
  CAirSortie sortie{std::make_unique<CAirForce>(), {}};
  CAirForce& unit = *sortie.pUnit;
  unit.m_nSide = kSideAllies;
  unit.m_nMission = kCounterAttack;
  unit.m_nStrikeKind = kFleetStrike;
  unit.m_pStart = unit.m_pEnd = &fleet;

  CAirOrganizeArray& groups = sortie.groups;
  groups.AddShips(fleet.GetShips(), &CAirOrganize::AddBombingEntries);
  // Rounded up, so a small share still asks for one aircraft: 21 at 10 percent give 309 / 100 = 3.
  // The total is taken before the exclusions below.
  int nWanted = (groups.GetTotalAircraft() * GetCounterattackPercent(nLevel) + 99) / 100;
  Trace<kCounterRate>(nLevel, GetCounterattackPercent(nLevel), groups.GetTotalAircraft());
  for (CAirOrganize* p : groups) {
    const CClass& type = *p->m_pShip->m_pClass;
    SelectTorpedoOrBombFits(*p);
    p->ExcludeIf([&](const CAirOrganizeEntry& entry) {
      return type.GetTypeGroup() != kGroupCarrier || entry.m_pType->m_nBasing == CAir::kLandBased ||
             !type.HasAirfieldFor(*entry.m_pType);
    });
  }
  groups.FillTorpedoFromShips(nWanted, unit);
  groups.FillBombFitsFromShips(nWanted, unit);
  // Unloaded aircraft go only along with loaded ones, never alone.
  if (unit.HasAircraft()) groups.FillUnloadedFromShips(nWanted, unit);

  const int nAircraft = unit.GetAircraftCount();
  const int nFlak = enemy.GetShips().GetTotalAntiAircraftFire();
  // Both divisions round down: a fire of 250 gives 6 hits and needs 2 aircraft. kLeast decides
  // until the fire reaches 1120, which gives 28 hits and needs 11.
  const int nHits = nFlak / kFlakForHit, nNeeded = nHits * kFlakForHit / kFlakForOne;
  Trace<kCounterFlak>(nAircraft, nFlak, nHits, nNeeded);
  if (TraceIf<kCounterTooFew>(nAircraft < kLeast) || TraceIf<kCounterNone>(nAircraft < nNeeded)) return {};
  Trace<kCounterFlies>();
  return sortie;
}
