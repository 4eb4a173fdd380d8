/*
 * Advances up to four lines by their points once a phase, keeps the preferred line in the scenario
 * header and forecasts completion. Derived classes supply the lines and say in Advance() what the
 * points lead to.
 */
#include "development/development.h"

#include <algorithm>

#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/phase_news.h"
#include "ui/question.h"

static constexpr int kMostLines = 4;

void CDevelopment::Prefer(int nLine) {
  if (CanPrefer(nLine)) SetPreferred(nLine);
}

void CDevelopment::SetPreferred(int nLine) {
  m_nPreferred = nLine;
  // kNone is stored as the number that this kind of phase uses for nobody.
  m_doc.GetSinarioHeader().*m_kind.pPreferred = nLine == kNone ? m_kind.nNobody : nLine;
}

void CDevelopment::TakePreferred(bool bMustHave) {
  m_nPreferred = kNone;
  int nLine = m_doc.GetSinarioHeader().*m_kind.pPreferred;
  if (!MayBePreferred(nLine)) nLine = kNone;
  for (int i = 0; i < kMostLines && bMustHave && nLine == kNone; ++i)
    if (MayBePreferred(i)) nLine = i;
  // A line that has to pause gets its preference back when nobody else has taken it.
  if (nLine != kNone || !bMustHave) SetPreferred(nLine);
}

void CDevelopment::Finish() {
  while (m_nAdvanced < kMostLines) {
    // Counted before Advance(), so that forecasts redrawn during a report already treat this line
    // as done.
    const int nLine = m_nAdvanced++;
    if (IsAtWork(nLine)) Advance(nLine);
  }
  ClosePhaseNews(m_doc);
}

// ---- the forecast

bool CDevelopment::HadItsTurn(int nLine) const {
  return nLine < m_nAdvanced || m_doc.GetSinarioHeader().m_nPhase > m_kind.nPhase;
}

// From 10 to 20 points at 3 a phase, before its turn: 1 + (7 + 2) / 3 = 4 phases.
// GetCompletionTurn() takes one off, since the first falls in the present turn.
int CDevelopment::CountPhasesTo(int nLine, int nPoints, int nGoal) const {
  const int nFirst = HadItsTurn(nLine) ? 0 : 1, nGain = GetGain(nLine);
  const int nRest = nGoal - nPoints - nFirst * GetGainNow(nLine);
  return nFirst + std::max(0, nRest + nGain - 1) / nGain;
}

std::optional<int> CDevelopment::GetCompletionTurn(int nLine) const {
  if (!IsAtWork(nLine)) return {};
  const CDevelopmentItem item = GetItem(nLine, GetCurrent(nLine));
  if (item.nRequired <= 0) return {};
  return m_doc.GetSinarioHeader().m_nDate + CountPhases(nLine, item) - (HadItsTurn(nLine) ? 0 : 1);
}

void CDevelopment::Report(const std::string& strText) const {
  if (onChange) onChange();
  Tell(strText);
}
