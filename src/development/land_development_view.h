// "develop4.bmp": the screen of the phase in which land weapons are developed.
#pragma once

#include "development/development_view.h"
#include "development/land_development.h"

class CLandDevelopmentView : public CDevelopmentView {
 public:
  explicit CLandDevelopmentView(const CScreenEntry& entry);

 private:
  void Command(int nLine) override;
  void DrawSymbolOf(CCanvas& canvas, CPoint at, int nLine) const override;
  std::vector<CListCell> GetData(int nLine) const override;
  CActionMenu GetMenu(int nLine, int i) override;

  CLandDevelopment m_development;
};
