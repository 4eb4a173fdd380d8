// How an air unit comes down on the ships of its fleet: who finds room where. The player spreads it, by hand or with
// one of three methods; the ships change only when he has finished.
#pragma once

#include <array>
#include <vector>

#include "data/forces/air_force.h"
#include "data/forces/air_list.h"
#include "data/forces/ship_array.h"
#include "data/refusal.h"

class CForce;

class CCarrierLanding {
 public:
  CCarrierLanding(CForce& fleet, CAirForce& unit);

  CForce& GetFleet() const { return m_fleet; }
  const CShipArray& GetShips() const { return m_ships; }  // those that carry most aircraft first
  int GetTypeCount() const { return m_unit.GetSlotCount(); }
  CAir& GetType(int nType) const { return *m_unit.m_aSlots[nType].m_pType; }

  CAirList GetAircraft(int nShip) const;  // as they will be
  int GetSpaceUsed(int nShip) const;
  int GetRoom(int nShip) const;  // below 0 where aircraft are only transported
  int GetLanding(int nShip, int nType) const { return m_aLandings[nShip][nType]; }
  int GetRemaining(int nType) const;
  int GetRemaining() const;  // of all types: lost when he finishes now
  CRefusal CheckLanding(int nShip, int nType) const;

  void SetLanding(int nShip, int nType, int n);  // cut to what is possible; kMaximumAmount is all that is
  void ClearType(int nType);
  void ClearShip(int nShip) { m_aLandings[nShip] = {}; }
  void Clear();
  void FillByType();    // each type on as few ships as possible
  void SpreadByType();  // each type over all ships
  void FillByShip();    // ship by ship, with something of each type

  void Finish();  // the unit keeps what is lost

 private:
  bool LandOne(int nShip, int nType);

  CForce& m_fleet;
  CAirForce& m_unit;
  CShipArray m_ships;
  std::vector<std::array<int, CAirForceData::kSlots>> m_aLandings;  // of each ship
};

// By the rules alone. Whatever finds no room is lost, and stays in the unit.
void LandOnFleet(CForce& fleet, CAirForce& unit);
