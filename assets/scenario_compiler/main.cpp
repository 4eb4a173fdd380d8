// scenario_compiler FOLDER     writes the scenarios and texts of the data folder from the tables in assets
#include <filesystem>
#include <iostream>

#include "doc/campaign_files.h"
#include "doc/kavrel_doc.h"
#include "scenario_compiler/checklist.h"
#include "scenario_compiler/compile.h"
#include "scenario_compiler/texts.h"
#include "tables/assets_folder.h"

int main(int argc, char** argv) {
  if (argc != 2) {
    std::cerr << "scenario_compiler FOLDER\n";
    return 2;
  }
  const std::string folder = argv[1];
  try {
    std::filesystem::create_directories(folder);
    WriteTextFiles(AssetsFolder(), folder);
    int nFaults = 0;
    for (const int nNumber : GetScenarioNumbers(AssetsFolder())) {
      CKavrelDoc doc;
      CompileScenario(doc, AssetsFolder(), nNumber);
      for (const std::string& fault : CheckScenario(doc)) {
        std::cerr << "scenario " << nNumber << ": " << fault << "\n";
        ++nFaults;
      }
      const std::string path = folder + "/kv3snr" + std::to_string(nNumber) + ".snr";
      if (!SaveSinario(doc, path)) throw std::runtime_error("cannot write " + path);
    }
    return nFaults ? 1 : 0;
  } catch (const std::exception& e) {
    std::cerr << "scenario_compiler: " << e.what() << "\n";
    return 1;
  }
}
