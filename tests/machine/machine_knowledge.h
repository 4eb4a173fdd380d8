// What a player with some sense knows of the places on the map: which are worth taking, how many troops hold one, and
// whose bombers reach it.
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
#include "data/forces/ship_array.h"
#include "data/forces/ship_class.h"
#include "data/world/base_array.h"
#include "data/world/history.h"
#include "diplomacy/soviet_border.h"
#include "doc/kavrel_doc.h"
#include "doc/map_queries.h"
#include "doc/state_rules.h"
#include "events/ending.h"
#include "scenario_compiler/source.h"
#include "tables/assets_folder.h"

// ---- what is worth taking

// What a short scenario asks to hold.
inline CBaseArray GetNamedBases(CKavrelDoc& doc) {
  static std::map<int, std::vector<std::string>> names;  // by scenario: they stay the same
  const auto [it, bNew] = names.try_emplace(doc.GetSinarioHeader().m_nNumber);
  if (bNew)
    for (const CGoal& goal : ReviewGoals(doc))
      for (const CBase* p : doc.GetBaseArray())
        if ((goal.strText + "　").find(p->m_strName + "　") != std::string::npos) it->second.push_back(p->m_strName);
  CBaseArray bases;
  for (const std::string& strName : it->second) bases.Add(doc.GetBaseArray().FindByName(strName));
  return bases;
}
inline bool IsNamedByScenario(CKavrelDoc& doc, const CBase& base) {
  return std::ranges::count(GetNamedBases(doc), &base) > 0;
}

// In the first half year Japan attacks, and as long as a scenario wants what the enemy holds, and leaves on guard who
// is there; then it digs in.
inline bool IsOnTheOffensive(CKavrelDoc& doc) {
  return doc.GetSinarioHeader().m_nDate < TurnOf(1942, 4, 1) ||
         std::ranges::any_of(GetNamedBases(doc), [](const CBase* p) { return p->IsAllied(); });
}

// What the southern operation is about, one after the other; whoever holds the last three keeps the enemy far from
// home.
inline constexpr const char* kMainGoals[] = {"ﾏﾆﾗ", "ｼﾝｶﾞﾎﾟｰﾙ", "ﾊﾟﾚﾝﾊﾞﾝ", "ﾗﾊﾞｳﾙ",
                                             "ﾀﾗﾜ", "ﾊﾞﾀﾋﾞｱ",   "ｽﾗﾊﾞﾔ",   "ｶﾞﾀﾞﾙｶﾅﾙ"};

// The home islands and what the scenario names, and some of the main goals; then what the real war was about, in the
// order in which places changed hands, a few at once. Nobody is in a hurry to take what Japan took late; what it lost
// then is wanted back at once.
inline std::vector<CBase*> GetGoals(CKavrelDoc& doc) {
  constexpr int kEarlier = 10;  // turns
  constexpr size_t kAtOnce = 12, kMainAtOnce = 5;
  static const std::vector<std::pair<std::string, int>> places = [] {
    std::vector<std::pair<std::string, int>> aPlaces;
    for (const CTableRow& row : ReadTable(AssetsFolder() + "/scenario/war_conquests.txt"))
      if (const int nWhen = ReadTurn(row.Needed("when"), row); nWhen >= TurnOf(1941, 12, 1))
        aPlaces.push_back({row.Needed("name"), row.Text("side") == "日本" ? nWhen - kEarlier : 0});
    return aPlaces;
  }();
  std::vector<CBase*> aGoals;
  for (CBase* p : doc.GetBaseArray())
    if (p->IsAllied() && (p->m_nRegion == kRegionJapan || IsNamedByScenario(doc, *p))) aGoals.push_back(p);
  const size_t nMain = aGoals.size() + kMainAtOnce;
  for (const char* psz : kMainGoals)
    if (CBase* const p = doc.GetBaseArray().FindByName(psz);
        aGoals.size() < nMain && p && p->IsAllied() && !std::ranges::count(aGoals, p))
      aGoals.push_back(p);
  for (const auto& [strName, nFrom] : places)
    if (CBase* const p = doc.GetBaseArray().FindByName(strName); aGoals.size() < kAtOnce && p && p->IsAllied() &&
                                                                 doc.GetSinarioHeader().m_nDate >= nFrom &&
                                                                 !std::ranges::count(aGoals, p))
      aGoals.push_back(p);
  return aGoals;
}

// Map units.
inline int GetDistanceTo(const std::vector<CBase*>& goals, const CBase& base) {
  int nNearest = 10000;
  for (const CBase* p : goals) nNearest = std::min(nNearest, GetPointDistance(*p, base));
  return nNearest;
}

// Whom a road leads to.
inline std::vector<const CBase*> GetNextDoor(const CBase& base) {
  std::vector<const CBase*> aNeighbours;
  for (size_t i = 0; i < base.m_pAdjacentBase.size(); ++i)
    if (const CBase* const p = base.m_pAdjacentBase[i]; p && base.m_nRoadClass[i] != kImpassableRoad)
      aNeighbours.push_back(p);
  return aNeighbours;
}

// ---- troops, without those of the rear

inline constexpr int kGuard = 60;       // of a quiet place
inline constexpr int kFortress = 1200;  // of one that the scenario names

inline int GetGarrisonNeeded(CKavrelDoc& doc, const CBase& base) {
  constexpr int kBeach = 400;
  int nNeeded = std::max(kGuard, 2 * GetRequiredGarrison(doc, base));
  if (IsNamedByScenario(doc, base)) nNeeded = std::max(nNeeded, kFortress);
  // Where the Americans land as soon as they would win.
  if (doc.GetArmyArray().FindMarineDesignatedTo(&base)) {
    const int nBeach = base.m_nRegion == kRegionJapan    ? 3 * kBeach
                       : base.m_bSectorCentre            ? 2 * kBeach
                       : base.m_nPortSize >= kMediumPort ? kBeach
                                                         : kGuard;
    nNeeded =
        std::max(nNeeded, IsOnTheOffensive(doc) ? std::min(nBeach, base.m_LandList.GetTotalExceptRear()) : nBeach);
  }
  for (const CBase* p : GetNextDoor(base)) {
    // Whoever strips the Soviet border is at war within a month.
    if (p->IsNeutral()) nNeeded = std::max(nNeeded, GetBorderGarrison(doc) + kGuard);
    const int nEnemies = p->IsAllied() ? doc.GetArmyArray().GetTotalExceptRearAt(p) : 0;
    nNeeded = std::max({nNeeded, nEnemies});
  }
  return std::min(nNeeded, base.GetLandCapacity());
}

// Beside a place that is worth taking more are wanted, for the attack.
inline int GetTroopsWanted(CKavrelDoc& doc, const CBase& base, const std::vector<CBase*>& goals) {
  constexpr int kSuperiority = 2;
  int nWanted = GetGarrisonNeeded(doc, base);
  for (const CBase* p : GetNextDoor(base))
    if (std::ranges::count(goals, p) > 0)
      nWanted = std::max(nWanted, kSuperiority * doc.GetArmyArray().GetTotalExceptRearAt(p));
  return std::min(nWanted, std::max(base.GetLandCapacity(), base.m_LandList.GetTotalExceptRear()));
}

inline int CountTroopsMissing(CKavrelDoc& doc, const CBase& base, const std::vector<CBase*>& goals) {
  return GetTroopsWanted(doc, base, goals) - base.m_LandList.GetTotalExceptRear();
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
  return nTroops >= kGuard && 3 * nTroops >= 4 * defence.GetTotalExceptRear() &&
         PredictLandBattle(doc, {.attacker = attacker,
                                 .base = target,
                                 .attack = troops,
                                 .defence = defence,
                                 .nDefenceAmmunition = 100000,
                                 .bFineWeather = true}) <= kPredictStalemate;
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

// ---- ships in port

inline int CountCapitalShips(CKavrelDoc& doc, const CBase& port) {
  return doc.GetShipArray()
      .GetShipsAtBase(port)
      .Select([](const CShip& ship) {
        const int nGroup = ship.m_pClass->GetTypeGroup();
        return nGroup == kGroupCarrier || nGroup == kGroupBattleship;
      })
      .GetSize();
}

// Ships that lie there when it falls are lost.
inline bool MayFall(CKavrelDoc& doc, const CBase& port) {
  constexpr int kWeak = 180;
  const int nTroops = port.m_LandList.GetTotalExceptRear();
  const auto isStronger = [&](const CBase* p) {
    return p->IsAllied() && doc.GetArmyArray().GetTotalExceptRearAt(p) > nTroops;
  };
  return std::ranges::any_of(GetNextDoor(port), isStronger) ||
         (nTroops < kWeak && doc.GetArmyArray().FindMarineDesignatedTo(&port));
}

// ---- bombers

// The airfields from which the Allies could raid others, each with its reach. For one order: aircraft move.
class CBomberReach {
 public:
  explicit CBomberReach(CKavrelDoc& doc) {
    constexpr int kWorthARaid = 20, kRemembered = 5;  // aircraft; turns
    for (const CBase* p : doc.GetBaseArray()) {
      if (!p->IsAllied() || p->m_AirList.CountBombers(kBoth) < kWorthARaid) continue;
      CAirList aircraft = p->m_AirList;
      for (CAirEntry& entry : aircraft) entry.m_nReady += std::exchange(entry.m_nUsed, 0);
      const int nKm =
          GetStrikeReach({&aircraft}, {kDiveBombing, kTorpedoBombing, kGlideBombing, kLevelBombing}, kWorthARaid);
      if (nKm > 0) m_aFields.push_back({p, nKm});
    }
    const CHistoryArray& history = doc.GetHistoryArray();
    const int nSince = doc.GetSinarioHeader().m_nDate - kRemembered;
    for (int i = history.GetSize() - 1; i >= 0 && history[i]->m_nDate >= nSince; --i)
      if (history[i]->m_nKind == kHistoryAirDefence) m_aRaided.push_back(history[i]->m_pSubject);
  }

  // Carriers come from nowhere: where they have raided lately they count as one.
  int CountFieldsNear(const CBase& place) const {
    return (std::ranges::count(m_aRaided, &place) > 0) +
           static_cast<int>(std::ranges::count_if(m_aFields, [&](const auto& field) {
             return GetPointDistance(*field.first, place) * kKmPerMapUnit <= field.second;
           }));
  }

 private:
  std::vector<std::pair<const CBase*, int>> m_aFields;
  std::vector<const CBase*> m_aRaided;
};
