// What shells and bombs destroy in a base. Air raids and bombardments from the sea share it: each tells how much of its
// fire falls where. Everything is noted in the open history entry and in the totals, and told in the texts.
#pragma once

#include <string>

#include "combat/land/land_losses.h"
#include "data/world/raid_damage_info.h"

class CBase;
class CDock;
class CKavrelDoc;
class CShipArray;

class CBaseDamage {
 public:
  CBaseDamage(CKavrelDoc& doc, CBase& base, CBombingCannonInfo::EKind kind) : m_doc(doc), m_base(base), m_kind(kind) {}

  // These return how far the value fell.
  int HitFactories(int nPower, std::string& text);  // and docks with their ships, and the people who live there
  int HitAirfield(int nFall, std::string& text);
  int HitEntrenchment(int nFall, std::string& text);  // and the garrison's heart

  // The fire is shared out by numbers. False: nothing was destroyed.
  bool HitParkedAircraft(int nFire, std::string& text);

  enum EShelter { kInTheOpen, kInTrenches, kStrafed };
  // How hard they are to hit. Trenches help all but vehicles.
  static void SetDefence(CLandList& lands, EShelter shelter, int nEntrenchmentRate);
  bool HitLandForces(const CLandPairs& targets, int nFire, EShelter shelter, std::string& text);
  CLandPairs GetFieldTargets() const;     // who stands around the trenches
  CLandPairs GetAirfieldTargets() const;  // who works on the airfield

  // Oil and cement of Allied armies; Japan's lie safe. A setting of the scenario multiplies the power.
  int GetPowerOnStocks(int nPower, std::string& text) const;
  void HitStocks(int nPower, std::string& text);

  // The ammunition of whoever defends the base. More than there is can be asked for.
  int GetAmmunition() const;
  void ConsumeAmmunition(int n);

 private:
  CBombingCannonInfo* GetRecord() const;  // null: no entry is open
  void HitDocks(int nFall, std::string& text);
  void TakeArmyTotals();

  CKavrelDoc& m_doc;
  CBase& m_base;
  const CBombingCannonInfo::EKind m_kind;
};

// Tells what was hit and which ships went with their docks; the caller removes them.
void DamageDocks(CDock& dock, int nDamage, std::string& message, CShipArray& lostShips);

// Of an Allied base, over the armies there, by their numbers.
void SpreadLandLosses(CKavrelDoc& doc, const CBase& base, const CLandList& losses);
