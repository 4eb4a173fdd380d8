// The short film of firing ships, submarines or coast guns that battle screens show over their picture.
#pragma once

#include <functional>
#include <string>

#include "platform/picture.h"
#include "platform/tick_timer.h"
#include "platform/window.h"
#include "ui/battle_screen.h"

struct CEffectFilm {
  std::string strFile;
  int nPasses = 3;
  int nSound = 5;
};
CEffectFilm ChooseEffectFilm(const CEffect& effect);

class CEffectAnimationWnd : public CWnd {
 public:
  CEffectAnimationWnd() : m_timer(*this) {}

  // Over the middle of the rectangle. It is gone when it tells its end.
  void Play(CWnd& owner, const CRect& over, const CEffect& effect, std::function<void()> onEnd);

  void OnPaint(CCanvas& canvas) override;
  void OnStep(CStep& step) override;
  void OnDestroy() override { m_timer.Stop(); }
  bool TakesMouse() const override { return false; }

 private:
  std::function<void()> m_onEnd;
  CAnimationTimer m_timer;
  CPicture m_picture;
  int m_nFrames = 0;  // of one pass
  int m_nFrame = 0;
  int m_nLast = 0;
  int m_nSound = 0;
};
