/*
 * Carries submarine squadrons through special missions as a small state machine: standby,
 * outbound, at work, return, end. StartSpecialMission takes a squadron off the map and leaves it
 * on standby; RunSpecialMissions then moves it on by one CMissionStep a turn and puts the finished
 * ones back on the map. The progress lives in the squadron itself: m_nMissionState is the stage
 * and m_nMissionLegs the count within it, which the checks and GetTurnsToReturn read too.
 * BeginSpecialMissions has to run before the player gives orders, because it clears
 * m_bMissionReturn.
 */
#include "submarines/special_missions.h"

#include "allies/convoys.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "doc/mission_enemies.h"
#include "doc/sightings.h"
#include "doc/stage.h"
#include "orders/order_checks.h"
#include "platform/containers.h"
#include "platform/text.h"
#include "submarines/beyond_the_map.h"
#include "submarines/mission_work.h"

namespace {

constexpr int kMovesALeg = 2;

// Back at the edge it still has to reach a port. Who comes from Europe, half a year later, will find one.
int GetOilNeeded(CKavrelDoc& doc, const CSpecialMission& mission, const CForce& squadron) {
  // Counted in moves, because CheckSpecialMission compares it with GetMinMovesLeft.
  return mission.nOil + (mission.work == kVisitEurope ? 0 : GetMovesToPort(doc, squadron.m_ptPos));
}

// A squadron's turn.
class CMissionStep {
 public:
  CMissionStep(CKavrelDoc& doc, CForce& squadron, CStage& stage)
      : m_doc(doc), m_squadron(squadron), m_stage(stage), m_nMission(GetMission(doc, squadron)) {}

  // With 3 legs and 2 work turns, turns 1 to 3 pass the outbound points, turn 4 reaches the goal
  // and works, turn 5 works again, turns 6 to 8 pass the points homeward and turn 9 ends the
  // mission.
  void Take() {
    switch (m_squadron.m_nMissionState) {
      case kMissionStandby:
        m_squadron.m_nMissionState = kMissionOutbound;
        m_squadron.m_nMissionLegs = 0;
        return PassPoint("往路");
      case kMissionOutbound:
        return SailOut();
      case kMissionAtWork:
        return Stay();
      case kMissionReturn:
        return SailBack();
    }
  }

 private:
  bool IsCalledHome() const {
    // The end of the war in the area calls a squadron home just as the player's order does.
    return m_squadron.m_bMissionReturn || !IsSpecialSeaAreaAtWar(m_doc, kFirstMissionArea + m_nMission);
  }
  void Tell(const std::string& strText) { m_stage.ShowSquadron(&m_squadron, m_squadron.GetName() + strText); }
  void BurnOil(int nMoves) {
    for (CShip* p : m_squadron.GetShips()) p->m_nHeavyOil -= nMoves * p->m_pClass->m_nFuelUse;
  }

  void PassPoint(const char* pszWay) {
    BurnOil(kMovesALeg);
    Tell("は" + std::string(pszWay) + FullWidth(m_squadron.m_nMissionLegs + 1) + "に到着");
    // The patrol comes last: a squadron can be lost during its step, and no caller of PassPoint
    // touches it afterwards.
    MeetPatrol(m_doc, m_squadron, m_nMission, m_stage);
  }

  void SailOut() {
    ++m_squadron.m_nMissionLegs;
    // Tested before the arrival, so a squadron called home on its last leg out turns back without
    // doing any work.
    if (IsCalledHome()) {
      m_squadron.AbortSpecialMission();
      return TurnBack();
    }
    if (m_squadron.m_nMissionLegs < m_mission.nLegs) return PassPoint("往路");
    m_squadron.m_nMissionState = kMissionAtWork;
    m_squadron.m_nMissionLegs = 0;
    BurnOil(kMovesALeg);
    Tell("は" + m_squadron.m_pLink->GetName() + "任務地に到着");
    DoMissionWork(m_doc, m_squadron, m_nMission, m_stage);
  }

  void Stay() {
    // The arrival was the first work turn, at count 0. With 2 work turns the count of 1 works once
    // more and the count of 2 leaves. The increment stands first so that it happens whatever
    // IsCalledHome says.
    if (++m_squadron.m_nMissionLegs >= m_mission.nWorkTurns || IsCalledHome()) {
      // The boats are filled up before TurnBack burns oil for the first leg home. GetOilNeeded
      // relies on this when it leaves out the way to port.
      if (m_mission.work == kVisitEurope)
        for (CShip* p : m_squadron.GetShips()) p->ResupplyFully();
      m_squadron.m_nMissionState = kMissionReturn;
      // SailBack adds one at once, so -1 becomes 0 and the first point homeward is reported as
      // number 1.
      m_squadron.m_nMissionLegs = -1;
      return TurnBack();
    }
    BurnOil(1);
    Tell("は" + m_squadron.m_pLink->GetName() + "任務継続中");
    DoMissionWork(m_doc, m_squadron, m_nMission, m_stage);
  }

  void TurnBack() {
    m_squadron.m_bMissionReturn = false;
    Tell(" 帰投開始");
    SailBack();
  }

  void SailBack() {
    if (++m_squadron.m_nMissionLegs < m_mission.nLegs) return PassPoint("復路");
    m_squadron.m_nMissionState = kMissionEnd;
    m_squadron.m_nMissionLegs = 0;
    BurnOil(kMovesALeg);
    Tell("は特殊任務より帰還");
  }

  CKavrelDoc& m_doc;
  CForce& m_squadron;
  CStage& m_stage;
  const int m_nMission;
  // Initialised from m_nMission, so it must stay declared after it. The index must not be -1,
  // which holds for the squadrons that GetAllSquadrons finds at the mission areas.
  const CSpecialMission& m_mission = kSpecialMissions[m_nMission];
};

CForceArray GetAllSquadrons(CKavrelDoc& doc) {
  CForceArray squadrons;
  for (int i = 0; i < kMissionCount; ++i) squadrons.Append(GetMissionSquadrons(doc, i));
  return squadrons;
}

}  // namespace

int GetMission(CKavrelDoc& doc, const CForce& squadron) {
  const int nArea =
      squadron.IsBeyondMap() ? doc.GetOffMapBaseIndex(squadron.m_pLink->AsBase()) : GetMissionAreaAt(squadron);
  const int nMission = nArea - kFirstMissionArea;
  // Areas before the first mission or after the last one all become -1. Callers must test for that
  // before they use it as an index into kSpecialMissions.
  return nMission >= 0 && nMission < kMissionCount ? nMission : -1;
}

// Gives the first reason that stands in the way, or null if the squadron may go. The mission is
// looked up early because the later checks need its row.
CRefusal CheckSpecialMission(CKavrelDoc& doc, const CForce& squadron) {
  if (const CRefusal why = CheckNotActed(squadron)) return why;
  const int nMission = GetMission(doc, squadron);
  if (nMission < 0) return "特殊任務進出海域外";
  const CSpecialMission& mission = kSpecialMissions[nMission];
  if (squadron.GetShips().GetMinMovesLeft() < GetOilNeeded(doc, mission, squadron)) return "航続残不足";
  if (squadron.IsSurfaced()) return "浮上状態はマップ外任務不可";
  if (!HasRoomForSquadron(doc, kFirstMissionArea + nMission)) return "参加部隊数オーバー";
  if (!IsSpecialSeaAreaAtWar(doc, kFirstMissionArea + nMission)) return mission.peace;
  return CheckMissionWork(mission.work, squadron.GetShips());
}

CRefusal StartSpecialMission(CKavrelDoc& doc, CForce& squadron) {
  if (const CRefusal why = CheckSpecialMission(doc, squadron)) return why;
  // The area is looked up while the squadron is still at the edge. The check above has made sure
  // that there is one.
  LeaveMap(doc, squadron, *doc.GetOffMapBase(GetMissionAreaAt(squadron)));
  squadron.m_nMissionState = kMissionStandby;
  squadron.m_nMissionLegs = 0;
  squadron.m_bMissionReturn = false;
  return nullptr;
}

// On the way to Europe there comes a point from which only Europe has the oil.
CRefusal CheckMissionReturn(CKavrelDoc& doc, const CForce& squadron) {
  const int nMission = GetMission(doc, squadron);
  if (nMission < 0 || kSpecialMissions[nMission].work != kVisitEurope || squadron.m_nMissionState != kMissionOutbound)
    return nullptr;
  // The way back is as long as the way out so far. At count 2 three points are passed, which makes
  // 6 moves, and with 4 more to a port the weakest boat needs 10.
  const int nHome = kMovesALeg * (squadron.m_nMissionLegs + 1) + GetMovesToPort(doc, squadron.m_ptMissionReturn);
  return squadron.GetShips().GetMinMovesLeft() < nHome ? "燃料不足の為、欧州到着まで帰投不可" : nullptr;
}

int GetTurnsToReturn(CKavrelDoc& doc, const CForce& squadron) {
  // The squadron must be on a mission, as the index is not tested. The comparisons below rely on
  // the states being numbered in the order they are passed through. With 3 legs and 2 work turns,
  // standby gives 3 + 2 + 3 + 1 = 9, and at work with count 1 it is 3 - 1 + 2 = 4.
  const CSpecialMission& mission = kSpecialMissions[GetMission(doc, squadron)];
  int nTurns = mission.nLegs - squadron.m_nMissionLegs;
  if (squadron.m_nMissionState < kMissionReturn) nTurns += mission.nWorkTurns;
  if (squadron.m_nMissionState < kMissionAtWork) nTurns += mission.nLegs;
  if (squadron.m_nMissionState < kMissionOutbound) ++nTurns;
  return nTurns;
}

CForceArray GetMissionSquadrons(CKavrelDoc& doc, int nMission) {
  return doc.GetForceArray().GetSubmarinesAtOffMapBase(kFirstMissionArea + nMission);
}

void BeginSpecialMissions(CKavrelDoc& doc) {
  doc.GetShipArray().MarkNamesInUse();
  for (CForce* p : GetAllSquadrons(doc)) p->m_bMissionReturn = false;
  ReplenishConvoys(doc);
}

void RunSpecialMissions(CKavrelDoc& doc, CStage& stage) {
  const CForceArray squadrons = GetAllSquadrons(doc);  // one that is lost goes only after its own step
  CIDSelect bag;
  bag.Fill(squadrons.GetSize());
  for (int i = bag.Draw(); i >= 0; i = bag.Draw()) CMissionStep(doc, *squadrons[i], stage).Take();
  stage.ShowSquadron(nullptr, "\n  特殊任務終了  \n  ");
  // The squadrons are collected afresh, since some in the first list may be gone by now. They
  // return only when all have acted.
  for (CForce* p : GetAllSquadrons(doc))
    if (p->m_nMissionState < kMissionStandby || p->m_nMissionState == kMissionEnd) p->ReturnToMap();
  // Comes after the returns, so that the squadrons just back on the map are there when detection
  // is worked out.
  UpdateForceDetection(doc);
}
