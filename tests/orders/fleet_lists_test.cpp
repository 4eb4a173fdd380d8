// What the player chooses from lists for his fleets: targets, headquarters, patrols, ships to repair.
#include "data/forces/air_array.h"
#include "data/forces/ship_array.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/work/map_display_work.h"
#include "fixtures/refusals.h"
#include "orders/air/patrol_list_dialog.h"
#include "orders/air/patrol_list_layout.h"
#include "orders/base_choice_dialog.h"
#include "orders/base_choice_layout.h"
#include "orders/fleet/headquarters_dialogs.h"
#include "orders/fleet/headquarters_layout.h"
#include "orders/fleet/opening_classes_dialog.h"
#include "orders/fleet/opening_deployment_dialog.h"
#include "orders/fleet/opening_deployment_layout.h"
#include "orders/fleet/repair_ships.h"
#include "orders/fleet/repair_ships_dialogs.h"
#include "orders/fleet/repair_ships_layout.h"
#include "ships/fleet_fixture.h"
#include "submarines/squadron_command_dialog.h"
#include "submarines/squadron_command_layout.h"
#include "ui/question.h"
#include "windows/test_window.h"

namespace {

// Fixture for lists in which some rows can be seen but not chosen. It answers each question with
// nAnswer and keeps its text in aAsked, so a test can check both why a choice was refused and that
// nothing was asked.
class FleetLists : public CFleetTest {
 protected:
  FleetLists() {
    // The callback holds this, so the destructor has to take it away again. A question asked after
    // the test would otherwise write into a destroyed fixture.
    SetAnswerer([this](const CQuestion& question) {
      aAsked.push_back(question.strText);
      return nAnswer;
    });
  }
  ~FleetLists() override { SetAnswerer({}); }

  // The document creates the base and the caller gets a reference to it. Without further arguments
  // it is a Japanese one at {500, 300}, which target lists refuse as not allied.
  CBase& AddBase(const std::string& strName, CPoint pt = {500, 300}, int nSide = kSideJapan) {
    CBase& base = doc.AddBase();
    base.m_strName = strName;
    base.m_ptPos = pt;
    base.m_nSide = nSide;
    return base;
  }
  // "name why": without a reason it can be chosen.
  std::vector<std::string> GetChoices(EBaseChoice choice, const CBasePoint& subject) {
    // Joins two steps: GetBaseChoices decides which bases have a row at all, CheckBaseChoice why a
    // listed one is refused. A base that can be chosen therefore ends in a bare space, as in "長沙
    // ", and one that is left out gives no row.
    std::vector<std::string> aRows;
    for (const CBasePoint* p : GetBaseChoices(doc, choice, subject))
      aRows.push_back(p->m_strName + " " + ToText(CheckBaseChoice(doc, choice, subject, *p)));
    return aRows;
  }

  std::vector<std::string> aAsked;
  // Read when a question is asked, so a test can change it between two clicks. In the headquarters
  // test 1 carries out the transfer and 2 leaves everything as it was.
  int nAnswer = 1;
};
using Rows = std::vector<std::string>;

}  // namespace

TEST_F(FleetLists, TargetsOverLand) {
  CBase& base = AddBase("漢口");
  EXPECT_EQ(GetChoices(kLandAttackTarget, base), Rows{});
  CBase& enemy = AddBase("長沙", {505, 300}, kSideAllies);
  // Bases and road classes go together by index: slot 1 is 長沙 with class 4, slot 3 is 重慶 behind
  // the impassable road. The null in slot 2 must be skipped without a row, while the own base in
  // slot 0 is listed with its reason.
  base.m_pAdjacentBase = {&AddBase("南京"), &enemy, nullptr, &AddBase("重慶", {510, 300}, kSideAllies)};
  base.m_nRoadClass = {0, 4, 0, kImpassableRoad};
  EXPECT_EQ(GetChoices(kLandAttackTarget, base), (Rows{"南京 非連合軍根拠地", "長沙 ", "重慶 ６級道路陸戦不可"}));
}

TEST_F(FleetLists, TargetsOnTheCoast) {
  CForce& fleet = AddForce();
  // The reach ends between x 503 and x 504: the first is listed below, the second never appears.
  // Port traffic is set because its absence would be a reason of its own and hide the one about
  // missing target ships.
  AddBase("近い", {503, 300}, kSideAllies).m_bPortTraffic = true;
  AddBase("遠い", {504, 300}, kSideAllies);
  AddBase("中立", {500, 300}, kSideNeutral);
  // Strong wind, rain and fog stop only the landing; thick fog and typhoon stop all three. In
  // those two the harbour attack names the weather although there is no ship to attack either, so
  // weather is the reason that wins.
  const struct {
    int nWeather;
    const char* aWhy[3];  // landing, bombardment, attack on the ships in port
  } kCases[] = {{kFine, {"", "", "攻撃目標艦なし 攻撃不可"}},
                {kStrongWind, {"悪天候上陸戦不可", "", "攻撃目標艦なし 攻撃不可"}},
                {kRain, {"悪天候上陸戦不可", "", "攻撃目標艦なし 攻撃不可"}},
                {kFog, {"悪天候上陸戦不可", "", "攻撃目標艦なし 攻撃不可"}},
                {kThickFog, {"悪天候上陸戦不可", "悪天候艦砲射撃戦不可", "悪天候の為港湾攻撃不可"}},
                {kTyphoon, {"悪天候上陸戦不可", "悪天候艦砲射撃戦不可", "悪天候の為港湾攻撃不可"}}};
  for (const auto& [nWeather, aWhy] : kCases) {
    // Every state gets the same weather, so the result can't depend on which of them applies to
    // the place of the base.
    doc.GetWeather().m_aStates.fill(nWeather);
    // Relies on the three choices following each other in EBaseChoice from kLandingTarget on, in
    // the order of aWhy. The neutral base keeps the same reason in any weather, as its side counts
    // first.
    for (int i = 0; i < 3; ++i)
      EXPECT_EQ(GetChoices(static_cast<EBaseChoice>(kLandingTarget + i), fleet),
                (Rows{std::string("近い ") + aWhy[i], "中立 非連合軍根拠地"}))
          << WeatherNames[nWeather];
  }
}

TEST_F(FleetLists, ShipsInPortAsTargets) {
  const CForce& fleet = AddForce();
  CBase& port = AddBase("真珠湾", {500, 300}, kSideAllies);
  CShip& ship = AddShip(AddClass(kBattleship), &AddForce(&port, kSideAllies));
  // The enemy ship is there already, but without port traffic the harbour is still refused.
  EXPECT_EQ(GetChoices(kHarbourAttackTarget, fleet), Rows{"真珠湾 入出港なし攻撃不可"});
  port.m_bPortTraffic = true;
  EXPECT_EQ(GetChoices(kHarbourAttackTarget, fleet), Rows{"真珠湾 "});
  // With both values at 0 the ship remains a target as long as the setting is off. Only with
  // kSetSettleOnBottom on does it stop counting, and the port is then refused for want of targets.
  ship.m_nUpper = ship.m_nLower = 0;
  doc.GetSinarioHeader().m_aSettings[kSetSettleOnBottom] = false;
  EXPECT_EQ(GetChoices(kHarbourAttackTarget, fleet), Rows{"真珠湾 "});
  doc.GetSinarioHeader().m_aSettings[kSetSettleOnBottom] = true;
  EXPECT_EQ(GetChoices(kHarbourAttackTarget, fleet), Rows{"真珠湾 攻撃目標艦なし 攻撃不可"});
}

TEST_F(FleetLists, WhoAttacksWithParatroops) {
  CBase& target = AddBase("上海", {500, 300}, kSideAllies);
  // Here the subject is the target and the list holds those who could attack it: adjacent own
  // bases first, then fleets. The adjacent allied base must not show up.
  target.m_pAdjacentBase = {&AddBase("南京"), &AddBase("長沙", {505, 300}, kSideAllies)};
  const auto add = [&](const char* pszName, int x, int nSide) -> CForce& {
    CForce& force = AddForce(nullptr, nSide);
    force.m_strName = pszName;
    force.m_ptPos.x = x;
    return force;
  };
  // Each force differs from a usable one in a single point. Distance 504, the enemy side, not
  // being a fleet and being linked to a base each remove the row; a land operation already done
  // keeps the row and adds a reason.
  add("近い艦隊", 503, kSideJapan);
  add("遠い艦隊", 504, kSideJapan);
  add("済んだ艦隊", 500, kSideJapan).m_bLandOperationDone = true;
  add("敵艦隊", 500, kSideAllies);
  add("潜水隊", 500, kSideJapan).m_bFleet = false;
  add("在泊艦隊", 500, kSideJapan).m_pLink = &target;
  EXPECT_EQ(GetChoices(kDropSupport, target), (Rows{"南京 ", "近い艦隊 ", "済んだ艦隊 陸上作戦実行済"}));
}

TEST_F(FleetLists, EnterTellsWhyNothingCanBeChosen) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  const CForce& fleet = AddForce();
  AddBase("大連");
  CBaseSelectDlg dialog(nullptr, kLandingTarget, fleet);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    // The only row is refused, so Enter asks with its reason as the text and leaves the dialog
    // open; Escape is still needed to end it.
    player.Key(kKeyEnter);
    EXPECT_EQ(aAsked, Rows(1, "非連合軍根拠地"));
    player.Key(kKeyEscape);
  });
}

TEST_F(FleetLists, ChoosingATarget) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  const CForce& fleet = AddForce();
  AddBase("大連");
  CBase& target = AddBase("上海", {500, 300}, kSideAllies);
  const CMapDisplayWork& maps = *doc.Work().m_pMapDisplay;
  CBaseSelectDlg dialog(nullptr, kLandingTarget, fleet);
  desktop.Play([&](CPlayer& player) {
    // Rows are 16 high, so 8 below the top edge is the middle of the first row and 16 more the
    // middle of the second.
    const CPoint first = kBaseChoiceList.TopLeft() + CPoint{20, 8}, second = first + CPoint{0, 16};
    player.Start([&] { dialog.DoModal(); });
    // The first row, 大連, is refused, so the selection starts on the second. The mark on the map
    // follows the selection and is set before any input.
    EXPECT_EQ(maps.m_pMarkedBase, &target) << "the first that can be chosen";
    player.Click(dialog, first);
    player.Click(dialog, RectCenter(kBaseChoiceOk.place));
    EXPECT_TRUE(aAsked.empty()) << "a grey button is silent";
    player.Key(kKeyEnter);
    EXPECT_EQ(aAsked, Rows(1, "非連合軍根拠地"));
    player.Key(kKeyEscape);
    // Cancelling has to take the mark off the map again, since it lives in the document's work
    // data and not in the dialog.
    EXPECT_EQ(maps.m_pMarkedBase, nullptr);

    player.Start([&] { dialog.DoModal(); });
    player.Click(dialog, second);
    EXPECT_EQ(maps.m_pMarkedBase, &target);
    // Goes to the row clicked just before and does the same as choosing it and pressing the
    // button.
    player.DoubleClick();
  });
  EXPECT_EQ(dialog.GetResult(), kOk);
  EXPECT_EQ(dialog.GetBase(), &target);
  EXPECT_EQ(dialog.GetFleet(), nullptr);
}

TEST_F(FleetLists, Headquarters) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CBase& base = AddBase("ﾗﾊﾞｳﾙ");
  CForce& fleet = AddForce(&base);
  // Reads both names anew on each call, the base's before the slash and the fleet's after it, so
  // one comparison shows where each headquarters is.
  const auto names = [&] { return base.m_strArmyHQ + "/" + fleet.m_strHeadquarters; };
  desktop.Play([&](CPlayer& player) {
    const auto press = [&](CPictureDialog& dialog, int nButton) {
      player.Start([&] { dialog.DoModal(); });
      player.Click(dialog, RectCenter(HQButton(nButton).place));
    };
    CHQEditDlg edit(nullptr, {});
    // With no name to work on, buttons 1 and 2 do nothing and the window stays.
    for (const int nRefused : {1, 2}) {
      press(edit, nRefused);
      EXPECT_TRUE(edit.IsWindow());
      player.Key(kKeyEscape);
    }
    press(edit, 0);
    player.Key(kKeyEscape);
    EXPECT_TRUE(edit.IsWindow()) << "no name was given";
    player.Click(edit, RectCenter(HQButton(0).place));
    player.Type("8A");
    player.Key(kKeyEnter);
    EXPECT_EQ(edit.GetResult(), kOk);
    // The edit dialog changes only its own m_strName; passing it on to the base is left to the
    // caller. Button 1, refused above, now clears the name because there is one.
    base.m_strArmyHQ = edit.m_strName;
    press(edit, 1);
    EXPECT_EQ(edit.m_strName, "");

    CHQTransferDlg transfer(nullptr, base, fleet);
    // The fleet has no headquarters yet, so nothing is replaced and no question is asked. The
    // transfer writes straight into base and fleet.
    press(transfer, 0);
    EXPECT_EQ(names(), "/8A");
    base.m_strArmyHQ = "17A";
    // Both sides now have a name, so landing 8A would disband 17A and has to be confirmed. Answer
    // 2 keeps both and the window open; answer 1 leaves "8A/", and each of the two tries has asked
    // once.
    nAnswer = 2;
    press(transfer, 1);
    EXPECT_TRUE(transfer.IsWindow());
    EXPECT_EQ(names(), "17A/8A");
    player.Key(kKeyEscape);
    nAnswer = 1;
    press(transfer, 1);
    EXPECT_EQ(names(), "8A/");
    EXPECT_EQ(aAsked, Rows(2, "17Aを解散し、8Aを揚陸しますか？"));
  });
}

TEST_F(FleetLists, RegularPatrols) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CAir& air = doc.AddAir();
  CBase &base = AddBase("ﾗﾊﾞｳﾙ"), &done = AddBase("ﾄﾗｯｸ");
  base.m_pPatrolAir = done.m_pPatrolAir = &air;
  done.m_bPatrol = true;
  CForce &fleet = AddForce(), &idle = AddForce();
  fleet.m_pPatrolAir = idle.m_pPatrolAir = &air;
  // A force needs a patrol ship as well as an aircraft type to have a patrol. The idle one has
  // only the type and appears in none of the orders below.
  fleet.m_pPatrolShip = &AddShip(AddClass(kBattleship), &fleet);
  const auto getPlaces = [&](EPatrolOrder order) {
    std::vector<const void*> aPlaces;
    for (const CRegularPatrol& patrol : GetRegularPatrols(doc, order))
      aPlaces.push_back(patrol.pBase ? static_cast<const void*>(patrol.pBase) : patrol.pForce);
    return aPlaces;
  };
  using Places = std::vector<const void*>;
  EXPECT_EQ(getPlaces(kBasesFirst), (Places{&base, &done, &fleet}));
  EXPECT_EQ(getPlaces(kForcesFirst), (Places{&fleet, &base, &done}));
  EXPECT_EQ(getPlaces(kUndoneFirst), (Places{&base, &fleet, &done}));

  CPatrolListDlg dialog(nullptr);
  desktop.Play([&](CPlayer& player) {
    const auto cancel = [&] { player.Click(dialog, RectCenter(kPatrolListCancelPatrol.place)); };
    player.Start([&] { dialog.DoModal(); });
    cancel();
    EXPECT_EQ(getPlaces(kBasesFirst).size(), 3) << "none is selected";
    // Sorting by forces brings the fleet to the top, so the click on the first row selects it.
    player.Click(dialog, RectCenter(PatrolListOrder(kForcesFirst).place));
    player.Click(dialog, kPatrolList.rows.TopLeft() + CPoint{20, 8});
    cancel();
    // The first press removed the fleet and left nothing selected. The second must not hit the row
    // that moved up, so both bases are still there.
    cancel();
    EXPECT_EQ(getPlaces(kBasesFirst), (Places{&base, &done}));
    EXPECT_EQ(fleet.m_pPatrolShip, nullptr);
    player.Click(dialog, kPatrolList.rows.TopLeft() + CPoint{20, 8});
    cancel();
    EXPECT_EQ(getPlaces(kBasesFirst), Places{&done});
    EXPECT_EQ(base.m_nPatrolMode, kNormalPatrol);
    player.Key(kKeyEscape);
  });
}

// The second force shows that only the one whose box was clicked is moved. The choice made with
// Enter stays although the dialog is closed with Escape, and a fleet put into a port has its
// position unset, as the link gives its place.
TEST_F(FleetLists, TaskForcesBeginElsewhere) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CForce &fleet = AddForce(), &other = AddForce();
  fleet.m_strName = "機動部隊";
  other.m_strName = "南方部隊";
  CBase& port = AddBase("ﾄﾗｯｸ");
  desktop.Play([&](CPlayer& player) {
    COpeningDeployDlg dialog(nullptr);
    player.Start([&] { dialog.DoModal(); });
    player.Click(dialog, OpeningDeployBox(0).TopLeft() + CPoint{10, 8});
    for (int i = 0; i < 8; ++i) player.Key(kKeyDown);
    player.Key(kKeyEnter);
    player.Key(kKeyEscape);
    EXPECT_FALSE(dialog.IsWindow());
  });
  EXPECT_EQ(fleet.m_pLink, &port);
  EXPECT_FALSE(fleet.m_ptPos.IsSet());
  EXPECT_EQ(other.m_pLink, nullptr);
}

TEST_F(FleetLists, CapitalShipsBeginAsTheyWereRefitted) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CAir& fighter = doc.GetAirArray().AddNew();
  fighter.m_strName = "零戦21型";
  CAir& floatPlane = doc.GetAirArray().AddNew();
  floatPlane.m_strName = "零式水観";
  CClass &old = AddClass(kFleetCarrier, "赤城"), &refitted = AddClass(kFleetCarrier, "赤城:対空"),
         &battleship = AddClass(kAviationBattleship, "伊勢:航空");
  for (CClass* p : {&old, &refitted, &battleship}) p->m_nAircraft = 22;
  // The refit entry ties the two classes together, so the dialog can offer the second one for a
  // ship of the first.
  old.m_aRefits[2].m_pClass = &refitted;
  battleship.m_bShipSeaplanes = true;
  CShip &carrier = AddShip(old), &nagato = AddShip(battleship), &other = AddShip(old);
  carrier.m_strName = "赤城";
  nagato.m_strName = "長門";
  // A value of 1 makes it visible which ships are made whole: the carrier ends at 1000, while the
  // unnamed ship of the same class keeps its 1.
  carrier.m_nUpper = other.m_nUpper = 1;
  const auto play = [&](bool bDecide) {
    desktop.Play([&](CPlayer& player) {
      // Made anew for each run, so a choice dropped with Escape can't reach the run that decides.
      COpeningClassesDlg dialog(nullptr);
      player.Start([&] { dialog.DoModal(); });
      player.Click(dialog, OpeningClassBox(3).TopLeft() + CPoint{10, 8});
      player.Key(kKeyDown);
      player.Key(kKeyEnter);
      bDecide ? player.Click(dialog, RectCenter(kOpeningClassesOk.place)) : player.Key(kKeyEscape);
      EXPECT_FALSE(dialog.IsWindow());
    });
  };
  play(false);
  EXPECT_EQ(carrier.m_pClass, &old);
  play(true);
  EXPECT_EQ(carrier.m_pClass, &refitted);
  EXPECT_EQ(carrier.m_nUpper, 1000);
  // The next lines read entry 0, so the list must hold one. Both classes carry 22 aircraft; the
  // carrier gets 24 of the fighter and the ship with seaplanes exactly 22 of the other type.
  ASSERT_EQ(carrier.m_pAirList->GetListSize(), 1) << "the scenario has no other type of its group";
  EXPECT_EQ((*carrier.m_pAirList)[0].m_pType, &fighter);
  EXPECT_EQ((*carrier.m_pAirList)[0].m_nReady, 24);
  EXPECT_EQ((*nagato.m_pAirList)[0].m_pType, &floatPlane);
  EXPECT_EQ((*nagato.m_pAirList)[0].m_nReady, 22);
  EXPECT_EQ(other.m_nUpper, 1);
}

TEST_F(FleetLists, RepairShips) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CBase& port = AddBase("ﾄﾗｯｸ");
  CClass &repairClass = AddClass(kRepairShip, "明石"), &concrete = AddClass(kTransport, "武智丸");
  concrete.m_bConcrete = true;
  CShip& repairShip = AddShip(repairClass, &port);
  CShip &barge = AddShip(concrete, &port), &cruiser = AddShip(AddClass(kBattleship), &AddForce(&port));
  AddShip(concrete, &port);
  // The repair ship is damaged too, and the second concrete ship stays whole. Of four ships in
  // port that leaves two choices, the barge and the cruiser.
  for (CShip* p : {&barge, &cruiser, &repairShip}) p->m_nUpper = 500;
  EXPECT_EQ(GetRepairChoices(doc, repairShip).GetSize(), 2) << "neither itself nor what is whole";
  EXPECT_FALSE(CanRepairOthers(doc, repairShip));

  const auto& targets = repairShip.m_pRepairTarget;
  desktop.Play([&](CPlayer& player) {
    CRepairShipListDlg dialog(nullptr, true);
    // The click on a target place opens a command window, so the second click goes to whatever
    // window is on top then and not to the list.
    const auto choose = [&](int nTarget, const CSpotLayout& command) {
      player.Click(dialog, RectCenter(RepairTarget(kRepairTargetPlace, 0, nTarget)));
      player.Click(player.GetWindow(), RectCenter(command.place));
    };
    player.Start([&] { dialog.DoModal(); });
    // The barge is the first row of the choice and is refused when Enter is pressed. The list
    // stays open, so one step down reaches the cruiser.
    choose(1, kRepairCommandSet);
    player.Key(kKeyEnter);
    EXPECT_EQ(aAsked, Rows{"コンクリート船は修理できません"});
    EXPECT_EQ(targets[1], nullptr);
    player.Key(kKeyDown);
    player.Key(kKeyEnter);
    EXPECT_EQ(targets[1], &cruiser);
    choose(1, kRepairCommandSet);
    EXPECT_EQ(targets[1], &cruiser) << "it must be released first";
    player.Click(player.GetWindow(), RectCenter(kRepairCommandRelease.place));
    EXPECT_EQ(targets[1], nullptr);
    player.Click(dialog, RectCenter(RepairTarget(kRepairTargetPlace, 1, 0)));
    EXPECT_EQ(&player.GetWindow(), &dialog) << "there is no second repair ship";
    player.Key(kKeyEscape);
  });
}

TEST_F(FleetLists, RepairsThatCannotBegin) {
  CBase& port = AddBase("ﾄﾗｯｸ");
  CClass& type = AddClass(kRepairShip);
  type.m_bShortName = true;
  const auto add = [&](const char* pszName, CBasePoint* pPlace) -> CShip& {
    CShip& ship = AddShip(type, pPlace);
    ship.m_strName = pszName;
    return ship;
  };
  CForce& fleet = AddForce();
  CShip &ashore = add("甲", &port), &away = add("乙", &fleet), &third = add("丙", &port);
  // The third ship lies in the same port and gives no text; only the pair with the ship at sea
  // does. When the repair ship itself is at sea, one text names all its targets together.
  ashore.m_pRepairTarget = {&third, &away};
  away.m_pRepairTarget = {&third, &ashore};
  const Rows aTexts = GetRepairObstacles(doc);
  ASSERT_EQ(aTexts.size(), 2u);
  EXPECT_EQ(aTexts[0], ashore.GetFullName() + "と" + away.GetFullName() + "は同一根拠地に在泊していない為修理不可");
  EXPECT_EQ(aTexts[1],
            away.GetFullName() + "が洋上の為\n" + third.GetFullName() + "\n" + ashore.GetFullName() + "の修理不可");
  // Linking the fleet to the port clears both texts at once: where a ship lies is judged through
  // its force's link and not only by its own location.
  fleet.m_pLink = &port;
  EXPECT_EQ(GetRepairObstacles(doc), Rows{});
}

TEST_F(FleetLists, SquadronCommands) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CForce& squadron = AddForce();
  squadron.m_bFleet = false;
  for (CShip* p : AddShips(3, AddClass(kSubmarine))) p->m_pLocation = &squadron;
  desktop.Play([&](CPlayer& player) {
    const auto press = [&](CSubmarineCommandDlg& dialog, const CSpotLayout& button) {
      player.Start([&] { dialog.DoModal(); });
      player.Click(dialog, RectCenter(button.place));
    };
    // With both flags off the buttons for return and split do nothing. With both on, return only
    // ends the dialog with its code, and split opens a further window that Escape leaves without a
    // new force.
    CSubmarineCommandDlg refused(nullptr, squadron, false, false);
    for (const CSpotLayout& button : {kSquadronReturn, kSquadronSplit}) {
      press(refused, button);
      EXPECT_TRUE(refused.IsWindow());
      player.Key(kKeyEscape);
    }
    CSubmarineCommandDlg dialog(nullptr, squadron, true, true);
    press(dialog, kSquadronReturn);
    EXPECT_EQ(dialog.GetResult(), CSubmarineCommandDlg::kReturn);
    press(dialog, kSquadronSplit);
    player.Key(kKeyEscape);
    EXPECT_TRUE(dialog.IsWindow()) << "nothing was split";
    EXPECT_EQ(doc.GetForceCount(), 1);
    player.Key(kKeyEscape);
  });
}
