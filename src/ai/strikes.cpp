/*
 * Sends Allied carrier and gun fleets against Japanese bases and lets those that have arrived
 * shell the coast. A strike is tried from the theatre centre first and from the Indian Ocean if
 * that yields nothing; a task force is tried fast first, then slow. In each case ready ships are
 * gathered, a fleet composed, a target chosen and a way found before the fleet is sent. An empty
 * CAct means that nothing sailed, and the callers rely on it to try the next possibility. The
 * voyage mode given at departure later tells BombardCoast which base the fleet came for.
 */
#include "ai/strikes.h"

#include <algorithm>

#include "ai/fleets.h"
#include "ai/offensive_targets.h"
#include "ai/special_raid.h"
#include "ai/strike_fleets.h"
#include "allies/carrier_aircraft.h"
#include "data/forces/army_array.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "orders/fleet/approach.h"
#include "platform/trace_lines.h"

namespace {

CShipArray GetReadyShips(CKavrelDoc& doc, const CBase& port) {
  return doc.GetShipArray().GetShipsAt(&port).GetReadyFullOilShips().GetFullConditionShips();
}

// ---- strikes

CAct SendToStrike(CKavrelDoc& doc, const CShipArray& fleet, CBase& home, CBase& target, CStage& stage) {
  CRute* const pWay = FindWay(doc, home, target, fleet, kThereAndBack);
  if (!pWay) return {};
  // Fleets without enough guns for the coast get the mode that stops short. GetCoastBefore doesn't
  // know that mode, so they shell nothing while they have it.
  const int nVoyageMode = TraceIf<kStrikeStopsShort>(!HasStrikeGuns(fleet)) ? kVoyageStrikeShort : kVoyageStrikeOut;
  return SendFleet(doc, {fleet, home, target, *pWay, nVoyageMode}, stage);
}

// What keeps everybody in port. The ships there take their oil from the garrison, which needs some itself.
const char* FindSailingObstacle(CKavrelDoc& doc, const CBase* pCentre) {
  // Ready and landed stores count together: 20000 and 9000 of heavy oil make 29000, and the fleet
  // stays. The first lack found is the one reported.
  constexpr struct {
    int nMaterial, nAmount;
    const char* pszWhy;
  } kNeeds[] = {{kHeavyOil, 30000, "ＰＡＣＦ重油不足"},
                {kLightOil, 3000, "ＰＡＣＦ軽油不足"},
                {kAmmunition, 10000, "ＰＡＣＦ弾薬不足"}};
  // This test has to come first, since all that follow look into the base.
  if (!pCentre) return "PACFなし";
  if (pCentre->m_bOffMap) return "ＰＡＣＦが米本土西部";
  if (TraceIf<kStrikeWeather>(!IsClearOrCloudyAt(doc, *pCentre), WeatherNames[doc.GetWeather().GetWeatherAt(*pCentre)]))
    return "ＰＡＣＦ天候は空母の発着不可";
  CMaterial ready, landed;
  doc.GetArmyArray().CollectMaterialsAt(pCentre, ready, landed);
  for (const auto& [nMaterial, nAmount, pszWhy] : kNeeds)
    if (ready.GetAmount(nMaterial) + landed.GetAmount(nMaterial) < nAmount) return pszWhy;
  return nullptr;
}

// Up to three attempts: fast ships, then slow ones, then all. Each new attempt starts from an
// empty fleet, so ships of different attempts don't mix.
CShipArray ComposeStrike(const CShipArray& ships) {
  CShipArray fleet;
  ComposeFastCarrierFleet(ships, fleet);
  for (const CShipArray& others : {ships.GetSlowShips(), ships}) {
    if (MeetsStrikeConditions(fleet)) break;
    fleet.RemoveAll();
    ComposeCarrierFleetByAircraft(others, fleet);
  }
  // The loop doesn't test its last attempt; that is done here.
  if (!MeetsStrikeConditions(fleet)) return {};
  const int nLarge = ships.CountCarriers() + ships.GetBattleshipsAndCruisers().GetSize();
  const int nEscorts = ships.CountDestroyers() + ships.GetMinesweepers().GetSize();
  Trace<kStrikeEscorts>(nEscorts, nLarge, nLarge > 0 ? nEscorts / nLarge : 0);
  // Where escorts are scarcer than large ships, the fleet takes no more than one for each of its
  // majors, so that others keep some. With 12 escorts for 15 large ships, a fleet with 8 majors
  // asks for 8.
  ComposeMinesweepingGroup(ships, fleet, nEscorts < nLarge ? fleet.CountMajorShips() : kFleetPlaces);
  return fleet;
}

CAct SendFromCentre(CKavrelDoc& doc, CStage& stage) {
  CBase* const pCentre = doc.GetSinarioHeader().m_pTheatreCentre;
  Trace<kStrikeFromCentre>(pCentre);
  const char* pszWhy = FindSailingObstacle(doc, pCentre);
  // A missing centre already counts as an obstacle, so pCentre is used only when it exists. Each
  // later step is likewise skipped once there is a reason to stay.
  const CShipArray fleet = pszWhy ? CShipArray() : ComposeStrike(GetReadyShips(doc, *pCentre));
  if (!pszWhy && fleet.IsEmpty()) pszWhy = "打撃艦隊として成立する分の戦力がたりない";
  CBase* const pTarget = pszWhy ? nullptr : ChooseStrikeTarget(doc, *pCentre, false, fleet.GetCarrierAircraftTotal());
  if (!pszWhy && !pTarget) pszWhy = "ＰＡＣＦ戦区内に日本根拠地なし";
  if (pszWhy) Trace<kStrikeObstacle>(pszWhy);
  return pTarget ? SendToStrike(doc, fleet, *pCentre, *pTarget, stage) : CAct();
}

// Every six weeks or so, and never where the Japanese fleet is about.
CAct SendFromIndianOcean(CKavrelDoc& doc, CStage& stage) {
  constexpr int kTurnsBetween = 12, kReserveKm = 812;
  CSinarioHeader& header = doc.GetSinarioHeader();
  const int nTurn = CDays(header.m_nDate).m_nTurn;
  CBase* const pHome = doc.GetBaseArray().FindByName("ｱｯｽﾞ");
  const int nLast = header.m_nBritishStrikeTurn;
  Trace<kBritishStrike>(nLast);
  // Only turns 1 and 6 of the month will do, and 12 turns must have passed: after a strike on day
  // number 100, 111 is too early and 112 is not. A negative last turn means that there is nothing
  // to wait for. The base is tested for null before its weather is asked.
  if (TraceIf<kBritishStrikeNotNow>((nTurn != 1 && nTurn != 6) ||
                                    (nLast >= 0 && header.m_nDate - nLast < kTurnsBetween)) ||
      !pHome || !pHome->IsAllied() || TraceIf<kBritishStrikeWeather>(!IsClearOrCloudyAt(doc, *pHome)))
    return {};
  CBase* const pTarget = ChooseStrikeTarget(doc, *pHome, true, 0);
  Trace<kBritishStrikeTarget>(pTarget);
  if (!pTarget || IsJapaneseFleetNear(doc, *pTarget)) return {};

  const CShipArray ships = GetReadyShips(doc, *pHome);
  // The longest way counts, there and back, with a reserve on top, so the destroyers are chosen
  // before the actual way is known.
  const int nRange = 2 * doc.GetUsaRuteArray().GetLongestLength(pHome, pTarget) * kKmPerMapUnit + kReserveKm;
  CShipArray fleet;
  Trace<kBritishStrikeRange>(nRange);
  // The destroyers that can go the distance set the size of the whole group: with 6 of them, at
  // most 6 carriers and majors sail. Without such destroyers the group is asked for no ships, and
  // the next test ends the attempt.
  ComposeCarrierGroup(
      ships, fleet,
      std::min(ships.GetDestroyers().Count([=](const CShip& ship) { return ship.m_pClass->GetRange() >= nRange; }),
               kFleetPlaces),
      nRange);
  if (TraceIf<kBritishStrikeWeak>(!MeetsStrikeConditions(fleet))) return {};
  const CAct act = SendToStrike(doc, fleet, *pHome, *pTarget, stage);
  // The wait begins only when a fleet has really left; a failed attempt may be repeated on the
  // next suitable turn.
  if (!act.empty()) header.m_nBritishStrikeTurn = header.m_nDate;
  return act;
}

// ---- task forces

CAct SendAcrossOcean(CKavrelDoc& doc, const CShipArray& fleet, CBase* pTarget, int nVoyageMode, CStage& stage) {
  // The base must exist. SendTaskForce makes sure of it before it calls anything that leads here.
  CBase& home = *doc.GetOffMapBase(kUsWestPort);
  if (!pTarget) return {};
  LoadTankersWithHeavyOil(fleet);
  CRute* const pWay = FindWay(doc, home, *pTarget, fleet, kThereAndBack);
  if (!pWay) return {};
  // Aircraft come aboard only once there is a way, so a fleet that stays gets none.
  LoadCarrierAircraft(doc, kAmerican, nVoyageMode, fleet);
  const CAct act = SendFleet(doc, {fleet, home, *pTarget, *pWay, nVoyageMode}, stage);
  doc.GetSinarioHeader().NextAlliedFleetNumber();  // a task force takes two
  return act;
}

CAct SendFastTaskForce(CKavrelDoc& doc, const CShipArray& ships, bool bSpecial, CStage& stage) {
  constexpr int kTurnsBetween = 30;
  // The whole port is tested before composing; the slow force is instead judged by the finished
  // fleet.
  if (!CanFormFastCarrierForce(ships)) return {};
  CShipArray fleet;
  ComposeFastCarrierFleet(ships, fleet);
  ComposeDestroyerScreen(ships, fleet, bSpecial);
  CBase* const pTarget =
      bSpecial ? doc.GetOffMapBase(kLaunchPoint) : ChooseRaidTarget(doc, fleet.GetCarrierAircraftTotal());
  Trace<kTaskForceTarget>("高速", pTarget);
  const CAct act = SendAcrossOcean(doc, fleet, pTarget, bSpecial ? kVoyageSpecialForceOut : kVoyageTaskForceOut, stage);
  // Set only after a special force has left, so an ordinary one doesn't hold up the next special
  // raid.
  if (bSpecial && !act.empty()) doc.GetSinarioHeader().m_nSpecialTaskForceStop = kTurnsBetween;
  return act;
}

CAct SendSlowTaskForce(CKavrelDoc& doc, const CShipArray& ships, CStage& stage) {
  CShipArray fleet;
  ComposeSlowCarrierFleet(ships, fleet);
  ComposeDestroyerScreen(ships, fleet, false);
  // Ships picked so far have not been changed, so giving up here costs nothing.
  if (!HasBalancedTaskForce(fleet)) return {};
  Trace<kTaskForceSlow>();
  CBase* const pTarget = ChooseIslandToRaid(doc, fleet.GetCarrierAircraftTotal());
  Trace<kTaskForceTarget>("低速", pTarget);
  return SendAcrossOcean(doc, fleet, pTarget, kVoyageTaskForceOut, stage);
}

// ---- bombardment

// The target off which it lies. Who has turned round there calls it his departure.
CBase* GetCoastBefore(const CForce& force) {
  const int nMode = force.m_nVoyageMode;
  const bool bOut = nMode == kVoyageStrikeOut || nMode == kVoyageTaskForceOut;
  if (!bOut && nMode != kVoyageStrikeReturn && nMode != kVoyageReturnToPort) return nullptr;
  // On the way out the target is the destination, on the way back the departure. Taking the wrong
  // one would have the fleet shell its own home, which the test for a Japanese base also prevents.
  CBasePoint* const pPoint = bOut ? force.m_pDestination : force.m_pDeparture;
  CBase* const pBase = pPoint ? pPoint->AsBase() : nullptr;
  if (!pBase || !pBase->IsJapanese()) return nullptr;
  // The fleet must be at exactly the point outside the port; being close isn't enough.
  const bool bThere = force.m_ptPos == pBase->m_ptPortOutside;
  return TraceUnless<kCoastNotThere>(bThere, force, pBase, bOut ? "目的地点に未到着" : "艦砲射撃可能地点にはいない")
             ? pBase
             : nullptr;
}

bool IsWorthShelling(const CForce& force, const CBase& base) {
  constexpr int kManyMines = 600, kFewestSweepers = 3;
  // From 600 mines on, three active minesweepers are needed. With 599 none is.
  const bool bMined = base.m_nSeaMines >= kManyMines && force.GetShips().CountActiveMinesweepers() < kFewestSweepers;
  return TraceUnless<kCoastWorthless>(HasMilitaryValue(base), base) && TraceUnless<kCoastMined>(!bMined);
}

}  // namespace

CAct SendStrike(CKavrelDoc& doc, CStage& stage) {
  const CAct act = SendFromCentre(doc, stage);
  return act.empty() ? SendFromIndianOcean(doc, stage) : act;
}

// Works only while the theatre centre is the American west coast base itself. Fast and slow forces
// draw on the same list of undamaged, fully fuelled ships.
CAct SendTaskForce(CKavrelDoc& doc, CStage& stage) {
  const CBase* const pHome = doc.GetOffMapBase(kUsWestPort);
  const CBase* const pCentre = doc.GetSinarioHeader().m_pTheatreCentre;
  Trace<kTaskForceSail>(pCentre);
  if (!pHome || TraceIf<kTaskForceNotHome>(pCentre != pHome)) return {};
  const bool bSpecial = TraceUnless<kTaskForceNoSpecial>(MaySendSpecialRaid(doc));
  const CShipArray ships = doc.GetShipArray().GetShipsAt(pHome).GetReadyFullOilShips().GetUndamagedShips();
  const CAct act = SendFastTaskForce(doc, ships, bSpecial, stage);
  return act.empty() ? SendSlowTaskForce(doc, ships, stage) : act;
}

CAct BombardCoast(CKavrelDoc& doc, CStage& stage) {
  Trace<kCoastThinks>();
  for (CForce* p : doc.GetForceArray()) {
    if (p->IsJapanese() || !p->m_bFleet || p->m_pLink) continue;
    CBase* const pBase = GetCoastBefore(*p);
    if (!pBase || TraceIf<kCoastDone>(p->m_bLandOperationDone, p) || !IsWorthShelling(*p, *pBase)) continue;
    const CAct act = p->m_strName + " " + pBase->m_strName;
    // A refusal doesn't end the search: the next fleet gets its chance. The first bombardment that
    // begins does, so one call shells at most one base.
    const CRefusal why = BombardBase(doc, *p, *pBase, stage);
    Trace<kCoastFire>(act, why ? why : "開始");
    if (!why) return act;
  }
  return {};
}
