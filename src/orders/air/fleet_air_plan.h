// Aircraft of a fleet put together for a mission, against a raid, or against a fleet that is about to fight it. Each
// ship has a group of its own, with its own deck and light oil; all of them make one formation.
#pragma once

#include "data/refusal.h"
#include "orders/air/air_plan.h"

class CFleetAirPlan : public CAirPlan {
 public:
  static constexpr int kNoLimit = -1;

  // Goes on with what was put together before, if that is given.
  CFleetAirPlan(CForce& fleet, const CAirTask& task, const CAirOrganizeArray& earlier = {});

  // ---- the ships, those for the most aircraft first

  int GetShipCount() const { return m_groups.GetSize(); }
  const CAirOrganize& GetGroup(int nShip) const { return *m_groups[nShip]; }
  const CShip& GetShownShip() const { return *GetShown().m_pShip; }
  void ShowShip(int nShip) { m_nShown = nShip; }
  void ClearShip();
  void FillShip();  // the one that is shown: in the order of its entries, as many as can go

  // ---- all together

  int GetLimit() const { return m_nLimit; }
  int GetCount() const { return m_formation.GetTotalCount(); }
  int GetRaiders() const { return m_nRaiders; }  // for a counter-attack the fleet's own aircraft

  void SetEntryCount(int i, int n) override;
  bool CanAutoOrganize() const override { return GetMission() != kRegularPatrol; }
  void AutoOrganize(const CAutoOrganizeSettings& settings) override;
  bool IsComplete() const override;

 protected:
  CRefusal CheckAircraft(const CAirOrganize& group, const CAirOrganizeEntry& entry) const override;
  bool HasRoomFor(const CAirOrganize& group, int i) const override;

 private:
  int FindLimit() const;
  CRefusal CheckForMission(const CAirOrganize& group, const CAirOrganizeEntry& entry) const;
  std::vector<CAirCandidate> FindCandidates(const CAutoOrganizeSettings& settings);
  bool IsChosenFit(const CAirOrganize& group, const CAirOrganizeEntry& entry,
                   const CAutoOrganizeSettings& settings) const;

  int m_nRaiders;
  int m_nLimit;
};
