// What Japan demands for peace: one of the rows that the nation knows.
#pragma once

#include <span>

#include "ui/picture_window.h"

class CPeaceTermsDlg : public CPictureDialog {
 public:
  CPeaceTermsDlg(CWnd* pParent, int nNation);

  int GetDemand() const { return m_nSelected + 1; }

  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnSpotDoubleClick(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  const std::span<const char* const> m_demands;
  int m_nSelected = 0;
};
