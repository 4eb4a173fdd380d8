// The order to attack a neighbouring base over land: first the units that go, then the ammunition they carry.
//
//   CLandAttackOrder attack(doc, source, target);
//   attack.TakeAllUnits();
//   attack.EndUnits();
//   attack.SetAmmunition(kMaximumAmount);
//   attack.TakeFromSourceBase(force, nAmmunition);
//
// Until then nothing has left the base. Units are cut to what there is, what there is fuel for and what finds room,
// ammunition to what can be carried.
#pragma once

#include <string>
#include <vector>

#include "data/refusal.h"
#include "data/world/base.h"

class CAirForce;
class CKavrelDoc;

// Whether the headquarters of the attackers goes, too: then it leaves its place.
void AskForHeadquarters(CKavrelDoc& doc, std::string& strHeadquarters);

// A base whose troops have all but left falls to whoever comes first. The player is asked before he leaves it so to an
// enemy next to it; the target has others to think of.
bool MayLeaveBase(const CBase& source, const CBase& target, const CLandList& force, const CLandList& remaining);

// Why a force can't take any along; without it nobody attacks.
std::string ExplainNoAmmunition(int nTransportCapacity);
// Whoever runs out of ammunition withdraws, even from a few guns: the player is asked before he goes with too little.
bool GoesWithAmmunition(int nAmmunition, int nNeed, int nTransportCapacity);

class CLandAttackOrder {
 public:
  // With those who fly to an airborne drop on the same target: they need room there, too, and may leave the same base.
  CLandAttackOrder(CKavrelDoc& doc, CBase& source, CBase& target, const CAirForce* pDrop = nullptr);

  // ---- the units; rows are those of the source's list

  const CLandList& GetUnits() const { return m_Units; }
  CRefusal CheckUnit(int i) const;  // why it can't be chosen
  int GetQuantity(int i) const { return m_aQuantities[i]; }
  void SetQuantity(int i, int n);
  void TakeAllUnits();  // the first rows have the first claim
  void ClearUnits();

  const CLandList& GetForce() const { return m_Force; }  // those chosen, as ready units
  CLandList GetRemaining() const;
  int GetStackingCapacity() const { return m_nStackingCapacity; }
  int GetLightOil() const { return m_Force.GetLightOilUse(); }

  // ---- the ammunition, once the units stand

  bool HasEndedUnits() const { return m_bUnitsEnded; }
  void EndUnits() { m_bUnitsEnded = true; }
  void BackToUnits();  // without the ammunition

  int GetAmmunition() const { return m_nAmmunition; }
  void SetAmmunition(int n);
  int GetTransportCapacity() const { return m_Force.GetTransportCapacity(kReady); }
  int GetAmmunitionNeed() const;  // for a battle against what is known to stand there

  // ---- the end of it

  bool IsReady() const { return m_bUnitsEnded ? m_nAmmunition > 0 : m_Force.GetTotal() > 0; }
  void AskForHeadquarters() { ::AskForHeadquarters(m_doc, m_source.m_strArmyHQ); }
  void TakeFromSourceBase(CLandList& force, int& nAmmunition);

 private:
  void BuildForce();

  CKavrelDoc& m_doc;
  CBase& m_source;
  CBase& m_target;
  const bool m_bAirborne;
  const int m_nStackingCapacity;
  const CLandList m_Units;
  CLandList m_Paratroops;  // of the source, about to fly off
  std::vector<int> m_aQuantities;
  CLandList m_Force;
  bool m_bUnitsEnded = false;
  int m_nAmmunition = 0;
};
