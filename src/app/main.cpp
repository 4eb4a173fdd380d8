#include <cstdio>
#include <stdexcept>

#include "app/app.h"
#include "app/demonstration.h"
#include "platform/desktop.h"
#include "platform/sdl_driver.h"

int main(int nArguments, char** ppArguments) {
  const std::vector<std::string> aArguments(ppArguments + 1, ppArguments + nArguments);
  try {
    if (aArguments.size() == 2 && aArguments[0] == "--picture") return PlayAndSavePicture(aArguments[1]);
    CDesktop desktop(std::make_unique<CSdlDriver>("Marovia３"));
    return CKavrelApp(aArguments).Run(desktop);
  } catch (const std::runtime_error& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
