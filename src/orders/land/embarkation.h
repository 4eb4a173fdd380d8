// Those who come back from a lost landing go aboard their fleet again, ship by ship. Whoever and whatever is on no ship
// in the end is lost.
//
//   CEmbarkation embarkation(fleet, survivors, nAmmunition);
//   embarkation.LoadAll();
//   embarkation.Apply();  // until then nothing has changed aboard
#pragma once

#include <vector>

#include "data/forces/ship_array.h"
#include "data/refusal.h"
#include "data/world/carry.h"

class CForce;
class CLandList;

class CEmbarkation {
 public:
  CEmbarkation(const CForce& fleet, const CLandList& units, int nAmmunition);

  const CShipArray& GetShips() const { return m_ships; }                   // those that can carry anything
  CRefusal CheckShip(int nShip) const;                                     // why it takes nobody
  const CCarryList& GetCargo(int nShip) const { return m_aCargo[nShip]; }  // as it will be
  int GetFreeSpace(int nShip) const;
  bool HasRoom() const;  // aboard any of them

  // Ashore: a row for each type of unit, then the ammunition, also when none is left of it.
  const CCarryList& GetAshore() const { return m_ashore; }
  int GetAmount(int nShip, int nRow) const { return m_aAmounts[nShip][nRow]; }
  void SetAmount(int nShip, int nRow, int n);  // cut to what is there and finds room
  void Clear(int nShip);
  void Clear();
  // Row after row, ship after ship, and again from the first ship on as long as that brings anybody aboard. Whoever
  // fits on no ship holds back the rows behind him.
  void LoadAll();

  void Apply();

 private:
  int GetRoom(int nShip, int nRow) const;
  void Load(int nShip, int nRow, int n);

  CShipArray m_ships;
  CCarryList m_ashore;
  std::vector<CCarryList> m_aCargo;
  std::vector<std::vector<int>> m_aAmounts;  // by ship, one for each row
};
