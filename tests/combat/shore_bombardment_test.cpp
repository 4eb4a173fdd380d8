// A fleet before a base: its way in, what its guns destroy, and the guns that answer.
#include "combat/naval/shore_bombardment.h"

#include "data/forces/army.h"
#include "data/forces/land.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/ship_removal.h"
#include "doc/stage.h"
#include "orders/fleet/approach.h"
#include "orders/fleet/minefield_dialog.h"
#include "ships/fleet_fixture.h"
#include "windows/test_window.h"

namespace {

class ShoreBombardment : public CFleetTest {
 protected:
  struct CRecorder : CShoreBombardmentScreen {
    std::string strTexts;
    void ShowMessage(const std::string& strText, int) override { strTexts += strText + "\n"; }
    int Count(std::string_view text) const {
      int n = 0;
      for (size_t i = strTexts.find(text); i != std::string::npos; i = strTexts.find(text, i + 1)) ++n;
      return n;
    }
  };

  ShoreBombardment() {
    m_base.m_nSide = kSideAllies;
    m_base.m_nFactoryKind = kNoFactory;
    doc.GetWeather().SetAllClear();
  }
  // Of a hull that stands a mine or two; it never runs aground.
  CClass& AddSturdy(int nType, int nWeapon = kNoWeapon, int nGuns = 0) {
    CClass& shipClass = AddClass(nType);
    // With one body in the document already, the new one gets index 1; later calls find two and
    // share it.
    if (doc.GetBodyCount() < 2) doc.AddBody().m_nSize = 20000;
    shipClass.m_pBody = doc.GetBody(1);
    shipClass.m_bLanding = true;
    shipClass.m_nSideArmour = 0;
    // The 5 is the number of salvos on board: in the first test 4 are left to a gun that fired,
    // and 5 to one that didn't.
    shipClass.m_aWeapons[0] = {nWeapon, nGuns, 5};
    return shipClass;
  }
  CRecorder Bombard(CForce& fleet, const CShoreBombardment::COrder& order = {.bBeforeLanding = true}) {
    CRecorder screen;
    CShoreBombardment(doc, fleet, m_base, order).Fight(screen);
    return screen;
  }
  // The base has a battery that answers ships as a gun of theirs, and an army that owns it.
  CArmy& AddBattery(int nShipWeapon, int nGuns, int nAmmunition) {
    CLand& gun = doc.AddLand();
    gun.m_nShipWeapon = nShipWeapon;
    CArmy& army = doc.AddArmy();
    army.m_nType = CArmy::kGarrison;
    army.m_pBase = &m_base;
    army.m_LandList.Of(&gun).m_nReady = nGuns;
    // Ready and Used start with the same amount, so a test can see which is drawn on first.
    army.m_Ready.SetAmount(kAmmunition, nAmmunition);
    army.m_Used.SetAmount(kAmmunition, nAmmunition);
    return army;
  }

  CBase& m_base = doc.AddBase();
  CForce& m_fleet = AddForce();
};

}  // namespace

TEST_F(ShoreBombardment, EveryGunFiresOnceAtItsOwnDistance) {
  m_base.m_nFactoryKind = kIronWorks;
  m_base.m_nProductionPower = 100;
  CClass& ships = AddSturdy(kBattleship, kGun20, 8);
  ships.m_aWeapons[1] = {kGun12, 10, 5};
  ships.m_aWeapons[2] = {kGun7, 10, 5};
  const CShip& ship = AddShip(ships, &m_fleet);
  const CRecorder seen = Bombard(m_fleet);
  // The search wants a line break before the text, which the first message lacks; hence the 1
  // added to reach 14 distances.
  EXPECT_EQ(seen.Count("\n接近距離") + 1, 14) << seen.strTexts;
  EXPECT_EQ(ship.m_aSalvos[0], 4);
  EXPECT_EQ(ship.m_aSalvos[1], 4);
  EXPECT_EQ(ship.m_aSalvos[2], 5) << "it never came so close";
  // Factories are hit by every shell: 8 of 1200, 10 of 410.
  EXPECT_EQ(m_base.m_nProductionPower, 100 - 3 - 1);
  EXPECT_EQ(m_base.m_nLastReconnaissance, doc.GetSinarioHeader().m_nDate);
}

TEST_F(ShoreBombardment, TheToldRateIsTheOneThatCounts) {
  doc.GetSinarioHeader().m_aSettings[kSetShipToShoreHit] = 2;  // 60 percent
  doc.GetWeather().m_aStates.fill(kRain);
  m_base.m_nLastReconnaissance = doc.GetSinarioHeader().m_nDate;
  AddShip(AddClass(kDestroyer), &m_fleet);
  std::string strText;
  // The rate is cut off, not rounded: 39.6 becomes 39, in the result and in the text alike.
  EXPECT_EQ(CShoreBombardment(doc, m_fleet, m_base, {}).GetHitRate(&strText), 39);  // 39.6
  EXPECT_NE(strText.find("最終命中率 39%"), std::string::npos) << strText;
}

TEST_F(ShoreBombardment, CommandersStopWhereTheirGunsCount) {
  // The light guns are the same in the first three rows, so the change from 9 to 8 to 3 comes from
  // the heavy ones. A fleet without guns goes as near as one with kGun12 alone.
  const struct {
    int nHeavy, nLight, nDistance;
  } cases[] = {{kGun46, kGun12, 9}, {kGun20, kGun12, 8}, {kGun12, kGun12, 3}, {kNoWeapon, kNoWeapon, 3}};
  for (const auto& [nHeavy, nLight, nDistance] : cases) {
    CForce& fleet = AddForce(nullptr, kSideAllies);
    CClass& ships = AddSturdy(kBattleship, nHeavy, 8);
    if (nLight) ships.m_aWeapons[1] = {nLight, 8, 5};
    AddShip(ships, &fleet);
    EXPECT_EQ(CShoreBombardment(doc, fleet, m_base, {}).ChooseFinalDistance(), nDistance) << nHeavy;
  }
}

TEST_F(ShoreBombardment, SweepersMakeTheMinefieldSafer) {
  constexpr int kRuns = 400, kShips = 10, kSweepers = 3;
  m_base.m_nSeaMines = 999;  // 40 percent
  CClass &ships = AddSturdy(kTanker), &sweepers = AddSturdy(kMinesweeper);
  const struct {
    EMinesweeping sweeping;
    double dShips, dSweepers;  // how many of a hundred strike a mine
  } cases[] = {{kNoSweeping, 40, 0}, {kNormalSweeping, 34, 0}, {kForcedSweeping, 25, 40}};
  // Chance decides who strikes a mine, so the mean of 400 fleets is compared. With normal sweeping
  // ten ships at 34 percent and sweepers at 0 make 3.4 a fleet; with forced sweeping 2.5 and 1.2
  // make 3.7. The tolerance of 0.3 is about four standard errors if ships strike independently.
  for (const auto& c : cases) {
    int nMined = 0;
    for (int i = 0; i < kRuns; ++i) {
      CForce& fleet = AddForce();
      for (int n = 0; n < kShips; ++n) AddShip(ships, &fleet);
      for (int n = 0; n < kSweepers; ++n) AddShip(sweepers, &fleet);
      nMined += Bombard(fleet, {.sweeping = c.sweeping}).Count("触雷！");
      // The ships go before their force, and DropRemoved ends the run; without this some 15,600
      // ships would pile up in the document over the three cases.
      for (CShip* p : fleet.GetShips()) DeleteShip(doc, p);
      DeleteForce(doc, &fleet);
      doc.DropRemoved();
    }
    EXPECT_NEAR(nMined * 1.0 / kRuns, (kShips * c.dShips + kSweepers * c.dSweepers) / 100, 0.3) << c.sweeping;
  }
}

TEST_F(ShoreBombardment, CoastGunsFireWhatTheyHaveAmmunitionFor) {
  AddShip(AddSturdy(kBattleship), &m_fleet);
  CArmy& army = AddBattery(kGun15, 8, 100);
  const CRecorder seen = Bombard(m_fleet);
  EXPECT_EQ(seen.Count("地上部隊から"), 1) << seen.strTexts;
  EXPECT_EQ(seen.Count("×8発飛来"), 1) << seen.strTexts;
  EXPECT_EQ(army.m_Ready.GetAmount(kAmmunition), 91);  // 1.1 each, rounded up
  // Used isn't touched while Ready can pay: eight shells cost 8.8, so 9 of its 100.
  EXPECT_EQ(army.m_Used.GetAmount(kAmmunition), 100);
  EXPECT_EQ(m_base.m_StockNotMoved.GetAmount(kAmmunition), 91) << "the base shows what its armies have";

  // Two and two are 4, enough for three shells at 1.1 each (3.3, rounded up to 4) but not for a
  // fourth. The battery of eight fires these three, and both stocks end empty, so Used is drawn on
  // once Ready is gone.
  army.m_Ready.SetAmount(kAmmunition, 2);
  army.m_Used.SetAmount(kAmmunition, 2);
  EXPECT_EQ(Bombard(m_fleet).Count("×3発飛来"), 1);
  EXPECT_EQ(army.m_Ready.GetAmount(kAmmunition) + army.m_Used.GetAmount(kAmmunition), 0);
}

TEST_F(ShoreBombardment, CoastGunsThatHurtNobodySilenceTheOthers) {
  CClass& ships = AddSturdy(kBattleship);
  ships.m_nSideArmour = 160;
  AddShip(ships, &m_fleet);
  const CArmy& army = AddBattery(kGun12, 4, 100);
  EXPECT_EQ(Bombard(m_fleet).Count("×   4門"), 1);
  const int nLeft = army.m_Ready.GetAmount(kAmmunition);
  // This battery has no ammunition, yet its presence changes what is told: with eight guns more,
  // no fire from the shore is reported, though the first army still pays for its own.
  AddBattery(kGun12 + 2, 8, 0);  // the 11㎝ one reaches as far
  EXPECT_EQ(Bombard(m_fleet).Count("地上部隊から"), 0);
  EXPECT_LT(army.m_Ready.GetAmount(kAmmunition), nLeft) << "the ammunition is spent all the same";
}

TEST_F(ShoreBombardment, AMinefieldIsFoundBySmallShips) {
  struct CScreen : CStage {
    int nAsked = 0;
    bool bTurnsAway = false;
    bool ChooseSweeping(const CForce&, const CBase&, EMinesweeping&) override { return ++nAsked, !bTurnsAway; }
  } screen;
  m_base.m_nSeaMines = 300;
  AddShip(AddSturdy(kBattleship), &m_fleet);
  // Twenty tries, as finding the field might be a matter of chance; a battleship alone must not
  // find it once.
  for (int i = 0; i < 20; ++i) ApproachBase(doc, m_fleet, m_base, kToBombard, screen);
  EXPECT_EQ(screen.nAsked, 0);
  AddShip(AddSturdy(kMinesweeper), &m_fleet);
  screen.bTurnsAway = true;
  // Reset so that the check after the call shows that turning away uses up the operation.
  m_fleet.m_bLandOperationDone = false;
  EXPECT_EQ(ApproachBase(doc, m_fleet, m_base, kToBombard, screen), kTurnedAway);
  EXPECT_TRUE(m_fleet.m_bLandOperationDone);
  // The sweeper is still there and the screen would still turn away, but a field of 199 isn't
  // asked about: the count stays at 1.
  m_base.m_nSeaMines = 199;
  EXPECT_EQ(ApproachBase(doc, m_fleet, m_base, kToBombard, screen), kApproached);
  EXPECT_EQ(screen.nAsked, 1);
}

TEST_F(ShoreBombardment, WithSweepersEnterGoesThroughAMinefield) {
  m_base.m_nSeaMines = 300;
  AddShip(AddSturdy(kTanker), &m_fleet);
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  EMinesweeping sweeping = kNoSweeping;
  const auto goesOn = [&] {
    bool bGoesOn = false;
    desktop.Play([&](CPlayer& player) {
      player.Start([&] { bGoesOn = AskMinefield(nullptr, m_fleet, m_base, sweeping); });
      player.Key(kKeyEnter);
    });
    return bGoesOn;
  };
  // Enter takes the default, which depends on the fleet: without a minesweeper it turns back, with
  // one it goes on under forced sweeping.
  EXPECT_FALSE(goesOn());
  AddShip(AddSturdy(kMinesweeper), &m_fleet);
  EXPECT_TRUE(goesOn());
  EXPECT_EQ(sweeping, kForcedSweeping);
}
