// What the raids of the Allies bring, by half-years. Japan's interceptors rise as the machine player lets them.
//
//   CAirBooks books(war);
//   ...
//   for (const auto& [nHalf, sums] : books.m_halves) ...
#pragma once

#include "ai/war.h"
#include "combat/air/base_raid.h"
#include "combat/air/fleet_raid.h"
#include "data/forces/ship_array.h"

class CAirBooks : public CMachineStage {
 public:
  explicit CAirBooks(CWar& war) : m_war(war) { war.m_runner.m_pStage = this; }

  struct CSums {
    int nTurns = 0;
    int nRaids = 0, nAircraft = 0;                             // on bases and ports
    int nSunkInPort = 0, nSunkAtSea = 0;                       // Japanese ships
    int nStrikesAtSea = 0, nIndustryRaids = 0, nIndustry = 0;  // in points of production
  };
  std::map<int, CSums> m_halves;

  CSums& Now() {
    const CDays date(m_war.m_doc.GetSinarioHeader().m_nDate);
    return m_halves[date.m_nYear * 10 + (date.m_nMonth <= 6 ? 1 : 2)];
  }

  using CStage::Fight;
  void Fight(CBaseRaid& raid) override {
    const bool bCounts = raid.GetBase().IsJapanese();
    const int nShips = raid.GetShipsInPort().GetSize(), nIndustry = raid.GetBase().m_nProductionPower;
    const int nAircraft = raid.GetUnit().GetAircraftCount();
    const bool bIndustry = raid.GetUnit().m_nStrikeKind == kStrategicRaid;
    CMachineStage::Fight(raid);
    if (!bCounts) return;
    CSums& sums = Now();
    ++sums.nRaids;
    sums.nAircraft += nAircraft;
    sums.nIndustryRaids += bIndustry;
    sums.nSunkInPort += nShips - raid.GetShipsInPort().GetSize();
    sums.nIndustry += nIndustry - raid.GetBase().m_nProductionPower;
  }
  void Fight(CFleetRaid& raid) override {
    const bool bCounts = raid.GetFleet().IsJapanese();
    const int nShips = raid.GetFleet().GetShips().GetSize();
    CMachineStage::Fight(raid);
    if (!bCounts) return;
    ++Now().nStrikesAtSea;
    Now().nSunkAtSea += nShips - raid.GetFleet().GetShips().GetSize();
  }

 private:
  CWar& m_war;
};
