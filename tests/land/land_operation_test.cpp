/*
 * Plays land battles over three joined bases and checks who fights, who gets away and what the
 * world looks like afterwards. In the first fixture Japan attacks an Allied base; the second turns
 * the sides round. Some tests call a single stage, such as gathering the defenders, predicting the
 * result or retreating, while others run a whole attack and then read bases, armies and the
 * history entry it leaves. The force comes from attack, and a Japanese attacker's headquarters
 * from the shared work record of the document. Questions to the player are answered with 1 and
 * their texts kept in told.
 */
#include "combat/land/land_operation.h"

#include <map>

#include "combat/land/allied_armies.h"
#include "combat/land/allied_withdrawal.h"
#include "combat/land/defence_order.h"
#include "combat/land/land_prediction.h"
#include "combat/land/retreat_order.h"
#include "data/forces/army_rute.h"
#include "data/forces/fix_land.h"
#include "data/world/history.h"
#include "data/world/land_battle_info.h"
#include "data/world/national.h"
#include "doc/stage.h"
#include "doc/world_of_bases.h"
#include "land/counts.h"
#include "ui/question.h"

namespace {

class LandOperation : public WorldOfBases {
 protected:
  // The three unit types already exist when this body runs, because default member initializers
  // come first. Values set here therefore replace those from AddType, such as the gun range of 1.
  LandOperation()
      : source(AddBase("漢口")),
        target(AddBase("長沙", {480, 320}, kSideAllies)),
        behind(AddBase("衡陽", {460, 340}, kSideAllies)) {
    // Nations are looked up by number later on, so the whole range has to exist before a test can
    // change one of them.
    for (int i = 0; i < kNationCount; ++i) m_Doc.AddNational().m_nState = kAlliedPower;
    // The order matters: tests clear slot 1 of the target's neighbours to cut the link to behind,
    // its one way out.
    Join({&source, &target, &behind});
    for (CBase* p : {&source, &target, &behind}) {
      p->m_nRegion = kRegionChina;
      p->m_nArmyMorale = 4;
      p->m_nCitySize = kSmallCity;
    }
    trucks.m_bTruck = true;
    trucks.m_nGunRange = 0;
    fort.m_nGunRange = 3;
    // This is army number 0, empty and next door to the target. Tests read it through GetArmy(0)
    // to find those who escaped, so it must be added before other armies.
    AddArmy(behind, CArmy::kUnattached);
    SetAnswerer([this](const CQuestion& question) { return told.push_back(question.strText), 1; });
  }
  // The answerer holds a pointer to this fixture and has to go before the fixture does.
  ~LandOperation() override { SetAnswerer({}); }

  CLand& AddType(const char* pszName, int nKind, int nFire) {
    CLand& land = m_Doc.AddLand();
    land.m_strName = pszName;
    land.m_nKind = nKind;
    land.m_nGunRange = 1;
    land.m_nForm = CLand::kOtherForm;
    land.m_nAntiUnitFire = land.m_nStrafingFire = land.m_nCloseCombat = nFire;
    land.m_nDurability = 10;
    land.m_nCrossCountry = 7;
    // The type has been added before the count is read, so each new type costs one more than the
    // one before it.
    land.m_nSeaCost = 10 + m_Doc.GetLandCount();
    land.m_nHorses = 1;
    return land;
  }
  // Valid only after an attack has been run, since it takes the first history entry without
  // looking whether there is one.
  const CLandBattleInfo& GetRecord() { return *m_Doc.GetHistoryArray()[0]->m_pLandBattle; }
  CArmy& AddArmy(CBase& base, int nType) {
    CArmy& army = m_Doc.AddArmy();
    army.m_nType = nType;
    // Both pointers start out equal. They part when an army is beaten: it loses its base but keeps
    // the designated one.
    army.m_pBase = army.m_pDesignatedBase = &base;
    return army;
  }

  CBase& source;
  CBase& target;
  CBase& behind;
  // AddType works on the document of the base class, which is complete by now. Infantry comes
  // first, so it also comes first in the count on which the sea cost is based.
  CLand& infantry = AddType("歩兵", CLand::kTroops, 20);
  CLand& trucks = AddType("トラック", CLand::kRear, 0);
  CLand& fort = AddType("要塞砲", CLand::kGuns, 60);
  CLandOperationWork& work = *m_Doc.Work().m_pLandOperation;
  // Built from source and target, which must stay declared above it because members are
  // initialised in the order of their declaration.
  CLandAttack attack{.source = source, .target = target, .nAmmunition = 3000};
  CLandDefence defence;
  CStage screen;
  std::vector<std::string> told;
};

}  // namespace

// The army has 430 infantry, 30 of them already used this turn, and 5 guns without horses. The
// same army meets a weak attack, a hopeless one, and a hopeless one with no way out.
TEST_F(LandOperation, TheAlliesDefendWithNoMoreThanTheyNeed) {
  fort.m_nHorses = 0;  // can't be moved
  CArmy& unattached = AddArmy(target, CArmy::kUnattached);
  unattached.m_LandList.Of(&infantry).m_nReady = 400;
  unattached.m_LandList.Of(&infantry).m_nUsed = 30;
  unattached.m_LandList.Of(&fort).m_nReady = 5;
  unattached.m_Ready.SetAmount(kAmmunition, 90000);
  // Runs one defence from the same starting point and returns the number of infantry who fight.
  // Those in the defence and those left in the army must add up to the number before, so nobody is
  // lost or counted twice.
  const auto organise = [&](int nAttackers) {
    attack.force.Of(&infantry).m_nReady = nAttackers;
    CAlliedArmies armies(m_Doc, target);
    const CLandList before = unattached.m_LandList;
    defence = OrganizeLandDefence(m_Doc, attack, armies);
    for (const CLand* p : {&infantry, &fort})
      EXPECT_EQ(Count(defence.force, *p) + Count(unattached.m_LandList, *p), Count(before, *p));
    // Gathering the defence takes men out of the army. List and ammunition are put back so that
    // the next call doesn't start with what the last one left.
    unattached.m_LandList = before;
    unattached.m_Ready.SetAmount(kAmmunition, 90000);
    return Count(defence.force, infantry);
  };
  attack.nAmmunition = 100000;
  // 60 attackers don't need 430 defenders. The result must lie from 30, those who have acted, to
  // 429, so at least one man stays out.
  const int nAgainstFew = organise(60);
  EXPECT_GE(nAgainstFew, 30) << "who has acted always fights";
  EXPECT_LT(nAgainstFew, 430);
  // Against 9000 even the 30 who have acted keep out. The guns stay and fight, as they have no
  // horses to move them.
  EXPECT_EQ(organise(9000), 0) << "all would be in vain: they keep out";
  EXPECT_EQ(Count(defence.force, fort), 5);
  // Without the link to behind nobody can be spared, and the same attack now meets 400 + 30 = 430
  // men.
  target.m_pAdjacentBase[1] = nullptr;
  EXPECT_EQ(organise(9000), 430) << "nowhere to go";
}

// A single attacker is enough to bring out everybody: garrisons and marines hold nobody back,
// unlike the unattached army above. The first pass has an empty marine army and expects 50 + 7 =
// 57, the second 57 + 30 = 87.
TEST_F(LandOperation, GarrisonAndMarinesDefendTogether) {
  for (const int nMarines : {0, 30}) {
    CArmy& marines = AddArmy(target, CArmy::kMarine);
    marines.m_LandList.Of(&infantry).m_nReady = nMarines;
    CArmy& garrison = AddArmy(target, CArmy::kGarrison);
    garrison.m_LandList.Of(&infantry).m_nReady = 50;
    garrison.m_LandList.Of(&infantry).m_nUsed = 7;
    garrison.m_Ready.SetAmount(kAmmunition, 90000);
    attack.force.Of(&infantry).m_nReady = 1;
    CAlliedArmies armies(m_Doc, target);
    defence = OrganizeLandDefence(m_Doc, attack, armies);
    EXPECT_EQ(Count(defence.force, infantry), 57 + nMarines);
    // The men are moved into the defence and not copied, so both armies must be empty afterwards.
    EXPECT_EQ(garrison.m_LandList.GetTotal() + marines.m_LandList.GetTotal(), 0);
    // Armies stay in the document after a pass. Without this the second pass would find those of
    // the first at the target, too.
    for (CArmy* p : {&marines, &garrison}) p->m_pBase = nullptr;
  }
}

// A fourth of three men is nobody. Only mobile forces are asked again at once.
TEST_F(LandOperation, TheLastFewMenStandBy) {
  // Rules out that they keep out because they could withdraw, so the expected zeros have another
  // cause.
  target.m_pAdjacentBase[1] = nullptr;  // nowhere to go
  attack.force.Of(&infantry).m_nReady = 90;
  for (const auto& [nType, nDefenders] :
       {std::pair{CArmy::kUnattached, 0}, {CArmy::kMobile, 3}, {CArmy::kReplacement, 0}}) {
    CArmy& army = AddArmy(target, nType);
    army.m_LandList.Of(&infantry).m_nReady = 3;
    CAlliedArmies armies(m_Doc, target);
    EXPECT_EQ(Count(OrganizeLandDefence(m_Doc, attack, armies).force, infantry), nDefenders) << nType;
    // Takes the army off the base so that the next type is asked alone.
    army.m_pBase = nullptr;
  }
}

TEST_F(LandOperation, NobodyStandsByBecauseTheEnemyHasNoAmmunition) {
  CArmy& unattached = AddArmy(target, CArmy::kUnattached);
  unattached.m_LandList.Of(&infantry).m_nReady = 50;
  unattached.m_Ready.SetAmount(kAmmunition, 9000);
  // 400 against 50 would be bad odds, but the attackers have no ammunition at all, so the full 50
  // are expected on each date.
  attack.force.Of(&infantry).m_nReady = 400;
  attack.nAmmunition = 0;
  target.m_pAdjacentBase[1] = nullptr;  // nowhere to go
  const CLandList before = unattached.m_LandList;
  for (int i = 0; i < 10; ++i, ++m_Doc.GetSinarioHeader().m_nDate) {  // on one day of ten they know it
    // Made anew on each date, after the loop has put back the men and the ammunition that the last
    // defence took.
    CAlliedArmies armies(m_Doc, target);
    EXPECT_EQ(Count(OrganizeLandDefence(m_Doc, attack, armies).force, infantry), 50) << i;
    unattached.m_LandList = before;
    unattached.m_Ready.SetAmount(kAmmunition, 9000);
  }
}

// 900 men overrun a garrison of 40, and the test then follows the consequences: owner,
// headquarters, stocks, public order, ships in port, beaten armies and the history entry.
TEST_F(LandOperation, ABaseChangesHands) {
  CArmy& garrison = AddArmy(target, CArmy::kGarrison);
  garrison.m_LandList.Of(&infantry).m_nReady = 40;
  target.m_nPublicOrder = 60;
  CArmy& unattached = AddArmy(target, CArmy::kUnattached);
  unattached.m_LandList.Of(&trucks).m_nReady = 10;
  CShip& ship = AddShip(target, kSideAllies);
  ship.m_pClass->m_strName = "砲艦";
  attack.force.Of(&infantry).m_nReady = 900;
  attack.force.Of(&trucks).m_nReady = 2000;
  // The attacking headquarters is handed over in the work record and must end up both at the
  // captured base and in the history entry.
  work.m_strAttackHQ = "第11軍";

  EXPECT_EQ(AttackAlliedBase(m_Doc, attack, screen), kAlliedBaseFell);
  EXPECT_TRUE(target.IsJapanese());
  EXPECT_EQ(target.m_strArmyHQ, "第11軍");
  EXPECT_GT(Count(target.m_LandList, infantry), 700);
  EXPECT_GT(target.m_StockMoved.GetAmount(kAmmunition), 0);
  EXPECT_GE(target.m_nArmyMorale, 2);
  // The fall costs 10 points of the 60 set above.
  EXPECT_EQ(target.m_nPublicOrder, 50);
  EXPECT_EQ(m_Doc.GetSinarioHeader().m_nEmbargoPressure, 2);
  EXPECT_EQ(m_Doc.GetShipCount(), 0);
  // Stops the test here if nothing was told, because back() on an empty vector is undefined.
  ASSERT_FALSE(told.empty());
  EXPECT_NE(told.back().find("長沙の占領により以下の艦船が沈没しました"), std::string::npos);
  EXPECT_EQ(garrison.m_pBase, nullptr);
  EXPECT_EQ(garrison.m_pDesignatedBase, &target) << "it can come back";
  EXPECT_EQ(behind.m_nLastReconnaissance, m_Doc.GetSinarioHeader().m_nDate);
  ASSERT_EQ(m_Doc.GetHistoryArray().GetSize(), 1);
  // The entry must also have been closed, or later events would find it still open.
  EXPECT_EQ(m_Doc.GetHistoryArray().GetOpenEntry(), nullptr);
  EXPECT_TRUE(GetRecord().m_bFell);
  EXPECT_EQ(GetRecord().m_strHQ, "第11軍");
  // Army 0 was empty at the start, so whoever is in it now has escaped from the target.
  const CLandList& saved = m_Doc.GetArmy(0)->m_LandList;
  EXPECT_GT(saved.GetTotal(), 0) << "next door";
}

// The reverse case, 100 against 900. The base stays Allied, the headquarters goes back to source,
// and the survivors return to both sides.
TEST_F(LandOperation, ARepulsedAttackComesHome) {
  CArmy& garrison = AddArmy(target, CArmy::kGarrison);
  garrison.m_LandList.Of(&infantry).m_nReady = 900;
  garrison.m_Ready.SetAmount(kAmmunition, 90000);
  AddArmy(target, CArmy::kUnattached);
  attack.force.Of(&infantry).m_nReady = 100;
  attack.force.Of(&trucks).m_nReady = 900;
  work.m_strAttackHQ = "第11軍";
  EXPECT_EQ(AttackAlliedBase(m_Doc, attack, screen), kBaseHeld);
  EXPECT_TRUE(target.IsAllied());
  EXPECT_EQ(source.m_strArmyHQ, "第11軍");
  EXPECT_FALSE(GetRecord().m_bFell);
  // The entry names a headquarters after a fall, but here the base was held and the name stays
  // empty.
  EXPECT_EQ(GetRecord().m_strHQ, "");
  EXPECT_GT(Count(source.m_LandList, trucks), 500);
  CLandList left;
  // Sums over the armies at the target, so it doesn't matter which of the two gets the surviving
  // defenders back.
  m_Doc.GetArmyArray().CollectForcesAt(&target, left);
  EXPECT_GT(Count(left, infantry), 700);
}

// Three fates in one withdrawal: an army with a base before this one on its route goes there, one
// whose route starts here leaves the map, and the unattached army hands over what it has.
TEST_F(LandOperation, ArmiesFallBackAlongTheirRoutes) {
  CArmyRute& rute = m_Doc.AddArmyRute();
  // The base to fall back on has to come before the target in the route.
  rute.AppendBase(&behind);
  rute.AppendBase(&target);
  CArmy& mobile = AddArmy(target, CArmy::kMobile);
  mobile.m_pRute = &rute;
  mobile.m_LandList.Of(&infantry).m_nReady = 300;
  mobile.m_LandList.Of(&trucks).m_nReady = 10;
  CArmy& lost = AddArmy(target, CArmy::kMobile);  // its route starts here
  CArmyRute& here = m_Doc.AddArmyRute();
  here.AppendBase(&target);
  lost.m_pRute = &here;
  lost.m_LandList.Of(&infantry).m_nReady = 50;
  CArmy& unattached = AddArmy(target, CArmy::kUnattached);
  unattached.m_Used.SetAmount(kAmmunition, 10);
  unattached.m_Ready.SetAmount(kAmmunition, 90);
  AddArmy(target, CArmy::kReplacement);
  const int nArmies = m_Doc.GetArmyCount();

  CAlliedArmies armies(m_Doc, target);
  WithdrawArmies(m_Doc, armies, target);
  EXPECT_EQ(mobile.m_pBase, &behind);
  EXPECT_EQ(mobile.m_LandList.CountTroops(kReady), 0) << "they have moved";
  EXPECT_GT(mobile.m_LandList.CountTroops(kUsed), 250);
  // The mobile army had no ammunition of its own. More than 10 shows that part of the 90 ready
  // came along, not just the 10 used, and it counts as used after the march.
  EXPECT_GT(mobile.m_Used.GetAmount(kAmmunition), 10);
  EXPECT_EQ(lost.m_pBase, nullptr);
  EXPECT_EQ(lost.m_pRute, nullptr);
  EXPECT_EQ(unattached.m_LandList.GetTotal(), 0);
  EXPECT_GT(Count(m_Doc.GetArmy(0)->m_LandList, infantry), 40) << "those without a way back went with the others";
  // One army is dissolved. The three referred to above are still read after the withdrawal, so it
  // can't be one of them.
  EXPECT_EQ(m_Doc.GetArmyCount(), nArmies - 1);
}

TEST_F(LandOperation, Predictions) {
  // The last argument is the ammunition of the defenders; the attackers have 100000 throughout.
  // Results are seen from the defending side, so 9000 attackers against 100 mean a rout.
  const auto predict = [&](int nAttackers, int nDefenders, int nAmmunition = 100000) {
    CLandList attack, defence;
    attack.Of(&infantry).m_nReady = nAttackers;
    defence.Of(&infantry).m_nReady = nDefenders;
    return PredictLandBattle(m_Doc, {source, target, attack, defence, 100000, nAmmunition});
  };
  // With nobody on either side the answer is still a rout.
  EXPECT_EQ(PredictLandBattle(m_Doc, {source, target, {}, {}}), kPredictRout) << "as the Allies see it";
  EXPECT_EQ(predict(9000, 100), kPredictRout);
  EXPECT_EQ(predict(100, 9000), kPredictTriumph);
  // The 9000 defenders who triumphed a line earlier lose when they have 10 ammunition to share.
  EXPECT_EQ(predict(100, 9000, 10), kPredictRout) << "without ammunition";

  CLandList attack, defence;
  attack.Of(&infantry).m_nReady = 100;
  defence.Of(&infantry).m_nUsed = 9000;
  EXPECT_EQ(PredictLandBattle(m_Doc, {source, target, attack, defence, 100000, 100000}), kPredictTriumph)
      << "who has attacked this turn can still defend";
}

namespace {
// The same map with the sides exchanged: the Allies attack from source, and target and behind are
// Japanese. Japanese units are kept in the base itself and Allied ones in armies.
class LandDefence : public LandOperation {
 protected:
  LandDefence() {
    source.m_nSide = kSideAllies;
    for (CBase* p : {&target, &behind}) p->m_nSide = kSideJapan;
    // The army behind the target would stand on a Japanese base now. Removing it also makes the
    // army at source number 0, where returning attackers are looked for.
    m_Doc.GetArmyArray().RemoveAll();
    AddArmy(source, CArmy::kUnattached).m_LandList.Of(&infantry).m_nReady = 5;
    attack.force.Of(&infantry).m_nReady = 900;
    attack.force.Of(&trucks).m_nReady = 900;
    // 40 are ready and 10 have acted, 50 in all; of the trucks below it is 5 and 20.
    target.m_LandList.Of(&infantry) = {{&infantry, 40, 10}};
    target.m_LandList.Of(&trucks) = {{&trucks, 5, 20}};
    target.m_StockMoved.SetAmount(kAmmunition, 60);
    target.m_StockMoved.SetAmount(kLightOil, 30);
    target.m_strArmyHQ = "第11軍";
  }
};
}  // namespace

TEST_F(LandDefence, ALostGarrisonWithdraws) {
  CAlliedArmies armies(m_Doc, source);
  // attack keeps just a pointer, so armies has to live until the battle is over.
  attack.pArmies = &armies;
  // The fixture makes small cities; a medium one is the town whose fall costs the ally 3 points,
  // from 50 to 47.
  target.m_nCitySize = kMediumCity;
  CNational& ally = *m_Doc.GetNational(kNationThailand);
  ally.m_nState = kAllyOfJapan;
  ally.m_nProJapan = 50;
  EXPECT_EQ(AttackJapaneseBase(m_Doc, attack, screen), kJapaneseBaseFell);
  EXPECT_TRUE(target.IsAllied());
  EXPECT_EQ(ally.m_nProJapan, 47) << "it sees a town fall";
  EXPECT_TRUE(GetRecord().m_bFell);
  EXPECT_EQ(GetRecord().m_strHQ, "第11軍");
  // At least 23 of the 25 trucks must get away. For the infantry there is just an upper limit, as
  // some of the 50 may have fallen.
  EXPECT_GE(Count(behind.m_LandList, trucks), 23);
  EXPECT_LE(Count(behind.m_LandList, infantry), 50);
  EXPECT_GT(behind.m_StockMoved.GetAmount(kLightOil), 0);
  EXPECT_TRUE(target.m_strArmyHQ.empty());
  EXPECT_EQ(target.m_LandList.GetTotal(), 0);
}

TEST_F(LandDefence, ARepulsedAttackerGoesBack) {
  target.m_LandList.Of(&infantry).m_nReady = 3000;
  target.m_StockMoved.SetAmount(kAmmunition, 60000);
  CAlliedArmies armies(m_Doc, source);
  attack.pArmies = &armies;
  EXPECT_EQ(AttackJapaneseBase(m_Doc, attack, screen), kBaseHeld);
  EXPECT_FALSE(GetRecord().m_bFell);
  EXPECT_GT(Count(target.m_LandList, infantry), 2000);
  // Exactly the 5 + 20 of the start, so they had neither losses nor a share in the defence.
  EXPECT_EQ(Count(target.m_LandList, trucks), 25) << "the rear stays out of it";
  EXPECT_GT(Count(m_Doc.GetArmy(0)->m_LandList, trucks), 500);
  EXPECT_LE(target.m_StockMoved.GetAmount(kAmmunition), 60000);
}

// Checks by hand the two orders a player gives: who defends, and what leaves a lost base.
TEST_F(LandDefence, WhoFightsAndWhoLeaves) {
  CDefenceOrder order(target);
  EXPECT_STREQ(order.CheckUnit(1), "後方ユニット防御参加不可");
  order.SetQuantity(0, 15);
  order.SetAmmunition(20);
  order.TakeFromDefendedBase(defence.force, defence.nAmmunition);
  // 15 are taken from 40 ready and 10 used: first the 10, then 5 of the ready, which leaves 35 and
  // 0.
  EXPECT_EQ(target.m_LandList[0].m_nReady, 35) << "those who have acted go first";
  EXPECT_EQ(target.m_LandList[0].m_nUsed, 0);
  EXPECT_EQ(target.m_StockMoved.GetAmount(kAmmunition), 40);

  CLandList evacuees;
  evacuees.Of(&infantry).m_nUsed = 3000;
  evacuees.Of(&trucks).m_nUsed = 10;
  CMaterial supplies;
  supplies.SetAmount(kAmmunition, 20);
  supplies.SetAmount(kLightOil, 50);
  behind.m_nLandArea = kSmallArea;
  behind.m_LandList.Of(&infantry).m_nReady = 800;
  // Evacuees, supplies and the base behind are changed by March; until then the order is a plan.
  // Units are chosen first, since they decide how much can be carried.
  CRetreatOrder retreat(m_Doc, evacuees, supplies, target, behind);
  retreat.TakeAllUnits();
  // 800 already stand there and 200 more fit in, which makes 1000 for a small area.
  EXPECT_EQ(retreat.GetQuantity(0), 200) << "there is no more room";
  retreat.EndUnits();
  retreat.TakeAllSupplies();
  EXPECT_EQ(retreat.GetCapacity(), 24);
  // A capacity of 24 takes the 20 ammunition in full and leaves 4 for light oil.
  EXPECT_EQ(retreat.GetSupply(kAmmunition), 20);
  EXPECT_EQ(retreat.GetSupply(kLightOil), 4);
  retreat.March();
  // 3010 less 200 infantry and 10 trucks. The rear went along although the infantry had filled the
  // base.
  EXPECT_EQ(evacuees.GetTotal(), 2800);
  EXPECT_EQ(supplies.GetAmount(kLightOil), 46);
}
