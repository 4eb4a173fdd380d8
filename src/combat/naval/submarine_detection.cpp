/*
 * Works out how likely a fleet is to notice submarines, picks the computer player's command for
 * them and rolls for the kind of battle that follows. The rates start from the share of ships with
 * depth charges and are then multiplied by weather, patrol, technology, noise and numbers.
 * JudgeSubmarineBattle takes the finished rates and uses the one that belongs to the command.
 */
#include "combat/naval/submarine_detection.h"

#include <algorithm>

#include "data/forces/force.h"
#include "data/forces/naval_weapon.h"
#include "data/forces/ship_array.h"
#include "data/forces/technology.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"

namespace {

// The base in percent, by hunters against the remaining ships. With 4 others, 1 hunter gives 25, 3
// give 30, 4 give 35 and 8 give 40; a fleet of hunters alone also gets 40.
double GetBaseRate(int nHunters, int nOthers) {
  if (nHunters == 0) return 5;
  if (nHunters < nOthers * 0.5) return 25;
  if (nHunters < nOthers) return 30;
  return nHunters < 2 * nOthers ? 35 : 40;
}

bool HasDepthCharges(const CShip& ship) {
  for (int i = 0; i < CClass::kWeaponSlots; ++i)
    if (ship.m_pClass->m_aWeapons[i].m_nWeapon == kDepthCharge && ship.GetEffectiveWeaponCount(i) > 0) return true;
  return false;
}

// Rounds to the nearest whole percent. The cap comes only here, so factors below 1 still count
// after a product has passed 100.
int ToPercent(double d) { return std::min(static_cast<int>(d + 0.5), 100); }

}  // namespace

CSubmarineDetection CalcSubmarineDetectionRates(CKavrelDoc& doc, const CForce& fleet, const CForce& submarines,
                                                int nWeather, bool bPatrol) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const CTechnologyArray& technologies = doc.GetTechnologyArray();
  const CShipArray ships = fleet.GetShips(), boats = submarines.GetShips();
  const int nHunters = ships.Count(HasDepthCharges);

  double dAttack = GetBaseRate(nHunters, ships.GetSize() - nHunters);
  double dEscape = dAttack * header.GetEscapeDetectionFactor();
  // Both rates take the same factors, so they keep the ratio set by the escape factor until they
  // are rounded and capped. A base of 35 in rain with a patrol becomes 35 * 0.9 * 2 = 63.
  const auto scale = [&](double dFactor) {
    dAttack *= dFactor;
    dEscape *= dFactor;
  };
  if (nWeather == kStrongWind || nWeather == kRain) scale(0.9);
  if (bPatrol) scale(2);
  scale(technologies.GetFactor(fleet.m_nSide, kEffectSubmarineDetection, CTechnologyArray::kRaising));
  scale(technologies.GetFactor(submarines.m_nSide, kEffectSubmarineDetection, CTechnologyArray::kLowering));
  const CShip* const pLoudest = boats.FindLargest([](const CShip& boat) { return boat.m_pClass->m_nNoise; });
  // The loudest boat decides for the whole group. Noise 2, or no boats at all, changes nothing.
  const int nNoise = pLoudest ? pLoudest->m_pClass->m_nNoise : 0;
  if (nNoise == 1) scale(0.9);
  if (nNoise == 3) scale(1.1);
  if (boats.GetSize() > 3) scale(boats.GetSize() > 7 ? 1.2 : 1.1);
  if (submarines.IsJapanese() && header.m_bBalkonUsable) scale(0.9);
  return {ToPercent(dAttack), ToPercent(dEscape)};
}

ESubmarineCommand ChooseSubmarineCommand(const CForce& submarines, const CForce& fleet) {
  constexpr int kFewestTubes = 10;
  constexpr int kHuntersForEachBoat = 5;
  const CShipArray boats = submarines.GetShips(), ships = fleet.GetShips();
  if (boats.CountBowTorpedoTubes() < kFewestTubes) return kSubmarinesEvade;
  // Counts by class, unlike HasDepthCharges: a ship whose charges are no longer effective still
  // deters, while one of a class with cargo doesn't.
  const int nHunters = ships.Count(
      [](const CShip& ship) { return ship.m_pClass->FindDepthChargeSlot() >= 0 && ship.m_pClass->m_nCargo == 0; });
  if (nHunters == ships.GetSize() && Random(100) < 40) return kSubmarinesEvade;
  // Two boats attack up to 9 hunters and evade from 10 on.
  return nHunters < kHuntersForEachBoat * boats.GetSize() ? kSubmarinesAttack : kSubmarinesEvade;
}

ESubmarineBattle JudgeSubmarineBattle(ESubmarineCommand command, const CSubmarineDetection& detection) {
  // One roll serves either command. Being noticed turns a surprise into an open battle, or an
  // unseen departure into an escape battle.
  const int nRoll = Random(100);
  if (command == kSubmarinesAttack) return nRoll < detection.nAttack ? kOpenBattle : kSurpriseBattle;
  return nRoll < detection.nEscape ? kEscapeBattle : kNoBattle;
}
