// The course of a land battle, from the first order to the last pursuer.
#include "combat/land/land_battle.h"

#include "data/world/base.h"
#include "data/world/history.h"
#include "data/world/land_battle_info.h"
#include "data/world/sinario_header.h"
#include "doc/army_morale.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "doc/work/land_operation_work.h"
#include "platform/trace_lines.h"

namespace {

// Used when the attacker isn't a base. IsLanding goes by this value alone, so no road between
// bases may have it.
constexpr int kAshore = 6;  // a landing's class of road
constexpr int kMinParatroops = 40;
// The defenders have to be fewer than this for each one dropped: 40 paratroopers surprise 799
// units, but not 800.
constexpr int kSurprisedByOne = 20;  // paratrooper
// The least morale from which one can be lost: 3 falls to 2, while 2 stays.
constexpr int kMoraleToLose = 3;

}  // namespace

// The answer of a screen that doesn't ask anybody: it takes what is proposed, and without a
// proposal the side gives up, which ends the battle.
ELandOrder CLandBattleScreen::ChooseOrder(CLandBattle&, int nSide, ELandOrder nProposed) {
  if (nProposed != kNoLandOrder) return nProposed;
  return nSide == CLandBattle::kAttacker ? kWithdrawal : kRetreat;
}

// ---- the sides

CLandList CLandBattle::CSide::GetBattleLine() const {
  CLandList line = front;
  line.Add(support);
  return line;
}

// Subtracts from all three lines, so the caller needn't know where a unit stands.
void CLandBattle::CSide::Remove(const CLandList& units) {
  for (CLandList* p : {&front, &support, &rear}) p->Subtract(units);
}

// Rear units go to the rear, others with a gun range of exactly 1 to the front and the rest to the
// support. Numbers are added to what is there, so reserves can join later through the same method.
void CLandBattle::CSide::AddUnits(const CLandList& units) {
  for (const CLandEntry& entry : units) {
    CLandList& line = entry.m_pType->IsRear() ? rear : entry.m_pType->m_nGunRange == 1 ? front : support;
    CLandEntry& own = line.Of(entry.m_pType);
    own.m_nReady += entry.m_nReady;
    own.m_nUsed += entry.m_nUsed;
  }
}

// ---- the battle

CLandBattle::CLandBattle(CKavrelDoc& doc, const CLandAttack& attack, const CLandDefence& defence,
                         CTakeReserves takeReserves)
    : m_doc(doc),
      m_attacker(attack.source),
      m_base(attack.target),
      m_prediction(defence.prediction),
      m_takeReserves(std::move(takeReserves)),
      m_nRounds(doc.GetSinarioHeader().GetLandBattleRounds()),
      m_nRoadClass(m_attacker.IsBase() ? m_attacker.AsBase()->GetRoadClassTo(m_base) : kAshore),
      m_nRetreatRoutes(m_base.CountOwnLandLinks()) {
  // The lines are filled from the sorted participants, and the units are counted last, when the
  // lines are complete.
  const auto setUp = [&](CSide& side, const CBasePoint& unit, const CLandList& force, int nAmmunition) {
    side.bJapanese = unit.IsJapanese();
    side.nAmmunition = nAmmunition;
    side.nMorale = GetArmyMorale(unit, doc.GetSinarioHeader().m_nDate);
    force.CopySortedById(side.participants);
    side.AddUnits(side.participants);
    side.nStartUnits = side.nRoundStartUnits = side.GetUnits();
  };
  setUp(m_aSides[kAttacker], m_attacker, attack.force, attack.nAmmunition);
  setUp(m_aSides[kDefender], m_base, defence.force, defence.nAmmunition);
  // Depends on the defender's participants, so both sides have to be set up before it.
  m_nEntrenchmentRate = m_base.GetEntrenchmentRate(m_aSides[kDefender].participants.SumTroopsAndGuns());
  if (attack.pDrop) m_nDroppedAmmunition = attack.pDrop->GetAmmunitionQuantity();
  // Compares the drop with the defender's units and may lower his morale, which setUp would
  // overwrite if it came later.
  SurpriseFromTheAir(attack.pDrop);
}

bool CLandBattle::IsLanding() const { return m_nRoadClass == kAshore; }

// Many paratroopers among few defenders: more of these will straggle when they withdraw, too.
void CLandBattle::SurpriseFromTheAir(const CCarryList* pDrop) {
  CLandOperationWork& work = *m_doc.Work().m_pLandOperation;
  const int nDropped = pDrop ? pDrop->CountLandUnits() : 0;
  CSide& defender = m_aSides[kDefender];
  // Stored in the work data as well as used here, and set to false without a drop, so nothing
  // remains from an earlier battle.
  work.m_bAirborneOperation = nDropped >= kMinParatroops && defender.GetUnits() < kSurprisedByOne * nDropped;
  if (work.m_bAirborneOperation && defender.nMorale >= kMoraleToLose) --defender.nMorale;
}

// Breakdowns come once, before the first round. The loop has no body because FightRound does the
// work and says whether to go on. Finish fills in survivors and losses after the result has been
// shown, so m_result is complete only on return.
CLandBattleResult CLandBattle::Fight(CLandBattleScreen& screen) {
  Trace<kLandBattle>(m_attacker, m_base);
  BreakDown(screen);
  while (FightRound(screen)) {
  }
  screen.ShowResult(*this);
  Finish();
  return m_result;
}

// Whether another one follows.
bool CLandBattle::FightRound(CLandBattleScreen& screen) {
  screen.ShowMessage(Format("第%dラウンド", ++m_nRound));
  for (CSide& side : m_aSides) {
    // Taken before the orders, so that units and losses of this round are measured from its
    // beginning.
    side.nRoundStartUnits = side.GetUnits();
    side.nRoundLosses = 0;
  }
  GiveOrders(screen);

  const CSide& defender = m_aSides[kDefender];
  // A garrison holding to the death gives way only when no unit is left. If both sides give up, a
  // Japanese garrison loses the base all the same, while an Allied one keeps it and pursues.
  const bool bGivesWay = defender.nOrder == kRetreat || (defender.nOrder == kHoldToDeath && defender.GetUnits() == 0);
  // A Japanese garrison that gives way doesn't see that the enemy does so, too.
  if (m_aSides[kAttacker].nOrder == kWithdrawal && !(bGivesWay && defender.bJapanese)) {
    Pursue(screen, kDefender);
    return false;
  }
  if (bGivesWay) {
    TakeBase(screen);
    return false;
  }
  LoseStragglers(screen);
  LoseToMines(screen);
  FireAll(screen);
  // Reaching the last round ends the battle without a pursuit, and the base is held.
  if (m_nRound < m_nRounds) return true;
  screen.ShowMessage("最終ラウンド終了\n陸戦終了");
  return false;
}

// ---- orders

ELandOrder CLandBattle::GetProposedOrder() const {
  const bool bAttack = m_aSides[kAttacker].bJapanese;
  // There is no earlier order to repeat in the first round, so a normal one is proposed, or a
  // retreat for a garrison without units.
  if (m_nRound == 1) return bAttack ? kNormalAttack : m_aSides[kDefender].GetUnits() == 0 ? kRetreat : kNormalDefence;
  const ELandOrder nLast = GetPlayer().nOrder;
  // Proposes the last order again while it is allowed. Holding to the death stays proposed in any
  // case, as it can't be taken back; otherwise the player gets no proposal.
  return (!bAttack && m_bHoldOrdered) || MayOrder(nLast) ? nLast : kNoLandOrder;
}

void CLandBattle::GiveOrders(CLandBattleScreen& screen) {
  CSide& attacker = m_aSides[kAttacker];
  CSide& defender = m_aSides[kDefender];
  // The player leads the Japanese side, whichever it is; the two sides are 0 and 1, so 1 - nPlayer
  // is the other.
  const int nPlayer = attacker.bJapanese ? kAttacker : kDefender, nAllies = 1 - nPlayer;
  m_aSides[nPlayer].nOrder = screen.ChooseOrder(*this, nPlayer, GetProposedOrder());
  // A reference, so that an order chosen by hand in the next line goes straight into the side.
  ELandOrder& nAllied = m_aSides[nAllies].nOrder = attacker.bJapanese ? ThinkDefenceTactic() : ThinkAttackTactic();
  if (CheckFlags[CF_LAND_BATTLE_CPU_COMMAND_MANUAL]) nAllied = screen.ChooseOrder(*this, nAllies, nAllied);
  // The flag is applied before it is updated: an order to hold counts from the round in which it
  // is given and then overrides every later choice of the defender.
  if (m_bHoldOrdered) defender.nOrder = kHoldToDeath;
  m_bHoldOrdered |= defender.nOrder == kHoldToDeath;
  m_bGeneralAttackUsed |= attacker.nOrder == kGeneralAttack;
  m_bSallyUsed |= defender.nOrder == kSally;

  // All of this has to come together before a garrison breaks the order to hold: a way out, no
  // morale, no ammunition and fair weather. m_bHoldOrdered stays set, which does no harm, since a
  // retreat ends the battle in this round.
  if (defender.nOrder == kHoldToDeath && m_nRetreatRoutes > 0 && defender.nMorale == 0 && defender.nAmmunition == 0 &&
      IsClearOrCloudyAt(m_doc, m_base)) {
    defender.nOrder = kRetreat;
    if (defender.bJapanese) screen.ShowMessage("死守命令無視！現地指揮官の判断により退却せり。");
  }
}

// ---- the end

void CLandBattle::TakeBase(CLandBattleScreen& screen) {
  const CSide& defender = m_aSides[kDefender];
  m_result.nEnd = defender.bJapanese ? kJapaneseBaseFell : kAlliedBaseFell;
  // Read before Pursue, which replaces the round number with kPursuit.
  m_result.bQuickDecision = m_nRound <= 2;
  // Without a route a retreat is no way out: nobody is pursued and the battle counts as decided,
  // just as when the last holder has fallen.
  if (defender.nOrder == kRetreat && m_nRetreatRoutes > 0) {
    Pursue(screen, kAttacker);
    return;
  }
  m_result.bDecided = true;
  const char* pszHow = defender.nOrder == kHoldToDeath ? "戦闘部隊全滅！"
                       : defender.bJapanese            ? "退却可能根拠地なし！"
                                                       : "防御側部隊降伏！";
  // The inner brackets make a string first, as two plain character pointers can't be added.
  screen.ShowMessage(pszHow + ("\n" + m_base.GetName()) + "陥落！");
}

// Serves both ends: the attacker pursues when the base falls, the defender when the attack is
// called off.
void CLandBattle::Pursue(CLandBattleScreen& screen, int nPursuer) {
  const bool bBaseFalls = nPursuer == kAttacker;
  screen.ShowMessage(bBaseFalls ? "防御側部隊退却" : "進攻側部隊撤退");
  m_nRound = kPursuit;
  m_aSides[nPursuer].nOrder = bBaseFalls ? kPursueDefender : kPursueAttacker;
  // Empties the list of the round; m_allStragglers, which Finish settles, is left alone.
  m_stragglers.RemoveAll();
  // Before FireAll, so that the reserves are in the lines when the pursuers fire.
  if (bBaseFalls) JoinReserves();
  screen.ShowMessage(bBaseFalls ? "追撃戦ラウンド\n防御側ユニットデータ更新" : "追撃戦ラウンド");
  FireAll(screen);
  // m_bFired is read after FireAll, when it is known whether there was any fire.
  std::string strEnd = m_bFired ? "追撃戦ラウンド終了" : "追撃戦射撃なし\n追撃戦ラウンド終了";
  if (bBaseFalls) strEnd += "\n" + m_base.GetName() + "陥落！";
  screen.ShowMessage(strEnd);
}

// Everybody at the base flees: those who weren't in the battle, too.
void CLandBattle::JoinReserves() {
  // A Japanese base hands over its whole list and keeps an empty one, with used units joining as
  // ready. For an Allied base the caller's function supplies them; without one nobody joins.
  CSide& defender = m_aSides[kDefender];
  CLandList reserves;
  if (defender.bJapanese)
    reserves.AddTotalsAsReady(std::exchange(m_base.m_LandList, {}));
  else if (m_takeReserves)
    reserves = m_takeReserves();
  // The start strength grows by the difference, so that the newcomers are counted in the same way
  // as GetUnits counts the others.
  const int nUnits = defender.GetUnits();
  defender.AddUnits(reserves);
  defender.participants.Add(reserves);
  defender.nStartUnits += defender.GetUnits() - nUnits;
  // Reserves are added to the strengths in the open history entry, if there is one: side 0 is
  // Japanese, 1 Allied.
  if (CHistory* p = m_doc.GetHistoryArray().GetOpenEntry())
    for (const CLandEntry& entry : reserves)
      p->GetLandBattleInfo().AddStrength(defender.bJapanese ? 0 : 1, *entry.m_pType, entry.GetTotal());
}

int CLandBattle::CountRecovered(const CLandEntry& stragglers) const {
  // The rate depends on whether the base was held, so nEnd has to be final. The division rounds
  // down: 30 percent of 5 stragglers is 1.
  const CSinarioHeader& rules = m_doc.GetSinarioHeader();
  const int nPercent = m_result.nEnd == kBaseHeld ? rules.GetStragglerRecovery() : rules.GetStragglerRecoveryCaptured();
  return nPercent * stragglers.m_nReady / 100;
}

// Gathers both sides into m_result, settles the stragglers and then books the losses in the
// scenario's totals.
void CLandBattle::Finish() {
  CSide& attacker = m_aSides[kAttacker];
  for (int i = 0; i < 2; ++i) {
    const CSide& side = m_aSides[i];
    CLandList& survivors = m_result.aSurvivors[i];
    // Units that broke down are survivors, too, though they stood in none of the lines. All
    // survivors end up as used.
    for (const CLandList* p : {&side.front, &side.support, &side.rear, &side.breakdowns}) survivors.Add(*p);
    survivors.MoveAllReadyToUsed();
    m_result.aAmmunition[i] = side.nAmmunition;
    m_result.aMorale[i] = side.nMorale;
  }
  // Stragglers belong to the attacker. Of 10 at 30 percent, 3 come back as used units and 7 become
  // losses.
  for (const CLandEntry& entry : m_allStragglers) {
    const int nBack = CountRecovered(entry);
    m_result.aSurvivors[kAttacker].Of(entry.m_pType).m_nUsed += nBack;
    attacker.totalLosses.Of(entry.m_pType).m_nReady += entry.m_nReady - nBack;
  }
  // After the stragglers, because looking up a type for 0 returning units can leave an empty
  // entry.
  for (CLandList& survivors : m_result.aSurvivors) survivors.RemoveEmptyEntries();

  CSinarioHeader& header = m_doc.GetSinarioHeader();
  // Has to come last: the attacker's losses are complete only with the stragglers who didn't
  // return.
  for (const CSide& side : m_aSides)
    (side.bJapanese ? header.m_landJapaneseLostInBattle : header.m_landAlliedLostInBattle)
        .AddLandList(&side.totalLosses);
}
