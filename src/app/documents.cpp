/*
 * Shows a data file or the home page in the viewer that xdg-open chooses, and tells the player if
 * the file is missing or xdg-open can't be started.
 */
#include "app/documents.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>

#include <string>
#include <thread>

#include "platform/files.h"
#include "ui/question.h"
#include "ui/settings.h"

extern char** environ;

namespace {

// Indexed by EOutsideDocument, so the order must match. kHomePage has no entry and must be tested
// for before any access.
constexpr const char* kFiles[] = {"manual1.pdf", "manual2.pdf", "map1.pdf", "kv3advice1.html"};

// The viewer gets the path as one argument: no shell reads it.
bool OpenWithViewer(std::string strTarget) {
  std::string strProgram = "xdg-open";
  char* aArguments[] = {strProgram.data(), strTarget.data(), nullptr};
  pid_t nProcess = 0;
  if (posix_spawnp(&nProcess, strProgram.c_str(), nullptr, nullptr, aArguments, environ) != 0) return false;
  // Collects the process when it ends, so that no zombie remains, without making the game wait.
  std::thread([nProcess] { waitpid(nProcess, nullptr, 0); }).detach();
  return true;
}

}  // namespace

void OpenOutsideDocument(EOutsideDocument document) {
  const std::string strTarget = document == kHomePage ? HOMEPAGE : MakeDataPath(kFiles[document]);
  if (document != kHomePage && !FileExists(strTarget))
    Tell(std::string(kFiles[document]) + "はありません。");
  else if (!OpenWithViewer(strTarget))
    Tell("表示するプログラムが見つかりません。\n" + strTarget);
}
