// The maps with a campaign's own bases and fleets, as the player sees them at work.
#include "doc/load_fixes.h"
#include "doc/work/plot_work.h"
#include "frame/commands.h"
#include "gallery/gallery_session.h"
#include "map/large_map_frame.h"
#include "map/map_commands.h"

namespace {
// The large map is photographed three times in one run: first at home, then with four layers on at
// Rabaul, and last with a route being plotted near Truk. The same window serves all three, so each
// step changes m_doc or the map view and must undo what the step before left there.
class MapGallery : public GallerySession {
 protected:
  MapGallery() : GallerySession(kLargeScreen) {}
};
}  // namespace

TEST_F(MapGallery, LargeMap) {
  BeginLoadedCampaign(m_doc);
  Header().m_nPhase = kPhaseOperations;
  m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true});
  // Three forces are cut from their links and stand in a row at x 580, 592 and 604, all at y 440.
  for (int i = 0; i < 3; ++i) {
    m_doc.GetForce(i)->m_pLink = nullptr;
    m_doc.GetForce(i)->m_ptPos = {580 + 12 * i, 440};
  }
  const CPoint rabaul = Base("ﾗﾊﾞｳﾙ").m_ptPos, truk = Base("ﾄﾗｯｸ").m_ptPos;
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] {
      OpenLargeMap(Base("東京").m_ptPos);
      GetLargeMap()->MoveWindow({200, 120, 1270, 890});
    });
    player.SaveScreen("gallery_large_map_home.png");
    CLargeMapView& map = GetLargeMap()->GetMap();
    player.Start([&] {
      for (const EMapLayer layer : {kLayerWeather, kLayerPatrolRanges, kLayerRailways, kLayerShipsWarshipsTransports})
        ToggleMapLayer(m_doc, kLargeMap, layer);
      map.CenterOn(rabaul);
    });
    player.Click(map, map.MapToClient(rabaul));
    player.SaveScreen("gallery_large_map_layers.png");
    player.Start([&] {
      // Clears the four layers toggled above, so the plot is not drawn over them.
      m_doc.Work().m_pMapDisplay->m_aLayers[kLargeMap] = {};
      m_frame.SendCommand(kCmdFixedCircle);
      CPlotWork& plot = *m_doc.Work().m_pPlot;
      map.CenterOn(truk);
      plot.m_bPlotting = true;
      plot.m_PlottedRute.m_aPoints = {truk, truk + CPoint{30, 20}, truk + CPoint{60, 15}};
      // The last plotted point has to match the end of the route, here Truk plus {60, 15}.
      plot.m_ptLastPlotted = plot.m_PlottedRute.m_aPoints.back();
      plot.m_nPlotRange = 800;
    });
    player.MoveTo(map, {700, 300});
    player.SaveScreen("gallery_large_map_plot.png");
  });
}
