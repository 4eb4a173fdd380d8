/*
 * Drives the dialog for regular transports with a simulated mouse and keyboard on a headless
 * desktop, and saves and loads the sets of routes. The fixture builds four bases in a row and two
 * routes along them, whose legs lie one after another in a single array of the document. Scripts
 * run while the dialog is modal, so they check the document between two inputs, before anything is
 * closed. Questions to the player go to an answerer that records the text and agrees.
 */
#include "orders/logistics/transport_list_dialog.h"

#include "doc/data_files.h"
#include "doc/work/turn_work.h"
#include "doc/world_of_bases.h"
#include "fixtures/temporary_folder.h"
#include "orders/logistics/regular_transports.h"
#include "orders/logistics/transport_list_layout.h"
#include "ui/question.h"
#include "windows/test_window.h"

namespace {

class TransportList : public WorldOfBases {
 protected:
  // Base i is joined to base i + 1 by railway i, so tests can cut a certain leg by the index of
  // its railway.
  TransportList() {
    SetActiveDoc(&m_Doc);
    for (const char* pszName : {"京城", "釜山", "奉天", "大連"}) chain.push_back(&AddBase(pszName));
    for (size_t i = 1; i < chain.size(); ++i) {
      Join({chain[i - 1], chain[i]});
      AddRailway(*chain[i - 1], *chain[i]);
    }
    AddRoute("一本目", 1);
    AddRoute("二本目", 3);
    SetAnswerer([this](const CQuestion& question) {
      aTold.push_back(question.strText);
      return 1;
    });
  }
  // The answerer holds this fixture's address, so it has to go before the fixture does.
  ~TransportList() override { SetAnswerer({}); }

  // The amount tells the routes apart: legs of the first carry 10 iron, those of the second 30.
  void AddRoute(const std::string& strName, int nLegs) {
    CMaterial order;
    order.SetAmount(kIron, 10 * nLegs);
    PlotRegularTransportLegs(m_Doc, *chain[0], *chain[nLegs], order);
    AddRegularTransport(m_Doc, strName);
  }
  std::string GetLegs() {
    std::string text;
    for (const CTransport* p : legs)
      text += std::to_string(p->m_nGroup) + p->m_pSource->m_strName + p->m_pDestination->m_strName + " ";
    return text;
  }
  // Rows are 18 pixels high and 9 is the middle of one, so row 1 is hit 27 pixels below the top of
  // the list.
  static CPoint Row(const CRect& list, int i) { return {list.left + 20, list.top + 9 + 18 * i}; }

  CHeadlessDesktop desktop;
  std::vector<CBase*> chain;
  CTransportArray& legs = GetRegularTransportArray(m_Doc);
  CStringArrayPlus& names = GetRegularTransportNames(m_Doc);
  std::vector<std::string> aTold;
};

}  // namespace

TEST_F(TransportList, AmountsAndKeepLevelsHoldAtOnce) {
  CTestWnd::Open();
  CRegularTransportListDlg dialog(nullptr);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    // Row 1 of the second route is legs[2], because legs[0] belongs to the first route.
    player.Click(dialog, Row(kTransportRoutes, 1));
    player.Click(dialog, Row(kTransportLegs, 1));
    const auto enter = [&](int nColumn, const char* pszAmount) {
      player.Click(dialog, RectCenter(TransportListCell(nColumn, kIron)));
      player.Type(pszAmount);
      player.Key(kKeyEnter);
    };
    enter(kMoveAmount, "12000000");
    enter(kMoveKeepLevel, "55");
    EXPECT_EQ(legs[2]->GetAmount(kIron), CMaterial::kStandardCap);
    // The level to keep belongs to the base where the leg starts, here chain[1], and not to the
    // leg.
    EXPECT_EQ(chain[1]->m_KeepMaterial.GetAmount(kIron), 55);
    player.Key(kKeySpace);
    EXPECT_EQ(chain[1]->m_KeepMaterial.GetAmount(kIron), CMaterial::kNoLimit) << "the field keeps the focus";
    EXPECT_EQ(legs[0]->GetAmount(kIron), 10);
    player.Key(kKeyEscape);
    EXPECT_FALSE(dialog.IsWindow());
  });
}

TEST_F(TransportList, RoutesAreShortenedAtTheirEnds) {
  CTestWnd::Open();
  CRegularTransportListDlg dialog(nullptr);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    const CPoint deleteLeg = RectCenter(kTransportDeleteLeg.place), deleteRoute = RectCenter(kTransportDelete.place);
    player.Click(dialog, Row(kTransportRoutes, 1));
    player.Click(dialog, Row(kTransportLegs, 1));
    player.Click(dialog, deleteLeg);
    EXPECT_EQ(legs.GetSize(), 4) << "it would tear the route apart";
    player.Click(dialog, Row(kTransportLegs, 0));
    player.Click(dialog, deleteLeg);
    EXPECT_EQ(GetLegs(), "0京城釜山 1釜山奉天 1奉天大連 ");
    player.Click(dialog, Row(kTransportRoutes, 0));
    // No leg is clicked after the route is chosen. When route 0 goes, the remaining route moves up
    // from group 1 to 0.
    player.Click(dialog, deleteLeg);
    EXPECT_EQ(GetLegs(), "0釜山奉天 0奉天大連 ") << "with its only leg a route goes";
    EXPECT_EQ(names, CStringArrayPlus{{"二本目"}});
    EXPECT_TRUE(aTold.empty());
    player.Click(dialog, deleteRoute);
    EXPECT_EQ(aTold, std::vector<std::string>{"ルート：「二本目」を削除します。\nよろしいですか？"});
    EXPECT_TRUE(legs.IsEmpty() && names.empty());
    player.Click(dialog, deleteRoute);
    player.Click(dialog, deleteLeg);
    player.Click(dialog, RectCenter(TransportListCell(kMoveAmount, kIron)));
    player.Type("5");
    EXPECT_EQ(aTold.size(), 1u) << "nothing is left that could be changed";
    player.Key(kKeyEscape);
  });
}

TEST_F(TransportList, ALegTellsWhyItStandsStill) {
  CTestWnd::Open();
  CRegularTransportListDlg dialog(nullptr);
  // Leg 1 loses its railway and leg 2 ends at an Allied base. Leg 0 is left intact, so three
  // double clicks give two messages.
  m_Doc.GetTrainArray().RemoveAt(1);
  chain[3]->m_nSide = kSideAllies;
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    player.Click(dialog, Row(kTransportRoutes, 1));
    for (const int i : {0, 1, 2}) {
      player.MoveTo(dialog, Row(kTransportLegs, i));
      player.DoubleClick();
    }
    EXPECT_EQ(aTold, (std::vector<std::string>{"鉄道無し", "非日本軍根拠地"}));
    player.Key(kKeyEscape);
  });
}

TEST_F(TransportList, SetsAreKeptInFiles) {
  const CTemporaryFolder folder;
  const std::string strSet = folder / "korea.TRANS", strOther = folder / "other.TRANS";
  const std::string strLegs = GetLegs();
  ASSERT_TRUE(SaveDataFile(m_Doc, kRegularTransFile, strSet) && SaveDataFile(m_Doc, kTrainFile, strOther));
  // Set after saving, so a load that brought back the turn as well would overwrite the 7.
  m_Doc.Work().m_pTurn->m_nCommandSkip = 7;
  RemoveRegularTransport(m_Doc, 1);
  EXPECT_FALSE(LoadDataFile(m_Doc, kRegularTransFile, strOther));
  EXPECT_EQ(legs.GetSize(), 1) << "another kind of file changes nothing";
  EXPECT_TRUE(LoadDataFile(m_Doc, kRegularTransFile, strSet));
  EXPECT_EQ(GetLegs(), strLegs);
  EXPECT_EQ(names.GetSize(), 2);
  EXPECT_EQ(m_Doc.Work().m_pTurn->m_nCommandSkip, 7) << "the turn goes on";

  m_Doc.RemoveBase(3);
  EXPECT_FALSE(LoadDataFile(m_Doc, kRegularTransFile, strSet)) << "it belongs to another map";
  // Removing the base took the leg that ended there, 4 - 1 = 3, and the refused file adds nothing.
  EXPECT_EQ(legs.GetSize(), 3);
}
