/*
 * Decides what a group of an air unit attacks in a fleet and with how many hits per ship. The
 * checks give null for a permitted choice and otherwise the text of the refusal.
 * CompleteStrikeChoice fills what is still open, the target before the concentration, since the
 * hits needed depend on the ships aimed at. The estimate weighs the ships' steps against the power
 * of the load and is shared by attacks at sea and in port, which turn it into a concentration in
 * different ways.
 */
#include "combat/air/fleet_strike.h"

#include <algorithm>
#include <initializer_list>

#include "combat/air/attack_form.h"
#include "combat/naval/fire_list.h"
#include "combat/ship_targets.h"
#include "data/forces/air_force.h"
#include "data/forces/air_texts.h"
#include "data/forces/ship_total.h"
#include "platform/trace_lines.h"

// Torpedoes and guided weapons pass at night as well; every other form counts as bombs and is
// refused at that altitude.
CRefusal CheckStrikeGroup(const CAirForce& unit, int nGroup) {
  const int nForm = GetAttackForm(unit, nGroup);
  if (nForm == CAir::kNoAttack) return "爆弾装備無し";
  const bool bBombs = nForm != CAir::kTorpedoAttack && nForm != CAir::kGuidedAttack;
  return bBombs && GetAttackAltitude(unit.m_nMission) == kNightAltitude ? "夜間対艦爆撃では爆弾使用不可" : nullptr;
}

bool HasStrikeGroup(const CAirForce& unit) {
  // Type and count are tested first, so that an empty slot never reaches the check. A null refusal
  // means that the group can attack.
  for (int i = 0; i < CAirForce::kSlots; ++i)
    if (unit.m_aSlots[i].m_pType && unit.m_aSlots[i].m_nCount > 0 && !CheckStrikeGroup(unit, i)) return true;
  return false;
}

CRefusal CheckStrikeTarget(const CShipArray& ships, int nTarget) {
  // Stands in the order of the target codes, which index both this table and the counters. Codes
  // from kStrikeUnspecified on name no single kind and are never refused.
  static constexpr CRefusal kAbsent[kStrikeUnspecified] = {"戦艦無し",   "空母無し",   "巡洋艦無し",
                                                           "小型艦無し", "潜水艦無し", "その他無し"};
  CShipTotal total;
  total.CountStrikeTargets(ships);
  return nTarget < kStrikeUnspecified && total.m_aCounters[nTarget] == 0 ? kAbsent[nTarget] : nullptr;
}

int FindLeadAttackGroup(const CAirForce& unit) {
  return FindLargestGroup(unit, {CAir::kTorpedoAttack, CAir::kDive, CAir::kGlide, CAir::kLevel});
}

bool CompleteStrikeChoice(CKavrelDoc& doc, CFleetStrikeChoice& choice, const CAirForce& unit, const CShipArray& ships,
                          int nWeather) {
  if (choice.nTarget == kStrikeAny) choice.nTarget = ChooseFleetTargetShipType(unit, choice.nGroup, ships);
  // A group without a load ends here, before its missing target could be used to count ships for
  // the concentration.
  if (choice.nTarget < 0) return false;
  if (choice.nConcentration == kAutoConcentration)
    choice.nConcentration = ChooseFleetConcentration(unit, choice.nGroup, choice.nTarget, ships,
                                                     GetFleetBaseHitRate(doc, unit, choice.nGroup, nWeather));
  return true;
}

// Heavy loads, from kLargeBomb on, go for battleships if there are any. Otherwise the other ships
// are taken only when they outnumber the carriers: 3 against 2 makes them the target, 2 against 2
// the carriers. Without either, small bombs look for small ships first and the remaining loads for
// cruisers.
int ChooseFleetTargetShipType(const CAirForce& unit, int nGroup, const CShipArray& ships) {
  const CAirForceData::CSlot& group = unit.m_aSlots[nGroup];
  const CAirEquipment& load = group.GetEquipment();
  if (load.m_nLoadKind == CAirEquipment::kNoLoad) return -1;
  Trace<kStrikeThinks>();
  Trace<kStrikeGroup>(group.m_pType, AirSlotNames[group.m_nEquipment], group.m_nCount, AirLoadNames[load.m_nLoadKind],
                      load.m_nLoadCount);

  CShipTotal total;
  total.CountStrikeTargets(ships);
  const auto& counts = total.m_aCounters;
  const auto firstOf = [&](std::initializer_list<int> targets) {
    // Takes the first kind in the list with a ship present, however few, not the most numerous.
    const auto it = std::find_if(targets.begin(), targets.end(), [&](int nTarget) { return counts[nTarget] > 0; });
    return it == targets.end() ? static_cast<int>(kStrikeUnspecified) : *it;
  };
  int nTarget;
  if (load.m_nLoadKind >= CAirEquipment::kLargeBomb && counts[kStrikeBattleships] > 0)
    nTarget = kStrikeBattleships;
  else if (counts[kStrikeOthers] > counts[kStrikeCarriers])
    nTarget = kStrikeOthers;
  else if (counts[kStrikeCarriers] > 0)
    nTarget = kStrikeCarriers;
  else if (load.m_nLoadKind == CAirEquipment::kSmallBomb)
    nTarget = firstOf({kStrikeSmallShips, kStrikeSubmarines, kStrikeCruisers});
  else
    nTarget = firstOf({kStrikeCruisers, kStrikeSmallShips, kStrikeSubmarines});

  // Bombs that the decks would stop are spread over the whole fleet.
  static constexpr int kDeckLimits[] = {0, 40, 70, 180};
  // Deck armour matters to bombs alone, and an unspecified target needs no further spreading.
  if (!load.CarriesBombs() || nTarget == kStrikeUnspecified) return nTarget;
  const int nArmour =
      ships.GetStrikeTargets(nTarget).Average([](const CShip& ship) { return ship.m_pClass->m_nDeckArmour; });
  Trace<kStrikeDeck>(TorpedoTargetNames[nTarget], nArmour);
  // Reaching the limit is enough: for load kind 2 an average of 70 spreads the bombs, 69 keeps the
  // chosen kind.
  if (nArmour >= kDeckLimits[load.m_nLoadKind]) {
    Trace<kStrikeAnyShip>();
    nTarget = kStrikeUnspecified;
  }
  Trace<kStrikeShipType>(nArmour, TorpedoTargetNames[nTarget]);
  return nTarget;
}

namespace {

int CountBombs(const CAirForceData::CSlot& group) { return group.m_nCount * group.GetEquipment().m_nLoadCount; }

// The hits that one of the targets stands.
double EstimateHitsNeeded(const CAirForce& unit, int nGroup, int nTarget, const CShipArray& ships) {
  const CAirForceData::CSlot& group = unit.m_aSlots[nGroup];
  const CAirEquipment& load = group.GetEquipment();
  const int nForm = GetAttackForm(unit, nGroup);
  static constexpr int kPowers[] = {0, 1000, 2000, 3000, 1600};
  // The power of a guided weapon comes from the weapon itself, that of other loads from the table.
  // With none set it is 0, and the division below is skipped.
  const int nPower = load.m_nLoadKind != CAirEquipment::kGuidedWeapon ? kPowers[load.m_nLoadKind]
                     : load.m_pGuidedWeapon                           ? load.m_pGuidedWeapon->m_nGuidedPower
                                                                      : 0;
  const CShipArray targets = ships.GetStrikeTargets(nTarget);
  Trace<kBombsSpread>(group.m_pType, AirSlotNames[group.m_nEquipment],
                      nForm == CAir::kNoAttack ? "なし" : AirAttackNames[nForm], group.m_nCount,
                      AirLoadNames[load.m_nLoadKind], targets);
  double fHits = targets.GetAverageSteps(load.m_nLoadKind == CAirEquipment::kTorpedo);
  Trace<kBombsSteps>(fHits);
  if (nPower > 0) fHits /= nPower;
  const int nGuns = targets.Average([](const CShip& ship) {
    const int nSlot = ship.m_pClass->FindMachineGunSlot();
    return nSlot >= 0 ? ship.GetEffectiveWeaponCount(nSlot) : 0;
  });
  // More machine guns raise the hits asked for: with 2.0 hits and 45 guns on average it becomes
  // 2.2. From 10 to 39 guns nothing changes.
  fHits *= nGuns >= 80 ? 1.3 : nGuns >= 60 ? 1.2 : nGuns >= 40 ? 1.1 : nGuns < 10 ? 0.9 : 1;
  if (nTarget == kStrikeOthers) fHits *= 0.6;
  Trace<kBombsNeeded>(nGuns, fHits);
  return fHits;
}

// Bombs enough for one ship and a bit: better two ships with half each.
bool IsEnoughForOne(int nBombs, int nHits, int nHitRate) {
  // With 18 bombs, 4 hits and a rate of 30, 5 hits are expected and one ship takes 400 / 30 = 13
  // bombs; 18 / 13 is 1 and 4 < 5, so the answer is yes. With 26 bombs the quotient is 2, and no.
  // A rate of 0 gives no without dividing by it.
  const int nExpected = nBombs * nHitRate / 100;
  Trace<kBombsExpected>(nBombs, nHitRate, nExpected);
  const int nBombsForOne = nHitRate > 0 ? nHits * 100 / nHitRate : 0;
  return nBombsForOne > 0 && nBombs / nBombsForOne == 1 && nHits < nExpected;
}

}  // namespace

int ChooseFleetConcentration(const CAirForce& unit, int nGroup, int nTarget, const CShipArray& ships, int nHitRate) {
  const CAirForceData::CSlot& group = unit.m_aSlots[nGroup];
  // Rounds to the nearest whole hit, but at least 1, so that a weak target still gets an attack.
  int nHits = std::max(1, static_cast<int>(EstimateHitsNeeded(unit, nGroup, nTarget, ships) + 0.5));
  Trace<kBombsFirst>(nHits);
  if (IsEnoughForOne(CountBombs(group), nHits, nHitRate)) {
    // Rounds down: 5 hits become 2 for each ship.
    nHits = std::max(1, nHits / 2);
    Trace<kBombsForTwo>(nHits);
  }
  if (nTarget == kStrikeCarriers && group.GetEquipment().m_nLoadKind != CAirEquipment::kTorpedo) {
    // Works on the figure already halved above, if it was, and rounds up: 5 falls to 2 and then to
    // 1, while 1 stays 1.
    nHits = (nHits + 1) / 2;
    Trace<kBombsForCarriers>(nHits);
  }
  const int nCode = GetConcentrationCode(nHits);
  Trace<kBombsConcentration>(ConcentrationNames[nCode]);
  return nCode;
}

// Unlike the choice at sea, this neither raises the hits to 1 nor halves them. The bombs and the
// hit rate go on to ConcentrationForSize with the rounded figure.
int ChoosePortConcentration(const CAirForce& unit, int nGroup, int nTarget, const CShipArray& ships, int nHitRate) {
  const int nHits = static_cast<int>(EstimateHitsNeeded(unit, nGroup, nTarget, ships) + 0.5);
  return ConcentrationForSize(nHits, CountBombs(unit.m_aSlots[nGroup]), nHitRate);
}

int GetFleetBaseHitRate(CKavrelDoc& doc, const CAirForce& unit, int nGroup, int nWeather) {
  // A handicap halves the rate in whole percent, so 25 becomes 12.
  return GetAttackHitRate(doc, unit, nGroup) / (GetHandicap(unit, nGroup, nWeather) ? 2 : 1);
}
