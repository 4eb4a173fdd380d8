// The player's part in battles and missions that nobody sees.
#pragma once

#include "combat/land/land_battle.h"
#include "doc/stage.h"
#include "machine/machine_aircraft.h"

class CMachineStage : public CStage {
 public:
  using CStage::Fight;

  bool Organize(CBasePoint& start, const CAirTask& task, CAirSortie& sortie) override {
    return OrganizeSortie(start, task, {}, sortie);
  }

  // He attacks as the computer would, and holds islands from which nobody can withdraw.
  CLandBattleResult Fight(CLandBattle& battle) override {
    struct CTactics : CLandBattleScreen {
      ELandOrder ChooseOrder(CLandBattle& land, int, ELandOrder nProposed) override {
        if (land.GetSide(CLandBattle::kAttacker).bJapanese) return land.ThinkAttackTactic();
        if (nProposed != kNoLandOrder) return nProposed;
        return land.GetBase().HasOwnLandLink() ? kRetreat : kHoldToDeath;
      }
    } tactics;
    return battle.Fight(tactics);
  }
};
