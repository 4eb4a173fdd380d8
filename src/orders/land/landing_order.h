// Which of the troops aboard a fleet go ashore on an enemy base: first the units, then their ammunition.
//
//   CLandingOrder landing(doc, fleet, base);
//   landing.TakeAll();
//   landing.EndUnits();
//   landing.TakeAll();
//   landing.TakeFromShips(attack.force, attack.nAmmunition);
//
// Until then nothing has left the ships. Amounts are cut to what is aboard, what finds room and what can be carried.
#pragma once

#include <vector>

#include "data/forces/force.h"
#include "data/forces/land_list.h"
#include "data/forces/ship_array.h"
#include "data/refusal.h"

class CCarryList;
struct CCarryEntry;
class CKavrelDoc;

class CLandingOrder {
 public:
  // With the cargo of an airborne drop on the same target: its paratroopers need room there, too.
  CLandingOrder(CKavrelDoc& doc, CForce& fleet, const CBase& target, const CCarryList* pDrop = nullptr);

  const CShipArray& GetShips() const { return m_ships; }  // those that can carry anything
  const CCarryList& GetCargo(int nShip) const;
  int GetLoadLeft(int nShip) const;                  // aboard, in tons
  CRefusal CheckEntry(int nShip, int nEntry) const;  // why it can't be chosen
  int GetAmount(int nShip, int nEntry) const { return m_aAmounts[nShip][nEntry]; }
  void SetAmount(int nShip, int nEntry, int n);
  void SetAll(int nShip, int n);  // of one ship, the first entries have the first claim
  void TakeAll();                 // of all ships, in the mode that it is in
  void Clear();

  bool HasEndedUnits() const { return m_bUnitsEnded; }
  void EndUnits() { m_bUnitsEnded = true; }
  void BackToUnits();  // without the ammunition

  const CLandList& GetForce() const { return m_Force; }  // as ready units
  int GetAmmunition() const { return m_nAmmunition; }
  int GetTransportCapacity() const { return m_Force.GetTransportCapacity(kReady); }
  int GetAmmunitionNeed() const;
  int GetLandingCapacity() const { return m_nLandingCapacity; }
  bool IsReady() const { return m_bUnitsEnded ? m_nAmmunition > 0 : m_Force.GetTotal() > 0; }

  void AskForHeadquarters();  // whether they go, too
  void TakeFromShips(CLandList& force, int& nAmmunition);

 private:
  void Count();
  int GetMost(const CCarryEntry& entry) const;

  CKavrelDoc& m_doc;
  CForce& m_fleet;
  const bool m_bAirborne;
  const int m_nLandingCapacity;
  CShipArray m_ships;
  std::vector<std::vector<int>> m_aAmounts;  // by ship, one for each entry of its cargo
  CLandList m_Force;
  int m_nAmmunition = 0;
  bool m_bUnitsEnded = false;
};
