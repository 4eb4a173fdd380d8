// How long the main map takes to paint itself, and how it looks.
//   bench_map DATA             times it with the data folder's first scenario
//   bench_map DATA PICTURES    also saves a picture of each layer there
#include <string>

#include "app/settings.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/marker.h"
#include "data/world/sinario_header.h"
#include "doc/campaign_files.h"
#include "doc/kavrel_doc.h"
#include "doc/map_queries.h"
#include "doc/map_selection.h"
#include "doc/work/scale_work.h"
#include "map/main_map_view.h"
#include "map/map_rules.h"
#include "measure.h"
#include "platform/files.h"
#include "platform/frame.h"
#include "platform/player.h"

namespace {

constexpr const char* kLayerNames[kMapLayerCount] = {
    "weather",    "climate",        "railways",   "air_ready_used", "air_roles", "air_ready",     "airfields",
    "land_total", "land_transport", "ship_types", "ship_surface",   "patrols",   "mission_areas", "patrol_seas"};

void Save(CMainMapView& view, const std::string& strFolder, const std::string& strName) {
  if (strFolder.empty()) return;
  view.RebuildMapImage();
  view.UpdateWindow();
  SavePicture(view.GetPicture(), strFolder + "/" + strName + ".png");
}

}  // namespace

int main(int argc, char** argv) {
  if (argc < 2) return std::puts("bench_map DATA [PICTURES]"), 2;
  ProgramFolder = argv[1];
  const std::string strPictures = argc > 2 ? argv[2] : "";
  CHeadlessDesktop desktop;
  CKavrelDoc doc;
  SetActiveDoc(&doc);
  if (!LoadSinario(doc, MakeDataPath("kv3snr1.snr"))) return std::puts("no scenario there"), 1;
  CreateDefaultMarkers(doc);
  doc.GetSinarioHeader().m_nPhase = kPhaseMaintenance;

  auto& frame = CWnd::Create<CFrameWnd>();
  CWndStyle style;
  style.frame = CWndStyle::kDialog;
  frame.CreateTop(nullptr, {0, 0, 1030, 700}, style);
  auto& view = frame.CreateView<CMainMapView>(&doc, CScreenEntry{.bNoTitle = true});
  frame.SetViewSize({1024, 660});
  view.OnInitialUpdate();
  Save(view, strPictures, "plain");

  for (int i = 0; i < kMapLayerCount; ++i) {
    ToggleMapLayer(doc, kMainMap, static_cast<EMapLayer>(i));
    Save(view, strPictures, kLayerNames[i]);
    ToggleMapLayer(doc, kMainMap, static_cast<EMapLayer>(i));
  }

  CScaleWork& work = *doc.Work().m_pScale;
  for (const EMapLayer layer : {kLayerWeather, kLayerClimate, kLayerRailways, kLayerPatrolRanges, kLayerMissionAreas,
                                kLayerPatrolSeas, kLayerAirReadyUsed})
    ToggleMapLayer(doc, kMainMap, layer);
  work.m_nScaleMode = kFixedCircle;
  work.m_pScaleCentre = doc.GetBaseArray().FindByName("東京");
  SelectPoint(doc, doc.GetForce(0));
  Save(view, strPictures, "all");
  Measure("the main map with every layer on", 8, [&] {
    view.Invalidate();
    view.UpdateWindow();
  });
  Measure("its picture made anew", 8, [&] { view.RebuildMapImage(); });
}
