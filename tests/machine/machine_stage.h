// The player's part in battles and missions that nobody sees.
#pragma once

#include "combat/air/base_raid.h"
#include "combat/land/land_battle.h"
#include "doc/stage.h"

class CMachineStage : public CStage {
 public:
  using CStage::Fight;

  bool Organize(CBasePoint& start, const CAirTask& task, CAirSortie& sortie) override;

  // Carriers and battleships in port come first: as many at one as it takes to sink it. In America it is the factories.
  void Fight(CBaseRaid& raid) override;

  // He attacks as the computer would, and holds islands from which nobody can withdraw.
  CLandBattleResult Fight(CLandBattle& battle) override;
};
