/*
 * Keeps the make-up of an air unit and the count of its aircraft through a fight. Slots are packed
 * from the front, and the searches and totals of CAirForceData stop at the first empty one. Losses
 * leave the slot's count and go into a tally with the same slot number, for the shot down or the
 * driven back; the driven back can be added again later. Loading needs Serialize first, then
 * FixupLinks.
 */
#include "data/forces/air_force.h"

#include <algorithm>
#include <utility>

#include "data/world/carry.h"
#include "doc/links.h"

// ---- CAirForceData

void CAirForceData::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kOptional);
  for (CSlot& slot : m_aSlots) form.SinceOrKeep(1, slot.m_nEquipment, slot.m_nCount, slot.m_pType);
}

void CAirForceData::FixupLinks(const CArchive& ar) {
  for (CSlot& slot : m_aSlots) {
    FixUpLinks(ar, slot.m_pType);
    // An equipment number out of range would index past the type's equipment table, so the whole
    // slot is emptied.
    if (slot.m_nEquipment < 0 || slot.m_nEquipment >= CAir::kSlots) slot = {};
  }
  // A type may be gone, or never have been there.
  const auto itEnd =
      std::stable_partition(m_aSlots.begin(), m_aSlots.end(), [](const CSlot& slot) { return slot.m_pType; });
  // The stable partition closes gaps and keeps the order; the tail is then reset so that no old
  // counts remain behind the used slots.
  std::fill(itEnd, m_aSlots.end(), CSlot());
}

// The first empty slot's index is the count, which holds because there are no gaps. With six used
// slots it is 6, one past the last index.
int CAirForceData::GetSlotCount() const {
  const auto it = std::find_if(m_aSlots.begin(), m_aSlots.end(), [](const CSlot& slot) { return !slot.m_pType; });
  return static_cast<int>(it - m_aSlots.begin());
}

int CAirForceData::GetTotalCount() const {
  int nTotal = 0;
  for (int i = 0; i < GetSlotCount(); ++i) nTotal += m_aSlots[i].m_nCount;
  return nTotal;
}

int CAirForceData::FindSlot(const CAir* pType, int nEquipment) const {
  const int i = FindSlotOrEmpty(pType, nEquipment);
  // The search may have ended on an empty slot, which is no match here.
  return i >= 0 && m_aSlots[i].m_pType ? i : -1;
}

int CAirForceData::FindSlotOrEmpty(const CAir* pType, int nEquipment) const {
  for (int i = 0; i < kSlots; ++i) {
    const CSlot& slot = m_aSlots[i];
    // An empty slot ends the search, as nothing used can follow it. The same type with other
    // equipment is a different pair and takes its own slot.
    if (!slot.m_pType || (slot.m_pType == pType && slot.m_nEquipment == nEquipment)) return i;
  }
  return -1;
}

// Sets the pair but not the count, which is left to the caller. Returns -1 when six other pairs
// fill the unit.
int CAirForceData::FindOrAddSlot(CAir* pType, int nEquipment) {
  const int i = FindSlotOrEmpty(pType, nEquipment);
  if (i >= 0) {
    m_aSlots[i].m_pType = pType;
    m_aSlots[i].m_nEquipment = nEquipment;
  }
  return i;
}

int CAirForceData::TakeEmptySlot(CAir* pType) {
  const int i = GetSlotCount();
  if (i == kSlots) return -1;
  m_aSlots[i].m_pType = pType;
  return i;
}

// ---- CAirForce

CAirForce::CAirForce() = default;
CAirForce::~CAirForce() = default;

void CAirForce::Serialize(CArchive& ar) {
  CAirForceData::Serialize(ar);
  CStoredForm form(ar, 2, CStoredForm::kOptional);
  form.SinceOrKeep(1, m_nSide, m_nMission, m_nRange, m_nPatrolKind, m_pStart, m_pEnd, m_pTarget);
  form.SinceOrReset(2, m_nStrikeKind);
  ar.LimitKind(m_nSide, 2);
  ar.LimitKind(m_nMission, kAirMissionCount);
}

void CAirForce::FixupLinks(const CArchive& ar) {
  CAirForceData::FixupLinks(ar);
  for (CLink<CBasePoint>* pLink : {&m_pStart, &m_pEnd, &m_pTarget}) FixUpPoint(ar, *pLink);
}

// The side, the distance flown, the cargo and the tallies of the fight are not copied.
void CAirForce::Copy(const CAirForce& other) {
  CopySlotsFrom(other);
  m_nMission = other.m_nMission;
  m_nRange = other.m_nRange;
  m_nPatrolKind = other.m_nPatrolKind;
  m_pStart = other.m_pStart;
  m_pEnd = other.m_pEnd;
  m_pTarget = other.m_pTarget;
  m_nStrikeKind = other.m_nStrikeKind;
}

// Drops slots without aircraft too. The tallies go by slot number and do not move along, so use
// them up before calling this.
void CAirForce::CompactSlots() {
  const auto itEnd = std::stable_partition(m_aSlots.begin(), m_aSlots.end(),
                                           [](const CSlot& slot) { return slot.m_pType && slot.m_nCount > 0; });
  std::fill(itEnd, m_aSlots.end(), CSlot());
}

// Calls pValue for slots with a type, so the functions passed in may use m_pType without a check.
// They can't capture anything, being plain function pointers.
int CAirForce::SumSlots(int (*pValue)(const CSlot& slot)) const {
  int nSum = 0;
  for (const CSlot& slot : m_aSlots)
    if (slot.m_pType) nSum += pValue(slot);
  return nSum;
}

int CAirForce::GetAircraftCount() const {
  return SumSlots([](const CSlot& slot) { return slot.m_nCount; });
}

int CAirForce::CountHighAltitudeAircraft() const {
  return SumSlots([](const CSlot& slot) { return slot.m_pType->m_bHighAltitude ? slot.m_nCount : 0; });
}

int CAirForce::CountStrikeAircraft() const {
  return SumSlots([](const CSlot& slot) {
    const int nLoad = slot.GetEquipment().m_nLoadKind;
    return nLoad >= CAirEquipment::kSmallBomb && nLoad <= CAirEquipment::kTorpedo ? slot.m_nCount : 0;
  });
}

// Divides the sum, not each slot: two slots worth 15 each give 3, where single division would give
// 2.
int CAirForce::GetTransportCapacity() const {
  return SumSlots([](const CSlot& slot) { return slot.m_pType->m_nTransportCapacity * slot.m_nCount; }) / 10;
}

// Needs m_pCargo to be set. A load of 12 with room for 9 loses 3.
void CAirForce::RemoveLostCargo() {
  if (const int nLost = m_pCargo->GetAirLoad() - GetTransportCapacity(); nLost > 0) m_pCargo->RemoveAirLoad(nLost);
}

// Takes no more than the slot holds and returns what was really taken: 5 asked of 3 gives 3.
int CAirForce::Lose(int nSlot, int n, std::array<int, kSlots>& aTally) {
  n = std::min(n, m_aSlots[nSlot].m_nCount);
  m_aSlots[nSlot].m_nCount -= n;
  aTally[nSlot] += n;
  return n;
}

void CAirForce::ReturnDrivenBack() {
  // The exchange zeroes the tally, so a second call adds nothing.
  for (int i = 0; i < kSlots; ++i) m_aSlots[i].m_nCount += std::exchange(m_aDrivenBack[i], 0);
}

std::vector<int> CAirForce::GetCounts() const {
  std::vector<int> aCounts;
  // Empty slots give 0 and are not skipped, so an index in the result is the slot number.
  for (const CSlot& slot : m_aSlots) aCounts.push_back(slot.m_pType ? slot.m_nCount : 0);
  return aCounts;
}

bool CAirForce::IsEmpty() const {
  for (int i = 0; i < kSlots; ++i)
    if (m_aSlots[i].m_pType && (m_aSlots[i].m_nCount > 0 || m_aDrivenBack[i] > 0)) return false;
  return true;
}

bool CAirForce::HasAircraft() const {
  return SumSlots([](const CSlot& slot) { return slot.m_nCount > 0 ? 1 : 0; }) > 0;
}

// Also true for a unit without any type. A slot whose count has dropped to 0 still counts by its
// type.
bool CAirForce::IsFightersOnly() const {
  return SumSlots([](const CSlot& slot) { return slot.m_pType->IsSingleSeatFighter() ? 0 : 1; }) == 0;
}

bool CAirForce::HasLost(double fShare) const {
  int nShotDown = 0;
  for (int i = 0; i < GetSlotCount(); ++i) nShotDown += m_aShotDown[i];
  // The share is of the shot down plus those still in the slots; the driven back are left out
  // until they return. With 3 shot down and 7 left, a share of 0.25 needs 2.5 and is reached.
  return nShotDown >= fShare * (nShotDown + GetTotalCount());
}
