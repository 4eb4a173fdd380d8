// A small battle of each kind, in the form that all battles have: one function that shows itself through a screen. Seen
// in a window or unseen, it ends the same.
#include "combat/naval/fire_list.h"
#include "combat/naval/fire_rules.h"
#include "combat/naval/ship_loss.h"
#include "data/forces/air.h"
#include "data/forces/air_force.h"
#include "data/forces/land.h"
#include "data/forces/land_combat.h"
#include "data/forces/ship.h"
#include "platform/text.h"
#include "ships/fleet_fixture.h"
#include "ui/battle_dialog.h"
#include "windows/test_window.h"

namespace {

// What is left of both sides when it is over.
using COutcome = std::vector<int>;

class SmallBattles : public CFleetTest {
 protected:
  using CBattle = std::function<COutcome(CBattleScreen&)>;

  // Each run begins with the same forces and the same chances.
  COutcome FightSeenAndUnseen(const std::function<CBattle()>& prepare) {
    // prepare runs once for each battle, since fighting changes the forces, and the seed is set
    // before it because making the forces may draw on chance too.
    SeedRandom(11);
    CBattleScreen nothing;
    const COutcome unseen = prepare()(nothing);
    // The state after the battle is compared as well: a screen that drew a number of its own would
    // show here even if both outcomes were equal.
    const uint32_t nChance = GetRandomState();

    CHeadlessDesktop desktop;
    CTestWnd::Open();
    SeedRandom(11);
    COutcome seen;
    const CBattle battle = prepare();
    CBattleDlg<> dialog(nullptr, "戦闘", "none.bmp", [&](CBattleScreen& screen) { seen = battle(screen); });
    desktop.Play([&](CPlayer& player) {
      player.Start([&] { dialog.DoModal(); });
      EXPECT_TRUE(dialog.IsWindow()) << "it waits for the player";
      // Space is pressed again on each check until the window is gone.
      player.WaitUntil([&] { return player.Key(kKeySpace), !dialog.IsWindow(); });
    });
    EXPECT_EQ(seen, unseen);
    EXPECT_EQ(GetRandomState(), nChance);
    return unseen;
  }
};

}  // namespace

TEST_F(SmallBattles, DestroyersAgainstAConvoy) {
  CClass& destroyers = AddClass(kDestroyer);
  CClass& tankers = AddClass(kTanker);
  tankers.m_nSideArmour = 0;
  const COutcome outcome = FightSeenAndUnseen([&] {
    CForce& convoy = AddForce(nullptr, kSideAllies);
    for (int i = 0; i < 3; ++i) AddShip(tankers, &convoy);
    // The battle runs after prepare has returned, so the convoy's address and the attackers are
    // stored in the lambda itself; doc is reached through the fixture, which outlives both.
    return [&, pConvoy = &convoy, attackers = AddShips(4, destroyers)](CBattleScreen& screen) -> COutcome {
      // A copy, because ships are taken out of it as they sink and the next range must not fire at
      // them.
      CShipArray targets = pConvoy->GetShips();
      // The same 30 percent at any range, used both to share the fire and to draw the hits.
      const CHitRate getHitRate = [](int) { return 30.0; };
      int nSunk = 0;
      for (int nRange = 3; nRange > 0 && !targets.IsEmpty(); --nRange) {
        screen.ShowMessage(Format("距離%d", nRange));
        CFireList fire;
        BuildGunsAtRange(attackers, nRange, fire);
        ShareFire(fire, targets, kSurfaceFire, getHitRate);
        for (CShip* pTarget : fire.CollectTargets()) {
          CFireData shots;
          fire.CollectFireOn(pTarget, shots);
          for (const int nHit : DrawHits(doc, shots, nRange, getHitRate))
            if (nHit) pTarget->DamageUpperFirst(Random(400) + 300);
          screen.PlayEffect({.nCode = kGun12}, 0);
          // A ship that is hit but not critical stays a target for the next, shorter range.
          if (!pTarget->IsLowerStructureCritical()) continue;
          targets.Remove(pTarget);
          SinkShip(doc, *pTarget, kLostInSurfaceBattle);
          ++nSunk;
        }
        screen.Refresh();
      }
      RemoveIfAnnihilated(doc, *pConvoy);
      return {nSunk, targets.GetSize()};
    };
  });
  EXPECT_GT(outcome[0], 0);
}

TEST_F(SmallBattles, FightersAgainstBombers) {
  CAir& fighter = doc.AddAir();
  CAir& bomber = doc.AddAir();
  const COutcome outcome = FightSeenAndUnseen([&] {
    CAirForce fighters, bombers;
    fighters.m_aSlots[0].m_pType = &fighter;
    fighters.m_aSlots[0].m_nCount = 12;
    bombers.m_aSlots[0].m_pType = &bomber;
    bombers.m_aSlots[0].m_nCount = 27;
    // A lambda without mutable can't change what it captured by value; behind shared pointers the
    // forces can still take losses.
    auto pFighters = std::make_shared<CAirForce>(), pBombers = std::make_shared<CAirForce>();
    pFighters->Copy(fighters);
    pBombers->Copy(bombers);
    return [=](CBattleScreen& screen) -> COutcome {
      for (int i = 0; i < 3 && pFighters->HasAircraft() && !pBombers->HasHeavyLosses50(); ++i) {
        const int nShotDown = pBombers->ShootDown(0, Random(6));
        const int nDrivenBack = pBombers->DriveBack(0, Random(4));
        const int nLost = pFighters->ShootDown(0, Random(3));
        screen.ShowMessage(Format("%d機撃墜 %d機撃退 被撃墜%d機", nShotDown, nDrivenBack, nLost));
      }
      // Aircraft driven back are not lost: they return before the count, so the outcome is lower
      // only by those shot down.
      pBombers->ReturnDrivenBack();
      return {pFighters->GetAircraftCount(), pBombers->GetAircraftCount()};
    };
  });
  EXPECT_LT(outcome[1], 27);
}

TEST_F(SmallBattles, InfantryAgainstInfantry) {
  CLand& infantry = doc.AddLand();
  infantry.m_nAntiUnitFire = 10;
  const COutcome outcome = FightSeenAndUnseen([&] {
    CLandList attackers, defenders;
    attackers.Of(&infantry).m_nReady = 60;
    defenders.Of(&infantry).m_nReady = 40;
    // It is mutable because the lists captured by value take the losses.
    return [=](CBattleScreen& screen) mutable -> COutcome {
      const auto fire = [&](const CLandList& from, CLandList& at) {
        // The side under fire is prepared anew for each volley, as its numbers may have fallen
        // since the last.
        InitDefence(at);
        CLandPairs loss;
        if (ComputeBattleLosses(at, {GetAntiUnitFire(from, kReady), 0}, loss)) SubtractLosses(at, loss);
      };
      for (int i = 0; i < 4; ++i) {
        screen.ShowMessage(Format("第%d次攻撃", i + 1));
        fire(attackers, defenders);
        // The defenders answer after their losses are subtracted, so firing first is an advantage.
        fire(defenders, attackers);
        screen.Refresh();
      }
      return {attackers[0].m_nReady, defenders[0].m_nReady};
    };
  });
  EXPECT_LT(outcome[1], 40);
}
