// The editors with which a player may change his side before a new game.
#pragma once

#include <vector>

#include "editor/air_editor.h"
#include "editor/base_editor.h"
#include "editor/class_editor.h"
#include "editor/land_editor.h"
#include "editor/part_editors.h"
#include "editor/ship_editor.h"
#include "editor/stockpile_editor.h"

struct CPlayerEditors {
  CBaseEditor bases{true};
  CEngineEditor engines{true};
  CAirEditor airs{true};
  CChassisEditor chassis{true};
  CLandEditor lands{true};
  CClassEditor classes{true};
  CShipEditor ships{true};
  CStockpileEditor stockpile{true};

  std::vector<CRecordEditView*> GetAll() {
    return {&bases, &engines, &airs, &chassis, &lands, &classes, &ships, &stockpile};
  }
};
