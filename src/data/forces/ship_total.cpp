#include "data/forces/ship_total.h"

#include <numeric>

#include "data/forces/naval_weapon.h"
#include "data/forces/ship_array.h"
#include "platform/text.h"

// For each counting scheme one character for each ship type, 0 to 37: the display counter that takes the type, 1 to 9
// and A for 10 to D for 13. Some types count twice.
// clang-format off
constexpr std::array<std::string_view, 2> kSchemes[] = {
    // kDetailed
    {"222211133333A29CCC744444444BBBB652CCCC", "........................A78..........."},
    // kDetailedOnce: each type in one counter
    {"222211133333A29CCC744444A78BBB.652CCCC"},
    // kSummary, and by category
    {"222211133333827AAAA444444449999652AAAA", "BBBBBBBBBBBBBBBBBBBCCCCCCCC....DDDDDDD"},
    // kCoarse
    {"22221113333372777774444444466665525555"},
    // kSix
    {"22221113333362666664444444455556626666"},
    // kFive
    {"555511122222.5.....3333333344445555555"},
    // kSubmarines
    {"...........................123........"},
    // kByCategory, and the carriers among them
    {"11111111111111111112222222255553333333", "4444.........4...................4...."},
};
// clang-format on

void CShipTotal::CountType(int nType, EScheme scheme, int nStep) {
  for (const std::string_view counters : kSchemes[scheme]) {
    const char c = counters.empty() ? '.' : counters[nType];
    if (c != '.') m_aCounters[c <= '9' ? c - '1' : c - 'A' + 9] += nStep;
  }
}

void CShipTotal::AddByScheme(const CShipArray& ships, EScheme scheme) {
  AddShips(ships);
  for (const CShip* p : ships) CountType(p->m_pClass->m_nType, scheme, 1);
}

void CShipTotal::AddShipsDetailed(const CShipArray& ships) { AddByScheme(ships, kDetailed); }
void CShipTotal::AddShipsSummary(const CShipArray& ships) { AddByScheme(ships, kSummary); }
void CShipTotal::AddShipsCoarse(const CShipArray& ships) { AddByScheme(ships, kCoarse); }
void CShipTotal::AddShipsSix(const CShipArray& ships) { AddByScheme(ships, kSix); }
void CShipTotal::AddShipsFive(const CShipArray& ships) { AddByScheme(ships, kFive); }
void CShipTotal::AddSubmarines(const CShipArray& ships) { AddByScheme(ships, kSubmarines); }
void CShipTotal::AddShipsByCategory(const CShipArray& ships) { AddByScheme(ships, kByCategory); }
void CShipTotal::CountShipDetailed(const CShip& ship) { CountClassDetailed(*ship.m_pClass); }
void CShipTotal::CountClassDetailed(const CClass& shipClass) { CountType(shipClass.m_nType, kDetailedOnce, 1); }
void CShipTotal::UncountClassDetailed(const CClass& shipClass) { CountType(shipClass.m_nType, kDetailedOnce, -1); }

void CShipTotal::AddGunfireByRange(const CShipArray& ships) {
  for (const CShip* p : ships)
    for (int i = 0; i < CClass::kWeaponSlots && p->m_pClass->m_aWeapons[i].m_nWeapon != kNoWeapon; ++i)
      if (p->m_pClass->GetWeaponGunFlag(i) && p->m_aSalvos[i] > 0)
        m_aCounters[p->m_pClass->GetWeaponRange(i)] += p->GetEffectiveWeaponCount(i);
}

void CShipTotal::AddShip(const CShip& ship) {
  const CClass& shipClass = *ship.m_pClass;
  m_nMaxSteps += shipClass.GetMaxSteps();
  m_nSteps += ship.GetSteps();
  ++m_aCategories[shipClass.GetShipCategory()];
  ++m_aTypes[shipClass.m_nType];
  ++m_aGroups[shipClass.GetTypeGroup()];
  m_nMidgetSubmarines += ship.m_nMidgetSubmarines;

  for (const CClass::CWeaponSlot& slot : shipClass.m_aWeapons) {
    const int n = slot.m_nWeapon;
    const CNavalWeapon& weapon = NavalWeaponTable[n];
    if (weapon.nAAKind == kAAHighAngle)
      m_nHighAngleGuns += slot.m_nCount;
    else if (weapon.bGun)
      (n <= 14 || n == 16 || n == 17 ? m_nHeavyGuns : m_nGuns) += slot.m_nCount;
    else if (weapon.bTorpedo)
      m_nTorpedoTubes += slot.m_nCount;
    else if (n == kDepthCharge)
      m_nDepthChargeThrowers += slot.m_nCount;
  }

  const auto keepSlowest = [](int& nKept, int n) {
    if (nKept == 0 || n < nKept) nKept = n;
  };
  keepSlowest(m_nSurfaceSpeed, ship.GetSurfaceSpeed());
  keepSlowest(m_nSurfaceMove, ship.GetSurfaceMove());
  keepSlowest(m_nSubmergedSpeed, ship.GetSubmergedSpeed());
  keepSlowest(m_nSubmergedMove, ship.GetSubmergedMove());
  m_nRange = std::min(m_nRange, ship.GetRange());
}

void CShipTotal::AddShips(const CShipArray& ships) {
  for (const CShip* p : ships) AddShip(*p);
}

void CShipTotal::AddOperationalShips(const CShipArray& ships) {
  for (const CShip* p : ships)
    if (p->IsOperational()) AddShip(*p);
}

void CShipTotal::CountTypeGroups(const CShipArray& ships) {
  for (const CShip* p : ships) ++m_aGroups[p->m_pClass->GetTypeGroup()];
}

// Every field, in the stored order; the step sum came last.
template <class Total, class Do>
void CShipTotal::ForEachField(Total& total, Do f) {
  for (auto& n : total.m_aCategories) f(n);
  for (auto& n : total.m_aCounters) f(n);
  f(total.m_nMaxSteps);
  f(total.m_nHeavyGuns), f(total.m_nGuns), f(total.m_nHighAngleGuns);
  f(total.m_nTorpedoTubes), f(total.m_nDepthChargeThrowers), f(total.m_nMidgetSubmarines);
  f(total.m_nSurfaceSpeed), f(total.m_nSurfaceMove), f(total.m_nSubmergedSpeed), f(total.m_nSubmergedMove);
  f(total.m_nRange);
  for (auto& n : total.m_aTypes) f(n);
  for (auto& n : total.m_aGroups) f(n);
}

void CShipTotal::Serialize(CArchive& ar) {
  CStoredForm form(ar, 2, CStoredForm::kOptional);
  ForEachField(*this, [&](int& n) { form.From(1, n); });
  form.Since(2, m_nSteps);
}

void CShipTotal::SerializeDisplayCounters(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kOptional);
  form.From(1, m_aCounters);
}

void CShipTotal::AddTimes(const CShipTotal& other, int nFactor) {
  std::vector<int> values;
  ForEachField(other, [&](const int& n) { values.push_back(n); });
  size_t i = 0;
  ForEachField(*this, [&](int& n) { n += nFactor * values[i++]; });
  m_nSteps += nFactor * other.m_nSteps;
}

void CShipTotal::SubtractSummary(const CShipTotal& other) {
  for (int i = 0; i < 7; ++i) m_aCounters[i] -= other.m_aCounters[i];
  m_nMaxSteps -= other.m_nMaxSteps;
  m_nSteps -= other.m_nSteps;
}

CRefusal CShipTotal::CheckFleetAdd(const CShip& ship, int nCarrierLimit) const {
  constexpr int kPlaces = 20;
  if (ship.m_pClass->IsCarrierType() && m_aCounters[3] >= nCarrierLimit) return "空母最大隻数オーバー";
  switch (ship.m_pClass->GetShipCategory()) {
    case kCategoryMajor:
      return m_aCounters[0] >= kPlaces ? "大型艦最大２０隻迄" : nullptr;
    case kCategorySmall:
      return m_aCounters[1] >= kPlaces ? "小型艦最大２０隻迄" : nullptr;
    case kCategorySubmarine:
      return "編入不可";
    default:
      return m_aCounters[2] >= kPlaces ? "商船最大２０隻迄" : nullptr;
  }
}

CRefusal CShipTotal::CheckSquadronAdd(const CShip& ship) const {
  constexpr int kPlaces = 10;
  if (ship.m_pClass->GetShipCategory() != kCategorySubmarine) return "潜水隊編入不可";
  return m_aCounters[4] >= kPlaces ? "潜水艦最大１０隻迄" : nullptr;
}

std::string CShipTotal::GetSummaryText() const {
  constexpr const char* kNames[] = {"戦艦",     "空母", "巡洋艦", "小型艦", "輸送船",
                                    "タンカー", "水母", "大輸艦", "潜水艦", "その他"};
  std::string text;
  for (int i = 0; i < 10; ++i) text += Format("%-8s:%d\n", kNames[i], m_aCounters[i]);
  return text;
}

int CShipTotal::SumDetailed() const { return std::accumulate(m_aCounters.begin(), m_aCounters.begin() + 12, 0); }
int CShipTotal::SumFirstSeven() const { return std::accumulate(m_aCounters.begin(), m_aCounters.begin() + 7, 0); }
int CShipTotal::GetShipCount() const { return std::accumulate(m_aCategories.begin(), m_aCategories.end(), 0); }
