/*
 * Checks that the game's data is there, then either plays the demonstration or runs the
 * application in an SDL window. Errors from either end as a message and exit code 1.
 */
#include <cstdio>
#include <stdexcept>

#include "app/app.h"
#include "app/demonstration.h"
#include "platform/desktop.h"
#include "platform/files.h"
#include "platform/memory.h"
#include "platform/sdl_driver.h"

namespace {

// One missing file does no harm, a folder without any of them is the wrong one.
void CheckProgramFolder() {
  InitProgramFolder();
  if (!FileExists(MakeDataPath("title1.bmp")) && !FileExists(MakeDataPath("kv3snr4.snr")))
    throw std::runtime_error("The game's data isn't in " + ProgramFolder +
                             ". Start the game with ./play, which makes it.");
}

}  // namespace

int main(int nArguments, char** ppArguments) {
  KeepFreedMemory();
  const std::vector<std::string> aArguments(ppArguments + 1, ppArguments + nArguments);
  try {
    CheckProgramFolder();
    // Needs exactly the switch and a path; anything else goes to the application as ordinary
    // arguments.
    if (aArguments.size() == 2 && aArguments[0] == "--picture") return PlayAndSavePicture(aArguments[1]);
    CDesktop desktop(std::make_unique<CSdlDriver>("Marovia３"));
    return CKavrelApp(aArguments).Run(desktop);
  } catch (const std::runtime_error& error) {
    // File system errors derive from runtime_error as well, so they are reported here too.
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
