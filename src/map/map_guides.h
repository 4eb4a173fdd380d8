// The guide windows of one map frame: at most one for each tool and each order that waits for a place.
#pragma once

#include <array>
#include <string>

#include "platform/tracked.h"

class CFrameWnd;
class CMapGuideWnd;

enum EGuide {
  kScaleGuide,
  kTransportGuide,
  kRailMoveGuide,
  kArmyMoveGuide,
  kRailTransportGuide,
  kAirMissionGuide,
  kRetreatGuide,
  kArmyRouteGuide,
  kRouteEditGuide,
  kThinkingGuide,
  kGuideCount
};

class CMapGuides {
 public:
  // An open one changes its mode.
  CMapGuideWnd& Show(CFrameWnd& frame, EGuide guide, int nMode, const std::string& strText = {});
  CMapGuideWnd* Get(EGuide guide) const;  // null while it is closed
  void Close(EGuide guide);
  void CloseAll();
  void Follow();  // after the frame has moved

  bool m_bMainMap = true;

 private:
  std::array<CRef<CMapGuideWnd>, kGuideCount> m_aGuides;
};
