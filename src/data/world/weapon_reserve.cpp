/*
 * Keeps a stock of land weapons as bare counts, one array by role and one by series, so the exact
 * type of a weapon is lost when it enters. Classify turns a weapon into a place, and GetAt and
 * AddAt read and change the count there. What a table asks for becomes a list of needs with such
 * places, which the equipping and establishment functions work through. The series array needs its
 * length first, from SetSeriesLength, FillAll or loading: a place beyond it reads as 0 and drops
 * what is added.
 */
#include "data/world/weapon_reserve.h"

#include <algorithm>

#include "data/forces/army.h"
#include "data/forces/fix_land.h"
#include "data/forces/land_block.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"

void CWeaponReserve::Reset() {
  m_aCategories.fill(0);
  std::fill(m_aSeries.begin(), m_aSeries.end(), 0);
}

// Also clears the role counts, since Reset empties both arrays; fill the reserve only afterwards.
void CWeaponReserve::SetSeriesLength(int n) {
  m_aSeries.resize(n);
  Reset();
}

void CWeaponReserve::FillAll() {
  constexpr int kPlenty = 100000;
  m_aCategories.fill(kPlenty);
  m_aSeries.assign(ActiveDoc().GetLandBlockCount(), kPlenty);
}

void CWeaponReserve::SetCategoryCount(int k, int n) {
  if (IsCategory(k)) m_aCategories[k] = n;
}

CLand* CWeaponReserve::GetCategoryWeapon(int k) { return GetAlliedRoleWeapon(k); }

std::string CWeaponReserve::GetCategoryName(int k) {
  const CLand* pWeapon = GetCategoryWeapon(k);
  return pWeapon ? pWeapon->m_strName : "";
}

std::string CWeaponReserve::GetSeriesName(int i) const {
  const CLandBlock* pSeries = i < GetSeriesLength() ? ActiveDoc().GetLandBlock(i) : nullptr;
  return pSeries ? pSeries->m_strName : "";
}

// The role decides first: a weapon that has one is counted there even if it also belongs to a
// series.
CWeaponReserve::CPlace CWeaponReserve::Classify(const CLand& land) {
  const int nRole = land.GetRole();
  if (nRole >= 0) return {true, nRole};
  return {false, ActiveDoc().GetLandBlockArray().FindBlockOf(&land)};
}

int CWeaponReserve::GetAt(CPlace place) const {
  if (place.bCategory) return GetCategoryCount(place.nIndex);
  return place.nIndex >= 0 && place.nIndex < GetSeriesLength() ? m_aSeries[place.nIndex] : 0;
}

void CWeaponReserve::AddAt(CPlace place, int n) {
  if (place.bCategory)
    AddCategoryCount(place.nIndex, n);
  else if (place.nIndex >= 0 && place.nIndex < GetSeriesLength())
    AddSeriesCount(place.nIndex, n);
}

std::vector<CWeaponReserve::CNeed> CWeaponReserve::GetCategoryNeeds(const CFixLand& table) {
  std::vector<CNeed> needs;
  for (int k = 0; k < kCategoryCount; ++k)
    if (const int n = table.GetRoleCount(k, 0)) needs.push_back({{true, k}, GetCategoryWeapon(k), n});
  return needs;
}

std::vector<CWeaponReserve::CNeed> CWeaponReserve::GetSeriesNeeds(const CFixLand& table) {
  std::vector<CNeed> needs;
  // A series without a producible weapon stays in the needs with a null weapon. Equip passes over
  // it, EquipFully fails on it, and the establishment functions still count it.
  for (const CFixLand::CBlockLine& line : table.m_aBlocks)
    if (line.m_pBlock && line.m_aCounts[0] != 0)
      needs.push_back({{false, ActiveDoc().GetLandBlockIndex(line.m_pBlock)},
                       line.m_pBlock->GetLatestProducible(),
                       line.m_aCounts[0]});
  return needs;
}

std::vector<CWeaponReserve::CNeed> CWeaponReserve::GetNeeds(const CFixLand& table) {
  std::vector<CNeed> needs = GetCategoryNeeds(table);
  for (const CNeed& need : GetSeriesNeeds(table)) needs.push_back(need);
  return needs;
}

void CWeaponReserve::Equip(const CFixLand& table, CLandList& list, bool bTake, bool bEvenWithoutTraction) {
  auto fill = [&](const CNeed& need) {
    const int n = std::min(need.n, GetAt(need.place));
    // With 36 asked and 20 in stock, 20 are handed out. The stock can be below zero, because
    // subtracting has no floor; the check keeps such a debt from taking weapons out of the list.
    if (n <= 0 || !need.pWeapon) return;
    list.Of(need.pWeapon).m_nReady += n;
    if (bTake) AddAt(need.place, -n);
  };
  for (const CNeed& need : GetSeriesNeeds(table))
    if (bEvenWithoutTraction || !need.pWeapon || !need.pWeapon->IsWithoutTraction()) fill(need);
  for (const CNeed& need : GetCategoryNeeds(table)) fill(need);
}

bool CWeaponReserve::EquipFully(const CFixLand& table, CLandList& list) const {
  for (const CNeed& need : GetNeeds(table)) {
    // Needs met before the shortfall are already in the list, so after a false result the caller
    // has a partial list.
    if (GetAt(need.place) < need.n || !need.pWeapon) return false;
    list.Of(need.pWeapon).m_nReady += need.n;
  }
  return true;
}

void CWeaponReserve::AddEstablishment(const CFixLand& table) {
  for (const CNeed& need : GetNeeds(table)) AddAt(need.place, need.n);
}

// Takes the full need whatever the stock holds, so counts may go negative. With an unchanged table
// it exactly undoes AddEstablishment.
void CWeaponReserve::RemoveEstablishment(const CFixLand& table) {
  for (const CNeed& need : GetNeeds(table)) AddAt(need.place, -need.n);
}

void CWeaponReserve::AddLandForce(const CArmy& army) {
  if (army.m_pFixLand) return AddLandListByEstablishment(army.m_LandList, *army.m_pFixLand.Get());
  for (const CLandEntry& entry : army.m_LandList) AddAt(Classify(*entry.m_pType.Get()), entry.GetTotal());
}

void CWeaponReserve::AddLandListByEstablishment(const CLandList& list, const CFixLand& table) {
  for (const CLandEntry& entry : list) {
    // The index is a position among the table's own blocks and has to be translated into the
    // document's numbering before it fits m_aSeries. A weapon that the table can't place is
    // dropped.
    const CFixLand::CPlace place = table.ClassifyWeapon(*entry.m_pType.Get());
    if (place.bRole)
      AddCategoryCount(place.nIndex, entry.GetTotal());
    else if (place.nIndex >= 0)
      AddAt({false, ActiveDoc().GetLandBlockIndex(table.m_aBlocks[place.nIndex].m_pBlock)}, entry.GetTotal());
  }
}

void CWeaponReserve::SubtractLandList(const CLandList& list) {
  for (const CLandEntry& entry : list) AddAt(Classify(*entry.m_pType.Get()), -entry.GetTotal());
}

void CWeaponReserve::TraceEntries(const CTraceList& lines) const {
  const auto trace = [&](const std::string& name, int n) {
    if (n != 0) lines.Add<kListReserve>(name, n);
  };
  for (int k = 0; k < kCategoryCount; ++k) trace(GetCategoryName(k), m_aCategories[k]);
  for (int i = 0; i < GetSeriesLength(); ++i) trace(GetSeriesName(i), m_aSeries[i]);
}

void CWeaponReserve::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kIgnored);
  form(m_aCategories);
  // The length goes ahead of the counts, and the vector takes it before the loop, so the loop
  // handles just that many.
  m_aSeries.resize(ar.Count(GetSeriesLength()));
  for (int& n : m_aSeries) form(n);
}
