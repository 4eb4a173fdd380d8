// What battles at sea show and ask beyond the usual. Without a window nothing is shown, and the rules choose for the
// player.
#pragma once

#include "combat/naval/fire_plot.h"
#include "combat/naval/ship_hits.h"
#include "ui/battle_screen.h"

// Where a ship is hit, and what can be seen of it there.
struct CHitScene {
  enum EPlace {
    kRaidOnPort,
    kRaidOnFleet,
    kSeaBattle,
    kSubmarineBattle,
    kOffCoast,
    kInHarbour,
    kInDistantHarbour  // beyond the map: nothing settles on the bottom there
  } place = kSeaBattle;
  int nWeather = 0;
  bool bDay = true;
  bool bSubmerged = false;
};

class CSeaBattleScreen : public CBattleScreen {
 public:
  virtual void ShowHits(CShipHits& /*hits*/, const CHitScene& /*scene*/) {}  // the battle finishes what is left of them
  virtual void MarkTarget(const CShip* /*pShip*/) {}                         // null: none
  virtual bool PlotFire(CFirePlot& /*plot*/) { return true; }                // false: the ships hold their fire
};
