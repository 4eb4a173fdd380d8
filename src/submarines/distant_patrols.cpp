/*
 * Sends squadrons to the patrol seas and decides who stays there. CheckOffMapPatrol() guards
 * StartOffMapPatrol(), which takes the squadron off the map and charges the way out. In the phase,
 * BeginOffMapPatrols() clears the return flags, and RunOffMapPatrols() later acts on those set
 * since and on the fuel left.
 */
#include "submarines/distant_patrols.h"

#include <utility>

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/off_map_places.h"
#include "doc/fleet_fuel.h"
#include "doc/kavrel_doc.h"
#include "doc/sightings.h"
#include "doc/stage.h"
#include "orders/order_checks.h"
#include "submarines/beyond_the_map.h"

namespace {

// One move leads back to the edge, and another turn out there takes one more. The way out is a third.
constexpr int kMovesToStay = 2, kMovesToSetOut = 3;

// The boat with the fewest moves left decides. If port is 5 moves from the edge, setting out takes
// 8; the way out costs one, and the 7 left are just what staying asks.
bool MustGoHome(CKavrelDoc& doc, const CShipArray& boats, CPoint edge, int nMoves) {
  constexpr int kBelowQuarter = 3;
  return GetFuelShortageLevel(boats) == kBelowQuarter || boats.GetMinMovesLeft() < GetMovesToPort(doc, edge) + nMoves;
}

const char* FindReasonToReturn(CKavrelDoc& doc, const CForce& squadron) {
  // An order to return outranks the fuel test, so its message is the one shown.
  if (squadron.m_bMissionReturn) return " 帰投開始";
  const bool bStays = !MustGoHome(doc, squadron.GetShips(), squadron.m_ptMissionReturn, kMovesToStay);
  return bStays ? nullptr : "、燃料不足の為帰投";
}

CForceArray GetPatrols(CKavrelDoc& doc) {
  CForceArray squadrons;
  for (int i = 0; i < kPatrolSeas; ++i)
    squadrons.Append(doc.GetForceArray().GetSubmarinesAtOffMapBase(kFirstPatrolSea + i));
  return squadrons;
}

}  // namespace

CBase* GetPatrolSea(CKavrelDoc& doc, const CForce& squadron) { return doc.GetOffMapBase(squadron.GetOffMapBaseAt()); }

CRefusal CheckOffMapPatrol(CKavrelDoc& doc, const CForce& squadron) {
  const int nSea = squadron.GetOffMapBaseAt();
  if (nSea < 0) return "マップ外哨戒進出海域外";
  if (!HasRoomForSquadron(doc, nSea)) return "哨戒部隊数オーバー";
  const CShipArray boats = squadron.GetShips();
  if (GetFuelShortageLevel(boats) > 0 || MustGoHome(doc, boats, squadron.m_ptPos, kMovesToSetOut)) return "航続残不足";
  if (const CRefusal why = CheckNotActed(squadron)) return why;
  return squadron.IsSurfaced() ? "浮上状態はマップ外任務不可" : nullptr;
}

CRefusal StartOffMapPatrol(CKavrelDoc& doc, CForce& squadron) {
  if (const CRefusal why = CheckOffMapPatrol(doc, squadron)) return why;
  // The sea is looked up before LeaveMap() runs, as that wipes the position.
  LeaveMap(doc, squadron, *GetPatrolSea(doc, squadron));
  ConsumeForceFuel(doc, squadron, false);
  return nullptr;
}

void BeginOffMapPatrols(CKavrelDoc& doc) {
  for (CForce* p : GetPatrols(doc)) p->m_bMissionReturn = false;
}

void RunOffMapPatrols(CKavrelDoc& doc, CStage& stage) {
  for (CForce* p : GetPatrols(doc)) {
    const char* const pszReason = FindReasonToReturn(doc, *p);
    if (pszReason) stage.ShowSquadron(p, p->GetName() + pszReason);
    // LeaveMap() has set the flag of a squadron that has just set out and paid, so it does not pay
    // twice for staying. Going home costs fuel either way.
    if (pszReason || !std::exchange(p->m_bSeaOperationDone, true)) ConsumeForceFuel(doc, *p, false);
    if (pszReason) p->ReturnToMap();
  }
  UpdateForceDetection(doc);
  stage.ShowSquadron(nullptr, "\n  マップ外哨戒終了  \n  ");
}
