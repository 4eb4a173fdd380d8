#include "data/forces/air_list.h"

#include <algorithm>

#include "data/forces/air_category.h"
#include "data/forces/air_force.h"
#include "data/forces/air_organize.h"
#include "data/forces/ship.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "doc/links.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

namespace {

constexpr int kNameColumns = 14;
constexpr int kMaxStock = 999999;

}  // namespace

void CAirList::Copy(const CAirList& other) {
  m_aEntries = other.m_aEntries;
  ResetExtraCounts();
  m_bCountsLanding = false;
}

void CAirList::Serialize(CArchive& ar) {
  const CNumberLimit limit(ar, kMaxStock);
  CStoredForm form(ar, 1, CStoredForm::kOptional);
  if (!form.Has(1)) return;
  m_aEntries.resize(ar.Count(GetListSize(), 12));
  for (CAirEntry& entry : m_aEntries) ar(entry.m_pType, entry.m_nReady, entry.m_nUsed);
}

void CAirList::FixupLinks(const CArchive& ar) {
  for (CAirEntry& entry : m_aEntries) FixUpLinks(ar, entry.m_pType);
  // A type may be gone, or never have been there.
  std::erase_if(m_aEntries, [](const CAirEntry& entry) { return !entry.m_pType; });
}

// ---- whole lists

void CAirList::SortByReadyDescending() {
  std::stable_sort(begin(), end(), [](const auto& a, const auto& b) { return a.m_nReady > b.m_nReady; });
}

void CAirList::SortFlyingBoatsFirst() {
  auto itNext = begin();
  for (bool CAir::*pMark : {&CAir::m_bPby, &CAir::m_bSunderland, &CAir::m_bPb2y}) {
    const auto it = std::find_if(itNext, end(), [=](const CAirEntry& entry) { return entry.m_pType->*pMark; });
    if (it != end()) std::rotate(itNext, it, it + 1), ++itNext;
  }
  std::stable_sort(itNext, end(), [](const auto& a, const auto& b) {
    return a.m_pType->m_nRequiredPoints > b.m_pType->m_nRequiredPoints;
  });
}

void CAirList::CopyNonEmptyTo(CAirList& other) const {
  other.Copy(*this);
  other.RemoveEmptyEntries();
}

void CAirList::AddAsUsed(const CAirList& other) {
  for (const CAirEntry& entry : other) AddUsed(AddType(entry.m_pType), entry.GetTotal());
}

void CAirList::AddReturnedAircraft(const CAirForceData& unit, CAirList& overflow) {
  for (const CAirForceData::CSlot& slot : unit.m_aSlots) {
    if (!slot.m_pType || slot.m_nCount == 0) continue;
    CAirEntry& entry = Of(slot.m_pType);
    const int nFits = std::clamp(kMaxAircraft - entry.m_nUsed, 0, slot.m_nCount);
    entry.m_nUsed += nFits;
    if (nFits < slot.m_nCount) overflow.Of(slot.m_pType).m_nReady += slot.m_nCount - nFits;
  }
}

int CAirList::HalveAircraft() {
  int nBombers = 0;
  for (CAirEntry& entry : *this) {
    if (entry.m_pType->IsBomber()) nBombers += entry.m_nReady / 2;
    entry.m_nReady -= entry.m_nReady / 2;
    entry.m_nUsed -= entry.m_nUsed / 2;
  }
  return nBombers;
}

void CAirList::ReturnToStockpile() const {
  for (const CAirEntry& entry : *this)
    entry.m_pType->m_nStock = std::min(entry.m_pType->m_nStock + entry.GetTotal(), kMaxStock);
}

void CAirList::AddToTypeTotals() const {
  for (const CAirEntry& entry : *this) entry.m_pType->AddToTotalCount(entry.GetTotal());
}

void CAirList::KeepOnlyTypeOfNation(const CAir& type) {
  std::erase_if(m_aEntries, [&](const CAirEntry& entry) {
    return entry.IsEmpty() || (entry.m_pType != &type && entry.m_pType->m_nNationality == type.m_nNationality);
  });
}

void CAirList::ConvertReadyShare(CAir* pFrom, CAir* pTo, EStockShare share) {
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

int CAirList::SubtractUsed(int i, int n) {
  const int nTaken = std::min(n, m_aEntries[i].m_nUsed);
  m_aEntries[i].m_nUsed -= nTaken;
  return nTaken;
}

void CAirList::RemoveAircraft(int i, int n) { SubtractReady(i, n - SubtractUsed(i, n)); }

void CAirList::ResetExtraCounts() {
  m_bCountsLanding = true;
  for (CAirEntry& entry : *this) entry.m_nLanding = 0;
}

// ---- the submarine-borne type for raids on canals

static bool IsSeiran(const CAir& air) { return air.m_strName == "晴嵐水攻"; }

int CAirList::CountSeiranReady() const { return SumIf(kReady, IsSeiran); }

void CAirList::TakeSeiranReady(int& nAmount) {
  for (CAirEntry& entry : *this) {
    if (!IsSeiran(*entry.m_pType)) continue;
    const int nTaken = std::min(nAmount, entry.m_nReady);
    entry.m_nReady -= nTaken;
    nAmount -= nTaken;
  }
  RemoveEmptyEntries();
}

// ---- losses and service

std::vector<int> CAirList::SaveCounts() const {
  std::vector<int> aCounts;
  for (const CAirEntry& entry : *this) {
    aCounts.push_back(entry.m_nReady);
    aCounts.push_back(entry.m_nUsed);
  }
  return aCounts;
}

void CAirList::RemoveSavedShare(const std::vector<int>& aSaved, CAirList& removed) {
  const auto remove = [](int& nCount, int nSaved) {
    const int nTaken = std::min(nCount, nSaved - nSaved * Random(11) / 100);
    nCount -= nTaken;
    return nTaken;
  };
  for (size_t i = 0; i < m_aEntries.size() && 2 * i + 1 < aSaved.size(); ++i) {
    CAirEntry& entry = m_aEntries[i];
    int nLost = remove(entry.m_nReady, aSaved[2 * i]);
    nLost += remove(entry.m_nUsed, aSaved[2 * i + 1]);
    if (nLost != 0) removed.Of(entry.m_pType).m_nReady = nLost;
  }
}

void CAirList::ServiceUsedAircraft(int nCapacity) {
  for (CAirEntry& entry : *this) {
    int n = std::clamp(kMaxAircraft - entry.m_nReady, 0, std::max(entry.m_nUsed, 0));
    if (!entry.m_pType->IsGuidedMissile()) {
      const int nPoints = std::max(entry.m_pType->m_nMaintenancePoints, 1);
      n = std::clamp(nCapacity / nPoints, 0, n);
      nCapacity -= n * nPoints;
    }
    entry.m_nReady += n;
    entry.m_nUsed -= n;
  }
}

void CAirList::ServiceUsedAircraftInBulk(int nCapacity) {
  const bool bUnlimited = nCapacity == -1;
  for (CAirEntry& entry : *this) {
    const int nPoints = std::max(entry.m_pType->m_nMaintenancePoints, 1);
    const int n = std::min(bUnlimited ? 10000 : nCapacity / nPoints, entry.m_nUsed);
    entry.m_nReady += n;
    entry.m_nUsed -= n;
    if (!bUnlimited) nCapacity -= n * nPoints;
  }
}

void CAirList::CheckFailures(const CAirOrganize& group, CAirForceData& unit, CAirList* pFailures, int nKey,
                             const CDays& date) {
  for (const CAirOrganizeEntry& assigned : group.m_aEntries) {
    const int nAssigned = assigned.m_nAssigned;
    if (nAssigned <= 0) continue;
    CAirEntry& entry = Of(assigned.m_pType);
    entry.m_nReady -= nAssigned;
    if (!pFailures) continue;

    int nFailed = ApplyPercent(nAssigned, assigned.m_pType->GetEffectiveFailureRate(), nKey, date.GetSerial());
    if (nFailed == nAssigned) --nFailed;  // someone always gets away
    Trace<kBreakdowns>(assigned.m_pType, nAssigned, nFailed);
    if (nFailed <= 0) continue;
    entry.m_nUsed += nFailed;
    pFailures->Of(assigned.m_pType).m_nReady += nFailed;
    const int nSlot = unit.FindSlot(assigned.m_pType, assigned.m_nEquipment);
    if (nSlot >= 0) unit.SubtractCount(nSlot, nFailed);
  }
}

// ---- text

std::string CAirList::FormatReadyList() const {
  std::string text;
  for (const CAirEntry& entry : *this) {
    if (!text.empty()) text += "\r\n";
    text += Format("%-*s×%6d機", kNameColumns, entry.m_pType->m_strName, entry.m_nReady);
  }
  return text;
}

void CAirList::FormatTopReady(std::string& text) const {
  CAirList sorted(*this);
  sorted.SortByReadyDescending();
  int nOthers = 0;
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

int CAirListPlus::AddEntry(CAir* pType, CBase* pBase, CShip* pShip) {
  CAirEntry& entry = m_aEntries.emplace_back();
  entry.m_pType = pType;
  entry.m_pBase = pBase;
  entry.m_pShip = pShip;
  return GetListSize() - 1;
}

std::string CAirListPlus::FormatByLocation() const {
  std::string text;
  const CAirEntry* pPrevious = nullptr;
  for (const CAirEntry& entry : *this) {
    if (pPrevious) text += "\r\n";
    if (!pPrevious || pPrevious->m_pBase != entry.m_pBase || pPrevious->m_pShip != entry.m_pShip) {
      std::string place = "国家備蓄";
      if (entry.m_pBase)
        place = entry.m_pBase->GetName();
      else if (entry.m_pShip)
        place = Format("%s %s", entry.m_pShip->m_pClass->GetTypeName(), entry.m_pShip->GetName());
      text += Format("-----%s-----\r\n", place);
    }
    text += Format("%-*s × %3d", kNameColumns, entry.m_pType->m_strName, entry.m_nReady);
    pPrevious = &entry;
  }
  return text;
}

// ---- validation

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
