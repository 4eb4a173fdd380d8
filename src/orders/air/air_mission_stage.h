// What a player sees of an air mission: the flight on the maps, and the windows in between.
#pragma once

#include "map/map_stage.h"
#include "orders/air/air_mission.h"

class CMissionStage : public CMissionScreen {
 public:
  void Begin() override { m_maps.Begin(); }
  void End() override { m_maps.End(); }
  void Refresh() override { m_maps.Refresh(); }
  void SetBlinking(bool bOn) override { m_maps.SetBlinking(bOn); }

  void ShowUsMainland(bool bShow) override;
  void ShowFlight(CAirForce& unit) override;
  bool Organize(CBasePoint& start, const CAirTask& task, CAirSortie& sortie) override;
  void LandOnDeck(CForce& fleet, CAirForce& unit) override;

  void Fight(CAirCombat& combat) override;
  void Fight(CFleetRaid& raid) override;
  void Fight(CBaseRaid& raid) override;
  void AttackOnLand(CAirForce& unit, CBase& target) override;

 private:
  CMapStage m_maps;
};
