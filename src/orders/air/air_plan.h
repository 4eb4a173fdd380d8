// Aircraft put together for a mission: who can go, and why others can't; as many as are possible; whether they are
// enough. A base and a fleet have rules of their own for it, the window of air_plan_dialog.h shows both.
//
//   if (!plan.CheckEntry(i)) plan.SetEntryCount(i, kMaximumAmount);
//   if (plan.IsComplete()) sortie = plan.MakeSortie();
#pragma once

#include "data/refusal.h"
#include "data/world/base.h"
#include "orders/air/air_sortie.h"
#include "orders/air/auto_organize.h"

class CAirPlan {
 public:
  virtual ~CAirPlan() = default;
  CAirPlan(const CAirPlan&) = delete;
  CAirPlan& operator=(const CAirPlan&) = delete;

  CBasePoint& GetStart() const { return m_start; }
  const CAirTask& GetTask() const { return m_task; }
  int GetMission() const { return m_task.nMission; }
  const CAirForceData& GetFormation() const { return m_formation; }
  int GetRange() const { return m_nRange; }  // km, of the whole formation
  int GetRangeOf(const CAir& air, int nEquipment) const;
  EPatrolMode GetPatrol() const { return m_patrol; }  // of patrols only
  void SetPatrol(EPatrolMode patrol);

  // ---- the entries that are shown: those of the base, or of one ship

  const CAirOrganize& GetShown() const { return *m_groups[m_nShown]; }
  // Why its aircraft can't go.
  CRefusal CheckEntry(int i) const { return CheckAircraft(GetShown(), GetShown()[i]); }
  bool HasAnybodyToSend() const;                 // of the base or of any ship
  virtual void SetEntryCount(int i, int n) = 0;  // cut to what is possible; kMaximumAmount: all that is

  // ---- the formation

  void ClearAssigned();
  void RemoveSlot(int nSlot);
  virtual bool CanAutoOrganize() const = 0;
  virtual bool AsksForSettings() const { return true; }  // otherwise there is only one way to do it
  virtual void AutoOrganize(const CAutoOrganizeSettings& settings) = 0;
  virtual bool IsComplete() const = 0;
  CAirSortie MakeSortie() const;

 protected:
  CAirPlan(CBasePoint& start, const CAirTask& task, EPatrolMode patrol)
      : m_patrol(patrol), m_start(start), m_task(task) {}

  virtual CRefusal CheckAircraft(const CAirOrganize& group, const CAirOrganizeEntry& entry) const = 0;
  virtual bool HasRoomFor(const CAirOrganize& group, int i) const = 0;  // for one more, with his supplies
  virtual void RecalcTotals();  // after every change; extended by what a plan counts of its own

  CAirOrganize& AddGroup(const CAirList* pAircraft);  // with the entries of the mission; null: none
  bool AddOne(CAirOrganize& group, int i);
  // Up to that many more of an entry that is shown. The type's aircraft with another load give way.
  void AddUpTo(int i, int n);
  // That many, within what is ready and fuelled. The player may ask for too many, and take others out afterwards.
  void AssignByHand(int i, int n, int nLeft, int nLightOil);
  bool IsFull() const { return m_formation.GetSlotCount() == CAirForceData::kSlots; }

  CAirOrganizeArray m_groups;
  int m_nShown = 0;
  CAirForceData m_formation;
  int m_nRange = 0;
  EPatrolMode m_patrol;

 private:
  bool MakeRoomFor(CAirOrganize& group, int i);

  CBasePoint& m_start;
  const CAirTask m_task;
};
