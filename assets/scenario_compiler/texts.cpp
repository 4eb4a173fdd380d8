/*
 * Converts the texts in assets into the game's text files and tells which entry belongs to a
 * record. Both sides count entries in file order from 0, so a number from CHistories fits the
 * written file only while the order is kept.
 */
#include "scenario_compiler/texts.h"

#include <stdexcept>

#include "platform/files.h"
#include "platform/text.h"
#include "tables/assets_folder.h"
#include "tables/text_table.h"

CHistories::CHistories(const std::string& name) {
  int nEntry = 0;
  for (const CTextEntry& entry : ReadTexts(AssetsFolder() + "/texts/" + name + ".txt")) {
    // One entry may serve several records: "A,B" followed by "C" gives A and B 0, C 1. A name
    // listed twice keeps the later entry.
    for (const std::string& record : SplitText(entry.strFor, ',')) m_entries[record] = nEntry;
    ++nEntry;
  }
}

int CHistories::Find(const std::string& name, const std::string& parent) const {
  auto it = m_entries.find(name);
  if (it == m_entries.end()) it = m_entries.find(parent);
  return it == m_entries.end() ? -1 : it->second;
}

void WriteTextFiles(const std::string& folder) {
  const auto read = [&](const std::string& name) { return ReadTexts(AssetsFolder() + "/texts/" + name + ".txt"); };
  const auto write = [&](const std::string& name, const std::vector<CTextEntry>& entries) {
    std::string text;
    for (const CTextEntry& entry : entries) {
      // A line with "?" opens each entry, even an empty one, so the count stays right.
      text += "?\r\n";
      for (const std::string& line : entry.lines) text += line + "\r\n";
    }
    const std::string bytes = ToCp932(text), path = folder + "/" + name;
    if (!WriteWholeFile(path, CBytes(bytes.begin(), bytes.end()))) throw std::runtime_error("cannot write " + path);
  };
  write("airhis.txt", read("aircraft"));
  write("clshis.txt", read("classes"));
  write("landhis.txt", read("land_weapons"));
  write("EndText.txt", read("endings"));

  // A scenario asks for the entry with its number, and there is no scenario 0.
  std::vector<CTextEntry> scenarios = read("scenarios");
  scenarios.insert(scenarios.begin(), CTextEntry());
  write("scnhis.txt", scenarios);

  // Below its heading an event is indented; a line with nothing but the sign switches that.
  std::vector<CTextEntry> events = read("europe");
  for (CTextEntry& event : events) {
    // The sign goes below the heading, so every event needs at least one line: heading, a, b
    // becomes heading, ！, a, b, ！.
    event.lines.insert(event.lines.begin() + 1, "！");
    event.lines.push_back("！");
  }
  write("Eurhis.txt", events);
}
