// The date banner at the beginning of each turn.
#pragma once

#include "ui/picture_window.h"

class CTurnBannerDlg : public CPictureDialog {
 public:
  explicit CTurnBannerDlg(CWnd* pParent);
  void DrawContents(CCanvas& canvas) override;
};
