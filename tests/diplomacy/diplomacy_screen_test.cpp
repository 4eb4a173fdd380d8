// The screen of diplomacy, without a campaign behind it.
#include "sinario/session.h"

// The first games were saved without nations.
TEST_F(Session, DiplomacyPassesWhereThereAreNoNations) {
  WriteWholeFile(m_folder / "kv3bgm2.mid", {});
  Header().m_nPhase = kPhaseDiplomacy;
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.ShowScreen(kScreenDiplomacy, {.bPhaseStart = true}); });
    player.Wait(50);
    player.Click(*m_frame.GetActiveView(), {912, 206});  // where America would be
    player.Key(kKeyEscape);
    player.Wait(50);
    EXPECT_EQ(Header().m_nPhase, kPhaseTechnologyDevelopment);
  });
}
