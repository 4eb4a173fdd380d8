// Phase screens fill the main frame while a phase of the turn lasts.
//
//   void CAirProductView::OnInitialUpdate() {
//     if (m_bPhaseStart) ComputeAirIndustry();
//     ... lists and texts ...
//     Begin(&m_types, 4);
//   }
//   void CAirProductView::EndPhase() {
//     if (AskYesNo("終了しますか？") == 1) PostPhaseEnd();
//   }
//
// The spot kEndPhase and Escape end the phase: not before the screen has been painted once, so that presses left over
// from the screen before don't, and never twice. Nor does the second press of a double click that began there, or a key
// that may have been meant for a window which has just closed. Enter does the same, unless another button is lit or the
// player is choosing in a list: then it is Space; from a filter it leads to the list. So who overrides OnNotice passes
// it on.
#pragma once

#include "ui/picture_window.h"
#include "ui/steps.h"

inline constexpr int kEndPhase = kCancel + 1;

class CPhaseView : public CPictureView {
 public:
  static constexpr CSize kSize{1024, 660};

  CPhaseView(std::string strPicture, std::span<const CSpot> spots = {}) : CPictureView(std::move(strPicture), spots) {}

  bool m_bPhaseStart = false;  // else a stored game goes on within the phase

  virtual void EndPhase() { PostPhaseEnd(); }
  virtual void OnDataChanged() { Invalidate(); }  // another window has changed what is shown
  virtual bool UsesRows() const { return true; }  // false: its lists are only read

  bool OnAccelerator(const CKeyPress& key) override;
  bool OnKeyDown(const CKeyPress& key) override;
  void OnLButtonDown(const CMousePoint& point) override;
  void OnNotice(int nId, ENotice notice) override;
  void OnSetFocus() override;
  void OnPaint(CCanvas& canvas) override;
  void OnStep(CStep& step) override;  // for all steps that aren't the screen's own

 protected:
  // Everything is there: puts the cursor on the end spot, starts the music and gives the list the focus.
  void Begin(CWnd* pMainList = nullptr, int nMusic = -1);
  void PostPhaseEnd();
  void Act(int nSpot) override;

 private:
  void AskEnd();

  CRef<CWnd> m_pMainList;
  bool m_bReady = false;
  bool m_bEnded = false;
  bool m_bInList = false;  // the player has chosen there since he last pressed on the picture
};
