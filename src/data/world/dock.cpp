#include "data/world/dock.h"

#include <algorithm>

#include "data/forces/ship.h"
#include "data/forces/ship_array.h"
#include "doc/links.h"

void CDockSlot::ClearJob() {
  m_pShip = nullptr;
  m_pOrder = nullptr;
  m_nJob = kDockIdle;
  m_bPaused = false;
}

void CDock::FixupLinks(const CArchive& ar) {
  for (CDockSlot& slot : m_aSlots) {
    FixUpLinks(ar, slot.m_pShip, slot.m_pOrder);
    // An order of midget submarines has no ship to store: building without a ship stands for it.
    if (ar.IsLoading() && slot.m_nJob == kDockNewShip && !slot.m_pShip) {
      slot.m_pOrder =
          DocOf(ar).GetClassArray().Find([](const CClass& type) { return type.m_nType == kMidgetSubmarine; });
    }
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
    m_aSlots.fill({});
    for (size_t i = 0; i < kOldSlots; ++i)
      form(m_aSlots[i].m_nSize, m_aSlots[i].m_bUnderConstruction, m_aSlots[i].m_pShip);
    form.Since(2, m_nProgress);
    for (size_t i = 0; i < kOldSlots; ++i) form.Since(3, m_aSlots[i].m_nJob);
    for (size_t i = 0; i < kOldSlots; ++i) form.Since(4, m_aSlots[i].m_bPaused);
  }
  for (CDockSlot& slot : m_aSlots) {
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
  return nSizeClass == 0 ? nSize == kLargeDock : nSizeClass == 1 ? nSize >= kMediumDock : nSize != kNoDock;
}

// ---- building docks

int CDock::FindUnderConstruction() const {
  const auto it = std::find_if(m_aSlots.begin(), m_aSlots.end(), [](auto& slot) { return slot.m_bUnderConstruction; });
  return it == m_aSlots.end() ? -1 : static_cast<int>(it - m_aSlots.begin());
}

void CDock::Start(int nSize) {
  const auto it = std::find_if(m_aSlots.begin(), m_aSlots.end(), [](auto& slot) { return slot.m_nSize == kNoDock; });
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

// ---- lists and turns

void CDock::BuildOrder(int nOrder) {
  m_aOrder.clear();
  auto append = [&](auto condition) {
    for (int i = 0; i < kSlots; ++i)
      if (m_aSlots[i].m_nSize != kNoDock && condition(m_aSlots[i])) m_aOrder.push_back(i);
  };
  auto occupied = [](const CDockSlot& slot) { return slot.IsOccupied(); };
  if (nOrder == kEmptyFirst) {
    append([](const CDockSlot& slot) { return !slot.IsOccupied() && slot.m_bUnderConstruction; });
    append([](const CDockSlot& slot) { return !slot.IsOccupied() && !slot.m_bUnderConstruction; });
    append(occupied);
  } else if (nOrder == kOccupiedFirst) {
    append(occupied);
    append([](const CDockSlot& slot) { return !slot.IsOccupied(); });
  } else {
    append([](const CDockSlot&) { return true; });
  }
}

int CDock::GetOrderAt(int n) const { return n >= 0 && n < GetOrderCount() ? m_aOrder[n] : -1; }

void CDock::ReleaseAll() {
  for (CDockSlot& slot : m_aSlots) slot.ClearJob();
}

void CDock::ClearWork() {
  for (CDockSlot& slot : m_aSlots) slot.m_bIronShort = slot.m_bCementShort = false;
}

// ---- damage

// Empty docks before occupied ones, small before large.
int CDock::ChooseDamagedSlot() const {
  for (const bool bOccupied : {false, true})
    for (int nSize = kSmallDock; nSize <= kLargeDock; ++nSize)
      for (int i = 0; i < kSlots; ++i)
        if (m_aSlots[i].m_nSize == nSize && m_aSlots[i].IsOccupied() == bOccupied) return i;
  return -1;
}

void CDock::TakeDamage(int nDamage, std::string& message, CShipArray& lostShips) {
  if (nDamage <= 0) return;
  auto tell = [&](const std::string& text) { message += (message.empty() ? "" : "\n") + text; };

  if (const int i = FindUnderConstruction(); i >= 0) {
    const std::string name = std::string("建設中の") + DockSizeNames[m_aSlots[i].m_nSize] + "ドックが";
    if (nDamage < m_nProgress) {
      m_nProgress -= nDamage;
      tell(name + std::to_string(m_nProgress) + "に低下");
      return;
    }
    nDamage -= m_nProgress;
    m_nProgress = 0;
    CancelConstruction();
    tell(name + "破壊");
  }

  while (nDamage > 0) {
    const int i = ChooseDamagedSlot();
    if (i < 0) return;
    CDockSlot& slot = m_aSlots[i];
    const int nCapacity = GetCapacity(i);
    std::string text = std::string(DockSizeNames[slot.m_nSize]) + "ドックが";
    if (nDamage < nCapacity) {
      m_nProgress = nCapacity - nDamage;
      slot.m_bUnderConstruction = true;
      text += std::to_string(m_nProgress) + "に低下";
    } else {
      slot.m_nSize = kNoDock;
      text += "破壊";
    }
    nDamage -= nCapacity;
    if (slot.m_pShip) {
      text += std::string("、") + slot.GetJobName() + "中の「" + slot.m_pShip->GetName() + "」全損！";
      lostShips.Add(slot.m_pShip.Get());
    }
    slot.ClearJob();
    tell(text);
  }
}
