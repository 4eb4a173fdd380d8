// The text files of the data folder, from assets/texts.
#pragma once

#include <map>
#include <string>

// Which entry of a file of histories a record shows.
class CHistories {
 public:
  explicit CHistories(const std::string& name);
  // By the record's name, or by the name of the type that it is a variant of; -1 when there is none.
  int Find(const std::string& name, const std::string& parent = {}) const;

 private:
  std::map<std::string, int> m_entries;
};

// The chronicle of Europe, the endings, the explanations of the scenarios and the histories of the records.
void WriteTextFiles(const std::string& folder);
