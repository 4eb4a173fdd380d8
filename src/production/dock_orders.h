// What the player does with one dock of a shipyard: he has a ship built in it, or takes one in from the port to repair,
// refit or scrap it. The ships change at once; the work itself is done turn by turn in the building phase
// (ship_building.h), as that on new docks is.
//
//   CDockOrders orders(doc, yard, nDock);
//   if (const CRefusal why = orders.CheckShip(ship, kDockRepair)) return Tell(why);
//   orders.TakeIn(ship, kDockRepair);
#pragma once

#include <string>
#include <vector>

#include "data/forces/ship_array.h"
#include "data/refusal.h"
#include "data/world/dock.h"

class CBase;
class CKavrelDoc;

// ---- orders

// Those that can be built now, in the order of the ship class's table.
std::vector<CClass::CRefit> GetBuildableRefits(const CClass& type);
// What can be ordered new; group -1 stands for all (EShipGroup).
CClassArray GetBuildableClasses(CKavrelDoc& doc, int nGroup = -1);

// From its fleet, which is dissolved when it was the last ship.
void MoveIntoYard(CKavrelDoc& doc, CShip& ship, CBase& yard);

// Its oil, ammunition, aircraft and cargo stay in the yard.
void TakeShipContents(CKavrelDoc& doc, CBase& yard, CShip& ship);

class CDockOrders {
 public:
  CDockOrders(CKavrelDoc& doc, CBase& yard, int nDock);

  CBase& GetYard() const { return m_yard; }
  int GetNumber() const { return m_nDock + 1; }
  const CDockSlot& GetSlot() const { return m_slot; }
  CShipArray GetShipsInPort() const;  // from which a free dock can take one, by class

  // What can be done with the dock as it is: EDockJob for what it begins.
  bool CanBegin(EDockJob job) const;
  bool CanUndock() const;
  bool CanPause() const;  // or go on
  // Why not this class or this ship.
  CRefusal CheckClass(const CClass& type) const;
  CRefusal CheckShip(const CShip& ship, EDockJob job) const;

  // False, and nothing happens: it can't be done.
  bool Build(CClass& type, int nNameId = -1, const std::string& strName = {});
  bool TakeIn(CShip& ship, EDockJob job, const CClass::CRefit& refit = {});  // a refit only for that job
  bool Refit(const CClass::CRefit& refit);                                   // the ship in the dock
  bool Scrap();  // that ship, or the order that the dock has
  bool Undock();
  bool TogglePause();

 private:
  void ChangeClass(CShip& ship, const CClass::CRefit& refit);

  CKavrelDoc& m_doc;
  CBase& m_yard;
  CDock& m_dock;
  const int m_nDock;
  CDockSlot& m_slot;
};
