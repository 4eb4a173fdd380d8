/*
 * Plans landings, sends the fleets and puts the troops ashore when they arrive. SendLandingFleet
 * lets the British go first and asks the Americans only if nothing came of it; both gather
 * possible targets, choose one with some chance in it and hand a CSortie to SendFleet. LandTroops
 * deals with fleets already at sea: it finds their goal from the voyage mode, has it scouted, and
 * lands if the forecast is good. The scenario header remembers the last targets and dates, which
 * keeps the next landings from repeating them too soon.
 */
#include "ai/landings.h"

#include <algorithm>
#include <vector>

#include "ai/fleets.h"
#include "ai/landing_fleets.h"
#include "ai/landing_forces.h"
#include "ai/offensive_targets.h"
#include "ai/paratroops.h"
#include "ai/random_order.h"
#include "ai/scouting.h"
#include "allies/carrier_aircraft.h"
#include "combat/land/land_prediction.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/forces/troops_aboard.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "orders/land/landing.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

namespace {

// A base that can be taken, and how strongly: one of the sixteen strengths, or so many transports.
struct CLandingPlan {
  CBase* pTarget;
  int nStrength;
};

// ---- the Americans

// The weakest that wins, every other time the next one. Few don't suffice on the beaches of Japan.
int ChooseStrength(CKavrelDoc& doc, const CLandingForces& forces, const CLandingTarget& target) {
  const CBase& base = *target.pBase;
  const int nTurn = doc.GetSinarioHeader().m_nDate;
  Trace<kLandingCheck>(base);
  int n = forces.FindWinning(base, target.bRaid ? CLandingForces::kStrongestRaid : CLandingForces::kStrengths);
  Trace<kLandingLeast>(n);
  // Strength 1 goes up to 2 on odd dates if there are fighting units ashore; 3 to 15 go up by one
  // when strength and date are both odd or both even. So 5 becomes 6 on date 31 but not on date
  // 30, and only if 6 would win as well. 2 stays, since 3 needs other ships.
  const bool bOneMore =
      n == 1 ? nTurn % 2 != 0 && base.m_LandList.GetTotalExceptRear() > 0
             : n > CLandingForces::kStrongestRaid && n < CLandingForces::kStrengths && (n - nTurn) % 2 == 0;
  if (TraceIf<kLandingOneMore>(bOneMore && forces.Wins(n + 1, base), n == 1 ? "１にアップ" : "＋１")) ++n;
  if (n == 0 || base.m_nRegion != kRegionJapan || n > 8) return n;
  // In Japan 1 to 4 are raised to 6, and 5 to 8 to 9. If the raised strength can't be formed or
  // wouldn't win, the place is dropped with 0, even though the weaker one would have won.
  const int nLeast = n <= 4 ? 6 : 9;
  n = forces.Wins(nLeast, base) ? nLeast : 0;
  Trace<kLandingLeastAtHome>(n == 0 ? "－１" : n == 6 ? "5" : "8");  // counted from 0
  return n;
}

// Not twice running in the same place, while there are others.
void LeaveOutLastTargets(const CSinarioHeader& header, std::vector<CLandingTarget>& targets) {
  const size_t nFound = targets.size();
  Trace<kLandingCandidates>(nFound);
  // The number found at the start decides: from two targets only the latest is struck out, from
  // three also the one before it. So at least one is left, as long as no base is listed twice.
  for (size_t i = 0; i < header.m_aLandingDestinations.size() && nFound >= i + 2; ++i)
    std::erase_if(targets, [&](const CLandingTarget& target) {
      return TraceIf<kLandingBefore>(target.pBase == header.m_aLandingDestinations[i], i == 0 ? "直前" : "前の前",
                                     target.pBase);
    });
}

// Of ten times four from near to far, four the other way round, one the easiest, and one any.
CBase* ChooseTarget(CKavrelDoc& doc, const std::vector<CLandingPlan>& plans, int nPercent) {
  if (plans.empty()) return nullptr;
  // Reckoned anew at each call from the plans that remain, so when the easiest has failed, the
  // next easiest takes its turn.
  const int nWeakest = std::ranges::min(plans, {}, &CLandingPlan::nStrength).nStrength;
  const bool bEasiest = nPercent >= 80 && nPercent < 90;
  CBaseArray targets;
  for (const CLandingPlan& plan : plans)
    if (!bEasiest || plan.nStrength == nWeakest) targets.Add(plan.pTarget);
  if (nPercent < 80) return ChooseLandingTarget(doc, targets, nPercent < 40 ? kNearBasesFirst : kCentresSecond);
  return targets[Random(targets.GetSize())];
}

// Tries one target with one strength. What can fail comes first, and each failure gives an empty
// act, so that SendAmericans can go on to another target.
CAct SailFromAmerica(CKavrelDoc& doc, CBase& target, int nStrength, CStage& stage) {
  constexpr int kTurnsBetweenBeaches = 20;
  CBase& home = *doc.GetOffMapBase(kUsWestPort);
  const CShipArray atHome = doc.GetShipArray().GetShipsAt(&home);
  const int nKm = GetShortestKm(doc, home, target);
  // Strengths 1 and 2 sail on small transports without escorts.
  const bool bEscorted = nStrength > CLandingForces::kStrongestRaid;
  CShipArray ships;
  if (nKm < 0) return {};
  const bool bHasTransports = ComposeLandingFleet(atHome, nStrength, ships);
  if (TraceIf<kLandingNoTransports>(!bHasTransports, nStrength)) return {};
  const bool bHasEscorts = !bEscorted || ComposeLandingEscort(atHome, nStrength, nKm, ships);
  if (TraceIf<kLandingNoEscorts>(!bHasEscorts, nStrength)) return {};
  Trace<kLandingFleet>(nStrength);
  LoadTankersWithHeavyOil(ships);
  LoadFuelCargoShips(ships);
  CRute* const pWay = FindWay(doc, home, target, ships, kThereAndBack);
  if (TraceIf<kLandingNoWay>(!pWay)) return {};
  Trace<kLandingWay>(pWay, nKm);

  // From here on nothing is refused any more: this takes weapons out of the national stock, and
  // they would be missing there if the fleet stayed in port.
  FillLandingCargo(ships, doc.GetNational(kNationUsa)->m_Stock, true);
  LoadCarrierAircraft(doc, kAmerican, kVoyageLandingOut, ships);
  CSinarioHeader& header = doc.GetSinarioHeader();
  // The latest stands first, as LeaveOutLastTargets expects; the older of the two drops out.
  header.m_aLandingDestinations = {&target, header.m_aLandingDestinations[0]};
  if (target.m_nRegion == kRegionJapan) header.m_nMainlandLandingStop = kTurnsBetweenBeaches;
  // The suffix makes the act non-empty in any case, which ends the search in SendAmericans.
  return SendFleet(doc, {ships, home, target, *pWay, kVoyageLandingOut}, stage) + Format(" 規模%d", nStrength);
}

CAct SendAmericans(CKavrelDoc& doc, CStage& stage) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const CDays today(header.m_nDate);
  Trace<kLandingSail>();
  // Month and turn must be both odd or both even: in month 5 turns 1 and 3 will do, in month 6
  // turns 2 and 4. Only one American landing is under way at a time, as a fleet found at sea stops
  // the next.
  if (TraceIf<kLandingNoCentre>(!header.m_pTheatreCentre) ||
      TraceIf<kLandingNotNow>((today.m_nMonth - today.m_nTurn) % 2 != 0) ||
      TraceIf<kLandingUnderWay>(doc.GetForceArray().FindAlliedLandingFleet()))
    return {};
  // Without ships: the plans show what the stock allows, and whether the fleet can be put together
  // is seen only in SailFromAmerica. That is why a plan may fail there and the next one is tried.
  const CLandingForces forces(doc, false);
  std::vector<CLandingPlan> plans;
  std::vector<CLandingTarget> targets = GetLandingTargets(doc);
  // A place that is alone isn't worth a fleet, nor are the last two targets. Every other month they are: else the war
  // can stand still.
  const bool bAnyPlace = today.m_nMonth % 2 == 0 && today.m_nTurn == 2;
  if (!bAnyPlace) LeaveOutLastTargets(header, targets);
  Trace<kLandingTargets>(targets.size());
  for (const CLandingTarget& target : targets) {
    const int nStrength = ChooseStrength(doc, forces, target);
    Trace<kLandingStrength>(target.pBase, nStrength);
    if (nStrength > 0) plans.push_back({target.pBase, nStrength});
  }
  // Drawn once for the whole search, so all tries of this call follow the same pattern.
  const int nPercent = Random(100);
  // Patterns 0 to 3: 39 gives 0, 79 gives 1, 85 gives 2 and 95 gives 3.
  Trace<kLandingPattern>(nPercent < 80 ? nPercent / 40 : nPercent / 10 - 6, nPercent);
  while (CBase* const pTarget = ChooseTarget(doc, plans, nPercent)) {
    const auto it = std::ranges::find(plans, pTarget, &CLandingPlan::pTarget);
    const int nStrength = it->nStrength;
    // Removed before the attempt, so that each target comes up once and the loop ends.
    plans.erase(it);
    // This also holds for the last one left after others have failed: of three plans, the third
    // isn't tried if the first two came to nothing, except when any place will do.
    if (TraceIf<kLandingAlone>(plans.empty() && !bAnyPlace)) return {};
    Trace<kLandingChosen>(pTarget, nStrength);
    CAct act = SailFromAmerica(doc, *pTarget, nStrength, stage);
    constexpr int kNextAfterRaid = CLandingForces::kStrongestRaid + 1;  // small transports don't get so far
    // If a raid can't sail, strength 3 may, since it needs troop transports and landing ships
    // instead. It has to win there by its own forecast.
    if (act.empty() && nStrength < kNextAfterRaid && TraceIf<kLandingAgain>(forces.Wins(kNextAfterRaid, *pTarget)))
      act = SailFromAmerica(doc, *pTarget, kNextAfterRaid, stage);
    if (!act.empty()) return act;
    Trace<kLandingNext>();
  }
  Trace<kLandingNowhere>();
  return {};
}

// ---- the British

// The fewest of the loaded transports whose troops would win there; 0: all are too few.
int CountTransportsNeeded(CKavrelDoc& doc, const CShipArray& ships, const CBase& target) {
  int nNeeded = 0;
  // Goes through all numbers without stopping at a defeat. More transports can fail where fewer
  // win, because WouldWin refuses troops beyond the capacity of the base: if 4 are too many and 3
  // and 2 win, the answer is 2.
  for (int n = CountStandardLoads(ships); n > 0; --n) {
    CShipArray transports;
    PickStandardLoadedTransports(ships, n, transports);
    CLandList troops;
    UnloadLandUnits(transports, troops, false);
    const bool bWins = WouldWin(doc, troops, target);
    Trace<kLandingWins>(target, n, bWins);
    if (bWins) nNeeded = n;
  }
  return nNeeded;
}

// All that could sail now.
std::vector<CSortie> GetBritishSorties(CKavrelDoc& doc, CBase& home) {
  constexpr int kDetourKm = 812;
  const CShipArray ships = doc.GetShipArray().GetReadyShipsAt(&home);
  Trace<kBritishTransports>(CountStandardLoads(ships));
  std::vector<CSortie> sorties;
  for (const auto* pBases : {&home.m_aFirstClassBases, &home.m_aSecondClassBases}) {
    for (CBase* p : *pBases) {
      // Bad weather or a Japanese fleet nearby rules a base out for now.
      if (!p->IsJapanese() || !IsClearOrCloudyAt(doc, *p) || IsJapaneseFleetNear(doc, *p)) continue;
      const int nTransports = CountTransportsNeeded(doc, ships, *p);
      // The longest way there and back with a detour on top. Destroyers that can't go so far
      // aren't taken as escorts.
      const int nKm = 2 * doc.GetUsaRuteArray().GetLongestLength(&home, p) * kKmPerMapUnit + kDetourKm;
      CShipArray fleet;
      PickStandardLoadedTransports(ships, nTransports, fleet);
      Trace<kBritishLandingNeeds>(p, nTransports, nKm);
      // Without enough transports no escort is composed at all.
      const bool bComplete = nTransports > 0 && ComposeEscortFleet(ships, nTransports, nKm, fleet);
      if (TraceIf<kBritishLandingWeak>(!bComplete)) continue;
      if (CRute* const pWay = FindWay(doc, home, *p, fleet, kThereAndBack))
        sorties.push_back({fleet, home, *p, *pWay, kVoyageLandingOut});
    }
  }
  return sorties;
}

// Goes only on turns 4 and 8 of a month, and at least 12 turns after the last one: after a landing
// on date 40 not before 52. A negative date means that there was none.
CAct SendBritish(CKavrelDoc& doc, CStage& stage) {
  constexpr int kTurnsBetween = 12;
  CSinarioHeader& header = doc.GetSinarioHeader();
  CBase* const pHome = doc.GetBaseArray().FindByName("ｱｯｽﾞ");
  const int nTurn = CDays(header.m_nDate).m_nTurn, nLast = header.m_nBritishLandingTurn;
  Trace<kBritishLanding>(nLast);
  if (!pHome || !pHome->IsAllied() ||
      TraceIf<kBritishLandingNotNow>((nTurn != 4 && nTurn != 8) ||
                                     (nLast >= 0 && header.m_nDate < nLast + kTurnsBetween)))
    return {};
  const std::vector<CSortie> sorties = GetBritishSorties(doc, *pHome);
  if (TraceIf<kBritishLandingNowhere>(sorties.empty())) return {};
  const int nSorties = static_cast<int>(sorties.size());
  int i = Random(nSorties);
  // Not where they landed last, if there is another place.
  const bool bAgain = &sorties[i].goal == header.m_pBritishLandingTarget && nSorties > 1;
  // Steps on by 1 to nSorties - 1 places and round the end, so it can't come back to the same one:
  // with 4 sorties and i = 2 it gives 3, 0 or 1.
  if (TraceIf<kBritishLandingBefore>(bAgain, sorties[i].goal)) i = (i + 1 + Random(nSorties - 1)) % nSorties;
  const CSortie& sortie = sorties[i];
  Trace<kBritishLandingTarget>(sortie.goal);
  header.m_pBritishLandingTarget = &sortie.goal;
  header.m_nBritishLandingTurn = header.m_nDate;
  return SendFleet(doc, sortie, stage);
}

// ---- ashore

CAct Land(CKavrelDoc& doc, CForce& fleet, CBase& target, CStage& stage) {
  const CAct act = fleet.m_strName + " " + target.m_strName;  // the fleet may be lost
  // Dropped first, because LandOnBase takes the paratroops into the same battle.
  const CCarryList dropped = DropParatroops(doc, target, stage);
  Trace<kLandsNow>(target, dropped.CountLandUnits());
  if (const CRefusal why = LandOnBase(doc, fleet, target, stage, &dropped)) return act + " " + why;
  // After a repulse the base counts as scouted today, so the next attempt doesn't have to wait for
  // a reconnaissance.
  if (target.IsJapanese()) target.m_nLastReconnaissance = doc.GetSinarioHeader().m_nDate;  // they have seen enough
  return act + (target.IsAllied() ? " 占領" : " 撃退");
}

}  // namespace

CAct LandTroops(CKavrelDoc& doc, CStage& stage) {
  constexpr int kFresh = 2;  // turns
  // Ends with the first fleet that scouts or lands; those that can do neither are passed over.
  for (CForce* p : InRandomOrder(doc.GetForceArray())) {
    CBase* const pTarget = p->IsJapanese() || p->IsAtBase() ? nullptr : GetLandingGoal(*p);
    if (!pTarget || TraceIf<kLandsNowhere>(!pTarget->IsJapanese(), p)) continue;
    const CRefusal why = IsOffCoast(*p, *pTarget) ? CheckLanding(doc, *p, *pTarget) : "上陸可能範囲外";
    const bool bCanLand = !why, bKnown = WasScouted(doc, *pTarget, kFresh);
    Trace<kAshoreCheck>(p, VoyageModeNames[p->m_nVoyageMode], pTarget, why ? why : "○", bKnown ? "有効" : "無効");
    // Scouting uses up the act, and the landing follows in a later call when WasScouted holds. A
    // fleet still on its way out has its goal scouted before it is near enough to land; one that
    // has turned round only if it could land now.
    if (!bKnown && (bCanLand || (p->m_nVoyageMode == kVoyageLandingOut && !p->m_bSeaOperationDone)))
      if (const CAct act = ScoutBase(doc, *pTarget, stage); TraceIf<kLandsScoutFirst>(!act.empty()))
        return p->m_strName + " 偵察 " + act;
    if (!bCanLand) continue;
    // Without a scout they dare it.
    if (TraceIf<kLandsUnseen>(!bKnown) ? GetTroopsAboard(doc, *p).GetTotalExceptRear() > 0
                                       : WouldWin(doc, *p, *pTarget))
      return Land(doc, *p, *pTarget, stage);
    Trace<kLandsNot>(pTarget);
  }
  return {};
}

CAct SendLandingFleet(CKavrelDoc& doc, CStage& stage) {
  Trace<kLandingSorties>();
  const CAct act = SendBritish(doc, stage);
  return act.empty() ? SendAmericans(doc, stage) : act;
}

// ---- a fleet with troops aboard

CLandList GetTroopsAboard(CKavrelDoc& doc, const CForce& fleet) {
  CLandList units;
  UnloadLandUnits(doc.GetShipArray().GetShipsAt(&fleet), units, false);
  return units;
}

// Null for fleets that aren't on a landing voyage, and for goals that are no base. On the way back
// the target is the point of departure, so a fleet that has turned round can still land there.
CBase* GetLandingGoal(const CForce& fleet) {
  const bool bTurnedRound = fleet.m_nVoyageMode == kVoyageLandingReturn;
  if (!bTurnedRound && fleet.m_nVoyageMode != kVoyageLandingOut) return nullptr;
  const CLink<CBasePoint>& pGoal = bTurnedRound ? fleet.m_pDeparture : fleet.m_pDestination;
  return pGoal ? pGoal->AsBase() : nullptr;
}

// The limit itself still counts as off the coast; a fleet in port doesn't, however near it is.
bool IsOffCoast(const CForce& fleet, const CBase& base) {
  return !fleet.IsAtBase() && PointDistance(fleet.m_ptPos, base.m_ptPos) <= kOffCoast;
}

// The forecast for a fleet at sea, with the troops and ammunition it really has aboard, and
// without the fine weather assumed in planning.
bool WouldWin(CKavrelDoc& doc, const CForce& fleet, const CBase& target) {
  CLandList troops, defence;
  const int nAmmunition = UnloadLandUnits(fleet.GetShips(), troops, false);
  const int nDefenceAmmunition = target.GetFieldForces(defence);
  Trace<kLandingAttackers>(nAmmunition, troops);
  Trace<kLandingDefenders>(nDefenceAmmunition, defence);
  // Ships without troops never win, and the forecast isn't asked about them.
  return troops.GetTotal() > 0 && PredictLandBattle(doc, {.attacker = fleet,
                                                          .base = target,
                                                          .attack = troops,
                                                          .defence = defence,
                                                          .nAttackAmmunition = nAmmunition,
                                                          .nDefenceAmmunition = nDefenceAmmunition}) >= kPredictVictory;
}
