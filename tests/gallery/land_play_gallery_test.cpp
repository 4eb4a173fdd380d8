// The war on land as it is played, from the order on the map to the end of the battle: "gallery_play_*.png".
#include <map>

#include "combat/land/allied_armies.h"
#include "combat/land/defence_dialog.h"
#include "combat/land/defence_layout.h"
#include "combat/land/land_attack_dialog.h"
#include "combat/land/land_attack_layout.h"
#include "combat/land/land_operation.h"
#include "combat/land/retreat_dialog.h"
#include "data/forces/army_array.h"
#include "data/forces/land_list.h"
#include "data/world/carry.h"
#include "doc/work/land_operation_work.h"
#include "fixtures/retreat_leader.h"
#include "gallery/campaign_play.h"
#include "orders/base_choice_dialog.h"
#include "orders/land/army_move_dialog.h"
#include "orders/land/army_move_layout.h"
#include "orders/land/embark_dialog.h"
#include "orders/land/embark_layout.h"
#include "orders/land/landing.h"
#include "orders/land/landing_dialog.h"
#include "orders/land/landing_layout.h"
#include "phases/command_turns.h"

namespace {

// He takes everything along.
class LandPlay : public CampaignPlay {
 protected:
  // Pairs for Order: kOverLand and kFromSea are buttons on the unit's card, kAttack and kLand the
  // rows chosen after them.
  static constexpr int kOverLand = 3, kAttack = 2, kFromSea = 3, kLand = 1;

  // Answers the windows that need more than reading on. True means that the window has been dealt
  // with; false leaves it to the caller. The leader of the retreat is asked first, before the
  // window is compared with the known dialogs.
  bool Decide(CPlayer& player, CWnd& window) override {
    if (m_doc.Work().m_pLandOperation->m_pLostBase) player.SaveScreen("gallery_play_refuge.png");
    if (m_leader.PickNext(player)) return true;
    if (dynamic_cast<CBaseSelectDlg*>(&window)) {
      // Home gives a fixed start whatever was selected before. With m_nTarget = 2, two steps down
      // then reach the third base.
      player.Key(kKeyHome);
      for (int i = 0; i < m_nTarget; ++i) player.Key(kKeyDown);
      return player.Key(kKeyEnter), true;
    }
    if (dynamic_cast<CLandAttackOrganizeDlg*>(&window)) return Organise(player, window, kLandAttackAll, kLandAttackOk);
    if (dynamic_cast<CLandDefenceOrganizeDlg*>(&window)) return Organise(player, window, kDefenceAll, kDefenceStart);
    if (dynamic_cast<CLandRetreatDlg*>(&window)) return Organise(player, window, kRetreatAuto, kRetreatOk);
    if (dynamic_cast<CLandingOrganizeDlg*>(&window)) return Organise(player, window, kAshoreAuto, kAshoreOk);
    if (dynamic_cast<CLandMoveDlg*>(&window)) return Organise(player, window, kArmyMoveAll, kArmyMoveOk);
    if (dynamic_cast<CLandEmbarkDlg*>(&window)) return Organise(player, window, kEmbarkAll, kEmbarkOk);
    return false;
  }
  // The organising dialogs have the same course: take everybody, save a picture, confirm. Only the
  // two spots differ.
  bool Organise(CPlayer& player, CWnd& window, const CSpotLayout& all, const CSpotLayout& ok) {
    player.Click(window, RectCenter(all.place));
    // The counter runs on through all dialogs, and its remainder gives 0 or 1. A caption thus
    // leaves two pictures at most, however often it comes up.
    player.SaveScreen("gallery_play_" + window.GetCaption() + std::to_string(m_nOrganised++ % 2) + ".png");
    player.Click(window, RectCenter(ok.place));
    return true;
  }
  CForce& GatherLandingFleet(const CBase& target);
  int m_nOrganised = 0;
  int m_nTarget = 0;  // among the neighbours
  CRetreatLeader m_leader;
};

}  // namespace

TEST_F(LandPlay, AnAttackInChina) {
  CBase &from = Base("漢口"), &target = Base("長沙");
  // The test relies on the sides as the campaign has them, so a changed scenario is reported here
  // and not as a puzzling battle.
  ASSERT_TRUE(from.IsJapanese());
  ASSERT_TRUE(target.IsAllied());
  from.m_LandList.Of(m_doc.GetLandArray().FindByName("日本軍歩兵分隊")).m_nReady = 1500;
  // The trucks go with the infantry, and the ammunition is put in the stock of the base from which
  // the attack starts.
  from.m_LandList.Of(m_doc.GetLandArray().FindByName("日本軍ﾄﾗｯｸ")).m_nReady = 2000;
  from.m_StockNotMoved.SetAmount(kAmmunition, 5000);
  m_desktop.Play([&](CPlayer& player) {
    Order(player, from, kOverLand, {kAttack});
    ReadOn(player, "changsha");
  });
  EXPECT_TRUE(m_seen.contains("陸戦"));
}

// The whole force is aboard, as much as the ships carry.
CForce& LandPlay::GatherLandingFleet(const CBase& target) {
  CForce& fleet = Gather("馬来部隊", kSideJapan, target.m_ptPos + CPoint{2, 0}, {"鳥海"});
  for (CShip* p : m_doc.GetShipArray()) {
    // Takes cargo ships of 500 or more, and stops adding once the fleet has nine ships. The size
    // grows as m_pLocation is set below.
    if (p->m_nSide != kSideJapan || !p->m_pClass->m_bCargo || p->m_pClass->m_nCargo < 500 ||
        fleet.GetShips().GetSize() > 8)
      continue;
    p->m_pLocation = &fleet;
    // The list has to exist before it is emptied; emptying it clears away what the campaign had
    // put aboard.
    p->EnsureCargoList();
    p->m_pCargoList->RemoveAll();
    // The load follows the capacity. A ship of 7000 gets 100 squads, 7 trucks and 70 of
    // ammunition; one of 500 gets 7 squads, 5 of ammunition and, by whole-number division, no
    // truck.
    p->m_pCargoList->AddQuantity(kCargoLandUnit, p->m_pClass->m_nCargo / 70,
                                 m_doc.GetLandArray().FindByName("日本軍歩兵分隊"));
    p->m_pCargoList->AddQuantity(kCargoLandUnit, p->m_pClass->m_nCargo / 1000,
                                 m_doc.GetLandArray().FindByName("日本軍ﾄﾗｯｸ"));
    p->m_pCargoList->AddQuantity(kAmmunition, p->m_pClass->m_nCargo / 100);
  }
  return fleet;
}

TEST_F(LandPlay, ALandingAtKotaBharu) {
  CBase& target = Base("ｺﾀﾊﾞﾙ");
  CForce& fleet = GatherLandingFleet(target);
  m_desktop.Play([&](CPlayer& player) {
    // The order goes to the fleet and not to a base, and starts from the button for operations
    // from the sea.
    Order(player, fleet, kFromSea, {kLand});
    ReadOn(player, "kotabharu");
  });
  EXPECT_TRUE(m_seen.contains("陸戦"));
  EXPECT_TRUE(target.IsJapanese());
}

// The Allies land; the player defends, and withdraws where he can.
TEST_F(LandPlay, TheAlliesComeToSaipanAndHankow) {
  CBase &saipan = Base("ｻｲﾊﾟﾝ"), &hankow = Base("漢口");
  CLand* const pEnemy = m_doc.GetLandArray().FindByName("連合軍歩兵分隊");
  CLand* const pTrucks = m_doc.GetLandArray().FindByName("連合軍ﾄﾗｯｸ");
  CForce& fleet = Gather("米第51任務部隊", kSideAllies, saipan.m_ptPos + CPoint{2, 0}, {"ｱｽﾄﾘｱ"});
  for (CShip* p : m_doc.GetShipArray()) {
    // As in GatherLandingFleet, the fleet grows to nine ships at most, but these loads are fixed
    // and don't depend on the capacity.
    if (p->m_nSide != kSideAllies || p->m_pClass->m_nCargo < 500 || fleet.GetShips().GetSize() > 8) continue;
    p->m_pLocation = &fleet;
    p->EnsureCargoList();
    p->m_pCargoList->RemoveAll();
    p->m_pCargoList->AddQuantity(kCargoLandUnit, 400, pEnemy);
    p->m_pCargoList->AddQuantity(kCargoLandUnit, 200, pTrucks);
    p->m_pCargoList->AddQuantity(kAmmunition, 300);
  }
  m_desktop.Play([&](CPlayer& player) {
    // The command mode is on before the landing starts and goes off in the same lambda after
    // LandOnBase, so it holds for the whole call while the script answers the windows.
    SetCommandMode(m_doc, true);
    player.Start([&] {
      LandOnBase(m_doc, fleet, saipan, GetStage());
      SetCommandMode(m_doc, false);
    });
    ReadOn(player, "saipan");
  });
  EXPECT_TRUE(m_seen.contains("防御編成"));

  CBase& changsha = Base("長沙");
  // Built by hand, because the player gives no order here. It outlives the script, while the
  // armies it is given are local to the lambda.
  CLandAttack attack{.source = changsha, .target = hankow, .nAmmunition = 20000};
  attack.force.Of(pEnemy).m_nReady = 9000;
  attack.force.Of(pTrucks).m_nReady = 9000;
  m_desktop.Play([&](CPlayer& player) {
    SetCommandMode(m_doc, true);
    player.Start([&] {
      CAlliedArmies armies(m_doc, changsha);
      // The pointer is good only until the lambda ends, which is enough for AttackBase.
      attack.pArmies = &armies;
      AttackBase(m_doc, attack, GetStage());
      SetCommandMode(m_doc, false);
    });
    ReadOn(player, "hankow");
  });
  EXPECT_TRUE(hankow.IsAllied());
  EXPECT_TRUE(m_seen.contains("退却編成"));
}

TEST_F(LandPlay, ALandingThatFails) {
  CBase& target = Base("ｺﾀﾊﾞﾙ");
  CForce& fleet = GatherLandingFleet(target);
  fleet.m_strHeadquarters = "第25軍司令部";
  // The squads are added to what an army already has, whereas the ammunition is set to 9000
  // whatever it was. The defence thus becomes strong enough for the landing to be beaten off.
  for (CArmy* p : m_doc.GetArmyArray().GetArmiesAt(&target)) {
    p->m_LandList.Of(m_doc.GetLandArray().FindByName("連合軍歩兵分隊")).m_nReady += 2500;
    p->m_Ready.SetAmount(kAmmunition, 9000);
  }
  m_desktop.Play([&](CPlayer& player) {
    Order(player, fleet, kFromSea, {kLand});
    ReadOn(player, "repulsed");
  });
  EXPECT_TRUE(target.IsAllied());
  // The caption shows that the beaten troops went back to the ships, which the owner of the base
  // alone would not tell.
  EXPECT_TRUE(m_seen.contains("再乗船"));
}

TEST_F(LandPlay, AnArmyGoesByRail) {
  constexpr int kArmyMove = 1, kGoThere = 1;
  CBase &from = Base("奉天"), &to = Base("新京");
  // Taken before the move, since the base may already have troops of its own.
  const int nBefore = to.m_LandList.GetTotal();
  m_desktop.Play([&](CPlayer& player) {
    Order(player, from, kOverLand, {kArmyMove});
    player.SaveScreen("gallery_play_armymove_map.png");
    // The destination is clicked on the map itself, and the order at that place then confirms it.
    ClickMap(player, to.m_ptPos);
    PressOrder(player, kGoThere);
    ReadOn(player, "armymove");
  });
  EXPECT_TRUE(m_seen.contains("部隊移動"));
  EXPECT_GT(to.m_LandList.GetTotal(), nBefore);
}

// From base to base, as the roads go, with fresh troops for every leg.
TEST_F(LandPlay, TheMarchOnSingapore) {
  CBase *pFrom = &Base("ｺﾀﾊﾞﾙ"), &singapore = Base("ｼﾝｶﾞﾎﾟｰﾙ");
  std::map<CBase*, CBase*> cameFrom{{&singapore, nullptr}};  // backwards: the next one on the way there
  // Searches outwards from Singapore, nearest bases first, and stops when the starting base is
  // found. The way has therefore the fewest legs.
  for (std::vector<CBase*> queue{&singapore}; !queue.empty() && !cameFrom.contains(pFrom);) {
    CBase* const p = queue.front();
    queue.erase(queue.begin());
    // Neighbours and road classes share an index. Empty places and impassable roads are left out,
    // and emplace succeeds only for a base not seen before, so none is queued twice.
    for (size_t i = 0; i < p->m_pAdjacentBase.size(); ++i)
      if (CBase* pNext = p->m_pAdjacentBase[i]; pNext && p->m_nRoadClass[i] != kImpassableRoad)
        if (cameFrom.emplace(pNext, p).second) queue.push_back(pNext);
  }
  // Without this check, cameFrom[pFrom] would quietly insert a null entry and the march would end
  // before it began.
  ASSERT_TRUE(cameFrom.contains(pFrom)) << "no road";
  pFrom->m_nSide = kSideJapan;
  // The map leads from each base to the next one towards Singapore. Singapore itself maps to null,
  // which ends the loop.
  for (CBase* pNext; (pNext = cameFrom[pFrom]); pFrom = pNext) {
    // A base that is Japanese already is marched through without a battle, and the next leg starts
    // from it.
    if (pNext->IsJapanese()) continue;
    const int nTarget = pFrom->IndexOfNeighbour(pNext);
    // Emptied first, so that a leg starts with exactly these troops and not with what the last
    // battle left over.
    pFrom->m_LandList.RemoveAll();
    pFrom->m_LandList.Of(m_doc.GetLandArray().FindByName("日本軍歩兵分隊")).m_nReady = 1900;
    pFrom->m_LandList.Of(m_doc.GetLandArray().FindByName("日本軍ﾄﾗｯｸ")).m_nReady = 4000;
    pFrom->m_StockNotMoved.SetAmount(kAmmunition, 20000);
    pFrom->m_StockNotMoved.SetAmount(kLightOil, 20000);
    pFrom->m_nArmyMorale = 5;
    pNext->m_nEntrenchment = 0;
    Header().m_bAlliedPanic = true;
    // Decide counts this many steps down in the choice of bases, so it must be the index of pNext
    // among the neighbours of pFrom.
    m_nTarget = nTarget;
    m_desktop.Play([&](CPlayer& player) {
      Order(player, *pFrom, kOverLand, {kAttack});
      // The counter grows with the organising dialogs, which gives the legs different names for
      // their pictures.
      ReadOn(player, "singapore" + std::to_string(m_nOrganised));
    });
    // The next leg starts from this base, so the march can't go on without it.
    ASSERT_TRUE(pNext->IsJapanese()) << pNext->m_strName;
  }
  EXPECT_TRUE(singapore.IsJapanese());
}
