/*
 * Moves materials, aircraft and land units between the national stockpile and one base, first
 * through the plan itself and then through its window. A plan takes requests in both directions,
 * cuts them to what is there and to the room at the other end, and leaves the document alone until
 * it is applied. What leaves the base comes out of its ready stock, and what arrives there counts
 * as used. The later tests cover the neighbouring windows, for the amounts kept at a base and the
 * limits of the stockpile, and when and where a move is allowed.
 */
#include "orders/logistics/stockpile_move_dialog.h"

#include "data/forces/air_array.h"
#include "doc/world_of_bases.h"
#include "orders/logistics/base_stock_edit_dialog.h"
#include "orders/logistics/base_stock_edit_layout.h"
#include "orders/logistics/stockpile_dialog.h"
#include "orders/logistics/stockpile_layout.h"
#include "orders/logistics/stockpile_move_layout.h"
#include "windows/test_window.h"

namespace {

// More than there is of anything in these tests, so the plan has to cut it to the most that is
// possible.
constexpr int kAll = kMaximumAmount;

// One base and a small set of types. The types are created in the order in which the members are
// declared, so the document lists them in that order too.
class StockpileMove : public WorldOfBases {
 protected:
  // The Add functions can be called from the initialisers because they use only m_Doc, which
  // belongs to the base class and exists by then.
  StockpileMove()
      : base(AddBase("呉")),
        fighter(AddAir("零戦", CAir::kFighter, CAir::kCarrierBased)),
        scout(AddAir("彩雲", CAir::kReconnaissance, CAir::kCarrierBased)),
        bomber(AddAir("一式陸攻", CAir::kBomber, CAir::kLandBased)),
        infantry(AddLand("歩兵分隊", CLand::kTroops)),
        horse(AddLand("軍馬", CLand::kRear)),
        truck(AddLand("ﾄﾗｯｸ", CLand::kRear)) {
    // With this flag the national stock of the type is the horse count in the header, and its own
    // m_nStock stays at zero.
    horse.m_bWarHorse = true;
    base.m_nLandArea = 0;
  }
  CAir& AddAir(const char* pszName, int nRole, int nBasing) {
    CAir& air = m_Doc.AddAir();
    air.m_strName = pszName;
    air.m_nRole = nRole;
    air.m_nBasing = nBasing;
    return air;
  }
  CLand& AddLand(const char* pszName, int nKind) {
    CLand& land = m_Doc.AddLand();
    land.m_strName = pszName;
    land.m_nKind = nKind;
    return land;
  }
  CSinarioHeader& Header() { return m_Doc.GetSinarioHeader(); }
  // Ready is the stock that hasn't moved yet and may still leave. Used is the stock that has moved
  // and must stay.
  void SetStocks(int nNational, int nReady, int nUsed) {
    Header().m_Stockpile.SetAmount(kIron, nNational);
    base.m_StockNotMoved.SetAmount(kIron, nReady);
    base.m_StockMoved.SetAmount(kIron, nUsed);
  }

  CHeadlessDesktop desktop;
  CBase& base;
  CAir &fighter, &scout, &bomber;
  CLand &infantry, &horse, &truck;
};

}  // namespace

// First row: 500 - 100 + 40 = 440 in the stockpile, 50 - 40 = 10 ready and 7 + 100 = 107 used. In
// the fourth row the base has room for only 9 more, so 491 stay behind. In the sixth the stockpile
// has room for 9, so 41 of the 50 stay at the base. Negative requests count as none.
TEST_F(StockpileMove, MaterialsAreCutToWhatIsThereAndToTheRoom) {
  struct {
    int nNational, nReady, nUsed;  // before
    int nToBase, nToNational;      // as asked, in this order
    int nNationalAfter, nReadyAfter, nUsedAfter;
  } const aCases[] = {
      {500, 50, 7, 100, 40, 440, 10, 107},
      {500, 50, 7, kAll, 0, 0, 50, 507},
      {500, 50, 7, 0, kAll, 550, 0, 7},
      {500, 50, 9999990, kAll, 0, 491, 50, 9999999},
      {500, 50, 9999999, kAll, 0, 500, 50, 9999999},
      {99999990, 50, 0, 0, 999, 99999999, 41, 0},
      {500, 50, 7, -20, -20, 500, 50, 7},
  };
  for (const auto& c : aCases) {
    SetStocks(c.nNational, c.nReady, c.nUsed);
    CStockpileMove move(m_Doc, base);
    move.SetToBase(kIron, c.nToBase);
    move.SetToNational(kIron, c.nToNational);
    EXPECT_EQ(Header().m_Stockpile.GetAmount(kIron), c.nNational) << "only planned";
    move.Apply();
    EXPECT_EQ(Header().m_Stockpile.GetAmount(kIron), c.nNationalAfter);
    EXPECT_EQ(base.m_StockNotMoved.GetAmount(kIron), c.nReadyAfter);
    EXPECT_EQ(base.m_StockMoved.GetAmount(kIron), c.nUsedAfter);
  }
}

// A second request for the same material doesn't add to the first. The two directions also depend
// on each other: goods on their way to the stockpile can be sent on to the base, so taking back
// one request may cut the other.
TEST_F(StockpileMove, ANewAmountReplacesTheOldOneAndWhatHungOnIt) {
  SetStocks(100, 50, 0);
  CStockpileMove move(m_Doc, base);
  move.SetToBase(kIron, 100);
  move.SetToBase(kIron, 30);
  EXPECT_EQ(move.GetUsed(kIron), 30);

  move.SetToNational(kIron, 50);
  // 150 are possible only because 50 come from the base: 100 + 50. Without these the stockpile
  // would stand at -50, so the amount for the base is cut to 100.
  move.SetToBase(kIron, 150);
  EXPECT_EQ(move.GetNational(kIron), 0);
  move.SetToNational(kIron, 0);
  EXPECT_EQ(move.GetNational(kIron), 0) << "never below";
  EXPECT_EQ(move.GetUsed(kIron), 100);

  SetStocks(CMaterial::kLargeCap, 50, 0);
  // The stocks have been changed beneath the plan, so it has to start over before it is used
  // again.
  move.Reset();
  move.SetToBase(kIron, 50);
  move.SetToNational(kIron, 50);
  // The full stockpile could take 50 only because 50 had left it. When these stay after all, the
  // other 50 no longer fit and remain ready at the base.
  move.SetToBase(kIron, 0);
  EXPECT_EQ(move.GetNational(kIron), CMaterial::kLargeCap) << "what doesn't fit stays at the base";
  EXPECT_EQ(move.GetReady(kIron), 50);
}

// The base has 990 fighters, so 9 more reach the limit of 999, and 5000 - 9 = 4991 are left. The
// stockpile has room for 3 bombers, so 7 of the 10 stay ready. The 990 fighters have flown and
// can't be returned.
TEST_F(StockpileMove, Aircraft) {
  fighter.m_nStock = 5000;
  bomber.m_nStock = kMostInStock - 3;
  base.m_AirList.Of(&bomber) = {{&bomber, 10, 4}};
  base.m_AirList.Of(&fighter) = {{&fighter, 0, 990}};
  CStockpileMove move(m_Doc, base);
  move.BringAircraft(fighter, 2);
  move.BringAircraft(fighter, kAll);
  move.ReturnAircraft(fighter, kAll);
  move.ReturnAircraft(bomber, kAll);
  // There are no scouts in the stockpile, and a request that brings nothing must not leave an
  // empty entry in the list.
  move.BringAircraft(scout, kAll);
  move.Apply();
  EXPECT_EQ(fighter.m_nStock, 4991) << "no more than 999 of a type, and none that has flown goes back";
  EXPECT_EQ(bomber.m_nStock, kMostInStock);
  ASSERT_EQ(base.m_AirList.GetListSize(), 2);
  EXPECT_EQ(base.m_AirList[0].m_pType, &bomber) << "their order stays";
  EXPECT_EQ(base.m_AirList[0].m_nReady, 7);
  EXPECT_EQ(base.m_AirList[1].m_nUsed, 999);
}

// The infantry fills the base: 10 are there, so capacity - 10 fit in, and 60 of the capacity + 50
// remain. The trucks and horses still come in after that.
TEST_F(StockpileMove, LandUnitsNeedRoomAndHorsesDoNot) {
  const int nCapacity = base.GetLandCapacity();
  ASSERT_GT(nCapacity, 10);
  infantry.m_nStock = nCapacity + 50;
  truck.m_nStock = 20000;
  Header().m_nHorseStock = 3000000;
  base.m_LandList.Of(&horse) = {{&horse, 100, 0}};
  base.m_LandList.Of(&infantry) = {{&infantry, 10, 0}};
  CStockpileMove move(m_Doc, base);
  move.BringUnits(infantry, kAll);
  EXPECT_EQ(move.GetFreeLandCapacity(), 0);
  move.BringUnits(truck, kAll);
  move.ReturnUnits(horse, kAll);
  EXPECT_EQ(move.GetHorses(), 3000100);
  // The 100 horses just returned are counted in the stockpile again. 999,999 is the most the base
  // can take, so 3,000,100 - 999,999 = 2,000,101 are left.
  move.BringUnits(horse, kAll);
  move.Apply();
  EXPECT_EQ(infantry.m_nStock, 60);
  EXPECT_EQ(truck.m_nStock, 0);
  EXPECT_EQ(Header().m_nHorseStock, 2000101);
  EXPECT_EQ(horse.m_nStock, 0);
  ASSERT_EQ(base.m_LandList.GetListSize(), 3);
  // The horses were added to the base first but are expected behind the infantry, and ahead of the
  // trucks, though these were brought in before them.
  const CLand* aOrder[] = {&infantry, &horse, &truck};
  const int aUsed[] = {nCapacity - 10, 999999, 20000};
  for (int i = 0; i < 3; ++i) {
    EXPECT_EQ(base.m_LandList[i].m_pType, aOrder[i]);
    EXPECT_EQ(base.m_LandList[i].m_nUsed, aUsed[i]);
  }
}

// The same steps in three windows: one is cancelled, one is reset and then confirmed, and one is
// confirmed as planned. Only the last may change anything: 500 - 120 + 50 = 430 iron in the
// stockpile, and 7 + 120 = 127 used at the base.
TEST_F(StockpileMove, InItsWindow) {
  CTestWnd::Open();
  SetStocks(500, 50, 7);
  fighter.m_nStock = 30;
  bomber.m_nStock = 8;
  Header().m_nHorseStock = 70;
  // An amount is either typed into the field or, with the space bar, set to the most that is
  // possible.
  const auto plan = [&](CPlayer& player, CWnd& dialog) {
    player.Click(dialog, RectCenter(StockpileMoveNational(kIron)));
    player.Type("120");
    player.Key(kKeyEnter);
    player.Click(dialog, RectCenter(StockpileMoveReady(kIron)));
    player.Key(kKeySpace);
    player.Click(dialog, RectCenter(kStockpileMoveHorses));
    player.Key(kKeySpace);
    player.MoveTo(dialog, kStockpileMoveNationalAircraft.TopLeft() + CPoint{50, 10});
    player.DoubleClick();
    player.Type("12");
    player.Key(kKeyEnter);
    // The second row is the bomber and not the scout, since a type without any stock isn't listed.
    player.Click(dialog, kStockpileMoveNationalAircraft.TopLeft() + CPoint{50, 26});
    player.Key(kKeySpace);
  };
  // Declared outside Play, so that their results can be read after the player has finished.
  CStockpileMoveDlg cancelled(nullptr, base), reset(nullptr, base), confirmed(nullptr, base);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { cancelled.DoModal(); });
    plan(player, cancelled);
    player.Key(kKeyEscape);
    player.Start([&] { reset.DoModal(); });
    plan(player, reset);
    player.Click(reset, RectCenter(kStockpileMoveReset.place));
    // Confirms a plan that the reset has emptied, so the stocks must be as before.
    player.Key(kKeyEnter);
    EXPECT_EQ(Header().m_Stockpile.GetAmount(kIron), 500);
    EXPECT_EQ(fighter.m_nStock, 30);
    EXPECT_TRUE(base.m_AirList.m_aEntries.empty());

    player.Start([&] { confirmed.DoModal(); });
    plan(player, confirmed);
    player.Click(confirmed, RectCenter(kStockpileMoveOk.place));
  });
  EXPECT_EQ(cancelled.GetResult(), kCancel);
  EXPECT_EQ(confirmed.GetResult(), kOk);
  EXPECT_EQ(Header().m_Stockpile.GetAmount(kIron), 430);
  EXPECT_EQ(base.m_StockMoved.GetAmount(kIron), 127);
  EXPECT_EQ(fighter.m_nStock, 18);
  EXPECT_EQ(bomber.m_nStock, 0);
  EXPECT_EQ(Header().m_nHorseStock, 0);
  EXPECT_EQ(base.m_LandList.CountRole(&CLand::m_bWarHorse, kUsed), 70);
}

TEST_F(StockpileMove, FiltersOfTheNationalLists) {
  CTestWnd::Open();
  CLand &gun = AddLand("野砲", CLand::kGuns), &tank = AddLand("戦車", CLand::kVehicles);
  CAir& flyingBoat = AddAir("二式大艇", CAir::kReconnaissance, CAir::kFloatPlane);
  CWnd parent;
  CAirFilterBox airFilter;
  CLandFilterBox landFilter;
  parent.CreateTop(nullptr, {0, 0, 300, 300}, {});
  airFilter.Create(parent, 1, {0, 0, 100, 200});
  landFilter.Create(parent, 2, {100, 0, 200, 200});
  // Gives one string for each choice of the filter, with a 1 or 0 for each type in the order
  // passed in.
  const auto getAdmitted = [](auto& filter, const auto& aTypes) {
    std::vector<std::string> aAdmitted;
    for (int i = 0; i < filter.GetCount(); ++i) {
      filter.SetCurSel(i);
      std::string& strAdmitted = aAdmitted.emplace_back();
      for (const auto* p : aTypes) strAdmitted += filter.Admits(*p) ? '1' : '0';
    }
    return aAdmitted;
  };
  using Texts = std::vector<std::string>;
  // The first choice admits everything. The next two go by role, fighters and bombers, and the
  // last two by basing: carrier-based types, then float planes. "1100" is therefore the fighter
  // together with the scout.
  EXPECT_EQ(getAdmitted(airFilter, std::vector<CAir*>{&fighter, &scout, &bomber, &flyingBoat}),
            (Texts{"1111", "1000", "0010", "1100", "0001"}));
  EXPECT_EQ(getAdmitted(landFilter, std::vector<CLand*>{&infantry, &tank, &gun, &truck}),
            (Texts{"1111", "1000", "0100", "0010", "0001"}));
}

// Amounts a base keeps back from the regular transports. A number that is too large is cut to the
// standard cap, whereas the space bar sets no limit, which keeps everything. Cement isn't touched,
// so its 60 must survive the confirmation.
TEST_F(StockpileMove, WhatRegularTransportsLeave) {
  CTestWnd::Open();
  base.m_KeepMaterial.SetAmount(kCement, 60);
  const auto field = [](int nMaterial) { return RectCenter(BaseStockEditCell(kStockKept, nMaterial)); };
  CBaseStockEditDlg cancelled(nullptr, base), confirmed(nullptr, base);
  const auto edit = [&](CPlayer& player, CWnd& dialog) {
    player.Click(dialog, field(kIron));
    player.Type("123456789");
    player.Key(kKeyEnter);
    player.Click(dialog, field(kHeavyOil));
    player.Key(kKeySpace);
  };
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { cancelled.DoModal(); });
    edit(player, cancelled);
    // Leaving with Escape must drop the edits, including those already confirmed field by field.
    player.Key(kKeyEscape);
    EXPECT_EQ(base.m_KeepMaterial.GetAmount(kIron), 0);
    player.Start([&] { confirmed.DoModal(); });
    edit(player, confirmed);
    player.Key(kKeyEnter);
  });
  EXPECT_EQ(confirmed.GetResult(), kOk);
  EXPECT_EQ(base.m_KeepMaterial.GetAmount(kIron), CMaterial::kStandardCap);
  EXPECT_EQ(base.m_KeepMaterial.GetAmount(kHeavyOil), CMaterial::kNoLimit);
  EXPECT_EQ(base.m_KeepMaterial.GetAmount(kCement), 60);
}

// Unlike the other windows, this one has no plan to confirm: a limit applies as soon as its field
// is left with Enter, or the space bar sets it to the cap.
TEST_F(StockpileMove, LimitsOfTheStockpile) {
  CTestWnd::Open();
  const CMaterial& limits = Header().m_StockpileLimit;
  CStockpileDlg dialog(nullptr);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    player.Click(dialog, RectCenter(StockpileLimit(kIron)));
    player.Type("250");
    player.Key(kKeyEnter);
    EXPECT_EQ(limits.GetAmount(kIron), 250) << "at once";
    player.Click(dialog, RectCenter(StockpileLimit(kIron)));
    player.Key(kKeySpace);
    EXPECT_EQ(limits.GetAmount(kIron), CMaterial::kLargeCap);
    player.Click(dialog, RectCenter(StockpileLimit(kCement)));
    player.Type("123456789");
    player.Key(kKeyEnter);
    player.Click(dialog, RectCenter(kStockpileClose.place));
  });
  EXPECT_EQ(limits.GetAmount(kCement), CMaterial::kLargeCap);
  EXPECT_EQ(dialog.GetResult(), kOk);
}

// The base needs a railway to Tokyo, the right phase and the right side. The island has no
// railway, so it is refused in each phase.
TEST_F(StockpileMove, OnlyOnTheRailwayToTokyoAndInItsPhases) {
  CBase &tokyo = AddBase("東京", {510, 300}), &island = AddBase("ﾗﾊﾞｳﾙ", {600, 400});
  Join({&tokyo, &base});
  AddRailway(tokyo, base);
  for (int nPhase = 0; nPhase < kPhaseSinarioEnd; ++nPhase) {
    Header().m_nPhase = nPhase;
    const bool bExpected = nPhase == 22 || (nPhase >= 26 && nPhase <= 28);
    EXPECT_EQ(CanMoveStockpile(m_Doc, base), bExpected) << nPhase;
    EXPECT_FALSE(CanMoveStockpile(m_Doc, island));
  }
  // The loop has left its last phase in the header. Another is set here, so that the refusal is
  // about the side of the base and not about that phase.
  Header().m_nPhase = kPhaseTransport;
  base.m_nSide = kSideAllies;
  EXPECT_FALSE(CanMoveStockpile(m_Doc, base));
}
