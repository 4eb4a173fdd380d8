// What the player gets to know of a base: its sheet, the list of all bases, and what he can do there.
#include "info/base_data.h"

#include <gmock/gmock.h>

#include "data/forces/chassis.h"
#include "data/world/days.h"
#include "data/world/weather.h"
#include "doc/map_selection.h"
#include "doc/ship_removal.h"
#include "doc/world_of_bases.h"
#include "fixtures/controls.h"
#include "fixtures/menus.h"
#include "frame/commands.h"
#include "info/base_data_layout.h"
#include "info/base_data_window.h"
#include "info/info_windows.h"
#include "info/port_ships_dialog.h"
#include "info/sheets.h"
#include "orders/construction/construction_layout.h"
#include "orders/logistics/stockpile_move_layout.h"
#include "platform/check_flags.h"
#include "production/land_scrap.h"
#include "production/land_scrap_layout.h"
#include "production/processing.h"
#include "scenario_compiler/compile.h"
#include "sinario/session.h"
#include "ui/record_list.h"
#include "ui/settings.h"

using ::testing::HasSubstr;

namespace {

constexpr int kToday = 500;

// The base starts as one's own, with values that are easy to tell apart on the sheet; tests change
// its side or kind and ask again. The references are declared after the inherited document they
// point into, and the destructor resets the global flags and the active document.
class BaseData : public WorldOfBases {
 protected:
  BaseData() {
    SetActiveDoc(&m_Doc);
    m_Doc.GetSinarioHeader().m_nDate = kToday;
    infantry.m_bInfantry = true;
    base.m_nPublicOrder = 61;
    base.m_nCivilLevel = 62;
    base.m_nAirfieldCapacity = 163;
    base.m_nEntrenchment = 1064;
    base.m_nPortSize = kLargePort;
    base.m_LandList.Of(&infantry).m_nReady = 5000;
  }
  ~BaseData() override {
    CheckFlags = {};
    SetActiveDoc(nullptr);
  }

  // The value beside that label; with a number, that of the label's n-th place.
  std::string Text(std::string_view label, int n = 0) {
    // What was seen of the base has to be brought up to date before the sheet is made, since the
    // sheet shows a base of the other side from that memory. Calling it at every question lets a
    // test change the base or the date in between.
    UpdateSeenBase(m_Doc, base);
    const std::vector<CListCell> aTexts = GetBaseSheet({m_Doc, base, GetBaseKnowledge(base)});
    // Texts and cells are matched by index alone, so a difference in size would pair labels with
    // the wrong values.
    EXPECT_EQ(aTexts.size(), std::size(kBaseDataCells));
    // The counter n goes down at matching labels only, because the comparison of the label comes
    // first and cuts the condition short. With n = 1 the first match is passed over and the second
    // returned.
    for (size_t i = 0; i < aTexts.size(); ++i)
      if (kBaseDataCells[i].label == label && n-- == 0) return aTexts[i].strText;
    return "no such label";
  }
  // Unlike Text, this does not refresh what was seen of the base; the hints asked for here are
  // those of one's own or of an unarmed base.
  std::string Hint(EBaseHint hint) { return GetBaseHints({m_Doc, base, GetBaseKnowledge(base)})[hint]; }

  CLand& infantry = m_Doc.AddLand();
  CBase& base = AddBase("基地");
};

}  // namespace

TEST_F(BaseData, EnemyIsShownAsReconnaissanceHasSeenHim) {
  base.m_nSide = kSideAllies;
  // The capacity is unknown, but the limit after the slash is told even of a base that was never
  // scouted.
  EXPECT_EQ(Text("飛行場"), "-----/  300") << "never scouted";
  EXPECT_EQ(Text("最終偵察"), "なし");
  EXPECT_EQ(Text("戦艦"), "----");

  base.m_nLastReconnaissance = kToday;
  EXPECT_EQ(Text("飛行場"), "  163/  300") << "as it is now";
  EXPECT_EQ(Text("最終偵察"), "現ターン");
  EXPECT_EQ(Text("艦隊"), "0");

  // From the next day on, the memory is no longer renewed: the capacity falls to 20 here, but the
  // sheet goes on showing the 163 of the day before. The number of fleets is not carried over and
  // turns to dashes.
  m_Doc.GetSinarioHeader().m_nDate = kToday + 1;
  base.m_nAirfieldCapacity = 20;
  base.m_nEntrenchment = 0;
  EXPECT_EQ(Text("飛行場"), "  163/  300") << "as it was then";
  EXPECT_EQ(Text("陣地"), " 1064/    0");
  EXPECT_EQ(Text("最終偵察"), CDays(kToday).Format());
  EXPECT_EQ(Text("艦隊"), "--");
  EXPECT_EQ(Text("治安度"), "---");

  // The flag puts the present value in place of the remembered one, so 20 appears at last.
  CheckFlags[CF_DATA_FREE] = true;
  EXPECT_EQ(Text("飛行場"), "   20/  300") << "while debugging";
  EXPECT_EQ(Text("治安度"), "61");
  EXPECT_EQ(Text("民度"), "---") << "is told of one's own bases alone, as are the aims of the engineers";
  EXPECT_EQ(Text("指定"), "-----");
}

TEST_F(BaseData, OwnBaseTellsWhatDependsOnItsKind) {
  EXPECT_EQ(Text("民度"), "62");
  EXPECT_EQ(Text("陣地"), " 1064/20000") << "no more, however many work";
  EXPECT_THAT(Text("在泊ｽﾃｯﾌﾟ/収容力"), HasSubstr("無制限"));
  base.m_nPortSize = kNoPort;
  EXPECT_EQ(Text("規模"), "泊地なし");
  EXPECT_EQ(Text("港外"), "X=----,Y=----");

  base.m_nFactoryKind = kShipyard;
  base.m_nProductionPower = 80;
  // The dock is optional and has to be created before a slot in it can be set.
  base.m_Dock.emplace().m_aSlots[0].m_nSize = kLargeDock;
  EXPECT_EQ(Text("生産力"), "80") << "docks work at no rate";
  EXPECT_EQ(Text("ドック 大"), " 1");
  base.m_nFactoryKind = kOilRefinery;
  // The rate is added in brackets for a refinery, while the shipyard above showed its power alone.
  base.m_nFactoryRate = 50;
  EXPECT_EQ(Text("生産力"), "80(50%)");
  base.m_nCivilLevel = 100;
  // 80 at 50% comes to 40, which stands for 400 of crude oil. A tenth of that becomes light oil
  // and four tenths heavy oil, 40 and 160.
  EXPECT_EQ(Hint(kFactoryOutputHint), "最大で原油400⇒軽油40 重油160生産可能");
  // While the factory is being expanded, the note about it takes the place of the rate.
  base.m_bExpanding = true;
  EXPECT_EQ(Text("生産力"), "80(増築中)");
  base.m_nFactoryKind = kSyntheticOilPlant;
  base.m_nProductionPower = 50;
  // 50 at a rate of 50% is 25, and half of that, rounded down, is 12. A fifth and four fifths of
  // 12 are 2.4 and 9.6, each cut to a whole number, so the two add up to 11.
  EXPECT_EQ(Hint(kFactoryOutputHint), "軽油2 重油9 製造可能") << "of 12";

  base.m_nTerrain = kWetland;
  // Mud and frost are kept by area of the map and not by base, so they are set for the area that
  // the base's position falls in.
  m_Doc.GetWeather().SetMud(CWeather::GetAreaAt(base.m_ptPos), true);
  EXPECT_EQ(Text("地面"), "----") << "always is wet";
  // Mud is still set here, but frost is told even of wetland.
  m_Doc.GetWeather().SetFrost(CWeather::GetAreaAt(base.m_ptPos), true);
  EXPECT_EQ(Text("地面"), "凍結");

  base.m_nPatrolRange = 800;
  base.m_pPatrolAir = &m_Doc.AddAir();
  EXPECT_EQ(FormatPatrol(base), " 臨時：対潜") << "the regular one rests meanwhile";
  // The range and the aircraft of the occasional patrol stay as they are; the flag alone turns the
  // text to the regular one.
  base.m_bPatrol = true;
  EXPECT_EQ(FormatPatrol(base), " 定期：対潜");

  base.m_nSide = kSideUnarmed;
  EXPECT_EQ(Hint(kFactoryExpansionHint), "工場拡張不可");
  EXPECT_EQ(Text("警備戦力/必要"), "----/----");
}

TEST_F(BaseData, FactoriesPromiseWhatTheyMake) {
  CBase& tokyo = AddBase("東京");
  CSinarioHeader& header = m_Doc.GetSinarioHeader();
  // The large capacity leaves room for the oil, so that the amounts stored at the end can be
  // compared with the promise.
  header.m_Stockpile.SetLargeCapacity();
  base.m_nFactoryKind = kSyntheticOilPlant;
  base.m_nProductionPower = 200;
  base.m_nCivilLevel = base.m_nFactoryRate = 100;
  // 200 at full rate and full civil level makes 100 of oil, shared as one fifth light and four
  // fifths heavy.
  EXPECT_EQ(Hint(kFactoryOutputHint), "軽油20 重油80 製造可能");
  // The railway to the other base is what halves the promise, from 20 and 80 to 10 and 40; nothing
  // about the plant itself has changed.
  Join({&tokyo, &base});
  AddRailway(tokyo, base);
  EXPECT_EQ(Hint(kFactoryOutputHint), "軽油10 重油40 製造可能") << "a central plant keeps half of it";
  // The hint and the real processing have to agree, so the work is carried out and the national
  // stockpile compared with the figures just promised.
  CProcessing(m_Doc, true, false).Finish();
  EXPECT_EQ(header.m_Stockpile.GetLightOilAmount(), 10);
  EXPECT_EQ(header.m_Stockpile.GetHeavyOilAmount(), 40);
}

// Disbanding gives back men, material, trucks and horses. The types that stand for trucks, horses
// and infantry are found by their flags, and a gun's truck by its chassis, so these have to be set
// up first.
TEST_F(BaseData, DisbandedUnitsLeaveWhatTheyHad) {
  CChassis &truckChassis = m_Doc.AddChassis(), &tankChassis = m_Doc.AddChassis();
  tankChassis.m_nIron = 90;
  CLand &truck = m_Doc.AddLand(), &horse = m_Doc.AddLand();
  truck.m_bTruck = horse.m_bWarHorse = true;
  truck.m_nKind = horse.m_nKind = CLand::kRear;
  truck.m_pChassis = &truckChassis;
  // The fixture's 5000 infantry would hide the few men who come back, so the list starts empty.
  base.m_LandList.RemoveAll();
  const auto disband = [&](int nKind, CChassis* pChassis) {
    CLand& type = m_Doc.AddLand();
    type.m_nKind = nKind;
    type.m_pChassis = pChassis;
    type.m_nIron = 10;
    type.m_nHorses = pChassis ? 0 : 3;
    // 5 are there and 4 are disbanded, so one stays behind and its entry can still be found when
    // the lambda looks up the rest.
    base.m_LandList.Of(&type).m_nUsed = 5;
    DisbandLandUnits(m_Doc, base, type, 4);
    return base.m_LandList[base.m_LandList.FindListItem(&type)].GetTotal();
  };
  EXPECT_EQ(disband(CLand::kVehicles, &tankChassis), 1);
  // 4 vehicles with 10 iron of their own and 90 in the chassis make 400, of which a tenth, 40,
  // comes back.
  EXPECT_EQ(base.m_StockMoved.GetIronAmount(), 40) << "with the chassis";
  EXPECT_EQ(disband(CLand::kGuns, &truckChassis), 1);
  // The guns add 4 times 10, again a tenth, so 4 more. Their chassis is that of a truck and
  // returns as 4 ready trucks.
  EXPECT_EQ(base.m_StockMoved.GetIronAmount(), 44);
  EXPECT_EQ(base.m_LandList.Of(&truck).m_nReady, 4);
  EXPECT_EQ(disband(CLand::kTroops, nullptr), 1);
  // Horses are counted whole: 4 units with 3 horses each leave 12, and the men become 4 ready
  // infantry.
  EXPECT_EQ(base.m_LandList.Of(&horse).m_nReady, 12);
  EXPECT_EQ(base.m_LandList.Of(&infantry).m_nReady, 4);
}

// ---- the windows, in the program with a scenario of the game

namespace {

// Runs in the whole program with a compiled scenario, in the maintenance phase, in which the sheet
// takes orders. The two frame settings are cleared so that the windows open without values left
// from before.
class BaseWindows : public Session {
 protected:
  BaseWindows() {
    CompileScenario(m_doc, 4);
    Header().m_nPhase = kPhaseMaintenance;
    BASEDATAFRAME = BASELISTFRAME = {};
  }
  // Looks through the direct children of the top windows and returns the first of the wanted type,
  // or null when no such window is open. Deeper children are not searched.
  template <class TView>
  static TView* Find() {
    for (CWnd* pFrame : Desktop().GetTopWindows())
      for (CWnd* p : pFrame->GetChildren())
        if (auto* pView = dynamic_cast<TView*>(p)) return pView;
    return nullptr;
  }
};

}  // namespace

TEST_F(BaseWindows, ListAndSheetWorkTogether) {
  const CBaseArray& bases = m_doc.GetBaseArray();
  CBase& last = *bases[bases.GetSize() - 1];
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { ShowBaseData(last); });
    auto* pSheet = Find<CBaseDataView>();
    ASSERT_TRUE(pSheet);
    // The last base is shown, so the next one has to be the first. No list is open yet, and the
    // order is that of the document.
    player.Click(*pSheet, RectCenter(kBaseDataNext.place));
    EXPECT_EQ(pSheet->GetBase(), bases[0]) << "goes round";

    player.Start([&] { m_frame.SendCommand(kCmdBaseList); });
    auto* pList = Find<CReportView>();
    ASSERT_TRUE(pList);
    const auto sort = [&](std::string_view order) {
      // Orders are picked by the text of the menu entry, which is turned into its command first;
      // the view then gets the command as if it had been chosen.
      player.Start([&] { pList->OnCommand(GetMenuCommand(*pList, order)); });
    };
    sort("飛行場順");
    const auto listed = [&](int i) { return pList->GetRow(i).aCells.front().strText; };
    // The sheet is set to the base in the first row, after which the button has to walk down the
    // rows in their sorted order.
    player.Start([&] { ShowBaseData(*bases.FindByName(listed(0))); });
    for (int i = 1; i <= 3; ++i) {
      player.Click(*pSheet, RectCenter(kBaseDataNext.place));
      EXPECT_EQ(pSheet->GetBase()->m_strName, listed(i)) << "follows the list";
    }
    sort("空母順");
    // The order by number has to be set last: the double click further down takes row 3 to be base
    // 3 of the document.
    sort("ＩＤ順");
    auto& rows = dynamic_cast<CListBox&>(*pList->GetChildren().front());
    EXPECT_EQ(rows.GetCount(), bases.GetSize()) << "every order has every base";
    player.Start([&] { m_frame.SendCommand(kCmdBaseList); });  // comes to the front
    // The list is asked where row 3 lies, and 5 below its top is well inside it.
    player.MoveTo(rows, {20, rows.GetItemRect(3).top + 5});
    player.DoubleClick();
    EXPECT_EQ(pSheet->GetBase(), bases[3]);

    // This is the base the sheet is showing. After the notification the sheet is left without a
    // base, and the list has one row less, like the document.
    player.Start([&] { m_doc.RemoveBase(3); });
    player.Start([&] { NotifyDataChanged(kBaseChanged); });
    EXPECT_EQ(pSheet->GetBase(), nullptr);
    EXPECT_EQ(rows.GetCount(), bases.GetSize());
  });
}

TEST_F(BaseWindows, TheListHasTheLargestFirstAndWhoHasNoneLast) {
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.SendCommand(kCmdBaseList); });
    auto* pList = Find<CReportView>();
    ASSERT_TRUE(pList);
    const auto isSorted = [&](std::string_view order, auto key) {
      player.Start([&] { pList->OnCommand(GetMenuCommand(*pList, order)); });
      // The keys may be numbers or pairs, so the element type is taken from what the key function
      // returns; the expression inside decltype is not run.
      std::vector<decltype(key(CBase()))> aKeys;
      for (int i = 0; i < m_doc.GetBaseCount(); ++i)
        aKeys.push_back(key(*m_doc.GetBaseArray().FindByName(pList->GetRow(i).aCells.front().strText)));
      // Sorted means ascending here, so amounts are given with a minus sign to put the largest
      // first. Equal keys may stand in either order.
      return std::ranges::is_sorted(aKeys);
    };
    // A base without a factory or resource has a negative kind, which would sort first. It is
    // replaced by a number past the factory kinds, so that such bases are expected at the end.
    const auto last = [](int nKind) { return nKind < 0 ? kFactoryKindCount : nKind; };
    EXPECT_TRUE(isSorted("工場生産順", [&](const CBase& base) {
      return std::pair(last(base.m_nFactoryKind), -base.m_nProductionPower);
    }));
    EXPECT_TRUE(isSorted(
        "採掘資源順", [&](const CBase& base) { return std::pair(last(base.m_nResourceKind), -base.m_nMiningAmount); }));
    EXPECT_TRUE(isSorted("治安度順", [](const CBase& base) { return -base.m_nPublicOrder; }));
  });
}

TEST_F(BaseWindows, OrdersAreGivenWhileThereIsTime) {
  CBase& base = *m_doc.GetBase(0);
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { ShowBaseData(base); });
    auto& sheet = *Find<CBaseDataView>();
    // Returns the caption of whatever window is in front after the click, which shows whether the
    // button opened a dialog or did nothing.
    const auto press = [&](const CRect& place) {
      player.Click(sheet, RectCenter(place));
      return Desktop().GetActiveWindow()->GetCaption();
    };
    EXPECT_EQ(press(kBaseDataEngineers.place), "工兵任務");
    player.Click(*Desktop().GetActiveWindow(), RectCenter(kConstructionMissions[kLayLandMines].place));
    // With the dialog open, neither the click on the button nor the Enter after it may lead the
    // sheet to another base, or the order would go to the wrong one.
    EXPECT_EQ(press(kBaseDataNext.place), "工兵任務") << "the sheet keeps its base meanwhile";
    player.Key(kKeyEnter);
    EXPECT_EQ(sheet.GetBase(), &base);
    player.Click(*Desktop().GetActiveWindow(), RectCenter(kConstructionDecide.place));
    EXPECT_EQ(base.m_nEngineerMission, kLayLandMines);

    CLandList units;
    // The sorted copy has the order of the rows on the sheet, so an index into it can select a
    // row. It also keeps the numbers from before, to which the total is compared after scrapping.
    base.m_LandList.CopySortedById(units);
    const int nGun = units.FindIf([](const CLandEntry& entry) { return entry.m_pType->IsGun(); });
    auto& rows = GetControl<CListBox>(sheet, 2);
    // With infantry selected the button opens nothing, and the caption remains that of the sheet.
    rows.SetCurSel(units.FindRole(&CLand::m_bInfantry));
    EXPECT_EQ(press(kBaseDataDisband.place), "根拠地データ") << "infantry stays";
    rows.SetCurSel(nGun);
    EXPECT_EQ(press(kBaseDataDisband.place), "廃棄");
    CWnd& scrap = *Desktop().GetActiveWindow();
    player.Click(scrap, RectCenter(kLandScrapAmount));
    player.Type("2");
    player.Key(kKeyEnter);
    player.Click(scrap, RectCenter(kLandScrapOk[1].place));
    EXPECT_EQ(base.m_LandList.Of(units[nGun].m_pType).GetTotal(), units[nGun].GetTotal() - 2);
    auto& aircraft = GetControl<CListBox>(sheet, 1);
    // A double click on the first aircraft is another way to the scrapping dialog.
    player.MoveTo(aircraft, {20, 5});
    player.DoubleClick();
    EXPECT_EQ(Desktop().GetActiveWindow()->GetCaption(), "廃棄");
    player.Key(kKeyEscape);
    // Outside the maintenance phase the same buttons do nothing, though the gun may still be
    // selected.
    Header().m_nPhase = kPhaseAirMovement;
    EXPECT_EQ(press(kBaseDataDisband.place), "根拠地データ");
    EXPECT_EQ(press(kBaseDataOnMap.place), "根拠地データ");
    Header().m_nPhase = kPhaseMaintenance;
    EXPECT_EQ(press(kBaseDataOnMap.place), "拡大マップ");
    // The map does not only open, it also has the base selected.
    EXPECT_EQ(GetSelectedPoint(m_doc), &base);
  });
}

TEST_F(BaseWindows, StocksOfTheBaseAndOfTheNation) {
  CBase& base = *m_doc.GetBaseArray().FindByName("呉");
  // Both stocks come from the scenario and are noted beforehand, so that the 30 moved can be
  // checked as a difference on either side.
  const int nIron = Header().m_Stockpile.GetIronAmount(), nMoved = base.m_StockMoved.GetIronAmount();
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { ShowBaseData(base); });
    auto& sheet = *Find<CBaseDataView>();
    player.Click(sheet, RectCenter(kBaseDataStocks.place));
    EXPECT_EQ(Title(player), "残留量設定");
    player.Key(kKeyEscape);
    Header().m_nPhase = kPhaseOperations;
    player.Click(sheet, RectCenter(kBaseDataStockpileMove.place));
    EXPECT_EQ(Title(player), "根拠地データ") << "not while fleets sail";
    // Whether the button works depends on the phase at the time of the click: refused during
    // operations, it opens the dialog in the transport phase without the sheet being opened again.
    Header().m_nPhase = kPhaseTransport;
    player.Click(sheet, RectCenter(kBaseDataStockpileMove.place));
    EXPECT_EQ(Title(player), "国家備蓄移動");
    player.Click(player.GetWindow(), RectCenter(StockpileMoveNational(kIron)));
    player.Type("30");
    player.Key(kKeyEnter);
    player.Key(kKeyEnter);
    EXPECT_EQ(Title(player), "根拠地データ");
    player.Start([&] { m_frame.SendCommand(kCmdStockpile); });
    EXPECT_EQ(Title(player), "国家備蓄一覧");
    player.Key(kKeyEscape);
  });
  // What leaves the nation arrives at the base: 30 less on one side and 30 more on the other.
  EXPECT_EQ(Header().m_Stockpile.GetIronAmount(), nIron - 30);
  EXPECT_EQ(base.m_StockMoved.GetIronAmount(), nMoved + 30);
}

TEST_F(BaseWindows, ShipsInPortAreListed) {
  CBase& kure = *m_doc.GetBaseArray().FindByName("呉");
  CShipArray& all = m_doc.GetShipArray();
  const CShip& carrier = *all.FindByName("鳳翔");
  EXPECT_EQ(GetPortShipRow(carrier, kForcePageState).aCells.back().strText, "主力部隊");
  EXPECT_EQ(GetPortShipRow(carrier, kForcePageState).aCells[6].strText, " 45") << "what can take off, not its speed";
  EXPECT_EQ(GetPortSpaceTexts(60000, kure.GetPortCapacity())[0].strText, "   60000/  無制限");
  // An overfull port shows the shortfall as a negative number: 50000 less 60000.
  EXPECT_EQ(GetPortSpaceTexts(60000, 50000)[1].strText, "-10000");

  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { ShowBaseData(kure); });
    auto& sheet = *Find<CBaseDataView>();
    Header().m_nPhase = kPhaseLocalShipBuilding;
    player.Click(sheet, RectCenter(kBaseDataShips.place));
    EXPECT_EQ(Desktop().GetActiveWindow(), sheet.GetTopWindow()) << "the shipyards show them";
    // Even at the end of the scenario the ships can be looked at.
    Header().m_nPhase = kPhaseSinarioEnd;
    player.Click(sheet, RectCenter(kBaseDataShips.place));
    CWnd& ships = *Desktop().GetActiveWindow();
    // Without this stop, a click that opened nothing would let the lines below search the sheet
    // for the list.
    ASSERT_NE(&ships, sheet.GetTopWindow());
    auto& rows = GetControl<CListBox>(ships);
    const int nShips = all.GetShipsAtBaseNotInDock(kure).GetSize();
    EXPECT_EQ(rows.GetCount(), nShips);
    // The open list is refreshed by the notification after the ship is gone, and has to lose
    // exactly that row.
    player.Start([&] { DeleteShip(m_doc, all.FindByName("鳳翔")); });
    player.Start([&] { NotifyDataChanged(kShipChanged); });
    EXPECT_EQ(rows.GetCount(), nShips - 1);
    // The ships move to another base, which empties this port, and the notification then closes
    // the dialog and leaves the sheet in front.
    player.Start([&] {
      for (CShip* p : all.GetShipsAtBaseNotInDock(kure)) p->m_pLocation = m_doc.GetBase(0);
      NotifyDataChanged(kShipChanged);
    });
    EXPECT_EQ(Desktop().GetActiveWindow(), sheet.GetTopWindow()) << "goes with the last ship";
  });
}

TEST_F(BaseWindows, OpenQuickly) {
  m_desktop.Play([&](CPlayer& player) {
    ExpectWithin(kSheetMs, player, [&] { ShowBaseData(*m_doc.GetBase(1)); });
    ExpectWithin(kListMs, player, [&] { m_frame.SendCommand(kCmdBaseList); });
    auto* pList = Find<CReportView>();
    ASSERT_TRUE(pList);
    // The command is looked up before the clock starts, so that the time measured is that of
    // sorting alone.
    const int nByCarriers = GetMenuCommand(*pList, "空母順");
    ExpectWithin(kSortMs, player, [&] { pList->OnCommand(nByCarriers); });
  });
}
