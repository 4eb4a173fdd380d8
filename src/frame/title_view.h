// The title: the program's first screen, and the last of each game.
#pragma once

#include "platform/picture.h"
#include "platform/view.h"

class CKavrelView : public CView {
 public:
  void OnInitialUpdate() override;
  void OnPaint(CCanvas& canvas) override;

 private:
  CPicture m_picture;
};
