// The text tables that a person edits.
//
//   # a comment
//   :name   port  city              the columns of the rows below
//   @ region=0 civil=95             values for the rows below that give none of their own; "@" alone ends them
//   東京    大    大   docks=3/2    a row; values without a column come behind, by name
//
// "-" leaves a column empty. A mistake is reported with its file and line.
#pragma once

#include <map>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

class CTableError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

class CTableRow {
 public:
  CTableRow(std::string strWhere, std::map<std::string, std::string> values)
      : m_strWhere(std::move(strWhere)), m_values(std::move(values)) {}

  bool Has(const std::string& key) const { return m_values.contains(key); }
  std::string Text(const std::string& key, const std::string& fallback = {}) const;
  std::string Needed(const std::string& key) const;  // an error when there is none
  int Int(const std::string& key, int nFallback = 0) const;
  double Real(const std::string& key, double fallback = 0) const;
  std::vector<std::string> List(const std::string& key, char separator = ',') const;
  std::vector<int> Ints(const std::string& key, char separator = '/') const;
  // The place of the value in a list of words; an error when it is none of them.
  int Choice(const std::string& key, const std::vector<std::string>& words, int nFallback = 0) const;

  CTableRow With(const CTableRow& changes) const;  // the same row with the other's values laid over it

  const std::map<std::string, std::string>& Values() const { return m_values; }
  [[noreturn]] void Fail(const std::string& strWhat) const;

 private:
  std::string m_strWhere;
  std::map<std::string, std::string> m_values;
};

std::vector<CTableRow> ReadTable(const std::string& path);

// Longer texts: "?" opens one and says what it is for, "#" lines above the first are comments.
struct CTextEntry {
  std::string strFor;
  std::vector<std::string> lines;
};
std::vector<CTextEntry> ReadTexts(const std::string& path);

std::vector<std::string> SplitText(std::string_view text, char separator);
int ToInt(const std::string& text, const CTableRow& row);
std::string ReadTableText(const std::string& path);
