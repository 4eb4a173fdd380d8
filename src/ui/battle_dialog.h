// Battle screens are a chain of steps. The first idle moment posts the first one; every step posts the next, or
// leaves open what will: a message, an animation, an effect. There is no other way out than the last step.
//
//   void CBaseAirRaidDlg::ShowRaidEnd() { ShowMessage("爆撃終了", 337); }
//   void CBaseAirRaidDlg::StartDrop() {
//     Animate(m_nFrames, 293, [this](int nFrame) { m_explosion.Advance(nFrame); });
//   }
#pragma once

#include <functional>
#include <string>

#include "platform/step_table.h"
#include "platform/tick_timer.h"
#include "ui/effect_animation.h"
#include "ui/picture_window.h"

class CBattleDlg : public CPictureDialog {
 public:
  static constexpr CSize kSize{1024, 710};

  CBattleDlg(CWnd* pParent, const std::string& strCaption, std::string strPicture, int nFirstStep, CSize client = kSize)
      : CPictureDialog(pParent, strCaption, std::move(strPicture), client), m_nFirstStep(nFirstStep), m_timer(*this) {}

  // The player's wishes for this kind of battle.
  bool m_bAnimates = true;
  bool m_bAutoMessages = false;  // messages go by themselves

  void ShowMessage(const std::string& strText, int nNextStep, const CPopup& look = {});
  // Calls onFrame with 0 to nFrames - 1, paints after each, then posts the step; at once while animations are off.
  void Animate(int nFrames, int nNextStep, std::function<void(int nFrame)> onFrame, int nMs = 70);
  void PlayEffect(const CEffect& effect, const CRect& over, int nNextStep, intptr_t nNextValue = 0);

  bool OnInitDialog() override;
  void OnFirstIdle() override { PostStep(m_nFirstStep); }
  void OnOK() override {}
  void OnCancel() override;
  intptr_t OnStep(CStep& step) override;  // for all steps that aren't the battle's own

 private:
  int m_nFirstStep;
  CAnimationTimer m_timer;
  std::function<void(int)> m_onFrame;
  int m_nFrame = 0;
  int m_nFrames = 0;
  int m_nNextStep = 0;
  CEffectAnimationWnd m_effect;
};
