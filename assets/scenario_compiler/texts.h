// The text files of the data folder, from assets/texts. There "?" opens an entry, with the names of the records that it
// is for.
#pragma once

#include <map>
#include <string>
#include <vector>

struct CTextEntry {
  std::string strFor;  // what stands behind the "?"
  std::vector<std::string> lines;
};
std::vector<CTextEntry> ReadTexts(const std::string& assets, const std::string& name);

// Which entry of a file of histories a record shows.
class CHistories {
 public:
  CHistories(const std::string& assets, const std::string& name);
  // By the record's name, or by the name of the type that it is a variant of; -1 when there is none.
  int Find(const std::string& name, const std::string& parent = {}) const;

 private:
  std::map<std::string, int> m_entries;
};

// The chronicle of Europe, the endings, the explanations of the scenarios and the histories of the records.
void WriteTextFiles(const std::string& assets, const std::string& folder);
