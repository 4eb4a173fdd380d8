#include "combat/naval/fleet_tactics.h"

#include "data/forces/ship_array.h"
#include "platform/trace_lines.h"

namespace {

enum EPurpose { kFightsEqual, kWaitsForWeaker, kNeverFights };

EPurpose GetPurpose(int nVoyageMode) {
  if (nVoyageMode >= kVoyageSupplyOut && nVoyageMode <= kVoyageSupplyReturn) return kNeverFights;
  const bool bLanding = nVoyageMode >= kVoyageLandingOut && nVoyageMode <= kVoyageLandingReturn;
  if (bLanding || nVoyageMode == kVoyageInterceptReturn || nVoyageMode == kVoyageReturnToPort) return kWaitsForWeaker;
  return kFightsEqual;
}

}  // namespace

EBattleForm GetBattleForm(EBattleStance japanese, EBattleStance allied) {
  if (japanese == kStanceAttack && allied == kStanceAttack) return kEncounterBattle;
  return japanese == kStanceAttack || allied == kStanceAttack ? kPursuitBattle : kBattleAvoided;
}

bool CanTakeStance(const CForce& fleet, EBattleStance stance, bool bMoves) {
  return stance == kStanceRetreat || (fleet.m_nMorale > 0 && (stance == kStanceAttack || !bMoves));
}

bool IsMatchFor(const CForce& fleet, const CForce& enemy) {
  return fleet.GetShips().GetWarshipUpperTotal() >= static_cast<int>(enemy.GetShips().GetWarshipUpperTotal() * 0.7);
}

EBattleStance ThinkAlliedStance(CForce& allied, const CForce& japanese, bool bJapaneseMove) {
  Trace<kStanceThinks>();
  if (TraceIf<kStanceNoMorale>(allied.m_nMorale == 0)) return kStanceRetreat;
  const int nJapanese = japanese.GetShips().GetWarshipUpperTotal(), nAllied = allied.GetShips().GetWarshipUpperTotal();
  const bool bStrong = IsMatchFor(allied, japanese);
  Trace<kStanceStrengths>(nJapanese, nAllied);
  Trace<kStanceVoyage>(VoyageModeNames[allied.m_nVoyageMode]);

  const EPurpose purpose = GetPurpose(allied.m_nVoyageMode);
  if (purpose == kWaitsForWeaker) return bJapaneseMove ? kStanceDefence : bStrong ? kStanceAttack : kStanceRetreat;
  if (purpose == kFightsEqual && bStrong) return kStanceAttack;
  if (bJapaneseMove) return kStanceDefence;
  Trace<kStanceLeaves>();
  allied.m_nMorale = 0;
  return kStanceRetreat;
}

EBattleForm DecideBattle(CForce& japanese, CForce& allied, EBattleStance stance, bool bJapaneseMove) {
  allied.m_nBattleStance = ThinkAlliedStance(allied, japanese, bJapaneseMove);
  Trace<kStanceChosen>(BattleStanceNames[allied.m_nBattleStance]);
  japanese.m_nBattleStance = stance;
  if (stance == kStanceRetreat) japanese.m_nMorale = 0;
  const EBattleForm form = GetBattleForm(stance, static_cast<EBattleStance>(allied.m_nBattleStance));
  Trace<kStanceForm>(BattleFormNames[form]);
  return form;
}
