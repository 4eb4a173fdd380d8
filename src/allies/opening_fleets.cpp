/*
 * Puts the Allied fleets of a scenario on their way when it opens. A table gives ranges of fleets
 * with their start, the distance left and possible goals; goals that Japan no longer holds are
 * struck out and one of the rest is drawn for each fleet. The fleet then sets out from its base or
 * is moved along its route until it is near enough. The homeland invasion adds three landing
 * fleets and marks Japan's home bases as just reconnoitred. Fleets, bases and named routes are
 * found by their text, so the strings must match the data exactly.
 */
#include "allies/opening_fleets.h"

#include <algorithm>
#include <vector>

#include "allies/arrivals.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/off_map_places.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "data/world/sinarios.h"
#include "doc/kavrel_doc.h"
#include "platform/containers.h"
#include "platform/random.h"
#include "platform/text.h"

namespace {

constexpr const char* kAlliedHome = nullptr;  // the first off-map base
constexpr const char* kAnyRute = nullptr;     // the first between the two bases
constexpr int kInPort = 0;                    // starts with the scenario, from its base

// A named route is looked up from the start base alone, so its name has to lead to the goal given
// beside it.
struct CChoice {
  const char* pszGoal;
  const char* pszRute = kAnyRute;
};

// One of the choices is drawn for each fleet.
struct CPlan {
  // Both ends count: 1 to 4 sends four fleets, each with a draw of its own.
  int nFirstFleet;
  int nLastFleet;
  int nVoyageMode;  // -1: as the scenario has it
  const char* pszStart;
  int nKmLeft;
  std::vector<CChoice> choices;
  bool bWithinTurn = false;  // it arrives in the first turn
};

// clang-format off
const std::vector<CPlan>& GetPlans(int nSinario) {
  static const std::vector<CPlan> kGuadalcanal = {
      {1, 1, kVoyageStrikeOut, "ﾆｭｰｶﾚﾄﾞﾆｱ", kInPort, {{"ｶﾞﾀﾞﾙｶﾅﾙ"}}},
      {2, 2, kVoyageLandingOut, kAlliedHome, 1200, {{"ｶﾞﾀﾞﾙｶﾅﾙ"}}, true},
  };
  // One goal may stand here twice with different routes, which raises its share: two of these
  // three choices lead to ﾌﾞｰｹﾞﾝﾋﾞﾙ.
  static const std::vector<CPlan> kTarawa = {
      {1, 4, -1, "ﾆｭｰｶﾚﾄﾞﾆｱ", kInPort,
       {{"ﾌﾞｰｹﾞﾝﾋﾞﾙ", "打撃・機動　→ﾌﾞｰｹﾞﾝﾋﾞﾙ①"}, {"ﾌﾞｰｹﾞﾝﾋﾞﾙ", "打撃・機動　→ﾌﾞｰｹﾞﾝﾋﾞﾙ②"}, {"ﾀﾗﾜ", "打撃・機動　→ﾀﾗﾜ①"}}},
      {5, 5, kVoyageLandingOut, kAlliedHome, 2300, {{"ﾀﾗﾜ"}}},
  };
  static const std::vector<CPlan> kMarianas = {
      {1, 4, -1, "ｴﾆｳｪﾄｸ", kInPort,
       {{"ﾄﾗｯｸ", "打撃・機動　→ﾄﾗｯｸ①"}, {"ﾏｰｶｽ", "打撃・機動　→ﾏｰｶｽ①"}, {"ｻｲﾊﾟﾝ", "打撃・機動　→ｻｲﾊﾟﾝ①"}}},
      {5, 5, -1, kAlliedHome, 2300,
       {{"ｻｲﾊﾟﾝ", "補充・上陸　→ｻｲﾊﾟﾝ①"}, {"ｻｲﾊﾟﾝ", "補充・上陸　→ｻｲﾊﾟﾝ③"}, {"ｸﾞｧﾑ", "補充・上陸　→ｸﾞｧﾑ①"}}},
      {6, 6, -1, kAlliedHome, 3100,
       {{"ｳｪｰｸ", "補充・上陸　→ｳｪｰｸ③"}, {"ﾍﾟﾘﾘｭｰ", "補充・上陸　→ﾍﾟﾘﾘｭｰ③"}, {"ﾃﾆｱﾝ", "補充・上陸　→ﾃﾆｱﾝ①"}}},
      {7, 7, -1, kAlliedHome, 3900,
       {{"ﾅｳﾙ", "上陸　→ﾅｳﾙ①"}, {"ﾓｰﾄﾛｯｸ", "上陸　→ﾓｰﾄﾛｯｸ②"}, {"ｳﾙｼｰ", "補充・回航　→ｳﾙｼｰ②"}}},
      {8, 8, -1, kAlliedHome, 2300,
       {{"ﾎﾛﾑｼﾛ", "補充・回航　→ﾎﾛﾑｼﾛ①"}, {"ﾎﾛﾑｼﾛ", "補充・回航　→ﾎﾛﾑｼﾛ②"}, {"ﾎﾛﾑｼﾛ", "補充・回航　→ﾎﾛﾑｼﾛ③"}}},
      {9, 9, -1, "ｱｯｽﾞ", kInPort,
       {{"ﾍﾟﾅﾝ", "打撃・上陸　→ﾍﾟﾅﾝ①"}, {"ﾘﾝｶﾞ", "打撃・上陸　→ﾘﾝｶﾞ②"}, {"ﾊﾞﾝｼﾞｪﾙﾏｼﾝ", "打撃・上陸　→ﾊﾞﾝｼﾞｪﾙﾏｼﾝ①"}}},
  };
  static const std::vector<CChoice> kLandings = {
      {"鹿児島"}, {"静岡"}, {"横須賀"}, {"九十九里"}, {"名古屋"}, {"佐世保"}};
  static const std::vector<CPlan> kHomeland = {
      {1, 4, -1, "沖縄", kInPort, kLandings},
      {5, 5, -1, kAlliedHome, 5000, {{"沖縄", "補充・回航　→沖縄②"}}},
      {6, 6, -1, "沖縄", kInPort, kLandings},
      {7, 7, -1, kAlliedHome, 6600, {{"沖縄", "補充・回航　→沖縄②"}}},
      {8, 9, -1, "沖縄", kInPort, kLandings},
  };
  // Static, because the function returns a reference that must outlive the call.
  static const std::vector<CPlan> kNone;
  switch (nSinario) {
    case kStruggleForTheSolomons:
      return kGuadalcanal;
    case kCrisisInTheGilberts:
      return kTarawa;
    case kOffTheMarianas:
    case kDefenceLine:
      return kMarianas;
    case kHomelandInvasion:
      return kHomeland;
    default:
      return kNone;
  }
}
// clang-format on

// A scenario that lacks the fleet, a base or the route leaves the fleet as it is.
void SendFleet(CKavrelDoc& doc, int nFleet, const CPlan& plan, const CChoice& choice) {
  const CBaseArray& bases = doc.GetBaseArray();
  CForce* pForce = doc.GetForceArray().FindByName(Format("連合軍第%d艦隊", nFleet));
  CBase* pStart = plan.pszStart ? bases.FindByName(plan.pszStart) : doc.GetOffMapBase(kUsWestPort);
  CBase* pGoal = bases.FindByName(choice.pszGoal);
  if (!pForce || !pStart || !pGoal) return;
  const CRuteArray& rutes = doc.GetUsaRuteArray();
  CRute* pRute = choice.pszRute ? rutes.FindByName(pStart, choice.pszRute) : rutes.FindNth(pStart, pGoal, 0);
  if (!pRute || pRute->m_aPoints.empty()) return;

  // Has to come before the fleet is sent, as both ways below hand the fleet's own mode to Follow.
  if (plan.nVoyageMode >= 0) pForce->m_nVoyageMode = plan.nVoyageMode;
  if (plan.nKmLeft != kInPort) {
    // What the fleet covers in one turn at its present rating. If that were 900 km, a plan with
    // 1200 km left and bWithinTurn would be cut to 900.
    const int nKmInTurn = GetStepsInTurn(pForce->GetMoveRating(pForce->GetShips())) * kKmPerStep;
    PlaceFleetOnRoute(*pForce, *pStart, *pGoal, *pRute,
                      plan.bWithinTurn ? std::min(plan.nKmLeft, nKmInTurn) : plan.nKmLeft);
    return;
  }
  Follow(*pForce, *pRute, *pStart, *pGoal, pForce->m_nVoyageMode);
  pForce->PrepareRouteMove();
}

// What Japan still holds of a plan's goals. Fleets that bring ships to a base of their own side have no other.
std::vector<CChoice> GetGoals(CKavrelDoc& doc, const CPlan& plan) {
  std::vector<CChoice> goals = plan.choices;
  // A goal whose base isn't found stays in the list; SendFleet then leaves the fleet alone if it
  // is drawn.
  std::erase_if(goals, [&](const CChoice& choice) {
    const CBase* p = doc.GetBaseArray().FindByName(choice.pszGoal);
    return p && !p->IsJapanese();
  });
  return goals.empty() ? plan.choices : goals;
}

// The landings in the home islands: three more fleets, each with a goal of its own.
void SendInvasionFleets(CKavrelDoc& doc) {
  const CPlan plan{10, 12, -1, kAlliedHome, 1100, {{"鹿児島"}, {"静岡"}, {"横須賀"}, {"九十九里"}}};
  const std::vector<CChoice> goals = GetGoals(doc, plan);
  CIDSelect order;
  for (int i = plan.nFirstFleet; i <= plan.nLastFleet; ++i) {
    // Filled again only when all numbers are drawn: with four goals the three fleets get different
    // ones, with two the third fleet starts a new round.
    if (order.GetSize() == 0) order.Fill(static_cast<int>(goals.size()));
    SendFleet(doc, i, plan, goals[order.Draw()]);
  }
}

void StampHomelandBases(CKavrelDoc& doc) {
  for (CBase* p : doc.GetBaseArray()) {
    if (!p->IsJapanese() || p->m_nRegion != kRegionJapan) continue;
    p->RefreshSummary();
    p->m_nLastReconnaissance = doc.GetSinarioHeader().m_nDate;
  }
}

}  // namespace

void SetupAlliedFleets(CKavrelDoc& doc, int nSinario) {
  for (const CPlan& plan : GetPlans(nSinario)) {
    const std::vector<CChoice> goals = GetGoals(doc, plan);
    const int nGoals = static_cast<int>(goals.size());
    // Fleets of the same plan draw independently and may share a goal, unlike those of
    // SendInvasionFleets. A single goal needs no draw.
    for (int i = plan.nFirstFleet; i <= plan.nLastFleet; ++i)
      SendFleet(doc, i, plan, goals[nGoals == 1 ? 0 : DrawIndex(nGoals)]);
  }
  if (nSinario != kHomelandInvasion) return;
  SendInvasionFleets(doc);
  StampHomelandBases(doc);
}

void PlaceFleetOnRoute(CForce& force, CBase& home, CBase& goal, CRute& rute, int nKmLeft) {
  // More than any route is meant to need, so that the loop ends by distance or at the last point
  // and not for want of budget.
  constexpr int kEnough = 50000;
  force.m_pLink = nullptr;
  force.m_ptPos = rute.GetStartPoint();
  Follow(force, rute, home, goal, force.m_nVoyageMode);
  force.PrepareRouteMove();
  // With 2300 km asked for, the fleet goes on while 2300 or more remain and stops at the first
  // position below that, or earlier if the route has no further point.
  force.m_ruteMove.SetMoveBudget(kEnough);
  while (force.GetRemainingKm() >= nKmLeft && force.GetNextRutePoint().IsSet()) force.MoveAlongRoute();
  // Prepared a second time, now from the position that the loop has reached.
  force.PrepareRouteMove();
}
