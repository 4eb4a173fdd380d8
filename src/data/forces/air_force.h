// Air units: aircraft sent out together on one mission.
#pragma once

#include <array>
#include <memory>
#include <vector>

#include "data/forces/air.h"
#include "data/forces/air_mission_kind.h"
#include "platform/line_stepper.h"

class CBasePoint;
class CCarryList;

// What an air unit is made of: up to six slots of a type with one equipment, filled from the front.
class CAirForceData {
 public:
  static constexpr int kSlots = 6;

  struct CSlot {
    CLink<CAir> m_pType;  // null: empty
    int m_nEquipment = 0;
    int m_nCount = 0;

    const CAirEquipment& GetEquipment() const { return m_pType->m_aSlots[m_nEquipment]; }
    int GetAttackClass() const { return m_pType->GetAttackClass(m_nEquipment, false, false); }
  };
  std::array<CSlot, kSlots> m_aSlots;

  void Serialize(CArchive& ar);
  void FixupLinks(const CArchive& ar);

  void ClearSlots() { m_aSlots = {}; }
  int GetSlotCount() const;
  int GetTotalCount() const;
  int FindSlot(const CAir* pType, int nEquipment) const;         // among the used ones
  int FindSlotOrEmpty(const CAir* pType, int nEquipment) const;  // -1 when other pairs hold all six
  int FindOrAddSlot(CAir* pType, int nEquipment);                // claims the empty slot
  int TakeEmptySlot(CAir* pType);
  // The slot with a type that has the highest value above 0, or -1.
  template <class Value>
  int FindHighestSlot(Value value) const {
    int nBest = -1;
    int nHighest = 0;
    for (int i = 0; i < kSlots; ++i) {
      const int n = m_aSlots[i].m_pType ? value(m_aSlots[i]) : 0;
      if (n > nHighest) nBest = i, nHighest = n;
    }
    return nBest;
  }
  void AddCount(int nSlot, int n) { m_aSlots[nSlot].m_nCount += n; }
  void SubtractCount(int nSlot, int n) { m_aSlots[nSlot].m_nCount -= n; }
};

// What an air unit of the computer player is sent to do; the first two are the variants of one raid.
enum EStrikeKind { kBaseStrike1, kBaseStrike2, kStrategicRaid, kFleetStrike, kPortStrike, kParatroopDrop };

class CAirForce : public CAirForceData {
 public:
  CAirForce();
  ~CAirForce();

  int m_nSide = 0;  // 0 Japan, 1 Allies
  int m_nMission = kTransfer;
  int m_nRange = 0;  // km; for patrols the radius
  int m_nFlown = 0;  // km
  int m_nPatrolKind = 1;
  CLink<CBasePoint> m_pStart;
  CLink<CBasePoint> m_pEnd;
  CLink<CBasePoint> m_pTarget;
  int m_nStrikeKind = kBaseStrike1;      // the computer player's (EStrikeKind)
  std::unique_ptr<CCarryList> m_pCargo;  // the troops of an airborne unit
  bool m_bOutward = false;               // on its way out, not home
  CPoint m_ptTarget;                     // where the target stood when the unit reached it
  std::array<int, kSlots> m_aShotDown{};
  std::array<int, kSlots> m_aDrivenBack{};  // they rejoin the unit after the fight
  std::array<int, kSlots> m_aParked{};
  bool m_bInView = false;  // the player sees it fly

  void Serialize(CArchive& ar);
  void FixupLinks(const CArchive& ar);
  void Copy(const CAirForce& other);
  void CopySlotsFrom(const CAirForceData& other) { m_aSlots = other.m_aSlots; }
  void CompactSlots();

  int GetAircraftCount() const;
  int GetRemainingRange() const { return m_nRange - m_nFlown; }
  int ShootDown(int nSlot, int n) { return Lose(nSlot, n, m_aShotDown); }
  int DriveBack(int nSlot, int n) { return Lose(nSlot, n, m_aDrivenBack); }
  void ReturnDrivenBack();
  std::vector<int> GetCounts() const;
  bool IsEmpty() const;      // nothing left, nothing driven back
  bool HasAircraft() const;  // something left to fight with
  bool IsFightersOnly() const;
  bool HasLost(double fShare) const;  // or more, shot down
  int CountHighAltitudeAircraft() const;
  int CountStrikeAircraft() const;
  int GetTransportCapacity() const;
  void RemoveLostCargo();  // what the aircraft that are left can't carry

  int GetFlightDistance() const;  // km

  // The flight on the map.
  void StartFlightPath();
  void StartWestEdgeApproach();
  void StartWestEdgeDeparture();
  void StartReturnPath();
  bool StepFlight();
  CPoint GetFlightPoint() const { return m_path.GetPoint(); }
  int GetPathDirection() const { return m_nPathDirection; }  // 0 up, clockwise to 7

 private:
  int Lose(int nSlot, int n, std::array<int, kSlots>& aTally);
  int SumSlots(int (*pValue)(const CSlot& slot)) const;  // over the slots with a type
  bool HasTargetOfItsOwn() const;                        // flies to a target and on to the end point
  void SetPath(CPoint from, CPoint to, bool bOutward);
  CPoint GetTargetPosition() const;

  CLineStepper m_path;
  int m_nPathDirection = 0;
};

// The units registered for automatic transfer.
class CAutoAirForce : public CRecordArray<CAirForce> {};
