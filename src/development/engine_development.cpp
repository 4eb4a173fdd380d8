/*
 * Moves aircraft engines through their states, one line for each maker. The constructor queues the
 * engines by maker, finds what is under way, takes up the preference and may then uncover a flaw.
 * Later a line moves on through Adopt, reached from the player's command by PutIntoUse or from
 * Advance at full completion. The text of a flaw waits in m_strFlaw until TellFlaw shows it.
 */
#include "development/engine_development.h"

#include <utility>

#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "doc/kavrel_doc.h"
#include "doc/phase_news.h"
#include "platform/random.h"
#include "platform/text.h"
#include "ui/question.h"

// The period serves here as the number of points that the engine needs.
CDevelopmentItem GetDevelopmentItem(const CEngine& engine) {
  return {engine.m_strName, DevelopmentStateNames[engine.m_nState], engine.m_nPoints, engine.m_nPeriod};
}

static void AddNews(CKavrelDoc& doc, CEngine& engine, int nResult) {
  if (CHistory* pNews = GetPhaseNews(doc, kHistoryEngines))
    pNews->GetAirInfo(CAirInfo::kDevelopment).AddEntry(&engine, nResult);
}

CEngineDevelopment::CEngineDevelopment(CKavrelDoc& doc)
    : CDevelopmentLines(doc, {kPhaseEngineDevelopment, &CSinarioHeader::m_nEnginePriority}) {
  for (CEngine* p : doc.GetEngineArray()) {
    // A maker outside 0 to 2 has no line, and its number would index past m_aLines.
    if (p->m_nMaker < 0 || p->m_nMaker >= kLines) continue;
    CLine& line = m_aLines[p->m_nMaker];
    line.aQueue.Add(p);
    // If a maker has two engines under way, the later one in the array becomes the current one.
    if (p->m_nState == kEngineInDevelopment || p->m_nState == kEnginePrototype) line.pCurrent = p;
  }
  TakePreferred(true);
  // The search asks which maker is preferred, so it has to come after TakePreferred.
  SearchFlaw();
}

// Makers that are worn out by the development of aircraft aren't asked for more.
bool CEngineDevelopment::MayBePreferred(int nMaker) const {
  // At a fatigue of 19 the first two makers may still be preferred, at 20 no longer. The third
  // needs nothing but work.
  constexpr int kMitsubishi = 0, kNakajima = 1, kTired = 20;
  if (!IsAtWork(nMaker)) return false;
  if (nMaker != kMitsubishi && nMaker != kNakajima) return true;
  return m_doc.GetSinarioHeader().m_nMakerFatigue[nMaker] < kTired;
}

// In the n-th turn of the n-th month, at one of the makers.
void CEngineDevelopment::SearchFlaw() {
  const CDays date(m_doc.GetSinarioHeader().m_nDate);
  if (date.m_nTurn != date.m_nMonth) return;
  // Turn 3 of month 3 gives maker 3 % 3 = 0, turn 1 of month 1 gives maker 1.
  const int nMaker = date.m_nTurn % kLines;
  CEngine* const p = m_aLines[nMaker].pCurrent;
  // The flag stays set, so an engine gets such a flaw once at most.
  if (!p || p->m_bFatalFlaw || p->m_nCompletion < 40 || p->m_nCompletion > 60) return;
  // The preferred maker makes no draw and can't escape; another one does on a draw below 50.
  if (nMaker != GetPreferred() && Random(100) < 50) return;
  p->m_bFatalFlaw = true;
  // A draw of 5 on a period of 200 adds 200 * 25 / 100 = 50 points, rounded down.
  const int nMore = p->m_nPeriod * (Random(11) + 20) / 100;
  p->m_nPeriod += nMore;
  p->UpdateCompletion();
  m_strFlaw = Format("「%s」の致命的欠陥が発見され、\n必要開発ポイントが%dポイント増加しました。", p->m_strName, nMore);
  // The screen may be open in any phase: the news of that one isn't to end up in this entry.
  const bool bOpen = m_doc.GetHistoryArray().GetOpenEntry() != nullptr;
  AddNews(m_doc, *p, CAirInfo::kFatalFlaw);
  if (!bOpen) ClosePhaseNews(m_doc);
}

void CEngineDevelopment::TellFlaw() {
  // The exchange empties the member before the text is told, so a second call finds nothing.
  if (const std::string strFlaw = std::exchange(m_strFlaw, {}); !strFlaw.empty()) Tell(strFlaw, "致命的欠陥の発見");
}

bool CEngineDevelopment::CanPutIntoUse(int nMaker) const {
  return IsAtWork(nMaker) && GetCurrentRecord(nMaker)->m_nCompletion >= kUsable;
}

void CEngineDevelopment::PutIntoUse(int nMaker) {
  // Adopt dereferences the current engine, so an idle line has to be turned away here.
  if (CanPutIntoUse(nMaker)) Adopt(nMaker);
}

// The maker goes on with the engine that follows it.
void CEngineDevelopment::Adopt(int nMaker) {
  CLine& line = m_aLines[nMaker];
  // The place after the current engine must be looked up before pCurrent moves. Null leaves the
  // line idle.
  CEngine* const pNext = line.aQueue.GetAt(line.aQueue.IndexOf(line.pCurrent) + 1);
  AddNews(m_doc, *line.pCurrent, CAirInfo::kPutIntoUse);
  line.pCurrent->m_nState = kEngineInProduction;
  line.pCurrent = pNext;
  if (pNext) pNext->m_nState = kEngineInDevelopment;
}

void CEngineDevelopment::Advance(int nMaker) {
  CEngine& engine = *GetCurrentRecord(nMaker);
  if (engine.m_nPeriod <= 0) return;
  engine.AddDevelopmentPoints(GetGain(nMaker));
  engine.UpdateCompletion();
  // The flag is set only once the threshold is reached, so going from 58 to 63 percent reports and
  // from 63 to 70 doesn't.
  if (engine.m_nCompletion >= kUsable && !std::exchange(engine.m_bReadyMessage, true))
    Report("「" + engine.m_strName + "」完成度６０％達成！");
  if (engine.m_nCompletion < 100) return;
  Report("「" + engine.m_strName + "」開発完了");
  Adopt(nMaker);
}
