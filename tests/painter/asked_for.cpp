/*
 * Gathers the quoted .bmp, .wav and .mid names from the game's sources and turns them into the
 * files they stand for. FindNamesInGame reads the source text, while CNumberedNames fills a map in
 * its constructor from compiled scenarios, game constants and plain ranges. The format text in
 * small letters is the key that joins the two, so both sides must spell it alike.
 * FindNamesAskedFor lets a name without a percent sign stand for itself and looks up the others in
 * the map.
 */
#include "asked_for.h"

#include <algorithm>
#include <filesystem>
#include <map>
#include <set>

#include "combat/air/raid_scene_view.h"
#include "combat/naval/hit_display_layout.h"
#include "data/forces/air_array.h"
#include "data/forces/engine.h"
#include "data/forces/land.h"
#include "data/forces/ship_class.h"
#include "data/forces/technology.h"
#include "data/world/europe.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "info/event_notice_dialog.h"
#include "platform/files.h"
#include "platform/text.h"
#include "scenario_compiler/compile.h"
#include "tables/assets_folder.h"
#include "ui/effect_animation.h"

// The lambda takes an unsigned char because std::tolower is undefined for negative values, which
// bytes beyond ASCII can be in a plain char.
std::string Lower(std::string text) {
  std::ranges::transform(text, text.begin(), [](unsigned char c) { return std::tolower(c); });
  return text;
}

namespace {

using CNames = std::set<std::string>;

// In quotes somewhere in the game: "calc.bmp", and with a number still to come "cls%d.bmp".
CNames FindNamesInGame() {
  CNames names;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(AssetsFolder() + "/../src")) {
    if (!entry.is_regular_file() || entry.path().string().ends_with("_picture.cpp")) continue;  // that makes them
    // A source that can't be read ends the search with an exception here, so the list is not
    // quietly shortened.
    const CBytes bytes = ReadWholeFile(entry.path().string()).value();
    for (std::string line : SplitLines(Lower({bytes.begin(), bytes.end()}))) {
      // Without a comment find gives npos, the greatest size_t, and min keeps the whole line.
      line.resize(std::min(line.size(), line.find("//")));
      // The closing quote belongs to the search text, so the name must end its literal. In
      // "calc.bmp" with its quote at 0, start is 1 and end is 5, the dot; 5 + 4 - 1 = 8 letters
      // are taken. A bare ".bmp" has start equal to end and is dropped.
      for (const char* pszEnd : {".bmp\"", ".wav\"", ".mid\""})
        for (size_t end = line.find(pszEnd); end != line.npos; end = line.find(pszEnd, end + 1))
          if (const size_t start = line.rfind('"', end) + 1; start < end)
            names.insert(line.substr(start, end + 4 - start));
    }
  }
  return names;
}

// What takes the place of each name with a number.
class CNumberedNames {
 public:
  CNumberedNames() {
    AddScenarios();
    AddScenes();
    for (int i = 0; i < kEuropeEventCount; ++i)
      if (const int nMap = GetEuropeEvent(i).nMap; nMap >= 0) Add("eurmap%d.bmp", nMap);
    AddRange("eurmap%d.bmp", 1, 3);
    for (const int n : {kNewsFleetsByDay, kNewsFleetsByNight, kNewsFleetRaid}) Add("infodsp%d.bmp", n);
    for (const char* pszFormat : {"fleetdsp%d.bmp", "fleetdsp%dn.bmp"}) AddRange(pszFormat, 1, 14);
    AddRange("eng%d.bmp", 1, 5);
  }

  // An unknown format gives an empty set instead of an exception, so the caller can report which
  // name lacks its numbers.
  CNames Get(const std::string& strFormat) const {
    const auto it = m_names.find(strFormat);
    return it == m_names.end() ? CNames() : it->second;
  }

 private:
  template <class... Values>
  void Add(const std::string& strFormat, Values... values) {
    // The key is the format itself, not the finished name. The set swallows repeats, as when two
    // scenarios use the same graphic.
    m_names[strFormat].insert(Format(strFormat, values...));
  }
  void AddRange(const std::string& strFormat, int nFirst, int nLast) {
    for (int i = nFirst; i <= nLast; ++i) Add(strFormat, i);
  }

  void AddScenarios() {
    for (const int nNumber : GetScenarioNumbers()) {
      CKavrelDoc doc;
      CompileScenario(doc, nNumber);
      Add("scnmap%d.bmp", doc.GetSinarioHeader().m_nExplanationMap);
      for (const CAir* p : doc.GetAirArray()) Add("air%d.bmp", p->m_nGraphic), Add("airsym%d.bmp", p->m_nSmallGraphic);
      for (const CLand* p : doc.GetLandArray())
        for (const char* pszFormat : {"land%d.bmp", "landsym%d.bmp"}) Add(pszFormat, p->m_nGraphic);
      for (const CTechnology* p : doc.GetTechnologyArray()) Add("techsym%d.bmp", p->m_nGraphic);
      for (const CClass* p : doc.GetClassArray()) {
        // One number serves three pictures: 12 gives cls12.bmp, clssym12.bmp and shipmodel12.bmp,
        // and for a submarine cls12a.bmp as well.
        for (const char* pszFormat : {"cls%d.bmp", "clssym%d.bmp", "shipmodel%d.bmp"}) Add(pszFormat, p->m_nGraphic);
        if (p->GetShipCategory() == kCategorySubmarine) Add("cls%da.bmp", p->m_nGraphic);
      }
    }
  }

  void AddScenes() {
    // AddRange includes its last number, hence the - 1.
    AddRange("shipback%d.bmp", 0, kShipBackgrounds - 1);
    AddRange("miniship%d.bmp", 1, 4);  // by damage
    for (const char* pszFormat : {"airbtl%d.bmp", "abmsg%d.bmp"}) AddRange(pszFormat, 1, 3);
    for (const char* pszTurned : {"", "a"})
      for (int i = 1; i <= 16; ++i) Add("lbfire%d%s.bmp", i, pszTurned);
    AddRange("lbplain%d.bmp", 1, 5);
    AddRange("bbsky%d.bmp", CRaidScene::kStormySky, CRaidScene::kNightSky);
    AddRange("bbmsg%d.bmp", CRaidScene::kStormySky, CRaidScene::kNightSky + 4);
    // Clouds change what is seen by day.
    for (const char* pszLight : {"", "c"}) {
      Add("bbsea%d%s.bmp", 1, pszLight);
      for (const int i : {1, 2, 3, 4, 9, 10}) Add("bbland%d%s.bmp", i, pszLight);
      // These starts with three sizes give 2-4, 8-10, 14-16 and 20-22, both plain and with "c".
      // The starts 5, 11, 17 and 23 further down fill the gaps up to 25, without a "c" form.
      for (const int i : {2, 8, 14, 20})
        for (int nSize = 0; nSize < 3; ++nSize) Add("bbparts%d%s.bmp", i + nSize, pszLight);
    }
    for (const int i : {0, 2}) Add("bbsea%d%s.bmp", i, "");
    for (const int i : {5, 6, 7, 8, 11, 12}) Add("bbland%d%s.bmp", i, "");
    for (const int i : {5, 11, 17, 23})
      for (int nSize = 0; nSize < 3; ++nSize) Add("bbparts%d%s.bmp", i + nSize, "");
    // The game's own ChooseEffectFilm is asked for 100 codes times 8 flag sets, so its rules need
    // no copy here. Flags 5, for example, mean a fleet, by night, allied. The results are finished
    // names and go into the map without Add.
    for (int nCode = 0; nCode < 100; ++nCode)  // weapons, and coast guns
      for (int nFlags = 0; nFlags < 8; ++nFlags)
        m_names["anime%d%s.bmp"].insert(Lower(
            ChooseEffectFilm(
                {.nCode = nCode, .bFleet = (nFlags & 1) != 0, .bDay = (nFlags & 2) != 0, .bAllied = (nFlags & 4) != 0})
                .strFile));
  }

  std::map<std::string, CNames> m_names;
};

}  // namespace

std::map<std::string, CNames> FindNamesAskedFor() {
  // Built once, ahead of the loop, because its constructor compiles the scenarios.
  const CNumberedNames numbered;
  std::map<std::string, CNames> files;
  for (const std::string& strName : FindNamesInGame())
    files[strName] = strName.find('%') == strName.npos ? CNames{strName} : numbered.Get(strName);
  return files;
}
