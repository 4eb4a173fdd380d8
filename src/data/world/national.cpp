/*
 * Changes and stores what a nation holds and where it stands towards Japan. Its stored form has
 * grown in 16 steps, and each step's fields follow those of the one before, so a new field belongs
 * at the end under the next number. After something has been removed from the document, FixupLinks
 * brings the forces and the weapon reserve into line with what is left.
 */
#include "data/world/national.h"

#include <algorithm>

#include "doc/kavrel_doc.h"

// A level already above 100 stays as it is; it is not pulled down.
void CNational::RaiseCivilLevel() {
  if (m_nCivilLevel < 100) ++m_nCivilLevel;
}

void CNational::AddProJapan(int n) { m_nProJapan = std::min(m_nProJapan + n, 100); }

void CNational::SubtractProJapan(int n) { m_nProJapan = std::max(m_nProJapan - n, 0); }

void CNational::ClearWarFlags() {
  m_bJapanDeclaredWar = false;
  m_bAidRequested = false;
  m_bActed = false;
  m_bAlliedNow = false;
  m_bAnnexedNow = false;
}

void CNational::FixupLinks(const CArchive& ar) {
  m_LandList.FixupLinks(ar);
  m_AirList.FixupLinks(ar);
  // The reserve counts weapon lines by their place in the document's array.
  if (!ar.GetForgotten()) return;
  const int i = DocOf(ar).GetLandBlockIndex(static_cast<const CLandBlock*>(ar.GetForgotten()));
  if (i >= 0 && i < m_Stock.GetSeriesLength()) m_Stock.m_aSeries.erase(m_Stock.m_aSeries.begin() + i);
}

void CNational::Serialize(CArchive& ar) {
  CBasePoint::Serialize(ar);
  CStoredForm form(ar, 16);
  form(m_nState, m_LandList, m_Stockpile, m_AirList);
  form.SinceOrKeep(2, m_nAirManHours, m_nLandManHours);
  form.SinceOrKeep(3, m_Stock);
  form.SinceOrKeep(4, m_nWarStartTurn);
  form.SinceOrKeep(5, m_nCivilLevel);
  // A reserved place still takes its position in the stream, so it has to stay ahead of the field
  // that follows.
  if (form.Has(6)) form.Reserved();
  form.SinceOrKeep(6, m_nMerchantShipsSunk);
  if (form.Has(7)) form.Reserved();
  form.SinceOrKeep(8, m_nProJapan);
  form.SinceOrKeep(9, m_nWithdrawalTurns, m_bJapanDeclaredWar);
  form.SinceOrKeep(10, m_bTreaty, m_nPeaceTerms);
  form.SinceOrKeep(11, m_bAidRequested, m_nFoundingStage, m_nPeaceLevel, m_bActed);
  if (form.Has(12)) form.Reserved();
  form.SinceOrKeep(13, m_bAlliedNow, m_bAnnexedNow);
  form.SinceOrKeep(14, m_nMediation, m_nWarMorale);
  form.SinceOrKeep(15, m_bShipsTaken);
  form.SinceOrKeep(16, m_nMediator);
  ar.LimitKind(m_nState, kNationStateCount, kNeutralNation);
  ar.LimitKind(m_nCivilLevel, 201, 200);  // statements of the president carry it beyond 100
  ar.LimitKind(m_nMediator, kNationCount, -1);
  ar.LimitKind(m_nMediation, kMediationDone + 1);
  constexpr int kPeaceTerms = 9;
  ar.LimitKind(m_nPeaceTerms, kPeaceTerms);
}

// An ally at 9 stays at 9, but one at 10 can fall to 0 when n is 10 or more. Japan is left out by
// its place, since a nation's state starts as kAllyOfJapan.
void CNationalArray::DecreaseProJapan(int n) {
  for (CNational* pNational : *this)
    if (pNational != GetAt(kNationJapan) && pNational->m_nState == kAllyOfJapan && pNational->m_nProJapan > 9)
      pNational->SubtractProJapan(n);
}
