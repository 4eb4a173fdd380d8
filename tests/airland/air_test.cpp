/*
 * Checks aircraft types, the lists that hold them at bases and on ships, and the totals and small
 * records made from them. Each test builds its types in the document of the fixture, and where a
 * list is needed it refers to those types and keeps a ready and a used count for each. Much of it
 * concerns limits: counts that stop at 0 and 999, shares that are rounded down, an engine that
 * fails nearly everyone. Records are also loaded as older versions, where missing fields must get
 * their defaults.
 */
#include "allies/carrier_aircraft.h"
#include "campaign_fixture.h"
#include "data/forces/air_category.h"
#include "data/forces/air_force.h"
#include "data/forces/air_organize.h"
#include "data/forces/air_product.h"
#include "data/forces/air_rute.h"
#include "data/forces/air_total.h"
#include "data/forces/engine.h"
#include "data/forces/ship.h"
#include "doc/stage.h"
#include "orders/air/bombing_fits.h"
#include "orders/air/patrol.h"
#include "orders/air/take_off_and_landing.h"

class CAirTest : public CCampaignTest {
 protected:
  // Sets what the choice of slots looks at; the other fields keep the values of a new
  // CAirEquipment.
  static CAirEquipment Fit(int nRange, int nLoadKind, int nLoadCount) {
    CAirEquipment fit;
    fit.m_nRange = nRange;
    fit.m_nLoadKind = nLoadKind;
    fit.m_nLoadCount = nLoadCount;
    return fit;
  }
};

TEST_F(CAirTest, OldFilesLackWhatCameLater) {
  CAir& missile = AddAir("誘導弾", CAir::kAntiShipMissile, CAir::kMissile);
  CAir& air = AddAir("零戦");
  air.m_pParent = &missile;
  air.m_pEngine = &m_doc.AddEngine();
  air.m_strSeries = "零戦系";
  air.m_nHistory = air.m_nObsoleteTurn = 7;
  air.m_bNight = air.m_bPby = air.m_bCustom = true;
  air.m_aSlots[CAir::kAirborneSlot] = Fit(300, CAirEquipment::kGuidedWeapon, 2);
  air.m_aSlots[CAir::kAirborneSlot].m_pGuidedWeapon = &missile;
  ExpectRoundTrip(air);
  CAir old;
  LoadAsVersion(1, air, old);
  // The weapon in the slot and the parent are links to another type and must lead to the same
  // record after loading.
  EXPECT_EQ(old.GetGuidedWeaponType(), &missile);
  EXPECT_EQ(old.m_nHistory, 7);
  EXPECT_EQ(old.m_pParent, &missile);
  EXPECT_EQ(old.m_strSeries, "");
  // A field that the old version lacks gets its own default, which for the turn of obsolescence
  // isn't 0.
  EXPECT_EQ(old.m_nObsoleteTurn, 8401);
  EXPECT_FALSE(old.m_bNight || old.m_bPby || old.m_bCustom);

  air.m_nRole = 17;
  // Storing takes the impossible role as it is; loading is where it must be refused.
  const CBytes damaged = Store(air);
  EXPECT_THROW(Load(damaged, old), CArchiveError);
}

TEST_F(CAirTest, PatrolRangeGrowsInSteps) {
  CAir air;
  // Without reconnaissance range there is no patrol. Otherwise it is 200 plus 100 for each full
  // 200 of range: 1999 has nine of them and gives 1100. From 2000 on it stays at 1200.
  for (const auto& [nRecon, nPatrol] : {std::pair{0, 0}, std::pair{199, 200}, std::pair{200, 300},
                                        std::pair{1999, 1100}, std::pair{2000, 1200}, std::pair{15000, 1200}}) {
    air.m_aSlots[CAir::kReconSlot].m_nRange = nRecon;
    EXPECT_EQ(GetPatrolRange(air), nPatrol);
  }
  // The type still has the long reconnaissance range of the last round, which has no effect here.
  EXPECT_EQ(GetAntiSubPatrolRange(air), 120);
  air.m_bDoubleAntiSubRange = true;
  EXPECT_EQ(GetAntiSubPatrolRange(air), 240);
}

TEST_F(CAirTest, FailuresGoByTheEngine) {
  CEngine& engine = m_doc.AddEngine();
  engine.m_nCompletion = 92;
  CAir& air = AddAir("試作機");
  air.m_pEngine = &engine;
  air.m_nFailureRate = 5;
  // As long as the engine isn't in production the type's own rate of 5 doesn't count.
  EXPECT_EQ(air.GetEffectiveFailureRate(), 0);
  engine.m_nState = kEngineInProduction;
  EXPECT_EQ(air.GetEffectiveFailureRate(), 7);
}

TEST_F(CAirTest, BombingSlotsAreChosenByLoad) {
  CAir air;
  air.m_aSlots[CAir::kBombSlot1] = Fit(1000, CAirEquipment::kNoLoad, 0);
  air.m_aSlots[CAir::kBombSlot2] = Fit(800, CAirEquipment::kMediumBomb, 2);
  air.m_aSlots[CAir::kBombSlot3] = Fit(600, CAirEquipment::kLargeBomb, 1);
  // The slot of longest range is the light one although it carries nothing. The heavy one must
  // have a load.
  EXPECT_EQ(ChooseBombingSlots(air).m_nLight, CAir::kBombSlot1);
  EXPECT_EQ(ChooseBombingSlots(air).m_nHeavy, CAir::kBombSlot2);
  // At 900 only slot 1 reaches far enough, and it has no load, so there is no heavy slot.
  EXPECT_EQ(ChooseBombingSlotsInRange(air, 900).m_nHeavy, -1);
  EXPECT_EQ(ChooseBombingSlotsInRange(CAir(), 0).m_nLight, -1);
  EXPECT_EQ(FindHeaviestBombSlot(air, 1, true, false), CAir::kBombSlot3);
  EXPECT_EQ(FindTorpedoOrHeaviestSlot(air, 1), CAir::kBombSlot2);
  air.m_aSlots[CAir::kBombSlot3].m_nLoadKind = CAirEquipment::kTorpedo;
  // A torpedo goes before any weight of bombs: slot 3 wins as soon as its load is one.
  EXPECT_EQ(FindTorpedoOrHeaviestSlot(air, 1), CAir::kBombSlot3);
  // Without a bomb the light slot serves for both.
  air.m_aSlots[CAir::kBombSlot2] = {};
  // The torpedo in slot 3 isn't taken as a bomb here.
  EXPECT_EQ(ChooseBombingSlots(air).m_nHeavy, CAir::kBombSlot1);
}

TEST_F(CAirTest, CarriersTakeTheNewestTypeThatTheyCanLaunch) {
  CAir& old = AddAir("旧", CAir::kFighter, CAir::kCarrierBased);
  CAir& f8 = AddAir("F4F8艦戦", CAir::kFighter, CAir::kCarrierBased);
  int nTurn = 100;
  for (CAir* p : {&old, &f8}) {
    p->m_nNationality = CAir::kUsa;
    p->m_nDevelopmentState = CAir::kProducible;
    // The second type gets 101 points against 100 and so counts as the newer. Apart from that the
    // two differ only in their names, so leave both as they are.
    p->m_nRequiredPoints = nTurn++;
  }
  const CAirArray& airs = m_doc.GetAirArray();
  // The last argument decides whether the newer type can be used: 59 still gives it, 60 falls back
  // on the older one.
  EXPECT_EQ(FindBestCarrierFighter(airs, CAir::kUsa, 59), &f8);
  EXPECT_EQ(FindBestCarrierFighter(airs, CAir::kUsa, 60), &old);
  EXPECT_EQ(FindBestCarrierFighter(airs, CAir::kBritain, 60), nullptr);
}

TEST_F(CAirTest, ListsComeBackFromFiles) {
  CAirList list;
  list.Of(&AddAir("一")).m_nReady = 3;
  list.Of(&AddAir("二")).m_nUsed = 4;
  ExpectRoundTrip(list);
  CAirList kept;
  kept.Of(m_doc.GetAir(0)).m_nReady = 9;
  Store(kept);                   // gives its links their indices
  LoadAsVersion(0, list, kept);  // says that nothing was stored
  // Loading must not empty the list beforehand, or the 9 would be lost with a file that has
  // nothing to put in their place.
  EXPECT_EQ(kept[0].m_nReady, 9);
}

TEST_F(CAirTest, CountsOfAListStayInTheirBounds) {
  CAirList list;
  CAirEntry& entry = list.Of(&AddAir("零戦"));
  entry.m_nReady = 4;
  entry.m_nUsed = 997;
  list.AddUsed(0, 5);
  // 997 + 5 would be 1002; the count stops at 999.
  EXPECT_EQ(entry.m_nUsed, 999);
  list.SubtractReady(0, 9);
  EXPECT_EQ(entry.m_nReady, 0);
  // Used aircraft go first: of the 10 to remove 4 are used, and 6 come from the 20 ready ones.
  // With 3 ready there are only 7 in all, and both counts end at 0.
  for (const auto& [nReady, nLeft] : {std::pair{20, 14}, std::pair{3, 0}}) {
    entry.m_nReady = nReady;
    entry.m_nUsed = 4;
    list.RemoveAircraft(0, 10);
    EXPECT_EQ(entry.m_nReady, nLeft);
    EXPECT_EQ(entry.m_nUsed, 0);
  }
}

TEST_F(CAirTest, ServiceCostsMaintenancePoints) {
  CAir& bomber = AddAir("陸攻", CAir::kBomber);
  bomber.m_nMaintenancePoints = 3;
  bomber.m_nEngines = 2;
  CAir& missile = AddAir("誘導弾", CAir::kAntiAirMissile, CAir::kMissile);
  CAirList list;
  list.Of(&bomber).m_nUsed = 5;
  list.Of(&missile).m_nUsed = 5;
  list.Of(&missile).m_nReady = 997;
  list.ServiceUsedAircraft(10);
  // Ten points at 3 for each aircraft are enough for three; the other two stay used and the last
  // point is left over.
  EXPECT_EQ(list[0].m_nReady, 3);
  EXPECT_EQ(list[0].m_nUsed, 2);
  // Here, too, the bound holds: 997 + 5 gives 999.
  EXPECT_EQ(list[1].m_nReady, 999);
  list.RemoveAt(1);
  // With the missiles removed the five bombers remain, each taking up 4.
  EXPECT_EQ(list.GetSpaceUsed(), 20);
  // A type that costs nothing must not be divided by its cost: the two that still wait become
  // ready as well.
  bomber.m_nMaintenancePoints = 0;
  list.ServiceUsedAircraftInBulk(10);
  EXPECT_EQ(list[0].m_nReady, 5);
}

TEST_F(CAirTest, SomeoneAlwaysGetsAway) {
  CEngine& engine = m_doc.AddEngine();
  engine.m_nState = kEngineInProduction;
  engine.m_nCompletion = 100;
  CAir& air = AddAir("零戦");
  air.m_pEngine = &engine;
  // Even at a rate of 100 one aircraft must take off: of ten nine fail, and a single one doesn't.
  air.m_nFailureRate = 100;
  for (const auto& [nAssigned, nFailed] : {std::pair{1, 0}, std::pair{10, 9}}) {
    // A new base for each round, so that the counts of the first don't run into the second.
    CBase& base = AddBase("ラバウル");
    base.m_AirList.Of(&air).m_nReady = 12;
    CAirOrganizeArray groups;
    CAirOrganize& group = groups.AddNew();
    group.AddMoveEntries(base.m_AirList);
    group.SetAssigned(0, nAssigned);
    CAirForce unit;
    unit.m_nSide = kSideAllies;
    unit.m_pStart = &base;
    group.BuildAirForce(unit);
    CStage unseen;
    LaunchUnit(m_doc, unit, groups, unseen);
    // All that were assigned leave the ready ones. Those that failed are at the base as used, the
    // others are in the unit: 12 - 10 = 2 ready, 9 used, 1 in the air.
    EXPECT_EQ(base.m_AirList[0].m_nReady, 12 - nAssigned);
    EXPECT_EQ(base.m_AirList[0].m_nUsed, nFailed);
    EXPECT_EQ(unit.GetTotalCount(), nAssigned - nFailed);
  }
}

TEST_F(CAirTest, ReportsNameTheLargestCounts) {
  CAirList list;
  const char* const names[] = {"一", "二", "三", "四", "五", "六", "七"};
  for (int i = 0; i < 7; ++i) list.Of(&AddAir(names[i])).m_nReady = 3 + i;
  std::string text = "損害";
  list.FormatTopReady(text);
  // The text is appended to what is already there. The five largest counts get a line each, in
  // falling order, and the rest are put together: 3 + 4 = 7.
  EXPECT_EQ(text,
            "損害\n七               9\n六               8\n五               7\n四               6\n三               5"
            "\nその他           7");
}

TEST_F(CAirTest, FaultsOfAListAreFoundInOrder) {
  CBase& base = AddBase("内陸");
  CAir& air = AddAir("水偵", CAir::kReconnaissance, CAir::kFloatPlane);
  CAirList list;
  // Creates an entry with both counts at 0, which is the first fault. Each fault is then mended to
  // bring the next one to light.
  list.Of(&air);
  EXPECT_STREQ(list.ValidateForBase(&base), "数量が０の航空機があります");
  list[0].m_nReady = 1000;
  EXPECT_STREQ(list.ValidateForBase(&base), "１航空機の未飛行最大は999迄です");
  list[0].m_nReady = 10;
  EXPECT_STREQ(list.ValidateForBase(&base), "泊地のない根拠地に水上機がいます");
  // Without a base there is no anchorage to ask for, and a null pointer says that nothing is
  // wrong.
  EXPECT_STREQ(list.ValidateForBase(nullptr), nullptr);
  air.m_nNationality = CAir::kUsa;
  EXPECT_STREQ(list.ValidateTypes(), "日本以外の航空機は配置不可");
  list.m_aEntries.push_back(list[0]);
  // The seaplanes are still at a base without an anchorage, yet the double entry is what gets
  // reported: it is checked earlier.
  EXPECT_STREQ(list.ValidateForBase(&base), "同じ航空機が複数配置されています");
}

TEST_F(CAirTest, SharesOfAListChangeTheirType) {
  CAir& from = AddAir("旧");
  CAir& to = AddAir("新");
  // Shares are rounded down: a quarter of 10 moves 2 and a third moves 3. What doesn't move keeps
  // its old type, so the total stays 10.
  for (const auto& [share, nMoved] : {std::pair{kQuarter, 2}, {kThird, 3}, {kHalf, 5}, {kWhole, 10}}) {
    CAirList list;
    list.Of(&from).m_nReady = 10;
    list.ConvertReadyShare(&from, &to, share);
    EXPECT_EQ(list.Of(&to).m_nReady, nMoved);
    EXPECT_EQ(list.GetTotalAircraft(), 10);
  }
}

TEST_F(CAirTest, TotalsSplitByBasingAndRole) {
  CAir& fighter = AddAir("零戦", CAir::kFighter, CAir::kCarrierBased);
  CShip ship;
  CClass& shipClass = m_doc.AddClass();
  shipClass.m_nAircraft = 40;
  shipClass.m_bCarrierAircraft = true;
  ship.m_pClass = &shipClass;
  ship.EnsureAirList();
  ship.m_pAirList->Of(&fighter).m_nReady = 28;
  ship.m_pAirList->Of(&fighter).m_nUsed = 2;
  CAirTotal total;
  total.AddShip(ship);
  // Ready and used aircraft both take up room: 28 + 2 of 40 leaves 10.
  EXPECT_EQ(total.m_nCarrierLoad, 30);
  EXPECT_EQ(total.m_nCarrierRoom, 10);
  EXPECT_EQ(total.GetCount(CAir::kCarrierBased, CAir::kFighter), 30);
  // kRoles in place of a role asks for all of them together.
  EXPECT_EQ(total.GetReadyCount(CAir::kCarrierBased, CAir::kRoles), 28);
  ship.m_pAirList->Of(&fighter).m_nReady = 43;
  total.AddShip(ship);
  // 43 + 2 is more than the 40 that the class can hold. Such a ship adds nothing to the carrier
  // load, but its fighters are still counted: 30 + 45 = 75.
  EXPECT_EQ(total.m_nCarrierLoad, 30);
  EXPECT_EQ(total.GetFighterCount(), 75);

  total.AddByRole(fighter, 4);
  CArchive ar = CArchive::Storing(&m_doc);
  total.SerializeTallies(ar);
  CAirTotal loaded;
  CArchive in = CArchive::Loading(ar.GetBytes(), &m_doc);
  loaded.SerializeTallies(in);
  EXPECT_EQ(loaded.m_aRoleTallies, total.m_aRoleTallies);
  // The first version held two grids instead.
  CBytes bytes(4 + 72 * 4, 1);
  // All bytes were 1; clearing three of the first four leaves the number 1, lowest byte first, as
  // the version.
  std::fill(bytes.begin() + 1, bytes.begin() + 4, 0);
  CArchive old = CArchive::Loading(bytes, &m_doc);
  loaded.SerializeTallies(old);
  // The old grids must be read to their end although nothing is kept of them, or whatever follows
  // in a file would be read from the wrong place.
  EXPECT_EQ(old.GetBytesLeft(), 0u);
  // The tallies from the load before must not survive either.
  EXPECT_EQ(loaded.m_aRoleTallies[0], 0);
}

TEST_F(CAirTest, SmallRecordsComeBackFromFiles) {
  CAirCategory category;
  category.m_strName = "昼戦";
  category.m_nKind = CAirCategory::kAustralian;
  for (const int nState : {CAir::kProducible, CAir::kProducible, CAir::kInDevelopment}) {
    CAir& air = AddAir(std::to_string(m_doc.GetAirCount()));
    air.m_nDevelopmentState = nState;
    category.m_aTypes.emplace_back(&air);
  }
  ExpectRoundTrip(category);
  CAirCategory old;
  LoadAsVersion(1, category, old);
  EXPECT_EQ(old.m_nKind, CAirCategory::kDayFighters);
  // The third type is still in development, so the second is the latest that can be built.
  EXPECT_EQ(old.GetLatestProducible(), m_doc.GetAir(1));
  EXPECT_EQ(old.GetNextType(m_doc.GetAir(2)), nullptr);

  CAirRute rute;
  EXPECT_EQ(rute.GetLabel(), "なし～なし");
  rute.m_pFrom = &AddBase("甲");
  ExpectRoundTrip(rute);

  CAirProduct product;
  product.m_nArmyOutput = 1234;
  product.m_nNavyOutput = 5;
  product.ResetCapacities();
  // A tenth of the output, rounded down: 1234 gives 123 and 5 gives 0.
  EXPECT_EQ(product.m_nArmyManHours, 123);
  EXPECT_EQ(product.m_nNavyManHours, 0);
  ExpectRoundTrip(product);
}
