/*
 * Follows the fire of ships from the choice of a target to the hits. Plain rules are checked with
 * tables of limits. Where chance takes part, SetDice fixes the next draws, so that targets, shells
 * and hits can be given exactly, and RandomCallCount shows that no draw was added or left out. The
 * dice must be set right before the call they are meant for.
 */
#include "combat/naval/fire_rules.h"

#include "fixtures/dice.h"
#include "ships/fleet_fixture.h"

namespace {

// A weapon of a fire list, with one ship that fires all its guns.
CFireList::CEntry& AddFire(CFireList& fire, CShip& ship, int nGuns, int nTargetType, int nConcentration) {
  // The count belongs to the class, so it changes for all ships of that class, and for a gunner
  // already in another entry.
  ship.m_pClass->m_aWeapons[0].m_nCount = nGuns;
  CFireList::CEntry& entry = fire.m_entries.emplace_back();
  entry.nWeapon = kGun12;
  entry.nGuns = nGuns;
  entry.nTargetType = nTargetType;
  entry.nConcentration = nConcentration;
  entry.bDetail = true;
  entry.detail.AddShip(&ship, 0, nGuns);
  return entry;
}

CHitRate Always(double dRate) {
  return [=](int) { return dRate; };
}

}  // namespace

TEST(FireRules, ShellsNeededForTheWantedHits) {
  // Concentration 0 wants one hit: 100 / 50 makes 2 shells and 100 / 8 = 12.5 makes 13.
  // Concentration 1 wants two: 200 / 11 = 18.2 makes 18, so the result is rounded and not raised.
  // A rate of 0 ends at 100 shells, and one above 100 still takes a shell.
  const struct {
    int nConcentration;
    double dHitRate;
    int nShells;
  } cases[] = {{0, 50, 2}, {0, 8, 13}, {1, 11, 18}, {12, 50, 60}, {0, 0, 100}, {0, 250, 1}};
  for (const auto& c : cases) EXPECT_EQ(GetShellsNeeded(c.nConcentration, c.dHitRate), c.nShells) << c.dHitRate;
}

TEST(FireRules, TheFirstTargetsDrawFireFromTheLast) {
  // The sum stays 60: the last two give to the first two, and the middle keeps its share. Each
  // gives 2 of its 10 shells as long as fewer than 10 are wanted, and only 1 from there on.
  const struct {
    int nWanted;
    std::vector<int> shares;
  } cases[] = {{4, {12, 12, 10, 10, 8, 8}}, {9, {12, 12, 10, 10, 8, 8}}, {10, {11, 11, 10, 10, 9, 9}}};
  for (const auto& c : cases) {
    std::vector<int> shares(6, 10);
    SkewToFront(c.nWanted, shares);
    EXPECT_EQ(shares, c.shares) << c.nWanted;
  }
}

TEST_F(CFleetTest, EachWeaponHasItsPrey) {
  constexpr int kCruiser = 8, kNobody = -1;
  constexpr int kWeapons[] = {kGun46, kGun20, kGun12, kDeckTube53, kDeckTube61};
  // Targets stand in the order of kWeapons.
  const struct {
    std::vector<int> types;
    std::array<int, std::size(kWeapons)> targets;
  } kCases[] = {
      {{kBattleship},
       {kFireAtBattleships, kFireAtBattleships, kFireUnspecified, kFireAtBattleships, kFireAtBattleships}},
      {{kBattleship, kDestroyer},
       {kFireAtBattleships, kFireAtSmallShips, kFireAtSmallShips, kFireAtBattleships, kFireAtBattleships}},
      {{kCruiser, kDestroyer, kSubmarine},
       {kFireAtCruisers, kFireAtCruisers, kFireAtSmallShips, kFireAtCruisers, kFireAtCruisers}},
      {{kTanker, kCruiser, kDestroyer},
       {kFireAtCruisers, kFireAtCruisers, kFireUnspecified, kFireAtOthers, kFireAtOthers}},
      {{kTanker, kDestroyer, kDestroyer, kSubmarine},
       {kFireAtSmallShips, kFireAtSmallShips, kFireAtSmallShips, kFireAtOthers, kFireAtOthers}},
      {{kSubmarine}, {kFireAtSubmarines, kFireAtSubmarines, kFireUnspecified, kFireAtSubmarines, kFireAtSubmarines}},
  };
  for (const auto& [types, targets] : kCases) {
    CShipArray enemies;
    for (const int nType : types) enemies.Add(&AddShip(AddClass(nType)));
    for (size_t i = 0; i < targets.size(); ++i)
      EXPECT_EQ(ChooseTargetType(enemies, kWeapons[i]), targets[i])
          << NavalWeaponTable[kWeapons[i]].pszName << " against " << testing::PrintToString(types);
  }

  CClass& battleship = AddClass(kBattleship);
  battleship.m_nUpper = 12000;
  const CShipArray enemies = AddShips(1, battleship);
  EXPECT_EQ(ChooseTargetType(enemies, kGun20), kFireUnspecified) << "too strong for them";
  // The 12000 from above still holds; it is the armour that leaves even the largest gun without a
  // target.
  battleship.m_nSideArmour = 30000;
  EXPECT_EQ(ChooseTargetType(enemies, kGun46), kNobody);
  EXPECT_EQ(ChooseTargetType(enemies, kDeckTube53), kFireAtBattleships) << "below the armour";
}

// Targets first, then the shells; what is left over by chance, and the last target gives a fifth to the first.
TEST_F(CFleetTest, ShellsAreSharedAmongTheTargets) {
  CShip& gunner = AddShip(AddClass(kDestroyer));
  CShipArray enemies = AddShips(3, AddClass(kDestroyer));
  enemies.Append(AddShips(1, AddClass(kTanker)));
  CFireList fire;
  AddFire(fire, gunner, 40, kFireAtSmallShips, 2);  // three hits a ship: six shells, six targets
  // The first three draws pick among the destroyers: number 2, then the first of the two left,
  // then the last. The tanker comes after them, being of another type. Four targets get 10 shells
  // each, and the last passes 2 to the first.
  SetDice({{3, 2}, {2, 0}, {1, 0}, {1, 0}});
  ShareFire(fire, enemies, kSurfaceFire, Always(50));
  const CFireList::CEntry& entry = fire.m_entries[0];
  EXPECT_EQ(entry.targets, (std::vector<CShip*>{enemies[2], enemies[0], enemies[1], enemies[3]}));
  EXPECT_EQ(entry.shots, (std::vector{12, 10, 10, 8}));
  EXPECT_EQ(RandomCallCount, 4);
  EXPECT_EQ(gunner.m_aSalvos[0], 4);

  // The remainder falls to a ship that has none of it yet, and no enemy is left without a target.
  fire.RemoveAll();
  AddFire(fire, gunner, 11, kFireUnspecified, 0);
  // Four draws order the targets. Each gets 2 of the 11 shells, and 3 are left over. Target 1
  // takes one; drawn again, it is passed over; targets 0 and 3 take the others. That makes 3, 3,
  // 2, 3, and the last gives one to the first.
  SetDice({{4, 3}, {3, 0}, {2, 1}, {1, 0}, {4, 1}, {4, 1}, {4, 0}, {4, 3}});
  ShareFire(fire, enemies, kSurfaceFire, Always(50));
  EXPECT_EQ(fire.m_entries[0].targets, (std::vector<CShip*>{enemies[3], enemies[0], enemies[2], enemies[1]}));
  EXPECT_EQ(fire.m_entries[0].shots, (std::vector{4, 3, 2, 2}));
  EXPECT_EQ(RandomCallCount, 8);
}

TEST_F(CFleetTest, WeaponsWithoutShellsDrawNoTargets) {
  CShip& gunner = AddShip(AddClass(kDestroyer));
  const CShipArray enemies = AddShips(2, AddClass(kDestroyer));
  CFireList fire;
  AddFire(fire, gunner, 0, kFireUnspecified, 0);
  AddFire(fire, gunner, 1, kFireUnspecified, 12);
  // The single draw must go to the second entry; the one without guns may not use it up.
  SetDice({{2, 1}});
  ShareFire(fire, enemies, kSurfaceFire, Always(10));
  EXPECT_TRUE(fire.m_entries[0].targets.empty());
  EXPECT_EQ(fire.m_entries[1].targets, (std::vector<CShip*>{enemies[1]}));
  EXPECT_EQ(fire.m_entries[1].shots, (std::vector{1}));

  fire.RemoveAll();
  AddFire(fire, gunner, 5, kFireUnspecified, 0);
  ShareFire(fire, CShipArray(), kSurfaceFire, Always(0));
  EXPECT_TRUE(fire.m_entries[0].targets.empty());
  EXPECT_TRUE(fire.m_entries[0].shots.empty());
}

TEST_F(CFleetTest, ShipsHoldTheFireThatWouldBeWasted) {
  CFireList fire;
  CFireList::CEntry& entry = AddFire(fire, AddShip(AddClass(kDestroyer)), 8, kFireUnspecified, 0);
  CClass& shipClass = AddClass(kDestroyer);
  shipClass.m_aWeapons[0].m_nCount = 4;
  entry.detail.AddShip(&AddShip(shipClass), 0, 4);
  entry.nGuns = 12;
  SaveShells(entry, 6, 50);  // just enough
  EXPECT_EQ(entry.nGuns, 12);
  // The second ship ceases fire only if more shells than needed remain without it. Here 12 - 4 = 8
  // is no more than the 8 needed, so it goes on; the next call needs 6, and it stops.
  SaveShells(entry, 1, 13.4);  // eight shells by whole percents, else seven
  EXPECT_EQ(entry.nGuns, 12);
  SaveShells(entry, 3, 50);
  EXPECT_EQ(entry.nGuns, 8);
  EXPECT_FALSE(entry.detail.IsFiring(1));
}

TEST_F(CFleetTest, HitsAreDrawnWeaponAfterWeapon) {
  const CShipArray ships = AddShips(2, AddClass(kDestroyer));
  CFireData fire;
  fire.m_pTarget = ships[1];
  fire.AddShots(kGun12, 10);
  fire.AddShots(kGun7, 3);
  const CHitRate getHitRate = [](int nWeapon) { return nWeapon == kGun12 ? 24.6 : 130; };
  // Two and a half hits: the ship's number and the key are both odd.
  SetDice({{10, 7}, {10, 7}, {10, 0}, {10, 4}});
  // Ten shells at 25 percent make 2.5 hits, raised to 3. They fall on 7, 0 and 4, the second 7
  // being drawn again. The last three places belong to the other gun, whose rate is cut to 100.
  const std::vector<int> hits = DrawHits(doc, fire, 3, getHitRate);
  EXPECT_EQ(hits, (std::vector{1, 0, 0, 0, 1, 0, 0, 1, 0, 0, 1, 1, 1}));
  EXPECT_EQ(fire.m_shots[0].nHitRate, 25);
  EXPECT_EQ(fire.m_shots[0].nHits, 3);
  EXPECT_EQ(fire.m_shots[1].nHitRate, 100);
  EXPECT_EQ(fire.m_shots[1].nHits, 3);
  // With an even key the half hit is dropped.
  DrawHits(doc, fire, 4, getHitRate);
  EXPECT_EQ(fire.m_shots[0].nHits, 2);
}

TEST_F(CFleetTest, FastAndSmallShipsAreHitLess) {
  CClass& shipClass = AddClass(kDestroyer);
  const CShip& ship = AddShip(shipClass);
  // A limit of speed still belongs to the slower step: 20 counts like 11. With size it is the
  // other way round, and 2000 already counts as the larger.
  for (const auto& [nSpeed, dFactor] : {std::pair{10, 1.2}, {11, 1.1}, {20, 1.1}, {25, 1.0}, {30, 0.9}, {31, 0.8}}) {
    shipClass.m_nSurfaceSpeed = nSpeed;
    EXPECT_EQ(GetSpeedFactor(ship), dFactor) << nSpeed;
  }
  for (const auto& [nSize, dFactor] : {std::pair{1999, 0.7}, {2000, 0.8}, {3999, 0.8}, {4000, 0.9}, {12000, 1.0}}) {
    shipClass.m_pBody->m_nSize = nSize;
    EXPECT_EQ(GetSizeFactor(ship), dFactor) << nSize;
  }
  // A class without a body counts as the smallest size.
  shipClass.m_pBody = nullptr;
  EXPECT_EQ(GetSizeFactor(ship), 0.7);
}
