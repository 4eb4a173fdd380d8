// Aircraft from a port onto a ship and back: a row for each type that is there. Only ready aircraft fly over, and count
// as flown where they arrive.
#pragma once

#include "data/refusal.h"
#include "orders/loading/ship_transfer.h"

class CAirTransfer : public CShipTransfer {
 public:
  // What both sides will have. The types to choose from keep their rows.
  virtual CAirList GetPortAircraft() const = 0;
  virtual CAirList GetShipAircraft() const = 0;
  CAirList CreateResultList() const;  // as ready aircraft

 protected:
  CAirTransfer(const CBase& port, const CShip& ship, const CPortStock& stock, const CAirList& choice);

  CAirList GetChoiceLeft() const;
  CAirList GetWithArrivals(CAirList there) const;

  const CAirList m_choice;
};

class CAirLoad : public CAirTransfer {
 public:
  CAirLoad(const CBase& port, const CShip& ship, const CPortStock& stock);

  CRefusal CheckRow(int nRow) const override;
  void SetAmount(int nRow, int n) override;
  CAirList GetPortAircraft() const override { return GetChoiceLeft(); }
  CAirList GetShipAircraft() const override;

 protected:
  int GetMost(int nRow) const override;

 private:
  int m_nLimit = 0;  // for the amount that is being set
};

class CAirUnload : public CAirTransfer {
 public:
  CAirUnload(const CBase& port, const CShip& ship, const CPortStock& stock);

  CAirList GetPortAircraft() const override { return GetWithArrivals(m_stock.m_Airs); }
  CAirList GetShipAircraft() const override { return GetChoiceLeft(); }

 protected:
  int GetMost(int nRow) const override;
};
