/*
 * Follows single ships through damage, building, refits, supplies, cargo, naming, air patrols,
 * snapshots and storage. The fixture's document owns the classes and ships, and a ship leans on
 * its class for guns, capacity and names. Where capacity matters, a test therefore sets it on the
 * class before it adds the ship. The storage tests put ships through bytes or a whole saved game
 * and then check that pointers lead to the right objects again. Tests that expect messages put
 * their own answerer in place and restore the former one afterwards.
 */
#include "ai/supply.h"
#include "data/forces/air_force.h"
#include "data/forces/air_list.h"
#include "data/forces/engine.h"
#include "data/forces/ship_name.h"
#include "data/world/carry.h"
#include "doc/campaign_files.h"
#include "editor/ship_name_editor.h"
#include "fixtures/stored_form.h"
#include "fixtures/temporary_folder.h"
#include "fleet_fixture.h"
#include "orders/air/patrol.h"
#include "ui/question.h"

TEST_F(CFleetTest, DamageTakesGunsAndSpeed) {
  CShip& ship = AddShip(AddClass(kDestroyer));
  struct {
    // The rows stand on both sides of the limits: an upper structure of 800 keeps all 20 guns and
    // 799 leaves 15, 400 leaves 10 and 399 leaves 5. Movement lags behind speed: at speed 23 it is
    // still 15.
    int nUpper, nLower, nGuns, nSpeed, nMove, nDamage;
  } cases[] = {
      {1000, 1000, 20, 30, 15, 0}, {800, 1000, 20, 30, 15, 0}, {799, 930, 15, 30, 15, 1},
      {400, 600, 10, 23, 15, 3},   {399, 200, 5, 8, 6, 3},     {199, 0, 0, 5, 3, 3},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.nUpper);
    ship.m_nUpper = c.nUpper;
    ship.m_nLower = c.nLower;
    EXPECT_EQ(ship.GetEffectiveWeaponCount(0), c.nGuns);
    EXPECT_EQ(ship.GetSurfaceSpeed(), c.nSpeed);
    EXPECT_EQ(ship.GetSurfaceMove(), c.nMove);
    EXPECT_EQ(ship.GetDamageLevel(), c.nDamage);
  }
  EXPECT_TRUE(ship.IsLowerStructureCritical());
  // The structure is still 199 and 0 from the last row, which gave level 3. On a ship under
  // construction the same numbers don't count as damage.
  ship.m_bUnderConstruction = true;
  EXPECT_EQ(ship.GetDamageLevel(), 0);
}

TEST_F(CFleetTest, StructureRunsOverFromOnePartToTheOther) {
  CShip& ship = AddShip(AddClass(kDestroyer));
  // 1200 takes all 1000 of the upper part, and the remaining 200 come off the lower one.
  ship.DamageUpperFirst(1200);
  EXPECT_EQ(ship.m_nUpper, 0);
  EXPECT_EQ(ship.m_nLower, 800);
  // Building goes the other way round: 200 fill the lower part, 300 go to the upper, and nothing
  // is left to return. The next 900 meet a gap of 700, so 200 come back.
  EXPECT_EQ(ship.Build(500), 0);
  EXPECT_EQ(ship.m_nLower, 1000);
  EXPECT_EQ(ship.m_nUpper, 300);
  EXPECT_EQ(ship.Build(900), 200);
  // More damage than both parts hold ends at 0 and doesn't go below it.
  ship.DamageLowerFirst(5000);
  EXPECT_EQ(ship.GetSteps(), 0);
}

TEST_F(CFleetTest, RefitStripsTheShip) {
  CClass& carrier = AddClass(kFleetCarrier);
  carrier.m_nAircraft = 30;
  struct {
    int nKind, nUpper, nWork;
  } cases[] = {{0, 0, 750}, {1, 333, 500}, {2, 666, 250}, {3, 1000, 0}};
  for (const auto& c : cases) {
    // Each row needs a new battleship, because ChangeClass alters the ship it is called on.
    CShip& ship = AddShip(AddClass(kBattleship));
    EXPECT_EQ(ship.ChangeClass(carrier, c.nKind), c.nWork);
    EXPECT_EQ(ship.m_nUpper, c.nUpper);
    EXPECT_TRUE(ship.m_pAirList);
    EXPECT_FALSE(ship.m_pCargoList);
  }
}

TEST_F(CFleetTest, SuppliesRoundUpAndRunOut) {
  CClass& shipClass = AddClass(kDestroyer);
  shipClass.m_aWeapons[1] = {kMachineGun, 1, 4};
  CShip& ship = AddShip(shipClass);
  EXPECT_EQ(ship.GetAmmunitionNeeded(), 0);
  EXPECT_EQ(ship.FindUnfilledSlot(), -1);
  ship.UseSalvo(1);
  // The need is rounded up to 1. Rounded down it would be 0, although slot 1 lacks a salvo.
  EXPECT_EQ(ship.GetAmmunitionNeeded(), 1);  // 0.05
  EXPECT_EQ(ship.FindUnfilledSlot(), 1);
  EXPECT_FALSE(ship.IsFullySupplied());
  EXPECT_EQ(ship.FormatWeaponLine(1), " 機銃            1門×3/4回");

  EXPECT_EQ(ship.GetRange(), 40600);
  // 10 is enough for one more move: the call burns it to 0 and returns false, as nothing is left
  // for another.
  ship.m_nHeavyOil = 10;
  EXPECT_FALSE(ship.ConsumeFuelForMove());  // the last move
  EXPECT_EQ(ship.m_nHeavyOil, 0);
}

TEST_F(CFleetTest, CargoFillsWhatIsFree) {
  CClass& shipClass = AddClass(kTransport);
  shipClass.m_nCargo = 101;
  // 101 doesn't divide evenly, so the rounding shows: the larger share is three quarters rounded
  // down, 75, and the other material gets the remaining 26. Each row adds up to 101, which leaves
  // no space free.
  const struct {
    ESupplyMix mix;
    int nAmmunition, nCement;
  } cases[] = {{kAmmunitionOnly, 101, 0},
               {kMoreAmmunition, 75, 26},
               {kEvenMix, 50, 51},
               {kMoreCement, 26, 75},
               {kCementOnly, 0, 101}};
  for (const auto& c : cases) {
    CShip& ship = AddShip(shipClass);
    FillHold(ship, c.mix);
    CMaterial cargo;
    ship.m_pCargoList->FillMaterial(cargo);
    EXPECT_EQ(cargo.GetAmmunitionAmount(), c.nAmmunition);
    EXPECT_EQ(cargo.GetCementAmount(), c.nCement);
    EXPECT_FALSE(ship.HasFreeCargoSpace());
  }
}

TEST_F(CFleetTest, LandUnitsNeverLeaveNegativeAmmunition) {
  CLand& gun = doc.AddLand();
  gun.m_nSeaCost = 10;
  CLandList force;
  force.Of(&gun).m_nReady = 5;
  CClass& shipClass = AddClass(kTransport);
  // Five units at a sea cost of 10 take 50. A hold of 80 has 30 left for ammunition; one of 40 is
  // already overfull and must show 0, not -10, while all five units stay aboard.
  for (const auto& [nCapacity, nAmmunition] : {std::pair(80, 30), std::pair(40, 0)}) {
    shipClass.m_nCargo = nCapacity;
    CShip& ship = AddShip(shipClass);
    // The same force serves both rounds, so loading must leave its five ready units where they
    // are.
    ship.LoadLandUnitsFrom(force);
    EXPECT_EQ(ship.m_pCargoList->GetAmmunitionQuantity(), nAmmunition);
    EXPECT_EQ(ship.m_pCargoList->CountLandUnits(), 5);
  }
}

TEST_F(CFleetTest, NamesComeFromShipListOrSeries) {
  // The list is shared beyond this test, so it is emptied before use and again at the end.
  CShipNameArray& names = GetShipNames();
  names.RemoveAll();
  names[names.AddName()]->m_strName = "雪風";
  CClass& shipClass = AddClass(kDestroyer, "陽炎");
  CShip& ship = AddShip(shipClass);
  ship.m_strName = "無名";
  // -1 selects the ship's own name, small numbers index the list, and an index past its end gives
  // an empty name. From 10000 on the number selects a series and a place in it, counted from 1:
  // 12004 is 4 past 12000 and so the fifth.
  struct {
    int nId;
    const char* pszName;
  } cases[] = {{-1, "無名"},
               {0, "雪風"},
               {1, ""},
               {10000, "日商船1号"},
               {10999, "日商船1000号"},
               {12004, "海防艦5号"},
               {24500, "陸軍SS艇501号"}};
  for (const auto& c : cases) {
    ship.m_nNameId = c.nId;
    EXPECT_EQ(ship.GetName(), c.pszName);
  }
  ship.m_nNameId = 0;
  EXPECT_EQ(ship.GetFullName(), "陽炎型駆逐艦 雪風");
  EXPECT_EQ(ship.GetTypeAndName(), "駆逐艦雪風");
  shipClass.m_bShortName = true;
  EXPECT_EQ(ship.GetFullName(), "駆逐艦 雪風");
  shipClass.m_bShortName = false;
  // With a series name neither the class nor the type is put in front, since 海防艦2号 already tells
  // the type.
  shipClass.m_nBaseNameId = 12000;
  ship.m_nNameId = 12001;
  EXPECT_EQ(ship.GetFullName(), "海防艦2号");
  EXPECT_EQ(ship.GetTypeAndName(), "海防艦2号");
  shipClass.m_nType = kMinesweeper;
  ship.m_nNameId = -1;
  ship.m_strName = "掃海艇7号";
  EXPECT_EQ(ship.GetTypeAndName(), "掃海艇7号");
  shipClass.m_bShortName = true;
  EXPECT_EQ(ship.GetFullName(), "掃海艇7号");

  // An own name counts as the list's when it reads the same.
  ship.m_nNameId = -1;
  ship.m_strName = "雪風";
  EXPECT_TRUE(ship.HasListName(0));
  EXPECT_FALSE(ship.HasListName(12001));
  names.RemoveAll();
}

TEST_F(CFleetTest, EqualNamesOfTheListAreTold) {
  CShipNameArray names;
  // Entries 3 and 7 are both called 3, the others bear their own index, so exactly one pair is to
  // be told.
  for (int i = 0; i < 8; ++i) names[names.AddName()]->m_strName = std::to_string(i % 4 == 3 ? 3 : i);
  std::vector<std::string> told;
  // The comma records the question's text and then answers 1, so no dialog has to be operated.
  const CAnswerer before = SetAnswerer([&](const CQuestion& question) { return told.push_back(question.strText), 1; });
  TellEqualNames(names);
  SetAnswerer(before);
  EXPECT_EQ(told, (std::vector<std::string>{"3の「3」と7の「3」が同一", "チェック終了"}));
}

TEST_F(CFleetTest, FirstSnapshotWins) {
  CClass& shipClass = AddClass(kTransport);
  shipClass.m_nCargo = 100;
  CShip& ship = AddShip(shipClass);
  ship.SaveSnapshot();
  ship.m_nHeavyOil = 1;
  ship.FillHeavyOilCargo();
  // This second call must not replace the first snapshot, or the restore would bring back 1 heavy
  // oil and a full hold.
  ship.SaveSnapshot();
  ship.m_nMidgetSubmarines = 3;
  // Only the midget submarines are carried over into the snapshot, so they survive the restore
  // while oil and cargo go back.
  ship.CopyMidgetSubmarinesToSnapshot();
  ship.RestoreSnapshot();
  EXPECT_EQ(ship.m_nHeavyOil, 1000);
  EXPECT_TRUE(ship.m_pCargoList->IsEmpty());
  EXPECT_EQ(ship.m_nMidgetSubmarines, 3);
  ship.m_nHeavyOil = 5;
  ship.RestoreSnapshot();  // there is none any more
  EXPECT_EQ(ship.m_nHeavyOil, 5);
}

TEST_F(CFleetTest, PatrolReturnsToItsPlaceInTheList) {
  CAir& first = doc.AddAir();
  CAir& patrol = doc.AddAir();
  patrol.m_nLightOilUse = 12;
  CClass& shipClass = AddClass(kFleetCarrier);
  shipClass.m_nAircraft = 30;
  CShip& ship = AddShip(shipClass);
  // The patrol's type is entered before the other one, against their order in the document. After
  // landing it must stand at index 0 again, not behind the type that stayed aboard.
  ship.m_pAirList->Of(&patrol).m_nReady = 8;
  ship.m_pAirList->Of(&first).m_nReady = 5;
  LaunchPatrol(ship, patrol);
  EXPECT_EQ(ship.m_pAirList->GetListSize(), 1);
  EXPECT_EQ(ship.m_nLightOil, 90);
  CAirForce unit;
  unit.m_aSlots[0].m_pType = &patrol;
  // One of the eight is lost. The seven that land count as used, not as ready.
  unit.m_aSlots[0].m_nCount = 7;
  TakePatrolAboard(ship, unit);
  ASSERT_EQ(ship.m_pAirList->FindType(&patrol), 0);
  EXPECT_EQ((*ship.m_pAirList)[0].m_nReady, 0);
  EXPECT_EQ((*ship.m_pAirList)[0].m_nUsed, 7);
}

// ---- storage

TEST_F(CFleetTest, ShipsAndTheirLinksSurviveStoring) {
  CClass& shipClass = AddClass(kRepairShip);
  shipClass.m_nAircraft = shipClass.m_nCargo = 10;
  CForce& force = AddForce();
  CShip& repairShip = AddShip(shipClass, &force);
  CShip& target = AddShip(AddClass(kDestroyer));
  // The second place is used and the first left empty, so a loader that closed the gap would be
  // noticed.
  repairShip.m_pRepairTarget[1] = &target;
  repairShip.m_strName = "明石";
  repairShip.m_nState = kShipMoved;
  repairShip.m_pCargoList->Add(kHeavyOil, 7);
  repairShip.m_pAirList->Of(&doc.AddAir()).m_nUsed = 3;
  CShipArray& ships = doc.GetShipArray();
  // Only the ships are reloaded. Class and force must be found again as the same objects, but the
  // repair target must point to the new ships[1].
  Reload(doc, ships, ships);
  ASSERT_EQ(ships.GetSize(), 2);
  const CShip& loaded = *ships[0];
  EXPECT_EQ(loaded.m_pClass, &shipClass);
  EXPECT_EQ(loaded.m_pLocation, &force);
  EXPECT_EQ(loaded.m_pRepairTarget[0], nullptr);
  EXPECT_EQ(loaded.m_pRepairTarget[1], ships[1]);
  EXPECT_EQ(loaded.m_strName, "明石");
  EXPECT_TRUE(loaded.IsMoved());
  EXPECT_EQ(loaded.GetCargoHeavyOil(), 7);
  EXPECT_EQ((*loaded.m_pAirList)[0].m_nUsed, 3);
  EXPECT_FALSE(ships[1]->m_pCargoList);
}

TEST_F(CFleetTest, OlderShipsGetDefaults) {
  CShip& ship = AddShip(AddClass(kDestroyer));
  // All three values differ from the defaults expected from version 1, so none of them can have
  // been read from the bytes.
  ship.m_nState = kShipMoved;
  ship.m_nSide = kSideAllies;
  ship.m_bUnderConstruction = true;
  CBytes bytes = Store(ship);
  CShip first;
  Load(first, AsVersion(bytes, 1));
  EXPECT_EQ(first.m_nLightOil, 100);
  EXPECT_EQ(first.m_nState, kShipNotMoved);
  EXPECT_EQ(first.m_nSide, 0);
  EXPECT_FALSE(first.m_bUnderConstruction);

  // Version 8 had four more numbers where the repair targets came later.
  bytes.resize(bytes.size() + 8);
  // The archive is opened by hand instead of through Load, because it must still be there to tell
  // that no byte is left over.
  CArchive ar = CArchive::Loading(AsVersion(bytes, 8));
  CShip eighth;
  ar(eighth);
  EXPECT_EQ(ar.GetBytesLeft(), 0u);
  EXPECT_TRUE(eighth.m_bUnderConstruction);
}

TEST_F(CFleetTest, ShipsHeldAtTheCanalStayHeld) {
  CShip& ship = AddShip(AddClass(kDestroyer));
  // kShipPanamaHeld is the last state the loader keeps; the next number falls back to
  // kShipNotMoved.
  const int cases[][2] = {{kShipPanamaHeld, kShipPanamaHeld}, {kShipPanamaHeld + 1, kShipNotMoved}};
  for (const auto& [nStored, nLoaded] : cases) {
    ship.m_nState = nStored;
    CShip loaded;
    Load(loaded, Store(ship));
    EXPECT_EQ(loaded.m_nState, nLoaded);
  }
  ship.m_nState = kShipPanamaHeld;
  EXPECT_STREQ(ship.GetStateName(), ShipStateNames[kShipPanamaWait]);
}

TEST_F(CFleetTest, ShipsWithoutAClassAreLeftOutOfAGame) {
  // The ship to be dropped comes first, so the repair ship moves up to index 0 and its link to the
  // dropped one has to become null.
  CShip& wreck = AddShip(AddClass(kDestroyer));
  CShip& repairShip = AddShip(AddClass(kRepairShip));
  repairShip.m_pRepairTarget[0] = &wreck;
  wreck.m_pClass = nullptr;
  const CTemporaryFolder folder;
  const std::string strPath = folder / "game";
  ASSERT_TRUE(SaveGame(doc, strPath));
  std::vector<std::string> told;
  const CAnswerer before = SetAnswerer([&](const CQuestion& question) { return told.push_back(question.strText), 1; });
  EXPECT_TRUE(LoadGame(doc, strPath));
  SetAnswerer(before);
  EXPECT_EQ(told, std::vector<std::string>{"艦型のない個艦1隻を除外しました"});
  ASSERT_EQ(doc.GetShipCount(), 1);
  EXPECT_TRUE(doc.GetShip(0)->m_pClass->IsRepairShip());
  EXPECT_TRUE(doc.GetShip(0)->m_pClass->m_pBody) << "docks ask for its size";
  EXPECT_EQ(doc.GetShip(0)->m_pRepairTarget[0], nullptr);
}
