// What a land weapon looks like from the side: men, guns, vehicles.
#pragma once

enum class ELandKind {
  kInfantry,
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

struct CLandWeaponShape {
  ELandKind kind = ELandKind::kInfantry;
  double length = 5.5;  // metres of the vehicle, or of the gun's barrel
  double calibre = 75;  // millimetres
  int barrels = 1;
  bool sloped = false;  // armour: low and sloped, else stepped and riveted
};

// Tank(5.5, 57): hull of 5.5 m with a 57 mm gun; Gun(ELandKind::kFieldGun, 2.3, 75): barrel of 2.3 m.
constexpr CLandWeaponShape Tank(double length, double calibre, bool sloped = false) {
  return {.kind = ELandKind::kTank, .length = length, .calibre = calibre, .sloped = sloped};
}
constexpr CLandWeaponShape AssaultGun(double length, double calibre, bool sloped = false) {
  return {.kind = ELandKind::kAssaultGun, .length = length, .calibre = calibre, .sloped = sloped};
}
constexpr CLandWeaponShape Gun(ELandKind kind, double barrel, double calibre, int barrels = 1) {
  return {.kind = kind, .length = barrel, .calibre = calibre, .barrels = barrels};
}
constexpr CLandWeaponShape Unit(ELandKind kind) { return {.kind = kind}; }

// Registers "land%d.bmp" and "landsym%d.bmp". The nationality is the land weapon record's (0 Japan, 1 US, ...).
void AddLandWeaponPictures(int number, const CLandWeaponShape& shape, int nationality);
