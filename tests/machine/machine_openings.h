// What the fleets that a short scenario has ready do, as its explanation suggests: troops go where it wants them, and
// carriers lie off the places that are still to be taken.
#pragma once

#include "machine/machine_voyages.h"

struct COpening {
  std::vector<int> aSinarios;
  const char *pszFleet, *pszGoal;
  int nWait = 0;  // turns: the carriers come first
};
inline const std::vector<COpening> kOpenings = {
    {{1, 2}, "馬来上陸船団", "ｺﾀﾊﾞﾙ"},   {{1, 2}, "比島上陸船団", "ﾘﾝｶﾞｴﾝ"},
    {{1, 2}, "G攻略部隊", "ｸﾞｧﾑ"},       {{1, 2}, "ｳ攻略部隊", "ｳｪｰｸ"},
    {{7}, "ＭＯ攻略部隊", "ﾎﾟｰﾄﾓﾚｽﾋﾞｰ"}, {{7}, "ﾐｯﾄﾞｳｪｰ攻略部隊", "ﾐｯﾄﾞｳｪｰ"},
    {{7}, "北方攻略部隊", "ｷｽｶ"},        {{7}, "ﾂﾗｷﾞ攻略部隊", "ｶﾞﾀﾞﾙｶﾅﾙ"},
    {{8}, "ｶﾞ島増援部隊", "ｶﾞﾀﾞﾙｶﾅﾙ"},   {{8}, "中部ｿﾛﾓﾝ攻略部隊", "ﾆｭｰｼﾞｮｰｼﾞｱ"},
    {{9}, "濠北増援船団", "ﾋﾞｱｸ"},       {{9}, "ｷﾞﾙﾊﾞｰﾄ増援部隊", "ﾀﾗﾜ"},
    {{7}, "ＭＯ機動部隊", "ﾎﾟｰﾄﾓﾚｽﾋﾞｰ"}, {{10}, "逆上陸部隊", "ｻｲﾊﾟﾝ"},
    {{11}, "東松一号船団", "ｻｲﾊﾟﾝ"},     {{11}, "東松二号船団", "ﾃﾆｱﾝ"},
    {{11}, "東松三号船団", "ｸﾞｧﾑ"},
};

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
      if (ships.GetTotalMaxSteps() <= goal.GetPortCapacity()) continue;
      ships.Remove(p);
      break;
    }
    return ships;
  }
};
