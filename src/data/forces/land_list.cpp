/*
 * Keeps land units as entries of one weapon type with a ready and a used count, and moves numbers
 * between the two counts, between lists and out of them. Adding goes through Of, which gives the
 * entry of a type; subtracting looks the type up and passes over one that is not in the list.
 * Methods that take a vector go by position, so the list must keep its entries and their order
 * between taking the numbers and applying them.
 */
#include "data/forces/land_list.h"

#include "data/world/carry.h"
#include "doc/links.h"

int CLandList::GetMost(const CLand& type) { return type.IsRear() ? kMaxRear : kMaxUnits; }

void CLandList::Serialize(CArchive& ar) {
  // While loading, the types are still unresolved links, so GetMost cannot tell the limit of each
  // kind and one limit has to do for all entries.
  const CNumberLimit limit(ar, kMaxRear);
  CStoredForm form(ar, 1, CStoredForm::kIgnored);
  if (ar.IsLoading()) RemoveAll();
  m_aEntries.resize(ar.Count(GetListSize(), 12));
  for (CLandEntry& entry : m_aEntries) ar(entry.m_pType, entry.m_nReady, entry.m_nUsed);
}

void CLandList::FixupLinks(const CArchive& ar) {
  for (CLandEntry& entry : m_aEntries) FixUpLinks(ar, entry.m_pType);
  // A type may be gone, or never have been there.
  std::erase_if(m_aEntries, [](const CLandEntry& entry) { return !entry.m_pType; });
}

// ---- building and copying

void CLandList::CopySortedById(CLandList& other) const {
  CKavrelDoc& doc = ActiveDoc();
  CLandList sorted(*this);
  std::stable_sort(sorted.begin(), sorted.end(), [&](const CLandEntry& a, const CLandEntry& b) {
    return doc.GetLandIndex(a.m_pType) < doc.GetLandIndex(b.m_pType);
  });
  for (const CLandEntry& entry : sorted) {
    // The counts are assigned, so a type that other already has is overwritten, while types that
    // only other has stay as they are.
    CLandEntry& copy = other.Of(entry.m_pType);
    copy.m_nReady = entry.m_nReady;
    copy.m_nUsed = entry.m_nUsed;
  }
}

void CLandList::Add(const CLandList& other) {
  for (const CLandEntry& entry : other) {
    CLandEntry& own = Of(entry.m_pType);
    own.m_nReady += entry.m_nReady;
    own.m_nUsed += entry.m_nUsed;
  }
}

void CLandList::AddTotalsAsReady(const CLandList& other) {
  for (const CLandEntry& entry : other) Of(entry.m_pType).m_nReady += entry.GetTotal();
}

void CLandList::AddPairs(const CLandList& other, const std::vector<int>& aPairs) {
  // The pairs follow the entries of the other list, ready at 2i and used at 2i + 1, so the vector
  // needs two numbers for each of them.
  for (int i = 0; i < other.GetListSize(); ++i) {
    // Skipping empty pairs keeps Of from being asked for a type that gains nothing.
    if (aPairs[2 * i] == 0 && aPairs[2 * i + 1] == 0) continue;
    CLandEntry& entry = Of(other[i].m_pType);
    entry.m_nReady += aPairs[2 * i];
    entry.m_nUsed += aPairs[2 * i + 1];
  }
}

void CLandList::AddCargoLandUnits(const CCarryList& cargo) {
  for (const CCarryEntry& carried : cargo) {
    if (carried.m_nKind != kCargoLandUnit) continue;
    int& nUsed = Of(carried.m_pLand).m_nUsed;
    // Unloaded units arrive as used, and what exceeds the limit of the type is dropped.
    // AddCargoLandUnitsAsReady applies no limit.
    nUsed = std::min(nUsed + carried.m_nQuantity, GetMost(*carried.m_pLand));
  }
}

void CLandList::AddCargoLandUnitsAsReady(const CCarryList& cargo) {
  for (const CCarryEntry& carried : cargo)
    if (carried.m_nKind == kCargoLandUnit) Of(carried.m_pLand).m_nReady += carried.m_nQuantity;
}

// ---- removing and moving

void CLandList::Subtract(const CLandList& other) {
  for (const CLandEntry& entry : other) {
    const int i = FindListItem(entry.m_pType);
    if (i < 0) continue;
    m_aEntries[i].m_nReady -= entry.m_nReady;
    m_aEntries[i].m_nUsed -= entry.m_nUsed;
  }
  RemoveEmptyEntries();
}

void CLandList::SubtractReadyOf(const CLandList& other) {
  for (const CLandEntry& entry : other) {
    const int i = FindListItem(entry.m_pType);
    if (i >= 0) m_aEntries[i].m_nReady -= entry.m_nReady;
  }
  RemoveEmptyEntries();
}

void CLandList::RemoveFromEntry(int i, int n) {
  CLandEntry& entry = m_aEntries[i];
  // Used units go first and ready ones make up the rest: taking 5 from 3 ready and 4 used leaves 2
  // ready and none used. Taking more than there is ends at zero.
  const int nFromUsed = std::min(n, entry.m_nUsed);
  entry.m_nUsed -= nFromUsed;
  entry.m_nReady = std::max(entry.m_nReady - (n - nFromUsed), 0);
}

int CLandList::TrimEntry(int i, int n) {
  CLandEntry& entry = m_aEntries[i];
  // The excess has to be computed before the counts change. Ready units are kept first: 6 ready
  // and 5 used trimmed to 8 become 6 and 2, and the result is 3. An entry with fewer than n units
  // keeps them all and gives a negative result.
  const int nExcess = entry.GetTotal() - n;
  entry.m_nReady = std::min(entry.m_nReady, n);
  entry.m_nUsed = std::min(entry.m_nUsed, n - entry.m_nReady);
  return nExcess;
}

int CLandList::MoveUnits(int i, int n, CLandList& other) {
  CLandEntry& entry = m_aEntries[i];
  // Ready units move first, the reverse of RemoveFromEntry: of 3 ready and 4 used, moving 5 takes
  // 3 and 2. The inner max is needed because std::clamp requires that its upper bound is not below
  // the lower one.
  const int nReady = std::clamp(n, 0, std::max(entry.m_nReady, 0));
  const int nUsed = std::clamp(n - nReady, 0, std::max(entry.m_nUsed, 0));
  if (nReady + nUsed == 0) return 0;
  CLandEntry& target = other.Of(entry.m_pType);
  entry.m_nReady -= nReady;
  entry.m_nUsed -= nUsed;
  target.m_nReady += nReady;
  target.m_nUsed += nUsed;
  return nReady + nUsed;
}

void CLandList::MoveCheapestUnits(int n, CLandList& other) {
  RemoveEmptyEntries();
  // An emptied entry must go before the next search, which could otherwise find it again as the
  // cheapest. The loop ends when n units have moved, when no entry is left or when a move takes
  // nothing.
  for (int i; n > 0 && (i = FindLowestSeaCost()) >= 0; RemoveEmptyEntries()) {
    const int nMoved = MoveUnits(i, n, other);
    if (nMoved == 0) break;
    n -= nMoved;
  }
}

void CLandList::MoveAllReadyToUsed() {
  // The exchange reads the ready count and sets it to zero in one step, so no unit is counted
  // twice.
  for (CLandEntry& entry : *this) entry.m_nUsed += std::exchange(entry.m_nReady, 0);
}

void CLandList::MoveAllUsedToReady() {
  for (CLandEntry& entry : *this) entry.m_nReady += std::exchange(entry.m_nUsed, 0);
}

void CLandList::MoveAllUsedToReadyCapped() {
  MoveAllUsedToReady();
  for (CLandEntry& entry : *this)
    if (entry.m_pType->IsRear() && entry.m_nReady > kMaxRear) {
      // The surplus of rear units goes back to used and is not lost: kMaxRear + 7 units end as
      // kMaxRear ready and 7 used.
      entry.m_nUsed = entry.m_nReady - kMaxRear;
      entry.m_nReady = kMaxRear;
    }
}

void CLandList::MarkWorkersUsed() {
  for (CLandEntry& entry : *this) {
    const CLand& land = *entry.m_pType;
    // Units of these types that are already used stay so, which makes a second call harmless.
    if (land.m_bInfantry || land.m_bEngineers || land.m_bBulldozer) entry.m_nUsed += std::exchange(entry.m_nReady, 0);
  }
}

void CLandList::ClearReadyCounts() {
  for (CLandEntry& entry : *this) entry.m_nReady = 0;
}

void CLandList::ClearUsedCounts() {
  for (CLandEntry& entry : *this) entry.m_nUsed = 0;
}

void CLandList::SetReadyCounts(const std::vector<int>& aCounts) {
  // The vector must have a number for each entry, in the order in which GetReadyCounts gives them.
  for (int i = 0; i < GetListSize(); ++i) m_aEntries[i].m_nReady = aCounts[i];
}

std::vector<int> CLandList::GetReadyCounts() const {
  std::vector<int> aCounts;
  for (const CLandEntry& entry : *this) aCounts.push_back(entry.m_nReady);
  return aCounts;
}

void CLandList::SubtractReadyCounts(const std::vector<int>& aCounts) {
  for (int i = 0; i < GetListSize(); ++i) m_aEntries[i].m_nReady -= aCounts[i];
}

void CLandList::SubtractUsedCounts(const std::vector<int>& aCounts) {
  for (int i = 0; i < GetListSize(); ++i) m_aEntries[i].m_nUsed -= aCounts[i];
}

template <class Condition>
void CLandList::ClearIf(Condition condition) {
  // Only the counts become zero; the entries stay, so positions in the list remain valid.
  for (CLandEntry& entry : *this)
    if (condition(*entry.m_pType)) entry.m_nReady = entry.m_nUsed = 0;
}

void CLandList::ClearMaintenanceTroops() {
  ClearIf([](const CLand& land) { return land.m_bMaintenance; });
}

void CLandList::ClearWeaponsWithoutTraction() {
  ClearIf([](const CLand& land) { return land.IsWithoutTraction(); });
}

void CLandList::KeepOnlyWeaponsWithoutTraction() {
  ClearIf([](const CLand& land) { return !land.IsWithoutTraction(); });
}

void CLandList::ClearVehicles() {
  ClearIf([](const CLand& land) { return land.IsVehicle(); });
}

void CLandList::ClearTroopsAndGuns() {
  ClearIf([](const CLand& land) { return land.IsTroops() || land.IsGun(); });
}

void CLandList::ClearRear() {
  ClearIf([](const CLand& land) { return land.IsRear(); });
}

void CLandList::DivideReady(EStockShare share) {
  for (CLandEntry& entry : *this) entry.m_nReady = GetShare(entry.m_nReady, share);
}

void CLandList::ClampCounts() {
  for (CLandEntry& entry : *this) {
    const int nMax = GetMost(*entry.m_pType);
    // Ready and used are limited separately, so one entry may hold up to twice the limit in all;
    // negative counts rise to 0.
    entry.m_nReady = std::clamp(entry.m_nReady, 0, nMax);
    entry.m_nUsed = std::clamp(entry.m_nUsed, 0, nMax);
  }
}
