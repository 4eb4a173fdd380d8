// What it takes to make a type of aircraft, engine, land weapon or chassis, how many are possible, and what they cost.
// The screens forecast with it, and the factories pay by it.
#pragma once

#include <array>
#include <cstdint>

#include "data/forces/type_stock.h"

enum ENeed {
  kNeedManHours,
  kNeedPartManHours,  // for the engines or chassis that have to be built
  kNeedIron,
  kNeedAluminium,
  kNeedAmmunition,
  kNeedHorses,
  kNeedCount,
  kNeedParts = kNeedCount  // these themselves
};

class CProductionOrder {
 public:
  // Costs are those of one, in tenths; the store from which they are paid holds whole units.
  struct CNeed {
    int* pStore = nullptr;
    int nCost = 0;
    int nPartCost = 0;
  };
  std::array<CNeed, kNeedCount> m_aNeeds;
  // An aircraft takes its engines from their stock, a vehicle its chassis, and has built what is missing there.
  int m_nParts = 0;
  int* m_pPartStock = nullptr;
  int m_nStock = 0;  // of what is made

  int GetMaximum(int nMost = kMostInStock) const;
  int GetPartsTaken(int n) const;
  int GetCost(int nNeed, int n) const;  // of n together, rounded up
  int GetStore(int nNeed) const;
  // Whether it keeps the factories from making one more than n.
  bool IsShort(int nNeed, int n = 0) const;
  void Pay(int n) const;

 private:
  int64_t GetTenths(int nNeed, int n) const;
};
