/*
 * Decides whether a mission area has enemies by checking its mission's list of nations. A nation
 * that the document lacks does not count as one.
 */
#include "doc/mission_enemies.h"

#include <algorithm>

#include "data/forces/special_mission.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"

bool IsSpecialSeaAreaAtWar(CKavrelDoc& doc, int nArea) {
  const int nMission = nArea - kFirstMissionArea;
  if (nMission < 0 || nMission >= kMissionCount) return false;
  const auto fights = [&](int nNation) {
    const CNational* pNation = doc.GetNational(nNation);
    return pNation && pNation->IsAlliedPower();
  };
  const CSpecialMission& mission = kSpecialMissions[nMission];
  // Elsewhere all the listed nations must be enemies; for kVisitEurope one is enough, provided
  // Germany is at war.
  if (mission.work != kVisitEurope) return std::ranges::all_of(mission.enemies, fights);
  return doc.GetSinarioHeader().m_bGermanyAtWar && std::ranges::any_of(mission.enemies, fights);  // it sends for them
}
