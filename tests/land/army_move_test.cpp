/*
 * Checks how units and supplies are moved from one base to its neighbour, first through the plan
 * alone and then through its window. A plan is made for two bases, amounts are set or all is
 * taken, and nothing leaves the source until it is applied. The fixture sets up infantry, guns
 * that nothing draws and horses, with a target that is partly filled, so that each limit on a move
 * is met.
 */
#include "orders/land/army_move.h"

#include "doc/world_of_bases.h"
#include "orders/land/army_move_dialog.h"
#include "orders/land/army_move_layout.h"
#include "platform/player.h"
#include "ui/amount.h"
#include "ui/question.h"

namespace {

class ArmyMove : public WorldOfBases {
 protected:
  // The rows follow the order in which the types are added to the document below, not the order in
  // which the constructor puts them into the source.
  enum { kInfantry, kGuns, kHorses };  // the rows

  ArmyMove() {
    guns.m_nKind = CLand::kGuns;
    horses.m_nKind = CLand::kRear;
    target.m_nLandArea = kSmallArea;
    source.m_LandList.Of(&horses) = {{&horses, 5000, 0}};
    source.m_LandList.Of(&guns) = {{&guns, 30, 0}};
    source.m_LandList.Of(&infantry) = {{&infantry, 900, 50}};
    target.m_LandList.Of(&infantry) = {{&infantry, 100, 20}};
    source.m_StockNotMoved.SetAmount(kAmmunition, 800);
    source.m_StockNotMoved.SetAmount(kIron, 800);
    target.m_StockMoved.SetAmount(kAmmunition, CMaterial::kStandardCap - 300);
    source.m_strArmyHQ = "第11軍";
    SetAnswerer([this](const CQuestion&) { return nAnswer; });
  }
  // The answerer holds this fixture's address, so it has to go before the fixture does.
  ~ArmyMove() override { SetAnswerer({}); }

  CLand& infantry = m_Doc.AddLand();
  CLand& guns = m_Doc.AddLand();
  CLand& horses = m_Doc.AddLand();
  CBase& source = AddBase("漢口");
  CBase& target = AddBase("南昌");
  int nAnswer = 2;
};

}  // namespace

TEST_F(ArmyMove, TakesWhatCanGoAndFindsRoom) {
  CArmyMove move(m_Doc, source, target);
  EXPECT_FALSE(move.IsReady());
  EXPECT_STREQ(move.CheckUnits(kGuns), "鉄道が無い為 移動不可") << "nothing draws them, and there is no railway";
  move.TakeAll();
  // 100 ready and 20 used are there already, which leaves 1000 - 120 = 880 of the 900 that are
  // ready. The 50 used ones stay.
  EXPECT_EQ(move.GetUnits(kInfantry), 880) << "the base has room for 1000";
  EXPECT_EQ(move.GetUnits(kGuns), 0);
  EXPECT_EQ(move.GetUnits(kHorses), 5000) << "they need no room";
  // The target is 300 short of the cap, so 300 of the 800 go.
  EXPECT_EQ(move.GetSupply(kAmmunition), 300);
  move.SetUnits(kInfantry, 400);
  move.SetUnits(kHorses, -7);
  EXPECT_EQ(move.GetUnits(kHorses), 0);
  EXPECT_EQ(source.m_LandList.GetTotal(), 5980) << "nothing has gone yet";

  move.Apply();
  const CLandEntry &left = source.m_LandList.Of(&infantry), &there = target.m_LandList.Of(&infantry);
  EXPECT_EQ(left.m_nReady, 500);
  EXPECT_EQ(left.m_nUsed, 50);
  EXPECT_EQ(there.m_nReady, 100);
  EXPECT_EQ(there.m_nUsed, 420) << "they have acted";
  EXPECT_EQ(source.m_StockNotMoved.GetAmount(kAmmunition), 500);
  EXPECT_EQ(target.m_StockMoved.GetAmount(kAmmunition), CMaterial::kStandardCap);
  EXPECT_EQ(source.m_StockNotMoved.GetAmount(kIron), 800);
  EXPECT_EQ(source.m_strArmyHQ, "第11軍");

  AddRailway(source, target);
  // A new plan, made once the railway is there; the guns can now go, and the amount asked for is
  // cut down to the 30 there are.
  CArmyMove byRail(m_Doc, source, target);
  byRail.SetUnits(kGuns, kMaximumAmount);
  nAnswer = 1;
  byRail.Apply();
  EXPECT_EQ(target.m_LandList.Of(&guns).m_nUsed, 30);
  EXPECT_EQ(source.m_LandList.FindListItem(&guns), -1);
  // Answer 1 lets the headquarters go along, where 2 had left it behind.
  EXPECT_EQ(target.m_strArmyHQ, "第11軍");
  EXPECT_EQ(source.m_strArmyHQ, "");
}

TEST_F(ArmyMove, InItsWindow) {
  CHeadlessDesktop desktop;
  desktop.Play([&](CPlayer& player) {
    CLandMoveDlg dialog(nullptr, source, target);
    player.Start([&] { dialog.DoModal(); });
    player.MoveTo(CPoint{});
    player.Key(kKeyEnter);
    EXPECT_TRUE(dialog.IsWindow()) << "nobody is to go";
    player.Click(dialog, kArmyMoveSourceUnits.TopLeft() + CPoint{40, 8});
    // Each stroke sends one more man: 20 used ones and 2 arrivals make the 22 below.
    player.Key(kKeyRight);
    player.Key(kKeyRight);
    player.Click(dialog, RectCenter(ArmyMoveSupply(kArmyAmount, 3)));
    player.Type("25");
    player.Key(kKeyEnter);
    player.Click(dialog, RectCenter(kArmyMoveOk.place));
    EXPECT_EQ(dialog.GetResult(), kOk);
  });
  EXPECT_EQ(target.m_LandList.Of(&infantry).m_nUsed, 22);
  EXPECT_EQ(source.m_StockNotMoved.GetAmount(kAmmunition), 775);
}

TEST_F(ArmyMove, ForgetsWhoIsNoLongerToGo) {
  target.m_LandList.RemoveAll();
  CArmyMove move(m_Doc, source, target);
  move.TakeAll();
  // Taking all a second time must not count anybody twice.
  move.TakeAll();
  EXPECT_EQ(move.GetUnits(kInfantry), 900);
  move.SetUnits(kInfantry, 600);
  move.SetUnits(kInfantry, 601);
  EXPECT_EQ(move.GetUnits(kInfantry), 601);
  move.SetUnits(kInfantry, 0);
  move.SetUnits(kHorses, 0);
  // A type set back to 0 leaves the list of those arriving altogether, rather than staying in it
  // with nobody.
  EXPECT_EQ(move.GetTargetUnits().GetListSize(), 0);
}
