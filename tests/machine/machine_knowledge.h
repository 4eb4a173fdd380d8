// What a player with some sense knows of the places on the map: how many troops hold one, and whose bombers reach it.
#pragma once

#include <algorithm>
#include <map>
#include <string>
#include <utility>
#include <vector>

#include "ai/air_sorties.h"
#include "allies/land_prediction.h"
#include "data/forces/army_array.h"
#include "data/forces/land.h"
#include "data/world/base_array.h"
#include "doc/kavrel_doc.h"
#include "doc/map_queries.h"
#include "doc/state_rules.h"
#include "events/ending.h"
#include "tables/assets_folder.h"
#include "tables/text_table.h"

// ---- what is worth taking

// What a short scenario asks to hold.
inline bool IsNamedByScenario(CKavrelDoc& doc, const CBase& base) {
  static std::map<int, std::string> texts;  // by scenario: they stay the same
  const auto [it, bNew] = texts.try_emplace(doc.GetSinarioHeader().m_nNumber);
  if (bNew)
    for (const CGoal& goal : ReviewGoals(doc)) it->second += goal.strText + "　";
  return it->second.find(base.m_strName + "　") != std::string::npos;
}

// The home islands, what the scenario names, then the places that the real war was about, in the order in which they
// changed hands.
inline const std::vector<std::string>& GetGoalNames(CKavrelDoc& doc) {
  static std::map<int, std::vector<std::string>> names;  // by scenario
  const auto [it, bNew] = names.try_emplace(doc.GetSinarioHeader().m_nNumber);
  if (!bNew) return it->second;
  for (const CBase* p : doc.GetBaseArray())
    if (p->m_nRegion == kRegionJapan || IsNamedByScenario(doc, *p)) it->second.push_back(p->m_strName);
  for (const CTableRow& row : ReadTable(AssetsFolder() + "/scenario/war_conquests.txt"))
    if (row.Needed("when") >= "1941-12") it->second.push_back(row.Needed("name"));
  return it->second;
}
inline bool IsGoal(CKavrelDoc& doc, const CBase& base) {
  return std::ranges::count(GetGoalNames(doc), base.m_strName) > 0;
}

// ---- troops, without those of the rear

inline constexpr int kGuard = 60;  // of a quiet place

inline int GetGarrisonNeeded(CKavrelDoc& doc, const CBase& base) {
  constexpr int kBeach = 800, kFortress = 500;
  // Whoever strips the Soviet border is at war within a month.
  if (base.m_nRegion == kRegionManchuria) return std::max(kGuard, base.m_LandList.GetTotalExceptRear());
  int nNeeded = std::max(kGuard, 2 * GetRequiredGarrison(doc, base));
  // Where the Americans land as soon as they would win.
  if (base.m_bSectorCentre || IsNamedByScenario(doc, base)) nNeeded = std::max(nNeeded, kFortress);
  if (base.m_nRegion == kRegionJapan && doc.GetArmyArray().FindMarineDesignatedTo(&base)) nNeeded = kBeach;
  for (size_t i = 0; i < base.m_pAdjacentBase.size(); ++i)
    if (const CBase* const p = base.m_pAdjacentBase[i]; p && p->IsAllied() && base.m_nRoadClass[i] != kImpassableRoad)
      nNeeded = std::max(nNeeded, doc.GetArmyArray().GetTotalExceptRearAt(p));
  return std::min(nNeeded, base.GetLandCapacity());
}

// Beside a place that is worth taking more are wanted, for the attack.
inline int GetTroopsWanted(CKavrelDoc& doc, const CBase& base) {
  constexpr int kSuperiority = 3;
  int nWanted = GetGarrisonNeeded(doc, base);
  for (size_t i = 0; i < base.m_pAdjacentBase.size(); ++i)
    if (const CBase* const p = base.m_pAdjacentBase[i];
        p && p->IsAllied() && base.m_nRoadClass[i] != kImpassableRoad && IsGoal(doc, *p))
      nWanted = std::max(nWanted, kSuperiority * doc.GetArmyArray().GetTotalExceptRearAt(p));
  return std::min(nWanted, std::max(base.GetLandCapacity(), base.m_LandList.GetTotalExceptRear()));
}

inline int CountTroopsMissing(CKavrelDoc& doc, const CBase& base) {
  return GetTroopsWanted(doc, base) - base.m_LandList.GetTotalExceptRear();
}

// Who could go elsewhere; below 0: who is missing.
inline int CountTroopsToSpare(CKavrelDoc& doc, const CBase& base) {
  return base.m_LandList.GetTotalExceptRear() - GetGarrisonNeeded(doc, base);
}

// ---- attacks

// Whether Japan would win there with such troops, on a fine day. Who isn't clearly stronger doesn't try.
inline bool WouldJapanWin(CKavrelDoc& doc, const CBasePoint& attacker, const CLandList& troops, const CBase& target) {
  CLandList defence;
  doc.GetArmyArray().CollectForcesAt(&target, defence);
  const int nTroops = troops.GetTotalExceptRear();
  return nTroops >= kGuard && 2 * nTroops >= 3 * defence.GetTotalExceptRear() &&
         PredictLandBattle(doc, {.attacker = attacker,
                                 .base = target,
                                 .attack = troops,
                                 .defence = defence,
                                 .nDefenceAmmunition = 100000,
                                 .bFineWeather = true}) <= kPredictDefeat;
}

// "ｺﾀﾊﾞﾙ 590:292", for the list of commands.
inline std::string CompareTroops(CKavrelDoc& doc, const CLandList& troops, const CBase& target) {
  return target.GetName() + " " + std::to_string(troops.GetTotalExceptRear()) + ":" +
         std::to_string(doc.GetArmyArray().GetTotalExceptRearAt(&target));
}

// So many of a force, of each kind the same share.
inline CLandList TakeShare(const CLandList& units, int nWanted) {
  CLandList share;
  const int nAll = std::max(units.CountNonRear(kReady), 1);
  for (const CLandEntry& entry : units)
    if (const int n = static_cast<int>(int64_t{entry.m_nReady} * std::min(nWanted, nAll) / nAll); n > 0)
      share.Of(entry.m_pType).m_nReady = n;
  return share;
}

// ---- bombers

// The airfields from which the Allies could raid others, each with its reach. For one order: aircraft move.
class CBomberReach {
 public:
  explicit CBomberReach(CKavrelDoc& doc) {
    constexpr int kWorthARaid = 20;
    for (const CBase* p : doc.GetBaseArray()) {
      if (!p->IsAllied() || p->m_AirList.CountBombers(kBoth) < kWorthARaid) continue;
      CAirList aircraft = p->m_AirList;
      for (CAirEntry& entry : aircraft) entry.m_nReady += std::exchange(entry.m_nUsed, 0);
      const int nKm =
          GetStrikeReach(aircraft, {kDiveBombing, kTorpedoBombing, kGlideBombing, kLevelBombing}, kWorthARaid);
      if (nKm > 0) m_aFields.push_back({p, nKm});
    }
  }

  int CountFieldsNear(const CBasePoint& place) const {
    return static_cast<int>(std::ranges::count_if(m_aFields, [&](const auto& field) {
      return GetPointDistance(*field.first, place) * kKmPerMapUnit <= field.second;
    }));
  }

 private:
  std::vector<std::pair<const CBase*, int>> m_aFields;
};
