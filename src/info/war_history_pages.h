// The pages of the window of the war history: as much as one scrolls through.
#pragma once

#include <vector>

class CHistoryArray;

inline constexpr int kHistoryLineHeight = 16;
inline constexpr int kMaxHistoryPages = 20;

struct CHistoryPage {
  int nFirst = 0;  // entry
  int nCount = 0;
};
std::vector<CHistoryPage> PaginateHistory(const CHistoryArray& history);
