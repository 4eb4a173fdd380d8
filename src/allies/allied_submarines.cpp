/*
 * Puts Allied submarine squadrons on patrol when a scenario starts, and picks the routes they
 * sail. DeployAlliedSubmarines goes through the forces and lets PutOnPatrol draw a round trip for
 * a squadron from UsaChooseSubRute. A squadron with no base to start from, or no route within its
 * range, stays as it is. At the end the numbers for new Allied forces are stored in the scenario
 * header.
 */
#include "allies/allied_submarines.h"

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/national.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "platform/text.h"

namespace {

// The two bases are opposite corners: the first gives left and bottom, the second right and top.
// If either is missing the rectangle is empty.
CRect GetJapaneseHomeWaters(CKavrelDoc& doc) {
  const CBase* pSouthWest = doc.GetBaseArray().FindByName("沖縄");
  const CBase* pNorthEast = doc.GetBaseArray().FindByName("ｳﾙｯﾌﾟ");
  if (!pSouthWest || !pNorthEast) return {};
  return {pSouthWest->m_ptPos.x, pNorthEast->m_ptPos.y, pNorthEast->m_ptPos.x, pSouthWest->m_ptPos.y};
}

void PutOnPatrol(CKavrelDoc& doc, CForce& squadron, const CRect& homeWaters) {
  // The link serves as the start when no departure is set, so it must be read before it is cleared
  // below.
  const CBasePoint* pFrom = squadron.m_pDeparture ? squadron.m_pDeparture : squadron.m_pLink;
  const CBase* pHome = dynamic_cast<const CBase*>(pFrom);
  CRute* pRute = pHome ? UsaChooseSubRute(doc, *pHome, squadron.GetShips().GetMinRange(), false) : nullptr;
  if (!pRute) return;
  squadron.m_pLink = nullptr;
  squadron.m_ptPos = pRute->PickRandomWaypoint(homeWaters);
  squadron.m_pRute = pRute;
  squadron.SetRute(*pRute);
  squadron.m_nVoyageMode = kVoyageRute;
  squadron.m_bSurfaced = false;
  squadron.PrepareRouteMove();
}

}  // namespace

CRute* UsaChooseSubRute(CKavrelDoc& doc, const CBase& base, int nRangeKm, bool bJapaneseWaters) {
  constexpr int kReserveKm = 1000;  // for the long way from the American coast to the map
  // From there a range of 5000 km admits only routes shorter than 4000 km.
  if (&base == doc.GetOffMapBase(0)) nRangeKm -= kReserveKm;
  CRuteArray found;
  for (CRute* p : doc.GetUsaRuteArray()) {
    if (p->m_pStart != &base || p->m_pEnd != &base || !p->m_bSubmarine || p->m_bUsed) continue;
    if (!bJapaneseWaters && p->m_strName.find("日本本土潜水航路") != std::string::npos) continue;
    if (p->GetLengthKm() < nRangeKm) found.Add(p);
  }
  return found.IsEmpty() ? nullptr : found[Random(found.GetSize() * 10) / 10];
}

void DeployAlliedSubmarines(CKavrelDoc& doc) {
  const CRect homeWaters = GetJapaneseHomeWaters(doc);
  int nSquadrons = 0;
  for (CForce* p : doc.GetForceArray()) {
    if (p->IsJapanese() || p->m_bFleet) continue;
    PutOnPatrol(doc, *p, homeWaters);
    ++nSquadrons;
  }
  // Finds the first gap: if fleets 1, 2 and 4 exist, the number is 3.
  int nFreeFleet = 1;
  while (doc.GetForceArray().FindByName(Format("連合軍第%d艦隊", nFreeFleet))) ++nFreeFleet;
  doc.GetSinarioHeader().m_nAlliedSubmarineNumber = nSquadrons + 1;
  doc.GetSinarioHeader().m_nAlliedFleetNumber = nFreeFleet;
}
