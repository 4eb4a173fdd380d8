/*
 * Moves aircraft between the ready and used counts of a list, services them at the end of a turn,
 * and formats and checks the list. Entries are addressed by index, so an index is no longer valid
 * after RemoveEmptyEntries. Flown aircraft are added as used and become ready again through one of
 * the two service methods, which spend a capacity from the front of the list on. After loading,
 * FixupLinks must run before the entries' types are used.
 */
#include "data/forces/air_list.h"

#include <algorithm>

#include "data/world/base.h"
#include "doc/links.h"
#include "platform/trace_lines.h"

namespace {

constexpr int kNameColumns = 14;

}  // namespace

void CAirList::Serialize(CArchive& ar) {
  const CNumberLimit limit(ar, kMostInStock);
  CStoredForm form(ar, 1, CStoredForm::kOptional);
  // Without stored data the list is left as it stands.
  if (!form.Has(1)) return;
  m_aEntries.resize(ar.Count(GetListSize(), 12));
  for (CAirEntry& entry : m_aEntries) ar(entry.m_pType, entry.m_nReady, entry.m_nUsed);
}

void CAirList::FixupLinks(const CArchive& ar) {
  // Entries whose type isn't found are dropped, because the other methods use m_pType without a
  // check.
  for (CAirEntry& entry : m_aEntries) FixUpLinks(ar, entry.m_pType);
  // A type may be gone, or never have been there.
  std::erase_if(m_aEntries, [](const CAirEntry& entry) { return !entry.m_pType; });
}

// ---- whole lists

void CAirList::SortByReadyDescending() {
  std::stable_sort(begin(), end(), [](const auto& a, const auto& b) { return a.m_nReady > b.m_nReady; });
}

void CAirList::AddAsUsed(const CAirList& other) {
  // Ready and used aircraft both arrive as used, and AddUsed cuts them off at 999: 20 added to 990
  // leave 999.
  for (const CAirEntry& entry : other) AddUsed(AddType(entry.m_pType), entry.GetTotal());
}

void CAirList::ReturnToStockpile() const {
  for (const CAirEntry& entry : *this) entry.m_pType->AddStock(entry.GetTotal());
}

void CAirList::ConvertReadyShare(CAir* pFrom, CAir* pTo, EStockShare share) {
  // Without an entry for pFrom nothing is converted, but empty entries are still removed.
  const int i = FindType(pFrom);
  if (i >= 0) {
    const int n = GetShare(m_aEntries[i].m_nReady, share);
    m_aEntries[i].m_nReady -= n;
    Of(pTo).m_nReady += n;
  }
  RemoveEmptyEntries();
}

// ---- one entry

void CAirList::SubtractReady(int i, int n) { m_aEntries[i].m_nReady = std::max(m_aEntries[i].m_nReady - n, 0); }

void CAirList::AddUsed(int i, int n) { m_aEntries[i].m_nUsed = std::min(m_aEntries[i].m_nUsed + n, kMaxAircraft); }

// The result can be less than n; RemoveAircraft takes the rest from the ready ones.
int CAirList::SubtractUsed(int i, int n) {
  const int nTaken = std::min(n, m_aEntries[i].m_nUsed);
  m_aEntries[i].m_nUsed -= nTaken;
  return nTaken;
}

// With 5 used and 8 ready, removing 7 takes the 5 used and 2 ready, which leaves 6 ready.
void CAirList::RemoveAircraft(int i, int n) { SubtractReady(i, n - SubtractUsed(i, n)); }

// ---- the submarine-borne type for raids on canals

static bool IsSeiran(const CAir& air) { return air.m_strName == "晴嵐水攻"; }

int CAirList::CountSeiranReady() const { return SumIf(kReady, IsSeiran); }

// The amount asked for is counted down in place, so afterwards nAmount holds what could not be
// supplied.
void CAirList::TakeSeiranReady(int& nAmount) {
  for (CAirEntry& entry : *this) {
    if (!IsSeiran(*entry.m_pType)) continue;
    const int nTaken = std::min(nAmount, entry.m_nReady);
    entry.m_nReady -= nTaken;
    nAmount -= nTaken;
  }
  RemoveEmptyEntries();
}

// ---- service

void CAirList::ServiceUsedAircraft(int nCapacity) {
  for (CAirEntry& entry : *this) {
    // Guided missiles cost no points, so they are serviced even when the capacity is spent.
    const int nPoints = entry.m_pType->IsGuidedMissile() ? 0 : entry.m_pType->m_nMaintenancePoints;
    // Ready aircraft may not pass 999: with 990 ready and 20 used, at most 9 are serviced and the
    // rest stay used.
    int n = std::clamp(kMaxAircraft - entry.m_nReady, 0, std::max(entry.m_nUsed, 0));
    // A capacity of 50 at 8 points each services 6 aircraft. The 2 points left go on to later
    // entries, where a cheaper type may still use them.
    if (nPoints > 0) n = std::clamp(nCapacity / nPoints, 0, n);
    nCapacity -= n * nPoints;
    entry.m_nReady += n;
    entry.m_nUsed -= n;
  }
}

void CAirList::ServiceUsedAircraftInBulk(int nCapacity) {
  const bool bUnlimited = nCapacity == -1;
  for (CAirEntry& entry : *this) {
    // At least one point each, which also keeps the division below from dividing by zero.
    const int nPoints = std::max(entry.m_pType->m_nMaintenancePoints, 1);
    // Unlike ServiceUsedAircraft, this doesn't hold the ready count to 999.
    const int n = std::min(bUnlimited ? 10000 : nCapacity / nPoints, entry.m_nUsed);
    entry.m_nReady += n;
    entry.m_nUsed -= n;
    if (!bUnlimited) nCapacity -= n * nPoints;
  }
}

// ---- text

std::string CAirList::FormatReadyList() const {
  std::string text;
  for (const CAirEntry& entry : *this) {
    // The break goes before every line but the first, so the text doesn't end in one.
    if (!text.empty()) text += "\r\n";
    text += Format("%-*s×%6d機", kNameColumns, entry.m_pType->m_strName, entry.m_nReady);
  }
  return text;
}

void CAirList::FormatTopReady(std::string& text) const {
  // Sorts a copy, as the order of the list itself decides who is serviced first.
  CAirList sorted(*this);
  sorted.SortByReadyDescending();
  int nOthers = 0;
  // Sorted downwards, the first entry without ready aircraft ends the list. The first five get
  // lines of their own, the rest are summed into one.
  for (int i = 0; i < sorted.GetListSize() && sorted[i].m_nReady > 0; ++i) {
    if (i < 5)
      text += Format("\n%-*s%4d", kNameColumns, sorted[i].m_pType->m_strName, sorted[i].m_nReady);
    else
      nOthers += sorted[i].m_nReady;
  }
  if (nOthers > 0) text += Format("\n%-*s%4d", kNameColumns, "その他", nOthers);
}

void CAirList::TraceEntries(const CTraceList& lines) const {
  for (const CAirEntry& entry : *this) lines.Add<kListAircraft>(entry.m_pType, entry.m_nReady, entry.m_nUsed);
}

// ---- validation

static CRefusal ValidateType(const CAir& air) {
  if (!air.IsJapanese()) return "日本以外の航空機は配置不可";
  return air.IsEngineAvailable() ? nullptr : CAirList::kNoEngineYet;
}

// The checks run in a fixed order and the first fault is returned. Without a base the port check
// is skipped.
CRefusal CAirList::ValidateForBase(const CBase* pBase) const {
  if (HasDuplicateTypes()) return "同じ航空機が複数配置されています";
  if (FindIf([](const CAirEntry& entry) { return entry.IsEmpty(); }) >= 0) return "数量が０の航空機があります";
  if (FindIf([](const CAirEntry& entry) { return entry.m_nReady > kMaxAircraft; }) >= 0)
    return "１航空機の未飛行最大は999迄です";
  const bool bNoPort = pBase && pBase->m_nPortSize == kNoPort;
  for (const CAirEntry& entry : *this) {
    if (bNoPort && entry.m_pType->IsSeaplane()) return "泊地のない根拠地に水上機がいます";
    if (const CRefusal why = ValidateType(*entry.m_pType)) return why;
  }
  return nullptr;
}

CRefusal CAirList::ValidateTypes() const {
  for (const CAirEntry& entry : *this)
    if (const CRefusal why = ValidateType(*entry.m_pType)) return why;
  return nullptr;
}
