// The Allies give their orders through the functions that the player's windows call.
#include "combat/land/allied_armies.h"
#include "combat/land/land_operation.h"
#include "doc/campaign_files.h"
#include "frame/player_stage.h"
#include "gallery/campaign_play.h"
#include "orders/air/air_mission.h"
#include "orders/fleet/voyage.h"
#include "phases/command_turns.h"
#include "ui/question.h"

namespace {

class AlliesPlay : public CampaignPlay {
 protected:
  // Whoever watches leaves everything to the rules.
  struct CWatcher : CPlayerStage {
    using CPlayerStage::Fight;
    // Declining here means that no plan window is opened for the watcher. The defence and the
    // withdrawal below go past the player's stage straight to the rules of CStage, while the
    // fights stay those the player sees.
    bool Organize(CBasePoint&, const CAirTask&, CAirSortie&) override { return false; }
    void OrganizeDefence(const CLandAttack& attack, CLandDefence& defence) override {
      CStage::OrganizeDefence(attack, defence);
    }
    void Withdraw(CBase& base) override { CStage::Withdraw(base); }
  };

  // All ready aircraft of the base are assigned, whatever their range. The assignment must come
  // before BuildAirForce, which makes the unit from it. The unit and its groups travel together in
  // the sortie.
  CAirSortie MakeRaid(CBase& from, CBase& target) {
    CAirSortie sortie{std::make_unique<CAirForce>(), {}};
    CAirOrganize& group = sortie.groups.AddNew();
    group.AddBombingEntries(from.m_AirList);
    for (int i = 0; i < group.GetListSize(); ++i) group.SetAssigned(i, group[i].m_nReady);
    sortie.groups.BuildAirForce(*sortie.pUnit);
    sortie.pUnit->m_nSide = kSideAllies;
    sortie.pUnit->m_nMission = kBombingLow;
    sortie.pUnit->m_pStart = sortie.pUnit->m_pEnd = &from;
    sortie.pUnit->m_pTarget = &target;
    return sortie;
  }

  // Both runs go through this same list, so any difference in the result comes from the stage. It
  // also sets up its own fleet, which lets it start from a freshly loaded game.
  void GiveOrders(CStage& stage) {
    CBase &manila = Base("ﾏﾆﾗ"), &changsha = Base("長沙"), &hankow = Base("漢口");
    CForce& fleet = Gather("ｱｼﾞｱ艦隊", kSideAllies, manila.m_ptPos + CPoint{-6, 0}, {"ﾋｭｰｽﾄﾝ"});
    CRute way;
    // The route begins where the fleet lies and leads 20 to the left and 10 up.
    way.AddPoint(fleet.m_ptPos);
    way.AddPoint(fleet.m_ptPos + CPoint{-20, -10});
    fleet.SetRute(way);
    EXPECT_STREQ(SendToSea(m_doc, fleet, stage), nullptr);
    // A null text means the order was accepted. The same fleet is refused a second time, with the
    // reason as text.
    EXPECT_STREQ(SendToSea(m_doc, fleet, stage), "海上作戦実行済");
    FlyMission(m_doc, MakeRaid(manila, Base("高雄")), stage);

    CAlliedArmies armies(m_doc, changsha);
    CLandAttack attack{.source = changsha, .target = hankow, .pArmies = &armies};
    // Fills in the force and the ammunition, which AttackBase needs. The attack also points to the
    // armies, a local that must last until the battle is over.
    EXPECT_TRUE(armies.OrganizeAttack(changsha, hankow, attack.force, attack.nAmmunition, true));
    EXPECT_STREQ(AttackBase(m_doc, attack, stage), nullptr);
    SetCommandMode(m_doc, false);
  }
};

}  // namespace

TEST_F(AlliesPlay, TheSameOrdersEndTheSameSeenAndUnseen) {
  constexpr int kSeed = 42;
  // Questions get their default answer in both runs, so no choice can make them differ.
  const CAnswerer before = SetAnswerer([](const CQuestion& question) { return question.nDefault; });
  const CBytes start = StoreGame(m_doc);
  SeedRandom(kSeed);
  CStage unseen;
  GiveOrders(unseen);
  const CBytes expected = StoreGame(m_doc);
  // If the orders changed nothing, the comparison at the end would hold for no reason.
  EXPECT_NE(expected, start);

  // Puts the game back to the state before the first run. Without it the second would start from
  // the first one's result.
  ASSERT_TRUE(LoadGame(m_doc, start));
  m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true});
  m_desktop.Play([&](CPlayer& player) {
    SetCommandMode(m_doc, true);
    // Seeded again right before the orders, so random numbers drawn while the screen and the
    // command mode are set up do not shift the sequence.
    SeedRandom(kSeed);
    player.Start([&] {
      CWatcher stage;
      GiveOrders(stage);
    });
    ReadOn(player, "allies");
  });
  SetAnswerer(before);
  // Compares the whole stored game, so showing the battles may not change any saved value or draw
  // an extra random number that affects one.
  EXPECT_EQ(StoreGame(m_doc), expected);
  EXPECT_TRUE(m_seen.contains("陸戦")) << "the player sees the battle";
}
