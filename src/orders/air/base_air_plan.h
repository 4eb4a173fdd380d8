// Aircraft of a base put together for a mission, or against a raid on it.
#pragma once

#include "data/refusal.h"
#include "orders/air/air_plan.h"

class CBaseAirPlan : public CAirPlan {
 public:
  static constexpr int kNoLimit = -1;
  struct CLimit {
    int nMost = kNoLimit;
    int nUsed = 0;

    int GetLeft() const { return nMost - nUsed; }
    bool HasRoom() const { return nMost == kNoLimit || nUsed < nMost; }
  };

  // Goes on with what was put together before, if that is given.
  CBaseAirPlan(CBase& base, const CAirTask& task, const CAirOrganizeArray& earlier = {});

  CBase& GetBase() const { return m_base; }
  const CLimit& GetAirfield() const { return m_airfield; }          // in aircraft that it can launch
  const CLimit& GetInterceptors() const { return m_interceptors; }  // as many as the warning allows
  bool IsDefence() const { return IsInterceptMission(GetMission()) || GetMission() == kMissileDefence; }
  int GetCargoCapacity() const;  // tons
  int GetLightOil() const;
  int GetLightOilNeed() const { return (GetShown().m_nLightOilUsed + 9) / 10; }
  int GetAmmunition() const;
  int GetAmmunitionNeed() const { return GetAmmunitionFor(GetShown().m_fBombLoadUsed); }

  void SetEntryCount(int i, int n) override;
  bool CanAutoOrganize() const override;
  bool AsksForSettings() const override { return !IsDefence(); }
  void AutoOrganize(const CAutoOrganizeSettings& settings) override;
  bool IsComplete() const override;

 protected:
  CRefusal CheckAircraft(const CAirOrganize& group, const CAirOrganizeEntry& entry) const override;
  bool HasRoomFor(const CAirOrganize& group, int i) const override;
  void RecalcTotals() override;

 private:
  // Whole tons: a sum of bombs is no exact number, and what is left may be just enough.
  static int GetAmmunitionFor(double fBombLoad) { return static_cast<int>(fBombLoad + 0.99); }
  CRefusal CheckFit(const CAirOrganizeEntry& entry) const;
  CRefusal CheckBombing(const CAirOrganizeEntry& entry) const;
  bool NeedsAirfield(const CAir& air) const;
  bool IsChosenFit(const CAirOrganizeEntry& entry, const CAutoOrganizeSettings& settings) const;

  CBase& m_base;
  CLimit m_airfield, m_interceptors;
};
