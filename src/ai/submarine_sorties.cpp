/*
 * Sends a new Allied submarine squadron on patrol from one of four homes, tried in a fixed order
 * until one succeeds. SendFrom checks that home and nation take part, picks the boats, draws a
 * loop they can complete, and only then forms the squadron and sets it moving. The loop is both
 * the way out and the way back, so the home is start and destination at once. Whether it leaves
 * surfaced follows the same rules as at sea.
 */
#include "ai/submarine_sorties.h"

#include "ai/fleets.h"
#include "ai/ship_picks.h"
#include "ai/submarine_patrols.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"

bool PickSubmarinesByRange(const CShipArray& ships, int n, CShipArray& fleet) {
  const CShipArray submarines =
      ships.Select([](const CShip& ship) { return ship.m_pClass->GetTypeGroup() == kGroupSubmarine; });
  // On false the fleet may hold some boats already, so it must be thrown away.
  return PickShips(submarines, fleet, n, [](const CShip& ship) { return ship.m_pClass->GetRange(); }) == n;
}

namespace {

// Around Japan itself they hunt only after most of a year.
bool MayGoToJapan(CKavrelDoc& doc, int nNation) {
  constexpr int kTurns = 90;
  const CNational& nation = *doc.GetNational(nNation);
  // With a war begun on turn 10, these waters open on turn 101. They stay closed to the other
  // nations.
  return nNation == kNationUsa && nation.m_nWarStartTurn >= 0 &&
         doc.GetSinarioHeader().m_nDate - nation.m_nWarStartTurn > kTurns;
}

// Below the surface where Japanese submarines lie in wait, beyond the edge of the map.
bool LeavesSurfaced(CKavrelDoc& doc, CPoint start, const CShipArray& boats) {
  // A trial squadron that never joins the force list. It exists so that ShouldSurface can judge
  // the start of the loop before the real one is formed.
  CForce squadron;
  squadron.m_strName = "新規潜水隊";
  squadron.m_bFleet = false;
  squadron.m_ptPos = start;
  const int nEdge = squadron.GetOffMapBaseAt();
  const int nEnemies = nEdge < 0 ? 0 : doc.GetForceArray().GetSubmarinesAtOffMapBase(nEdge).GetSize();
  Trace<kPatrolLeaves>(start.x, start.y, nEdge, nEnemies);
  return nEnemies == 0 && ShouldSurface(doc, squadron, boats);
}

CAct SendFrom(CKavrelDoc& doc, CBase* pHome, int nNation, CStage& stage) {
  const CNational* const pNation = doc.GetNational(nNation);
  const int nBoats = doc.GetSinarioHeader().m_nSubmarineGroupSize;
  if (!pHome || !pHome->IsAllied() || !pNation || !pNation->IsAlliedPower() || nBoats <= 0) return {};
  Trace<kPatrolSail>(pHome);
  CShipArray ready = doc.GetShipArray().GetShipsAt(pHome).GetReadyFullOilShips();
  // Bases on the map send only boats in full condition; those off the map are less strict.
  if (!pHome->m_bOffMap) ready = ready.GetFullConditionShips();
  CShipArray boats;
  // A squadron sails at full size or not at all. Nothing has been changed yet, and the same holds
  // for a missing loop.
  if (!PickSubmarinesByRange(ready, nBoats, boats)) return {};
  CRute* const pLoop = ChoosePatrolLoop(doc, *pHome, boats.GetMinRange(), MayGoToJapan(doc, nNation));
  if (!pLoop) return {};

  // From now on ChoosePatrolLoop passes this loop over, so no second squadron is sent along it.
  pLoop->m_bUsed = true;
  CForce& squadron = FormFleet(doc, {boats, *pHome, *pHome, *pLoop, kVoyageRute});
  // Squadrons from a base on the map start submerged.
  squadron.m_bSurfaced = pHome->m_bOffMap && LeavesSurfaced(doc, pLoop->GetStartPoint(), boats);
  const CAct act = squadron.m_strName + " " + pHome->m_strName + " " + pLoop->m_strName;
  GoOn(doc, squadron, stage);
  return act;
}

}  // namespace

CAct SendSubmarines(CKavrelDoc& doc, CStage& stage) {
  const CBaseArray& bases = doc.GetBaseArray();
  const struct {
    // Two homes are found by name and may be null; SendFrom turns such a home down. Their order
    // decides who goes first when several could.
    CBase* pHome;
    int nNation;
  } kHomes[] = {{doc.GetOffMapBase(kUsWestPort), kNationUsa},
                {doc.GetOffMapBase(kMadagascar), kNationBritain},
                {bases.FindByName("ｳﾗｼﾞｵｽﾄｯｸ"), kNationSovietUnion},
                {bases.FindByName("ﾍﾟﾄﾛﾊﾟﾌﾞﾛﾌｽｸ"), kNationSovietUnion}};
  for (const auto& [pHome, nNation] : kHomes)
    if (const CAct act = SendFrom(doc, pHome, nNation, stage); !act.empty()) return act;
  return {};
}
