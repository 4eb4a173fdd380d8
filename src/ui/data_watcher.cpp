#include "ui/data_watcher.h"

#include <algorithm>

namespace {
// In a function, since windows may be made before this file's own globals.
std::vector<CDataWatcher*>& Watchers() {
  static std::vector<CDataWatcher*> aWatchers;
  return aWatchers;
}
}  // namespace

CDataWatcher::CDataWatcher() { Watchers().push_back(this); }
CDataWatcher::~CDataWatcher() { std::erase(Watchers(), this); }

// What one of them does may close the window of another.
void NotifyDataChanged(int nKind, const void* pRecord) {
  for (CDataWatcher* p : std::vector<CDataWatcher*>(Watchers()))
    if (std::count(Watchers().begin(), Watchers().end(), p)) p->OnDataChanged(nKind, pRecord);
}
