#include "orders/fleet/off_map.h"

#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/fleet_services.h"
#include "doc/sightings.h"

static void LeaveMap(CKavrelDoc& doc, CForce& force, CBase& sea) {
  force.m_ptMissionReturn = force.m_ptPos;
  force.m_ptPos = {-1, -1};
  force.m_pLink = &sea;
  force.m_nVoyageMode = kVoyageSpecialMission;
  force.ClearRute();
  force.m_bSeaOperationDone = true;
  RebuildPatrolData(doc, false);
  UpdateForceDetection(doc);
}

void StartOffMapPatrol(CKavrelDoc& doc, CForce& force, CBase& sea) {
  LeaveMap(doc, force, sea);
  ConsumeForceFuel(doc, force, false);
}

void StartSpecialMission(CKavrelDoc& doc, CForce& force, CBase& sea) {
  LeaveMap(doc, force, sea);
  force.m_nMissionState = kMissionStandby;
  force.m_nMissionLegs = 0;
  force.m_bMissionReturn = false;
}
