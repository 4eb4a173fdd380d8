// The engineers' phase as it is played: an order at a base, then what their work comes to:
// "gallery_play_engineers*.png".
#include "data/world/train.h"
#include "doc/work/map_display_work.h"
#include "gallery/campaign_play.h"
#include "orders/construction/construction_layout.h"

using EngineerPlay = CampaignPlay;

// Gives an order for an airfield at one base and lets the phase finish it together with two
// railway sections already begun. The targets, stocks and progress are set beforehand, so that the
// work comes to something within a single phase.
TEST_F(EngineerPlay, AnAirfieldAndRailways) {
  constexpr int kEngineers = 1;
  Header().m_nPhase = kPhaseEngineers;
  Header().m_nDate = TurnOf(1942, 4, 1);
  m_doc.Work().m_pMapDisplay->m_aLayers[kMainMap][kLayerRailways] = true;
  CBase &wuhan = Base("漢口"), &nanchang = Base("南昌"), &hangzhou = Base("杭州"), &canton = Base("広東");
  for (CBase* p : {&wuhan, &nanchang, &canton}) {
    p->m_nPublicOrder = 90;
    p->m_StockNotMoved.SetAmount(kIron, 3000);
    p->m_StockNotMoved.SetAmount(kCement, 3000);
  }
  // Hangzhou is left out of the loop above: it gets a lower public order and no added stocks.
  hangzhou.m_nPublicOrder = 60;
  Header().m_RailwayLaying[0] = {&nanchang, &hangzhou, 40};
  // At 99 this section is all but finished, and the last check expects to find it among the
  // railways.
  Header().m_RailwayLaying[1] = {&wuhan, &nanchang, 99};
  canton.m_aEngineeringTargets[kBuildAirfield] = canton.m_nAirfieldCapacity + 5;
  m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true});

  int nPictures = 0;
  m_desktop.Play([&](CPlayer& player) {
    const auto keep = [&] { player.SaveScreen("gallery_play_engineers" + std::to_string(nPictures++) + ".png"); };
    // No rows are given, as this order opens a window of its own instead of a list.
    Order(player, canton, kEngineers, {});
    CWnd& order = player.GetWindow();
    ASSERT_EQ(order.GetCaption(), "工兵任務");
    player.Click(order, RectCenter(kConstructionMissions[kBuildAirfield].place));
    keep();
    player.Click(order, RectCenter(kConstructionDecide.place));
    EXPECT_EQ(canton.m_nEngineerMission, kBuildAirfield);
    // Enter answers each window and Escape on the bare map carries the phase on; 20 rounds are the
    // limit if it doesn't end.
    for (int i = 0; i < 20 && Header().m_nPhase == kPhaseEngineers; ++i) {
      const bool bMap = &player.GetWindow() == &m_frame;
      if (!bMap) keep();
      player.Key(bMap ? kKeyEscape : kKeyEnter);
    }
    keep();
  });
  EXPECT_EQ(nPictures, 1 + 3 + 1) << "the order, the airfield, both railways, and the map of the next phase";
  EXPECT_GE(m_doc.GetTrainArray().FindSection(&wuhan, &nanchang), 0);
}
