/*
 * Keeps the rules shared by patrols and special missions: room, leaving the map, and oil for the
 * way home. The checks change nothing. LeaveMap() tests nothing itself, so room and fuel must be
 * settled before it is called.
 */
#include "submarines/beyond_the_map.h"

#include <algorithm>

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_class.h"
#include "data/forces/special_mission.h"
#include "data/world/base.h"
#include "data/world/rute.h"
#include "doc/kavrel_doc.h"
#include "doc/sightings.h"
#include "submarines/distant_patrols.h"

bool HasRoomForSquadron(CKavrelDoc& doc, int nPlace) {
  const bool bMission = nPlace >= kFirstMissionArea && nPlace < kMissionAreaEnd;
  const int nMost = bMission ? kSpecialMissions[nPlace - kFirstMissionArea].nMostSquadrons : kMostPatrols;
  return doc.GetForceArray().GetSubmarinesAtOffMapBase(nPlace).GetSize() < nMost;
}

bool CanSplitSquadron(CKavrelDoc& doc, const CForce& squadron) {
  return squadron.GetShips().GetSize() > 1 &&
         HasRoomForSquadron(doc, doc.GetOffMapBaseIndex(squadron.m_pLink->AsBase()));
}

int GetMissionAreaAt(const CForce& squadron) {
  for (int i = 0; i < kMissionCount; ++i)
    if (kSpecialMissions[i].edge.Contains(squadron.m_ptPos)) return kFirstMissionArea + i;
  return -1;
}

void LeaveMap(CKavrelDoc& doc, CForce& squadron, CBase& sea) {
  // Must come before the position is wiped: fuel for the way home is later measured from this
  // point.
  squadron.m_ptMissionReturn = squadron.m_ptPos;
  squadron.m_ptPos = {-1, -1};
  squadron.m_pLink = &sea;
  squadron.m_nVoyageMode = kVoyageSpecialMission;
  squadron.ClearRute();
  squadron.m_bSeaOperationDone = true;
  UpdateForceDetection(doc);
}

int GetFuelShortageLevel(const CShipArray& boats) {
  // Goes from the lowest mark up, so the worst shortage wins. With a full tank of 100, 20 left
  // gives 3, 30 gives 2 and 40 gives 1.
  for (const int nPart : {4, 3, 2})
    if (boats.Any([=](const CShip& boat) { return boat.m_nHeavyOil < boat.m_pClass->m_nHeavyOil / nPart; }))
      return nPart - 1;
  return 0;
}

int GetMovesToPort(CKavrelDoc& doc, CPoint from) {
  constexpr double kRoundLand = 1.25;
  double dNearest = 1e9;
  for (const CBase* p : doc.GetBaseArray())
    if (p->IsJapanese() && p->m_nPortSize != kNoPort)
      dNearest = std::min(dNearest, kRoundLand * PointDistance(from, p->m_ptPos));
  // Without a port the cap of 1e4 keeps the cast in range. The added 1 makes up for the fraction
  // cut off.
  return static_cast<int>(std::min(dNearest, 1e4) * kKmPerMapUnit / kKmPerStep) + 1;
}
