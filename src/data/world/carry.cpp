/*
 * Keeps lists of cargo, in which an entry is either an amount of a material or a number of land
 * units of one type. Lists are filled from stocks and garrisons, reduced by losses, weighed for
 * sea or air transport and stored. AddQuantity merges with an entry of the same cargo, whereas Add
 * always appends, so a list can hold duplicates. After loading, FixupLinks must run before the
 * land types are used.
 */
#include "data/world/carry.h"

#include <algorithm>

#include "data/forces/fix_land.h"
#include "data/forces/land_block.h"
#include "data/forces/land_list.h"
#include "doc/links.h"
#include "platform/trace_lines.h"

// Returns the index of the new entry; it holds only until entries are removed.
int CCarryList::Add(int nKind, int nQuantity, CLand* pLand) {
  m_aEntries.push_back({nKind, pLand, nQuantity});
  return GetSize() - 1;
}

void CCarryList::SetEntry(int i, int nKind, int nQuantity, CLand* pLand) { m_aEntries[i] = {nKind, pLand, nQuantity}; }

int CCarryList::Find(int nKind, const CLand* pLand) const {
  return FindIf([&](const CCarryEntry& entry) {
    // The land type is compared for land units only; for a material pLand is ignored.
    return entry.m_nKind == nKind && (nKind != kCargoLandUnit || entry.m_pLand == pLand);
  });
}

int CCarryList::FindLoaded(int nKind) const {
  return FindIf([nKind](const CCarryEntry& entry) { return entry.m_nKind == nKind && entry.m_nQuantity != 0; });
}

void CCarryList::AddQuantity(int nKind, int nQuantity, CLand* pLand) {
  const int i = Find(nKind, pLand);
  if (i >= 0)
    m_aEntries[i].m_nQuantity += nQuantity;
  else
    Add(nKind, nQuantity, pLand);
}

void CCarryList::AddMaterials(const CMaterial& materials) {
  // Amounts of 0 make no entry, so the list stays free of empty lines.
  for (int i = 0; i < kMaterialCount; ++i)
    if (materials.GetAmount(i) != 0) AddQuantity(i, materials.GetAmount(i));
}

void CCarryList::AddLandList(const CLandList& landList) {
  for (const CLandEntry& entry : landList)
    if (entry.m_nReady != 0) AddQuantity(kCargoLandUnit, entry.m_nReady, entry.m_pType);
}

void CCarryList::FillMaterial(CMaterial& materials) const {
  materials.m_aAmounts.fill(0);
  // Sets amounts and doesn't add them up: of two entries for one material the later counts.
  // FillLandUnits sums instead.
  for (const CCarryEntry& entry : m_aEntries)
    if (entry.IsMaterial()) materials.SetAmount(entry.m_nKind, entry.m_nQuantity);
}

void CCarryList::FillLandUnits(CLandList& landList) const {
  landList.RemoveAll();
  for (const CCarryEntry& entry : m_aEntries)
    if (entry.m_pLand) landList.Of(entry.m_pLand).m_nReady += entry.m_nQuantity;
}

// Volumes belong to entries by position, so the list must not have changed since they were worked
// out. Surplus volumes or entries are ignored.
void CCarryList::SubtractVolumes(const std::vector<int>& volumes) {
  const int nCount = std::min(GetSize(), static_cast<int>(volumes.size()));
  for (int i = 0; i < nCount; ++i) SubtractQuantity(i, volumes[i]);
}

void CCarryList::RemoveEmptyEntries() {
  std::erase_if(m_aEntries, [](const CCarryEntry& entry) { return entry.m_nQuantity == 0; });
}

// pCost chooses which cost of a land type is counted. A unit of material weighs 1: 100 of
// ammunition and 10 land units at a cost of 5 make 150.
int CCarryList::GetLoad(int CLand::*pCost) const {
  int nLoad = 0;
  for (const CCarryEntry& entry : m_aEntries) {
    if (entry.IsMaterial())
      nLoad += entry.m_nQuantity;
    else if (entry.m_pLand)
      nLoad += entry.m_nQuantity * (entry.m_pLand.Get()->*pCost);
  }
  return nLoad;
}

int CCarryList::GetSeaLoad() const { return GetLoad(&CLand::m_nSeaCost); }
int CCarryList::GetAirLoad() const { return GetLoad(&CLand::m_nAirCost); }

int CCarryList::CountLandUnits() const {
  int nUnits = 0;
  for (const CCarryEntry& entry : m_aEntries)
    if (entry.m_pLand) nUnits += entry.m_nQuantity;
  return nUnits;
}

int CCarryList::GetQuantityOf(int nKind) const {
  const int i = Find(nKind);
  return i >= 0 ? m_aEntries[i].m_nQuantity : 0;
}

void CCarryList::SubtractHeavyOil(int n) {
  for (CCarryEntry& entry : m_aEntries)
    if (entry.m_nKind == kHeavyOil) entry.m_nQuantity -= n;
  RemoveEmptyEntries();
}

void CCarryList::ClearAmmunition() {
  const int i = Find(kAmmunition);
  if (i >= 0) m_aEntries[i].m_nQuantity = 0;
  RemoveEmptyEntries();
}

bool CCarryList::HasDuplicate() const {
  for (int i = 0; i < GetSize(); ++i)
    if (Find(m_aEntries[i].m_nKind, m_aEntries[i].m_pLand) < i) return true;
  return false;
}

// Every count must match exactly, and a type that isn't in the list fails. Cargo beyond the table
// isn't noticed.
bool CCarryList::MatchesEstablishment(const CFixLand& table) const {
  auto carries = [this](const CLand* pLand, int n) {
    const int i = pLand ? Find(kCargoLandUnit, pLand) : -1;
    return i >= 0 && m_aEntries[i].m_nQuantity == n;
  };
  for (int i = 0; i < kLandRoleCount; ++i) {
    const int n = table.GetRoleCount(i, 0);
    // Roles with a count of 0 are skipped before a weapon is looked up.
    if (n != 0 && !carries(GetAlliedRoleWeapon(i), n)) return false;
  }
  return std::all_of(table.m_aBlocks.begin(), table.m_aBlocks.end(), [&](const CFixLand::CBlockLine& line) {
    return !line.m_pBlock || carries(line.m_pBlock->GetLatestProducible(), line.m_aCounts[0]);
  });
}

// Ammunition goes first, then units of the first land entry; any load still left is forgotten.
void CCarryList::RemoveAirLoad(int nLoad) {
  int i = Find(kAmmunition);
  if (i >= 0) {
    const int nTaken = std::min(nLoad, m_aEntries[i].m_nQuantity);
    m_aEntries[i].m_nQuantity -= nTaken;
    nLoad -= nTaken;
  }
  i = FindLandUnit();
  // A weight of 0, also used when there is no land unit, skips the division below.
  const int nWeight = i >= 0 ? m_aEntries[i].m_pLand->m_nAirCost : 0;
  if (nWeight > 0) {
    CCarryEntry& entry = m_aEntries[i];
    // Rounded up, since part of a unit can't be lost: a remaining load of 30 at weight 7 takes (30
    // + 6) / 7 = 5 units.
    entry.m_nQuantity = std::max(entry.m_nQuantity - (nLoad + nWeight - 1) / nWeight, 0);
  }
  RemoveEmptyEntries();
}

void CCarryList::TraceEntries(const CTraceList& lines) const {
  for (const CCarryEntry& entry : m_aEntries)
    lines.Add<kListLoad>(entry.m_pLand ? entry.m_pLand->m_strName : MaterialNames[entry.m_nKind], entry.m_nQuantity);
}

void CCarryList::FixupLinks(const CArchive& ar) {
  for (CCarryEntry& entry : m_aEntries) FixUpLink(ar, entry.m_pLand);
  // The type has been removed, or a damaged file names one that doesn't exist.
  if (!ar.IsStoring())
    std::erase_if(m_aEntries, [](const CCarryEntry& entry) { return !entry.IsMaterial() && !entry.m_pLand; });
}

void CCarryList::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kOptional);
  if (!form.Has(1)) return;
  m_aEntries.resize(ar.Count(GetSize(), 12));
  for (CCarryEntry& entry : m_aEntries) {
    form(entry.m_nKind, entry.m_nQuantity, entry.m_pLand);
    // Kinds serve as an index, for instance into MaterialNames, so a wrong one from a file must
    // stop the loading here.
    if (ar.IsLoading() && (entry.m_nKind < 0 || entry.m_nKind > kCargoLandUnit)) throw CArchiveError("unknown cargo");
  }
}

void CCarryPattern::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kIgnored);
  form(m_strName, m_List);
}

void CCarryPatternArray::Serialize(CArchive& ar) {
  CStoredForm form(ar, 2);
  const int nCount = ar.Count(GetSize());
  if (ar.IsLoading()) {
    RemoveAll();
    for (int i = 0; i < nCount; ++i) {
      if (form.Has(2)) {
        ar(AddNew());
        continue;
      }
      // The first version held lists without a name and with two numbers behind; they are not worth keeping.
      CCarryList old;
      // Read and dropped, because the next list begins only behind this one.
      form(old);
      form.Reserved(2);
    }
  } else {
    for (CCarryPattern* pPattern : *this) ar(*pPattern);
  }
}
