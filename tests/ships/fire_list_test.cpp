/*
 * Checks how the guns and torpedoes of a group of ships become a fire list, and how targets for
 * them are chosen. A Build function fills the list with one entry for each kind of weapon,
 * replacing what the list held before. Targets and shots are then set on the entries,
 * CollectFireOn takes out the fire on one ship, and UseRounds charges the ammunition to the ships
 * themselves. The later tests cover the choice of targets, the spreading of attacks and the
 * automatic settings, which work on ship arrays without a fire list.
 */
#include "combat/naval/fire_list.h"

#include "combat/ship_targets.h"
#include "fleet_fixture.h"

TEST_F(CFleetTest, GunsOfACalibreFireTogether) {
  CClass& shipClass = AddClass(kDestroyer);
  shipClass.m_aWeapons = {
      {{kHighAngleGun12, 4, 5}, {kGun12, 2, 5}, {kBowTube53, 6, 1}, {kSternTube53, 2, 1}, {kBowTube61, 3, 1}}};
  CShipArray ships = AddShips(2, shipClass);
  // With a tenth of its upper structure left, the second ship adds nothing to the numbers below,
  // which all come from the first ship.
  ships[1]->m_nUpper = 100;  // no gun left
  CFireList fire;
  BuildGunnery(ships, 3, 1, 2, fire, true);
  ASSERT_EQ(fire.GetSize(), 3);
  // High-angle and ordinary 12 cm guns share an entry: 4 + 2 = 6.
  EXPECT_EQ(fire.m_entries[fire.FindKind(kGun12)].nGuns, 6);
  EXPECT_EQ(fire.m_entries[fire.FindKind(kDeckTube53)].nGuns, 6);  // bow tubes only
  EXPECT_EQ(fire.m_entries[fire.FindKind(kDeckTube61)].nGuns, 3);  // at the chosen distance
  // The lead is the weapon itself, the bow tube, although its entry is found under the deck tubes
  // of that calibre.
  EXPECT_EQ(fire.GetLeadWeapon(), kBowTube61);
  EXPECT_EQ(fire.GetTotalPower(), 6 * 410 + 6 * 2000 + 3 * 2800);
  fire.UseRounds();
  // Each row that fired loses one round. The stern tubes keep theirs, since only the bow was
  // turned to the enemy.
  EXPECT_EQ(ships[0]->m_aSalvos, (std::array{4, 4, 0, 1, 0}));

  BuildGunnery(ships, 3, 1, -1, fire, false);
  EXPECT_EQ(fire.GetSize(), 2);
  // Now the 2 stern tubes bear instead of the 6 in the bow, and the 61 cm entry is gone.
  EXPECT_EQ(fire.m_entries[fire.FindKind(kDeckTube53)].nGuns, 2);
  BuildTorpedoes(ships, false, fire);
  // A torpedo list goes by the tube itself and not by its group, so the stern tube is found in the
  // first entry.
  EXPECT_EQ(fire.FindKind(kSternTube53), 0);
  BuildGunsAtRange(ships, 2, fire);
  // At this range no gun reaches. The lead weapon of such a list is still a defined value, so
  // callers should look at the number of guns first.
  EXPECT_EQ(fire.GetTotalGuns(), 0);
  EXPECT_EQ(fire.GetLeadWeapon(), kGuidedMissile);
}

TEST_F(CFleetTest, MidgetSubmarinesFireOnce) {
  CShipArray ships = AddShips(1, AddClass(kSubmarine));
  ships[0]->m_nMidgetSubmarines = 3;
  CFireList fire;
  BuildMidgetSubmarines(ships, fire);
  ASSERT_EQ(fire.GetSize(), 1);
  // Each midget submarine counts as two shots, 3 x 2 = 6.
  EXPECT_EQ(fire.m_entries[0].nGuns, 6);
  EXPECT_EQ(fire.m_entries[0].nTargetType, kStrikeAny);
  // Recounting must keep this number, although it does not come from the weapon slots of the ship.
  fire.RecountGuns();
  EXPECT_EQ(fire.m_entries[0].nGuns, 6);
  fire.UseRounds();
  // Firing uses up the craft themselves and not a round of a weapon slot.
  EXPECT_EQ(ships[0]->m_nMidgetSubmarines, 0);
}

TEST_F(CFleetTest, ShipsWithTheMostRoundsFireFirst) {
  CShooters detail;
  const int cases[][3] = {{5, 4, 1}, {5, 8, 1}, {3, 12, 0}};  // rounds, guns, fires
  for (const auto& [nRounds, nGuns, nFires] : cases) {
    CClass& shipClass = AddClass(kDestroyer);
    shipClass.m_aWeapons[0] = {kGun12, nGuns, nRounds};
    detail.AddShip(&AddShip(shipClass), 0, nGuns);
  }
  // The two ships with 5 rounds come first and give 4 + 8 = 12, enough for 10. The third could
  // cover the 10 alone with its 12 guns, but has fewer rounds.
  detail.SelectShipsForShots(10);
  for (int i = 0; i < 3; ++i) EXPECT_EQ(detail.IsFiring(i), cases[i][2] == 1);
  EXPECT_EQ(detail.SumFiring(), 12);
  detail.SelectShipsForShots(1000);  // all, and no endless search
  EXPECT_EQ(detail.SumFiring(), 24);
}

TEST_F(CFleetTest, FireIsCollectedByTarget) {
  const CShipArray ships = AddShips(3, AddClass(kDestroyer));
  CFireList fire;
  BuildGunsAtRange(ships, 3, fire);
  // The three lists of shots and targets run in parallel: 10 at ships[1], 20 at ships[2], then 5
  // more at ships[1].
  fire.m_entries[0].targets = {ships[1], ships[2], ships[1]};
  fire.m_entries[0].shots = {10, 20, 5};
  EXPECT_EQ(fire.CollectTargets().GetSize(), 2);
  CFireData data;
  fire.CollectFireOn(ships[1], data);
  ASSERT_EQ(data.m_shots.size(), 1u);
  // Both shares for this ship are joined, 10 + 5.
  EXPECT_EQ(data.m_shots[0].nShells, 15);
  // Collecting also removes the fire from the list, so a second call for the same ship would not
  // count it twice.
  EXPECT_EQ(fire.CollectTargets().GetSize(), 1);
  std::string text = "発射";
  fire.DescribeShots(text);
  // The text is appended to what is there and names the 60 guns of the entry, 3 ships x 20, not
  // the 35 shots assigned above.
  EXPECT_EQ(text, "発射\r\n12㎝砲        ×60発");
}

// ---- choices over a side's ships

TEST_F(CFleetTest, EveryFifthTargetIsMistaken) {
  // Two of every ten picks may go astray, at most 200 in 100 rounds. Drawn evenly from all 60
  // ships, about 167 of these would hit a destroyer, hence the bounds below. The fixture seeds the
  // random numbers, so the outcome repeats.
  CShipArray ships = AddShips(50, AddClass(kDestroyer));
  for (CShip* p : AddShips(10, AddClass(kFleetCarrier))) ships.Add(p);
  int nMistaken = 0;
  for (int i = 0; i < 100; ++i) {
    const CShipArray chosen = ChooseTargetShips(ships, kAirAttack, kStrikeCarriers, 10);
    EXPECT_EQ(chosen.GetSize(), 10);
    nMistaken += chosen.GetDestroyers().GetSize();
  }
  EXPECT_GT(nMistaken, 150) << "such a pick may still hit a carrier";
  EXPECT_LE(nMistaken, 200);
}

TEST_F(CFleetTest, WithoutTheWantedTargetsAnyShipServes) {
  const CShipArray ships = AddShips(5, AddClass(kDestroyer));
  CShipArray chosen = ChooseTargetShips(ships, kAirAttack, kStrikeCarriers, 5);
  EXPECT_EQ(chosen.GetSize(), 5);
  for (CShip* p : ships) EXPECT_TRUE(chosen.Contains(p));
  // No ship is chosen twice, so asking for 9 of 5 gives 5.
  EXPECT_EQ(ChooseTargetShips(ships, kAirAttack, kStrikeCarriers, 9).GetSize(), 5);

  CShipArray pool = ships;
  // A single pick has no such fallback: without a matching ship it returns null, and the caller
  // must expect that.
  EXPECT_EQ(PickTarget(pool, kAirAttack, kStrikeCarriers), nullptr);
  EXPECT_EQ(CountTargets(ships, kSurfaceFire, kFireAtSmallShips), 5);
  EXPECT_EQ(CountTargets(ships, kSurfaceFire, kFireAtAny), 5);
}

TEST_F(CFleetTest, AttacksSpreadOverAllTargets) {
  CShipArray targets;
  CVolumeArray amounts;
  SpreadOverTargets(AddShips(2, AddClass(kSubmarine)), 3, 10, targets, amounts);
  EXPECT_EQ(targets.GetSize(), 2);
  // The 10 are dealt out in threes, in turn: 3, 3, 3 and the last 1 give 6 and 4.
  EXPECT_EQ(amounts, (std::vector{6, 4}));
  // Without targets nothing may be dealt out, and the dealing must still come to an end.
  SpreadOverTargets({}, 3, 10, targets, amounts = {});
  EXPECT_TRUE(amounts.empty());
}

TEST_F(CFleetTest, AutomaticSettingsFollowTheTargets) {
  CShipArray ships;
  EXPECT_EQ(ChooseAutoTargetType(ships, kBowTube61), kStrikeUnspecified);
  // The array keeps growing, so each answer is for all ships added so far, not just the newest.
  // The first pair spells out its type, with an int so that the plain 8 fits, and the others take
  // theirs from it.
  for (const auto& [nType, nTarget] : {std::pair{int{kSubmarine}, kStrikeSubmarines},
                                       {kDestroyer, kStrikeSmallShips},
                                       {8, kStrikeCruisers},
                                       {kTanker, kStrikeOthers},
                                       {kFleetCarrier, kStrikeOthers},
                                       {kLightCarrier, kStrikeCarriers},
                                       {kBattleship, kStrikeBattleships}}) {
    ships.Add(&AddShip(AddClass(nType)));
    EXPECT_EQ(ChooseAutoTargetType(ships, kBowTube61), nTarget);
  }
  // 1000 steps below, 2800 for each torpedo; 410 for each shell against all 2000.
  const CShipArray destroyers = ships.GetDestroyers();
  EXPECT_EQ(ChooseConcentration(destroyers, kBowTube61, kStrikeSmallShips, 100, 10), 0);
  EXPECT_EQ(ChooseConcentration(destroyers, kGun12, kStrikeSmallShips, 100, 10), 4);
  EXPECT_EQ(ChooseConcentration(destroyers, kGun7, kStrikeSmallShips, 1000, 10), 11);  // 20 hits
  EXPECT_EQ(ChooseConcentration(destroyers, kGun7, kStrikeSmallShips, 350, 10), 11);   // halved to 10: it stays
  // The array is constant but holds pointers, so the ship itself can still be changed.
  destroyers[0]->m_nLower = 5000;
  EXPECT_EQ(ChooseConcentration(destroyers, kGun7, kStrikeSmallShips, 350, 10), 10);     // 30 hits halved
  EXPECT_EQ(ChooseConcentration(destroyers, kMachineGun, kStrikeSmallShips, 10, 0), 0);  // no firepower, no rate
}
