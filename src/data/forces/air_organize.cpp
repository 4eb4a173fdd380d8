/*
 * Lists the aircraft of one launching place as entries, one for each type and fit, and works out
 * what is assigned, left or needed. Entries of one type repeat the same ready and used counts, so
 * sums over a group have to count these once per type, while an assigned count belongs to its
 * single entry. Exclusions and assignments follow once the entries are listed, and BuildAirForce
 * turns the assigned counts into slots of a unit.
 */
#include "data/forces/air_organize.h"

#include <algorithm>

#include "data/forces/air_force.h"
#include "data/forces/air_list.h"
#include "data/forces/air_texts.h"
#include "platform/trace_lines.h"

// ---- building

void CAirOrganize::AddEntry(const CAirEntry& source, int nEquipment, bool bAlternative) {
  // The reference holds only until the next emplace_back, which may move the entries.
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

// The first fit is listed even without a range, so that each type has one entry that
// GetTotalAircraft counts. Ranges of 600, 0 and 400 give entries for kBombSlot1 and kBombSlot3,
// the latter as an alternative.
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
  // This also frees the entries that FillInOrder and FillByRange have used up, since they mark
  // them with the same flag.
  for (CAirOrganizeEntry& entry : m_aEntries) entry.m_bExcluded = false;
}

void CAirOrganize::ClearAssigned() {
  for (CAirOrganizeEntry& entry : m_aEntries) entry.m_nAssigned = 0;
}

// There is one saved count per entry, so a second save overwrites the first. The light oil and
// bomb load totals are not saved with it.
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

// With 10 ready, 4 assigned in one fit and 3 in another, 3 are left. Ask before
// RemoveAssignedFromReady, or the assigned aircraft are taken off twice.
int CAirOrganize::GetReadyLeftOfType(int i) const { return m_aEntries[i].m_nReady - GetAssignedOfType(i); }

int CAirOrganize::GetAircraftLeftBehind() const {
  int nLeft = 0;
  for (int i = 0; i < GetListSize(); ++i) {
    const CAirOrganizeEntry& entry = m_aEntries[i];
    // The counts are taken at the first entry of a run of one type: 10 ready and 2 used, with 4
    // and 3 assigned in two fits, leave 12 - 4 - 3 = 5.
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

// Missile counts follow from their carriers: 6 aircraft with a load count of 2 need 12. Clearing
// them first keeps a repeated call from adding up.
void CAirOrganize::AssignCarriedMissiles() {
  for (CAirOrganizeEntry& entry : m_aEntries)
    if (entry.m_pType->IsGuidedMissile()) entry.m_nAssigned = 0;
  for (const CAirOrganizeEntry& entry : m_aEntries) {
    if (entry.GetLoadKind() != CAirEquipment::kGuidedWeapon) continue;
    const CAirEquipment& equipment = *entry.GetEquipment();
    // Missiles are found under the first bombing fit, as AddBombingEntries lists them. Without
    // such an entry the need is dropped.
    const int i = FindEntry(equipment.m_pGuidedWeapon, CAir::kBombSlot1);
    if (i >= 0) AddAssigned(i, entry.m_nAssigned * equipment.m_nLoadCount);
  }
}

// Each share comes off all entries of the type, which keeps their ready counts equal. The assigned
// counts stay, so a second call would subtract again.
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
    // Each entry takes its own slot, and once none is free the remaining entries are left out.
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
  // Rounds tenths up to whole units: 7 aircraft at 3 tenths need 21, and (21 + 9) / 10 gives 3.
  return (nTenths + 9) / 10;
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

void CAirOrganize::KeepOnlySlot(const CAir* pType, int nEquipment) {
  // Other types are untouched. If the type has no entry for the slot, all its entries are
  // excluded.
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
