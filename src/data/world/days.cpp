/*
 * Splits a turn serial into year, month and turn, finds the season, and formats and stores the
 * date.
 */
#include "data/world/days.h"

#include <cstdlib>

#include "platform/archive.h"
#include "platform/text.h"

void CDays::SetSerial(int nSerial) {
  // Serial 121 gives n = 120: turn 1 of January 1931.
  const int n = nSerial - 1;
  m_nTurn = std::abs(n % 10 + 1);
  m_nMonth = std::abs(n / 10 % 12 + 1);
  m_nYear = n / 120 + 1930;
}

int CDays::GetSeason() const {
  if (m_nMonth < 1 || m_nMonth > 12) return 0;
  // December gives 0 + 3 = 3, winter; March gives 4 % 4 = 0, spring.
  return (m_nMonth % 12 / 3 + 3) % 4;
}

std::string CDays::FormatPadded() const { return ::Format("%d年%2d月第%2dターン", m_nYear, m_nMonth, m_nTurn); }

std::string CDays::Format() const { return ::Format("%d年%d月第%dターン", m_nYear, m_nMonth, m_nTurn); }

std::string CDays::FormatShort() const { return ::Format("%d年%d月%dﾀｰﾝ", m_nYear, m_nMonth, m_nTurn); }

void CDays::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kIgnored);
  form(m_nYear, m_nMonth, m_nTurn);
}
