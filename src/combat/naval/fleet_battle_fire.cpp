// The fire of a fleet battle: what opens fire at a distance, at whom, and how well it hits.
#include <algorithm>

#include "combat/naval/fleet_battle.h"
#include "combat/naval/ship_loss.h"
#include "data/forces/force.h"
#include "data/forces/technology.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"

// ---- hit rates

CExplainedRate CFleetBattle::GetHitRate(int nSide, int nWeapon, int nDistance, std::string* pText) const {
  // Only what doesn't depend on the ship fired at counts here. CompletePlot asks for this rate
  // while no ship is chosen yet, and GetFinalHitRate adds the target's speed and size to it.
  const CSinarioHeader& header = m_doc.GetSinarioHeader();
  const CTechnologyArray& technologies = m_doc.GetTechnologyArray();
  const CNavalWeapon& weapon = NavalWeaponTable[nWeapon];
  CExplainedRate rate(weapon.bTorpedo ? "雷撃基本命中率" : "砲撃基本命中率",
                      weapon.bTorpedo ? header.GetTorpedoBaseHitRate(nSide) : header.GetGunBaseHitRate(nSide), pText);
  if (!weapon.bTorpedo) {
    // Guns get a technology factor only when nothing can be seen. With sight they keep the base
    // rate up to the night and weather factors.
    if (!CanSee()) rate.Apply("科学技術により", technologies.GetFactor(nSide, kEffectNightGunHits));
  } else {
    // With sight the night factor is 1. Both torpedo factors go into one Apply, so that the text
    // tells them as one entry.
    const double dNight = CanSee() ? 1 : technologies.GetFactor(nSide, kEffectNightTorpedoHits);
    rate.Apply("科学技術により", dNight * technologies.GetFactor(nSide, kEffectTorpedoHits));
    constexpr double kByDistance[] = {1, 1, 1, 0.8, 0.6, 0.4, 0.2};
    // The table is indexed by the distance itself: 2 still gives 1, 3 gives 0.8 and 6 gives 0.2.
    // The check for a negative distance is needed because kNever is -1 and would read before the
    // table.
    if (m_bDay && weapon.nRange == kChosenRange && nDistance >= 0 &&
        nDistance < static_cast<int>(std::size(kByDistance)))
      rate.Apply("遠距離雷撃修正 ", kByDistance[nDistance]);
    if (nSide == kJapan && header.m_bWrenUsable) rate.Apply("ミソサザイにより ", 1.2);
  }
  // This depends on m_bDay and not on CanSee, so it can come on top of the factors for fighting
  // without sight.
  if (!m_bDay) rate.Apply("夜戦修正 ", nSide == kJapan ? 0.7 : 0.6);
  if (SpoilsAim(m_nWeather)) rate.Apply("悪天候修正 ", kSpoiltAim);
  return rate;
}

double CFleetBattle::GetFinalHitRate(const CShip& target, int nSide, int nWeapon, int nDistance,
                                     std::string* pText) const {
  // The same rate object is carried on, so a text holds the general factors first and those of the
  // target after them.
  CExplainedRate rate = GetHitRate(nSide, nWeapon, nDistance, pText);
  rate.Apply("速力修正　　", GetSpeedFactor(target));
  rate.Apply("サイズ修正　", GetSizeFactor(target));
  rate.Finish();
  return rate.Get();
}

// ---- the plots

namespace {

// Distances shrink as the fleets close in, so the earliest moment has the larger number.
constexpr int kEarliestTorpedoes = 6, kLatestTorpedoes = 2;  // distances

// 61 cm tubes that can fire forward, or aft.
int CountTorpedoMounts(const CShipArray& ships, bool bBow) {
  // Deck tubes count in both directions, bow and stern tubes in one only. A slot without salvos
  // adds nothing, so a fleet that has used them up yields 0 and ChooseTorpedoDistance gives up.
  return ships.Sum([=](const CShip& ship) {
    int n = 0;
    for (int i = 0; i < CClass::kWeaponSlots; ++i) {
      const int nWeapon = ship.m_pClass->m_aWeapons[i].m_nWeapon;
      const bool bFires = nWeapon == kDeckTube61 || nWeapon == (bBow ? kBowTube61 : kSternTube61);
      if (bFires && ship.m_aSalvos[i] != 0) n += ship.GetEffectiveWeaponCount(i);
    }
    return n;
  });
}

}  // namespace

// A trial: the plot goes into a local list, and neither side.fire nor bTorpedoesFired changes. It
// must not call ChooseTorpedoDistance, which may ask the player and marks the torpedoes as fired.
bool CFleetBattle::CanFire(int nSide) const {
  constexpr int kNever = -1;
  const CSide& side = m_aSides[nSide];
  const int nFar = GetDistance(m_nFirst), nNear = GetDistance(m_nLast);
  const int nTorpedoes = std::max(nNear, kLatestTorpedoes);
  // A step that ends at distance 4 allows Japanese torpedoes, as 4 is within 6, but no Allied
  // ones, which wait for 2.
  const bool bTorpedoes =
      !side.bTorpedoesFired && nTorpedoes <= (nSide == kJapan ? kEarliestTorpedoes : kLatestTorpedoes);
  CFireList fire;
  BuildGunnery(side.ships, nFar, nNear, bTorpedoes ? nTorpedoes : kNever, fire,
               side.pForce->m_nBattleStance != kStanceRetreat);
  // For the Allies one weapon without a target type makes the answer false, since PlotFire may
  // then silence the whole side. The Japanese need only guns, as their targets are settled in the
  // plot.
  return fire.GetTotalGuns() > 0 && (nSide == kJapan || std::ranges::all_of(fire.m_entries, [&](const auto& entry) {
                                       return ChooseTargetType(m_aSides[1 - nSide].ships, entry.nWeapon) >= 0;
                                     }));
}

// Each side fires its long-range torpedoes once: at the latest when the fleets are two apart. The player may do so
// earlier. Where nobody can be seen they leave at the end of the step.
int CFleetBattle::ChooseTorpedoDistance(int nSide) {
  constexpr int kNever = -1;
  CSide& side = m_aSides[nSide];
  const int nTubes = CountTorpedoMounts(side.ships, side.pForce->m_nBattleStance != kStanceRetreat);
  if (side.bTorpedoesFired || nTubes == 0) return kNever;
  int nChosen = kNever;
  // For a step from 8 to 4 the Japanese try 6, 5 and 4. The Allies would start at 2, which is
  // below the end of the step, so the loop doesn't run and they get kNever.
  const int nFirst = std::min(GetDistance(m_nFirst), nSide == kJapan ? kEarliestTorpedoes : kLatestTorpedoes);
  for (int n = nFirst; n >= std::max(GetDistance(m_nLast), kLatestTorpedoes); --n) {
    // The player is asked only above distance 2 and only with sight. Allied distances start at 2
    // at most, so this question never comes up for them.
    if (n > kLatestTorpedoes && CanSee() && !m_pScreen->FiresTorpedoesAt(n, nTubes)) continue;
    nChosen = n;
    if (CanSee()) break;
  }
  // Once a distance is chosen, later steps return kNever at the check above.
  side.bTorpedoesFired = nChosen != kNever;
  return nChosen;
}

void CFleetBattle::PlotFire(int nSide) {
  CSide& side = m_aSides[nSide];
  // This has to come before BuildGunnery, which takes the chosen distance.
  const int nTorpedoes = ChooseTorpedoDistance(nSide);
  const int nFar = GetDistance(m_nFirst), nNear = GetDistance(m_nLast);
  // The last argument follows the same rule as the tube count in ChooseTorpedoDistance: a fleet
  // that retreats fires aft, any other forward.
  BuildGunnery(side.ships, nFar, nNear, nTorpedoes, side.fire, side.pForce->m_nBattleStance != kStanceRetreat);
  // The player sees the plot before the gaps are filled, so the loop below completes only what he
  // left open.
  if (nSide == kJapan && !AskForPlot(nFar, nNear)) return side.fire.RemoveAll();
  for (int i = 0; i < side.fire.GetSize();) {
    CFireList::CEntry& entry = side.fire.m_entries[i];
    // Noted before the next line overwrites the target type, because CompletePlot is told below
    // whether the choice was automatic.
    const bool bAutomatic = entry.nTargetType == kFireAtAny;
    if (entry.nGuns > 0 && bAutomatic) entry.nTargetType = ChooseTargetType(m_aSides[1 - nSide].ships, entry.nWeapon);
    if (entry.nGuns > 0 && entry.nTargetType < 0) {        // these can hurt nobody
      if (nSide == kAllies) return side.fire.RemoveAll();  // then all others are silent, too
      side.fire.RemoveEntry(i);
      continue;
    }
    // Shells are saved only where the target was left open and the details weren't set by hand.
    if (entry.nGuns > 0) CompletePlot(nSide, entry, bAutomatic && !entry.detail.m_bManual);
    ++i;
  }
}

// The plot points at the side's own fire list, so changes made on the screen land there directly.
// An empty list returns false without asking.
bool CFleetBattle::AskForPlot(int nFar, int nNear) {
  CFireList& fire = m_aSides[kJapan].fire;
  if (fire.GetSize() == 0) return false;
  CFirePlot plot{
      .kind = kPlotSurfaceFire, .pFire = &fire, .pEnemies = &m_aSides[kAllies].ships, .nFar = nFar, .nNear = nNear};
  return m_pScreen->PlotFire(plot) && fire.GetTotalGuns() > 0;
}

void CFleetBattle::CompletePlot(int nSide, CFireList::CEntry& entry, bool bSaves) {
  const CShipArray& enemies = m_aSides[1 - nSide].ships;
  const double dHitRate = GetHitRate(nSide, entry.nWeapon, m_aSides[nSide].fire.m_nLongRangeDistance).Get();
  // A concentration that was already set stays. The target type must be known by now, as
  // CountTargets below needs it.
  if (entry.nConcentration == kAutoConcentration)
    entry.nConcentration = ChooseSurfaceConcentration(enemies, entry, dHitRate);
  if (bSaves) SaveShells(entry, CountTargets(enemies, kSurfaceFire, entry.nTargetType), dHitRate);
}

// ---- the fire arrives

void CFleetBattle::ShowVolley(int nSide) {
  const CSide& side = m_aSides[nSide];
  if (side.fire.GetTotalGuns() == 0) return;
  std::string strShots;
  side.fire.DescribeShots(strShots);
  m_pScreen->ShowMessage(strShots, nSide);
  const int nLead = side.fire.GetLeadWeapon();
  if (side.pForce->IsSubmarineSquadron() && side.pForce->m_bSurfaced && nLead == kBowTube61) return;  // nothing is seen
  // The sky counts as overcast only by day and in weather beyond kStrongWind.
  m_pScreen->PlayEffect({.nCode = nLead,
                         .bFleet = side.pForce->m_bFleet,
                         .bDay = m_bDay,
                         .bAllied = nSide == kAllies,
                         .bOvercast = m_bDay && m_nWeather > kStrongWind},
                        nSide);
}

void CFleetBattle::ResolveTargets() {
  // The targets of both sides are gathered before the first one is resolved, so that they come in
  // one random order. AddUnique keeps a ship from being resolved twice.
  CShipArray targets = m_aSides[kJapan].fire.CollectTargets();
  for (CShip* p : m_aSides[kAllies].fire.CollectTargets()) targets.AddUnique(p);
  while (CShip* const pTarget = targets.TakeRandomShip()) ResolveFire(*pTarget);
}

void CFleetBattle::ResolveFire(CShip& target) {
  // The side has to be found while the ship still belongs to it, as a loss removes it below.
  const int nSide = FindSideOf(target), nEnemy = 1 - nSide;
  CFireList& fire = m_aSides[nEnemy].fire;
  const int nEvent =
      ResolveVolley(m_doc, *m_pScreen, target,
                    {.fire = fire,
                     .getHitRate =
                         [&](int nWeapon, std::string* pText) {
                           // The distance is that of the firing side's long-range torpedoes, kept
                           // in its fire list.
                           return GetFinalHitRate(target, nEnemy, nWeapon, fire.m_nLongRangeDistance, pText);
                         },
                     .munition = {.bCanFail = true,
                                  .bFailsOften = m_aSides[nEnemy].bUsShips,
                                  .dTorpedoPower = m_doc.GetTechnologyArray().GetFactor(nEnemy, kEffectTorpedoPower)},
                     .scene = {.place = CHitScene::kSeaBattle, .nWeather = m_nWeather, .bDay = m_bDay},
                     .nPlace = nEnemy,
                     .nKey = m_doc.GetSinarioHeader().m_nStartTurn});
  if (nEvent) {
    // The side lets go of the ship before SinkShip deals with the loss, so its list doesn't keep a
    // sunk ship.
    m_aSides[nSide].Remove(target);
    SinkShip(m_doc, target, kLostInSurfaceBattle, nEvent);
  }
  m_pScreen->Refresh();
}
