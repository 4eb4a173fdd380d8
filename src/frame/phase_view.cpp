/*
 * Ties a phase screen to its end: the view asks for an idle message, becomes ready when that
 * arrives, and from then on can be left once.
 */
#include "frame/phase_view.h"

#include "frame/frame_services.h"
#include "frame/steps.h"
#include "platform/desktop.h"
#include "platform/frame.h"

CPhaseView::CPhaseView(const CScreenEntry& entry, std::string strPicture, std::span<const CSpot> spots)
    : m_entry(entry) {
  SetBackground(std::move(strPicture));
  SetSpots(spots);
}

void CPhaseView::OnInitialUpdate() { Desktop().SetIdleMessage(*this, kStepReady); }

intptr_t CPhaseView::OnStep(CStep& step) {
  if (step.nCode != kStepReady) return CPictureView::OnStep(step);
  m_bReady = true;
  OnReady();
  return 1;
}

void CPhaseView::EndPhase() {
  // Ignores calls before readiness and repeated ones, so kStepEndPhase is posted at most once.
  if (!m_bReady || m_bEnded) return;
  m_bEnded = true;
  if (m_entry.bInformation)
    ReturnToPhaseScreen();
  else
    GetFrame()->PostStep(kStepEndPhase);
}
