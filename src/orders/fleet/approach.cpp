/*
 * Brings a fleet to a base. ApproachBase settles how a minefield is swept, fights the bombardment
 * through the stage and reports whether the fleet arrived, turned back or was lost. BombardBase
 * puts the checks before it, so a refusal comes before anything has changed.
 */
#include "orders/fleet/approach.h"

#include "combat/naval/shore_bombardment.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/history.h"
#include "data/world/sea_battle_info.h"
#include "doc/kavrel_doc.h"
#include "doc/ship_removal.h"
#include "doc/stage.h"
#include "orders/fleet/minefield.h"
#include "orders/order_checks.h"
#include "platform/check_flags.h"
#include "ui/question.h"

// Fights with a screen that shows nothing, for stages that don't override this.
void CStage::Fight(CShoreBombardment& bombardment) {
  CShoreBombardmentScreen unseen;
  bombardment.Fight(unseen);
}

EApproachEnd ApproachBase(CKavrelDoc& doc, CForce& fleet, CBase& base, EApproachAim aim, CStage& stage) {
  const bool bToLand = aim != kToBombard;
  const bool bJapanese = fleet.IsJapanese();
  EMinesweeping sweeping = kNoSweeping;
  if (FindsMinefield(fleet, base)) {
    if (!bJapanese) sweeping = ChooseAlliedSweeping(fleet, base, bToLand);
    if (bJapanese && !stage.ChooseSweeping(fleet, base, sweeping)) {
      sweeping = kNoSweeping;
      // For a drop, turning back dooms the paratroopers, so the player is asked again; if he
      // stays, the fleet goes in unswept.
      if (aim != kForDrop || AskYesNo("降下した空挺部隊は全滅しますが、\n協同攻撃を中止しますか？", 2) == 1) {
        fleet.m_bLandOperationDone = true;
        return kTurnedAway;
      }
    }
  }

  CHistoryArray& history = doc.GetHistoryArray();
  if (!bToLand)
    if (CHistory* const pEntry =
            history.AddEntry(bJapanese ? kHistoryBombardmentByFleet : kHistoryBombardmentOfBase, &base))
      pEntry->GetSeaBattleInfo().SetShipCounts(bJapanese ? 0 : 1, fleet.GetShips());
  // The flag skips the guns before a landing but not a bombardment that is an aim in itself.
  if (!bToLand || !CheckFlags[CF_LANDING_BATTLE_SHIP_CANNON_SKIP]) {
    if (!bJapanese) stage.ShowRaid(base);
    CShoreBombardment bombardment(doc, fleet, base, {.sweeping = sweeping, .bBeforeLanding = bToLand});
    stage.Fight(bombardment);
  }
  if (!bToLand) history.CloseEntry();
  fleet.m_bLandOperationDone = true;
  if (!fleet.GetShips().IsEmpty()) return kApproached;
  // The fleet mustn't be used after this; callers learn it from kApproachLost.
  DeleteForce(doc, &fleet);
  return kApproachLost;
}

CRefusal BombardBase(CKavrelDoc& doc, CForce& force, CBase& base, CStage& stage) {
  if (const CRefusal why = CheckLandOperations(doc, force)) return why;
  if (const CRefusal why = CheckBombardments(doc, force)) return why;
  if (const CRefusal why = CheckWeatherToBombard(doc, base)) return why;
  ApproachBase(doc, force, base, kToBombard, stage);
  return nullptr;
}
