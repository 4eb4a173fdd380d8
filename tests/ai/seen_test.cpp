// What the player sees of the Allied commands changes nothing.
#include "ai/war.h"
#include "combat/land/defence_layout.h"
#include "doc/campaign_files.h"
#include "fixtures/retreat_leader.h"
#include "frame/play_on.h"
#include "machine/books.h"
#include "machine/machine_stage.h"
#include "orders/air/air_plan_dialog.h"
#include "sinario/session.h"
#include "ui/settings.h"

namespace {

constexpr const char* kRaids = " 根⇒在泊爆撃１・戦術爆撃１ ";

class SeenWar : public Session, public testing::WithParamInterface<const char*> {
 protected:
  // Raids are many: the player may shorten them.
  SeenWar() { Shorten(std::string_view(GetParam()) == kRaids); }
  ~SeenWar() override { Shorten(false); }
  static void Shorten(bool b) {
    GBLBASEBOMBINGAUTOMESSAGE = b;
    GBLBASEBOMBINGANIMATION = GBLDOGFIGHTANIMATION = !b;
  }

  // One operations phase without a Japanese order.
  void PlaySeen() {
    CheckFlags[CF_RIGHT_CLICK] = 1;
    m_desktop.Play([&](CPlayer& player) {
      CRetreatLeader leader;
      player.Start([&] { m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true}); });
      for (int i = 0; i < 3000 && Header().m_nPhase == kPhaseOperations; ++i) {
        if (leader.PickNext(player)) continue;
        CWnd& window = player.GetWindow();
        // Everybody who is there defends the base: so it is without a player, too.
        if (window.GetCaption() == "防御編成") player.Click(window, RectCenter(kDefenceAll.place));
        if (window.GetCaption() == "退却編成") player.Click(window, RectCenter(kRetreatAuto.place));
        // Against raids nobody rises, as without a player.
        const bool bDeclines = &window == &m_frame || dynamic_cast<CAirPlanDlg*>(&window);
        if (&window != &m_frame || CanEndPhase(m_doc)) player.Key(bDeclines ? kKeyEscape : kKeyEnter);
        player.Wait(500);
      }
    });
    CheckFlags[CF_RIGHT_CLICK] = 0;
  }
};

TEST_P(SeenWar, EndsAsTheUnseenOne) {
  CBytes before, unseen;
  uint32_t nRandomState = 0;
  {
    // To a turn in which they do it.
    CWar war(9, 1, 0);
    const auto attacks = [&] {
      return std::ranges::any_of(war.m_aActs, [](const std::string& s) { return s.find(GetParam()) != s.npos; });
    };
    war.m_aActs.clear();
    for (int i = 0; i < 60 && !attacks(); ++i) {
      before = StoreGame(war.m_doc);
      nRandomState = GetRandomState();
      war.PlayTurn();
    }
    ASSERT_TRUE(attacks());
    ASSERT_TRUE(LoadGame(war.m_doc, before));
    SetRandomState(nRandomState);
    EndPhaseByPlayer(war.m_doc);
    war.m_runner.m_aStops.insert(kPhaseAirMovement);
    war.m_runner.Run();
    ASSERT_TRUE(attacks());
    unseen = StoreGame(war.m_doc);
  }
  SetActiveDoc(&m_doc);
  InstallMessageBox();
  ASSERT_TRUE(LoadGame(m_doc, before));
  SetRandomState(nRandomState);
  PlaySeen();
  EXPECT_EQ(Header().m_nPhase, kPhaseAirMovement);
  EXPECT_TRUE(StoreGame(m_doc) == unseen);
}

INSTANTIATE_TEST_SUITE_P(ByLandSeaAndAir, SeenWar, testing::Values(" 陸上作戦 ", " 占領", kRaids));

// Looks at everything there is, whenever there is something to see.
class CWatcher : public CMachineStage {
 public:
  explicit CWatcher(CKavrelDoc& doc) : m_doc(doc) {}

  void Begin() override { LookAtAll(); }
  void End() override { LookAtAll(); }
  void Refresh() override { LookAtAll(); }
  void Show(const CNotice&) override { LookAtAll(); }

  int m_nSeen = 0;

 private:
  void LookAtAll() {
    ++m_nSeen;
    StoreGame(m_doc);
  }

  CKavrelDoc& m_doc;
};

// Both sides act here. A whole war takes longer: WAR_TURNS=500.
TEST(WatchedWar, EndsAsTheUnwatchedOne) {
  KeepsBooks = false;
  const auto play = [&](bool bWatched) {
    CWar war(6, 1, 12);
    CWatcher watcher(war.m_doc);
    if (bWatched) war.m_runner.m_pStage = &watcher;
    for (int i = ReadNumber("WAR_TURNS", 2); i > 0 && war.PlayTurn(); --i) {
    }
    EXPECT_EQ(watcher.m_nSeen > 0, bWatched);
    return StoreGame(war.m_doc);
  };
  EXPECT_TRUE(play(true) == play(false));
  KeepsBooks = true;
}

}  // namespace
