/*
 * Sends Allied fleets from watching bases against Japanese ones at sea and steers them until they
 * turn for home. SendInterceptors tries the watches in random order; SendFrom picks a prey that
 * the ships in port can beat, lets ComposeInterceptionFleet draw the ships and hands the new force
 * to GoOn. Once at sea, GoOnHunting chooses the next enemy around the home port or plots the way
 * back. A hunter points at its prey through m_pDestination, and the prey counts the fleets sent
 * against it in m_nInterceptors.
 */
#include "ai/fleet_interception.h"

#include <algorithm>

#include "ai/fleets.h"
#include "ai/random_order.h"
#include "ai/ship_picks.h"
#include "data/forces/force.h"
#include "data/forces/naval_weapon.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/land_and_sea.h"
#include "doc/local_weather.h"
#include "platform/containers.h"
#include "platform/trace_lines.h"

namespace {

// The theatre centre may be one of the three named bases, so duplicates are dropped, as are names
// that aren't found, bases off the map and those without an interception radius.
CBaseArray GetWatches(CKavrelDoc& doc) {
  CBaseArray watches;
  const auto add = [&](CBase* p) {
    if (p && p->IsAllied() && !p->m_bOffMap && p->m_nInterceptionRadius > 0 && !watches.Contains(p)) watches.Add(p);
  };
  for (const char* psz : {"ｳﾗｼﾞｵｽﾄｯｸ", "ｱｯｽﾞ", "ﾘﾝｶﾞ"}) add(doc.GetBaseArray().FindByName(psz));
  if (CBase* const pCentre = doc.GetSinarioHeader().m_pTheatreCentre)
    add(pCentre);
  else
    for (CBase* p : doc.GetBaseArray().GetSectorCentres()) add(p);
  return watches;
}

// As long as its hunters are at sea they go on by themselves, each after one enemy.
int CountHunters(CKavrelDoc& doc, const CBase& base) {
  return static_cast<int>(std::ranges::count_if(doc.GetForceArray(), [&](const CForce* p) {
    // A fleet that has turned for home is in kVoyageInterceptReturn and no longer counts, which
    // lets its base send another.
    return p->m_pDeparture == &base &&
           (p->m_nVoyageMode == kVoyageInterceptOut || p->m_nVoyageMode == kVoyageInterceptFree);
  }));
}

// Distance is measured from the interception centre, not from the port, and the weather is that at
// the enemy: fog around him hides him even if the base has a clear sky. New sorties and hunters
// already at sea both look through this filter.
CForceArray GetSightedNear(CKavrelDoc& doc, const CBase& base) {
  return Selected(doc.GetForceArray(), [&](const CForce& force) {
    if (force.IsAllied() || force.IsAtBase() || !force.IsSurfaced() || !force.m_bDetected) return false;
    if (PointDistance(base.m_ptInterceptionCentre, force.m_ptPos) > base.m_nInterceptionRadius) return false;
    const int nWeather = doc.GetWeather().GetWeatherAt(force);
    if (nWeather == kHeavyRain || nWeather == kBlizzard || nWeather == kThickFog || nWeather == kTyphoon) return false;
    // The last leg that SendFrom plots runs straight from the centre to the enemy, so land must
    // not lie between them.
    return IsLineFreeOfLand(doc, base.m_ptInterceptionCentre, force.m_ptPos);
  });
}

CForceArray GetUnhuntedNear(CKavrelDoc& doc, const CBase& base) {
  CForceArray sighted = GetSightedNear(doc, base);
  // Hunters at sea may have changed their prey, so numbers are compared too: with three enemies
  // sighted and three fleets out, no fourth sails, even if one of the three enemies has no
  // interceptor.
  if (sighted.IsEmpty() || sighted.GetSize() <= CountHunters(doc, base)) return {};
  // From the back, because RemoveAt moves up those that follow.
  for (int i = sighted.GetSize(); i-- > 0;)
    if (sighted[i]->m_nInterceptors > 0) sighted.RemoveAt(i);
  return sighted;
}

// What a hunter gains by it: little where the crews have lost heart, nothing by a few small ships without cargo.
int GetWorth(const CForce& force, const CShipArray& ships) {
  constexpr int kFewSteps = 5000;
  // With morale 0, 20000 steps count as 4000. That is below 5000 and so worth nothing, unless a
  // cargo flagship is among the ships; then it stays 4000.
  const int nSteps = ships.GetTotalMaxSteps() / (force.m_nMorale == 0 ? 5 : 1);
  return nSteps < kFewSteps && !ships.HasCargoFlagShip() ? 0 : nSteps;
}

// nMaxSteps is the full size and sets how large the hunting fleet becomes; nWorth is the size
// after GetWorth has marked it down, and decides which enemy is chosen.
struct CStrength {
  int nMaxSteps = 0;
  int nWorth = 0;
  int nUpper = 0;  // of the warships
  int nAircraft = 0;
};

CStrength GetStrength(const CForce& force) {
  const CShipArray ships = force.GetShips();
  return {ships.GetTotalMaxSteps(), GetWorth(force, ships), ships.GetWarshipUpperTotal(),
          ships.GetOperationalCarrierAircraft()};
}

struct CPrey {
  CForce* pForce = nullptr;
  CStrength strength;
  bool bFar = false;  // only fast ships reach it in time
};

// Seven tenths of the enemy are enough, rounded down: against 15 it takes 10. Zero never matches,
// or a fleet without guns or aircraft would count as equal to an enemy who has none either.
bool IsMatch(int nOwn, int nEnemy) { return nOwn != 0 && nOwn >= static_cast<int>(nEnemy * 0.7); }

// Makes up a trial fleet from the ships and compares that, not all that lies in port. Carriers
// take part by the weather at the prey. Guns or aircraft suffice alone, so against an enemy
// without carrier aircraft a single operational one of our own is a match.
bool CanBeat(CKavrelDoc& doc, const CShipArray& ships, const CPrey& prey) {
  const bool bCarriers = IsClearOrCloudyAt(doc, *prey.pForce);
  CShipArray fleet;
  ComposeSurfaceFleet(prey.bFar ? ships.GetFastShips() : ships, fleet, bCarriers);
  const int nUpper = fleet.GetWarshipUpperTotal(), nAircraft = fleet.GetOperationalCarrierAircraft();
  Trace<kHuntOwn>(nUpper, nAircraft);
  return IsMatch(nUpper, prey.strength.nUpper) || IsMatch(nAircraft, prey.strength.nAircraft);
}

// The largest of those that the ships can beat.
CPrey ChoosePrey(CKavrelDoc& doc, const CBase& base, const CForceArray& sighted, const CShipArray& ships) {
  constexpr int kFarKm = 1620;
  std::vector<CPrey> preys;
  CVolumeArray sizes;
  for (int i = 0; i < sighted.GetSize(); ++i) {
    // Far begins at 1620 km. The flag limits the trial in CanBeat to fast ships, and SendFrom must
    // limit the real fleet in the same way.
    const int nKm = GetPointDistance(base, *sighted[i]) * kKmPerMapUnit;
    const CPrey prey{sighted[i], GetStrength(*sighted[i]), nKm >= kFarKm};
    Trace<kHuntCandidate>(prey.pForce, nKm, WeatherNames[doc.GetWeather().GetWeatherAt(*prey.pForce)],
                          prey.strength.nWorth, prey.strength.nUpper, prey.strength.nAircraft,
                          prey.bFar ? "高速" : "低速");
    // Worth 0 is sorted out before the costlier trial fleet is made up.
    if (prey.strength.nWorth == 0 || !CanBeat(doc, ships, prey)) continue;
    Trace<kHuntPossible>(prey.pForce);
    preys.push_back(prey);
    // Both lists grow together, because the index drawn from the sizes is used for the preys.
    sizes.push_back(prey.strength.nWorth);
  }
  return preys.empty() ? CPrey{} : preys[sizes.RandomMaxIndex()];
}

// It leaves the ships. Null: there is none.
CShip* PopLargest(CShipArray& ships, CShipArray candidates) {
  // The candidates are a copy, so taking a ship from them doesn't touch the caller's list; Remove
  // does that.
  CShip* const p = candidates.TakeLargest();
  if (p) ships.Remove(p);
  return p;
}

bool HasOilToHunt(const CShip& ship) {
  constexpr int kMoves = 10;
  // Exactly ten moves are not enough. At sea CanHunt is content with nine.
  return ship.IsNotMoved() && ship.GetMovesLeft() > kMoves;
}

CAct SendFrom(CKavrelDoc& doc, CBase& base, CStage& stage) {
  constexpr int kFewestEscorts = 4;
  const CForceArray sighted = GetUnhuntedNear(doc, base);
  if (sighted.IsEmpty()) return {};
  const int nWeather = doc.GetWeather().GetWeatherAt(base);
  Trace<kHuntSighted>(base, WeatherNames[nWeather], sighted);
  if (nWeather == kTyphoon) return {};
  CShipArray ships = doc.GetShipArray().GetShipsAt(&base).Select(HasOilToHunt).GetFullConditionShips();
  Trace<kHuntReady>(ships);
  const CPrey prey = ChoosePrey(doc, base, sighted, ships);
  Trace<kHuntPrey>(prey.pForce);
  if (!prey.pForce) return {};
  // The escorts are counted after this, so slow ones don't help against a far prey.
  if (prey.bFar) ships = ships.GetFastShips();
  if (ships.CountSmallWarships() < kFewestEscorts) return {};

  CShipArray fleet;
  // Both limits are twice the enemy's: 10000 steps and 40 aircraft ask for more than 20000 and 80,
  // as far as ships and places allow.
  ComposeInterceptionFleet(ships, fleet, 2 * prey.strength.nMaxSteps, 2 * prey.strength.nAircraft);
  Trace<kHuntFleet>(fleet.GetTotalMaxSteps(), fleet.GetWarshipUpperTotal(), fleet.GetOperationalCarrierAircraft(),
                    fleet);
  CForce& force = FormFleet(doc, fleet, base, kVoyageInterceptOut);
  force.m_pDestination = prey.pForce;
  force.m_ptInterception = base.m_ptInterceptionCentre;
  PlotWay(force, base.m_strName + "出港迎撃ﾌﾟﾛｯﾄ",
          {base.m_ptPortOutside, base.m_ptInterceptionCentre, prey.pForce->m_ptPos});
  // From now on GetUnhuntedNear leaves this enemy out, for the other bases too.
  ++prey.pForce->m_nInterceptors;
  // The text is put together before GoOn sails the force, which isn't touched afterwards.
  const CAct act = Format("%s %s>%s %d隻", force.m_strName, base.m_strName, prey.pForce->m_strName, fleet.GetSize());
  GoOn(doc, force, stage);
  return act;
}

// ---- the hunters at sea

bool IsShortOfShells(const CShip& ship) {
  constexpr int kFewSalvos = 3;
  for (int i = 0; i < CClass::kWeaponSlots; ++i) {
    const int nWeapon = ship.m_pClass->m_aWeapons[i].m_nWeapon;
    // Only slots with weapons up to kMachineGun are looked at. One of them below three salvos is
    // enough, and through CanHunt it sends the whole fleet home.
    if (nWeapon != kNoWeapon && nWeapon <= kMachineGun && ship.m_aSalvos[i] < kFewSalvos) return true;
  }
  return false;
}

bool IsLargeAndHeavilyDamaged(const CShip& ship) {
  return ship.m_pClass->GetShipCategory() == kCategoryMajor && ship.GetDamageLevel() == 3;
}

// The weakest ship decides for all. While the offensive has a theatre centre, just the fleets that
// sailed from there hunt on; those of the other watches go home after their first prey.
bool CanHunt(CKavrelDoc& doc, const CForce& force, const CShipArray& ships) {
  constexpr int kMovesLeft = 9;
  const CBase* const pCentre = doc.GetSinarioHeader().m_pTheatreCentre;
  return TraceUnless<kHuntNoMorale>(force.m_nMorale != 0) &&
         TraceUnless<kHuntNoOil>(ships.GetMinMovesLeft() >= kMovesLeft) &&
         TraceUnless<kHuntNoShells>(!ships.Any(IsShortOfShells)) &&
         TraceUnless<kHuntDamaged>(!ships.Any(IsLargeAndHeavilyDamaged)) && (!pCentre || force.m_pDeparture == pCentre);
}

}  // namespace

CAct SendInterceptors(CKavrelDoc& doc, CStage& stage) {
  Trace<kHuntSail>(doc.GetSinarioHeader().m_pTheatreCentre);
  // At most one fleet sails in a call. An empty act means that no watch could send any.
  for (CBase* p : InRandomOrder(GetWatches(doc)))
    if (const CAct act = SendFrom(doc, *p, stage); !act.empty()) return act;
  return {};
}

void ComposeInterceptionFleet(CShipArray& ships, CShipArray& fleet, int nEnemySize, int nEnemyAircraft) {
  Trace<kHuntMakeUp>(nEnemySize, nEnemyAircraft);
  int nPlaces = kFleetPlaces;
  // The ship that makes the force strong enough does not count.
  for (int i = 0; i < kFleetCarriers; ++i) {
    CShip* const p = PopLargest(ships, ships.GetCarriers());
    if (!p) break;
    fleet.Add(p);
    const int nAircraft = fleet.GetOperationalCarrierAircraft();
    Trace<kHuntTakes>(p, nAircraft);
    // Leaves before the place is counted. Against 100 aircraft, two carriers with 60 each are
    // taken (60, then 120) and use up one place.
    if (nAircraft > nEnemyAircraft) break;
    --nPlaces;
  }
  // Steps of the carriers don't count here. Against 20000, ships of 9000 each are taken until
  // 27000, which makes three.
  for (int nSize = 0; nPlaces > 0 && nSize <= nEnemySize; --nPlaces) {
    CShip* const p = PopLargest(ships, ships.GetBattleshipsAndCruisers());
    if (!p) break;
    fleet.Add(p);
    nSize += GetMaxSteps(*p);
  }
  const auto isSmallWarship = [](const CShip& ship) { return ship.m_pClass->GetTypeGroup() == kGroupSmallWarship; };
  // Small warships have their own limit and take no heed of the places used above.
  for (int i = 0; i < kFleetPlaces; ++i) {
    CShip* const p = PopLargest(ships, ships.Select(isSmallWarship));
    if (!p) break;
    fleet.Add(p);
  }
}

bool GoOnHunting(CKavrelDoc& doc, CForce& force) {
  CBase* const pHome = force.m_pDeparture ? force.m_pDeparture->AsBase() : nullptr;
  if (!pHome) {  // its port is no more: back on the way that it came
    force.StartReturnToPort();
    return true;
  }
  const CShipArray ships = force.GetShips();
  Trace<kHuntGoesOn>(force);
  if (CanHunt(doc, force, ships)) {
    // Enemies who already have interceptors are included, so a fleet can stay on the prey that it
    // was sent after.
    const CForceArray inRange = GetSightedNear(doc, *pHome);
    Trace<kHuntInRange>(inRange);
    if (CForce* const pEnemy = ChooseNextPrey(force, ships, inRange)) {
      Trace<kHuntTarget>(pEnemy);
      PlotWay(force, "", {pEnemy->m_ptPos});
      force.m_pDestination = pEnemy;
      return true;
    }
  }
  const bool bStraight = IsLineFreeOfLand(doc, force.m_ptPos, pHome->m_ptPortOutside);
  PlotWay(force, "", {bStraight ? pHome->m_ptInterceptionCentre : force.m_ptPos, pHome->m_ptPortOutside}, pHome);
  force.m_pDestination = pHome;
  // Takes the fleet out of CountHunters and lets SailOn bring it in without another look for
  // enemies.
  force.m_nVoyageMode = kVoyageInterceptReturn;
  return true;
}

CForce* ChooseNextPrey(const CForce& hunter, const CShipArray& ships, const CForceArray& sighted) {
  const int nReach = ships.GetMoveDistance();
  const int nUpper = ships.GetWarshipUpperTotal();
  CForceArray inReach;
  CVolumeArray sizes;
  for (CForce* p : sighted) {
    const CStrength strength = GetStrength(*p);
    const int nKm = PointDistance(hunter.m_ptPos, p->m_ptPos) * kKmPerMapUnit;
    // Guns alone decide here, unlike in CanBeat: an enemy of 100 is passed over by a fleet of 69
    // and taken on by one of 70.
    if (nKm > nReach || strength.nUpper * 0.7 > nUpper) continue;
    inReach.Add(p);
    sizes.push_back(strength.nWorth);
  }
  return inReach.GetAt(sizes.RandomMaxIndex());
}
