// How the fire of one step reaches its targets: who is fired at, with how many shells, and which of them hit. All
// battles at sea follow these rules, each with hit rates of its own.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "combat/naval/fire_list.h"
#include "combat/ship_targets.h"

class CKavrelDoc;

using CHitRate = std::function<double(int nWeapon)>;  // percent

// The shells that bring the wanted hits on one target.
int GetShellsNeeded(int nConcentration, double dHitRate);
// Ships hold their fire when the others have enough for so many targets.
void SaveShells(CFireList::CEntry& entry, int nTargets, double dHitRate);

// At what kind of ship a fleet's weapon fires when the rules choose, an ESurfaceTarget; -1: nobody whom it could hurt.
int ChooseTargetType(const CShipArray& enemies, int nWeapon);
bool HasWeakBattleship(const CShipArray& ships);  // damaged enough for smaller guns

// How many hits each target of guns should take, by the rules. Ships and coasts round differently.
int ChooseSurfaceConcentration(const CShipArray& enemies, const CFireList::CEntry& entry, double dHitRate,
                               bool bFromCoast = false);

// Takes a round from every firing ship and gives each weapon its targets. One without shells gets none.
void ShareFire(CFireList& fire, const CShipArray& enemies, EAttackKind attack, const CHitRate& getHitRate);
// The same for one weapon: at least one target, and no round is taken.
void ShareShells(CFireList::CEntry& entry, const CShipArray& enemies, EAttackKind attack, double dHitRate);

// Draws the hits of what is fired at the record's target, and notes them there with their rates. Returns one flag for
// each shell, weapon after weapon. The key rounds fractions of a hit: a turn's number.
std::vector<int> DrawHits(CKavrelDoc& doc, CFireData& fire, int nKey, const CHitRate& getHitRate);

bool SpoilsAim(int nWeather);  // of guns and torpedoes: wind, rain, snow and fog
inline constexpr double kSpoiltAim = 0.6;

// How much better or worse than others a ship is hit.
inline constexpr double kLyingStillFactor = 1.4;  // of a ship in port, and from the air of one that can't move
double GetSpeedFactor(const CShip& target);
double GetSizeFactor(const CShip& target);

// A hit rate in the making. With a text, the player reads there what it is made of.
class CExplainedRate {
 public:
  CExplainedRate(const char* pszName, int nBase, std::string* pText);

  void Apply(const char* pszReason, double dFactor);  // 1 changes nothing
  int Finish();                                       // tells the rate as it counts, in whole percents

  double Get() const { return m_dRate; }

 private:
  double m_dRate;
  std::string* m_pText;
};
