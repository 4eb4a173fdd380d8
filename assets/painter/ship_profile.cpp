/*
 * Parses the table of ship side views once and answers lookups by name. Lines are cut into parts
 * at semicolons and parts into words and numbers; a "*" part opens a ship, and those after it
 * belong to that ship until the next one. Malformed entries throw a CTableError that names the
 * line.
 */
#include "painter/ship_profile.h"

#include <map>
#include <memory>

#include "tables/assets_folder.h"
#include "tables/text_table.h"

namespace {

// A number, or two with a colon between them for a point. False: it is a word.
bool AddNumbers(const std::string& text, std::vector<double>& numbers) {
  // Collected apart, so that a word such as "12:x" leaves nothing behind in numbers.
  std::vector<double> found;
  for (const std::string& part : SplitText(text, ':')) {
    char* end = nullptr;
    found.push_back(std::strtod(part.c_str(), &end));
    if (*end != 0) return false;
  }
  numbers.insert(numbers.end(), found.begin(), found.end());
  return true;
}

using CProfiles = std::map<std::string, std::shared_ptr<CShipProfile>, std::less<>>;

CProfiles ReadProfiles() {
  CProfiles profiles;
  std::shared_ptr<CShipProfile> profile;
  int number = 0;
  const std::string text = ReadTableText(AssetsFolder() + "/painter/ship_profile.txt");
  for (size_t at = 0; at < text.size();) {
    const size_t end = std::min(text.find('\n', at), text.size());
    // A # hides the rest of its line, semicolons included.
    const std::string line = text.substr(at, std::min(text.find('#', at), end) - at);
    at = end + 1;
    ++number;
    for (const std::string& one : SplitText(line, ';')) {
      CShipPart part{.line = number};
      std::vector<std::string> words;
      // The first word is the name even if it looks like a number: "gun> j46 40:9 -52:8" gives the
      // name gun>, the word j46 and the numbers 40, 9, -52, 8.
      for (const std::string& word : SplitText(one, ' '))
        if (words.empty() || !AddNumbers(word, part.numbers)) words.push_back(word);
      if (words.empty()) continue;
      part.name = words[0];
      if (part.name == "*") {  // a new ship, with all names that it stands for
        profile = std::make_shared<CShipProfile>();
        profile->length = part[0];
        // All names share one profile, entered while still empty; the parts that follow fill it.
        for (size_t i = 1; i < words.size(); ++i)
          if (!profiles.emplace(words[i], profile).second) part.Fail(words[i] + " has a profile already");
        continue;
      }
      if (!profile || words.size() > 2) part.Fail("\"" + one + "\" is no part of a ship");
      if (words.size() > 1) part.word = words[1];
      profile->submarine |= part.name == "body";
      // Parts are drawn in this order, so later ones cover earlier ones.
      profile->parts.push_back(std::move(part));
    }
  }
  return profiles;
}

}  // namespace

double CShipPart::operator[](size_t i) const {
  if (i >= numbers.size()) Fail(name + " needs more numbers");
  return numbers[i];
}

double CShipPart::Number(size_t i, double otherwise) const { return i < numbers.size() ? numbers[i] : otherwise; }

void CShipPart::Fail(const std::string& what) const {
  throw CTableError("ship_profile.txt:" + std::to_string(line) + ": " + what);
}

const CShipProfile* FindShipProfile(std::string_view name) {
  // Read at the first call and kept until the program ends, so the pointers handed out stay valid.
  static const CProfiles kProfiles = ReadProfiles();
  const auto it = kProfiles.find(name);
  return it == kProfiles.end() ? nullptr : it->second.get();
}
