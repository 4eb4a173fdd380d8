/*
 * Decides what fills the main frame. GetPhaseScreen turns a phase into a screen, a menu and the
 * central flag; CreateScreen turns a screen into a new view through kMakers. Both tables are read
 * by position, so their rows must keep the order of the phase numbers and of EScreen. The tool bar
 * follows from the phase's menu, the title from the phase and date in the scenario header.
 */
#include "frame/screens.h"

#include <type_traits>

#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "development/air_development_view.h"
#include "development/class_development_view.h"
#include "development/engine_development_view.h"
#include "development/land_development_view.h"
#include "development/technology_development_view.h"
#include "diplomacy/diplomacy_view.h"
#include "doc/kavrel_doc.h"
#include "events/ending_view.h"
#include "events/event_view.h"
#include "frame/menus.h"
#include "frame/title_view.h"
#include "map/main_map_view.h"
#include "new_game/sinario_caption_view.h"
#include "new_game/sinario_select_view.h"
#include "new_game/user_edit_view.h"
#include "orders/air/usa_map_view.h"
#include "platform/frame.h"
#include "production/mining_view.h"
#include "production/mobilisation_view.h"
#include "production/processing_view.h"
#include "production/product_views.h"
#include "production/ship_building_view.h"
#include "submarines/mission_view.h"
#include "submarines/patrol_view.h"

namespace {

// Gives each view class a function of the same signature, so that all of them fit into one array
// of pointers.
template <class T>
CView& Make(CFrameWnd& frame, const CScreenEntry& entry) {
  // Settled at compile time for each class. A view that can be built from the entry gets all of
  // it; the others are built without arguments and learn at most whether the phase begins.
  if constexpr (std::is_constructible_v<T, const CScreenEntry&>) {
    return frame.CreateView<T>(entry);
  } else {
    T& view = frame.CreateView<T>();
    // Assigned after construction, so the view's constructor can't rely on it yet. A view without
    // this member still compiles and simply isn't told.
    if constexpr (requires { view.m_bPhaseStart; }) view.m_bPhaseStart = entry.bPhaseStart;
    return view;
  }
}

// By EScreen.
constexpr CView& (*kMakers[kScreenCount])(CFrameWnd& frame, const CScreenEntry& entry) = {
    Make<CKavrelView>,
    Make<CSinarioSelectView>,
    Make<CSinarioCaptionView>,
    Make<CUserEditView>,
    Make<CEventView>,
    Make<CDiplomacyView>,
    Make<CTechnologyDevelopmentView>,
    Make<CEngineDevelopmentView>,
    Make<CAirDevelopmentView>,
    Make<CLandDevelopmentView>,
    Make<CClassDevelopmentView>,
    Make<CMineProductView>,
    Make<CMakeProductView>,
    Make<CInfantryProductView>,
    Make<CShipBuildView>,
    Make<CAirProductView>,
    Make<CEngineProductView>,
    Make<CLandProductView>,
    Make<CChassisProductView>,
    Make<CMainMapView>,
    Make<CUsaMapView>,
    Make<CPatrolSeasView>,
    Make<CSpecialMissionsView>,
    Make<CEndingView>,
};

}  // namespace

// Rows count from 0: phase 11 gives the mining screen with bCentral true, phase 12 the same screen
// with bCentral left false. A row left out would shift those behind it. The table is static, so
// the reference stays valid.
const CPhaseScreen& GetPhaseScreen(int nPhase) {
  static constexpr CPhaseScreen kScreens[kPhaseCount] = {
      {kScreenTitle, kTitleMenu},
      {kScreenTitle, kTitleMenu},
      {kScreenUserEdit, kEditingMenu},
      {kScreenMainMap, kScreensMenu},
      {kScreenEvents, kScreensMenu},
      {kScreenDiplomacy, kScreensMenu},
      {kScreenTechnologyDevelopment, kScreensMenu},
      {kScreenEngineDevelopment, kScreensMenu},
      {kScreenAirDevelopment, kScreensMenu},
      {kScreenLandDevelopment, kScreensMenu},
      {kScreenClassDevelopment, kScreensMenu},
      {kScreenMining, kScreensMenu, true},
      {kScreenMining, kScreensMenu},
      {kScreenProcessing, kScreensMenu, true},
      {kScreenProcessing, kScreensMenu},
      {kScreenMobilisation, kScreensMenu},
      {kScreenShipBuilding, kShipBuildingMenu, true},
      {kScreenShipBuilding, kShipBuildingMenu},
      {kScreenAirProduction, kScreensMenu},
      {kScreenEngineProduction, kScreensMenu},
      {kScreenLandProduction, kScreensMenu},
      {kScreenChassisProduction, kScreensMenu},
      {kScreenMainMap, kMapsMenu},
      {kScreenMainMap, kOperationsMenu},
      {kScreenMainMap, kOperationsMenu},
      {kScreenMainMap, kOperationsMenu},
      {kScreenMainMap, kMapsMenu},
      {kScreenMainMap, kMapsMenu},
      {kScreenMainMap, kMapsMenu},
      {kScreenSubmarineMission1, kSubmarinesMenu},
      {kScreenSubmarineMission2, kSubmarinesMenu},
      {kScreenMainMap, kScreensMenu},
      {kScreenTitle, kTitleMenu},
      {kScreenSinarioSelection, kTitleMenu},
      {kScreenSinarioCaption, kTitleMenu},
      {kScreenEnding, kScreensMenu},
  };
  // A number outside the table, such as -1 or kPhaseCount, gets the row of the title instead of
  // reading past the array.
  return kScreens[nPhase >= 0 && nPhase < kPhaseCount ? nPhase : kPhaseTitle];
}

int GetPhaseToolBar(int nPhase) {
  const int nMenu = GetPhaseScreen(nPhase).nMenu;
  return nMenu == kShipBuildingMenu ? kScreensMenu : nMenu;  // it has none of its own
}

std::string GetFrameTitle(CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const std::string strProgram = PhaseNames[kPhaseTitle];
  switch (header.m_nPhase) {
    case kPhaseTitle:
      return strProgram;
    case kPhaseSinarioSettings:
    case kPhaseEditing:
    case kPhaseSinarioLoad:  // there is no campaign yet that would have a date
      return strProgram + ":" + PhaseNames[header.m_nPhase];
    default:
      // From here on the date stands between the program's name and the phase, joined by colons.
      return strProgram + ":" + CDays(header.m_nDate).FormatShort() + ":" + PhaseNames[header.m_nPhase];
  }
}

CView& CreateScreen(EScreen screen, CFrameWnd& frame, const CScreenEntry& entry) {
  // The screen must be below kScreenCount, as the index isn't checked. kScreenMining is 11 and so
  // reaches the twelfth maker, the one for CMineProductView.
  return kMakers[screen](frame, entry);
}
