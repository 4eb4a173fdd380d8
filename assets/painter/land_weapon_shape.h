// What a land weapon looks like: men, guns, vehicles.
#pragma once

#include <string_view>
#include <vector>

enum class ELandKind {
  kInfantry,
  kRebels,
  kCavalry,
  kParatroops,
  kMaintenance,
  kEngineers,  // men
  kHorse,
  kTruck,
  kBulldozer,
  kFieldGun,
  kAntiTankGun,
  kMortar,
  kAntiAircraftGun,
  kMachineCannon,
  kCoastGun,
  kRocket,
  kTank,
  kAssaultGun,
  kAntiAircraftTank,
  kHalfTrack,
  kAmphibian,
  kArmouredCar,
};

// How a tank's wheels hang: one like the other; in pairs on bogies; overlapping in two rows; three together, the outer
// ones larger.
enum class ESuspension { kPlain, kBogies, kOverlapping, kTriple };

// A tank's hull and turret, in metres from its middle forwards and from the ground up.
struct CTankShape {
  double length = 5.5, width = 2.4, height = 1.5;  // of the hull
  double nose = 0.9, tail = 0.4, side = 0.1;       // by how much its upper edges stand back
  double tracks = 0.95, trackWidth = 0.35;         // their height
  int wheels = 6;
  double wheel = 0.27;   // radius
  bool fenders = false;  // the hull is narrower than the tracks are apart
  double turretAt = 0.1, turretLength = 1.7, turretWidth = 1.5, turretHeight = 0.65;
  double slope = 0.25;    // of the turret's sides
  int corners = 24;       // of the turret: 24 is round
  double cupola = 0.2;    // its height
  double sponsonGun = 0;  // a second gun beside the driver: its calibre
  bool rail = false;      // an aerial runs around the turret
  ESuspension suspension = ESuspension::kPlain;
  double skirts = 0;       // plates hang down over the track as far as this
  bool idlerDown = false;  // the track runs back over a wheel on the ground, not over one that hangs higher
};

struct CLandWeaponShape {
  ELandKind kind = ELandKind::kInfantry;
  double length = 5.5;  // metres of the barrel; of a vehicle without a type of its own, the vehicle's
  double calibre = 75;  // millimetres
  int barrels = 1;
  CTankShape tank;
};

// A tank by its name in "land_weapon_types.cpp"; throws when there is none.
const CTankShape& TankType(std::string_view name);
const CTankShape* FindTankType(std::string_view name);  // or null

// Gun(ELandKind::kFieldGun, 2.3, 75): barrel of 2.3 m. Tank("M4", 75, 1.8): so much of the barrel stands out.
CLandWeaponShape Tank(std::string_view type, double calibre, double barrel);
constexpr CLandWeaponShape Gun(ELandKind kind, double barrel, double calibre, int barrels = 1) {
  return {.kind = kind, .length = barrel, .calibre = calibre, .barrels = barrels, .tank = {}};
}
constexpr CLandWeaponShape Unit(ELandKind kind) { return {.kind = kind, .tank = {}}; }

// Registers "land%d.bmp" and "landsym%d.bmp". The nationality is the land weapon record's (0 Japan, 1 US, ...).
void AddLandWeaponPictures(int number, const CLandWeaponShape& shape, int nationality);
