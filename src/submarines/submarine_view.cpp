/*
 * Runs the screen on which a submarine phase takes place. FinishPhase starts RunPhase of the
 * derived class, which reports through ShowSquadron one message at a time. Meanwhile m_pCalled and
 * m_bBlink decide how DrawSquadron shows the squadron in question, with the timer flipping the
 * latter.
 */
#include "submarines/submarine_view.h"

#include <algorithm>

#include "allies/convoys.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"
#include "submarines/beyond_the_map.h"
#include "submarines/squadron_list_dialog.h"
#include "ui/cursor_back.h"

CSubmarineView::CSubmarineView(const CScreenEntry& entry, const std::string& strPicture, std::span<const CSpot> spots)
    : CTurnScreen(entry, strPicture, spots, &kSubmarineInformation), m_pane(*this, *this) {}

void CSubmarineView::OnInitialUpdate() {
  constexpr int kMusic = 2;  // the map's, not that of the economy
  Begin(nullptr, IsInformation() ? -1 : kMusic);
}

void CSubmarineView::ShowSquadron(const CForce* pSquadron, const std::string& strText) {
  CallOut(pSquadron);
  m_pane.ShowMessage({.strText = strText});
  CallOut(nullptr);
}

void CSubmarineView::CallOut(const CForce* pSquadron) {
  constexpr int kBlinkMs = 400;
  m_pCalled = pSquadron;
  // Starts with the mark visible, so that it shows at once and not after the first tick.
  m_bBlink = true;
  pSquadron ? SetTimer(1, kBlinkMs) : KillTimer(1);
  Invalidate();
}

void CSubmarineView::FinishPhase() {
  // Messages are shown while the phase runs, so a second call could arrive in the middle of it.
  // The flag is never reset, and it disables the spots as well.
  if (m_bRunning) return;
  m_bRunning = true;
  RunPhase();
  // The window may have been closed during the messages.
  if (IsWindow()) PostPhaseEnd();
}

void CSubmarineView::ShowList(int nOffMapBase) {
  const CBase* const pSea = ActiveDoc().GetOffMapBase(nOffMapBase);
  if (!pSea) return;
  const CCursorBack back;
  const CDimmed dimmed(*this);
  CSquadronListDlg(*this, *pSea, !IsInformation()).DoModal();
}

void CSubmarineView::OnTimer(int) {
  m_bBlink = !m_bBlink;
  Invalidate();
}

void CSubmarineView::DrawContents(CCanvas& canvas) {
  CTurnScreen::DrawContents(canvas);
  const int aRates[] = {GetUsaConvoyRate(ActiveDoc()), GetUkConvoyRate(ActiveDoc())};
  for (int i = 0; i < 2; ++i) canvas.Text(kConvoyRates[i], Format("%d%%", aRates[i]), FontGothic14, kWhite, kCenter);
}

void CSubmarineView::DrawSquadron(CCanvas& canvas, const CForce& squadron, CPoint at) {
  if (&squadron == m_pCalled) {
    // In the dark half of the blink nothing is drawn, not even the usual icon.
    if (m_bBlink) DrawIcon(canvas, kIconCalled, at);
    return;
  }
  // Level 3 is held down to kIconLow, since the next icon is the one for the squadron that is
  // called out.
  DrawIcon(canvas, static_cast<ESquadronIcon>(std::min<int>(GetFuelShortageLevel(squadron.GetShips()), kIconLow)), at);
}

void CSubmarineView::DrawIcon(CCanvas& canvas, ESquadronIcon icon, CPoint at) {
  canvas.DrawKeyed(GetBackground(), SquadronIcon(icon), at);
}
