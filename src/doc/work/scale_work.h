// Measuring on the maps. Written by the scale tool alone (map/scale_tool.h).
#pragma once

#include "data/world/base_point.h"
#include "doc/work_state.h"

enum EScaleMode {
  kNoScale,
  kLineScale,     // waits for its start
  kLineScaleEnd,  // for its end
  kLineScaleDone,
  kFixedCircle,
  kVariableCircle
};

struct CScaleWork {
  EScaleMode m_nScaleMode = kNoScale;
  CRef<CBasePoint> m_pScaleStart;
  CRef<CBasePoint> m_pScaleEnd;
  CRef<CBasePoint> m_pScaleCentre;
  int m_nMeasuredKm = 0;
};
