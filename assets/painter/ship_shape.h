// What a ship class looks like from the side. Ship(type, length) knows the usual look of each ship type of the class
// table (0 armoured carrier to 37 submarine depot); a row names only what differs: turrets, funnels, island.
#pragma once

#include <vector>

struct CShipShape {
  int type = 19;         // ship type of the class table
  double length = 118;   // metres on the waterline
  int turretsFore = -1;  // main guns before and behind the bridge; -1: as usual for the type
  int turretsAft = -1;
  int barrels = -1;  // of one turret
  int funnels = -1;
  bool trunked = false;     // funnels led into one that leans back
  bool tower = false;       // high pagoda bridge
  bool tripod = false;      // old ship with tripod or cage masts
  bool flushDeck = false;   // no step in the deck line
  bool island = true;       // carriers: false for a flat deck without a bridge
  bool closedBow = false;   // carriers: flight deck and bow in one
  bool hangar = false;      // submarines: aircraft hangar before the tower
  int superstructure = -1;  // merchants: 0 amidships, 1 aft, 2 both

  constexpr CShipShape Turrets(int fore, int aft, int each = 2) const {
    auto s = *this;
    s.turretsFore = fore, s.turretsAft = aft, s.barrels = each;
    return s;
  }
  constexpr CShipShape Funnels(int n, bool leaning = false) const {
    auto s = *this;
    s.funnels = n, s.trunked = leaning;
    return s;
  }
  constexpr CShipShape Tower() const {
    auto s = *this;
    s.tower = true;
    return s;
  }
  constexpr CShipShape Tripod() const {
    auto s = *this;
    s.tripod = true;
    return s;
  }
  constexpr CShipShape FlushDeck() const {
    auto s = *this;
    s.flushDeck = true;
    return s;
  }
  constexpr CShipShape NoIsland() const {
    auto s = *this;
    s.island = false;
    return s;
  }
  constexpr CShipShape ClosedBow() const {
    auto s = *this;
    s.closedBow = true;
    return s;
  }
  constexpr CShipShape Hangar() const {
    auto s = *this;
    s.hangar = true;
    return s;
  }
  constexpr CShipShape Superstructure(int where) const {
    auto s = *this;
    s.superstructure = where;
    return s;
  }
};

constexpr CShipShape Ship(int type, double length) { return {.type = type, .length = length}; }

// Registers "cls%d.bmp", "clssym%d.bmp" and "shipmodel%d.BMP", for submarines also "cls%dA.bmp" (surfaced).
// The nationality is the class record's (0 Japan, 1 United States, ...).
void AddShipPictures(int number, const CShipShape& shape, int nationality);
// The silhouettes of the battle screens, "miniship1.bmp" (unhurt) to "miniship4.bmp" (heavily damaged): row n - 1 shows
// the n-th of these ships, the row behind the last a submarine below the surface.
struct CShipOfNation {
  CShipShape shape;
  int nationality;
};
void AddMiniShipPictures(std::vector<CShipOfNation> ships);
