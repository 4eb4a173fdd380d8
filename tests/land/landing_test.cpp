/*
 * Lands troops from ships and from the air beside an enemy base and checks who may go, who comes
 * back and when the base falls. CLandingOrder plans in two steps, units and then ammunition, and
 * touches the ships when TakeFromShips is called. LandOnBase runs the whole operation and marks
 * the fleet as done for the turn. AttackAfterDrop does the same for paratroopers, whose support it
 * finds in the shared work record.
 */
#include "orders/land/landing.h"

#include "data/forces/army_array.h"
#include "data/world/carry.h"
#include "data/world/national.h"
#include "doc/stage.h"
#include "doc/work/land_operation_work.h"
#include "doc/world_of_bases.h"
#include "land/counts.h"
#include "orders/land/airborne_attack.h"
#include "orders/land/landing_order.h"
#include "ui/question.h"

namespace {

class Landing : public WorldOfBases {
 protected:
  // The base lies one point from the fleet, near enough for a landing.
  Landing() : fleet(AddForce({300, 300}, kSideJapan)), target(AddBase("ｺﾀﾊﾞﾙ", {301, 300}, kSideAllies)) {
    for (int i = 0; i < kNationCount; ++i) m_Doc.AddNational().m_nState = kAlliedPower;
    target.m_nArmyMorale = 4;
    // A small base limits a landing to 1000 men, fewer than the 1400 infantry aboard.
    target.m_nLandArea = kSmallArea;
    infantry.m_nGunRange = 1;
    infantry.m_nStrafingFire = infantry.m_nCloseCombat = 10;
    infantry.m_nDurability = 10;
    trucks.m_nKind = CLand::kRear;
    trucks.m_bTruck = true;
    tanks.m_nKind = CLand::kVehicles;
    tanks.m_nHorses = 1;
    for (CLand* p : {&infantry, &trucks, &tanks}) {
      p->m_nSeaCost = 1;
      p->m_nCrossCountry = 7;
    }
    // Together the two ships hold 1400 infantry, 100 trucks, 18 tanks and 400 ammunition. The
    // order of loading gives each entry its index, 0 to 4, which the tests use.
    for (int i = 0; i < 2; ++i) {
      CShip& ship = AddShip(fleet, kSideJapan);
      ship.m_pClass->m_nCargo = 5000;
      ship.EnsureCargoList();
      ship.m_pCargoList->AddQuantity(kCargoLandUnit, 700, &infantry);
      ship.m_pCargoList->AddQuantity(kCargoLandUnit, 50, &trucks);
      ship.m_pCargoList->AddQuantity(kCargoLandUnit, 9, &tanks);
      ship.m_pCargoList->AddQuantity(kCement, 5);
      ship.m_pCargoList->AddQuantity(kAmmunition, 200);
    }
    SetAnswerer([this](const CQuestion& question) { return told.push_back(question.strText), 1; });
  }
  ~Landing() override { SetAnswerer({}); }

  CForce& fleet;
  CBase& target;
  CLand& infantry = m_Doc.AddLand();
  CLand& trucks = m_Doc.AddLand();
  CLand& tanks = m_Doc.AddLand();
  CStage screen;
  std::vector<std::string> told;
};

}  // namespace

// Follows one landing order through its steps, forwards and back. Ships stay as they were until
// the end.
TEST_F(Landing, WhoGoesAshore) {
  CLandingOrder landing(m_Doc, fleet, target);
  // One text for each cargo entry while units are chosen; nullptr means it may go. Ammunition is
  // refused at this step and gets its turn after EndUnits.
  const char* const aTexts[] = {nullptr, nullptr, "車両上陸不可", "上陸使用不可", "弾薬編成不可"};
  for (int i = 0; i < 5; ++i) EXPECT_STREQ(landing.CheckEntry(0, i), aTexts[i]) << i;
  landing.TakeAll();
  EXPECT_EQ(landing.GetForce().CountTroops(kReady), 1000) << "there is no more room";
  // The first ship gives its 700 men, so 300 places remain for the second.
  EXPECT_EQ(landing.GetAmount(1, 0), 300);
  EXPECT_EQ(landing.GetTransportCapacity(), 240);
  landing.EndUnits();
  EXPECT_FALSE(landing.IsReady());
  // What is allowed depends on the step: the infantry accepted above is now refused.
  EXPECT_STREQ(landing.CheckEntry(0, 0), "弾薬編成モード");
  landing.TakeAll();
  EXPECT_EQ(landing.GetAmmunition(), 240) << "as much as can be carried";
  landing.BackToUnits();
  // Going back drops the ammunition, because another choice of units could carry a different
  // amount. The units stay chosen.
  EXPECT_EQ(landing.GetAmmunition(), 0);
  EXPECT_EQ(landing.GetForce().CountTroops(kReady), 1000);

  CCarryList drop;
  drop.AddQuantity(kCargoLandUnit, 300, &infantry);
  CLandingOrder joint(m_Doc, fleet, target, &drop);
  joint.TakeAll();
  // Paratroopers use up room as well: 1000 less 300 leaves 700 for those from the ships.
  EXPECT_EQ(joint.GetForce().CountTroops(kReady), 700);

  landing.EndUnits();
  landing.TakeAll();
  CLandList force;
  int nAmmunition = 0;
  landing.TakeFromShips(force, nAmmunition);
  // 1400 less the 1000 who landed. The plan is empty afterwards, so they can't be taken twice.
  EXPECT_EQ(CountAboard(fleet, infantry), 400);
  EXPECT_EQ(nAmmunition, 240);
  EXPECT_EQ(landing.GetForce().GetTotal(), 0);
}

TEST_F(Landing, TheBaseFallsOrTheyComeBack) {
  CArmy& garrison = m_Doc.AddArmy();
  garrison.m_nType = CArmy::kGarrison;
  garrison.m_pBase = garrison.m_pDesignatedBase = &target;
  garrison.m_Ready.SetAmount(kAmmunition, 90000);
  garrison.m_LandList.Of(&infantry).m_nReady = 5000;
  // nullptr means that the landing took place, not that it succeeded.
  EXPECT_STREQ(LandOnBase(m_Doc, fleet, target, screen), nullptr);
  EXPECT_TRUE(target.IsAllied());
  EXPECT_STREQ(LandOnBase(m_Doc, fleet, target, screen), "陸上作戦実行済");
  // 400 never left the ships. More than that shows that survivors came back, fewer than 1400 that
  // there were losses.
  EXPECT_GT(CountAboard(fleet, infantry), 400);
  EXPECT_LT(CountAboard(fleet, infantry), 1400);
  EXPECT_EQ(m_Doc.GetHistoryArray().GetOpenEntry(), nullptr);

  garrison.m_LandList.RemoveAll();
  // Clears the mark of this turn, without which the next attempt would be refused like the one
  // before.
  fleet.m_bLandOperationDone = false;
  EXPECT_STREQ(LandOnBase(m_Doc, fleet, target, screen), nullptr);
  EXPECT_TRUE(target.IsJapanese());
  for (CShip* p : fleet.GetShips()) p->m_pCargoList->RemoveAll();
  target.m_nSide = kSideAllies;
  fleet.m_bLandOperationDone = false;
  EXPECT_STREQ(LandOnBase(m_Doc, fleet, target, screen), "上陸可能戦力なし") << "before it has sailed under their guns";
  // A refused landing doesn't use up the operation of the turn.
  EXPECT_FALSE(fleet.m_bLandOperationDone);
}

TEST_F(Landing, ParatroopersNeedSupport) {
  CAirForce unit;
  // Drops a fresh unit of 90 men with the given support. Its cargo must be gone afterwards,
  // whether the men won or perished.
  const auto drop = [&](CBasePoint* pSupport) {
    unit.m_pCargo = std::make_unique<CCarryList>();
    unit.m_pCargo->AddQuantity(kCargoLandUnit, 90, &infantry);
    unit.m_pCargo->AddQuantity(kAmmunition, 20);
    m_Doc.Work().m_pLandOperation->m_pDropSupport = pSupport;
    AttackAfterDrop(m_Doc, unit, target, screen);
    EXPECT_EQ(unit.m_pCargo->CountLandUnits(), 0);
  };
  drop(nullptr);
  EXPECT_EQ(told.back(), "協同攻撃実施不能、空挺部隊全滅！");
  EXPECT_TRUE(target.IsAllied());
  // With empty holds the fleet lends its presence but no men, so the base falls to the
  // paratroopers.
  for (CShip* p : fleet.GetShips()) p->m_pCargoList->RemoveAll();  // they land alone
  drop(&fleet);
  EXPECT_TRUE(target.IsJapanese());
  // The survivors have acted this turn and are counted as used.
  EXPECT_GT(target.m_LandList.CountTroops(kUsed), 70);
  EXPECT_GT(target.m_StockMoved.GetAmount(kAmmunition), 0);
}

TEST_F(Landing, AlliedParatroopersSurpriseToo) {
  fleet.m_nSide = kSideAllies;
  // Ships carry a side of their own apart from that of their force, and both must agree.
  for (CShip* p : fleet.GetShips()) p->m_nSide = kSideAllies;
  target.m_nSide = kSideJapan;
  target.m_LandList.Of(&infantry).m_nReady = 100;
  CCarryList drop;
  drop.AddQuantity(kCargoLandUnit, 40, &infantry);
  EXPECT_STREQ(LandOnBase(m_Doc, fleet, target, screen, &drop), nullptr);
  // The work record still shows the airborne part after the battle.
  EXPECT_TRUE(m_Doc.Work().m_pLandOperation->m_bAirborneOperation);
  EXPECT_TRUE(target.IsAllied());
}
