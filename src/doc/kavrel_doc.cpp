#include "doc/kavrel_doc.h"

#include <utility>

#include "data/forces/army.h"
#include "data/forces/ship.h"
#include "data/world/base.h"
#include "doc/campaign.h"
#include "doc/special_types.h"
#include "doc/work_state.h"

namespace {
CKavrelDoc* g_pActiveDoc = nullptr;
}

CKavrelDoc& ActiveDoc() { return *g_pActiveDoc; }
void SetActiveDoc(CKavrelDoc* pDoc) { g_pActiveDoc = pDoc; }
CKavrelDoc& DocOf(const CArchive& ar) { return static_cast<CKavrelDoc&>(*ar.GetDocument()); }

CKavrelDoc::CKavrelDoc() : m_pCampaign(std::make_unique<CCampaign>()), m_pWork(std::make_unique<CWorkState>()) {}

CKavrelDoc::~CKavrelDoc() {
  if (g_pActiveDoc == this) g_pActiveDoc = nullptr;
}

#define DEFINE_ACCESS(One, Several, Record, Type)                                                   \
  Type& CKavrelDoc::Get##One##Array() { return m_pCampaign->m_a##Several; }                         \
  int CKavrelDoc::Get##One##Count() { return m_pCampaign->m_a##Several.GetSize(); }                 \
  Record* CKavrelDoc::Get##One(int i) { return m_pCampaign->m_a##Several.GetAt(i); }                \
  int CKavrelDoc::Get##One##Index(const Record* p) { return m_pCampaign->m_a##Several.IndexOf(p); } \
  Record& CKavrelDoc::Add##One() { return m_pCampaign->m_a##Several.AddNew(); }                     \
  void CKavrelDoc::Remove##One(int i) {                                                             \
    ForgetRecord(Get##One(i));                                                                      \
    m_pCampaign->m_a##Several.RemoveAt(i);                                                          \
  }                                                                                                 \
  void CKavrelDoc::Swap##Several(int i, int j) { m_pCampaign->m_a##Several.Swap(i, j); }
DOC_RECORD_KINDS(DEFINE_ACCESS)
#undef DEFINE_ACCESS

CSinarioHeader& CKavrelDoc::GetSinarioHeader() { return m_pCampaign->m_SinarioHeader; }
CWeather& CKavrelDoc::GetWeather() { return m_pCampaign->m_Weather; }
CHistoryArray& CKavrelDoc::GetHistoryArray() { return m_pCampaign->m_aHistory; }
CAutoAirForce& CKavrelDoc::GetAutoAirForce() { return m_pCampaign->m_AutoAirForce; }

int CKavrelDoc::GetAnyBaseCount() { return GetBaseCount() + GetOffMapBaseCount(); }

CBase* CKavrelDoc::GetAnyBase(int i) { return i < GetBaseCount() ? GetBase(i) : GetOffMapBase(i - GetBaseCount()); }

int CKavrelDoc::GetAnyBaseIndex(const CBase* pBase) {
  if (const int i = GetBaseIndex(pBase); i >= 0) return i;
  const int i = GetOffMapBaseIndex(pBase);
  return i < 0 ? -1 : GetBaseCount() + i;
}

int CKavrelDoc::GetBaseOrForceCount() { return GetAnyBaseCount() + GetForceCount(); }

CBasePoint* CKavrelDoc::GetBaseOrForce(int i) {
  if (i < GetAnyBaseCount()) return GetAnyBase(i);
  return GetForce(i - GetAnyBaseCount());
}

int CKavrelDoc::GetBaseOrForceIndex(const CBasePoint* pPoint) {
  if (!pPoint) return -1;
  if (pPoint->IsBase()) return GetAnyBaseIndex(static_cast<const CBase*>(pPoint));
  const int i = pPoint->IsForce() ? GetForceIndex(static_cast<const CForce*>(pPoint)) : -1;
  return i < 0 ? -1 : GetAnyBaseCount() + i;
}

void CKavrelDoc::ReplaceCampaign(std::unique_ptr<CCampaign> pCampaign) {
  m_pWork = std::make_unique<CWorkState>();
  m_pCampaign = std::move(pCampaign);
  CacheSpecialTypes(*this);
}

std::unique_ptr<CCampaign> CKavrelDoc::ReleaseCampaign() {
  return std::exchange(m_pCampaign, std::make_unique<CCampaign>());
}

void CKavrelDoc::ForgetRecord(const void* pRecord) {
  if (!pRecord) return;
  CArchive ar = CArchive::Forgetting(pRecord, this);
  m_pCampaign->FixupAllLinks(ar);
}
