// What rules ask of the windows around the game. The main frame stands behind it; without one, as in tests and
// tools, nothing happens.
//
// Steps tell the main frame what is to come next (ui/steps.h). The stage shows what happens meanwhile (doc/stage.h).
// Changes of data are told with ui/data_watcher.h.
#pragma once

#include <cstdint>

#include "platform/tracked.h"

class CBasePoint;
class CStage;

class CFrameLink {
 public:
  virtual ~CFrameLink() = default;
  // With a point that the step is about: a step whose point has gone before its turn comes is dropped.
  virtual void PostStep(int nStep, intptr_t nValue, CRef<CBasePoint> pPoint) = 0;
  // The records are about to be replaced: nothing that shows or remembers one may stay.
  virtual void ForgetAllRecords() = 0;
  virtual void RedrawMap() = 0;  // at once
  virtual CStage& GetStage();    // of whoever watches; nobody does
};

CFrameLink* SetFrameLink(CFrameLink* pLink);  // returns the one before

void PostStep(int nStep, intptr_t nValue = 0);
void PostStep(int nStep, CBasePoint* pPoint);
void ForgetAllRecords();
void RedrawMap();
CStage& GetStage();
