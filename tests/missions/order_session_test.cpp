// The player sends aircraft out: he points at the target on the map, and sees what becomes of it.
#include "data/forces/air_list.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/weather.h"
#include "doc/work/air_mission_work.h"
#include "doc/work/turn_work.h"
#include "fixtures/campaign.h"
#include "frame/command_window.h"
#include "map/map_guide_layout.h"
#include "map/map_guide_wnd.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

constexpr int kAircraft = 20;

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

  // As the window of its organisation leaves it.
  void PutTogether(CBase& from, int nMission, int nStep) {
    CAirOrganize& group = Work().m_groups.AddNew();
    group.AddBombingEntries(from.m_AirList);
    const auto it = std::ranges::find_if(group.m_aEntries, [](const CAirOrganizeEntry& entry) {
      return entry.m_pType->IsBomber() && entry.m_nReady > kAircraft;
    });
    ASSERT_NE(it, group.m_aEntries.end());
    it->m_nAssigned = kAircraft;
    Work().m_pAirUnit = std::make_unique<CAirForce>();
    CAirForce& unit = *Work().m_pAirUnit;
    group.BuildAirForce(unit);
    unit.m_nMission = nMission;
    unit.m_nRange = 2000;
    unit.m_pStart = unit.m_pEnd = &from;
    Work().m_bPickingTarget = Work().m_bShowAirRange = true;
    Work().m_pOrdered = &from;
    Work().m_nOrderStep = nStep;
  }

  CBase& Base(const char* pszName) { return *m_doc.GetBaseArray().FindByName(pszName); }
  CWnd* Card() { return m_frame.m_pCommandWnd; }
  CMapGuideWnd* Guide() { return m_frame.m_guides.Get(kAirMissionGuide); }
  CAirMissionWork& Work() { return *m_doc.Work().m_pAirMission; }

  std::vector<std::string> m_aTold;
};

}  // namespace

TEST_F(AirOrders, TheTargetIsChosenOnTheMap) {
  CBase& from = Base("高雄");
  CBase& manila = Base("ﾏﾆﾗ");
  const int nReady = from.m_AirList.Sum(kReady);
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] {
      m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true});
      PutTogether(from, kBombingLow, kStepBaseBombingLow);
    });
    m_aTold.clear();
    player.Click(*m_frame.GetActiveView(), manila.m_ptPos);
    ASSERT_TRUE(Card());
    player.Click();  // the mouse lies on the button already
    while (Work().m_pAirUnit) {  // he reads what the battles tell
      if (&player.GetWindow() != &m_frame) player.Key(kKeySpace);
      player.Wait(100);
    }
    EXPECT_FALSE(Card());
    EXPECT_THAT(m_aTold, testing::Contains("ﾏﾆﾗ上空に到達"));
    EXPECT_THAT(m_aTold, testing::Contains("ﾏﾆﾗ爆撃開始！"));
    EXPECT_EQ(manila.m_nLastReconnaissance, Header().m_nDate);
    EXPECT_EQ(from.m_AirList.Sum(kReady), nReady - kAircraft);
  });
}
