// The windows of ships and classes, in the program with a scenario of the game.
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_name.h"
#include "fixtures/campaign.h"
#include "fixtures/menus.h"
#include "frame/commands.h"
#include "info/class_data.h"
#include "info/force_data.h"
#include "info/force_data_layout.h"
#include "info/info_windows.h"
#include "info/sheets.h"
#include "info/ship_data.h"
#include "info/ship_data_layout.h"
#include "info/ship_list_window.h"
#include "orders/fleet/free_names.h"
#include "orders/fleet/ship_name_dialog.h"
#include "orders/fleet/ship_name_layout.h"
#include "platform/check_flags.h"
#include "ui/data_watcher.h"
#include "ui/question.h"
#include "ui/record_list.h"
#include "ui/settings.h"

namespace {

// Works with the frame and its windows as a player would, by commands, clicks and keys. Windows
// are found by their captions, ships by their names in the campaign.
class ShipWindows : public CampaignSession {
 protected:
  ShipWindows() {
    EXPECT_TRUE(LoadGame(m_doc, GetCampaign()));
    // Scuttling is allowed in this phase, so the button on a ship's sheet can be tried.
    Header().m_nPhase = kPhaseOperations;
    // These are globals, so what an earlier test left in them is wiped before a window opens.
    SHIPDATAFRAME = CLASSDATAFRAME = SHIPLISTFRAME = CLASSLISTFRAME = {};
  }
  // The switches are global, too: a test that stops halfway would otherwise leave CF_DATA_FREE on
  // for the next one.
  ~ShipWindows() override { CheckFlags = {}; }

  static CWnd* FindFrame(std::string_view caption) {
    for (CWnd* p : Desktop().GetTopWindows())
      if (p->GetCaption() == caption) return p;
    // Null means that no such window is open, which the tests use to see that a sheet has closed.
    return nullptr;
  }
  // The view in it.
  static CWnd& Find(std::string_view caption) { return *FindFrame(caption)->GetChildren().back(); }
  // The name must be spelled as in the campaign, half-width letters included, since the result is
  // dereferenced at once.
  CShip& FindShip(const char* pszName) { return *m_doc.GetShipArray().FindByName(pszName); }
};

}  // namespace

TEST_F(ShipWindows, ListsKeepTheirOrderAndOpenTheSheets) {
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.SendCommand(kCmdShipList); });
    CWnd* pFrame = FindFrame("個艦総覧");
    const int nJapanese = m_doc.GetShipArray().GetJapaneseShips().GetSize();
    auto* pRows = dynamic_cast<CListBox*>(Find("個艦総覧").GetChildren().front());
    EXPECT_EQ(pRows->GetCount(), nJapanese);
    // The command is 0 because the menu has no order by nationality while the list holds Japanese
    // ships alone.
    EXPECT_EQ(GetMenuCommand(*pFrame, "国籍順"), 0);

    // The number is kept and used again for windows opened later, so it must stay the same from
    // one menu to the next.
    const int nByAircraft = GetMenuCommand(*pFrame, "搭載機順");
    player.Start([&] { pFrame->SendCommand(nByAircraft); });
    // The order runs from many aircraft to few, so the next ship has at most as many as 加賀.
    CShip* pSecond = GetNeighbourShip(&FindShip("加賀"), 1);
    EXPECT_LE(pSecond->GetAircraftAboard(), FindShip("加賀").GetAircraftAboard()) << "the arrows follow the list";
    player.Click(*pRows, {20, 5});
    player.Key(kKeyEnter);
    EXPECT_EQ(Title(player), "個艦データ");

    // What was hit meanwhile stands in front when the list opens again; while it is open, nothing moves.
    player.Start([&] { pFrame->SendCommand(GetMenuCommand(*pFrame, "損傷順")); });
    CShip& hit = FindShip("加賀");
    // Taken before the damage is done, to compare with after the notice: an open list must not
    // sort itself again under the player's hand.
    CShip* const pAbove = GetNeighbourShip(&hit, -1);
    hit.m_nUpper = hit.m_nLower = 1;
    player.Start([&] { NotifyDataChanged(kShipChanged, &hit); });
    EXPECT_EQ(GetNeighbourShip(&hit, -1), pAbove);
    player.Start([&] { pFrame->DestroyWindow(); });
    player.Start([&] { m_frame.SendCommand(kCmdShipList); });
    pFrame = FindFrame("個艦総覧");
    CShip* const pFirst = GetNeighbourShip(&hit, -1);
    // The list was opened again without choosing an order, so it has kept the one by damage and
    // sorted afresh. Above the ship now stands one in dock or one just as badly hit.
    EXPECT_TRUE(pFirst->IsInDock() || pFirst->GetDamageLevel() == hit.GetDamageLevel()) << pFirst->GetName();
    // Leaves the order by aircraft behind, which the list must still have ticked after the switch
    // is thrown.
    player.Start([&] { pFrame->SendCommand(nByAircraft); });

    // With everything to be seen the enemy's ships stand in it, too.
    player.Start([&] { pFrame->DestroyWindow(); });
    // Set while the list is closed, so that the next one opened gathers its ships under the new
    // rule.
    CheckFlags[CF_DATA_FREE] = true;
    player.Start([&] { m_frame.SendCommand(kCmdShipList); });
    pRows = dynamic_cast<CListBox*>(Find("個艦総覧").GetChildren().front());
    EXPECT_EQ(pRows->GetCount(), m_doc.GetShipCount());
    EXPECT_TRUE(FindFrame("個艦総覧")->AskCommand(nByAircraft).bChecked);
    pFrame = FindFrame("個艦総覧");
    // This order is offered only with the switch on. When the list opens without it, the
    // remembered order has no menu item any more and the one by class takes its place.
    player.Start([&] { pFrame->SendCommand(GetMenuCommand(*pFrame, "国籍順")); });
    player.Start([&] { pFrame->DestroyWindow(); });
    CheckFlags[CF_DATA_FREE] = false;
    player.Start([&] { m_frame.SendCommand(kCmdShipList); });
    pFrame = FindFrame("個艦総覧");
    EXPECT_TRUE(pFrame->AskCommand(GetMenuCommand(*pFrame, "艦型順")).bChecked) << "the order has gone with the switch";

    player.Start([&] { m_frame.SendCommand(kCmdClassList); });
    player.Click(*Find("艦型総覧").GetChildren().front(), {20, 5});
    player.Key(kKeyEnter);
    EXPECT_EQ(Title(player), "艦型データ");
  });
}

TEST_F(ShipWindows, ScuttlingAsksAndClosesTheSheet) {
  CShip& akagi = FindShip("赤城");
  // The reference empties itself when the ship is removed, so it can be tested afterwards, while
  // akagi itself must not be touched any more.
  const CRef<CShip> pAkagi = &akagi;
  const CPoint scuttle = RectCenter(kShipDataScuttle.place);
  CQuestion asked;
  int nAnswer = 2;
  // The comma keeps the question and then returns nAnswer as it stands at that moment, so the test
  // can change its mind between two clicks. 2 declines and 1 agrees.
  SetAnswerer([&](const CQuestion& question) { return asked = question, nAnswer; });
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { ShowShipData(akagi); });
    player.Click(Find("個艦データ"), scuttle);
    EXPECT_EQ(asked.nDefault, 2);
    EXPECT_TRUE(pAkagi) << "the player has thought better of it";
    nAnswer = 1;
    player.Click(Find("個艦データ"), scuttle);
    EXPECT_FALSE(pAkagi);
    EXPECT_FALSE(FindFrame("個艦データ"));

    CShip& enterprise = FindShip("ｴﾝﾀｰﾌﾟﾗｲｽﾞ");
    player.Start([&] { ShowShipData(enterprise); });
    // Without this the question about 赤城 would still be there, and an empty text would prove
    // nothing.
    asked = {};
    player.Click(Find("個艦データ"), scuttle);
    EXPECT_EQ(asked.strText, "") << "not the enemy's";
  });
}

TEST_F(ShipWindows, AShipReceivesAFreeName) {
  CShip& akagi = FindShip("赤城");
  const int nOldName = akagi.m_nNameId;
  // Asks for the list anew at each call, so it sees the name given back after the renaming. With
  // false the choice is narrower than with true, as the sizes compared below show.
  const auto isFree = [&](int nName) {
    const std::vector<int> aNames = GetFreeShipNames(ActiveDoc().GetShipArray(), *akagi.m_pClass, false);
    return std::find(aNames.begin(), aNames.end(), nName) != aNames.end();
  };
  EXPECT_FALSE(isFree(nOldName));
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { ShowShipData(akagi); });
    const auto rename = [&] { player.Click(Find("個艦データ"), RectCenter(kShipDataRename.place)); };
    rename();
    // Gathered before the name is changed, because the dialog's first entry under the wider choice
    // is expected to be the front of this list.
    const std::vector<int> aAll = GetFreeShipNames(ActiveDoc().GetShipArray(), *akagi.m_pClass, true);
    EXPECT_GT(aAll.size(), GetFreeShipNames(ActiveDoc().GetShipArray(), *akagi.m_pClass, false).size());
    player.Click(player.GetWindow(), RectCenter(kShipNamesOfAll.place));
    player.Key(kKeyEnter);
    EXPECT_EQ(akagi.m_nNameId, aAll.front());
    EXPECT_TRUE(isFree(nOldName));

    rename();
    player.Click(player.GetWindow(), RectCenter(kShipNameType.place));
    player.Type("紅城");
    player.Key(kKeyEnter);
    EXPECT_EQ(akagi.GetName(), "紅城");
    // The third time the dialog is left with Escape, and the name typed before has to survive.
    rename();
    player.Key(kKeyEscape);
    EXPECT_EQ(akagi.GetName(), "紅城");
  });
}

TEST_F(ShipWindows, TheShipsOfAClassLeadToTheirSheets) {
  CShip& yukikaze = FindShip("雪風");
  yukikaze.m_nState = kShipPanamaHeld;  // has no name of its own
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { ShowClassData(*yukikaze.m_pClass); });
    CWnd& sheet = Find("艦型データ");
    player.Click(sheet, RectCenter(kClassDataShips.place));
    EXPECT_EQ(Title(player), "個艦リスト");
    // The list of the class is now the window in front, and its rows are its first child.
    auto& rows = dynamic_cast<CListBox&>(*player.GetWindow().GetChildren().front());
    EXPECT_EQ(rows.GetCount(), m_doc.GetShipArray().GetShipsOfClass(yukikaze.m_pClass).GetSize());
    std::string strHeld;
    SetAnswerer([&](const CQuestion& question) { return strHeld = question.strText, 1; });
    // With the list still open, the sheet can't change to another class: the player is told so,
    // and the list goes on working below.
    player.Start([&] { ShowClassData(*FindShip("大和").m_pClass); });
    EXPECT_EQ(strHeld, "データホールド");
    player.Click(rows, {20, 5});
    // No place is given, so it falls where the click before it left the pointer.
    player.DoubleClick();
    EXPECT_TRUE(FindFrame("個艦データ"));
  });
}

// Opens no window: it measures the texts for all classes and ships of the campaign against the
// widths of the layout, so a longer name in the data or a narrower cell shows up here.
TEST_F(ShipWindows, EveryTextHasRoom) {
  for (const CClass* pClass : m_doc.GetClassArray()) {
    SCOPED_TRACE(pClass->m_strName);
    ExpectFit(kClassDataCells, GetClassFacts(*pClass));
    // Empty slots are measured as well, for they are filled with dashes.
    for (int i = 0; i < CClass::kWeaponSlots; ++i) ExpectFit(kClassWeaponCells, GetClassWeapon(*pClass, i));
  }
  for (const CShip* pShip : m_doc.GetShipArray()) {
    SCOPED_TRACE(pShip->GetName());
    EXPECT_LE(FontGothic20.GetWidth(pShip->GetName()), kShipDataName.Width());
    ExpectFit(kShipDataCells, GetShipFacts(*pShip));
    const CListRow row = GetForceShipRow(*pShip, kForcePageState, kForceOwn);
    // The cells of the row go with the columns by index, and a column has no width of its own,
    // hence right less left.
    for (size_t i = 0; i < row.aCells.size(); ++i)
      EXPECT_LE(FontGothic14.GetWidth(row.aCells[i].strText), kForceStateColumns[i].right - kForceStateColumns[i].left)
          << kForceStateColumns[i].title << " " << row.aCells[i].strText;
    for (int i = 0; i < CClass::kWeaponSlots; ++i) ExpectFit(kShipWeaponCells, GetShipWeapon(*pShip, i));
  }
}

TEST_F(ShipWindows, OpenQuickly) {
  m_desktop.Play([&](CPlayer& player) {
    // The limits are multiplied by ten in ExpectWithin: 300 ms of processor time for a sheet, 500
    // for the list and 200 for sorting.
    ExpectWithin(kSheetMs, player, [&] { ShowShipData(FindShip("赤城")); });
    ExpectWithin(kSheetMs, player, [&] { ShowClassData(*m_doc.GetClass(1)); });
    ExpectWithin(kListMs, player, [&] { m_frame.SendCommand(kCmdShipList); });
    CWnd* pList = FindFrame("個艦総覧");
    // Looked up beforehand, so that only the sorting is measured.
    const int nByPlace = GetMenuCommand(*pList, "所属順");
    ExpectWithin(kSortMs, player, [&] { pList->SendCommand(nByPlace); });
  });
}
