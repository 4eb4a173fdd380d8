/*
 * Decides which nation a base belongs to and rests the garrison rules on that answer; also clears
 * bases and fleets for peace, measures how near peace is, and marks the areas that Allied fleets
 * head for. Public order follows from the required garrison, which follows from the nation's
 * state, so a change of state shows in the next update. Ships and forces go through the deletion
 * functions, which tell the windows.
 */
#include "doc/state_rules.h"

#include <algorithm>

#include "data/forces/army_array.h"
#include "data/forces/fix_land.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/forces/special_mission.h"
#include "data/world/base.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/ship_removal.h"
#include "platform/trace_lines.h"

namespace {

bool HasRegion(const CBase& base, std::initializer_list<int> regions) {
  return std::find(regions.begin(), regions.end(), base.m_nRegion) != regions.end();
}

// The ships go first, as they are found through the force that they belong to.
void DeleteForceWithShips(CKavrelDoc& doc, CForce& force) {
  DeleteShips(doc, doc.GetShipArray().GetShipsAt(&force));
  DeleteForce(doc, &force);
}

}  // namespace

// Rows stand in the order of the region numbers. In Burma's region the answer is kNationBurma
// until its state reaches kAnnexed, then kNationBritain; China has no second entry and stays China
// in any state. A region outside the table gives null.
CNational* GetBaseNation(CKavrelDoc& doc, const CBase& base) {
  constexpr int kNone = -1;
  // Who holds a region, and who held it before the first was founded and after it fell.
  constexpr struct {
    int nNation;
    int nBefore = kNone;
  } kNations[kRegionCount] = {
      {kNationJapan},                          // 日本
      {kNationManchukuo},                      // 満州
      {kNationJapan},                          // 朝鮮
      {kNationJapan},                          // 台湾
      {kNationJapan},                          // 南樺太
      {kNationIndochina},                      // 仏印
      {kNationJapan},                          // 太平洋１
      {kNationUsa},                            // 太平洋２
      {kNationChina},                          // 中国
      {kNationThailand},                       // タイ
      {kNationBurma, kNationBritain},          // ビルマ
      {kNationBritain},                        // インド
      {kNationBritain},                        // インド洋
      {kNationMalaya, kNationBritain},         // マレー
      {kNationIndonesia, kNationDutchIndies},  // 蘭印
      {kNationPhilippines, kNationUsa},        // フィリピン
      {kNationUsa},                            // ニューギニア
      {kNationAustralia},                      // 濠州
      {kNationSovietUnion},                    // ソ連
      {kNationSovietUnion},                    // 北樺太
  };
  if (base.m_strName == "香港") return doc.GetNational(kNationBritain);
  if (base.m_nRegion < 0 || base.m_nRegion >= kRegionCount) return nullptr;
  const auto& nation = kNations[base.m_nRegion];
  CNational* pNation = doc.GetNational(nation.nNation);
  return nation.nBefore != kNone && pNation && pNation->m_nState >= kAnnexed ? doc.GetNational(nation.nBefore)
                                                                             : pNation;
}

// ---- peace

void DemilitariseBase(CKavrelDoc& doc, CBase& base) {
  if (base.IsAllied()) {
    base.m_AirList.RemoveAll();
    base.m_LandList.RemoveAll();
    // The armies themselves stay; only their link to the base is cut.
    for (CArmy* pArmy : doc.GetArmyArray().GetArmiesAt(&base)) pArmy->m_pBase = nullptr;
    DeleteShips(doc, doc.GetShipArray().GetShipsAtBase(base));
    for (CForce* pForce : doc.GetForceArray().GetForcesAtBase(base)) DeleteForce(doc, pForce);
    base.m_StockNotMoved.Reset();
    base.m_StockMoved.Reset();
    base.m_nEntrenchment = 0;
    base.m_nEngineerMission = kNoEngineerMission;
    base.SetDefaultEngineeringTargets();
  }
  base.m_nSide = kSideUnarmed;
  base.m_nPublicOrder = 100;
  base.m_nCivilLevel = 100;
}

void RemoveSovietForces(CKavrelDoc& doc) {
  // A copy, because deleting a force changes the document's own array. One Soviet ship is enough
  // for the whole force to go, with all its ships.
  const CForceArray forces(doc.GetForceArray());
  for (CForce* p : forces)
    if (!p->IsJapanese() && p->GetShips().HasSovietShip()) DeleteForceWithShips(doc, *p);
}

void ScrapDockedShips(CKavrelDoc& doc, CBase& base) {
  if (!base.m_Dock) return;
  for (CDockSlot& slot : base.m_Dock->m_aSlots) {
    CShip* pShip = slot.m_pShip;
    if (!pShip) continue;
    slot.ClearJob();
    DeleteShip(doc, pShip);
  }
}

bool IsSpecialSeaAreaAtWar(CKavrelDoc& doc, int nArea) {
  const int nMission = nArea - kFirstMissionArea;
  if (nMission < 0 || nMission >= kMissionCount) return false;
  const auto fights = [&](int nNation) {
    const CNational* pNation = doc.GetNational(nNation);
    return pNation && pNation->IsAlliedPower();
  };
  const CSpecialMission& mission = kSpecialMissions[nMission];
  // The other missions need all listed enemies at war; the visit to Europe needs Germany at war
  // and just one of them. A nation that isn't found counts as not fighting.
  if (mission.work != kVisitEurope) return std::ranges::all_of(mission.enemies, fights);
  return doc.GetSinarioHeader().m_bGermanyAtWar && std::ranges::any_of(mission.enemies, fights);  // it sends for them
}

int GetPeaceLevel(CKavrelDoc& doc) {
  constexpr int kHighest = 8;
  const CNational* pUsa = doc.GetNational(kNationUsa);
  const int nMorale = pUsa ? pUsa->m_nWarMorale : 0;
  // Each full 10 points of morale above 20 take one level, at most 7, and so does each base
  // counted below. Morale 50 with 2 bases gives 8 - 3 - 2 = 3; morale 20 without bases gives 8.
  const int nByMorale = std::clamp(nMorale / 10 - 2, 0, 7);
  const int nBases = doc.GetBaseArray().CountAlliedInPacific();
  Trace<kPeaceMorale>(nMorale);
  Trace<kPeaceBases>(nBases);
  return std::max(kHighest - nByMorale - nBases, 0);
}

// ---- garrisons

int GetRequiredGarrison(CKavrelDoc& doc, const CBase& base) {
  constexpr int kNotNeeded = -1;
  constexpr int kByCitySize[] = {0, 30, 60, 120, 240};
  if (HasRegion(base, {kRegionJapan, kRegionKorea, kRegionTaiwan, kRegionSouthSakhalin, kRegionPacific1}))
    return kNotNeeded;
  const CNational* pNation = GetBaseNation(doc, base);
  if (pNation && (pNation->m_nState == kAllyOfJapan || pNation->m_nState == kFriendlyNeutral)) return kNotNeeded;
  // Size 0 needs 0, which differs from kNotNeeded: such a base still takes part in
  // UpdatePublicOrder().
  return kByCitySize[base.m_nCitySize];
}

void UpdatePublicOrder(CKavrelDoc& doc) {
  constexpr int kAmple = 4;
  for (CBase* p : doc.GetBaseArray()) {
    if (!p->IsJapanese() || p->HasAlliedNeighbour()) continue;
    const int nRequired = GetRequiredGarrison(doc, *p);
    if (nRequired < 0) continue;
    const int nGuard = p->GetSecurityPower();
    // A base that needs 60 loses a point below 60, stays as it is from 60 to 239 and gains from
    // 240 on. One that needs 0 gains even without a guard.
    if (nGuard < nRequired)
      p->LowerPublicOrder(1);
    else if (nGuard >= kAmple * nRequired)
      p->RaisePublicOrder(doc.GetSinarioHeader().GetSecurityRise());
  }
}

int GetGarrisonShortfall(CKavrelDoc& doc, const CBase& base) {
  return GetRequiredGarrison(doc, base) - base.m_LandList.GetGuardStrength();
}

void RaiseUsMainlandEstablishment(CKavrelDoc& doc) {
  const CBase* pMainland = doc.GetOffMapBase(kFirstCoastFactory);
  if (!pMainland) return;
  // Only the first army there is looked at; without a base, an army or its establishment nothing
  // happens.
  const CArmy* pArmy = doc.GetArmyArray().GetArmiesAt(pMainland).GetAt(0);
  if (pArmy && pArmy->m_pFixLand) pArmy->m_pFixLand->RaiseMinimums();
}

// ---- the Allies

CWeather::CAreaMask MarkThreatenedAreas(CKavrelDoc& doc) {
  CWeather::CAreaMask mask{};
  for (const CForce* p : doc.GetForceArray()) {
    const bool bLanding = p->m_nVoyageMode == kVoyageLandingOut;
    if (p->IsJapanese() || (!bLanding && p->m_nVoyageMode != kVoyageTaskForceOut)) continue;
    // On its way home the fleet threatens the place where it was.
    const CBasePoint* pTarget = p->m_pDestination;
    // Home is any off-map base, and for landing fleets also the place of this name. For a task
    // force the name alone doesn't count, so such a destination is marked itself.
    const bool bHome =
        pTarget && ((pTarget->IsBase() && pTarget->AsBase()->m_bOffMap) || (bLanding && pTarget->m_strName == "ｱｯｽﾞ"));
    if (bHome) pTarget = p->m_pDeparture;
    if (pTarget) mask[CWeather::GetAreaAt(pTarget->m_ptPos)] = 1;
  }
  return mask;
}
