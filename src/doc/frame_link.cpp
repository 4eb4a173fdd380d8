/*
 * Passes requests on to the link set last; without one they are dropped, and GetStage falls back
 * to a shared default stage.
 */
#include "doc/frame_link.h"

#include <utility>

#include "data/world/base_point.h"
#include "doc/stage.h"

static CFrameLink* g_pLink = nullptr;

// Built at first use and kept, so the reference returned stays valid between calls.
static CStage& GetEmptyStage() {
  static CStage stage;
  return stage;
}

CStage& CFrameLink::GetStage() { return GetEmptyStage(); }

CFrameLink* SetFrameLink(CFrameLink* pLink) { return std::exchange(g_pLink, pLink); }

void PostStep(int nStep, intptr_t nValue) {
  if (g_pLink) g_pLink->PostStep(nStep, nValue, {});
}
void PostStep(int nStep, CBasePoint* pPoint) {
  if (g_pLink) g_pLink->PostStep(nStep, 0, pPoint);
}
void ForgetAllRecords() {
  if (g_pLink) g_pLink->ForgetAllRecords();
}
void RedrawMap() {
  if (g_pLink) g_pLink->RedrawMap();
}
CStage& GetStage() { return g_pLink ? g_pLink->GetStage() : GetEmptyStage(); }
