// One of each recurring pattern, opened side by side and saved as "gallery*.png" beside the data folder, so that their
// look can be judged at a glance.
#include "app/check_flag_view.h"
#include "app/options_dialog.h"
#include "combat/land/land_attack_dialog.h"
#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/forces/land.h"
#include "doc/campaign.h"
#include "doc/name_dialogs.h"
#include "editor/army_editor.h"
#include "fixtures/controls.h"
#include "gallery/gallery_session.h"
#include "orders/construction/construction_dialogs.h"
#include "orders/construction/construction_layout.h"
#include "orders/logistics/material_move_dialog.h"
#include "orders/logistics/stockpile_auto_move_dialogs.h"
#include "production/land_scrap_dialog.h"
#include "production/part_dialogs.h"
#include "ui/battle_pane.h"
#include "ui/effect_animation_layout.h"
#include "ui/info_frame.h"
#include "ui/message_box.h"
#include "ui/record_list.h"
#include "windows/test_window.h"

namespace {
// A small document built by hand takes the place of the campaign here: eight named bases, no
// scenario loaded. SetUp makes it the active document, from which CBaseReport draws its records,
// and the tests fill in whatever else their windows have to show. The tests open their windows
// inside a Play script, save a picture and close them before the local objects go.
class Gallery : public testing::Test {
 protected:
  void SetUp() override {
    // Must come before a window asks for a picture or a data file, since the folder made by
    // GalleryData is the one to be used.
    ProgramFolder = GalleryData.m_strPath;
    SetActiveDoc(&doc);
    // The tests pick bases by index, so the order counts: 0 is 東京, 3 is 呉, 5 is 舞鶴 and 7 is 釜山. A
    // new name belongs at the end.
    for (const char* pszName : {"東京", "横須賀", "大阪", "呉", "佐世保", "舞鶴", "大湊", "釜山"})
      doc.AddBase().m_strName = pszName;
  }
  // The active document is a bare pointer to the member doc. googletest runs TearDown before it
  // destroys the fixture, so the pointer is cleared while doc still exists.
  void TearDown() override { SetActiveDoc(nullptr); }

  CKavrelDoc doc;
};

// Lives outside the view that is built on it, so what it holds outlasts a window. The Windows test
// sets it back at its end, and a report opened later starts afresh.
CRecordListState<CBaseArray> g_state;
// The order of these five columns is the order of the cells in GetCells; a column added here needs
// a cell there.
constexpr CReportColumn kColumns[] = {{"根拠地名", 13, kLeft}, {"勢力", 6}, {"地域", 9}, {"民度", 6}, {"工場", 22}};
class CBaseReport : public CRecordListView<CBaseArray> {
 public:
  // Each order pairs its caption with a function that takes the whole array and gives back an
  // array. The first hands it back as it came, which keeps the order of the document.
  CBaseReport()
      : CRecordListView(g_state, kColumns,
                        {{"ＩＤ順", [](const CBaseArray& all) { return all; }},
                         {"名前順", &CBaseArray::SortByName},
                         {"逆順", &CBaseArray::Reverse}}) {}
  // Reads whichever document is active at the moment of the call, so SetActiveDoc has to come
  // before the report is opened.
  const CBaseArray& GetRecords() const override { return ActiveDoc().GetBaseArray(); }
  // The name comes from the record and the other four cells are fixed, so the columns are filled
  // although the bases of the fixture carry nothing but a name.
  CListRow GetCells(const CBase& base) const override {
    return {{base.GetName(), "日本", "日本", {" 73", kCyan}, "海軍機  : 120"}};
  }
  void OpenRecord(CBase&) override {}
};
}  // namespace

TEST_F(Gallery, Dialogs) {
  // Wide enough for the places in kPlaces: the dialog furthest to the right starts at x 925, the
  // lowest at y 610.
  CHeadlessDesktop desktop({1240, 830});
  CChassis truck;
  truck.m_strName = "九四式六輪自動貨車";
  CLand land;
  land.m_strName = "九〇式野砲";
  // The land unit points at truck, which is declared first and therefore destroyed after it.
  land.m_pChassis = &truck;
  land.m_nIron = 35;
  land.m_nHorses = 6;
  land.m_nGraphic = 3;
  CLandScrapAmountDlg scrap(nullptr, CLandScrapAmountDlg::kProduction, land, 1200);
  scrap.m_nIron = 340000;
  scrap.m_nHorses = 52000;
  scrap.m_nChassis = 800;
  doc.m_NameInputs[kForceNameInput] = {};
  // Filled before CNameEditDlg is built below. The last name holds an ampersand, the sign that
  // marks a shortcut key in button texts such as "はい(&Y)", so the picture shows how the list draws
  // it.
  for (const char* pszName : {"第一艦隊", "第一航空艦隊", "南遣艦隊", "P&W"})
    doc.m_NameInputs[kForceNameInput].Add(pszName);
  CNameEditDlg name(nullptr, kForceNameInput, "第一航空艦隊");
  CNameEntryDlg entry(nullptr, *doc.GetBase(0), *doc.GetBase(3));
  CCenterAutoMoveArray& moves = doc.Campaign().m_aCenterAutoMoves;
  // Five entries that differ in what the list has to show. The maximum runs 0, 1500, no limit,
  // 4500, 6000; extraction is on for entries 1 and 3; and the last entry has no base, so that a
  // row without one is seen too.
  for (int i = 0; i < 5; ++i) {
    CCenterAutoMove& move = moves.AddNew();
    move.m_pBase = i < 4 ? doc.GetBase(i) : nullptr;
    move.m_nMaterial = i;
    move.m_bExtract = i % 2;
    move.m_nMaximum = i == 2 ? CCenterAutoMove::kNoLimit : 1500 * i;
  }
  CStockpileAutoMoveListDlg list(nullptr);
  doc.GetBase(5)->m_bRailLinked = true;
  // Opens entry 1 of the same array: 横須賀, with extraction on and a maximum of 1500.
  CStockpileAutoMoveDlg move(nullptr, *moves[1]);
  COptionsDlg options(nullptr);
  CEngine engine;
  engine.m_strName = "栄一二型";
  engine.m_nIron = 12;
  CScrapAmountDlg part(nullptr, engine, 350, 24000, 350);
  CMessageBoxDlg box(nullptr, {.strText = "既にデータがセーブされています。\n上書きしてよろしいですか？",
                               .strFirst = "はい(&Y)",
                               .strSecond = "いいえ(&N)",
                               .strTitle = "データセーブ"});
  // One table serves both to open the dialogs and to end them. It holds pointers to the locals
  // above, which outlive the script because Play is called within their scope.
  const std::pair<CDialog*, CPoint> kPlaces[] = {{&scrap, {10, 10}},  {&name, {330, 10}},  {&list, {610, 10}},
                                                 {&entry, {10, 345}}, {&move, {850, 480}}, {&options, {10, 475}},
                                                 {&box, {925, 10}},   {&part, {860, 610}}};
  desktop.Play([&](CPlayer& player) {
    // Pointer and position are copied into the lambda, so it keeps no reference to variables of
    // the loop.
    for (const auto& [pDialog, at] : kPlaces)
      player.Start([pDialog = pDialog, at = at] {
        pDialog->CreateModeless();
        pDialog->SetPosition(at);
      });
    player.Start([&] {
      // Set after the dialogs have been created, so that the quantities are changed in windows
      // already on the screen.
      scrap.SetQuantity(250);
      part.SetQuantity(40);
    });
    player.Click(GetControl<CListBox>(list), {20, 25});
    player.Click(GetControl<CListBox>(name), {20, 25});
    // The pointer is left resting on a control of the list, so the picture shows it with the mouse
    // over it.
    player.MoveTo(list, RectCenter(list.FindSpot(kFirstControl + 2)->layout.place));
    player.SaveScreen("gallery_dialogs.png");
    // Press and release on the quantity field, then four digits: the second picture is taken in
    // the middle of the input, before anything is confirmed.
    player.MoveTo(scrap, RectCenter(scrap.FindSpot(kQuantityField)->layout.place));
    player.Press();
    player.Release();
    player.Type("1941");
    player.SaveScreen("gallery_calculator.png");
    // The dialogs are locals of the test, so they are ended before the script returns and their
    // destructors run.
    for (const auto& [pDialog, at] : kPlaces) player.Start([pDialog = pDialog] { pDialog->EndDialog(kCancel); });
  });
}

// The larger dialogs of orders, each on a screen of its own.
TEST_F(Gallery, Orders) {
  CHeadlessDesktop desktop;
  CTestWnd::Open({0, 0, 1040, 750});
  CBase& tokyo = *doc.GetBase(0);
  CBase& pusan = *doc.GetBase(7);
  // Source and target get the same values, so that both sides of the dialog are filled alike.
  for (CBase* pBase : {&tokyo, &pusan}) {
    pBase->m_nPublicOrder = 85;
    pBase->m_nFactoryKind = kNavyAirFactory;
    pBase->m_nProductionPower = 1200;
    pBase->m_nResourceKind = kIronOre;
    pBase->m_nMiningAmount = 350;
    pBase->m_nPortSize = 2;
    // Whole-number division gives each material its own amount: 1234567, then 617283, then 411522,
    // and so on. Long and short numbers thus stand in one column.
    for (int i = 0; i < kMaterialCount; ++i) pBase->m_StockNotMoved.SetAmount(i, 1234567 / (i + 1));
  }
  pusan.m_nRegion = kRegionKorea;
  CMaterialMoveDlg materials(nullptr, CMaterialMove::kDirect, tokyo, pusan);
  // Entered into the move before DoModal, so the dialog opens with an amount of iron and an
  // unlimited keep level for light oil already in place.
  materials.m_move.SetAmount(kIron, 25000);
  materials.m_move.SetKeepLevel(kLightOil, CMaterial::kNoLimit);
  desktop.Play([&](CPlayer& player) {
    // DoModal comes back only when the dialog has ended. It therefore runs through Start while the
    // script goes on to take the picture, and the Escape at the end lets it return.
    player.Start([&] { materials.DoModal(); });
    player.MoveTo(materials, RectCenter(materials.FindSpot(kOk)->layout.place));
    player.SaveScreen("gallery_material_move.png");
    player.Key(kKeyEscape);
  });
}

TEST_F(Gallery, Windows) {
  CHeadlessDesktop desktop;
  CTestWnd& frame = CTestWnd::Open({0, 0, 1040, 750});
  // Places without overlap: the first window ends at x 560 and the second begins at 580, while the
  // battle picture is set below both at y 420. The variables are declared ahead of the windows
  // that receive them, so they outlive them.
  CRect saved{20, 40, 560, 300}, savedEditor{580, 40, 1020, 400};
  CInfoWindow<CBaseReport> report("根拠地一覧", saved);
  CInfoWindow<CArmyEditor> editor("軍エディット", savedEditor);
  CPictureDialog battle(&frame, "根拠地爆撃", "title.bmp", CSize{600, 300});
  CBattlePane stage(battle, battle);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] {
      battle.CreateModeless();
      battle.SetPosition({20, 420});
      battle.ShowPopup(
          {.strText = "第１小隊  12機撃墜   3機撃退\n第２小隊   0機撃墜   7機撃退", .strPicture = "bbmsg1.bmp"});
      report.Open(frame);
      editor.Open(frame);
    });
    player.SaveScreen("gallery_windows.png");
    // The popup goes first so that it doesn't cover the effect, whose area is the full 600 by 300
    // of the picture.
    player.Start([&] { battle.DismissPopup(), stage.PlayEffect({.nCode = 30}, {0, 0, 600, 300}); });
    // Gives the effect time to get under way; a picture taken at once could miss it.
    player.Wait(600);
    player.SaveScreen("gallery_effect.png");
    battle.EndDialog(kOk);
    report.Close();
    editor.Close();
  });
  // g_state is a global and would otherwise carry the traces of this report into the next one.
  g_state = {};
}

TEST_F(Gallery, SwitchPanel) {
  CHeadlessDesktop desktop({1280, 800});
  // The frame merely serves as the owner. The panel, 990 by 490, reaches far beyond its 100 by 100
  // and needs the larger desktop instead.
  CTestWnd& frame = CTestWnd::Open({0, 0, 100, 100});
  CRect saved{10, 10, 1000, 500};
  CInfoWindow<CCheckFlagView> panel("チェックフラッグ", saved);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { panel.Open(frame); });
    player.SaveScreen("gallery_switches.png");
    panel.Close();
  });
}

// ---- with the campaign's own bases and units

TEST_F(GallerySession, LandAttack) {
  // Both bases are looked up by name in the loaded campaign, and Base throws if one is missing, so
  // no half-empty picture is saved.
  CLandAttackOrganizeDlg dialog(&m_frame, Base("漢口"), Base("長沙"));
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    player.Click();  // everybody
    player.SaveScreen("gallery_land_attack.png");
    // Enter leaves the choice of units, and the click after it leads on to the ammunition, which
    // the second picture shows. Escape then gives up the attack, so that DoModal returns.
    player.Key(kKeyEnter);
    player.Click();
    player.SaveScreen("gallery_land_attack_ammunition.png");
    player.Key(kKeyEscape);
  });
}

TEST_F(GallerySession, Construction) {
  CBase& base = *m_doc.GetBase(0);
  CConstructionSelectDlg select(nullptr, base);
  CRailwayLayingDlg railway(nullptr, base);
  CConstructionOverviewDlg overview(nullptr);
  m_desktop.Play([&](CPlayer& player) {
    const std::pair<CDialog*, CPoint> kPlaces[] = {{&select, {10, 10}}, {&railway, {500, 10}}, {&overview, {10, 240}}};
    for (const auto& [pDialog, at] : kPlaces)
      player.Start([pDialog = pDialog, at = at] {
        pDialog->CreateModeless();
        pDialog->SetPosition(at);
      });
    // The place comes from the layout table itself, so the pointer still finds the second mission
    // when the layout is changed.
    player.MoveTo(select, RectCenter(kConstructionMissions[1].place));
    player.SaveScreen("gallery_construction.png");
    for (const auto& [pDialog, at] : kPlaces) pDialog->EndDialog(kCancel);
  });
}
