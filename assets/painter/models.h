// What stands in a landscape: buildings, stores, vehicles, aircraft on the ground, trees. All face the eye.
#pragma once

#include "painter/landscape.h"

// ---- surfaces

CSurface Walls(const CColor& color, double storey = 3.2, double window = 3, bool lit = false);  // rows of windows
CSurface Tiles(const CColor& color);       // a roof with its courses
CSurface Corrugated(const CColor& color);  // sheet iron with some rust
// Walls with gates of the given width in the side towards the eye.
CSurface Gates(const CColor& color, double height, double every, double width);

// ---- buildings

CModel House(double width, double depth, const CColor& roof, int storeys = 1, bool lit = false);
CModel Store(double width, double depth, const CColor& roof, double height = 5);
CModel Works(double width, double depth, bool lit = false);  // a hall with a saw-tooth roof
CModel Chimney(double height, bool smokes = false);
CModel OilTank(double radius, double height);
CModel Hangar(double radius, double length);   // a half barrel of sheet iron, open in front
CModel Shelter(double radius, double length);  // the same below earth
CModel Tent(double length);
CModel Tower(double height);  // of an airfield
CModel Mast(double height);   // lattice
CModel Crane(double height);
CModel Crates(int rows, unsigned seed = 0);
CModel Derrick(double height);  // over a well

// ---- weapons

CModel ParkedAircraft(const CColor& color, int engines = 1);  // without marks: bases change hands
CModel TankModel(const CColor& color);
CModel TruckModel(const CColor& color);
CModel GunModel(const CColor& color, double barrel, double rise);  // `rise` of the barrel in degrees

// ---- on rails, to the right: a steam engine with its tender, and 0 covered, 1 tank, 2 open wagons of 8.6 metres

CModel Locomotive();
CModel GoodsWagon(int kind);

// ---- plants

CModel Tree(double height, const CColor& leaves, unsigned seed = 0);
CModel Palm(double height, unsigned seed = 0);

// Woods as part of the ground's height: the share 0 to 1 of a crown's height at a place, crowns `cell` metres apart.
double Crowns(double x, double z, double cell, unsigned seed = 0);
