// What the steps and the commands of the main frame do. They stand with their subject, in tables like these:
//
//   // orders/fleet/fleet_steps.cpp
//   constexpr CFrameStep kSteps[] = {{kStepMoveForce, MoveForce}, ...
//   constinit const std::span<const CFrameStep> FleetSteps = kSteps;
//
// The list of subjects below gathers them.
#pragma once

#include <span>

#include "data/world/base_point.h"
#include "frame/order_times.h"
#include "platform/window.h"

class CBase;
class CForce;
class CMainFrame;

// A step begins something: a phase, a command, a voyage. It waits until no dialog and nothing else that was begun is
// under way. Only what refreshes a window or marks something is served at once.
enum EFrameStepTime { kWhenFree, kAtOnce };

struct CFrameStep {
  int nCode;
  void (*pRun)(CMainFrame& frame, CStep& step);
  EFrameStepTime time = kWhenFree;
};

// The point that a step is about: PostStep(kStepSelectPoint, &base). Null: none was given. A step whose point has gone
// meanwhile is dropped before it gets here.
inline CBasePoint* GetStepPoint(CStep& step) {
  const auto* pPoint = step.Data<CRef<CBasePoint>>();
  return pPoint ? pPoint->Get() : nullptr;
}
CForce* GetStepForce(CStep& step);  // null for anything else
CBase* GetStepBase(CStep& step);

struct CFrameCommand {
  int nCommand;
  void (*pRun)(CMainFrame& frame);
  bool (*pCanRun)(CMainFrame& frame) = nullptr;  // frame/order_times.h; null: always
};

// ---- the subjects

#define STEP_SUBJECTS(X) \
  X(ScreenSteps)         \
  X(MapSteps)            \
  X(ScaleSteps)          \
  X(AirSteps)            \
  X(CoastSteps)          \
  X(LandSteps)           \
  X(RetreatSteps)        \
  X(OrganizeSteps)       \
  X(FleetSteps)          \
  X(SubmarineSteps)      \
  X(ShipOrderSteps)      \
  X(BaseAirOrderSteps)   \
  X(ConstructionSteps)   \
  X(TransportSteps)      \
  X(EditorSteps)

#define COMMAND_SUBJECTS(X) \
  X(GameCommands)           \
  X(TurnCommands)           \
  X(AirListCommands)        \
  X(AutoAirMoveCommands)    \
  X(ScaleCommands)          \
  X(StockCommands)          \
  X(ClassListCommands)      \
  X(ShipListCommands)       \
  X(ForceListCommands)      \
  X(PatrolCommands)         \
  X(RepairShipCommands)     \
  X(TotalsCommands)         \
  X(TransportCommands)      \
  X(MaterialListCommands)   \
  X(LandListCommands)       \
  X(EngineListCommands)     \
  X(ChassisListCommands)    \
  X(HistoryCommands)        \
  X(MemoCommands)           \
  X(HelpCommands)           \
  X(DebugCommands)          \
  X(DataCommands)           \
  X(EditorCommands)         \
  X(BaseCommands)           \
  X(ConstructionCommands)   \
  X(UnitCommands)           \
  X(RailwayCommands)        \
  X(RuteCommands)           \
  X(WeatherCommands)

#define DECLARE_STEPS(Subject) extern const std::span<const CFrameStep> Subject;
STEP_SUBJECTS(DECLARE_STEPS)
#define DECLARE_COMMANDS(Subject) extern const std::span<const CFrameCommand> Subject;
COMMAND_SUBJECTS(DECLARE_COMMANDS)

// ---- for the main frame

const CFrameStep* FindFrameStep(int nCode);
const CFrameCommand* FindFrameCommand(int nCommand);
