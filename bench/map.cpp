// How long the maps take to paint themselves, and how they look.
//   bench_map DATA             times it with the data folder's first scenario
//   bench_map DATA PICTURES    also saves a picture of each layer there
#include <string>

#include "campaign.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/load_fixes.h"
#include "doc/map_selection.h"
#include "doc/work/scale_work.h"
#include "map/large_map_view.h"
#include "map/main_map_view.h"
#include "map/map_commands.h"
#include "measure.h"
#include "platform/frame.h"

namespace {

// Opens the main map and the large map over one campaign, saves pictures of them if a folder is
// given, and then times their painting. First each layer is shown alone, then a chosen set stays
// on for the last pictures and the timing. Both views draw on the same document, where the layers
// are switched. These names are indexed by the value of EMapLayer, so their order must follow that
// enum.
constexpr const char* kLayerNames[kMapLayerCount] = {
    "weather",    "climate",        "railways",   "air_ready_used", "air_roles", "air_ready",     "airfields",
    "land_total", "land_transport", "ship_types", "ship_surface",   "patrols",   "mission_areas", "patrol_seas"};

// The caller names View, while the types of args are deduced and passed on to its constructor. The
// frame is made a little larger than the 1024 by 660 view it holds.
template <class View>
View& OpenView(auto... args) {
  auto& frame = CWnd::Create<CFrameWnd>();
  CWndStyle style;
  style.frame = CWndStyle::kDialog;
  frame.CreateTop(nullptr, {0, 0, 1030, 700}, style);
  auto& view = frame.CreateView<View>(args...);
  frame.SetViewSize({1024, 660});
  view.OnInitialUpdate();
  return view;
}

// With no folder it returns before any work. Otherwise the image is rebuilt and painted first,
// since the picture is taken from the view as it then stands.
void Save(CMapView& view, const std::string& strFolder, const std::string& strName) {
  if (strFolder.empty()) return;
  view.RebuildMapImage();
  view.UpdateWindow();
  SavePicture(view.GetPicture(), strFolder + "/" + strName + ".png");
}

}  // namespace

int main(int argc, char** argv) {
  if (argc < 2) return std::puts("bench_map DATA [PICTURES]"), 2;
  const std::string strPictures = argc > 2 ? argv[2] : "";
  CKavrelDoc doc;
  LoadCampaign(doc, argv[1], "kv3snr1.snr");
  CHeadlessDesktop desktop;
  CreateDefaultMarkers(doc);
  doc.GetSinarioHeader().m_nPhase = kPhaseMaintenance;

  auto& view = OpenView<CMainMapView>(CScreenEntry{.bNoTitle = true});
  auto& largeView = OpenView<CLargeMapView>();
  largeView.CenterOn(doc.GetBaseArray().FindByName("東京")->m_ptPos);
  Save(view, strPictures, "plain");
  Save(largeView, strPictures, "large_plain");

  // Toggled once before the pictures and once after, so each layer is left as it was found. For i
  // = 0 the files are weather.png and large_weather.png.
  for (int i = 0; i < kMapLayerCount; ++i) {
    const auto toggle = [&] {
      for (const EMap map : {kMainMap, kLargeMap}) ToggleMapLayer(doc, map, static_cast<EMapLayer>(i));
    };
    toggle();
    Save(view, strPictures, kLayerNames[i]);
    Save(largeView, strPictures, std::string("large_") + kLayerNames[i]);
    toggle();
  }

  CScaleWork& work = *doc.Work().m_pScale;
  // Toggled only once, so these seven stay on for the pictures and timings below.
  for (const EMapLayer layer : {kLayerWeather, kLayerClimate, kLayerRailways, kLayerPatrolRanges, kLayerMissionAreas,
                                kLayerPatrolSeas, kLayerAirReadyUsed})
    for (const EMap map : {kMainMap, kLargeMap}) ToggleMapLayer(doc, map, layer);
  work.m_nScaleMode = kFixedCircle;
  work.m_pScaleCentre = doc.GetBaseArray().FindByName("東京");
  SelectPoint(doc, doc.GetForce(0));
  Save(view, strPictures, "all");
  Save(largeView, strPictures, "large_all");
  Measure("the main map with every layer on", 8, [&] {
    // Marks the view as needing paint, without which UpdateWindow would have nothing to do after
    // the first run.
    view.Invalidate();
    view.UpdateWindow();
  });
  Measure("the large map with every layer on", 8, [&] {
    largeView.Invalidate();
    largeView.UpdateWindow();
  });
  Measure("the main map's picture made anew", 8, [&] { view.RebuildMapImage(); });
}
