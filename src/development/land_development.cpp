/*
 * Develops land weapons in three categories, each weapon passing through a prototype before it can
 * be produced. The constructor fills and sorts the queues and gives each idle line its next
 * weapon. Advance adds the points of a phase and changes the state, while Cancel drops a weapon
 * that has its prototype. Both use TakeNext to go on, and they must change the old weapon's state
 * before that call.
 */
#include "development/land_development.h"

#include <algorithm>

#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "doc/kavrel_doc.h"
#include "doc/phase_news.h"

CDevelopmentItem GetDevelopmentItem(const CLand& land) {
  return {land.m_strName, DevelopmentStateNames[land.m_nDevelopmentState], land.m_nCurrentPoints,
          land.m_nRequiredPoints};
}

static void AddNews(CKavrelDoc& doc, CLand& land, int nResult) {
  CHistory* const pNews = GetPhaseNews(doc, kHistoryLands);
  if (!pNews) return;
  pNews->GetLandInfo().m_bDevelopment = true;
  pNews->GetLandInfo().AddEntry(&land, nResult);
}

// Orders from here on are never developed.
static constexpr int kNeverDeveloped = 10000;

void SortByDevelopmentOrder(CLandArray& types) {
  // The limit makes the orders from 10000 on equal, and the stable sort keeps these as they stood:
  // 10500, 3, 10000 becomes 3, 10500, 10000.
  types.StableSort([](const CLand& a, const CLand& b) {
    return std::min(a.m_nDevelopmentOrder, kNeverDeveloped) < std::min(b.m_nDevelopmentOrder, kNeverDeveloped);
  });
}

CLand* FindDevelopmentTarget(const CLandArray& types) {
  // Work already begun goes before anything waiting, whatever its order.
  CLand* const pCurrent = types.Find([](const CLand& land) {
    return land.m_nDevelopmentState == CLand::kPrototypeDone || land.m_nDevelopmentState == CLand::kInDevelopment;
  });
  if (pCurrent) return pCurrent;
  CLand* pNext = nullptr;
  // The lowest order wins, and of equal ones the first in the array. Null means that nothing is
  // left to develop.
  for (CLand* p : types)
    if (p->m_nDevelopmentState == CLand::kNotDeveloped && p->m_nDevelopmentOrder < kNeverDeveloped &&
        (!pNext || p->m_nDevelopmentOrder < pNext->m_nDevelopmentOrder))
      pNext = p;
  return pNext;
}

CLandDevelopment::CLandDevelopment(CKavrelDoc& doc)
    : CDevelopmentLines(doc, {kPhaseLandDevelopment, &CSinarioHeader::m_nLandPriority}) {
  for (CLand* p : doc.GetLandArray()) {
    // Foreign weapons and categories without a line are passed over; such a category would index
    // past m_aLines.
    if (!p->IsJapanese() || p->m_nCategory < 0 || p->m_nCategory >= kLines) continue;
    CLine& line = m_aLines[p->m_nCategory];
    line.aQueue.Add(p);
    const bool bBegun =
        p->m_nDevelopmentState == CLand::kInDevelopment || p->m_nDevelopmentState == CLand::kPrototypeDone;
    // Unlike with the engines, the first weapon found under way stays the current one.
    if (bBegun && !line.pCurrent) line.pCurrent = p;
  }
  for (int i = 0; i < kLines; ++i) {
    SortByDevelopmentOrder(m_aLines[i].aQueue);
    if (!m_aLines[i].pCurrent) TakeNext(i);
  }
  TakePreferred(true);
  if (GetPreferred() == kNone) SetPreferred(kNone);  // nothing is kept for later
}

void CLandDevelopment::TakeNext(int nCategory) {
  CLine& line = m_aLines[nCategory];
  // A weapon still marked as under way would be found again here, so the callers give it its final
  // state first.
  line.pCurrent = FindDevelopmentTarget(line.aQueue);
  if (line.pCurrent && line.pCurrent->m_nDevelopmentState == CLand::kNotDeveloped)
    line.pCurrent->m_nDevelopmentState = CLand::kInDevelopment;
}

int CLandDevelopment::GetPrototypePoints(const CLand& land) const {
  // Multiplying first keeps the fraction until the end: 150 points at 30 percent give 45.
  return land.m_nRequiredPoints * m_doc.GetSinarioHeader().GetLandPrototypePercent() / 100;
}

// The prototype takes a phase of its own.
int CLandDevelopment::CountPhases(int nCategory, const CDevelopmentItem& item) const {
  const CLand& land = *GetCurrentRecord(nCategory);
  const int nPhases = std::max(1, CDevelopment::CountPhases(nCategory, item));
  if (land.m_nDevelopmentState == CLand::kPrototypeDone) return nPhases;
  // Advance makes one change of state in a phase, so the end comes at least one phase after the
  // prototype. If the points for both are there in 2 phases, the answer is max(2, 2 + 1) = 3.
  return std::max(nPhases, CountPhasesTo(nCategory, item.nPoints, GetPrototypePoints(land)) + 1);
}

bool CLandDevelopment::CanCancel(int nCategory) const {
  // IsAtWork comes first because an idle line has no record to look at.
  return IsAtWork(nCategory) && GetCurrentRecord(nCategory)->m_nDevelopmentState == CLand::kPrototypeDone;
}

void CLandDevelopment::Cancel(int nCategory) {
  if (!CanCancel(nCategory)) return;
  // The reference stays with the cancelled weapon when TakeNext moves the line on.
  CLand& land = *GetCurrentRecord(nCategory);
  land.m_nDevelopmentState = CLand::kCancelled;
  AddNews(m_doc, land, CLandInfo::kCancelled);
  TakeNext(nCategory);
}

void CLandDevelopment::Advance(int nCategory) {
  CLand& land = *GetCurrentRecord(nCategory);
  land.AddDevelopmentPoints(GetGain(nCategory));
  // One stage at most in a call: with 100 points required and the prototype at 40, going from 30
  // to 100 finishes the prototype now and the weapon in the next phase.
  if (land.m_nDevelopmentState == CLand::kInDevelopment && land.m_nCurrentPoints >= GetPrototypePoints(land)) {
    land.m_nDevelopmentState = CLand::kPrototypeDone;
    AddNews(m_doc, land, CLandInfo::kPrototypeDone);
    Report("「" + land.m_strName + "」試作完了");
  } else if (land.m_nDevelopmentState == CLand::kPrototypeDone && land.m_nCurrentPoints >= land.m_nRequiredPoints) {
    land.m_nDevelopmentState = CLand::kProducible;
    AddNews(m_doc, land, CLandInfo::kDeveloped);
    Report("「" + land.m_strName + "」開発完了");
    // The next weapon becomes current at once but gets no points in this call.
    TakeNext(nCategory);
  }
}
