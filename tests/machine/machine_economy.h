// The phases of the economy. Half of the orders are random, the others keep mines and plants at work.
#pragma once

#include "machine/machine_orders.h"
#include "production/mining.h"
#include "production/processing.h"

class CMachineEconomy : public CMachineOrders {
 public:
  using CMachineOrders::CMachineOrders;

  // False: the phase isn't one of them.
  bool PlayPhase() {
    switch (m_doc.GetSinarioHeader().m_nPhase) {
      case kPhaseCentralMining:
      case kPhaseLocalMining: {
        CMining mines(m_doc, m_doc.GetSinarioHeader().m_nPhase == kPhaseCentralMining, true);
        OrderWorks(mines);
        if (Random(4) == 0) mines.SpareLowCivilLevels(kAllKinds);
        mines.Finish();
        return true;
      }
      case kPhaseCentralProcessing:
      case kPhaseLocalProcessing: {
        CProcessing works(m_doc, m_doc.GetSinarioHeader().m_nPhase == kPhaseCentralProcessing, true);
        OrderWorks(works);
        if (Random(4) == 0) works.ApplyRule(static_cast<CProcessing::ERule>(1 + Random(3)), kAllKinds);
        works.Finish();
        return true;
      }
      default:
        return false;
    }
  }

 private:
  void OrderWorks(CWorkplaces& works) {
    for (CBase* p : works.GetBases()) {
      if (Random(3) == 0) works.Expand(*p);
      if (p->m_nCivilLevel < 88)
        works.SetRate(*p, 50);
      else if (Random(6) == 0)
        works.SetRate(*p, 50 * Random(5));
      else
        works.SetRate(*p, 100);
    }
  }
};
