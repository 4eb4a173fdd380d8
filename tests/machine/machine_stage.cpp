/*
 * Makes the choices that a person would make on screen in sorties, raids on bases and land
 * battles. Each Fight() hands the battle a small local screen whose override answers its
 * questions, while the battle itself runs its course and works out the result.
 */
#include "machine/machine_stage.h"

#include "machine/machine_aircraft.h"

bool CMachineStage::Organize(CBasePoint& start, const CAirTask& task, CAirSortie& sortie) {
  return OrganizeSortie(start, task, {}, sortie);
}

void CMachineStage::Fight(CBaseRaid& raid) {
  static constexpr int kMost = 12;
  struct CAim : CBaseRaidScreen {
    bool ChooseAttack(const CBaseRaid& strike, CBaseStrikeChoice& choice) override {
      const CShipArray& ships = strike.GetShips();
      const CBaseStrikeRules rules(strike.GetBase(), strike.GetUnit(), ships);
      if (strike.GetBase().m_bOffMap) {
        // The first group with aircraft that may attack factories gets them. If none may, the
        // choice stays as it was handed in.
        for (int i = 0; i < CAirForce::kSlots; ++i)
          if (strike.GetUnit().m_aSlots[i].m_nCount > 0 && rules.CanPlayerAttack(i, kFactoryTarget)) {
            choice = {{.nGroup = i}, kFactoryTarget};
            break;
          }
        return true;
      }
      // Groups come before kinds of target: if the first can't attack carriers but can attack
      // battleships, it takes those, though the second group might have reached a carrier.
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

CLandBattleResult CMachineStage::Fight(CLandBattle& battle) {
  struct CTactics : CLandBattleScreen {
    ELandOrder ChooseOrder(CLandBattle& land, int, ELandOrder nProposed) override {
      if (land.GetSide(CLandBattle::kAttacker).bJapanese) return land.ThinkAttackTactic();
      // When defending, what the computer proposes stands. Without a proposal he retreats if his
      // base has a land link to another of his own, else he holds to the last.
      if (nProposed != kNoLandOrder) return nProposed;
      return land.GetBase().HasOwnLandLink() ? kRetreat : kHoldToDeath;
    }
  } tactics;
  return battle.Fight(tactics);
}
