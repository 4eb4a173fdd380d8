// What sheets and lists of records tell, that it has room there, and that they open at once.
#pragma once

#include <gtest/gtest.h>

#include <ctime>
#include <functional>
#include <span>
#include <string>
#include <vector>

#include "platform/font.h"
#include "platform/player.h"
#include "ui/cell_layout.h"
#include "ui/notify_list_box.h"

inline std::vector<std::string> Texts(const std::vector<CListCell>& aCells) {
  std::vector<std::string> aTexts;
  for (const CListCell& cell : aCells) aTexts.push_back(cell.strText);
  return aTexts;
}

inline void ExpectFit(std::span<const CCellLayout> cells, const std::vector<CListCell>& aTexts) {
  ASSERT_EQ(cells.size(), aTexts.size());
  for (size_t i = 0; i < cells.size(); ++i)
    EXPECT_LE(FontGothic14.GetWidth(aTexts[i].strText), cells[i].place.Width())
        << cells[i].label << " " << aTexts[i].strText;
}

inline constexpr int kSheetMs = 30, kListMs = 50, kSortMs = 20;  // what the player may wait for them
// Of the processor's time: others may be using the machine.
inline void ExpectWithin(int nMs, CPlayer& player, const std::function<void()>& open) {
  constexpr int kSlowedDown = 10;  // by the sanitizers and by a busy machine
  const std::clock_t begin = std::clock();
  player.Start(open);
  EXPECT_LT(1000.0 * (std::clock() - begin) / CLOCKS_PER_SEC, nMs * kSlowedDown);
}
