// The fleets of a short scenario sail as its explanation suggests: troops go where it wants them.
#pragma once

#include "machine/machine_voyages.h"

// Gives at most one sailing order a call, to the first fleet in kOpenings that belongs to this
// scenario, is due, lies unmoved in port and gets away. If the goal is already Japanese, its troop
// ships enter that port as far as they fit; otherwise the whole fleet goes to sea off the goal.
// After true the caller asks again, as another fleet may be ready.
class CMachineOpenings : public CMachineVoyages {
 public:
  using CMachineVoyages::CMachineVoyages;

  bool SendFleet() {
    for (const COpening& opening : kOpenings) {
      CForce* const pFleet = std::ranges::count(opening.aSinarios, m_doc.GetSinarioHeader().m_nNumber)
                                 ? m_doc.GetForceArray().FindByName(opening.pszFleet)
                                 : nullptr;
      CBase* const pGoal = m_doc.GetBaseArray().FindByName(opening.pszGoal);
      const CSinarioHeader& header = m_doc.GetSinarioHeader();
      if (header.m_nDate < header.m_nStartTurn + opening.nWait) continue;
      if (!pFleet || !pFleet->IsAtBase() || pFleet->GetShips().HasMovedShip() || !pGoal) continue;
      CBase& port = *pFleet->m_pLink->AsBase();
      if (pGoal->IsJapanese()) {
        if (SendOut(port, TakeForPort(pFleet->GetShips(), *pGoal), *pGoal, "初動")) return true;
        continue;
      }
      const bool bLands = GetTroopsAboard(m_doc, *pFleet).GetTotal() > 0;
      // Troops must lie right outside the port to land; a fleet without them keeps 15 map units
      // off the base.
      const CPoint to = bLands ? pGoal->m_ptPortOutside : FindStation(*pGoal, port.m_ptPortOutside);
      if (SendOut(port, pFleet->GetShips(), to, nullptr, "初動")) return true;
    }
    return false;
  }

 private:
  // Who has troops aboard, as many as find room there. The others follow.
  static CShipArray TakeForPort(const CShipArray& fleet, const CBase& goal) {
    CShipArray ships;
    for (CShip* p : fleet) {
      if (!p->m_pCargoList || p->m_pCargoList->CountLandUnits() == 0) continue;
      ships.Add(p);
      // With room for 100 and ships of 40 each, the third makes 120, is taken out again and ends
      // the search, even if a smaller one follows.
      if (ships.GetTotalMaxSteps() <= goal.GetPortCapacity()) continue;
      ships.Remove(p);
      break;
    }
    return ships;
  }
};
