// Wars beside history: what one of them brought, or the earliest, the middle and the latest of several.
#pragma once

#include <cstdio>

#include "ai/war_books.h"
#include "scenario_compiler/source.h"
#include "tables/assets_folder.h"

// Takes the tallies of finished wars and prints them as tables of fixed-width columns. A tally
// maps the name of a row to numbers by year, and dates and totals that belong to no year stand
// under kEveryYear. The constructor derives from the "turns" rows which years get a column, and
// the tables by year walk m_years in the same order, which keeps their cells under the heads. The
// Get functions collect one number or date from each war that has it and sort them, so that the
// first, the middle and the last can be picked by index.
class CWarTables {
 public:
  explicit CWarTables(std::vector<CTally> wars) : m_wars(std::move(wars)) {
    // A year enters m_years when a war has turns in it. GetMiddle and PrintYears count on that:
    // they take the middle of the numbers of a year without asking whether there are any. A war
    // without a "turns" row makes at() throw.
    for (const CTally& war : m_wars)
      for (const auto& [nYear, d] : war.at("turns")) m_years[nYear] += 1;
  }

  void Print(int nStart) const {
    PrintConquests(nStart);
    PrintEnds();
    PrintYears();
    PrintPorts();
    PrintLosses();
    PrintStrengths();
  }

 private:
  static constexpr int kEveryYear = 0;  // the column of what has only one
  static constexpr int kCell = 18;

  // The fraction of the turn is dropped before the date is made. A turn in July 1944 gives "44-7".
  static std::string ShortDate(double dTurn) {
    const CDays date(static_cast<int>(dTurn));
    return Format("%d-%d", date.m_nYear % 100, date.m_nMonth);
  }
  // Pads on the right. A longer text isn't cut, and pushes the rest of its line out of the
  // columns.
  static void PrintCell(const std::string& strText, int nColumns = kCell) {
    std::fputs(Format("%-*s", nColumns, strText).c_str(), stdout);
  }

  // ---- what fell when

  std::vector<double> GetDates(const std::string& strRow) const {
    // A war without the row adds nothing, so the result can be shorter than m_wars, or empty.
    std::vector<double> dates;
    for (const CTally& war : m_wars)
      if (const auto it = war.find(strRow); it != war.end()) dates.push_back(it->second.at(kEveryYear));
    std::ranges::sort(dates);
    return dates;
  }
  // The wars in which it never happened come last.
  std::string GetDate(const std::vector<double>& dates, size_t nWar) const {
    // The index counts wars, not dates. With 5 wars and 3 dates, index 2 still finds the latest
    // date, and index 4 gives "-".
    return nWar < dates.size() ? ShortDate(dates[nWar]) : "-";
  }
  void PrintDates(const std::string& strName, const std::string& strHistory, const std::string& strRow) const {
    const std::vector<double> dates = GetDates(strRow);
    PrintCell(strName);
    PrintCell(strHistory, 10);
    // Of 5 wars these are the indices 0, 2 and 4. A single war fills the three columns with the
    // same date.
    for (const size_t nWar : {size_t{0}, m_wars.size() / 2, m_wars.size() - 1}) PrintCell(GetDate(dates, nWar), 10);
    std::puts("");
  }

  void PrintConquests(int nStart) const {
    std::printf("%-18s%-10s%-10s%-10s%-10s\n", "falls", "history", "earliest", "middle", "latest");
    std::map<std::string, bool> known;
    for (const CTableRow& row : ReadTable(AssetsFolder() + "/scenario/war_conquests.txt")) {
      const std::string strWhat = row.Needed("name") + " " + row.Text("side");
      const int nTurn = ReadTurn(row.Text("when"), row);
      // The order of the two tests matters: a row before nStart is skipped without being marked as
      // known, so a later row of the same name and side still counts. Of several rows from nStart
      // on, the first one wins.
      if (nTurn < nStart || std::exchange(known[strWhat], true)) continue;
      const std::vector<double> dates = GetDates("falls " + strWhat);
      // A place that fell on the turn of the table in each war where it fell at all tells nothing
      // new and is left out. Wars in which it never fell don't count here.
      const bool bByList = !dates.empty() && dates.front() == nTurn && dates.back() == nTurn;
      if (!bByList) PrintDates(strWhat, ShortDate(nTurn), "falls " + strWhat);
    }
    PrintUnhistoric(known);
  }
  // Each war, in the order of the seeds.
  void PrintEnds() const {
    std::printf("ends");
    for (const CTally& war : m_wars)
      for (const char* pszEnd : kEnds)
        if (const auto it = war.find(pszEnd); it != war.end())
          std::printf("  %s %s", ShortDate(it->second.at(kEveryYear)).c_str(), pszEnd);
    // puts adds a line break of its own, so this ends the line and leaves an empty one.
    std::puts("\n");
  }

  void PrintUnhistoric(const std::map<std::string, bool>& known) const {
    // Serves as a sorted set, so that a row found in several wars is printed once. The 6 cut off
    // below is the length of "falls ".
    std::map<std::string, bool> others;
    for (const CTally& war : m_wars)
      for (const auto& [strRow, dates] : war)
        if (strRow.starts_with("falls ") && strRow.ends_with("連合") && !known.contains(strRow.substr(6)))
          others[strRow] = true;
    std::printf("besides");
    // More than half of the wars must have it: 3 of 5, but not 2 of 4. That also makes sure that
    // the middle index lies within the dates. The name is what stands between "falls " and the
    // last space, without the side.
    for (const auto& [strRow, b] : others)
      if (const std::vector<double> dates = GetDates(strRow); dates.size() * 2 > m_wars.size())
        std::printf(" %s %s", strRow.substr(6, strRow.rfind(' ') - 6).c_str(),
                    GetDate(dates, m_wars.size() / 2).c_str());
    std::puts("");
  }

  // ---- by year

  double Get(const CTally& war, const std::string& strRow, int nYear) const {
    // A missing row and a missing year both count as 0, as a tally need not hold what never
    // happened.
    const auto row = war.find(strRow);
    if (row == war.end()) return 0;
    const auto it = row->second.find(nYear);
    return it == row->second.end() ? 0 : it->second;
  }
  // Of the wars that saw the year, in ascending order.
  std::vector<double> GetNumbers(const std::string& strRow, const std::string& strPer, int nYear) const {
    std::vector<double> numbers;
    for (const CTally& war : m_wars) {
      // A war that ended before this year would otherwise add a 0 and pull the middle down. One
      // that saw the year but lacks the row does count as 0.
      if (Get(war, "turns", nYear) == 0) continue;
      const double d = Get(war, strRow, nYear);
      // The divisor is at least 1, so a year without raids gives 0 aircraft in a raid and no
      // division by zero. 90 aircraft in 3 raids give 30.
      numbers.push_back(strPer.empty() ? d : d / std::max(Get(war, strPer, nYear), 1.0));
    }
    std::ranges::sort(numbers);
    return numbers;
  }
  // One decimal for small fractions, none otherwise: 2.34 gives "2.3", 3 gives "3" and 23.4 gives
  // "23".
  static std::string Shorten(double d) { return Format(d < 10 && d != static_cast<int>(d) ? "%.1f" : "%.0f", d); }
  std::string GetMiddle(const std::string& strRow, int nYear) const {
    const std::vector<double> numbers = GetNumbers(strRow, "", nYear);
    // Of an even number of wars this is the upper of the two in the middle: of 4 the third.
    return Shorten(numbers[numbers.size() / 2]);
  }
  void PrintHead(const char* pszTitle) const {
    PrintCell(pszTitle, 30);
    for (const auto& [nYear, nWars] : m_years) PrintCell(Format("%d", nYear));
    std::puts("");
  }

  void PrintYears() const {
    // pszPer names the row to divide by, war by war. Empty means the plain number of the year.
    struct CRow {
      const char *pszName, *pszWhat, *pszPer;
    };
    static constexpr CRow kRows[] = {
        {"raids a turn", "raids", "turns"},
        {"of 30 aircraft and more", "large raids", "turns"},
        {"aircraft in a raid", "aircraft in raids", "raids"},
        {"ships sunk in port a turn", "ships sunk in port", "turns"},
        {"strikes at sea a turn", "strikes at sea", "turns"},
        {"raids on industry", "raids on industry", ""},
        {"industry burnt", "industry burnt", ""},
        {"landings won", "landings won", ""},
        {"landings lost", "landings lost", ""},
        {"surrenders with men to fight", "surrenders with men", ""},
        {"industry at New Year", "industry at home", ""},
        {"heavy oil, 1,000 t", "heavy oil, 1,000 t", ""},
        {"crude oil, 1,000 t", "crude oil, 1,000 t", ""},
    };
    PrintHead("");
    for (const CRow& row : kRows) {
      PrintCell(row.pszName, 30);
      for (const auto& [nYear, nWars] : m_years) {
        const std::vector<double> all = GetNumbers(row.pszWhat, row.pszPer, nYear);
        std::string strCell = Shorten(all[all.size() / 2]);
        // The list is sorted, so its ends are the extremes: "5 (2-9)". A single war has no range
        // to show.
        if (all.size() > 1) strCell += " (" + Shorten(all.front()) + "-" + Shorten(all.back()) + ")";
        PrintCell(strCell);
      }
      std::puts("");
    }
    std::puts("");
  }

  // Where most ships are sunk in port, in one war.
  void PrintPorts() const {
    constexpr size_t kMost = 12;
    // Each war adds its share of the mean, and a war without the port adds nothing: 6 ships in one
    // of 3 wars give 2.
    std::map<std::string, double> ports;
    for (const CTally& war : m_wars)
      for (const auto& [strRow, all] : war)
        if (strRow.starts_with("sunk at ")) ports[strRow.substr(8)] += all.at(kEveryYear) / m_wars.size();
    // The number comes first in the pair so that the sort goes by it; the name only settles ties.
    std::vector<std::pair<double, std::string>> order;
    for (const auto& [strPort, d] : ports) order.push_back({d, strPort});
    std::ranges::sort(order, std::greater());
    std::printf("sunk in port at");
    for (size_t i = 0; i < order.size() && i < kMost; ++i)
      std::printf(" %s %s", order[i].second.c_str(), Shorten(order[i].first).c_str());
    std::puts("\n");
  }

  void PrintLosses() const {
    for (const char* pszSide : kWarSides) {
      PrintHead((std::string(pszSide) + " loses").c_str());
      for (const char* pszCause : kLossCauses) {
        PrintCell(pszCause, 30);
        for (const auto& [nYear, nWars] : m_years) {
          // Each sort of ship has its own middle, so the figures of one cell may come from
          // different wars. The legend at the end has to follow the order of kShipSorts.
          std::string strCell;
          for (const char* pszSort : kShipSorts)
            strCell += (strCell.empty() ? "" : "/") + GetMiddle(Row(pszSide, Row(pszCause, pszSort)), nYear);
          PrintCell(strCell);
        }
        std::puts("");
      }
      for (const char* pszCause : kAircraftLosses) {
        PrintCell(pszCause, 30);
        for (const auto& [nYear, nWars] : m_years) PrintCell(GetMiddle(Row(pszSide, pszCause), nYear));
        std::puts("");
      }
    }
    std::puts("(carriers/battleships/cruisers/small warships/submarines/others)\n");
  }

  // At New Year, "war:history".
  void PrintStrengths() const {
    // By side and year. emplace keeps the first row if the table has two for the same key.
    std::map<std::string, CTableRow> history;
    for (const CTableRow& row : ReadTable(AssetsFolder() + "/scenario/war_strengths.txt"))
      history.emplace(Row(row.Needed("name"), row.Needed("year")), row);
    PrintHead("at New Year, war:history");
    for (const char* pszSide : {"日本", "米国"})
      for (const char* pszSort :
           {"carriers", "escorts", "battleships", "cruisers", "destroyers", "submarines", "aircraft", "merchants"}) {
        PrintCell(Row(pszSide, pszSort), 30);
        for (const auto& [nYear, nWars] : m_years) {
          const auto it = history.find(Row(pszSide, Format("%d", nYear)));
          // Without a row or an entry for that year the cell shows the number of the war alone,
          // without a colon.
          const std::string strThen = it == history.end() ? "" : it->second.Text(pszSort);
          PrintCell(GetMiddle(Row(pszSide, pszSort), nYear) + (strThen.empty() ? "" : ":" + strThen));
        }
        std::puts("");
      }
  }

 public:
  // The rows of the ends, by EGameEnd.
  static constexpr const char* kEnds[] = {"peace",         "surrender", "東京 lost",
                                          "industry lost", "last turn", "not yet over"};

 private:
  // Stays in the order given to the constructor, on which PrintEnds relies; the other tables sort
  // copies of the numbers.
  std::vector<CTally> m_wars;
  std::map<int, int> m_years;  // wars that saw it
};
