/*
 * Moves material from one base to another, first by the calculation alone and then through the
 * dialog that collects the amounts. A move takes from the source's m_StockNotMoved and adds to the
 * target's m_StockMoved, limited by the stock there is and the room left. GetStocks tells the
 * result in advance and CarryOut makes it real. The dialog itself moves no stock: a direct move is
 * left to its caller, and legs are gathered in the document's work data until the route gets a
 * name.
 */
#include "orders/logistics/material_move_dialog.h"

#include "doc/work/transport_work.h"
#include "doc/world_of_bases.h"
#include "orders/logistics/base_facts_view.h"
#include "orders/logistics/material_move_layout.h"
#include "orders/logistics/regular_transports.h"
#include "windows/test_window.h"

namespace {
class MaterialMove : public WorldOfBases {
 protected:
  MaterialMove() : source(AddBase("東京")), target(AddBase("大阪", {480, 300})) {
    // The source has 800 and the target room for 300, so a move without limit takes 300 and leaves
    // 500.
    source.m_StockNotMoved.SetAmount(kHeavyOil, 800);
    target.m_StockMoved.SetAmount(kHeavyOil, CMaterial::kStandardCap - 300);
  }
  static CPoint FieldOf(int nColumn, int nMaterial) { return RectCenter(MaterialMoveCell(nColumn, nMaterial)); }

  CHeadlessDesktop desktop;
  CBase& source;
  CBase& target;
};
}  // namespace

TEST_F(MaterialMove, PreviewIsWhatTheMoveDoes) {
  CMaterialMove move(m_Doc, CMaterialMove::kDirect, source, target);
  EXPECT_FALSE(move.HasAmounts());
  // Amounts are brought into range when they are set: 50000000 becomes the standard cap and -7
  // becomes 0, while kNoLimit asks for as much as will go.
  move.SetAmount(kHeavyOil, CMaterial::kNoLimit);
  move.SetAmount(kIron, 50000000);
  move.SetAmount(kCement, -7);
  EXPECT_TRUE(move.HasAmounts());
  EXPECT_EQ(move.m_Amounts.GetAmount(kIron), CMaterial::kStandardCap);
  EXPECT_EQ(move.m_Amounts.GetAmount(kCement), 0);

  CMaterialMove::CStocks from, to;
  // Taken before CarryOut, so the comparison afterwards sets the forecast against the stocks that
  // really result.
  move.GetStocks(from, to);
  EXPECT_EQ(from.ready.GetAmount(kHeavyOil), 500) << "what doesn't fit stays";
  move.CarryOut();
  EXPECT_EQ(from.ready.m_aAmounts, source.m_StockNotMoved.m_aAmounts);
  EXPECT_EQ(to.used.m_aAmounts, target.m_StockMoved.m_aAmounts);
}

TEST_F(MaterialMove, WhatDoesNotFitStays) {
  source.m_StockNotMoved.SetAmount(kIron, 100);
  source.m_StockNotMoved.SetAmount(kCement, 40);
  target.m_StockMoved.SetAmount(kIron, CMaterial::kStandardCap - 30);
  CMaterialMove move(m_Doc, CMaterialMove::kDirect, source, target);
  // Iron is held back by room: 30 of 100 fit and 70 stay. Cement is held back by the amount asked
  // for: 15 of 40 go and 25 stay.
  move.SetAmount(kIron, CMaterial::kNoLimit);
  move.SetAmount(kCement, 15);
  move.CarryOut();
  EXPECT_EQ(source.m_StockNotMoved.GetIronAmount(), 70);
  EXPECT_EQ(target.m_StockMoved.GetIronAmount(), CMaterial::kStandardCap);
  EXPECT_EQ(source.m_StockNotMoved.GetCementAmount(), 25);
}

TEST_F(MaterialMove, DirectlyByFieldsAndCalculator) {
  CTestWnd::Open();
  CMaterialMoveDlg dialog(nullptr, CMaterialMove::kDirect, source, target);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    player.Key(kKeyEnter);
    EXPECT_TRUE(dialog.IsWindow()) << "nothing to move";
    player.Click(dialog, FieldOf(kMoveAmount, kHeavyOil));
    player.Type("120");
    player.Key(kKeyEnter);
    // The level to keep is written to the source base, unlike the amount to move, which remains in
    // m_move for the caller to carry out.
    player.Click(dialog, FieldOf(kMoveKeepLevel, kIron));
    player.Key(kKeySpace);
    player.Click(dialog, RectCenter(kMaterialMoveOk.place));
  });
  EXPECT_EQ(dialog.GetResult(), kOk);
  EXPECT_EQ(dialog.m_move.m_Amounts.GetAmount(kHeavyOil), 120);
  EXPECT_EQ(source.m_KeepMaterial.GetAmount(kIron), CMaterial::kNoLimit);
  EXPECT_EQ(source.m_StockNotMoved.GetAmount(kHeavyOil), 800) << "moved by whoever asked";
}

TEST_F(MaterialMove, LegByLegUntilTheRouteHasItsName) {
  CTestWnd::Open();
  CBase& last = AddBase("呉", {450, 310});
  // A reference to the list both dialogs share, so it shows each leg as it is plotted.
  const CTransportArray& plotted = m_Doc.Work().m_pTransport->m_aPlottedLegs;
  CMaterialMoveDlg first(nullptr, CMaterialMove::kByLegs, source, target);
  first.m_move.SetAmount(kIron, 40);
  CMaterialMoveDlg second(nullptr, CMaterialMove::kByLegs, target, last);
  // The second dialog knows nothing of the first; the amounts have to be handed on for the same
  // cargo to travel the next leg.
  second.m_move.m_Amounts = first.m_move.m_Amounts;
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { first.DoModal(); });
    EXPECT_TRUE(first.IsSpotLit(CMaterialMoveDlg::kNextLeg));
    player.Key(kKeyEnter);
    EXPECT_EQ(first.GetResult(), CMaterialMoveDlg::kNextLeg);
    EXPECT_EQ(plotted.GetSize(), 1);

    player.Start([&] { second.DoModal(); });
    player.Click(second, RectCenter(kMaterialMoveFinish.place));
    player.Key(kKeyEscape);
    EXPECT_TRUE(second.IsWindow());
    EXPECT_EQ(plotted.GetSize(), 1) << "without a name nothing has happened";
    player.Click(second, RectCenter(kMaterialMoveFinish.place));
    // Accepts the name offered, made from the first base and the last. Only now do the two legs
    // become regular transports, each with its 40 iron, and the plotted list is emptied.
    player.Key(kKeyEnter);
  });
  EXPECT_EQ(second.GetResult(), CMaterialMoveDlg::kFinished);
  EXPECT_EQ(second.m_strRoute, "東京=>呉");
  ASSERT_EQ(GetRegularTransportArray(m_Doc).GetSize(), 2);
  EXPECT_EQ(GetRegularTransportArray(m_Doc)[1]->GetAmount(kIron), 40);
  EXPECT_TRUE(plotted.IsEmpty());
}

TEST_F(MaterialMove, OfTheEnemyLessIsKnown) {
  target.m_nSide = kSideAllies;
  const auto tellsOrderAndGarrison = [&] {
    // The facts are found by position, 8 and 10, so a new entry before them shifts this test. An
    // allied base hides both; an unarmed one hides only the second.
    const std::vector<CListCell> aFacts = GetBaseFacts(m_Doc, target);
    return aFacts[8].strText + " " + aFacts[10].strText;
  };
  EXPECT_EQ(tellsOrderAndGarrison(), "--- ----/----");
  target.m_nSide = kSideUnarmed;
  EXPECT_EQ(tellsOrderAndGarrison(), "  0 ----/----");
}

TEST_F(MaterialMove, ByRouteOnlyTheButtonEndsIt) {
  CTestWnd::Open();
  CMaterialMoveDlg dialog(nullptr, CMaterialMove::kByRoute, source, target);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    EXPECT_FALSE(dialog.IsSpotEnabled(CMaterialMoveDlg::kFinished));
    // Space gives the move an amount, which is what the finishing button waits for.
    player.Key(kKeySpace);
    EXPECT_TRUE(dialog.IsSpotEnabled(CMaterialMoveDlg::kFinished));
    player.Key(kKeyEnter);
    EXPECT_TRUE(dialog.IsWindow()) << "only the button ends it";
    player.Key(kKeyEscape);
  });
  EXPECT_EQ(dialog.GetResult(), kCancel);
}
