// Vehicle chassis, built into a national stockpile that land weapons consume.
#pragma once

#include <string>

#include "data/forces/product_pattern.h"
#include "data/forces/type_stock.h"
#include "platform/record_array.h"
#include "platform/tracked.h"

class CChassis : public CTracked {
 public:
  std::string m_strName;
  int m_nCost = 0;           // man-hours, in tenths
  int m_nIron = 0;           // in tenths
  bool m_bPermitted = true;  // Japan may build it
  bool m_bStopped = false;   // the player stopped its production
  int m_nStock = 0;
  int m_nOrdered = 0;   // built in the current production phase
  int m_nProduced = 0;  // built in all

  void Serialize(CArchive& ar);

  void UseStock(int n) { m_nStock -= n; }
  void AddStock(int n);
  void AddOne() { AddStock(1); }
  void AddOrdered(int n) { m_nOrdered += n; }
  void AddProduced(int n) { m_nProduced += n; }
};

class CChassisArray : public CRecordArray<CChassis> {
 public:
  CChassisArray SortByName() const;
  void ResetOrdered();
};

using CChassisProductPattern = CProductPattern<CChassis, 14>;
