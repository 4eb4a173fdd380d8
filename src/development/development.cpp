#include "development/development.h"

#include <algorithm>

#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "ui/question.h"

void CDevelopment::Prefer(int nLine) {
  if (CanPrefer(nLine)) SetPreferred(nLine);
}

void CDevelopment::SetPreferred(int nLine) {
  m_nPreferred = nLine;
  m_doc.GetSinarioHeader().*m_kind.pPreferred = nLine == kNone ? m_kind.nNobody : nLine;
}

void CDevelopment::TakePreferred(bool bMustHave) {
  m_nPreferred = kNone;
  int nLine = m_doc.GetSinarioHeader().*m_kind.pPreferred;
  if (!MayBePreferred(nLine)) nLine = kNone;
  constexpr int kMostLines = 4;
  for (int i = 0; i < kMostLines && bMustHave && nLine == kNone; ++i)
    if (MayBePreferred(i)) nLine = i;
  // A line that has to pause gets its preference back when nobody else has taken it.
  if (nLine != kNone || !bMustHave) SetPreferred(nLine);
}

int CDevelopment::CountPhasesTo(int nLine, int nPoints, int nGoal) const {
  const int nRest = nGoal - nPoints - (IsOver() ? 0 : GetGainNow(nLine));
  const int nFirst = IsOver() ? 0 : 1, nGain = GetGain(nLine);
  return std::max(1, nFirst + std::max(0, nRest + nGain - 1) / nGain);
}

bool CDevelopment::IsOver() const { return m_doc.GetSinarioHeader().m_nPhase > m_kind.nPhase; }

std::optional<int> CDevelopment::GetCompletionTurn(int nLine) const {
  if (!IsAtWork(nLine)) return {};
  const CDevelopmentItem item = GetItem(nLine, GetCurrent(nLine));
  if (item.nRequired <= 0) return {};
  return m_doc.GetSinarioHeader().m_nDate + CountPhases(nLine, item) - (IsOver() ? 0 : 1);
}

void CDevelopment::Report(const std::string& strText) const {
  if (onChange) onChange();
  Tell(strText);
}
