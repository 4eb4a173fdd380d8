// The player's part in battles and missions that nobody sees.
#pragma once

#include "combat/air/base_raid.h"
#include "combat/land/land_battle.h"
#include "doc/stage.h"
#include "machine/machine_aircraft.h"

class CMachineStage : public CStage {
 public:
  using CStage::Fight;

  bool Organize(CBasePoint& start, const CAirTask& task, CAirSortie& sortie) override {
    return OrganizeSortie(start, task, {}, sortie);
  }

  // Carriers and battleships in port come first: as many at one as it takes to sink it. In America it is the factories.
  void Fight(CBaseRaid& raid) override {
    static constexpr int kMost = 12;
    struct CAim : CBaseRaidScreen {
      bool ChooseAttack(const CBaseRaid& strike, CBaseStrikeChoice& choice) override {
        const CShipArray& ships = strike.GetShips();
        const CBaseStrikeRules rules(strike.GetBase(), strike.GetUnit(), ships);
        if (strike.GetBase().m_bOffMap) {
          for (int i = 0; i < CAirForce::kSlots; ++i)
            if (strike.GetUnit().m_aSlots[i].m_nCount > 0 && rules.CanPlayerAttack(i, kFactoryTarget)) {
              choice = {{.nGroup = i}, kFactoryTarget};
              break;
            }
          return true;
        }
        for (int i = 0; i < CAirForce::kSlots; ++i)
          for (const int nType : {kStrikeCarriers, kStrikeBattleships})
            if (strike.GetUnit().m_aSlots[i].m_nCount > 0 && !CheckStrikeGroup(strike.GetUnit(), i) &&
                rules.CanPlayerAttack(i, kShipTarget) && !CheckStrikeTarget(ships, nType)) {
              choice = {{.nGroup = i, .nTarget = nType, .nConcentration = kMost}, kShipTarget};
              return true;
            }
        return true;
      }
    } aim;
    raid.Fight(aim);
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
