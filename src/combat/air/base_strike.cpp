/*
 * Decides which group of an air unit strikes a base next and what it goes for. Two sets of
 * conditions stand side by side: CanPlayerAttack tells what may be picked by hand and heeds the
 * altitude of the mission, while CanAttack serves the choice by rules and looks only at load, guns
 * and what the base holds. ChooseTarget takes one snapshot of the base, walks a list of rules that
 * suits the group, and stops at the first that holds and that CanAttack confirms. All of it reads
 * through references, so an answer is good only until base, unit or ships change.
 */
#include "combat/air/base_strike.h"

#include <span>

#include "combat/air/attack_form.h"
#include "combat/naval/armour.h"
#include "data/forces/air_force.h"
#include "data/world/base.h"

namespace {

// The lowest airfield that still has something to destroy.
constexpr int kBareAirfield = 30;

// What the rules look at. A condition that isn't set here is always met.
struct CSituation {
  // nSoldiers leaves out the rear, nGarrison counts everyone. nProduction is 0 unless HasFactory()
  // holds, so kAnyFactory can't fire for a base without one.
  int nAirfield, nAircraft, nSoldiers, nGarrison, nTrenches, nTrenchRate, nProduction, nShips;
};
// The condition is a plain function pointer, so the lambdas can't capture; whatever a new rule
// needs to know has to become a field of CSituation.
struct CRule {
  int nTarget;
  bool (*isGood)(const CSituation& now);
};

constexpr CRule kManyAircraft{kAirfieldTarget,
                              [](const CSituation& n) { return n.nAirfield >= 40 && n.nAircraft >= 40; }};
constexpr CRule kVeryManyAircraft{kAirfieldTarget, [](const CSituation& n) { return n.nAircraft >= 80; }};
constexpr CRule kSomeAircraft{kAirfieldTarget, [](const CSituation& n) { return n.nAircraft >= 7; }};
constexpr CRule kAnyAircraft{kAirfieldTarget, [](const CSituation& n) { return n.nAircraft >= 1; }};
constexpr CRule kAnyAirfield{kAirfieldTarget, [](const CSituation& n) { return n.nAirfield > kBareAirfield; }};
// A trench rate of 10 divides the rules for trenches from those for the open. At rate 10, 40
// soldiers are many; at rate 9 it takes 200, and the target is the troops themselves.
constexpr CRule kManyInTrenches{kTrenchTarget,
                                [](const CSituation& n) { return n.nTrenchRate >= 10 && n.nSoldiers >= 40; }};
constexpr CRule kSomeInTrenches{kTrenchTarget,
                                [](const CSituation& n) { return n.nTrenchRate >= 10 && n.nSoldiers >= 10; }};
constexpr CRule kManyInTheOpen{kTroopTarget,
                               [](const CSituation& n) { return n.nTrenchRate < 10 && n.nSoldiers >= 200; }};
constexpr CRule kSomeInTheOpen{kTroopTarget,
                               [](const CSituation& n) { return n.nTrenchRate < 10 && n.nGarrison >= 30; }};
constexpr CRule kAnyTroops{kTroopTarget, [](const CSituation& n) { return n.nGarrison >= 1; }};
constexpr CRule kAnyTrenches{kTrenchTarget, [](const CSituation& n) { return n.nTrenches >= 1; }};
constexpr CRule kAnyFactory{kFactoryTarget, [](const CSituation& n) { return n.nProduction >= 1; }};
constexpr CRule kAnyShips{kShipTarget, [](const CSituation& n) { return n.nShips >= 1; }};

// The order is the priority. With an airfield of 40, 50 aircraft, trench rate 10 and 40 soldiers
// the airfield comes first; with 30 aircraft the first rule fails and the trenches are next.
constexpr CRule kBomberRules[] = {kManyAircraft, kManyInTrenches, kVeryManyAircraft, kManyInTheOpen, kSomeInTrenches,
                                  kSomeAircraft, kSomeInTheOpen,  kAnyFactory,       kAnyShips,      kAnyTroops,
                                  kAnyTrenches,  kAnyAircraft,    kAnyAirfield};
constexpr CRule kFighterRules[] = {kManyAircraft,   kManyInTheOpen, kVeryManyAircraft, kSomeInTheOpen, kSomeAircraft,
                                   kAnyTroops,      kAnyAircraft,  // the rest only with bombs
                                   kSomeInTrenches, kAnyFactory,    kAnyShips,         kAnyTrenches,   kAnyAirfield};
// Has to match the entries of kFighterRules that stand before the break. Those seven aim only at
// the airfield and at troops, which guns can harm; a rule added among them must raise this number.
constexpr int kRulesWithoutLoad = 7;
constexpr CRule kAirfieldRules[] = {kManyAircraft,  kVeryManyAircraft, kSomeAircraft,   kAnyAircraft,    kAnyAirfield,
                                    kAnyFactory,    kAnyShips,         kManyInTrenches, kSomeInTrenches, kManyInTheOpen,
                                    kSomeInTheOpen, kAnyTroops,        kAnyTrenches};

// A group counts as fighters if its type has a range in the intercept slot. The type is read
// unchecked, so the slot must not be empty. The span points into the tables above and outlives the
// call.
std::span<const CRule> GetRules(const CAirForce& unit, const CAirForce::CSlot& group) {
  const bool bFighter = group.m_pType->m_aSlots[CAir::kInterceptSlot].m_nRange > 0;
  if (!bFighter) return unit.m_nStrikeKind == kBaseStrike2 ? std::span<const CRule>(kAirfieldRules) : kBomberRules;
  const bool bArmed = group.GetEquipment().m_nLoadKind != CAirEquipment::kNoLoad;
  return std::span<const CRule>(kFighterRules).first(bArmed ? std::size(kFighterRules) : kRulesWithoutLoad);
}

}  // namespace

bool CBaseStrikeRules::HasFactory() const {
  return m_base.m_nFactoryKind != kNoFactory && m_base.m_nProductionPower > 0;
}

// Capacity 30 with nothing parked is no target, 31 is. A single parked aircraft makes even a bare
// airfield one.
bool CBaseStrikeRules::HasAirfieldTarget() const {
  return m_base.m_nAirfieldCapacity > kBareAirfield || m_base.m_AirList.GetTotalAircraft() > 0;
}

// ---- the player's choice

bool CBaseStrikeRules::CanPlayerAttack(int nGroup, int nTarget) const {
  const CAirEquipment& load = m_unit.m_aSlots[nGroup].GetEquipment();
  const int nAltitude = GetAttackAltitude(m_unit.m_nMission);
  // Leans on the order of the load kinds: the torpedo and whatever has a higher value is kept for
  // ships, and barred from troops and airfield.
  const bool bForShips = load.m_nLoadKind >= CAirEquipment::kTorpedo;
  switch (nTarget) {
    case kFactoryTarget:
      return HasFactory() && load.CarriesBombs();
    case kTroopTarget:
      return !bForShips && nAltitude == kLowAltitude && m_base.m_LandList.GetTotal() > 0;
    case kAirfieldTarget:
      return !bForShips && nAltitude != kHighAltitude && HasAirfieldTarget();
    case kStockTarget:
      return load.CarriesBombs() && m_base.m_StockNotMoved.GetTotalExceptCementAndAmmunition() +
                                            m_base.m_StockMoved.GetTotalExceptCementAndAmmunition() >
                                        0;
    case kTrenchTarget:
      return nAltitude == kLowAltitude && m_base.m_nEntrenchment > 0 && load.CarriesBombs();
    // Ships end up here, and so does any number without a case of its own, kNoBaseTarget included;
    // pass a real target. At night only loads meant for ships will do.
    default:
      return !m_ships.IsEmpty() && load.m_nLoadKind != CAirEquipment::kNoLoad && nAltitude != kHighAltitude &&
             (nAltitude != kNightAltitude || bForShips);
  }
}

bool CBaseStrikeRules::CanPlayerHarm(int nGroup) const {
  const CAirForce::CSlot& group = m_unit.m_aSlots[nGroup];
  if (!group.m_pType || group.m_nCount <= 0) return false;
  // Without a load the guns decide alone, and the loop below is never reached: they need fixed
  // strafing fire, low altitude, and troops or parked aircraft to shoot at.
  if (group.GetEquipment().m_nLoadKind == CAirEquipment::kNoLoad)
    return group.m_pType->m_nFixedStrafing > 0 && GetAttackAltitude(m_unit.m_nMission) == kLowAltitude &&
           (m_base.m_LandList.GetTotal() > 0 || m_base.m_AirList.GetTotalAircraft() > 0);
  for (int nTarget = 0; nTarget < kBaseTargets; ++nTarget)
    if (CanPlayerAttack(nGroup, nTarget)) return true;
  return false;
}

bool CBaseStrikeRules::CanPlayerHarm() const {
  for (int i = 0; i < CAirForce::kSlots; ++i)
    if (CanPlayerHarm(i)) return true;
  return false;
}

// ---- the choice by the rules

int CBaseStrikeRules::ChooseGroup() const {
  // The two lists of attack forms differ only in the place of kLevel: last before kNoAttack for
  // the first strike and for ports, in front for the second.
  switch (m_unit.m_nStrikeKind) {
    case kBaseStrike1:
    case kPortStrike:
      return FindLargestGroup(m_unit, {CAir::kTorpedoAttack, CAir::kDive, CAir::kGlide, CAir::kLevel, CAir::kNoAttack});
    case kBaseStrike2:
      return FindLargestGroup(m_unit, {CAir::kLevel, CAir::kTorpedoAttack, CAir::kDive, CAir::kGlide, CAir::kNoAttack});
    // Groups without bombs count as 0 here, since ChooseTarget gives a strategic raid nothing but
    // the factory.
    case kStrategicRaid:
      return m_unit.FindHighestSlot(
          [](const CAirForce::CSlot& slot) { return slot.GetEquipment().CarriesBombs() ? slot.m_nCount : 0; });
    default:
      return -1;
  }
}

namespace {

// Torpedoes always can. Bombs and missiles are useless where no deck yields to them.
bool CanAttackShips(int nLoad, const CShipArray& shipsInPort) {
  // Must come first: a group without a load has no weapon that could be held against the decks.
  if (nLoad == CAirEquipment::kNoLoad) return false;
  return nLoad == CAirEquipment::kTorpedo || !DoDecksStop(shipsInPort, GetShipWeapon(nLoad));
}

}  // namespace

// Unlike CanPlayerAttack it doesn't ask for the altitude. Guns alone will do against troops, but
// against an airfield only while aircraft are parked there: capacity 60 and no aircraft is
// refused, one aircraft is enough. kStockTarget falls to the default, and no rule names it.
bool CBaseStrikeRules::CanAttack(int nGroup, int nTarget) const {
  const CAirForce::CSlot& group = m_unit.m_aSlots[nGroup];
  const int nLoad = group.GetEquipment().m_nLoadKind;
  const bool bBombs = nLoad != CAirEquipment::kNoLoad && nLoad != CAirEquipment::kTorpedo;
  const bool bGuns = group.m_pType->m_nFixedAirFire + group.m_pType->m_nFixedStrafing > 0;
  switch (nTarget) {
    case kFactoryTarget:
      return HasFactory() && bBombs;
    case kTroopTarget:
      return m_base.m_LandList.GetTotal() > 0 && (bBombs || bGuns);
    case kAirfieldTarget:
      return HasAirfieldTarget() && (bBombs || (bGuns && m_base.m_AirList.GetTotalAircraft() > 0));
    case kTrenchTarget:
      return m_base.m_nEntrenchment > 0 && bBombs;
    case kShipTarget:
      return CanAttackShips(nLoad, m_ships);
    default:
      return false;
  }
}

int CBaseStrikeRules::ChooseTarget(int nGroup) const {
  if (m_unit.m_nStrikeKind == kStrategicRaid)
    return CanAttack(nGroup, kFactoryTarget) ? int{kFactoryTarget} : kNoBaseTarget;
  // Ships go before the whole list in a port strike. If this group can't harm them, it still gets
  // a target by the rules.
  if (m_unit.m_nStrikeKind == kPortStrike && !m_ships.IsEmpty() && CanAttack(nGroup, kShipTarget)) return kShipTarget;

  const CSituation now{.nAirfield = m_base.m_nAirfieldCapacity,
                       .nAircraft = m_base.m_AirList.GetTotalAircraft(),
                       .nSoldiers = m_base.m_LandList.GetTotalExceptRear(),
                       .nGarrison = m_base.m_LandList.GetTotal(),
                       .nTrenches = m_base.m_nEntrenchment,
                       .nTrenchRate = m_base.GetEntrenchmentRate(),
                       .nProduction = HasFactory() ? m_base.m_nProductionPower : 0,
                       .nShips = m_ships.GetSize()};
  // A rule that holds isn't enough. Torpedo aircraft without guns, at a base with 50 aircraft,
  // pass over the airfield because CanAttack refuses it, and go on down the list until perhaps
  // kAnyShips.
  for (const CRule& rule : GetRules(m_unit, m_unit.m_aSlots[nGroup]))
    if (rule.isGood(now) && CanAttack(nGroup, rule.nTarget)) return rule.nTarget;
  return kNoBaseTarget;
}
