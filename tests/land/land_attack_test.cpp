/*
 * Exercises how a land attack is put together at one base against an enemy neighbour, from the
 * choice of units to the questions asked before it sets out. An attack order passes through two
 * stages: units are chosen until EndUnits closes that list, then ammunition is settled, and
 * TakeFromSourceBase removes both from the base. The dialog drives such an order by mouse and
 * keys. Other tests cover what is known of the enemy, too little ammunition and a base left weak.
 * Questions land in the fixture's log and get nAnswer as their answer.
 */
#include "combat/land/land_attack_dialog.h"

#include "combat/land/land_attack_layout.h"
#include "combat/land/land_site_view.h"
#include "data/forces/air_force.h"
#include "data/forces/army_array.h"
#include "data/world/carry.h"
#include "doc/work/land_operation_work.h"
#include "doc/world_of_bases.h"
#include "fixtures/controls.h"
#include "fixtures/refusals.h"
#include "ui/amount.h"
#include "ui/question.h"
#include "windows/test_window.h"

namespace {
class LandAttack : public WorldOfBases {
 protected:
  LandAttack() : source(AddBase("漢口")), target(AddBase("長沙", {480, 320}, kSideAllies)) {
    Join({&source, &target});
    source.m_StockNotMoved.SetAmount(kLightOil, 10000);
    source.m_StockNotMoved.SetAmount(kAmmunition, 300);
    // The comma notes the question first and then returns nAnswer. The lambda holds this, so the
    // destructor has to take it out again, or a later question would reach a fixture that is gone.
    SetAnswerer([this](const CQuestion& question) { return log.push_back(question.strText), nAnswer; });
  }
  ~LandAttack() override { SetAnswerer({}); }

  // Makes a new unit type and puts it in the source base, nReady being those who have yet to act
  // and nUsed those who have. The order of calls gives the row numbers that SetQuantity,
  // GetQuantity and CheckUnit take, so a call added in the middle shifts the rows after it.
  CLand& AddUnits(const char* pszName, int nKind, int nReady, int nUsed = 0) {
    CLand& land = m_Doc.AddLand();
    land.m_strName = pszName;
    land.m_nKind = nKind;
    CLandEntry& entry = source.m_LandList.Of(&land);
    entry.m_nReady = nReady;
    entry.m_nUsed = nUsed;
    return land;
  }
  CLand& AddTrucks(int n) {
    CLand& trucks = AddUnits("トラック", CLand::kRear, n);
    trucks.m_bTruck = true;
    return trucks;
  }

  CBase& source;
  CBase& target;
  Log log;
  // 1 lets the attack go on; tests set 2 to decline.
  int nAnswer = 1;
};
}  // namespace

TEST_F(LandAttack, UnitsGoAsFarAsRoomAndFuelAllow) {
  AddUnits("歩兵", CLand::kTroops, 800, 50);
  AddUnits("騎兵", CLand::kTroops, 800);
  CLand& tanks = AddUnits("戦車", CLand::kVehicles, 30);
  tanks.m_nHorses = 1;  // has traction
  // Oil use is in tenths of a ton: the 10t set below move four tanks, and a fifth would bring the
  // need to 12.5t.
  tanks.m_nLightOilUse = 25;
  AddTrucks(2000);
  source.m_StockNotMoved.SetAmount(kLightOil, 10);
  CLandAttackOrder attack(m_Doc, source, target);
  EXPECT_FALSE(attack.IsReady());
  attack.SetQuantity(2, kMaximumAmount);
  EXPECT_EQ(attack.GetQuantity(2), 4) << "2.5t each";
  EXPECT_EQ(attack.GetLightOil(), 10);

  attack.ClearUnits();
  attack.TakeAllUnits();
  // Fighting units share room for 1000: 800 infantry leave 200 places for the cavalry and none for
  // the tanks. The 2000 trucks don't count against it.
  EXPECT_EQ(attack.GetQuantity(0), 800) << "only who hasn't acted";
  EXPECT_EQ(attack.GetQuantity(1), 200) << "the first rows have the first claim";
  EXPECT_EQ(attack.GetQuantity(2), 0);
  EXPECT_EQ(attack.GetQuantity(3), 2000) << "rear units find room";
  attack.SetQuantity(0, 100);
  // Cut to the 800 who are ready. Room isn't the limit here, as 100 infantry leave 900 places.
  attack.SetQuantity(1, 950);
  EXPECT_EQ(attack.GetQuantity(1), 800);
  EXPECT_EQ(attack.GetRemaining()[0].m_nReady, 700);
}

TEST_F(LandAttack, RefusesWhoCantGo) {
  AddUnits("歩兵", CLand::kTroops, 10);
  AddUnits("要塞砲", CLand::kGuns, 10);
  AddUnits("ブルドーザー", CLand::kRear, 10).m_bBulldozer = true;
  AddUnits("空挺兵", CLand::kTroops, 10).m_bParatroops = true;
  using Texts = std::vector<std::string>;
  const auto refusals = [](const CLandAttackOrder& attack) {
    Texts aTexts;
    for (int i = 0; i < 4; ++i) aTexts.push_back(ToText(attack.CheckUnit(i)));
    return aTexts;
  };
  CLandAttackOrder attack(m_Doc, source, target);
  EXPECT_EQ(refusals(attack), (Texts{"", "攻撃参加不可", "攻撃参加不可", ""}));
  attack.TakeAllUnits();
  EXPECT_EQ(attack.GetForce().GetTotal(), 20);
  // From here to BackToUnits the choice is locked: setting row 0 to nobody has no effect, and the
  // refused rows give the same text as the others.
  attack.EndUnits();
  attack.SetQuantity(0, 0);
  EXPECT_EQ(attack.GetQuantity(0), 10) << "they stand";
  EXPECT_EQ(refusals(attack), Texts(4, "編成完了済。要搭載弾薬設定"));
  attack.BackToUnits();
  EXPECT_EQ(refusals(attack), (Texts{"", "攻撃参加不可", "攻撃参加不可", ""}));

  CAirForce drop;
  drop.m_pCargo = std::make_unique<CCarryList>();
  // Type 3 is the paratroops added above. With a drop in support they can't march as well, and the
  // 995 who jump leave 1000 - 995 = 5 places for the ten infantry.
  drop.m_pCargo->Add(kCargoLandUnit, 995, m_Doc.GetLand(3));
  CLandAttackOrder support(m_Doc, source, target, &drop);
  EXPECT_EQ(refusals(support), (Texts{"", "攻撃参加不可", "攻撃参加不可", "空挺作戦では空挺部隊編成不可"}));
  support.TakeAllUnits();
  EXPECT_EQ(support.GetForce().GetTotal(), 5) << "those who drop need room, too";
}

TEST_F(LandAttack, ParatroopersWhoFlyFromTheSameBaseDontStayThere) {
  CLand& paratroops = AddUnits("空挺兵", CLand::kTroops, 100);
  paratroops.m_bParatroops = true;
  CAirForce drop;
  drop.m_pCargo = std::make_unique<CCarryList>();
  drop.m_pCargo->Add(kCargoLandUnit, 60, &paratroops);
  EXPECT_EQ(CLandAttackOrder(m_Doc, source, target, &drop).GetRemaining().CountTroops(kBoth), 100);
  // With the source as the start of the drop, its 60 men come out of the 100 there. Without a
  // start nobody is deducted.
  drop.m_pStart = &source;
  EXPECT_EQ(CLandAttackOrder(m_Doc, source, target, &drop).GetRemaining().CountTroops(kBoth), 40);
}

TEST_F(LandAttack, CarriesItsAmmunitionAndLeavesTheRest) {
  CLand& infantry = AddUnits("歩兵", CLand::kTroops, 100, 20);
  AddTrucks(200).m_nLightOilUse = 5;
  CLandAttackOrder attack(m_Doc, source, target);
  attack.SetQuantity(0, kMaximumAmount);
  attack.SetAmmunition(kMaximumAmount);
  EXPECT_EQ(attack.GetAmmunition(), 0) << "nobody carries it";
  attack.SetQuantity(1, kMaximumAmount);
  attack.EndUnits();
  EXPECT_FALSE(attack.IsReady());
  attack.SetAmmunition(kMaximumAmount);
  EXPECT_EQ(attack.GetAmmunition(), 300);
  attack.SetAmmunition(1000);
  EXPECT_EQ(attack.GetAmmunition(), 480) << "what can be carried";

  CLandList force;
  int nAmmunition = 0;
  attack.TakeFromSourceBase(force, nAmmunition);
  EXPECT_EQ(nAmmunition, 480);
  EXPECT_EQ(force.GetTotal(), 300);
  // An entry goes once nobody is left in it. The infantry keep theirs because of the 20 who have
  // acted and so stay behind.
  ASSERT_EQ(source.m_LandList.GetListSize(), 1) << "the trucks are gone";
  EXPECT_EQ(source.m_LandList[0].m_pType, &infantry);
  EXPECT_EQ(source.m_LandList[0].m_nUsed, 20);
  EXPECT_EQ(source.m_StockNotMoved.GetAmmunitionAmount(), 0);
  // 200 trucks at half a ton each burn 100t.
  EXPECT_EQ(source.m_StockNotMoved.GetLightOilAmount(), 9900);
}

TEST_F(LandAttack, KnowsOfTheEnemyWhatWasSeen) {
  CSinarioHeader& header = m_Doc.GetSinarioHeader();
  header.m_nDate = 1500;
  target.m_nEntrenchment = 700;
  target.m_Summary.m_nEntrenchment = 400;
  // The day of the last reconnaissance decides the figure: -1 means never seen, an earlier day
  // shows the one kept in the summary, and today shows the true one. The lambda leaves its last
  // date in the target.
  const auto entrenchment = [&](int nSeen) {
    target.m_nLastReconnaissance = nSeen;
    return GetEnemyLandSite(m_Doc, target)[9].strText;
  };
  EXPECT_EQ(entrenchment(-1), "?????");
  EXPECT_EQ(entrenchment(1499), "400");
  EXPECT_EQ(entrenchment(1500), "700");

  CLand& infantry = AddUnits("歩兵", CLand::kTroops, 1000);
  infantry.m_nAntiUnitFire = 10;
  infantry.m_nAntiArmourFire = 20;
  CArmy& army = m_Doc.AddArmy();
  // Ties the army to the target as part of its garrison. The last reconnaissance is still today's,
  // so its 50 troops and 50 tanks are both known.
  army.m_pBase = &target;
  army.m_LandList.Of(&infantry).m_nReady = 50;
  CLand& tanks = AddUnits("戦車", CLand::kVehicles, 0);
  army.m_LandList.Of(&tanks).m_nReady = 50;
  CLandAttackOrder attack(m_Doc, source, target);
  attack.TakeAllUnits();
  // Against an even mix the infantry's fire is 1000 * (10 + 20) / 2 = 15000, against troops alone
  // 1000 * 10 = 10000. Both needs come to one for 250 points of fire.
  EXPECT_EQ(attack.GetAmmunitionNeed(), 60) << "half of the fire on either";
  target.m_nLastReconnaissance = 1499;
  EXPECT_EQ(attack.GetAmmunitionNeed(), 40) << "as if only troops stood there";
}

TEST_F(LandAttack, IsOrganisedInTwoStages) {
  AddUnits("歩兵", CLand::kTroops, 100);
  AddUnits("要塞砲", CLand::kGuns, 10);
  AddTrucks(50);
  source.m_strArmyHQ = "第十一軍";
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CLandAttackOrganizeDlg dialog(nullptr, source, target);
  desktop.Play([&](CPlayer& player) {
    // DoModal returns when the dialog closes, so it is started on the side while the script goes
    // on sending it input.
    player.Start([&] { dialog.DoModal(); });
    CWnd& units = GetControl<CListBox>(dialog);
    player.Key(kKeyEnter);
    EXPECT_FALSE(dialog.m_attack.HasEndedUnits()) << "nobody goes yet";
    // Rows are 18 high: y 27 is the middle of the second one, the guns, and y 9 that of the first.
    player.MoveTo(units, {20, 27});
    player.DoubleClick();
    EXPECT_EQ(log, Log{"攻撃参加不可"});
    player.MoveTo(units, {20, 9});
    player.DoubleClick();
    player.Type("60");
    player.Key(kKeyEnter);
    player.Key(kKeyLeft);
    EXPECT_EQ(dialog.m_attack.GetQuantity(0), 59);
    player.Click(dialog, RectCenter(kLandAttackAll.place));
    EXPECT_TRUE(dialog.IsSpotLit(kOk));
    player.Click();
    EXPECT_EQ(log.back(), "弾薬編成に移行します");

    player.Click(dialog, RectCenter(kLandAttackAmmunition));
    player.Type("70");
    player.Key(kKeyEnter);
    EXPECT_EQ(dialog.m_attack.GetAmmunition(), 70);
    // Going back drops the ammunition but keeps the units, so Enter can end the first stage again
    // at once. The two clicks after it take ammunition and close the dialog.
    player.Click(dialog, RectCenter(kLandAttackBack.place));
    EXPECT_EQ(dialog.m_attack.GetAmmunition(), 0);
    EXPECT_EQ(dialog.m_attack.GetQuantity(0), 100);
    player.Key(kKeyEnter);
    player.Click(dialog, RectCenter(kLandAttackAll.place));
    player.Click();
  });
  EXPECT_EQ(dialog.GetResult(), kOk);
  EXPECT_EQ(log.back(), "司令部も参加しますか？");
  // Answer 1 to the last question sends the headquarters along: its name moves from the base to
  // the operation.
  EXPECT_EQ(m_Doc.Work().m_pLandOperation->m_strAttackHQ, "第十一軍");
  EXPECT_EQ(source.m_strArmyHQ, "");
  EXPECT_EQ(source.m_LandList[0].m_nReady, 100) << "taken by whoever asked";
}

TEST_F(LandAttack, NothingCanBeTakenFromAnEmptyBase) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CLandAttackOrganizeDlg dialog(nullptr, source, target);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    player.Click(dialog, RectCenter(kLandAttackAll.place));
    EXPECT_FALSE(dialog.IsSpotEnabled(kOk));
    player.Key(kKeyEscape);
  });
  EXPECT_EQ(log, Log{});
}

TEST_F(LandAttack, AsksBeforeGoingWithTooLittleAmmunition) {
  // The arguments are the ammunition taken, the need and what the force can carry. Taking 9 with
  // room for 200 brings the plain question; taking 2 with room for 2 adds the hint about horses
  // and trucks.
  EXPECT_TRUE(GoesWithAmmunition(17, 17, 200));
  EXPECT_EQ(log, Log{});
  EXPECT_TRUE(GoesWithAmmunition(9, 17, 200));
  nAnswer = 2;
  EXPECT_FALSE(GoesWithAmmunition(2, 17, 2));
  EXPECT_EQ(log, (Log{"弾薬が必要量の17tに足りず、すぐに尽きます。\nこのまま進攻しますか？",
                      "弾薬が必要量の17tに足りず、すぐに尽きます。\nもっと運ぶには、軍馬かトラックが要ります。\nこのま"
                      "ま進攻しますか？"}));
}

TEST_F(LandAttack, AsksBeforeLeavingABaseToItsNeighbours) {
  CLandList force, remaining;
  force.Of(&AddUnits("歩兵", CLand::kTroops, 0)).m_nReady = 400;
  EXPECT_TRUE(MayLeaveBase(source, target, force, remaining)) << "the target has others to think of";
  Join({&source, &AddBase("衡陽", {480, 330}, kSideAllies)});
  EXPECT_EQ(log, Log{});
  nAnswer = 2;
  remaining.Of(force[0].m_pType).m_nUsed = 99;
  EXPECT_FALSE(MayLeaveBase(source, target, force, remaining));
  EXPECT_EQ(log, Log{"漢口に残る兵員は99で、衡陽から攻められると奪われかねません。\nこのまま進攻しますか？"});
  // nAnswer is still 2, so a true result also shows that no question came up.
  remaining[0].m_nUsed = 100;
  EXPECT_TRUE(MayLeaveBase(source, target, force, remaining)) << "who has moved defends it, too";
}
