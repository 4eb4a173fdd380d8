/*
 * Flies the standing transfers in the order of their list. One whose ends are no longer two
 * Japanese bases is removed; the others are copied, checked for weather and airfields, confirmed
 * and flown. The list keeps the order itself even when an obstacle stops the flight, so it is
 * tried again next time.
 */
#include "orders/air/auto_air_moves.h"

#include "data/forces/air_force.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "doc/map_selection.h"
#include "doc/stage.h"
#include "doc/work/air_mission_work.h"
#include "orders/air/air_mission.h"
#include "orders/air/flight_targets.h"
#include "orders/air/missing_aircraft.h"
#include "ui/question.h"

namespace {

// One type that needs more than the airfield offers keeps the whole unit down.
bool CanLaunch(const CBase& base, const CAirForce& unit) {
  for (int i = 0; i < unit.GetSlotCount(); ++i)
    if (unit.m_aSlots[i].m_pType->m_nLaunchLevel > base.m_nAirfieldCapacity) return false;
  return true;
}

// Why it can't be flown now; the place is where that is so.
struct CObstacle {
  CBase* pBase = nullptr;
  const char* pszText = "";
};
// Gives the first obstacle, the start before the destination; a null pBase means none. Both ends
// must be bases, which the caller has checked.
CObstacle FindObstacle(CKavrelDoc& doc, const CAirForce& unit) {
  CBase& from = *unit.m_pStart->AsBase();
  CBase& to = *unit.m_pEnd->AsBase();
  if (!IsNoStormOrFogAt(doc, from)) return {&from, "は悪天候の為離陸不可！"};
  if (!CanLaunch(from, unit)) return {&from, "の飛行場能力不足の為離陸不可！"};
  if (!IsNoStormOrFogAt(doc, to)) return {&to, "は悪天候の為着陸不可！"};
  if (CheckAirfield(unit, to)) return {&to, "飛行場能力不足の為着陸不可！"};
  return {};
}

// One end is no longer Japanese: the maps show its way for the last time.
void TellCancelled(CKavrelDoc& doc, const CAirForce& order, CStage& stage) {
  CAirMissionWork& work = *doc.Work().m_pAirMission;
  // The maps draw the unit of the work, so a copy is lent to them for the message and removed
  // afterwards.
  work.m_pAirUnit = std::make_unique<CAirForce>();
  work.m_pAirUnit->Copy(order);
  work.m_bShowFlightLine = true;
  stage.Refresh();
  // If both ends are lost, the start is named.
  const CBasePoint& lost = order.m_pStart->IsJapanese() ? *order.m_pEnd : *order.m_pStart;
  Tell(order.m_pStart->GetName() + "～" + order.m_pEnd->GetName() + "間の自動移動は\n" + lost.GetName() +
       "が日本領ではないので解除されました。");
  work.m_bShowFlightLine = false;
  work.m_pAirUnit.reset();
  stage.Refresh();
}

}  // namespace

void FlyAutoAirMoves(CKavrelDoc& doc, CStage& stage) {
  CAutoAirForce& orders = doc.GetAutoAirForce();
  // The index moves on only for an order that stays. After RemoveAt(1) the former entry 2 stands
  // at 1 and is looked at next.
  for (int i = 0; i < orders.GetSize();) {
    const CAirForce& order = *orders[i];
    const CBasePoint *pFrom = order.m_pStart, *pTo = order.m_pEnd;
    const bool bOfBases = pFrom && pTo && pFrom->IsBase() && pTo->IsBase();
    if (!bOfBases || !pFrom->IsJapanese() || !pTo->IsJapanese()) {
      // Must come before RemoveAt, as it still reads the order.
      if (bOfBases) TellCancelled(doc, order, stage);
      orders.RemoveAt(i);
      continue;
    }
    ++i;
    CAirSortie sortie{std::make_unique<CAirForce>(), {}};
    sortie.pUnit->Copy(order);
    if (const CObstacle obstacle = FindObstacle(doc, *sortie.pUnit); obstacle.pBase)
      TellAt(doc, stage, *obstacle.pBase, obstacle.pBase->GetName() + obstacle.pszText, "自動移動");
    else if (ConfirmFlight(doc, *sortie.pUnit))
      FlyMission(doc, std::move(sortie), stage);
  }
}
