/*
 * Checks which aircraft of a base may join a mission, how many of them go, and what they load. A
 * test stocks one base, makes a plan for a mission, changes its rows by hand or lets it organize
 * itself, and compares the refusal texts and the counts row by row. The last tests go through the
 * windows instead, with a player pressing keys on a headless desktop, and look at the sortie that
 * comes out. Rows follow the base's list of aircraft, and in bombing missions a type has a row for
 * each of its loads, so the order in which a test adds types decides the row numbers it uses.
 */
#include "orders/air/base_air_plan.h"
#include "orders/air/air_sortie_dialog.h"

#include "data/forces/land.h"
#include "doc/world_of_bases.h"
#include "fixtures/refusals.h"
#include "orders/air/air_cargo.h"
#include "orders/air/air_cargo_dialog.h"
#include "orders/air/air_cargo_layout.h"
#include "orders/air/base_air_dialog.h"
#include "orders/air/base_air_layout.h"
#include "ui/question.h"
#include "windows/test_window.h"

namespace {
// A single base with room for 100 aircraft on its airfield and 1000 tons each of light oil and
// ammunition. Tests that want a limit to bite lower one of these or add more aircraft than fit.
class BaseAirPlan : public WorldOfBases {
 protected:
  void SetUp() override {
    // The parent's set-up has to come first, as the base is added to the world it prepares.
    WorldOfBases::SetUp();
    pBase = &AddBase("高雄");
    pBase->m_nAirfieldCapacity = 100;
    pBase->m_StockNotMoved.SetAmount(kLightOil, 1000);
    pBase->m_StockNotMoved.SetAmount(kAmmunition, 1000);
  }

  // Flies every kind of mission; one ton of light oil each.
  CAir& AddAir(const std::string& strName, int nRole, int nReady, int nRange = 1000) {
    CAir& air = m_Doc.AddAir();
    air.m_strName = strName;
    air.m_nRole = nRole;
    air.m_nBasing = CAir::kLandBased;
    // Counted in tenths of a ton, so 180 aircraft need 180 tons.
    air.m_nLightOilUse = 10;
    // Well below the airfield's 100, so the field refuses no type unless a test raises this level.
    air.m_nLaunchLevel = 40;
    // One range serves for transfer, interception, reconnaissance and the first bomb load. A test
    // that needs a second load, or another range for bombing, calls SetLoad afterwards.
    for (const int i : {CAir::kTransferSlot, CAir::kInterceptSlot, CAir::kReconSlot, CAir::kBombSlot1})
      air.m_aSlots[i].m_nRange = nRange;
    pBase->m_AirList.Of(&air).m_nReady = nReady;
    return air;
  }
  // Replaces the whole slot, so the range that AddAir gave it is lost and has to be passed again.
  static void SetLoad(CAir& air, int nSlot, int nRange, int nLoad, int nCount = 1, CAir* pMissile = nullptr) {
    air.m_aSlots[nSlot] = {nRange, false, nLoad, nCount, pMissile};
  }
  CBaseAirPlan Plan(int nMission, int nLevel = -1, int nRaiders = 0) {
    return {*pBase, {.nMission = nMission, .nLevel = nLevel, .nRaiders = nRaiders}};
  }
  using Texts = std::vector<std::string>;
  // One text for each row, in the order shown. An empty text means that the type may go.
  static Texts Refusals(const CAirPlan& plan) {
    Texts aTexts;
    for (int i = 0; i < plan.GetShown().GetListSize(); ++i) aTexts.push_back(ToText(plan.CheckEntry(i)));
    return aTexts;
  }
  // Rows that send nobody are listed too, as 0, so a row's place in the result is the row number
  // given to SetEntryCount.
  static std::vector<int> Counts(const CAirPlan& plan) {
    std::vector<int> aCounts;
    for (const CAirOrganizeEntry& entry : plan.GetShown().m_aEntries) aCounts.push_back(entry.m_nAssigned);
    return aCounts;
  }
  using Numbers = std::vector<int>;

  CBase* pBase = nullptr;
};
}  // namespace

// ---- who can't go

TEST_F(BaseAirPlan, EachMissionTellsWhoCantGo) {
  CAir& torpedoes = AddAir("torpedoes", CAir::kBomber, 9);
  SetLoad(torpedoes, CAir::kBombSlot1, 3000, CAirEquipment::kTorpedo);
  torpedoes.m_bNight = true;
  CAir& missile = AddAir("missile", CAir::kAntiShipMissile, 9, 40);
  // The carrier points at the missile it needs, so the missile has to be added first. It becomes
  // row 1 and the carrier row 2.
  SetLoad(AddAir("carrier", CAir::kBomber, 9, 20000), CAir::kBombSlot1, 2000, CAirEquipment::kGuidedWeapon, 1,
          &missile);
  AddAir("flak", CAir::kAntiAirMissile, 9, 0);
  // One more than the airfield's capacity of 100, which is enough to be refused.
  AddAir("heavy", CAir::kFighter, 9).m_nLaunchLevel = 101;

  const std::string field = "飛行場能力不足", alone = "誘導弾直接編成不可", night = "夜間使用不可",
                    far = "航続不足です";
  // Texts stand in the order torpedoes, missile, carrier, flak, heavy. Only one reason is given
  // where several apply, so the order of the checks matters: the heavy fighter is told of the
  // night or of its short range before the airfield is mentioned. An automatic transfer doesn't
  // ask about the airfield at all.
  const std::pair<int, Texts> kExpected[] = {
      {kTransfer, {"", "移動使用不可", "", "移動使用不可", field}},
      {kReconFlight, {"", "", "", "偵察使用不可", field}},
      {kBombingLow, {"", alone, "", alone, field}},
      {kBombingHigh, {"高高度爆撃魚雷使用不可", alone, "高高度爆撃誘導弾使用不可", alone, field}},
      {kPassingNight, {"", alone, night, alone, night}},
      {kInterceptLow, {"", "", "", "迎撃使用不可", field}},
      {kInterceptNight, {"", night, night, "迎撃使用不可", night}},
      {kStrategicLow, {far, alone, far, alone, far}},
      {kAirborneLanding,
       {"空挺作戦使用不可", "空挺作戦使用不可", "空挺作戦使用不可", "空挺作戦使用不可", "空挺作戦使用不可"}},
      {kAutoTransfer, {"", "移動使用不可", "", "移動使用不可", ""}},
      {kMissileDefence,
       {"対空誘導弾以外使用不可", "対空誘導弾以外使用不可", "対空誘導弾以外使用不可", "", "対空誘導弾以外使用不可"}}};
  for (const auto& [nMission, aTexts] : kExpected)
    EXPECT_EQ(Refusals(Plan(nMission)), aTexts) << AirMissionNames[nMission];

  // Takes the missile out of the base, and the rows after it move up by one. The carrier, now row
  // 1, has nothing left to carry.
  pBase->m_AirList.RemoveAt(1);
  EXPECT_EQ(Refusals(Plan(kBombingLow)), (Texts{"", "搭載可能誘導弾無し", "誘導弾直接編成不可", "飛行場能力不足"}))
      << "its missile isn't here";
  // The range a strategic raid needs depends on the name of the base. From here the 3000 of the
  // torpedo bombers is enough while the carrier's 2000 still isn't; from the first base neither
  // was.
  pBase->m_strName = "ﾊﾜｲ";
  EXPECT_EQ(Refusals(Plan(kStrategicLow)), (Texts{"", "航続不足です", "誘導弾直接編成不可", "航続不足です"}));
}

TEST_F(BaseAirPlan, FormationHasSixTypesAndARegularPatrolOne) {
  for (int i = 0; i < 7; ++i) AddAir(std::to_string(i), CAir::kFighter, 5);
  CBaseAirPlan transfer = Plan(kTransfer);
  // Six types fill the formation, so only the seventh, which isn't in it, is refused.
  for (int i = 0; i < 6; ++i) transfer.SetEntryCount(i, 2);
  EXPECT_EQ(Refusals(transfer), (Texts{"", "", "", "", "", "", "編隊最大６機種"}));
  // Taking any one type out makes room again, and no row is refused any more.
  transfer.RemoveSlot(2);
  EXPECT_EQ(Refusals(transfer), Texts(7, ""));

  CBaseAirPlan patrol = Plan(kRegularPatrol);
  EXPECT_FALSE(patrol.IsComplete());
  // One type completes a regular patrol and shuts out the other six, while its own row stays open.
  patrol.SetEntryCount(1, 1);
  EXPECT_EQ(Refusals(patrol), (Texts{"定期哨戒は１機種限定", "", "定期哨戒は１機種限定", "定期哨戒は１機種限定",
                                     "定期哨戒は１機種限定", "定期哨戒は１機種限定", "定期哨戒は１機種限定"}));
  EXPECT_TRUE(patrol.IsComplete());
  // Of a range of 1000 the patrol uses 70 percent; against submarines it is a tenth of that.
  EXPECT_EQ(patrol.GetRange(), 700);
  patrol.SetPatrol(kAntiSubmarinePatrol);
  EXPECT_EQ(patrol.GetRange(), 70);
  // Setting the count back to 0 frees the choice for all types again.
  patrol.SetEntryCount(1, 0);
  EXPECT_EQ(Refusals(patrol), Texts(7, ""));
}

// ---- how many go

TEST_F(BaseAirPlan, AirfieldAndFuelLimitWhoGoes) {
  AddAir("a", CAir::kFighter, 80);
  AddAir("b", CAir::kBomber, 80, 800);
  // A seaplane, which takes no room on the airfield.
  AddAir("c", CAir::kReconnaissance, 80).m_nBasing = CAir::kFloatPlane;
  CBaseAirPlan plan = Plan(kTransfer);
  for (int i = 0; i < 3; ++i) plan.SetEntryCount(i, kMaximumAmount);
  // The first type takes 80 of the 100 places and leaves 20 for the second; the third gets all of
  // its 80. The range is that of the shortest, 800, and 180 aircraft need 180 tons of oil.
  EXPECT_EQ(Counts(plan), (Numbers{80, 20, 80})) << "seaplanes need no airfield";
  EXPECT_EQ(plan.GetRange(), 800);
  EXPECT_EQ(plan.GetLightOilNeed(), 180);
  plan.SetEntryCount(0, 30);
  // A number that is too high is cut to what fits: 100 places less the 30 of the first type.
  plan.SetEntryCount(1, 999);
  EXPECT_EQ(Counts(plan), (Numbers{30, 70, 80}));

  // At one ton each, 35 tons let 25 of the first type go and 10 of the second. Nothing is left for
  // the seaplanes, which the airfield alone wouldn't hold back.
  pBase->m_StockNotMoved.SetAmount(kLightOil, 35);
  CBaseAirPlan shortOfFuel = Plan(kTransfer);
  for (int i = 0; i < 3; ++i) shortOfFuel.SetEntryCount(i, 25);
  EXPECT_EQ(Counts(shortOfFuel), (Numbers{25, 10, 0}));

  CBaseAirPlan everyTurn = Plan(kAutoTransfer);
  // In an automatic transfer the maximum is kept as -1. A plain number stays as it was given, here
  // 500, though only 80 are ready and neither the airfield nor the oil would do for so many.
  everyTurn.SetEntryCount(0, kMaximumAmount);
  everyTurn.SetEntryCount(1, 500);
  EXPECT_EQ(Counts(everyTurn), (Numbers{-1, 500, 0}));
  EXPECT_TRUE(everyTurn.IsComplete());
  EXPECT_EQ(everyTurn.GetRange(), 800);
}

TEST_F(BaseAirPlan, EightAircraftMakeAPatrol) {
  for (const char* pszName : {"a", "b"}) AddAir(pszName, CAir::kReconnaissance, 20);
  CBaseAirPlan plan = Plan(kTemporaryPatrol);
  plan.SetEntryCount(0, 3);
  // The maximum fills the patrol up to eight, so with 3 of the first type it means 5.
  plan.SetEntryCount(1, kMaximumAmount);
  EXPECT_EQ(Counts(plan), (Numbers{3, 5}));
  EXPECT_TRUE(plan.IsComplete());
  // A number given outright may go beyond eight, but with 17 aircraft the plan isn't complete.
  plan.SetEntryCount(0, 12);
  EXPECT_EQ(Counts(plan), (Numbers{12, 5})) << "others can be taken out afterwards";
  EXPECT_FALSE(plan.IsComplete());
  // Eight less 12 would be below zero, so the row ends at 0.
  plan.SetEntryCount(1, kMaximumAmount);
  EXPECT_EQ(Counts(plan), (Numbers{12, 0})) << "never less than none";
}

TEST_F(BaseAirPlan, OtherLoadsOfATypeGiveWay) {
  CAir& bomber = AddAir("bomber", CAir::kBomber, 10);
  // Two loads give the one type two rows, which share its ten ready aircraft.
  SetLoad(bomber, CAir::kBombSlot1, 1500, CAirEquipment::kSmallBomb, 2);
  SetLoad(bomber, CAir::kBombSlot2, 1200, CAirEquipment::kTorpedo);
  CBaseAirPlan plan = Plan(kBombingLow);
  plan.SetEntryCount(0, 6);
  plan.SetEntryCount(1, 7);
  // Seven with torpedoes leave only 3 of the ten for small bombs, so the earlier 6 is cut. The row
  // set last wins.
  EXPECT_EQ(Counts(plan), (Numbers{3, 7}));
  EXPECT_EQ(plan.GetAmmunitionNeed(), 9) << "7 torpedoes, 6 small bombs";
  // Lowering a row doesn't give the aircraft back to the other load, which stays at 3.
  plan.SetEntryCount(1, 4);
  EXPECT_EQ(Counts(plan), (Numbers{3, 4}));

  // Five tons load five aircraft with torpedoes. The small bombs of the other row give up their
  // ammunition for them, so that row falls to 0 although aircraft would be left.
  pBase->m_StockNotMoved.SetAmount(kAmmunition, 5);
  CBaseAirPlan little = Plan(kBombingLow);
  little.SetEntryCount(0, 6);
  little.SetEntryCount(1, kMaximumAmount);
  EXPECT_EQ(Counts(little), (Numbers{0, 5}));

  SetLoad(bomber, CAir::kBombSlot2, 1200, CAirEquipment::kLargeBomb, 4);
  pBase->m_AirList.Of(&bomber).m_nReady = 40;
  // Exactly 30 times 3.2 tons. The thirtieth aircraft must not be lost to rounding, and ten of the
  // 40 ready stay behind.
  pBase->m_StockNotMoved.SetAmount(kAmmunition, 96);
  CBaseAirPlan lastBomb = Plan(kBombingLow);
  lastBomb.SetEntryCount(1, kMaximumAmount);
  EXPECT_EQ(Counts(lastBomb), (Numbers{0, 30})) << "3.2 tons each";

  pBase->m_AirList.Of(&bomber).m_nReady = 10;
  pBase->m_StockNotMoved.SetAmount(kAmmunition, 1000);
  bomber.m_nBasing = CAir::kFloatPlane;
  AddAir("others", CAir::kBomber, 100);
  CBaseAirPlan full = Plan(kBombingLow);
  // The land-based type fills all 100 places first. The seaplanes still go, bound only by their
  // ten ready aircraft: 4 with the second load cut the first from 10 to 6.
  full.SetEntryCount(2, 100);
  full.SetEntryCount(0, 10);
  full.SetEntryCount(1, 4);
  EXPECT_EQ(Counts(full), (Numbers{6, 4, 100})) << "a full airfield doesn't matter to seaplanes";
}

TEST_F(BaseAirPlan, MissilesGoWithTheirCarriers) {
  CAir& missile = AddAir("missile", CAir::kAntiShipMissile, 7);
  SetLoad(AddAir("carrier", CAir::kBomber, 10), CAir::kBombSlot1, 900, CAirEquipment::kGuidedWeapon, 2, &missile);
  CBaseAirPlan plan = Plan(kBombingLow);
  // Each carrier takes two missiles, so the 7 ready are enough for 3 carriers, and one missile
  // stays behind.
  plan.SetEntryCount(1, kMaximumAmount);
  EXPECT_EQ(Counts(plan), (Numbers{6, 3}));
  // The missiles are counted in their own row but form no slot of the formation and burn no oil,
  // so only the 3 carriers count here.
  EXPECT_EQ(plan.GetFormation().GetSlotCount(), 1);
  EXPECT_EQ(plan.GetLightOilNeed(), 3);
  EXPECT_EQ(plan.GetShown().GetFuelNeed(), 3) << "no more is taken at the start";
  // Slot 0 is the carrier's, though its row is 1. Its missiles are given back with it.
  plan.RemoveSlot(0);
  EXPECT_EQ(Counts(plan), (Numbers{0, 0}));
}

TEST_F(BaseAirPlan, WarningLimitsTheInterceptors) {
  AddAir("fighter", CAir::kFighter, 200);
  // Organizes the same mission by hand and by itself, and both have to come to the same number.
  // The raid is always of 7 aircraft.
  const auto count = [&](int nMission, int nLevel) {
    CBaseAirPlan plan = Plan(nMission, nLevel, 7);
    plan.SetEntryCount(0, kMaximumAmount);
    const Numbers aByHand = Counts(plan);
    plan.AutoOrganize({});
    EXPECT_EQ(Counts(plan), aByHand);
    return aByHand[0];
  };
  EXPECT_EQ(count(kInterceptLow, 0), 0);
  // 30 percent of 7 is 2.1, which is rounded up to 3.
  EXPECT_EQ(count(kInterceptLow, 3), 3) << "30 percent of 7";
  // At this level the size of the raid no longer limits the interceptors, and 100 of the 200 ready
  // find room.
  EXPECT_EQ(count(kInterceptLow, 12), 100) << "the airfield's";
}

// ---- by itself

TEST_F(BaseAirPlan, LongestRangeGoesFirst) {
  AddAir("a", CAir::kFighter, 30);
  AddAir("b", CAir::kFighter, 40);
  AddAir("c", CAir::kBomber, 50, 2000);
  AddAir("d", CAir::kFighter, 40, 799);
  const auto organize = [&](int nMission, const CAutoOrganizeSettings& settings) {
    CBaseAirPlan plan = Plan(nMission);
    plan.AutoOrganize(settings);
    return Counts(plan);
  };
  // The bomber with 2000 goes first with 50. Of the two with 1000, b is filled with its 40 before
  // a, which gets the last 10 places. Nothing remains for d with 799.
  EXPECT_EQ(organize(kTransfer, {}), (Numbers{10, 40, 50, 0}));
  // Without the bomber, b and a send all they have, 70 together, and d takes the 30 places left.
  EXPECT_EQ(organize(kTransfer, {.nAircraft = CAutoOrganizeSettings::kFighters}), (Numbers{30, 40, 0, 30}));
  EXPECT_EQ(organize(kReconFlight, {}), (Numbers{10, 40, 50, 0}));
  // 799 is just short of the least range asked for, so the 30 places stay empty.
  EXPECT_EQ(organize(kTransfer, {.nAircraft = CAutoOrganizeSettings::kFighters, .nMinRange = 800}),
            (Numbers{30, 40, 0, 0}));
  // Eight are enough for a patrol, and the type with the longest range supplies them all.
  EXPECT_EQ(organize(kTemporaryPatrol, {}), (Numbers{0, 0, 8, 0}));
}

TEST_F(BaseAirPlan, LoadFollowsThePlayersPreference) {
  using S = CAutoOrganizeSettings;
  // High enough that only the choice of load decides the counts.
  pBase->m_nAirfieldCapacity = 999;
  CAir& torpedoes = AddAir("torpedoes", CAir::kBomber, 5);
  SetLoad(torpedoes, CAir::kBombSlot1, 1800, CAirEquipment::kSmallBomb);
  SetLoad(torpedoes, CAir::kBombSlot2, 1000, CAirEquipment::kLargeBomb);
  SetLoad(torpedoes, CAir::kBombSlot3, 1200, CAirEquipment::kTorpedo);
  CAir& fighter = AddAir("fighter", CAir::kFighter, 5);
  SetLoad(fighter, CAir::kBombSlot1, 1500, CAirEquipment::kNoLoad, 0);
  SetLoad(fighter, CAir::kBombSlot2, 900, CAirEquipment::kSmallBomb);

  // Rows 0 to 2 are the bomber's small bombs, large bombs and torpedoes, rows 3 and 4 the fighter
  // without a load and with small bombs. Each type puts its five into one row. A preferred load
  // that is missing, refused or too short in range gives way to another: torpedoes reach 1200, so
  // a least range of 1300 sends the small bombs with their 1800. The passing attack still takes
  // the torpedoes at that bound. The fighter carries bombs only where heavy ones are preferred and
  // 900 is enough.
  const struct {
    int nMission, nLoad, nMinRange;
    Numbers aCounts;
  } kCases[] = {
      {kBombingLow, S::kTorpedoes, 0, {0, 0, 5, 5, 0}},     {kBombingLow, S::kLightBombs, 0, {5, 0, 0, 5, 0}},
      {kBombingLow, S::kHeavyBombs, 0, {0, 5, 0, 0, 5}},    {kBombingLow, S::kGuidedWeapons, 0, {0, 0, 5, 5, 0}},
      {kBombingLow, S::kTorpedoes, 1300, {5, 0, 0, 5, 0}},  {kBombingLow, S::kHeavyBombs, 1000, {0, 5, 0, 5, 0}},
      {kPassingLow, S::kTorpedoes, 1300, {0, 0, 5, 5, 0}},  {kBombingHigh, S::kTorpedoes, 1000, {0, 5, 0, 5, 0}},
      {kBombingLow, S::kLightBombs, 2000, {0, 0, 0, 0, 0}},
  };
  for (const auto& c : kCases) {
    CBaseAirPlan plan = Plan(c.nMission);
    plan.AutoOrganize({.nLoad = c.nLoad, .nMinRange = c.nMinRange});
    EXPECT_EQ(Counts(plan), c.aCounts) << c.nMission << " " << c.nLoad << " " << c.nMinRange;
  }
}

TEST_F(BaseAirPlan, MissilesRiseAgainstARaid) {
  // A range of 0 doesn't keep these missiles from their mission.
  for (int i = 0; i < 2; ++i) AddAir("flak", CAir::kAntiAirMissile, 6, 0);
  CBaseAirPlan plan = Plan(kMissileDefence, 8, 10);
  plan.AutoOrganize({});
  // As many rise as there are raiders: the first type gives its 6 and the second the 4 still
  // wanted.
  EXPECT_EQ(Counts(plan), (Numbers{6, 4}));
  ASSERT_TRUE(plan.IsComplete());
  const CAirSortie sortie = plan.MakeSortie();
  EXPECT_EQ(sortie.pUnit->GetAircraftCount(), 10);
  EXPECT_EQ(sortie.pUnit->m_pEnd, nullptr) << "none comes back";
  // The plan can still be changed after a sortie was made from it, and the other type isn't raised
  // to fill the gap.
  plan.RemoveSlot(0);
  EXPECT_EQ(Counts(plan), (Numbers{0, 4}));
}

// ---- cargo

TEST_F(BaseAirPlan, TransportsCarryWhatTheyCan) {
  CLand& infantry = m_Doc.AddLand();
  CLand& paratroops = m_Doc.AddLand();
  infantry.m_bInfantry = paratroops.m_bParatroops = true;
  infantry.m_nAirCost = 5;
  paratroops.m_nAirCost = 3;
  // Only the paratroops are stationed at the base. The infantry is known to the world but has
  // nobody here to load.
  pBase->m_LandList.Of(&paratroops).m_nReady = 40;
  pBase->m_StockNotMoved.SetAmount(kIron, 30);

  // Room for 100 tons, with 5 tons of light oil set aside for the flight.
  CAirCargo cargo(*pBase, 100, 5, false);
  cargo.SetAmount(CAirCargo::kInfantry, kMaximumAmount);
  EXPECT_EQ(cargo.GetAmount(CAirCargo::kInfantry), 0) << "there are none";
  cargo.SetAmount(CAirCargo::kParatroops, kMaximumAmount);
  cargo.SetAmount(CAirCargo::MaterialRow(kIron), 50);
  // At 3 tons each, 33 paratroops weigh 99, so one ton of room is left for iron.
  EXPECT_EQ(cargo.GetAmount(CAirCargo::kParatroops), 33);
  EXPECT_EQ(cargo.GetAmount(CAirCargo::MaterialRow(kIron)), 1);
  cargo.SetAmount(CAirCargo::kParatroops, 10);
  // The ten paratroops now weigh 30 and leave room for 70, but the base has only 30 of iron.
  // Together that makes the load of 60 checked below.
  cargo.SetAmount(CAirCargo::MaterialRow(kIron), 50);
  EXPECT_EQ(cargo.GetReady(CAirCargo::MaterialRow(kLightOil)), 995) << "the aircraft need some";
  const CCarryList list = cargo.CreateCargoList();
  // Rows without an amount don't get into the list.
  ASSERT_EQ(list.GetSize(), 2);
  EXPECT_EQ(list.GetAirLoad(), 60);
  EXPECT_EQ(list.GetAt(0).m_pLand, &paratroops);

  // For a drop only paratroops can be loaded. The maximum for every other row comes to nothing,
  // and the cargo isn't complete before at least one of them is aboard.
  CAirCargo drop(*pBase, 100, 5, true);
  for (int i = 0; i < CAirCargo::kRows; ++i) drop.SetAmount(i, i == CAirCargo::kParatroops ? 0 : kMaximumAmount);
  EXPECT_EQ(drop.GetLoad(), 0);
  EXPECT_FALSE(drop.IsComplete());
  drop.SetAmount(CAirCargo::kParatroops, 1);
  EXPECT_TRUE(drop.IsComplete());
}

// ---- the windows

TEST_F(BaseAirPlan, PlayerSendsTransportsWithTheirCargo) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CAir& transport = AddAir("transport", CAir::kTransport, 10);
  transport.m_nTransportCapacity = 25;
  pBase->m_StockNotMoved.SetAmount(kIron, 30);
  // Declared outside the player's actions, as the window fills them in only when it closes, and
  // they are checked after the desktop has ended.
  CAirSortie sortie;
  EAirAnswer answer = EAirAnswer::kCancelled;
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { answer = OrganizeBaseSortie(nullptr, *pBase, {.nMission = kTransfer}, sortie); });
    // The cast to a reference throws if another window has opened, so the steps below can't press
    // keys in the wrong one.
    auto& dialog = dynamic_cast<CBaseAirOrganizeDlg&>(player.GetWindow());
    EXPECT_FALSE(dialog.IsSpotEnabled(kOk));
    // Space takes all ten aircraft of the selected row and Left takes one off again, which gives
    // the 9 checked at the end.
    player.Key(kKeySpace);
    player.Key(kKeyLeft);
    player.Key(kKeyEnter);
    EXPECT_NE(dynamic_cast<CAirCargoDlg*>(&player.GetWindow()), nullptr);
    // Escape leaves only the cargo window. The plan behind it stays open with its aircraft, and
    // its OK button leads to the cargo again.
    player.Key(kKeyEscape);
    EXPECT_TRUE(dialog.IsWindow()) << "he thinks again";
    player.Click(dialog, RectCenter(AirPlanOk(kBaseAirLayout).place));
    EXPECT_NE(&player.GetWindow(), &dialog);
    player.Click(player.GetWindow(), RectCenter(AirCargoMaterial(kIron, 2).place));
    player.Type("12");
    player.Key(kKeyEnter);
    player.Click(player.GetWindow(), RectCenter(kAirCargoOk.place));
  });
  ASSERT_EQ(answer, EAirAnswer::kFormed);
  const CAirForce& unit = *sortie.pUnit;
  EXPECT_EQ(unit.GetAircraftCount(), 9);
  EXPECT_EQ(unit.m_pStart, pBase);
  // A transfer has no destination yet when it leaves this window.
  EXPECT_EQ(unit.m_pEnd, nullptr);
  EXPECT_EQ(unit.m_pCargo->GetAirLoad(), 12);
  EXPECT_EQ(sortie.groups[0]->m_pBase, pBase);
  // Organizing takes nothing from the base's list, so all ten are still ready.
  EXPECT_EQ(pBase->m_AirList[0].m_nReady, 10) << "nothing has left yet";
}

TEST_F(BaseAirPlan, PlayerMeasuresTheRangeOnTheMap) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  AddAir("near", CAir::kFighter, 10, 500);
  AddAir("far", CAir::kFighter, 10, 900);
  AddAir("bomber", CAir::kBomber, 10, 900);
  CAirSortie sortie;
  EAirAnswer answer = EAirAnswer::kCancelled;
  // Opens the window anew for each distance, as measuring on the map closes it and it must be
  // called again with the result.
  const auto organize = [&](int nDistance) {
    answer = OrganizeBaseSortie(nullptr, *pBase, {.nMission = kReconFlight, .nDistance = nDistance}, sortie);
  };
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { organize(0); });
    player.Click();  // the cursor is on the button already
    player.ClickButton("戦闘機");
    player.ClickButton("参照");
    // Asking for the map ends the window with an answer of its own and without a unit.
    EXPECT_EQ(answer, EAirAnswer::kMeasure);
    EXPECT_EQ(sortie.pUnit, nullptr);
    // At a distance of 700 the near fighters with 500 drop out. The bombers would reach it, so
    // they are missing only because the choice of fighters still holds from the first window.
    player.Start([&] { organize(700); });
    player.Key(kKeyEnter);
    player.Click();
  });
  ASSERT_EQ(answer, EAirAnswer::kFormed);
  EXPECT_EQ(sortie.pUnit->GetAircraftCount(), 10);
  EXPECT_EQ(sortie.pUnit->m_aSlots[0].m_pType->m_strName, "far");
  // Unlike a transfer, a reconnaissance flight comes back to its own base.
  EXPECT_EQ(sortie.pUnit->m_pEnd, pBase);
}

TEST_F(BaseAirPlan, PlayerMarksTheTypeOfARegularPatrol) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  Log told;
  // Keeps each text that is shown and answers 1, so that no question stops the player.
  SetAnswerer([&](const CQuestion& question) { return told.push_back(question.strText), 1; });
  for (const char* pszName : {"a", "b"}) AddAir(pszName, CAir::kReconnaissance, 10);
  CAirSortie sortie;
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { OrganizeBaseSortie(nullptr, *pBase, {.nMission = kRegularPatrol}, sortie); });
    // The first Space marks a. On b the second one brings the refusal, and a stays marked, as the
    // sortie shows.
    player.Key(kKeySpace);
    player.Key(kKeyDown);
    player.Key(kKeySpace);
    EXPECT_EQ(told, Log{"定期哨戒は１機種限定"});
    player.Click(player.GetWindow(), RectCenter(AirPlanPatrol(kBaseAirLayout, 1).place));
    player.Click(player.GetWindow(), RectCenter(AirPlanOk(kBaseAirLayout).place));
  });
  // The answerer holds a reference to the local list, so it has to go before the test ends.
  SetAnswerer({});
  ASSERT_TRUE(sortie.pUnit);
  EXPECT_EQ(sortie.pUnit->m_aSlots[0].m_pType->m_strName, "a");
  EXPECT_EQ(sortie.pUnit->m_nPatrolKind, 0);
}
