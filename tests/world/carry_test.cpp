/*
 * Checks cargo lists, the patterns and totals built from them, and the weapon stocks that equip
 * land units. Cargo entries pair a kind and quantity with an optional weapon type, whose sea and
 * air costs turn the quantity into load. A weapon stock counts by role category and by weapon
 * series, and equipping moves weapons from it into a land list. The types live in the fixture's
 * document, so reloaded entries must point at the same objects.
 */
#include "data/world/carry.h"
#include "allies/weapon_production.h"

#include "data/forces/fix_land.h"
#include "data/forces/land_block.h"
#include "data/forces/land_list.h"
#include "data/forces/ship.h"
#include "data/forces/ship_class.h"
#include "data/world/weapon_reserve.h"
#include "world_fixture.h"

namespace {

class CCarryTest : public CWorldTest {
 protected:
  // Both costs default to 1, so a load equals the number of units unless a test asks for something
  // else.
  CLand& AddLand(const std::string& strName, int nKind, int nSeaCost = 1, int nAirCost = 1) {
    CLand& land = m_Doc.AddLand();
    land.m_strName = strName;
    land.m_nKind = nKind;
    land.m_nSeaCost = nSeaCost;
    land.m_nAirCost = nAirCost;
    land.m_nNationality = kAlliedForces;
    land.m_nDevelopmentState = CLand::kProducible;
    return land;
  }
};

}  // namespace

TEST_F(CCarryTest, EntriesOfOneKindAreMerged) {
  CLand& gun = AddLand("山砲", CLand::kGuns, 3);
  CCarryList cargo;
  cargo.AddQuantity(kCrudeOil, 100);
  cargo.AddQuantity(kCrudeOil, 100);
  EXPECT_EQ(cargo.GetSize(), 1);
  EXPECT_FALSE(cargo.HasDuplicate());
  // Unlike AddQuantity, Add appends without looking for an entry of the same kind, which is how a
  // duplicate can arise.
  cargo.Add(kCrudeOil, 1);
  EXPECT_TRUE(cargo.HasDuplicate());

  cargo.RemoveAll();
  cargo.AddQuantity(kHeavyOil, 10);
  cargo.AddQuantity(kCargoLandUnit, 5, &gun);
  // Oil counts once per unit and a gun by its cost: 10 + 5 * 3 = 25 by sea, 10 + 5 * 1 = 15 by
  // air.
  EXPECT_EQ(cargo.GetSeaLoad(), 25);
  EXPECT_EQ(cargo.GetAirLoad(), 15);
  EXPECT_EQ(cargo.CountLandUnits(), 5);
  cargo.SubtractHeavyOil(10);
  // The oil entry reached zero and was removed, which leaves the guns.
  EXPECT_EQ(cargo.GetSize(), 1);
}

TEST_F(CCarryTest, LostAirLoadIsAmmunitionFirstThenWholeWeapons) {
  CLand& gun = AddLand("山砲", CLand::kGuns, 1, 8);
  CCarryList cargo;
  cargo.Add(kAmmunition, 30);
  cargo.Add(kCargoLandUnit, 10, &gun);
  // The 30 ammunition go first and leave 20 to remove. At 8 per gun that is 2.5 guns, rounded up
  // to 3, so 7 of 10 remain.
  cargo.RemoveAirLoad(50);
  ASSERT_EQ(cargo.GetSize(), 1);
  EXPECT_EQ(cargo.GetAt(0).m_nQuantity, 7);
  // Dropping a gun that costs no air load would free nothing, so the count must stay at 7.
  gun.m_nAirCost = 0;
  cargo.RemoveAirLoad(50);
  EXPECT_EQ(cargo.CountLandUnits(), 7);
}

TEST_F(CCarryTest, StoredTypesComeBackOrGo) {
  AddLand("歩兵", CLand::kTroops);
  CLand& gun = AddLand("山砲", CLand::kGuns);
  CCarryPatternArray patterns;
  CCarryPattern& pattern = patterns.AddNew();
  pattern.m_strName = "標準";
  pattern.m_List.Add(kAmmunition, 30);
  pattern.m_List.Add(kCargoLandUnit, 10, &gun);
  CCarryPatternArray loaded;
  Reload(patterns, loaded);
  ASSERT_EQ(loaded.GetSize(), 1);
  EXPECT_EQ(loaded[0]->m_strName, "標準");
  EXPECT_EQ(loaded[0]->m_List.GetAt(1).m_pLand, &gun);
  EXPECT_EQ(loaded[0]->m_List.GetAt(0).m_nQuantity, 30);

  // Forgetting a type drops the entries that point at it, so no dangling pointer stays in the
  // list; the ammunition has no type and remains.
  loaded[0]->m_List.FixupLinks(CArchive::Forgetting(&gun, &m_Doc));
  EXPECT_EQ(loaded[0]->m_List.GetSize(), 1);

  // Patterns of the first version had no names.
  const CCarryPatternArray old = LoadWritten<CCarryPatternArray>([](CArchive& ar) {
    PutInts(ar, {1, 1, /* a list */ 1, 1, kIron, 20, -1, /* two numbers */ 0, 0});
  });
  // The nameless pattern is read through and then left out, so the array ends up empty.
  EXPECT_TRUE(old.IsEmpty());
  // The 77 stands where the list above has kIron and is no known kind, so loading throws instead
  // of keeping the entry.
  EXPECT_THROW(LoadWritten<CCarryList>([](CArchive& ar) { PutInts(ar, {1, 1, 77, 20, -1}); }), CArchiveError);
}

TEST_F(CCarryTest, TotalsOfShipsAndGarrisons) {
  CLand& paratroops = AddLand("空挺兵", CLand::kTroops, 2);
  paratroops.m_bParatroops = true;
  CClass shipClass;
  shipClass.m_nCargo = 500;
  CShip ship;
  ship.m_pClass = &shipClass;
  ship.m_nMidgetSubmarines = 2;
  ship.m_pCargoList = std::make_unique<CCarryList>();
  ship.m_pCargoList->Add(kLightOil, 40);
  ship.m_pCargoList->Add(kCargoLandUnit, 10, &paratroops);

  CCarryTotal total;
  total.AddShip(ship);
  // 40 oil plus 10 paratroops at sea cost 2 make 60. The midget submarines are counted apart and
  // add no load.
  EXPECT_EQ(total.GetTotalLoad(), 60);
  EXPECT_EQ(total.m_nCapacity, 500);
  EXPECT_EQ(total.m_nMidgetSubmarines, 2);
  EXPECT_EQ(total.m_nParatroops, 10);
  EXPECT_EQ(total.GetLandUnitCount(CLand::kTroops), 10);
  EXPECT_EQ(total.GetLightOil(), 40);
}

// ---- the nations' weapon stocks count by role and series

TEST_F(CCarryTest, StocksEquipByRoleAndSeries) {
  CLand& infantry = AddLand("歩兵", CLand::kTroops);
  infantry.m_bInfantry = true;
  CLand& towed = AddLand("野砲", CLand::kGuns);
  CLand& other = AddLand("雑", CLand::kTroops);
  CLandBlock& series = m_Doc.AddLandBlock();
  series.m_strName = "野砲系列";
  series.m_aWeapons.emplace_back(&towed);

  CFixLand table;
  // The table asks for 20 men of the first role and 6 guns of the series; the stock below holds 40
  // and 4.
  table.SetRoleCount(0, 0, 20);
  table.m_aBlocks[0].m_pBlock = &series;
  table.m_aBlocks[0].m_aCounts[0] = 6;

  CWeaponReserve stock;
  stock.SetSeriesLength(1);
  stock.SetCategoryCount(0, 40);
  stock.SetSeriesCount(0, 4);
  // With a series length of 1 the index 1 is out of range, which reads as -1 and so differs from
  // an empty series.
  EXPECT_EQ(stock.GetSeriesCount(1), -1);
  EXPECT_EQ(stock.GetSeriesName(0), "野砲系列");

  CLandList list;
  // Only 4 of the 6 guns are there. The list is still filled with the 20 men, but the stock keeps
  // its numbers.
  EXPECT_FALSE(stock.EquipFully(table, list));  // the guns fall short
  EXPECT_EQ(list.GetTotal(), 20);
  EXPECT_EQ(stock.GetCategoryCount(0), 40);  // nothing was taken

  list.RemoveAll();
  stock.Equip(table, list, true, false);  // guns that nothing can draw stay
  EXPECT_EQ(list.GetTotal(), 20);
  // Once the gun has a number of horses it can be issued, and Equip hands out the 4 in stock
  // although 6 are wanted.
  towed.m_nHorses = 6;
  stock.Equip(table, list, true, false);
  EXPECT_EQ(list.CountGuns(kReady), 4);
  EXPECT_EQ(stock.GetSeriesCount(0), 0);

  // This type is neither infantry nor part of a series, so its 9 must not change the counts
  // checked below.
  list.Of(&other).m_nReady = 9;
  const int nInfantry = list.CountRole(&CLand::m_bInfantry, kBoth);
  stock.SubtractLandList(list);
  // Two calls of Equip drew 20 men each and emptied the category, so subtracting the list takes it
  // below zero; the counts are not clamped.
  EXPECT_EQ(stock.GetCategoryCount(0), -nInfantry);
  EXPECT_EQ(stock.GetSeriesCount(0), -4);
}

TEST_F(CCarryTest, TheLargestPartOfAStock) {
  CWeaponReserve stock;
  EXPECT_EQ(PickLargest(stock).nIndex, -1);
  stock.SetSeriesLength(3);
  stock.SetSeriesCount(2, 8);
  stock.SetCategoryCount(1, 5);
  // The series with 8 beats the category with 5, so the index 2 below refers to a series.
  EXPECT_FALSE(PickLargest(stock).bCategory);
  EXPECT_EQ(PickLargest(stock).nIndex, 2);

  CWeaponReserve after = stock;
  after.SetSeriesCount(2, 5);
  const CWeaponReserve losses = GetMissingPercent(stock, after);
  // 3 of 8 are gone, which is 37.5 percent, cut to 37.
  EXPECT_EQ(losses.GetSeriesCount(2), 37);
  EXPECT_EQ(losses.GetCategoryCount(1), 0);

  CWeaponReserve loaded;
  Reload(stock, loaded);
  EXPECT_EQ(loaded.m_aSeries, stock.m_aSeries);
  EXPECT_EQ(loaded.m_aCategories, stock.m_aCategories);
}
