// Bases: aircraft standing there, taking off and landing.
#include <algorithm>

#include "data/forces/air_array.h"
#include "data/forces/air_attrition.h"
#include "data/forces/air_category.h"
#include "data/forces/air_force.h"
#include "data/forces/air_organize.h"
#include "data/forces/army_array.h"
#include "data/forces/engine.h"
#include "data/world/air_bombing_info.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/history.h"
#include "data/world/position_list.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "platform/trace_lines.h"
#include "ui/question.h"

// ---- wear and service

// What is left of lost aircraft goes where the base's supplies come from.
static void SalvageAircraft(CBase& base, const CAir& air, int n) {
  if (!base.IsJapanese()) return;
  if (base.m_bRailLinked) {
    SalvageForNation(air, n, ActiveDoc().GetSinarioHeader().m_Stockpile);
  } else {
    const int nEngineIron = air.m_pEngine ? air.m_pEngine->m_nIron * air.m_nEngines : 0;
    base.m_StockMoved.AddAmount(kIron, n * (nEngineIron + air.m_nIron) / 10);
    base.m_StockMoved.AddAmount(kAluminium, n * air.m_nAluminium / 10);
  }
}

void CBase::AirAttrition(CAirList& losses, CAirListPlus* pLossesByBase) {
  WearAircraft(m_AirList, m_strName, losses, [&](CAir& air, int nLost) {
    SalvageAircraft(*this, air, nLost);
    if (pLossesByBase) (*pLossesByBase)[pLossesByBase->AddEntry(&air, this, nullptr)].m_nReady += nLost;
  });
}

void CBase::RepairAircraft(int nPoints) { m_AirList.ServiceUsedAircraft(nPoints); }

void CBase::EndOfTurnRefresh(int nExtraPoints) {
  RepairAircraft(m_LandList.GetMaintenanceCapacity() + nExtraPoints);
  m_StockNotMoved.MoveFrom(m_StockMoved);
  m_LandList.MoveAllUsedToReadyCapped();
}

// ---- taking off

void CBase::LaunchWithBreakdowns(CAirForceData& force, CAirList& losses, int nKey, int nDate) {
  const int nOil = m_StockNotMoved.GetLightOilAmount() * 10;  // aircraft use tenths
  int nUsed = 0;
  for (auto& slot : force.m_aSlots) {
    if (!slot.m_pType || slot.m_nCount == 0) continue;
    const CAir& air = *slot.m_pType;
    const int nEntry = m_AirList.FindType(&air);
    int n = 0;
    if (nEntry >= 0 && air.m_nLaunchLevel <= m_nAirfieldCapacity) {
      n = m_AirList[nEntry].m_nReady;
      if (slot.m_nCount != -1) n = std::min(n, slot.m_nCount);
      if (air.m_nLightOilUse > 0) n = std::min(n, (nOil - nUsed) / air.m_nLightOilUse);
      if (!air.IsSeaplane()) n = std::min(n, m_nAirfieldCapacity);
      m_AirList[nEntry].m_nReady -= n;
    }
    slot.m_nCount = n;
    nUsed += n * air.m_nLightOilUse;
    if (n == 0) continue;

    const int nBroken = std::min(ApplyPercent(n, air.GetEffectiveFailureRate(), nKey, nDate), n - 1);
    Trace<kBreakdowns>(air, n, nBroken);
    if (nBroken == 0) continue;
    m_AirList[nEntry].m_nUsed += nBroken;
    losses.Of(slot.m_pType).m_nReady += nBroken;
    slot.m_nCount -= nBroken;
  }
  m_StockNotMoved.SubtractAmount(kLightOil, (nUsed + 9) / 10);
  m_AirList.RemoveEmptyEntries();
}

void CBase::LaunchEight(CAir* pAir) {
  SaveAirListOrder();
  if (const int i = m_AirList.FindType(pAir); i >= 0) m_AirList.SubtractReady(i, kPatrolAircraft);
  m_StockNotMoved.SubtractAmount(kLightOil, (kPatrolAircraft * pAir->m_nLightOilUse + 9) / 10);
  m_AirList.RemoveEmptyEntries();
}

void CBase::ConsumeAirFuel(const CAirOrganize& group) {
  const int nNeed = group.GetFuelNeed();
  if (IsOwn()) {
    m_StockNotMoved.SubtractAmount(kLightOil, nNeed);
    return;
  }
  CArmyArray armies = ActiveDoc().GetArmyArray().GetArmiesAt(this);
  if (m_bOffMap)
    armies.SubtractUsMainlandLightOil(nNeed);
  else
    armies.ConsumeLightOil(nNeed);
}

void CBase::ConsumeAirAmmunition(const CAirOrganize& group) {
  double dNeed = 0.99;
  for (const CAirOrganizeEntry& entry : group.m_aEntries)
    if (entry.m_nEquipment >= 0) dNeed += entry.m_pType->GetWeightedLoad(entry.m_nEquipment) * entry.m_nAssigned;
  const int nNeed = static_cast<int>(dNeed);
  m_StockNotMoved.ConsumeAmmunition(nNeed);
  if (IsJapanese()) return;
  CArmyArray armies = ActiveDoc().GetArmyArray().GetArmiesAt(this);
  if (m_bOffMap)
    armies.SubtractUsMainlandAmmunition(nNeed);
  else
    armies.ConsumeAmmunition(nNeed);
}

// ---- landing

// The player hears of it, and the history of the raid counts them.
static void NoteCrashes(const CAirForce& force, const char* pszReason, const CAirList& crashed) {
  if (crashed.GetTotalAircraft() == 0) return;
  const CHistory* const pRaid = ActiveDoc().GetHistoryArray().GetOpenEntry();
  if (pRaid && pRaid->m_pAirBombing) pRaid->m_pAirBombing->AddCrashed(force.m_nSide, crashed);
  if (force.m_nSide != kSideJapan) return;
  std::string text = std::string(pszReason) + "により以下の航空機が不時着。\n";
  for (const CAirEntry& entry : crashed) text += Format("%14s:%d機\n", entry.m_pType->m_strName, entry.m_nReady);
  Tell(text);
}

// Paratroopers who have not jumped come home in the aircraft that do. The Allied ones belong to an army.
static void TakeBackCargo(CBase& base, CAirForce& force) {
  CCarryList& cargo = *force.m_pCargo;
  const int nLost = cargo.GetAirLoad() - force.GetTransportCapacity();
  if (force.m_nMission == kAirborneLanding && nLost > 0) cargo.RemoveAirLoad(nLost);
  if (base.IsOwn()) return base.DeliverCargo(cargo);
  const CArmyArray& armies = ActiveDoc().GetArmyArray();
  CArmy* const pMarines = armies.FindMarineAt(&base);
  if (CArmy* const p = pMarines ? pMarines : armies.FindGarrisonAt(&base)) p->UnloadCargo(cargo);
}

void CBase::LandAirForce(CAirForce& force) {
  if (IsNeutral()) return;
  if (!CanOperateLandAircraft()) {
    CAirList crashed;
    force.MoveCarrierAndLandAircraftTo(crashed);
    NoteCrashes(force, "飛行場能力不足", crashed);
  }
  CAirList overflow;
  m_AirList.AddReturnedAircraft(force, overflow);
  NoteCrashes(force, "オーバーフロー", overflow);
  if (force.m_pCargo) TakeBackCargo(*this, force);
}

// ---- the order of the list, which aircraft that fly and return would change

void CBase::SaveAirListOrder() {
  m_aRememberedAirs.clear();
  for (const CAirEntry& entry : m_AirList) m_aRememberedAirs.push_back(entry.m_pType);
}

void CBase::RestoreAirListOrder() {
  auto place = [&](const CAirEntry& entry) {
    return std::find(m_aRememberedAirs.begin(), m_aRememberedAirs.end(), entry.m_pType.Get());
  };
  std::stable_sort(m_AirList.begin(), m_AirList.end(),
                   [&](const CAirEntry& a, const CAirEntry& b) { return place(a) < place(b); });
  m_aRememberedAirs.clear();
}

// ---- counts

void CBase::AddAircraftHolding(CAir* pAir, CPositionList& result) {
  if (const int i = m_AirList.FindType(pAir); i >= 0) result.Add(this, m_AirList[i].m_nReady, m_AirList[i].m_nUsed);
}

void CBase::RemoveBombersForArmistice() {
  for (CAirEntry& entry : m_AirList) {
    const CAir& air = *entry.m_pType;
    if ((air.IsBomber() && air.m_strName != "B36重爆") || air.m_strName == "PBY飛行艇")
      entry.m_nReady = entry.m_nUsed = 0;
  }
  m_AirList.RemoveEmptyEntries();
}

int CBase::CountFighters() const { return m_AirList.CountFighters(kBoth); }

bool CBase::HasFighterStrength(int n) const {
  return m_nAirfieldCapacity >= n / 2 && m_AirList.CountFighters(kReady) >= n / 2;
}

bool CBase::HasNightInterceptorStrength(int n) const {
  const int nNight = m_AirList.CountNightInterceptors();
  return nNight > 0 && m_nAirfieldCapacity >= n / 2 && nNight >= n / 2 && nNight >= m_AirList.CountDayInterceptors();
}

bool CBase::HasInterceptorStrength(int n) const {
  return CanOperateLandAircraft() && m_AirList.CountReadyInterceptors() >= n / 2;
}

// ---- categories and establishment

CAir* CBase::GetCategoryCurrentType(int nSlot) const {
  const CAirCategory* pCategory = nSlot < 0 ? nullptr : m_pAirCategory[nSlot].Get();
  return pCategory ? pCategory->GetLatestProducible() : nullptr;
}

int CBase::FindCategorySlot(const CAir* pAir) const {
  for (size_t i = 0; i < m_pAirCategory.size(); ++i)
    if (m_pAirCategory[i] && m_pAirCategory[i]->IndexOf(pAir) >= 0) return static_cast<int>(i);
  return -1;
}

CBase::CCategorySlots CBase::FindCategorySlots() const {
  CCategorySlots slots;
  for (int i = 0; i < static_cast<int>(m_pAirCategory.size()); ++i) {
    const CAirCategory* pCategory = m_pAirCategory[i];
    if (!pCategory || pCategory->m_nKind > CAirCategory::kHeavyBombers || pCategory->m_aTypes.empty()) continue;
    const CAir& first = *pCategory->m_aTypes.front();
    if (first.IsFighter())
      (first.m_bNight ? slots.nNightFighter : slots.nDayFighter) = i;
    else if (first.IsBomber())
      (first.m_nBombingType == CAir::kLevel ? slots.nLevelBomber : slots.nDiveBomber) = i;
  }
  return slots;
}

int CBase::CountCategoryAircraft(int nSlot, int nWhich) const {
  const CAirCategory* pCategory = m_pAirCategory[nSlot];
  return pCategory ? m_AirList.CountCategoryAircraft(*pCategory, nWhich) : 0;
}

CAirCategory* CBase::FindCategoryByKind(int nKind) const {
  for (CAirCategory* pCategory : m_pAirCategory)
    if (pCategory && pCategory->m_nKind == nKind) return pCategory;
  return nullptr;
}

int CBase::CheckEstablishment(int nEstablishment, double factor) {
  const int nWanted = m_aAirEstablishment[nEstablishment];
  const int nCount =
      nEstablishment == kFighterEstablishment ? m_AirList.CountFighters(kBoth) : m_AirList.CountBombers(kBoth);
  const int nNeed = static_cast<int>(nWanted * 0.8);
  const int nEnough = static_cast<int>(nWanted * factor);
  m_aSufficiency[nEstablishment] = nCount < nNeed     ? kAircraftShort
                                   : nCount > nEnough ? kAircraftToSpare
                                                      : kAircraftEnough;
  return nCount < nNeed ? nNeed : nEnough;
}

int CBase::GetFlyingBoatShortfall() const {
  return m_aAirEstablishment[kFlyingBoatEstablishment] - m_AirList.CountPbyMarked(kBoth);
}

void CBase::GetCategoryTypes(std::vector<CAir*>& result) const {
  size_t nLongest = 0;
  for (const CAirCategory* pCategory : m_pAirCategory)
    if (pCategory) nLongest = std::max(nLongest, pCategory->m_aTypes.size());
  std::vector<CAir*> types;
  for (size_t i = 0; i < nLongest; ++i)
    for (const CAirCategory* pCategory : m_pAirCategory) {
      if (!pCategory || i >= pCategory->m_aTypes.size()) continue;
      CAir* pAir = pCategory->m_aTypes[i];
      if (pAir->m_nDevelopmentState == CAir::kProducible && !pAir->m_bPby && !pAir->m_bSunderland)
        types.push_back(pAir);
    }
  result.insert(result.end(), types.rbegin(), types.rend());
}

bool CBase::HasManyUncategorisedBombers() const {
  return m_AirList.SumIf(kBoth, [&](const CAir& air) { return air.IsBomber() && FindCategorySlot(&air) < 0; }) > 99;
}

int CBase::GetSuccessorStage(const CAir* pAir, CAir*& pSuccessor, int nDate, int nLimit) const {
  const int nSlot = FindCategorySlot(pAir);
  if (nSlot < 0) return -1;
  const CAirCategory& category = *m_pAirCategory[nSlot];
  CAir* pNext = category.GetNextType(pAir);
  if (!pNext || pNext->m_nDevelopmentState != CAir::kProducible) return -1;
  pSuccessor = pNext;
  // The types of the Allies appear when their development points, as a date, come up.
  const int nAppears = pNext->m_nRequiredPoints;
  const CAir* pAfter = category.GetNextType(pNext);
  const int nEnd = pAfter ? pAfter->m_nRequiredPoints : std::min(nAppears + 120, nLimit);
  const int nStep = (nEnd - nAppears) / 8;
  for (int i = 1; i <= 4; ++i)
    if (nDate == nAppears + i * nStep) return 5 - i;
  return -1;
}
