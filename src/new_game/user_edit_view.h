// The editing phase of a new game: the player changes bases, weapons and ships before the war begins.
#pragma once

#include "ui/picture_window.h"

class CUserEditView : public CPictureView {
 public:
  CUserEditView();

  void OnInitialUpdate() override;
  void OnSpot(int nSpot) override;
  bool OnKeyDown(const CKeyPress& key) override;

 private:
  template <class TEditor>
  void Edit();
  void Finish();
  void Leave();  // back to the title

  bool m_bLeaving = false;
};
