// What the player may say of his fire before it opens: at which ships, how many weapons at one, and which of his ships
// fire at all. What he leaves open the battle chooses.
#pragma once

#include <array>

#include "combat/naval/fire_list.h"

class CBase;
class CKavrelDoc;

enum EFirePlot {
  kPlotSurfaceFire,
  kPlotDepthCharges,
  kPlotTorpedoes,  // of submarines
  kPlotBombardment,
  kPlotCoastGuns,
  kPlotMidgets,
};

// In a submarine battle both sides attack twice, the escorts first.
enum ESubmarineAttack { kFirstHunt, kFirstTorpedoes, kSecondHunt, kSecondTorpedoes, kSubmarineAttacks };
inline constexpr const char* SubmarineAttackNames[] = {"第１次対潜攻撃", "第１次雷撃", "第２次対潜攻撃", "第２次雷撃"};

// What ships fire at on land.
enum EShoreTarget { kShoreFactories = 1, kShoreTroops, kShoreAirfield, kShoreStocks };
inline constexpr int kShoreTargets = 4;

struct CFirePlot {
  EFirePlot kind = kPlotSurfaceFire;
  CFireList* pFire = nullptr;            // set by the player; of coast guns only the choices below count
  const CShipArray* pEnemies = nullptr;  // who can be fired at
  int nFar = 0, nNear = 0;               // distances at which this fire opens
  int nAttack = 0;                       // which of the four attacks of a submarine battle
  const CBase* pBase = nullptr;          // the target on land, or the harbour
  const CLandList* pGuns = nullptr;      // the coast guns that reach the ships

  int nTargetType = kFireAtAny;  // of coast guns
  int nConcentration = kAutoConcentration;
  int nShoreTarget = 0;  // EShoreTarget; 0: not chosen
};

// The ships of each type that can be fired at; none of the two last ones, which are no types.
std::array<int, kStrikeTargets> CountPlotTargets(const CFirePlot& plot);
int GetPlotTargetTypes(EFirePlot kind);  // how many types there are to choose from
bool IsTargetMissing(const CFirePlot& plot, int nTargetType);
// The weapon that is to fire at ships which aren't there; -1: all is well.
int FindWrongTarget(const CFirePlot& plot);

bool HasShoreTarget(CKavrelDoc& doc, const CBase& base, EShoreTarget target);
