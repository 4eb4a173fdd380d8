/*
 * Turns hand-edited text into rows of named strings, and those strings into numbers, lists or word
 * choices only when a caller asks. ReadTable carries the current columns and defaults from line to
 * line and gives each row its own map along with its file and line. Because the row keeps that
 * place, a value refused much later is still reported where it was written. Mistakes leave as
 * CTableError, both while reading and while converting.
 */
#include "tables/text_table.h"

#include <algorithm>
#include <charconv>
#include <sstream>

#include "platform/files.h"

std::string ReadTableText(const std::string& path) {
  const std::optional<CBytes> bytes = ReadWholeFile(path);
  if (!bytes) throw CTableError(path + ": cannot be read");
  return {bytes->begin(), bytes->end()};
}

std::vector<std::string> SplitText(std::string_view text, char separator) {
  std::vector<std::string> parts;
  // Empty parts are dropped, so "3//2" split at '/' gives "3" and "2", and an empty text gives no
  // parts at all. Positions in the result therefore do not count empty places.
  for (size_t at = 0; at <= text.size();) {
    const size_t end = std::min(text.find(separator, at), text.size());
    if (end > at) parts.emplace_back(text.substr(at, end - at));
    at = end + 1;
  }
  return parts;
}

int ToInt(const std::string& text, const CTableRow& row) {
  int n = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), n);
  // The number must fill the whole text: "12a" stops before the end, and an empty text, a leading
  // "+" or a value too large for int fails as well.
  if (error != std::errc() || end != text.data() + text.size()) row.Fail("\"" + text + "\" is not a whole number");
  return n;
}

void CTableRow::Fail(const std::string& strWhat) const { throw CTableError(m_strWhere + ": " + strWhat); }

CTableRow CTableRow::With(const CTableRow& changes) const {
  std::map<std::string, std::string> values = changes.m_values;
  // insert leaves keys that are already there alone, so the changes win and the old row only fills
  // the gaps.
  values.insert(m_values.begin(), m_values.end());
  return {changes.m_strWhere, std::move(values)};
}

std::string CTableRow::Text(const std::string& key, const std::string& fallback) const {
  const auto it = m_values.find(key);
  return it == m_values.end() ? fallback : it->second;
}

std::string CTableRow::Needed(const std::string& key) const {
  if (!Has(key)) Fail("the value of \"" + key + "\" is missing");
  return Text(key);
}

int CTableRow::Int(const std::string& key, int nFallback) const {
  return Has(key) ? ToInt(Text(key), *this) : nFallback;
}

double CTableRow::Real(const std::string& key, double fallback) const {
  if (!Has(key)) return fallback;
  const std::string text = Text(key);
  try {
    size_t nRead = 0;
    const double value = std::stod(text, &nRead);
    // stod is content with a number at the start, so "1.5x" would pass without this check. That
    // case and the exceptions of stod all end in Fail below.
    if (nRead == text.size()) return value;
  } catch (const std::logic_error&) {
  }
  Fail("\"" + text + "\" is not a number");
}

std::vector<std::string> CTableRow::List(const std::string& key, char separator) const {
  return SplitText(Text(key), separator);
}

std::vector<int> CTableRow::Ints(const std::string& key, char separator) const {
  std::vector<int> numbers;
  for (const std::string& part : List(key, separator)) numbers.push_back(ToInt(part, *this));
  return numbers;
}

int CTableRow::Choice(const std::string& key, const std::vector<std::string>& words, int nFallback) const {
  if (!Has(key)) return nFallback;
  const auto it = std::find(words.begin(), words.end(), Text(key));
  if (it == words.end()) Fail("\"" + Text(key) + "\" is no " + key);
  return static_cast<int>(it - words.begin());
}

std::vector<CTableRow> ReadTable(const std::string& path) {
  std::vector<CTableRow> rows;
  std::vector<std::string> columns;
  std::map<std::string, std::string> defaults;
  std::istringstream lines(ReadTableText(path));
  std::string line;
  for (int nLine = 1; std::getline(lines, line); ++nLine) {
    const std::string strWhere = path + ":" + std::to_string(nLine);
    std::istringstream words(line);
    std::vector<std::string> cells;
    // A "#" ends the line only at the start of a word; inside one it belongs to the value.
    for (std::string word; words >> word && word[0] != '#';) cells.push_back(word);
    if (cells.empty()) continue;

    if (cells[0][0] == ':') {
      cells[0].erase(0, 1);
      if (cells[0].empty()) cells.erase(cells.begin());
      columns = cells;
      defaults.clear();
      continue;
    }
    const bool bDefaults = cells[0] == "@";
    std::map<std::string, std::string> values;
    if (!bDefaults) values = defaults;
    for (size_t i = bDefaults ? 1 : 0; i < cells.size(); ++i) {
      const size_t equal = cells[i].find('=');
      if (!bDefaults && i < columns.size()) {
        // The row began with the defaults, so "-" keeps a default of its column rather than
        // clearing it.
        if (cells[i] != "-") values[columns[i]] = cells[i];
      } else if (equal != std::string::npos && equal > 0) {
        values[cells[i].substr(0, equal)] = cells[i].substr(equal + 1);
      } else {
        throw CTableError(strWhere + ": \"" + cells[i] + "\" stands behind the last column without a name");
      }
    }
    if (bDefaults) {
      // Further "@" lines add to the defaults in force or replace single ones; a bare "@" drops
      // them.
      if (values.empty()) defaults.clear();
      for (auto& [key, value] : values) defaults[key] = value;
    } else {
      if (cells.size() < columns.size())
        throw CTableError(strWhere + ": " + std::to_string(columns.size() - cells.size()) + " columns are missing");
      rows.emplace_back(strWhere, std::move(values));
    }
  }
  return rows;
}

std::vector<CTextEntry> ReadTexts(const std::string& path) {
  std::vector<CTextEntry> entries;
  // SplitText swallows blank lines, so none reach the texts.
  for (const std::string& line : SplitText(ReadTableText(path), '\n')) {
    if (line.starts_with('?'))
      entries.push_back({line.substr(1), {}});
    else if (!entries.empty())
      entries.back().lines.push_back(line);
  }
  return entries;
}
