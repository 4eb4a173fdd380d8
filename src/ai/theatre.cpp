/*
 * Decides which base is the centre of the Allied offensive and lets the player hear of it, rightly
 * or wrongly. The centre and the turn of the next decision are kept in the scenario header, and
 * DecideTheatre changes both. It acts only when that turn is today, so a turn without a call would
 * let the date slip by. ReviewTheatre makes the call and compares the centre before and after.
 */
#include "ai/theatre.h"

#include <algorithm>

#include "ai/landing_forces.h"
#include "allies/theatre_loss.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

namespace {

// There is something left to take around it.
bool IsContested(const CBase& centre) {
  return !centre.IsJapanese() &&
         std::ranges::any_of(centre.m_aFirstClassBases, [](const CBase* p) { return p->IsJapanese(); });
}

// And a landing would win it.
bool CanGoOn(const CLandingForces& forces, const CBase& centre) {
  return std::ranges::any_of(centre.m_aFirstClassBases,
                             [&](const CBase* p) { return p->IsJapanese() && forces.FindWinning(*p) > 0; });
}

// In the order of the war.
CBaseArray GetCandidates(CKavrelDoc& doc) {
  CBaseArray centres;
  for (CBase* p : doc.GetBaseArray().GetSectorCentres())
    if (!IsSnowedIn(doc, *p)) centres.Add(p);
  // ChooseTheatre stops at the first good one, so the sector number is the order of preference.
  centres.SortBySectorNumber();
  return centres;
}

// The first decision of a scenario. 0: there is none yet, as long as America hasn't entered the war; or none at all.
int GetFirstDecision(CKavrelDoc& doc) {
  constexpr int kBetween = 10;
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const CNational* const pUsa = doc.GetNational(kNationUsa);
  if (TraceIf<kTheatreNever>(header.GetStartDate().m_nYear > 1944) ||
      TraceIf<kTheatreBeforeWar>(!pUsa || !pUsa->IsAlliedPower()))
    return 0;
  // Tomorrow at the earliest, because DecideTheatre tests for the exact turn. A start on turn 0
  // and war from turn 1 give 11 on date 5, but 21 on date 20.
  return std::max({header.m_nStartTurn + kBetween, pUsa->m_nWarStartTurn + kBetween, header.m_nDate + 1});
}

bool IsNeeded(CKavrelDoc& doc, const CBase& centre) { return IsContested(centre) && IsHeldByMarines(doc, centre); }

}  // namespace

CBase* ChooseTheatre(CKavrelDoc& doc, const CLandingForces& forces) {
  CBase* pFirst = nullptr;
  for (CBase* p : GetCandidates(doc)) {
    if (TraceIf<kTheatreIgnored>(!IsNeeded(doc, *p), p)) continue;
    const bool bGoesOn = CanGoOn(forces, *p);
    Trace<kTheatreContested>(p, bGoesOn ? "流動状態" : "固定状態", p->m_aFirstClassBases);
    if (bGoesOn) return p;
    // Kept in reserve in case no centre offers a landing that would win.
    if (!pFirst) pFirst = p;
  }
  return pFirst;
}

bool DecideTheatre(CKavrelDoc& doc) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  if (header.m_nTheatreDecisionTurn == 0) header.m_nTheatreDecisionTurn = GetFirstDecision(doc);
  Trace<kTheatre>(header.m_pTheatreCentre, CDays(header.m_nDate), header.m_nDate, CDays(header.m_nTheatreDecisionTurn),
                  header.m_nTheatreDecisionTurn);
  if (TraceIf<kTheatreNotNow>(header.m_nTheatreDecisionTurn != header.m_nDate)) return false;
  // Set before the centre is examined, so that every way out below has a next date. The division
  // cuts to 0, 1 or 2: a draw of 24 gives 11 turns.
  header.m_nTheatreDecisionTurn += 9 + Random(30) / 10;

  const CLandingForces forces(doc);
  CLink<CBase>& pCentre = header.m_pTheatreCentre;
  const bool bOddMonth = CDays(header.m_nDate).m_nMonth % 2 != 0;
  // In odd months a centre that still promises a win stays, and false keeps ReviewTheatre silent.
  // In even months a lower sector can replace it.
  if (bOddMonth && pCentre && IsNeeded(doc, *pCentre) && CanGoOn(forces, *pCentre)) return false;
  CBase *const pHome = doc.GetOffMapBase(kUsWestPort), *const pBest = ChooseTheatre(doc, forces);
  CBase* const pNew = pBest ? pBest : pHome;
  Trace<kTheatreChosen>(pCentre, pNew);
  // From one theatre to the next they go home first.
  if (pNew != pCentre) pCentre = !pCentre || pCentre->m_bOffMap ? pNew : pHome;
  return true;
}

void ReviewTheatre(CKavrelDoc& doc, CStage& stage) {
  constexpr int kHeardOf = 60, kRight = 95;  // percent
  const CLink<CBase>& pCentre = doc.GetSinarioHeader().m_pTheatreCentre;
  // A plain pointer, because pCentre refers to the link that DecideTheatre may change.
  const CBase* const pBefore = pCentre;
  // The decision stands first in the condition, so it is taken even when the player hears nothing.
  if (!DecideTheatre(doc) || Random(100) >= kHeardOf) return;
  const bool bRight = Random(100) < kRight;
  // True for no change rightly reported and for a change wrongly denied. A false alarm has no new
  // base to name, so it gets the vague report, as a return home does.
  if ((pCentre == pBefore) == bRight)
    stage.Show({.strText = "連合軍の戦略方針はいまだ変化の兆候なし。"});
  else if (pCentre == pBefore || !pCentre || pCentre->m_bOffMap)
    stage.Show({.strText = "連合軍の戦略方針に変化の兆候あり。"});
  else
    stage.Show({.strText = "連合軍は攻勢正面を" + FullWidth(pCentre->GetName()) + "に転換せしとの情報あり。"});
}

bool IsSnowedIn(CKavrelDoc& doc, const CBase& base) {
  constexpr int kKuriles = 8;
  return base.m_nSector == kKuriles && CDays(doc.GetSinarioHeader().m_nDate).GetSeason() == kWinter;
}
