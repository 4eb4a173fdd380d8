// What fills the main frame: the title, the maps, a screen for most phases. A screen is a view that takes how it was
// opened:
//
//   class CMainMapView : public CView {
//     explicit CMainMapView(const CScreenEntry& entry);
//
// It is hung in by a line in screens.cpp.
#pragma once

#include <string>

class CFrameWnd;
class CKavrelDoc;
class CView;

enum EScreen {
  kScreenTitle,
  kScreenSinarioSelection,
  kScreenSinarioCaption,
  kScreenUserEdit,
  kScreenEvents,
  kScreenDiplomacy,
  kScreenTechnologyDevelopment,
  kScreenEngineDevelopment,
  kScreenAirDevelopment,
  kScreenLandDevelopment,
  kScreenClassDevelopment,
  kScreenMining,
  kScreenProcessing,
  kScreenMobilisation,
  kScreenShipBuilding,
  kScreenAirProduction,
  kScreenEngineProduction,
  kScreenLandProduction,
  kScreenChassisProduction,
  kScreenMainMap,
  kScreenUsMap,
  kScreenSubmarineMission1,
  kScreenSubmarineMission2,
  kScreenEnding,
  kScreenCount
};

struct CScreenEntry {
  bool bPhaseStart = false;   // the phase begins; else it goes on, after loading or after another screen
  bool bCentral = false;      // of mining, processing and ship building: 中央, else 地方
  bool bInformation = false;  // opened from the menu: only shows its data. Its end leads back to the phase's screen
  bool bNoTitle = false;      // of the main map: doesn't announce the phase again
  int nSinario = -1;          // of the scenario selection
};

// What the main frame shows in each phase.
struct CPhaseScreen {
  EScreen screen;
  int nMenu;  // EFrameMenu
  bool bCentral = false;
};
const CPhaseScreen& GetPhaseScreen(int nPhase);
int GetPhaseToolBar(int nPhase);
std::string GetFrameTitle(CKavrelDoc& doc);

// In the frame, not yet shown.
CView& CreateScreen(EScreen screen, CFrameWnd& frame, const CScreenEntry& entry);
