#include "data/forces/ship_class.h"
#include "platform/text.h"

CClassArray CClassArray::GetSisterClasses(const CClass& shipClass) const {
  return Selected(*this, [&](const CClass& other) {
    return &other != &shipClass && other.m_pBody && other.m_pBody == shipClass.m_pBody;
  });
}

void CClassArray::SetupRefitClasses() const {
  for (CClass* p : *this) {
    const CClassArray sisters = GetSisterClasses(*p);
    for (int i = 0; i < CClass::kRefits && i < sisters.GetSize(); ++i) p->m_aRefits[i].m_pClass = sisters[i];
  }
}

// ---- development

CClassArray CClassArray::GetDevelopmentQueue(int nCategory) const {
  CClassArray queue;
  for (bool bFound = true; bFound;) {
    bFound = false;
    for (CClass* p : *this) {
      if (p->m_nCategory != nCategory || p->m_nOrder != queue.GetSize()) continue;
      queue.Add(p);
      bFound = true;
      break;
    }
  }
  return queue;
}

CClass* CClassArray::FindCurrentDevelopment() const {
  for (const int nState : {kClassInDevelopment, kClassBasicDesign, kClassUndeveloped})
    for (CClass* p : *this)
      if (p->m_nState == nState) return p;
  return nullptr;
}

void CClassArray::StartRo500Development() {
  constexpr int kSubmarines = 1;
  CClass* pNew = FindByName("呂500潜");
  if (!pNew) return;
  pNew->m_nCategory = kSubmarines;
  const CClassArray others =
      Selected(*this, [=](const CClass& other) { return &other != pNew && other.m_nCategory == kSubmarines; });
  const CClassArray current = Selected(others, [](const CClass& other) {
    return other.m_nState == kClassInDevelopment || other.m_nState == kClassBasicDesign;
  });
  if (current.IsEmpty()) {
    pNew->m_nState = kClassUndeveloped;
    pNew->m_nOrder = 0;
    for (const CClass* p : others) pNew->m_nOrder = std::max(pNew->m_nOrder, p->m_nOrder + 1);
    return;
  }
  for (CClass* p : others)
    if (p->m_nState == kClassUndeveloped) ++p->m_nOrder;
  pNew->m_nState = kClassInDevelopment;
  pNew->m_nOrder = current[0]->m_nOrder++;
  current[0]->m_nState = kClassUndeveloped;
}

void CClassArray::ClearBuildExclusions() {
  for (CClass* p : *this) p->m_bExcluded = false;
}

bool CClassArray::HasBuildExclusion() const {
  return std::any_of(begin(), end(), [](const CClass* p) { return p->m_bExcluded; });
}

// ---- orders

CClassArray CClassArray::SortByName() const {
  CClassArray sorted = *this;
  sorted.StableSort([](const CClass& a, const CClass& b) { return CompareText(a.m_strName, b.m_strName) < 0; });
  return sorted;
}

CClassArray CClassArray::SortByBody(const CBodyArray& bodies) const {
  return SortedBy(*this, [&](const CClass& shipClass) {
    const int i = bodies.IndexOf(shipClass.m_pBody);
    return i >= 0 ? i : bodies.GetSize();
  });
}

CClassArray CClassArray::SortByBodySize() const {
  return SortedBy(*this, [](const CClass& shipClass) {
    return shipClass.m_pBody ? shipClass.m_pBody->GetSizeClass() : static_cast<int>(kBodySmall) + 1;
  });
}

CClassArray CClassArray::SortByType() const {
  return SortedBy(*this, [](const CClass& shipClass) { return shipClass.m_nType; });
}
CClassArray CClassArray::SortByNationality() const {
  return SortedBy(*this, [](const CClass& shipClass) { return shipClass.m_nNationality; });
}
CClassArray CClassArray::SortByAircraftCapacity() const {
  return SortedBy(*this, [](const CClass& shipClass) { return -shipClass.m_nAircraft; });
}
CClassArray CClassArray::SortByCargoCapacity() const {
  return SortedBy(*this, [](const CClass& shipClass) { return -shipClass.m_nCargo; });
}
CClassArray CClassArray::SortByCargoFlag() const {
  return SortedBy(*this, [](const CClass& shipClass) { return !shipClass.m_bCargo; });
}
CClassArray CClassArray::SortByFuelCargoFlag() const {
  return SortedBy(*this, [](const CClass& shipClass) { return !shipClass.m_bFuelCargo; });
}
CClassArray CClassArray::SortByLandingFlag() const {
  return SortedBy(*this, [](const CClass& shipClass) { return !shipClass.m_bLanding; });
}
CClassArray CClassArray::SortByUnloadAfterMoveFlag() const {
  return SortedBy(*this, [](const CClass& shipClass) { return !shipClass.m_bUnloadAfterMove; });
}
CClassArray CClassArray::SortByDevelopmentState() const {
  return SortedBy(*this, [](const CClass& shipClass) { return -shipClass.m_nState; });
}
