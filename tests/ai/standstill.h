// Who hasn't left his place for several turns: the first sign of a rule that disarms the computer player.
#pragma once

#include <algorithm>
#include <map>
#include <string>
#include <vector>

#include "ai/landings.h"
#include "data/forces/army_array.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"

class CStandstill {
 public:
  static constexpr int kMostAtSea = 2, kMostReplacements = 9;  // turns in one place

  // Once a turn. Returns who has stood too long, a line each.
  std::vector<std::string> Look(CKavrelDoc& doc) {
    std::vector<std::string> aLines;
    std::map<std::string, CPlace> places;
    for (const CForce* p : doc.GetForceArray()) {
      if (p->IsJapanese() || IsUnloading(*p)) continue;
      const bool bWaits = p->m_nVoyageMode == kVoyageSpecialForceOut || doc.GetWeather().GetWeatherAt(*p) == kTyphoon;
      const int nTurns = bWaits ? 0 : Count(places, p->m_strName, Format("%d,%d", p->m_ptPos.x, p->m_ptPos.y));
      if (nTurns > kMostAtSea)
        aLines.push_back(
            Format("%s %s %d,%d", p->m_strName, VoyageModeNames[p->m_nVoyageMode], p->m_ptPos.x, p->m_ptPos.y));
    }
    for (const CArmy* p : doc.GetArmyArray()) {
      if (!p->IsReplacementForce()) continue;
      const std::string strPlace = p->m_pBase ? p->m_pBase->m_strName : "";
      const std::string strWho =
          Format("%s %d", p->m_strName, doc.GetArmyIndex(p));  // the next one bears the same name
      if (Count(places, strWho, strPlace) > kMostReplacements) aLines.push_back(strWho + " " + strPlace);
    }
    m_places = std::move(places);
    return aLines;
  }

 private:
  // Or was never meant to sail.
  static bool IsUnloading(const CForce& force) {
    constexpr int kInPort[] = {kVoyageOperation,    kVoyageSpecialMission, kVoyageLandingUnload,
                               kVoyageLandingReady, kVoyageSupplyPort,     kVoyageSupplyLoaded};
    return force.m_pLink && std::ranges::find(kInPort, force.m_nVoyageMode) != std::end(kInPort);
  }

  struct CPlace {
    std::string strWhere;
    int nTurns = 0;
  };
  int Count(std::map<std::string, CPlace>& places, const std::string& strName, const std::string& strWhere) {
    const auto it = m_places.find(strName);
    CPlace& place = places[strName];
    place.strWhere = strWhere;
    place.nTurns = it != m_places.end() && it->second.strWhere == strWhere ? it->second.nTurns + 1 : 0;
    return place.nTurns;
  }

  std::map<std::string, CPlace> m_places;
};
