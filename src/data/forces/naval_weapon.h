// Everything that hits ships: guns, tubes and throwers of ships, mines, bombs. One table, indexed by weapon kind.
#pragma once

#include <array>
#include <string>

// Weapon kinds with a rule of their own.
enum ENavalWeapon {
  kNoWeapon = 0,
  kGun46 = 4,  // guns by calibre in cm: a few, for rules and tests
  kGun20 = 21,
  kGun15 = 32,
  kGun12 = 54,
  kHighAngleGun12 = 55,
  kGun7 = 66,
  kHighAngleGun7 = 67,
  kMachineGun = 68,
  kBowTube61 = 69,
  kSternTube61 = 70,
  kDeckTube61 = 71,
  kBowTube53 = 72,
  kSternTube53 = 73,
  kDeckTube53 = 74,
  kBowTube46 = 75,
  kSternTube46 = 76,
  kDeckTube46 = 77,
  kDepthCharge = 78,
  kMineLayer = 79,
  kShipWeaponCount = 80,  // the kinds below stand in no slot of a class
  kGroundingHit = 81,
  kGroundingLast = 82,
  kMidgetTorpedo = 84,
  kSmallBomb = 86,
  kMediumBomb = 87,
  kLargeBomb = 88,
  kAerialTorpedo = 89,
  kGuidedMissile = 90,
  kNavalWeaponCount = 91,
};

enum EAAKind { kAANone = 0, kAAHighAngle = 1, kAAMachineGun = 2, kAADepthCharge = 3 };

inline constexpr int kChosenRange = 99;  // of the 61 cm tubes: they fire at a distance that is chosen in the battle

struct CNavalWeapon {
  const char* pszName;
  int nRange;        // distance class at which it fires
  int nPenetration;  // compared with side or deck armour; -1 = not applicable
  int nFirepower;
  int nAAFirepower;  // per mount
  int nAAKind;
  double dAmmunition;  // what one weapon uses per salvo
  bool bTorpedo;
  bool bGun;  // counts in gunfire
};

extern const std::array<CNavalWeapon, kNavalWeaponCount> NavalWeaponTable;

std::string GetWeaponShortName(int nWeapon);  // 15㎝高角砲L: 15㎝HL
std::string GetShellName(int nWeapon);        // what arrives: 15㎝HL砲弾, 61㎝魚雷

// The kind under which a weapon is listed in a fire list: a high-angle gun under its plain twin, tubes by calibre.
int GetFireGroup(int nWeapon);

// How many weapons aim at one target, by concentration code; code 13 leaves the choice to the system.
inline constexpr int kAutoConcentration = 13;
inline constexpr const char* ConcentrationNames[] = {"1", "2", "3",  "4",  "5",  "6",  "7",
                                                     "8", "9", "10", "15", "20", "30", "任意"};
int ConcentrationCount(int nCode);
