// The editing phase of a new game.
#include <fstream>

#include "data/forces/engine.h"
#include "data/forces/ship_array.h"
#include "doc/campaign.h"
#include "doc/edit_snapshot.h"
#include "editor/editor_hand.h"
#include "editor/player_editors.h"
#include "fixtures/campaign.h"
#include "frame/commands.h"
#include "new_game/sinario_screens_layout.h"
#include "new_game/user_edit_layout.h"
#include "scenario_compiler/source.h"

namespace {

class PlayerEditing : public CampaignSession {
 protected:
  CWnd& Screen() { return *m_frame.GetActiveView(); }
  // Clicks the card and looks for the editor among the children of the window that has opened. The
  // editor belongs to that dialog, so the reference must not be used after the dialog has closed.
  CRecordEditView& OpenCard(CPlayer& player, int i) {
    player.Click(Screen(), RectCenter(UserEditorPlace(i)));
    for (CWnd* p : player.GetWindow().GetChildren())
      if (auto* pEditor = dynamic_cast<CRecordEditView*>(p)) return *pEditor;
    throw std::runtime_error("no editor has opened");
  }
  // Each click aims at a place on the screen that the step before has brought up, so the order is
  // fixed. The last answer accepts the editors and leads to the screen with the cards.
  void BeginEditing(CPlayer& player) {
    player.Start([&] { m_frame.SendCommand(kCmdNewSinario); });
    player.Click(Screen(), RectCenter(SinarioPlace(3)));
    player.Click(Screen(), RectCenter(kSelectStart.place));
    player.ClickButton("はい(&Y)");  // "エディタを使用しますか？"
  }
};

}  // namespace

TEST_F(PlayerEditing, ANewGameIsEditedCheckedAndBegun) {
  m_desktop.Play([&](CPlayer& player) {
    BeginEditing(player);
    // The test stops here if another screen is shown, since the places of the cards mean nothing
    // there.
    ASSERT_TRUE(m_frame.IsShowing(kScreenUserEdit));
    EXPECT_TRUE(Header().m_bEdited);

    CRecordEditView& engines = OpenCard(player, 1);
    CEditorHand hand(player, engines);
    CEngine& first = *m_doc.GetEngine(0);
    const int nManHours = first.m_nManHours;
    hand.Type("鉄", "105");
    player.ClickButton("戻る");
    // An entry reaches the record at once and is checked only on leaving. So 105 is already in the
    // engine although the dialog refuses to close with it, while 110 passes.
    EXPECT_EQ(first.m_nIron, 105);
    player.Key(kKeyEnter);  // he reads what is wrong
    // Nothing is selected by hand here: after the message the faulty field has the focus with its
    // text selected, so 110 replaces 105.
    player.Type("110");
    player.ClickButton("戻る");
    EXPECT_EQ(first.m_nIron, 110);
    EXPECT_EQ(first.m_nManHours, nManHours);
    // The dialog has closed, which makes the main frame the player's window again.
    EXPECT_EQ(&player.GetWindow(), &m_frame);

    player.Click(Screen(), RectCenter(kUserEditFinish.place));
    player.Key(kKeyEnter);  // the check begins
    ASSERT_EQ(Title(player), "") << "a ship has failed";
    player.ClickButton("いいえ(&N)");  // doesn't save
    while (Title(player).empty()) player.Key(kKeyEnter);
    EXPECT_EQ(Title(player), "シナリオ設定");
    // The snapshot serves only the editing phase and is emptied when the game goes on.
    EXPECT_TRUE(m_doc.Campaign().m_Snapshot.m_aEngines.IsEmpty());
  });
}

TEST_F(PlayerEditing, GivingUpLeadsBackToTheTitle) {
  m_desktop.Play([&](CPlayer& player) {
    BeginEditing(player);
    OpenCard(player, 6);
    player.Key(kKeyEscape);
    player.ClickButton("いいえ(&N)");
    // After the first answer the dialog must still be in front. Only the second round, answered
    // with yes, ends at the title.
    EXPECT_NE(&player.GetWindow(), &m_frame) << "nothing is lost";
    player.Key(kKeyEscape);
    player.ClickButton("はい(&Y)");
    EXPECT_TRUE(m_frame.IsShowing(kScreenTitle));
  });
}

TEST_F(PlayerEditing, NothingIsWrongBeforeHeChangesAnything) {
  // A question during these checks means that a record was found faulty. The comma expression
  // records the failure with its text and still returns 1, so the run goes on to the other
  // records.
  SetAnswerer([](const CQuestion& question) { return ADD_FAILURE() << question.strText, 1; });
  for (const int nNumber : GetScenarioNumbers()) {
    SCOPED_TRACE(nNumber);
    CKavrelDoc scenario;
    CompileScenario(scenario, nNumber);
    // The compiled scenario is stored and loaded again, so the records are checked in the state in
    // which a game would read them.
    ASSERT_TRUE(LoadGame(m_doc, StoreGame(scenario)));
    SetActiveDoc(&m_doc);
    // Taken after loading and cleared at the end of each round, so that no snapshot outlives the
    // scenario it belongs to.
    TakeEditSnapshot(m_doc);
    // Makes an empty file for a picture that a record refers to by number, such as air12.bmp and
    // airsym12.bmp for an aircraft with graphic 12.
    const auto paint = [&](const char* pszPicture, int nGraphic) {
      std::ofstream(m_folder / (pszPicture + std::to_string(nGraphic) + ".bmp"));
    };
    for (const CAir* p : m_doc.GetAirArray()) paint("air", p->m_nGraphic), paint("airsym", p->m_nGraphic);
    for (const CLand* p : m_doc.GetLandArray()) paint("land", p->m_nGraphic), paint("landsym", p->m_nGraphic);

    CPlayerEditors editors;
    m_desktop.Play([&](CPlayer& player) {
      for (CRecordEditView* p : editors.GetAll()) {
        CEditorDlg dialog(&m_frame, "エディット", *p);
        player.Start([&] { dialog.CreateModeless(); });
        EXPECT_TRUE(p->Check());
        player.Start([&] { dialog.EndDialog(kOk); });
      }
    });
    ClearEditSnapshot(m_doc);
  }
}

// ---- what the editors do to the records

TEST_F(PlayerEditing, AChangedClassKeepsItsShipsWhole) {
  // Ship 0 must come undamaged and with full oil from the campaign, because the test follows it as
  // the ship that grows with its class.
  ASSERT_TRUE(LoadGame(m_doc, GetCampaign()));
  CClass& type = *m_doc.GetShip(0)->m_pClass;
  CShip& full = *m_doc.GetShip(0);
  CShip& damaged = m_doc.AddShip();
  damaged.m_pClass = &type;
  damaged.InitFromClass();
  // Set after InitFromClass, so that this ship differs from its class in just these two values.
  // Its oil lacks only one unit, which is enough for it not to count as full.
  damaged.m_nUpper = 100;
  damaged.m_nHeavyOil = type.m_nHeavyOil - 1;
  m_desktop.Play([&](CPlayer& player) {
    CClassEditor editor;
    CEditorDlg dialog(&m_frame, "艦型", editor);
    player.Start([&] { dialog.CreateModeless(); });
    player.Start([&] { editor.ShowRecord(&type); });
    CEditorHand hand(player, editor);
    hand.Type("上部規模", "20000");
    hand.Type("重油", "50");
    player.Start([&] { dialog.EndDialog(kOk); });
  });
  EXPECT_TRUE(full.IsUndamaged() && full.IsFullOil());
  EXPECT_EQ(full.m_nUpper, 20000);
  // A ship at the old maximum goes up to the new one, here 20000. One below it keeps its value,
  // here 100, unless the class now holds less: the oil is cut to 50.
  EXPECT_EQ(damaged.m_nUpper, 100);
  EXPECT_EQ(damaged.m_nHeavyOil, 50) << "no more than the class holds";
}

TEST_F(PlayerEditing, TenCopiesOfAircraftCanBeMade) {
  ASSERT_TRUE(LoadGame(m_doc, GetCampaign()));
  TakeEditSnapshot(m_doc);
  std::vector<std::string> aTold;
  SetAnswerer([&](const CQuestion& question) { return aTold.push_back(question.strText), 1; });
  const int nTypes = m_doc.GetAirCount();
  m_desktop.Play([&](CPlayer& player) {
    CAirEditor editor(true);
    CEditorDlg dialog(&m_frame, "航空機", editor);
    player.Start([&] { dialog.CreateModeless(); });
    CEditorHand hand(player, editor);
    hand.Press("カスタム兵器作成");
    // The copy is appended, so its index is the number of types there were before.
    EXPECT_EQ(editor.GetCurrent(), nTypes) << "the copy is shown";
    EXPECT_TRUE(editor.GetField("名称").IsEnabled());
    hand.Press("カスタム兵器作成");
    EXPECT_EQ(aTold.back(), "このデータは複製データの為さらに複製は出来ません");
    // One copy exists already. Nine of these rounds succeed and make ten, and the last one is
    // refused. An original has to be shown again each time, since a copy can't be copied.
    for (int i = 0; i < 10; ++i) {
      player.Start([&] { editor.Show(0); });
      hand.Press("カスタム兵器作成");
    }
    EXPECT_EQ(aTold.back(), "これ以上複製データの作成は出来ません");

    for (const char* pszPicture : {"air0.bmp", "airsym0.bmp"}) std::ofstream(m_folder / pszPicture);
    // With graphic 0 for all aircraft, the two files made above are enough for the whole table.
    for (CAir* p : m_doc.GetAirArray()) p->m_nGraphic = 0;
    CAir& copy = *m_doc.GetAir(nTypes);
    copy.m_strName = "誘導機";
    // One guided weapon in each of two slots is what the check objects to. The records are changed
    // directly, without the editor's fields.
    for (const int nSlot : {CAir::kBombSlot1, CAir::kBombSlot2})
      copy.m_aSlots[nSlot] = {.m_nLoadKind = CAirEquipment::kGuidedWeapon, .m_nLoadCount = 1};
    // The qualified name calls the check of the base class itself, without virtual dispatch.
    EXPECT_FALSE(editor.CRecordEditView::Check());
    EXPECT_EQ(aTold.back(), Format("ID:%d「%s」に誘導弾が複数設定されています", nTypes, "誘導機"));
    player.Start([&] { dialog.EndDialog(kOk); });
  });
  EXPECT_EQ(m_doc.GetAirCount(), nTypes + 10);
  // Each copy is added to the snapshot too, so an index means the same aircraft in both arrays.
  EXPECT_EQ(m_doc.Campaign().m_Snapshot.m_aAirs.GetSize(), nTypes + 10) << "both keep the same numbers";
}

TEST_F(PlayerEditing, ARightClickLeavesTheLandWeaponsWithoutAWord) {
  ASSERT_TRUE(LoadGame(m_doc, GetCampaign()));
  for (const char* pszPicture : {"land0.bmp", "landsym0.bmp"}) std::ofstream(m_folder / pszPicture);
  for (CLand* p : m_doc.GetLandArray()) p->m_nGraphic = 0;
  TakeEditSnapshot(m_doc);
  SetAnswerer([](const CQuestion&) { return 1; });
  const CLandArray& lands = m_doc.GetLandArray();
  const int nTypes = lands.GetSize();
  // Looks the gun up anew at each call, by nationality. The originals stand before their copies,
  // so the search isn't led astray by a copy made in an earlier round.
  const auto find = [&](int nNationality) {
    return lands.Find([=](const CLand& land) { return land.IsGun() && land.m_nNationality == nNationality; });
  };
  CLand& gun = *find(kJapanese);
  const int nIron = gun.m_nIron, nDurability = gun.m_nDurability;
  m_desktop.Play([&](CPlayer& player) {
    CLandEditor editor(true);
    CEditorDlg dialog(&m_frame, "陸上兵力", editor);
    player.Start([&] { dialog.DoModal(); });
    CEditorHand hand(player, editor);
    for (const int nNationality : {kJapanese, kAmerican}) {
      player.Start([&] { editor.ShowRecord(find(nNationality)); });
      hand.Press("カスタム兵器作成");
    }
    // Both copies exist while the dialog is open. The American one is gone after leaving, which is
    // why only one more than nTypes is expected at the end.
    EXPECT_EQ(lands.GetSize(), nTypes + 2);
    player.Start([&] { editor.ShowRecord(&gun); });
    hand.Type("鉄", "20");
    // A durability of 0 makes the gun fail its check. The iron alone would be acceptable, but the
    // record is put back as a whole, so the 20 is lost as well.
    hand.Type("耐久力", "0");
    player.MoveTo(editor, {2, 2});
    player.RightClick();
    // The right click closes the dialog as a success in spite of the faulty gun. The button for
    // going back would have kept the player in the field.
    EXPECT_EQ(dialog.GetResult(), kOk);
    EXPECT_FALSE(dialog.IsWindow());
  });
  EXPECT_EQ(gun.m_nDurability, nDurability) << "what fails its check is as it was before";
  EXPECT_EQ(gun.m_nIron, nIron);
  ASSERT_EQ(lands.GetSize(), nTypes + 1) << "a copy of a foreign gun isn't Japanese yet";
  EXPECT_TRUE(lands[nTypes]->IsJapanese());
  // The discarded copy has to leave the snapshot as well, or the two arrays would no longer match
  // by index.
  EXPECT_EQ(m_doc.Campaign().m_Snapshot.m_aLands.GetSize(), nTypes + 1);
}
