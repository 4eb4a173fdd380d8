// "develop2.bmp": the screen of the phase in which aircraft engines are developed.
#pragma once

#include "development/development_view.h"
#include "development/engine_development.h"

// Supplies the cells, symbols, menus and commands of the engine makers to the general development
// screen. Drawing reads the development; Command may change it.
class CEngineDevelopmentView : public CDevelopmentView {
 public:
  explicit CEngineDevelopmentView(const CScreenEntry& entry);

  void DrawContents(CCanvas& canvas) override;
  void OnStep(CStep& step) override;

 private:
  void Command(int nLine) override;
  void DrawSymbolOf(CCanvas& canvas, CPoint at, int nLine) const override;
  std::vector<CListCell> GetData(int nLine) const override;
  std::vector<CListCell> GetRow(int nLine, int i) const override;
  CActionMenu GetMenu(int nLine, int i) override;
  std::vector<const char*> GetNotes() const override;

  // Built together with the screen, so opening the screen also runs the search for a flaw.
  CEngineDevelopment m_development;
};
