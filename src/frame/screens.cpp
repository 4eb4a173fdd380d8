#include "frame/screens.h"

#include <algorithm>
#include <iterator>
#include <type_traits>

#include "development/air_development_view.h"
#include "development/class_development_view.h"
#include "development/engine_development_view.h"
#include "development/land_development_view.h"
#include "development/technology_development_view.h"
#include "doc/kavrel_doc.h"
#include "editor/sinario_caption_view.h"
#include "editor/sinario_select_view.h"
#include "editor/user_edit_view.h"
#include "frame/title_view.h"
#include "map/main_map_view.h"
#include "orders/air/usa_map_view.h"
#include "platform/frame.h"
#include "production/mining_view.h"
#include "production/mobilisation_view.h"
#include "production/processing_view.h"
#include "production/product_views.h"
#include "production/ship_building_view.h"

namespace {

template <class T>
CView& Make(CFrameWnd& frame, const CScreenEntry& entry) {
  if constexpr (std::is_constructible_v<T, const CScreenEntry&>) {
    return frame.CreateView<T>(&ActiveDoc(), entry);
  } else {
    T& view = frame.CreateView<T>(&ActiveDoc());
    if constexpr (requires { view.m_bPhaseStart; }) view.m_bPhaseStart = entry.bPhaseStart;
    return view;
  }
}

constexpr struct {
  EScreen screen;
  CView& (*pMake)(CFrameWnd& frame, const CScreenEntry& entry);
} kMakers[] = {
    {kScreenTitle, Make<CKavrelView>},
    {kScreenAirDevelopment, Make<CAirDevelopmentView>},
    {kScreenMobilisation, Make<CInfantryProductView>},
    {kScreenMainMap, Make<CMainMapView>},
    {kScreenUsMap, Make<CUsaMapView>},
    {kScreenSinarioSelection, Make<CSinarioSelectView>},
    {kScreenSinarioCaption, Make<CSinarioCaptionView>},
    {kScreenUserEdit, Make<CUserEditView>},
    {kScreenTechnologyDevelopment, Make<CTechnologyDevelopmentView>},
    {kScreenEngineDevelopment, Make<CEngineDevelopmentView>},
    {kScreenLandDevelopment, Make<CLandDevelopmentView>},
    {kScreenClassDevelopment, Make<CClassDevelopmentView>},
    {kScreenMining, Make<CMineProductView>},
    {kScreenProcessing, Make<CMakeProductView>},
    {kScreenAirProduction, Make<CAirProductView>},
    {kScreenEngineProduction, Make<CEngineProductView>},
    {kScreenLandProduction, Make<CLandProductView>},
    {kScreenChassisProduction, Make<CChassisProductView>},
    {kScreenShipBuilding, Make<CShipBuildView>},
};

const auto* FindMaker(EScreen screen) {
  const auto* pEnd = std::end(kMakers);
  const auto* p = std::find_if(std::begin(kMakers), pEnd, [=](const auto& maker) { return maker.screen == screen; });
  return p == pEnd ? nullptr : p;
}

}  // namespace

bool HasScreen(EScreen screen) { return FindMaker(screen) != nullptr; }
CView& CreateScreen(EScreen screen, CFrameWnd& frame, const CScreenEntry& entry) {
  return FindMaker(screen)->pMake(frame, entry);
}
