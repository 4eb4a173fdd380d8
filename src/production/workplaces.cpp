/*
 * Does the work that mines and factories share: choosing the bases of one phase, setting their
 * operating rates and ordering expansions. It reaches the data through the member pointers in
 * CWorkplaceFields, so the same code serves both kinds. The constructor picks and sorts the bases;
 * the orders then change the flags of a base, call Forecast, which the derived class supplies, and
 * announce the changed base. At the end of the phase TurnExpansionFlags passes the orders on to
 * the next chance.
 */
#include "production/workplaces.h"

#include <algorithm>

#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "doc/base_nation.h"
#include "doc/kavrel_doc.h"
#include "doc/railways.h"
#include "ui/data_watcher.h"

bool IsExpansionTurn(CKavrelDoc& doc) {
  const int nTurn = CDays(doc.GetSinarioHeader().m_nDate).m_nTurn;
  return nTurn == 1 || nTurn == 6;
}

void ApplyRateToCivilLevel(CBase& base, int nRate) {
  // A rate of 100 matches no case and leaves the level as it is.
  switch (nRate) {
    case 0:
      return base.RaiseCivilLevel(2);
    case 50:
      return base.RaiseCivilLevel(1);
    case 150:
      base.LowerCivilLevel(1);
      return;
    case 200:
      base.LowerCivilLevel(2);
      return;
  }
}

CWorkplaces::CWorkplaces(CKavrelDoc& doc, const CWorkplaceFields& fields, int nLastKind, bool bCentral,
                         bool bPhaseStart)
    : m_doc(doc), m_fields(fields), m_bCentral(bCentral), m_bExpansionTurn(IsExpansionTurn(doc)) {
  // Has to run first, because the selection below reads m_bRailLinked.
  MarkRailLinksToTokyo(doc);
  for (CBase* p : doc.GetBaseArray())
    if (p->IsJapanese() && p->m_bRailLinked == bCentral && p->*fields.pKind >= 0 && p->*fields.pKind <= nLastKind)
      m_aBases.push_back(p);
  std::ranges::stable_sort(m_aBases, {}, [&](const CBase* p) { return p->*fields.pKind; });
  if (!bPhaseStart) return;
  for (CBase* p : m_aBases) {
    // Old orders are cleared only when new ones can be given; on other turns they must stay.
    if (m_bExpansionTurn) p->*fields.pExpanding = false;
    if (CheckRate(*p)) p->*fields.pRate = kAllyRate;
  }
}

std::vector<CBase*> CWorkplaces::GetBases(int nKind) const {
  std::vector<CBase*> aBases;
  std::ranges::copy_if(m_aBases, std::back_inserter(aBases),
                       [&](const CBase* p) { return nKind == kAllKinds || GetKind(*p) == nKind; });
  return aBases;
}

bool CWorkplaces::IsExpanding(const CBase& base) const {
  // On an expansion turn the order just given counts, on the others the one settled at the last
  // chance.
  return m_bExpansionTurn ? base.*m_fields.pExpanding : base.*m_fields.pExpanded;
}

// ---- orders

CRefusal CWorkplaces::CheckRate(const CBase& base) const {
  const CNational* const pNation = GetBaseNation(m_doc, base);
  const bool bOwn = !pNation || pNation == m_doc.GetNational(kNationJapan) ||
                    pNation == m_doc.GetNational(kNationManchukuo) || pNation->m_nState != kAllyOfJapan;
  return bOwn ? nullptr : "同盟国は操業率変更不可";
}

void CWorkplaces::ForceRate(CBase& base, int nRate) {
  // An unchanged rate is not announced. Forecast is left to the callers, so that SetRates needs it
  // only once for many bases.
  if (base.*m_fields.pRate == nRate) return;
  base.*m_fields.pRate = nRate;
  NotifyDataChanged(kBaseChanged, &base);
}

bool CWorkplaces::SetRate(CBase& base, int nRate) {
  if (CheckRate(base) || GetRate(base) == nRate) return false;
  ForceRate(base, nRate);
  Forecast();
  return true;
}

void CWorkplaces::SetRates(int nKind, int nRate) {
  for (CBase* p : GetBases(nKind))
    if (!CheckRate(*p)) ForceRate(*p, nRate);
  Forecast();
}

bool CWorkplaces::Expand(CBase& base) {
  if (!m_bExpansionTurn || IsExpanding(base) || CheckExpansion(base)) return false;
  base.*m_fields.pExpanding = true;
  Forecast();
  NotifyDataChanged(kBaseChanged, &base);
  return true;
}

void CWorkplaces::CancelExpansion(CBase& base) {
  if (!m_bExpansionTurn || !IsExpanding(base)) return;
  base.*m_fields.pExpanding = false;
  Forecast();
  NotifyDataChanged(kBaseChanged, &base);
}

bool CWorkplaces::TurnExpansionFlags(CBase& base) {
  const bool bExpanding = base.*m_fields.pExpanding;
  // Read before pExpanded is overwritten: a base that expanded last time and does so now gives
  // true, while a pause in between starts the count anew.
  const bool bAgain = bExpanding && base.*m_fields.pExpanded;
  base.*m_fields.pExpandedAgain = bAgain;
  base.*m_fields.pExpanded = bExpanding;
  return bAgain;
}
