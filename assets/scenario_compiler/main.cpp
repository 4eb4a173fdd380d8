// scenario_compiler FOLDER     writes the scenarios and texts of the data folder from the tables in assets; a scenario
//                              that lies there already only when the tables or this program have changed since
// scenario_compiler --dump N   shows what scenario N contains, and what the rules miss in it
#include <algorithm>
#include <filesystem>
#include <iostream>

#include "doc/campaign_files.h"
#include "doc/kavrel_doc.h"
#include "platform/files.h"
#include "scenario_compiler/checklist.h"
#include "scenario_compiler/compile.h"
#include "scenario_compiler/texts.h"
#include "tables/assets_folder.h"

namespace fs = std::filesystem;

namespace {

// Tells one state of the tables and of this program from another.
CBytes GetStamp() {
  fs::file_time_type newest = fs::last_write_time("/proc/self/exe");
  int nFiles = 0;
  for (const fs::directory_entry& entry : fs::recursive_directory_iterator(AssetsFolder()))
    if (entry.path().extension() == ".txt") newest = std::max(newest, entry.last_write_time()), ++nFiles;
  const std::string text =
      AssetsFolder() + " " + std::to_string(nFiles) + " " + std::to_string(newest.time_since_epoch().count());
  return CBytes(text.begin(), text.end());
}

}  // namespace

int main(int argc, char** argv) {
  const std::vector<std::string> arguments(argv + 1, argv + argc);
  const bool bDump = arguments.size() == 2 && arguments[0] == "--dump";
  if (!bDump && arguments.size() != 1) {
    std::cerr << "scenario_compiler FOLDER\nscenario_compiler --dump NUMBER\n";
    return 2;
  }
  try {
    if (bDump) {
      CKavrelDoc doc;
      CompileScenario(doc, std::atoi(arguments[1].c_str()));
      DumpScenario(std::cout, doc);
      std::cout << "\n# faults\n";
      for (const std::string& fault : CheckScenario(doc)) std::cout << fault << "\n";
      return 0;
    }
    const std::string folder = arguments[0], stampPath = folder + "/.scenarios";
    fs::create_directories(folder);
    WriteTextFiles(folder);
    const CBytes stamp = GetStamp();
    const bool bSame = ReadWholeFile(stampPath) == stamp;
    int nFaults = 0;
    for (const int nNumber : GetScenarioNumbers()) {
      const std::string path = folder + "/kv3snr" + std::to_string(nNumber) + ".snr";
      if (bSame && FileExists(path)) continue;
      CKavrelDoc doc;
      CompileScenario(doc, nNumber);
      for (const std::string& fault : CheckScenario(doc)) {
        std::cerr << "scenario " << nNumber << ": " << fault << "\n";
        ++nFaults;
      }
      if (!SaveSinario(doc, path)) throw std::runtime_error("cannot write " + path);
    }
    if (nFaults) return 1;
    if (!bSame && !WriteWholeFile(stampPath, stamp)) throw std::runtime_error("cannot write " + stampPath);
    return 0;
  } catch (const std::exception& e) {
    std::cerr << "scenario_compiler: " << e.what() << "\n";
    return 1;
  }
}
