/*
 * Stores the dock slots of a base, counts them, and starts or cancels the building of docks. A
 * slot gets its size when construction starts, so it is finished only once the construction flag
 * is clear as well. The job is separate from both: ClearJob empties the work of a slot and leaves
 * the dock itself alone.
 */
#include "data/world/dock.h"

#include <algorithm>

#include "data/forces/ship.h"
#include "doc/links.h"

void CDockSlot::ClearJob() {
  m_pShip = nullptr;
  m_pOrder = nullptr;
  m_nJob = kDockIdle;
  m_bPaused = false;
}

void CDock::FixupLinks(const CArchive& ar) {
  for (CDockSlot& slot : m_aSlots) {
    // The links come first, as the tests below ask whether a ship is there.
    FixUpLinks(ar, slot.m_pShip, slot.m_pOrder);
    // An order of midget submarines has no ship to store: building without a ship stands for it.
    if (ar.IsLoading() && slot.m_nJob == kDockNewShip && !slot.m_pShip) {
      // Serialize does not store m_pOrder, so the first midget submarine class found takes its
      // place.
      slot.m_pOrder =
          DocOf(ar).GetClassArray().Find([](const CClass& type) { return type.m_nType == kMidgetSubmarine; });
    }
    // Drops a job left with neither ship nor order, so that an unoccupied slot is idle after this
    // pass.
    if (!slot.IsOccupied()) slot.ClearJob();
  }
}

void CDock::Serialize(CArchive& ar) {
  constexpr size_t kOldSlots = 19;
  CStoredForm form(ar, 5);
  if (form.Has(5)) {
    form(m_nProgress);
    for (CDockSlot& slot : m_aSlots)
      form(slot.m_nSize, slot.m_bUnderConstruction, slot.m_pShip, slot.m_nJob, slot.m_bPaused);
  } else {
    // Before version 5 a file holds 19 slots, and the later fields follow as whole runs over the
    // slots. The reads must keep this order; slots 19 to 29 stay empty.
    m_aSlots.fill({});
    for (size_t i = 0; i < kOldSlots; ++i)
      form(m_aSlots[i].m_nSize, m_aSlots[i].m_bUnderConstruction, m_aSlots[i].m_pShip);
    form.SinceOrReset(2, m_nProgress);
    for (size_t i = 0; i < kOldSlots; ++i) form.SinceOrReset(3, m_aSlots[i].m_nJob);
    for (size_t i = 0; i < kOldSlots; ++i) form.SinceOrReset(4, m_aSlots[i].m_bPaused);
  }
  for (CDockSlot& slot : m_aSlots) {
    // Both values are used as indexes, the size in GetSizeCapacity and the job in GetJobName.
    ar.LimitKind(slot.m_nSize, std::size(DockSizeNames));
    ar.LimitKind(slot.m_nJob, std::size(DockJobNames));
  }
}

// ---- counts and capacities

int CDock::CountFinished() const {
  return static_cast<int>(
      std::count_if(m_aSlots.begin(), m_aSlots.end(), [](auto& slot) { return slot.IsFinished(); }));
}

int CDock::CountFinishedOfSize(int nSize) const {
  return static_cast<int>(std::count_if(m_aSlots.begin(), m_aSlots.end(),
                                        [&](auto& slot) { return slot.IsFinished() && slot.m_nSize == nSize; }));
}

int CDock::CountOccupied() const {
  return static_cast<int>(
      std::count_if(m_aSlots.begin(), m_aSlots.end(), [](auto& slot) { return slot.IsOccupied(); }));
}

int CDock::CountOccupiedOfSize(int nSize) const {
  return static_cast<int>(std::count_if(m_aSlots.begin(), m_aSlots.end(),
                                        [&](auto& slot) { return slot.IsOccupied() && slot.m_nSize == nSize; }));
}

int CDock::GetTotalCapacity() const {
  int nTotal = 0;
  // A dock under construction adds nothing: a finished medium and a finished large one give 80 +
  // 160 = 240.
  for (const CDockSlot& slot : m_aSlots)
    if (slot.IsFinished()) nTotal += GetSizeCapacity(slot.m_nSize);
  return nTotal;
}

int CDock::GetSizeCapacity(int nSize) {
  constexpr std::array<int, 4> kCapacities{0, 40, 80, 160};
  return kCapacities[nSize];
}

bool CDock::CanBuildIn(int nSlot, int nSizeClass) const {
  const int nSize = m_aSlots[nSlot].m_nSize;
  // Asks about the size alone, not whether the slot is finished or free.
  return nSizeClass == 0 ? nSize == kLargeDock : nSizeClass == 1 ? nSize >= kMediumDock : nSize != kNoDock;
}

// ---- building docks

int CDock::FindUnderConstruction() const {
  const auto it = std::find_if(m_aSlots.begin(), m_aSlots.end(), [](auto& slot) { return slot.m_bUnderConstruction; });
  return it == m_aSlots.end() ? -1 : static_cast<int>(it - m_aSlots.begin());
}

void CDock::Start(int nSize) {
  const auto it = std::find_if(m_aSlots.begin(), m_aSlots.end(), [](auto& slot) { return slot.m_nSize == kNoDock; });
  // With no empty slot left, nothing is started.
  if (it == m_aSlots.end()) return;
  it->m_nSize = nSize;
  it->m_bUnderConstruction = true;
}

void CDock::CancelConstruction() {
  const int i = FindUnderConstruction();
  if (i < 0) return;
  m_aSlots[i].m_nSize = kNoDock;
  m_aSlots[i].m_bUnderConstruction = false;
}

// ---- turns

void CDock::ReleaseAll() {
  for (CDockSlot& slot : m_aSlots) slot.ClearJob();
}

void CDock::ClearWork() {
  for (CDockSlot& slot : m_aSlots) slot.m_bIronShort = slot.m_bCementShort = false;
}
