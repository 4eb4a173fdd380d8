/*
 * Owns the campaign, the working state and the map data, and gives access to the records by index.
 * One macro generates the same set of methods for each kind of record, with overloads of Added and
 * SwapNumbers for the kinds that need more. A removal first clears the links to the record, then
 * retires it and parks it in m_aRemoved, where it stays readable until DropRemoved. Replacing the
 * campaign follows the same path for the whole of it.
 */
#include "doc/kavrel_doc.h"

#include <algorithm>
#include <utility>

#include "data/world/base.h"
#include "doc/campaign.h"
#include "doc/frame_link.h"
#include "doc/map_data.h"
#include "doc/special_types.h"
#include "doc/work_state.h"

namespace {
CKavrelDoc* g_pActiveDoc = nullptr;
}

// SetActiveDoc must have been given a document before this is called, since the pointer is not
// tested.
CKavrelDoc& ActiveDoc() { return *g_pActiveDoc; }
void SetActiveDoc(CKavrelDoc* pDoc) { g_pActiveDoc = pDoc; }
CKavrelDoc& DocOf(const CArchive& ar) { return static_cast<CKavrelDoc&>(*ar.GetDocument()); }

CKavrelDoc::CKavrelDoc()
    : m_pCampaign(std::make_unique<CCampaign>()),
      m_pWork(std::make_unique<CWorkState>()),
      m_pMapData(std::make_unique<CMapData>()) {}

// Another document may be active by now, and that one must stay so.
CKavrelDoc::~CKavrelDoc() {
  if (g_pActiveDoc == this) g_pActiveDoc = nullptr;
}

// Most references are links. The nations' reserves count weapon series by their place in the array.
template <class Record>
static void SwapNumbers(CCampaign&, int, int) {}
template <>
void SwapNumbers<CLandBlock>(CCampaign& campaign, int i, int j) {
  // A reserve too short for both numbers is left alone: swapping 2 and 5 needs a length of at
  // least 6.
  for (CNational* p : campaign.m_aNationals)
    if (std::max(i, j) < p->m_Stock.GetSeriesLength()) std::swap(p->m_Stock.m_aSeries[i], p->m_Stock.m_aSeries[j]);
}

template <class Record>
static Record& Added(CCampaign&, Record& record) {
  return record;
}
// Map and off-map bases share one class, so the array that holds the new base decides the flag.
static CBase& Added(CCampaign& campaign, CBase& base) {
  base.m_bOffMap = campaign.m_aOffMapBases.Contains(&base);
  return base;
}
// The block is already in the array, so each reserve is resized to the new count and the block's
// number is a valid index there.
static CLandBlock& Added(CCampaign& campaign, CLandBlock& block) {
  for (CNational* p : campaign.m_aNationals) p->m_Stock.m_aSeries.resize(campaign.m_aLandBlocks.GetSize());
  return block;
}

// The record counts as gone at once, but stays readable for whoever is in the middle of something with it.
template <class Record>
static std::shared_ptr<void> Retired(std::unique_ptr<Record> pRecord) {
  // As a shared_ptr<void> the record still gets its own destructor, so one list can hold records
  // of different classes.
  if (pRecord) pRecord->Retire();
  return pRecord;
}

#define DEFINE_ACCESS(One, Several, Record, Type)                                                    \
  Type& CKavrelDoc::Get##One##Array() { return m_pCampaign->m_a##Several; }                          \
  int CKavrelDoc::Get##One##Count() { return m_pCampaign->m_a##Several.GetSize(); }                  \
  Record* CKavrelDoc::Get##One(int i) { return m_pCampaign->m_a##Several.GetAt(i); }                 \
  int CKavrelDoc::Get##One##Index(const Record* p) { return m_pCampaign->m_a##Several.IndexOf(p); }  \
  Record& CKavrelDoc::Add##One() { return Added(*m_pCampaign, m_pCampaign->m_a##Several.AddNew()); } \
  void CKavrelDoc::Remove##One(int i) {                                                              \
    ForgetRecord(Get##One(i));                                                                       \
    m_aRemoved.push_back(Retired(m_pCampaign->m_a##Several.Release(i)));                             \
  }                                                                                                  \
  void CKavrelDoc::Swap##Several(int i, int j) {                                                     \
    m_pCampaign->m_a##Several.Swap(i, j);                                                            \
    SwapNumbers<Record>(*m_pCampaign, i, j);                                                         \
  }
// In Remove, ForgetRecord runs while the record is still in its array, since it looks there to
// tell an army from the rest.
DOC_RECORD_KINDS(DEFINE_ACCESS)
#undef DEFINE_ACCESS

CSinarioHeader& CKavrelDoc::GetSinarioHeader() { return m_pCampaign->m_SinarioHeader; }
CWeather& CKavrelDoc::GetWeather() { return m_pCampaign->m_Weather; }
CHistoryArray& CKavrelDoc::GetHistoryArray() { return m_pCampaign->m_aHistory; }
CAutoAirForce& CKavrelDoc::GetAutoAirForce() { return m_pCampaign->m_AutoAirForce; }

int CKavrelDoc::GetAnyBaseCount() { return GetBaseCount() + GetOffMapBaseCount(); }

// With 100 map bases and 5 off-map ones, 0 to 99 are map bases, 100 to 104 off-map bases, and
// forces start at 105. Adding a base therefore shifts the numbers behind it.
CBase* CKavrelDoc::GetAnyBase(int i) { return i < GetBaseCount() ? GetBase(i) : GetOffMapBase(i - GetBaseCount()); }

int CKavrelDoc::GetAnyBaseIndex(const CBase* pBase) {
  if (const int i = GetBaseIndex(pBase); i >= 0) return i;
  const int i = GetOffMapBaseIndex(pBase);
  // The -1 of an absent base is passed on before the offset is added, or it would turn into the
  // number of the last map base.
  return i < 0 ? -1 : GetBaseCount() + i;
}

CBasePoint* CKavrelDoc::GetBaseOrForce(int i) {
  if (i < GetAnyBaseCount()) return GetAnyBase(i);
  return GetForce(i - GetAnyBaseCount());
}

int CKavrelDoc::GetBaseOrForceIndex(const CBasePoint* pPoint) {
  if (!pPoint) return -1;
  if (pPoint->IsBase()) return GetAnyBaseIndex(pPoint->AsBase());
  const int i = pPoint->IsForce() ? GetForceIndex(pPoint->AsForce()) : -1;
  return i < 0 ? -1 : GetAnyBaseCount() + i;
}

// Links are dropped while the old campaign is still in place. It is then parked instead of
// destroyed, so pointers held by a caller can still be read. The special types come last because
// they are looked up in the new campaign.
void CKavrelDoc::ReplaceCampaign(std::unique_ptr<CCampaign> pCampaign) {
  ForgetAllRecords();
#define RETIRE_ALL(One, Several, Record, Type) \
  for (Record * p : m_pCampaign->m_a##Several) p->Retire();
  DOC_RECORD_KINDS(RETIRE_ALL)
#undef RETIRE_ALL
  m_aRemoved.push_back(std::exchange(m_pCampaign, std::move(pCampaign)));
  CacheSpecialTypes(*this);
}

// The caller owns what it gets; no record is retired and no link is cleared here.
std::unique_ptr<CCampaign> CKavrelDoc::ReleaseCampaign() {
  return std::exchange(m_pCampaign, std::make_unique<CCampaign>());
}

void CKavrelDoc::ForgetRecord(const void* pRecord) {
  if (!pRecord) return;
  CArchive ar = CArchive::Forgetting(pRecord, this);
  // Armies come and go in every turn, and only armies know them.
  CArmyArray& armies = m_pCampaign->m_aArmies;
  if (armies.Contains(static_cast<const CArmy*>(pRecord)))
    armies.FixupLinks(ar);
  else
    m_pCampaign->FixupAllLinks(ar);
  // The working state holds links of its own, which the walk through the campaign does not cover.
  m_pWork->Forget(ar);
  ForgetSpecialType(pRecord);
}

void CKavrelDoc::ForgetAllRecords() {
  // The :: picks the function that tells the windows; without it the method would call itself.
  if (g_pActiveDoc == this) ::ForgetAllRecords();
  m_pWork = std::make_unique<CWorkState>();
}
