// What the player sees of the Allied commands changes nothing.
#include "ai/war.h"
#include "combat/land/retreat_layout.h"
#include "combat/land/sortie_layout.h"
#include "doc/campaign_files.h"
#include "frame/play_on.h"
#include "sinario/session.h"

namespace {

class SeenWar : public Session {
 protected:
  // One operations phase without a Japanese order.
  void PlaySeen() {
    CheckFlags[CF_RIGHT_CLICK] = 1;
    m_desktop.Play([&](CPlayer& player) {
      player.Start([&] { m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true}); });
      for (int i = 0; i < 3000 && Header().m_nPhase == kPhaseOperations; ++i) {
        CWnd& window = player.GetWindow();
        // Everybody who is there defends the base: so it is without a player, too.
        if (window.GetCaption() == "防御編成") player.Click(window, RectCenter(kSortieAll.place));
        if (window.GetCaption() == "退却編成") player.Click(window, RectCenter(kRetreatAuto.place));
        player.Key(&window == &m_frame ? kKeyEscape : kKeyEnter);
        player.Wait(500);
      }
    });
    CheckFlags[CF_RIGHT_CLICK] = 0;
  }
};

struct CPlayedTurn {
  CBytes before, after;
  uint32_t nRandomState;
};
// The next operations phase in which they do that.
CPlayedTurn PlayUntil(CWar& war, const std::string& strStep) {
  const auto acts = [&] {
    return std::ranges::any_of(war.m_aActs, [&](const std::string& s) { return s.find(strStep) != s.npos; });
  };
  CPlayedTurn turn;
  war.m_aActs.clear();
  for (int i = 0; i < 60 && !acts(); ++i) {
    turn.before = StoreGame(war.m_doc);
    turn.nRandomState = GetRandomState();
    war.PlayTurn();
  }
  EXPECT_TRUE(LoadGame(war.m_doc, turn.before));
  SetRandomState(turn.nRandomState);
  war.m_aActs.clear();
  EndPhaseByPlayer(war.m_doc);
  war.m_runner.m_aStops.insert(kPhaseAirMovement);
  war.m_runner.Run();
  war.m_runner.m_aStops.erase(kPhaseAirMovement);
  EXPECT_TRUE(acts()) << strStep;
  turn.after = StoreGame(war.m_doc);
  return turn;
}

TEST_F(SeenWar, EndsAsTheUnseenOne) {
  std::vector<CPlayedTurn> turns;
  {
    CWar war(6, 1, 0);
    for (const char* pszStep : {" 上陸作戦 ", " 陸上作戦 "}) turns.push_back(PlayUntil(war, pszStep));
  }
  SetActiveDoc(&m_doc);
  InstallMessageBox();
  for (const CPlayedTurn& turn : turns) {
    ASSERT_TRUE(LoadGame(m_doc, turn.before));
    SetRandomState(turn.nRandomState);
    PlaySeen();
    EXPECT_EQ(Header().m_nPhase, kPhaseAirMovement);
    EXPECT_TRUE(StoreGame(m_doc) == turn.after);
  }
}

}  // namespace
