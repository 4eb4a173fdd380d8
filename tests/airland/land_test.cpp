/*
 * Checks the records of land units, the lists that count them, and the weapon series and
 * production patterns built on them. A list entry ties a type from the document to a ready and a
 * used count, and Of finds the entry or adds it. The tests bring counts to their limits, move
 * units between lists and send records through archives, also under old version numbers. Since
 * lists refer to types of the document, removing a type reaches into the lists as well.
 */
#include "campaign_fixture.h"
#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/forces/land_block.h"
#include "data/forces/land_product.h"
#include "data/world/carry.h"
#include "development/land_development.h"
#include "doc/links.h"
#include "production/land_industry.h"

class CLandTest : public CCampaignTest {};

TEST_F(CLandTest, OldFilesLackWhatCameLater) {
  CLand& land = AddLand("野砲", CLand::kGuns);
  land.m_nSeaCost = 7;
  land.m_bAntiAir1 = land.m_bMaintenance = land.m_bInfantry = land.m_bBulldozer = land.m_bProducible = true;
  land.m_nGraphic = land.m_nHistory = land.m_nTotalProduction = 5;
  ExpectRoundTrip(land);
  CLand old;
  // The flags for infantry, maintenance and bulldozers are set in the stored record, yet version 1
  // does not read them, so no role results. Indices fall back to -1 for none, and the total to 0.
  LoadAsVersion(1, land, old);
  EXPECT_EQ(old.m_nSeaCost, 7);
  EXPECT_TRUE(old.m_bAntiAir1);
  EXPECT_EQ(old.GetRole(), -1);
  EXPECT_EQ(old.m_nGraphic, -1);
  EXPECT_EQ(old.m_nHistory, -1);
  EXPECT_EQ(old.m_nTotalProduction, 0);
  LoadAsVersion(9, land, old);
  EXPECT_TRUE(old.m_bInfantry);
  EXPECT_FALSE(old.m_bBulldozer);
}

TEST_F(CLandTest, StocksAndProductionKeepTheirBounds) {
  CLand land;
  land.AddStock(999990);
  // 999990 + 20 would pass the limit, so the stock stops at 999999.
  land.AddStock(20);
  EXPECT_EQ(land.m_nStock, 999999);
  CAir& air = m_doc.AddAir();
  air.m_nStock = 999990;
  air.AddStock(20);
  EXPECT_EQ(air.m_nStock, 999999);
  // A turn production of -1 is a mark and not a quantity: adding 5 must leave it and not make 4.
  land.AddTurnProduction(-1);
  land.AddTurnProduction(5);
  EXPECT_EQ(land.m_nTurnProduction, -1);
  // The requirement is set first because the points are capped by it: 30 are cut to 10.
  land.m_nRequiredPoints = 10;
  land.AddDevelopmentPoints(30);
  EXPECT_EQ(land.m_nCurrentPoints, 10);
}

TEST_F(CLandTest, DevelopmentOrderKeepsEveryType) {
  // 20000 and 10000 both rank as having no place in the order. They go last and keep their
  // sequence, which is why 20000 stays ahead of 10000.
  const int orders[] = {20000, 3, 10000, 1};
  for (int nOrder : orders) AddLand(std::to_string(nOrder)).m_nDevelopmentOrder = nOrder;
  CLandArray sorted = m_doc.GetLandArray();
  SortByDevelopmentOrder(sorted);
  std::string names;
  for (const CLand* p : sorted) names += p->m_strName + " ";
  EXPECT_EQ(names, "1 3 20000 10000 ");
  EXPECT_EQ(FindDevelopmentTarget(sorted), sorted[0]);
}

TEST_F(CLandTest, ListsComeBackFromFiles) {
  CLandList list;
  list.Of(&AddLand("一")).m_nReady = 3;
  list.Of(&AddLand("二")).m_nUsed = 4;
  const CBytes bytes = Store(list);
  CLandList loaded;
  Load(bytes, loaded);
  EXPECT_EQ(loaded[0].m_nReady, 3);
  EXPECT_EQ(loaded[1].m_nUsed, 4);
  // A type that is removed leaves every list, and those in files that still name it.
  CBase& base = AddBase("甲");
  // The base belongs to the document, so its copy of the list is within reach when the type is
  // removed.
  base.m_LandList = list;
  m_doc.RemoveLand(1);
  EXPECT_EQ(base.m_LandList.GetListSize(), 1);
  // The stored bytes still name two types. The entry whose type is gone is dropped on loading, and
  // the other one survives.
  Load(bytes, loaded);
  EXPECT_EQ(loaded.GetListSize(), 1);
}

TEST_F(CLandTest, CountsMoveAndStayInTheirBounds) {
  CLand& infantry = AddLand("歩兵");
  CLandList list;
  CLandEntry& entry = list.Of(&infantry);
  const auto set = [&](int nReady, int nUsed) { entry.m_nReady = nReady, entry.m_nUsed = nUsed; };
  set(3, 4);
  // Used units go first: of 5, the 4 used ones are taken and then 1 ready one. With 3 to remove,
  // the ready ones are untouched.
  list.RemoveFromEntry(0, 5);
  EXPECT_EQ(entry.m_nReady, 2);
  EXPECT_EQ(entry.m_nUsed, 0);
  set(3, 4);
  list.RemoveFromEntry(0, 3);
  EXPECT_EQ(entry.m_nReady, 3);
  EXPECT_EQ(entry.m_nUsed, 1);
  set(3, 4);
  // Here the argument is the number to keep and the result the number removed: 7 units are cut to
  // 5, and the 2 come off the used ones.
  EXPECT_EQ(list.TrimEntry(0, 5), 2);
  EXPECT_EQ(entry.m_nUsed, 2);
  set(-5, 20000);
  list.ClampCounts();
  EXPECT_EQ(entry.m_nReady, 0);
  EXPECT_EQ(entry.m_nUsed, 9999);
}

TEST_F(CLandTest, UnloadingNeverLosesHorses) {
  CLand& horses = AddLand("軍馬", CLand::kRear);
  CLandList list;
  list.Of(&horses).m_nUsed = 20000;
  CCarryList cargo;
  cargo.Add(kCargoLandUnit, 100, &horses);
  list.AddCargoLandUnits(cargo);
  // The sum goes beyond the 9999 that ClampCounts allows, so unloading must not apply that limit.
  EXPECT_EQ(list[0].m_nUsed, 20100);
}

TEST_F(CLandTest, FullStocksSurviveAFile) {
  // The number does not fit into 16 bits, which end at 65535, so stock and count fields in files
  // need a wider type.
  constexpr int kFull = 999999;  // of engines and chassis: without end
  const auto expectFull = [&](auto& type) {
    type.m_nStock = kFull;
    ExpectRoundTrip(type);
  };
  expectFull(m_doc.AddEngine());
  expectFull(m_doc.AddChassis());
  expectFull(m_doc.AddAir());
  expectFull(AddLand("軍馬", CLand::kRear));
  CLandList units;
  units.Of(m_doc.GetLand(0)).m_nReady = kFull;
  ExpectRoundTrip(units);
  CAirList aircraft;
  aircraft.Of(m_doc.GetAir(0)).m_nReady = kFull;
  ExpectRoundTrip(aircraft);
}

TEST_F(CLandTest, SumsOfAList) {
  CLand& trucks = AddLand("トラック", CLand::kRear);
  trucks.m_bTruck = true;
  trucks.m_nSeaCost = 3;
  CLand& horses = AddLand("軍馬", CLand::kRear);
  horses.m_bWarHorse = true;
  CLand& infantry = AddLand("歩兵");
  infantry.m_nGuardStrength = 10;
  infantry.m_nSeaCost = 20;
  CLand& gun = AddLand("野砲", CLand::kGuns);
  gun.m_nSeaCost = 10;
  CLandList list;
  list.Of(&trucks).m_nReady = 3;
  list.Of(&trucks).m_nUsed = 2;
  EXPECT_EQ(list.GetTransportCapacity(kReady), 7);
  EXPECT_EQ(list.GetTransportCapacity(kBoth), 4);
  list.Of(&horses).m_nReady = 2;
  EXPECT_EQ(list.GetTransportCapacity(kReady), 8);
  list.Of(&horses).m_nReady = 25;
  // Horses count in tens here, and 25 of them come to 3, next to the 5 trucks.
  EXPECT_EQ(list.SumNonVehicleUnits(), 5 + 3);
  list.Of(&infantry).m_nReady = 100;
  list.Of(&gun).m_nReady = 4;
  // 100 infantry with a strength of 10 would make 1000, which is cut to 999.
  EXPECT_EQ(list.GetGuardStrength(), 999);

  CLandList moved;
  // Trucks have the lowest sea cost but are passed over as rear units. The 4 guns at 10 go before
  // the infantry at 20, which fills the last 2 places, and the emptied gun entry is removed.
  list.MoveCheapestUnits(6, moved);  // the guns first, no rear units
  EXPECT_EQ(moved.Of(&gun).m_nReady, 4);
  EXPECT_EQ(moved.Of(&infantry).m_nReady, 2);
  EXPECT_EQ(list.FindListItem(&gun), -1);
  moved.MoveCheapestUnits(1000, list);  // more than there are
  EXPECT_EQ(moved.GetListSize(), 0);
}

TEST_F(CLandTest, FaultsOfAListAreFoundInOrder) {
  CLand& infantry = AddLand("歩兵");
  CLandList list;
  // The entries are made by hand because Of would return the existing one and could not produce a
  // duplicate. Both also have a count of zero, so the first message shows that duplicates are
  // looked for earlier.
  list.m_aEntries.resize(2);
  for (CLandEntry& entry : list) entry.m_pType = &infantry;
  EXPECT_STREQ(list.Validate(), "同じ陸戦兵器が複数配置されています");
  list.RemoveAt(1);
  EXPECT_STREQ(list.Validate(), "数量が０の陸戦兵器があります");
  list[0].m_nReady = 1;
  // A null pointer means that no fault was found.
  EXPECT_STREQ(list.Validate(), nullptr);
  infantry.m_nNationality = kAmerican;
  EXPECT_STREQ(list.Validate(), "日本以外の陸戦兵器は配置不可");
}

TEST_F(CLandTest, LinesKnowTheirCurrentWeapon) {
  CLandBlock block;
  for (const int nState : {CLand::kProducible, CLand::kProducible, CLand::kInDevelopment}) {
    // The name is the index the type is about to get, as the count is read before the type is
    // added.
    CLand& land = AddLand(std::to_string(m_doc.GetLandCount()));
    land.m_nDevelopmentState = nState;
    block.m_aWeapons.emplace_back(&land);
  }
  // The third weapon is still in development, so the second is the latest one that can be built.
  EXPECT_EQ(block.GetLatestProducible(), m_doc.GetLand(1));
  EXPECT_EQ(block.GetNext(m_doc.GetLand(2)), nullptr);
  ExpectRoundTrip(block);
  for (CLand* p : m_doc.GetLandArray()) p->m_nDevelopmentState = CLand::kNotDeveloped;
  EXPECT_EQ(block.GetLatestProducible(), nullptr);

  CLandProductPattern pattern;
  pattern.Add(m_doc.GetLand(1), 12);
  pattern.Add(m_doc.GetLand(2), -1);
  ExpectRoundTrip(pattern);
  // An amount of -1 is written as the maximum and not as a number.
  EXPECT_EQ(pattern.GetText(), "1                      12\n  2                    最大");
  CLandProduct product;
  product.m_nLandOutput = 123;
  product.m_nChassisOutput = 45;
  SetManHours(product);
  // The hours fit a fifth of the land output and a tenth of the chassis output, both rounded down:
  // 123 gives 24 and 45 gives 4.
  EXPECT_EQ(product.m_nLandManHours, 24);
  EXPECT_EQ(product.m_nChassisManHours, 4);
}
