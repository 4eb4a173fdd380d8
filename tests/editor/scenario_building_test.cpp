// What is made with the editors alone can be saved, loaded and played.
#include "data/forces/army_array.h"
#include "data/forces/army_rute.h"
#include "data/forces/fix_land.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "editor/editor_session.h"
#include "machine/machine_player.h"
#include "new_game/open_game.h"

class ScenarioBuilding : public EditorSession {};

// The blocks build on one another: the fleet and the army stand at the new base, the ship joins
// the fleet, and the army takes the new route. Records are found by name in the lists of the later
// editors, so the order can't be changed.
TEST_F(ScenarioBuilding, ANewBaseWithItsFleetArmyAndRoutesIsPlayed) {
  CBytes stored;
  m_desktop.Play([&](CPlayer& player) {
    {
      CRecordEditView& bases = Open(player, "根拠地");
      CEditorHand hand(player, bases);
      // Adding also shows the new record, so the entries that follow go into it.
      hand.Command(kRecordAdd);
      hand.Type("名称", "新根拠地");
      hand.Choose("勢力", "連合領");
      hand.Choose("地域", "太平洋２");
      hand.Choose("港湾規模", "大泊地");
      hand.Type("飛行場能力", "80");
      hand.Type("座標", "700");
      hand.Type("Ｙ", "300");
      hand.Type("港外座標", "701");
      // Two fields have the label Ｙ. The 1 skips that of the base and reaches the one for the
      // point outside the port.
      hand.Type("Ｙ", "301", 1);
      hand.Type("未移動", "5000");
      CBase& base = *m_doc.GetBaseArray().FindByName("新根拠地");
      EXPECT_EQ(base.m_ptPos, (CPoint{700, 300}));
      EXPECT_EQ(base.m_ptPortOutside, (CPoint{701, 301}));
      // The label names the first of the fields for stock not yet moved, which is iron ore.
      EXPECT_EQ(base.m_StockNotMoved.GetAmount(kIronOre), 5000);
      player.Start([&] { bases.GetTopWindow()->DestroyWindow(); });
    }
    {
      CRecordEditView& forces = Open(player, "艦隊・潜水隊");
      CEditorHand hand(player, forces);
      hand.Command(kRecordAdd);
      hand.Type("名称", "新艦隊");
      hand.Choose("勢力", "連合軍");
      hand.Choose("現在地", "新根拠地");
      player.Start([&] { forces.GetTopWindow()->DestroyWindow(); });
    }
    {
      CRecordEditView& ships = Open(player, "個艦");
      CEditorHand hand(player, ships);
      hand.Command(kRecordAdd);
      hand.Choose("艦型", "ｱｲｵﾜ");
      hand.Type("名称", "新戦艦");
      hand.Choose("所属", "新艦隊");
      // New records are appended, so the ship just added is the last. Choosing its class has
      // filled it up to full strength and oil, without a value being typed.
      const CShip& ship = *m_doc.GetShipArray()[m_doc.GetShipCount() - 1];
      EXPECT_EQ(ship.GetName(), "新戦艦");
      EXPECT_TRUE(ship.IsUndamaged() && ship.IsFullOil());
      EXPECT_EQ(ship.m_nNationality, kAmerican);
      player.Start([&] { ships.GetTopWindow()->DestroyWindow(); });
    }
    {
      CRecordEditView& rutes = Open(player, "陸軍進撃ルート");
      CEditorHand hand(player, rutes);
      hand.Command(kRecordAdd);
      hand.Type("名称", "新進路");
      hand.Choose("基点国家", "米国");
      CArmyRute& rute = *m_doc.GetArmyRuteArray()[m_doc.GetArmyRuteCount() - 1];
      // The base is put on the route directly in the record and not through the editor's controls.
      rute.AppendBase(m_doc.GetBaseArray().FindByName("新根拠地"));
      player.Start([&] { rutes.GetTopWindow()->DestroyWindow(); });
    }
    {
      CRecordEditView& armies = Open(player, "軍データ");
      CEditorHand hand(player, armies);
      hand.Command(kRecordAdd);
      hand.Type("名称", "新軍");
      hand.Choose("現在位置", "新根拠地");
      hand.Choose("進攻ルート", "新進路");
      hand.Choose("定数表", m_doc.GetFixLand(0)->m_strName);
      // Sets up the units by the current turn, so the table has to be chosen before the button is
      // pressed.
      hand.Press("現ターンを使ってユニット初期化");
      EXPECT_GT(m_doc.GetArmyArray()[m_doc.GetArmyCount() - 1]->m_LandList.GetTotal(), 0);
    }
    stored = StoreGame(m_doc);
  });

  // The game is played in a second document, loaded from the bytes alone. What wasn't saved would
  // be missing here.
  CKavrelDoc doc;
  CTurnRunner runner(doc);
  ASSERT_TRUE(LoadGame(doc, stored));
  CMachinePlayer machine(doc, runner);
  BeginNewGame(doc);
  for (int i = 0; i < 10; ++i) ASSERT_TRUE(machine.PlayTurn());
  const CBase* const pBase = doc.GetBaseArray().FindByName("新根拠地");
  // The base is looked up again by name, as the one edited above belongs to the other document.
  // Its position must have come through saving and ten turns.
  ASSERT_TRUE(pBase);
  EXPECT_EQ(pBase->m_ptPos, (CPoint{700, 300}));
}

TEST_F(ScenarioBuilding, TheCheckOfTheShipsLeadsToTheFaultyOne) {
  // The numbers from kFirstCommand on are the editor's own commands and mean something else in
  // each editor. Here the second one checks the air lists.
  constexpr int kCheckLists = kFirstCommand + 1;
  const CShipArray& ships = m_doc.GetShipArray();
  // Starts at the last ship and goes back to one that has an air list, since only there does
  // deleting it create a fault.
  int nFaulty = ships.GetSize() - 1;
  while (!ships[nFaulty]->m_pAirList) --nFaulty;
  ships[nFaulty]->DeleteAirList();
  std::string strTold;
  SetAnswerer([&](const CQuestion& question) { return strTold = question.strText, 1; });
  m_desktop.Play([&](CPlayer& player) {
    CRecordEditView& editor = Open(player, "個艦");
    CEditorHand(player, editor).Command(kCheckLists);
    EXPECT_EQ(editor.GetCurrent(), nFaulty);
  });
  EXPECT_EQ(strTold, Format("ID:%d %sの航空機搭載テーブルがありません", nFaulty, ships[nFaulty]->GetName()));
}

TEST_F(ScenarioBuilding, TheEditorStaysWhereARecordWasOrStillIs) {
  SetAnswerer([](const CQuestion&) { return 1; });
  m_desktop.Play([&](CPlayer& player) {
    const auto deleteThird = [&](std::string_view editor) {
      CRecordEditView& view = Open(player, editor);
      player.Start([&] { view.Show(2); });
      CEditorHand(player, view).Command(kRecordDelete);
      // The index stays 2 when the deletion is refused or when the next record moves up, and is 1
      // where the editor goes back to the one before.
      return view.GetCurrent();
    };
    EXPECT_EQ(deleteThird("船体"), 2) << "ships are built on it, so it can't go";
    EXPECT_EQ(deleteThird("個艦名"), 2) << "the next one";
    EXPECT_EQ(deleteThird("英国艦船建造"), 2);
    EXPECT_EQ(deleteThird("鉄道"), 1) << "the one before";
  });
}

TEST_F(ScenarioBuilding, WhoeverMakesAllAnewSeesTheFirst) {
  SetAnswerer([](const CQuestion&) { return 1; });
  m_desktop.Play([&](CPlayer& player) {
    for (const char* pszEditor : {"鉄道", "国家データ"}) {
      CRecordEditView& view = Open(player, pszEditor);
      // Record 2 is shown first, so that ending at 0 proves the jump.
      player.Start([&] { view.Show(2); });
      CEditorHand(player, view).Command(kFirstCommand);
      EXPECT_EQ(view.GetCurrent(), 0) << pszEditor;
    }
  });
}
