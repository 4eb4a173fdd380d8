/*
 * Keeps the program's numbers in global variables and carries them between memory and an INI file.
 * MakeTable gives a row for each number, with its section, key, variable, default and range, and
 * both ReadSettings and WriteSettings walk that table, so one entry in a list serves both ways.
 * CIniFile holds the lines of the file; writing loads it anew and changes only the lines of keys
 * in the table.
 */
#include "ui/settings.h"

#include <strings.h>

#include <charconv>
#include <optional>
#include <string_view>
#include <vector>

#include "platform/files.h"
#include "platform/text.h"
#include "platform/trace.h"

#define DEFINE_NUMBER(section, key, fallback, lowest, highest) int key = fallback;
#define DEFINE_FRAME(name) CRect name;
#define DEFINE_POSITION(name) CPoint name = kUnsetPoint;
NUMBER_SETTINGS(DEFINE_NUMBER)
FRAME_SETTINGS(DEFINE_FRAME)
POSITION_SETTINGS(DEFINE_POSITION)

std::string HOMEPAGE;

namespace {

constexpr int kFarthest = 32767;  // no screen reaches beyond

// A row points at the global variable itself, so reading through the table sets it directly. Both
// limits are allowed values.
struct CSetting {
  std::string strSection;
  std::string strKey;
  int* pValue;
  int nDefault;
  int nLowest;
  int nHighest;
};

// MAINFRAME and LEFT give MAINFRAMELEFT, FORCELISTFRAME0 and LEFT give FORCELISTFRAMELEFT0.
std::string FrameKey(std::string strName, const char* pszSide) {
  // The flag counts as 1 in the subtraction, so the side goes before one final digit. Only one is
  // looked at: a name ending in 10 would be split between the 1 and the 0. The name must not be
  // empty.
  const bool bNumbered = strName.back() >= '0' && strName.back() <= '9';
  return strName.insert(strName.size() - bNumbered, pszSide);
}

std::vector<CSetting> MakeTable() {
  std::vector<CSetting> table = {
#define NUMBER(section, key, fallback, lowest, highest) {#section, #key, &key, fallback, lowest, highest},
      SOUND_SETTINGS(NUMBER) NUMBER_SETTINGS(NUMBER)};
  const auto addFrame = [&](const char* pszName, CRect& rect) {
    const auto add = [&](const char* pszSide, int& n) {
      table.push_back({"FRAME", FrameKey(pszName, pszSide), &n, 0, -kFarthest, kFarthest});
    };
    add("LEFT", rect.left);
    add("TOP", rect.top);
    add("RIGHT", rect.right);
    add("BOTTOM", rect.bottom);
  };
  const auto addPosition = [&](const std::string& strName, CPoint& at) {
    // An unset coordinate is written as the number kUnset and comes back as kUnset, in range or
    // not, because the default is the same.
    table.push_back({"FRAME", strName + "X", &at.x, kUnset, -kFarthest, kFarthest});
    table.push_back({"FRAME", strName + "Y", &at.y, kUnset, -kFarthest, kFarthest});
  };
#define FRAME(name) addFrame(#name, name);
#define POSITION(name) addPosition(#name, name);
  FRAME_SETTINGS(FRAME)
  POSITION_SETTINGS(POSITION)
  for (const CCheckFlagInfo& flag : kCheckFlags)
    if (flag.bKept) table.push_back({"CHECK", flag.pszName, &CheckFlags[flag.flag], 0, 0, 1});
  return table;
}

bool SameKey(std::string_view a, std::string_view b) {
  return a.size() == b.size() && strncasecmp(a.data(), b.data(), a.size()) == 0;
}

std::string_view Trimmed(std::string_view text) {
  const size_t start = text.find_first_not_of(" \t");
  if (start == text.npos) return {};
  return text.substr(start, text.find_last_not_of(" \t") - start + 1);
}

// The lines of the file. What the program doesn't know stays as it is.
class CIniFile {
 public:
  explicit CIniFile(std::string_view text) {
    if (!text.empty()) m_aLines = SplitLines(text);
  }

  // The first '=' separates, so a value may hold others. A key without a value gives an empty
  // string, a missing key nullopt.
  std::optional<std::string> Get(std::string_view section, std::string_view key) const {
    const CPlace place = Find(section, key);
    if (!place.bFound) return std::nullopt;
    const std::string& strLine = m_aLines[place.nLine];
    return std::string(Trimmed(std::string_view(strLine).substr(strLine.find('=') + 1)));
  }

  void Set(const std::string& strSection, const std::string& strKey, const std::string& strValue) {
    const CPlace place = Find(strSection, strKey);
    const std::string strLine = strKey + "=" + strValue;
    if (place.bFound) {
      m_aLines[place.nLine] = strLine;
    } else if (place.nLine >= 0) {
      m_aLines.insert(m_aLines.begin() + place.nLine, strLine);
    } else {
      m_aLines.push_back("[" + strSection + "]");
      m_aLines.push_back(strLine);
    }
  }

  std::string GetText() const {
    std::string text;
    for (const std::string& strLine : m_aLines) text += strLine + "\r\n";
    return text;
  }

 private:
  struct CPlace {
    bool bFound = false;
    int nLine = -1;  // of the key, else where it belongs; -1 without its section
  };

  // A new key belongs after the section's last line that isn't blank. With [CHECK], A=1, a blank
  // line and [FRAME], a search for B in CHECK stops at the second header with nLine 2, so Set
  // inserts before the blank line.
  CPlace Find(std::string_view section, std::string_view key) const {
    CPlace place;
    bool bInside = false;
    for (int i = 0; i < static_cast<int>(m_aLines.size()); ++i) {
      const std::string_view line = Trimmed(m_aLines[i]);
      if (line.starts_with('[')) {
        if (bInside) break;
        bInside = SameKey(line.substr(1, line.find(']') - 1), section);
      } else if (bInside && SameKey(Trimmed(line.substr(0, line.find('='))), key) && line.find('=') != line.npos) {
        return {true, i};
      }
      if (bInside && !line.empty()) place.nLine = i + 1;
    }
    return place;
  }

  std::vector<std::string> m_aLines;
};

std::string SettingsPath() { return MakeDataPath("KAVREL.INI"); }
CIniFile LoadFile() { return CIniFile(ReadTextFile(SettingsPath()).value_or("")); }

void ReadSetting(const CIniFile& file, const CSetting& setting) {
  *setting.pValue = setting.nDefault;
  const std::string strValue = file.Get(setting.strSection, setting.strKey).value_or("");
  int n = 0;
  const char* pEnd = strValue.data() + strValue.size();
  const auto [pStop, error] = std::from_chars(strValue.data(), pEnd, n);
  // The whole text must be a number: an empty value, 12x or one too big for int leaves the
  // default, and so does one out of range, which isn't clamped.
  if (error == std::errc() && pStop == pEnd && n >= setting.nLowest && n <= setting.nHighest) *setting.pValue = n;
}

}  // namespace

void ReadSettings() {
  const CIniFile file = LoadFile();
  for (CSetting& setting : MakeTable()) {
    // Without debug mode these flags keep the values they have in memory.
    if (setting.strSection == "CHECK" && !DebugMode) continue;
    // The rows are read in order, so MIDI must come before WAVE in SOUND_SETTINGS. With MIDI read
    // as 0 and no line for WAVE, WAVE becomes 0.
    if (setting.pValue == &WAVE) setting.nDefault = MIDI;  // older files held one switch for both
    ReadSetting(file, setting);
  }
  // Half a place is none.
#define CHECK_POSITION(name) \
  if (name.x == kUnset || name.y == kUnset) name = kUnsetPoint;
  POSITION_SETTINGS(CHECK_POSITION)
  HOMEPAGE = file.Get("OPTION", "HOMEPAGE").value_or("");
}

// HOMEPAGE has no row in the table, so its line stays as the file has it.
bool WriteSettings() {
  CIniFile file = LoadFile();
  for (const CSetting& setting : MakeTable())
    file.Set(setting.strSection, setting.strKey, std::to_string(*setting.pValue));
  const std::string text = ToCp932(file.GetText());
  return WriteWholeFile(SettingsPath(), CBytes(text.begin(), text.end()));
}

// Changes only the variables; the file keeps the old places until WriteSettings runs.
void ForgetWindowPlaces() {
#define FORGET_FRAME(name) name = CRect();
#define FORGET_POSITION(name) name = kUnsetPoint;
  FRAME_SETTINGS(FORGET_FRAME)
  POSITION_SETTINGS(FORGET_POSITION)
}
