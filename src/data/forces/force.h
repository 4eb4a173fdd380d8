// Fleets and submarine squadrons. Their ships point at them; the document's ship array tells which.
#pragma once

#include <memory>
#include <string>

#include "data/world/base_point.h"
#include "data/world/rute_move.h"
#include "platform/record_array.h"

class CAir;
class CBase;
class CRute;
class CShip;
class CShipArray;

// Voyage modes that rules name. Those of the Allies are the states of the computer player's operations.
enum EVoyageMode {
  kVoyageOperation = 0,
  kVoyageRute = 1,  // along a saved sea route
  kVoyagePlotted = 2,
  kVoyageSpecialMission = 3,
  kVoyageLandingOut = 12,
  kVoyageLandingBattle = 13,
  kVoyageLandingPort = 14,
  kVoyageLandingUnload = 15,
  kVoyageLandingReady = 16,
  kVoyageLandingReturn = 17,
  kVoyageInterceptOut = 19,
  kVoyageInterceptFree = 20,
  kVoyageInterceptReturn = 21,
  kVoyageStrikeOut = 25,
  kVoyageStrikeShort = 26,
  kVoyageStrikeReturn = 27,
  kVoyageSupplyOut = 31,
  kVoyageSupplyPort = 32,
  kVoyageSupplyLoaded = 33,
  kVoyageSupplyReturn = 34,
  kVoyageReturnToPort = 37,
  kVoyageTransfer = 43,
  kVoyageTransferReturn = 44,
  kVoyageTaskForceOut = 49,
  kVoyageSpecialForceOut = 50,
  kVoyageTaskForceShort = 51,
  kVoyageModeCount = 55,
};
extern const char* const VoyageModeNames[kVoyageModeCount];

enum EBattleStance { kStanceAttack, kStanceDefence, kStanceRetreat };
inline constexpr const char* BattleStanceNames[] = {"攻勢", "防勢", "退避"};

enum EMissionState {
  kMissionNone,
  kMissionStandby,
  kMissionOutbound,
  kMissionAtWork,
  kMissionReturn,
  kMissionEnd,
  kMissionStateCount,
};
extern const char* const SpecialMissionNames[kMissionStateCount];

class CForce : public CBasePoint {
 public:
  static constexpr int kMaxMorale = 5;

  bool m_bFleet = true;  // else a submarine squadron
  int m_nVoyageMode = kVoyageOperation;
  CRuteMove m_ruteMove;  // where on its route the force is
  CLink<CRute> m_pRute;  // the document's route that it follows
  int m_nMorale = kMaxMorale;
  bool m_bDayBattle = false;
  bool m_bZigzag = false;
  bool m_bSurfaced = true;
  bool m_bPatrolBeforeDeparture = false;
  bool m_bSeaOperationDone = false;  // it has moved this turn
  bool m_bLandOperationDone = false;
  CPoint m_ptMissionReturn{-1, -1};  // where a special mission puts it back
  int m_nMissionLegs = -1;
  int m_nMissionState = -1;
  bool m_bMissionReturn = false;           // the player asked it to come back
  bool m_bDetected = false;                // an enemy patrol found it this turn
  bool m_bDetectionMessage = false;        // the player has been told
  bool m_bDetectionMessageBefore = false;  // the same before the current patrol phase
  bool m_bReconnoitred = false;
  std::string m_strHeadquarters;  // empty when it carries none
  CLink<CShip> m_pPatrolShip;     // carries the patrol aircraft
  bool m_bNormalPatrol = true;    // else against submarines
  int m_nPatrolRadius = 0;        // km
  CLink<CAir> m_pPatrolAir;
  bool m_bPatrolDone = false;
  CLink<CBasePoint> m_pDestination;
  CLink<CBasePoint> m_pDeparture;
  int m_nInterceptors = 0;  // Allied fleets sent against it this turn
  int m_nOperationTurns = 0;
  bool m_bRefuellingFleet = false;

  // Not stored.
  bool m_bMoveCap = false;  // at most rating 9 for the current move
  bool m_bMoving = false;
  bool m_bStepMarker = false;
  bool m_bVisible = false;  // to the player, now and before the last change
  bool m_bWasVisible = false;
  int m_nBattleStance = -1;               // EBattleStance, in and after a surface battle
  int m_nLandingStop = 0;                 // km before its target, where a landing fleet ends this move; 0: nowhere
  CPoint m_ptInterception = kUnsetPoint;  // where an intercepting fleet waits for a stronger enemy
  bool m_bSeaSupplyOrdered = false;       // supply at sea was settled with the order to sail,
  bool m_bSeaSupplyNow = false;           // and is to be given
  std::string m_strSupplyReport;          // why it got none at sea, as the player already knows
  bool m_bSplitInBattle = false;          // it left its fleet when the enemy came: met again, it fights
  bool m_bSplitByDay = false;             // at the same time of day

  CForce() : CBasePoint(EPointKind::kForce) {}
  std::unique_ptr<CForce> Clone() const;
  void Copy(const CForce& other);

  void Serialize(CArchive& ar) override;
  void FixupLinks(CArchive& ar);

  // What the player may read: enemies are "敵艦隊" or "敵潜水隊" unless the scenario shows their names.
  std::string GetName() const override;
  void SetAlliedName(int nNumber);
  bool IsSubmarineSquadron() const { return !m_bFleet; }
  bool IsAtBase() const;
  bool IsSurfaced() const { return m_bFleet || m_bSurfaced; }
  CShipArray GetShips() const;

  // ---- movement
  int GetMoveRating(const CShipArray& ships) const;
  void PrepareRouteMove();
  void SetMoveCap(bool bCap);
  bool MoveAlongRoute();  // one map unit; true each time a day's 29 are full
  void SetRute(const CRute& rute);
  void ClearRute();
  CPoint GetNextRutePoint();
  void GetRemainingRute(CRute& rute);
  bool HasMoved() const { return m_ruteMove.HasMoved(); }
  int GetRemainingKm();
  void EndMove();
  void ResetTurnFlags();

  int ConsumeMorale(int n);  // returns what was really taken
  void SaveDetectionMessage() { m_bDetectionMessageBefore = m_bDetectionMessage; }
  void RestoreDetectionMessage();

  // ---- orders to turn back
  void SwapEndBases() { std::swap(m_pDestination, m_pDeparture); }
  void ReverseRute();
  void StartSupplyReturn() { StartReturn(kVoyageSupplyReturn); }
  void StartReturnToPort() { StartReturn(kVoyageReturnToPort); }
  void StartStrikeReturn() { StartReturn(kVoyageStrikeReturn); }
  void StartTransferReturn() { StartReturn(kVoyageTransferReturn); }
  void StartLandingReturn();
  void AbortSpecialMission();  // on its way out: it sails back from where it is
  bool IsBeyondMap() const;
  void ReturnToMap();  // to where it left it; has moved then

  // ---- places at the edge of the map
  int GetOffMapBaseAt(CPoint point = {-1, -1}) const;  // a patrol sea, or -1; without a point its own position

 private:
  void StartReturn(int nMode);
  void FollowReverseRute();
  void SetMoveBudget();
};

class CForceArray : public CRecordArray<CForce> {
 public:
  static constexpr int kAnySide = 4;

  CForceArray SortByName() const;

  CForceArray GetForces(bool bFleet, int nSide) const;  // side 0, 1 = all others, or kAnySide
  CForceArray GetForcesAtBase(const CBase& base) const;
  CBasePointArray GetFleetsOfSide(int nSide) const { return GetPointsOfSide(true, nSide); }
  CBasePointArray GetSubmarineSquadronsOfSide(int nSide) const { return GetPointsOfSide(false, nSide); }

  void ResetTurnFlags();
  void ClearPatrolDetection();
  void ClearStepMarkers();
  void ClearOperationFlags();
  void ClearInterceptors();
  void ClearReconnoitred();
  void ClearDetectionMessages();
  void SaveDetectionMessages();
  void RenewContactFlags();

  // ---- what the computer player's fleets are about
  CForce* FindAlliedLandingFleet() const;
  bool IsLandingTarget(const CBasePoint* pPoint) const;
  CForce* FindAlliedSupplyFleet(const CBasePoint* pPoint) const;

  // ---- beyond the map
  CForceArray GetSubmarinesAtOffMapBase(int nOffMapBase) const;

 private:
  template <class T>
  void SetAll(T CForce::*pField, std::type_identity_t<T> value) {
    for (CForce* p : *this) p->*pField = value;
  }
  CBasePointArray GetPointsOfSide(bool bFleet, int nSide) const;
};
