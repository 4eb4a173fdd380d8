/*
 * Chooses and carries out one command of the Allied computer player. ThinkCpu first brings
 * submarines, sightings and forces up to date, then goes through four families of steps in an
 * order that depends on the date. Steps are tried one after the other until one returns an act
 * that isn't empty; this ends the search, so at most one step acts per call. A result of false
 * means that no step found anything to do.
 */
#include "ai/computer_player.h"

#include <algorithm>
#include <array>
#include <vector>

#include "ai/air_moves.h"
#include "ai/air_strikes.h"
#include "ai/fleet_interception.h"
#include "ai/fleets.h"
#include "ai/land_war.h"
#include "ai/landings.h"
#include "ai/scouting.h"
#include "ai/special_raid.h"
#include "ai/strategic_raids.h"
#include "ai/strikes.h"
#include "ai/submarine_patrols.h"
#include "ai/submarine_sorties.h"
#include "ai/supply.h"
#include "ai/transfers.h"
#include "ai/unloading.h"
#include "allies/reform_force.h"
#include "combat/naval/fleet_tactics.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/sightings.h"
#include "orders/fleet/sea_events.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

namespace {

enum EFamily { kAtOnce, kAir, kLand, kSea };
constexpr const char* kFamilyNames[] = {"緊急", "航空", "陸戦", "海上"};

// What an Allied command can be, in the order in which it is tried; the first step that acts is the command. Fleets are
// sent out and moved in one of four orders, drawn for each command, so that no kind of sortie always comes first.
constexpr struct CStep {
  EFamily family;
  ECheckFlag stop;  // a debug switch
  const char* pszName;
  CAct (*pAct)(CKavrelDoc& doc, CStage& stage);
  // One column for each order, the lower number first: in column 0 MoveFleetAtSea leads with 0, in
  // column 2 SendSupplies with 1. WorkInPort has 9 everywhere and so is always last. Other
  // families leave this at zeros and go by their place in the table.
  std::array<int, 4> aPlaces = {};  // of kSea
} kSteps[] = {
    {kAtOnce, CF_CPU_SEA_OPERATION_STOP, "迎撃出港", SendInterceptors},
    {kAtOnce, CF_CPU_LAND_OPERATION_STOP, "上陸作戦", LandTroops},
    {kAtOnce, CF_CPU_LAND_OPERATION_STOP, "占領根拠地緊急補充", ShareFuel},
    {kAtOnce, CF_CPU_LAND_OPERATION_STOP, "補充部隊出撃", SendReplacements},
    {kAtOnce, CF_CPU_LAND_OPERATION_STOP, "鉄道敷設部隊出撃", SendRailwayUnit},
    {kAtOnce, CF_CPU_LAND_OPERATION_STOP, "艦砲射撃", BombardCoast},
    {kAtOnce, CF_CPU_AIR_OPERATION_STOP, "艦⇒在泊爆撃・戦術爆撃", StrikeFromCarriers},
    {kAtOnce, CF_CPU_AIR_OPERATION_STOP, "艦⇒艦爆撃・根⇒艦爆撃", StrikeFleets},
    {kAtOnce, CF_CPU_AIR_OPERATION_STOP, "特殊艦隊⇒日本根拠地爆撃", FlySpecialRaid},
    {kAtOnce, CF_CPU_AIR_OPERATION_STOP, "開戦偵察", ScoutOnFirstDay},
    {kAir, CF_CPU_AIR_OPERATION_STOP, "戦略爆撃", RaidIndustry},
    {kAir, CF_CPU_AIR_OPERATION_STOP, "根⇒在泊爆撃１・戦術爆撃１", StrikeWithDiveBombers},
    {kAir, CF_CPU_AIR_OPERATION_STOP, "航空機進出", MoveOntoMap},
    {kAir, CF_CPU_AIR_OPERATION_STOP, "飛行艇進出", MoveFlyingBoats},
    {kAir, CF_CPU_AIR_OPERATION_STOP, "航空機前進", MoveAlongRoutes},
    {kAir, CF_CPU_AIR_OPERATION_STOP, "根⇒戦術爆撃２・在泊爆撃２", StrikeWithAllBombers},
    {kAir, CF_CPU_AIR_OPERATION_STOP, "偵察", ScoutEnemy},
    {kLand, CF_CPU_LAND_OPERATION_STOP, "陸上作戦", AttackOverLand},
    {kLand, CF_CPU_LAND_OPERATION_STOP, "軍の移動", MarchOn},
    {kSea, CF_CPU_SEA_OPERATION_STOP, "打撃艦隊出港", SendStrike, {1, 1, 6, 2}},
    {kSea, CF_CPU_SEA_OPERATION_STOP, "機動艦隊出港", SendTaskForce, {3, 4, 3, 6}},
    {kSea, CF_CPU_SEA_OPERATION_STOP, "潜水隊出港", SendSubmarines, {7, 7, 7, 7}},
    {kSea, CF_CPU_SEA_OPERATION_STOP, "艦隊移動", MoveFleetAtSea, {0, 8, 8, 8}},
    {kSea, CF_CPU_SEA_OPERATION_STOP, "帰港艦隊出港", SendShipsHome, {2, 2, 5, 1}},
    {kSea, CF_CPU_SEA_OPERATION_STOP, "回航艦隊出港", SendShipsForward, {4, 5, 4, 3}},
    {kSea, CF_CPU_SEA_OPERATION_STOP, "補充艦隊出港", SendSupplies, {5, 6, 1, 4}},
    {kSea, CF_CPU_SEA_OPERATION_STOP, "上陸艦隊出港", SendLandingFleet, {6, 3, 2, 5}},
    {kSea, CF_CPU_SEA_OPERATION_STOP, "入港中艦隊", WorkInPort, {9, 9, 9, 9}},
};

// Urgent steps always lead. Month and turn both even put air first, both odd the sea; otherwise
// land comes first, as in month 4, turn 3.
std::array<EFamily, 4> GetOrder(const CDays& date) {
  const bool bEvenMonth = date.m_nMonth % 2 == 0, bEvenTurn = date.m_nTurn % 2 == 0;
  if (bEvenMonth && bEvenTurn) return {kAtOnce, kAir, kLand, kSea};
  if (!bEvenMonth && !bEvenTurn) return {kAtOnce, kSea, kAir, kLand};
  return {kAtOnce, kLand, kSea, kAir};
}

// They are the same before every command, whoever moved last.
void FollowTheWar(CKavrelDoc& doc, CStage& stage) {
  // Sightings are only renewed if submarines have surfaced, and in this order: detection, then the
  // list of discovered enemies, then the report.
  if (SurfaceSubmarines(doc)) {
    UpdateForceDetection(doc);
    CollectDiscoveredEnemies(doc, true);
    ReportSightings(doc, true, stage);
  }
  ReformForce(doc);
  ChooseAlliedBattleTimes(doc);
}

// False both for a step that is switched off and for one that found nothing to do, so callers
// simply go on to the next.
bool Act(CKavrelDoc& doc, CStage& stage, const CStep& step) {
  if (CheckFlags[step.stop]) return false;
  const CAct act = step.pAct(doc, stage);
  if (act.empty()) return false;
  Trace<kCommand>(CDays(doc.GetSinarioHeader().m_nDate), step.pszName, act);
  return true;
}

bool ActAtSea(CKavrelDoc& doc, CStage& stage) {
  // Dividing by 25 gives 0 to 3 with equal chances, the columns of aPlaces: 60 gives 2. The debug
  // switch holds it at 0.
  const int nOrder = CheckFlags[CF_USA_COMMAND_FIX] ? 0 : Random(100) / 25;
  Trace<kSailPattern>(doc.GetSinarioHeader().m_pTheatreCentre, nOrder);
  std::vector<const CStep*> steps;
  for (const CStep& step : kSteps)
    if (step.family == kSea) steps.push_back(&step);
  std::ranges::stable_sort(steps, {}, [=](const CStep* p) { return p->aPlaces[nOrder]; });
  // Stops at the first step that acts; the later ones aren't even called.
  return std::ranges::any_of(steps, [&](const CStep* p) { return Act(doc, stage, *p); });
}

}  // namespace

bool ThinkCpu(CKavrelDoc& doc, CStage& stage) {
  const CThought thought;
  FollowTheWar(doc, stage);
  const CSinarioHeader& header = doc.GetSinarioHeader();
  // Returns true though nothing was done, so that the command counts as used. It stands after
  // FollowTheWar, which therefore runs for lost commands too.
  if (header.m_nSurpriseCommands > 0) return true;  // they lose the command
  for (const EFamily family : GetOrder(CDays(header.m_nDate))) {
    Trace<kThinksOf>(kFamilyNames[family]);
    if (family == kAir) Trace<kAirThinks>();
    // Steps at sea run only through ActAtSea, in the order drawn. If none acts, the loop below
    // skips them and the next family gets its turn.
    if (family == kSea && ActAtSea(doc, stage)) return true;
    for (const CStep& step : kSteps)
      if (family != kSea && step.family == family && Act(doc, stage, step)) return true;
  }
  return false;
}
