// How the Allied offensive fares: what its landings win and lose again, whether its fleets find oil at its base, and
// who holds the islands.
#pragma once

#include <map>
#include <string>

#include "ai/supply.h"
#include "data/forces/army_array.h"
#include "data/forces/fix_land.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"

class COffensive {
 public:
  // Once a turn, with its commands: "1943年9月3ﾀｰﾝ 上陸作戦 連合軍第5艦隊 ﾀﾗﾜ 占領".
  void Look(CKavrelDoc& doc, const std::vector<std::string>& aActs) {
    for (const std::string& strAct : aActs) {
      m_nSent += strAct.find(" 上陸艦隊出港 ") != std::string::npos;
      const bool bWon = strAct.ends_with(" 占領");
      if (!bWon && !strAct.ends_with(" 撃退")) continue;
      const size_t nResult = strAct.rfind(' '), nPlace = strAct.rfind(' ', nResult - 1) + 1;
      ++m_nLandings;
      m_nWon += bWon;
      if (bWon) m_won[strAct.substr(nPlace, nResult - nPlace)] = true;
    }
    const CBase* const pCentre = doc.GetSinarioHeader().m_pTheatreCentre;
    if (!pCentre || pCentre->m_bOffMap) return;
    ++m_nTurnsForward;
    m_nTurnsWithFuel += HasStoresForFleets(doc, *pCentre);
  }

  int CountLostAgain(CKavrelDoc& doc) const {
    int n = 0;
    for (const auto& [strPlace, bWon] : m_won) n += doc.GetBaseArray().FindByName(strPlace)->IsJapanese();
    return n;
  }

  // Marines on the map, and those who have half of their infantry and ammunition.
  struct CGarrisons {
    int nAll = 0, nHeld = 0;
    std::string strWeak;
  };
  static CGarrisons CountGarrisons(CKavrelDoc& doc) {
    CGarrisons garrisons;
    const int nTurn = doc.GetSinarioHeader().m_nDate;
    for (const CArmy* p : doc.GetArmyArray()) {
      if (!p->IsMarineForce() || !p->m_pBase || p->m_pBase->m_bOffMap || !p->m_pBase->IsAllied() || !p->m_pFixLand)
        continue;
      const int nStage = p->m_pFixLand->GetStageIndex(nTurn);
      const int nInfantry = p->m_LandList.GetInfantryCount(kBoth), nAmmunition = p->GetMaterialTotal(kAmmunition);
      const int nAllInfantry = p->m_pFixLand->GetRoleCount(kInfantryRole, nStage);
      const int nAllAmmunition = p->m_pFixLand->m_aStages[nStage].m_Materials.GetAmmunitionAmount();
      const bool bHeld = nInfantry * 2 >= nAllInfantry && nAmmunition * 2 >= nAllAmmunition;
      ++garrisons.nAll;
      garrisons.nHeld += bHeld;
      if (!bHeld)
        garrisons.strWeak +=
            Format(" %s %d/%d %d/%d", p->m_pBase->m_strName, nInfantry, nAllInfantry, nAmmunition, nAllAmmunition);
    }
    return garrisons;
  }

  int m_nSent = 0, m_nLandings = 0, m_nWon = 0;
  int m_nTurnsForward = 0, m_nTurnsWithFuel = 0;  // with the centre on the map

 private:
  std::map<std::string, bool> m_won;
};
