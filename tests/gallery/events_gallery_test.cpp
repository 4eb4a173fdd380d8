// News on the screen of the events.
#include "data/world/days.h"
#include "doc/stage.h"
#include "events/event_view.h"
#include "gallery/campaign_play.h"

namespace {

class EventsGallery : public CampaignPlay {
 protected:
  CEventView* View() { return dynamic_cast<CEventView*>(m_frame.GetActiveView()); }
};

}  // namespace

TEST_F(EventsGallery, ANoticeStaysUntilItWasRead) {
  Header().m_nPhase = kPhaseEvent;
  Header().m_nDate = TurnOf(1942, 6, 7);
  m_doc.Work().m_pTurn->m_bGameActive = true;
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.ShowScreen(kScreenEvents, {.bPhaseStart = true}); });
    ASSERT_TRUE(player.GetWindow().GetCaption() == "ターン開始") << player.GetWindow().GetCaption();
    player.Key(kKeyEnter);
    int nNotices = 0;
    while (View() && nNotices < 9) {
      player.SaveScreen("gallery_event" + std::to_string(nNotices++) + ".png");
      EXPECT_EQ(Header().m_nPhase, kPhaseEvent) << "it waits for the player";
      player.Key(kKeySpace);
      player.Wait(100);
    }
    EXPECT_GE(nNotices, 1);
    EXPECT_GT(Header().m_nPhase, kPhaseEvent);

    const std::pair<const char*, CNotice> kNotices[] = {
        {"picture", {.strText = "Ｕボートが到着しました。\n援助項目：虎１式戦車", .strPicture = "eventdsp1.bmp"}},
        {"typhoon", {.strText = "台風3号は北西へ移動", .at = {520, 420}}}};
    for (const auto& [pszName, notice] : kNotices) {
      player.Start([&] {
        m_frame.ShowScreen(kScreenEvents, {.bPhaseStart = true});
        Header().m_nPhase = kPhaseEvent;
      });
      player.Key(kKeyEnter);
      player.Start([&] { View()->Show(notice); });
      player.SaveScreen("gallery_event_" + std::string(pszName) + ".png");
      while (View()) player.Key(kKeySpace), player.Wait(100);
    }
  });
}
