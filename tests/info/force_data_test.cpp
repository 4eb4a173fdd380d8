// What the windows tell of fleets and submarine squadrons, and how they behave.
#include "info/force_data.h"

#include <gmock/gmock.h>

#include "data/forces/air_list.h"
#include "doc/map_selection.h"
#include "doc/ship_removal.h"
#include "fixtures/campaign.h"
#include "frame/commands.h"
#include "info/force_data_layout.h"
#include "info/force_data_window.h"
#include "info/force_list_window.h"
#include "info/info_windows.h"
#include "info/sheets.h"
#include "orders/fleet/fleet_settings_layout.h"
#include "platform/check_flags.h"
#include "platform/text.h"
#include "ships/fleet_fixture.h"
#include "ui/settings.h"

using ::testing::Contains;
using ::testing::ElementsAre;
using ::testing::ElementsAreArray;
using ::testing::HasSubstr;
using ::testing::Not;

namespace {

// Fixture for the texts alone: the tests build forces by hand and call the text functions without
// opening a window.
class ForceData : public CFleetTest {
 protected:
  // The flags are global, so one set by a test would outlive it and uncover the enemy in the next.
  ~ForceData() override { CheckFlags[CF_DATA_FREE] = 0; }
};

using CGetTexts = CForceTexts (*)(const CForceFacts&, EForceKnowledge);
// Pairs the function that writes a section's texts with the cells they are drawn in. Both must
// have the same length, since each text goes with the cell at its own index.
struct CSection {
  CGetTexts getTexts;
  std::span<const CCellLayout> cells;
};
// The order counts: the columns of nHidden in HidesMoreTheLessIsKnown are matched to these
// sections by index, so a section added or moved here needs its number there as well.
const CSection kSections[] = {{GetForceStateTexts, kForceStateCells},   {GetForceShipTexts, kForceShipCells},
                              {GetForceWeaponTexts, kForceWeaponCells}, {GetForceSpeedTexts, kForceSpeedCells},
                              {GetForceCargoTexts, kForceCargoCells},   {GetForcePatrolTexts, kForcePatrolCells},
                              {GetForceVoyageTexts, kForceVoyageCells}, {GetForceAircraftTexts, kForceAircraftCells}};

// Looks only at the start of a text. "-----km" and "--" count as hidden, while "X=---,Y=---" does
// not, because its dashes come after other characters.
bool IsHidden(const std::string& strText) { return strText.starts_with("--") || strText == "－"; }

}  // namespace

// The steps pile up without being undone, so each shows which rule wins: the free data flag
// outranks reconnaissance, and the player's own side outranks the flag, which is still set at the
// end.
TEST_F(ForceData, FollowsWhatThePlayerKnowsOfAnEnemy) {
  CForce& force = AddForce(nullptr, kSideAllies);
  EXPECT_EQ(GetKnowledge(force), kForceSighted);
  force.m_bReconnoitred = true;
  EXPECT_EQ(GetKnowledge(force), kForceIdentified);
  CheckFlags[CF_DATA_FREE] = 1;
  EXPECT_EQ(GetKnowledge(force), kForceRevealed);
  force.m_nSide = kSideJapan;
  EXPECT_EQ(GetKnowledge(force), kForceOwn);
}

TEST_F(ForceData, TellsWhereAnEnemyIsOnlyWhileHeIsSeen) {
  CForce& force = AddForce(nullptr, kSideAllies);
  force.m_ptPos = {500, 300};
  force.m_bVisible = true;
  EXPECT_EQ(GetPositionText(force, 3), "X=500,Y=300");
  force.m_bVisible = false;
  EXPECT_EQ(GetPositionText(force, 3), "X=---,Y=---");
  // The force is still not visible here, so the side alone brings the numbers back.
  force.m_nSide = kSideJapan;
  EXPECT_EQ(GetPositionText(force, 3), "X=500,Y=300");
}

TEST_F(ForceData, HidesMoreTheLessIsKnown) {
  CForce& force = AddForce(nullptr, kSideAllies);
  force.m_pPatrolShip = &AddShip(AddClass(kFleetCarrier, "エセックス"), &force);
  force.m_nPatrolRadius = 700;
  force.m_pDestination = &doc.AddBase();
  const CForceFacts facts(force);
  // One row for each level of knowledge and one column for each section. The level itself is the
  // index, so kForceSighted and kForceIdentified have to stay 0 and 1. Identifying the force
  // uncovers the ships (4 to 0), the weapons (6 to 0) and part of the speeds (8 to 5); the other
  // five sections hide as much as before.
  const int nHidden[][8] = {{3, 4, 6, 8, 19, 4, 4, 26}, {3, 0, 0, 5, 19, 4, 4, 26}};
  for (int nSection = 0; nSection < 8; ++nSection) {
    const CSection& section = kSections[nSection];
    for (const EForceKnowledge knowledge : {kForceSighted, kForceIdentified}) {
      const std::vector<std::string> aTexts = Texts(section.getTexts(facts, knowledge));
      // A text too many or too few would shift what stands in the cells, which the count of hidden
      // texts need not show.
      EXPECT_EQ(aTexts.size(), section.cells.size());
      EXPECT_EQ(std::count_if(aTexts.begin(), aTexts.end(), IsHidden), nHidden[knowledge][nSection])
          << "section " << nSection << ", knowledge " << knowledge;
    }
  }
  EXPECT_THAT(Texts(GetForceShipTexts(facts, kForceSighted)), Contains("1")) << "of which kind they are can be seen";
  EXPECT_THAT(Texts(GetForcePatrolTexts(facts, kForceRevealed)),
              ElementsAre("通常哨戒", " 700km", "--------------", HasSubstr("エセックス")));
}

// The range is worked out in whole numbers, with the division first: 1000 of oil at a use of 3
// gives 333, and 333 times 406 is 135198 km. Multiplying first would give 135333.
TEST_F(ForceData, TellsHowFarAForceGets) {
  CClass& type = AddClass(kDestroyer);
  CForce& force = AddForce();
  CShip& ship = AddShip(type, &force);
  ship.m_nHeavyOil = 1000;
  type.m_nFuelUse = 3;
  EXPECT_THAT(Texts(GetForceSpeedTexts(CForceFacts(force), kForceOwn)),
              ElementsAre("30", "15", "--", "--", "2030km", Format("%dkm", 333 * 406), "夜戦", "----"));
  // A use of zero cannot be divided by, so the range has to come out as 0 km.
  type.m_nFuelUse = 0;
  EXPECT_EQ(GetForceShipRow(ship, kForcePageState, kForceOwn).aCells[11].strText, "    0km");

  // Turns the force into a submerged submarine squadron. The fuel use is still zero from the step
  // above, hence the 0km in the sixth cell.
  force.m_bFleet = force.m_bSurfaced = false;
  type.m_nSubmergedSpeed = 8;
  EXPECT_THAT(Texts(GetForceSpeedTexts(CForceFacts(force), kForceOwn)),
              ElementsAre("30", " 6", " 8", " 6", "812km", "0km", "夜戦", "潜水"));
}

TEST_F(ForceData, TellsTheRestOfTheWay) {
  CRute& rute = doc.AddRute();
  rute.m_strName = "東京急行";
  rute.m_aPoints = {{500, 300}, {600, 300}};
  CForce& force = AddForce();
  force.m_pRute = &rute;
  force.m_nVoyageMode = kVoyageRute;
  force.SetRute(rute);
  force.PrepareRouteMove();
  // Halfway between the two points of the route, so 700 of its 1400 km remain.
  force.m_ptPos = {550, 300};
  // Builds the facts anew at each call, so that every change to the force shows in the next texts.
  const auto texts = [&] { return Texts(GetForceVoyageTexts(CForceFacts(force), kForceOwn)); };
  EXPECT_THAT(texts(), ElementsAre("なし", "東京急行", "1400km", "700km"));
  force.m_nVoyageMode = kVoyageOperation;
  EXPECT_EQ(texts().back(), "-----km") << "it goes where the player moves it";
  force.ClearRute();
  EXPECT_THAT(texts(), ElementsAre("なし", "なし", "-----km", "-----km"));
}

// The class has room for 20. With 18 ready there is no mark; 4 used ones make 22, which is too
// many, so the star appears and the room is given as 40, twice that of the class.
TEST_F(ForceData, MarksCarriersWithTooManyOrUselessAircraft) {
  CClass& type = AddClass(kFleetCarrier, "赤城");
  type.m_nAircraft = 20;
  type.m_bCarrierAircraft = true;
  CAir& zero = doc.AddAir();
  zero.m_nBasing = CAir::kCarrierBased;
  zero.m_nRole = CAir::kFighter;
  CShip& ship = AddShip(type, &AddForce());
  ship.EnsureAirList();
  const auto cells = [&](EForceKnowledge knowledge = kForceOwn) {
    const std::vector<std::string> aTexts = Texts(GetForceShipRow(ship, kForcePageEquipment, knowledge).aCells);
    // Cells 4 to 8 only: the total against the room, then fighters, bombers and scouts, and a last
    // one that stays empty here.
    return std::vector<std::string>(aTexts.begin() + 4, aTexts.begin() + 9);
  };
  ship.m_pAirList->Of(&zero).m_nReady = 18;
  EXPECT_THAT(cells(), ElementsAre("   18/ 20", "戦× 18", "爆×   ", "偵×   ", ""));
  EXPECT_THAT(cells(kForceIdentified), ElementsAre("  ---/---", "戦×---", "爆×---", "偵×---", ""));
  ship.m_pAirList->Of(&zero).m_nUsed = 4;
  EXPECT_EQ(cells()[0], "★ 22/ 40");
  // The star goes before the cross: with 22 aircraft this changes nothing, and the cross shows
  // only once the total is back to 18 of 20.
  ship.m_nUpper = 1;
  EXPECT_EQ(cells()[0], "★ 22/ 40");
  ship.m_pAirList->Of(&zero).m_nUsed = 0;
  EXPECT_EQ(cells()[0], "× 18/ 20");
}

TEST_F(ForceData, TellsTheRoomOfAnEmptyFreighter) {
  CClass& type = AddClass(kTransport);
  type.m_nCargo = 8000;
  CShip& ship = AddShip(type, &AddForce());
  ship.EnsureCargoList();
  const auto load = [&] { return GetForceShipRow(ship, kForcePageCargo, kForceOwn).aCells[3].strText; };
  EXPECT_EQ(load(), "    0/ 8000");
  // The room is told only along with a cargo list. Without one the same ship shows 0, although its
  // class still carries 8000.
  ship.DeleteCargoList();
  EXPECT_EQ(load(), "    0/    0");
}

TEST_F(ForceData, ListsAForceInEveryState) {
  CForce& force = AddForce();
  force.m_strName = "第一艦隊";
  // Finds a cell by the title of its column, so the test does not hang on column numbers. Each
  // call also checks that the row has as many cells as there are columns, as otherwise a title
  // would lead to the wrong cell.
  const auto cell = [&](const char* pszTitle) {
    const std::vector<CReportColumn> aColumns = GetForceListColumns(force.m_bFleet);
    const CListRow row = GetForceListRow(force);
    EXPECT_EQ(row.aCells.size(), aColumns.size());
    for (size_t i = 0; i < aColumns.size(); ++i)
      if (aColumns[i].pszTitle == std::string_view(pszTitle)) return row.aCells[i].strText;
    return std::string("no such column");
  };
  EXPECT_EQ(GetForceListColumns(true).size(), 44u);
  EXPECT_EQ(GetForceListColumns(false).size(), 38u);
  EXPECT_EQ(cell("現在位置"), "X= 500,Y= 300");
  EXPECT_EQ(cell("速力"), "**:**:--:--");
  EXPECT_EQ(cell("残航続"), "----km");
  EXPECT_EQ(cell("戦艦"), "");
  EXPECT_EQ(cell("積荷余積"), "0");
  EXPECT_EQ(cell("目的地"), "");
  // A mode without a destination of its own must still give a row: the destination reads "error"
  // instead of failing.
  force.m_nVoyageMode = 4;
  EXPECT_EQ(cell("航海モード"), "予備1");
  EXPECT_EQ(cell("目的地"), "error");
  CShip& ship = AddShip(AddClass(kBattleship), &force);
  EXPECT_EQ(cell("戦艦"), "1");
  EXPECT_EQ(cell("移動"), "○");
  ship.SetMoved();
  EXPECT_EQ(cell("移動"), "×");
}

TEST_F(ForceData, OrdersForcesByPlaceAndMove) {
  CBase &tokyo = doc.AddBase(), &truk = doc.AddBase(), &panama = doc.AddOffMapBase();
  panama.m_bOffMap = true;
  // The index becomes the name of the force: 0 and 3 are at sea, 1 and 2 in bases, 4 off the map.
  CBasePoint* const kPlaces[] = {nullptr, &tokyo, &truk, nullptr, &panama};
  for (int i = 0; i < 5; ++i) AddForce(kPlaces[i]).m_strName = std::to_string(i);
  const auto names = [](const CForceArray& forces) {
    std::string strNames;
    for (const CForce* p : forces) strNames += p->m_strName;
    return strNames;
  };
  const CForceArray& forces = doc.GetForceArray();
  // Off the map comes first, then the bases with the later one ahead, and last the forces at sea,
  // 0 before 3 as they were added.
  EXPECT_EQ(names(SortForcesByPlace(forces)), "42103");
  // Sorting left the campaign's own array alone, so these are still forces 0 and 2. One is done
  // through its sea operation, the other through a ship that has moved; both go behind 1, 3 and 4,
  // and each group keeps its order.
  forces[0]->m_bSeaOperationDone = true;
  AddShip(AddClass(kDestroyer), forces[2]).SetMoved();
  EXPECT_EQ(names(SortForcesByMove(forces)), "13402");
}

// ---- the windows, with the campaign's own fleets

namespace {

class ForceWindows : public CampaignSession {
 protected:
  ForceWindows() {
    // EXPECT and not ASSERT, because ASSERT returns from the function and cannot be used in a
    // constructor.
    EXPECT_TRUE(LoadSinario(m_doc, m_folder / "kv3snr4.snr"));
    ForgetWindowPlaces();
  }
  CForce& Fleet() { return *m_doc.GetForceArray().FindByName("機動部隊"); }
  template <class View>
  View& GetView(CPlayer& player) {
    return dynamic_cast<View&>(*dynamic_cast<CFrameWnd&>(player.GetWindow()).GetActiveView());
  }
};

}  // namespace

TEST_F(ForceWindows, OpenFromTheMenuAndFollowOneAnother) {
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.SendCommand(kCmdFleetList); });
    EXPECT_EQ(Title(player), "艦隊総覧");
    player.Key(kKeyDown);
    player.Key(kKeyEnter);
    ASSERT_EQ(Title(player), "艦隊データ");
    CForceDataView& sheet = GetView<CForceDataView>(player);
    const CForce* pFirst = sheet.GetForce();
    player.Key(kKeyRight);
    EXPECT_GT(CompareText(sheet.GetForce()->GetName(), pFirst->GetName()), 0) << "in the order of the list";
    player.Key(kKeyLeft);
    EXPECT_EQ(sheet.GetForce(), pFirst);

    // The scenario must hold at least one Japanese submarine squadron, as the first is taken
    // without a check.
    CForce& squadron = *m_doc.GetForceArray().GetForces(false, kSideJapan)[0];
    player.Start([&] { ShowForceData(squadron); });
    EXPECT_EQ(Title(player), "潜水隊データ") << "a window of its own";
    EXPECT_EQ(sheet.GetForce(), pFirst);
  });
}

TEST_F(ForceWindows, RenameTheForceThatTheyWereAskedFor) {
  // Taken before the renaming, since Fleet() searches by the old name.
  CForce& fleet = Fleet();
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { ShowForceData(fleet); });
    CForceDataView& sheet = GetView<CForceDataView>(player);
    player.Click(sheet, RectCenter(ForceButton(kForceRename).place));
    ASSERT_EQ(Title(player), "艦隊名称");
    // Asking for another fleet while the name is being edited must not change the sheet, or the
    // new name would go to the wrong force. A message answers instead, and the escape key closes
    // it.
    player.Start([&] { ShowForceData(*m_doc.GetForceArray().FindByName("主力部隊")); });
    player.Key(kKeyEscape);  // "データホールド"
    EXPECT_EQ(sheet.GetForce(), &fleet);
    player.Click(player.GetWindow(), RectCenter(kFleetNameEntry.place));
    player.Key(kKeyEnd);
    player.Type("2");
    player.Key(kKeyEnter);
  });
  EXPECT_EQ(fleet.m_strName, "機動部隊2");
}

TEST_F(ForceWindows, ChangeHowTheForceFights) {
  CForce& squadron = *m_doc.GetForceArray().GetForces(false, kSideJapan)[0];
  squadron.m_pLink = nullptr;
  squadron.m_ptPos = {500, 300};
  // The test sets the opposite of what the scenario holds. A fixed value might be the present one
  // already and would prove nothing.
  const bool bDay = squadron.m_bDayBattle;
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { ShowForceData(squadron); });
    player.Click(GetView<CForceDataView>(player), RectCenter(ForceButton(kForceSettings).place));
    player.Click(player.GetWindow(), RectCenter(FleetSettingSpot(kDayBattleSetting, !bDay).place));
    player.Click(player.GetWindow(), RectCenter(FleetSettingSpot(kSurfacedSetting, false).place));
    player.Key(kKeyEnter);
  });
  EXPECT_EQ(squadron.m_bDayBattle, !bDay);
  EXPECT_FALSE(squadron.m_bSurfaced);
}

TEST_F(ForceWindows, PointAtTheForceOnTheMap) {
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { ShowForceData(Fleet()); });
    CForceDataView& sheet = GetView<CForceDataView>(player);
    const CPoint onMap = RectCenter(ForceButton(kForceOnMap).place);
    // The phase is changed under the open sheet, so the button has to look at it when clicked and
    // not when the window opens.
    Header().m_nPhase = kPhaseMobilisation;
    player.Click(sheet, onMap);
    EXPECT_EQ(Title(player), "艦隊データ") << "there is no map now";
    Header().m_nPhase = kPhaseOperations;
    player.Click(sheet, onMap);
    EXPECT_EQ(Title(player), "拡大マップ");
    EXPECT_EQ(GetSelectedPoint(m_doc), &Fleet());
  });
}

TEST_F(ForceWindows, CloseWithTheLastShip) {
  CForce& fleet = Fleet();
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { ShowForceData(fleet); });
    // Always the ship at index 0, because the list shrinks with each one. The loop stops at one
    // ship to show that the window outlasts all but the last.
    player.Start([&] {
      while (fleet.GetShips().GetSize() > 1) DeleteShip(m_doc, fleet.GetShips()[0]);
    });
    EXPECT_EQ(Title(player), "艦隊データ");
    player.Start([&] { DeleteShip(m_doc, fleet.GetShips()[0]); });
    EXPECT_EQ(&player.GetWindow(), &m_frame);
  });
}

TEST_F(ForceWindows, OpenAtOnce) {
  m_desktop.Play([&](CPlayer& player) {
    ExpectWithin(kSheetMs, player, [&] { ShowForceData(Fleet()); });
    ExpectWithin(kListMs, player, [&] { m_frame.SendCommand(kCmdFleetList); });
  });
}
