/*
 * Keeps production figures for the last turns, with the oldest column in front and the current
 * turn at the back. NextTurn has to open a column before SetLatest or AddToLatest can have an
 * effect. Every series must have the same length, as GetColumnCount looks at the first alone.
 */
#include "data/world/product_record.h"

#include "platform/archive.h"

void CProductRecord::SetColumnCount(int n) {
  for (std::vector<int>& series : m_aSeries) series.resize(n);
}

void CProductRecord::NextTurn() {
  if (m_nWindow <= 0) return;
  for (std::vector<int>& series : m_aSeries) {
    series.push_back(0);
    // With a window of 3, the columns 5 6 7 become 6 7 0.
    if (static_cast<int>(series.size()) > m_nWindow) series.erase(series.begin());
  }
}

void CProductRecord::NextTurnFrom(const CProductRecord& other) {
  NextTurn();
  if (other.GetColumnCount() == 0) return;
  for (int i = 0; i < kProductSeriesCount; ++i) SetLatest(i, other.Get(i, 0));
}

void CProductRecord::SetLatest(int nSeries, int nValue) {
  if (!m_aSeries[nSeries].empty()) m_aSeries[nSeries].back() = nValue;
}

void CProductRecord::AddToLatest(int nSeries, int n) {
  if (!m_aSeries[nSeries].empty()) m_aSeries[nSeries].back() += n;
}

void CProductRecord::Serialize(CArchive& ar) {
  CStoredForm form(ar, 1, CStoredForm::kIgnored);
  form(m_nWindow);
  SetColumnCount(ar.Count(GetColumnCount(), 4 * kProductSeriesCount));
  for (std::vector<int>& series : m_aSeries)
    for (int& n : series) form(n);
}
