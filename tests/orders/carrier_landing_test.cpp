// Air units come home to the ships of their fleet.
#include "orders/air/carrier_landing.h"
#include "orders/air/air_sortie_dialog.h"

#include "orders/air/carrier_landing_layout.h"
#include "platform/player.h"
#include "ships/fleet_fixture.h"
#include "ui/amount.h"
#include "ui/question.h"

namespace {

class CarrierLanding : public CFleetTest {
 protected:
  CarrierLanding() {
    SetAnswerer([this](const CQuestion& question) { return m_aTold.push_back(question.strText), m_nAnswer; });
  }
  ~CarrierLanding() override { SetAnswerer({}); }

  CShip& AddCarrier(int nAircraft, int nAirfield = 100) {
    CClass& type = AddClass(kFleetCarrier, "空母");
    type.m_nAircraft = nAircraft;
    type.m_nAirfield = nAirfield;
    type.m_bCarrierAircraft = true;
    return AddShip(type, &m_fleet);
  }
  CAir& AddAir(int nRole, int nLaunchLevel = 50, int nBasing = CAir::kCarrierBased) {
    CAir& air = doc.AddAir();
    air.m_strName = "機" + std::to_string(doc.GetAirCount());
    air.m_nRole = nRole;
    air.m_nLaunchLevel = nLaunchLevel;
    air.m_nBasing = nBasing;
    return air;
  }
  void Fly(std::initializer_list<std::pair<CAir*, int>> groups) {
    for (int i = 0; const auto& [pType, nCount] : groups) m_unit.m_aSlots[i++] = {pType, 0, nCount};
  }
  static int Used(const CShip& ship, const CAir& air) {
    const int i = ship.m_pAirList ? ship.m_pAirList->FindType(&air) : -1;
    return i < 0 ? 0 : (*ship.m_pAirList)[i].m_nUsed;
  }
  // Of the first two ships: what lands there of the first two types.
  static std::vector<int> Landings(const CCarrierLanding& landing) {
    return {landing.GetLanding(0, 0), landing.GetLanding(0, 1), landing.GetLanding(1, 0), landing.GetLanding(1, 1)};
  }

  CForce& m_fleet = AddForce();
  CAirForce m_unit;
  CAir& m_fighter = AddAir(CAir::kFighter);
  CAir& m_bomber = AddAir(CAir::kBomber);
  std::vector<std::string> m_aTold;
  int m_nAnswer = 1;
};

}  // namespace

// ---- by the player

TEST_F(CarrierLanding, MethodsSpreadTheAircraftEachInItsWay) {
  AddCarrier(5);
  AddCarrier(10);
  Fly({{&m_fighter, 8}, {&m_bomber, 6}});
  CCarrierLanding landing(m_fleet, m_unit);
  landing.FillByType();
  EXPECT_EQ(Landings(landing), (std::vector{8, 2, 0, 4})) << "the larger ship first";
  landing.SpreadByType();
  EXPECT_EQ(Landings(landing), (std::vector{4, 5, 4, 1}));
  landing.FillByShip();
  EXPECT_EQ(Landings(landing), (std::vector{5, 5, 3, 1}));
  EXPECT_EQ(landing.GetRemaining(), 0);
  landing.ClearType(0);
  EXPECT_EQ(landing.GetRemaining(0), 8);
  landing.ClearShip(1);
  EXPECT_EQ(Landings(landing), (std::vector{0, 5, 0, 0}));
}

TEST_F(CarrierLanding, AmountsAreCutToRoomAndNumber) {
  CShip& ship = AddCarrier(10);
  ship.m_pAirList->Of(&m_bomber).m_nReady = 3;
  Fly({{&m_fighter, 5}, {&m_bomber, 6}});
  CCarrierLanding landing(m_fleet, m_unit);
  landing.SetLanding(0, 0, 99);
  EXPECT_EQ(landing.GetLanding(0, 0), 5);
  landing.SetLanding(0, 1, kMaximumAmount);
  EXPECT_EQ(landing.GetLanding(0, 1), 2);
  landing.SetLanding(0, 1, kMaximumAmount);
  EXPECT_EQ(landing.GetLanding(0, 1), 2) << "its own number leaves room for the new one";
  EXPECT_EQ(landing.GetAircraft(0).GetSpaceUsed(), 10);
  landing.SetLanding(0, 0, 0);
  EXPECT_EQ(landing.GetRoom(0), 5);

  ship.m_pAirList->Of(&m_bomber).m_nReady = 11;
  landing.Clear();
  EXPECT_STREQ(landing.CheckLanding(0, 0), "輸送モード艦着艦不可") << "it only transports";
  landing.SetLanding(0, 0, kMaximumAmount);
  landing.FillByType();
  EXPECT_EQ(landing.GetRemaining(), 11);
}

TEST_F(CarrierLanding, ShipsRefuseWhatTheyCantTake) {
  CShip& carrier = AddCarrier(50);
  const std::pair<int, const char*> kBasings[] = {{CAir::kCarrierBased, nullptr},
                                                  {CAir::kLandBased, "陸上機着艦不可"},
                                                  {CAir::kFloatPlane, "水上機着艦不可"},
                                                  {CAir::kShipFloatPlane, "艦水機着艦不可"},
                                                  {CAir::kSubmarineBorne, "潜水機着艦不可"},
                                                  {CAir::kMissile, nullptr}};
  for (const auto& [nBasing, pszWhy] : kBasings) {
    Fly({{&AddAir(CAir::kBomber, 50, nBasing), 4}});
    CCarrierLanding landing(m_fleet, m_unit);
    EXPECT_STREQ(landing.CheckLanding(0, 0), pszWhy) << nBasing;
    landing.SpreadByType();
    EXPECT_EQ(landing.GetRemaining(), pszWhy ? 4 : 0) << nBasing;
  }
  carrier.m_nUpper = 499;
  EXPECT_STREQ(CCarrierLanding(m_fleet, m_unit).CheckLanding(0, 0), "損害大！航空機着艦不可");
}

TEST_F(CarrierLanding, TheUnitKeepsWhatIsLost) {
  CShip& ship = AddCarrier(10);
  // One type with two loads.
  Fly({{&m_fighter, 3}, {&m_bomber, 5}, {&m_bomber, 6}});
  CCarrierLanding landing(m_fleet, m_unit);
  landing.FillByType();
  EXPECT_EQ(landing.GetAircraft(0).GetSpaceUsed(), 10);
  landing.Finish();
  EXPECT_EQ(Used(ship, m_fighter), 3);
  EXPECT_EQ(Used(ship, m_bomber), 7);
  EXPECT_EQ(m_unit.GetSlotCount(), 1);
  EXPECT_EQ(m_unit.GetTotalCount(), 4);
}

// The lists kept at take-off still name the types that are in the air.
TEST_F(CarrierLanding, TypesGetBackTheirPlacesAboard) {
  const auto land = [&](int nMission, bool bPlayer) {
    CShip& ship = AddCarrier(20);
    ship.m_pAirList->Of(&m_fighter);
    ship.m_pAirList->Of(&m_bomber).m_nReady = 5;
    ship.BackupAirList();
    ship.m_pAirList->RemoveEmptyEntries();
    m_unit.m_nMission = nMission;
    Fly({{&m_fighter, 4}});
    if (bPlayer) {
      CCarrierLanding landing(m_fleet, m_unit);
      landing.FillByType();
      landing.Finish();
    } else {
      LandOnFleet(m_fleet, m_unit);
    }
    EXPECT_EQ(Used(ship, m_fighter), 4);
    const bool bFirst = ship.m_pAirList->FindType(&m_fighter) == 0;
    ship.m_pLocation = nullptr;
    return bFirst;
  };
  EXPECT_TRUE(land(kReconFlight, true));
  EXPECT_TRUE(land(kReconFlight, false));
  EXPECT_FALSE(land(kRegularPatrol, true));
  EXPECT_FALSE(land(kRegularPatrol, false));
  EXPECT_TRUE(land(kTemporaryPatrol, true));
  EXPECT_FALSE(land(kTemporaryPatrol, false));
}

TEST_F(CarrierLanding, ThePlayerLandsThem) {
  AddCarrier(10);
  CShip& small = AddCarrier(5);
  CAir& floatPlane = AddAir(CAir::kReconnaissance, 50, CAir::kFloatPlane);
  Fly({{&m_fighter, 8}, {&floatPlane, 2}});
  CHeadlessDesktop desktop;
  desktop.Play([&](CPlayer& player) {
    bool bOver = false;
    player.Start([&] { AskLandingOnFleet(nullptr, m_fleet, m_unit), bOver = true; });
    CWnd& dialog = player.GetWindow();
    player.Click(dialog, RectCenter(LandingRow(1)));
    EXPECT_EQ(m_aTold, std::vector<std::string>{"水上機着艦不可"});
    player.Click(dialog, RectCenter(LandingRow(2)));
    player.Click(dialog, {kLandingShips.left + 10, kLandingShips.top + 27});  // the second ship
    player.Click(dialog, RectCenter(LandingRow(0)));
    player.Type("3");
    player.Key(kKeyEnter);
    player.Key(kKeyEscape);
    m_nAnswer = 2;
    player.Key(kKeyEnter);
    EXPECT_EQ(m_aTold.size(), 2u) << "seven are still in the air";
    EXPECT_FALSE(bOver);
    m_nAnswer = 1;
    player.Click(dialog, RectCenter(kLandingFinish.place));
    EXPECT_TRUE(bOver);
  });
  EXPECT_EQ(Used(small, m_fighter), 3);
  EXPECT_EQ(m_unit.GetTotalCount(), 7);
}

TEST_F(CarrierLanding, WithoutShipsAllAreLost) {
  Fly({{&m_fighter, 8}});
  CHeadlessDesktop desktop;
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { AskLandingOnFleet(nullptr, m_fleet, m_unit); });
    for (const CRect& place : {LandingRow(0), kLandingClearShip.place, kLandingFillByShip.place, kLandingShips})
      player.Click(player.GetWindow(), RectCenter(place));
    player.Key(kKeyEnter);
  });
  EXPECT_EQ(m_aTold.size(), 1u);
  LandOnFleet(m_fleet, m_unit);
  EXPECT_EQ(m_unit.GetTotalCount(), 8);
}

// ---- by the rules

TEST_F(CarrierLanding, FightersAndOthersTakeTurnsTheHeaviestFirst) {
  CShip& ship = AddCarrier(4);
  CAir& heavy = AddAir(CAir::kBomber, 60);
  Fly({{&m_fighter, 2}, {&m_bomber, 3}, {&heavy, 1}});
  LandOnFleet(m_fleet, m_unit);
  EXPECT_EQ(Used(ship, m_fighter), 2);
  EXPECT_EQ(Used(ship, heavy), 1);
  EXPECT_EQ(Used(ship, m_bomber), 1);
  EXPECT_EQ(m_unit.GetTotalCount(), 2);
}

TEST_F(CarrierLanding, ShortDecksAreFilledFirst) {
  CShip &large = AddCarrier(20, 60), &small = AddCarrier(3, 50), &full = AddCarrier(6, 40), &over = AddCarrier(6, 45);
  full.m_pAirList->Of(&m_bomber).m_nReady = 6;
  over.m_pAirList->Of(&m_bomber).m_nReady = 7;
  CAir& heavy = AddAir(CAir::kFighter, 60);
  CAir& light = AddAir(CAir::kFighter, 45);
  CAir& scout = AddAir(CAir::kReconnaissance, 0);
  Fly({{&heavy, 2}, {&m_fighter, 4}, {&light, 1}, {&scout, 1}});
  LandOnFleet(m_fleet, m_unit);
  EXPECT_EQ(Used(large, heavy), 2);
  EXPECT_EQ(Used(small, m_fighter), 3);
  EXPECT_EQ(Used(large, m_fighter), 1);
  EXPECT_EQ(Used(over, light), 1) << "above its capacity it still takes some, exactly full it doesn't";
  EXPECT_EQ(full.m_pAirList->GetTotalAircraft(), 6);
  EXPECT_TRUE(m_unit.IsEmpty()) << "a scout lands even without a launch level";
}

TEST_F(CarrierLanding, NoAircraftVanishesUncounted) {
  for (int nRun = 0; nRun < 300; ++nRun) {
    for (CShip* p : doc.GetShipArray()) p->m_pLocation = nullptr;
    const int nShips = Random(4);
    for (int i = 0; i < nShips; ++i) {
      CShip& ship = AddCarrier(1 + Random(30), 40 + Random(30));
      if (Random(4) == 0) ship.m_nUpper = 400;
      ship.m_pAirList->Of(&m_bomber).m_nReady = Random(20);
    }
    m_unit.ClearSlots();
    const int nSlots = 1 + Random(6);
    for (int i = 0; i < nSlots; ++i) m_unit.m_aSlots[i] = {doc.GetAir(Random(2)), i, 1 + Random(20)};
    m_unit.m_nMission = Random(kAirMissionCount);
    const auto count = [&] {
      const CShipArray ships = doc.GetShipArray().GetShipsAt(&m_fleet);
      return ships.Sum([](const CShip& ship) { return ship.GetAircraftAboard(); }) + m_unit.GetTotalCount();
    };
    const int nBefore = count();
    if (Random(2)) {
      LandOnFleet(m_fleet, m_unit);
    } else {
      CCarrierLanding landing(m_fleet, m_unit);
      const auto method = std::array{&CCarrierLanding::FillByType, &CCarrierLanding::SpreadByType,
                                     &CCarrierLanding::FillByShip}[Random(3)];
      (landing.*method)();
      landing.Finish();
    }
    ASSERT_EQ(count(), nBefore) << nRun;
  }
}
