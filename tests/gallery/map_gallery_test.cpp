// The maps with a campaign's own bases and fleets, as the player sees them at work.
#include <gtest/gtest.h>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/campaign_files.h"
#include "doc/kavrel_doc.h"
#include "doc/load_fixes.h"
#include "doc/work/plot_work.h"
#include "frame/commands.h"
#include "frame/main_frame.h"
#include "gallery/gallery_data.h"
#include "map/large_map_frame.h"
#include "map/map_commands.h"
#include "platform/files.h"
#include "platform/player.h"
#include "ui/settings.h"

TEST(MapGallery, LargeMap) {
  ProgramFolder = GalleryData.m_strPath;
  ForgetWindowPlaces();
  CKavrelDoc doc;
  SetActiveDoc(&doc);
  if (!LoadSinario(doc, MakeDataPath("kv3snr4.snr"))) GTEST_SKIP() << "no data folder";
  BeginLoadedCampaign(doc);
  doc.GetSinarioHeader().m_nPhase = kPhaseOperations;
  CHeadlessDesktop desktop({1280, 900});
  std::vector<std::string> aPlayed;
  CMainFrame& frame = CWnd::Create<CMainFrame>(std::make_unique<CSoundRecorder>(aPlayed));
  frame.Open();
  frame.ShowScreen(kScreenMainMap, {.bNoTitle = true});
  for (int i = 0; i < std::min(doc.GetForceCount(), 3); ++i) {
    doc.GetForce(i)->m_pLink = nullptr;
    doc.GetForce(i)->m_ptPos = {580 + 12 * i, 440};
  }
  const auto at = [&](const char* pszBase) {
    const CBase* pBase = doc.GetBaseArray().FindByName(pszBase);
    return pBase ? pBase->m_ptPos : CPoint{500, 300};
  };
  desktop.Play([&](CPlayer& player) {
    player.Start([&] {
      OpenLargeMap(at("東京"));
      GetLargeMap()->MoveWindow({200, 120, 1270, 890});
    });
    player.SaveScreen("gallery_large_map_home.png");
    CLargeMapView& map = GetLargeMap()->GetMap();
    player.Start([&] {
      for (const EMapLayer layer : {kLayerWeather, kLayerPatrolRanges, kLayerRailways, kLayerShipsWarshipsTransports})
        ToggleMapLayer(doc, kLargeMap, layer);
      map.CenterOn(at("ﾗﾊﾞｳﾙ"));
    });
    player.Click(map, map.MapToClient(at("ﾗﾊﾞｳﾙ")));
    player.SaveScreen("gallery_large_map_layers.png");
    player.Start([&] {
      doc.Work().m_pMapDisplay->m_aLayers[kLargeMap] = {};
      frame.SendCommand(kCmdFixedCircle);
      CPlotWork& plot = *doc.Work().m_pPlot;
      map.CenterOn(at("ﾄﾗｯｸ"));
      plot.m_bPlotting = true;
      plot.m_PlottedRute.m_aPoints = {at("ﾄﾗｯｸ"), at("ﾄﾗｯｸ") + CPoint{30, 20}, at("ﾄﾗｯｸ") + CPoint{60, 15}};
      plot.m_ptLastPlotted = plot.m_PlottedRute.m_aPoints.back();
      plot.m_nPlotRange = 800;
    });
    player.MoveTo(map, {700, 300});
    player.SaveScreen("gallery_large_map_plot.png");
    player.Start([&] { frame.DestroyWindow(); });
  });
  SetActiveDoc(nullptr);
}
