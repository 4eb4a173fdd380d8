#include "doc/frame_link.h"

#include <utility>

static CFrameLink* g_pLink = nullptr;

CFrameLink* SetFrameLink(CFrameLink* pLink) { return std::exchange(g_pLink, pLink); }

void PostStep(int nStep, intptr_t nValue) {
  if (g_pLink) g_pLink->PostStep(nStep, nValue);
}
void NotifyDataChanged(int nKind, const void* pRecord) {
  if (g_pLink) g_pLink->NotifyDataChanged(nKind, pRecord);
}
void ForgetAllRecords() {
  if (g_pLink) g_pLink->ForgetAllRecords();
}
void StopMovement() {
  if (g_pLink) g_pLink->StopMovement();
}
void RedrawMap() {
  if (g_pLink) g_pLink->RedrawMap();
}
