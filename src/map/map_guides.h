// The guide windows: at most one for each tool and each order that waits for a place, on each of the two maps.
#pragma once

#include <array>
#include <string>

#include "doc/map_kind.h"
#include "platform/frame.h"

class CMapGuideWnd;

enum EGuide {
  kScaleGuide,
  kTransportGuide,
  kRailMoveGuide,
  kArmyMoveGuide,
  kRailTransportGuide,
  kAirMissionGuide,
  kArmyRouteGuide,
  kRetreatGuide,
  kPlotGuide,
  kThinkingGuide,
  kGuideCount
};

class CMapGuides {
 public:
  // On both maps. An open one changes its mode.
  CMapGuideWnd& Show(CFrameWnd& mainFrame, EGuide guide, int nMode, const std::string& strText = {});
  CMapGuideWnd* Get(EGuide guide, EMap map = kMainMap) const;  // null while it is closed
  void Close(EGuide guide);
  void CloseAll();
  bool CancelOrder();  // the one that waits for a place on the map, as its buttons do; false: there is none
  void Follow();       // after a frame has moved

  void ShowOnLargeMap(CFrameWnd& frame);  // from now on it has them, too
  void CloseOnLargeMap();

 private:
  CMapGuideWnd& Show(EMap map, CFrameWnd& frame, EGuide guide, int nMode, const std::string& strText);

  std::array<std::array<CRef<CMapGuideWnd>, kGuideCount>, kMapCount> m_aGuides;
  CRef<CFrameWnd> m_pLargeMap;
};
