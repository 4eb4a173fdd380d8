// The orders of a land battle: when each may be given, and what the computer orders. There the first rule that fits
// decides; chance is drawn only where a rule gets that far.
#include "combat/land/land_battle.h"
#include "combat/land/land_prediction.h"
#include "data/world/base.h"
#include "doc/work/land_operation_work.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

namespace {

constexpr int kWorthClearing = 100;  // mines, and engineers to do it
constexpr int kOverwhelming = 5;     // times the enemy's men

// Traces the order and hands it back, so that each rule can log and return in one statement.
// Holding to the death and ambush have a trace line of their own.
ELandOrder Decide(ELandOrder nOrder) {
  if (nOrder == kHoldToDeath || nOrder == kAmbush)
    Trace<kTacticSet>(GetLandOrderLabel(nOrder), nOrder == kAmbush ? "変更" : "設定");
  else
    Trace<kTacticChosen>(GetLandOrderLabel(nOrder));
  return nOrder;
}

// Each call draws a number, even for a rule that then fails on a later condition. Moving a call
// within its condition therefore changes the sequence of random numbers for what follows.
bool ChanceFor(const char* pszWhat, int nRound, int nPercent) {
  const int nRoll = Random(100);
  Trace<kTacticChance>(pszWhat, nRound, nRoll);
  return nRoll < nPercent;
}

int CountMen(const CLandBattle::CSide& side) { return side.front.CountTroops(kReady); }
int CountTanks(const CLandBattle::CSide& side) { return side.front.CountVehicles(kReady); }
int CountGuns(const CLandBattle::CSide& side) { return side.front.CountGuns(kReady) + side.support.CountGuns(kReady); }

}  // namespace

// Relies on the order of ELandOrder: values up to kWithdrawal belong to the attacker, later ones
// to the defender. A defender without units is left with kRetreat alone.
bool CLandBattle::MayOrder(ELandOrder nOrder) const {
  const bool bAttack = nOrder <= kWithdrawal;
  const CSide& side = m_aSides[bAttack ? kAttacker : kDefender];
  const bool bCanFight = bAttack || side.GetUnits() > 0;
  switch (nOrder) {
    case kNormalAttack:
    case kClearMines:
    case kShatterPositions:
    case kNormalDefence:
    case kAmbush:
    case kHoldToDeath:
      return side.nMorale >= 1 && bCanFight;
    case kGeneralAttack:
      return side.nMorale >= 2 && !m_bGeneralAttackUsed && !side.bShortOfAmmunition;
    case kNightAttack:
    case kAssault:
      return side.nMorale >= 3;
    case kArmouredBreakthrough:
      return side.nMorale >= 3 && !side.bShortOfAmmunition;
    case kWithdrawal:
      return m_nRound != 1;
    case kSally:
      return side.nMorale >= 3 && !m_bSallyUsed && bCanFight;
    case kCounterStrike:
      return side.nMorale >= 2 && bCanFight;
    default:
      // Retreat needs neither morale nor units; a value without a case is refused.
      return nOrder == kRetreat;
  }
}

// ---- the computer

ELandOrder CLandBattle::ThinkAttackTactic() const {
  Trace<kTacticAttack>(m_nRound, m_aSides[kAttacker].nMorale);
  const CSide& own = m_aSides[kAttacker];
  const CSide& enemy = m_aSides[kDefender];
  const int nMen = CountMen(own);
  const int nEnemies = CountMen(enemy);
  const int nTanks = CountTanks(own);

  if (m_nRound <= 2 && ChanceFor("総攻撃", m_nRound, m_nRound == 1 ? 60 : 80) && own.nMorale >= 2 &&
      !m_bGeneralAttackUsed)
    return Decide(kGeneralAttack);
  // With 500 in the front and 40 enemy tanks, both limits are met from 100 tanks on: a fifth of
  // the own front, and at least twice the enemy's number.
  if (nTanks >= own.front.GetTotal() / 5 && nTanks >= 2 * CountTanks(enemy) && own.nMorale >= 3 &&
      ChanceFor("機甲突破", m_nRound, 40))
    return Decide(kArmouredBreakthrough);

  // Where the enemy could leave, it pays to make his place less comfortable.
  if (nMen < nEnemies && !IsLanding() && m_nRetreatRoutes > 0) {
    const int nDugIn = m_base.GetEntrenchmentRate(enemy.GetBattleLine().SumTroopsAndGuns());
    if (m_nEntrenchmentRate >= 20 && nDugIn >= 5 && ChanceFor("破砕射撃", m_nRound, 40) && own.nMorale >= 1)
      return Decide(kShatterPositions);
    if (own.front.CountEngineers(kReady) >= kWorthClearing && m_base.m_nLandMines >= kWorthClearing &&
        ChanceFor("地雷除去", m_nRound, 20) && own.nMorale >= 1)
      return Decide(kClearMines);
  }
  // 1000 ready men suffice against 200. The test also holds when the enemy has no ready men at the
  // front.
  if (nMen >= kOverwhelming * nEnemies) {
    if (m_base.m_nRegion == kRegionChina && ChanceFor("夜襲", m_nRound, 30) && own.nMorale >= 3)
      return Decide(kNightAttack);
    if (m_nEntrenchmentRate >= 10 && enemy.support.GetTotal() >= own.support.GetTotal() &&
        ChanceFor("突撃", m_nRound, 50) && own.nMorale >= 3)
      return Decide(kAssault);
  }
  return Decide(own.nMorale < 1 ? kWithdrawal : kNormalAttack);
}

ELandOrder CLandBattle::ThinkDefenceTactic() const {
  const CSide& own = m_aSides[kDefender];
  const CSide& enemy = m_aSides[kAttacker];
  Trace<kTacticDefence>(m_nRound, own.nMorale, PredictionNames[m_prediction]);
  const int nMen = CountMen(own);
  const int nEnemies = CountMen(enemy);

  // A standing order to hold comes before all other rules, even the retreat of a side without
  // units.
  if (m_bHoldOrdered) return Decide(kHoldToDeath);
  if (m_nRound == 1 && own.GetUnits() == 0) return Decide(kRetreat);
  if (m_prediction == kPredictStalemate && m_nRetreatRoutes != 1 && own.nMorale >= 1) return Decide(kHoldToDeath);

  // Integer division: against 400 units fewer than 100 tanks are few, but against 3 units the
  // limit is 0 and the test fails.
  const bool bFewTanks = CountTanks(enemy) < enemy.GetUnits() / 4;
  const bool bSuperior = m_prediction >= kPredictVictory && m_nEntrenchmentRate < 5 && nEnemies < nMen;
  const bool bManyMen = m_prediction >= kPredictStalemate && nMen >= 2 * nEnemies && CountGuns(own) < CountGuns(enemy);
  if (bFewTanks && (bSuperior || bManyMen)) {
    // In the first round morale 3 gives a sally; morale 2, or a later round, gives a
    // counterstrike.
    if (m_nRound == 1 && own.nMorale >= 3) return Decide(kSally);
    if (own.nMorale >= 2) return Decide(kCounterStrike);
  }
  // Must precede the ambush and the normal defence, since MayOrder refuses both at this morale.
  if (own.nMorale < 1) return Decide(kRetreat);
  if (m_nRound <= 2 && nMen < nEnemies && ChanceFor("伏撃", m_nRound, m_nRound == 1 ? 40 : 10)) return Decide(kAmbush);
  return Decide(kNormalDefence);
}
