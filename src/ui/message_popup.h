// A message that a battle or operation screen lays over itself. Picture windows show it with ShowPopup().
#pragma once

#include <functional>
#include <string>

#include "platform/picture.h"
#include "platform/window.h"

struct CPopup {
  std::string strText;
  int nCloseAfterMs = 0;      // 0: waits for the player
  CRect rcIn;                 // centred there; empty: in the whole window
  std::string strPicture;     // above the text; what is pure green in it is see-through
  std::string strBackground;  // gives the message its size
};

class CMessagePopupWnd : public CWnd {
 public:
  std::function<void()> onTime;  // its time is over

  void Show(CWnd& owner, const CPopup& popup);

  void OnPaint(CCanvas& canvas) override;
  void OnTimer(int) override;
  bool TakesMouse() const override { return false; }  // the owner gets the press

 private:
  CSize LayOut();

  CPopup m_popup;
  CPicture m_picture;
  CPicture m_background;
  CRect m_rcText;
  CPoint m_ptPicture;
};
