// "develop5.bmp": the screen of the phase in which ship classes are developed.
#pragma once

#include "development/class_development.h"
#include "development/development_view.h"

class CClassDevelopmentView : public CDevelopmentView {
 public:
  explicit CClassDevelopmentView(const CScreenEntry& entry);

 private:
  void Command(int nLine) override;
  void DrawSymbolOf(CCanvas& canvas, CPoint at, int nLine) const override;
  std::vector<CListCell> GetData(int nLine) const override;
  CActionMenu GetMenu(int nLine, int i) override;

  CClassDevelopment m_development;
};
