// The base of the screens of phases: a picture with hot spots, lists and commands.
//
//   CMineProductView::CMineProductView(const CScreenEntry& entry)
//       : CPhaseView(entry, "mine1.bmp", kSpots) {}
//   void CMineProductView::OnReady() { PutCursorOn(kEnd); }
//   void CMineProductView::OnSpot(int nSpot) { if (nSpot == kEnd) EndPhase(); }
#pragma once

#include <span>
#include <string>

#include "frame/screens.h"
#include "ui/picture_window.h"

class CPhaseView : public CPictureView {
 public:
  CPhaseView(const CScreenEntry& entry, std::string strPicture, std::span<const CSpot> spots = {});

  // Once, and only when the screen is ready: an Escape or a click that was meant for the screen before ends nothing.
  // An information screen leads back to the phase's own one.
  void EndPhase();
  bool IsReady() const { return m_bReady; }

  // Painted, and nothing is left in the queue. Here the cursor is put on the main button.
  virtual void OnReady() {}

  void OnInitialUpdate() override;
  intptr_t OnStep(CStep& step) override;

 protected:
  const CScreenEntry m_entry;

 private:
  bool m_bReady = false;
  bool m_bEnded = false;
};
