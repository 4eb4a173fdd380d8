/*
 * Plays dialogs and trace windows on a headless desktop, and checks a few rules behind them
 * directly. A test starts a dialog inside desktop.Play, then clicks and types through the player
 * and looks at the dialog, the campaign or the global settings. The fixture makes its own campaign
 * the active one and answers questions from nAnswer while noting their text. Settings and the
 * sound are global and outlive the fixture, so the test that changes them puts them back.
 */
#include <gtest/gtest.h>

#include "app/check_flag_view.h"
#include "app/options_dialog.h"
#include "app/trace_windows.h"
#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/forces/land.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "doc/campaign.h"
#include "doc/name_dialogs.h"
#include "fixtures/controls.h"
#include "orders/logistics/stockpile_auto_move_dialogs.h"
#include "orders/logistics/stockpile_auto_move_layout.h"
#include "platform/controls/button.h"
#include "platform/sound.h"
#include "platform/trace.h"
#include "production/land_scrap_dialog.h"
#include "production/part_dialogs.h"
#include "production/part_scrap.h"
#include "ui/question.h"
#include "ui/settings.h"
#include "windows/test_window.h"

namespace {
// A desktop with a window, an empty campaign, and answers that are written down.
class Dialogs : public testing::Test {
 protected:
  // The answerer notes the text of the question and then returns nAnswer as it stands at that
  // moment, so a test can change its answer on the way.
  Dialogs() {
    SetActiveDoc(&doc);
    SetAnswerer([this](const CQuestion& question) { return asked.push_back(question.strText), nAnswer; });
    CTestWnd::Open();
  }
  // The answerer holds this fixture and the active document is its member, so both must be let go
  // before they are destroyed.
  ~Dialogs() override {
    SetAnswerer({});
    SetActiveDoc(nullptr);
  }

  // The spot has to exist in the dialog, since the result of FindSpot is used at once.
  static CPoint PlaceOf(const CPictureBase& dialog, int nSpot) {
    return RectCenter(dialog.FindSpot(nSpot)->layout.place);
  }

  CHeadlessDesktop desktop;
  CKavrelDoc doc;
  Log asked;
  int nAnswer = 1;
};
}  // namespace

TEST_F(Dialogs, ANameInUseIsAskedFor) {
  // The ship bears the name that the dialog starts with, so the first OK raises the question.
  // Answer 2 keeps the dialog open.
  doc.AddShip().m_strName = "大和";
  doc.m_NameInputs[kForceNameInput].Add("第一艦隊");
  CNameEditDlg dialog(nullptr, kForceNameInput, "大和");
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    nAnswer = 2;
    player.Click(dialog, PlaceOf(dialog, kOk));
    EXPECT_EQ(asked, Log{"この名称は現在使用中です。"});
    EXPECT_TRUE(dialog.IsWindow());

    // The double click must leave the pointer on kOk: the Click() after it names no place and
    // still closes the dialog with kOk.
    player.MoveTo(GetControl<CListBox>(dialog), {20, 5});
    player.DoubleClick();
    EXPECT_TRUE(dialog.IsSpotLit(kOk)) << "the name is chosen, only the button is left to press";
    player.Click();
    EXPECT_EQ(dialog.GetResult(), kOk);
    EXPECT_EQ(dialog.m_strName, "第一艦隊");
    // Confirming a name that is already in the list doesn't add it again.
    EXPECT_EQ(doc.m_NameInputs[kForceNameInput].GetSize(), 1);

    dialog.m_strName.clear();
    player.Start([&] { dialog.DoModal(); });
    player.Key(kKeyEnter);
    EXPECT_TRUE(dialog.IsWindow()) << "without a name there is nothing to confirm";
    player.Type("Z");
    player.Key(kKeyEnter);
    EXPECT_EQ(doc.m_NameInputs[kForceNameInput].back(), "Z");

    player.Start([&] { dialog.DoModal(); });
    // The list now holds 第一艦隊 and Z. Clicking the top row and then the kFirstControl button
    // removes the first of them, and Z stays.
    player.Click(GetControl<CListBox>(dialog), {20, 5});
    player.Click(dialog, PlaceOf(dialog, kFirstControl));
    EXPECT_EQ(doc.m_NameInputs[kForceNameInput], std::vector<std::string>{"Z"});
    player.Key(kKeyEscape);
    EXPECT_EQ(dialog.GetResult(), kCancel);
  });
}

TEST_F(Dialogs, TwoPointsMakeAName) {
  CBase kure, truk;
  kure.m_strName = "呉";
  truk.m_strName = "トラック";
  CNameEntryDlg dialog(nullptr, kure, truk);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    // The dialog offers the two names joined by an arrow, and typing adds to the end of that.
    player.Type("2");
    player.Click(dialog, PlaceOf(dialog, kOk));
  });
  EXPECT_EQ(dialog.GetName(), "呉=>トラック2");
}

TEST_F(Dialogs, OptionsHoldHoweverTheyAreClosed) {
  std::vector<std::string> played;
  CSound sound(std::make_unique<CSoundRecorder>(played));
  // SetSound gets the address of a local object, so it must be taken back before this test ends.
  // That happens before the dialog is opened a second time.
  SetSound(&sound);
  GBLAUTOSAVE = MIDI = 1;
  GBLSEABATTLEAUTOMESSAGE = 0;
  COptionsDlg dialog(nullptr);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    // These three turn GBLAUTOSAVE off, GBLSEABATTLEAUTOMESSAGE on and MIDI off. Escape keeps the
    // changes too.
    player.Click(*dialog.GetChild(kFirstChoice));
    player.Click(*dialog.GetChild(kFirstChoice + 33));
    player.Click(*dialog.GetChild(kFirstChoice + 15));
    EXPECT_EQ(MIDI, 0) << "at once";
    player.Key(kKeyEscape);
    EXPECT_EQ(GBLSEABATTLEAUTOMESSAGE, 1);
    EXPECT_EQ(GBLAUTOSAVE, 0);

    SetSound(nullptr);
    // Set to 1 so that the 0 after closing shows a change: without a sound the dialog can't leave
    // the music on.
    MIDI = 1;
    player.Start([&] { dialog.DoModal(); });
    EXPECT_FALSE(dialog.GetChild(kFirstChoice + 14)->IsEnabled()) << "there is nothing to hear it with";
    player.Key(kKeyEnter);
    EXPECT_EQ(MIDI, 0);
  });
  // Back to the values from the start of the test, for the tests that run after it in the same
  // process.
  GBLAUTOSAVE = MIDI = 1;
  GBLSEABATTLEAUTOMESSAGE = 0;
}

TEST_F(Dialogs, TraceLinesOpenTheirWindow) {
  CCheckReportManager manager;
  manager.ReceiveTrace();
  desktop.Play([&](CPlayer& player) {
    // The first line for 17 opens its window and gives the caption, and the second is added to it.
    // Number 999 has no window and its line opens none.
    player.Start([] {
      TraceLog(17, "第１ラウンド", "海戦実行部チェック");
      TraceLog(17, "命中");
      TraceLog(999, "nowhere");
    });
    ASSERT_TRUE(manager.Find(17));
    EXPECT_EQ(manager.Find(17)->GetCaption(), "海戦実行部チェック");
    EXPECT_EQ(manager.Find(17)->GetLineCount(), 2);
    EXPECT_NE(&player.GetWindow(), manager.Find(17)) << "it opens behind the others";
    EXPECT_FALSE(manager.Find(999));
    // Once destroyed, the window is opened anew by the next line and counts from one again,
    // without the two old lines.
    player.Start([&] { manager.Find(17)->DestroyWindow(); });
    player.Start([] { TraceLog(17, "again"); });
    EXPECT_EQ(manager.Find(17)->GetLineCount(), 1);
    manager.Find(17)->DestroyWindow();
  });
}

TEST_F(Dialogs, ARoadThatLeadsOneWayIsTold) {
  CBase& kure = doc.AddBase();
  CBase& tokyo = doc.AddBase();
  kure.m_strName = "呉";
  tokyo.m_strName = "東京";
  // Only 呉 knows of the road. The check asks about the missing way back and passes once 東京 has it
  // as well.
  kure.m_pAdjacentBase[0] = &tokyo;
  EXPECT_FALSE(CheckRoads());
  EXPECT_EQ(asked, Log{"呉⇔東京艦の道路がありません"});
  tokyo.m_pAdjacentBase[0] = &kure;
  EXPECT_TRUE(CheckRoads());
}

TEST_F(Dialogs, ScrappingStopsWhereAStockIsFull) {
  CChassis truckChassis, tankChassis;
  truckChassis.m_nIron = 10;
  tankChassis.m_nIron = 50;
  CLand& truck = doc.AddLand();
  truck.m_bTruck = true;
  truck.m_pChassis = &truckChassis;
  truck.m_nIron = 5;
  CLand tank, gunTruck, gun;
  tank.m_pChassis = &tankChassis;
  gunTruck.m_pChassis = &truckChassis;
  tank.m_nIron = gunTruck.m_nIron = gun.m_nIron = 20;
  gun.m_nHorses = 6;

  // Iron comes back as a tenth. In production ten tanks give 10 * 20 / 10 = 20 and their ten
  // chassis. At a base the chassis is melted too, 10 * (20 + 50) / 10 = 70. The gun truck shares
  // its chassis with a truck in the campaign, so there the chassis are kept. Trucks themselves
  // give 10 * (5 + 10) / 10 = 15 and take ten from the chassis count.
  struct {
    const CLand& land;
    CLandScrapAmountDlg::EPlace place;
    int nIron, nHorses, nChassis;  // for ten
  } const kCases[] = {
      {tank, CLandScrapAmountDlg::kProduction, 20, 0, 10}, {tank, CLandScrapAmountDlg::kBase, 70, 0, 0},
      {gunTruck, CLandScrapAmountDlg::kBase, 20, 0, 10},   {truck, CLandScrapAmountDlg::kBase, 15, 0, -10},
      {gun, CLandScrapAmountDlg::kBase, 20, 60, 0},
  };
  desktop.Play([&](CPlayer& player) {
    for (const auto& known : kCases) {
      // The last argument is how many there are to scrap, and a larger quantity is cut down to
      // 100.
      CLandScrapAmountDlg dialog(nullptr, known.place, known.land, 100);
      player.Start([&] { dialog.DoModal(); });
      player.Start([&] { dialog.SetQuantity(10); });
      EXPECT_EQ(dialog.GetReturnedIron(), known.nIron);
      EXPECT_EQ(dialog.GetReturnedHorses(), known.nHorses);
      EXPECT_EQ(dialog.GetReturnedChassis(), known.nChassis);
      player.Start([&] { dialog.SetQuantity(kMaximumAmount); });
      EXPECT_EQ(dialog.m_nQuantity, 100);
      // At a base this leaves room for 1 iron, in production for far more. There is room for 7
      // horses, and two guns would already bring 12. The quantity must shrink until both stocks
      // hold.
      dialog.m_nIron = 9999998;
      dialog.m_nHorses = 999999 - 7;
      player.Start([&] { dialog.SetQuantity(kMaximumAmount); });
      EXPECT_LE(dialog.m_nIron + dialog.GetReturnedIron(), known.place == dialog.kBase ? 9999999 : 99999999);
      EXPECT_LE(dialog.m_nHorses + dialog.GetReturnedHorses(), 999999);
      player.Key(kKeyEscape);
    }
  });
}

TEST_F(Dialogs, ScrappedPartsGiveTheirIronBack) {
  CEngine engine;
  engine.m_nIron = 40;
  engine.m_nStock = 9;
  // Three engines of 40 iron give back a tenth, 3 * 40 / 10 = 12.
  ScrapParts(doc, engine, 3);
  EXPECT_EQ(engine.m_nStock, 6);
  EXPECT_EQ(doc.GetSinarioHeader().m_Stockpile.GetIronAmount(), 12);
}

TEST_F(Dialogs, StandingOrdersAreListedAndChanged) {
  for (int i = 0; i < 7; ++i) doc.AddBase().m_strName = "基地" + std::to_string(i);
  CStockpileAutoMoveListDlg dialog(nullptr);
  CCenterAutoMoveArray& entries = doc.Campaign().m_aCenterAutoMoves;
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    auto click = [&](const CSpotLayout& spot) { player.Click(dialog, RectCenter(spot.place)); };
    click(kAutoMoveNew);
    // The first order has no base yet, so a second one is refused.
    click(kAutoMoveNew);
    ASSERT_EQ(entries.GetSize(), 1) << "one after the other";

    player.MoveTo(GetControl<CListBox>(dialog), {20, 5});
    player.DoubleClick();
    auto& entry = dynamic_cast<CStockpileAutoMoveDlg&>(player.GetWindow());
    player.Click(entry, RectCenter(kAutoMoveMaximum));
    player.Type("500");
    player.Key(kKeyEnter);
    player.Key(kKeyEnter);
    EXPECT_TRUE(entry.IsWindow()) << "without a base it can't be confirmed";
    // The base is set behind the dialog's back, so that the order is complete and survives, while
    // Escape still throws away the typed 500.
    entries[0]->m_pBase = doc.GetBase(5);
    player.Key(kKeyEscape);
    EXPECT_EQ(entries[0]->m_nMaximum, 0) << "the amount waits for the confirmation";

    player.MoveTo(GetControl<CListBox>(dialog), {20, 5});
    player.DoubleClick();
    player.Start([&] { GetControl<CComboBox>(player.GetWindow(), 2).SetFocus(); });
    player.Key(kKeyDown);
    player.Key(kKeyEscape);
    // The material changes as soon as it is chosen, unlike the amount, so Escape doesn't undo it.
    EXPECT_EQ(entries[0]->m_nMaterial, 1);
    EXPECT_EQ(entries[0]->m_pBase, doc.GetBase(5)) << "its railway is cut, but nobody has chosen another one";

    click(kAutoMoveNew);
    // Material 3 marks this order, so that it can be followed as it moves up and down.
    entries[1]->m_nMaterial = 3;
    // The second row; the first is hit at a height of 5.
    player.Click(GetControl<CListBox>(dialog), {20, 25});
    click(kAutoMoveUp);
    EXPECT_EQ(entries[0]->m_nMaterial, 3);
    EXPECT_FALSE(dialog.IsSpotEnabled(kFirstControl + 2)) << "already the first";
    click(kAutoMoveDown);
    EXPECT_EQ(entries[1]->m_nMaterial, 3);
    click(kAutoMoveUp);
    // The order without a base is now at the top, and it still blocks a new one.
    click(kAutoMoveNew);
    ASSERT_EQ(entries.GetSize(), 2) << "one order at a time waits for its base, wherever it stands";
    player.Key(kKeyEscape);
    EXPECT_EQ(entries.GetSize(), 1) << "orders without a base are dropped at the end";
  });
}
