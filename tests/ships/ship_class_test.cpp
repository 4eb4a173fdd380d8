/*
 * Checks ship classes from several sides: what survives storing, what the loader fills in or
 * refuses, what a class tells about its weapons, range and aircraft, and how classes are linked as
 * refits or queued for development. The fleet tests use classes held by the fixture's document,
 * since links and queues are pointers between those objects. The other two fill a bare CClass by
 * hand and question it directly.
 */
#include "data/forces/air.h"
#include "development/class_development.h"
#include "editor/class_editor.h"
#include "fixtures/stored_form.h"
#include "fleet_fixture.h"

TEST_F(CFleetTest, ClassesAndTheirLinksSurviveStoring) {
  CClass& destroyer = AddClass(kDestroyer, "睦月");
  CClass& transport = AddClass(kSmallTransport, "睦月:輸送");
  destroyer.m_aRefits[2] = {1, &transport};
  destroyer.m_bCustomWeapon = true;
  CClassArray& classes = doc.GetClassArray();
  // The link must come back as a pointer into the reloaded array, so the check below compares it
  // with classes[1] and not with transport, a reference taken before the reload.
  Reload(doc, classes, classes);
  const CClass& loaded = *classes[0];
  EXPECT_EQ(loaded.m_strName, "睦月");
  EXPECT_EQ(loaded.GetMaxSteps(), 2000);
  EXPECT_EQ(loaded.m_aRefits[2].m_pClass, classes[1]);
  EXPECT_EQ(loaded.m_aRefits[2].m_nKind, 1);
  EXPECT_EQ(loaded.m_aRefits[0].m_pClass, nullptr);
  EXPECT_EQ(loaded.m_aWeapons[0].m_nCount, 20);
  EXPECT_TRUE(loaded.m_bCustomWeapon);
}

TEST_F(CFleetTest, OlderClassesGetDefaults) {
  CClass& shipClass = AddClass(kDestroyer, "睦月");
  // Category 0 and the stopped state differ from the 3 and buildable expected below, so those must
  // be the loader's defaults and not stored values.
  shipClass.m_nCategory = 0;
  shipClass.m_nState = kClassStopped;
  shipClass.m_nGraphic = 7;
  CClass loaded;
  Load(loaded, AsVersion(Store(shipClass), 3));
  EXPECT_EQ(loaded.m_nGraphic, 7);
  EXPECT_EQ(loaded.m_pBody, nullptr);
  EXPECT_EQ(loaded.m_nCategory, 3);
  EXPECT_EQ(loaded.m_nOrder, -1);
  EXPECT_EQ(loaded.m_nState, kClassBuildable);
  EXPECT_EQ(loaded.m_nHistoryText, -1);
}

TEST_F(CFleetTest, DamagedClassesAreRefused) {
  CClass& shipClass = AddClass(kDestroyer);
  shipClass.m_nType = 99;
  CClass loaded;
  EXPECT_THROW(Load(loaded, Store(shipClass)), CArchiveError);
}

TEST(ShipClass, WeaponsTellWhatTheyAre) {
  CClass shipClass;
  // Slots 0 and 4 share type 4 but not their counts, which is enough for a duplicate. The empty
  // slot 1 gives an empty text and range -1.
  shipClass.m_aWeapons = {{{4, 9, 5}, {}, {kBowTube53, 4, 1}, {kMachineGun, 30, 9}, {4, 1, 1}}};
  EXPECT_EQ(shipClass.GetArmamentText(0), " 46㎝砲        ×  9門");
  EXPECT_EQ(shipClass.GetArmamentText(1), "");
  EXPECT_EQ(shipClass.GetWeaponRange(0), 15);
  EXPECT_EQ(shipClass.GetWeaponRange(1), -1);
  EXPECT_TRUE(shipClass.IsBowTorpedoTube(2));
  EXPECT_EQ(shipClass.FindMachineGunSlot(), 3);
  EXPECT_EQ(shipClass.FindMineLayerSlot(), -1);
  EXPECT_TRUE(shipClass.HasDuplicateWeapons());
  shipClass.m_nFuelUse = 300;
  shipClass.m_nHeavyOil = 1000;
  // 300 goes into 1000 three times and 1218 is three times 406: the 100 left over adds no range.
  EXPECT_EQ(shipClass.GetRange(), 1218);
  shipClass.m_nFuelUse = 0;
  EXPECT_EQ(shipClass.GetRange(), 0);
}

TEST(ShipClass, AircraftNeedTheRightDeck) {
  struct {
    int nBasing;
    // A null means the aircraft are accepted, a text is the reason for refusal. EXPECT_STREQ takes
    // two nulls as equal.
    const char *pszOnBattleship, *pszOnAuxiliaryCarrier;
  } cases[] = {{CAir::kCarrierBased, "艦載機着艦不可", "艦載機着艦不可"},
               {CAir::kLandBased, "陸上機着艦不可", "陸上機着艦不可"},
               {CAir::kFloatPlane, "水上機着艦不可", "水上機着艦不可"},
               {CAir::kShipFloatPlane, nullptr, "艦水機着艦不可"},
               {CAir::kSubmarineBorne, "潜水機着艦不可", "潜水機着艦不可"},
               {CAir::kMissile, "誘導弾搭載不可", nullptr}};
  CClass battleship, carrier;
  battleship.m_nType = kBattleship;
  battleship.m_bShipSeaplanes = true;
  carrier.m_nType = kAuxiliaryCarrier;
  for (const auto& c : cases) {
    CAir air;
    air.m_nBasing = c.nBasing;
    EXPECT_STREQ(battleship.CheckAircraftBasing(air), c.pszOnBattleship);
    EXPECT_STREQ(carrier.CheckAircraftBasing(air), c.pszOnAuxiliaryCarrier);
  }
}

TEST_F(CFleetTest, SixSistersAreRefits) {
  for (int i = 0; i < 8; ++i) AddClass(kDestroyer);
  SetUpRefits(doc.GetClassArray());
  // Class 1 is passed over in its own list, so class 6 gets the sixth and last place and class 7
  // is left out.
  EXPECT_EQ(doc.GetClass(1)->m_aRefits[0].m_pClass, doc.GetClass(0));
  EXPECT_EQ(doc.GetClass(1)->m_aRefits[5].m_pClass, doc.GetClass(6));
}

TEST_F(CFleetTest, Ro500TakesThePlaceOfTheCurrentDevelopment) {
  // Without the written return type the lambda would return a copy, and the queue is compared by
  // address.
  const auto addSubmarine = [&](int nOrder, int nState) -> CClass& {
    CClass& shipClass = AddClass(kSubmarine);
    shipClass.m_nCategory = 1;
    shipClass.m_nOrder = nOrder;
    shipClass.m_nState = nState;
    return shipClass;
  };
  CClass& current = addSubmarine(0, kClassBasicDesign);
  CClass& waiting = addSubmarine(1, kClassUndeveloped);
  CClass& ro500 = AddClass(kSubmarine, "呂500潜");
  CClassArray& classes = doc.GetClassArray();
  DevelopSubmarineFirst(classes, ro500);
  const CClassArray queue = GetDevelopmentQueue(classes, 1);
  ASSERT_EQ(queue.GetSize(), 3);
  EXPECT_EQ(queue[0], &ro500);
  EXPECT_EQ(queue[1], &current);
  EXPECT_EQ(queue[2], &waiting);
  EXPECT_EQ(FindCurrentDevelopment(queue), &ro500);
  EXPECT_EQ(current.m_nState, kClassUndeveloped);

  // With nothing under way it waits at the end, and the queue keeps its start.
  ro500.m_nCategory = 3;
  // The first call moved the others, so their places are set back to 0 and 1. The former current
  // class is still undeveloped, which leaves nothing under way, and the newcomer gets place 2.
  ro500.m_nOrder = -1;
  current.m_nOrder = 0;
  waiting.m_nOrder = 1;
  DevelopSubmarineFirst(classes, ro500);
  ASSERT_EQ(GetDevelopmentQueue(classes, 1).GetSize(), 3);
  EXPECT_EQ(ro500.m_nOrder, 2);
}
