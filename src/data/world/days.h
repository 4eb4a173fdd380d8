// The calendar: a year of twelve months, a month of ten turns. Turns are numbered from January 1930.
#pragma once

#include <compare>
#include <string>

class CArchive;

// The turn serial of a date. A year below 1900 is one of the 1900s.
constexpr int TurnOf(int nYear, int nMonth, int nTurn) {
  return nTurn + nMonth * 10 + nYear * 120 - (nYear > 1899 ? 231610 : 3610);
}

inline constexpr int kWinter = 3;

// Dates compare by their turn serial, with each other and with serials.
class CDays {
 public:
  CDays() = default;  // serial 1, with a two-digit year
  explicit CDays(int nSerial) { SetSerial(nSerial); }
  CDays(int nYear, int nMonth, int nTurn) : m_nYear(nYear), m_nMonth(nMonth), m_nTurn(nTurn) {}

  void SetSerial(int nSerial);
  int GetSerial() const { return TurnOf(m_nYear, m_nMonth, m_nTurn); }

  int GetSeason() const;  // 0 spring to 3 winter

  std::string FormatPadded() const;  // 1942年 3月第 2ターン
  std::string Format() const;        // 1942年3月第2ターン
  std::string FormatShort() const;   // 1942年3月2ﾀｰﾝ

  bool operator==(const CDays& other) const { return GetSerial() == other.GetSerial(); }
  auto operator<=>(const CDays& other) const { return GetSerial() <=> other.GetSerial(); }
  bool operator==(int nSerial) const { return GetSerial() == nSerial; }
  auto operator<=>(int nSerial) const { return GetSerial() <=> nSerial; }

  void Serialize(CArchive& ar);

  int m_nYear = 30;
  int m_nMonth = 1;
  int m_nTurn = 1;
};
