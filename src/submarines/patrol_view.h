// The screen of the patrols beyond the map.
#pragma once

#include <array>

#include "data/world/off_map_places.h"
#include "submarines/submarine_view.h"

class CPatrolSeasView : public CSubmarineView {
 public:
  explicit CPatrolSeasView(const CScreenEntry& entry);

  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 protected:
  void RunPhase() override;

 private:
  std::array<int, kPatrolSeas> m_aBefore{};  // squadrons when the phase ran: the chart marks where some have left
};
