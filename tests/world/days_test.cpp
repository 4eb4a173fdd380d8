/*
 * Checks the conversion between a running turn number and year, month and turn, along with the
 * texts and seasons made from a date.
 */
#include "data/world/days.h"

#include <gtest/gtest.h>

#include "fixtures/stored_form.h"

TEST(Days, CountTurnsFromJanuary1930) {
  // A month has 10 turns and a year 120, counted from 1. So 1167 is 9 * 120 + 8 * 10 + 7, the
  // seventh turn of September 1939.
  const struct {
    int nSerial, nYear, nMonth, nTurn;
  } kCases[] = {{1, 1930, 1, 1},   {10, 1930, 1, 10},   {11, 1930, 2, 1},   {120, 1930, 12, 10},
                {121, 1931, 1, 1}, {1431, 1941, 12, 1}, {1441, 1942, 1, 1}, {1167, 1939, 9, 7}};
  for (const auto& c : kCases) {
    const CDays date(c.nSerial);
    EXPECT_EQ(date.m_nYear, c.nYear) << c.nSerial;
    EXPECT_EQ(date.m_nMonth, c.nMonth) << c.nSerial;
    EXPECT_EQ(date.m_nTurn, c.nTurn) << c.nSerial;
    EXPECT_EQ(date.GetSerial(), c.nSerial);
  }
}

TEST(Days, AreComparedWithTurns) { EXPECT_TRUE(CDays(1942, 1, 1) > 1440 && CDays(1942, 1, 1) <= 1441); }

TEST(Days, TwoDigitYearsAreTheSameDays) {
  CDays old;
  // A default date holds the year 30, not 1930, yet equals turn 1; storing must keep the short
  // form.
  EXPECT_EQ(old, CDays(1));
  EXPECT_EQ(old.Format(), "30年1月第1ターン");
  CDays loaded(500);
  Load(loaded, Store(old));
  EXPECT_EQ(loaded.m_nYear, 30);
}

TEST(Days, TextsAndSeasons) {
  EXPECT_EQ(CDays(1942, 3, 2).FormatPadded(), "1942年 3月第 2ターン");
  EXPECT_EQ(CDays(1942, 3, 2).FormatShort(), "1942年3月2ﾀｰﾝ");
  // Months 0 and 13 do not exist and must give season 0 instead of reading past a table.
  const int kSeasons[] = {0, 3, 3, 0, 0, 0, 1, 1, 1, 2, 2, 2, 3, 0};
  for (int nMonth = 0; nMonth <= 13; ++nMonth) EXPECT_EQ(CDays(1942, nMonth, 1).GetSeason(), kSeasons[nMonth]);
}
