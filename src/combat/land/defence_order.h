// Who defends a Japanese base that is attacked, and with how much ammunition. Rear units stay out of it; used units and
// used ammunition go first.
//
//   CDefenceOrder order(base);
//   order.TakeAll();
//   order.TakeFromDefendedBase(defence.force, defence.nAmmunition);
#pragma once

#include <vector>

#include "data/forces/land_list.h"
#include "data/refusal.h"

class CBase;

class CDefenceOrder {
 public:
  static constexpr int kAll = -1;

  explicit CDefenceOrder(CBase& base);

  const CLandList& GetUnits() const { return m_Units; }
  CRefusal CheckUnit(int i) const;  // why it can't be chosen
  int GetQuantity(int i) const { return m_aQuantities[i]; }
  void SetQuantity(int i, int n);
  int GetAmmunition() const { return m_nAmmunition; }
  void SetAmmunition(int n);
  void TakeAll();
  void Clear();

  const CLandList& GetForce() const { return m_Force; }  // as ready units
  CLandList GetRemaining() const;
  // Ready and used ammunition that would stay.
  std::pair<int, int> GetAmmunitionLeft() const;
  int GetAmmunitionNeed(const CLandList& enemy) const;

  void TakeFromDefendedBase(CLandList& force, int& nAmmunition);

 private:
  CBase& m_base;
  const CLandList m_Units;
  std::vector<int> m_aQuantities;
  CLandList m_Force;
  int m_nAmmunition = 0;
};
