// Cargo from a port onto a ship and back. The rows are the nine materials, then the land units from which the player
// chooses: those of the port, or those on board.
#pragma once

#include "data/refusal.h"
#include "orders/loading/ship_transfer.h"

class CCargoTransfer : public CShipTransfer {
 public:
  static constexpr int UnitRow(int i) { return kMaterialCount + i; }

  int GetUnitAmount(int i) const { return GetAmount(UnitRow(i)); }
  void SetAmounts(const CCarryList& wanted);  // in its order, each cut to what is possible
  CCarryList CreateCargoList() const;

  // What both sides will have.
  CPortStock GetStock() const;
  CCarryList GetCargo() const;
  CMaterial GetMaterialsAboard() const;
  int GetFreeSpace() const;  // tons; negative aboard a ship that was too full before

 protected:
  enum EDirection { kOntoShip = 1, kOffShip = -1 };
  CCargoTransfer(const CBase& port, const CShip& ship, const CPortStock& stock, CLandList units, EDirection direction);

  CMaterial GetMaterials() const;  // of the amounts

  const CLandList m_units;

 private:
  const EDirection m_direction;
};

// What hasn't moved yet can be loaded.
class CCargoLoad : public CCargoTransfer {
 public:
  CCargoLoad(const CBase& port, const CShip& ship, const CPortStock& stock);

  CRefusal CheckRow(int nRow) const override;

  CCarryList CreatePattern() const;  // keeps what is chosen now for other ships

 protected:
  int GetMost(int nRow) const override;
};

// Arrives as moved.
class CCargoUnload : public CCargoTransfer {
 public:
  CCargoUnload(const CBase& port, const CShip& ship, const CPortStock& stock);

 protected:
  int GetMost(int nRow) const override;
};
