// What a nation sells, and its price: in aluminium or in cement.
#pragma once

#include "ui/picture_window.h"

class CMaterialTradeDlg : public CPictureDialog {
 public:
  CMaterialTradeDlg(CWnd* pParent, int nNation, int nMaterial);

  int m_nPayment = -1;

  void OnFirstIdle() override { PutCursorOnFirst(); }
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  const int m_nNation, m_nMaterial;
};
