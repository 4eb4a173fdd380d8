#include "orders/air/fleet_air_plan.h"
#include "orders/air/air_sortie_dialog.h"

#include "data/forces/air_list.h"
#include "fixtures/refusals.h"
#include "orders/air/fleet_air_dialog.h"
#include "orders/air/fleet_air_layout.h"
#include "ships/fleet_fixture.h"
#include "ui/question.h"
#include "windows/test_window.h"

namespace {
class FleetAirPlan : public CFleetTest {
 protected:
  using Numbers = std::vector<int>;
  using Texts = std::vector<std::string>;
  using S = CAutoOrganizeSettings;

  CShip& AddCarrier(int nAircraft = 60, int nLightOil = 100) {
    CClass& type = AddClass(kFleetCarrier);
    type.m_nAircraft = nAircraft;
    type.m_nAirfield = 50;
    type.m_nLightOil = nLightOil;
    type.m_bCarrierAircraft = true;
    return AddShip(type, &fleet);
  }
  // Flies every kind of mission; one ton of light oil each.
  CAir& AddAir(int nRole = CAir::kFighter, int nRange = 1000, int nBasing = CAir::kCarrierBased) {
    CAir& air = doc.AddAir();
    air.m_strName = std::string(1, static_cast<char>('a' + doc.GetAirCount() - 1));
    air.m_nRole = nRole;
    air.m_nBasing = nBasing;
    air.m_nLightOilUse = 10;
    air.m_nLaunchLevel = 40;
    for (const int i : {CAir::kTransferSlot, CAir::kInterceptSlot, CAir::kReconSlot, CAir::kBombSlot1})
      air.m_aSlots[i].m_nRange = nRange;
    return air;
  }
  static void Put(CShip& ship, CAir& air, int nReady) { ship.m_pAirList->Of(&air).m_nReady = nReady; }
  static void SetLoad(CAir& air, int nSlot, int nRange, int nLoad, int nCount = 1) {
    air.m_aSlots[nSlot] = {nRange, false, nLoad, nCount, nullptr};
  }
  CFleetAirPlan Plan(int nMission, int nLevel = -1, int nRaiders = 0) {
    return {fleet, {.nMission = nMission, .nLevel = nLevel, .nRaiders = nRaiders}};
  }
  static Texts Refusals(const CFleetAirPlan& plan) {
    Texts aTexts;
    for (int i = 0; i < plan.GetShown().GetListSize(); ++i) aTexts.push_back(ToText(plan.CheckEntry(i)));
    return aTexts;
  }
  // Of all ships, one after the other.
  static Numbers Counts(const CFleetAirPlan& plan) {
    Numbers aCounts;
    for (int i = 0; i < plan.GetShipCount(); ++i)
      for (const CAirOrganizeEntry& entry : plan.GetGroup(i).m_aEntries) aCounts.push_back(entry.m_nAssigned);
    return aCounts;
  }

  CForce& fleet = AddForce();
};
}  // namespace

// ---- who can't go

TEST_F(FleetAirPlan, EachMissionTellsWhoCantGo) {
  CShip& carrier = AddCarrier();
  CAir& torpedoes = AddAir(CAir::kBomber);
  SetLoad(torpedoes, CAir::kBombSlot1, 1000, CAirEquipment::kTorpedo);
  torpedoes.m_bNight = true;
  CAir& landBased = AddAir(CAir::kFighter, 1000, CAir::kLandBased);
  CAir& missiles = AddAir(CAir::kBomber);
  SetLoad(missiles, CAir::kBombSlot1, 1000, CAirEquipment::kGuidedWeapon);
  CAir& floats = AddAir(CAir::kReconnaissance, 1000, CAir::kFloatPlane);
  CAir& heavy = AddAir();
  heavy.m_nLaunchLevel = 51;
  CAir& stranded = AddAir(CAir::kFighter, 0);
  CAir& missile = AddAir(CAir::kAntiShipMissile, 1000, CAir::kMissile);
  for (CAir* p : {&torpedoes, &landBased, &missiles, &floats, &heavy, &stranded, &missile}) Put(carrier, *p, 5);

  const std::string deck = "飛行場能力不足", alone = "誘導弾直接編成不可", armed = "誘導弾装備機は艦船からの発進不可",
                    night = "夜間使用不可";
  const std::pair<int, Texts> kExpected[] = {
      {kTransfer, {"", "", "", "", deck, "移動任務使用不可", alone}},
      {kReconFlight, {"", "陸上機は偵察不可", "", "", deck, "偵察使用不可", alone}},
      {kRegularPatrol, {"", "陸上機哨戒不可", "", "", "", "哨戒使用不可", alone}},
      {kTemporaryPatrol, {"", "陸上機哨戒不可", "", "", deck, "哨戒使用不可", alone}},
      {kBombingLow, {"", "陸上機は通常爆撃不可", armed, "", deck, "爆撃使用不可", alone}},
      {kBombingHigh, {"高高度爆撃魚雷使用不可", "陸上機は通常爆撃不可", armed, "", deck, "爆撃使用不可", alone}},
      {kBombingNight, {"", "陸上機は通常爆撃不可", night, night, deck, "爆撃使用不可", night}},
      {kPassingLow, {"", "", armed, "", deck, "爆撃使用不可", alone}},
      {kInterceptLow, {"", "陸上機迎撃使用不可", "", "", deck, "迎撃使用不可", alone}},
      {kInterceptNight, {"", "陸上機迎撃使用不可", night, night, deck, "迎撃使用不可", night}},
      {kCounterAttack, {"", "航空反撃参加不可", armed, "航空反撃参加不可", deck, "爆撃使用不可", alone}},
      {kInterception, {"", "陸上機迎撃使用不可", "", "", deck, "迎撃使用不可", alone}}};
  for (const auto& [nMission, aTexts] : kExpected)
    EXPECT_EQ(Refusals(Plan(nMission, 9)), aTexts) << AirMissionNames[nMission];

  carrier.m_nUpper = 499;
  EXPECT_EQ(Refusals(Plan(kTransfer)), Texts(7, "損害大！航空機発進不可"));
  Put(carrier, torpedoes, 50);
  EXPECT_EQ(Refusals(Plan(kTransfer)), Texts(7, "輸送モード艦発進不可")) << "too many aboard to work";
}

TEST_F(FleetAirPlan, OneTypeOfOneShipPatrolsRegularly) {
  CAir &a = AddAir(), &b = AddAir();
  CShip &first = AddCarrier(70), &second = AddCarrier();
  for (CShip* p : {&first, &second}) {
    Put(*p, a, 10);
    Put(*p, b, 10);
  }
  CFleetAirPlan plan = Plan(kRegularPatrol);
  plan.ShowShip(1);
  plan.SetEntryCount(1, 1);
  EXPECT_EQ(Refusals(plan), (Texts{"定期哨戒は１艦：１機種限定", ""}));
  EXPECT_EQ(plan.GetRange(), 70) << "against submarines, unless the player says otherwise";
  EXPECT_TRUE(plan.IsComplete());
  plan.ShowShip(0);
  EXPECT_EQ(Refusals(plan), (Texts{"定期哨戒は１艦：１機種限定", "定期哨戒は１艦：１機種限定"}));
  const CAirSortie sortie = plan.MakeSortie();
  EXPECT_EQ(sortie.groups[1]->m_pShip, &second);
  EXPECT_EQ(sortie.groups[1]->m_aEntries[1].m_nAssigned, 1);
  EXPECT_EQ(sortie.groups[0]->m_nLightOilUsed + sortie.groups[1]->m_nLightOilUsed, 0);
}

// ---- how many go

TEST_F(FleetAirPlan, EachShipHasItsOwnLightOil) {
  CAir& air = AddAir();
  Put(AddCarrier(50, 12), air, 30);
  Put(AddCarrier(60), air, 30);
  AddShip(AddClass(kDestroyer), &fleet);
  CFleetAirPlan plan = Plan(kTransfer);
  ASSERT_EQ(plan.GetShipCount(), 3);
  for (int i = 0; i < 2; ++i) {
    plan.ShowShip(i);
    plan.SetEntryCount(0, kMaximumAmount);
  }
  EXPECT_EQ(Counts(plan), (Numbers{30, 12})) << "the larger carrier first";
  air.m_nLightOilUse = 0;
  plan.SetEntryCount(0, 20);
  EXPECT_EQ(Counts(plan), (Numbers{30, 20}));
  plan.RemoveSlot(0);
  EXPECT_FALSE(plan.IsComplete());
}

TEST_F(FleetAirPlan, LevelsLimitADefenceAndACounterAttack) {
  Put(AddCarrier(), AddAir(), 45);
  const struct {
    int nMission, nLevel, nMost;
  } kCases[] = {{kInterceptLow, 0, 0},  {kInterceptLow, 3, 3},  {kInterception, 12, 45},
                {kCounterAttack, 1, 0}, {kCounterAttack, 2, 5}, {kCounterAttack, 8, 45}};
  for (const auto& c : kCases) {
    CFleetAirPlan plan = Plan(c.nMission, c.nLevel, 7);
    plan.SetEntryCount(0, kMaximumAmount);
    EXPECT_EQ(plan.GetCount(), c.nMost) << c.nMission << " " << c.nLevel;
    plan.AutoOrganize({});
    EXPECT_EQ(plan.GetCount(), c.nMost) << c.nMission << " " << c.nLevel;
    plan.FillShip();
    EXPECT_EQ(plan.GetCount(), c.nMost) << c.nMission << " " << c.nLevel;
  }
  CFleetAirPlan plan = Plan(kInterceptLow, 0, 7);
  plan.SetEntryCount(0, 20);
  EXPECT_EQ(plan.GetCount(), 20) << "the player may insist";
  plan.SetEntryCount(0, kMaximumAmount);
  EXPECT_EQ(plan.GetCount(), 0);
}

TEST_F(FleetAirPlan, EightAircraftOfAllShipsMakeAPatrol) {
  CAir& air = AddAir(CAir::kReconnaissance);
  for (int i = 0; i < 2; ++i) Put(AddCarrier(), air, 20);
  CFleetAirPlan plan = Plan(kTemporaryPatrol);
  plan.SetEntryCount(0, 3);
  plan.ShowShip(1);
  EXPECT_FALSE(plan.IsComplete());
  plan.SetEntryCount(0, kMaximumAmount);
  EXPECT_EQ(Counts(plan), (Numbers{3, 5}));
  EXPECT_TRUE(plan.IsComplete());
  plan.SetEntryCount(0, 12);
  EXPECT_FALSE(plan.IsComplete());
  plan.ShowShip(0);
  plan.SetEntryCount(0, kMaximumAmount);
  EXPECT_EQ(Counts(plan), (Numbers{0, 12})) << "never less than none";
}

TEST_F(FleetAirPlan, OtherLoadsOfATypeGiveWay) {
  CAir& bomber = AddAir(CAir::kBomber);
  SetLoad(bomber, CAir::kBombSlot2, 800, CAirEquipment::kTorpedo);
  Put(AddCarrier(), bomber, 10);
  CFleetAirPlan plan = Plan(kPassingLow);
  plan.SetEntryCount(0, 6);
  EXPECT_EQ(plan.GetRange(), 2000) << "there is no way back";
  plan.SetEntryCount(1, 7);
  EXPECT_EQ(Counts(plan), (Numbers{3, 7}));
  EXPECT_EQ(plan.GetRange(), 1600);
  plan.FillShip();
  EXPECT_EQ(Counts(plan), (Numbers{10, 0}));
}

TEST_F(FleetAirPlan, FormationTakesSixTypes) {
  CShip &large = AddCarrier(70), &small = AddCarrier();
  for (int i = 0; i < 7; ++i) Put(i < 5 ? large : small, AddAir(), 5);
  CFleetAirPlan plan = Plan(kTransfer);
  plan.FillShip();
  plan.ShowShip(1);
  plan.FillShip();
  EXPECT_EQ(Counts(plan), (Numbers{5, 5, 5, 5, 5, 5, 0}));
  EXPECT_EQ(Refusals(plan), (Texts{"", "編隊最大６機種"}));
  plan.ClearShip();
  EXPECT_EQ(Refusals(plan), (Texts{"", ""}));
  plan.AutoOrganize({});
  EXPECT_EQ(Counts(plan), (Numbers{5, 5, 5, 5, 5, 5, 0}));
}

// ---- by itself

TEST_F(FleetAirPlan, LongestRangeGoesFirst) {
  CAir &near = AddAir(CAir::kFighter, 1000), &far = AddAir(CAir::kBomber, 1200);
  CShip &carrier = AddCarrier(70), &other = AddCarrier(60, 25);
  CClass& battleship = AddClass(kBattleship);
  battleship.m_nAircraft = 10;
  battleship.m_nAirfield = 50;
  CShip& tender = AddShip(battleship, &fleet);
  Put(carrier, near, 30);
  Put(carrier, far, 3);
  Put(other, far, 20);
  Put(other, near, 20);
  Put(tender, far, 4);

  const struct {
    int nMission;
    S settings;
    Numbers aCounts;
  } kCases[] = {{kTransfer, {}, {30, 3, 20, 5, 4}},
                {kTransfer, {.nMinRange = 1100}, {0, 3, 20, 0, 4}},
                {kTransfer, {.nAircraft = S::kFighters, .nSource = S::kCarriers}, {30, 0, 0, 20, 0}},
                {kReconFlight, {}, {30, 3, 20, 5, 4}},
                {kTransfer, {.nSource = S::kOtherShips}, {0, 0, 0, 0, 4}},
                {kTemporaryPatrol, {}, {0, 0, 8, 0, 0}}};
  for (const auto& c : kCases) {
    CFleetAirPlan plan = Plan(c.nMission);
    plan.AutoOrganize(c.settings);
    EXPECT_EQ(Counts(plan), c.aCounts) << &c - kCases;
  }
}

TEST_F(FleetAirPlan, LoadFollowsThePlayersPreference) {
  CAir& torpedoes = AddAir(CAir::kBomber);
  SetLoad(torpedoes, CAir::kBombSlot1, 1800, CAirEquipment::kSmallBomb);
  SetLoad(torpedoes, CAir::kBombSlot2, 1000, CAirEquipment::kLargeBomb);
  SetLoad(torpedoes, CAir::kBombSlot3, 1200, CAirEquipment::kTorpedo);
  CAir& fighter = AddAir();
  SetLoad(fighter, CAir::kBombSlot1, 1500, CAirEquipment::kNoLoad, 0);
  SetLoad(fighter, CAir::kBombSlot2, 900, CAirEquipment::kSmallBomb);
  CShip& carrier = AddCarrier();
  Put(carrier, fighter, 5);
  Put(carrier, torpedoes, 5);
  Put(AddCarrier(), torpedoes, 5);

  const struct {
    int nMission, nLoad, nMinRange;
    Numbers aCounts;
  } kCases[] = {{kBombingLow, S::kTorpedoes, 0, {5, 0, 0, 0, 5, 0, 0, 5}},
                {kBombingLow, S::kLightBombs, 0, {5, 0, 5, 0, 0, 5, 0, 0}},
                {kBombingLow, S::kHeavyBombs, 0, {0, 5, 0, 5, 0, 0, 5, 0}},
                {kBombingLow, S::kTorpedoes, 1200, {5, 0, 0, 0, 5, 0, 0, 5}},
                {kBombingLow, S::kTorpedoes, 1300, {5, 0, 5, 0, 0, 5, 0, 0}},
                {kPassingLow, S::kTorpedoes, 2000, {5, 0, 0, 0, 5, 0, 0, 5}},
                {kBombingHigh, S::kTorpedoes, 1000, {5, 0, 0, 5, 0, 0, 5, 0}},
                {kBombingLow, S::kHeavyBombs, 900, {0, 5, 0, 5, 0, 0, 5, 0}},
                {kBombingLow, S::kLightBombs, 2000, {0, 0, 0, 0, 0, 0, 0, 0}}};
  for (const auto& c : kCases) {
    CFleetAirPlan plan = Plan(c.nMission);
    plan.AutoOrganize({.nLoad = c.nLoad, .nMinRange = c.nMinRange});
    EXPECT_EQ(Counts(plan), c.aCounts) << c.nMission << " " << c.nLoad << " " << c.nMinRange;
  }
}

// ---- the window

TEST_F(FleetAirPlan, PlayerTakesAircraftFromEachShip) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  Log told;
  SetAnswerer([&](const CQuestion& question) { return told.push_back(question.strText), 1; });
  CAir &fighter = AddAir(), &heavy = AddAir();
  heavy.m_nLaunchLevel = 60;
  CShip &first = AddCarrier(70), &second = AddCarrier();
  Put(first, fighter, 10);
  Put(second, heavy, 10);
  Put(second, fighter, 20);
  CAirSortie sortie;
  desktop.Play([&](CPlayer& player) {
    const auto organize = [&] { OrganizeFleetSortie(nullptr, fleet, {.nMission = kTransfer}, sortie); };
    const auto useFirstRow = [&] {
      player.MoveTo(player.GetWindow(), kAirPlanList.TopLeft() + CPoint{20, 9});
      player.DoubleClick();
    };
    player.Start(organize);
    CWnd& dialog = player.GetWindow();
    useFirstRow();
    player.Type("7");
    // Another ship is chosen before the amount has been entered.
    player.Click(dialog, kFleetAirShips.TopLeft() + CPoint{20, 27});
    useFirstRow();
    EXPECT_EQ(told, Log{"飛行場能力不足"});
    player.Click(dialog, RectCenter(kFleetAirFillShip.place));
    player.Key(kKeyEnter);
    EXPECT_EQ(sortie.pUnit->GetAircraftCount(), 20);

    player.Start(organize);  // goes on with these
    useFirstRow();
    player.Type("4");
    player.Key(kKeyEnter);
    player.Click(player.GetWindow(), RectCenter(AirPlanOk(kFleetAirLayout).place));
  });
  SetAnswerer({});
  EXPECT_EQ(sortie.pUnit->GetAircraftCount(), 24);
  EXPECT_EQ(sortie.pUnit->m_pStart, &fleet);
  EXPECT_EQ(sortie.groups[1]->m_pShip, &second);
  EXPECT_EQ(first.m_pAirList->Of(&fighter).m_nReady, 10) << "nothing has left yet";
}

TEST_F(FleetAirPlan, TooFewForAPatrolAreTakenWithoutAWord) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  Log told;
  SetAnswerer([&](const CQuestion& question) { return told.push_back(question.strText), 1; });
  Put(AddCarrier(), AddAir(CAir::kReconnaissance), 3);
  CAirSortie sortie;
  bool bLeft = false;
  desktop.Play([&](CPlayer& player) {
    player.Start([&] {
      OrganizeFleetSortie(nullptr, fleet, {.nMission = kTemporaryPatrol}, sortie);
      bLeft = true;
    });
    for (int i = 0; i < 3; ++i) player.Key(kKeyEnter);  // automatically, with these settings; it isn't complete
    EXPECT_FALSE(bLeft);
    player.Key(kKeyEscape);
    EXPECT_TRUE(bLeft);
  });
  SetAnswerer({});
  EXPECT_EQ(told, Log{});
  EXPECT_FALSE(sortie.pUnit);
}
