// What a player with some sense knows of the places on the map: which are worth taking, how many troops hold one, and
// whose bombers reach it.
#pragma once

#include <algorithm>
#include <map>
#include <ranges>
#include <string>
#include <utility>
#include <vector>

#include "ai/air_sorties.h"
#include "combat/land/land_prediction.h"
#include "data/forces/army_array.h"
#include "data/forces/land.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_class.h"
#include "data/world/base_array.h"
#include "data/world/base_point.h"
#include "data/world/history.h"
#include "data/world/national.h"
#include "diplomacy/soviet_border.h"
#include "doc/garrisons.h"
#include "doc/kavrel_doc.h"
#include "events/ending.h"
#include "scenario_compiler/source.h"
#include "tables/assets_folder.h"

// ---- what is worth taking

// What a short scenario asks to hold; else what the southern operation is about, one after the other, and the islands
// that keep the enemy far from home.
inline const std::vector<std::string>& GetMainGoals(CKavrelDoc& doc) {
  static const std::vector<std::string> campaign{"ﾏﾆﾗ",      "ｼﾝｶﾞﾎﾟｰﾙ", "ﾗﾊﾞｳﾙ", "ﾊﾟﾚﾝﾊﾞﾝ",   "ﾀﾗﾜ",
                                                 "ｶﾞﾀﾞﾙｶﾅﾙ", "ﾊﾞﾀﾋﾞｱ",   "ｽﾗﾊﾞﾔ", "ﾌﾞｰｹﾞﾝﾋﾞﾙ", "ﾗｴ"};
  static std::map<int, std::vector<std::string>> scenarios;  // the names stay the same
  if (doc.GetSinarioHeader().m_bCampaign) return campaign;
  const auto [it, bNew] = scenarios.try_emplace(doc.GetSinarioHeader().m_nNumber);
  if (bNew)
    for (const CGoal& goal : ReviewGoals(doc))
      for (const CBase* p : doc.GetBaseArray())
        if ((goal.strBases + "　").find(p->m_strName + "　") != std::string::npos) it->second.push_back(p->m_strName);
  return it->second;
}
inline bool IsMainGoal(CKavrelDoc& doc, const CBase& base) {
  return std::ranges::count(GetMainGoals(doc), base.m_strName) > 0;
}

// Where the enemy will land, or what a short scenario asks to hold.
inline bool IsToBeHeld(CKavrelDoc& doc, const CBase& base) {
  return IsMainGoal(doc, base) || doc.GetArmyArray().FindMarineDesignatedTo(&base);
}

// In the first months of the war Japan attacks, in a campaign until the summer and until ﾏﾆﾗ and ｼﾝｶﾞﾎﾟｰﾙ are taken,
// and leaves on guard who is there; then it digs in, unless the enemy stands at home or holds what a short scenario is
// about.
inline bool IsOnTheOffensive(CKavrelDoc& doc) {
  constexpr int kFirstMonths = 38, kUntilSummer = 80, kYear = 120;  // turns
  constexpr size_t kFirstGoals = 2;
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const int nStart = doc.GetNational(kNationUsa)->m_nWarStartTurn;
  const int nTurns = nStart < 0 ? 0 : header.m_nDate - nStart;
  if (nTurns < (header.m_bCampaign ? kUntilSummer : kFirstMonths)) return true;
  const std::vector<std::string>& goals = GetMainGoals(doc);
  const size_t nGoals = !header.m_bCampaign ? goals.size() : nTurns < kYear ? kFirstGoals : 0;
  const auto isStillToTake = [&](const CBase* p) {
    return p->IsAllied() && (p->m_nRegion == kRegionJapan ||
                             std::ranges::count(goals.begin(), goals.begin() + nGoals, p->m_strName) > 0);
  };
  return std::ranges::any_of(doc.GetBaseArray(), isStillToTake);
}

// In a campaign whoever has taken a main goal goes on to the next one; in a short scenario he stays.
inline bool HasMoreToTake(CKavrelDoc& doc) { return doc.GetSinarioHeader().m_bCampaign && IsOnTheOffensive(doc); }

// Whom a road leads to.
inline std::vector<const CBase*> GetNextDoor(const CBase& base) {
  std::vector<const CBase*> aNeighbours;
  for (size_t i = 0; i < base.m_pAdjacentBase.size(); ++i)
    if (const CBase* const p = base.m_pAdjacentBase[i]; p && base.m_nRoadClass[i] != kImpassableRoad)
      aNeighbours.push_back(p);
  return aNeighbours;
}

// The place through which troops that stand next to it would march on to the goal. Null: the goal itself is the next,
// or there is none.
inline CBase* FindPlaceBefore(const CBase& goal) {
  const auto bordersOnJapan = [](const CBase* p) { return std::ranges::any_of(GetNextDoor(*p), &CBase::IsJapanese); };
  const std::vector<const CBase*> aDoors = GetNextDoor(goal);
  const auto it = std::ranges::find_if(aDoors, [&](const CBase* p) { return p->IsAllied() && bordersOnJapan(p); });
  return bordersOnJapan(&goal) || it == aDoors.end() ? nullptr : const_cast<CBase*>(*it);
}

// The home islands, then some of the main goals, each with what lies before it.
inline std::vector<CBase*> GetFirstGoals(CKavrelDoc& doc) {
  constexpr size_t kAtOnce = 5;
  std::vector<CBase*> aGoals;
  for (CBase* p : doc.GetBaseArray())
    if (p->IsAllied() && p->m_nRegion == kRegionJapan) aGoals.push_back(p);
  const size_t nMost = aGoals.size() + kAtOnce;
  for (const std::string& strName : GetMainGoals(doc)) {
    CBase* const p = doc.GetBaseArray().FindByName(strName);
    if (!p || !p->IsAllied() || aGoals.size() >= nMost || std::ranges::count(aGoals, p)) continue;
    if (CBase* const pBefore = FindPlaceBefore(*p); pBefore && !std::ranges::count(aGoals, pBefore))
      aGoals.push_back(pBefore);
    aGoals.push_back(p);
  }
  return aGoals;
}

// After these what the real war was about, in the order in which places changed hands, a few at once. Nobody is in a
// hurry to take what Japan took late; what it lost then is wanted back at once.
inline std::vector<CBase*> GetGoals(CKavrelDoc& doc) {
  constexpr int kEarlier = 10;  // turns
  constexpr size_t kAtOnce = 12;
  static const std::vector<std::pair<std::string, int>> places = [] {
    std::vector<std::pair<std::string, int>> aPlaces;
    for (const CTableRow& row : ReadTable(AssetsFolder() + "/scenario/war_conquests.txt"))
      if (const int nWhen = ReadTurn(row.Needed("when"), row); nWhen >= TurnOf(1941, 12, 1))
        aPlaces.push_back({row.Needed("name"), row.Text("side") == "日本" ? nWhen - kEarlier : 0});
    return aPlaces;
  }();
  std::vector<CBase*> aGoals = GetFirstGoals(doc);
  for (const auto& [strName, nFrom] : places) {
    CBase* const p = doc.GetBaseArray().FindByName(strName);
    if (doc.GetSinarioHeader().m_nDate >= nFrom && aGoals.size() < kAtOnce && p && p->IsAllied() &&
        !std::ranges::count(aGoals, p))
      aGoals.push_back(p);
  }
  return aGoals;
}

// Map units.
inline int GetDistanceTo(const std::vector<CBase*>& goals, const CBase& base) {
  int nNearest = 10000;
  for (const CBase* p : goals) nNearest = std::min(nNearest, GetPointDistance(*p, base));
  return nNearest;
}

// ---- troops, without those of the rear

inline constexpr int kGuard = 60;       // of a quiet place
inline constexpr int kFortress = 1200;  // of a main goal; half of it where all the Pacific wants troops

inline int GetGarrisonNeeded(CKavrelDoc& doc, const CBase& base) {
  constexpr int kBeach = 400;
  int nNeeded = std::max(kGuard, 2 * GetRequiredGarrison(doc, base));
  const bool bAttacks = IsOnTheOffensive(doc);
  if (IsMainGoal(doc, base) && !HasMoreToTake(doc))
    nNeeded = std::max(nNeeded, doc.GetSinarioHeader().m_bCampaign ? kFortress / 2 : kFortress);
  // Where the Americans land as soon as they would win.
  if (doc.GetArmyArray().FindMarineDesignatedTo(&base)) {
    const int nBeach = base.m_nRegion == kRegionJapan    ? (bAttacks ? 1 : 3) * kBeach
                       : base.m_bSectorCentre            ? 2 * kBeach
                       : base.m_nPortSize >= kMediumPort ? kBeach
                                                         : kGuard;
    nNeeded = std::max(nNeeded, bAttacks ? std::min(nBeach, base.m_LandList.GetTotalExceptRear()) : nBeach);
  }
  for (const CBase* p : GetNextDoor(base)) {
    // Whoever strips the Soviet border is at war within a month.
    if (p->IsNeutral()) nNeeded = std::max(nNeeded, GetBorderGarrison(doc) + kGuard);
    const int nEnemies = p->IsAllied() ? doc.GetArmyArray().GetTotalExceptRearAt(p) : 0;
    nNeeded = std::max({nNeeded, nEnemies});
  }
  return std::min(nNeeded, base.GetLandCapacity());
}

// Beside a place that is worth taking more are wanted for the attack: as many as hold it.
inline int GetTroopsWanted(CKavrelDoc& doc, const CBase& base, const std::vector<CBase*>& goals) {
  const int nGarrison = GetGarrisonNeeded(doc, base);
  int nAttack = 0;
  for (const CBase* p : GetNextDoor(base))
    if (std::ranges::count(goals, p) > 0) nAttack = std::max(nAttack, doc.GetArmyArray().GetTotalExceptRearAt(p));
  return std::min(nGarrison + nAttack, std::max(base.GetLandCapacity(), base.m_LandList.GetTotalExceptRear()));
}

inline int CountTroopsMissing(CKavrelDoc& doc, const CBase& base, const std::vector<CBase*>& goals) {
  return GetTroopsWanted(doc, base, goals) - base.m_LandList.GetTotalExceptRear();
}

// Who could go elsewhere; below 0: who is missing.
inline int CountTroopsToSpare(CKavrelDoc& doc, const CBase& base) {
  return base.m_LandList.GetTotalExceptRear() - GetGarrisonNeeded(doc, base);
}

// ---- attacks

// Whether Japan would win there with such troops, on a fine day. Who isn't clearly stronger doesn't try. The forecast
// is the enemy's, who counts on his trenches: many take the place all the same, at the second attempt if not at the
// first.
inline bool WouldJapanWin(CKavrelDoc& doc, const CBasePoint& attacker, const CLandList& troops, const CBase& target) {
  constexpr int kMany = 600;
  CLandList defence;
  doc.GetArmyArray().CollectForcesAt(&target, defence);
  const int nTroops = troops.GetTotalExceptRear();
  return nTroops >= kGuard && 3 * nTroops >= 4 * defence.GetTotalExceptRear() &&
         (nTroops >= kMany || PredictLandBattle(doc, {.attacker = attacker,
                                                      .base = target,
                                                      .attack = troops,
                                                      .defence = defence,
                                                      .nDefenceAmmunition = 100000,
                                                      .bFineWeather = true}) <= kPredictStalemate);
}

// "ｺﾀﾊﾞﾙ 590:292", for the list of commands.
inline std::string CompareTroops(CKavrelDoc& doc, const CLandList& troops, const CBase& target) {
  return target.GetName() + " " + std::to_string(troops.GetTotalExceptRear()) + ":" +
         std::to_string(doc.GetArmyArray().GetTotalExceptRearAt(&target));
}

// So many of a force, of each kind the same share.
inline CLandList TakeShare(const CLandList& units, int nWanted) {
  CLandList share;
  const int nAll = units.CountNonRear(kReady);
  for (const CLandEntry& entry : units)
    if (const int n = static_cast<int>(int64_t{entry.m_nReady} * std::min(nWanted, nAll) / std::max(nAll, 1)); n > 0)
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
      const int nKm = GetStrikeReach(aircraft);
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

// Where the enemy rules the air merchants don't arrive. What a short scenario names is worth them all the same.
inline bool IsWorthTheShips(CKavrelDoc& doc, const CBomberReach& bombers, const CBase& port) {
  constexpr int kMany = 2;
  return bombers.CountFieldsNear(port) < kMany || (!doc.GetSinarioHeader().m_bCampaign && IsMainGoal(doc, port));
}
