/*
 * Cuts the closed entries, in order, into pages and keeps each entry whole; 32000 is room for 2000
 * lines of 16. An empty history still has one page, and entries beyond the last allowed page are
 * left out.
 */
#include "info/war_history_pages.h"

#include "data/world/history.h"

std::vector<CHistoryPage> PaginateHistory(const CHistoryArray& history) {
  constexpr int kMaxPageHeight = 32000;
  std::vector<CHistoryPage> pages{{0, 0}};
  int nHeight = 0;
  for (int i = 0; i < history.GetClosedCount(); ++i) {
    const int nEntryHeight = static_cast<int>(history.GetLines(i).size()) * kHistoryLineHeight;
    if (nHeight + nEntryHeight > kMaxPageHeight) {
      if (pages.size() == kMaxHistoryPages) break;
      pages.push_back({i, 0});
      nHeight = 0;
    }
    nHeight += nEntryHeight;
    ++pages.back().nCount;
  }
  return pages;
}
