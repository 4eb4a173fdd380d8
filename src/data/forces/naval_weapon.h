// Everything that hits ships: guns, tubes and throwers of ships, mines, bombs. One table, indexed by weapon kind.
#pragma once

#include <string>
#include <string_view>

// Weapon kinds with a rule of their own.
enum ENavalWeapon {
  kNoWeapon = 0,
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

struct CNavalWeapon {
  const char* pszName;
  const char* pszShortName;
  const char* pszShellName;
  int nRange;        // distance class at which it fires; 99 = the 61 cm tubes, fired at a chosen distance
  int nPenetration;  // compared with side or deck armour; -1 = not applicable
  int nFirepower;
  int nAAFirepower;  // per mount
  int nAAKind;
  double dAmmunition;  // what one weapon uses per salvo
  bool bTorpedo;
  bool bGun;  // counts in gunfire
};

extern const CNavalWeapon NavalWeaponTable[kNavalWeaponCount];

// The kind under which a weapon is listed in a fire list: a high-angle gun under its plain twin, tubes by calibre.
int GetFireGroup(int nWeapon);
int GetLongestWeaponName();  // columns, over the kinds that stand in fire lists

// How many weapons aim at one target, by concentration code; code 13 leaves the choice to the system.
inline constexpr int kAutoConcentration = 13;
inline constexpr int kConcentrationCodes = 14;
extern const char* const ConcentrationNames[kConcentrationCodes];
