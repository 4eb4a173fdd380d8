/*
 * Settles what two fleets do when they meet, and whether they prefer to fight by day. DecideBattle
 * has ThinkAlliedStance weigh morale, voyage and strength, stores both stances in the forces and
 * derives the form of the battle from them. The choice of day or night is made apart from that and
 * ends up in m_bDayBattle. Both rest on the voyage mode, so a new mode needs a place in GetPurpose
 * and perhaps in the range checks.
 */
#include "combat/naval/fleet_tactics.h"

#include <functional>
#include <unordered_map>

#include "data/forces/ship_array.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "platform/trace_lines.h"
#include "ui/question.h"

namespace {

// The range checks rely on the order of the voyage modes: one inserted between two ends belongs to
// that group.
bool IsInterception(int nVoyageMode) {
  return nVoyageMode >= kVoyageInterceptOut && nVoyageMode <= kVoyageInterceptReturn;
}

bool IsStrike(int nVoyageMode) {
  return (nVoyageMode >= kVoyageStrikeOut && nVoyageMode <= kVoyageStrikeReturn) ||
         (nVoyageMode >= kVoyageTaskForceOut && nVoyageMode <= kVoyageTaskForceShort);
}

enum EPurpose { kFightsEqual, kWaitsForWeaker, kNeverFights, kNoPurpose };

EPurpose GetPurpose(int nVoyageMode) {
  if (nVoyageMode >= kVoyageSupplyOut && nVoyageMode <= kVoyageSupplyReturn) return kNeverFights;
  const bool bLanding = nVoyageMode >= kVoyageLandingOut && nVoyageMode <= kVoyageLandingReturn;
  // This must precede the last line, since kVoyageInterceptReturn also lies in the range of
  // IsInterception and would otherwise count as kFightsEqual.
  if (bLanding || nVoyageMode == kVoyageInterceptReturn || nVoyageMode == kVoyageReturnToPort) return kWaitsForWeaker;
  const bool bOnRoute = nVoyageMode == kVoyageRute || nVoyageMode == kVoyagePlotted;
  const bool bTransfer = nVoyageMode == kVoyageTransfer || nVoyageMode == kVoyageTransferReturn;
  return bOnRoute || bTransfer || IsInterception(nVoyageMode) || IsStrike(nVoyageMode) ? kFightsEqual : kNoPurpose;
}

constexpr int kSomeAircraft = 50, kManyAircraft = 150;  // aboard

int CountAircraft(const CShipArray& ships) { return ships.Sum(std::mem_fn(&CShip::GetAircraftAboard)); }

// Who seeks battle does so by day, unless his strength is neither in heavy guns nor in aircraft. All others avoid the
// day.
bool WantsDayBattle(const CForce& fleet, const CShipArray& ships) {
  const int nAircraft = CountAircraft(ships);
  // A fleet on any other voyage still takes the day with 50 aircraft or more.
  if (!IsInterception(fleet.m_nVoyageMode) && !IsStrike(fleet.m_nVoyageMode)) return nAircraft >= kSomeAircraft;
  if (ships.CountBattleships() > 0 || nAircraft >= kManyAircraft) return true;
  // Reached without battleships and with fewer than 150 aircraft. Chance decides if there are any
  // aircraft, otherwise it is night.
  return nAircraft > 0 && Random(100) <= 49;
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
  // The limit is rounded down: against 9 a strength of 6 is enough, as 6.3 becomes 6. Two fleets
  // can thus each be a match for the other.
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
  if (purpose == kNoPurpose) {  // who made the scenario has forgotten it
    Tell(allied.GetName() + "のコマンド設定エラー");
    return kStanceRetreat;
  }
  // A retreat from here leaves the morale as it is, unlike the one at the end.
  if (purpose == kWaitsForWeaker) return bJapaneseMove ? kStanceDefence : bStrong ? kStanceAttack : kStanceRetreat;
  if (purpose == kFightsEqual && bStrong) return kStanceAttack;
  // What remains are supply voyages and fleets too weak to attack. If the Japanese came upon them
  // they defend themselves, otherwise they run.
  if (bJapaneseMove) return kStanceDefence;
  Trace<kStanceLeaves>();
  // At the next meeting a morale of 0 leads straight to the retreat above.
  allied.m_nMorale = 0;
  return kStanceRetreat;
}

EBattleForm DecideBattle(CForce& japanese, CForce& allied, EBattleStance stance, bool bJapaneseMove) {
  // The Allies choose without being told the player's stance, which is stored only afterwards.
  allied.m_nBattleStance = ThinkAlliedStance(allied, japanese, bJapaneseMove);
  Trace<kStanceChosen>(BattleStanceNames[allied.m_nBattleStance]);
  japanese.m_nBattleStance = stance;
  if (stance == kStanceRetreat) japanese.m_nMorale = 0;
  const EBattleForm form = GetBattleForm(stance, static_cast<EBattleStance>(allied.m_nBattleStance));
  Trace<kStanceForm>(BattleFormNames[form]);
  return form;
}

void ChooseAlliedBattleTimes(CKavrelDoc& doc) {
  std::unordered_map<const CForce*, CShipArray> fleets;  // asking each fleet for its ships takes longer
  for (CShip* p : doc.GetShipArray())
    if (const CForce* const pForce = p->m_pLocation ? p->m_pLocation->AsForce() : nullptr; pForce && pForce->m_bFleet)
      fleets[pForce].Add(p);
  // A fleet without ships finds an empty list here. A surfaced force that is no fleet is set to
  // night, and any other keeps its setting.
  for (CForce* p : doc.GetForceArray()) {
    if (p->IsJapanese()) continue;
    if (p->m_bFleet)
      p->m_bDayBattle = WantsDayBattle(*p, fleets[p]);
    else if (p->m_bSurfaced)
      p->m_bDayBattle = false;
  }
}

void ChooseBattleTimeOnDeparture(CForce& force) {
  // Battleships don't count here, and a strike with 149 aircraft is still set to night.
  force.m_bDayBattle = IsStrike(force.m_nVoyageMode) && CountAircraft(force.GetShips()) >= kManyAircraft;
}
