// The player sends aircraft out: he points at the target on the map, and sees what becomes of it.
#include "data/forces/air_list.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/weather.h"
#include "doc/work/air_mission_work.h"
#include "doc/work/turn_work.h"
#include "fixtures/campaign.h"
#include "frame/command_window.h"
#include "frame/command_window_layout.h"
#include "map/map_guide_wnd.h"
#include "orders/air/base_air_dialog.h"
#include "orders/air/base_air_layout.h"
#include "ui/question.h"

namespace {

class AirOrders : public CampaignSession {
 protected:
  AirOrders() {
    SetAnswerer([this](const CQuestion& question) {
      m_aTold.push_back(question.strText);
      return 1;
    });
    const CBytes& campaign = GetCampaign();
    SetActiveDoc(&m_doc);
    EXPECT_TRUE(LoadGame(m_doc, campaign));
    Header().m_nPhase = kPhaseOperations;
    Header().m_nJapaneseCommands = 5;
    m_doc.GetWeather().m_aStates.fill(kFine);
  }

  CBase& Base(const char* pszName) { return *m_doc.GetBaseArray().FindByName(pszName); }
  CWnd* Card() { return m_frame.m_pCommandWnd; }
  CMapGuideWnd* Guide() { return m_frame.m_guides.Get(kAirMissionGuide); }
  CAirMissionWork& Work() { return *m_doc.Work().m_pAirMission; }

  std::vector<std::string> m_aTold;
};

}  // namespace

TEST_F(AirOrders, FormosaRaidsManila) {
  CBase& from = Base("高雄");
  CBase& manila = Base("ﾏﾆﾗ");
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true}); });
    const auto chooseFromList = [&](int nRow) {
      CWnd* pList = nullptr;
      for (CWnd* p : Desktop().GetTopWindows())
        if (dynamic_cast<CSubCommandWnd*>(p)) pList = p;
      ASSERT_TRUE(pList);
      player.Click(*pList, RectCenter(OrderFace(nRow, kOrderNormal)));
    };
    player.Click(*m_frame.GetActiveView(), from.m_ptPos);
    ASSERT_TRUE(Card());
    player.Click(*Card(), {50, kCommandBaseHeight + 35});  // aircraft
    chooseFromList(1);                                     // bomb
    chooseFromList(1);                                     // by day, low
    CWnd& organize = player.GetWindow();
    ASSERT_TRUE(dynamic_cast<CBaseAirOrganizeDlg*>(&organize));
    player.Click();  // the mouse lies on the automatic organisation
    player.Key(kKeyEnter);
    player.Click(organize, RectCenter(AirPlanOk(kBaseAirLayout).place));
    ASSERT_TRUE(Guide());
    EXPECT_EQ(Guide()->GetMode(), kGuideBombing);
    const int nSent = Work().m_pAirUnit->GetAircraftCount();
    EXPECT_GT(nSent, 20);
    EXPECT_EQ(from.m_AirList.Sum(kUsed), 0) << "nothing has left the ground";

    player.Click(*m_frame.GetActiveView(), manila.m_ptPos);
    ASSERT_TRUE(Card());
    player.Click();              // the mouse lies on the button already
    while (Work().m_pAirUnit) {  // he reads what the battles tell, and takes what they propose
      if (&player.GetWindow() != &m_frame) {
        player.Key(kKeySpace);
        player.Key(kKeyEnter);
      }
      player.Wait(100);
    }
    EXPECT_FALSE(Guide());
    EXPECT_THAT(m_aTold, testing::Contains("ﾏﾆﾗからの迎撃！"));
    EXPECT_THAT(m_aTold, testing::Contains("ﾏﾆﾗ爆撃開始！"));
    EXPECT_EQ(manila.m_nLastReconnaissance, Header().m_nDate);
    EXPECT_GT(from.m_AirList.Sum(kUsed), nSent / 2);
  });
}
