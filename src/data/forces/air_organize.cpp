#include "data/forces/air_organize.h"

#include <algorithm>

#include "data/forces/air_force.h"
#include "data/forces/air_list.h"
#include "data/forces/air_texts.h"
#include "platform/trace_lines.h"

// ---- building

void CAirOrganize::AddEntry(const CAirEntry& source, int nEquipment, bool bAlternative) {
  CAirOrganizeEntry& entry = m_aEntries.emplace_back();
  entry.m_pType = source.m_pType;
  entry.m_nEquipment = nEquipment;
  entry.m_nReady = source.m_nReady;
  entry.m_nUsed = source.m_nUsed;
  entry.m_bAlternative = bAlternative;
}

void CAirOrganize::AddEntries(const CAirList& list, int nEquipment) {
  for (const CAirEntry& entry : list) AddEntry(entry, nEquipment);
}

void CAirOrganize::AddBombingEntries(const CAirList& list) {
  for (const CAirEntry& entry : list) {
    AddEntry(entry, CAir::kBombSlot1);
    for (int nSlot : {CAir::kBombSlot2, CAir::kBombSlot3})
      if (entry.m_pType->m_aSlots[nSlot].m_nRange != 0) AddEntry(entry, nSlot, true);
  }
}

void CAirOrganize::Copy(const CAirOrganize& other) {
  m_aEntries = other.m_aEntries;
  m_nLightOilUsed = other.m_nLightOilUsed;
  m_fBombLoadUsed = other.m_fBombLoadUsed;
}

// ---- entries

void CAirOrganize::ClearErrors() {
  for (CAirOrganizeEntry& entry : m_aEntries) entry.m_bExcluded = false;
}

void CAirOrganize::ClearAssigned() {
  for (CAirOrganizeEntry& entry : m_aEntries) entry.m_nAssigned = 0;
}

void CAirOrganize::SaveAssigned() {
  for (CAirOrganizeEntry& entry : m_aEntries) entry.m_nSavedAssigned = entry.m_nAssigned;
}

void CAirOrganize::RestoreAssigned() {
  for (CAirOrganizeEntry& entry : m_aEntries) entry.m_nAssigned = entry.m_nSavedAssigned;
}

int CAirOrganize::GetAssignedOfType(int i) const {
  int nAssigned = 0;
  for (const CAirOrganizeEntry& entry : m_aEntries)
    if (entry.m_pType == m_aEntries[i].m_pType) nAssigned += entry.m_nAssigned;
  return nAssigned;
}

int CAirOrganize::GetReadyLeftOfType(int i) const { return m_aEntries[i].m_nReady - GetAssignedOfType(i); }

int CAirOrganize::GetAircraftLeftBehind() const {
  int nLeft = 0;
  for (int i = 0; i < GetListSize(); ++i) {
    const CAirOrganizeEntry& entry = m_aEntries[i];
    if (i == 0 || m_aEntries[i - 1].m_pType != entry.m_pType) nLeft += entry.m_nReady + entry.m_nUsed;
    nLeft -= entry.m_nAssigned;
  }
  return nLeft;
}

int CAirOrganize::GetTotalAircraft() const {
  int nTotal = 0;
  for (const CAirOrganizeEntry& entry : m_aEntries)
    if (!entry.m_bAlternative) nTotal += entry.m_nReady + entry.m_nUsed;
  return nTotal;
}

int CAirOrganize::FindEntry(const CAir* pType, int nEquipment) const {
  for (int i = 0; i < GetListSize(); ++i)
    if (m_aEntries[i].m_pType == pType && m_aEntries[i].m_nEquipment == nEquipment) return i;
  return -1;
}

bool CAirOrganize::HasGuidedWeaponOf(const CAir& type) const {
  const CAir* pWeapon = type.GetGuidedWeaponType();
  return pWeapon && std::any_of(m_aEntries.begin(), m_aEntries.end(),
                                [=](const CAirOrganizeEntry& entry) { return entry.m_pType == pWeapon; });
}

void CAirOrganize::AssignCarriedMissiles() {
  for (CAirOrganizeEntry& entry : m_aEntries)
    if (entry.m_pType->IsGuidedMissile()) entry.m_nAssigned = 0;
  for (const CAirOrganizeEntry& entry : m_aEntries) {
    if (entry.GetLoadKind() != CAirEquipment::kGuidedWeapon) continue;
    const CAirEquipment& equipment = *entry.GetEquipment();
    const int i = FindEntry(equipment.m_pGuidedWeapon, CAir::kBombSlot1);
    if (i >= 0) AddAssigned(i, entry.m_nAssigned * equipment.m_nLoadCount);
  }
}

void CAirOrganize::RemoveAssignedFromReady() {
  for (const CAirOrganizeEntry& entry : m_aEntries)
    if (entry.m_nAssigned != 0) SubtractReadyOfType(entry.m_pType, entry.m_nAssigned);
}

void CAirOrganize::SubtractReadyOfType(const CAir* pType, int n) {
  for (CAirOrganizeEntry& entry : m_aEntries)
    if (entry.m_pType == pType) entry.m_nReady = std::max(entry.m_nReady - n, 0);
}

void CAirOrganize::BuildAirForce(CAirForceData& unit) const {
  unit.ClearSlots();
  for (const CAirOrganizeEntry& entry : m_aEntries) {
    if (entry.m_nAssigned == 0 || entry.m_pType->IsAntiShipMissile()) continue;
    const int nSlot = unit.TakeEmptySlot(entry.m_pType);
    if (nSlot < 0) return;
    unit.m_aSlots[nSlot].m_nEquipment = std::max(entry.m_nEquipment, 0);
    unit.m_aSlots[nSlot].m_nCount = entry.m_nAssigned;
  }
}

void CAirOrganize::ClearTotals() {
  m_nLightOilUsed = 0;
  m_fBombLoadUsed = 0;
}

int CAirOrganize::GetFuelNeed() const {
  int nTenths = 0;
  for (const CAirOrganizeEntry& entry : m_aEntries)
    if (!entry.m_pType->IsAntiShipMissile())  // carried by others
      nTenths += entry.m_nAssigned * entry.m_pType->m_nLightOilUse;
  return (nTenths + 9) / 10;
}

int CAirOrganize::GetBestReconDefence() const {
  int nBest = 0;
  for (const CAirOrganizeEntry& entry : m_aEntries)
    if (entry.m_pType->GetReconRange() != 0) nBest = std::max(nBest, entry.m_pType->m_nDefence);
  return nBest;
}

// ---- traces

static const char* NameOfSlot(int nEquipment) { return nEquipment < 0 ? "なし" : AirSlotNames[nEquipment]; }

static const char* GetStatusText(const CAirOrganizeEntry& entry) { return entry.m_bExcluded ? "×" : "エラーなし"; }

void CAirOrganize::TraceEntries(const CTraceList& lines) const {
  for (const CAirOrganizeEntry& entry : m_aEntries)
    lines.Add<kListOrganised>(entry.m_pType, NameOfSlot(entry.m_nEquipment), entry.m_nReady, entry.m_nUsed,
                              entry.m_nAssigned, entry.m_bExcluded ? -1 : 0, GetStatusText(entry));
}

// ---- selection

template <class Condition>
void CAirOrganize::ExcludeIf(Condition condition) {
  for (CAirOrganizeEntry& entry : m_aEntries)
    if (condition(entry)) entry.m_bExcluded = true;
}

// Of each type only the entry of the slot that was chosen for it stays; slot -1 excludes the type.
template <class Choice>
void CAirOrganize::KeepChosenSlots(Choice choice) {
  const CAir* pPrevious = nullptr;
  for (const CAirOrganizeEntry& entry : m_aEntries) {
    if (entry.m_pType != pPrevious) KeepOnlySlot(entry.m_pType, choice(*entry.m_pType));
    pPrevious = entry.m_pType;
  }
}

void CAirOrganize::ExcludeAll() {
  ExcludeIf([](const CAirOrganizeEntry&) { return true; });
}

void CAirOrganize::KeepOnlySlot(const CAir* pType, int nEquipment) {
  ExcludeIf([=](const CAirOrganizeEntry& entry) {
    return entry.m_pType == pType && (nEquipment < 0 || entry.m_nEquipment != nEquipment);
  });
}

void CAirOrganize::ExcludeAboveLaunchLevel(int nLevel) {
  ExcludeIf([=](const CAirOrganizeEntry& entry) { return entry.m_pType->m_nLaunchLevel > nLevel; });
}

void CAirOrganize::ExcludeFloatPlanes() {
  ExcludeIf([](const CAirOrganizeEntry& entry) { return entry.m_pType->m_nBasing == CAir::kFloatPlane; });
}

void CAirOrganize::ExcludeLandBased() {
  ExcludeIf([](const CAirOrganizeEntry& entry) { return entry.m_pType->m_nBasing == CAir::kLandBased; });
}

void CAirOrganize::ExcludeForRecon(int nMinRange) {
  ExcludeIf([=](const CAirOrganizeEntry& entry) {
    return entry.m_pType->IsTransport() || entry.m_pType->GetReconRange() < nMinRange;
  });
}

void CAirOrganize::ExcludeDefenceAtMost(int nValue) {
  ExcludeIf([=](const CAirOrganizeEntry& entry) { return entry.m_pType->m_nDefence <= nValue; });
}

void CAirOrganize::ExcludeForAirborne(int nMinRange) {
  ExcludeIf([=](const CAirOrganizeEntry& entry) {
    return !entry.m_pType->IsTransport() || entry.m_pType->m_aSlots[CAir::kAirborneSlot].m_nRange < nMinRange;
  });
}

void CAirOrganize::ExcludeOutOfRange(int nMinRange) {
  ExcludeIf([=](const CAirOrganizeEntry& entry) { return entry.GetRange() < nMinRange; });
}

void CAirOrganize::SelectBestBombFits(int nMinRange) {
  KeepChosenSlots([=](const CAir& air) { return air.FindBestBombSlot(nMinRange); });
  ExcludeFloatPlanes();
  ExcludeOutOfRange(nMinRange);
}

void CAirOrganize::SelectLevelBomberFits(int nMinRange) {
  KeepChosenSlots([=](const CAir& air) { return air.IsLandLevelBomber() ? air.FindBestBombSlot(nMinRange) : -1; });
  ExcludeOutOfRange(nMinRange);
}

void CAirOrganize::SelectEscortFits(int nMinRange) {
  KeepChosenSlots([=](const CAir& air) { return air.FindUnloadedFighterSlot(nMinRange); });
}

void CAirOrganize::SelectStrikeFits(int nMinRange, bool bSmallBombs, bool bMediumBombs) {
  KeepChosenSlots([=](const CAir& air) {
    int nSlot = -1;
    if (air.IsBomber())
      nSlot = air.FindTorpedoOrAllowedSlot(nMinRange, bSmallBombs, bMediumBombs);
    else if (air.IsFighter())
      nSlot = air.FindHeaviestAllowedBombSlot(nMinRange, bSmallBombs, bMediumBombs);
    Trace<kRaidFit>(air, NameOfSlot(nSlot), AirLoadNames[nSlot < 0 ? 0 : air.m_aSlots[nSlot].m_nLoadKind]);
    return nSlot;
  });
  ExcludeOutOfRange(nMinRange);
}

void CAirOrganize::SelectTorpedoOrBombFits() {
  KeepChosenSlots([](const CAir& air) {
    const int nSlot = air.FindTorpedoOrHeaviestSlot(1);
    return nSlot >= 0 ? nSlot : air.FindUnloadedSlot(1);
  });
}

void CAirOrganize::SelectB36Fit() {
  KeepChosenSlots([](const CAir& air) { return air.m_strName == "B36重爆" ? air.FindBestBombSlot(10000) : -1; });
}

void CAirOrganize::SelectPbyBombing3Fit(int nMinRange) {
  KeepChosenSlots([=](const CAir& air) {
    return air.m_bPby && air.m_aSlots[CAir::kBombSlot3].m_nRange >= nMinRange ? CAir::kBombSlot3 : -1;
  });
}
