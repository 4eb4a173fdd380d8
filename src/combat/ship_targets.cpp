/*
 * Chooses the ships that an attack falls on and how shots or attackers are shared among them.
 * Target codes are read according to the kind of attack, and the picking functions share one
 * filter for this, so that counting and picking agree. The second half holds automatic choices:
 * the type of target, and the concentration code, which follows from the hits that an average
 * target needs.
 */
#include "combat/ship_targets.h"

#include <algorithm>

#include "combat/naval/fire_list.h"
#include "data/forces/naval_weapon.h"
#include "data/forces/ship_total.h"
#include "platform/trace_lines.h"

// ---- targets

static CShipArray GetTargets(const CShipArray& ships, EAttackKind attack, int nTarget) {
  if (attack != kSurfaceFire) return ships.GetStrikeTargets(nTarget);
  // Surface codes from kFireUnspecified upwards don't filter: every ship is a target.
  return nTarget < kFireUnspecified ? ships.GetSurfaceTargets(nTarget) : ships;
}

ECheckFlag GetTraceTopic(EAttackKind attack) {
  return attack == kAirAttack ? CF_FORCE_BOMBING_CHECK : attack == kUnderwaterAttack ? CF_SS_BATTLE : CF_SEA_BATTLE;
}

int CountTargets(const CShipArray& ships, EAttackKind attack, int nTarget) {
  return GetTargets(ships, attack, nTarget).GetSize();
}

// The random ship is taken from a filtered copy, so it must be removed from the caller's array as
// well, or the next call could pick it again.
CShip* PickTarget(CShipArray& ships, EAttackKind attack, int nTarget) {
  CShip* pPicked = GetTargets(ships, attack, nTarget).TakeRandomShip();
  if (pPicked) ships.Remove(pPicked);
  return pPicked;
}

CShipArray ChooseTargetShips(const CShipArray& ships, EAttackKind attack, int nTarget, int nWanted) {
  constexpr int kMistakenPick = 5;
  CShipArray chosen;
  CShipArray pool = ships;
  while (chosen.GetSize() < nWanted) {
    CShip* pPicked = PickTarget(pool, attack, nTarget);
    // When no ship of the wanted type is left, any other will do. The result falls short of
    // nWanted only once the pool is empty.
    if (!pPicked) pPicked = pool.TakeRandomShip();
    if (!pPicked) break;
    chosen.Add(pPicked);
    TraceFor<kTargetPicked>(GetTraceTopic(attack), attack, nTarget, pPicked);
  }
  CShipArray mistaken;
  // With 12 chosen, those at index 4 and 9 are mistaken. They are collected first, since removing
  // them during the count would shift the later indices.
  for (int i = kMistakenPick - 1; i < chosen.GetSize(); i += kMistakenPick) mistaken.Add(chosen[i]);
  for (CShip* p : mistaken) {
    chosen.Remove(p);
    pool.Add(p);
    TraceFor<kTargetMistaken>(GetTraceTopic(attack), p);
  }
  // Refills the gaps regardless of type. The mistaken ships are back in the pool, so one of them
  // may be drawn again, and there are always enough to restore the former number.
  while (chosen.GetSize() < nWanted) {
    CShip* pPicked = pool.TakeRandomShip();
    if (!pPicked) break;
    chosen.Add(pPicked);
    for (const ECheckFlag topic : {CF_BASE_BOMBING_CHECK, CF_FORCE_BOMBING_CHECK}) TraceFor<kTargetAny>(topic, pPicked);
  }
  return chosen;
}

void SkewToFront(int nWanted, std::vector<int>& shares) {
  const int nDrawnPercent = nWanted <= 4 ? 20 : nWanted <= 9 ? 15 : 10;
  // Moves shares from the front to the mirrored place at the back, so the sum stays the same. With
  // nWanted 4, shares of 10, 10, 10 become 12, 10, 8. Fewer than three shares stay as they are.
  for (size_t i = 0; i < shares.size() / 3; ++i) {
    const int nDrawn = (shares[i] * nDrawnPercent + 50) / 100;
    shares[i] += nDrawn;
    shares[shares.size() - 1 - i] -= nDrawn;
  }
}

void SpreadOverTargets(const CShipArray& ships, int nPerTarget, int nTotal, CShipArray& targets,
                       CVolumeArray& amounts) {
  CShipArray pool = ships;
  while (nTotal > 0 && nPerTarget > 0) {
    const int nChunk = std::min(nPerTarget, nTotal);
    // Deducted before anyone takes the chunk, so the loop ends even without ships. Once each ship
    // has its share, further chunks go to the smallest amount: 7 shots at 3 each on two ships make
    // 3 and 3, then one gets the last 1.
    nTotal -= nChunk;
    if (CShip* pPicked = pool.TakeRandomShip()) {
      targets.Add(pPicked);
      amounts.push_back(nChunk);
    } else if (const int i = amounts.MinIndex(); i >= 0) {
      amounts[i] += nChunk;
    }
  }
}

// ---- choices of the rules

int ChooseAutoTargetType(const CShipArray& ships, int nWeapon) {
  Trace<kFireAutoTarget>(NavalWeaponTable[nWeapon].pszName);
  CShipTotal total;
  total.CountStrikeTargets(ships);
  const auto& counts = total.m_aCounters;
  int nTarget = kStrikeUnspecified;
  // Battleships come first, then carriers or others, whichever are more, with others winning a
  // tie. Of the rest the loop keeps the last type present: cruisers before small ships before
  // submarines.
  if (counts[kStrikeBattleships] > 0)
    nTarget = kStrikeBattleships;
  else if (counts[kStrikeCarriers] + counts[kStrikeOthers] > 0)
    nTarget = counts[kStrikeOthers] < counts[kStrikeCarriers] ? kStrikeCarriers : kStrikeOthers;
  else
    for (const int nType : {kStrikeSubmarines, kStrikeSmallShips, kStrikeCruisers})
      if (counts[nType] > 0) nTarget = nType;
  Trace<kFireShipType>(TorpedoTargetNames[nTarget]);
  return nTarget;
}

// Up to 10 the code is the number of hits itself; above that it stands for a range: 11 to 15 give
// 10, 16 to 20 give 11, and more give 12.
int GetConcentrationCode(int nHits) {
  return nHits >= 21 ? 12 : nHits >= 16 ? 11 : nHits >= 11 ? 10 : std::max(nHits, 0);
}

int ConcentrationForSize(int nHitsNeeded, int nShots, int nHitRate) {
  constexpr int kThirty = 12, kFifteen = 10;  // codes
  const int nCode = GetConcentrationCode(nHitsNeeded);
  // Only the largest code can be halved. The check of the rate also guards the division below.
  if (nCode != kThirty || nHitRate <= 0) return nCode;
  // Fire enough for one of the largest and a bit: better two with half each.
  const int nHits = ConcentrationCount(kThirty), nShotsForOne = std::max(nHits * 100 / nHitRate, 1);
  // Halves when the shots suffice for one full target but not for two, and more hits are expected
  // than one needs. If the full count were 30, at 50 percent one target would take 60 shots, and
  // 62 to 119 shots would be split.
  if (nShots / nShotsForOne != 1 || nHitRate * nShots / 100 <= nHits) return kThirty;
  Trace<kFireHalved>(ConcentrationNames[kFifteen]);
  return kFifteen;
}

int ChooseConcentration(const CShipArray& ships, int nWeapon, int nTarget, int nShots, int nHitRate) {
  const int nFirepower = NavalWeaponTable[nWeapon].nFirepower;
  const CShipArray wanted = ships.GetStrikeTargets(nTarget);
  // If no ship of the wanted type is there, the average of all ships serves instead.
  const int nSteps = (wanted.IsEmpty() ? ships : wanted).GetAverageSteps(CClass::IsTorpedoWeapon(nWeapon));
  // Rounds down: 50 steps against a firepower of 15 need 3 hits. Without firepower it is 0, which
  // leads to code 0.
  const int nNeeded = nFirepower > 0 ? nSteps / nFirepower : 0;
  for (const ECheckFlag topic : {CF_SEA_BATTLE, CF_SS_BATTLE})
    TraceFor<kFireWeapon>(topic, NavalWeaponTable[nWeapon].pszName, nFirepower, nSteps);
  Trace<kFireHitsNeeded>(nNeeded);
  const int nCode = ConcentrationForSize(nNeeded, nShots, nHitRate);
  Trace<kFireConcentration>(ConcentrationNames[nCode]);
  return nCode;
}
