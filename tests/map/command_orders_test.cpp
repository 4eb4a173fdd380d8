// What the command window offers for a unit, and why it refuses an order.
#include "data/forces/air.h"
#include "data/forces/air_force.h"
#include "data/forces/ship.h"
#include "data/forces/ship_class.h"
#include "data/world/carry.h"
#include "data/world/weather.h"
#include "doc/work/air_mission_work.h"
#include "doc/work/plot_work.h"
#include "doc/work/transport_work.h"
#include "doc/work/turn_work.h"
#include "fixtures/refusals.h"
#include "frame/command_window_orders.h"
#include "frame/command_window_pages.h"
#include "frame/frame_tables.h"
#include "map_fixture.h"

namespace {

// Asks the command tables directly, without a window, which orders a unit is offered and which
// reason bars them. The Why helpers turn the answer into text, and each test changes one fact at a
// time to see the reason change. Several reasons can hold at once, so the order of these changes
// also shows which of them is named first.
class CommandOrders : public MapTest {
 protected:
  CommandOrders() {
    doc.GetSinarioHeader().m_nPhase = kPhaseOperations;
    doc.GetWeather().m_aStates.fill(kFine);
    pTokyo->m_nPortSize = kLargePort;
  }

  // Weather belongs to an area, so this changes it for whatever else lies in the same area as the
  // point.
  void SetWeather(const CBasePoint& at, int nWeather) {
    doc.GetWeather().m_aStates[CWeather::GetAreaAt(at.m_ptPos)] = nWeather;
  }
  // The ships made here share one class record, so a change to the class reaches all of them. No
  // fuel is given, and tests that need some must set it.
  CShip& AddShip(CForce& force) {
    CShip& ship = doc.AddShip();
    ship.m_pClass = &type;
    ship.m_pLocation = &force;
    return ship;
  }
  void PutInPort(CForce& force, CBase& base) {
    force.m_pLink = &base;
    force.m_ptPos = base.m_ptPos;
  }

  // What the player reads when he presses it; nothing where nothing forbids it.
  std::string Why(CBasePoint& unit, const COrderSet& set, int nOrder) {
    return ToText(CheckOrder({doc, unit}, set.orders[nOrder]));
  }
  // The index counts within the set that the present mode yields for this unit, so the same number
  // can mean another button once the work state changes.
  std::string WhyButton(CBasePoint& unit, int nOrder) {
    return Why(unit, GetCommandButtons({doc, unit}, GetCommandMode(doc)), nOrder);
  }
  // Looks the order up by its step, not by its row. An order missing from the list gives "not
  // there", which keeps it apart from the empty text of an order that is allowed.
  std::string WhyOrder(CBasePoint& unit, EOrderList list, int nStep) {
    const COrderSet set = GetOrderList(list);
    for (int i = 0; i < static_cast<int>(set.orders.size()); ++i)
      if (set.orders[i].nStep == nStep) return Why(unit, set, i);
    return "not there";
  }

  CClass& type = doc.AddClass();
  CBase* pTokyo = &AddBase("東京", {500, 200}, kSideJapan);
  CBase* pHawaii = &AddBase("ハワイ", {900, 300}, kSideAllies);
  CForce* pFleet = &AddForce("第1艦隊", {600, 400}, kSideJapan);
  CForce* pSquadron = &AddForce("第1潜水隊", {610, 420}, kSideJapan, false);
};

enum { kDataButton, kSeaButton, kAirButton, kLandButton };

// Walks the order lists and the button sets to check that each order leads somewhere and that its
// sheet has the right number of rows.
TEST_F(CommandOrders, EveryOrderHasItsFaceAndItsStep) {
  const auto checkSteps = [](const COrderSet& set) {
    // An order must open a further list, show data or carry a step the frame knows; otherwise
    // pressing it would lead nowhere.
    for (const COrder& order : set.orders)
      EXPECT_TRUE(order.list || order.nStep == kShowData || FindFrameStep(order.nStep)) << order.nStep;
  };
  // Starts at 1 because 0 in an order's list field means that it opens no list.
  for (int i = 1; i < kOrderListCount; ++i) {
    const COrderSet set = GetOrderList(static_cast<EOrderList>(i));
    checkSteps(set);
    // A list's sheet has one row more than it has orders, whereas a button sheet below has exactly
    // as many.
    EXPECT_EQ(kCommandSheets[set.sheet].GetRowCount(), static_cast<int>(set.orders.size()) + 1) << "list " << i;
  }
  CBasePoint* const aUnits[] = {pTokyo, pFleet, pSquadron, doc.GetMarker(0)};
  for (CBasePoint* pUnit : aUnits) {
    const auto check = [&](ECommandMode mode) {
      const COrderSet set = GetCommandButtons({doc, *pUnit}, mode);
      // Some units have no buttons in some modes, and then there is no sheet to compare.
      if (set.orders.empty()) return;
      checkSteps(set);
      EXPECT_EQ(kCommandSheets[set.sheet].GetRowCount(), static_cast<int>(set.orders.size())) << "mode " << mode;
    };
    // The phase is varied only for kGiveOrders; the other modes are checked with the last phase
    // still set.
    for (int i = 0; i < kPhaseCount; ++i) {
      doc.GetSinarioHeader().m_nPhase = i;
      check(kGiveOrders);
    }
    for (int i = kGiveOrders + 1; i <= kPickArmyRoute; ++i) check(static_cast<ECommandMode>(i));
    // The buttons of a route being plotted depend on its kind as well, so kPlotRoute is repeated
    // for these five.
    for (const EPlotKind kind : {kPlotOperation, kPlotNewRute, kPlotPath, kPlotRuteSetting, kPlotRuteEdit}) {
      work.m_pPlot->m_nPlotKind = kind;
      check(kPlotRoute);
    }
  }
}

TEST_F(CommandOrders, BasesRefuseWithTheirReason) {
  EXPECT_EQ(WhyButton(*pTokyo, kSeaButton), "");
  EXPECT_EQ(WhyButton(*pTokyo, kAirButton), "");
  EXPECT_EQ(WhyOrder(*pTokyo, kHarbourOrders, kStepShipOrders), "在泊艦なし");
  PutInPort(*pFleet, *pTokyo);
  AddShip(*pFleet);
  EXPECT_EQ(WhyOrder(*pTokyo, kHarbourOrders, kStepShipOrders), "");
  SetWeather(*pTokyo, kTyphoon);
  EXPECT_EQ(WhyButton(*pTokyo, kAirButton), "悪天候航空作戦不可");
  // The ship is still in port, so only the weather can have changed the answer from allowed to
  // refused.
  EXPECT_EQ(WhyOrder(*pTokyo, kHarbourOrders, kStepShipOrders), "台風揚搭不可");
  pTokyo->m_nPortSize = kNoPort;
  EXPECT_EQ(WhyButton(*pTokyo, kSeaButton), "港湾無し");

  EXPECT_EQ(WhyButton(*pHawaii, kAirButton), "非日本軍根拠地");
  // Hawaii has no road either, yet the reason given is its side, which shows that ownership is
  // tested before the links.
  for (const int nStep : {kStepArmyMove, kStepLandAttack, kStepRailMove, kStepTransportRoute, kStepRailTransport})
    EXPECT_EQ(WhyOrder(*pHawaii, kOverlandOrders, nStep), "非日本軍根拠地") << nStep;
  EXPECT_EQ(WhyOrder(*pTokyo, kOverlandOrders, kStepLandAttack), "道路無し");
  // The link is entered on Tokyo's side only, and that is enough for an attack from Tokyo.
  pTokyo->m_pAdjacentBase[0] = pHawaii;
  EXPECT_EQ(WhyOrder(*pTokyo, kOverlandOrders, kStepLandAttack), "");
  // An unarmed base may not attack but may still send by rail, so this side is refused order by
  // order and not as a whole.
  pTokyo->m_nSide = kSideUnarmed;
  EXPECT_EQ(WhyOrder(*pTokyo, kOverlandOrders, kStepLandAttack), "非武装根拠地からは攻撃不可");
  EXPECT_EQ(WhyOrder(*pTokyo, kOverlandOrders, kStepRailMove), "");
}

// Takes the same forces through open sea, coast and port, so that each reason appears as soon as
// the one before it is removed.
TEST_F(CommandOrders, ForcesRefuseWithTheirReason) {
  CShip& ship = AddShip(*pFleet);
  EXPECT_EQ(WhyButton(*pFleet, kLandButton), "５０km以内に敵根拠地無し");
  EXPECT_EQ(WhyOrder(*pFleet, kFleetAtSeaOrders, kStepEnterPort), "入港可能根拠地無し");
  EXPECT_EQ(WhyOrder(*pFleet, kFleetAtSeaOrders, kStepCancelRouteVoyage), "航路・経路は設定されていません");
  pFleet->m_ptPos = pTokyo->m_ptPos + CPoint{3, 0};
  EXPECT_EQ(WhyButton(*pFleet, kLandButton), "５０km以内に敵根拠地無し") << "off its own coast";
  // The same offset of three points counts here, because Hawaii is an enemy base and Tokyo was
  // not.
  pFleet->m_ptPos = pHawaii->m_ptPos + CPoint{3, 0};
  EXPECT_EQ(WhyButton(*pFleet, kLandButton), "");
  EXPECT_EQ(WhyOrder(*pFleet, kFleetAtSeaOrders, kStepEnterPort), "");
  // The two flags bar different orders: the land flag stops the land button, the sea flag stops
  // entering port.
  pFleet->m_bSeaOperationDone = pFleet->m_bLandOperationDone = true;
  EXPECT_EQ(WhyButton(*pFleet, kLandButton), "陸上作戦実行済");
  EXPECT_EQ(WhyOrder(*pFleet, kFleetAtSeaOrders, kStepEnterPort), "海上作戦実行済");

  // Only the sea flag is cleared, since it would otherwise still bar the fleet's sea orders in
  // port.
  pFleet->m_bSeaOperationDone = false;
  PutInPort(*pFleet, *pTokyo);
  EXPECT_EQ(WhyButton(*pFleet, kAirButton), "在泊艦は航空作戦不可");
  EXPECT_EQ(WhyOrder(*pFleet, kForceInPortOrders, kStepFleetSettings), "残航続０の艦が所属している為出港不可");
  // The ship still has no range left, but a ship that has moved is now the reason named, so that
  // test comes first.
  ship.SetMoved();
  EXPECT_EQ(WhyOrder(*pFleet, kForceInPortOrders, kStepFleetSettings), "移動済艦あり 出港不可");

  pSquadron->m_bSurfaced = false;
  EXPECT_EQ(WhyButton(*pSquadron, kAirButton), "潜水中のため航空作戦不可");
  EXPECT_EQ(WhyOrder(*pSquadron, kSquadronAtSeaOrders, kStepSpecialMission), "特殊任務進出海域外");
  EXPECT_EQ(WhyOrder(*pSquadron, kSquadronAtSeaOrders, kStepOffMapPatrol), "マップ外哨戒進出海域外");
  EXPECT_EQ(WhyOrder(*pSquadron, kLandingOrders, kStepLanding), "潜水隊上陸作戦不可");
  CForce& enemy = AddForce("TF16", {800, 300}, kSideAllies);
  EXPECT_EQ(WhyButton(enemy, kSeaButton), "非日本軍艦隊");
  // Turns the same enemy into a submarine squadron, which changes the wording of the refusal.
  enemy.m_bFleet = false;
  doc.GetSinarioHeader().m_nPhase = kPhasePatrol;
  EXPECT_EQ(WhyButton(enemy, kSeaButton), "非日本軍潜水隊") << "one that was seen can be clicked, too";
}

TEST_F(CommandOrders, SupplyAtSeaIsOfferedWhereOilIsShort) {
  CShip& tanker = AddShip(*pFleet);
  tanker.EnsureCargoList();
  tanker.m_pCargoList->Add(kHeavyOil, 100);
  // Tank and capacity are both 50, so the ship is full. At 40 of 50 there is room and supply is
  // offered; the 100 in the cargo stay the same in both cases.
  type.m_nHeavyOil = tanker.m_nHeavyOil = 50;
  EXPECT_EQ(WhyOrder(*pFleet, kSailOrders, kStepPlotRouteAfterSupply), "全艦重油満載");
  tanker.m_nHeavyOil = 40;
  EXPECT_EQ(WhyOrder(*pFleet, kSailOrders, kStepPlotRouteAfterSupply), "");
}

TEST_F(CommandOrders, AFleetThatGoesOnAlongItsRouteIsThePlayersCommand) {
  pFleet->m_nVoyageMode = kVoyagePlotted;
  // The callback returns false although the fleet goes on: it has posted the step to move itself,
  // as the next line checks.
  EXPECT_FALSE(GetOrderList(kFleetAtSeaOrders).orders[0].pConfirm(*pFleet)) << "the usual answers: stay on it, go on";
  EXPECT_EQ(aSteps.back().first, kStepMoveForce);
  EXPECT_TRUE(work.m_pTurn->m_bCommandMode) << "no other order until the Allies have answered";
}

// What waits for a place decides what the same click offers.
TEST_F(CommandOrders, PlacesAreCheckedForWhatWaitsForThem) {
  constexpr int kConfirm = 1;
  CTransportWork& transport = *work.m_pTransport;
  transport.m_pRailMoveSource = pTokyo;
  doc.GetSinarioHeader().m_aSettings[kSetRailwayDistance] = 0;  // 4 bases
  // With a reach of 4 bases, 0 hops is the starting base itself, 1 and 4 are the two ends of what
  // is allowed, and 5 is one too far.
  for (const auto& [nHops, strWhy] :
       std::map<int, std::string>{{0, "始点は選択不可"}, {1, ""}, {4, ""}, {5, "移動可能範囲外"}}) {
    pHawaii->m_nHops = nHops;
    EXPECT_EQ(WhyButton(*pHawaii, kConfirm), strWhy) << nHops;
  }
  EXPECT_EQ(WhyButton(*pFleet, kConfirm), "非根拠地");
  transport.m_pRailMoveSource = nullptr;
  // Two hops would do for a rail move, but a transport route goes on from neighbour to neighbour.
  transport.m_pTransportStartBase = pTokyo;
  pHawaii->m_nHops = 2;
  EXPECT_EQ(WhyButton(*pHawaii, kConfirm), "非隣接根拠地");
  transport.m_pTransportStartBase = nullptr;

  CAir& air = doc.AddAir();
  air.m_nBasing = CAir::kLandBased;
  CAirMissionWork& mission = *work.m_pAirMission;
  // The mission owns the unit, so the reference taken next holds only until this pointer is
  // replaced.
  mission.m_pAirUnit = std::make_unique<CAirForce>();
  CAirForce& unit = *mission.m_pAirUnit;
  unit.m_aSlots[0] = {&air, 0, 9};
  unit.m_pStart = pTokyo;
  unit.m_nRange = 1000;
  mission.m_bPickingTarget = true;
  CBase& near = AddBase("横須賀", {510, 200}, kSideJapan);
  EXPECT_EQ(GetCommandMode(doc), kPickTransfer);
  // Yokosuka is only ten points from Tokyo, so neither range nor side stands in the way and the
  // missing airfield capacity shows.
  EXPECT_EQ(WhyButton(near, kConfirm), "飛行場能力不足");
  near.m_nAirfieldCapacity = 100;
  EXPECT_EQ(WhyButton(near, kConfirm), "");
  EXPECT_EQ(WhyButton(*pHawaii, kConfirm), "非日本軍根拠地");
  // Once the side no longer bars Hawaii, its distance does: it lies 400 points across and 100 down
  // from Tokyo.
  pHawaii->m_nSide = kSideJapan;
  EXPECT_EQ(WhyButton(*pHawaii, kConfirm), "航続範囲外");
  CAir& far = doc.AddAir();
  far.m_nBasing = CAir::kLandBased;
  // The second type could get there, but the unit's own range stays at 1000. The place is still
  // refused, now with the blame on the type of short range.
  far.m_aSlots[0].m_nRange = 9000;
  unit.m_aSlots[1] = {&far, 0, 9};
  EXPECT_EQ(WhyButton(*pHawaii, kConfirm), "航続の短い機種がいるため届きません");
  unit.m_aSlots[1] = {};
  unit.m_nMission = kPassingLow;
  // With a target already set, the next place picked is where the planes land afterwards, and the
  // rules for the side change with it.
  unit.m_pTarget = pTokyo;
  near.m_nSide = kSideUnarmed;
  EXPECT_EQ(GetCommandMode(doc), kPickLanding);
  EXPECT_EQ(WhyButton(near, kConfirm), "");
  near.m_nSide = kSideNeutral;
  EXPECT_EQ(WhyButton(near, kConfirm), "敵根拠地には着陸不可") << "it would keep them";
  // Without a target the unit is picking one again, and the huge range keeps distance out of the
  // answers below.
  unit.m_pTarget = nullptr;
  unit.m_nMission = kBombingHigh;
  unit.m_nRange = 100000;
  // Hawaii was made Japanese above, so it is no longer something to bomb.
  EXPECT_EQ(WhyButton(*pHawaii, kConfirm), "非連合軍根拠地");
  CForce& enemy = AddForce("TF16", {800, 300}, kSideAllies);
  EXPECT_EQ(WhyButton(enemy, kConfirm), "高高度爆撃目標は艦隊不可");
  unit.m_nMission = kBombingLow;
  EXPECT_EQ(WhyButton(enemy, kConfirm), "");
}

// Checks the four buttons for a point on a route by setting the plot's state by hand, from a
// voyage of this turn to a path and an edited route.
TEST_F(CommandOrders, APlottedPointDecidesHowTheRouteGoesOn) {
  enum { kGoOn, kIntoPort, kEndHere, kTakeBack };
  CPlotWork& plot = *work.m_pPlot;
  plot.m_bPlotting = true;
  plot.m_ptLastPlotted = {700, 400};
  plot.m_nPlotRange = 13;
  for (const int x : {680, 690, 700}) plot.m_PlottedRute.AddPoint({x, 400});
  // Three points came from one click, and taking back is counted in clicks. With one click there
  // is nothing to take back; with two there is.
  plot.m_aClicks = {1};
  EXPECT_EQ(WhyButton(*pFleet, kTakeBack), "針路未設定") << "a single click, though the way bends";
  plot.m_aClicks = {1, 2};
  EXPECT_EQ(WhyButton(*pFleet, kTakeBack), "");
  EXPECT_EQ(WhyButton(*pFleet, kGoOn), "残航続無し");
  EXPECT_EQ(WhyButton(*pFleet, kIntoPort), "入港可能根拠地無し");
  // A lack of range stops the route from going on, not from ending where it is.
  EXPECT_EQ(WhyButton(*pFleet, kEndHere), "");
  plot.m_ptLastPlotted = pHawaii->m_ptPos;
  EXPECT_EQ(WhyButton(*pFleet, kIntoPort), "入港可能根拠地無し") << "an enemy's, for this turn's voyage";
  plot.m_nPlotKind = kPlotPath;
  EXPECT_EQ(WhyButton(*pFleet, kIntoPort), "") << "it may have fallen by then";
  plot.m_refusal = "陸地通過";
  // A refusal of the point itself outweighs the checks of the single buttons, even the port that
  // was allowed a moment ago.
  for (const int i : {kGoOn, kIntoPort, kEndHere}) EXPECT_EQ(WhyButton(*pFleet, i), "陸地通過");
  plot.m_nPlotKind = kPlotRuteEdit;
  plot.m_refusal = nullptr;
  plot.m_ptLastPlotted = {0, 300};
  EXPECT_EQ(WhyButton(*pFleet, kIntoPort), "") << "the edge leads to ports beyond the map";
}

// ---- the pages

TEST_F(CommandOrders, EnemiesAreToldOfAsFarAsTheyAreKnown) {
  enum { kAirfield = 10, kMission = 15, kLightOilStock = 0 };
  pHawaii->m_nAirfieldCapacity = 60;
  pHawaii->m_StockNotMoved.SetAmount(kLightOil, 700);
  EXPECT_EQ(GetBasePage(doc, *pHawaii, 0)[kAirfield].strText.substr(0, 3), "---");
  // The summary keeps the 60 of this moment, so the 90 set afterwards must not show. Stocks stay
  // hidden even after a reconnaissance.
  pHawaii->RefreshSummary();
  pHawaii->m_nLastReconnaissance = 0;
  pHawaii->m_nAirfieldCapacity = 90;
  EXPECT_EQ(GetBasePage(doc, *pHawaii, 0)[kAirfield].strText.substr(0, 3), " 60") << "as it was seen";
  EXPECT_EQ(GetBaseStocks(doc, *pHawaii)[kLightOilStock].strText, "--------");
  // Moved and unmoved stock are added up before the comparison: 499 is red, and 499 + 1 = 500 is
  // not.
  pTokyo->m_StockMoved.SetAmount(kLightOil, 499);
  EXPECT_EQ(GetBaseStocks(doc, *pTokyo)[kLightOilStock].color, kRed);
  pTokyo->m_StockNotMoved.SetAmount(kLightOil, 1);
  EXPECT_NE(GetBaseStocks(doc, *pTokyo)[kLightOilStock].color, kRed);

  CLand& engineers = doc.AddLand();
  engineers.m_bEngineers = true;
  pTokyo->m_LandList.Of(&engineers).m_nReady = 90;
  pTokyo->m_nEngineerMission = kBuildEntrenchment;
  pTokyo->SetEngineeringTarget(kBuildEntrenchment, 1000);
  EXPECT_EQ(GetBasePage(doc, *pTokyo, 0)[kMission].color, kRed) << "there is no cement to work with";
  // Men, mission and target stay as they were; the cement alone takes the red away.
  pTokyo->m_StockNotMoved.SetAmount(kCement, 100);
  EXPECT_NE(GetBasePage(doc, *pTokyo, 0)[kMission].color, kRed);

  enum { kShipsPlace = 15 };
  PutInPort(*pFleet, *pTokyo);
  EXPECT_EQ(GetForcePage(doc, *pFleet, 0, false)[kShipsPlace].strText, "東京在泊");
  CBase& sea = doc.AddOffMapBase();
  sea.m_bOffMap = true;
  sea.m_strName = "米国補給線";
  // The link to a base off the map gives the bare name, without the words for lying in port.
  pSquadron->m_pLink = &sea;
  EXPECT_EQ(GetForcePage(doc, *pSquadron, 0, false)[kShipsPlace].strText, "米国補給線") << "it is no port";
  type.m_nType = kBattleship;
  CForce& enemy = AddForce("TF16", {800, 300}, kSideAllies);
  AddShip(enemy);
  EXPECT_EQ(GetForcePage(doc, enemy, 1, false)[0].strText, "1") << "its ships are seen, not what they carry";
  EXPECT_EQ(GetForcePage(doc, enemy, 1, false)[10].strText, "----");
  // This force has no ships and no place, so the three pages must fall back to dashes instead of
  // reading either.
  work.m_pPlot->m_pRoutePlotForce = std::make_unique<CForce>();
  for (int i = 0; i < 3; ++i)
    EXPECT_THAT(GetForcePage(doc, *work.m_pPlot->m_pRoutePlotForce, i, true)[0].strText,
                testing::AnyOf("－", "--", "-------"))
        << "a route without a fleet";
}

}  // namespace
