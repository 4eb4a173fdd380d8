/*
 * Fights land battles between a few bases and checks their outcome, the orders given, the strength
 * of fire, the losses and the morale. A battle is built from an attack and a defence and run
 * against a Player, which takes the place of the screen: the battle asks it for orders and shows
 * it messages, losses and the result, so tests steer through chooseOrder and watch through look.
 * The forces in attack and defence come out of a battle unchanged, but the target base may not, so
 * a test that fights repeatedly has to restore what it depends on.
 */
#include "combat/land/land_battle.h"

#include <map>
#include <set>

#include "combat/land/stragglers.h"
#include "data/world/history.h"
#include "data/world/land_battle_info.h"
#include "data/world/weather.h"
#include "doc/work/land_operation_work.h"
#include "doc/world_of_bases.h"
#include "fixtures/dice.h"
#include "fixtures/read_number.h"
#include "land/counts.h"
#include "platform/check_flags.h"
#include "platform/random.h"

namespace {

// The defaults make a plain foot soldier, and a type names the values in which it differs.
// Designated initialisers must follow the order of declaration, so moving a field here can stop
// the AddType calls from compiling.
struct CLandValues {
  int nKind = CLand::kTroops;
  int nRange = 1;
  int nArmour = 0;
  int nUnit = 1;
  int nRifles = 20;
  int nMelee = 20;
  int nDurability = 10;
  int nCrossCountry = 7;
  int nBreakdowns = 0;
};

// An empty hook is allowed: orders then come from CLandBattleScreen, and losses pass unseen. Hooks
// and log last from one fight to the next until a test replaces or clears them.
class Player : public CLandBattleScreen {
 public:
  void ShowMessage(const std::string& strText, int) override { log.push_back(strText); }
  ELandOrder ChooseOrder(CLandBattle& battle, int nSide, ELandOrder nProposed) override {
    // Set before the hook runs, because chooseOrder gets just the battle and may need to know
    // which side it is asked for.
    nCommanded = nSide;
    return chooseOrder ? chooseOrder(battle) : CLandBattleScreen::ChooseOrder(battle, nSide, nProposed);
  }
  // One round can bring several calls, for different kinds of fire, which is why the hooks look at
  // GetRound and GetFire first.
  void ShowLosses(const CLandBattle& battle) override {
    if (look) look(battle);
  }
  void ShowResult(const CLandBattle& battle) override {
    nDefenders = battle.GetSide(CLandBattle::kDefender).participants.GetTotal();
  }
  bool WasTold(const std::string& strText) const {
    return std::any_of(log.begin(), log.end(), [&](const auto& s) { return s.find(strText) != std::string::npos; });
  }

  std::vector<std::string> log;
  std::function<ELandOrder(CLandBattle&)> chooseOrder;
  std::function<void(const CLandBattle&)> look;
  int nCommanded = -1;
  int nDefenders = 0;  // that the result tells of
};

class LandBattle : public WorldOfBases {
 protected:
  LandBattle() : source(AddBase("漢口")), target(AddBase("長沙", {480, 320}, kSideAllies)) {
    Join({&source, &target});
    // Both sides start with morale 4, enough for the boldest orders. The tests on morale count
    // down from this number.
    source.m_nArmyMorale = target.m_nArmyMorale = 4;
    source.m_nRegion = target.m_nRegion = kRegionChina;
    trucks.m_bTruck = true;
  }

  CLand& AddType(const std::string& strName, CLandValues values) {
    CLand& land = m_Doc.AddLand();
    land.m_strName = strName;
    land.m_nKind = values.nKind;
    land.m_nGunRange = values.nRange;
    land.m_nAntiArmourFire = values.nArmour;
    land.m_nAntiUnitFire = values.nUnit;
    land.m_nStrafingFire = values.nRifles;
    land.m_nCloseCombat = values.nMelee;
    land.m_nDurability = values.nDurability;
    land.m_nCrossCountry = values.nCrossCountry;
    land.m_nBreakdownRate = values.nBreakdowns;
    land.m_nForm = CLand::kOtherForm;
    return land;
  }
  // Lets the Allies attack a Japanese base, so that the player is asked for defence orders. It
  // sets the sides rather than exchanging them: a second call doesn't bring the old ones back.
  void SwapSides() {
    source.m_nSide = kSideAllies;
    target.m_nSide = kSideJapan;
  }
  // Builds a new battle for each call, so rounds and earlier orders start afresh. takeReserves, if
  // given, is how the battle fetches further defenders while it runs.
  CLandBattleResult Fight(CLandBattle::CTakeReserves takeReserves = {}) {
    return CLandBattle(m_Doc, attack, defence, std::move(takeReserves)).Fight(player);
  }

  CBase& source;
  CBase& target;
  CLand& infantry = AddType("歩兵", {});
  CLand& guns = AddType("野砲", {.nKind = CLand::kGuns, .nRange = 3, .nArmour = 5, .nUnit = 50});
  CLand& tanks = AddType("戦車", {.nKind = CLand::kVehicles, .nArmour = 20, .nUnit = 20, .nDurability = 30});
  CLand& trucks = AddType("トラック", {.nKind = CLand::kRear, .nRange = 0, .nUnit = 0, .nRifles = 0, .nMelee = 0});
  // Plenty, so that fire isn't short by accident. The attackers still need trucks in their force
  // to have ammunition at hand.
  CLandAttack attack{.source = source, .target = target, .nAmmunition = 100000};
  CLandDefence defence{.nAmmunition = 100000};
  Player player;
};

}  // namespace

TEST_F(LandBattle, WhoeverTakesPartIsAccountedFor) {
  // The fixed seed makes a failing battle come up again under the same number. A very small
  // LAND_BATTLES fails the last check of this test, since a single battle can't show three
  // different ends.
  const int nBattles = ReadNumber("LAND_BATTLES", 300);
  SeedRandom(1);
  std::vector<CLand*> types{&infantry, &guns, &tanks, &trucks};
  types.push_back(&AddType("工兵", {.nRifles = 10, .nBreakdowns = 5}));
  types.back()->m_bEngineers = true;
  types.push_back(&AddType("軍馬", {.nKind = CLand::kRear, .nRange = 0, .nDurability = 1, .nCrossCountry = 2}));
  types.back()->m_bWarHorse = true;
  types.push_back(&AddType("要塞砲", {.nKind = CLand::kGuns, .nRange = 4, .nArmour = 90, .nUnit = 200}));
  CForce& fleet = AddForce({480, 325}, kSideJapan);

  std::map<int, int> ends;
  for (int n = 0; n < nBattles; ++n) {
    SCOPED_TRACE(n);
    const bool bJapanAttacks = Random(2) == 0;
    const bool bLanding = Random(3) == 0;
    source.m_nSide = fleet.m_nSide = bJapanAttacks ? kSideJapan : kSideAllies;
    target.m_nSide = bJapanAttacks ? kSideAllies : kSideJapan;
    // Slot 0 holds the source from Join. Slot 1 is the way out, which about half of the battles
    // lack.
    target.m_pAdjacentBase[1] = Random(2) == 0 ? nullptr : &AddBase("退路", {400, 400}, target.m_nSide);
    target.m_nTerrain = Random(6);
    // The first factor is 0 one time in three, so bases without entrenchment are common.
    // Ammunition is drawn alike below, with none at all one time in four.
    target.m_nEntrenchment = Random(3) * Random(3000);
    target.m_nLandMines = Random(2000);
    target.m_nRegion = Random(kRegionCount);
    source.m_nArmyMorale = Random(6);
    target.m_nArmyMorale = Random(6);
    CLandAttack attack{.source = bLanding ? static_cast<CBasePoint&>(fleet) : source, .target = target};
    defence.prediction = static_cast<ELandPrediction>(Random(5));
    attack.nAmmunition = Random(4) * Random(3000);
    defence.nAmmunition = Random(4) * Random(3000);
    // Leaves out a type one time in three and otherwise draws from below 8 or below 3000, so that
    // tiny groups meet large ones and rounding gets tested.
    const auto fill = [&](CLandList& list) {
      list.RemoveAll();
      for (CLand* p : types)
        if (Random(3) != 0) list.Of(p).m_nReady = Random(Random(2) == 0 ? 8 : 3000);
    };
    CLandList reserves;
    fill(attack.force);
    fill(defence.force);
    fill(reserves);
    target.m_LandList.RemoveAll();
    // A Japanese base holds its reserves as its own garrison. Allied reserves come through the
    // callback given to the battle instead.
    if (!bJapanAttacks) target.m_LandList = reserves;
    player.chooseOrder = [&](CLandBattle& battle) {
      for (;;) {
        const int nFirst = bJapanAttacks ? kNormalAttack : kNormalDefence,
                  nLast = bJapanAttacks ? kWithdrawal : kRetreat;
        const auto nOrder = static_cast<ELandOrder>(nFirst + Random(nLast - nFirst + 1));
        if (battle.MayOrder(nOrder)) return nOrder;
        // With morale 0 no attack order is allowed in the first round, and withdrawal isn't open
        // yet either. Without this way out the loop would never end. Later rounds allow
        // withdrawal, and defenders may retreat from the start.
        if (battle.GetRound() == 1 && bJapanAttacks) return kNormalAttack;
      }
    };

    bool bReservesTaken = false;
    CLandBattle battle(m_Doc, attack, defence, [&] { return bReservesTaken = true, reserves; });
    const CLandBattleResult result = battle.Fight(player);
    ++ends[result.nEnd];
    // For a Japanese base the callback tells nothing. That its garrison is gone after the battle
    // shows that it took part.
    if (!bJapanAttacks) bReservesTaken = target.m_LandList.GetListSize() == 0 && reserves.GetTotal() > 0;
    for (const CLand* p : types) {
      const int nReserves = bReservesTaken ? Count(reserves, *p) : 0;
      const auto& [attacker, defender] = std::tie(battle.GetSide(0), battle.GetSide(1));
      // Nobody may vanish or appear: for each type, survivors and losses together make up those
      // who came. On the defenders' side the reserves count as well, once they have been taken.
      EXPECT_EQ(Count(result.aSurvivors[0], *p) + Count(attacker.totalLosses, *p), Count(attack.force, *p))
          << p->m_strName;
      EXPECT_EQ(Count(result.aSurvivors[1], *p) + Count(defender.totalLosses, *p), Count(defence.force, *p) + nReserves)
          << p->m_strName;
    }
    for (int i = 0; i < 2; ++i) {
      EXPECT_GE(result.aAmmunition[i], 0);
      EXPECT_GE(result.aMorale[i], 0);
    }
    if (HasFailure()) return;
  }
  EXPECT_EQ(ends.size(), 3u);
}

TEST_F(LandBattle, HowABaseFalls) {
  attack.force.Of(&infantry).m_nReady = 1000;
  // Not joined to the target yet, so the first battle finds the defenders without a way out.
  CBase& behind = AddBase("衡陽", {450, 340}, kSideAllies);

  // Nobody to fight, nowhere to go.
  CLandBattleResult result = Fight();
  EXPECT_EQ(result.nEnd, kAlliedBaseFell);
  EXPECT_TRUE(result.bDecided);
  EXPECT_TRUE(result.bQuickDecision);
  EXPECT_EQ(player.log.back(), "防御側部隊降伏！\n長沙陥落！");

  // With a way out those who stayed behind are caught in the pursuit.
  Join({&source, &target, &behind});
  CLandList reserves;
  reserves.Of(&infantry).m_nReady = 100;
  // The battle files its record under this entry, so it has to be in the history before the fight.
  const CHistory& entry = *m_Doc.GetHistoryArray().AddEntry(kHistoryAttack, &target);
  result = Fight([&] { return reserves; });
  EXPECT_EQ(result.nEnd, kAlliedBaseFell);
  EXPECT_FALSE(result.bDecided);
  EXPECT_EQ(Count(result.aSurvivors[1], infantry), 100) << "infantry on foot catches nobody";
  ASSERT_TRUE(entry.m_pLandBattle);
  EXPECT_EQ(entry.m_pLandBattle->GetStrengthTotal(1), 100);
  EXPECT_EQ(player.nDefenders, 100);

  // The player's garrison leaves as a whole: those who have acted, too.
  SwapSides();
  behind.m_nSide = kSideJapan;
  target.m_LandList.Of(&infantry).m_nUsed = 70;
  // No callback is passed: the battle finds the 70 in the base's own list and empties it.
  result = Fight();
  EXPECT_EQ(result.nEnd, kJapaneseBaseFell);
  EXPECT_EQ(Count(result.aSurvivors[1], infantry), 70);
  EXPECT_EQ(target.m_LandList.GetTotal(), 0);

  // Slot 1 is the base behind. Without it the same fall counts as decided again.
  target.m_pAdjacentBase[1] = nullptr;
  result = Fight();
  EXPECT_TRUE(result.bDecided);
  EXPECT_EQ(player.log.back(), "退却可能根拠地なし！\n長沙陥落！");
}

TEST_F(LandBattle, WhoWithdrawsIsPursuedOnce) {
  attack.force.Of(&infantry).m_nReady = 1000;
  defence.force.Of(&tanks).m_nReady = 200;
  // Withdrawal can't be ordered in the first round, so they leave in the second. The tanks then
  // pursue, and the end of that round is the last message.
  player.chooseOrder = [](CLandBattle& battle) { return battle.GetRound() == 1 ? kNormalAttack : kWithdrawal; };
  const CLandBattleResult result = Fight();
  EXPECT_EQ(result.nEnd, kBaseHeld);
  EXPECT_FALSE(result.bQuickDecision);
  EXPECT_TRUE(player.WasTold("進攻側部隊撤退"));
  EXPECT_EQ(player.log.back(), "追撃戦ラウンド終了");
}

// Many Allies behind few guns: by what they expect, where they could go and how they feel about it.
TEST_F(LandBattle, TheComputerHoldsSalliesOrLeaves) {
  attack.force.Of(&infantry).m_nReady = 500;
  attack.force.Of(&guns).m_nReady = 50;
  defence.force.Of(&infantry).m_nReady = 2000;
  CBase* aBehind[] = {&AddBase("衡陽", {450, 340}, kSideAllies), &AddBase("桂林", {430, 360}, kSideAllies)};
  // Morale bounds what prediction and ways out suggest. kCounterStrike needs 2 and kSally 3, so an
  // expected victory with morale 1 gives kNormalDefence, and with morale 0 nothing but kRetreat is
  // left.
  constexpr struct {
    ELandPrediction nPrediction;
    int nRoutes, nMorale;
    ELandOrder nOrder;
  } kCases[] = {
      {kPredictStalemate, 0, 1, kHoldToDeath}, {kPredictStalemate, 1, 3, kSally},
      {kPredictStalemate, 2, 1, kHoldToDeath}, {kPredictStalemate, 0, 0, kRetreat},
      {kPredictVictory, 0, 2, kCounterStrike}, {kPredictVictory, 2, 1, kNormalDefence},
      {kPredictDefeat, 0, 4, kNormalDefence},  {kPredictDefeat, 1, 0, kRetreat},
  };
  for (const auto& [nPrediction, nRoutes, nMorale, nOrder] : kCases) {
    SCOPED_TRACE(testing::Message() << nPrediction << ", " << nRoutes << " ways out, morale " << nMorale);
    defence.prediction = nPrediction;
    target.m_nArmyMorale = nMorale;
    // Slot 0 stays with the source. The unused slots are set to null because the case before may
    // have filled them.
    for (int i = 0; i < 2; ++i) target.m_pAdjacentBase[1 + i] = i < nRoutes ? aBehind[i] : nullptr;
    ELandOrder nFirst = kRetreat;  // then nobody fires
    player.look = [&](const CLandBattle& battle) {
      if (battle.GetRound() == 1) nFirst = battle.GetSide(CLandBattle::kDefender).nOrder;
    };
    const CLandBattleResult result = Fight();
    EXPECT_EQ(nFirst, nOrder);
    // Checks both directions: the base falls quickly where a retreat is expected, and doesn't in
    // the other cases.
    EXPECT_EQ(result.nEnd == kAlliedBaseFell && result.bQuickDecision, nOrder == kRetreat);
  }
}

// Nobody is armed: no heart is lost.
TEST_F(LandBattle, TheComputerAttacksByTheFirstRuleThatFits) {
  constexpr CLandValues kUnarmed{.nUnit = 0, .nRifles = 0, .nMelee = 0};
  CLand& men = AddType("兵", kUnarmed);
  CLand& engineers = AddType("工兵", kUnarmed);
  engineers.m_bEngineers = true;
  CLand& armour = AddType("軽戦車", {.nKind = CLand::kVehicles, .nUnit = 0, .nRifles = 0, .nMelee = 0});
  CBase& behind = AddBase("衡陽", {450, 340}, kSideAllies);
  // Returns what ThinkAttackTactic proposes in round nRound. The dice are loaded just before the
  // call, and the count of rolls has to match the list. A list with one roll therefore also proves
  // that the later rules were passed over without rolling. {100, 59} is a draw out of 100 that
  // gives 59.
  const auto think = [&](int nRound, int nMorale, const std::vector<CRoll>& rolls) {
    source.m_nArmyMorale = nMorale;
    ELandOrder nOrder = kNoLandOrder;
    player.chooseOrder = [&](CLandBattle& battle) {
      if (battle.GetRound() < nRound) return kNormalAttack;
      if (battle.GetRound() == nRound) {
        SetDice(rolls);
        nOrder = battle.ThinkAttackTactic();
        EXPECT_EQ(RandomCallCount, static_cast<int>(rolls.size()));
      }
      // The proposal isn't carried out. The battle gets a normal attack in round 1, where
      // withdrawal isn't allowed, and ends with a withdrawal after that.
      return battle.GetRound() == 1 ? kNormalAttack : kWithdrawal;
    };
    Fight();
    return nOrder;
  };
  // Clears both forces, so armour and engineers from earlier cases are gone. The target's
  // entrenchment, mines, region and neighbours stay as they were and are changed by hand.
  const auto set = [&](int nMen, int nEnemies) {
    attack.force = defence.force = {};
    attack.force.Of(&men).m_nReady = nMen;
    attack.force.Of(&trucks).m_nReady = 100;  // without ammunition nobody has heart
    defence.force.Of(&men).m_nReady = nEnemies;
  };

  set(1000, 1000);
  // The general attack has 60 chances in 100 in round 1 and 80 in round 2, and no roll is made in
  // round 3. With morale 1 even a 0 doesn't help, as the order needs 2.
  EXPECT_EQ(think(1, 2, {{100, 59}}), kGeneralAttack);
  EXPECT_EQ(think(1, 2, {{100, 60}}), kNormalAttack);
  EXPECT_EQ(think(1, 1, {{100, 0}}), kNormalAttack);
  EXPECT_EQ(think(1, 0, {{100, 0}}), kWithdrawal);
  EXPECT_EQ(think(2, 2, {{100, 79}}), kGeneralAttack);
  EXPECT_EQ(think(2, 2, {{100, 80}}), kNormalAttack);
  EXPECT_EQ(think(3, 4, {}), kNormalAttack);

  attack.force.Of(&armour).m_nReady = 250;
  // The first roll, 60, just misses the general attack and lets the next rule have its turn, here
  // with 40 chances in 100. It needs morale 3: with 2 there is no second roll. Against 126
  // vehicles it would take 252, and there are 250.
  EXPECT_EQ(think(1, 3, {{100, 60}, {100, 39}}), kArmouredBreakthrough);
  EXPECT_EQ(think(1, 3, {{100, 60}, {100, 40}}), kNormalAttack);
  EXPECT_EQ(think(1, 2, {{100, 60}}), kNormalAttack);
  defence.force.Of(&armour).m_nReady = 126;
  EXPECT_EQ(think(1, 3, {{100, 60}}), kNormalAttack) << "not twice as many";

  set(900, 1000);
  target.m_nEntrenchment = 5000;
  EXPECT_EQ(think(1, 1, {{100, 60}}), kNormalAttack) << "the enemy can't leave";
  // Gives the enemy a way out. The same entrenchment now earns a roll, with 40 chances in 100.
  Join({&source, &target, &behind});
  EXPECT_EQ(think(1, 1, {{100, 60}, {100, 39}}), kShatterPositions);
  EXPECT_EQ(think(1, 1, {{100, 60}, {100, 40}}), kNormalAttack);
  target.m_nEntrenchment = 0;
  target.m_nLandMines = 100;
  EXPECT_EQ(think(1, 1, {{100, 60}}), kNormalAttack) << "nobody to clear mines";
  attack.force.Of(&engineers).m_nReady = 99;
  attack.force.Of(&men).m_nReady = 800;
  EXPECT_EQ(think(1, 1, {{100, 60}}), kNormalAttack);
  // The hundredth engineer makes the difference: with 99 there was no second roll, now there is
  // one with 20 chances in 100.
  attack.force.Of(&engineers).m_nReady = 100;
  EXPECT_EQ(think(1, 1, {{100, 60}, {100, 19}}), kClearMines);
  EXPECT_EQ(think(1, 1, {{100, 60}, {100, 20}}), kNormalAttack);

  set(1000, 200);
  // The night attack has 30 chances in 100 in China, and isn't rolled for in the region tried
  // next.
  EXPECT_EQ(think(1, 3, {{100, 60}, {100, 29}}), kNightAttack);
  EXPECT_EQ(think(1, 3, {{100, 60}, {100, 30}}), kNormalAttack);
  target.m_nRegion = kRegionChina + 1;
  EXPECT_EQ(think(1, 3, {{100, 60}}), kNormalAttack);
  target.m_nEntrenchment = 5000;
  // With entrenchment in the way the assault has 50 chances in 100. The 1000 men are five times
  // the 200 defenders; five times 201 would be 1005, and no second roll follows.
  EXPECT_EQ(think(1, 3, {{100, 60}, {100, 49}}), kAssault);
  EXPECT_EQ(think(1, 3, {{100, 60}, {100, 50}}), kNormalAttack);
  defence.force.Of(&men).m_nReady = 201;
  EXPECT_EQ(think(1, 3, {{100, 60}}), kNormalAttack);
}

TEST_F(LandBattle, MoraleAndWhatWasDoneBeforeLimitTheOrders) {
  infantry.m_nAntiUnitFire = infantry.m_nStrafingFire = infantry.m_nCloseCombat = 0;  // nobody loses heart
  attack.force.Of(&infantry).m_nReady = defence.force.Of(&infantry).m_nReady = 1000;
  attack.force.Of(&trucks).m_nReady = 1000;
  // Collects the orders that MayOrder allows in round nRound and then ends the battle with nLast.
  // It counts through the enum, so the attack orders, and likewise the defence orders, have to
  // stay next to each other there.
  const auto getAllowed = [&](int nRound, ELandOrder nFirst, ELandOrder nLast) {
    std::set<ELandOrder> orders;
    player.chooseOrder = [&, nRound](CLandBattle& battle) {
      if (battle.GetRound() == nRound)
        for (int i = nFirst; i <= nLast; ++i)
          if (battle.MayOrder(static_cast<ELandOrder>(i))) orders.insert(static_cast<ELandOrder>(i));
      // Rounds before the one examined use up an order that can be given once, so that the second
      // round shows it barred.
      if (battle.GetRound() < nRound) return nFirst == kNormalAttack ? kGeneralAttack : kSally;
      return nLast;
    };
    Fight();
    return orders;
  };
  using COrders = std::set<ELandOrder>;
  // Index n holds what morale n adds to the orders of lower morale. The loop gathers them:
  // attackers have none with 0, three with 1 and four with 2.
  const COrders attacks[] = {{},
                             {kNormalAttack, kClearMines, kShatterPositions},
                             {kGeneralAttack},
                             {kNightAttack, kAssault, kArmouredBreakthrough}};
  const COrders defences[] = {{kRetreat}, {kNormalDefence, kAmbush, kHoldToDeath}, {kCounterStrike}, {kSally}};
  COrders allowed[2];
  for (int nMorale = 0; nMorale < 4; ++nMorale) {
    SCOPED_TRACE(nMorale);
    source.m_nArmyMorale = target.m_nArmyMorale = nMorale;
    allowed[0].insert(attacks[nMorale].begin(), attacks[nMorale].end());
    allowed[1].insert(defences[nMorale].begin(), defences[nMorale].end());
    EXPECT_EQ(getAllowed(1, kNormalAttack, kWithdrawal), allowed[0]);
    SwapSides();
    EXPECT_EQ(getAllowed(1, kNormalDefence, kRetreat), allowed[1]);
    // Brings Japan back as the attacker for the next pass, which SwapSides can't do.
    std::swap(source.m_nSide, target.m_nSide);
  }

  source.m_nArmyMorale = target.m_nArmyMorale = 4;
  COrders later = getAllowed(2, kNormalAttack, kWithdrawal);
  EXPECT_TRUE(later.contains(kWithdrawal));
  EXPECT_TRUE(later.contains(kAssault)) << "they have the heart for all";
  EXPECT_FALSE(later.contains(kGeneralAttack)) << "a second one";
  SwapSides();
  later = getAllowed(2, kNormalDefence, kRetreat);
  EXPECT_TRUE(later.contains(kCounterStrike));
  EXPECT_FALSE(later.contains(kSally)) << "a second one";
}

TEST_F(LandBattle, OrdersChangeTheFire) {
  attack.force.Of(&infantry).m_nReady = 1000;
  attack.force.Of(&tanks).m_nReady = 100;
  attack.force.Of(&trucks).m_nReady = 1000;  // without them nobody has ammunition
  defence.force.Of(&infantry).m_nReady = 1000;
  defence.force.Of(&tanks).m_nReady = 100;
  defence.prediction = kPredictDefeat;  // they just defend themselves
  struct CFires {
    int nTanks, nRifles, nMelee;
    bool operator==(const CFires&) const = default;
  };
  // Fights with the same order in each round and returns the fire of both sides in the first,
  // later rounds being thinned by losses. Its local attack and defence hide the fixture's, which
  // Fight still uses.
  const auto fight = [&](ELandOrder nOrder) {
    CFires attack{}, defence{};
    player.chooseOrder = [&](CLandBattle&) { return nOrder; };
    player.look = [&](const CLandBattle& battle) {
      if (battle.GetRound() != 1) return;
      for (auto [p, nSide] : {std::pair(&attack, 0), std::pair(&defence, 1)}) {
        const CLandBattle::CSide& side = battle.GetSide(nSide);
        if (battle.GetFire() == kOtherMountFire) p->nTanks = side.nAntiUnit;
        if (battle.GetFire() == kFirefight) p->nRifles = side.nAntiUnit;
        if (battle.GetFire() == kHandToHand) p->nMelee = side.nAntiUnit;
      }
    };
    // Set anew each time, because orders such as kShatterPositions wear it down and the fights
    // would no longer compare.
    target.m_nEntrenchment = 1000;
    Fight();
    return std::pair(attack, defence);
  };
  const auto [attack, defence] = fight(kNormalAttack);
  EXPECT_GT(attack.nTanks, 0);
  EXPECT_GT(attack.nRifles, 0);
  EXPECT_EQ(attack.nMelee, 0);
  EXPECT_EQ(target.m_nEntrenchment, 1000);

  // Halves are rounded somewhere on the way, hence the tolerance of 1. Compared with a normal
  // attack an assault halves the tanks' fire but adds hand-to-hand fighting, and a general attack
  // makes it half as strong again.
  EXPECT_NEAR(fight(kAssault).first.nTanks, attack.nTanks / 2, 1);
  EXPECT_GT(fight(kAssault).first.nMelee, 0);
  EXPECT_NEAR(fight(kGeneralAttack).first.nTanks, attack.nTanks * 3 / 2, 1);
  EXPECT_GT(fight(kArmouredBreakthrough).first.nTanks, attack.nTanks);
  EXPECT_EQ(fight(kNightAttack).first.nRifles, 0);
  // Darkness protects the attackers: the defenders' tanks fire at half strength too.
  EXPECT_NEAR(fight(kNightAttack).second.nTanks, defence.nTanks / 2, 1);

  EXPECT_EQ(fight(kShatterPositions).first.nRifles, 0);
  // Reads what the last fight left, so no other call of fight may come in between.
  EXPECT_LT(target.m_nEntrenchment, 1000);
}

TEST_F(LandBattle, WithoutAmmunitionTheFireDwindlesAndMoraleCollapses) {
  attack.force.Of(&infantry).m_nReady = 1000;
  attack.force.Of(&trucks).m_nReady = 100;
  defence.force.Of(&infantry).m_nReady = 1000;
  attack.nAmmunition = 12;
  player.chooseOrder = [](CLandBattle& battle) { return battle.GetRound() == 1 ? kGeneralAttack : kWithdrawal; };
  player.look = [](const CLandBattle& battle) {
    const CLandBattle::CSide& side = battle.GetSide(0);
    // Looks at one moment, the firefight of round 1, when ammunition is already short but the
    // withdrawal hasn't come.
    if (battle.GetFire() != kFirefight || battle.GetRound() != 1) return;
    EXPECT_TRUE(side.bShortOfAmmunition);
    EXPECT_FALSE(battle.MayOrder(kArmouredBreakthrough));
    EXPECT_LE(side.nAmmunitionUsed, 12);
    // One unit of ammunition feeds at most 400 points of fire, so 12 allow no more than 4800.
    EXPECT_LE(side.nAntiUnit, 12 * 400);
  };
  const CLandBattleResult result = Fight();
  EXPECT_EQ(result.aMorale[0], 0);
  EXPECT_TRUE(player.WasTold("士気０に低下"));
}

TEST_F(LandBattle, TheLossesOfARoundCostMorale) {
  attack.force.Of(&trucks).m_nReady = 1000;
  defence.force.Of(&infantry).m_nReady = 1000;
  defence.prediction = kPredictDefeat;
  std::set<int> drops;
  // Each setting is paired with the percentage of losses that costs one point of morale.
  for (const auto& [nSetting, nForOne] : {std::pair{0, 5}, {1, 7}, {2, 10}})
    for (const int nAttackers : {500, 1000, 4000}) {
      m_Doc.GetSinarioHeader().m_aSettings[kSetLandMoraleLoss] = nSetting;
      attack.force.Of(&infantry).m_nReady = nAttackers;
      int nLossRate = 0, nMorale = 0;
      player.chooseOrder = [&](CLandBattle& battle) {
        if (battle.GetRound() == 1) return kNormalAttack;
        // Read when orders for round 2 are asked for, with the losses of round 1 complete. Of 1000
        // defenders, a tenth of the number lost is the percentage.
        nLossRate = battle.GetSide(CLandBattle::kDefender).totalLosses.GetTotal() / 10;
        nMorale = battle.GetSide(CLandBattle::kDefender).nMorale;
        return kWithdrawal;
      };
      Fight();
      // The division rounds down: 23% lost costs 23 / 5 = 4 points with setting 0, 23 / 7 = 3 with
      // setting 1 and 23 / 10 = 2 with setting 2. Morale stops at 0.
      EXPECT_EQ(nMorale, std::max(4 - nLossRate / nForOne, 0)) << nLossRate << "% lost, one for each " << nForOne;
      drops.insert(4 - nMorale);
    }
  // At least three different drops have to occur, or the loop would have proved little.
  EXPECT_GT(drops.size(), 2u);
}

TEST_F(LandBattle, ATenthOfThoseWhoLandIsLateUnlessTheySwim) {
  CLand& marines = AddType("水陸両用戦車", {.nKind = CLand::kVehicles, .nCrossCountry = 1});
  marines.m_bAmphibious = true;
  CForce& fleet = AddForce({480, 325}, kSideJapan);
  // A landing is an attack whose source is a fleet rather than a base.
  CLandAttack landing{.source = fleet, .target = target, .nAmmunition = 1000};
  for (CLand* p : {&infantry, &tanks, &marines}) landing.force.Of(p).m_nReady = 500;
  defence.force.Of(&infantry).m_nReady = 100;
  CLandList late;
  player.chooseOrder = [&](CLandBattle& battle) {
    // The stragglers of the landing are read as the second round begins. Of 500 each, 50 infantry
    // and 50 tanks are late.
    if (battle.GetRound() == 2) late = battle.GetStragglers();
    return battle.GetRound() == 1 ? kNormalAttack : kWithdrawal;
  };
  CLandBattle(m_Doc, landing, defence).Fight(player);
  EXPECT_EQ(Count(late, infantry), 50);
  EXPECT_EQ(Count(late, tanks), 50);
  EXPECT_EQ(Count(late, marines), 0);
}

TEST_F(LandBattle, MinesAndTheEngineersWhoClearThem) {
  CLand& engineers = AddType("工兵", {});
  engineers.m_bEngineers = true;
  attack.force.Of(&engineers).m_nReady = 1000;
  defence.force.Of(&infantry).m_nReady = 1000;
  target.m_nLandMines = 150;
  Fight();
  // The engineers attack without orders to clear mines, so they lose men like others would. The
  // text includes the padding of the table, so a change of its layout breaks this check.
  EXPECT_TRUE(player.WasTold("地雷損耗\n工兵                    6"));
  EXPECT_EQ(target.m_nLandMines, 150) << "enough are left for the next ones";

  // WasTold searches the whole log, and the mine losses of the first fight would still be found.
  player.log.clear();
  player.chooseOrder = [](CLandBattle&) { return kClearMines; };
  Fight();
  EXPECT_FALSE(player.WasTold("地雷損耗"));
  EXPECT_LT(target.m_nLandMines, 150);
}

TEST_F(LandBattle, TestersCommandTheAlliesToo) {
  attack.force.Of(&infantry).m_nReady = defence.force.Of(&infantry).m_nReady = 1000;
  player.chooseOrder = [&](CLandBattle&) {
    return player.nCommanded == CLandBattle::kAttacker ? kNormalAttack : kRetreat;
  };
  EXPECT_EQ(Fight().nEnd, kBaseHeld);
  // With the flag the Player is asked for the Allied defenders as well, and its answer for them is
  // to retreat. Before, the computer decided and held the base.
  CheckFlags[CF_LAND_BATTLE_CPU_COMMAND_MANUAL] = 1;
  EXPECT_EQ(Fight().nEnd, kAlliedBaseFell);
  // The flags are global, so this one has to be cleared for the tests that follow. The checks
  // above are EXPECT, which lets the test get here even if they fail.
  CheckFlags[CF_LAND_BATTLE_CPU_COMMAND_MANUAL] = 0;
}

TEST_F(LandBattle, ParatroopersSurpriseWeakDefenders) {
  defence.force.Of(&infantry).m_nReady = 500;
  // Against 500 defenders 39 paratroopers are 7.8% and 40 are 8%. The latter cost the defenders
  // one point of morale and mark the operation as airborne.
  for (const int nDropped : {39, 40}) {
    CCarryList drop;
    drop.Add(kCargoLandUnit, nDropped, &infantry);
    attack.pDrop = &drop;
    // The surprise takes effect when the battle is built, so no round has to be fought.
    EXPECT_EQ(CLandBattle(m_Doc, attack, defence).GetSide(1).nMorale, nDropped == 40 ? 3 : 4);
    EXPECT_EQ(m_Doc.Work().m_pLandOperation->m_bAirborneOperation, nDropped == 40);
  }
}

TEST_F(LandBattle, Stragglers) {
  EXPECT_DOUBLE_EQ(AdjustStraggleRate(5, 1, 7, infantry), 20);
  EXPECT_DOUBLE_EQ(AdjustStraggleRate(10, 2, 0, tanks), 5);
  EXPECT_DOUBLE_EQ(AdjustStraggleRate(60, 1, 3, tanks), 100);

  infantry.m_nCrossCountry = 1;  // hardly moves at all
  CLandList units, behind;
  units.Of(&infantry).m_nReady = 10;
  units.Of(&tanks).m_nUsed = 1;
  // Moves those who fall behind from units to the last list: 1 and 9 make up the ten infantry
  // again. The single tank, though it has already acted, goes through the same step and stays.
  ApplyStragglers(m_Doc, units, source, target, &behind);
  EXPECT_EQ(Count(units, infantry), 1) << "one gets through";
  EXPECT_EQ(Count(units, tanks), 1);
  EXPECT_EQ(Count(behind, infantry), 9);
}
