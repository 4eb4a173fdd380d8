#include <algorithm>
#include <climits>

#include "data/forces/chassis.h"
#include "data/forces/land.h"

namespace {

// Orders from here on are never developed.
constexpr int kNeverDeveloped = 10000;

}  // namespace

int CLandArray::FindRole(int nNationality, bool CLand::*pRole) const {
  return IndexOf(Find([=](const CLand& land) { return land.m_nNationality == nNationality && land.*pRole; }));
}

CLand* CLandArray::FindPlainTroopsType() const {
  return Find([](const CLand& land) { return land.IsPlainTroops(); });
}

CLand* CLandArray::FindDevelopmentTarget() const {
  CLand* const pCurrent = Find([](const CLand& land) {
    return land.m_nDevelopmentState == CLand::kPrototypeDone || land.m_nDevelopmentState == CLand::kInDevelopment;
  });
  if (pCurrent) return pCurrent;
  CLand* pNext = nullptr;
  for (CLand* p : *this)
    if (p->m_nDevelopmentState == CLand::kNotDeveloped && p->m_nDevelopmentOrder < kNeverDeveloped &&
        (!pNext || p->m_nDevelopmentOrder < pNext->m_nDevelopmentOrder))
      pNext = p;
  return pNext;
}

CLandArray CLandArray::GetTypesOnChassis(const CChassis* pChassis) const {
  return Selected(*this, [=](const CLand& land) { return land.m_pChassis == pChassis; });
}

bool CLandArray::IsChassisUsed(const CChassis* pChassis) const {
  return Find([=](const CLand& land) { return land.m_pChassis == pChassis; });
}

bool CLandArray::IsChassisInProduction(const CChassis* pChassis) const {
  return Find(
      [=](const CLand& land) { return land.m_pChassis == pChassis && land.IsAxis() && land.IsMassProducible(); });
}

void CLandArray::ClearTurnProduction() {
  for (CLand* p : *this) p->m_nTurnProduction = 0;
}

void CLandArray::FillStocks() {
  for (CLand* p : *this)
    if (!p->IsWarHorse()) p->m_nStock = CLand::kMaxStock;
}

void CLandArray::ScaleAlliedDevelopment(int nTurn, int nLevel) {
  const double fFactor = nLevel == 0 ? 1.2 : nLevel == 2 ? 0.8 : 1;
  for (CLand* p : *this) {
    if (p->IsAxis()) continue;
    if (p->m_nRequiredPoints < nTurn)
      p->m_nDevelopmentState = CLand::kProducible;
    else
      p->m_nRequiredPoints = nTurn + static_cast<int>((p->m_nRequiredPoints - nTurn) * fFactor);
  }
}

// ---- ordered copies

CLandArray CLandArray::SortByKind() const {
  return SortedBy(*this, [](const CLand& land) { return land.m_nKind; });
}

CLandArray CLandArray::SortByNationality() const {
  return SortedBy(*this, [](const CLand& land) { return land.m_nNationality; });
}

CLandArray CLandArray::SortByEquipmentForm() const {
  return SortedBy(*this, [](const CLand& land) { return land.m_nForm; });
}

CLandArray CLandArray::SortByDevelopmentState() const {
  return SortedBy(*this, [](const CLand& land) { return -land.m_nDevelopmentState; });
}

CLandArray CLandArray::SortAmphibiousFirst() const {
  return SortedBy(*this, [](const CLand& land) { return !land.m_bAmphibious; });
}

CLandArray CLandArray::SortShipWeaponFirst() const {
  return SortedBy(*this, [](const CLand& land) { return land.m_nShipWeapon == 0; });
}

CLandArray CLandArray::SortAntiAirFirst() const {
  return SortedBy(*this, [](const CLand& land) { return !land.m_bAntiAir1; });
}

CLandArray CLandArray::SortByProductionHorses() const {
  return SortedBy(*this, [](const CLand& land) { return -land.m_nHorses; });
}

CLandArray CLandArray::SortByChassis(const CRecordArray<CChassis>& chassis) const {
  return SortedBy(*this, [&](const CLand& land) {
    const int i = chassis.IndexOf(land.m_pChassis);
    return i < 0 ? INT_MAX : i;
  });
}

void CLandArray::SortByDevelopmentOrder() {
  StableSort([](const CLand& a, const CLand& b) {
    return std::min(a.m_nDevelopmentOrder, kNeverDeveloped) < std::min(b.m_nDevelopmentOrder, kNeverDeveloped);
  });
}
