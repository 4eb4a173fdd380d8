/*
 * Governs how a phase screen begins, takes keys and ends. The end spot, Escape and Enter all meet
 * in AskEnd(), which calls EndPhase() only after the first painting and before the end has been
 * posted. EndPhase() may ask the player and not end at all; PostPhaseEnd() is what makes it final.
 * m_bInList follows where the player last chose and so decides what Enter means.
 */
#include "ui/phase_view.h"

#include <utility>

#include "platform/desktop.h"
#include "platform/sound.h"
#include "ui/steps.h"

void CPhaseView::Begin(CWnd* pMainList, int nMusic) {
  m_pMainList = pMainList;
  if (nMusic >= 0) PlayMidi(nMusic);
  // Only a focus that the view itself holds is passed on; another control keeps its own.
  if (HasFocus() && pMainList) pMainList->SetFocus();
  PutCursorOn(kEndPhase);
  Desktop().SetIdleMessage(*this, kStepReady);
}

void CPhaseView::PostPhaseEnd() {
  // The exchange lets the first call alone post the step, however many follow.
  if (!std::exchange(m_bEnded, true)) GetTopWindow()->PostStep(kStepEndPhase);
}

void CPhaseView::AskEnd() {
  if (m_bReady && !m_bEnded) EndPhase();
}

void CPhaseView::Act(int nSpot) {
  if (nSpot != kEndPhase) return CPictureView::Act(nSpot);
  if (!Desktop().BeganElsewhere()) AskEnd();
}

void CPhaseView::OnPaint(CCanvas& canvas) {
  CPictureView::OnPaint(canvas);
  m_bReady = true;
}

bool CPhaseView::OnKeyDown(const CKeyPress& key) {
  const bool bEscape = key.nKey == kKeyEscape;
  // This stands before everything else, so that such a key can't reach a spot through the base
  // class either.
  if ((bEscape || key.nKey == kKeyEnter) && (key.bRepeat || Desktop().HasJustClosed(key.nKey))) return true;
  if (bEscape) return AskEnd(), true;
  if (CPictureView::OnKeyDown(key)) return true;
  if (key.nKey != kKeyEnter || key.bAlt) return false;
  // No button is lit.
  CWnd* const pFocus = Desktop().GetFocus();
  if (m_bInList && UsesRows() && pFocus && pFocus != this) {
    // If the focused control has no use for Space, the focus goes to the main list. Where it was
    // there already nothing moves, and Enter ends the phase after all.
    if (pFocus->OnKeyDown({.nKey = kKeySpace})) return true;
    OnSetFocus();
    if (Desktop().GetFocus() != pFocus) return true;  // from a filter back to what it shows
  }
  AskEnd();
  return true;
}

bool CPhaseView::OnAccelerator(const CKeyPress& key) {
  if (CPictureView::OnAccelerator(key)) return true;
  // The key is only noted: false lets it go on to the control that it is meant for.
  m_bInList = m_bInList || IsArrowKey(key) || key.nKey == kKeyTab;
  return false;
}

void CPhaseView::OnLButtonDown(const CMousePoint& point) {
  // Cleared before the base class handles the press, because that may already act on a spot.
  m_bInList = false;
  CPictureView::OnLButtonDown(point);
}

void CPhaseView::OnNotice(int, ENotice notice) {
  m_bInList = m_bInList || notice == ENotice::kClicked || notice == ENotice::kSelected;
}

void CPhaseView::OnSetFocus() {
  if (m_pMainList) m_pMainList->SetFocus();
}

void CPhaseView::OnStep(CStep& step) {
  if (step.nCode == kStepForwardedKey) OnKeyDown({.nKey = static_cast<int>(step.nValue)});
  if (step.nCode == kStepDataChanged) OnDataChanged();
}
