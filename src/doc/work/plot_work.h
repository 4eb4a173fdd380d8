// A route that the player plots on the maps, point by point. The order that asks for it sets the kind, the start and
// the ranges; then the clicks go on (map/map_input.h).
#pragma once

#include <memory>
#include <vector>

#include "data/forces/force.h"
#include "data/refusal.h"
#include "data/world/rute.h"
#include "doc/work_state.h"
#include "platform/geometry.h"

inline constexpr int kNoRange = -10000000;  // no limit

enum EPlotKind {
  kPlotOperation,
  kPlotNewRute,
  kPlotPath,
  kPlotRuteSetting,
  kPlotRuteEdit  // without a fleet, for the list of routes
};

struct CPlotWork {
  bool m_bPlotting = false;
  EPlotKind m_nPlotKind = kPlotOperation;
  bool m_bPlotClickLocked = false;            // the command window asks about the last point
  std::unique_ptr<CForce> m_pRoutePlotForce;  // gives its name to a plot without a fleet
  CRef<CRute> m_pEditedRute;                  // of kPlotRuteEdit

  CRute m_PlottedRute;
  CPoint m_ptLastPlotted = kUnsetPoint;  // map units, like all points here
  std::vector<size_t> m_aClicks;         // how many points the way had before each: some add bends, too
  CPoint m_ptPlotCursor = kUnsetPoint;   // the mouse, to which the line is drawn
  CRefusal m_refusal = nullptr;          // of the last point

  // Km, or kNoRange: left after the plotted route, and at its start.
  int m_nPlotRange = kNoRange;  // of the movement
  int m_nFullPlotRange = kNoRange;
  int m_nPlotFuelRange = kNoRange;  // of the fuel
  int m_nFullPlotFuelRange = kNoRange;

  bool CanGoOn() const { return m_nPlotRange == kNoRange || m_nPlotRange >= kKmPerMapUnit; }

  void Forget(CArchive& ar);
};
